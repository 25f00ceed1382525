#pragma once

#include <memory>
#include <string>

#include "Tools/Player/Fight.h"
#include "Tools/Player/Habits/Running.h"
#include "Tools/Player/Hands.h"

// Plays one run by what he sees. At each look the keys go to the first who needs them: the fight with a boss,
// his guard, his legs, his sword.
class Player {
public:
    explicit Player(const Aim& aim) : m_aim(aim), m_running(aim) {}
    ~Player() { m_hands.hold(false); }

    void play(const Sight& sight);
    // Seconds for which he has not come forward.
    float getIdleTime() const { return float(m_idleLooks * FramesPerLook) / 60; }

private:
    bool fightBoss(const Sight& sight);

    const Aim& m_aim;
    Hands m_hands;
    Running m_running;
    std::unique_ptr<Fight> m_fight;
    std::string m_boss;  // The class of the one whom he fights.
    float m_farthest = -1e9f;
    int m_idleLooks = 0;
};
