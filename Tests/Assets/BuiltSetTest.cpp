/*
 * Loads the built assets with the engine's and the game's own readers and checks what the game
 * relies on: figures, pictures, layouts, fonts, particles, the tile database and vector drawings.
 * SetUp points the file system at the set beside the test program and empties the log, so several
 * tests end by demanding that loading left nothing in it. Atlases are added before whatever takes
 * frames from them, and TearDown drops the caches again.
 */
#include "Engine/Render/BitmapFont.h"
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/Label.h"
#include "Engine/Scene/ParticleSystem.h"
#include "Engine/Scene/Sprite.h"
#include "Engine/Ui/Layout.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCParser.h"
#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Terrain/LevelDescriptor.h"
#include "Game/Terrain/Shapes/ElementContainer.h"
#include "Game/Terrain/TileDb.h"
#include "Tests/Support/Screen.h"

using namespace engine;
using namespace game;

// The assets as the build has made them, read by the engine and the game.
class BuiltSetTest : public Screen {
protected:
    void SetUp() override {
        Screen::SetUp();
        ASSERT_TRUE(std::filesystem::exists(m_assets / "androidmd")) << "the build makes them: assets_built";
        Files::getInstance().setAssetRoot(m_assets);
        Files::getInstance().setSearchPaths({"layouts", "androidmd"});
        m_director.setContentScaleFactor(1024.0f / 480);
        ScreenUtils::SetTextureScaleFactor(0.3f, 0.44f);
        // Messages from the set-up itself must not count against the tests that compare the log
        // with nothing.
        m_log.clear();
    }
    void TearDown() override {
        // The caches outlive a test; figures or frames left in them could hide a missing atlas
        // from the next one.
        FTCCharacterCache::Reset();
        FrameCache::getInstance().removeAll();
        Screen::TearDown();
    }

    // The files below a folder of the set, relative to it.
    std::vector<std::string> names(const std::string& folder, const std::string& ending) const {
        std::vector<std::string> found;
        // Descends into subfolders, so a result may hold a path such as "a/b.plist".
        for (const auto& entry : std::filesystem::recursive_directory_iterator(m_assets / folder))
            if (entry.path().string().ends_with(ending))
                found.push_back(std::filesystem::relative(entry.path(), m_assets / folder));
        return found;
    }

    // Found from the running program, so the working directory does not matter; /proc ties this to
    // Linux.
    const std::filesystem::path m_assets =
        std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets";
};

// The parts of each animation, names as the game uses them.
static std::map<std::string, std::vector<std::string>> animationsOf(const std::string& data) {
    std::map<std::string, std::vector<std::string>> found;
    // Reading starts behind the first four bytes; from there each Read call moves the offset on by
    // itself.
    size_t at = 4;
    for (int left = FTCParser::ReadInt(data, at); left > 0; --left) {
        const std::string name = FTCParser::ReadString(data, at);
        // Drops the last underscore and what follows: "run_fast_x" becomes "run_fast", and a name
        // without one stays whole. Entries that become equal put their parts into one list.
        auto& parts = found[name.substr(0, name.rfind('_'))];
        at += 8;  // frames; no markers
        for (int part = FTCParser::ReadInt(data, at); part > 0; --part) {
            parts.push_back(FTCParser::ReadString(data, at));
            // Skips the part's records of 24 bytes: a count of 10 moves on by 240. ReadInt passes
            // the count first, and since C++17 the right side of += is evaluated before the left
            // is read, so both moves add up.
            at += size_t(FTCParser::ReadInt(data, at)) * 24;
        }
    }
    return found;
}

TEST_F(BuiltSetTest, EveryFigureMovesInEveryAnimation) {
    FrameCache::getInstance().addAtlas("characters.plist");
    FrameCache::getInstance().addAtlas("intro_01.plist");
    FrameCache::getInstance().addAtlas("intro_02.plist");
    for (const std::string& file : names("androidmd/animations/device", "_animations.bin")) {
        // "x_animations.bin" gives "x"; a folder in front stays part of the name.
        const std::string name = file.substr(0, file.find("_animations"));
        SCOPED_TRACE(name);
        const auto settings =
            Files::getInstance().exists(name + "_bones.xml") ? FTCSettings::Load(name) : nullptr;
        FTCCharacter* figure =
            FTCCharacterCache::CharacterFromFile(name, FTCCharacterCache::Binary, settings);
        ASSERT_TRUE(figure);
        m_scene->addChild(figure);
        const auto animations = animationsOf(Files::getInstance().read("animations/device/" + file));
        ASSERT_FALSE(animations.empty());
        for (const auto& [animation, parts] : animations) {
            SCOPED_TRACE(animation);
            const int frames = figure->GetDurationForAnimation(animation);
            EXPECT_GE(frames, 2);
            figure->PlayAnimation(animation, FTCPlayFlags::Loop, 0, {}, 0);
            // One step more than the animation has frames, at 24 a second, goes through a whole
            // round and over the loop's seam.
            for (int i = 0; i <= frames; ++i) figure->Update(1 / 24.0f);
            // Parts are looked up by the names read from the raw file, so an animation whose parts
            // are all missing or hidden fails even when nothing is logged.
            EXPECT_TRUE(std::any_of(parts.begin(), parts.end(), [&](const auto& part) {
                const FTCSprite* sprite = figure->GetChildByName(part);
                return sprite && sprite->isVisible();
            }));
        }
    }
    EXPECT_EQ(m_log, std::vector<std::string>());
}

TEST_F(BuiltSetTest, PicturesReachBeyondTheirFrameWithoutEnlargingIt) {
    FrameCache::getInstance().addAtlas("characters.plist");
    const Sprite* head = Sprite::createWithFrameName("totem_head.png");
    ASSERT_TRUE(head);
    // The layout size stays at 48 although the drawn area starts more than 48 below the origin, a
    // full head's height further down.
    EXPECT_NEAR(head->getContentSize().height, 48, 0.5f);
    const Rect& area = head->getPicture().area;
    EXPECT_LT(area.getMinY(), -48) << "it carves the body below it";
    EXPECT_LT(area.getMaxY(), 60);
    EXPECT_NEAR(area.getMidX(), 24, 0.5f);
}

TEST_F(BuiltSetTest, LayoutsShowFramesThatExist) {
    FrameCache::getInstance().addAtlas("ui2.plist");
    FrameCache::getInstance().addAtlas("mainmenu.plist");
    for (const std::string& file : names("layouts", ".csb")) {
        SCOPED_TRACE(file);
        const Layout layout = Layout::load(file);
        EXPECT_FALSE(layout.root->getChildren().empty());
        // Sections can bring in frames that the first pose does not show; playing each gives
        // missing ones a chance to reach the log.
        for (const auto& section : layout.timeline->sections) layout.timeline->play(section.name, false);
    }
    EXPECT_EQ(m_log, std::vector<std::string>());
}

TEST_F(BuiltSetTest, FontsHoldTheirAlphabets) {
    const struct {
        const char *font, *text;
    } cases[] = {{"basic", "Žluťoučký kůň, ÇA VA? Съешь ещё"},
                 {"small", "0123456789%"},
                 {"title", "VELDRITH"},
                 {"basic_jp", "設定"},
                 {"basic_zh", "商店"},
                 {"basic_kr", "상점"}};
    for (const auto& [font, text] : cases) {
        SCOPED_TRACE(font);
        Label* label = Label::create(std::string(font) + ".fnt", text);
        ASSERT_TRUE(label);
        EXPECT_GT(label->getContentSize().width, 10);
    }
    EXPECT_EQ(m_log, std::vector<std::string>());
}

// Their texts spell it with the small letter.
TEST_F(BuiltSetTest, TurkishWordsInCapitalsShowACapitalI) {
    for (const char* name : {"basic", "small", "title"}) {
        SCOPED_TRACE(name);
        const BitmapFont* font = BitmapFont::get(std::string(name) + ".fnt");
        ASSERT_TRUE(font);
        const BitmapFont::Glyph *dotless = font->find(U'ı'), *capital = font->find(U'I');
        ASSERT_TRUE(dotless && capital);
        // Only size and offset are compared, so the two may lie at different places in the font's
        // picture.
        EXPECT_EQ(dotless->rect.size, capital->rect.size);
        EXPECT_EQ(dotless->offset, capital->offset);
    }
}

TEST_F(BuiltSetTest, ParticlesAreReadWithTheirPictures) {
    FrameCache::getInstance().addAtlas("characters.plist");
    for (const std::string& file : names("androidmd/particles", ".plist")) {
        SCOPED_TRACE(file);
        ParticleSystem* system = ParticleSystem::create("particles/" + file);
        ASSERT_TRUE(system);
        const std::string& texture = system->getTextureFileName();
        // A particle picture may be a frame of the loaded atlas or a file of its own.
        EXPECT_TRUE(FrameCache::getInstance().get(texture) || Files::getInstance().exists(texture))
            << texture;
    }
    EXPECT_EQ(m_log, std::vector<std::string>());
}

TEST_F(BuiltSetTest, EveryRunFindsItsGround) {
    C_TileDb* tiles = C_TileDb::GetInstance();
    ASSERT_TRUE(tiles->GetConnection());
    // Counts the Survival maps of rank 0 for one category, environment and boss; zero would leave
    // a run with nothing to choose from.
    const auto count = [&](MapCategory category, EnvironmentIndex environment,
                           BossType boss = BossType::None) {
        S_TileQuery query;
        query.category = category;
        query.envIndex = environment;
        query.bossType = boss;
        query.gameMode = GameMode::Survival;
        query.rank = 0;
        return tiles->QueryTiles(query).size();
    };
    for (auto environment : {EnvironmentIndex::City, EnvironmentIndex::Forest, EnvironmentIndex::Cave,
                             EnvironmentIndex::Swamp}) {
        SCOPED_TRACE(int(environment));
        for (auto category : {MapCategory::Menu, MapCategory::StartLevel, MapCategory::Relax,
                              MapCategory::Complex, MapCategory::EndLevel})
            EXPECT_GT(count(category, environment), 0u) << int(category);
        for (int boss = 0; boss < int(BossType::Last); ++boss)
            EXPECT_GT(count(MapCategory::Boss, environment, BossType(boss)), 0u) << boss;
    }
    EXPECT_EQ(tiles->GetLevelCount(GameMode::Adventure), 40);
    for (int level = 0; level < 40; ++level) {
        SCOPED_TRACE(level);
        S_TileQuery query;
        query.levelId = level;
        query.gameMode = GameMode::Adventure;
        const auto* descriptor = tiles->GetLevelDescriptor(query);
        // Ten levels to an environment: 0 to 9 give 1, and 39 gives 4. The boss waits in the last
        // of each ten, at 9, 19, 29 and 39.
        EXPECT_EQ(int(descriptor->GetEnvIndex()), level / 10 + 1);
        EXPECT_EQ(descriptor->GetBossType() != BossType::None, level % 10 == 9);
    }
}

TEST_F(BuiltSetTest, EveryLevelPlaysMapsOfItsOwnInTheOrderOfItsFile) {
    const C_TileDb* tiles = C_TileDb::GetInstance();
    std::set<std::string> taken;
    for (int level = 0; level < tiles->GetLevelCount(GameMode::Adventure); ++level) {
        SCOPED_TRACE(level);
        S_TileQuery query;
        query.levelId = level;
        query.gameMode = GameMode::Adventure;
        query.category = MapCategory::Level;
        const C_LevelDescriptor* descriptor = tiles->GetLevelDescriptor(query);
        if (descriptor->GetBossType() != BossType::None) {
            // A boss's helpers count as placed but never as killed, and he himself never breaks "nokill".
            EXPECT_NE(descriptor->GetCustomQuestType(), LevelQuestType::MinKillsPercentage);
            EXPECT_NE(descriptor->GetCustomQuestType(), LevelQuestType::NoKill);
            continue;
        }
        const auto played = tiles->QueryTiles(query);
        const auto& named = descriptor->GetLevelTiles();
        EXPECT_GE(named.size(), 2u);
        // Stops here on a difference, as the loop uses one index for both lists.
        ASSERT_EQ(played.size(), named.size());
        for (size_t i = 0; i < named.size(); ++i) {
            EXPECT_TRUE(played[i]->m_path.ends_with(named[i])) << named[i] << " is listed out of order";
            EXPECT_EQ(played[i]->m_category, MapCategory::Level) << named[i];
            // The set lives across levels, so a map named twice fails, be it in two levels or in
            // one.
            EXPECT_TRUE(taken.insert(named[i]).second) << named[i] << " belongs to another level";
        }
    }
}

TEST_F(BuiltSetTest, VectorFilesHoldTrapsAndTheRoadOverTheMap) {
    ElementContainer shapes, banners, path, locks;
    XmlLevelLoader::LoadLevel("level.svg", shapes);
    // CreateDrawnSensor and CreateDrawnPart look such ids up and give an entity without a body
    // when they are absent, so a lost id would make a trap that nothing can touch.
    for (const char* id : {"saw", "rotatingblades", "rotatingblades_trigger", "smasher", "smasher_trigger"})
        EXPECT_TRUE(shapes.GetElementById(id)) << id;
    for (const char* group : {"saw", "rotatingblades", "smasher"})
        EXPECT_TRUE(shapes.GetElementGroup(group)) << group;

    XmlLevelLoader::LoadLevel("map_banners.svg", banners);
    EXPECT_EQ(banners.GetElementCount(), 40u);
    XmlLevelLoader::LoadLevel("map_locks.svg", locks);
    EXPECT_EQ(locks.GetElementCount(), 4u);
    // Each level but the first ends a stretch of the road, and three locks stand on their way.
    XmlLevelLoader::LoadLevel("map_path.svg", path);
    int stretches = 0;
    // Only named elements count: 39 levels after the first and three locks make 42.
    for (int i = 0; i < int(path.GetElementCount()); ++i) stretches += !path.GetElement(i)->m_name.empty();
    EXPECT_EQ(stretches, 42);
}
