#pragma once

#include <vector>

#include "Tools/Player/Sight.h"

// What the player can do with the hero's legs at one look.
enum class Move : unsigned char { None, Jump, Slide, Stop };

// The hero's way of moving as the player has it in his fingers: where a run, a jump or a slide will take him.
struct Stride {
    static constexpr float RunSpeed = 16;  // Tiles a second, before the air has taken its share.

    static constexpr int SlideFrames = 66;

    // As he is now. Rest: looks until the same key can be pressed again.
    Stride(const Sight& sight, int rest);

    bool allows(Move move, const std::vector<Box>& solids) const;
    // To the next look.
    void advance(Move move, const std::vector<Box>& solids);
    Box getBody() const;
    Box getUprightBody() const;
    bool hasRoomToStand(const std::vector<Box>& solids) const;
    bool isSliding() const { return slideFrames > 0; }

    float x, y;
    float speed = RunSpeed, rise;
    int slideFrames = 0, climbFrames = 0;  // That are left.
    int rest;
    bool isOnGround = false, hasJumpedTwice, isBraking = false;
    bool isJammed = false;  // He has got up where there is no room for it.

private:
    void begin(Move move);
    void step(const std::vector<Box>& solids);
    void meetWall(const Box& wall);
};
