/*
 * Checks the physics debug drawing by rendering real frames and reading pixels back. Stage gives
 * the host a view, and Canvas queues a command whose callback draws the physics world while the
 * renderer is at work. The test puts a box and a circle into the world, draws them at normal and
 * at double scale, and looks for colour where the shapes should and should not be.
 */
#include <box2d/box2d.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "Engine/App/Application.h"
#include "Engine/App/Director.h"
#include "Engine/Host/Host.h"
#include "Engine/Scene/Scene.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/GLESDebugDraw.h"

namespace game {

namespace {

struct Stage : engine::Application {
    bool applicationDidFinishLaunching() override {
        engine::View* view = engine::View::create("test");
        view->setDesignResolution(ScreenUtils::DesignSize);
        engine::Director::getInstance().setView(view);
        return true;
    }
    void applicationDidEnterBackground() override {}
    void applicationWillEnterForeground() override {}
    void initContextAttributes(ContextAttributes&) override {}
};

struct Canvas : engine::Scene {
    // Drawing is put off: the command is queued here with the node's transform, and its callback
    // runs when the renderer gets to it. As a member, the command outlives this call.
    void draw(engine::Renderer& renderer, const engine::Transform& world) override {
        command.transform = world;
        renderer.add(command);
    }
    engine::CustomCommand command;
};

}  // namespace

TEST(GLESDebugDraw, ShapesStandWhereTheirBodiesAre) {
    Stage stage;
    engine::Host& host = engine::Host::getInstance();
    const std::string folder = std::filesystem::temp_directory_path() / "debugdraw";
    ASSERT_TRUE(host.open({folder, folder, 480, 320, false}));
    ScreenUtils::m_resolutionMod = {};
    engine::Renderer& renderer = engine::Director::getInstance().getRenderer();

    b2World world({0, 0});
    b2BodyDef definition;
    definition.position.Set(5, 5);
    b2PolygonShape box;
    box.SetAsBox(1, 1);
    world.CreateBody(&definition)->CreateFixture(&box, 0);
    definition.position.Set(10, 5);
    b2CircleShape circle;
    circle.m_radius = 1;
    world.CreateBody(&definition)->CreateFixture(&circle, 0);

    // One unit is 32 points. The box at (5, 5) covers 128 to 192 both ways, and the circle at (10,
    // 5) has its middle at (320, 160).
    GLESDebugDraw plain, doubled(2);
    for (b2Draw* draw : {&plain, &doubled}) draw->SetFlags(b2Draw::e_shapeBit | b2Draw::e_jointBit);
    b2Draw* current = &plain;
    world.SetDebugDraw(&plain);
    int draws = 0;

    engine::RefPtr<Canvas> canvas(new Canvas);
    canvas->release();  // the pointer keeps it
    ASSERT_TRUE(canvas->init());
    canvas->command.run = [&] {
        const int before = renderer.getDrawnBatches();
        world.SetDebugDraw(current);
        world.DebugDraw();
        // Text must add no batch, or the count below would be higher.
        plain.DrawString(1, 1, "nothing");
        draws = renderer.getDrawnBatches() - before;
    };
    engine::Director::getInstance().runScene(canvas);
    auto isDrawn = [&](int x, int y) {
        int width = 0, height = 0;
        const std::vector<uint8_t> pixels = renderer.readPixels(width, height);
        // The rows are turned over so that y counts from the bottom, as in the scene. Each pixel
        // has four bytes, and the second one is tested.
        return pixels[(size_t(height - 1 - y) * width + x) * 4 + 1] > 0;
    };

    host.frame(2, 1 / 60.0f);
    EXPECT_EQ(draws, 5);  // fill and outline each, and the circle's axis
    EXPECT_TRUE(isDrawn(160, 160));
    EXPECT_TRUE(isDrawn(320, 160));
    // This point lies in the gap between the box, which ends at 192, and the circle, which starts
    // at 288. The next one is 8 points above the box.
    EXPECT_FALSE(isDrawn(240, 160));
    EXPECT_FALSE(isDrawn(160, 200));

    // The callback holds this variable by reference, so the next frame draws with the other scale.
    // The box then covers 256 to 384 both ways, which reaches the top row at (320, 319).
    current = &doubled;
    host.frame(1, 1 / 60.0f);
    EXPECT_FALSE(isDrawn(160, 160));
    EXPECT_TRUE(isDrawn(320, 319));
    host.close();
}

}  // namespace game
