#pragma once

#include "Game/Enemies/Bosses/Boss.h"

namespace game {

class ParticleSystemSprite;

// A bull-headed giant. He fights like any enemy for some seconds, then runs ahead, paws the ground and
// charges at the hero, who must jump. A hero on his back, or behind him, brings the charging bull down.
class Minotaurus : public Boss {
public:
    static bool Register();
    Minotaurus(const BossDescriptor& descriptor, std::unique_ptr<BossContext> context);

    bool init() override;
    void UpdateObject(float dt) override;
    std::string GetObjectType() const override { return "Boss::Minotaurus"; }
    void PreSolve(PhxEntity* other, b2Contact* contact) override;
    std::shared_ptr<FTCSettings> CreateSettings() override;
    float GetAttackRange() override { return 60; }
    void OnHit(IAttacker* attacker, const AttackDataPtr& attack) override;
    std::optional<b2Vec2> GetHitImpulse(const AttackData& attack, bool killing) override;
    b2Vec2 GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone) override;
    void OnEnemyHit(const AttackDataPtr& attack, int damage, int healthLeft) override;
    void OnHitSound() override;
    void OnDieSound() override;
    void OnTauntSound() override;
    float GetWalkSpeed() override;
    float GetBaseWalkSpeed() override;
    bool IsOverrideFSM() override { return m_overrideTime > 0 || m_specialAttack || m_failed; }
    bool IsDisableBlocking() override { return m_specialAttack; }
    bool IsCollideHero() override { return !m_specialAttack; }
    void OnAttack(const AttackDataPtr& attack) override;
    void OnBossFailed() override;

private:
    enum class SpecialAttackPhase {
        Waiting,
        Withdraw,
        Withdrawing,
        Lurking,
        Preparing,
        ChargeStart,
        Charging
    };

    // One puff while he paws the ground; made on first use.
    struct PrepareEffect {
        ParticleSystemSprite* particles = nullptr;
        bool done = false;  // In the current preparation.
    };

    void UpdateSpecialAttack(float dt);
    void UpdateWaiting(float dt);
    void UpdateWithdrawing();
    void UpdateLurking();
    void UpdatePreparing();
    void StartCharge();
    void UpdateCharge();
    void TossHero();
    void EndSpecialAttack();
    void ReleaseHero();
    // The hero has run past him: he gives chase.
    void UpdateRunOver();
    void UpdateFailed(float dt);

    void PrepareAttackAnim_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void PrepareAttackAnim_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void HornsAnimation_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void HornsAnimation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void PlayRun();
    // At his walk speed, with the animation in step.
    void RunTowards(bool right);
    void ShowPrepareEffect(size_t index);

    float m_overrideTime = 0;                      // Seconds for which his behaviours rest.
    bool m_failed = false;                         // The hero has outrun him.
    float m_specialDelay = 0, m_specialTimer = 0;  // Seconds; a delay of 0 asks for a new one.
    bool m_specialAttack = false;
    SpecialAttackPhase m_phase = SpecialAttackPhase::Waiting;
    bool m_hornsStarted = false, m_hornsHitDone = false;  // Of the current charge.
    bool m_chargingRight = false;
    bool m_runOver = false;
    bool m_heroHeld = false;  // Once in each special attack.
    PrepareEffect m_prepareEffects[4];
};

}  // namespace game
