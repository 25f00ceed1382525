#include "Tools/Player/Sight.h"

#include <cmath>

Sight::Sight(const rapidjson::Value& state) {
    const float tile = state["tile"].GetFloat();
    const rapidjson::Value& self = state["hero"];
    const float x = self["x"].GetFloat(), y = self["y"].GetFloat();
    hero = self["state"].GetString();
    place = x / tile;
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
                          thing.HasMember("pose") ? thing["pose"].GetString() : "",
                          thing.HasMember("frame") ? thing["frame"].GetInt() : 0,
                          (thing["x"].GetFloat() - x) / tile, (thing["y"].GetFloat() - y) / tile,
                          thing["width"].GetFloat() / tile, thing["height"].GetFloat() / tile});
        if (thing.HasMember("hit")) things.back().state = "trap";
    }
}

const Sight::Thing* Sight::find(const std::string& kind) const {
    const Thing* nearest = nullptr;
    for (const Thing& thing : things)
        if (thing.kind == kind && (!nearest || std::abs(thing.x) < std::abs(nearest->x))) nearest = &thing;
    return nearest;
}
