/*
 * Drives popups frame by frame and checks how they open, close and choose their frame. open()
 * shows a message box whose callbacks write into a shared log, taps and frames move it on, and
 * takeLog() hands over the text to compare and empties the log. Order counts as well as content:
 * the result has to be reported before the close.
 */
#include "Engine/Scene/Label.h"
#include "Game/Menu/Popups/EndTutorialPopup.h"
#include "Game/Menu/Popups/MessageBox.h"
#include "Game/Menu/Popups/PopupWindow.h"
#include "Tests/Support/GameStage.h"

using namespace engine;

namespace game {

class PopupWindowTest : public GameStage {
protected:
    void SetUp() override {
        GameStage::SetUp();
        for (const char* image : {"buttons/btn_dialog_yes_off.png", "buttons/btn_dialog_no_off.png"}) {
            addFrame(image, 40, 40);
        }
    }

    // Writes how the popup closes into the log.
    MessageBox* open(MessageBox::MessageBoxType type = MessageBox::MessageBoxType::YesNo) {
        MessageBox* box = MessageBox::create("text", type, 1);
        // Each callback keeps its own copy of the name. A result of value 1 is written as "result1
        // ", a null one as "result- ".
        const auto write = [this](const char* name) {
            return [this, name](PopupResult* result) {
                m_log += name + (result ? std::to_string(static_cast<int>(result->m_result)) : "-") + " ";
            };
        };
        box->m_onResult = write("result");
        box->m_onClose = write("close");
        EXPECT_TRUE(PopupWindow::Show(box));
        return box;
    }
    std::string takeLog() { return std::exchange(m_log, ""); }

    // The two buttons of a question, once it has come in.
    static constexpr Vec2 Yes{259, 130}, No{311, 130};
    std::string m_log;
};

TEST_F(PopupWindowTest, AButtonClosesItWithItsResult) {
    open();
    EXPECT_TRUE(InputLocker::m_locked);
    tap(Yes);  // It is still coming in.
    frame(30);
    EXPECT_FALSE(InputLocker::m_locked);
    tap(Yes);
    tap(No);  // Too late.
    frame(20);
    EXPECT_EQ(takeLog(), "result1 close1 ");
    EXPECT_FALSE(InputLocker::m_locked);
    EXPECT_EQ(m_gameScene->GetPopup(), nullptr);
    open();
    frame(30);
    tap(No);
    frame(20);
    EXPECT_EQ(takeLog(), "result2 close2 ");
}

TEST_F(PopupWindowTest, TheBackKeyClosesItWithoutAResult) {
    open();
    frame(30);
    m_gameScene->OnBackPressed();
    m_gameScene->OnBackPressed();
    frame(20);
    EXPECT_EQ(takeLog(), "result- close- ");
}

// By a countdown, or from its own callback.
TEST_F(PopupWindowTest, ItClosesOnlyOnce) {
    MessageBox* box = open();
    box->m_onResult = [this, box](PopupResult*) {
        m_log += "result ";
        box->CloseWithResult(PopupResultEnum::No);
    };
    // The countdown of 0 runs out within the next frames and closes with Yes, hence close1. The No
    // from inside the callback and the later one must both be ignored, or the log would show more
    // entries or a close2.
    box->SetupCountDown(0, PopupResultEnum::Yes);
    frame(5);
    box->CloseWithResult(PopupResultEnum::No);
    frame(60);
    EXPECT_EQ(takeLog(), "result close1 ");
    EXPECT_FALSE(InputLocker::m_locked);
}

TEST_F(PopupWindowTest, APopupCanFollowAnother) {
    MessageBox* next = nullptr;
    // The second popup is opened while the first is still closing, so the end of the first must
    // not take the second with it.
    open()->m_onResult = [&](PopupResult*) { next = open(); };
    frame(30);
    tap(Yes);
    frame(40);
    EXPECT_EQ(m_gameScene->GetPopup(), next);
    EXPECT_EQ(next->getParent(), m_gameScene);
}

TEST_F(PopupWindowTest, NoneIsShownWhereItCannotBeClosed) {
    InputLocker::m_locked = true;
    EXPECT_FALSE(PopupWindow::Show(MessageBox::create("a", MessageBox::MessageBoxType::OkOnly, 1)));
    // Unlocked again so that the next two refusals come from the scene alone: first early in the
    // change of scene, then with a plain Scene on top.
    InputLocker::m_locked = false;
    m_director.pushScene(Scene::create(), 0.1f);
    frame(2);
    EXPECT_FALSE(PopupWindow::Show(MessageBox::create("b", MessageBox::MessageBoxType::OkOnly, 1)));
    frame(20);  // The scene below is none of the game's.
    EXPECT_FALSE(PopupWindow::Show(MessageBox::create("c", MessageBox::MessageBoxType::OkOnly, 1)));
}

TEST_F(PopupWindowTest, TheSmallestFrameWithRoomIsTaken) {
    ScreenUtils::m_uiposMultiplier = 1;
    // Limits are inclusive: a width of 830 still gets the tiny frame, 831 the medium one. Content
    // of 5000 x 5000 gets the same frame as 1900 x 1080, so oversized content still has one.
    const struct {
        Size content;
        const char* frame;
    } cases[] = {
        {{0, 0}, "TinyPopup.csb"},       {{830, 450}, "TinyPopup.csb"}, {{831, 450}, "MediumPopup.csb"},
        {{400, 700}, "RevivePopup.csb"}, {{500, 700}, "MTPopup.csb"},   {{1900, 1080}, "WTPopup.csb"},
        {{5000, 5000}, "WTPopup.csb"},
    };
    for (const auto& c : cases) EXPECT_EQ(PopupWindow::GetFrame(c.content), c.frame);
}

// The frame's banner has room for the greeting alone.
TEST_F(PopupWindowTest, TheEndOfTheTutorialLeavesALineBelowItsGreeting) {
    for (const TextLanguage language : {TextLanguage::English, TextLanguage::French}) {
        TextDb::GetInstance()->SetLanguage(language);
        // The content is the popup's second child and the title the first child within it. If that
        // order changes, the cast gives null and the assertion stops the test.
        const Node* content = EndTutorialPopup::create()->getChildren()[1];
        const auto* title = dynamic_cast<const Label*>(content->getChildren()[0]);
        ASSERT_TRUE(title);
        EXPECT_EQ(title->getLineCount(), 3) << title->getText();
    }
}

}  // namespace game
