/*
 * Builds a girder bridge from four-tile sections whose pictures are all decorations: small
 * details, railings in the level's colour and the steel itself. The first and last sections get a
 * railing start outside the row and, with "support", a strut. CreateSets runs once a level and
 * fixes frames, places and colour. The hooks then run for each section drawn, swap in torn pieces
 * at a break and move the section down a tile.
 */
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Bridges/BridgeObstacle.h"
#include "Game/Terrain/TileMap.h"

namespace game {

// A lattice girder, for the city. The marker's "support" adds a strut under each end.
class SteelBridge : public BridgeObstacle {
public:
    using BridgeObstacle::BridgeObstacle;

    static bool Register() {
        return RegisterObstacle<SteelBridge>(ObstacleType::SteelBridge, {"steelbridge", "bridge"}, [] {
            // Runs in each environment, before the answer, so that no railing keeps the colour of
            // the level before. It empties the definitions of all bridge types, which are then
            // built anew when needed.
            ForgetDefinitions();
            return GetEnvironment() == EnvironmentIndex::City;
        });
    }
    std::string GetObjectType() const override { return "Obstacle::SteelBridge"; }

private:
    // Indices of the middle section's decoration groups, in the order in which CreateSet adds
    // them. The end sections have the railing starts at index 1, so these names don't fit them.
    enum MiddleGroup { Trunk, Railing, Deck };

    void CreateSets(std::vector<ObstacleDef>& defs) override {
        defs.push_back(DefineRow(CreateBottomLeft(), CreateBottom(), CreateBottomRight()));
    }

    ObstacleSet CreateBottomLeft() const { return CreateSet(BottomLeft); }
    ObstacleSet CreateBottom() const { return CreateSet(Bottom); }
    ObstacleSet CreateBottomRight() const { return CreateSet(BottomRight); }

    ObstacleSet CreateSet(SetType type) const {
        const auto [w, h] = TileMap::m_tileSize;
        const bool isLast = type == BottomRight;
        const Decors trunkDecorations = ObstacleDecor{.randomFlipX = true}
                                            .Between({0, 0}, {3 * w, 0})
                                            .Each(NumberedFrames("bridge_steel_decor_", 4));
        // One tile before the first section, or right behind the four tiles of the last, where the
        // picture is mirrored.
        const Decors starts = ObstacleDecor{.flipXAgainstPart = isLast, .color = m_railingColor}
                                  .At({isLast ? 4 * w : -w, -h})
                                  .Each(NumberedFrames("bridge_steel_railing_start_", 2));
        // The whole one comes twice as often.
        const Names railingNames = {"bridge_steel_railing_01.png", "bridge_steel_railing_01.png",
                                    "bridge_steel_railing_02.png", "bridge_steel_railing_03.png"};
        const Decors railings = ObstacleDecor{.color = m_railingColor}.At({0, -h}).Each(railingNames);
        // Number 03 is the torn deck and is left to CreateDecorSprite.
        const Decors steelDecorations = {
            {"bridge_steel_01.png"}, {"bridge_steel_02.png"}, {"bridge_steel_04.png"}};

        ObstacleSet set = CreateSection(type, 4).AddDecorations(trunkDecorations);
        if (type != Bottom) set.AddDecorations(starts);
        return set.AddDecorations(railings).AddDecorations(steelDecorations);
    }

    void BeforeCompletion() override { m_hasSupport = m_properties.Has("support"); }

    engine::Sprite* CreateBridgePart(const ObstacleSet& set, const ObstaclePart& part, const engine::Vec2&,
                                     bool) override {
        engine::Sprite* sprite = CreateSprite(part.name);
        if (!sprite || !m_hasSupport || set.type == Bottom) return sprite;
        if (engine::Sprite* strut = CreateSprite("bridge_steel_strut.png")) {
            const auto [w, h] = TileMap::m_tileSize;
            const bool isLast = set.type == BottomRight;
            strut->setAnchorPoint({0, 0});
            // Measured from the section, whose child it is, so it sinks along when
            // OnPartSpriteCreated moves the section down.
            strut->setPosition(isLast ? 2 * w : 0, -2 * h);
            strut->setFlippedX(isLast);
            sprite->addChild(strut);
        }
        return sprite;
    }

    // Where the bridge breaks off, deck and railing are torn.
    engine::Sprite* CreateDecorSprite(const ObstacleSet& set, int groupIndex,
                                      const ObstacleDecor& decor) override {
        if (!m_brokenEdgePart || set.type != Bottom) return CreateSprite(decor.name);
        // Null leaves the decoration out: a torn section gets no small details.
        if (groupIndex == Trunk) return nullptr;
        engine::Sprite* torn =
            CreateSprite(groupIndex == Railing ? "bridge_steel_railing_end_01.png" : "bridge_steel_03.png");
        if (torn) torn->setFlippedX(m_brokenLeft);
        return torn;
    }

    // The girder is two tiles high. The railings lie on the back node by now and stay.
    void OnPartSpriteCreated(const ObstacleSet&, const ObstaclePart&, engine::Sprite* sprite,
                             const engine::Vec2&) override {
        sprite->setPositionY(sprite->getPositionY() - TileMap::m_tileSize.height);
    }

    bool m_hasSupport = false;
};

static const bool registered = SteelBridge::Register();

}  // namespace game
