#pragma once

namespace game {

// Sets the speed of the whole game, once per frame. Normal speed is 0.95 of real time.
class TimeControlller {
public:
    static constexpr float NormalTime = 0.95f;

    static TimeControlller* GetInstance() { return m_instance; }

    void update(float dt);
    // At once, or over a time in seconds.
    void Change(float target, float duration);
    // Waits while another change is under way.
    void ChangeAfter(float delay, float target, float duration);
    // The last frame time in real seconds.
    float GetNormalTime() const { return m_lastFrameTime / m_scale; }
    bool IsNormal() const;
    float GetTimeToNormal() const { return m_delayLeft; }
    float GetMaxTime() const { return m_scheduledDelay; }
    // While the in-game menu is open the game runs at normal speed.
    void SaveTime() { m_menuHold = true; }
    void RestoreTime() { m_menuHold = false; }
    void Reset();

private:
    static TimeControlller* m_instance;

    float m_scale = NormalTime;
    float m_targetScale = NormalTime;
    float m_rate = 0;  // Per second; 0 while the speed is steady.
    float m_lastFrameTime = 0;
    float m_delayLeft = 0;
    float m_scheduledTarget = 0;
    float m_scheduledDuration = 0;
    bool m_menuHold = false;
    float m_scheduledDelay = 0;
};

}  // namespace game
