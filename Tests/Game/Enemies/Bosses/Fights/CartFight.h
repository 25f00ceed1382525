#pragma once

#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>

#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblinAttacker.h"
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblinCoach.h"
#include "Game/Enemies/Bosses/GoblinCarriage/GoblinCarriage.h"
#include "Tests/Support/Interruptions.h"

// A Survival run in which the hero has just caught up with the cart. He only runs, and picks nothing up.
// Until a test makes him mortal, bombs pass through him and his wounds heal.
class CartFight : public InterruptedLevel {
protected:
    using Driving = game::GoblinCarriage::StateId;
    using State = game::CharacterStateId;

    void SetUp() override {
        InterruptedLevel::SetUp();
        MeetCart();
    }

    void MeetCart() {
        using namespace game;
        GameController& controller = GameController::m_instance;
        // Survival draws each boss once before any comes again.
        for (int i = 0; i < 8 && controller.GetBossType() != BossType::GoblinCarriage; ++i) {
            GameData::GetInstance()->StartGame(false);
            Start(
                [] { LevelManager::GetInstance()->RunSurvival(EnvironmentIndex::City, LoaderContinueRun); });
        }
        RandomNumbers::Seed(1);
        controller.PrepareBoss();
        GetLevel()->GetGameLayer()->getParent()->setVisible(false);
        SetMortal(false);
        ASSERT_TRUE(Within(40, [] { return GetCart() && GetLead() > 0 && GetLead() < 320; }));
    }

    static game::GoblinCarriage* GetCart() {
        return dynamic_cast<game::GoblinCarriage*>(game::GameController::m_instance.GetCurrentBoss());
    }
    static float GetLead() { return GetCart()->getPositionX() - GetHero()->getPositionX(); }
    static int GetHealth() { return game::GameData::GetInstance()->GetHealth(); }
    static bool IsHero(State state) { return GetHero()->GetStateId() == state; }
    static bool IsCart(Driving state) { return GetCart()->GetDrivingState() == state; }

    void SetMortal(bool mortal) {
        using Category = game::CollisionCategory;
        m_immortal = !mortal;
        for (b2Fixture* part = GetHero()->GetBody()->GetFixtureList(); part; part = part->GetNext()) {
            b2Filter filter = part->GetFilterData();
            filter.maskBits &= ~(Category::Pickable | Category::Projectile);
            if (mortal) filter.maskBits |= Category::Projectile;
            if (filter.categoryBits == Category::Hero) part->SetFilterData(filter);
        }
        game::GameData::GetInstance()->ResetHealth();
    }

    template <class Condition>
    bool Within(float seconds, Condition condition) {
        for (int i = 0; i < int(seconds * 60) && !condition(); ++i) {
            if (m_immortal) game::GameData::GetInstance()->ResetHealth();
            frame();
        }
        return condition();
    }
    void Run(float seconds) {
        Within(seconds, [] { return false; });
    }

    // A blow of the hero's, from wherever he is.
    static void Strike(game::Enemy* enemy, int damage) {
        const float factor = (float(damage) + 0.5f) / float(GetHero()->GetDamage());
        enemy->OnHit(GetHero(), game::MakeKnockDown(GetHero(), enemy, factor, 0));
    }
    static void Kill(game::Enemy* enemy) { Strike(enemy, enemy->GetHealth()); }

    // He jumps whenever the cart is near, until he is on his way to the seat.
    void StartBoarding() {
        if (GetCart()->IsFirstPhase()) Kill(GetCart()->GetThrower());
        ASSERT_TRUE(Within(30, [] {
            if (IsHero(State::Move) && GetLead() < 162) GetHero()->TransitTo(State::Jump);
            return IsCart(Driving::Boarding);
        }));
    }
    void Board() {
        StartBoarding();
        ASSERT_TRUE(Within(1, [] { return IsCart(Driving::OnBoard); }));
    }
    // Until the ogre fights on foot and the hero is up again.
    void Crash() {
        Kill(GetCart()->GetThrower());
        Kill(GetCart()->GetCoach());
        ASSERT_TRUE(Within(1, [] { return IsHero(State::Ragdoll); }));
        ASSERT_TRUE(Within(10, [] { return IsHero(State::Move) || IsHero(State::BattleIdle); }));
    }
    // The hero has passed him.
    static void PutOgreBehind(float distance) {
        GetCart()->setPosition(GetHero()->getPositionX() - distance, GetCart()->getPositionY());
        GetCart()->SynchronizePhx();
    }

private:
    bool m_immortal = false;
};
