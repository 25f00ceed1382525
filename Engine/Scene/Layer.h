#pragma once

#include <vector>

#include "Engine/Scene/Node.h"

namespace engine {

class Touch;

// A node as large as the visible screen. Local (0, 0) stands at its position, the anchor (0.5, 0.5) is only
// the pivot. It can listen to all touches that no widget or menu has taken.
class Layer : public Node {
public:
    static Layer* create();
    Layer();
    bool init() override;

    // On: the four handlers below get every free touch while the layer is on stage.
    void setTouchEnabled(bool enabled);
    bool isTouchEnabled() const { return m_touchEnabled; }

    virtual void onTouchesBegan(const std::vector<Touch*>& touches);
    virtual void onTouchesMoved(const std::vector<Touch*>& touches);
    virtual void onTouchesEnded(const std::vector<Touch*>& touches);
    virtual void onTouchesCancelled(const std::vector<Touch*>& touches);

private:
    bool m_touchEnabled = false;
    unsigned m_listener = 0;
};

// A layer filled with one colour. Colour and opacity can change and fade.
class ColorLayer : public Layer {
public:
    static ColorLayer* create(const Color4B& color);
    // With a size of its own in place of the screen's.
    static ColorLayer* create(const Color4B& color, const Size& size);
    using Layer::init;
    bool init(const Color4B& color);
    bool init(const Color4B& color, const Size& size);
    void draw(Renderer& renderer, const Transform& world) override;
};

}  // namespace engine
