/*
 * Feeds the running game seeded random input for 10800 frames, then checks that it still answers:
 * the input lock is free, a BasicScene is on show, and the way from title to shop and back works.
 * hammer() makes one input from the state kept per finger, and the test calls it on about a third
 * of the frames. That state keeps the events of a finger in order: down, moves, then up.
 */
#include <random>

#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Tests/Support/RunningGame.h"
#include "Tools/Harness/StateReport.h"

using namespace engine;

namespace game {

using Phase = InputDispatcher::Phase;

// Two fingers and the back key without sense or pause, through every screen that they lead to.
class HammerTest : public RunningGame, public testing::WithParamInterface<int> {
protected:
    static constexpr int Minutes = 3;

    void hammer(std::mt19937& random) {
        const auto draw = [&](int count) { return static_cast<int>(random() % count); };
        const Size screen = m_director.getVisibleSize();
        const int finger = draw(2);
        const Vec2 point(draw(static_cast<int>(screen.width)), draw(static_cast<int>(screen.height)));
        const int deed = draw(20);
        if (deed == 0) {
            m_host.key(BackKey, true);
            m_host.key(BackKey, false);
        } else if (m_isDown[finger]) {
            // Of the draws 1 to 19, those below 10 lift the finger where it came down, which makes
            // a tap; 10 to 14 lift it at a random point, and 15 to 19 only move it there.
            const bool lifts = deed < 15;
            touch(lifts ? Phase::Ended : Phase::Moved, deed < 10 ? m_last[finger] : point, finger);
            m_isDown[finger] = !lifts;
        } else {
            touch(Phase::Began, point, finger);
            m_isDown[finger] = true;
            m_last[finger] = point;
        }
    }

    bool m_isDown[2] = {};
    // Where each finger came down; moves do not change it.
    Vec2 m_last[2];
};

TEST_P(HammerTest, NoInputLocksTheGame) {
    std::mt19937 random(GetParam());
    for (int i = 0; i < Minutes * 60 * 60; ++i) {
        if (random() % 3 == 0) hammer(random);
        frame();
    }
    for (int finger : {0, 1}) {
        if (m_isDown[finger]) touch(Phase::Ended, m_last[finger], finger);
    }
    // Whatever was still moving comes to rest, and input works again.
    EXPECT_TRUE(waitFor([] { return !InputLocker::m_locked; })) << GetStateReport();
    EXPECT_TRUE(waitFor([this] { return isScene<BasicScene>(); })) << GetStateReport();
    LevelManager::GetInstance()->ShowMenu(0);
    frame(2);  // An old title scene has left.
    EXPECT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
    frame();
    tap("SHOP");
    EXPECT_TRUE(isScene<ShopScene>());
    pressBack();
    EXPECT_TRUE(isScene<MenuScene>());
}

// The end of Range is left out: seeds 1 to 4.
INSTANTIATE_TEST_SUITE_P(Seeds, HammerTest, testing::Range(1, 5));

}  // namespace game
