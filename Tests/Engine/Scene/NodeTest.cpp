/*
 * Checks nodes on their own and inside a running scene. The first tests compute places and family
 * ties without a stage; those on NodeOnStage add nodes to the scene, step time with frame() and
 * compare events or the values reached. Witness nodes write the events, so their order shows when
 * nodes are entered, left and drawn. A frame lasts a sixtieth of a second, and an action spends
 * its first one at its start: moveBy(1, {60, 0}) stands at 1 after two frames.
 */
#include "Engine/Actions/Action.h"
#include "Engine/App/Director.h"
#include "Engine/Base/Log.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Scene/Node.h"
#include "Tests/Support/Stage.h"

using namespace engine;

namespace {

// Writes its name whenever something happens to it.
class Witness : public Node {
public:
    static Witness* create(const std::string& name, std::vector<std::string>& events) {
        auto* node = make<Witness>();
        node->setName(name);
        node->m_events = &events;
        return node;
    }
    void onEnter() override {
        // The base class goes first and enters the children, so their names come before this one.
        Node::onEnter();
        m_events->push_back("enter " + getName());
        if (inEnter) inEnter();
    }
    void onLeave() override {
        Node::onLeave();
        m_events->push_back("leave " + getName());
    }
    void draw(Renderer&, const Transform& world) override {
        m_events->push_back("draw " + getName());
        drawn = world;
    }

    std::function<void()> inEnter;
    Transform drawn;

private:
    std::vector<std::string>* m_events = nullptr;
};

using Events = std::vector<std::string>;

void expectNear(const Vec2& actual, const Vec2& expected) {
    EXPECT_NEAR(actual.x, expected.x, 0.001f);
    EXPECT_NEAR(actual.y, expected.y, 0.001f);
}

}  // namespace

TEST(NodePlace, PointOfAChildInItsParent) {
    struct Case {
        const char* what;
        std::function<void(Node&)> set;
        Vec2 expected;  // Where the node's point (10, 0) lies.
    };
    // Unchanged, the point would lie at (110, 50). As y points up, a clockwise quarter turn takes
    // it down to 50 - 10 = 40.
    const Case cases[] = {
        {"rotation is clockwise", [](Node& n) { n.setRotation(90); }, {100, 40}},
        {"scale about the anchor",
         [](Node& n) {
             // The anchor lies 20 in from the left and the point 10 before it; times -2 that is 20
             // past it, at 120.
             n.setAnchorPoint({0.5f, 0});
             n.setScaleX(-2);
         },
         {120, 50}},
        {"anchor moves the box",
         [](Node& n) {
             // Half of 40 and twice 20 shift the box by (-20, -40). An anchor may lie outside the
             // box.
             n.setAnchorPoint({0.5f, 2});
         },
         {90, 10}},
        {"a layer's anchor is only the pivot",
         [](Node& n) {
             // The position now places the corner, so the pivot lies at (120, 60). The point is
             // (-10, -10) from it, and ten times that ends at (20, -40).
             n.setAnchorPoint({0.5f, 0.5f});
             n.setIgnoreAnchorForPosition(true);
             n.setScale(10);
         },
         {20, -40}},
        {"skew", [](Node& n) { n.setSkewY(45); }, {110, 60}},
        {"skew comes after scale",
         [](Node& n) {
             // Scaled first, x is 30, and the skew lifts the point by those 30. The other way
             // round it would rise by just 10.
             n.setSkewY(45);
             n.setScaleX(3);
         },
         {130, 80}},
        {"scale 0", [](Node& n) { n.setScale(0); }, {100, 50}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        const RefPtr<Node> node(Node::create());
        node->setContentSize({40, 20});
        node->setPosition(100, 50);
        c.set(*node);
        expectNear(node->getNodeToParentTransform().apply(Vec2(10, 0)), c.expected);
    }
}

TEST(NodePlace, WorldAndBackThroughAllAncestorsWithoutAScene) {
    const RefPtr<Node> top(Node::create());
    Node* middle = Node::create();
    Node* bottom = Node::create();
    top->addChild(middle);
    middle->addChild(bottom);
    top->setPosition(100, 100);
    top->setScale(2);
    middle->setPosition(10, 0);
    middle->setRotation(90);
    bottom->setPosition(5, 0);
    // In middle the point is (6, 0), which turns to (0, -6); in top it is (10, -6), doubled (20,
    // -12), and moved by 100 it is (120, 88).
    expectNear(bottom->convertToWorldSpace({1, 0}), {120, 88});
    expectNear(bottom->convertToNodeSpace({120, 88}), {1, 0});
}

TEST(NodePlace, EveryWayOfMovingReachesBothSetters) {
    struct Follower : Node {
        int points = 0, floats = 0;
        using Node::setPosition;
        void setPosition(const Vec2& position) override {
            ++points;
            Node::setPosition(position);
        }
        void setPosition(float x, float y) override {
            ++floats;
            Node::setPosition(x, y);
        }
    } node;
    node.setPositionX(3);
    node.setPositionY(4);
    // Each move passes through both overloads once, so a subclass that overrides either one
    // notices it.
    EXPECT_EQ(node.points, 2);
    EXPECT_EQ(node.floats, 2);
    EXPECT_EQ(node.getPosition(), Vec2(3, 4));
}

TEST(NodeFamily, AChildThatOthersKeepOutlivesItsParent) {
    RefPtr<Node> parent(Node::create());
    const RefPtr<Node> child(Node::create());
    child->addChild(Node::create(), 0, 7);
    parent->addChild(child);
    // A created node is also held by a pending release. Without the drain the parent would outlive
    // the next line.
    drainDeferredReleases();
    parent = nullptr;
    EXPECT_EQ(child->getParent(), nullptr);
    EXPECT_NE(child->getChildByTag(7), nullptr);
}

TEST(NodeFamily, ASecondParentIsRefused) {
    const RefPtr<Node> first(Node::create()), second(Node::create()), child(Node::create());
    first->addChild(child, 3, 5);
    std::vector<std::string> lines;
    setLogSink([&](const std::string& line) { lines.push_back(line); });
    second->addChild(child, 8, 9);
    // first is the parent of child, so this would close a ring. Like the call before, it is
    // refused with a line in the log and changes nothing.
    child->addChild(first);
    // The sink refers to a local vector and must be gone before that is.
    setLogSink(nullptr);
    EXPECT_EQ(lines.size(), 2u);
    EXPECT_EQ(child->getParent(), first);
    EXPECT_EQ(child->getLocalZOrder(), 3);
    EXPECT_EQ(child->getTag(), 5);
    second->removeChild(child);
    EXPECT_EQ(child->getParent(), first);
}

class NodeOnStage : public Stage {
protected:
    Events events;  // Nodes write to it until the stage is taken down.
};

TEST_F(NodeOnStage, ChildrenEnterAndLeaveBeforeTheOverridesOwnCode) {
    auto* parent = Witness::create("parent", events);
    parent->addChild(Witness::create("child", events));
    parent->setOnEnterCallback([&](Node*) { events.push_back("callback"); });
    parent->setVisible(false);
    m_scene->addChild(parent);
    parent->removeFromParent();
    EXPECT_EQ(events, (Events{"enter child", "callback", "enter parent", "leave child", "leave parent"}));
}

TEST_F(NodeOnStage, SiblingsAddedAndRemovedByAnEnterHook) {
    const RefPtr<Node> parent(Node::create());
    auto* host = Witness::create("host", events);
    auto* gone = Witness::create("gone", events);
    parent->addChild(host);
    parent->addChild(gone);
    host->inEnter = [&] {
        // gone has not entered yet, so it gets neither an enter nor a leave. The guest joins while
        // the children are being entered and must enter exactly once.
        gone->removeFromParent();
        parent->addChild(Witness::create("guest", events));
    };
    m_scene->addChild(parent);
    EXPECT_EQ(events, (Events{"enter host", "enter guest"}));
}

TEST_F(NodeOnStage, DrawnByZThenByArrivalWithTheParentAfterNegativeOnes) {
    auto* parent = Witness::create("parent", events);
    auto* a = Witness::create("a", events);
    parent->addChild(a, 1);
    parent->addChild(Witness::create("b", events), 1);
    parent->addChild(Witness::create("below", events), -1);
    auto* hidden = Witness::create("hidden", events);
    hidden->setVisible(false);
    hidden->addChild(Witness::create("in hidden", events));
    parent->addChild(hidden);
    m_scene->addChild(parent);
    events.clear();
    frame();
    EXPECT_EQ(events, (Events{"draw below", "draw parent", "draw a", "draw b"}));

    a->setLocalZOrder(1);  // The same z again: now the last among its equals.
    events.clear();
    frame();
    EXPECT_EQ(events, (Events{"draw below", "draw parent", "draw b", "draw a"}));
}

TEST_F(NodeOnStage, ANodeThatMovesItsSiblingsWhileItIsVisited) {
    struct Mover : Node {
        std::vector<Node*> others;
        void visit(Renderer& renderer, const Transform& world, uint8_t opacity,
                   const Color3B& color) override {
            // At this moment below has been drawn in this frame and above has not. So above shows
            // the move at once, while below has to show it in the next frame.
            for (Node* other : others) other->setPositionX(other->getPositionX() + 100);
            Node::visit(renderer, world, opacity, color);
        }
    };
    auto* below = Witness::create("below", events);
    auto* above = Witness::create("above", events);
    auto* mover = make<Mover>();
    mover->others = {below, above};
    m_scene->addChild(above, 11);
    m_scene->addChild(below, 9);
    m_scene->addChild(mover, 10);
    frame();
    EXPECT_EQ(below->drawn.tx, 0);
    EXPECT_EQ(above->drawn.tx, 100);
    frame();
    EXPECT_EQ(below->drawn.tx, 100);
}

TEST_F(NodeOnStage, LooksCascadeOnlyWhereSwitchedOn) {
    struct Probe : Node {
        int opacity = -1;
        Color3B color;
        void draw(Renderer&, const Transform&) override {
            opacity = getDrawnOpacity();
            color = getDrawnColor();
        }
    };
    auto* parent = Node::create();
    auto* probe = make<Probe>();
    parent->setOpacity(128);
    parent->setColor({255, 0, 0});
    probe->setOpacity(100);
    parent->addChild(probe);
    m_scene->addChild(parent);
    frame();
    EXPECT_EQ(probe->opacity, 100);
    EXPECT_EQ(probe->color, Color3B::White);
    // Now the parent's look is multiplied in: 100 * 128 / 255 gives 50, and white times red gives
    // red. The node's own opacity stays 100.
    parent->setCascadeOpacity(true);
    parent->setCascadeColor(true);
    frame();
    EXPECT_EQ(probe->opacity, 50);
    EXPECT_EQ(probe->color, Color3B(255, 0, 0));
    EXPECT_EQ(probe->getOpacity(), 100);
}

TEST_F(NodeOnStage, RemovalWithoutCleanupKeepsWhatRuns) {
    const RefPtr<Node> node(Node::create());
    int calls = 0;
    node->schedule("count", [&](float) { ++calls; });
    node->runAction(moveBy(1, {60, 0}));
    m_scene->addChild(node);
    frame(2);
    EXPECT_EQ(calls, 2);
    EXPECT_NEAR(node->getPositionX(), 1, 0.001f);
    // Without cleanup the schedule and the action stand still off stage and later go on from where
    // they were: five frames add nothing, the next one on stage adds one call and one point. The
    // removal with cleanup further down drops both.
    node->removeFromParent(false);
    frame(5);
    EXPECT_EQ(calls, 2);
    m_scene->addChild(node);
    frame();
    EXPECT_EQ(calls, 3);
    EXPECT_NEAR(node->getPositionX(), 2, 0.001f);
    node->removeFromParent();
    m_scene->addChild(node);
    frame(3);
    EXPECT_EQ(calls, 3);
    EXPECT_NEAR(node->getPositionX(), 2, 0.001f);
}

TEST_F(NodeOnStage, AHoldEndsWithTheLastThingThatRuns) {
    auto* node = Node::create();
    m_scene->addChild(node);
    // The hold is set by the last step of the only action. Once that ends nothing runs, so the
    // hold must end too, or the fade below would not start.
    node->runAction(sequence({delay(0.01f), call([node] { node->hold(); })}));
    frame(3);
    node->runAction(fadeOut(0.1f));
    frame(10);
    EXPECT_EQ(node->getOpacity(), 0);
}

TEST_F(NodeOnStage, AHoldCoversWhatIsAddedAndLastsOffStage) {
    const RefPtr<Node> node(Node::create());
    auto* child = Node::create();
    node->addChild(child);
    node->runAction(repeatForever(moveBy(1, {60, 0})));
    child->runAction(repeatForever(moveBy(1, {60, 0})));
    node->hold();
    // Added after the hold and held all the same, so the opacity is still 255 below. The child is
    // not covered by its parent's hold: of its four frames the first starts the action and three
    // move it.
    node->runAction(fadeOut(0.01f));
    m_scene->addChild(node);
    frame(2);
    node->removeFromParent(false);
    m_scene->addChild(node);
    frame(2);
    EXPECT_EQ(node->getPositionX(), 0);
    EXPECT_EQ(node->getOpacity(), 255);
    EXPECT_NEAR(child->getPositionX(), 3, 0.001f);
    // The held actions begin here, with one frame to start and two of one point each.
    node->releaseHold();
    frame(3);
    EXPECT_NEAR(node->getPositionX(), 2, 0.001f);
    EXPECT_EQ(node->getOpacity(), 0);
}
