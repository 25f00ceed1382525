/*
 * Checks a menu element built from a layout file: which variant of the layout it shows, how it
 * turns touches into presses, clicks and toggles, and how it fits texts. The fixture writes a
 * small button layout and puts a selected page into the scene; addButton() hangs an element on
 * that page. Elements react only while their page is selected, so tests cover and uncover it with
 * OnPageDeselected() and OnPageSelected(). Layout files use layout units, five to a point.
 */
#include "Engine/Scene/Label.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Menu/BaseMenuPage.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Tests/Support/GameStage.h"

using namespace engine;

namespace game {

class C_UXElementTest : public GameStage {
protected:
    void SetUp() override {
        GameStage::SetUp();
        addFrame("buttons/btn_play_off.png", 10, 10);
        writeLayout("button.csb",
                    {entry(1, Kind::Sprite, "icon"), entry(1, Kind::Widget, "label", {}, {500, 100}),
                     entry(1, Kind::Widget, "click", {}, {200, 200})});
        m_page = engine::make<BaseMenuPage>();
        m_page->OnPageSelected(MenuPageContext::Title, false);
        m_gameScene->addChild(m_page);
    }

    // Each button stands at (100, 100), where the tests tap; its click widget of 200 units is 40
    // points wide.
    C_UXElement* addButton(S_UXElement desc) {
        desc.fileName = "button.csb";
        auto* button = new C_UXElement(desc);
        button->setPosition({100, 100});
        m_page->addChild(button);
        return button;
    }

    BaseMenuPage* m_page = nullptr;
};

// The variant is chosen in the constructor from m_realAspect, which is smaller for a wide screen:
// 1 / 1.5 counts as wide, 0.75 as narrow. A part of the name is enough to mark a node. Where both
// flags are set or both words occur, wide wins.
TEST_F(C_UXElementTest, TheScreensShapeChoosesTheVariant) {
    writeLayout("a.csb", {entry(1, Kind::Node, "buttons_wide"), entry(1, Kind::Node, "narrow"),
                          entry(1, Kind::Node, "wide_and_narrow"), entry(1, Kind::Node, "always")});
    const struct {
        bool wideScreen, forceWide, forceNarrow, showsWide;
    } cases[] = {
        {true, false, false, true}, {false, false, false, false}, {true, false, true, false},
        {true, true, true, true},   {false, true, false, true},
    };
    // This value is shared with other tests, so it is put back at the end. An ASSERT in the loop
    // would return before that.
    const float aspect = ScreenUtils::m_realAspect;
    for (const auto& c : cases) {
        ScreenUtils::m_realAspect = c.wideScreen ? 1 / 1.5f : 0.75f;
        S_UXElement desc("a.csb");
        desc.forceWide = c.forceWide;
        desc.forceNarrow = c.forceNarrow;
        const auto* element = new C_UXElement(desc);
        EXPECT_EQ(element->FindChild("buttons_wide")->isVisible(), c.showsWide);
        EXPECT_EQ(element->FindChild("narrow")->isVisible(), !c.showsWide);
        EXPECT_EQ(element->FindChild("wide_and_narrow")->isVisible(), c.showsWide);
        EXPECT_TRUE(element->FindChild("always")->isVisible());
    }
    ScreenUtils::m_realAspect = aspect;
}

TEST_F(C_UXElementTest, AToggleReportsItsNewState) {
    std::vector<bool> states;
    S_UXElement desc;
    desc.clickMode = 1;
    desc.onClick = [&](C_UXElement*, bool active) { states.push_back(active); };
    C_UXElement* button = addButton(desc);
    tap({100, 100});
    EXPECT_TRUE(button->GetActive());
    tap({100, 100});
    EXPECT_EQ(states, std::vector<bool>({true, false}));
}

TEST_F(C_UXElementTest, NothingReactsOnAPageThatIsCovered) {
    int presses = 0, clicks = 0;
    S_UXElement desc;
    desc.onPress = [&](C_UXElement*, bool) { ++presses; };
    desc.onClick = [&](C_UXElement*, bool) { ++clicks; };
    addButton(desc);
    m_page->OnPageDeselected();
    tap({100, 100});
    m_page->OnPageSelected(MenuPageContext::Title, true);
    InputLocker::m_locked = true;
    tap({100, 100});
    EXPECT_EQ(presses + clicks, 0);
    InputLocker::m_locked = false;
    // Unlocked, the same tap works, so the silence before was not due to a missed button.
    tap({100, 100});
    EXPECT_EQ(presses, 1);
    EXPECT_EQ(clicks, 1);
}

// A popup that opens under a finger must not leave the button pressed.
TEST_F(C_UXElementTest, TheLookComesBackWhateverHappensMeanwhile) {
    // A track names its node by the index in entries, here 1 for body. The frame of the active
    // section doubles its scale, which makes the pressed look measurable.
    LayoutFile file;
    file.entries = {entry(0, Kind::Node, ""), entry(1, Kind::Node, "body"),
                    entry(1, Kind::Widget, "click", {}, {200, 200})};
    file.sections = {{"normal", 0, 0}, {"active", 1, 1}};
    Timeline::Key normal, active;
    normal.value = {1, 1};
    active.frame = 1;
    active.value = {2, 2};
    file.tracks = {{1, Timeline::Property::Scale, {normal, active}}};
    // The temporary stream is closed at the end of this statement, so the file is complete before
    // the element loads it.
    std::ofstream(m_folder / "a.csb", std::ios::binary) << file.write();
    S_UXElement desc("a.csb");
    desc.onClick = [](C_UXElement*, bool) { FAIL(); };
    // Keeps the element, and with it body, alive after removeFromParent().
    const RefPtr<C_UXElement> button(new C_UXElement(desc));
    button->setPosition({100, 100});
    m_page->addChild(button);
    const Node* body = button->FindChild("body");

    touch(Phase::Began, {100, 100});
    EXPECT_EQ(body->getScale(), 2);
    // The page is covered between press and release: the look must return, and onClick must stay
    // silent.
    m_page->OnPageDeselected();
    touch(Phase::Ended, {100, 100});
    EXPECT_EQ(body->getScale(), 1);

    m_page->OnPageSelected(MenuPageContext::Title, true);
    touch(Phase::Began, {100, 100});
    EXPECT_EQ(body->getScale(), 2);
    button->removeFromParent();
    EXPECT_EQ(body->getScale(), 1);
    touch(Phase::Ended, {100, 100});
}

// Draining the deferred releases can destroy the element while its own click is still being
// handled. Code that runs after the callback must not count on it.
TEST_F(C_UXElementTest, AClickMayTakeTheElementAway) {
    S_UXElement desc;
    desc.onClick = [&](C_UXElement* element, bool) {
        element->removeFromParent();
        drainDeferredReleases();
    };
    addButton(desc);
    tap({100, 100});
    EXPECT_EQ(m_page->getChildren().size(), 1u);  // The page's menu.
}

TEST_F(C_UXElementTest, TextsFitTheirPlaceholder) {
    // In layout units: 100 points wide.
    writeLayout("high.csb", {entry(1, Kind::Widget, "label", {}, {500, 0})});
    const RefPtr<C_UXElement> button(new C_UXElement(S_UXElement("high.csb")));
    button->SetLabelString("12345678 12345678");
    const Label* label = button->GetLabel();
    // 17 characters of 10 points do not fit into 100, so they wrap at the space. A placeholder of
    // height 0 sets no limit, and the scale stays 1.
    EXPECT_EQ(label->getLineCount(), 2);
    EXPECT_EQ(label->getScale(), 1);
    button->SetLabelString("1234567890123456");  // One word cannot be wrapped.
    // A word of 160 points is scaled by 100 / 160 = 0.625.
    EXPECT_NEAR(label->getContentSize().width * label->getScale(), 100, 0.01f);
    EXPECT_EQ(button->GetLabel(), label);
    button->SetLabelString("unknown", "text", "");

    writeLayout("low.csb", {entry(1, Kind::Widget, "label", {}, {500, 100})});  // One line high.
    auto* low = new C_UXElement(S_UXElement("low.csb"));
    low->SetLabelString("12345678 12345678");
    EXPECT_LE(low->GetLabel()->getContentSize().width * low->GetLabel()->getScale(), 100);
    EXPECT_LE(low->GetLabel()->getContentSize().height * low->GetLabel()->getScale(), 21);

    auto right = entry(1, Kind::Widget, "label", {}, {500, 100});
    right.anchor = {1, 0.5f};
    writeLayout("right.csb", {right});
    S_UXElement desc("right.csb");
    desc.textId = 1;
    const auto* element = new C_UXElement(desc);
    // The anchor (1, 0.5) in a placeholder of 100 by 20 points gives (100, 10), and it also leads
    // to right alignment.
    EXPECT_EQ(element->GetLabel()->getPosition(), Vec2(100, 10));
    EXPECT_EQ(element->GetLabel()->getAnchorPoint(), Vec2(1, 0.5f));
    EXPECT_EQ(element->GetLabel()->getAlignment(), TextAlignment::Right);
}

}  // namespace game
