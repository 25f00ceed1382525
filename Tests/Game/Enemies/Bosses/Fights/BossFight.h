#pragma once

#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>
#include <fnmatch.h>

#include "Game/Core/World/CollisionCategory.h"
#include "Game/Enemies/Bosses/Boss.h"
#include "Game/Pickables/Immortality.h"
#include "Tests/Support/Interruptions.h"

// Fights with bosses. Nobody plays: the hero runs and takes what comes, but picks nothing up: a heart
// or a shield would change what a blow costs him.
class BossFight : public InterruptedLevel {
protected:
    // In Survival, at level 1: from level to level until it is his turn.
    void Meet(game::BossType type) {
        for (int i = 0; i < 8 && m_controller.GetBossType() != type; ++i) Start([this] { RequestLevel(); });
        ASSERT_EQ(m_controller.GetBossType(), type);
        m_controller.PrepareBoss();
        RunUpToBoss();
    }
    // His level of the Adventure.
    static void RequestLevelOf(game::BossType type) {
        using enum game::BossType;
        const char* level = type == Minotaurus       ? "levels/L09.xml"
                            : type == GoblinCarriage ? "levels/L19.xml"
                            : type == ElectricEye    ? "levels/L29.xml"
                                                     : "levels/L39.xml";
        game::LevelManager::GetInstance()->RunLevel(level, game::LoaderContinueRun);
    }
    void RunUpToBoss() {
        LetPass(game::CollisionCategory::Pickable, true);
        ASSERT_TRUE(Endure([] { return GetBoss() && GetLead() < 300; }));
    }

    // Like waitFor, but the hero's wounds heal at once.
    bool Endure(const std::function<bool()>& condition) {
        return waitFor([&] {
            Heal();
            return condition();
        });
    }

    // Things of this category go through the hero, or touch him again.
    static void LetPass(uint16_t category, bool pass) {
        for (b2Fixture* part = GetHero()->GetBody()->GetFixtureList(); part; part = part->GetNext()) {
            b2Filter filter = part->GetFilterData();
            filter.maskBits = pass ? filter.maskBits & ~category : filter.maskBits | category;
            if (filter.categoryBits == game::CollisionCategory::Hero) part->SetFilterData(filter);
        }
    }

    // He is whole, and mortal.
    static void Heal() {
        game::GameData::GetInstance()->ResetHealth();
        game::Immortality::ResetImmortality();
    }

    // A blow from above that no guard stops.
    void Strike(int damage) {
        m_sword.damage = damage;
        auto attack = std::make_shared<game::AttackData>();
        attack->target = GetBoss();
        attack->attacker = &m_sword;
        const engine::Vec2 place = GetHero()->getPosition();
        GetHero()->setPositionY(GetBoss()->getPositionY() + 40);
        GetBoss()->OnHit(&m_sword, attack);
        GetHero()->setPosition(place);
    }

    // The eye answers three hits with its ray; left alone it may take minutes.
    void ProvokeRay() {
        if (Shows("electric_eye_idle")) Strike(0);
    }

    // The hero has run his distance.
    static void LetEscape() {
        game::GameData* run = game::GameData::GetInstance();
        run->SetDistance(GetHero()->getPositionX() + 100 * GetBoss()->GetKillDistance());
        m_controller.UpdateBossDistance();
        ASSERT_TRUE(m_controller.IsBossFailed());
    }

    static game::Boss* GetBoss() { return m_controller.GetCurrentBoss(); }
    static float GetLead() { return GetBoss()->getPositionX() - GetHero()->getPositionX(); }
    // The pose is a pattern as for file names.
    static bool Shows(const char* pose, int fromFrame = 0) {
        return GetBoss() && fnmatch(pose, GetBoss()->m_figure->m_config.name.c_str(), 0) == 0 &&
               GetBoss()->m_figure->m_config.frame >= fromFrame;
    }

    static inline game::GameController& m_controller = game::GameController::m_instance;

private:
    struct Sword : game::IAttacker {
        int GetDamage() override { return damage; }
        engine::Vec2 GetPosition() override { return {}; }
        bool IsUnblockable() override { return true; }
        std::optional<b2Vec2> GetHitImpulse(const game::AttackData&, bool) override { return {}; }
        int damage = 0;
    } m_sword;
};
