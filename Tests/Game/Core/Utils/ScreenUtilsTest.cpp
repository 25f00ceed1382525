/*
 * Checks how positions and scales are fitted to screens of different shapes, and the angle helpers
 * beside them. SetScreen installs a view of a given size in the director and has the static
 * factors worked out anew; the placement tests then move nodes and compare their positions with
 * sums done by hand. The factors are shared static state, so a test that depends on the screen has
 * to call SetScreen first.
 */
#include <gtest/gtest.h>

#include "Engine/App/Director.h"
#include "Engine/Scene/Node.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

using engine::Node;
using engine::Size;
using engine::Vec2;

namespace {

void SetScreen(float width, float height) {
    engine::View* view = engine::View::create("test");
    view->setDesignResolution({width, height});
    engine::Director::getInstance().setView(view);
    // The factors outlive a test, so the old value is cleared before the new view is measured.
    ScreenUtils::m_resolutionMod = {};
    ScreenUtils::SetupResolution();
}

constexpr Size Screens[] = {{480, 320}, {570, 320}, {480, 360}};

}  // namespace

TEST(ScreenUtils, FactorsOfEachMode) {
    const struct {
        Size screen;
        // The factors are relative to 480 by 320: 570 / 480 = 1.1875 and 360 / 320 = 1.125.
        // ByWidth carries the horizontal factor over to y, and ByHeight the vertical one over to
        // x, which keeps proportions.
        float stretchX, stretchY, byWidth, byHeight;
        bool wide;
    } cases[] = {{{480, 320}, 1, 1, 1, 1, true},
                 {{570, 320}, 1.1875f, 1, 1.1875f, 1, true},
                 {{480, 360}, 1, 1.125f, 1, 1.125f, false}};
    for (const auto& c : cases) {
        SetScreen(c.screen.width, c.screen.height);
        EXPECT_EQ(ScreenUtils::GetModeX(NodeMode::Stretch), c.stretchX);
        EXPECT_EQ(ScreenUtils::GetModeY(NodeMode::Stretch), c.stretchY);
        EXPECT_EQ(ScreenUtils::GetModeY(NodeMode::ByWidth), c.byWidth);
        EXPECT_EQ(ScreenUtils::GetModeX(NodeMode::ByHeight), c.byHeight);
        EXPECT_EQ(ScreenUtils::GetModeX(NodeMode::Fit), 1);
        EXPECT_EQ(ScreenUtils::GetModeY(NodeMode::Fit), 1);
        EXPECT_EQ(ScreenUtils::IsWide(), c.wide);
    }
}

TEST(ScreenUtils, PhysicsUnitsAre32Points) {
    for (const Size& screen : Screens) {
        SetScreen(screen.width, screen.height);
        EXPECT_EQ(ScreenUtils::PhysicsToScreen({1, 2}), Vec2(32, 64));
        EXPECT_EQ(ScreenUtils::ScreenToPhysics(Vec2(32, 64)), b2Vec2(1, 2));
        // A mode made by a cast from 4 yields the zero vector here, not a scaled position.
        EXPECT_EQ(ScreenUtils::CustomToScreen({1, 1}, {15, 10}, NodeMode(4)), Vec2());
    }
}

TEST(ScreenUtils, NodesStandWhereTheirFlagsPutThem) {
    // Left wins over right and bottom over top when both are set. An axis without a flag keeps its
    // anchor and counts from the left or lower edge, so AlignTop at 480 by 320 gives (0 + 5, 320 +
    // 10).
    const struct {
        int flags;
        Vec2 anchor;  // (0.25, 0.75) where no flag sets it
        Vec2 share;   // of the screen
    } cases[] = {
        {AlignLeft | AlignBottom, {0, 0}, {0, 0}},
        {AlignRight | AlignTop, {1, 1}, {1, 1}},
        {AlignCenter, {0.5f, 0.5f}, {0.5f, 0.5f}},
        {AlignTop, {0.25f, 1}, {0, 1}},
        {AlignLeft | AlignRight, {0, 0.75f}, {0, 0}},
        {AlignTop | AlignBottom, {0.25f, 0}, {0, 0}},
        {0, {0.25f, 0.75f}, {0, 0}},
    };
    for (const Size& screen : Screens) {
        SetScreen(screen.width, screen.height);
        for (const auto& c : cases) {
            Node* node = Node::create();
            node->setAnchorPoint({0.25f, 0.75f});
            ScreenUtils::NodeSetPos(node, c.flags, {5, 10}, NodeMode::Fit, true);
            EXPECT_EQ(node->getAnchorPoint(), c.anchor) << c.flags;
            EXPECT_EQ(node->getPosition(), Vec2(screen.width * c.share.x + 5, screen.height * c.share.y + 10))
                << c.flags;
        }
    }
    // Carries out the releases put off during the test, so they don't run over into the next one.
    engine::drainDeferredReleases();
}

TEST(ScreenUtils, TheParentsPlaceIsTakenOff) {
    SetScreen(570, 320);
    Node* parent = Node::create();
    Node* child = Node::create();
    parent->setPosition(Vec2(100, 50));
    parent->addChild(child);

    ScreenUtils::NodeSetPos(child, AlignCenter, {0, 10}, NodeMode::Fit, false);
    // The middle of the screen is (285, 160). With the offset and less the parent's place, that is
    // 285 - 100 = 185 and 160 + 10 - 50 = 120.
    EXPECT_EQ(child->getPosition(), Vec2(185, 120));
    EXPECT_EQ(child->getAnchorPoint(), Vec2());
    ScreenUtils::NodeSetPos(child, AlignTop, {7, 0}, NodeMode::Fit, false);
    // The parent's place is taken off just on the axis that has a flag: y is 320 - 50 = 270, but x
    // stays 7 and does not become -93.
    EXPECT_EQ(child->getPosition(), Vec2(7, 270));
    ScreenUtils::NodeSetPos(child, AlignTop | 0x1, {7, 0}, NodeMode::Fit, false);
    EXPECT_EQ(child->getPosition(), Vec2(7, 270)) << "the lowest bit has no meaning";

    ScreenUtils::NodeSetPos(child, Vec2(1, 2), Vec2(10, 10), false);
    // The sum is (11, 12). With false the parent's (100, 50) is subtracted from it, with true it
    // stands as it is.
    EXPECT_EQ(child->getPosition(), Vec2(-89, -38));
    ScreenUtils::NodeSetPos(child, Vec2(1, 2), Vec2(10, 10), true);
    EXPECT_EQ(child->getPosition(), Vec2(11, 12));
    engine::drainDeferredReleases();
}

TEST(ScreenUtils, WideNodesAreScaledToFit) {
    Node* node = Node::create();
    node->setContentSize({200, 10});
    const struct {
        // The scale is the smaller of maxWidth / 200 and maxScale: 100 / 200 = 0.5 stands, 300 /
        // 200 = 1.5 is held at 1, and 0.5 is held at 0.4.
        float maxWidth, maxScale, scale;
    } cases[] = {{100, 1, 0.5f}, {300, 1, 1}, {100, 0.4f, 0.4f}};
    for (const auto& c : cases) {
        ScreenUtils::ScaleX(node, c.maxWidth, c.maxScale);
        EXPECT_EQ(node->getScale(), c.scale);
    }
    engine::drainDeferredReleases();
}

TEST(ScreenUtils, AnglesGoTheShorterWay) {
    // From 350 to 10 the short way is 20 degrees through 360. Three quarters of it reach 365,
    // which wraps to 5, while half of it gives exactly 360, which is not turned into 0.
    EXPECT_FLOAT_EQ(ScreenUtils::LerpDegrees(350, 10, 0.75f), 5);
    EXPECT_FLOAT_EQ(ScreenUtils::LerpDegrees(350, 10, 0.5f), 360);
    EXPECT_FLOAT_EQ(ScreenUtils::LerpDegrees(10, 350, 0.5f), 360);
    EXPECT_FLOAT_EQ(ScreenUtils::LerpDegrees(10, 50, 0.5f), 30);
    // The target 0.2 counts as 6.483 here, so 6.2 + 0.9 * 0.283 = 6.455, and less a full turn that
    // is 0.1717.
    EXPECT_NEAR(ScreenUtils::LerpRad(6.2f, 0.2f, 0.9f), 0.1717f, 1e-3f);
    EXPECT_EQ(ScreenUtils::NormalizeDegrees(-30), 330);
    EXPECT_EQ(ScreenUtils::NormalizeDegrees(720), 0);
}

}  // namespace game
