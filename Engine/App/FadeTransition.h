#pragma once

#include "Engine/Scene/Scene.h"

namespace engine {

// Shows one scene after the other, through black. It stands beside the two and not above them: backgrounds
// add up the positions of all their ancestors. The director moves both on and off the stage.
class FadeTransition : public Scene {
public:
    // Without a scene to come from, the picture begins black.
    FadeTransition(Scene* from, Scene* to, float seconds) : from(from), to(to), m_seconds(seconds) {}

    void advance(float dt) { m_elapsed += dt; }
    bool isOver() const { return m_elapsed >= m_seconds; }
    void visit(Renderer& renderer, const Transform& parentWorld, uint8_t parentOpacity,
               const Color3B& parentColor) override;

    RefPtr<Scene> from, to;
    bool dropsFrom = false;  // The old scene does not come back: it gets a cleanup when it leaves.

private:
    const float m_seconds;
    float m_elapsed = 0;
};

}  // namespace engine
