#pragma once

#include "Engine/Base/Color.h"

namespace engine {

// Colour and opacity of a node as the renderer takes them: premultiplied.
inline Color4B toDrawColor(const Color3B& color, uint8_t opacity) {
    if (opacity == 255) return {color.r, color.g, color.b, 255};
    const auto scale = [opacity](uint8_t channel) {
        return static_cast<uint8_t>((channel * opacity + 127) / 255);
    };
    return {scale(color.r), scale(color.g), scale(color.b), opacity};
}

}  // namespace engine
