/*
 * Gives a node the visible screen's size and, on request, hands the dispatcher's touches to four
 * handlers that are empty until a subclass overrides them. Switching touches on registers one
 * listener for the layer, and the stored id takes it off again. The coloured variant keeps its
 * colour and opacity in the node's own properties, so its quad is built at each draw from the
 * values the visit has just worked out.
 */
#include "Engine/Scene/Layer.h"

#include "Engine/App/Director.h"
#include "Engine/Input/InputDispatcher.h"
#include "Engine/Render/Renderer.h"

namespace engine {

Layer* Layer::create() {
    return make<Layer>();
}

Layer::Layer() {
    // The position then places local (0, 0) of the unscaled layer; the anchor only sets the point
    // about which it turns and scales.
    setIgnoreAnchorForPosition(true);
    Node::setAnchorPoint({0.5f, 0.5f});
}

bool Layer::init() {
    if (!Node::init()) return false;
    setContentSize(Director::getInstance().getVisibleSize());
    return true;
}

void Layer::setTouchEnabled(bool enabled) {
    // A repeated call must not add a second listener, since m_listener holds a single id.
    if (enabled == m_touchEnabled) return;
    m_touchEnabled = enabled;
    InputDispatcher& dispatcher = Director::getInstance().getInputDispatcher();
    if (!enabled) {
        dispatcher.remove(std::exchange(m_listener, 0));
        return;
    }
    AllTouchesListener listener;
    listener.onBegan = [this](const auto& touches) { onTouchesBegan(touches); };
    listener.onMoved = [this](const auto& touches) { onTouchesMoved(touches); };
    listener.onEnded = [this](const auto& touches) { onTouchesEnded(touches); };
    listener.onCancelled = [this](const auto& touches) { onTouchesCancelled(touches); };
    m_listener = dispatcher.add(this, std::move(listener));
}

void Layer::onTouchesBegan(const std::vector<Touch*>&) {}
void Layer::onTouchesMoved(const std::vector<Touch*>&) {}
void Layer::onTouchesEnded(const std::vector<Touch*>&) {}
void Layer::onTouchesCancelled(const std::vector<Touch*>&) {}

ColorLayer* ColorLayer::create(const Color4B& color) {
    return make<ColorLayer>(color);
}

ColorLayer* ColorLayer::create(const Color4B& color, const Size& size) {
    return make<ColorLayer>(color, size);
}

bool ColorLayer::init(const Color4B& color) {
    return init(color, Director::getInstance().getVisibleSize());
}

bool ColorLayer::init(const Color4B& color, const Size& size) {
    if (!Layer::init()) return false;
    setContentSize(size);
    setColor({color.r, color.g, color.b});
    setOpacity(color.a);
    return true;
}

void ColorLayer::draw(Renderer& renderer, const Transform& world) {
    const int alpha = getDrawnOpacity();
    if (alpha == 0) return;
    // The product is computed as int, so it doesn't overflow a byte: channel 200 at alpha 128
    // gives 25600 / 255 = 100.
    const auto premultiply = [&](uint8_t channel) { return static_cast<uint8_t>(channel * alpha / 255); };
    const Color3B& drawn = getDrawnColor();
    const Color4B color{premultiply(drawn.r), premultiply(drawn.g), premultiply(drawn.b),
                        static_cast<uint8_t>(alpha)};
    const auto corner = [&](float x, float y) {
        const Vec2 point = world.apply(Vec2(x, y));
        return Vertex{point.x, point.y, 0, 0, color};
    };
    const auto [width, height] = getContentSize();
    // Row by row, not round the edge: the last two corners both lie at y = height.
    const Vertex corners[4] = {corner(0, 0), corner(width, 0), corner(0, height), corner(width, height)};
    renderer.drawQuad(nullptr, BlendFunction::Premultiplied, corners, getGlobalZOrder());
}

}  // namespace engine
