#pragma once

#include <functional>
#include <vector>

#include "Engine/Render/Renderer.h"
#include "Engine/Ui/Widget.h"

namespace engine {

// Widgets in a row or a column that scrolls. A horizontal list lays its items from its top edge, a vertical
// one from its left edge, side by side by content size and gap.
class ListView : public Widget {
public:
    enum class Direction { None, Vertical, Horizontal };
    enum class Alignment { Start, Center, End };  // Across the direction.
    enum class Event { Selected = 1 };
    using EventCallback = std::function<void(ListView*, Event)>;

    static ListView* create();
    ListView();
    ~ListView() override;
    bool init() override;
    // Direction, gap, position, anchor, size, alignment, clipping and bounce; no items.
    ListView* clone() const;

    void setDirection(Direction direction);
    void setGap(float points);
    float getGap() const { return m_gap; }
    void setAlignment(Alignment alignment);
    void setClipping(bool clipping) { m_clipping = clipping; }
    bool isClipping() const { return m_clipping; }
    void setBounce(bool bounce) { m_bounce = bounce; }
    // No scroll bar is ever drawn.
    void setScrollBarEnabled(bool) {}
    // A disabled list neither scrolls nor takes touches.
    void setEnabled(bool enabled);
    bool isEnabled() const { return m_enabled; }
    void setContentSize(const Size& size) override;

    // The list keeps its items.
    void pushBack(Widget* item);
    void removeAllItems();
    const std::vector<Widget*>& getItems() const { return m_items; }
    Widget* getItem(int index) const;
    int getIndex(const Widget* item) const;
    // Places the items at once; otherwise that waits for the next update.
    void layOut();

    void jumpToStart();
    // The item's point (0.5, 0) comes to the view's point (0.5, 0), as far as the ends allow.
    void jumpToItem(int index);
    float getScrollOffset() const { return m_offset; }

    // −1 at first. Selecting raises Event::Selected; a negative index is ignored.
    void selectItem(int index);
    int getSelectedIndex() const { return m_selectedIndex; }
    void setEventCallback(EventCallback callback) { m_eventCallback = std::move(callback); }

    // Lets the scrolling run out. Scheduled by whoever shows the list.
    void update(float dt) override;
    void visit(Renderer& renderer, const Transform& parentWorld, uint8_t parentOpacity,
               const Color3B& parentColor) override;

    // What a touch on a widget below passes up. From 10 points on the list scrolls and the widget's press is
    // cancelled.
    void followTouch(Widget* sender, TouchPhase phase, Touch* touch);

protected:
    bool onTouchBegan(Touch* touch) override;
    void onTouchMoved(Touch* touch) override;
    void onTouchEnded(Touch* touch) override;
    void onTouchCancelled(Touch* touch) override;

private:
    float along(const Vec2& point) const;
    float getViewLength() const;
    float getLargestOffset() const;
    void scrollTo(float offset);
    int getItemAt(const Vec2& worldPoint) const;

    Direction m_direction = Direction::Vertical;
    Alignment m_alignment = Alignment::Start;
    float m_gap = 0, m_length = 0;
    float m_offset = 0;                     // How far the content has moved on from its start.
    float m_speed = 0;                      // Points a second.
    float m_dragStart = 0, m_dragLast = 0;  // Along the direction, in the list's own space.
    float m_dragTime = 0, m_dragMoved = 0;  // Since the last update, to measure the speed.
    bool m_clipping = true, m_bounce = false, m_enabled = true, m_dirty = false;
    bool m_following = false, m_dragging = false;
    int m_selectedIndex = -1;
    RefPtr<Node> m_container;
    std::vector<Widget*> m_items;
    EventCallback m_eventCallback;
    CustomCommand m_clipOn, m_clipOff;
};

}  // namespace engine
