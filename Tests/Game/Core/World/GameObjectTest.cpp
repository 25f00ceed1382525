/*
 * Checks game objects as scene nodes: visibility, mirroring, ids, and how a move carries the
 * picture and the physics body along. Thing opens the inner state of PhysicsObject to the tests,
 * which hand it a main node and an entity directly. The fixture sets the static screen values by
 * hand, so no view is needed, and frees released nodes after each test.
 */
#include <box2d/box2d.h>
#include <gtest/gtest.h>

#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/GameObject.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Core/World/PhysicsObject.h"

namespace game {

using engine::Node;
using engine::RefPtr;
using engine::Vec2;

namespace {

struct Thing : PhysicsObject {
    void SetMainNode(Node* node, const Vec2& position) {
        addChild(node);
        m_mainNode = node;
        m_mainNodePosition = position;
    }
    // Takes over the entity. The offset is in points, like the node's position, and the angle in
    // radians, like that of the body.
    void SetEntity(std::unique_ptr<PhxEntity> entity, const Vec2& offset, float angle) {
        m_entity = std::move(entity);
        m_bodyOffset = offset;
        m_bodyAngle = angle;
    }
    std::string GetObjectType() const override { return "Thing"; }
};

class Objects : public testing::Test {
protected:
    void SetUp() override {
        ScreenUtils::m_winSize = {480, 320};
        // Factors of 1 keep scaling out of the positions expected below.
        ScreenUtils::m_resolutionMod = ScreenUtils::m_resolutionModW = ScreenUtils::m_resolutionModH = {1, 1};
    }
    void TearDown() override { engine::drainDeferredReleases(); }
};

}  // namespace

TEST_F(Objects, AreSeenWithinTheirSizeOfTheScreen) {
    Thing object;
    object.setContentSize({20, 10});
    // The edges count as seen. An object 20 wide at x = -20 just touches the left edge, while at
    // -20.5 it is out and behind. At y = -11 its height of 10 no longer reaches the screen, but
    // that is not behind the left edge.
    const struct {
        float x, y;
        bool onScreen, behind;
    } cases[] = {{-20, 0, true, false},
                 {-20.5f, 0, false, true},
                 {480, 320, true, false},
                 {481, 0, false, false},
                 {0, -11, false, false}};
    for (const auto& c : cases) {
        object.setPosition(Vec2(c.x, c.y));
        EXPECT_EQ(object.IsOnScreen(), c.onScreen) << c.x;
        EXPECT_EQ(object.IsBehindLeftEdge(), c.behind) << c.x;
    }
}

TEST_F(Objects, FlipMirrorsTheScale) {
    Thing object;
    object.setScaleX(2);
    // The repeated true shows that the flag sets the direction and does not toggle it; the size of
    // the scale, 2, is kept.
    for (bool flip : {true, true, false}) {
        object.SetFlipX(flip);
        EXPECT_EQ(object.getScaleX(), flip ? -2 : 2);
    }
}

TEST_F(Objects, HaveAnIdAndOneOwnerNumberForAll) {
    Thing first, second;
    GameObject plain;
    // Ids go up by one per object, so nothing else may be built between these two.
    EXPECT_EQ(second.GetId(), first.GetId() + 1);
    EXPECT_EQ(plain.ToString(), "GameObject: GameObject with id: " + std::to_string(plain.GetId()));
    // The type names differ, yet the hashes agree, so they can't be used to tell these objects
    // apart.
    EXPECT_EQ(first.GetObjectTypeHash(), plain.GetObjectTypeHash());
    EXPECT_EQ(first.GetObjectHash(), second.GetObjectHash());
}

TEST_F(Objects, MovingTakesTheMainNodeAndTheBodyAlong) {
    // The world has to exist before SetBody, which makes no body without one.
    GameWorld::m_game_world.SetWorld(std::make_unique<b2World>(b2Vec2(0, -60)));
    Thing object;
    RefPtr<Node> picture(Node::create());
    object.SetMainNode(picture, {3, 4});
    object.setPositionX(7);  // without an entity only the node moves
    auto entity = std::make_unique<PhxEntity>(PhxEntityType::Trigger, &object);
    auto desc = std::make_unique<BodyDesc>();
    desc->AddCircle(1, {0, 0});
    entity->SetBody(std::move(desc));
    object.SetEntity(std::move(entity), {32, 0}, 0.5f);

    // Pushes the picture away, so that the check below shows the move putting it back at its own
    // offset.
    picture->setPosition(Vec2(99, 99));
    object.setPosition(Vec2(64, 96));

    EXPECT_EQ(picture->getPosition(), Vec2(3, 4));
    // Position and offset are added before the change of units: (64 + 32) / 32 = 3 and 96 / 32 =
    // 3.
    EXPECT_EQ(object.GetBody()->GetPosition(), b2Vec2(3, 3));
    EXPECT_EQ(object.GetBody()->GetAngle(), 0.5f);

    object.Destroy();
    // The test's own RefPtr keeps the picture alive, so its parent can still be asked for after
    // Destroy.
    EXPECT_EQ(picture->getParent(), nullptr);
    EXPECT_EQ(object.GetMainNode(), nullptr);
    // The world is shared static state, and this fixture's TearDown does not clear it.
    GameWorld::m_game_world.SetWorld(nullptr);
}

}  // namespace game
