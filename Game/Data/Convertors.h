#pragma once

#include <rapidjson/document.h>

#include <cstdint>
#include <string>

#include "Game/Core/Utils/StringUtils.h"

namespace game {

using JsonValue = rapidjson::Value;
using JsonDocument = rapidjson::Document;

// Reading JSON that anything may have happened to: a missing member or one of another type is 0 or false.
struct JsonUtils {
    // The first member of that name; null when there is none or the value is no object.
    static const JsonValue* FindMember(const JsonValue& object, const char* name);
    static int GetInt(const JsonValue& object, const char* name);
    static int64_t GetInt64(const JsonValue& object, const char* name);
    static float GetFloat(const JsonValue& object, const char* name);
    static bool GetBool(const JsonValue& object, const char* name);

    // The text of a JSON string; empty for any other type.
    static std::string GetText(const JsonValue& value);
    static JsonValue MakeText(const std::string& text, JsonDocument& document);

    // The number at the start of a JSON string, in decimal; the fallback when there is none or it is too
    // large for the type.
    template <typename T>
    static T ParseText(const JsonValue& value, T fallback) {
        T number;
        return from_string<T>(number, GetText(value)) ? number : fallback;
    }
};

// A convertor tells a DataCollection how its keys and values look in JSON:
//
//     static K KeyConvert(const JsonValue& name);
//     static std::string KeyText(const K& key);
//     static V ValueConvert(const JsonValue& value);
//     static JsonValue ValueConvert(const V& value, JsonDocument& document);

// The key half for int and enumeration keys, written in decimal. A name that is no number is the fallback
// key. Base of all convertors whose values have a shape of their own.
template <typename K, int FallbackKey>
struct CustomConvertor {
    static K KeyConvert(const JsonValue& name) {
        return static_cast<K>(JsonUtils::ParseText<int>(name, FallbackKey));
    }
    static std::string KeyText(const K& key) { return any2string(static_cast<int>(key)); }
};

// The key half for text keys.
struct StringKeyConvertor {
    static std::string KeyConvert(const JsonValue& name) { return JsonUtils::GetText(name); }
    static std::string KeyText(const std::string& key) { return key; }
};

// The value half for numbers, written as text: "12", "0.5".
template <typename V, int FallbackValue>
struct NumberConvertor {
    static V ValueConvert(const JsonValue& value) { return JsonUtils::ParseText<V>(value, V(FallbackValue)); }
    static JsonValue ValueConvert(const V& value, JsonDocument& document) {
        return JsonUtils::MakeText(any2string(value), document);
    }
};

struct StringIntegerConvertor : StringKeyConvertor, NumberConvertor<int, 0> {};
struct StringFloatConvertor : StringKeyConvertor, NumberConvertor<float, 0> {};

template <typename K, int FallbackKey, int FallbackValue>
struct IntegerConvertor : CustomConvertor<K, FallbackKey>, NumberConvertor<int, FallbackValue> {};

template <typename K, int FallbackKey, int FallbackValue>
struct FloatConvertor : CustomConvertor<K, FallbackKey>, NumberConvertor<float, FallbackValue> {};

template <typename K, int FallbackKey, int FallbackValue>
struct ULongConvertor : CustomConvertor<K, FallbackKey>, NumberConvertor<unsigned long, FallbackValue> {};

template <typename K, int FallbackKey>
struct StringConvertor : CustomConvertor<K, FallbackKey> {
    static std::string ValueConvert(const JsonValue& value) { return JsonUtils::GetText(value); }
    static JsonValue ValueConvert(const std::string& value, JsonDocument& document) {
        return JsonUtils::MakeText(value, document);
    }
};

}  // namespace game
