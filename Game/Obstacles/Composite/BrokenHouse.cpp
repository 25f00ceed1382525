/*
 * Builds a ruined house from two-tile sections with windows, doors or masonry between two outer
 * walls, and puts roof trusses over its left half. The first house of a level makes two
 * definitions, which init hands to the base class. While sections are made, CreatePartSprite notes
 * the column, and CreateDecorSprite uses it to drop trusses past the roof and to hang the beams on
 * the first ones.
 */
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Composite/RuinedHouse.h"
#include "Game/Terrain/TileMap.h"

namespace game {

// A ruin with windows and doors. Over its left half the trusses of the roof still stand, behind the hero.
class BrokenHouse : public RuinedHouse {
public:
    explicit BrokenHouse(std::unique_ptr<ObstacleContext>& context) : RuinedHouse(context, "door") {}

    static bool Register() {
        return RegisterObstacle<BrokenHouse>(ObstacleType::BrokenHouse, {"brokenhouse", "house"}, [] {
            m_defs.clear();  // The trusses have the level's colour.
            return GetEnvironment() != EnvironmentIndex::Cave;
        });
    }

    bool init() override {
        if (!RuinedHouse::init()) return false;
        if (m_defs.empty()) {
            // CreateBottom puts this colour into the trusses, so it must be set first. Houses that
            // find m_defs filled skip this and keep black here, so later steps must take the
            // colour from the decoration, as AddBeams does.
            m_houseColor = GetSceneryColor();
            for (int variant : {1, 2})
                m_defs.push_back({SmallestHouse,
                                  AnySize,
                                  FlipX,
                                  {CreateBottomLeft(), CreateBottom(variant), CreateBottomRight()}});
        }
        Build(m_defs);
        return true;
    }

private:
    static ObstacleSet CreateBottomLeft() { return {BottomLeft, {1, 5}, {"broken_house_corner_01.png"}}; }
    static ObstacleSet CreateBottomRight() {
        return {BottomRight, {2, 5}, {"broken_house_breaked_wall.png"}};
    }

    // The two variants differ in two of their four windows.
    ObstacleSet CreateBottom(int variant) const {
        ObstacleSet set(Bottom, {2, 5});
        const ObstacleDecor lintel{"broken_house_part_01.png"};
        const ObstacleDecor footing{.name = lintel.name, .flipYAgainstPart = true};
        // Variant 1 has windows 1, 2, 5 and 6, variant 2 has 1, 2, 3 and 4.
        for (int window : {1, 2, variant == 1 ? 5 : 3, variant == 1 ? 6 : 4})
            set.parts.emplace_back(NumberedFrame("broken_house_window_", window))
                .AddDecorationGroup(lintel)
                .AddDecorationGroup(footing);
        for (const std::string& door : NumberedFrames("broken_house_door_", 3))
            set.parts.emplace_back(door).AddDecorationGroup(lintel);
        // A plain piece of wall: a black tile fitted to the section, with masonry on it.
        set.parts.emplace_back("transparent.png")
            .AddDecorationGroup({.name = "tile_base.png", .color = engine::Color3B::Black, .fitToSet = true})
            .AddDecorations(ObstacleDecor().Each(NumberedFrames("broken_house_masonry_", 4)));

        const auto [w, h] = TileMap::m_tileSize;
        const ObstacleDecor truss{.name = "broken_house_truss.png", .color = m_houseColor};
        // One truss for each of the section's two tiles, on top of its five rows. The left one is
        // always whole, the right one may be broken.
        return set.AddDecorationGroup(truss.At({5 - w, 5 * h}))
            .AddDecorations(truss.At({5, 5 * h}).Each({truss.name, "broken_house_truss_broken.png"}));
    }

    engine::Sprite* CreatePartSprite(const ObstacleSet& set, ObstaclePart& part,
                                     const engine::Vec2& cell) override {
        // Must come before the call to the base: CreateDecorSprite isn't told the cell.
        m_column = int(cell.x);
        return RuinedHouse::CreatePartSprite(set, part, cell);
    }

    engine::Sprite* CreateDecorSprite(const ObstacleSet& set, int groupIndex,
                                      const ObstacleDecor& decor) override {
        const bool isTruss = decor.name.find("truss") != std::string::npos;
        // With 12 columns the roof is 6 long: the sections at 1, 3 and 5 keep their trusses, the
        // one at 7 gets none.
        if (isTruss && m_column > GetRoofLength()) return nullptr;
        engine::Sprite* sprite = RuinedHouse::CreateDecorSprite(set, groupIndex, decor);
        if (sprite && isTruss && m_column == 1) AddBeams(sprite, decor.color);
        return sprite;
    }

    // They run from the first trusses along the whole roof.
    void AddBeams(engine::Sprite* truss, const engine::Color3B& color) const {
        constexpr float Thickness = 2;
        // Length as a share of the roof; its middle in tiles from the middle of the roof's foot.
        constexpr struct {
            float length, x, y;
        } Beams[] = {{0.9f, 0.4f, 2.9f}, {1.0f, 0.5f, 1.9f}, {1.1f, 0.5f, 0.9f}};
        const auto [w, h] = TileMap::m_tileSize;
        for (const auto& row : Beams) {
            // On a roof of 6 tiles the top beam is 5.4 long with its middle at 3.4, so it runs
            // from 0.7 to 6.1.
            engine::Sprite* beam = CreateBar({GetRoofLength() * w * row.length, Thickness}, color);
            if (!beam) return;
            beam->setPosition((GetRoofLength() / 2 + row.x) * w, row.y * h);
            truss->addChild(beam);
        }
    }

    float GetRoofLength() const { return m_columns * 0.5f; }  // Tiles.

    static inline std::vector<ObstacleDef> m_defs;
    engine::Color3B m_houseColor = engine::Color3B::Black;
    int m_column = 0;  // Of the part that is being made.
};

static const bool registered = BrokenHouse::Register();

}  // namespace game
