/*
 * Steers a flier by working out a velocity each frame and handing it to his body. For each axis,
 * the distance from the wanted band gives an acceleration, which the hero's position and then the
 * borders of the area may override. The acceleration changes a velocity that is kept between
 * frames, then braked inside the band and clamped to the limits of the state. Between the two axes
 * the stay is checked, and a new state may be chosen.
 */
#include "Game/Enemies/Flying/FlyingMove.h"

#include <algorithm>
#include <cmath>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Enemies/Enemy.h"

namespace game {

namespace {

using Band = FlightRules::Band;

constexpr float HoldTime = 0.4f;     // Seconds that a border goes on pushing.
constexpr float RoamDistance = 400;  // Points. With the hero farther off he roams about his area.
constexpr float EscapePush = 25;     // When the hero has got past him or above him.
constexpr float Braking = 0.7f;      // Share of the speed that is left after each frame inside a band.
constexpr float ProbeLength = 40;    // Physics units.

// Both ends are outside, so a band with equal ends has no inside and never brakes.
bool IsInside(float value, const Band& band) {
    return band.min < value && value < band.max;
}

// Towards the band: the farther off, the harder, up to the limits.
float GetPull(float value, const Band& band, const Band& limits) {
    // With a band of 100 to 200 and limits of -15 to 10, a value of 205 gives -5, 250 gives -15
    // instead of -50, and 90 gives 10.
    if (value > band.max) return std::max(band.max - value, limits.min);
    if (value < band.min) return std::min(band.min - value, limits.max);
    return 0;
}

}  // namespace

FlightSteering::FlightSteering(Enemy* enemy, bool free) : EnemyBehaviour(enemy), m_free(free) {
    // A random start keeps fliers that appear together from moving alike.
    m_velocity.x = RandomNumbers::Float(-2, 2);
    m_velocity.y = RandomNumbers::Float(-2, 2);
}

void FlightSteering::OnEnter(const std::shared_ptr<void>&) {
    m_enemy->PlayAnimation(AnimationCategory::Move, FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying, 0.2f);
}

bool FlightSteering::Update(float dt) {
    UpdateVelocity(dt);
    // A ragdoll's body is left to the physics, though the steering goes on calculating.
    if (m_enemy->GetStateId() != CharacterStateId::Ragdoll)
        m_enemy->SetVelocity({m_velocity.x, m_velocity.y});
    return false;
}

void FlightSteering::UpdateVelocity(float dt) {
    const Character* hero = GameController::m_instance.GetCharacter();
    // Without a hero the last velocity stays as it is.
    if (!hero) return;
    // A state that is chosen now counts from the next frame on.
    const FlightRules rules = GetRules();
    SteerSideways(rules, hero->getPosition(), dt);
    UpdateStay(dt);
    SteerHeight(rules, hero->getPosition(), dt);
    m_bordersX.Update(dt);
    m_bordersY.Update(dt);
}

void FlightSteering::SteerSideways(const FlightRules& rules, const engine::Vec2& hero, float dt) {
    const float x = m_enemy->getPositionX(), width = m_enemy->getContentSize().width;
    float distance = std::abs(hero.x - x);
    const engine::Rect* area = EnemyController::GetInstance()->GetAreaForEnemy(m_enemy);
    // A new random point in each frame, so the pull varies and he drifts about instead of making
    // for the hero.
    if (area && distance > RoamDistance)
        distance = std::abs(RandomNumbers::Float(area->getMinX(), area->getMaxX()) - x);

    // He is meant to keep to the right of the hero. That is why a negative pull, for too great a
    // distance, leads left towards him, and why a hero on his right triggers the escape push
    // whatever the band says.
    const bool passed = hero.x > x;
    m_enemy->SetFlipX(passed);
    m_acceleration.x = passed ? EscapePush : GetPull(distance, rules.distance, rules.accelerationX);
    if (const engine::Rect* confines = GetConfines()) {
        const float push =
            m_bordersX.GetPush(x - width < confines->getMinX(), confines->getMaxX() < x + width);
        // The border wins over band and escape. The minimum is negative, so with -15 a push of 1
        // gives 15 to the right and -1 gives 15 to the left.
        if (push != 0) m_acceleration.x = push * -rules.accelerationX.min;
    }

    m_velocity.x += m_acceleration.x * dt;
    // Applied per frame, not per second: after three frames inside the band about a third of the
    // speed is left.
    if (IsInside(distance, rules.distance)) m_velocity.x *= Braking;
    m_velocity.x = std::clamp(m_velocity.x, rules.velocityX.min, rules.velocityX.max);
}

void FlightSteering::UpdateStay(float dt) {
    m_elapsed += dt;
    if (m_elapsed <= m_duration) return;
    ChooseNextState();
    // Read after the choice, so the new state sets the length of its own stay.
    const Band stay = GetRules().stay;
    m_elapsed = 0;
    m_duration = RandomNumbers::Float(stay.min, stay.max);
}

void FlightSteering::SteerHeight(const FlightRules& rules, const engine::Vec2& hero, float dt) {
    const float y = m_enemy->getPositionY(), height = m_enemy->getContentSize().height;
    // If the ray finds no ground, the acceleration of the last frame stays in force.
    if (MeasureHeight()) m_acceleration.y = GetPull(m_groundHeight, rules.height, rules.accelerationY);
    if (hero.y > y) m_acceleration.y = EscapePush;
    if (const engine::Rect* confines = GetConfines()) {
        const float push =
            m_bordersY.GetPush(y - height < confines->getMinY(), confines->getMaxY() < y + height);
        if (push != 0) m_acceleration.y = push * -rules.accelerationY.min;
    }

    // Braked before the push is added, so this frame's push counts in full; sideways, both are
    // braked together.
    if (IsInside(m_groundHeight, rules.height)) m_velocity.y *= Braking;
    m_velocity.y = std::clamp(m_velocity.y + m_acceleration.y * dt, rules.velocityY.min, rules.velocityY.max);
}

bool FlightSteering::MeasureHeight() {
    const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    const engine::Size size = m_enemy->getContentSize();
    // The ray starts at the top of his box, in the middle, and not at his feet, so the height
    // includes his own.
    const b2Vec2 from =
        ScreenUtils::ScreenToPhysics(m_enemy->getPosition() + engine::Vec2(size.width / 2, size.height));
    float distance = 0;
    if (!level || !level->RayCastGround(from, from - b2Vec2(0, ProbeLength), distance)) return false;
    m_groundHeight = ScreenUtils::PhysicsToScreen(b2Vec2(0, distance)).y;
    return true;
}

const engine::Rect* FlightSteering::GetConfines() const {
    return m_free ? nullptr : EnemyController::GetInstance()->GetAreaForEnemy(m_enemy);
}

// The lower border goes first, even if he is near both. A timer is set again only once it has run
// out, so it isn't prolonged in each frame: he may be pushed for up to 0.4 seconds after he has
// left the border.
float FlightSteering::Borders::GetPush(bool nearLow, bool nearHigh) {
    if (nearLow || lowTimer > 0) {
        if (lowTimer <= 0) lowTimer = HoldTime;
        return 1;
    }
    if (nearHigh || highTimer > 0) {
        if (highTimer <= 0) highTimer = HoldTime;
        return -1;
    }
    return 0;
}

void FlightSteering::Borders::Update(float dt) {
    // A timer can end a little below 0, so the checks above ask for <= 0.
    if (lowTimer > 0) lowTimer -= dt;
    if (highTimer > 0) highTimer -= dt;
}

}  // namespace game
