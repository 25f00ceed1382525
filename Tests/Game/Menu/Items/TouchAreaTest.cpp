/*
 * Checks how a touch area turns one finger into a pair of down and up events. The fixture puts an
 * area of 100 by 50 points around (200, 100) and gathers both events as words in m_events.
 * takeEvents() returns and clears them, so that each case of a table starts empty.
 */
#include "Game/Menu/Items/TouchArea.h"
#include "Tests/Support/GameStage.h"

using namespace engine;

namespace game {

class TouchAreaTest : public GameStage {
protected:
    void SetUp() override {
        GameStage::SetUp();
        m_area = new TouchArea(Size(100, 50));
        m_area->init();
        m_area->releaseLater();
        m_area->setPosition({200, 100});
        m_area->m_onTouchDown.Subscribe<TouchAreaTest, &TouchAreaTest::OnDown>(this);
        m_area->m_onTouchUp.Subscribe<TouchAreaTest, &TouchAreaTest::OnUp>(this);
        m_gameScene->addChild(m_area);
    }
    void OnDown(void*, const TouchEventArgs&) { m_events += "down "; }
    void OnUp(void*, const TouchEventArgs&) { m_events += "up "; }
    std::string takeEvents() { return std::exchange(m_events, ""); }

    TouchArea* m_area = nullptr;
    std::string m_events;
};

TEST_F(TouchAreaTest, ReportsAPressOnceItHasLasted) {
    // A delay of 0.15 s is nine frames: 4 are too few, 15 enough. A slide of 17 points is borne
    // and one of 18 is not, but only until the press is reported; without a delay that happens at
    // the touch itself, before the slide of 40.
    const struct {
        const char* name;
        float delay;
        int frames;
        Vec2 slide;
        const char* expected;
    } cases[] = {
        {"at once", 0, 1, {}, "down up "},
        {"a tap is too short", 0.15f, 4, {}, ""},
        {"held long enough", 0.15f, 15, {}, "down up "},
        {"slid a little", 0.15f, 15, {17, 0}, "down up "},
        {"slid away", 0.15f, 15, {18, 0}, ""},
        {"slid after the report", 0, 1, {40, 0}, "down up "},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        m_area->m_delay = c.delay;
        touch(Phase::Began, {200, 100});
        touch(Phase::Moved, Vec2(200, 100) + c.slide);
        frame(c.frames);
        touch(Phase::Ended, Vec2(200, 100) + c.slide);
        EXPECT_EQ(takeEvents(), c.expected);
    }
}

TEST_F(TouchAreaTest, FollowsOneFinger) {
    touch(Phase::Began, {249, 124}, 1);
    touch(Phase::Began, {200, 100}, 2);
    touch(Phase::Ended, {200, 100}, 2);
    EXPECT_TRUE(m_area->IsTouched());
    touch(Phase::Ended, {249, 124}, 1);
    EXPECT_FALSE(m_area->IsTouched());
    EXPECT_EQ(takeEvents(), "down up ");
    // One point beyond the right edge at 250.
    touch(Phase::Began, {251, 100});
    EXPECT_FALSE(m_area->IsTouched());
}

// Otherwise the hero would stand until the next press.
TEST_F(TouchAreaTest, ALostTouchLetsGo) {
    touch(Phase::Began, {200, 100});
    m_area->setTouchEnabled(false);
    EXPECT_FALSE(m_area->IsTouched());
    // No up follows when the touch is lost, so IsTouched() is what tells.
    EXPECT_EQ(takeEvents(), "down ");
}

}  // namespace game
