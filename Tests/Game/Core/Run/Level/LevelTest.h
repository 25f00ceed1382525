/*
 * Gives tests a real level to play in and brings the game back to the title afterwards. `SetUp`
 * waits for the title and resets the run, and a test then starts a level and waits until it is
 * both the current level and the scene. `fly` moves the hero quickly to something far ahead while
 * the level goes on updating around him.
 */
#pragma once

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/App/Loader.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/MenuScene.h"
#include "Tests/Support/RunningGame.h"

// Real levels, begun without the shop before them.
class LevelTest : public RunningGame {
protected:
    void SetUp() override {
        RunningGame::SetUp();
        ASSERT_TRUE(waitFor([this] { return isScene<game::MenuScene>(); }));
        game::GameData::GetInstance()->StartGame(false);
    }
    void TearDown() override {
        // Lets a test call this itself between rounds: the call at its end then finds the title
        // and does nothing.
        if (isScene<game::MenuScene>()) return;
        game::LevelManager::GetInstance()->ShowMenu(0);
        EXPECT_TRUE(waitFor([this] { return isScene<game::MenuScene>(); }));
    }

    void startSurvival(game::EnvironmentIndex environment = game::EnvironmentIndex::City,
                       int flags = game::LoaderContinueRun) {
        game::LevelManager::GetInstance()->RunSurvival(environment, flags);
        ASSERT_TRUE(waitForLevel());
    }
    // Until the fade into the level is over.
    bool waitForLevel() {
        return waitFor([this] { return getLevel() && getScene() == getLevel(); });
    }

    static game::LevelBase* getLevel() { return game::LevelManager::GetInstance()->GetCurrentLevel(); }
    static game::Character* getHero() { return m_controller.GetCharacter(); }

    // Carries the hero through the air, past everything, until something has come true. False when it has
    // not after so many metres.
    bool fly(float metres, const std::function<bool()>& condition) {
        b2Body* body = getHero()->GetBody();
        // Taken once, so that he keeps one height instead of climbing 8 metres more with every
        // step.
        const float height = body->GetPosition().y + 8;
        // Each step moves him 200 points and counts as 2 metres, so 300 metres take at most 150
        // frames.
        for (float way = 0; way < metres; way += 2) {
            if (condition()) return true;
            const engine::Vec2 place = getHero()->getPosition() + engine::Vec2(200, 0);
            body->SetTransform({game::ScreenUtils::ScreenToPhysics(place).x, height}, 0);
            // Otherwise the speed of his fall would build up from frame to frame.
            body->SetLinearVelocity({0, 0});
            getLevel()->GetCamera()->setPosition(place.x - 100, 0);
            game::GameData::GetInstance()->ResetHealth();
            frame();
        }
        // The last frame may have made it true after the check in the loop.
        return condition();
    }

    static inline game::GameController& m_controller = game::GameController::m_instance;
};
