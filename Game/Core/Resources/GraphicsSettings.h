#pragma once

namespace game {

// What is drawn and how precise the physics is. Values can be combined with "|".
enum class GraphicsEffect {
    BackgroundOverlay = 0x0002,
    BackgroundParticles = 0x0004,
    // These two take detail away when they are on.
    BackgroundMinimal = 0x0008,
    BackgroundReduced = 0x0010,
    TileOverlays = 0x0020,
    ObstacleDecorations = 0x0040,
    TeleportEffect = 0x0080,
    TrunkHitsBonesOnly = 0x0200,
    PrecisePhysics = 0x0400,
    Decorations = 0x0800,
    ChainAnimation = 0x1000,
};

constexpr GraphicsEffect operator|(GraphicsEffect a, GraphicsEffect b) {
    return GraphicsEffect(int(a) | int(b));
}

// Adapts the detail to the device: a frame rate that stays low takes some away, one that stays high brings it
// back. The level (0 full detail to 4 lowest) is saved.
class GraphicsSettings {
public:
    static GraphicsSettings* GetInstance();

    // True when all of the given effects are on.
    bool IsEnabled(GraphicsEffect effect) const { return (m_effects & int(effect)) == int(effect); }
    // Changes neither the level nor what is saved.
    void SetEffect(GraphicsEffect effect, bool on);
    // Sets the effects of the current level and saves it.
    void UpdateDetails();
    // Once per frame while the run is not paused.
    void Update(float dt);

    int GetDetailLevel() const { return m_detailLevel; }

private:
    GraphicsSettings();
    void ChangeLevel(int level);

    static constexpr int SampleCount = 50;

    int m_effects = 0x1FFE;
    float m_frameTimes[SampleCount] = {};
    int m_nextSample = 0;
    int m_detailLevel = 0;
    float m_slowTime = 0;
    float m_fastTime = 0;
};

}  // namespace game
