/*
 * Finds the ground ahead and the thing nearest the hero, from what one look holds.
 */
#include "Tools/Player/Sight.h"

std::optional<float> Sight::getGround(size_t ahead) const {
    constexpr float HighestStep = 5.2f;
    const float x = place + float(ahead);
    std::optional<float> ground;
    for (const Box& solid : solids) {
        const float height = solid.top - altitude;
        // The highest top below the step limit wins: tops at 0 and 4 give 4, while one at 6 is
        // passed over.
        if (solid.left <= x && x <= solid.right && height < HighestStep && (!ground || height > *ground))
            ground = height;
    }
    return ground;
}

const Sight::Thing* Sight::find(const std::string& kind) const {
    const Thing* nearest = nullptr;
    for (const Thing& thing : things)
        if (thing.kind == kind && (!nearest || std::abs(thing.x) < std::abs(nearest->x))) nearest = &thing;
    return nearest;
}
