#pragma once

#include <vector>

#include "Engine/Scene/Node.h"

namespace game {

// The nodes of a background that share one ratio and scale factor. It has no children: it remembers where
// each node was registered and places it relative to its own position and scale whenever these have changed.
class ParallaxNodeRepresent : public engine::Node {
public:
    static ParallaxNodeRepresent* create(const engine::Vec2& ratio, float factor);

    bool IsFor(const engine::Vec2& ratio, float factor) const;

    // Takes over the node's position and scales of this moment. Twice is once, with the later values.
    void AddSprite(engine::Node* node);
    // The node stays where it is.
    void RemoveSprite(engine::Node* node);

    void MoveTo(const engine::Vec2& cameraPosition);
    void FollowScale(float scale);
    void MarkDirty() { m_dirty = true; }

    void visit(engine::Renderer& renderer, const engine::Transform& parentWorld, uint8_t parentOpacity,
               const engine::Color3B& parentColor) override;

private:
    struct GameObjectOffset {
        engine::Node* m_node;
        engine::Vec2 m_position;
        float m_scaleX, m_scaleY;
    };

    void PlaceSprites();

    std::vector<GameObjectOffset> m_offsets;  // In the order of their coming.
    engine::Vec2 m_ratio;
    float m_factor = 1;
    bool m_dirty = true;
};

}  // namespace game
