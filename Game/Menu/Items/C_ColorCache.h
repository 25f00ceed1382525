#pragma once

#include <array>

#include "Engine/Base/Color.h"

namespace game {

// Colours of the interface, by their place in "Palette.csb".
struct E_GameColors {
    enum Type {
        Negative,  // what gets worse
        Neutral,
        Unused2,
        Positive,  // what gets better
        Unused4,
        City,  // the loading screen's tint, by environment
        Forest,
        Cave,
        Swamp,
        Last,
    };
};

class C_ColorCache {
public:
    static C_ColorCache& Instance();

    // White for an index that the palette doesn't have.
    engine::Color3B GetColor3B(E_GameColors::Type index) const;

private:
    C_ColorCache();
    std::array<engine::Color3B, E_GameColors::Last> m_colors;
};

}  // namespace game
