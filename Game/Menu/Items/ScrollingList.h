#pragma once

#include <vector>

#include "Game/Core/Utils/EventHandler.h"
#include "Game/Menu/Items/ClippingLayer.h"

namespace engine {
class Sprite;
class Touch;
}  // namespace engine

namespace game {

// A list that a finger drags. It glides on after a quick release, springs back past its ends, and shows a
// scroll bar when it is vertical. Follows every touch of the screen.
class ScrollingList : public ClippingLayer {
public:
    struct ListItem {
        engine::RefPtr<engine::Node> node;
        bool flag;  // the list's client may use these two
        int value;
    };

    ScrollingList();
    using ClippingLayer::init;
    bool init(bool vertical);
    void update(float dt) override;

    // The visible size, in design points.
    void SetOuterSize(const engine::Size& size);
    // Behind the last one.
    void AddItem(engine::Node* node, bool flag, int value);
    const std::vector<ListItem>& GetItems() const { return m_items; }
    void UpdateScrollBarSize();
    void UpdateScrollBarPos();

    EventHandler<EventArgs> m_onChanged;  // an item was added, or the content moved

private:
    void OnTouchBegan(engine::Touch* touch);
    void OnTouchMoved(engine::Touch* touch);
    void OnTouchEnded(engine::Touch* touch);
    void DampOutwardStep(float verticalFactor);
    void SpringBack(float dt);
    void OnMoved(const engine::Vec2& from);

    bool m_vertical = false;
    float m_spacing = 4;  // design points
    // How far the content reaches past the edges: the container moves between 0 and minus these.
    engine::Size m_extent;
    engine::Size m_outerSize;
    float m_contentLength = 0;
    engine::Node* m_container = nullptr;
    engine::Vec2 m_touchAnchor, m_lastTouch;
    engine::Vec2 m_velocity;  // points a frame
    float m_strokeTime = 0;
    bool m_inertia = false, m_touching = false;
    std::vector<ListItem> m_items;
    engine::Sprite* m_scrollBar = nullptr;
    engine::Sprite* m_scrollTrack = nullptr;
    engine::Size m_scrollBarSize;
};

}  // namespace game
