#pragma once

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Scene/Node.h"
#include "Game/Backgrounds/BackgroundDecor.h"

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
    // A node that comes to OnCreateHorizontSprite with this tag keeps its anchor.
    static constexpr int AnchoredTag = 1;

    // A sprite in a band: scaled, or else stretched to a size. A width without a height keeps its
    // proportions.
    struct Piece {
        std::string name;
        engine::Vec2 position = {};
        engine::Vec2 anchor = {};
        engine::Color3B color = {};
        float scale = 1;
        engine::Size size = {};
        bool mirrored = false;
    };

    // Adds the piece to the background and the band. Null for a missing frame.
    engine::Sprite* AddPiece(const ParallaxDesc* desc, const Piece& piece, int zOrder);
    // Makes a decoration near x and adds it likewise. Its particles come with enough graphics detail.
    engine::Sprite* AddDecor(const ParallaxDesc* desc, BackgroundDecor decor, const DecorDesc& looks, float x,
                             int zOrder, bool withParticles = false);
    // In points; nothing for a missing frame.
    static engine::Size GetFrameSize(const std::string& name);

    // --- Pictures that stand still on the screen; null for a missing frame ---

    // Placed by NodeAlign flags and stretched to a size in points; a height of 0 stays as it is.
    engine::Sprite* AddFixed(const std::string& name, int align, const engine::Size& size, int zOrder,
                             const engine::Color3B& color = {});
    // Covers the screen and keeps its proportions.
    void AddBackdrop(int zOrder);
    // The veil of colour over everything; only with enough graphics detail.
    engine::Sprite* AddOverlay(int zOrder);

    // A free system of the file, or else a new one, which joins the others. Null when it can't be made.
    using ParticleMaker = std::function<engine::ParticleSystem*(const std::string& file)>;
    engine::ParticleSystem* ObtainParticleSystem(const std::string& file, const ParticleMaker& create);

    // Each pass of a band comes forward at least this far, even if its pictures are missing or too narrow.
    static constexpr float LeastAdvance = 1;
    // And so far where the graphics detail leaves no room for decoration.
    static constexpr float FilteredAdvance = 10;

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
    void RemovePassedNodes(std::deque<engine::Node*>& nodes, float limit);
    void ReleaseParticlesIn(engine::Node* node);
    void ReleasePassedParticles();

    std::map<std::string, std::vector<PooledSystem>> m_particleSystems;
    float m_particleTimer = 0;
};

}  // namespace game
