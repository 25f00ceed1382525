#pragma once

#include <box2d/b2_math.h>

#include "Game/Enemies/StandardEnemy.h"

namespace game {

// How a kind strikes the hero out of the air.
struct Swat {
    // The box that feels him come, in physics units from the enemy's feet. It stays on the left whichever
    // way the enemy looks.
    b2Vec2 sensorHalfSize, sensorCentre;
    float sensorAngle = 0;
    int sensorMask = 0;
    // A falling hero who is no higher than this above the enemy's feet is left alone. Points.
    float fallHeight = 0;

    const char* animation = "";  // Shorter than a second.
    int frame = 0;               // Of the blow.
    b2Vec2 impulse;              // For a hero who is right of the enemy by then; else mirrored.
};

// An enemy who can't simply be jumped over: when the hero leaps at him from the left, he drops whatever he is
// doing and swats. Meanwhile his behaviours rest, and blows hurt him but don't push him back.
class SwattingEnemy : public StandardEnemy {
public:
    SwattingEnemy(const EnemyKind& kind, const Swat& swat, std::unique_ptr<EnemyContext> context);
    ~SwattingEnemy() override;

    void CreatePhysics() override;
    void UpdateObject(float dt) override;
    std::optional<b2Vec2> GetHitImpulse(const AttackData& attack, bool killing) override;
    bool IsOverrideFSM() override { return m_swatting || StandardEnemy::IsOverrideFSM(); }

private:
    bool IsProvokedBy(CharacterBase& hero) const;
    // Inside the physics step.
    void StartSwat();
    void EndSwat();
    void Knockback_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void Knockback_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);

    const Swat m_swat;
    std::unique_ptr<PhxEntity> m_sensor;
    bool m_swatting = false;
    bool m_swatHitDone = false;
    bool m_heroRight = false;  // When the swat struck.
    float m_swatTime = 0;      // Seconds since the last one began.
};

}  // namespace game
