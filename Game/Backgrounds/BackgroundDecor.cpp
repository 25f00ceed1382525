/*
 * Makes single pieces of decoration from a description with random ranges. CreateSprite gets a
 * node from CreateNode, gives it colour, scale and mirroring, shifts the position, and then adds
 * rope and overlays, which take over the node's looks. It does not place the node but hands the
 * shifted position back to the caller. Particles are made apart, and MakeHangingDecors turns table
 * rows into descriptions whose lengths are already scaled to the screen.
 */
#include "Game/Backgrounds/BackgroundDecor.h"

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Core/Resources/ParticleSystemSprite.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

using engine::Color3B;
using engine::Node;
using engine::Size;
using engine::Sprite;
using engine::Vec2;

namespace {

constexpr FloatRange SwaySeconds{3, 7};
constexpr float SwayDegrees = 3;

Vec2 ToScreen(const Vec2& design) {
    return {design.x * ScreenUtils::GetModeX(), design.y * ScreenUtils::GetModeY()};
}

// Runs at each return to the stage, so the sway of the last time ends first.
void Sway(Node* node) {
    node->stopAllActions();
    // One draw serves both halves: 5 s means 5 s to one side and 5 s to the other. Starting at a
    // random moment of the first half keeps neighbours from swinging in step.
    const float seconds = SwaySeconds.Draw();
    node->runAction(engine::repeatForever(engine::sequence({
                        engine::easeSineInOut(engine::rotateTo(seconds, -SwayDegrees)),
                        engine::easeSineInOut(engine::rotateTo(seconds, SwayDegrees)),
                    })))
        ->advance(RandomNumbers::Float(0, seconds));
}

}  // namespace

BackgroundDecor::BackgroundDecor(const std::string& name, int overlayChance, bool centerOverlays)
    : m_name(name), m_overlayChance(overlayChance), m_centerOverlays(centerOverlays) {}

Sprite* BackgroundDecor::CreateNode() {
    if (!m_animated) return TextureManager::m_textureManager.CreateSprite(m_name, true);
    m_character = FTCCharacterCache::CharacterFromCache(m_name, m_name, FTCCharacterCache::Binary, nullptr);
    if (!m_character) return nullptr;
    m_character->PlayAnimation(m_animation, FTCPlayFlags::Loop | FTCPlayFlags::RandomStart, 0);
    m_character->schedule("animation",
                          [character = m_character](float dt) { character->AutoUpdateAnimation(dt); });
    return m_character;
}

Sprite* BackgroundDecor::CreateSprite(const DecorDesc& desc, Vec2& position) {
    Sprite* node = CreateNode();
    if (!node) return nullptr;
    // Colour and scale must be set before the rope and the overlays are added, since those read
    // them from the node.
    node->setColor(desc.m_color);
    node->setScale(RandomNumbers::Float(desc.m_minScale, desc.m_maxScale));
    // Comes before rope and overlays, so neither is flipped along with the node; overlays roll for
    // themselves.
    Mirror(node, RollMirrored());
    position.x += m_offsetX.Draw();
    position.y += m_offsetY.Draw();
    // On a rope the height is fixed at the top of the screen, which overrides the random y offset
    // drawn above.
    if (m_hasRope) {
        HangOnRope(node, desc);
        position.y = ScreenUtils::m_winSize.height;
    }
    AddOverlays(node);
    return node;
}

void BackgroundDecor::Mirror(Sprite* node, bool mirrored) {
    node->setFlippedX(mirrored);
    for (Node* child : node->getChildren())
        if (auto* sprite = dynamic_cast<Sprite*>(child)) sprite->setFlippedX(mirrored);
}

// The node turns about the upper end of its rope.
void BackgroundDecor::HangOnRope(Sprite* node, const DecorDesc& desc) const {
    const Size& size = node->getContentSize();
    const float length = m_ropeLength.Draw();
    if (Sprite* rope = TextureManager::m_textureManager.CreateSprite("decor_rope.png", true)) {
        rope->setColor(node->getColor());
        rope->setAnchorPoint({0.5f, 0});
        // The rope's foot sits 2 points below the node's top edge, before the row's own offset is
        // added.
        rope->setPosition(Vec2(size.width * 0.5f, size.height - 2) + m_ropeOffset);
        // The picture is stretched to the drawn length: 300 points from a picture 60 high give a y
        // scale of 5. As a child, the rope is also scaled by the node.
        rope->setScale(node->getScale() * desc.m_ropeScale, length / rope->getContentSize().height);
        node->addChild(rope);
    }
    node->setAnchorPoint({0.5f, length / size.height});
    node->setOnEnterCallback(Sway);
}

void BackgroundDecor::AddOverlays(Sprite* node) const {
    const Size& size = node->getContentSize();
    for (const std::vector<BackgroundDecorOverlay>& group : m_overlays) {
        // Each group rolls for itself and shows one overlay at most. The test for an empty group
        // guards the random pick below.
        if (group.empty() || !Roll(m_overlayChance)) continue;
        const BackgroundDecorOverlay& overlay = ArrayUtils::GetRandom(group);
        Sprite* sprite = TextureManager::m_textureManager.CreateSprite(overlay.m_name, true);
        if (!sprite) continue;
        Vec2 position = ToScreen(overlay.m_offset);
        if (m_centerOverlays) position += Vec2(size.width, size.height) * 0.5f;
        if (overlay.m_randomFlip && RollMirrored()) {
            sprite->setFlippedX(true);
            // Reflects the overlay about the node's middle: on a node 100 wide, x = 30 becomes 70.
            // It follows the centring, so it holds for both origins.
            position.x = size.width - position.x;
        }
        sprite->setColor(node->getColor());
        sprite->setPosition(position);
        node->addChild(sprite);
    }
}

engine::ParticleSystem* BackgroundDecor::CreateParticles(const DecorDesc& desc) const {
    if (m_particles.empty()) return nullptr;
    auto* system = ParticleSystemSprite::create(m_particles, 0);
    if (!system) return nullptr;
    system->setPositionType(engine::ParticleSystem::PositionType::Relative);
    const Color3B& color = desc.m_color;
    // Colour bytes become shares of 1, so 51 turns into 0.2. Start and end get the same tint, so
    // the colour does not change over a particle's life.
    const engine::Color4F tint{color.r / 255.0f, color.g / 255.0f, color.b / 255.0f, 1};
    system->setStartColor(tint);
    system->setEndColor(tint);
    system->setPosition(Vec2());
    return system;
}

std::vector<BackgroundDecor> MakeHangingDecors(std::span<const HangingDecor> rows,
                                               const std::vector<BackgroundDecorOverlay>& bodiesInCages) {
    // Scaling the point (1, 1) yields the two screen factors themselves.
    const Vec2 mode = ToScreen({1, 1});
    std::vector<BackgroundDecor> decors;
    for (const HangingDecor& row : rows) {
        // The reference is good only within this pass, as the next emplace_back may move the
        // elements.
        BackgroundDecor& decor = decors.emplace_back(row.name, 70, false);
        // All bodies form one group, so a cage shows one of them at most.
        if (row.isCage) decor.m_overlays = {bodiesInCages};
        decor.m_particles = row.particles;
        // A spread of 100 at a factor of 1.2 gives -120 to 120. These ranges are final, whereas
        // overlay offsets stay in design points until AddOverlays scales them.
        decor.m_offsetX = {-row.spread * mode.x, row.spread * mode.x};
        decor.m_hasRope = true;
        decor.m_ropeOffset = {0, row.ropeOffsetY * mode.y};
        decor.m_ropeLength = {row.ropeLength.low * mode.y, row.ropeLength.high * mode.y};
    }
    return decors;
}

}  // namespace game
