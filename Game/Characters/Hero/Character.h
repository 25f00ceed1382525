#pragma once

#include "Game/Characters/CharacterBase.h"

struct b2AABB;

namespace engine {
class Sprite;
}

namespace game {

class Trap;

// The hero: the one character that the player controls. He has two bodies, one standing and one for the
// slide; exactly one of them is enabled. His health, damage and immortality are the run's (GameData).
class Character : public CharacterBase {
public:
    Character();
    ~Character() override;

    bool init() override;
    void UpdateObject(float dt) override;
    std::string GetObjectType() const override { return "CharacterBase::Character"; }

    // --- Places ---

    // The one that is enabled.
    b2Body* GetBody() override;
    // 0 the standing body, 1 the crouching one, 2 the one that triggers feel while he is a ragdoll.
    PhxEntity* GetEntity(int selector) const;
    void SwitchToCrouchBody();
    void SwitchToNormalBody();
    // What the camera follows: his body, or his torso while he is a ragdoll.
    engine::Vec2 GetFollowPosition();
    // Where pickables fly to.
    engine::Vec2 GetMagnetPosition();
    // Whether his body's box overlaps another one; edges count.
    bool IsInAABB(const b2AABB& box);

    // --- Fight ---

    // Starts an attack with one of the first category's animations, or of the second when the enemy in reach
    // blocks or can't be pushed. The blow lands at the animation's hot spot, or as soon after it as an enemy
    // is in reach. The callback runs when the animation ends; not when the attack is interrupted. False when
    // he can't attack yet.
    bool MakeAttack(AnimationCategory category, AnimationCategory fallbackCategory, const b2Vec2& impulse,
                    std::function<void()> onEnded);
    // No attack runs, and the pause after the last one is over.
    bool CanAttack() const;
    // The running attack has landed its blow: another may replace it.
    bool CanSkipAttack() const;
    // Without a pause.
    void InterruptAttack();

    void OnHit(IAttacker* attacker, const AttackDataPtr& attack) override;
    // Not while he climbs, is being revived or is immortal.
    bool CanBeHit() const;
    bool IsResurrecting() const;
    // Struck down, dead, or not yet free to move after that.
    bool IsDown() const;
    int GetDamage() override;
    float GetAttackRange() override { return 45; }

    // Fades the immortality effect out, for good.
    void HideEffects();

    // --- From the bases ---

    void PreSolve(PhxEntity* other, b2Contact* contact) override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    std::shared_ptr<FTCSettings> CreateSettings() override;
    // Dresses him in what the player wears.
    void CustomizeOutfit(FTCCharacter* figure) override;
    void ValidateBones(const RagdollFlags::Set& flags, RagdollDef& definition) override;
    b2Vec2 GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone) override;
    std::unique_ptr<BodyDesc> GetFallDetector() override;
    std::shared_ptr<OverlaySettings> GetOverlays(CharacterOverlayType type) override;

    float m_runSpeed = 0;         // Physics units per second.
    engine::Vec2 m_cameraOffset;  // Of the hero from the screen's lower left corner.
    // A boss pins him: he stays in his battle stance, whoever is near.
    bool m_holdBattleIdle = false;

private:
    void CreateBodies();
    void CreateStates();
    void RegisterAnimations();
    void HitByProjectile(PhxEntity* projectile);
    void PreSolveEnemy(PhxEntity* other, b2Contact* contact);
    void SwitchBody(PhxEntity& from, PhxEntity& to);
    FTCSprite* GetTorsoPart();
    // None: he reacts as to anything else. Chooses the bone in any case.
    std::optional<b2Vec2> GetTrapImpulse(Trap& trap, bool killing, RagdollBone*& bone);

    void AttackAnimation_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void AttackAnimation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);

    void UpdateImmortalityEffect();
    engine::Sprite* AddImmortalSprite(bool flipped);
    void UpdateImmortalityEffectOnHit();
    void SetupImmortalityEffectForIdle();
    void DestroyImmortalityEffect();

    std::unique_ptr<PhxEntity> m_normalBody, m_crouchBody;

    b2Vec2 m_attackImpulse{0, 0};
    int m_attackHotSpot = 0;
    bool m_attackHitDone = false;
    bool m_attacking = false;
    float m_attackPause = 0;  // Seconds until he may attack again.
    bool m_enemyNotBlocking = false;
    std::function<void()> m_onAttackEnded;

    FTCSprite* m_torsoPart = nullptr;
    engine::Sprite* m_immortalSprites[2] = {};
};

}  // namespace game
