/*
 * Builds a stone bridge from four-tile sections that differ only in their railing ends. Each
 * section is an invisible part with decorations: the balustrade a tile up, the arches a tile down.
 * The looks are settled in CreateSets; drawing and breaking are left to the base class, so a break
 * adds no pieces of its own here.
 */
#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Bridges/BridgeObstacle.h"
#include "Game/Terrain/TileMap.h"

namespace game {

// Arches of stone, with a balustrade behind them.
class StoneBridge : public BridgeObstacle {
public:
    using BridgeObstacle::BridgeObstacle;

    static bool Register() {
        return RegisterObstacle<StoneBridge>(ObstacleType::StoneBridge, {"stonebridge", "bridge"}, [] {
            // The railing colour is part of the cached definitions, so they must go before a new
            // level builds its own.
            ForgetDefinitions();
            return GetEnvironment() != EnvironmentIndex::Swamp;
        });
    }
    std::string GetObjectType() const override { return "Obstacle::StoneBridge"; }

private:
    void CreateSets(std::vector<ObstacleDef>& defs) override {
        defs.push_back(DefineRow(CreateBottomLeft(), CreateBottom(), CreateBottomRight()));
    }

    ObstacleSet CreateBottomLeft() const { return CreateSet(BottomLeft); }
    ObstacleSet CreateBottom() const { return CreateSet(Bottom); }
    ObstacleSet CreateBottomRight() const { return CreateSet(BottomRight); }

    ObstacleSet CreateSet(SetType type) const {
        const auto [w, h] = TileMap::m_tileSize;
        const bool isLast = type == BottomRight;
        const ObstacleDecor end{
            .name = "bridge_stone_railing_end.png", .flipXAgainstPart = isLast, .color = m_railingColor};
        const Decors railings = ObstacleDecor{.color = m_railingColor}.At({0, h}).Each(
            NumberedFrames("bridge_stone_railing_", 3));
        const Decors bridgeParts =
            ObstacleDecor{.randomFlipX = true}.At({0, -h}).Each(NumberedFrames("bridge_stone_", 4));

        ObstacleSet set = CreateSection(type, 4);
        // The end piece stands outside the section: at -w for the first, at 4 * w, past its four
        // tiles, for the last.
        if (type != Bottom) set.AddDecorationGroup(end.At({isLast ? 4 * w : -w, h}));
        return set.AddDecorations(railings).AddDecorations(bridgeParts);
    }
};

static const bool registered = StoneBridge::Register();

}  // namespace game
