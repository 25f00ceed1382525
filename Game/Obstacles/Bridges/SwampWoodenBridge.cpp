/*
 * Builds a boardwalk from two-tile ends and four-tile middle sections, each with a railing and a
 * deck as decorations. CreateBridgePart adds a post where a section joins the one before it.
 * CreateDecorSprite uses the frames of the two ends a second time, to close the walk where it
 * breaks off. It finds them by group index, so the order in which CreateSet adds its groups
 * matters.
 */
#include "Engine/Scene/Sprite.h"
#include "Game/Obstacles/Bridges/BridgeObstacle.h"
#include "Game/Terrain/TileMap.h"

namespace game {

// A boardwalk on stilts.
class SwampWoodenBridge : public BridgeObstacle {
public:
    using BridgeObstacle::BridgeObstacle;

    static bool Register() {
        return RegisterObstacle<SwampWoodenBridge>(ObstacleType::SwampWoodenBridge,
                                                   {"swampwoodenbridge", "bridge"}, [] {
                                                       ForgetDefinitions();
                                                       return GetEnvironment() == EnvironmentIndex::Swamp;
                                                   });
    }
    std::string GetObjectType() const override { return "Obstacle::SwampWoodenBridge"; }

private:
    // By decoration group: the railing, the deck.
    static constexpr const char* LeftEnd[] = {"bridge_wooden_railing_left.png",
                                              "bridge_wooden_column_left.png"};
    // Read with the group index: 0 must stay the railing and 1 the deck. A third group in
    // CreateSet would need a third entry here and in LeftEnd.
    static constexpr const char* RightEnd[] = {"bridge_wooden_railing_right.png",
                                               "bridge_wooden_column_right.png"};

    void CreateSets(std::vector<ObstacleDef>& defs) override {
        defs.push_back(DefineRow(CreateBottomLeft(), CreateBottom(), CreateBottomRight()));
    }

    ObstacleSet CreateBottomLeft() const { return CreateSet(BottomLeft, 2, {LeftEnd[0]}, {LeftEnd[1]}); }
    ObstacleSet CreateBottomRight() const { return CreateSet(BottomRight, 2, {RightEnd[0]}, {RightEnd[1]}); }
    ObstacleSet CreateBottom() const {
        return CreateSet(Bottom, 4, {"bridge_wooden_railing_04.png", "bridge_wooden_railing_03.png"},
                         {"bridge_wooden_column_01.png", "bridge_wooden_column_02.png"});
    }

    ObstacleSet CreateSet(SetType type, float width, const Names& railings, const Names& decks) const {
        const float h = TileMap::m_tileSize.height;
        return CreateSection(type, width)
            .AddDecorations(ObstacleDecor{.color = m_railingColor}.At({0, h}).Each(railings))
            .AddDecorations(ObstacleDecor{}.At({0, -h}).Each(decks));
    }

    // A stilt stands wherever two sections meet, and reaches far below the screen.
    engine::Sprite* CreateBridgePart(const ObstacleSet&, const ObstaclePart& part, const engine::Vec2& cell,
                                     bool) override {
        engine::Sprite* sprite = CreateSprite(part.name);
        // The first section, at x 0, has no neighbour on its left and so gets no post.
        if (!sprite || cell.x == 0) return sprite;
        if (engine::Sprite* post = CreateBar({4, 400}, engine::Color3B::Black)) {
            // Of the 400 points, 12 rise above the joint and 388 hang below it.
            post->setAnchorPoint({0.5f, 0.97f});
            sprite->addChild(post);
        }
        return sprite;
    }

    // Where the bridge breaks off, it gets its end pieces: in the section's place at the right, before it at
    // the left.
    engine::Sprite* CreateDecorSprite(const ObstacleSet& set, int groupIndex,
                                      const ObstacleDecor& decor) override {
        if (!m_brokenEdgePart || set.type != Bottom) return CreateSprite(decor.name);
        if (m_brokenRight) return CreateSprite(RightEnd[groupIndex]);

        // At the left the section keeps its own picture, and the end hangs on it as a child,
        // shifted by its own width so that its right edge meets the section. Without the section's
        // sprite nothing could hold the end, so it is not made.
        engine::Sprite* sprite = CreateSprite(decor.name);
        if (engine::Sprite* end = sprite ? CreateSprite(LeftEnd[groupIndex]) : nullptr) {
            end->setAnchorPoint({0, 0});
            // For the railing this is the level's colour, as on the section it adjoins.
            end->setColor(decor.color);
            end->setPosition(-end->getContentSize().width, 0);
            sprite->addChild(end);
        }
        return sprite;
    }
};

static const bool registered = SwampWoodenBridge::Register();

}  // namespace game
