/*
 * Draws a fade as one scene below a black quad, which darkens over the old scene and clears over
 * the new one.
 */
#include "Engine/App/FadeTransition.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Engine/App/Director.h"
#include "Engine/Render/Renderer.h"

namespace engine {

void FadeTransition::visit(Renderer& renderer, const Transform& parentWorld, uint8_t parentOpacity,
                           const Color3B& parentColor) {
    // The director makes a transition only for a time above zero, so the division holds.
    const float share = std::min(m_elapsed / m_seconds, 1.0f);
    if (Scene* shown = share < 0.5f ? from : to) {
        shown->visit(renderer, parentWorld, parentOpacity, parentColor);
    }
    // Rises to 1 at half time and falls again: a share of 0.25 gives 0.5, an alpha of 128. Without
    // an old scene the first half stays black.
    const float darkness = from || share >= 0.5f ? 1 - std::abs(2 * share - 1) : 1;
    const Color4B black{0, 0, 0, uint8_t(std::lround(255 * darkness))};
    const Size size = Director::getInstance().getVisibleSize();
    renderer.drawQuad(nullptr, BlendFunction::Premultiplied,
                      {{0, 0, 0, 0, black},
                       {size.width, 0, 0, 0, black},
                       {0, size.height, 0, 0, black},
                       {size.width, size.height, 0, 0, black}},
                      std::numeric_limits<float>::max());
}

}  // namespace engine
