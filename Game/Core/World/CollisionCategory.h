#pragma once

#include <cstdint>

namespace game {

// What the fixtures of bodies are; combined with |, whom they meet. Two meet only when the mask of each names
// the category of the other.
struct CollisionCategory {
    enum : uint16_t {
        RollingStone = 0x0002,
        Hero = 0x0040,
        Spacing = 0x0080,  // Keeps characters at arm's length.
        Bone = 0x0100,     // Of a ragdoll.
        Ground = 0x0200,   // All that stands firm: terrain, floor, walls, obstacles.
        Enemy = 0x0400,
        Trigger = 0x0800,   // What feels characters.
        Boulder = 0x1000,   // Rolling stones, among themselves.
        TrapPart = 0x2000,  // Moved by its trap.
        Projectile = 0x4000,
        Pickable = 0x8000,
    };
};

}  // namespace game
