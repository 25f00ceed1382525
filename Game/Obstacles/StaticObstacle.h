#pragma once

#include <vector>

#include "Game/Obstacles/ObstacleFactory.h"

namespace game {

// One picture that stands in the way. Barrel, boulders, statue and dragon head are rows of its table.
class StaticObstacle : public Obstacle {
public:
    using Obstacle::Obstacle;

    static bool Register();

    using Obstacle::init;
    // Any shows the first row.
    virtual bool init(ObstacleType type, bool randomFlipX);
    // Mirrors the picture only.
    void SetFlipX(bool flip) override;

    // The kinds of exactly this size in tiles, one for each picture. None before the first of them has been
    // made in this process.
    static std::vector<ObstacleType> GetTypeBySize(const engine::Size& size);

private:
    static bool m_isTableFilled;
};

}  // namespace game
