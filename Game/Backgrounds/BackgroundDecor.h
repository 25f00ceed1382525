#pragma once

#include <span>
#include <string>
#include <vector>

#include "Engine/Base/Color.h"
#include "Engine/Base/Geometry.h"
#include "Game/Backgrounds/Scatter.h"

namespace engine {
class Node;
class ParticleSystem;
class Sprite;
}  // namespace engine

namespace game {

class FTCCharacter;

// The looks that a band gives to its decorations.
struct DecorDesc {
    engine::Color3B m_color;
    float m_minScale = 1, m_maxScale = 1;
    float m_ropeScale = 0;  // Thickness of a rope; times the scale of what hangs on it.
};

// A sprite on a decoration.
struct BackgroundDecorOverlay {
    std::string m_name;
    engine::Vec2 m_offset = {};  // Design points.
    bool m_randomFlip = false;
};

// A kind of decoration, from which each piece is made anew with random looks: a sprite or an animated figure,
// perhaps on a rope, perhaps with overlays. The tables stay as they are: copy an entry before you make a
// piece of it.
class BackgroundDecor {
public:
    // Chance of each group of overlays in percent, 100 is always. Overlays count from the decoration's
    // centre, or else from its lower left corner.
    BackgroundDecor(const std::string& name, int overlayChance, bool centerOverlays);

    // The node has no parent yet. The position moves by the random offsets; what hangs on a rope hangs from
    // the top of the screen. Null for a missing frame or figure.
    engine::Sprite* CreateSprite(const DecorDesc& desc, engine::Vec2& position);
    // Null when the decoration has none.
    engine::ParticleSystem* CreateParticles(const DecorDesc& desc) const;

    // Mirrors a node and those of its children that are sprites.
    static void Mirror(engine::Sprite* node, bool mirrored);

    std::string m_name;  // The frame; of an animated one, the figure.
    std::vector<std::vector<BackgroundDecorOverlay>> m_overlays;  // One of each group is shown.
    int m_overlayChance;
    bool m_centerOverlays;
    std::string m_particles;
    FloatRange m_offsetX, m_offsetY;
    bool m_hasRope = false;
    engine::Vec2 m_ropeOffset;  // From the top centre.
    FloatRange m_ropeLength;
    bool m_animated = false;
    std::string m_animation;
    FTCCharacter* m_character = nullptr;  // Made last; belongs to the scene.

private:
    engine::Sprite* CreateNode();
    void HangOnRope(engine::Sprite* node, const DecorDesc& desc) const;
    void AddOverlays(engine::Sprite* node) const;
};

// A row of the tables of what hangs from the top of the screen. Lengths in design points.
struct HangingDecor {
    const char* name;
    FloatRange ropeLength;
    float ropeOffsetY;    // Of the rope's foot from the top of the decoration.
    bool isCage = false;  // Cages may hold a body.
    float spread = 100;   // To both sides.
    const char* particles = "";
};

// The rows as decorations, scaled to the screen.
std::vector<BackgroundDecor> MakeHangingDecors(std::span<const HangingDecor> rows,
                                               const std::vector<BackgroundDecorOverlay>& bodiesInCages);

}  // namespace game
