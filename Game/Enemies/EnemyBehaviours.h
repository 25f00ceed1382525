#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Engine/Base/Geometry.h"
#include "Game/Characters/AttackData.h"
#include "Game/Characters/EnemyBehaviour.h"

// The pieces from which the states of enemies are put together (Enemy::GetIdle and the others). Those that
// are called Enable... watch for a reason to leave the state; the Standard... ones carry a state out.

namespace game {

class EnemyAttackType;
struct FTCAnimationEventArgs;

// He falls when the ground under him has ended.
class EnableFall : public EnemyBehaviour {
public:
    using EnemyBehaviour::EnemyBehaviour;
    void OnEnter(const std::shared_ptr<void>& data) override;
    bool Update(float dt) override;

private:
    float m_startHeight = 0;  // Physics units.
};

// He attacks the hero in reach.
class EnableAttack : public EnemyBehaviour {
public:
    // With the check he waits until he has the stamina.
    EnableAttack(bool checkStamina, Enemy* enemy) : EnemyBehaviour(enemy), m_checkStamina(checkStamina) {}
    bool Update(float dt) override;

private:
    const bool m_checkStamina;
};

// Now and then he blocks while the hero is in reach.
class EnableBlock : public EnemyBehaviour {
public:
    using EnemyBehaviour::EnemyBehaviour;
    void OnEnter(const std::shared_ptr<void>& data) override;
    bool Update(float dt) override;

private:
    float m_elapsed = 0, m_nextBlocking = 0;  // Seconds.
};

// With nothing else to do he walks.
class EnableMove : public EnemyBehaviour {
public:
    using EnemyBehaviour::EnemyBehaviour;
    bool Update(float dt) override;
};

// Walks up to the hero, or about his area while the hero is far.
class GroundMove : public EnemyBehaviour {
public:
    using EnemyBehaviour::EnemyBehaviour;
    void OnEnter(const std::shared_ptr<void>& data) override;
    void OnExit() override;
    bool Update(float dt) override;

private:
    bool FindAttackPosition();
    bool FindWalkPosition();
    bool IsThere(float margin) const;
    void Walk();

    std::optional<engine::Vec2> m_target;
    engine::Vec2 m_direction;
    float m_elapsed = 0, m_waitTime = 0;  // Seconds.
};

// Strikes with one of his attacks: warns, plays its animation, and lands the blow at the hot spot. The
// argument is the AttackData.
class StandardAttack : public EnemyBehaviour {
public:
    // Takes the attacks over. The enemy updates them in every frame, whatever he does.
    StandardAttack(Enemy* enemy, const std::vector<EnemyAttackType*>& attacks);
    ~StandardAttack() override;

    void OnEnter(const std::shared_ptr<void>& data) override;
    void OnExit() override;
    bool SetEvent(CharacterEvents event) override;
    bool IsBehindLeftEdge() override;

protected:
    // One of those that suit the attack, or null.
    virtual EnemyAttackType* ChooseAttack() const;

    const std::vector<std::unique_ptr<EnemyAttackType>>& GetAttacks() const { return m_attacks; }
    const AttackDataPtr& GetData() const { return m_data; }

private:
    void Animation_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void Animation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void Strike();
    bool IsVictimBehind() const;

    int m_hotSpot = 0;  // Frame.
    bool m_hitDone = false;
    bool m_hold = false, m_holding = false;  // Asked to stop in mid-blow; has stopped.
    EnemyAttackType* m_attack = nullptr;
    std::vector<std::unique_ptr<EnemyAttackType>> m_attacks;
    AttackDataPtr m_data;
};

// Stands behind his guard for a while.
class StandardBlock : public EnemyBehaviour {
public:
    using EnemyBehaviour::EnemyBehaviour;
    void OnEnter(const std::shared_ptr<void>& data) override;
    bool Update(float dt) override;

private:
    float m_elapsed = 0, m_blockingTime = 0;  // Seconds.
};

// Stands about, turned to the hero. Now and then he fidgets, and taunts him.
class StandardDumping : public EnemyBehaviour {
public:
    using EnemyBehaviour::EnemyBehaviour;
    void OnEnter(const std::shared_ptr<void>& data) override;
    void OnExit() override;
    bool Update(float dt) override;

private:
    void StartFidget();
    void Animation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);

    bool m_fidgeting = false;
    float m_nextFidget = 0, m_timer = 0;  // Seconds.
};

// Falls until he lands.
class StandardFall : public EnemyBehaviour {
public:
    using EnemyBehaviour::EnemyBehaviour;
    void OnEnter(const std::shared_ptr<void>& data) override;
    void OnExit() override;
    bool SetEvent(CharacterEvents event) override;
};

}  // namespace game
