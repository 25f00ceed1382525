/*
 * Checks what the layer over the game shows for gains, lessons and the count-down. Each test gets
 * a fresh UserInterfaceLayer in the game scene, calls its methods directly and lets a number of
 * frames pass, since notices and prompts come and go with time. The helpers then read the direct
 * children of the layer back by their type.
 */
#include <algorithm>

#include "Engine/Scene/Label.h"
#include "Game/InGame/TouchIndicator.h"
#include "Game/InGame/UserInterfaceLayer.h"
#include "Game/Menu/Items/LabelSprite.h"
#include "Tests/Support/GameStage.h"

using namespace engine;

namespace game {

class UserInterfaceLayerTest : public GameStage {
protected:
    void SetUp() override {
        GameStage::SetUp();
        addFrame("buttons/btn_pause_off.png", 40, 40);
        m_hud = UserInterfaceLayer::create();
        m_gameScene->addChild(m_hud);
    }

    // Texts of the visible direct children of a kind, in order.
    template <typename Kind, typename GetLabel>
    std::vector<std::string> getTexts(GetLabel getLabel) const {
        std::vector<std::string> texts;
        // Only direct children are looked at, so a label that lies deeper, inside another node, is
        // not listed.
        for (Node* child : m_hud->getChildren()) {
            const auto* node = dynamic_cast<Kind*>(child);
            if (node && node->isVisible()) texts.push_back(getLabel(node)->getText());
        }
        return texts;
    }
    std::vector<std::string> getNotices() const {
        return getTexts<LabelSprite>([](const LabelSprite* notice) { return notice->GetValueLabel(); });
    }
    std::vector<std::string> getLabels() const {
        return getTexts<Label>([](const Label* label) { return label; });
    }
    long countIndicators() const {
        const auto& children = m_hud->getChildren();
        // Unlike the texts, indicators are counted whether they are visible or not, so a hidden
        // leftover would be noticed.
        return std::count_if(children.begin(), children.end(),
                             [](Node* child) { return dynamic_cast<TouchIndicator*>(child); });
    }

    using Texts = std::vector<std::string>;
    UserInterfaceLayer* m_hud = nullptr;
};

TEST_F(UserInterfaceLayerTest, GainsOfOneKindWaitForEachOther) {
    m_hud->ShowCrystalsNotification(5);
    m_hud->ShowCrystalsNotification(7);
    m_hud->ShowHealingNotification(50);
    // At 60 frames a second 140 frames are 2.33 s and 150 are 2.5 s, so the start at 2.4 s lies
    // between the two looks.
    frame(140);
    EXPECT_EQ(getNotices(), Texts());
    frame(10);  // 2.4 s after the run has begun.
    // The healing doesn't wait for the crystals, but the second gain of crystals waits for the
    // first.
    EXPECT_EQ(getNotices(), Texts({"+5", "+50"}));
    frame(146);
    EXPECT_EQ(getNotices(), Texts({"+7", "+50"}));
    frame(200);
    EXPECT_EQ(getNotices(), Texts());
}

TEST_F(UserInterfaceLayerTest, LongGainsKeepClearOfTheirNeighbours) {
    m_hud->ShowCrystalsNotification(100000);
    m_hud->ShowScoreNotification(100000);
    m_hud->ShowHealingNotification(50);
    frame(180);  // At their largest.
    ASSERT_EQ(getNotices().size(), 3u);
    float taken = 0;
    for (Node* child : m_hud->getChildren()) {
        const auto* notice = dynamic_cast<LabelSprite*>(child);
        if (!notice) continue;
        EXPECT_GT(notice->getPositionX(), taken);
        // The right edge of this notice in the layer: at position 100, with a label that ends at
        // 40 and a scale of 1.5, it is 160. The next child has to start beyond it, so the notices
        // must be children in order from left to right.
        taken =
            notice->getPositionX() + notice->GetValueLabel()->getBoundingBox().getMaxX() * notice->getScale();
    }
}

TEST_F(UserInterfaceLayerTest, ALessonShowsItsPromptAndReplacesItsHints) {
    const TutorialPhase stand{3, ""}, attack{4, ""};
    m_hud->TutorialPhaseStart(stand);
    // The repeated checkpoint must replace its hints: two indicators are expected below, not four.
    for (int i = 0; i < 2; ++i) m_hud->TutorialPhaseCheckpoint(stand, 0);
    frame(20);
    EXPECT_EQ(getLabels(), Texts({"PRESS TWO FINGERS TO STOP RUNNING!"}));
    EXPECT_EQ(countIndicators(), 2);
    m_hud->TutorialPhaseFinish(stand);
    frame(80);
    m_hud->TutorialPhaseStart(attack);
    m_hud->TutorialPhaseCheckpoint(attack, 0);
    frame(20);
    EXPECT_EQ(getLabels(), Texts({"TAP TO ATTACK AN ORC!"}));
    EXPECT_EQ(countIndicators(), 1);
}

TEST_F(UserInterfaceLayerTest, TheCountDownRoundsUpAndEnds) {
    m_hud->ShowResurrectionCountDown(2.01f);
    // 2.01 is rounded up to 3, and a time of 0 takes the label away at once, with no frame in
    // between.
    EXPECT_EQ(getLabels(), Texts({"START IN 3 SECONDS"}));
    m_hud->ShowResurrectionCountDown(0);
    EXPECT_EQ(getLabels(), Texts());
}

}  // namespace game
