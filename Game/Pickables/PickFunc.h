#pragma once

#include <vector>

#include "Game/Core/Run/GroundObject.h"

namespace game {

// Turns one marker into a row of crystal markers along a curve. Only "sinus" is known.
class PickFunc {
public:
    explicit PickFunc(const GroundObjectPtr& marker);
    const std::vector<GroundObjectPtr>& GetMarkers() const { return m_markers; }

private:
    void ParseFunction();
    void CreateSinus();

    GroundObjectPtr m_marker;
    bool m_flipY;
    int pfcount = 0;   // At most so many crystals.
    int pfdist = 0;    // At least so far apart, half tiles.
    int pfamp = 0;     // Height of the curve, tiles.
    int pfper = 0;     // Length of a period, tiles.
    int pfoffset = 0;  // Shift of the curve, tiles.
    int pfpers = 0;    // Periods.
    std::vector<GroundObjectPtr> m_markers;
};

}  // namespace game
