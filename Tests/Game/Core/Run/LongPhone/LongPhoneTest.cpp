/*
 * Moves the hero through several environments on a very wide screen and checks two things in every
 * frame. The ground must reach from the left edge to the right edge of the picture without a gap,
 * and new scenery must first appear beyond the right edge. The hero is carried and does not play,
 * so no obstacle or enemy can end the run. The environment and the start flags come from the
 * test's parameter.
 */
#include <algorithm>
#include <set>

#include "Engine/Scene/ParticleSystem.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Backgrounds/BackgroundLayer.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Run/GameLayer.h"
#include "Tests/Support/RunningLevel.h"

using namespace game;
using engine::Node;
using engine::Vec2;

struct Place {
    const char* name;
    EnvironmentIndex environment;
    // Used by the places that name no flags of their own. The tutorial does.
    int flags = LoaderContinueRun;
};

// Runs on a screen of 21:9.
class LongPhoneTest : public RunningLevel, public testing::WithParamInterface<Place> {
protected:
    void SetUp() override {
        s_width = 210;
        s_height = 90;
        RunningLevel::SetUp();
    }
    void RequestLevel() override {
        LevelManager::GetInstance()->RunSurvival(GetParam().environment, GetParam().flags);
    }

    // Carries the hero on, through the air and past everything.
    static void Carry(float points) {
        const Vec2 place = GetHero()->getPosition() + Vec2(points, 0);
        // Always at height 10, so that he neither lands nor hits anything on the ground.
        GetHero()->GetBody()->SetTransform({ScreenUtils::ScreenToPhysics(place).x, 10}, 0);
        GetHero()->GetBody()->SetLinearVelocity({0, 0});
        // The camera moves with him at his usual offset, so the picture shows what it would show
        // in a real run.
        GetLevel()->GetCamera()->setPosition(place.x - GetHero()->m_cameraOffset.x, 0);
        GameData::GetInstance()->ResetHealth();
    }

    // From the left edge of the picture on, in points.
    static float GetWidthOfGround() {
        // The set sorts the segments by their left edge, and the walk from left to right below
        // depends on it.
        std::set<std::pair<float, float>> segments;
        for (const Node* node : GetLevel()->GetGameLayer()->getChildren()) {
            const float left = node->convertToWorldSpace({}).x;
            if (dynamic_cast<const TileMap*>(node))
                segments.emplace(left, left + node->getContentSize().width);
        }
        float end = 0;
        // A segment counts if it starts no more than 0.1 points after the end so far. From 0 to
        // 500 and 500 to 900 gives 900, but with the second one starting at 510 the result stays
        // at 500.
        for (const auto& [left, right] : segments)
            if (left < end + 0.1f) end = std::max(end, right);
        return end;
    }

    // Of a picture and all that hangs on it.
    static float GetLeftEnd(const Node* node) {
        // A node without pictures or particles keeps this value and so counts as far outside on
        // the right.
        float left = 1e6f;
        const float width = node->getContentSize().width, height = node->getContentSize().height;
        // Just the origin of the particles is measured, not how far they spread.
        if (dynamic_cast<const engine::ParticleSystem*>(node)) left = node->convertToWorldSpace({}).x;
        // All four corners are tried, since a turned or mirrored picture may have any of them
        // leftmost.
        if (dynamic_cast<const engine::Sprite*>(node))
            for (const Vec2& corner : {Vec2(), Vec2(width, 0), Vec2(0, height), Vec2(width, height)})
                left = std::min(left, node->convertToWorldSpace(corner).x);
        for (const Node* child : node->getChildren()) left = std::min(left, GetLeftEnd(child));
        return left;
    }
};

TEST_P(LongPhoneTest, TheGroundIsWholeAndNoSceneryAppearsInThePicture) {
    const auto& layers = GetLevel()->getChildren();
    const auto background = std::ranges::find_if(
        layers, [](const Node* node) { return dynamic_cast<const BackgroundLayer*>(node); });
    ASSERT_NE(background, layers.end());
    // Holds references and not plain pointers: a node that was freed could otherwise hand its
    // address to a new one, which would then pass for known.
    std::set<engine::RefPtr<Node>> known;
    const float screen = ScreenUtils::m_winSize.width;
    for (int i = 0; i < 500; ++i) {
        ASSERT_GE(GetWidthOfGround(), screen) << "in frame " << i;
        for (Node* node : (*background)->getChildren()) {
            // `emplace` reports true the first time a node is seen. In frame 0 everything is new
            // and may stand in the picture, so that frame is left out.
            const bool isNew = known.emplace(node).second && i > 0;
            ASSERT_TRUE(!isNew || GetLeftEnd(node) >= screen) << GetLeftEnd(node) << " in frame " << i;
        }
        // Ten points a frame make 5000 points in all.
        Carry(10);
        drawFrame();
    }
}

// The name of each place becomes part of the name of its test, so two places must not share one.
INSTANTIATE_TEST_SUITE_P(, LongPhoneTest,
                         testing::Values(Place{"City", EnvironmentIndex::City},
                                         Place{"Forest", EnvironmentIndex::Forest},
                                         Place{"Cave", EnvironmentIndex::Cave},
                                         Place{"Swamp", EnvironmentIndex::Swamp},
                                         Place{"Tutorial", EnvironmentIndex::City, LoaderTutorial}),
                         [](const auto& info) { return info.param.name; });
