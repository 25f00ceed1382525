#pragma once

#include <map>
#include <string>
#include <vector>

namespace game {

// A two-way table between the values of an enumeration and the names that data files use for them.
// Names are compared exactly, upper and lower case apart.
template <typename T>
class Enum {
public:
    // Names the values from first to last, both included; further names are ignored.
    // With first = last + 1 the table stays empty.
    Enum(T first, T last, const std::vector<std::string>& names) {
        for (int value = int(first); value <= int(last); ++value) {
            const std::string& name = names.at(value - int(first));
            m_values[name] = T(value);
            m_names[T(value)] = name;
        }
    }

    // The value of a name, or the fallback when no value has it.
    T FromString(const std::string& name, T fallback) const {
        auto found = m_values.find(name);
        return found == m_values.end() ? fallback : found->second;
    }

    // The name of a value, or the fallback when it has none.
    std::string ToString(T value, const std::string& fallback) const {
        auto found = m_names.find(value);
        return found == m_names.end() ? fallback : found->second;
    }

private:
    std::map<std::string, T> m_values;
    std::map<T, std::string> m_names;
};

}  // namespace game
