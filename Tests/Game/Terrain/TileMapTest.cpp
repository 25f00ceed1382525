/*
 * Writes small tile maps, loads them and checks the ground heights, collision polygons, markers
 * and pictures that come out. The fixture plays the part of the level: it holds the camera, and
 * its Receiver collects what the maps hand to the static generators. Several tests load a map
 * directly, while the last one goes from the tile list through the queries to the GroundGenerator.
 * Tile size, surface settings and generators are static and outlive a map, so the tests set and
 * clear them themselves.
 */
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Render/Texture.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Game/Terrain/TileDb.h"
#include "Game/Terrain/TileLayer.h"
#include "Game/Terrain/TileMap.h"
#include "Tests/Support/Screen.h"

using namespace game;

namespace {

// Ten tiles of 32 points wide and high; the ground is three tiles high on the left and five on the right.
std::string MakeMap(const std::string& properties, const std::string& groups = "") {
    // Map files count y from the top, so a block at 224 with a height of 96 reaches the lower edge
    // at 320. That makes 96 / 32 = 3 tiles on the left and 160 / 32 = 5 on the right.
    return R"(<map width="10" height="10" tilewidth="32" tileheight="32"><properties>)" + properties +
           R"(</properties><objectgroup name="black">
        <object x="0" y="224" width="160" height="96"/><object x="160" y="160" width="160" height="160"/>
        </objectgroup>)" +
           groups + "</map>";
}

// Nothing is escaped, so names and values must not contain quotes or other XML signs.
std::string Property(const std::string& name, const std::string& value) {
    return "<property name=\"" + name + "\" value=\"" + value + "\"/>";
}

// What a level would get.
class Receiver : public ICollisionGenerator, public IGroundObjectGenerator {
public:
    // The points come by reference and are copied, so that a test can look at them after loading.
    void CreateCollision(CollisionType, const std::vector<b2Vec2>& points, TileMap*) override {
        polygons.push_back(points);
    }
    void DestroyCollision(TileMap*) override { ++destroyed; }
    void InsertGroundObject(GroundObjectType type, const engine::Vec2& position, const engine::Vec2&,
                            TileMap*, const GroundObjectProperties& properties) override {
        // The size is not kept; tests read it from the properties instead.
        GroundObject marker;
        marker.type = type;
        marker.position = position;
        marker.properties = properties;
        markers.push_back(marker);
    }
    void InsertComplete() override { ++completed; }
    SpriteGameObject* AddGameObject(const std::string&, int, TileMap*) override { return nullptr; }
    // No game objects are made here, so none can keep a map from being dropped.
    bool CanDestroyGameObjects(TileMap*) override { return true; }
    void DestroyGroundObjects(TileMap*) override {}

    std::vector<std::vector<b2Vec2>> polygons;
    std::vector<GroundObject> markers;
    int completed = 0, destroyed = 0;
};

}  // namespace

class TileMaps : public Screen, public ICameraContainer {
protected:
    void SetUp() override {
        Screen::SetUp();
        // Clears what an earlier test may have left before the resolution is worked out anew.
        ScreenUtils::m_resolutionMod = {};
        m_director.getView()->setDesignResolution({480, 320});
        ScreenUtils::SetupResolution();
        // Set last, so that this value stays. With a factor of 1 the expected positions can be
        // read straight from the map files.
        ScreenUtils::m_posMultiplier = 1;
        m_camera = Camera::create();
        // The static generators get the address of a member, which is valid only as long as this
        // fixture lives.
        TileMap::SetCollisionGenerator(&m_receiver);
        TileMap::SetGroundObjectGenerator(&m_receiver);
    }
    void TearDown() override {
        TileMap::Reset();
        // Lets go of the camera while the Screen part of the fixture still stands.
        m_camera = nullptr;
        Screen::TearDown();
    }
    Camera* GetCamera() const override { return m_camera; }

    static void addFrame(const std::string& name, int size) {
        // Four bytes a pixel, all 0xFF, make an opaque white square. Tests tell pictures apart by
        // their size and not by their look.
        const std::string pixels(size_t(size * size) * 4, '\xFF');
        auto* texture = engine::Texture::create(reinterpret_cast<const uint8_t*>(pixels.data()), size, size);
        engine::FrameCache::getInstance().addFrame(
            engine::SpriteFrame::create(texture, engine::Rect(0, 0, float(size), float(size))), name);
    }

    Receiver m_receiver;
    engine::RefPtr<Camera> m_camera;
};

TEST_F(TileMaps, GroundGoesOnWhereTheLastSegmentEnded) {
    write("a.tmx", MakeMap(""));
    TileMap* map = TileMapBase::ApplyTileMap("a.tmx", {100, 50});
    // Both heights are measured from the map's own lower edge, so the position 100,50 does not
    // enter into them.
    EXPECT_FLOAT_EQ(map->m_leftHeight, 96);
    EXPECT_FLOAT_EQ(map->m_rightHeight, 160);
    EXPECT_EQ(map->getContentSize(), engine::Size(320, 320));
}

TEST_F(TileMaps, PolygonsArriveOpenAndCounterClockwise) {
    write("a.tmx", MakeMap("", R"(<objectgroup name="phx">
        <object x="0" y="224"><polygon points="0,0 64,0 64,64 0,64 0,0"/></object>
        <object x="32" y="224" width="64" height="96"/></objectgroup>)"));
    // The position is where the surface begins on the left. With a left height of 96 the map's
    // lower edge lies at y 0.
    TileMapBase::ApplyTileMap("a.tmx", {0, 96});
    ASSERT_EQ(m_receiver.polygons.size(), 2u);
    const std::vector<b2Vec2>& polygon = m_receiver.polygons[0];
    // The file repeats the first point to close the polygon, and the repeated point is dropped.
    ASSERT_EQ(polygon.size(), 4u);
    // A positive cross product of two successive edges means a left turn, which is
    // counter-clockwise with y upwards.
    EXPECT_GT(b2Cross(polygon[1] - polygon[0], polygon[2] - polygon[1]), 0);
    // The rectangle reaches from x 32 to 96 and from y 0 to 96, and 96 / 32 is 3 on both axes.
    EXPECT_EQ(m_receiver.polygons[1][2], b2Vec2(3, 3));  // Upper right corner, 32 points a unit.
}

TEST_F(TileMaps, MarkersCarryTheirProperties) {
    // The first object names both a trap and an enemy and becomes two markers at one place. The
    // second has a trigger that cannot be read as a point.
    write(
        "a.tmx",
        MakeMap("",
                R"(<objectgroup name="triggers"><object x="64" y="160" width="48" height="32"><properties>)" +
                    Property("trap", "spear") + Property("enemy", "orc") + Property("prob", "30") +
                    Property("trigger", "{64,32}") + R"(</properties></object>
        <object x="0" y="0" width="32" height="32"><properties>)" +
                    Property("pick", "crystal") + Property("trigger", "nonsense") +
                    "</properties></object></objectgroup>"));
    TileMapBase::ApplyTileMap("a.tmx", {1000, 96});
    // The second one is damaged and left out.
    ASSERT_EQ(m_receiver.markers.size(), 2u);
    // Completion is reported once for the whole map and not for each marker.
    EXPECT_EQ(m_receiver.completed, 1);
    const GroundObject& trap = m_receiver.markers[0];
    EXPECT_EQ(trap.type, GroundObjectType::Trap);
    // x is 1000 + 64. The object's lower edge is 160 + 32 = 192 from the top, which leaves 320 -
    // 192 = 128 from below.
    EXPECT_EQ(trap.position, engine::Vec2(1064, 128));
    EXPECT_EQ(m_receiver.markers[1].type, GroundObjectType::Enemy);
    // Both markers carry the trap's value as their Kind, also the one made for the enemy.
    for (const GroundObject& marker : m_receiver.markers)
        EXPECT_EQ(marker.Get(GroundObjectProperty::Kind), "spear");
    EXPECT_EQ(trap.Get(GroundObjectProperty::Probability), "30");
    // 48 points are one and a half tiles and come out as 2.
    EXPECT_EQ(trap.Get(GroundObjectProperty::TileSize), "{2,1}");
    // From below, y is 320 - 32 - 32 = 256; the second 32 is the height of the object as well as
    // of a tile. The world point adds the segment's 1000 to x, while y stays, since the lower edge
    // is at 0.
    EXPECT_EQ(trap.Get(GroundObjectProperty::TriggerPoint), "{64,256}");
    EXPECT_EQ(trap.Get(GroundObjectProperty::TriggerWorldPoint), "{1064,256}");
}

TEST_F(TileMaps, DamagedFilesAreEmptyGround) {
    // A known size is set first, so that a damaged file that changed the shared value would be
    // noticed.
    TileMap::m_tileSize = {32, 32};
    for (const char* content : {"", "<map", "<tileset width=\"3\"/>", "<map width=\"-5\" height=\"x\"/>",
                                R"(<map width="900000" height="900000" tilewidth="32" tileheight="32"/>)"}) {
        write("bad.tmx", content);
        TileMap* map = TileMapBase::ApplyTileMap("bad.tmx", {0, 0});
        // The map is still returned, only without any width, and this also goes for the last one,
        // whose size is readable but far too large for a grid.
        EXPECT_LE(map->getContentSize().width, 0) << content;
        EXPECT_EQ(TileMap::m_tileSize, engine::Size(32, 32)) << "characters are built after it";
    }
}

TEST_F(TileMaps, ALevelThatNamesNoEnvironmentLiesInTheCity) {
    write("nowhere.xml", "<level><properties>" + Property("levelId", "3") + "</properties></level>");
    EXPECT_EQ(C_LevelDescriptor("nowhere.xml").GetEnvIndex(), EnvironmentIndex::City);
    // The fallback leaves exactly one log line with the file's name, so that the level can be
    // found.
    EXPECT_EQ(countLog("nowhere.xml"), 1);
}

TEST_F(TileMaps, AHugeObjectIsLeftOut) {
    write("huge.tmx", R"(<map width="8" height="10" tilewidth="32" tileheight="32"><objectgroup name="black">
        <object x="0" y="0" width="2000000000" height="2000000000"/>
        <object x="0" y="224" width="256" height="96"/></objectgroup></map>)");
    const TileMap* map = TileMapBase::ApplyTileMap("huge.tmx", {0, 0});
    // If the huge block were cut to the map instead, it would fill all 10 rows. A height of 3
    // tiles shows that only the second block counts.
    EXPECT_FLOAT_EQ(map->m_leftHeight, 3 * map->m_tileHeight);
}

TEST_F(TileMaps, SurfacesRunOnFromOneSegmentIntoTheNext) {
    // Each picture is so many pixels high, which tells it apart: two surfaces, and the tiles between them.
    const std::map<std::string, int> heights = {{"grass.png", 10}, {"stone.png", 11}, {"change.png", 12}};
    for (const auto& [name, height] : heights) addFrame(name, height);
    addFrame("tile_base.png", 4);
    using enum DecorationSurfaceType;
    TileMap::m_settings = std::make_unique<std::vector<SurfaceDecoration>>();
    TileMap::m_settings->push_back({Grass, false, 3, 3, {"grass.png"}, {{Hard, {"change.png"}}}, {}});
    TileMap::m_settings->push_back({Hard, false, 3, 3, {"stone.png"}, {{Grass, {"change.png"}}}, {}});
    write("flat.tmx", R"(<map width="8" height="10" tilewidth="32" tileheight="32"><objectgroup name="black">
        <object x="0" y="224" width="256" height="96"/></objectgroup></map>)");
    std::string surface;
    // Two segments of 8 columns give 16 letters. The first may read gggg-sss and the second
    // s-gggg-s, so the run of four stones crosses the seam.
    for (int segment = 0; segment < 2; ++segment) {
        const TileMap* map = TileMapBase::ApplyTileMap("flat.tmx", {float(segment) * 256, 96});
        for (int column = 0; column < 8; ++column) {
            // The ground begins in row 224 / 32 = 7, and its surface is drawn in the row above.
            const engine::Sprite* tile = map->GetBatch()->SpriteAt(column, 6);
            ASSERT_TRUE(tile) << column;
            // Heights 10, 11 and 12 pick g, s and the dash, so only these three pictures may lie
            // in this row.
            surface += "gs-"[int(tile->getContentSize().height) - 10];
        }
    }
    // Four of a kind, then the change. Either kind may be the first.
    EXPECT_TRUE(surface == "gggg-ssss-gggg-s" || surface == "ssss-gggg-ssss-g") << surface;
    // The settings are static, and later tests must not find them.
    TileMap::m_settings = nullptr;
}

TEST_F(TileMaps, GroundPicturesLieOnTheirCells) {
    for (const char* name : {"tile_base.png", "E_00_01.png", "grass.png"}) addFrame(name, 32);
    // The column has two pieces, and the piece name with the number 01 gives the picture
    // E_00_01.png.
    TileMap::AddEnding({"edge", {{{{"E_00_", 1, false}, {"E_00_", 1, false}}}}});
    TileMap::m_settings = std::make_unique<std::vector<SurfaceDecoration>>();
    TileMap::m_settings->push_back({DecorationSurfaceType::Grass, false, 3, 3, {"grass.png"}, {}, {}});
    // A ledge in the air, and an edge of two pieces beside the ground.
    write("a.tmx", R"(<map width="6" height="10" tilewidth="32" tileheight="32"><objectgroup name="black">
        <object x="32" y="224" width="160" height="96"/>
        <object x="64" y="64" width="64" height="32"><properties>)" +
                       Property("extrude", "none") + R"(</properties></object></objectgroup>
        <objectgroup name="terrain"><object x="0" y="224" width="32" height="32"><properties>)" +
                       Property("name", "edge") + "</properties></object></objectgroup></map>");
    const TileMap* map = TileMapBase::ApplyTileMap("a.tmx", {0, 96});
    // Rows count from the top and the edges from below, so row 7 of 10 has its top at 3. The
    // ground's picture goes on down to -20, while the ledge, with extrude set to none, is one tile
    // high. A block several tiles wide is one picture, found here through its first column.
    const struct {
        const char* what;
        int column, row;                 // where the grid has it
        float left, bottom, right, top;  // in tiles, from the lower left corner
    } pictures[] = {
        {"ground", 1, 7, 1, -20, 6, 3},   {"ledge", 2, 2, 2, 7, 4, 8},
        {"upper edge", 0, 7, 0, 2, 1, 3}, {"lower edge", 0, 8, 0, 1, 1, 2},
        {"grass", 3, 6, 3, 3, 4, 4},      {"grass on the ledge", 3, 1, 3, 8, 4, 9},
    };
    for (const auto& picture : pictures) {
        const engine::Sprite* sprite = map->GetBatch()->SpriteAt(picture.column, picture.row);
        ASSERT_TRUE(sprite) << picture.what;
        const engine::Rect box = sprite->getBoundingBox();
        // They overlap by up to a tenth, so that no light comes through.
        EXPECT_NEAR(box.getMinX() / 32, picture.left, 0.11f) << picture.what;
        EXPECT_NEAR(box.getMaxX() / 32, picture.right, 0.11f) << picture.what;
        EXPECT_NEAR(box.getMinY() / 32, picture.bottom, 0.11f) << picture.what;
        EXPECT_NEAR(box.getMaxY() / 32, picture.top, 0.11f) << picture.what;
    }
    TileMap::m_settings = nullptr;
}

TEST_F(TileMaps, APictureLeavesAllItsCellsAtOnce) {
    addFrame("a.png", 4);
    const engine::RefPtr<TileLayer> layer(new TileLayer(3, 2, 32, 32));
    // The new layer already counts one reference and the RefPtr adds its own; giving back the
    // first leaves the RefPtr as the only owner.
    layer->release();
    engine::Sprite* wide = layer->SetSpriteAt("a.png", 0, 1);
    // Row 1 is the lower of two, and y 32 is its upper edge.
    EXPECT_EQ(wide->getPosition(), engine::Vec2(0, 32));
    // The second cell points to the same sprite, and no new one is made.
    layer->FillAt(wide, 1, 1);
    layer->FillAt(wide, 3, 1);  // Outside: nothing happens.
    layer->FillAt(wide, 1, -1);
    EXPECT_EQ(layer->SpriteAt(1, 1), wide);
    EXPECT_EQ(layer->SpriteAt(0, 0), nullptr);
    const engine::Sprite* other = layer->SetSpriteAt("a.png", 1, 1);
    // Replacing the picture in one of its cells clears the other cell too and removes the sprite
    // from the layer, so one child is left.
    EXPECT_EQ(layer->SpriteAt(0, 1), nullptr);
    EXPECT_EQ(layer->SpriteAt(1, 1), other);
    EXPECT_EQ(layer->getChildren().size(), 1u);
}

// One process reads the tile list once, so one test walks through all that hangs on it.
TEST_F(TileMaps, TheGroundIsStreamedBetweenConnections) {
    std::string list = "<files>";
    const auto add = [&](const std::string& path, const std::string& properties) {
        // The files have to be written before the tile list is first asked for, since it is read
        // only once.
        write("tilesets/" + path, MakeMap(properties));
        list += "<file rpath=\"" + path + "\"/>";
    };
    add("start.tmx", Property("category", "startlevel"));
    add("special/connection.tmx", Property("category", "special"));
    add("complex.tmx", Property("category", "complex") + Property("levels", "city"));
    add("hard.tmx", Property("category", "complex") + Property("rank", "3"));
    add("relax.tmx", Property("category", "relax") + Property("levels", "forest;nowhere"));
    add("end.tmx", Property("category", "endlevel"));
    add("boss.tmx", Property("category", "boss") + Property("bosstype", "minotaurus"));
    // The level is faulty on purpose: 7x still counts as 7, citty falls back to the city, and the
    // tile that does not exist is left out of the list.
    write("tilesets/level.xml", R"(<level><properties><property name="levelId" value="7x"/>
        <property name="gameMode" value="adventure"/><property name="envIndex" value="citty"/></properties>
        <tiles><tile>complex.tmx</tile><tile>missing.tmx</tile></tiles></level>)");
    write("tilesets/tiles.list", list + "<file rpath=\"level.xml\"/><file/></files>");

    const C_TileDb& tiles = *C_TileDb::GetInstance();
    S_TileQuery query;
    // Seven maps count; the level file and the entry without a path do not.
    EXPECT_EQ(tiles.QueryTiles(query).size(), 7u);
    query.category = MapCategory::Complex;
    EXPECT_EQ(tiles.QueryTiles(query).size(), 2u);
    // The query keeps its earlier fields, so each step narrows the one before. Rank 0 shuts out
    // the map of rank 3, and the cave then shuts out the one that belongs to the city.
    query.rank = 0;
    EXPECT_EQ(tiles.QueryTiles(query).size(), 1u);
    query.envIndex = EnvironmentIndex::Cave;
    EXPECT_EQ(tiles.QueryTiles(query).size(), 0u);
    query.category = MapCategory::Relax;  // An unknown name makes it common ground.
    EXPECT_EQ(tiles.QueryTiles(query).size(), 1u);

    query = {};
    query.levelId = 7;
    const C_LevelDescriptor& level = *tiles.GetLevelDescriptor(query);
    EXPECT_TRUE(level.IsValid());
    EXPECT_EQ(level.GetEnvIndex(), EnvironmentIndex::City);
    EXPECT_EQ(level.GetLevelTiles(), std::vector<std::string>{"tilesets/complex.tmx"});
    query.levelId = 8;
    // An unknown level gives a descriptor that is not valid, and not null.
    EXPECT_FALSE(tiles.GetLevelDescriptor(query)->IsValid());
    EXPECT_EQ(tiles.GetLevelCount(GameMode::Adventure), 1);

    const auto ground = GroundGenerator::create();
    ground->SetCameraContainer(this);
    ground->SetLayer(m_scene);
    ground->GenerateLevel();
    std::vector<std::string> seen;
    float expectedEdge = 0;
    // Moves the camera in steps of 40 from where it last stood and notes each new segment. A map
    // that begins before the expected edge has been seen already. With widths of 320 the edge
    // moves from 0 to 320, 640 and so on, and a gap or an overlap would show as a wrong position.
    const auto run = [&](float to) {
        for (; m_camera->getPositionX() < to; m_camera->setPositionX(m_camera->getPositionX() + 40)) {
            ground->update(0);
            // After each update the ground must reach at least 800 points beyond the camera.
            EXPECT_GE(ground->GetRightEdge(), m_camera->getPositionX() + 800);
            for (engine::Node* node : m_scene->getChildren()) {
                auto* map = dynamic_cast<TileMap*>(node);
                if (!map || map->getPositionX() < expectedEdge) continue;
                seen.push_back(
                    StringUtils::GetFileNameWithoutExtension(StringUtils::GetFileName(map->m_path)));
                EXPECT_FLOAT_EQ(map->getPositionX(), expectedEdge) << "a seam";
                expectedEdge += map->getContentSize().width;
            }
        }
    };
    run(1000);
    ASSERT_GE(seen.size(), 5u);
    EXPECT_EQ(seen[0], "start");
    EXPECT_NE(seen[1], "connection");
    // Start is followed by a map without a connection between them; from index 2 on, every other
    // segment is a connection.
    for (size_t i = 2; i < seen.size(); i += 2) EXPECT_EQ(seen[i], "connection") << i;
    EXPECT_GT(m_receiver.destroyed, 0) << "passed ground is dropped";

    // Only the names are cleared. The expected edge goes on, so maps that are already laid are not
    // noted again.
    seen.clear();
    ground->OnBossPrepared(BossType::Minotaurus);
    run(4000);
    const std::vector<std::string> expected = {"connection", "connection", "connection", "connection",
                                               "boss",       "connection", "boss"};
    // Checked before the copy below, which would otherwise run past the end of the list.
    ASSERT_GE(seen.size(), expected.size());
    EXPECT_EQ(std::vector<std::string>(seen.begin(), seen.begin() + long(expected.size())), expected);

    ground->OnBossKilled();
    seen.clear();
    run(5000);
    // The end map comes once, however far the camera moves on within these 1000 points.
    EXPECT_EQ(std::count(seen.begin(), seen.end(), "end"), 1);
    ground->Destroy();
    // The cache is static, so it is emptied for the tests that follow.
    TileMapBase::ResetCache();
}
