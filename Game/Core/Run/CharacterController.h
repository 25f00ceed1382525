#pragma once

#include <vector>

#include "Engine/Base/Geometry.h"
#include "Game/Core/Run/TouchController.h"
#include "Game/Core/Utils/GameTypes.h"

namespace game {

class FTCCharacter;

enum class TouchType { Stand, Block, Tap, Swipe };
enum class TouchState { Touch = 1, Swipe = 3 };

// Turns the player's input into the hero's actions, and moves the camera after him.
//
// Each input waits in a short queue. Once per frame the first one is offered to the hero, until he accepts it
// or it expires: a jump pressed slightly before the landing still happens.
class CharacterController {
public:
    static constexpr float DELAYED_TOUCH_TIME = 0.8f;  // Seconds.
    static constexpr float LookoutDistanceDown = 110;
    static constexpr float LookoutDistanceUp = 80;
    static constexpr float LookoutTime = 3;  // Seconds.

    // An input that waits for the hero.
    struct DelayedTouch {
        TouchType type;
        float age;
        float lifetime;
        TouchState state;
        SwipeState swipe;
    };

    static CharacterController* GetInstance();

    // All inputs on, nothing pending.
    void StartGame();
    // Clears what is held and the camera's scripted movement. Queued inputs stay, and the camera goes on
    // after the hero as before: it would leap when a pause ends.
    void Reset();
    void Update(float dt);

    // --- Input ---

    void TouchSwipe(SwipeState swipe);
    void AddDelayedSwipe(SwipeState swipe);
    void AddDelayedTouch(TouchState state, TouchType type, bool clear);
    void SingleTouchEnd(const engine::Vec2& point);
    void TouchMoved(const engine::Vec2& point);
    void DoubleTouchBegin();
    void DoubleTouchEnd();
    // Whether the player wants the hero to stand. With buttons the HUD asks in every frame.
    void CheckStand(bool held);
    void ProcessDelayedTouch();
    void UpdateDelayedTouch(float dt);
    // The first one is offered next.
    const std::vector<DelayedTouch>& GetDelayedTouches() const { return m_delayedTouches; }

    // Switches that triggers, the tutorial and the gamepad set.
    bool m_controlEnabled = true;  // Off inside zones without control.
    bool m_tapInput = false;
    bool m_holdInput = false;
    bool m_swipeInput = false;
    bool m_holdPressed = false;  // The gamepad's hold button is down.
    // LookoutUpDown, LookoutDownUp or Default; set in every frame.
    CharacterTrigger m_lookoutTrigger = CharacterTrigger::Default;

    // --- Camera ---

    // Slides the camera there in the given seconds; at once for 0.
    void SetCameraMoveTo(float duration, const engine::Vec2& position);
    void UpdateMoveByLookOut(CharacterTrigger trigger, float dt, engine::Vec2& position);
    void UpdateMoveBy(float dt, engine::Vec2& position);
    void ResetLookout();

    // --- The figure in the menus ---

    // Dresses it in the outfit that the player wears or tries on. Null is allowed.
    void ResetMenuCharacter(FTCCharacter* figure);
    void UndressCharacter(FTCCharacter* figure);

private:
    CharacterController();
    void UpdateCamera(float dt);

    bool m_fixedDevice = false;
    std::vector<engine::Vec2> m_cameraHistory;
    float m_cameraMoveDuration = 0;  // 0: no scripted move.
    float m_cameraMoveElapsed = 0;
    engine::Vec2 m_cameraMoveTarget;
    engine::Vec2 m_cameraMoveStart;
    bool m_lookoutActive = false;
    float m_lookoutTimer = 0;
    float m_lookoutDirection = 0;
    bool m_twoFingerHold = false;
    bool m_standQueued = false;
    std::vector<DelayedTouch> m_delayedTouches;
};

}  // namespace game
