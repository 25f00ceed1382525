// The bombs that fall off the cart once the thrower is dead.

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Enemies/Bosses/GoblinCarriage/GoblinCarriage.h"
#include "Game/Enemies/Projectile.h"

namespace game {

namespace {

constexpr int GrenadeChance = 30;  // Per cent.

}  // namespace

void GoblinCarriage::InitRangedCart() {
    const auto makeAttack = [this](const char* frame, float gravityScale) {
        std::unique_ptr<ProjectileDef> bomb =
            std::make_unique<BombProjectile>(frame, BoxPart, 0.3f, 15, 2, -10, gravityScale, 10);
        auto attack =
            std::make_unique<RangedAttackType>(this, bomb, 150, 350, AnimationCategory::SpecialAttack1);
        attack->m_created.Subscribe<GoblinCarriage, &GoblinCarriage::OnProjectileCreate>(this);
        attack->m_hit.Subscribe<GoblinCarriage, &GoblinCarriage::OnProjectileHit>(this);
        return attack;
    };
    m_trapAttack = makeAttack(TrapFrame, 0.5f);
    m_grenadeAttack = makeAttack(GrenadeFrame, 0.6f);
    // Only grenades enter m_bombs, so only their attack needs to report the end of a projectile.
    m_grenadeAttack->m_destroyed.Subscribe<GoblinCarriage, &GoblinCarriage::OnProjectileDestroy>(this);
}

void GoblinCarriage::UpdateRangedCart(float dt) {
    // These conditions stop new bombs only. The calls below run regardless, so that what has
    // already fallen is still updated and removed.
    if (IsSecondPhase() && (m_state == StateId::Chase || m_state == StateId::Wait) &&
        m_hero->GetStateId() != CharacterStateId::Resurrection)
        UpdateVolley(dt);
    m_trapAttack->Update(dt);
    m_grenadeAttack->Update(dt);
    UpdateBombs(m_bombs, dt);
}

void GoblinCarriage::UpdateVolley(float dt) {
    // The limit is drawn anew each frame, so the gaps vary, and a bomb falls once the timer has
    // passed 1.5 s at the latest.
    if (m_volleyCount >= 1 && m_volleyTimer > RandomNumbers::Float(0, 1.5f)) {
        DropBomb();
        --m_volleyCount;
        m_volleyTimer = 0;
    }
    m_volleyTimer += dt;
    if (m_volleyCount == 0) {
        m_volleyCount = RandomNumbers::Integer(2, 6);
        // A timer below zero is the pause between volleys: from -3 it takes three seconds to reach
        // 0, and only then can the test above pass. Left at 0, the next volley would follow almost
        // at once.
        m_volleyTimer = -RandomNumbers::Float(2, 4);
    }
}

// A grenade that is drawn but not suitable gives way to a trap. If neither suits, nothing falls,
// yet UpdateVolley still counts the bomb as dropped.
void GoblinCarriage::DropBomb() {
    const AttackDataPtr attack = MakeAttackData(this, m_hero);
    if (RandomNumbers::Integer(0, 101) <= GrenadeChance && m_grenadeAttack->IsSuitable(*attack))
        m_grenadeAttack->OnBeforeHit(attack);
    else if (m_trapAttack->IsSuitable(*attack))
        m_trapAttack->OnBeforeHit(attack);
}

void GoblinCarriage::OnProjectileCreate(RangedAttackType* attack, const ProjectileArgs& args) {
    if (attack == m_grenadeAttack.get()) m_bombs.push_back(LightFuse(args.projectile));
}

void GoblinCarriage::OnProjectileHit(RangedAttackType*, const ProjectileArgs& args) {
    OnBombTouchesHero(m_bombs, args);
}

void GoblinCarriage::OnProjectileDestroy(RangedAttackType*, const ProjectileArgs& args) {
    // The BombInfo may outlive its grenade, so it has to let go of the pointer here. A projectile
    // that is not in the list is passed over.
    if (BombInfo* bomb = FindBomb(m_bombs, args.projectile)) bomb->ForgetProjectile();
}

std::unique_ptr<BombInfo> GoblinCarriage::LightFuse(Projectile* grenade) {
    return std::make_unique<BombInfo>(this, GetDamageFactor(BombDamage), grenade,
                                      RandomNumbers::Float(BombTimerMin, BombTimerMax));
}

void GoblinCarriage::UpdateBombs(BombList& bombs, float dt) {
    for (const auto& bomb : bombs) bomb->Update(dt);
    std::erase_if(bombs, [](const auto& bomb) { return bomb->IsDone(); });
}

}  // namespace game
