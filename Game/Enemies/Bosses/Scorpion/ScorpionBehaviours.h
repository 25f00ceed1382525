#pragma once

#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/EnemyBehaviours.h"

namespace game {

class Scorpion;

// Chooses between the sting and the two slams.
class ScorpionAttack : public StandardAttack {
public:
    static constexpr AnimationCategory Sting = AnimationCategory::ZoneAttack1;
    static constexpr AnimationCategory FirstSlam = AnimationCategory::ZoneAttack2;
    static constexpr AnimationCategory SecondSlam = AnimationCategory::ZoneAttack3;
    // Seconds that a hit hero lies on the ground. By them a blow is known later on.
    static constexpr float StingStrength = 1, FirstSlamStrength = 2, SecondSlamStrength = 2.1f;

    // The attacks are the three above.
    ScorpionAttack(Scorpion* scorpion, const std::vector<EnemyAttackType*>& attacks);

    // A slam stays due until one is made.
    void SetSpecialDue(bool due) { m_specialDue = due; }

protected:
    EnemyAttackType* ChooseAttack() const override;

private:
    // Null unless he has it and it suits the blow at hand.
    EnemyAttackType* FindSuitable(AnimationCategory category) const;

    Scorpion* const m_scorpion;
    mutable bool m_specialDue = false;
};

// Sting or slam: both pass under a hero who has jumped.
class ScorpionSpecialAttack : public MeleeAttackType {
public:
    using MeleeAttackType::MeleeAttackType;
    bool OnBeforeHit(const AttackDataPtr& attack) override;
};

// He flinches, but neither stops nor strikes back.
class ScorpionHit : public EnemyBehaviour {
public:
    using EnemyBehaviour::EnemyBehaviour;
    void OnEnter(const std::shared_ptr<void>& data) override;

private:
    void animation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
};

}  // namespace game
