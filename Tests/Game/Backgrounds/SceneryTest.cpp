/*
 * Loads the real backgrounds, drives a camera through them and examines the sprites that are
 * present afterwards. A test calls load() first, then travel(), which moves the camera in small
 * steps and runs a frame after each, and then find(), which picks sprites by the name of their
 * picture. The fixture itself is the camera container that the background asks for its camera.
 * Textures, sprite frames, the log sink and the scale factor are shared by the whole process, so
 * TearDown() puts them back for the next test.
 */
#include <fnmatch.h>

#include <algorithm>
#include <filesystem>
#include <map>

#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Backgrounds/BackgroundFactory.h"
#include "Game/Backgrounds/BackgroundLayer.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Tests/Support/Stage.h"

using engine::Node;
using engine::Rect;
using engine::Sprite;
using namespace game;

// The four backgrounds with the built assets, on a screen of 570 x 320 points.
class SceneryTest : public Stage, public ICameraContainer {
protected:
    void SetUp() override {
        Stage::SetUp();
        // Whatever the engine logs is collected, so a test can demand that nothing was reported.
        engine::setLogSink([this](const std::string& line) { m_log += line + "\n"; });
        // The link leads to the running test program, so the assets are found beside it whatever
        // the working directory is.
        const auto assets = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets";
        ASSERT_TRUE(std::filesystem::exists(assets / "androidmd")) << "the build makes them";
        engine::Files::getInstance().setAssetRoot(assets);
        engine::Files::getInstance().setSearchPaths({"layouts", "androidmd"});
        m_director.setContentScaleFactor(1024.0f / 480);
        ScreenUtils::SetTextureScaleFactor(0.3f, 0.44f);
        ScreenUtils::SetupResolution();
        // A fixed seed makes the random scenery the same in each run.
        RandomNumbers::Seed(7);
        m_camera = Camera::create();
    }
    void TearDown() override {
        // The sprites go before the textures and frames that they show.
        m_scene->removeAllChildren();
        TextureManager::m_textureManager.ShutDown();
        engine::FrameCache::getInstance().removeAll();
        m_director.setContentScaleFactor(1);
        // The sink captured this fixture, so it must be gone before the fixture is.
        engine::setLogSink(nullptr);
        Stage::TearDown();
    }

    Camera* GetCamera() const override { return m_camera; }

    // Detail: 0 all, 1 reduced, 2 minimal.
    void load(BackgroundType type, int detail = 0) {
        // Both effects are written each time, so a second load() in one test does not inherit the
        // detail of the first.
        GraphicsSettings::GetInstance()->SetEffect(GraphicsEffect::BackgroundReduced, detail == 1);
        GraphicsSettings::GetInstance()->SetEffect(GraphicsEffect::BackgroundMinimal, detail == 2);
        // The type is used as an index, so Atlases must keep the order of the BackgroundType
        // values.
        for (const char* atlas : {"characters", Atlases[int(type)]})
            TextureManager::m_textureManager.AddTexture(2, atlas);
        m_background = BackgroundFactory::create(type);
        m_scene->addChild(m_background);
        // The container is set before loading, so that the background can already reach the camera
        // then.
        m_background->SetCameraContainer(this);
        m_background->LoadBackground();
        frame(3);
    }

    void travel(float distance) {
        // Steps of 20 points let the background add and drop scenery as in play; 1000 points take
        // 50 frames. A distance that is no multiple of 20 is overshot by less than one step.
        for (const float end = m_camera->getPositionX() + distance; m_camera->getPositionX() < end;) {
            m_camera->setPositionX(m_camera->getPositionX() + 20);
            m_background->SetCameraPosition(m_camera->getPosition());
            frame();
        }
    }

    // The sprites that show a frame of that pattern, in the background itself.
    std::vector<Sprite*> find(const std::string& pattern) const {
        std::vector<Sprite*> found;
        auto& frames = engine::FrameCache::getInstance();
        for (const std::string& name : frames.getNames("")) {
            // A shell pattern, in which "?" stands for one character and "*" for any run of them.
            // Results come name by name and, within a name, in child order, so they are ordered by
            // place only as far as the children are. The pointers own nothing; call again after
            // travelling.
            if (fnmatch(pattern.c_str(), name.c_str(), 0) != 0) continue;
            for (Node* child : m_background->getChildren()) {
                auto* sprite = dynamic_cast<Sprite*>(child);
                if (sprite && sprite->getSpriteFrame() == frames.get(name)) found.push_back(sprite);
            }
        }
        return found;
    }

    static constexpr const char* Atlases[] = {"forest", "city", "cave", "swamp"};
    engine::RefPtr<Camera> m_camera;
    BackgroundLayer* m_background = nullptr;
    std::string m_log;
};

class EachScenery : public SceneryTest, public testing::WithParamInterface<std::tuple<int, int>> {};
// Four types by three levels of detail make twelve runs.
INSTANTIATE_TEST_SUITE_P(Types, EachScenery, testing::Combine(testing::Range(0, 4), testing::Range(0, 3)));

TEST_P(EachScenery, GoesOnWithoutGrowingAndHasAllItsPictures) {
    load(BackgroundType(std::get<0>(GetParam())), std::get<1>(GetParam()));
    size_t early = 0, late = 0;
    for (int i = 0; i < 10; ++i) {
        travel(1000);
        // The largest count of ten samples is taken, since the number of children varies from
        // place to place.
        early = std::max(early, m_background->getChildren().size());
    }
    travel(20000);
    for (int i = 0; i < 10; ++i) {
        travel(1000);
        late = std::max(late, m_background->getChildren().size());
    }
    // Scenery that is never removed would push the count up over the 20000 points between, and
    // scenery that is no longer added would let it fall. An early maximum of 40 allows 21 to 79.
    EXPECT_GT(late, early / 2);
    EXPECT_LT(late, early * 2);
    EXPECT_EQ(m_log, "");
}

TEST_F(SceneryTest, CityArchesMeetInTheMiddleOfTheirGap) {
    load(BackgroundType::City);
    // Without this flag the test would pass if no arch ever appeared.
    bool hasArches = false;
    for (int i = 0; i < 20; ++i) {
        travel(500);
        const std::vector<Sprite*> halves = find("arc_0?.png");
        for (const Sprite* left : halves) {
            // The unflipped sprite is the left half; its right edge has to touch the left edge of
            // a flipped one at the same height.
            if (left->isFlippedX()) continue;
            hasArches = true;
            const float middle = left->getBoundingBox().getMaxX();
            EXPECT_TRUE(std::any_of(halves.begin(), halves.end(), [&](const Sprite* right) {
                return right->isFlippedX() && right->getPositionY() == left->getPositionY() &&
                       std::abs(right->getBoundingBox().getMinX() - middle) < 0.01f;
            }));
        }
    }
    EXPECT_TRUE(hasArches);
}

TEST_F(SceneryTest, TheCityChangesBetweenStreetsAndSquares) {
    load(BackgroundType::City);
    int changes = 0;
    bool wasSquare = false;
    for (int i = 0; i < 60; ++i) {
        travel(500);
        const bool isSquare = !find("fountain_bottom_*").empty() && find("arc_0?.png").empty();
        // Adds 1 when the sample differs from the one before, so entering and leaving two squares
        // makes 4.
        changes += isSquare != wasSquare;
        wasSquare = isSquare;
    }
    EXPECT_GE(changes, 4);
}

TEST_F(SceneryTest, CaveLightsKeepTheirDistance) {
    load(BackgroundType::Cave);
    travel(3000);
    std::vector<Sprite*> lights = find("light_ball.png");
    ASSERT_GE(lights.size(), 2u);
    for (size_t i = 1; i < lights.size(); ++i)
        EXPECT_GT(lights[i]->getPositionX() - lights[i - 1]->getPositionX(), 150 - 20);
}

TEST_F(SceneryTest, ForestUndergrowthHasNoGaps) {
    load(BackgroundType::Forest);
    travel(5000);
    for (const char* name : {"paralax_forest_01.png", "paralax_forest_02.png"}) {
        const std::vector<Sprite*> strip = find(name);
        // After 5000 points of travel the strip must still span 0 to 570, the width of the screen.
        EXPECT_LE(strip.front()->getBoundingBox().getMinX(), 0);
        EXPECT_GE(strip.back()->getBoundingBox().getMaxX(), 570);
        for (size_t i = 1; i < strip.size(); ++i)
            EXPECT_LT(strip[i]->getPositionX(), strip[i - 1]->getBoundingBox().getMaxX());
    }
}

TEST_F(SceneryTest, LowDetailFellsTheNearTrees) {
    struct {
        BackgroundType type;
        int detail;
        std::vector<int> trees, bare;  // The z order of trees that stay and of those that go.
    } cases[] = {
        {BackgroundType::Forest, 0, {2, 5, 7}, {}}, {BackgroundType::Forest, 1, {2, 7}, {5}},
        {BackgroundType::Forest, 2, {2}, {5, 7}},   {BackgroundType::Swamp, 0, {8, 10}, {}},
        {BackgroundType::Swamp, 1, {10}, {8}},      {BackgroundType::Swamp, 2, {}, {8, 10}},
    };
    for (const auto& c : cases) {
        load(c.type, c.detail);
        std::map<int, int> branches;
        for (const Sprite* branch : find("branch_*")) ++branches[branch->getLocalZOrder()];
        // A depth without branches is created in the map with the count 0, so asking for a missing
        // one is fine.
        for (const int z : c.trees) EXPECT_GT(branches[z], 0) << int(c.type) << " " << c.detail << " " << z;
        for (const int z : c.bare) EXPECT_EQ(branches[z], 0) << int(c.type) << " " << c.detail << " " << z;
        // Each case starts from empty caches, because load() adds the atlases again.
        m_background->removeFromParent();
        TextureManager::m_textureManager.ShutDown();
        engine::FrameCache::getInstance().removeAll();
    }
}
