/*
 * Moves a parallax node about like a camera and checks where the nodes registered with it end up.
 * Such a node is a child of the background, which draws it, and is also handed to the parallax
 * node, which moves and scales it. The new place is start - camera * (1 - ratio) on each axis, so
 * ratio 1 stands still and smaller ratios drift further. The shift is applied while a frame runs,
 * so the tests set positions first and then call frame().
 */
#include "Engine/Scene/Node.h"
#include "Game/Backgrounds/TavrelParallaxNode.h"
#include "Tests/Support/Stage.h"

using engine::Node;
using engine::Vec2;
using game::TavrelParallaxNode;

// A background node at z 0 with the parallax node at z 10 and its bands around it.
class ParallaxNodeTest : public Stage {
protected:
    void SetUp() override {
        Stage::SetUp();
        m_background = Node::create();
        m_scene->addChild(m_background);
        m_parallax = TavrelParallaxNode::create();
        m_background->addChild(m_parallax, 10);
    }

    // The position is set before the parallax node receives the node, as it is the start from
    // which the shift is reckoned.
    Node* add(const Vec2& position, int z, const Vec2& ratio, float factor = 1) {
        Node* node = Node::create();
        m_background->addChild(node, z);
        node->setPosition(position);
        m_parallax->addChild(node, 0, ratio, factor);
        return node;
    }

    Node* m_background = nullptr;
    TavrelParallaxNode* m_parallax = nullptr;
};

// Tells where it was when it was drawn.
class Witness : public Node {
public:
    void draw(engine::Renderer&, const engine::Transform& world) override { drawnAt = {world.tx, world.ty}; }
    Vec2 drawnAt;
};

TEST_F(ParallaxNodeTest, BandsMoveAgainstTheCamera) {
    auto* behind = engine::make<Witness>();
    auto* before = engine::make<Witness>();
    for (Witness* node : {behind, before}) {
        // Depth 5 is drawn before the parallax node at 10, depth 20 after it.
        m_background->addChild(node, node == behind ? 5 : 20);
        node->setPosition(1500, 120);
        m_parallax->addChild(node, 0, {0.8f, 1}, 1);
    }
    frame();
    // 1500 - 1000 * (1 - 0.8) = 1300, while ratio 1 on y ignores the 50.
    m_parallax->setPosition(1000, 50);
    frame();
    EXPECT_EQ(before->drawnAt, Vec2(1300, 120));
    EXPECT_EQ(behind->drawnAt, Vec2(1500, 120)) << "what is drawn before the parallax node follows later";
    frame();
    EXPECT_EQ(behind->drawnAt, Vec2(1300, 120));
}

TEST_F(ParallaxNodeTest, TheCameraCountsWithAllItsAncestors) {
    const Node* node = add({500, 0}, 20, {0.5f, 1});
    // The camera counts as 100 + 300 = 400, so the node goes to 500 - 400 * 0.5 = 300.
    m_background->setPosition(100, 0);
    m_parallax->setPosition(300, 0);
    frame();
    EXPECT_EQ(node->getPosition(), Vec2(300, 0));
}

TEST_F(ParallaxNodeTest, NodesOfNearlyTheSameRatioShareAGroup) {
    add({}, 0, {0.8f, 1});
    add({}, 0, {0.805f, 1});
    // The children are groups, not nodes: 0.805 joins 0.8, but 0.82 and the other factor each open
    // a new one.
    EXPECT_EQ(m_parallax->getChildren().size(), 1u);
    add({}, 0, {0.82f, 1});
    add({}, 0, {0.8f, 1}, 0.5f);
    EXPECT_EQ(m_parallax->getChildren().size(), 3u);
}

TEST_F(ParallaxNodeTest, GroupsFollowTheScaleByTheirFactor) {
    Node* node = Node::create();
    m_background->addChild(node);
    node->setPosition(100, 10);
    node->setScale(2, 3);
    m_parallax->addChild(node, 0, {0.5f, 1}, 0.5f);
    const Node* fixed = add({100, 10}, 0, {0.5f, 1}, 0);
    // The growth of 1 times factor 0.5 multiplies scale and place by 1.5; factor 0 leaves both
    // alone.
    m_parallax->setScale(2);
    frame();
    EXPECT_EQ(node->getScaleX(), 3);
    EXPECT_EQ(node->getScaleY(), 4.5f);
    EXPECT_EQ(node->getPosition(), Vec2(150, 15));
    EXPECT_EQ(fixed->getScaleX(), 1);
    EXPECT_EQ(fixed->getPosition(), Vec2(100, 10));
}

TEST_F(ParallaxNodeTest, AForgottenNodeStaysWhereItIs) {
    Node* node = add({500, 0}, 20, {0.5f, 1});
    const Node* other = add({500, 0}, 20, {0.5f, 1});
    frame();
    m_parallax->removeChild(node);
    // The other node proves that the camera's move took effect: 500 - 300 * 0.5 = 350.
    m_parallax->setPosition(300, 0);
    frame();
    EXPECT_EQ(node->getPosition(), Vec2(500, 0));
    EXPECT_EQ(other->getPosition(), Vec2(350, 0));
}
