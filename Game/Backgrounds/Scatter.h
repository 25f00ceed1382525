#pragma once

#include <string>
#include <vector>

#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"

// How the backgrounds draw their lots.
namespace game {

struct FloatRange {
    float low = 0, high = 0;

    float Draw() const { return RandomNumbers::Float(low, high); }
};

struct IntRange {
    int low = 0, end = 0;  // The end itself never comes.

    int Draw() const { return RandomNumbers::Integer(low, end); }
};

// True in percent + 1 of 101 cases.
inline bool Roll(int percent) {
    return RandomNumbers::Integer(0, 101) <= percent;
}
inline bool RollMirrored() {
    return Roll(50);
}

// Hands out its entries in random order, each once before any comes again.
template <class T>
class Bag {
public:
    explicit Bag(std::vector<T> entries) : m_entries(std::move(entries)) {}

    T Take() {
        if (m_left.empty()) m_left = m_entries;
        return ArrayUtils::GetRandomWithRemove(m_left);
    }

private:
    std::vector<T> m_entries, m_left;
};

using NameBag = Bag<std::string>;

inline std::vector<std::string> Join(std::vector<std::string> names, const std::vector<std::string>& others) {
    names.insert(names.end(), others.begin(), others.end());
    return names;
}

}  // namespace game
