#pragma once

#include "Game/Enemies/Bosses/Boss.h"
#include "Game/Enemies/Bosses/GoblinCarriage/BombInfo.h"
#include "Game/Enemies/EnemyAttackType.h"

namespace game {

class CarriageGoblinAttacker;
class CarriageGoblinCoach;

// A skeletal ogre who draws a cart with two goblins on it. Who of them is dead decides the phase:
//
//  1. The cart keeps ahead of the hero, and the thrower lobs bombs at him (Driving.cpp).
//  2. The cart drops bombs itself (Volleys.cpp), and the hero must jump on to get at the coachman
//     (Boarding.cpp).
//  3. The cart crashes and the ogre fights on foot (OnFoot.cpp).
//
// What the goblins suffer is taken off his health too, but only a blow on the ogre kills the boss.
class GoblinCarriage : public Boss {
public:
    // How the cart drives.
    enum class StateId { Chase, Boost, Wait, Failed, Boarding, OnBoard, ThrowOff };

    static constexpr BossProperty BombDamage{0}, ChargeDamage{3}, FallDamage{4};
    static constexpr BossProperty ThrowerHealth{5}, ThrowerDamage{6}, CoachHealth{7};
    // Seconds between which a grenade's fuse is drawn.
    static constexpr float BombTimerMin = 0.3f, BombTimerMax = 2;

    static bool Register();
    GoblinCarriage(const BossDescriptor& descriptor, std::unique_ptr<BossContext> context);
    ~GoblinCarriage() override;

    bool init() override;
    // The goblins enter beside him, as children of his parent.
    void onEnter() override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    void PreSolve(PhxEntity* other, b2Contact* contact) override;
    std::shared_ptr<FTCSettings> CreateSettings() override;
    float GetAttackRange() override { return 70; }
    void OnHit(IAttacker* attacker, const AttackDataPtr& attack) override;
    std::optional<b2Vec2> GetHitImpulse(const AttackData& attack, bool killing) override;
    void OnCharacterStartsAnimation(FTCCharacter* figure, const std::string& animation) override;
    void OnEnemyHit(const AttackDataPtr& attack, int damage, int healthLeft) override;
    void OnHitSound() override;
    void OnDieSound() override;
    void OnTauntSound() override;
    float GetWalkSpeed() override { return m_speed; }
    float GetBaseWalkSpeed() override { return m_speed > RunVelocity ? 10 : 3.3f; }
    bool IsOverrideFSM() override { return !m_landed || m_charging || m_state == StateId::Failed; }
    bool IsCausingBattleStand() override { return m_landed; }
    bool IsCollideEnemy() override { return false; }
    void Retreat() override;
    void OnBossFailed() override;

    bool IsFirstPhase() const;
    bool IsSecondPhase() const;
    bool IsThirdPhase() const;
    StateId GetDrivingState() const { return m_state; }
    // Both are there until Destroy, dead or alive.
    CarriageGoblinAttacker* GetThrower() const { return m_thrower.get(); }
    CarriageGoblinCoach* GetCoach() const { return m_coach.get(); }

    // --- For the goblins ---

    void AttackerOnHit(int damage);
    // False when the blow makes the coachman whip the ogre or throw the hero off.
    bool CoachOnHit(int damage);
    // The tracker of a grenade that has just been thrown.
    std::unique_ptr<BombInfo> LightFuse(Projectile* grenade);
    // Updates each, then deletes those that are done.
    static void UpdateBombs(BombList& bombs, float dt);
    static void DestroyBombs(BombList& bombs) { bombs.clear(); }

private:
    struct State;

    // The part of the figure on which the goblins stand; its joint is the middle of the deck.
    static constexpr const char* BoxPart = "enemy_ogre_coach";
    static constexpr float RunVelocity = 7;  // Above it he runs, in physics units per second.

    // From his own place, in points.
    engine::Vec2 GetBoxOffset() const;
    void PlaceRiders(const engine::Vec2& boxOffset);
    void RemoveGoblins();
    // A blow that knocks the hero down for so many seconds.
    AttackDataPtr MakeBlow(float damageFactor, float ragdollTime);

    // --- Driving.cpp ---

    static const State& GetState(StateId id);
    void UpdateVelocity(float dt);
    float GetAcceleration(float distance) const;
    void UpdateStateTimer(float dt);
    StateId FindNextState() const;
    void UpdateGait();
    void UpdateGoblinAttack(float dt);

    // --- Volleys.cpp ---

    void InitRangedCart();
    void UpdateRangedCart(float dt);
    void UpdateVolley(float dt);
    void DropBomb();
    void OnProjectileCreate(RangedAttackType* attack, const ProjectileArgs& args);
    void OnProjectileHit(RangedAttackType* attack, const ProjectileArgs& args);
    void OnProjectileDestroy(RangedAttackType* attack, const ProjectileArgs& args);

    // --- Boarding.cpp ---

    void CreateDeck();
    void UpdateSecondPhase(float dt, const engine::Vec2& boxOffset);
    bool IsHeroDroppingIn() const;
    void StartBoarding(const b2Vec2& seat);
    void UpdateBoarding(float dt, const b2Vec2& seat);
    // Inside the physics step.
    void OnBoardingComplete(b2Contact* contact, PhxEntity* own, PhxEntity* other);
    void UpdateOnBoard(const b2Vec2& seat);
    void UpdateThrowOff(float dt);
    void ReleaseHero();
    void HeroFallFromCarriage();

    // --- OnFoot.cpp ---

    void UpdateThirdPhase(float dt);
    void StartThirdPhase();
    void RemoveCart();
    void Trip();
    void BossJumpAnimation_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void BossJumpAnimation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void Land();
    void UpdateCharge();
    void RunTowards(bool right);

    engine::RefPtr<CarriageGoblinAttacker> m_thrower;
    engine::RefPtr<CarriageGoblinCoach> m_coach;

    StateId m_state = StateId::Chase;
    float m_stateTimer = 0, m_stateDuration = 0;  // Seconds.
    float m_speed = 0;                            // Physics units per second.
    float m_throwerTimer = 0;                     // Seconds since the last throw.
    int m_throwerHits = 0;

    std::unique_ptr<RangedAttackType> m_trapAttack, m_grenadeAttack;
    BombList m_bombs;
    float m_volleyTimer = 0;  // Seconds; below 0 in the pause before a volley.
    int m_volleyCount = 0;    // Throws left.

    std::unique_ptr<PhxEntity> m_deck, m_boardingTrigger;  // Null after the crash.
    bool m_boarding = false, m_onBoard = false;
    bool m_jumpedOff = false;                              // Until he runs again.
    b2Vec2 m_boardingStart{0, 0}, m_boardingTarget{0, 0};  // Hero and seat when it began, in physics units.
    float m_boardingTime = 0, m_throwOffTimer = 0;         // Seconds.
    int m_coachHits = 0;                                   // Since the hero has boarded.
    int m_coachHitLimit = 0;                               // 0: not drawn yet.

    float m_thirdPhaseTimer = 0;  // Seconds.
    bool m_thirdPhaseStarted = false, m_crashPlayed = false, m_landed = false;
    bool m_charging = false, m_chargeHitDone = false;
};

}  // namespace game
