#pragma once

#include "Game/Core/Run/GroundObject.h"

namespace game {

// What a marker in a map file can say. Beside each the name of the map property; texts are kept as they stand
// there.
enum class GroundObjectProperty : int {
    Kind,               // The value of the property that makes it a marker ("trap", "pick", "enemy" ...).
    Spawn,              // "spawn"
    SpawnAlign,         // "spawnAlign"
    Segment,            // "segment"
    Probability,        // "prob": the chance in percent.
    Size,               // "size"
    From,               // "from"
    To,                 // "to"
    TriggerPoint,       // "trigger": "{x,y}" in the segment, design points.
    TriggerWorldPoint,  // The same in the level.
    Triggers,           // "triggers"
    Code,               // "code"
    FlipX,              // "flipX"
    FlipY,              // "flipY"
    Level,              // "level"
    Set,                // "set"
    Member,             // "member"
    Switch,             // "switch"
    TileSize,           // The marker's own size in whole tiles, "{width,height}". Always there.
    Props,              // "props": a list for a property container.
};

}  // namespace game
