#pragma once

#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblinAttacker.h"
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblinCoach.h"
#include "Game/Enemies/Bosses/GoblinCarriage/GoblinCarriage.h"
#include "Tests/Game/Enemies/Bosses/Fights/BossFight.h"

// A Survival run in which the hero has just caught up with the cart.
// Until a test makes him mortal, bombs pass through him and his wounds heal.
class CartFight : public BossFight {
protected:
    using Driving = game::GoblinCarriage::StateId;
    using State = game::CharacterStateId;

    void SetUp() override {
        BossFight::SetUp();
        MeetCart();
    }

    void MeetCart() {
        game::RandomNumbers::Seed(1);
        Meet(game::BossType::GoblinCarriage);
        SetMortal(false);
    }

    static game::GoblinCarriage* GetCart() { return dynamic_cast<game::GoblinCarriage*>(GetBoss()); }
    static int GetHealth() { return game::GameData::GetInstance()->GetHealth(); }
    static bool IsHero(State state) { return GetHero()->GetStateId() == state; }
    static bool IsCart(Driving state) { return GetCart()->GetDrivingState() == state; }

    void SetMortal(bool mortal) {
        m_immortal = !mortal;
        LetPass(game::CollisionCategory::Projectile, !mortal);
        Heal();
    }

    template <class Condition>
    bool Within(float seconds, Condition condition) {
        for (int i = 0; i < int(seconds * 60) && !condition(); ++i) {
            if (m_immortal) Heal();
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
    // Until the ogre fights on foot, no bomb is left and the hero is up again.
    void Crash() {
        Kill(GetCart()->GetThrower());
        Kill(GetCart()->GetCoach());
        ASSERT_TRUE(Within(1, [] { return IsHero(State::Ragdoll); }));
        ASSERT_TRUE(Within(13, [] { return game::RangedAttackType::m_totalProjectiles == 0; }));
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
