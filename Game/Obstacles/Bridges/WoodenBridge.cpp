/*
 * Builds a log bridge from four-tile sections with log details, a fence in the level's colour and
 * planks as decorations. The ends differ from the middle by a fence start that stands outside the
 * row. The availability test clears the cached definitions when a level loads, and CreateSets
 * makes them again with the new colour.
 */
#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Bridges/BridgeObstacle.h"
#include "Game/Terrain/TileMap.h"

namespace game {

// Planks on logs, with a fence behind them.
class WoodenBridge : public BridgeObstacle {
public:
    using BridgeObstacle::BridgeObstacle;

    static bool Register() {
        return RegisterObstacle<WoodenBridge>(ObstacleType::WoodenBridge, {"woodenbridge", "bridge"}, [] {
            ForgetDefinitions();
            return GetEnvironment() != EnvironmentIndex::City;
        });
    }
    std::string GetObjectType() const override { return "Obstacle::WoodenBridge"; }

private:
    void CreateSets(std::vector<ObstacleDef>& defs) override {
        defs.push_back(DefineRow(CreateBottomLeft(), CreateBottom(), CreateBottomRight()));
    }

    ObstacleSet CreateBottomLeft() const { return CreateSet(BottomLeft); }
    ObstacleSet CreateBottom() const { return CreateSet(Bottom); }
    ObstacleSet CreateBottomRight() const { return CreateSet(BottomRight); }

    ObstacleSet CreateSet(SetType type) const {
        const auto [w, h] = TileMap::m_tileSize;
        // They begin at most three tiles in, so a one-tile picture stays within the section's
        // four.
        const Decors trunkDecorations = ObstacleDecor{.randomFlipX = true}
                                            .Between({0, -h}, {3 * w, -h})
                                            .Each(NumberedFrames("bridge_wooden_decor_", 4));
        const bool isLast = type == BottomRight;
        const ObstacleDecor start{
            .name = "bridge_wooden_railing_start.png", .flipXAgainstPart = isLast, .color = m_railingColor};

        // Added twice, as two groups, so a section can show two of them at different places.
        ObstacleSet set =
            CreateSection(type, 4).AddDecorations(trunkDecorations).AddDecorations(trunkDecorations);
        // The first begins two tiles before its section, the last right after it.
        if (type != Bottom) set.AddDecorationGroup(start.At({isLast ? 4 * w : -2 * w, h}));
        return set
            .AddDecorations(
                ObstacleDecor{.color = m_railingColor}.Each(NumberedFrames("bridge_wooden_railing_", 2)))
            .AddDecorationGroup({.name = "bridge_wooden_01.png", .randomFlipX = true});
    }
};

static const bool registered = WoodenBridge::Register();

}  // namespace game
