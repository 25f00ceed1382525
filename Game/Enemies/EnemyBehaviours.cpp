/*
 * Drives an enemy through his states: idling, walking, blocking, attacking and falling. Behaviours
 * watch the hero and their own timers in Update, or wait for animation callbacks and events, and
 * ask for the next state with TransitTo. For an attack, EnableAttack fills an AttackData and hands
 * it over with the transition; StandardAttack picks an attack type from it, strikes on the hot
 * spot frame and goes back to BattleIdle when the animation ends. Some timers are not reset on
 * entering a state, so they carry on from one stay to the next.
 */
#include "Game/Enemies/EnemyBehaviours.h"

#include <box2d/b2_body.h>

#include <cmath>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/EnemyAttackType.h"

namespace game {

namespace {

constexpr float FallHeight = 0.2f;      // Physics units.
constexpr float SightRange = 400;       // Points.
constexpr float FidgetLimit = 4;        // Seconds until one that has not ended is given up.
constexpr int HoldFrame = 6;            // Where the tutorial stops a blow.
constexpr int AttackTutorialPhase = 4;  // The hero learns to attack: nobody strikes back.

Character* GetHero() {
    return GameController::m_instance.GetCharacter();
}

bool IsInRange(Enemy* enemy, CharacterBase* target) {
    return target && EnemyController::GetInstance()->IsInRange(enemy, target, 0);
}

bool IsAttackForbidden() {
    const GameController& controller = GameController::m_instance;
    return controller.IsTutorialActive() && controller.GetCurrentPhase().kind == AttackTutorialPhase;
}

float GetBodyHeight(Enemy* enemy) {
    const b2Body* body = enemy->GetBody();
    return body ? body->GetPosition().y : 0;
}

}  // namespace

// --- EnableFall ---

void EnableFall::OnEnter(const std::shared_ptr<void>&) {
    m_startHeight = GetBodyHeight(m_enemy);
}

bool EnableFall::Update(float) {
    // The drop is measured from the height at entry, not from the last frame, so small steps down
    // add up. From 3.0 down to 2.85 he stays; at 2.75 the drop is 0.25 and he falls. Going up
    // gives a negative drop and does nothing.
    if (!m_enemy->CanFall() || m_startHeight - GetBodyHeight(m_enemy) <= FallHeight) return false;
    m_enemy->TransitTo(CharacterStateId::Fall);
    return true;
}

// --- EnableAttack ---

bool EnableAttack::Update(float) {
    Character* hero = GetHero();
    // A null hero is turned away here too, so the lines below may use him.
    if (!IsInRange(m_enemy, hero)) return false;
    const CharacterStateId heroState = hero->GetStateId();
    if (heroState == CharacterStateId::Resurrection || heroState == CharacterStateId::Climb) return false;
    if (m_checkStamina && m_enemy->IsStaminaExceeded()) return false;
    if (IsAttackForbidden()) return false;
    // StandardAttack casts the argument back without a check, so it has to be an AttackData. A
    // null zone makes him return to idle without a blow.
    auto attack = std::make_shared<AttackData>();
    attack->target = hero;
    attack->attacker = m_enemy;
    attack->zone = m_enemy->GetAttackZone(hero);
    m_enemy->TransitTo(CharacterStateId::Attack, attack);
    return true;
}

// --- EnableBlock ---

void EnableBlock::OnEnter(const std::shared_ptr<void>&) {
    // Zero means that no time has been drawn yet. Later entries keep both the drawn time and what
    // has elapsed of it.
    if (m_nextBlocking == 0) m_nextBlocking = m_enemy->GetNextBlockingTime();
}

bool EnableBlock::Update(float dt) {
    Character* hero = GetHero();
    // Time also runs on while the hero is out of reach: with 3 s drawn and the hero arriving after
    // 5 s, the block comes at once. The range test has to precede the hero's state, because it is
    // what rejects a null hero.
    if (m_elapsed < m_nextBlocking || !IsInRange(m_enemy, hero) ||
        hero->GetStateId() == CharacterStateId::Resurrection || m_enemy->IsDisableBlocking()) {
        m_elapsed += dt;
        return false;
    }
    m_enemy->TransitTo(CharacterStateId::Block);
    m_nextBlocking = m_enemy->GetNextBlockingTime();
    m_elapsed = 0;
    return true;
}

// --- EnableMove ---

bool EnableMove::Update(float) {
    m_enemy->TransitTo(CharacterStateId::Move);
    return true;
}

// --- GroundMove ---

void GroundMove::OnEnter(const std::shared_ptr<void>&) {
    m_target = std::nullopt;
    // Drawn here only while it is zero; otherwise the wait goes on where the last walk left it.
    if (m_waitTime == 0) m_waitTime = RandomNumbers::Float(1, 3);
}

void GroundMove::OnExit() {
    // Walk changes the speed of the whole figure, so without this the animations of the next state
    // would play at the walking rate.
    m_enemy->m_figure->m_config.timeFactor = 1;
}

bool GroundMove::Update(float dt) {
    // The hero comes first; a walk about the area is looked for only if there is no place to
    // attack from. Past both searches m_target is set, which IsThere relies on.
    const bool approaching = FindAttackPosition();
    if (!approaching && !FindWalkPosition()) {
        m_target = std::nullopt;
        m_enemy->TransitTo(CharacterStateId::BattleIdle);
    } else if (IsThere(approaching ? 0 : 5)) {
        m_enemy->TransitTo(CharacterStateId::BattleIdle);
        m_enemy->SetVelocity({0, 0});
    } else {
        Walk();
    }
    m_elapsed += dt;
    return false;
}

bool GroundMove::FindAttackPosition() {
    Character* hero = GetHero();
    if (!hero) return false;
    // He cannot tell where a hero in the air will land.
    const CharacterStateId heroState = hero->GetStateId();
    if (heroState == CharacterStateId::Jump || heroState == CharacterStateId::Fall) return false;
    EnemyController* controller = EnemyController::GetInstance();
    if (!controller->IsInRange(m_enemy, hero, SightRange)) return false;
    const EnemyController::Place place = controller->GetAttackPosition(hero, m_enemy, m_direction);
    if (place.found) m_target = place.position;
    return place.found;
}

bool GroundMove::FindWalkPosition() {
    // The wait applies only while he has no target. With one he asks again in every frame, and
    // each place found draws a new wait of up to 2 s and restarts the clock.
    if (m_elapsed <= m_waitTime && !m_target) return false;
    const EnemyController::Place place =
        EnemyController::GetInstance()->GetWalkPosition(m_enemy, m_target, m_direction);
    if (!place.found) return false;
    m_target = place.position;
    m_waitTime = RandomNumbers::Float(0, 2);
    m_elapsed = 0;
    return true;
}

bool GroundMove::IsThere(float margin) const {
    // m_direction is filled in by the controller's searches. A sideways part below 0.5 means stop,
    // however far the target is.
    if (std::abs(m_direction.x) < 0.5f) return true;
    // With the hero behind him he walks on until the direction tells him to stop.
    const Character* hero = GetHero();
    const bool heroBehind = hero && hero->getPositionX() >= m_enemy->getPositionX();
    const float distanceSquared = (*m_target - m_enemy->getPosition()).lengthSquared();
    // The margin is compared with the squared distance, so 5 is met at about 2.2 units, and 0 only
    // on the very spot.
    return distanceSquared <= (heroBehind ? -margin : margin);
}

void GroundMove::Walk() {
    const float speed = m_enemy->GetWalkSpeed();
    m_enemy->Walk({speed * m_direction.x, speed * m_direction.y});
    m_enemy->SetFlipX(m_direction.x > 0);
    m_enemy->PlayAnimation(AnimationCategory::Move, KeepLooping, 0.2f);
    m_enemy->m_figure->m_config.timeFactor = m_enemy->GetWalkModifier();
}

// --- StandardAttack ---

StandardAttack::StandardAttack(Enemy* enemy, const std::vector<EnemyAttackType*>& attacks)
    : EnemyBehaviour(enemy) {
    // m_attacks owns the objects, and the enemy gets plain pointers to the same ones. An attack
    // must not be given to two behaviours, or it would be deleted twice.
    for (EnemyAttackType* attack : attacks) {
        m_attacks.emplace_back(attack);
        enemy->AddUpdateListener(attack);
    }
}

// Defined here because the header only declares EnemyAttackType, and the unique pointers need the
// full type to delete it.
StandardAttack::~StandardAttack() = default;

void StandardAttack::OnEnter(const std::shared_ptr<void>& data) {
    m_data = std::static_pointer_cast<AttackData>(data);
    m_hitDone = m_holding = false;
    m_hold = m_data && m_data->hold;
    // IsSuitable and SetupAttack are given *m_data, so missing data, zone or target must end the
    // choice first. SetupAttack then has to run before GetAnimation, as it picks the animation.
    m_attack = m_data && m_data->zone && m_data->target ? ChooseAttack() : nullptr;
    if (m_attack) m_attack->SetupAttack(*m_data);
    const CharacterAnimationPtr animation = m_attack ? m_attack->GetAnimation() : nullptr;
    if (!animation) {
        m_enemy->TransitTo(CharacterStateId::BattleIdle);
        return;
    }
    m_enemy->ShowSignal(true);
    m_hotSpot = m_enemy->GetAnimationHotSpot(animation);
    FTCAnimation* started = m_enemy->PlayAnimation(animation, FTCPlayFlags::KeepIfPlaying, 0.2f);
    started->AnimationFrame.Subscribe<StandardAttack, &StandardAttack::Animation_AnimationFrame>(this);
    started->AnimationEnded.Subscribe<StandardAttack, &StandardAttack::Animation_AnimationEnded>(this);
    m_enemy->SetFlipX(m_data->target->getPositionX() > m_enemy->getPositionX());
    m_data->hitPoint = {0, animation->hitHeight};
    if (!m_data->silent) m_enemy->OnBeginAttackSound(m_attack);
}

void StandardAttack::OnExit() {
    m_enemy->ShowSignal(false);
    // Makes a leap let go of the enemy, so it stops moving his body. Projectiles under way are not
    // touched.
    if (m_attack) m_attack->OnExit();
}

void StandardAttack::Animation_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    // The hold comes before the blow only if the hot spot lies after this frame; on the same frame
    // the blow still falls.
    if (m_hold && !m_holding && args.frame == HoldFrame) {
        m_enemy->m_figure->m_config.paused = true;
        m_holding = true;
    }
    if (!m_hitDone && args.frame == m_hotSpot) Strike();
}

void StandardAttack::Strike() {
    if (!m_data->silent) m_enemy->OnAttackSound(m_attack);
    CharacterBase* victim = m_data->target;
    const bool inRange = IsInRange(m_enemy, victim);
    if (inRange) m_enemy->OnAttack(m_data);
    // The order matters: OnBeforeHit runs even when the victim is out of range, because that is
    // where a projectile is launched. With the victim behind, it is not called and nothing is
    // launched.
    if (!IsVictimBehind() && m_attack->OnBeforeHit(m_data) && inRange) victim->OnHit(m_enemy, m_data);
    m_hitDone = true;
    m_enemy->ShowSignal(false);
}

// True only when the two stand back to back. With positive scales, an enemy at 300 faces left and
// a hero at 350 faces right: the blow is lost. If that hero is mirrored he faces the enemy, the
// scales differ, and the blow can land.
bool StandardAttack::IsVictimBehind() const {
    // The hero faces right and enemies left while their scales are positive.
    const bool victimMirrored = m_data->target->getScaleX() < 0, mirrored = m_enemy->getScaleX() < 0;
    const float distance = m_data->target->getPositionX() - m_enemy->getPositionX();
    return victimMirrored == mirrored && (mirrored ? distance < 0 : distance > 0);
}

void StandardAttack::Animation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    // A fall that began during the attack must not be cut short by the end of its animation.
    if (m_enemy->GetStateId() != CharacterStateId::Fall) m_enemy->TransitTo(CharacterStateId::BattleIdle);
}

bool StandardAttack::SetEvent(CharacterEvents event) {
    if (event != CharacterEvents::ResumeAttack) return false;
    // m_hold is cleared as well, or the same blow could be stopped again.
    m_hold = m_holding = false;
    m_enemy->m_figure->m_config.paused = false;
    return true;
}

EnemyAttackType* StandardAttack::ChooseAttack() const {
    std::vector<EnemyAttackType*> suitable;
    for (const auto& attack : m_attacks)
        if (attack->IsSuitable(*m_data)) suitable.push_back(attack.get());
    return suitable.empty() ? nullptr : ArrayUtils::GetRandom(suitable);
}

bool StandardAttack::IsBehindLeftEdge() {
    for (const auto& attack : m_attacks)
        if (!attack->IsBehindLeftEdge()) return false;
    return true;
}

// --- StandardBlock ---

void StandardBlock::OnEnter(const std::shared_ptr<void>&) {
    m_enemy->PlayAnimation(AnimationCategory::Block, KeepLooping, 0.3f);
    m_enemy->SetVelocity({0, 0});
    m_elapsed = 0;
    m_blockingTime = m_enemy->GetBlockingTime();
}

bool StandardBlock::Update(float dt) {
    // The time is tested before dt is added: with 1 s of blocking and frames of 0.4 s, the fourth
    // Update ends it.
    if (m_elapsed >= m_blockingTime) {
        m_enemy->TransitTo(CharacterStateId::BattleIdle);
        return true;
    }
    m_elapsed += dt;
    return false;
}

// --- StandardDumping ---

void StandardDumping::OnEnter(const std::shared_ptr<void>&) {
    m_fidgeting = false;
    m_nextFidget = RandomNumbers::Float(3, 4);
    m_enemy->PlayAnimation(AnimationCategory::Stand, KeepLooping, 0.2f);
}

void StandardDumping::OnExit() {
    m_fidgeting = false;
}

bool StandardDumping::Update(float dt) {
    // One timer serves both the wait and the running fidget. It restarts when a fidget begins, not
    // when it ends, so after a fidget of 2 s with 3.2 s drawn, the next comes about 1.2 s later.
    // Past the limit both start afresh, even if the animation never reported its end.
    if (m_timer > FidgetLimit) {
        m_timer = 0;
        m_nextFidget = RandomNumbers::Float(3, 4);
        m_fidgeting = false;
    } else if (m_fidgeting) {
        m_timer += dt;
        return true;
    }
    if (m_timer > m_nextFidget && m_enemy->IsAnimationCategoryValid(AnimationCategory::Dumping)) {
        StartFidget();
        return true;
    }
    m_timer += dt;
    if (const Character* hero = GetHero()) m_enemy->SetFlipX(m_enemy->getPositionX() < hero->getPositionX());
    return false;
}

void StandardDumping::StartFidget() {
    m_enemy->PlayAnimation(AnimationCategory::Dumping, FTCPlayFlags::KeepIfPlaying, 0.2f)
        ->AnimationEnded.Subscribe<StandardDumping, &StandardDumping::Animation_AnimationEnded>(this);
    m_enemy->SetVelocity({0, 0});
    m_fidgeting = true;
    m_nextFidget = RandomNumbers::Float(3, 4);
    m_timer = 0;
    const Character* hero = GetHero();
    if (!hero) return;
    const float distance = m_enemy->getPositionX() - hero->getPositionX();
    m_enemy->SetFlipX(distance < 0);
    // Positive means that the enemy is to the right of the hero. He taunts at 350 and at -80, but
    // not at -150.
    if ((distance > 0 && distance < 400) || (distance > -100 && distance < 0)) m_enemy->OnTauntSound();
}

void StandardDumping::Animation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    m_enemy->PlayAnimation(AnimationCategory::Stand, KeepLooping, 0.2f);
    m_fidgeting = false;
}

// --- StandardFall ---

void StandardFall::OnEnter(const std::shared_ptr<void>&) {
    m_enemy->ActivateFallDetection(true);
}

void StandardFall::OnExit() {
    m_enemy->ActivateFallDetection(false);
}

bool StandardFall::SetEvent(CharacterEvents event) {
    // Landing is the only thing by which this behaviour ends the fall.
    if (event != CharacterEvents::Landed) return false;
    m_enemy->TransitTo(CharacterStateId::BattleIdle);
    return true;
}

}  // namespace game
