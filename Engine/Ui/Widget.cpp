#include "Engine/Ui/Widget.h"

#include "Engine/App/Director.h"
#include "Engine/Input/InputDispatcher.h"
#include "Engine/Ui/ListView.h"

namespace engine {

Widget* Widget::create() {
    return make<Widget>();
}

Widget::Widget() {
    Node::setAnchorPoint({0.5f, 0.5f});
}

bool Widget::init() {
    return Node::init();
}

void Widget::setTouchEnabled(bool enabled) {
    if (enabled == m_touchEnabled) return;
    m_touchEnabled = enabled;
    InputDispatcher& dispatcher = Director::getInstance().getInputDispatcher();
    if (!enabled) {
        // The lists above must not wait for the end of a touch that nobody will report.
        m_pressed = false;
        passUp(TouchPhase::Cancelled);
        m_touch = nullptr;
        dispatcher.remove(std::exchange(m_listener, 0));
        return;
    }
    OneTouchListener listener;
    listener.onBegan = [this](Touch* touch) { return onTouchBegan(touch); };
    listener.onMoved = [this](Touch* touch) { onTouchMoved(touch); };
    listener.onEnded = [this](Touch* touch) { onTouchEnded(touch); };
    listener.onCancelled = [this](Touch* touch) { onTouchCancelled(touch); };
    m_listener = dispatcher.add(this, std::move(listener));
}

bool Widget::isHit(const Vec2& worldPoint) const {
    if (!isVisibleThroughout(this) || !isInside(this, worldPoint)) return false;
    for (const Node* node = getParent(); node; node = node->getParent()) {
        const auto* list = dynamic_cast<const ListView*>(node);
        if (list && list->isClipping() && !isInside(list, worldPoint)) return false;
    }
    return true;
}

void Widget::notify(TouchPhase phase) {
    // Either may be replaced meanwhile.
    const auto touched = m_touchCallback;
    const auto clicked = m_clickCallback;
    if (touched) touched(this, phase);
    if (clicked && phase == TouchPhase::Ended) clicked(this);
}

void Widget::passUp(TouchPhase phase) {
    if (!m_touch) return;
    const RefPtr<Touch> touch = m_touch;
    const Widget* widget = this;
    // What a list tells the game may take it off the page.
    for (RefPtr<Node> node = getParent(); node && widget->m_propagate; node = node->getParent()) {
        auto* above = dynamic_cast<Widget*>(node.get());
        if (!above) continue;
        widget = above;
        if (auto* list = dynamic_cast<ListView*>(above)) list->followTouch(this, phase, touch);
    }
}

// Every callback below may switch the touches off; the widget then forgets its touch and nothing follows.

bool Widget::onTouchBegan(Touch* touch) {
    if (!isHit(touch->getLocation())) return false;
    m_touch = touch;
    m_pressed = true;
    passUp(TouchPhase::Began);
    notify(TouchPhase::Began);
    return true;
}

void Widget::onTouchMoved(Touch*) {
    passUp(TouchPhase::Moved);  // A list that scrolls from now on takes the press away.
    if (m_pressed) notify(TouchPhase::Moved);
}

void Widget::onTouchEnded(Touch* touch) {
    passUp(TouchPhase::Ended);
    m_touch = nullptr;
    if (std::exchange(m_pressed, false)) {
        notify(isHit(touch->getLocation()) ? TouchPhase::Ended : TouchPhase::Cancelled);
    }
}

void Widget::onTouchCancelled(Touch*) {
    passUp(TouchPhase::Cancelled);
    m_touch = nullptr;
    if (std::exchange(m_pressed, false)) notify(TouchPhase::Cancelled);
}

}  // namespace engine
