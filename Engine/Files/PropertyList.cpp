/*
 * Turns an XML property list into a tree of Values and reads them leniently. The parser looks for
 * the outermost dict, readDictionary pairs keys with values, and read goes down into nested
 * dictionaries and lists. Text that can't be parsed gives an empty dictionary. The conversions
 * then bridge the kinds, so a number stored as text still reads as a number, and what can't be
 * converted gives the caller's fallback.
 */
#include "Engine/Files/PropertyList.h"

#include <tinyxml2.h>

#include <charconv>
#include <cmath>
#include <limits>
#include <optional>
#include <string_view>

#include "Engine/Base/Numbers.h"
#include "Engine/Files/Files.h"

namespace engine {

namespace {

// GetText gives null for an empty element, from which no std::string may be built.
const char* getText(const tinyxml2::XMLElement& element) {
    const char* text = element.GetText();
    return text ? text : "";
}

Value read(const tinyxml2::XMLElement& element);

// Keys and values are siblings, matched by their order alone. When a key occurs twice, the later
// value replaces the earlier.
Value::Dictionary readDictionary(const tinyxml2::XMLElement& element) {
    Value::Dictionary dictionary;
    const auto* key = element.FirstChildElement("key");
    while (key) {
        const auto* value = key->NextSiblingElement();
        if (!value) break;
        // A key without a value before the next key is left out.
        if (std::string_view(value->Name()) != "key") dictionary[getText(*key)] = read(*value);
        // Searches on from the key, not from the value, so after a key without a value the very
        // next key is still seen.
        key = key->NextSiblingElement("key");
    }
    return dictionary;
}

Value read(const tinyxml2::XMLElement& element) {
    const std::string_view kind = element.Name();
    if (kind == "dict") return Value(readDictionary(element));
    if (kind == "array") {
        Value::List list;
        for (auto* item = element.FirstChildElement(); item; item = item->NextSiblingElement()) {
            list.push_back(read(*item));
        }
        return Value(std::move(list));
    }
    if (kind == "true" || kind == "false") return Value(kind == "true");
    const Value text{std::string(getText(element))};
    // Takes over asInt's range check and its cut of fractions: "3.7" becomes 3.
    if (kind == "integer") return Value(text.asInt());
    if (kind == "real") return Value(readNumber<double>(text.asText()).value_or(0));
    // Every other element, known or not, stays text.
    return text;
}

}  // namespace

Value::Value(std::string text) : m_kind(Kind::Text), m_text(std::move(text)) {}
Value::Value(int number) : m_kind(Kind::Integer), m_number(number) {}
Value::Value(double number) : m_kind(Kind::Real), m_number(number) {}
Value::Value(bool truth) : m_kind(Kind::Boolean), m_number(truth) {}
Value::Value(List list) : m_kind(Kind::List), m_list(std::move(list)) {}
Value::Value(Dictionary dictionary) : m_kind(Kind::Dictionary), m_dictionary(std::move(dictionary)) {}

std::string Value::asText(const std::string& fallback) const {
    switch (m_kind) {
        case Kind::Text:
            return m_text;
        case Kind::Boolean:
            return m_number != 0 ? "true" : "false";
        case Kind::Integer:
        case Kind::Real: {
            char text[32];
            // to_chars writes no terminating zero, so the text ends at the pointer it returns.
            return {text, std::to_chars(text, std::end(text), m_number).ptr};
        }
        default:
            return fallback;
    }
}

// Text is parsed from its start, so "12px" gives 12. Integers, reals and truth values pass their
// number on; the remaining kinds have none.
static std::optional<double> toNumber(Value::Kind kind, double number, const std::string& text) {
    if (kind == Value::Kind::Text) return readNumber<double>(text);
    if (kind == Value::Kind::List || kind == Value::Kind::Dictionary || kind == Value::Kind::None) {
        return std::nullopt;
    }
    return number;
}

int Value::asInt(int fallback) const {
    const auto number = toNumber(m_kind, m_number, m_text);
    using Limits = std::numeric_limits<int>;
    // Written so that NaN fails too.
    return number && *number >= Limits::min() && *number <= Limits::max() ? int(*number) : fallback;
}

float Value::asFloat(float fallback) const {
    const auto number = toNumber(m_kind, m_number, m_text);
    // Rejects what a float can't hold, such as 1e39, before the cast.
    return number && std::abs(*number) <= std::numeric_limits<float>::max() ? float(*number) : fallback;
}

bool Value::asBool(bool fallback) const {
    // The words come first, as they would not parse as numbers. Case counts: "YES" gives the
    // fallback.
    if (m_text == "true" || m_text == "yes") return true;
    if (m_text == "false" || m_text == "no") return false;
    const auto number = toNumber(m_kind, m_number, m_text);
    return number ? *number != 0 : fallback;
}

const Value::List& Value::asList() const {
    return m_list;
}

const Value::Dictionary& Value::asDictionary() const {
    return m_dictionary;
}

const Value& Value::operator[](const std::string& key) const {
    // One shared empty value stands for every missing key, so lookups can be chained: a missing
    // first key makes the second miss too, and the fallback is reached. It is never deleted, so
    // references to it stay valid.
    static const auto* none = new Value();
    const auto entry = m_dictionary.find(key);
    return entry == m_dictionary.end() ? *none : entry->second;
}

Value::Dictionary parsePropertyList(const std::string& text) {
    tinyxml2::XMLDocument document;
    if (document.Parse(text.data(), text.size()) != tinyxml2::XML_SUCCESS) return {};
    // The plist element may be absent. With a list as the outermost value no dict is found and the
    // result is empty.
    const auto* root = document.FirstChildElement("plist");
    const auto* dictionary = root ? root->FirstChildElement("dict") : document.FirstChildElement("dict");
    return dictionary ? readDictionary(*dictionary) : Value::Dictionary();
}

Value::Dictionary readPropertyList(const std::string& file) {
    // A missing file reads as empty text, which doesn't parse, so it too gives an empty
    // dictionary.
    return parsePropertyList(Files::getInstance().read(file));
}

}  // namespace engine
