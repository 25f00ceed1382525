#pragma once

#include "Game/Obstacles/Composite/ComplexObstacle.h"

namespace game {

// What both houses share: one row of wall sections, 5 tiles high and at least 10 wide. It has at most two
// doors, none in the first section, and every second section gives way to the last part of its set.
class RuinedHouse : public ComplexObstacle {
protected:
    static constexpr engine::Size SmallestHouse{10, 5};

    // Doors are the parts whose frame name holds the word.
    RuinedHouse(std::unique_ptr<ObstacleContext>& context, const char* doorWord)
        : ComplexObstacle(context), m_doorWord(doorWord) {}

    // Picture and box, to the marker's width.
    void Build(const std::vector<ObstacleDef>& definitions);
    engine::Sprite* CreatePartSprite(const ObstacleSet& set, ObstaclePart& part,
                                     const engine::Vec2& cell) override;

private:
    bool AcceptDoor(float column);

    const char* m_doorWord;
    int m_doorCount = 0;   // Doors that were drawn, refused ones too.
    int m_solidCount = 0;  // Sections since the last one that gave way.
    float m_lastDoorColumn = 0;
};

}  // namespace game
