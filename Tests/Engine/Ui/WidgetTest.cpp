/*
 * Feeds touches to widgets and list views on a test screen and checks the phases their callbacks
 * report, the scroll offset and the selection. Each widget made by the fixture appends its phases
 * to one shared list, which a test takes and thereby empties, so a check sees only what happened
 * since the last one. The list tests use ten cards with a button each, so one touch may concern a
 * button, a card and the list at once.
 */
#include "Engine/Ui/ListView.h"
#include "Tests/Support/Stage.h"

using namespace engine;
using Phases = std::vector<Widget::TouchPhase>;

namespace {

// What a widget reports, as opposed to Phase, which is what the finger does: a finger that ends
// outside the widget is reported as Cancelled.
constexpr auto Began = Widget::TouchPhase::Began;
constexpr auto Moved = Widget::TouchPhase::Moved;
constexpr auto Ended = Widget::TouchPhase::Ended;
constexpr auto Cancelled = Widget::TouchPhase::Cancelled;

class WidgetTest : public Stage {
protected:
    // The position is the widget's centre: (100, 100) with 40 x 20 covers x from 80 to 120 and y
    // from 90 to 110.
    Widget* addWidget(Node* parent, const Vec2& position, const Size& size) {
        Widget* widget = Widget::create();
        widget->setPosition(position);
        widget->setContentSize(size);
        widget->setTouchEnabled(true);
        widget->setTouchCallback([this](Widget*, Widget::TouchPhase phase) { m_phases.push_back(phase); });
        parent->addChild(widget);
        return widget;
    }
    Phases takePhases() { return std::exchange(m_phases, {}); }

    Phases m_phases;
};

class ListViewTest : public WidgetTest {
protected:
    // 200 points wide at the screen's left edge, with ten cards of 110 x 0 that each hold a button.
    ListView* addCards() {
        ListView* list = ListView::create();
        list->setDirection(ListView::Direction::Horizontal);
        list->setContentSize({200, 100});
        list->setAnchorPoint({0, 0});
        for (int i = 0; i < 10; ++i) {
            Widget* card = Widget::create();
            card->setContentSize({110, 0});
            // The card has no height and lies on the list's top edge at y = 100, so -50 puts the
            // button at mid height. It covers 60 of the card's 110 points in x and y from 35 to
            // 65.
            addWidget(card, {55, -50}, {60, 30});
            list->pushBack(card);
        }
        list->setTouchEnabled(true);
        list->scheduleUpdate();
        m_scene->addChild(list);
        // Lets the list lay out its cards before a test touches them.
        frame();
        return list;
    }
};

}  // namespace

TEST_F(WidgetTest, PhasesTellWhereTheFingerLifts) {
    addWidget(m_scene, {100, 100}, {40, 20});
    tap({119, 109});
    EXPECT_EQ(takePhases(), Phases({Began, Ended}));
    touch(Phase::Began, {100, 100});
    touch(Phase::Moved, {200, 100});
    touch(Phase::Ended, {200, 100});
    // A finger outside the widget still sends it Moved; only the lifting turns into Cancelled.
    EXPECT_EQ(takePhases(), Phases({Began, Moved, Cancelled}));
    tap({121, 100});
    EXPECT_EQ(takePhases(), Phases());
}

TEST_F(WidgetTest, HiddenWithAnyAncestorTakesNoTouch) {
    Node* above = Node::create();
    m_scene->addChild(above);
    addWidget(above, {100, 100}, {40, 20});
    above->setVisible(false);
    tap({100, 100});
    above->setVisible(true);
    above->setScale(0);  // Nothing can be hit in what has no size.
    // With a scale of zero the whole widget shrinks to its parent's origin, so this is the one
    // point that could be taken for a hit.
    tap({0, 0});
    EXPECT_EQ(takePhases(), Phases());
}

TEST_F(WidgetTest, SwitchedOffInItsCallbackHearsNothingMore) {
    Widget* widget = addWidget(m_scene, {100, 100}, {40, 20});
    widget->setTouchCallback([&](Widget* sender, Widget::TouchPhase phase) {
        m_phases.push_back(phase);
        sender->setTouchEnabled(false);
        // Switching touch on again does not revive the current touch; only a new one is heard, as
        // the tap below shows.
        sender->setTouchEnabled(true);
    });
    touch(Phase::Began, {100, 100});
    touch(Phase::Moved, {101, 100});
    touch(Phase::Ended, {101, 100});
    EXPECT_EQ(takePhases(), Phases({Began}));
    tap({100, 100});
    EXPECT_EQ(takePhases(), Phases({Began}));
}

TEST_F(ListViewTest, LaysCardsFromTheTopEdge) {
    ListView* list = addCards();
    list->setGap(5);
    list->layOut();
    // The second card starts at 110 + 5 and its centre lies 55 further right.
    EXPECT_EQ(list->getItem(1)->getPosition(), Vec2(115 + 55, 100));

    list->setDirection(ListView::Direction::Vertical);
    list->getItem(0)->setContentSize({0, 60});
    list->layOut();
    // The card is 60 high, so its centre lies 30 below the top edge at 100.
    EXPECT_EQ(list->getItem(0)->getPosition(), Vec2(0, 70));
}

TEST_F(ListViewTest, DragOnAButtonScrollsAndCancelsThePress) {
    ListView* list = addCards();
    touch(Phase::Began, {55, 50});
    touch(Phase::Moved, {50, 50});
    // Five points are still a press and not yet a drag.
    EXPECT_EQ(list->getScrollOffset(), 0);
    touch(Phase::Moved, {30, 50});
    // The offset counts from where the finger came down, 55 - 30, so the first 5 points are not
    // lost.
    EXPECT_EQ(list->getScrollOffset(), 25);
    touch(Phase::Ended, {30, 50});
    EXPECT_EQ(takePhases(), Phases({Began, Moved, Cancelled}));
    EXPECT_EQ(list->getSelectedIndex(), -1);
}

TEST_F(ListViewTest, GlidesOnAndStopsAtItsEnds) {
    ListView* list = addCards();
    // At y = 95 the finger passes above the buttons, so the list alone is dragged.
    drag({190, 95}, {10, 95}, 3);
    touch(Phase::Ended, {10, 95});
    const float released = list->getScrollOffset();
    frame(30);
    EXPECT_GT(list->getScrollOffset(), released + 50);
    // Twenty drags of 180 points would go far beyond the end at 900.
    for (int i = 0; i < 20; ++i) {
        drag({190, 95}, {10, 95}, 3);
        touch(Phase::Ended, {10, 95});
    }
    frame(100);
    EXPECT_EQ(list->getScrollOffset(), 10 * 110 - 200);
}

TEST_F(ListViewTest, JumpsToItemsAsFarAsTheEndsAllow) {
    ListView* list = addCards();
    list->jumpToItem(5);
    // The item is centred: its middle at 605 less half the list's width of 100 gives 505. Items 0
    // and 9 would need -45 and 945 and are held at 0 and 900.
    EXPECT_EQ(list->getScrollOffset(), 5.5f * 110 - 100);
    list->jumpToItem(0);
    EXPECT_EQ(list->getScrollOffset(), 0);
    list->jumpToItem(9);
    EXPECT_EQ(list->getScrollOffset(), 900);
}

TEST_F(ListViewTest, TapSelectsTheCardUnderIt) {
    ListView* list = addCards();
    std::vector<int> selected;
    list->setEventCallback(
        [&](ListView* sender, ListView::Event) { selected.push_back(sender->getSelectedIndex()); });
    tap({115, 5});  // Beside the button.
    tap({55, 50});  // On one.
    list->selectItem(-1);
    list->selectItem(3);
    // The tap at x = 115 hits the second card although that has no height. Selecting -1 reports
    // nothing.
    EXPECT_EQ(selected, std::vector<int>({1, 0, 3}));
}

TEST_F(ListViewTest, OnlyWhatTheListShowsCanBeTouched) {
    ListView* list = addCards();
    tap({275, 50});  // The third card's button lies beyond the list's right edge.
    EXPECT_EQ(takePhases(), Phases());
    list->setEnabled(false);
    drag({190, 95}, {10, 95});
    EXPECT_EQ(list->getScrollOffset(), 0);
    list->setVisible(false);
    tap({55, 50});
    EXPECT_EQ(takePhases(), Phases());
}
