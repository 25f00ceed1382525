#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Scene/Sprite.h"
#include "Game/Characters/CharacterBase.h"
#include "Game/Characters/EnemyBehaviour.h"
#include "Game/Enemies/EnemyDescriptor.h"

namespace game {

class EnemyAttackType;
class IUpdateListener;
class ProgressBar;
struct EnemyContext;

// For an animation that is asked for in every frame: it loops, and does not start anew.
constexpr int KeepLooping = FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying;

// Base of every enemy and boss. Its conduct is a list of behaviours for each state; a kind changes it by
// handing over other lists, and gives its animations, sounds and figures.
class Enemy : public CharacterBase {
public:
    using Behaviours = std::vector<EnemyBehaviour*>;  // New objects; the state takes them over.
    using Attacks = std::vector<EnemyAttackType*>;    // Likewise; StandardAttack takes them over.

    Enemy(const EnemyDescriptor& descriptor, std::unique_ptr<EnemyContext> context, const std::string& name);
    ~Enemy() override;

    bool init() override;
    void onEnter() override;
    void UpdateObject(float dt) override;
    bool IsBehindLeftEdge() override;
    void PreSolve(PhxEntity* other, b2Contact* contact) override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    void CreatePhysics() override;
    b2Body* GetBody() override;
    void OnStartDisposing() override;
    void OnHit(IAttacker* attacker, const AttackDataPtr& attack) override;
    float GetHitRangeMod() override { return m_hitRangeMod; }
    b2Vec2 ValidateRagdollImpulse(const AttackData& attack, const b2Vec2& impulse) override;

    // --- What a kind may give ---

    virtual void OnEnemyHit(const AttackDataPtr& /*attack*/, int /*damage*/, int /*healthLeft*/) {}
    // Builds the states from the lists below.
    virtual void DefineBehaviour();
    virtual Behaviours GetIdle();
    virtual Behaviours GetMove();
    virtual Behaviours GetFall();
    virtual Behaviours GetBlock();
    virtual Behaviours GetAttack();
    virtual Behaviours GetHit();
    virtual Attacks GetAttacks();

    virtual void OnHitSound() {}
    virtual void OnDieSound() {}
    virtual void OnTauntSound() {}
    virtual void OnBeginAttackSound(EnemyAttackType* /*attack*/) {}
    virtual void OnAttackSound(EnemyAttackType* attack);
    virtual void OnIdleSoundPlay() {}
    virtual void OnIdleSoundStop() {}

    // Physics units per second. The walk animation is made for the base speed.
    virtual float GetWalkSpeed() { return GetBaseWalkSpeed(); }
    virtual float GetBaseWalkSpeed() { return 1; }
    int GetDamage() override { return m_damage; }
    virtual float GetBlockingTime();      // Seconds; the weaker he is, the longer.
    virtual float GetNextBlockingTime();  // Seconds until he blocks on his own.

    // Something else leads him: his states run no behaviour.
    virtual bool IsOverrideFSM() { return m_overrideFSM; }
    virtual bool CanFall() { return true; }
    // Whether his death counts as a kill.
    virtual bool IsNotifyKill() { return true; }
    // Whether the hero stops to fight him.
    virtual bool IsCausingBattleStand() { return true; }
    virtual bool CanBeAttacked() const { return true; }
    virtual bool IsHitEnabled() { return true; }
    virtual bool IsDisableBlocking() { return false; }
    virtual bool IsCollideEnemy() { return true; }
    virtual bool IsCollideHero() { return true; }
    // His blow is about to land. May change the record.
    virtual void OnAttack(const AttackDataPtr& /*attack*/) { m_stamina = 0; }
    virtual void Retreat();
    virtual void SetupChieftainEffect() { ShowOverlay(CharacterOverlayType::Chieftain); }
    virtual bool IsSignalAllowed() { return true; }

    // --- For behaviours and controllers ---

    float GetWalkModifier() { return GetBaseWalkSpeed() / GetWalkSpeed(); }
    // He is too tired for a blow.
    bool IsStaminaExceeded() const;
    // The enemies that he touches are shaken too.
    void CheckAdjacentForHit();
    void Knockback(bool right);
    // Physics units per second. Nothing for one whose body does not move.
    void SetVelocity(const b2Vec2& velocity);
    // The same for one who walks, every frame: he is as fast at any frame rate as at 60 a second. The
    // friction of his feet takes more speed from him the longer a frame lasts.
    void Walk(b2Vec2 velocity);
    // The alert sign over his head.
    void ShowSignal(bool on);
    void SetChieftain();
    bool IsChieftain() const { return m_chieftain.chieftainClass > 0; }
    void OnEnemyAdded(Enemy* /*enemy*/) {}
    void OnEnemyRemoved(Enemy* enemy) { std::erase(m_touching, enemy); }
    void AddUpdateListener(IUpdateListener* listener) { m_updateListeners.push_back(listener); }

    // While on, his behaviours rest and another leads him.
    void SetOverrideFSM(bool on) { m_overrideFSM = on; }

    const EnemyDescriptor& GetDescriptor() const { return m_descriptor; }
    int GetLevel() const { return m_level; }
    int GetHealth() const { return m_health; }
    int GetMaxHealth() const { return m_maxHealth; }

    bool m_overrideFSM = false;
    // Blows push him back.
    bool m_knockbackAllowed = true;

protected:
    // For the init of a kind. Both may be called more than once.
    void AddAnimations(const std::vector<CharacterAnimation>& animations);
    void AddZones(const std::vector<Zone>& zones);

    ProgressBar* m_healthBar = nullptr;  // Null once its node on the HUD is gone.
    float m_staminaClock = 0;
    std::vector<Enemy*> m_touching;  // Those to his right that he has touched, in that order.
    float m_stamina = 0;
    EnemyDescriptor m_descriptor;
    std::unique_ptr<EnemyContext> m_context;
    int m_level = 0;
    int m_health = 0, m_maxHealth = 0;
    int m_damage = 0;
    float m_hitRangeMod = 1.5f;
    std::unique_ptr<PhxEntity> m_entity;
    ChieftainDesc m_chieftain;
    engine::RefPtr<engine::Sprite> m_signal;  // On the game layer.
    std::vector<IUpdateListener*> m_updateListeners;

private:
    float m_frameTime = 0;  // Seconds.

    void CreateHealthBar();
    void AddState(CharacterStateId id, const Behaviours& behaviours);
    // He was hit and lives.
    void Stagger(IAttacker* attacker, const AttackDataPtr& attack, int damage);
    void Die(const AttackDataPtr& attack);
    void NotifyKill();
};

// What every creator ends with: the new enemy, who lives on in the scene that takes him; or null when he
// could not be set up, as always when only his figure was to be loaded.
template <class T>
T* InitEnemy(T* enemy) {
    if (enemy->init()) {
        enemy->releaseLater();
        return enemy;
    }
    enemy->release();
    return nullptr;
}

}  // namespace game
