/*
 * Keeps bands of scenery filled ahead of the camera and removes what has passed behind it. On each
 * update the camera is fetched, then every band first adds sprites up to its right limit and next
 * drops passed nodes. All pieces go through InsertParallaxSprite, which hands them to the parallax
 * node and stores in their tag the camera position at which they are gone; RemovePassedNodes reads
 * that tag. Particle systems are kept in a pool by file name and used again once they have passed.
 * LoadBackground must run before a piece is inserted, because it creates the parallax node.
 */
#include "Game/Backgrounds/BackgroundLayer.h"

#include <algorithm>

#include "Engine/App/Director.h"
#include "Engine/Scene/ParticleSystem.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Backgrounds/TavrelParallaxNode.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Terrain/GroundGenerator.h"

namespace game {

using engine::Node;
using engine::ParticleSystem;
using engine::Size;
using engine::Sprite;
using engine::Vec2;

namespace {

constexpr int ParallaxNodeZ = 10;
constexpr float WideSprite = 480;
constexpr float ReachAhead = 800;           // Design points right of the camera that are filled.
constexpr float ReachAheadMargin = 250;     // Beyond the right edge of a long screen.
constexpr float SpriteOverlap = 2;          // Of neighbours in a band.
constexpr float ParticleCheckInterval = 1;  // Seconds.
constexpr float ParticlesPassedAtX = -200;  // On the screen.
constexpr float OverlayMargin = 20;

}  // namespace

ParallaxDesc::ParallaxDesc(float scaleFactor, const Vec2& ratio, int zOrder, ParallaxLayers layer,
                           const std::vector<std::string>& sprites, float positionY, float randomGap)
    : m_scaleFactor(scaleFactor),
      m_zOrder(zOrder),
      m_ratio(ratio),
      m_layer(layer),
      m_sprites(sprites),
      m_positionY(positionY),
      m_randomGap(randomGap) {}

BackgroundLayer::BackgroundLayer() = default;
BackgroundLayer::~BackgroundLayer() = default;

void BackgroundLayer::SetCameraPosition(const Vec2& position) {
    if (m_parallaxNode) m_parallaxNode->setPosition(position);
}

void BackgroundLayer::LoadBackground() {
    m_parallaxNode = TavrelParallaxNode::create();
    addChild(m_parallaxNode, ParallaxNodeZ);
    // Fills the bands at once, so the background is there before the first scheduled update.
    update(0);
}

void BackgroundLayer::onEnter() {
    Node::onEnter();
    scheduleUpdate();
}

void BackgroundLayer::onLeave() {
    Node::onLeave();
    unscheduleUpdate();
}

void BackgroundLayer::update(float dt) {
    // The scene is being left, and its pictures have gone ahead.
    if (engine::Director::getInstance().isSceneChangePending()) return;
    // Fetched anew each time, since the container may have none yet. Without a camera the bands
    // are filled as if it stood at 0, and nothing is removed.
    m_camera = m_cameraContainer ? m_cameraContainer->GetCamera() : nullptr;
    for (const auto& desc : m_parallaxes) UpdateParallax(desc.get());
    if (m_particleTimer > ParticleCheckInterval) {
        ReleasePassedParticles();
        m_particleTimer = 0;
    }
    m_particleTimer += dt;
}

// --- Bands ---

void BackgroundLayer::AddParallax(std::unique_ptr<ParallaxDesc> desc) {
    m_parallaxes.push_back(std::move(desc));
}

void BackgroundLayer::UpdateParallax(const ParallaxDesc* desc) {
    if (!desc->m_sprites.empty()) StreamSprites(desc);
    if (!m_camera) return;
    const float liveWidth = GroundGenerator::GetInstance()->GetLiveWidth();
    // Nodes stay beyond the position in their tag by the live width times the ratio: with the
    // camera at 2000, a width of 400 and a ratio of 0.5, tags below 1800 go.
    const float limit = m_camera->getPositionX() - liveWidth * desc->m_ratio.x;
    RemovePassedNodes(desc->m_wideSprites, limit);
    RemovePassedNodes(desc->m_narrowSprites, limit);
}

void BackgroundLayer::StreamSprites(const ParallaxDesc* desc) {
    const float right = GetCameraPos(desc);
    const float y = desc->m_positionY * ScreenUtils::GetModeY();
    while (desc->m_fillEdge < right) {
        const std::string& name = ArrayUtils::GetRandom(desc->m_sprites);
        float width = 0;
        if (const Sprite* sprite = AddPiece(
                desc, {.name = name, .position = {desc->m_fillEdge - SpriteOverlap, y}}, desc->m_zOrder)) {
            // The scale is read after insertion and so includes the layer's own. A piece 500 wide,
            // anchored at its left edge and put in at an edge of 1000, covers 998 to 1498; the
            // edge moves to 1498, and the next piece starts at 1496 or later.
            width = sprite->getContentSize().width * sprite->getScaleX() - SpriteOverlap +
                    RandomNumbers::Float(0, desc->m_randomGap);
        }
        // A missing picture leaves the width at 0; the least advance still moves the edge on, or
        // the loop would not end.
        desc->m_fillEdge += std::max(width, LeastAdvance);
    }
}

void BackgroundLayer::RemovePassedNodes(std::deque<Node*>& nodes, float limit) {
    // Only the front is tested, so a node that is not yet past holds back those behind it.
    // Separate queues keep a wide node from delaying the narrow ones.
    while (!nodes.empty() && limit > float(nodes.front()->getTag())) {
        Node* node = nodes.front();
        // The hook and the pool get the node while its children still hang on it; afterwards it is
        // taken from the parallax node and from its parent.
        OnDestroyHorizontSprite(node);
        ReleaseParticlesIn(node);
        m_parallaxNode->removeChild(node);
        node->removeFromParent();
        nodes.pop_front();
    }
}

float BackgroundLayer::GetCameraPos(const ParallaxDesc* desc) const {
    // Converts the right limit into the band's own coordinates, as the band moves along with the
    // camera by its ratio: a camera at 1000 and a ratio of 0.25 give 750 plus the reach.
    const float camera = m_camera ? m_camera->getPositionX() : 0;
    return camera * (1 - desc->m_ratio.x) + ScreenUtils::GetReachAhead(ReachAhead, ReachAheadMargin);
}

bool BackgroundLayer::AllowSprite(const ParallaxDesc* desc) const {
    // Relies on the order of the enum: layers below Medium are always allowed. The minimal setting
    // drops all others, the reduced one leaves only Front among them.
    if (desc->m_layer < ParallaxLayers::Medium) return true;
    const GraphicsSettings& settings = *GraphicsSettings::GetInstance();
    if (settings.IsEnabled(GraphicsEffect::BackgroundMinimal)) return false;
    return desc->m_layer == ParallaxLayers::Front || !settings.IsEnabled(GraphicsEffect::BackgroundReduced);
}

void BackgroundLayer::InsertParallaxSprite(Node* node, const Vec2& position, const ParallaxDesc* desc) {
    // A smoke column that is used again still stands in the list for its old place.
    if (node->getUserObject()) {
        // A leftover entry would share the node's new tag, hold up the nodes behind it and lead to
        // a second removal.
        std::erase(desc->m_wideSprites, node);
        std::erase(desc->m_narrowSprites, node);
    }
    node->setPosition(position);
    OnCreateHorizontSprite(node, desc->m_zOrder);
    // Multiplies the scale that the node already has, so callers must set theirs before the
    // insertion.
    node->setScale(node->getScaleX() * getScaleX(), node->getScaleY() * getScaleY());
    m_parallaxNode->addChild(node, int(desc->m_layer), desc->m_ratio, desc->m_scaleFactor);

    // The unscaled width picks the queue, and exactly 480 counts as wide. The tag below uses the
    // scaled width.
    const float width = node->getContentSize().width;
    (width >= WideSprite ? desc->m_wideSprites : desc->m_narrowSprites).push_back(node);
    // The camera x at which its right edge leaves the screen.
    node->setTag(int((position.x + width * node->getScaleX()) / (1 - desc->m_ratio.x)));
}

Sprite* BackgroundLayer::AddPiece(const ParallaxDesc* desc, const Piece& piece, int zOrder) {
    Sprite* sprite = TextureManager::m_textureManager.CreateSprite(piece.name, true);
    if (!sprite) return nullptr;
    const Size& natural = sprite->getContentSize();
    const Size& size = piece.size;
    // A zero width means the piece's own scale, and a zero height follows the horizontal scale.
    // For a picture of 200 × 100, a size of 100 × 0 gives 0.5 both ways.
    const float scale = size.width != 0 ? size.width / natural.width : piece.scale;
    sprite->setScale(scale, size.height != 0 ? size.height / natural.height : scale);
    sprite->setAnchorPoint(piece.anchor);
    sprite->setColor(piece.color);
    sprite->setFlippedX(piece.mirrored);
    // Holds only during the insertion, which ends by overwriting the tag with the removal
    // position.
    sprite->setTag(AnchoredTag);
    addChild(sprite, zOrder);
    InsertParallaxSprite(sprite, piece.position, desc);
    return sprite;
}

// The decoration is taken by value because CreateSprite may change it, so the caller's table entry
// stays as it was.
Sprite* BackgroundLayer::AddDecor(const ParallaxDesc* desc, BackgroundDecor decor, const DecorDesc& looks,
                                  float x, int zOrder, bool withParticles) {
    Vec2 position(x, 0);
    Sprite* node = decor.CreateSprite(looks, position);
    if (!node) return nullptr;
    node->setTag(AnchoredTag);
    addChild(node, zOrder);
    InsertParallaxSprite(node, position, desc);

    if (!withParticles || !GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::BackgroundParticles))
        return node;
    if (ParticleSystem* system = ObtainParticleSystem(
            decor.m_particles, [&](const std::string&) { return decor.CreateParticles(looks); })) {
        // A system from the pool may still hang on the node of its last use and must leave it
        // before it gets a new parent.
        system->removeFromParent(false);
        system->setPosition(Vec2());
        node->addChild(system);
    }
    return node;
}

// A missing frame gives 0 × 0, so check the result before dividing by it.
Size BackgroundLayer::GetFrameSize(const std::string& name) {
    const engine::SpriteFrame* frame = TextureManager::m_textureManager.CreateSpriteFrame(name);
    return frame ? frame->getOriginalSize() : Size();
}

// --- Fixed pictures ---

Sprite* BackgroundLayer::AddFixed(const std::string& name, int align, const Size& size, int zOrder,
                                  const engine::Color3B& color) {
    Sprite* sprite = TextureManager::m_textureManager.CreateSprite(name, true);
    if (!sprite) return nullptr;
    const Size& natural = sprite->getContentSize();
    // Unlike in AddPiece, a zero height keeps the picture's natural height here.
    sprite->setScale(size.width / natural.width, size.height != 0 ? size.height / natural.height : 1);
    sprite->setColor(color);
    addChild(sprite, zOrder);
    ScreenUtils::NodeSetPos(sprite, align, Vec2());
    return sprite;
}

void BackgroundLayer::AddBackdrop(int zOrder) {
    const Size& screen = ScreenUtils::m_winSize;
    Sprite* sprite = AddFixed("static.png", AlignCenter, screen, zOrder);
    // The larger scale on both axes covers the screen without distortion: a picture of 1000 × 1000
    // on a screen of 2000 × 1000 is shown at 2000 × 2000.
    if (sprite) sprite->setScale(std::max(sprite->getScaleX(), sprite->getScaleY()));
}

Sprite* BackgroundLayer::AddOverlay(int zOrder) {
    if (!GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::BackgroundOverlay)) return nullptr;
    const Size& screen = ScreenUtils::m_winSize;
    return AddFixed("overlay_collored.png", AlignCenter,
                    {screen.width + OverlayMargin, screen.height + OverlayMargin}, zOrder);
}

// --- Particles ---

void BackgroundLayer::InsertParticleSystem(ParticleSystem* system, const Vec2& position,
                                           const ParallaxDesc* desc) {
    // A system that is used again leaves its old holder behind, which goes like any other node.
    system->removeFromParent(false);
    // The holder has no size, so it joins the narrow queue and its tag depends on the position
    // alone. When it is removed, ReleaseParticlesIn finds the system among its children and frees
    // it for use.
    Node* holder = Node::create();
    addChild(holder, desc->m_zOrder + 1);
    InsertParallaxSprite(holder, position, desc);
    system->setPosition(Vec2());
    holder->addChild(system);
}

void BackgroundLayer::AddParticleSystem(ParticleSystem* system) {
    // Entered as in use, because whoever has just made the system is about to show it.
    m_particleSystems[StringUtils::GetFileName(system->getFile())].push_back({system, true});
}

ParticleSystem* BackgroundLayer::LockParticleSystem(const std::string& file) {
    const auto entry = m_particleSystems.find(StringUtils::GetFileName(file));
    if (entry == m_particleSystems.end()) return nullptr;
    for (PooledSystem& pooled : entry->second) {
        if (pooled.inUse) continue;
        pooled.inUse = true;
        return pooled.system;
    }
    return nullptr;
}

// Only clears the mark; the system stays where it hangs until its next user moves it.
void BackgroundLayer::ReleaseParticleSystem(ParticleSystem* system) {
    const auto entry = m_particleSystems.find(StringUtils::GetFileName(system->getFile()));
    if (entry == m_particleSystems.end()) return;
    for (PooledSystem& pooled : entry->second)
        if (pooled.system == system) pooled.inUse = false;
}

ParticleSystem* BackgroundLayer::ObtainParticleSystem(const std::string& file, const ParticleMaker& create) {
    // The maker runs only when no system of that file is free. Its null is passed on and leaves
    // the pool unchanged.
    if (ParticleSystem* system = LockParticleSystem(file)) return system;
    ParticleSystem* system = create(file);
    if (system) AddParticleSystem(system);
    return system;
}

// Looks at the node and its direct children; a system nested deeper is not found.
void BackgroundLayer::ReleaseParticlesIn(Node* node) {
    if (auto* system = dynamic_cast<ParticleSystem*>(node)) ReleaseParticleSystem(system);
    for (Node* child : node->getChildren())
        if (auto* system = dynamic_cast<ParticleSystem*>(child)) ReleaseParticleSystem(system);
}

// Frees systems by their place on the screen, even while their node still waits in a queue for
// removal.
void BackgroundLayer::ReleasePassedParticles() {
    for (auto& [file, systems] : m_particleSystems)
        for (PooledSystem& pooled : systems)
            if (pooled.inUse && pooled.system->convertToWorldSpace(Vec2()).x < ParticlesPassedAtX)
                pooled.inUse = false;
}

}  // namespace game
