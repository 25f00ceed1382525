#pragma once

#include <rapidjson/document.h>

#include <map>
#include <memory>
#include <string>

#include "Tools/Player/Fight.h"
#include "Tools/Player/Hands.h"

// Plays a run by what the game's state report shows: he leaps over gaps and steps, ducks under what hangs in
// the way, strikes whoever stands before him and blocks their blows.
class Player {
public:
    static constexpr int FramesPerLook = 3;

    struct Deeds {
        int jumps = 0, slides = 0, blocks = 0, trapHits = 0;
    };

    // Looks at the run and presses his keys.
    void look(const rapidjson::Value& state);
    const Deeds& getDeeds() const { return m_deeds; }
    // Seconds for which he has not come forward.
    float getIdleTime() const { return float(m_idleLooks * FramesPerLook) / 60; }

private:
    void count(const rapidjson::Value& state, const std::string& heroState);
    bool fightBoss(const Sight& sight);
    bool dodge(const Sight& sight);
    bool fight(const Sight& sight);
    bool leap(const Sight& sight);
    bool avoid(const Sight& sight);

    Hands m_hands;
    std::unique_ptr<Fight> m_fight;
    std::string m_boss;  // The class of the one whom he fights.
    Deeds m_deeds;
    std::string m_lastState;
    std::map<std::string, bool> m_trapsThatHit;
    std::map<std::string, float> m_enemyPlaces;  // By kind, a look ago.
    float m_farthest = -1e9f;
    int m_idleLooks = 0;
};
