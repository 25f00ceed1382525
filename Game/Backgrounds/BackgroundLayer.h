#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Scene/Node.h"

namespace engine {
class ParticleSystem;
class Sprite;
}  // namespace engine

namespace game {

class Camera;
class ICameraContainer;
class TavrelParallaxNode;

// The depth bands of a background, from back to front.
enum class ParallaxLayers : int { Further, Far, Medium, Front };

// One depth band: what it shows, and how far it has been filled. Lengths are points of the band, whose x runs
// along with the band: a node at x is seen at x − camera x × (1 − ratio.x).
struct ParallaxDesc {
    ParallaxDesc(float scaleFactor, const engine::Vec2& ratio, int zOrder, ParallaxLayers layer,
                 const std::vector<std::string>& sprites = {}, float positionY = 0, float randomGap = 0);
    virtual ~ParallaxDesc() = default;

    float m_scaleFactor;   // How strongly the band follows the scale of the parallax node.
    int m_zOrder;          // Of the band's nodes in the background.
    engine::Vec2 m_ratio;  // x: 1 stands still on the screen, 0 moves with the ground.
    ParallaxLayers m_layer;
    std::vector<std::string> m_sprites;  // Frames laid side by side without end; may be empty.
    float m_positionY;                   // Of these sprites, in design points.
    float m_randomGap;                   // Between them, at most.

    // The state of the streaming changes, the description does not.
    mutable float m_fillEdge = 0;
    mutable std::deque<engine::Node*> m_wideSprites;  // Live nodes by width, in the order of their coming.
    mutable std::deque<engine::Node*> m_narrowSprites;
};

// The scenery behind a scene: a fixed backdrop and bands of sprites that move at different speeds. Each band
// is filled at random ahead of the camera; what the camera has left behind goes.
//
// A scene adds the background, calls SetCameraContainer, then LoadBackground. From then on the background
// looks after itself; the scene only tells it where the camera is.
class BackgroundLayer : public engine::Node {
public:
    BackgroundLayer();
    ~BackgroundLayer() override;

    void SetCameraContainer(ICameraContainer* container) { m_cameraContainer = container; }
    // Call it whenever the camera has moved.
    void SetCameraPosition(const engine::Vec2& position);

    // Builds the fixed pictures and the bands; the bands are filled from the next frame on.
    virtual void LoadBackground();
    virtual void OnResume() {}

    void onEnter() override;
    void onLeave() override;
    void update(float dt) override;

    // --- For the backgrounds ---

    void AddParallax(std::unique_ptr<ParallaxDesc> desc);
    // Every frame for each band. An override calls the base first, then adds its own decoration as far as
    // GetCameraPos.
    virtual void UpdateParallax(const ParallaxDesc* desc);
    // The x up to which the band must be filled.
    float GetCameraPos(const ParallaxDesc* desc) const;
    // Whether the graphics detail leaves room for decoration in this band.
    bool AllowSprite(const ParallaxDesc* desc) const;

    // Lets a child of this background, already added, move with the band from this place on.
    void InsertParallaxSprite(engine::Node* node, const engine::Vec2& position, const ParallaxDesc* desc);
    // The same for a particle system, which gets a new parent of its own in the band.
    void InsertParticleSystem(engine::ParticleSystem* system, const engine::Vec2& position,
                              const ParallaxDesc* desc);
    // For every node that InsertParallaxSprite takes, and before one that was left behind is removed.
    virtual void OnCreateHorizontSprite(engine::Node*, int /*zOrder*/) {}
    virtual void OnDestroyHorizontSprite(engine::Node*) {}

    // --- Particle systems that are used again and again; files are told apart by name without folder ---

    // Keeps the system until the background dies. It counts as in use.
    void AddParticleSystem(engine::ParticleSystem* system);
    // One that is free, from now on in use; null when there is none.
    engine::ParticleSystem* LockParticleSystem(const std::string& file);
    void ReleaseParticleSystem(engine::ParticleSystem* system);

protected:
    TavrelParallaxNode* m_parallaxNode = nullptr;
    std::vector<std::unique_ptr<ParallaxDesc>> m_parallaxes;
    ICameraContainer* m_cameraContainer = nullptr;
    Camera* m_camera = nullptr;

private:
    struct PooledSystem {
        engine::RefPtr<engine::ParticleSystem> system;
        bool inUse;
    };

    void StreamSprites(const ParallaxDesc* desc);
    void RemovePassedNodes(const ParallaxDesc* desc, std::deque<engine::Node*>& nodes);
    void FreePassedParticles();

    std::map<std::string, std::vector<PooledSystem>> m_particleSystems;
    float m_particleTimer = 0;
};

}  // namespace game
