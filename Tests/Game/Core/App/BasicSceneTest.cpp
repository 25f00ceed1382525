/*
 * Checks the rules for popups, pausing and work handed over from other threads on a running stage.
 * Popups are shown and closed with the back key, and frames are run in between so that opening and
 * closing can finish. The lock on input is a static flag that popups and tests share, so it is set
 * and cleared by hand where a test needs it.
 */
#include <thread>

#include "Game/Core/App/BasicScene.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Menu/Popups/PopupWindow.h"
#include "Tests/Support/GameStage.h"

using namespace game;

class BasicSceneTest : public GameStage {
protected:
    // Press and release are queued together and reach the scene in the one frame that follows.
    void pressBack() {
        for (bool down : {true, false}) m_director.getInputDispatcher().queueKey(engine::KeyCode::Back, down);
        frame();
    }
    PopupWindow* show() {
        auto* popup = engine::make<PopupWindow>();
        EXPECT_TRUE(PopupWindow::Show(popup));
        frame(60);
        return popup;
    }
};

TEST_F(BasicSceneTest, APopupThatAnotherOneOpensIsClosedByTheBackKeyToo) {
    PopupWindow* second = nullptr;
    // The back key closes a popup without a result, hence the null. The second popup is opened
    // from inside this callback, while the first is still closing.
    show()->m_onResult = [&](PopupResult* result) {
        EXPECT_EQ(result, nullptr);
        second = engine::make<PopupWindow>();
        EXPECT_TRUE(PopupWindow::Show(second));
    };
    pressBack();
    frame(60);
    ASSERT_TRUE(second);
    EXPECT_EQ(m_gameScene->GetPopup(), second);
    pressBack();
    frame(60);
    EXPECT_EQ(m_gameScene->GetPopup(), nullptr);
}

TEST_F(BasicSceneTest, NoPopupCoversAnother) {
    const PopupWindow* first = show();
    EXPECT_FALSE(PopupWindow::Show(engine::make<PopupWindow>()));
    // A refused popup must not leave the input locked, or the first one could no longer be closed.
    EXPECT_FALSE(InputLocker::m_locked);
    EXPECT_EQ(m_gameScene->GetPopup(), first);
    pressBack();
    frame(60);
    show();
}

TEST_F(BasicSceneTest, WhileInputIsLockedNothingOpensOrCloses) {
    PopupWindow* popup = show();
    InputLocker::m_locked = true;
    pressBack();
    EXPECT_EQ(m_gameScene->GetPopup(), popup);
    EXPECT_FALSE(PopupWindow::Show(engine::make<PopupWindow>()));
    InputLocker::m_locked = false;
    pressBack();
    EXPECT_EQ(m_gameScene->GetPopup(), nullptr);
}

TEST_F(BasicSceneTest, ListenersPauseInOrderAndAsOftenAsTheyAreAdded) {
    struct Listener : IPauseable {
        Listener(std::string& log, char name) : log(log), name(name) {}
        void OnPauseGame() override { log += name; }
        void OnResumeGame() override { log += char(name - 'a' + 'A'); }
        std::string& log;
        char name;
    };
    std::string log;
    Listener a(log, 'a'), b(log, 'b');
    PauseManager manager;
    manager.AddListener(&a, false);
    manager.AddListener(&b, true);
    manager.AddListener(&a, false);
    manager.PauseGame();
    manager.ResumeGame();
    manager.RemoveListener(&a);
    manager.PauseGame();
    // b was added with true and so comes before a, who is told twice because he was added twice.
    // Resuming keeps that order: "baa", then "BAA". One removal drops both entries of a, which
    // leaves "b" for the last pause.
    EXPECT_EQ(log, "baaBAAb");
}

// Java may answer on the same thread while it is asked.
TEST_F(BasicSceneTest, WorkFromOtherThreadsRunsOnceInOrderAndMayBringMore) {
    struct Task : GenericFunctor {
        explicit Task(std::function<void()> work) : work(std::move(work)) {}
        void Run() override { work(); }
        std::function<void()> work;
    };
    const auto add = [](std::function<void()> work) {
        GameController::m_instance.AddTask(std::make_unique<Task>(std::move(work)));
    };
    std::vector<int> done;
    std::thread([&] {
        for (int i = 0; i < 100; ++i) add([&done, i] { done.push_back(i); });
        // This task adds another while it runs itself. The new one must wait for a later frame, so
        // the first frame ends with 100 numbers and the next ones bring the 101st.
        add([&] { add([&done] { done.push_back(1000); }); });
    }).join();
    frame();
    ASSERT_EQ(done.size(), 100u);
    EXPECT_TRUE(std::is_sorted(done.begin(), done.end()));
    frame(2);
    EXPECT_EQ(done.size(), 101u);
}
