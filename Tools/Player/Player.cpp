#include "Tools/Player/Player.h"

#include <cmath>
#include <optional>

#include "Engine/Host/Host.h"

// What he sees, with distances in tiles from his feet.
struct Player::Sight {
    explicit Sight(const rapidjson::Value& state);

    struct Thing {
        std::string kind, state;
        float x, y, width, height;
    };

    // The ground so many tiles ahead; a pit has none.
    std::optional<float> getGround(size_t ahead) const {
        if (ahead >= ground.size()) return ground.empty() ? std::nullopt : ground.back();
        return ground[ahead];
    }
    // Something hangs there under which he only fits when he slides.
    bool isLow(size_t ahead) const {
        return ahead < ceiling.size() && ceiling[ahead] && *ceiling[ahead] < 3.8f;
    }
    bool isPit(size_t ahead) const { return !getGround(ahead) || *getGround(ahead) < -16; }

    std::string hero;
    std::vector<std::optional<float>> ground, ceiling;
    std::vector<Thing> things;
};

Player::Sight::Sight(const rapidjson::Value& state) {
    const float tile = state["tile"].GetFloat();
    const rapidjson::Value& self = state["hero"];
    const float x = self["x"].GetFloat(), y = self["y"].GetFloat();
    hero = self["state"].GetString();
    const auto read = [&](const char* key, std::vector<std::optional<float>>& heights) {
        for (const auto& height : state[key].GetArray())
            heights.push_back(height.IsNull() ? std::nullopt : std::optional((height.GetFloat() - y) / tile));
    };
    read("ground", ground);
    read("ceiling", ceiling);
    for (const auto& thing : state["things"].GetArray()) {
        if (!thing["x"].IsNumber() || !thing["y"].IsNumber()) continue;
        things.push_back({thing["kind"].GetString(),
                          thing.HasMember("state") ? thing["state"].GetString() : "",
                          (thing["x"].GetFloat() - x) / tile, (thing["y"].GetFloat() - y) / tile,
                          thing["width"].GetFloat() / tile, thing["height"].GetFloat() / tile});
        if (thing.HasMember("hit")) things.back().state = "trap";
    }
}

void Player::look(const rapidjson::Value& state) {
    if (!state.HasMember("hero") || !state["hero"]["x"].IsNumber()) return;
    const Sight sight(state);
    if (m_rest > 0) --m_rest;
    count(state, sight.hero);
    if (dodge(sight, state["hero"]["x"].GetFloat() / state["tile"].GetFloat()) || fight(sight)) return;
    hold(false);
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

// Jumps over whoever storms at him, and strikes from above. x is his own place in the level.
bool Player::dodge(const Sight& sight, float x) {
    constexpr float StormSpeed = 0.8f, Reach = 8, ReachBehind = 7;  // In tiles, by look.
    std::map<std::string, float> places;
    bool jumps = false;
    for (const Sight::Thing& enemy : sight.things) {
        if (enemy.state.empty() || enemy.state == "trap") continue;
        const float place = places[enemy.kind] = x + enemy.x;
        const auto last = m_enemyPlaces.find(enemy.kind);
        if (last == m_enemyPlaces.end()) continue;
        const float speed = place - last->second;
        if (std::abs(speed) < StormSpeed || std::abs(speed) > 3 || speed * enemy.x > 0) continue;
        // From behind they take longer to pass him.
        if (enemy.x > Reach || enemy.x < -ReachBehind || std::abs(enemy.y) > 8) continue;
        const bool inAir = sight.hero == "jump" || sight.hero == "fall";
        if (!inAir || (sight.hero == "fall" && enemy.y > -5)) {
            press(Up);
        } else if (std::abs(enemy.x) < 3.5f) {
            press(Strike);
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
        if (enemy.state == "attack" && (sight.hero == "battleidle" || m_holding)) {
            hold(true);
            return true;
        }
        hold(false);
        press(Strike);
        return true;
    }
    return false;
}

// Over pits and up steps. In the air once more, when the landing would be in the pit.
bool Player::leap(const Sight& sight) {
    if (sight.hero == "fall") {
        if (!sight.isPit(0) || !sight.isPit(1)) return false;
        press(Up);
        return true;
    }
    if (sight.hero != "move" && sight.hero != "slide" && sight.hero != "runningidle") return false;
    for (size_t ahead = 0; ahead <= 4; ++ahead) {
        if (!sight.isLow(ahead)) continue;
        press(Down);
        return true;
    }
    for (size_t ahead = 1; ahead <= 3; ++ahead) {
        const auto ground = sight.getGround(ahead);
        if (sight.isPit(ahead) || *ground > 0.6f) {
            press(Up);
            return true;
        }
    }
    if (m_idleLooks * FramesPerLook > 60) press(Up);
    return false;
}

// Under what hangs, over what lies.
bool Player::avoid(const Sight& sight) {
    if (sight.hero != "move") return false;
    for (const Sight::Thing& thing : sight.things) {
        const bool obstacle = thing.kind.find("Obstacle") != std::string::npos;
        if (thing.state != "trap" && !obstacle) continue;
        if (thing.x < 0 || thing.x > 5 || std::abs(thing.y) > 12) continue;
        press(thing.y > 3 && !obstacle ? Down : Up);
        return true;
    }
    return false;
}

void Player::press(Key key) {
    if (m_rest > 0 && key == m_lastKey) return;
    m_lastKey = key;
    engine::Host::getInstance().key(key, true);
    engine::Host::getInstance().key(key, false);
    m_rest = 5;
}

void Player::hold(bool down) {
    if (m_holding == down) return;
    m_holding = down;
    engine::Host::getInstance().key(Hold, down);
}
