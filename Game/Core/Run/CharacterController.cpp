/*
 * Ages the queued inputs and offers the front one to the hero, then places the camera, and last
 * looks at what is held, so a hold that CheckStand queues is offered one frame later. The hero's
 * answer decides whether an entry leaves the queue. The camera's position is built in steps: a
 * target from the hero, the lookout shift, the vertical and horizontal easing, and a scripted move
 * that overrides them.
 */
#include "Game/Core/Run/CharacterController.h"

#include <algorithm>

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/Products.h"
#include "Game/Platform/Android/PlatformService.h"

namespace game {

using engine::Vec2;
using State = CharacterStateId;

namespace {

constexpr float TapLifetime = 0.3f;  // Seconds.
constexpr size_t CameraHistory = 20;
constexpr int FixedDevice = 1;

Character* GetHero() {
    return GameController::m_instance.GetCharacter();
}

Camera* GetCamera() {
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    return level ? level->GetCamera() : nullptr;
}

}  // namespace

CharacterController* CharacterController::GetInstance() {
    static CharacterController instance;
    return &instance;
}

// The device type is read once, at the first GetInstance call; without a platform service by then
// m_fixedDevice stays false.
CharacterController::CharacterController()
    : m_fixedDevice(PlatformService::m_instance &&
                    PlatformService::m_instance->GetDeviceType() == FixedDevice) {}

void CharacterController::StartGame() {
    // Control goes on before Reset, which clears m_standQueued only with control.
    m_controlEnabled = m_tapInput = m_holdInput = m_swipeInput = true;
    m_cameraHistory.clear();
    Reset();
}

void CharacterController::Reset() {
    m_holdPressed = m_twoFingerHold = false;
    // Without control nothing else would start a hero who stands.
    if (m_controlEnabled) m_standQueued = false;
    m_lookoutTrigger = CharacterTrigger::Default;
    m_lookoutActive = false;
    m_lookoutTimer = m_lookoutDirection = 0;
    m_cameraMoveDuration = m_cameraMoveElapsed = 0;
}

void CharacterController::Update(float dt) {
    UpdateDelayedTouch(dt);
    if (GetHero()) UpdateCamera(dt);
    // CheckStand(false) sets a standing hero running, so this call must not compete with the HUD's
    // when buttons report the hold.
    if (!m_fixedDevice && !GameController::m_instance.IsButtonControlEnabled()) {
        CheckStand(m_twoFingerHold || m_holdPressed);
    }
}

void CharacterController::TouchSwipe(SwipeState swipe) {
    if (m_controlEnabled) AddDelayedSwipe(swipe);
}

void CharacterController::AddDelayedSwipe(SwipeState swipe) {
    // A swipe is dropped while another waits at the end of the queue: down, then up at once,
    // leaves just the slide.
    if (!m_delayedTouches.empty() && m_delayedTouches.back().state == TouchState::Swipe) return;
    m_delayedTouches.push_back({TouchType::Swipe, 0, DELAYED_TOUCH_TIME, TouchState::Swipe, swipe});
}

void CharacterController::AddDelayedTouch(TouchState state, TouchType type, bool clear) {
    if (clear) m_delayedTouches.clear();
    const float lifetime = type == TouchType::Tap ? TapLifetime : DELAYED_TOUCH_TIME;
    m_delayedTouches.push_back({type, 0, lifetime, state, SwipeState::None});
}

void CharacterController::SingleTouchEnd(const Vec2& point) {
    Character* hero = GetHero();
    if (!hero) return;
    if (hero->IsRagdoll()) hero->EndRagdollPos();
    EnemyController::GetInstance()->EndRagdollPos(point);
    AddDelayedTouch(TouchState::Touch, TouchType::Tap, false);
}

void CharacterController::TouchMoved(const Vec2& point) {
    const Camera* camera = GetCamera();
    if (!camera) return;
    const Vec2 place = point + camera->getPosition();
    Character* hero = GetHero();
    if (hero && hero->IsRagdoll()) hero->SetRagdollPos(place);
    EnemyController::GetInstance()->SetRagdollPos(place);
}

void CharacterController::DoubleTouchBegin() {
    m_twoFingerHold = true;
}

void CharacterController::DoubleTouchEnd() {
    m_twoFingerHold = false;
    // A hold that the hero has not taken yet could otherwise still stop him up to 0.8 seconds
    // after the release.
    m_delayedTouches.clear();
}

void CharacterController::CheckStand(bool held) {
    Character* hero = GetHero();
    if (!hero) return;
    const State state = hero->GetStateId();
    if (m_controlEnabled && held) {
        if (state == State::RunningIdle) return;
        // In every frame, so the queue holds just this one fresh entry while the player holds.
        // A guard that he has raised by himself against an arrow stays up.
        const bool blocks = state == State::Block ? GameController::m_instance.IsDangerNear(hero)
                                                  : EnemyController::GetInstance()->IsEnemyNear(hero);
        AddDelayedTouch(TouchState::Touch, blocks ? TouchType::Block : TouchType::Stand, true);
        m_standQueued = true;
    } else if (m_controlEnabled) {
        if (state == State::RunningIdle) hero->TransitTo(State::Move);
        if (state == State::Block) hero->TransitTo(State::BattleIdle);
        if (state == State::Jump || state == State::Fall) hero->SendEvent(CharacterEvents::BlockReleased);
        m_standQueued = false;
    } else if (!held && state == State::RunningIdle && m_standQueued) {
        // Control was lost while he stood on the player's wish: letting go still sets him running,
        // once. With the flag off he stays, as something else stopped him.
        hero->TransitTo(State::Move);
        m_standQueued = false;
    }
}

void CharacterController::UpdateDelayedTouch(float dt) {
    for (DelayedTouch& touch : m_delayedTouches) touch.age += dt;
    // Expiry comes before the offer. At 60 frames per second a refused tap is offered for about 18
    // frames, until 0.3 seconds have passed.
    std::erase_if(m_delayedTouches, [](const DelayedTouch& touch) { return touch.lifetime < touch.age; });
    ProcessDelayedTouch();
}

// Just the front entry is offered, so one that is refused holds back those behind it until it
// expires or the queue is cleared.
void CharacterController::ProcessDelayedTouch() {
    Character* hero = GetHero();
    if (!hero || m_delayedTouches.empty()) return;
    // States without IFallState give null and restrict nothing here. A fall that may not pass into
    // a move closes the Stand, Block and Slide transitions, while events and the jump are still
    // tried.
    const auto* fall = dynamic_cast<const IFallState*>(hero->m_fsm->GetCurrentState());
    const bool canMoveOn = !fall || fall->IsFall2Move();
    // A copy, because the hero's action may clear the queue and a reference into it would dangle.
    const DelayedTouch touch = m_delayedTouches.front();
    bool accepted = false;
    switch (touch.type) {
        case TouchType::Stand:
            accepted = m_holdInput && canMoveOn;
            if (accepted) hero->TransitTo(State::RunningIdle);
            break;
        case TouchType::Block:
            accepted = m_holdInput && (hero->SendEvent(CharacterEvents::BlockPressed) ||
                                       (canMoveOn && hero->TransitTo(State::Block)));
            break;
        case TouchType::Tap:
            accepted = m_tapInput && hero->SendEvent(CharacterEvents::Attack);
            break;
        case TouchType::Swipe:
            if (!m_swipeInput) break;
            if (touch.swipe == SwipeState::Down) {
                accepted = (canMoveOn && hero->TransitTo(State::Slide)) ||
                           hero->SendEvent(CharacterEvents::SlideRequest);
            } else if (touch.swipe == SwipeState::Up) {
                accepted = hero->TransitTo(State::Jump) || hero->SendEvent(CharacterEvents::JumpRequest);
            }
            break;
    }
    // The player may have let go while it waited: the next check sets him running again.
    if (accepted && (touch.type == TouchType::Stand || touch.type == TouchType::Block)) m_standQueued = true;
    // What the hero does may have emptied the queue.
    if (accepted && !m_delayedTouches.empty()) m_delayedTouches.erase(m_delayedTouches.begin());
}

void CharacterController::SetCameraMoveTo(float duration, const Vec2& position) {
    Camera* camera = GetCamera();
    if (!camera) return;
    if (duration > 0) {
        m_cameraMoveDuration = duration;
        m_cameraMoveElapsed = 0;
        m_cameraMoveTarget = position;
        m_cameraMoveStart = camera->getPosition();
    } else {
        m_cameraHistory.clear();  // It would lead the camera back.
        camera->setPosition(position);
    }
}

// Shifts the target, not the camera, whose easing turns the shift into a slow pan. LookoutDownUp
// adds 110 to y for 3 seconds, then takes off 80 for 3 seconds, and so on; positive is down.
void CharacterController::UpdateMoveByLookOut(CharacterTrigger trigger, float dt, Vec2& position) {
    const State state = GetHero() ? GetHero()->GetStateId() : State::Invalid;
    if (trigger == CharacterTrigger::Default || (state != State::Block && state != State::RunningIdle)) {
        ResetLookout();
        return;
    }
    if (!m_lookoutActive) {
        m_lookoutActive = true;
        m_lookoutTimer = 0;
        m_lookoutDirection = trigger == CharacterTrigger::LookoutDownUp ? 1.0f : -1.0f;
    }
    if (m_lookoutTimer >= LookoutTime) {
        m_lookoutDirection = -m_lookoutDirection;
        m_lookoutTimer = 0;
    } else {
        position.y += m_lookoutDirection * (m_lookoutDirection > 0 ? LookoutDistanceDown : LookoutDistanceUp);
    }
    m_lookoutTimer += dt;
}

// Overwrites what the follower computed. With a duration of 2 seconds and 0.5 elapsed the camera
// is a quarter of the way. Time advances after use, so the first frame shows the start itself.
void CharacterController::UpdateMoveBy(float dt, Vec2& position) {
    if (m_cameraMoveElapsed < m_cameraMoveDuration) {
        position = m_cameraMoveStart.lerp(m_cameraMoveTarget, m_cameraMoveElapsed / m_cameraMoveDuration);
        m_cameraMoveElapsed += dt;
    } else {
        m_cameraMoveDuration = m_cameraMoveElapsed = 0;
    }
}

void CharacterController::ResetLookout() {
    m_lookoutActive = false;
}

void CharacterController::UpdateCamera(float dt) {
    Camera* camera = GetCamera();
    if (!camera) return;
    Character* hero = GetHero();
    const State state = hero->GetStateId();
    const Vec2 follow = hero->GetFollowPosition();
    const Vec2 current = camera->getPosition();
    // The camera's y runs against the level's: a hero at height 300 with an offset of 200 gives y
    // -100, a view 100 points up.
    Vec2 target(follow.x - hero->m_cameraOffset.x, hero->m_cameraOffset.y - follow.y);
    // Before the easing, because it moves the target and sets m_lookoutActive, which picks the
    // speeds below.
    UpdateMoveByLookOut(m_lookoutTrigger, dt, target);

    Vec2 position = target;
    const float gapY = target.y - current.y;
    if (gapY > 0) {
        const bool falls = state == State::Fall || state == State::Ragdoll;
        const float speed = falls ? 20.0f : m_lookoutActive ? 0.5f : 2.0f;
        // Covers a share of the gap per frame. std::min stops at the target: at speed 20 a frame
        // of 0.1 seconds would go twice the gap.
        position.y = std::min(target.y, current.y + gapY * dt * speed);
    } else {
        // Upward the speed grows with the gap: 0.4 up to 52 points, 0.5 at 65, 1.0 from 130.
        const float speed = m_lookoutActive ? 0.5f : std::clamp(-gapY / 130.0f, 0.4f, 1.0f);
        position.y = std::max(target.y, current.y + gapY * dt * speed);
    }

    if (m_cameraMoveDuration > 0) {
        // Targets from before the move must not pull on the mean once it ends.
        m_cameraHistory.clear();
    } else {
        m_cameraHistory.push_back(target);
        if (m_cameraHistory.size() > CameraHistory) m_cameraHistory.erase(m_cameraHistory.begin());
        float mean = 0;
        for (const Vec2& place : m_cameraHistory) mean += place.x;
        mean /= float(m_cameraHistory.size());
        const float gapX = mean - current.x;
        // Grows with the square of the gap: at 60 frames per second 10 points give a step of 1,
        // and 20 a step of 4. Small jitters hardly show, and large steps are stopped at the mean.
        const float step = gapX * gapX * dt * 0.6f;
        position.x = gapX > 0 ? std::min(mean, current.x + step) : std::max(mean, current.x - step);
    }
    UpdateMoveBy(dt, position);
    camera->setPosition(position);
}

void CharacterController::ResetMenuCharacter(FTCCharacter* figure) {
    if (!figure) return;
    // Clears first, as a product without a fragment set would otherwise leave the piece of an
    // earlier outfit on.
    figure->ResetFragments();
    for (const auto& [slot, product] : CharacterData::GetInstance()->GetOutfit()) {
        const std::string set =
            Products::GetInstance()->GetItem(product).GetString(ProductProperty::FragmentSet);
        if (!set.empty()) figure->ChangeFragmentsBySet(set);
    }
}

void CharacterController::UndressCharacter(FTCCharacter* figure) {
    if (figure) figure->ResetFragments();
}

}  // namespace game
