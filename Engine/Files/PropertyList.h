#pragma once

#include <map>
#include <string>
#include <vector>

namespace engine {

// A value of a property list: text, number, truth value, list or dictionary.
// Reading it as another kind never fails: texts are parsed, what does not fit gives the fallback.
class Value {
public:
    using List = std::vector<Value>;
    using Dictionary = std::map<std::string, Value>;

    enum class Kind { None, Text, Integer, Real, Boolean, List, Dictionary };

    Value() = default;
    explicit Value(std::string text);
    explicit Value(int number);
    explicit Value(double number);
    explicit Value(bool truth);
    explicit Value(List list);
    explicit Value(Dictionary dictionary);

    Kind getKind() const { return m_kind; }
    bool isNone() const { return m_kind == Kind::None; }
    std::string asText(const std::string& fallback = "") const;
    int asInt(int fallback = 0) const;
    float asFloat(float fallback = 0) const;
    bool asBool(bool fallback = false) const;
    // Empty when this is no list or no dictionary.
    const List& asList() const;
    const Dictionary& asDictionary() const;
    // The entry of a dictionary; a value of kind None when there is none.
    const Value& operator[](const std::string& key) const;

private:
    Kind m_kind = Kind::None;
    std::string m_text;
    double m_number = 0;
    List m_list;
    Dictionary m_dictionary;
};

// Reads a property list in XML form through the search paths. Missing or damaged: an empty dictionary.
Value::Dictionary readPropertyList(const std::string& file);
Value::Dictionary parsePropertyList(const std::string& text);

}  // namespace engine
