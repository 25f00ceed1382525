#include "Game/Characters/Hero/HeroSlide.h"

#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_polygon_shape.h>
#include <box2d/b2_world.h>

#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Terrain/TileMap.h"

namespace game {

namespace {

constexpr int SlideSoundOwner = 12345;
constexpr float SlideTime = 1.1f;
constexpr float LandingHeight = 2;  // Physics units; so high above the ground a landing may begin.
// Tiles to each side of his middle: a little narrower than his body, and as far as a landing feels ahead.
constexpr float OwnWidth = 0.65f, LandingWidth = 1.4f;
constexpr int SecondStride = 20;
constexpr int Hold = FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying;

// Ground or an obstacle lies between two heights above his feet.
bool IsGroundBetween(const b2Body& body, float bottom, float top, float width = OwnWidth) {
    struct Query : b2QueryCallback {
        bool ReportFixture(b2Fixture* fixture) override {
            const bool isSolid =
                !fixture->IsSensor() && (fixture->GetFilterData().categoryBits & CollisionCategory::Ground);
            found = isSolid && b2TestOverlap(&room, 0, fixture->GetShape(), 0, place,
                                             fixture->GetBody()->GetTransform());
            return !found;
        }
        b2PolygonShape room;
        b2Transform place;
        bool found = false;
    } query;
    query.room.SetAsBox(width * TileMap::m_phxTileSize.width, (top - bottom) / 2, {0, (bottom + top) / 2}, 0);
    query.place = body.GetTransform();
    b2AABB box;
    query.room.ComputeAABB(&box, query.place, 0);
    body.GetWorld()->QueryAABB(&query, box);
    return query.found;
}

// From the top of his crouching body to that of his upright one.
bool HasRoomToStand(const b2Body& body) {
    const float tile = TileMap::m_phxTileSize.height;
    return !IsGroundBetween(body, 1.3f * tile, 3.5f * tile);
}

}  // namespace

void HeroSlide::OnEnter() {
    m_owner->SwitchToCrouchBody();
    m_entryHeight = m_owner->GetBody()->GetPosition().y;
    m_landing = true;
    SetHorizontalSpeed(m_owner->m_runSpeed);
    m_elapsed = 0;
    m_owner->PlayAnimation(AnimationCategory::Slide, Hold, 0.2f);
    m_attacking = m_attackRequested = false;
    m_attackDelay = 0;
    NotifyPreviousState();
}

void HeroSlide::Update(float dt) {
    m_elapsed += dt;
    SetHorizontalSpeed(m_owner->m_runSpeed);
    SoundManager::GetInstance()->Play(SlideSoundOwner, "hero_slide", true);
    bool inRange = false;
    const bool enemyAhead = EnemyController::GetInstance()->FindNearestEnemy(m_owner, inRange) && inRange;
    const bool isOver = (!m_attackRequested && m_elapsed > SlideTime) || enemyAhead;
    const bool owesBlow = m_attackRequested && !m_owner->CanSkipAttack();
    // Where he can't stand the slide goes on, and he may still strike.
    if ((isOver && TransitTo(CharacterStateId::Move)) ||
        (HasLeftGround() && TransitTo(CharacterStateId::Fall))) {
        if (owesBlow) m_owner->SendEvent(CharacterEvents::Attack);
        return;
    }
    if (m_attackRequested) UpdateAttack(dt);
}

// Who slides as he lands is still above the ground, or before its edge: what is left of his way is no drop.
bool HeroSlide::HasLeftGround() {
    const b2Body& body = *m_owner->GetBody();
    if (m_landing) {
        // A landing is also told of a wall that he touches: then only what is below him counts.
        const bool isAtWall = IsGroundBetween(body, 0.1f, 0.5f, LandingWidth);
        const bool isOverGround =
            IsGroundBetween(body, -LandingHeight, 0, isAtWall ? OwnWidth : LandingWidth);
        if (isOverGround || body.GetLinearVelocity().y > 0) m_entryHeight = body.GetPosition().y;
        m_landing = !IsGroundBetween(body, -0.02f, 0);
    }
    return HasDropped(m_entryHeight);
}

void HeroSlide::UpdateAttack(float dt) {
    // He needs a moment to get up.
    if (m_owner->CanAttack() && m_attackDelay > 0.1f) {
        m_attacking = Attack(AnimationCategory::MoveAttackA, AnimationCategory::MoveAttackA, [this] {
            if (!TransitTo(CharacterStateId::Move, std::make_shared<int>(SecondStride)))
                m_owner->PlayAnimation(AnimationCategory::Slide, Hold, 0.2f);
            m_attacking = m_attackRequested = false;
        });
    }
    m_attackDelay += dt;
}

void HeroSlide::OnExit() {
    m_owner->SwitchToNormalBody();
    SoundManager::GetInstance()->Stop(SlideSoundOwner, "hero_slide");
    if (m_attacking) m_owner->InterruptAttack();
}

bool HeroSlide::CanTransitTo(CharacterStateId id) const {
    using enum CharacterStateId;
    const bool needsRoom = id == Move || id == Jump || id == Fall || id == RunningIdle || id == Block;
    return HeroState::CanTransitTo(id) && (!needsRoom || HasRoomToStand(*m_owner->GetBody()));
}

bool HeroSlide::SetEvent(CharacterEvents event) {
    switch (event) {
        case CharacterEvents::Attack:
            if (!m_owner->CanAttack()) return false;
            m_owner->PlayAnimation(AnimationCategory::Move, FTCPlayFlags::KeepIfPlaying, 0.1f);
            m_attackRequested = true;
            return true;
        case CharacterEvents::LightHit:
            m_owner->PlayAnimation(AnimationCategory::SlideHit, FTCPlayFlags::KeepIfPlaying, 0.1f);
            m_owner->PlayAnimation(AnimationCategory::Slide, FTCPlayFlags::Loop | FTCPlayFlags::Queue, 0.1f);
            m_owner->InterruptAttack();
            m_attacking = false;
            return true;
        case CharacterEvents::JumpRequest:
            TransitTo(CharacterStateId::Jump);
            return false;
        case CharacterEvents::SlideRequest:
            m_owner->PlayAnimation(AnimationCategory::Slide, Hold, 0.2f);
            if (m_attacking) m_owner->InterruptAttack();
            m_attacking = m_attackRequested = false;
            m_attackDelay = 0;
            m_elapsed = 0;
            return true;
        default:
            return false;
    }
}

}  // namespace game
