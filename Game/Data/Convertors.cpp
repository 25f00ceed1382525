/*
 * Looks up one member of a JSON object at a time, checks its type before converting it, and makes
 * JSON strings for the way back, with FindMember's null ending as 0 or false in each number and
 * flag reader.
 */
#include "Game/Data/Convertors.h"

#include <cfloat>
#include <cmath>

namespace game {

const JsonValue* JsonUtils::FindMember(const JsonValue& object, const char* name) {
    if (!object.IsObject()) return nullptr;
    auto member = object.FindMember(name);
    return member == object.MemberEnd() ? nullptr : &member->value;
}

int JsonUtils::GetInt(const JsonValue& object, const char* name) {
    const JsonValue* value = FindMember(object, name);
    // Unsigned 4294967295 comes back as -1; 3.0 is a double to rapidjson and gives 0.
    if (value && value->IsInt()) return value->GetInt();
    // Some members are written unsigned: a negative number comes back from there.
    return value && value->IsUint() ? int(value->GetUint()) : 0;
}

int64_t JsonUtils::GetInt64(const JsonValue& object, const char* name) {
    const JsonValue* value = FindMember(object, name);
    if (value && value->IsInt64()) return value->GetInt64();
    return value && value->IsUint64() ? int64_t(value->GetUint64()) : 0;
}

float JsonUtils::GetFloat(const JsonValue& object, const char* name) {
    const JsonValue* value = FindMember(object, name);
    if (!value || !value->IsNumber()) return 0;
    double number = value->GetDouble();
    // Converting a double beyond the float range is undefined, so 1e39 gives 0, as does NaN, which
    // fails the comparison.
    return std::abs(number) <= FLT_MAX ? float(number) : 0;
}

bool JsonUtils::GetBool(const JsonValue& object, const char* name) {
    const JsonValue* value = FindMember(object, name);
    return value && value->IsTrue();
}

std::string JsonUtils::GetText(const JsonValue& value) {
    return value.IsString() ? std::string(value.GetString(), value.GetStringLength()) : std::string();
}

JsonValue JsonUtils::MakeText(const std::string& text, JsonDocument& document) {
    // Passing the allocator makes rapidjson copy the characters; the value must not outlive the
    // document.
    return JsonValue(text.data(), rapidjson::SizeType(text.size()), document.GetAllocator());
}

}  // namespace game
