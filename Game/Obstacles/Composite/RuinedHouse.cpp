/*
 * Builds a single row of wall sections and counts doors and sections while the parts are drawn;
 * the counters are not set back, so one object serves for one house.
 */
#include "Game/Obstacles/Composite/RuinedHouse.h"

namespace game {

void RuinedHouse::Build(const std::vector<ObstacleDef>& definitions) {
    m_definitions = definitions;
    CreateBox(GenerateSprite({m_context->size.width, SmallestHouse.height}));
}

engine::Sprite* RuinedHouse::CreatePartSprite(const ObstacleSet& set, ObstaclePart& part,
                                              const engine::Vec2& cell) {
    const auto isA = [&part](const char* word) { return part.name.find(word) != std::string::npos; };
    while (isA(m_doorWord) && !AcceptDoor(cell.x)) part = ArrayUtils::GetRandom(set.parts);
    if (cell.x > 0 && !isA("trans") && ++m_solidCount == 2) {
        m_solidCount = 0;
        part = set.parts.back();
    }
    return ComplexObstacle::CreatePartSprite(set, part, cell);
}

bool RuinedHouse::AcceptDoor(float column) {
    // Column 0 is refused because 0 - 0 < 2. After a door in column 3, column 4 is too near and 5
    // is far enough.
    if (++m_doorCount > 2 || column - m_lastDoorColumn < 2) return false;
    m_lastDoorColumn = column;
    return true;
}

}  // namespace game
