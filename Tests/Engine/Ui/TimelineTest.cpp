/*
 * Checks how a timeline drives a node's position through its sections, and how it lives beside the
 * other actions of the node it runs on. The fixture attaches a timeline to a container and gives
 * it one track for the container's child. Running only attaches the timeline; play() picks a
 * section and frames then advance it.
 */
#include "Engine/Actions/Action.h"
#include "Engine/Ui/Layout.h"
#include "Tests/Support/Stage.h"

using namespace engine;

namespace {

class TimelineTest : public Stage {
protected:
    void SetUp() override {
        Stage::SetUp();
        m_container = Node::create();
        m_scene->addChild(m_container);
        m_node = Node::create();
        m_container->addChild(m_node);
        m_timeline = Timeline::create();
        m_timeline->sections = {{"normal", 0, 0}, {"slide", 10, 20}};
        m_timeline->tracks = {
            {m_node, Timeline::Property::Position, {key(0, 5), key(10, 100), key(20, 200)}}};
        m_timeline->runOn(m_container);
    }
    static Timeline::Key key(int frame, float x) {
        Timeline::Key key;
        key.frame = frame;
        key.value = {x, 0};
        return key;
    }

    RefPtr<Node> m_container;
    Node* m_node = nullptr;
    RefPtr<Timeline> m_timeline;
};

}  // namespace

TEST_F(TimelineTest, ChangesNothingUntilASectionPlays) {
    frame(5);
    EXPECT_EQ(m_node->getPositionX(), 0);
    m_timeline->play("unknown", true);
    frame(5);
    EXPECT_EQ(m_node->getPositionX(), 0);
    m_timeline->play("slide", false);
    // No frame has run since play(), so the section's first values are applied at once.
    EXPECT_EQ(m_node->getPositionX(), 100);
}

TEST_F(TimelineTest, PlaysOnceOrLooped) {
    m_timeline->play("slide", false);
    // The first frame after play() does not advance the section, hence the 1 added here and below.
    // Five more reach frame 15, which is x = 150.
    frame(1 + 5);
    EXPECT_NEAR(m_node->getPositionX(), 150, 0.01f);
    frame(20);
    EXPECT_EQ(m_node->getPositionX(), 200);
    EXPECT_FALSE(m_timeline->isPlaying());

    m_timeline->play("slide", true);
    // Looped, 13 steps are one full round of 10 and 3 more, which is frame 13 and x = 130.
    frame(1 + 13);
    EXPECT_NEAR(m_node->getPositionX(), 130, 0.01f);
}

TEST_F(TimelineTest, ASteppedKeyHoldsItsValue) {
    m_timeline->tracks[0].keys[1].stepped = true;
    m_timeline->play("slide", false);
    // Frame 19 is the last before the next key; without the step x would already be 190.
    frame(1 + 9);
    EXPECT_EQ(m_node->getPositionX(), 100);
    frame(2);
    EXPECT_EQ(m_node->getPositionX(), 200);
}

// Its key is its own: the tag of the container may be that of any fade.
TEST_F(TimelineTest, RunsBesideActionsAndAgainAfterAStop) {
    m_container->stopAction(m_container->runAction(fadeTo(1, 0)));
    EXPECT_EQ(Timeline::getRunningOn(m_container), m_timeline);
    m_container->stopActionByTag(m_container->getTag());
    EXPECT_EQ(Timeline::getRunningOn(m_container), m_timeline);

    m_timeline->play("slide", false);
    m_container->stopAllActions();
    EXPECT_EQ(Timeline::getRunningOn(m_container), nullptr);
    frame(5);
    // The 100 comes from play() itself; once all actions are stopped, frames no longer move the
    // node.
    EXPECT_EQ(m_node->getPositionX(), 100);
    // Stopping detaches the timeline without spoiling it, but it has to be run again before it can
    // advance.
    m_timeline->runOn(m_container);
    m_timeline->play("slide", false);
    frame(20);
    EXPECT_EQ(m_node->getPositionX(), 200);
}
