/*
 * Checks the layout of the quest panel in one language after another. Both tests start a run,
 * overwrite the shared LevelProgress with a time of 59 and build LevelQuests panels for it. One
 * compares the boxes of a panel's visible children at three moments, the other looks at the
 * characters in front of a colon. The language of the TextDb is shared as well, so the teardown
 * puts English back.
 */
#include "Game/Core/Run/GameData.h"
#include "Game/Data/LevelProgress.h"
#include "Game/InGame/LevelQuests.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Texts/TextDb.h"
#include "Tests/Support/RunningGame.h"

using namespace engine;
using namespace game;

class LevelQuestsTest : public RunningGame {
protected:
    void SetUp() override {
        RunningGame::SetUp();
        ASSERT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
    }
    void TearDown() override { TextDb::GetInstance()->SetLanguage(TextLanguage::English); }

    // No visible text touches another, or a mark or a star.
    static void expectRoom(const LevelQuests& quests) {
        std::vector<std::pair<const Node*, Rect>> seen;
        for (const Node* row : quests.getChildren()) {
            for (const Node* child : row->getChildren()) {
                // A child that is faded out keeps its box, so without this skip texts shown in
                // turn at one place would count as touching.
                if (child->getOpacity() == 0) continue;
                Rect box = child->getBoundingBox();
                // The box of a child is relative to its row. Adding the position of the row brings
                // all boxes into the space of the panel, so children of different rows can be
                // compared too.
                box.origin += row->getPosition();
                const auto* text = dynamic_cast<const Label*>(child);
                for (const auto& [other, place] : seen) {
                    const auto* otherText = dynamic_cast<const Label*>(other);
                    // Two pictures may overlap, as a star on a mark does; a pair counts only with
                    // a text in it.
                    if (!text && !otherText) continue;
                    EXPECT_FALSE(box.intersects(place))
                        << (text ? text->getText() : "a picture") << " touches "
                        << (otherText ? otherText->getText() : "a picture");
                }
                // Added after the comparison, so a child never meets itself and each pair is
                // checked once.
                seen.emplace_back(child, box);
            }
        }
    }
};

TEST_F(LevelQuestsTest, TheTextsOfAClearedLevelKeepClearOfEachOtherInEveryLanguage) {
    constexpr int Levels[] = {1, 2, 4, 5, 7};  // One for each kind of third quest.
    GameData::GetInstance()->StartGame(false);
    GameData::GetInstance()->GetLevelProgress() = {
        .time = 59,
        .threshold = 100,
        .quest = 7,
        .runQuestsMet = 7,
        .questPoints = {{LevelQuestState::Completed, 100},
                        {LevelQuestState::TimeQuest, 444},
                        {LevelQuestState::CustomQuest, 200}},
    };
    for (int language = 1; language < int(TextLanguage::Last); ++language) {
        TextDb::GetInstance()->SetLanguage(TextLanguage(language));
        std::vector<RefPtr<LevelQuests>> panels;
        for (const int level : Levels) {
            panels.emplace_back(make<LevelQuests>(level, true));
            panels.back()->UpdateUI(true);
            getScene()->addChild(panels.back());
        }
        // The first bonus is seen, then the other two, then none.
        for (const int frames : {90, 95, 120}) {
            // The counts add up: the panels are looked at 90, 185 and 305 frames after they joined
            // the scene.
            frame(frames);
            for (const auto& panel : panels) expectRoom(*panel);
        }
        for (const auto& panel : panels) panel->removeFromParent();
    }
}

TEST_F(LevelQuestsTest, ABlankPartsTheTimeFromItsWordsInEveryLanguage) {
    GameData::GetInstance()->StartGame(false);
    GameData::GetInstance()->GetLevelProgress() = {.time = 59};
    for (int language = 1; language < int(TextLanguage::Last); ++language) {
        TextDb::GetInstance()->SetLanguage(TextLanguage(language));
        const RefPtr<LevelQuests> quests(make<LevelQuests>(0, true));
        int times = 0;
        for (const Node* row : quests->getChildren()) {
            for (const Node* child : row->getChildren()) {
                const auto* label = dynamic_cast<const Label*>(child);
                const size_t colon = label ? label->getText().rfind(':') : std::string::npos;
                if (colon == std::string::npos) continue;
                // Two characters stand between the blank and the colon: in "X 00:59" the colon has
                // index 4 and the blank index 1.
                EXPECT_EQ(label->getText()[colon - 3], ' ') << label->getText();
                ++times;
            }
        }
        // Without this count the test would pass in a language where no colon is found.
        EXPECT_EQ(times, 2);
    }
}
