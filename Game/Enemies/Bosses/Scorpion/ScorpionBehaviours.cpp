/*
 * Picks the scorpion's next blow, judges at the moment of impact whether it lands, and lets him
 * flinch when he is hit. The chooser writes its choice into the attack record: the ragdoll time
 * marks the blow, and a slam cannot be blocked. The flinch leaves its state by one of two ways, to
 * the ragdoll or back to idle.
 */
#include "Game/Enemies/Bosses/Scorpion/ScorpionBehaviours.h"

#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Enemies/Bosses/Scorpion/Scorpion.h"

namespace game {

namespace {

constexpr float SafeHeight = 50;  // Points above the scorpion's feet.

}  // namespace

// --- ScorpionAttack ---

ScorpionAttack::ScorpionAttack(Scorpion* scorpion, const std::vector<EnemyAttackType*>& attacks)
    : StandardAttack(scorpion, attacks), m_scorpion(scorpion) {}

EnemyAttackType* ScorpionAttack::ChooseAttack() const {
    AttackData& data = *GetData();
    m_scorpion->SetStamina(0);
    if (m_specialDue) {
        const bool first = RandomNumbers::Integer(0, 101) < 51;
        // A slam that does not suit is not swapped for the other: he stings, and the slam stays
        // due for the next choice.
        if (EnemyAttackType* slam = FindSuitable(first ? FirstSlam : SecondSlam)) {
            m_specialDue = false;
            data.unblockable = true;
            data.ragdollTime = first ? FirstSlamStrength : SecondSlamStrength;
            m_scorpion->SetSpecialActive(true);
            return slam;
        }
    }
    m_scorpion->SetSpecialActive(false);
    EnemyAttackType* sting = FindSuitable(Sting);
    if (sting) data.ragdollTime = StingStrength;
    m_scorpion->AimSting();
    return sting;
}

EnemyAttackType* ScorpionAttack::FindSuitable(AnimationCategory category) const {
    for (const auto& attack : GetAttacks())
        if (attack->GetAnimationCategory() == category && attack->IsSuitable(*GetData())) return attack.get();
    return nullptr;
}

// --- ScorpionSpecialAttack ---

bool ScorpionSpecialAttack::OnBeforeHit(const AttackDataPtr& attack) {
    const auto* scorpion = static_cast<const Scorpion*>(attack->attacker);
    SoundManager* sounds = SoundManager::GetInstance();
    // The claws come down on the ground, whoever stands there.
    if (m_category == ScorpionAttack::FirstSlam) sounds->Play("scorpion_attack_a2");
    if (m_category == ScorpionAttack::SecondSlam) {
        sounds->Play("scorpion_attack_c2");
        scorpion->ShakeCamera(0.3f, 5);
    }
    // The test comes after the slams' sound and shake, which a jump does not silence. A hero 60
    // points up is spared, one at exactly 50 is still hit.
    if (attack->target->getPositionY() - scorpion->getPositionY() > SafeHeight) return false;
    if (m_category == ScorpionAttack::Sting) sounds->Play("scorpion_attack_b2");
    return true;
}

// --- ScorpionHit ---

void ScorpionHit::OnEnter(const std::shared_ptr<void>& data) {
    const auto* attack = static_cast<const AttackData*>(data.get());
    // The record may be null, since CheckAdjacentForHit passes none. The ragdoll is delayed
    // because this runs while the hit state is still being entered.
    if (attack && attack->ragdollTime > 0) {
        m_enemy->DelayTransitTo(CharacterStateId::Ragdoll, data);
        return;
    }
    m_enemy->PlayAnimation(AnimationCategory::Hit, FTCPlayFlags::KeepIfPlaying, 0.2f)
        ->AnimationEnded.Subscribe<ScorpionHit, &ScorpionHit::animation_AnimationEnded>(this);
}

void ScorpionHit::animation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    m_enemy->TransitTo(CharacterStateId::BattleIdle);
}

}  // namespace game
