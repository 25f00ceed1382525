/*
 * Lays out a bridge as a row one tile high, of which one end may be broken away. init takes the
 * definitions for its object type, reads the broken end and only then generates the sprite and the
 * box, since both depend on m_firstTile and m_endTile. CreatePartSprite leaves out the missing
 * tiles and tells CreateBridgePart which part lies at the break.
 */
#include "Game/Obstacles/Bridges/BridgeObstacle.h"

#include <algorithm>

namespace game {

bool BridgeObstacle::init() {
    if (!ComplexObstacle::init()) return false;
    // A reference into m_defs, so the sets are created once for each object type and found there
    // by later bridges.
    std::vector<ObstacleDef>& definitions = m_defs[GetObjectType()];
    if (definitions.empty()) {
        m_railingColor = GetSceneryColor();
        CreateSets(definitions);
    }
    m_definitions = definitions;
    if (m_properties.Has("midair")) LeaveOutStart();

    m_endTile = m_width = int(m_context->size.width);
    ReadBrokenEnds();
    m_archAngle = m_remaining * engine::Pi;
    BeforeCompletion();
    const float height = GenerateSprite({float(m_width), 1}).height;
    CreateBox({float(m_endTile), height}, float(m_firstTile));
    return true;
}

void BridgeObstacle::LeaveOutStart() {
    for (ObstacleDef& definition : m_definitions) {
        // The first decoration speaks for its whole group, so no group may be empty.
        std::erase_if(definition.sets.at(BottomLeft).decorationGroups,
                      [](const auto& group) { return group.decorations.front().positionMax.x < 0; });
    }
}

// One end at most, and the left one counts first. Without a number an end is whole.
void BridgeObstacle::ReadBrokenEnds() {
    int count;
    const bool atLeft = from_string(count, m_properties.GetValue("brokenleft", ""));
    // The right end is read only if the left has no number. The check of the width comes first, as
    // the width is a divisor below and the upper bound of the clamp.
    if (m_width <= 0 || (!atLeft && !from_string(count, m_properties.GetValue("brokenright", "")))) return;
    count = std::clamp(count, 0, m_width);
    // With a width of 10 and "brokenright" 3 this gives 0.7 and an m_endTile of 7, so tiles 7 to 9
    // are missing. A count of 12 is cut to 10 and leaves 0.
    m_remaining = float(m_width - count) / float(m_width);
    m_brokenLeft = atLeft;
    m_brokenRight = !atLeft;
    if (atLeft)
        m_firstTile = count;
    else
        m_endTile = m_width - count;
}

ComplexObstacle::ObstacleDef BridgeObstacle::DefineRow(const ObstacleSet& first, const ObstacleSet& middle,
                                                       const ObstacleSet& last) {
    return {{1, 1}, AnySize, NoFlip, {first, middle, last}};
}

engine::Sprite* BridgeObstacle::CreatePartSprite(const ObstacleSet& set, ObstaclePart& part,
                                                 const engine::Vec2& cell) {
    if (cell.x < m_firstTile || cell.x >= m_endTile) return nullptr;
    m_partPosition = cell.x / m_width;
    // Marks one part at most. With a broken left end it is the first part that gets here; with a
    // broken right end, the first to reach m_endTile. If that is 7 and the sets are 2 wide, cell 4
    // ends at 6 and is passed over, while cell 6 ends at 8 and is marked.
    m_brokenEdgePart =
        !m_brokenEdgeDone && (m_brokenLeft || (m_brokenRight && cell.x + set.size.width >= m_endTile));
    m_brokenEdgeDone |= m_brokenEdgePart;
    return CreateBridgePart(set, part, cell, m_brokenEdgePart);
}

engine::Sprite* BridgeObstacle::CreateBridgePart(const ObstacleSet&, const ObstaclePart& part,
                                                 const engine::Vec2&, bool) {
    return CreateSprite(part.name);
}

}  // namespace game
