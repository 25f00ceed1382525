/*
 * Drives a clipped list and a draggable map with simulated fingers and checks where they come to
 * rest. addList() and addMap() put a fresh node into the scene; touches move it, and frame() gives
 * it time to glide and spring back. drag() leaves the finger down, so a separate Ended touch has
 * to follow before the node is free to glide.
 */
#include "Game/Menu/Items/ScrollingList.h"
#include "Game/Menu/Items/TouchMoveNode.h"
#include "Tests/Support/GameStage.h"

using namespace engine;

namespace game {

class ScrollingTest : public GameStage {
protected:
    ScrollingList* addList(bool vertical, int count) {
        auto* list = new ScrollingList();
        list->init(vertical);
        list->releaseLater();
        list->SetOuterSize({200, 200});
        list->setPosition({285, 160});
        for (int i = 0; i < count; ++i) {
            Node* item = Node::create();
            item->setContentSize({96, 96});
            list->AddItem(item, false, i);
        }
        m_gameScene->addChild(list);
        return list;
    }
    // The items share one parent node, and the list scrolls by moving it. This needs at least one
    // item, as front() of an empty container is undefined.
    static Vec2 scroll(const ScrollingList* list) {
        return list->GetItems().front().node->getParent()->getPosition();
    }

    TouchMoveNode* addMap() {
        auto* map = engine::make<TouchMoveNode>();
        map->m_bounds = {300, 300};
        map->setPosition({150, 150});
        m_gameScene->addChild(map);
        return map;
    }
};

TEST_F(ScrollingTest, ClipsAboutItsPosition) {
    EXPECT_EQ(addList(true, 1)->GetClipRect(), Rect(185, 60, 200, 200));
}

TEST_F(ScrollingTest, AListGlidesAndSpringsBack) {
    ScrollingList* list = addList(true, 10);  // 1000 points in 200.
    drag({285, 60}, {285, 160}, 5);
    EXPECT_NEAR(scroll(list).y, 90, 20);
    touch(Phase::Ended, {285, 160});
    const float released = scroll(list).y;
    frame(10);
    EXPECT_GT(scroll(list).y, released + 20);

    for (int i = 0; i < 20; ++i) {
        drag({285, 60}, {285, 260}, 5);
        touch(Phase::Ended, {285, 260});
    }
    frame(300);
    // Items of 96 with gaps of 4 are 10 * 100 - 4 = 996 points long, so a window of 200 ends at
    // 796. The drags before went far past that.
    EXPECT_NEAR(scroll(list).y, 10 * 100 - 4 - 200, 0.5f);
    for (int i = 0; i < 30; ++i) {
        drag({285, 260}, {285, 60}, 5);
        touch(Phase::Ended, {285, 60});
    }
    frame(300);
    EXPECT_NEAR(scroll(list).y, 0, 0.5f);
}

TEST_F(ScrollingTest, AShortListStaysWhereItIs) {
    ScrollingList* list = addList(true, 1);
    drag({285, 60}, {285, 260});
    touch(Phase::Ended, {285, 260});
    frame(300);
    EXPECT_NEAR(scroll(list).y, 0, 0.5f);
}

TEST_F(ScrollingTest, AMapFollowsOneFingerAndStaysInItsBounds) {
    TouchMoveNode* map = addMap();
    touch(Phase::Began, {100, 100}, 1);
    touch(Phase::Began, {200, 200}, 2);
    touch(Phase::Moved, {250, 250}, 2);
    // The second finger has moved by 50, but the map belongs to the first.
    EXPECT_EQ(map->getPosition(), Vec2(150, 150));
    touch(Phase::Moved, {120, 110}, 1);
    EXPECT_NEAR(map->getPositionX(), 170, 0.01f);
    EXPECT_NEAR(map->getPositionY(), 160, 0.01f);
    touch(Phase::Ended, {120, 110}, 1);
    touch(Phase::Ended, {250, 250}, 2);

    for (int i = 0; i < 20; ++i) {
        drag({100, 100}, {300, 300}, 3);
        touch(Phase::Ended, {300, 300});
    }
    frame(300);
    // The drags add up to 4000 points; m_bounds is the farthest position that the map settles at.
    EXPECT_NEAR(map->getPositionX(), 300, 0.5f);
    EXPECT_NEAR(map->getPositionY(), 300, 0.5f);
}

TEST_F(ScrollingTest, ATouchEndsAPan) {
    TouchMoveNode* map = addMap();
    map->ScrollTo({250, 150}, 0.5f);
    map->ScrollTo({0, 0}, 0.5f);  // One runs already.
    frame(60);
    EXPECT_NEAR(map->getPositionX(), 250, 0.1f);
    map->ScrollTo({0, 150}, 1);
    frame(10);
    touch(Phase::Began, {100, 100});
    const Vec2 stopped = map->getPosition();
    // Fifty frames of the pan are left, yet the map must not move in sixty.
    frame(60);
    EXPECT_EQ(map->getPosition(), stopped);
}

}  // namespace game
