#include "Tools/Player/Player.h"

#include <cmath>

#include "Tools/Player/Sight.h"

using enum Hands::Key;

void Player::look(const rapidjson::Value& state) {
    if (!state.HasMember("hero") || !state["hero"]["x"].IsNumber()) return;
    const Sight sight(state);
    m_hands.rest();
    count(state, sight.hero);
    if (fightBoss(sight) || dodge(sight) || fight(sight)) return;
    m_hands.hold(false);
    if (!leap(sight)) avoid(sight);
}

void Player::count(const rapidjson::Value& state, const std::string& hero) {
    if (hero != m_lastState) {
        m_deeds.jumps += hero == "jump";
        m_deeds.slides += hero == "slide";
        m_deeds.blocks += hero == "block";
        m_lastState = hero;
    }
    for (const auto& thing : state["things"].GetArray()) {
        if (!thing.HasMember("hit") || !thing["x"].IsNumber()) continue;
        bool& hit = m_trapsThatHit[thing["kind"].GetString() + std::to_string(int(thing["x"].GetDouble()))];
        if (thing["hit"].GetBool() && !hit) ++m_deeds.trapHits;
        hit = thing["hit"].GetBool();
    }
    const float x = state["hero"]["x"].GetFloat();
    if (x > m_farthest + 1 || x < m_farthest - 1000) {
        m_farthest = x;
        m_idleLooks = 0;
    } else {
        ++m_idleLooks;
    }
}

// True while the fight needs all his attention.
bool Player::fightBoss(const Sight& sight) {
    if (m_fight && !sight.find(m_boss)) m_fight.reset();
    for (auto thing = sight.things.begin(); !m_fight && thing != sight.things.end(); ++thing) {
        m_boss = thing->kind;
        m_fight = Fight::create(m_boss);
    }
    return m_fight && m_fight->look(sight, m_hands);
}

// Jumps over whoever storms at him, and strikes from above.
bool Player::dodge(const Sight& sight) {
    constexpr float StormSpeed = 0.8f, Reach = 8, ReachBehind = 7;  // In tiles, by look.
    std::map<std::string, float> places;
    bool jumps = false;
    for (const Sight::Thing& enemy : sight.things) {
        if (enemy.state.empty() || enemy.state == "trap") continue;
        const float place = places[enemy.kind] = sight.place + enemy.x;
        const auto last = m_enemyPlaces.find(enemy.kind);
        if (last == m_enemyPlaces.end()) continue;
        const float speed = place - last->second;
        if (std::abs(speed) < StormSpeed || std::abs(speed) > 3 || speed * enemy.x > 0) continue;
        // From behind they take longer to pass him.
        if (enemy.x > Reach || enemy.x < -ReachBehind || std::abs(enemy.y) > 8) continue;
        const bool inAir = sight.hero == "jump" || sight.hero == "fall";
        if (!inAir || (sight.hero == "fall" && enemy.y > -5)) {
            m_hands.press(Up);
        } else if (std::abs(enemy.x) < 3.5f) {
            m_hands.press(Strike);
        }
        jumps = true;
    }
    m_enemyPlaces = std::move(places);
    return jumps;
}

// True while an enemy needs all his attention.
bool Player::fight(const Sight& sight) {
    for (const Sight::Thing& enemy : sight.things) {
        if (enemy.state.empty() || enemy.state == "trap" || enemy.state == "death" ||
            enemy.state == "ragdoll")
            continue;
        if (std::abs(enemy.x) > 5 || std::abs(enemy.y) > 3) continue;
        if (enemy.state == "attack" && (sight.hero == "battleidle" || m_hands.isHolding())) {
            m_hands.hold(true);
            return true;
        }
        m_hands.hold(false);
        m_hands.press(Strike);
        return true;
    }
    return false;
}

// Over pits and up steps. In the air once more, when the landing would be in the pit.
bool Player::leap(const Sight& sight) {
    if (sight.hero == "fall") {
        if (!sight.isPit(0) || !sight.isPit(1)) return false;
        m_hands.press(Up);
        return true;
    }
    if (sight.hero != "move" && sight.hero != "slide" && sight.hero != "runningidle") return false;
    for (size_t ahead = 0; ahead <= 4; ++ahead) {
        if (!sight.isLow(ahead)) continue;
        m_hands.press(Down);
        return true;
    }
    for (size_t ahead = 1; ahead <= 3; ++ahead) {
        const auto ground = sight.getGround(ahead);
        if (sight.isPit(ahead) || *ground > 0.6f) {
            m_hands.press(Up);
            return true;
        }
    }
    if (m_idleLooks * FramesPerLook > 60) m_hands.press(Up);
    return false;
}

// Under what hangs, over what lies.
bool Player::avoid(const Sight& sight) {
    if (sight.hero != "move") return false;
    for (const Sight::Thing& thing : sight.things) {
        const bool obstacle = thing.kind.find("Obstacle") != std::string::npos;
        if (thing.state != "trap" && !obstacle) continue;
        if (thing.x < 0 || thing.x > 5 || std::abs(thing.y) > 12) continue;
        m_hands.press(thing.y > 3 && !obstacle ? Down : Up);
        return true;
    }
    return false;
}
