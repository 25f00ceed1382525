#pragma once

#include "Game/Enemies/Bosses/Boss.h"

namespace game {

class Feeler;
class RangedAttackType;
struct ProjectileArgs;

// A floating eye that flies ahead of the hero, now out of his reach, now within a jump. Its three feelers
// shoot homing stars, and fall off one by one as it takes damage. It sinks to the ground to fire a ray that
// no guard stops, and once a feeler is gone it lunges and bites.
//
// Its flight is in ElectricEye.cpp, its three weapons are in ElectricEyeAttacks.cpp.
class ElectricEye : public Boss {
public:
    enum class StateId { Hover, CloseHover, Ray, Bite, Leave };

    static bool Register();
    ElectricEye(const BossDescriptor& descriptor, std::unique_ptr<BossContext> context);
    ~ElectricEye() override;

    bool init() override;
    // The feelers are its siblings, and come and go with it.
    void onEnter() override;
    void onLeave() override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    std::string GetObjectType() const override { return "Boss::ElectrictEye"; }
    void CreatePhysics() override;
    std::shared_ptr<FTCSettings> CreateSettings() override { return FTCSettings::Load("electric_eye"); }
    float GetAttackRange() override { return 200; }
    void OnHit(IAttacker* attacker, const AttackDataPtr& attack) override;
    bool IsUnblockable() override { return IsFiring(); }
    b2Vec2 GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone) override;
    std::shared_ptr<OverlaySettings> GetOverlays(CharacterOverlayType type) override;
    void OnEnemyHit(const AttackDataPtr& attack, int damage, int healthLeft) override;
    Attacks GetAttacks() override;
    void OnDieSound() override;
    float GetWalkSpeed() override { return m_velocity.x; }
    float GetBaseWalkSpeed() override { return 3.3f; }
    int GetDamage() override;
    bool IsOverrideFSM() override { return true; }
    bool IsCausingBattleStand() override { return false; }
    void Retreat() override;
    void OnBossFailed() override;

    StateId GetFightState() const { return m_state; }
    // The dead ones too.
    const std::vector<engine::RefPtr<Feeler>>& GetFeelers() const { return m_feelers; }
    // The ray can be seen.
    bool IsFiring() const { return m_blast && m_blast->isVisible(); }

private:
    class RayProjectile;
    struct State;

    static constexpr BossProperty RayDamage{0}, FeelerPool{1}, StarDamage{2};

    // --- Flight ---

    static const State& GetState(StateId id);
    void UpdateVelocity(float dt);
    void KeepDistance(const State& state, float dt);
    void KeepHeight(const State& state, float dt);
    StateId FindNextState();
    // The state for a new ray.
    StateId ArmRay();
    void PlayIdle(float blend);
    void Animation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    bool IsHeroResurrecting() const;

    // --- Feelers ---

    void CreateFeeler(const engine::Vec2& offset);
    std::vector<Feeler*> GetLiveFeelers() const;
    int CountLiveFeelers() const;
    void FeelerUpdate(float dt);
    void HurtFeelers(int damage);

    // --- Ray ---

    void CreateBlast();
    void CreateRayTrigger();
    void RayAttackUpdate(float dt);
    bool CanStartRay() const;
    void StartRay();
    void RayAnimation_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void StretchBlast();
    void EndRay();
    // Before its time: without a cooldown.
    void CancelRay();
    void OnProjectileHit(RangedAttackType* attack, const ProjectileArgs& args);
    bool IsBusyWithRay() const { return m_rayActive || m_rayCooldown; }

    // --- Bite ---

    void UpdateMeleeAttack(float dt);
    float GetSquaredDistanceToHero() const;
    bool CanBite() const;
    void BiteAnimation_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void BiteAnimation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);

    StateId m_state = StateId::Hover;
    float m_stateTimer = 0, m_stateDuration = 0;  // Seconds.
    b2Vec2 m_velocity{0, 0};                      // Physics units per second.
    float m_lift = 0;                             // The vertical acceleration; it holds over a pit.
    int m_hitCount = 0;                           // Three hits are answered with the ray.

    std::vector<engine::RefPtr<Feeler>> m_feelers;
    int m_feelerPool = 0;     // The damage that the next feeler can still take.
    float m_feelerTimer = 0;  // Seconds since the last star.

    RangedAttackType* m_rayAttack = nullptr;  // The attack state's.
    engine::Sprite* m_blast = nullptr;        // A child.
    std::unique_ptr<PhxEntity> m_rayTrigger;  // Null until the first ray.
    engine::Vec2 m_triggerOffset;             // From the blast's root, in points.
    bool m_rayActive = false;                 // From the start of the charge to the end of the blast.
    bool m_rayDone = false;                   // In this stay in the ray's state.
    bool m_rayCooldown = false;
    bool m_rayHit = false;
    float m_cooldownTimer = 0;  // Seconds.

    float m_meleeTimer = 0;  // Seconds since the last bite.
    bool m_biteStarted = false, m_biteLanded = false;
    bool m_jawsShown = false;
};

}  // namespace game
