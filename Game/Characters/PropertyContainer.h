#pragma once

#include <map>
#include <string>
#include <utility>

#include "Game/Core/Utils/StringUtils.h"

namespace game {

// Values by key, for properties that data files name freely.
template <class Key, class Value>
class PropertyContainer {
public:
    // Adds the properties of a text like "speed:2;flip". A later one replaces an earlier one; what has more
    // than one ":" is left out.
    template <class KeyFunction, class ValueFunction>
    void Parse(const std::string& text, KeyFunction toKey, ValueFunction toValue) {
        for (const std::string& item : StringUtils::Split(text, ";")) {
            const std::vector<std::string> parts = StringUtils::Split(item, ":");
            if (parts.size() > 2) continue;
            m_values.insert_or_assign(toKey(parts[0]), toValue(parts.size() == 2 ? parts[1] : std::string()));
        }
    }
    void Parse(const std::string& text) {
        Parse(
            text, [](const std::string& key) { return key; }, [](const std::string& value) { return value; });
    }

    void Set(const Key& key, const Value& value) { m_values.insert_or_assign(key, value); }

    Value GetValue(const Key& key, const Value& fallback) const {
        auto found = m_values.find(key);
        return found == m_values.end() ? fallback : found->second;
    }
    // Throws a text when it is absent.
    const Value& GetValue(const Key& key) const {
        auto found = m_values.find(key);
        if (found == m_values.end()) throw "Cannot find element in property container.";
        return found->second;
    }
    bool Has(const Key& key) const { return m_values.contains(key); }

private:
    std::map<Key, Value> m_values;
};

}  // namespace game
