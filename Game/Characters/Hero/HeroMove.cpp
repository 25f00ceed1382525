/*
 * Drives the hero while he runs: each update sets his speed ahead, keeps the run sound going, and
 * asks for a fall when the ground has dropped away or for the battle stance when an enemy holds
 * him up. Attacks and light hits come in as events and change the animation, not the speed. The
 * attack flag links these paths: a blow sets it, the end of the blow or a hit clears it, and it
 * decides whether a fall must wait and whether leaving the state interrupts an attack.
 */
#include "Game/Characters/Hero/HeroMove.h"

#include <box2d/b2_body.h>

#include "Game/Core/Resources/SoundManager.h"
#include "Game/Enemies/Enemy.h"

namespace game {

namespace {

constexpr int RunSoundOwner = 1234;
constexpr float Acceleration = 15;
// The run has two halves, one for each leg; an attack goes with the half and ends on the other.
constexpr int SecondStride = 20;

}  // namespace

void HeroMove::OnEnter() {
    const int startFrame = m_data ? *GetData<int>() : 0;
    m_entryHeight = m_owner->GetBody()->GetPosition().y;
    m_speed = m_owner->m_runSpeed;
    if (m_owner->m_fsm->GetPreviousStateId() == CharacterStateId::RunningIdle) {
        m_owner->PlayAnimation(AnimationCategory::MoveStart, FTCPlayFlags::KeepIfPlaying, 0.1f)
            ->AnimationEnded.Subscribe<HeroMove, &HeroMove::StartMove_AnimationEnded>(this);
        m_speed = 0;
    } else {
        m_owner->PlayAnimation(AnimationCategory::Move, FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying,
                               0.2f, {}, startFrame);
    }
    m_attacking = false;
    m_battleTime = 0;
    NotifyPreviousState();
}

void HeroMove::StartMove_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    m_owner->PlayAnimation(AnimationCategory::Move, FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying, 0.2f);
}

void HeroMove::Update(float dt) {
    SetHorizontalSpeed(m_speed);
    SoundManager::GetInstance()->Play(RunSoundOwner, "hero_run", true);
    if (HasDropped(m_entryHeight) && (!m_attacking || m_owner->CanSkipAttack()))
        TransitTo(CharacterStateId::Fall);
    // Matters after a start from RunningIdle, which begins at zero: at 60 updates a second each
    // one adds 0.25 until the run speed is reached.
    if (m_speed < m_owner->m_runSpeed) m_speed += Acceleration * dt;
    CheckEnemyInWay(dt);
}

void HeroMove::CheckEnemyInWay(float dt) {
    Enemy* enemy = FindEnemyInWay();
    if (!enemy) {
        m_battleTime = 0;
        return;
    }
    // One that runs away may be out of reach again in a moment.
    const b2Body* body = enemy->GetBody();
    // An enemy moving ahead at 3 must stay in the way for 0.2 seconds before he stops; one at 0.5,
    // or coming towards him with a negative speed, stops him at once.
    const bool stops = m_battleTime >= 0.2f || !body || body->GetLinearVelocity().x < 1;
    const bool owesBlow = m_attacking && !m_owner->CanSkipAttack();
    if (stops && TransitTo(CharacterStateId::BattleIdle) && owesBlow)
        m_owner->SendEvent(CharacterEvents::Attack);
    m_battleTime += dt;
}

void HeroMove::OnExit() {
    SoundManager::GetInstance()->Stop(RunSoundOwner, "hero_run");
    if (m_attacking) m_owner->InterruptAttack();
}

bool HeroMove::SetEvent(CharacterEvents event) {
    switch (event) {
        case CharacterEvents::Attack: {
            if (!m_owner->CanAttack()) return false;
            // At frame 25 he strikes with MoveAttackB and the run resumes at frame 0; at frame 5
            // he strikes with MoveAttackA and it resumes at frame 20.
            const bool second = m_owner->m_figure->m_config.frame >= SecondStride;
            const AnimationCategory category =
                second ? AnimationCategory::MoveAttackB : AnimationCategory::MoveAttackA;
            m_attacking = Attack(category, category, [this, second] {
                m_owner->PlayAnimation(AnimationCategory::Move, FTCPlayFlags::Loop | FTCPlayFlags::Queue,
                                       0.1f, {}, second ? 0 : SecondStride);
                m_attacking = false;
            });
            return true;
        }
        case CharacterEvents::LightHit:
            m_owner->PlayAnimation(AnimationCategory::HitMove, FTCPlayFlags::KeepIfPlaying, 0.1f);
            m_owner->PlayAnimation(AnimationCategory::Move, FTCPlayFlags::Loop | FTCPlayFlags::Queue, 0.1f);
            m_owner->InterruptAttack();
            m_attacking = false;
            return true;
        default:
            return false;
    }
}

}  // namespace game
