/*
 * Takes a test from the title menu to the adventure map and back to the menu. The progress is
 * wiped once the menu stands, so a test calls complete first and openMap after it to see its
 * levels on the map. The accessors of the map work only while an AdventureScene is running.
 */
#pragma once

#include "Game/Core/App/LevelManager.h"
#include "Game/Data/GameProgress.h"
#include "Game/Menu/Adventure/AdventureScene.h"
#include "Game/Menu/Adventure/FlagSprite.h"
#include "Game/Menu/Adventure/MapLayer.h"
#include "Game/Menu/MenuScene.h"
#include "Tests/Support/RunningGame.h"

namespace game {

// The title menu of a player who has completed no level yet.
class AdventureGame : public RunningGame {
protected:
    using Phase = engine::InputDispatcher::Phase;

    void SetUp() override {
        RunningGame::SetUp();
        ASSERT_TRUE(reaches<MenuScene>());
        GameProgress::GetInstance()->ResetProgress();
    }

    void TearDown() override {
        LevelManager::GetInstance()->ShowMenu(0);
        frame(2);
        ASSERT_TRUE(reaches<MenuScene>());
    }

    template <class T>
    bool reaches() {
        const bool isThere = waitFor([this] { return isScene<T>(); });
        // One more frame lets the new scene run before the test touches it.
        frame();
        return isThere;
    }

    // The first levels, each with these star bits. The next one is newly opened.
    static void complete(int count, unsigned stars) {
        for (int level = 0; level < count; ++level) {
            // Each set bit of the stars is one star: 0b101 gives two.
            GameProgress::GetInstance()->SaveLevel(
                level, {.state = LevelState::Completed, .score = 1234, .quest = stars});
        }
    }

    void openMap() {
        AdventureScene::Load();
        // The map may be open already. These frames let the change begin, or the wait could end at
        // once on the old scene.
        frame(2);
        ASSERT_TRUE(reaches<AdventureScene>());
    }

    AdventureScene* getMapScene() const { return dynamic_cast<AdventureScene*>(getScene()); }
    const std::vector<FlagSprite*>& getFlags() const { return getMapScene()->GetMapLayer()->GetFlags(); }
    engine::Vec2 placeOf(int level) const { return getFlags().at(level)->convertToWorldSpace({0, 20}); }
};

}  // namespace game
