/*
 * Carries the hero up to the corner of a trigger. The height of the ledge chooses the animation,
 * its frames give the progress, and each update places the body by that progress while the node
 * already stands on top. When the animation ends, he goes on to Move.
 */
#include "Game/Characters/Hero/HeroClimb.h"

#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>

#include <algorithm>

#include "Game/Characters/CharacterTriggerPlacer.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Terrain/TileMap.h"

namespace game {

void HeroClimb::OnEnter() {
    m_active = true;
    m_progress = 0;
    // Turns over with each climb, though only the low ledges look at it.
    m_alternate = !m_alternate;
    const auto* data = GetData<ClimbData>();
    const b2Body* trigger = data && data->trigger ? data->trigger->GetBody() : nullptr;
    // The climb needs a trigger that still lies to his right; its upper right corner becomes the
    // target.
    if (trigger && m_owner->GetBody()->GetPosition().x < trigger->GetPosition().x) {
        StartClimb(trigger->GetFixtureList()->GetAABB(0).upperBound);
    } else {
        // Already past the ledge.
        TransitTo(CharacterStateId::Move);
        if (LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel()) level->ProcessClimb();
    }
    m_owner->ActivateFallDetection(false);
    m_owner->ShowWeapon(false);
    NotifyPreviousState();
}

void HeroClimb::StartClimb(const b2Vec2& ledge) {
    m_target = ledge;
    m_start = m_owner->GetBody()->GetPosition();
    // Has to be measured before Update puts the node on the ledge, as it tells the animation how
    // far away he starts.
    const engine::Vec2 offset = ScreenUtils::PhysicsToScreen(m_target) - m_owner->getPosition();
    const float tiles = (m_target.y - m_start.y) / TileMap::m_phxTileSize.height;
    // The limits allow 0.15 of a tile too much: 2.1 tiles still count as 2, 2.2 as 3, and anything
    // above 4.15 as 5.
    m_heightClass = tiles <= 2.15f ? 2 : tiles <= 3.15f ? 3 : tiles <= 4.15f ? 4 : 5;
    static constexpr AnimationCategory Categories[] = {AnimationCategory::Climb3A, AnimationCategory::Climb4A,
                                                       AnimationCategory::Climb5A};
    const AnimationCategory category = m_heightClass > 2 ? Categories[m_heightClass - 3]
                                       : m_alternate     ? AnimationCategory::Climb2A
                                                         : AnimationCategory::Climb2B;
    m_velocity = {m_heightClass == 2 ? m_owner->m_runSpeed : 0, 0};
    FTCAnimation* animation = m_owner->PlayAnimation(category, FTCPlayFlags::KeepIfPlaying, 0.1f, offset);
    animation->AnimationFrame.Subscribe<HeroClimb, &HeroClimb::Move2JumpAnim_AnimationFrame>(this);
    animation->AnimationEnded.Subscribe<HeroClimb, &HeroClimb::Animation_AnimationEnded>(this);
    PlayRandomSound({"hero_climb_01", "hero_climb_02", "hero_climb_03"});
}

void HeroClimb::Update(float dt) {
    // The speed left from the run dies away by 180 a second, so 18 is gone after a tenth.
    m_velocity.x = std::max(0.0f, m_velocity.x - 180 * dt);
    b2Body* body = m_owner->GetBody();
    body->SetLinearVelocity(m_velocity);
    if (!m_active) return;
    // At 0.5 the body is halfway; beyond 0.7 it goes straight to the ledge.
    body->SetTransform(m_progress > 0.7f ? m_target : m_progress * m_target + (1 - m_progress) * m_start, 0);
    m_owner->setPosition(ScreenUtils::PhysicsToScreen(m_target));
}

bool HeroClimb::CanTransitTo(CharacterStateId id) const {
    return id == CharacterStateId::Jump || HeroState::CanTransitTo(id);
}

void HeroClimb::Move2JumpAnim_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    m_progress = float(args.frame) / float(m_owner->m_figure->m_config.frameCount);
}

void HeroClimb::Animation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    // The run goes on with the leg that the climb has left free.
    const int stride = m_heightClass == 2 && !m_alternate ? 0 : 20;
    // Only the second low animation gives 0; the others give 20.
    TransitTo(CharacterStateId::Move, std::make_shared<int>(stride));
}

}  // namespace game
