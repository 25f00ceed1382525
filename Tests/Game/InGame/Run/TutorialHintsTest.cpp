/*
 * Checks where the hints of the tutorial stand, and when they hide, while the button control is
 * switched on. RequestLevel changes that setting before it asks for the run, and the teardown
 * takes it back. The tests then call TutorialPhaseCheckpoint on the running level and compare
 * texts and boxes in the scene.
 */
#include "Game/Core/App/Loader.h"
#include "Game/Data/GameSettings.h"
#include "Game/InGame/TouchIndicator.h"
#include "Game/Menu/Items/TouchArea.h"
#include "Tests/Support/RunningLevel.h"

using namespace engine;
using namespace game;

// The tutorial with the buttons on the screen.
class TutorialHintsTest : public RunningLevel {
protected:
    void RequestLevel() override {
        GameSettings::GetInstance()->SetButtonControl(true);
        LevelManager::GetInstance()->RunSurvival(EnvironmentIndex::City, LoaderTutorial);
    }
    void TearDown() override {
        // The level goes first, so that it is taken down under the same setting it was started
        // with.
        RunningLevel::TearDown();
        GameSettings::GetInstance()->SetButtonControl(false);
    }

    template <class Kind>
    static void collect(const Node* node, std::vector<const Node*>& found) {
        // A hidden node ends the descent, because its children are not seen either, even if their
        // own flags say visible.
        if (!node->isVisible()) return;
        if (dynamic_cast<const Kind*>(node)) found.push_back(node);
        for (const Node* child : node->getChildren()) collect<Kind>(child, found);
    }
    template <class Kind>
    std::vector<const Node*> collect() const {
        std::vector<const Node*> found;
        collect<Kind>(getScene(), found);
        return found;
    }
};

TEST_F(TutorialHintsTest, TheWordsStandBetweenTheButtons) {
    const TutorialPhase block{5, ""};
    // Blocking has its button here; two fingers do nothing.
    const char* const texts[] = {"WELCOME TO VELDRITH!", nullptr, "NOW YOU ARE BLOCKING!",
                                 "WAIT FOR THE RIGHT MOMENT TO ATTACK!", "NOW ATTACK UNTIL ENEMY IS IDLE!"};
    for (int checkpoint = 0; checkpoint < 5; ++checkpoint) {
        // No call is made for checkpoint 0: its text has to be there from the start of the level.
        if (checkpoint > 0) GetLevel()->TutorialPhaseCheckpoint(block, checkpoint);
        EXPECT_FALSE(isShown("PRESS TWO FINGERS TO BLOCK!"));
        // Checkpoint 1 has no text of its own here, only the absence of the two-finger hint is
        // checked.
        if (!texts[checkpoint]) continue;
        const Label* label = find(texts[checkpoint]);
        ASSERT_TRUE(label) << texts[checkpoint];
        const Rect words = label->getBoundingBox();
        EXPECT_GE(words.getMinY(), 0);
        int buttons = 0;
        for (const Node* button : collect<TouchArea>()) {
            for (const Node* picture : button->getChildren()) {
                Rect place = picture->getBoundingBox();
                // The box of a picture is relative to its button, so it is moved by the position
                // of the button before it is compared with the words.
                place.origin += button->getPosition();
                EXPECT_FALSE(place.intersects(words)) << label->getText();
                ++buttons;
            }
        }
        EXPECT_GE(buttons, 4);
    }
}

TEST_F(TutorialHintsTest, TheyAreNotSeenBesideAMenu) {
    GetLevel()->TutorialPhaseCheckpoint({3, ""}, 0);
    // The second round shows that closing the menu brings the hints back and that they can be
    // hidden again.
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(isShown("WELCOME TO VELDRITH!"));
        EXPECT_EQ(collect<TouchIndicator>().size(), 1u);
        pressBack();
        EXPECT_TRUE(isShown("PAUSED"));
        EXPECT_FALSE(isShown("WELCOME TO VELDRITH!"));
        EXPECT_TRUE(collect<TouchIndicator>().empty());
        pressBack();
    }
}
