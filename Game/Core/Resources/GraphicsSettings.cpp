/*
 * Measures the frame rate over the last samples and moves the detail level one step at a time when
 * the rate stays low or high. A new level replaces the effect bits that levels control and is
 * handed to GameSettings, from which the constructor reads it back at the next start.
 */
#include "Game/Core/Resources/GraphicsSettings.h"

#include <algorithm>
#include <numeric>

#include "Game/Data/GameSettings.h"

namespace game {

namespace {

// The effects of each detail level.
constexpr int LevelEffects[] = {0x1FE6, 0x0FC6, 0x0FD0, 0x07C8, 0x0048};
constexpr int LowestLevel = 4;
// What no level touches.
constexpr int FreeEffects = int(GraphicsEffect::ObstacleDecorations) | 0x0001;

constexpr float SlowRate = 54;  // frames per second
constexpr float FastRate = 59;
constexpr float SlowLimit = 2;  // seconds until the level changes
constexpr float FastLimit = 20;

}  // namespace

GraphicsSettings* GraphicsSettings::GetInstance() {
    static GraphicsSettings* const instance = new GraphicsSettings;
    return instance;
}

// The saved level is clamped because it serves as an index into LevelEffects.
GraphicsSettings::GraphicsSettings()
    : m_detailLevel(std::clamp(GameSettings::GetInstance()->GetDetailLevel(), 0, LowestLevel)) {
    UpdateDetails();
}

void GraphicsSettings::SetEffect(GraphicsEffect effect, bool on) {
    m_effects = on ? m_effects | int(effect) : m_effects & ~int(effect);
}

void GraphicsSettings::UpdateDetails() {
    // Bits in FreeEffects (0x41) keep their present state, the others come from the table. At
    // level 4, 0x0048 contributes only 0x0008, so ObstacleDecorations stays as SetEffect left it.
    m_effects = (m_effects & FreeEffects) | (LevelEffects[m_detailLevel] & ~FreeEffects);
    GameSettings::GetInstance()->SetDetailLevel(m_detailLevel);
}

void GraphicsSettings::Update(float dt) {
    if (dt <= 0) return;
    m_frameTimes[m_nextSample] = dt;
    m_nextSample = (m_nextSample + 1) % SampleCount;
    // The sum is above 0 because a positive dt was just stored. Slots not yet filled count as 0,
    // so the rate reads high during the first 49 frames.
    const float rate = SampleCount / std::accumulate(std::begin(m_frameTimes), std::end(m_frameTimes), 0.0f);
    // A rate from 54 to 59 changes neither timer. Each of the two branches clears the other's
    // timer, so slow and fast spells do not add up across each other.
    if (rate < SlowRate) {
        m_fastTime = 0;
        m_slowTime += dt;
        if (m_slowTime <= SlowLimit) return;
        m_slowTime = 0;
        ChangeLevel(std::min(m_detailLevel + 1, LowestLevel));
    } else if (rate > FastRate) {
        m_slowTime = 0;
        m_fastTime += dt;
        if (m_fastTime <= FastLimit) return;
        m_fastTime = 0;
        ChangeLevel(std::max(m_detailLevel - 1, 0));
    }
}

void GraphicsSettings::ChangeLevel(int level) {
    // At either end of the range the clamped level equals the current one, and nothing is saved
    // again.
    if (level == m_detailLevel) return;
    m_detailLevel = level;
    UpdateDetails();
}

}  // namespace game
