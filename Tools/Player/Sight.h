#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Tools/Player/Box.h"

constexpr int FramesPerLook = 3;
// Seconds. The game's clock runs a little slower than the frames come.
constexpr float FrameStep = 0.95f / 60, LookStep = FramesPerLook * FrameStep;

// What the player sees at one look. Lengths are tiles, speeds tiles a second.
struct Sight {
    enum class Family { Enemy, Boss, Trap, Obstacle, Pickable, Decoration, Missile, Other };

    struct Thing {
        Family family = Family::Other;
        int id = 0;
        int type = 0;             // Its number in its family's registry.
        std::string kind, state;  // Its class; the state of a character.
        std::string pose;         // The animation that it plays, and how far that has come.
        int frame = 0;
        float x = 0, y = 0;  // From the hero's feet.
        float width = 0, height = 0;
        float speedX = 0, speedY = 0;
        bool isAlive = false, flies = false;
        std::optional<int> blowIn;  // Frames of its pose until the blow that it has begun lands.
        bool hasHit = false;        // A trap that has caught the hero.
        std::vector<Shape> parts;   // What hurts, in the level.
    };

    // The ground so many tiles ahead, from his feet; a pit has none.
    std::optional<float> getGround(size_t ahead) const;
    bool isPit(size_t ahead) const { return !getGround(ahead); }
    // An enemy before him, or his own guard, has brought him to a stand.
    bool isFacing() const { return hero == "battleidle" || hero == "block"; }
    bool isInAir() const { return hero == "jump" || hero == "fall"; }

    // The nearest thing of that class; null when there is none.
    const Thing* find(const std::string& kind) const;

    std::string hero;               // His state.
    float place = 0, altitude = 0;  // Of his feet, in the level.
    float speedX = 0, speedY = 0;
    bool hasJumpedTwice = false;  // Since he last jumped from the ground.
    Box screen;
    std::vector<Box> solids;   // Ground and obstacles that are on the screen, or were.
    std::vector<Box> portals;  // Those that lead in.
    std::vector<Thing> things;
};
