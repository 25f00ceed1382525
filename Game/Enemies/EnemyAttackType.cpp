/*
 * Carries out the ways an enemy can strike: a plain blow, a leap at the target and back, and
 * projectiles. IsSuitable tests the distance, SetupAttack then picks the animation, and
 * OnBeforeHit says at the hot spot whether the blow itself lands. Update moves the leaping body
 * between SetupAttack and OnExit, but moves projectiles for as long as they are listed, whatever
 * the enemy does. The static projectile count is shared by all ranged attacks and has to change
 * together with each list.
 */
#include "Game/Enemies/EnemyAttackType.h"

#include <box2d/b2_body.h>
#include <box2d/b2_collision.h>
#include <box2d/b2_fixture.h>

#include <cmath>

#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/Projectile.h"

namespace game {

namespace {

// How far left of the screen and below it projectiles live on, in points.
constexpr float ProjectileMargin = 150;

// Between the facing edges of the two, in points.
float GetDistance(Enemy* enemy, const AttackData& attack) {
    return EnemyController::GetInstance()->GetDistance(enemy, attack.target).length();
}

// The target is checked before GetDistance, which passes it on unchecked. An attacker that is no
// Enemy counts as out of range.
bool IsWithin(float range, const AttackData& attack) {
    auto* enemy = dynamic_cast<Enemy*>(attack.attacker);
    return enemy && attack.target && range >= GetDistance(enemy, attack);
}

engine::Vec2 ToVector(const b2Vec2& vector) {
    return {vector.x, vector.y};
}

}  // namespace

// --- Melee ---

bool MeleeAttackType::IsSuitable(const AttackData& attack) const {
    return IsWithin(m_range, attack);
}

bool MeleeAttackType::OnBeforeHit(const AttackDataPtr& attack) {
    // Points. The hero's blow may have pushed him back; his weapon still reaches, but no higher than a step.
    constexpr float Push = 10, Step = 18;
    auto* enemy = dynamic_cast<Enemy*>(attack->attacker);
    if (!enemy || !attack->target) return false;
    const engine::Vec2 gap = EnemyController::GetInstance()->GetDistance(enemy, attack->target);
    // With a range of 60, a gap of (68, 5) is about 68.2 long and hits, since 70 is allowed at
    // that height. A gap of (58, 20) is about 61.4 long and misses, since from 18 up only the
    // plain 60 counts.
    return gap.length() <= (std::abs(gap.y) < Step ? m_range + Push : m_range);
}

void MeleeAttackType::SetupAttack(const AttackData& attack) {
    const auto* enemy = dynamic_cast<Enemy*>(attack.attacker);
    if (!enemy) return;
    // The zone is asked only when the attack has no category of its own.
    const bool byZone = m_category == AnimationCategory::None && attack.zone;
    m_animation = enemy->GetRandomAnimation(byZone ? attack.zone->category : m_category);
}

// --- Leap ---

bool MeleeFromDistance::IsSuitable(const AttackData& attack) const {
    return IsWithin(m_range, attack);
}

void MeleeFromDistance::SetupAttack(const AttackData& attack) {
    auto* enemy = dynamic_cast<Enemy*>(attack.attacker);
    const b2Body* body = enemy ? enemy->GetBody() : nullptr;
    const b2Body* target = attack.target ? attack.target->GetBody() : nullptr;
    if (!body || !target) return;
    m_animation = enemy->GetRandomAnimation(m_category);
    // m_enemy is set only past this check, so an attack that cannot be played never gets Update to
    // move the body.
    if (!m_animation || !enemy->m_figure->HasAnimation(m_animation->id)) return;
    m_enemy = enemy;
    const float frameTime = enemy->m_figure->GetFrameTimeByAnimation(m_animation->id);
    const int frames = enemy->m_figure->GetDurationForAnimation(m_animation->id);
    // The hot spot splits the animation into the way there and the way back: 20 frames of 0.05 s
    // with the hot spot at 6 give 0.3 s and 0.7 s.
    m_approachTime = frameTime * float(m_animation->hotSpot);
    m_returnTime = frameTime * float(frames - m_animation->hotSpot);
    m_elapsed = 0;
    m_start = m_current = ToVector(body->GetPosition());
    const b2AABB& box = target->GetFixtureList()->GetAABB(0);
    m_offset = {0, 0.5f * (box.upperBound.y - box.lowerBound.y)};
    m_target = attack.target;
    m_targetStart = ToVector(target->GetPosition());
    m_approaching = true;
}

void MeleeFromDistance::Update(float dt) {
    if (!m_enemy || m_enemy->GetStateId() != CharacterStateId::Attack) return;
    b2Body* body = m_enemy->GetBody();
    const b2Body* targetBody = m_target->GetBody();
    if (!body || !targetBody) return;
    const engine::Vec2 target = ToVector(targetBody->GetPosition());
    const float duration = m_approaching ? m_approachTime : m_returnTime;
    const bool done = m_elapsed >= duration;
    engine::Vec2 place;
    if (m_approaching) {
        // m_current is still the start here, while the goal moves with the target. A follow factor
        // of 0.5 covers half the way to it when the ratio reaches 1.
        const engine::Vec2 step = (target - m_current + m_offset) * m_followFactor;
        place = m_current + step * (duration > 0 ? m_elapsed / duration : 1);
        if (done) {
            m_approaching = false;
            m_current = place;
            m_elapsed = 0;
        }
        m_elapsed += dt;
    } else {
        // The goal shifts by as much as the target has moved along x: from 5 to 7 shifts it by 2.
        // A return time of 0 is done at once, so nothing is divided by it.
        const engine::Vec2 goal = m_start + engine::Vec2(target.x - m_targetStart.x, 0) + m_offset;
        place = done ? goal : m_current + (goal - m_current) * (m_elapsed / duration);
        if (!done) m_elapsed += dt;
    }
    body->SetTransform({place.x, place.y}, 0);
}

// --- Ranged ---

int RangedAttackType::m_totalProjectiles = 0;

// The definition is moved out of the caller's pointer, which is empty afterwards. The screen size
// is read once, here.
RangedAttackType::RangedAttackType(Enemy* enemy, std::unique_ptr<ProjectileDef>& definition, float minRange,
                                   float maxRange, AnimationCategory category)
    : EnemyAttackType(category),
      m_definition(std::move(definition)),
      m_minRange(minRange),
      m_maxRange(maxRange),
      m_enemy(enemy),
      m_visibleArea(-ProjectileMargin, -ProjectileMargin, ScreenUtils::m_winSize.width + ProjectileMargin,
                    ScreenUtils::m_winSize.height + ProjectileMargin) {}

// The members still exist while this body runs, and m_definition is needed to destroy what is
// under way.
RangedAttackType::~RangedAttackType() {
    DestroyProjectiles();
}

void RangedAttackType::DestroyProjectiles() {
    for (const auto& projectile : m_projectiles) m_definition->Destroy(*projectile);
    m_totalProjectiles -= int(m_projectiles.size());
    m_projectiles.clear();
}

bool RangedAttackType::IsSuitable(const AttackData& attack) const {
    if (!m_enabled || !attack.target) return false;
    const float distance = GetDistance(m_enemy, attack);
    return m_minRange <= distance && distance <= m_maxRange;
}

void RangedAttackType::SetupAttack(const AttackData&) {
    m_animation = m_enemy->GetRandomAnimation(m_category);
}

// Launches and still returns false, so the blow does not hit by itself; the hit comes later
// through OnProjectileHitTarget. The event is raised once the projectile is listed and counted, so
// handlers find it in GetProjectiles.
bool RangedAttackType::OnBeforeHit(const AttackDataPtr& attack) {
    std::unique_ptr<Projectile> projectile = m_definition->Create(m_enemy, this);
    if (!projectile) return false;
    m_projectiles.push_back(std::move(projectile));
    ++m_totalProjectiles;
    ProjectileArgs args;
    args.projectile = m_projectiles.back().get();
    args.attack = attack;
    m_created.Raise(this, args);
    return false;
}

void RangedAttackType::Update(float dt) {
    for (const auto& projectile : m_projectiles) m_definition->Update(dt, *projectile);
    for (const auto& projectile : m_projectiles) {
        const bool visible = m_visibleArea.containsPoint(projectile->sprite->convertToWorldSpace({}));
        if (!visible || projectile->hit) m_definition->Destroy(*projectile);
    }
    // Removal goes by the destroyed flag alone; a projectile without it stays listed for the next
    // frame. Handlers must not keep the pointer they get, for it dies with the erase.
    for (auto it = m_projectiles.begin(); it != m_projectiles.end();) {
        if (!(*it)->destroyed) {
            ++it;
            continue;
        }
        ProjectileArgs args;
        args.projectile = it->get();
        m_destroyed.Raise(this, args);
        m_definition->OnDestroy(**it);
        --m_totalProjectiles;
        it = m_projectiles.erase(it);
    }
}

// If no listed projectile has this entity, the definition is not told, but the event is still
// raised.
void RangedAttackType::OnProjectileHitTarget(PhxEntity* entity, const AttackDataPtr& attack) {
    ProjectileArgs args;
    args.attack = attack;
    for (const auto& projectile : m_projectiles)
        if (projectile->entity.get() == entity) args.projectile = projectile.get();
    if (args.projectile) m_definition->OnProjectileHitTarget(*args.projectile, attack);
    m_hit.Raise(this, args);
}

bool RangedAttackType::IsBehindLeftEdge() {
    for (const auto& projectile : m_projectiles)
        if (projectile->sprite->convertToWorldSpace({}).x > m_visibleArea.getMinX()) return false;
    return true;
}

}  // namespace game
