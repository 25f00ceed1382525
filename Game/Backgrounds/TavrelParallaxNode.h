#pragma once

#include <limits>
#include <vector>

#include "Engine/Scene/Node.h"

namespace game {

class ParallaxNodeRepresent;

// Moves the bands of a background against the camera, whose position it is given as its own. The moved nodes
// are children of the background and only registered here. They are placed while this node is drawn, so what
// is drawn before it follows one frame later.
class TavrelParallaxNode : public engine::Node {
public:
    static TavrelParallaxNode* create();

    // Registers a node at its present position and scales. A ratio of 1 stands still on the screen, 0 moves
    // with the camera's world.
    virtual void addChild(engine::Node* node, int zOrder, const engine::Vec2& ratio, float factor);
    // Forgets a node, which must happen before it dies. It stays where it is.
    virtual void removeChild(engine::Node* node);

    // The groups are the only real children and leave together.
    void removeChild(engine::Node*, bool) override {}
    void removeAllChildren(bool cleanup) override;

    void visit(engine::Renderer& renderer, const engine::Transform& parentWorld, uint8_t parentOpacity,
               const engine::Color3B& parentColor) override;

private:
    engine::Vec2 absolutePosition() const;
    void UpdateGroups();

    float m_lastScale = std::numeric_limits<float>::quiet_NaN();  // The first drawing sets all scales.
    engine::Vec2 m_lastPosition{-10000, -10000};
    std::vector<ParallaxNodeRepresent*> m_represents;
};

}  // namespace game
