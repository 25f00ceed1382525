/*
 * Keeps three counts for a level and converts them to a JSON object and back under the same short
 * keys.
 */
#pragma once

#include "Game/Data/Convertors.h"

namespace game {

// How often a level was played, and how that ended.
struct LevelAnalytics {
    int failures = 0;
    int successes = 0;
    int starts = 0;

    bool operator==(const LevelAnalytics&) const = default;
};

// {"0":{"fal":0,"suc":2,"str":3}}
struct LevelAnalyticsConvertor : CustomConvertor<int, 0> {
    static LevelAnalytics ValueConvert(const JsonValue& value) {
        // Fills the fields in the order of their declaration, so reordering them would silently
        // swap counts. The sample gives 0 failures, 2 successes, 3 starts.
        return {JsonUtils::GetInt(value, "fal"), JsonUtils::GetInt(value, "suc"),
                JsonUtils::GetInt(value, "str")};
    }
    static JsonValue ValueConvert(const LevelAnalytics& value, JsonDocument& document) {
        JsonValue object(rapidjson::kObjectType);
        // The object's memory comes from the document's allocator, so it must not outlive the
        // document.
        object.AddMember("fal", value.failures, document.GetAllocator());
        object.AddMember("suc", value.successes, document.GetAllocator());
        object.AddMember("str", value.starts, document.GetAllocator());
        return object;
    }
};

}  // namespace game
