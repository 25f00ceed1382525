#pragma once

#include "Engine/Audio/Audio.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/Popups/PopupWindow.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Tests/Support/RunningLevel.h"

// What can break into a run at any moment. Each fails the test when a sound goes on that shouldn't; the
// sanitizers find what else is left behind.
class InterruptedLevel : public RunningLevel {
protected:
    void SetUp() override {
        RunningLevel::SetUp();
        // A game without a window opens no sound device, and without one no loop is ever listed.
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        engine::Audio::getInstance().open();
    }

    // The pause menu opens and closes.
    void Pause() {
        OpenPauseMenu();
        ExpectSilence();
        ClosePauseMenu();
    }

    // From the pause menu to the shop and back: the level leaves the stage and enters it again.
    void VisitShop() {
        OpenPauseMenu();
        game::LevelManager* levels = game::LevelManager::GetInstance();
        game::ShopScene::m_instance->Setup(game::MenuPageContext::NeedCrystals, levels->GetEnvironment(), -1);
        levels->ShowShop();
        ASSERT_TRUE(waitFor([this] { return isScene<game::ShopScene>(); }));
        frame(60);
        ExpectSilence();
        pressBack();
        ASSERT_TRUE(waitFor([this] { return isScene<game::LevelBase>(); }));
        frame(40);
        ExpectSilence();
        ClosePauseMenu();
    }

    // Once a run: he is struck dead and pays for another life.
    void DieAndRevive() {
        game::Inventory::GetInstance()->AddProduct(game::EProducts::Crystals, 5000);
        Die();
        ASSERT_TRUE(GetLevel()->GetPopup());
        GetLevel()->GetPopup()->CloseWithResult(game::PopupResultEnum::Crystals);
        EXPECT_TRUE(waitFor([] { return !game::GameData::GetInstance()->IsDead(); }));
    }

    // He is struck dead and declines; the end menu stays open.
    void DieForGood() {
        Die();
        if (game::PopupWindow* offer = GetLevel()->GetPopup())
            offer->CloseWithResult(game::PopupResultEnum::Cancel);
        ASSERT_TRUE(waitFor([] { return GetLevel()->IsEndMenuShown(); }));
        frame(40);
        ExpectSilence();
    }

    // By the pause menu or the end menu, until the hero of the new run is running.
    void Restart() {
        if (!GetLevel()->IsInGameMenuShown()) OpenPauseMenu();
        game::LevelManager::GetInstance()->RestartLevel();
        game::PauseManager::m_instance.ResumeGame();
        ASSERT_TRUE(waitFor([this] { return isScene<game::ShopScene>(); }));
        ExpectSilence();
        Start([] { game::ShopScene::m_instance->m_onClose.Raise(nullptr, game::EventArgs()); });
    }

    static void ExpectSilence() {
        EXPECT_EQ(engine::Audio::getInstance().getLoopingEffects(), std::vector<std::string>());
    }

private:
    void OpenPauseMenu() {
        pressBack();
        ASSERT_TRUE(GetLevel()->IsInGameMenuShown());
    }
    void ClosePauseMenu() {
        m_host.key(BackKey, true);
        m_host.key(BackKey, false);
        ASSERT_TRUE(waitFor([] { return !game::GameController::m_instance.IsPaused(); }));
    }

    // Until the run asks what comes next.
    void Die() {
        struct Fate : game::IAttacker {
            int GetDamage() override { return 100000; }
            engine::Vec2 GetPosition() override { return {}; }
            bool IsUnblockable() override { return true; }
            std::optional<b2Vec2> GetHitImpulse(const game::AttackData&, bool) override { return {}; }
        };
        static Fate fate;
        auto blow = std::make_shared<game::AttackData>();
        blow->target = GetHero();
        blow->attacker = &fate;
        blow->zone = game::Zone::DefaultZone();
        game::GameData::GetInstance()->SetImmortal(false);
        GetHero()->OnHit(&fate, blow);
        ASSERT_TRUE(waitFor([] { return GetLevel()->GetPopup() || GetLevel()->IsEndMenuShown(); }));
        frame(40);
        ExpectSilence();
    }
};
