/*
 * Holds the builders with which the kinds write their definitions. Between and Each return changed
 * copies, so one decoration can serve as a template for many and the calls can be chained.
 */
#include "Game/Obstacles/Composite/ComplexObstacle.h"

namespace game {

ComplexObstacle::ObstacleDecor ComplexObstacle::ObstacleDecor::Between(const engine::Vec2& first,
                                                                       const engine::Vec2& second) const {
    ObstacleDecor decor = *this;
    decor.positionMin = first;
    decor.positionMax = second;
    return decor;
}

ComplexObstacle::Decors ComplexObstacle::ObstacleDecor::Each(const Names& frames) const {
    Decors decors;
    // Only the name is replaced; no frames give an empty list.
    for (const std::string& frame : frames) decors.emplace_back(*this).name = frame;
    return decors;
}

ComplexObstacle::ObstacleSet::ObstacleSet(SetType type, const engine::Size& size, const Names& frames,
                                          Flip flip, Flip randomFlip)
    : type(type), size(size), flipX(flip & FlipX), flipY(flip & FlipY) {
    for (const std::string& frame : frames) {
        ObstaclePart& part = parts.emplace_back(frame);
        // Kept on the parts, so that AddSprite can toss for each one drawn.
        part.randomFlipX = randomFlip & FlipX;
        part.randomFlipY = randomFlip & FlipY;
    }
}

ComplexObstacle::ObstacleDef::ObstacleDef(const engine::Size& minSize, const engine::Size& maxSize,
                                          Flip randomFlip, const std::vector<ObstacleSet>& sets)
    : minSize(minSize), maxSize(maxSize), randomFlipX(randomFlip & FlipX), randomFlipY(randomFlip & FlipY) {
    // Of two sets with the same type, the later one stays.
    for (const ObstacleSet& set : sets) AddSet(set.type, set);
}

}  // namespace game
