#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "Tools/Player/Sight.h"

// What happened in one run, as somebody notes it who looks over the player's shoulder and knows the maps.
struct Diary {
    enum class End { None, Arrived, Fallen, Retired, Stuck };
    using Kind = std::pair<Sight::Family, int>;

    // At every look.
    void note(const Sight& sight);
    void close(End how);
    // Figures, then where and by what he was hurt.
    std::string tell() const;
    std::string tellMishaps() const;

    End end = End::None;
    int looks = 0, jumps = 0, airJumps = 0, slides = 0, blocks = 0;
    float metres = 0;
    int score = 0, crystals = 0, gifts = 0, health = 0, kills = 0;
    std::map<int, int> killsByType;
    std::vector<std::string> environments, bosses, mishaps;
    std::map<Kind, int> met;
    // Of the first 100 m.
    int earlyEnemies = 0;
    std::set<std::string> earlyMaps;

private:
    void noteDeeds(const Sight& sight);
    void noteThings(const Sight& sight);
    void noteWound(const Sight& sight, int damage);

    Sight m_last;
    std::string m_where;    // Map and column.
    std::set<int> m_known;  // What he had met at the last look.
    bool m_isBossOver = false;
};
