#pragma once

#include "Game/Enemies/Bosses/Boss.h"

namespace game {

class FTCSprite;
class ScorpionAttack;
class ScorpionLegs;

// A giant scorpion who backs away before the running hero. He stings, and now and then slams his claws down,
// which no guard stops. Blows wear the claws off one after the other; without them he lets the hero closer.
class Scorpion : public Boss {
public:
    static bool Register();
    Scorpion(const BossDescriptor& descriptor, std::unique_ptr<BossContext> context);
    ~Scorpion() override;

    bool init() override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    std::string GetObjectType() const override { return "Boss::Scorpion"; }
    std::shared_ptr<FTCSettings> CreateSettings() override { return FTCSettings::Load("scorpion"); }
    void OnStartDisposing() override;
    float GetAttackRange() override { return 165; }
    void OnHit(IAttacker* attacker, const AttackDataPtr& attack) override;
    void OnTakeDamage(int damage, bool blocked) override;
    std::optional<b2Vec2> GetHitImpulse(const AttackData& attack, bool killing) override;
    void OnCharacterStartsAnimation(FTCCharacter* figure, const std::string& animation) override;
    void ValidateBones(const RagdollFlags::Set& flags, RagdollDef& definition) override;
    b2Vec2 GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone) override;
    Behaviours GetIdle() override;
    Behaviours GetAttack() override;
    Behaviours GetHit() override;
    Attacks GetAttacks() override;
    void OnHitSound() override;
    void OnDieSound() override;
    void OnBeginAttackSound(EnemyAttackType* attack) override;
    float GetWalkSpeed() override { return m_speed; }
    float GetBaseWalkSpeed() override { return 2; }
    int GetDamage() override;
    // A hero who has passed him, or comes down on him, is not in his way: they would push each other up.
    bool IsCollideHero() override;
    float GetNextBlockingTime() override;
    void OnBossFailed() override { m_killed = m_fleeing = true; }

    // The next sting comes down where the hero is.
    void AimSting();
    // While on, his blows deal the damage of a slam.
    void SetSpecialActive(bool on) { m_specialActive = on; }
    int GetClawsLeft() const { return m_clawsLeft; }

private:
    // A broken claw that tumbles away. Its sprite is his child.
    struct ClawPiece {
        std::unique_ptr<PhxEntity> entity;
        engine::Sprite* sprite;
    };

    void UpdateWalkSpeed(float dt);
    void UpdateLegs(float dt);
    // The pace is the time factor that keeps the walk in step with the ground; 0 stands.
    void ShowPace(float pace);
    void UpdateSpecialTimer(float dt);

    void BreakClaw();
    // Makes a body: not inside a physics step.
    void ThrowClaw(const FTCSprite& base);
    void UpdateClawPieces();
    void HideBrokenClaws();

    engine::RefPtr<ScorpionLegs> m_legs;  // A child; null after Destroy.
    float m_speed = 7;                    // To the right, in physics units per second.
    bool m_fleeing = false;
    int m_clawsLeft = 2;
    int m_clawHealth = 0;  // Of the claw that breaks next.
    bool m_specialActive = false;
    float m_deathTime = 0;               // Seconds.
    ScorpionAttack* m_attack = nullptr;  // The attack state's.
    float m_specialTimer = 0;            // Seconds since a slam last became due.
    std::vector<FTCSprite*> m_hiddenParts;
    std::vector<ClawPiece> m_clawPieces;
};

}  // namespace game
