/*
 * Fights staged in an arena check which attack a goblin picks by distance, what he wears and how
 * he looks as a ragdoll. The tests place him, run the game until a condition holds and then look
 * at health, projectiles and sprites. Until gives back less than its limit if the condition came
 * in time, so an ASSERT_LT ends a test whose first event never happened.
 */
#include <algorithm>

#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Tests/Support/Arena.h"

using namespace game;

class GoblinTest : public Arena {
protected:
    static int GetHealth() { return GameData::GetInstance()->GetHealth(); }
    // A hidden overlay does not count, so 0 can also mean that it is there but not shown.
    static int CountShownOverlays(Enemy* goblin, int id) {
        return int(std::ranges::count_if(goblin->m_figure->GetOverlays(), [id](const auto& overlay) {
            return overlay->id == id && overlay->sprite->isVisible();
        }));
    }
};

TEST_F(GoblinTest, FromAfarHisSpearKnocksTheHeroDown) {
    Enemy* goblin = AddEnemy(EnemyType::Goblin, 250);
    const int health = GetHealth();
    ASSERT_LT(Until(15, [] { return RangedAttackType::m_totalProjectiles > 0; }), 15);
    EXPECT_GT(goblin->getPositionX(), 100);
    EXPECT_EQ(GetHealth(), health) << "the throw itself hurts nobody";
    EXPECT_LT(Until(1.5f, [&] { return m_hero->IsRagdoll(); }), 1.5f);
    EXPECT_LT(GetHealth(), health);
}

TEST_F(GoblinTest, HisSpearOutlastsHisBody) {
    Enemy* goblin = AddEnemy(EnemyType::Goblin, 250);
    ASSERT_LT(Until(15, [] { return RangedAttackType::m_totalProjectiles > 0; }), 15);
    // The throw is already counted here, so the spear must end its flight, and the counter return
    // to 0, without a thrower.
    goblin->OnStartDisposing();
    EXPECT_LT(Until(5, [] { return RangedAttackType::m_totalProjectiles == 0; }), 5) << "it hangs in the air";
}

TEST_F(GoblinTest, UpCloseHeStabs) {
    Enemy* goblin = AddEnemy(EnemyType::Goblin, 55);
    const int health = GetHealth();
    ASSERT_LT(Until(15, [&] { return GetHealth() < health; }), 15);
    EXPECT_EQ(goblin->m_figure->m_config.name, "goblin_battle_attack_b");
    EXPECT_EQ(RangedAttackType::m_totalProjectiles, 0);
}

TEST_F(GoblinTest, TwoOfThreeWearAHelmetWhichTheChieftainsMarkReplaces) {
    constexpr int Mark = 0, Helmet = 1;
    int helmets = 0;
    for (int i = 0; i < 60; ++i) {
        Enemy* goblin = AddEnemy(EnemyType::Goblin, 500);
        helmets += CountShownOverlays(goblin, Helmet);
        goblin->SetChieftain();
        EXPECT_EQ(CountShownOverlays(goblin, Helmet), 0);
        EXPECT_EQ(CountShownOverlays(goblin, Mark), 1);
    }
    // Two thirds of 60 is 40. The standard deviation of such a count is about 3.7, so the range 28
    // to 52 leaves chance more than three of them.
    EXPECT_NEAR(helmets, 40, 12);
}

TEST_F(GoblinTest, HeFallsWithAnotherFace) {
    Enemy* goblin = AddEnemy(EnemyType::Goblin, 200);
    goblin->TransitTo(CharacterStateId::Ragdoll);
    EXPECT_EQ(goblin->m_figure->GetChildByName("enemy_goblin_head")->GetFrameName(),
              "Ragdoll/enemy_goblin_head.png");
}
