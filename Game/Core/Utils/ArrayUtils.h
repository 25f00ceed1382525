#pragma once

#include <cstddef>
#include <iterator>
#include <vector>

#include "Game/Core/Utils/RandomNumbers.h"

namespace game {

class ArrayUtils {
public:
    // The elements of a fixed array as a vector.
    template <typename T, size_t N>
    static std::vector<T> FillVector(const T (&items)[N]) {
        return std::vector<T>(items, items + N);
    }

    // One of the elements; each has the same chance. There must be one.
    template <typename List>
    static const auto& GetRandom(const List& items) {
        return std::begin(items)[RandomNumbers::Integer(0, int(std::size(items)))];
    }

    // Takes one element out and returns it; each has the same chance, the others keep their order.
    // Throws a text when there is none.
    template <typename T>
    static T GetRandomWithRemove(std::vector<T>& items) {
        if (items.empty()) throw "Unexpected error: Invalid index to vector.";
        auto chosen = items.begin() + RandomNumbers::Integer(0, int(items.size()));
        T item = std::move(*chosen);
        items.erase(chosen);
        return item;
    }
};

}  // namespace game
