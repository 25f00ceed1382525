#pragma once

#include <rapidjson/document.h>

#include <optional>
#include <string>
#include <vector>

// What the player sees, with distances in tiles from his feet.
struct Sight {
    explicit Sight(const rapidjson::Value& state);

    struct Thing {
        std::string kind, state;
        std::string pose;  // The animation that it plays, and how far that has come.
        int frame = 0;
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

    bool isInAir() const { return hero == "jump" || hero == "fall"; }

    // The nearest thing of that class; null when there is none.
    const Thing* find(const std::string& kind) const;

    std::string hero;  // His state.
    float place = 0;   // How far he is into the level.
    std::vector<std::optional<float>> ground, ceiling;
    std::vector<Thing> things;
};
