/*
 * Scrolls a row or column of widgets by shifting one container node that holds them all. Setters
 * only mark the layout as stale; layOut then places the items and measures their total length
 * before the next update, visit or jump needs it. Touches on the list itself and those passed up
 * by widgets below meet in followTouch, which drags the content and gathers distance. With that
 * distance update works out a speed, lets the content glide on and pulls it back from beyond an
 * end. Every change of the offset goes through scrollTo.
 */
#include "Engine/Ui/ListView.h"

#include <algorithm>
#include <cmath>

#include "Engine/App/Director.h"

namespace engine {

static constexpr float DragThreshold = 10;  // Points that a finger moves before the list does.
static constexpr float Glide = 0.93f;       // Speed that is left after 1/60 s.
static constexpr float SlowestGlide = 6;    // Points a second.
static constexpr float SpringRate = 10;     // Share of the way back to an end, a second.

ListView* ListView::create() {
    return make<ListView>();
}

ListView::ListView() = default;

ListView::~ListView() {
    for (Widget* item : m_items) item->release();
}

bool ListView::init() {
    if (!Widget::init()) return false;
    setCascadeOpacity(true);
    m_container = Node::create();
    m_container->setCascadeOpacity(true);
    addChild(m_container);
    return true;
}

// Scale is copied as well, while the enabled state, selection and callbacks start at their
// defaults.
ListView* ListView::clone() const {
    ListView* copy = create();
    copy->m_direction = m_direction;
    copy->m_alignment = m_alignment;
    copy->m_gap = m_gap;
    copy->m_clipping = m_clipping;
    copy->m_bounce = m_bounce;
    copy->setContentSize(getContentSize());
    copy->setAnchorPoint(getAnchorPoint());
    copy->setPosition(getPosition());
    copy->setScale(getScaleX(), getScaleY());
    return copy;
}

void ListView::setDirection(Direction direction) {
    m_direction = direction;
    m_dirty = true;
}

void ListView::setGap(float points) {
    m_gap = points;
    m_dirty = true;
}

void ListView::setAlignment(Alignment alignment) {
    m_alignment = alignment;
    m_dirty = true;
}

// Disabling drops the drag and the glide but not the offset, so update still pulls back content
// that was beyond an end.
void ListView::setEnabled(bool enabled) {
    m_enabled = enabled;
    if (!enabled) {
        m_following = m_dragging = false;
        m_speed = 0;
    }
}

void ListView::setContentSize(const Size& size) {
    Widget::setContentSize(size);
    m_dirty = true;
}

void ListView::pushBack(Widget* item) {
    // The list holds a reference of its own beside the container, given back in removeAllItems or
    // the destructor.
    item->retain();
    m_items.push_back(item);
    m_container->addChild(item);
    m_dirty = true;
}

void ListView::removeAllItems() {
    m_container->removeAllChildren();
    // The member is emptied before the first release, so code that runs while an item is destroyed
    // finds no released pointers in it.
    for (Widget* item : std::exchange(m_items, {})) item->release();
    m_selectedIndex = -1;
    m_dirty = true;
}

Widget* ListView::getItem(int index) const {
    return index >= 0 && index < static_cast<int>(m_items.size()) ? m_items[index] : nullptr;
}

int ListView::getIndex(const Widget* item) const {
    const auto found = std::find(m_items.begin(), m_items.end(), item);
    return found == m_items.end() ? -1 : static_cast<int>(found - m_items.begin());
}

void ListView::layOut() {
    m_dirty = false;
    const bool horizontal = m_direction == Direction::Horizontal;
    const Size view = getContentSize();
    const float shares[] = {0, 0.5f, 1};  // Of the free room across the direction that lies before an item.
    // Indexes the table by the enum's value, so the order Start, Center, End must match it.
    const float share = shares[static_cast<int>(m_alignment)];
    m_length = 0;
    for (Widget* item : m_items) {
        const Size size = item->getContentSize();
        // The y axis points up, so a column starts at the view's height and goes down: in a view
        // 100 high with a gap of 10, two items 30 high get their lower edges at 70 and 30. In a
        // row the share is inverted, because Start means the top edge there.
        const Vec2 lowerLeft =
            horizontal ? Vec2(m_length, (view.height - size.height) * (1 - share))
                       : Vec2((view.width - size.width) * share, view.height - m_length - size.height);
        item->setPosition(lowerLeft + item->getAnchorPointInPoints());
        m_length += (horizontal ? size.width : size.height) + m_gap;
    }
    // No gap follows the last item, and an empty list must not end up with a negative length.
    if (!m_items.empty()) m_length -= m_gap;
    // Clamped here because scrollTo lets a bouncing list past its ends; content that has become
    // shorter would otherwise leave the view beyond it.
    scrollTo(std::clamp(m_offset, 0.0f, getLargestOffset()));
}

// A finger that goes down or to the left takes the content on.
float ListView::along(const Vec2& point) const {
    // Grows when the finger moves left or up, the same way in which scrollTo shifts the container
    // for a growing offset.
    return m_direction == Direction::Horizontal ? -point.x : point.y;
}

float ListView::getViewLength() const {
    return m_direction == Direction::Horizontal ? getContentSize().width : getContentSize().height;
}

float ListView::getLargestOffset() const {
    // Content shorter than the view gives 0, so both ends coincide and the clamps get a valid
    // range.
    return std::max(0.0f, m_length - getViewLength());
}

void ListView::scrollTo(float offset) {
    m_offset = m_bounce ? offset : std::clamp(offset, 0.0f, getLargestOffset());
    m_container->setPosition(m_direction == Direction::Horizontal ? Vec2(-m_offset, 0) : Vec2(0, m_offset));
}

void ListView::jumpToStart() {
    if (m_dirty) layOut();
    m_speed = 0;
    scrollTo(0);
}

void ListView::jumpToItem(int index) {
    if (m_dirty) layOut();
    const Widget* item = getItem(index);
    if (!item) return;
    const Rect box = item->getBoundingBox();
    // In a column the item's lower edge comes to the view's lower edge: one whose box starts at y
    // = -50 needs an offset of 50.
    const float offset =
        m_direction == Direction::Horizontal ? box.getMidX() - getViewLength() / 2 : -box.getMinY();
    m_speed = 0;
    scrollTo(std::clamp(offset, 0.0f, getLargestOffset()));
}

void ListView::selectItem(int index) {
    if (!getItem(index)) return;
    m_selectedIndex = index;
    if (!m_eventCallback) return;
    // The copy keeps the running function alive if the callback sets another one. The event is
    // raised even when the index was selected already.
    const EventCallback callback = m_eventCallback;
    callback(this, Event::Selected);
}

// Items may have no extent across the direction: there the whole list counts.
int ListView::getItemAt(const Vec2& worldPoint) const {
    const Vec2 point = m_container->convertToNodeSpace(worldPoint);
    for (const Widget* item : m_items) {
        const Rect box = item->getBoundingBox();
        // Only the leading edge belongs to an item, so a point where two items meet counts for one
        // of them. A point in a gap yields -1, which selectItem ignores.
        const bool isInItem = m_direction == Direction::Horizontal
                                  ? point.x >= box.getMinX() && point.x < box.getMaxX()
                                  : point.y > box.getMinY() && point.y <= box.getMaxY();
        if (isInItem) return getIndex(item);
    }
    return -1;
}

void ListView::update(float dt) {
    if (m_dirty) layOut();
    if (m_dragging) {
        m_dragTime += dt;
        if (m_dragTime > 0.05f) {  // Long enough to even out the steps of the finger.
            // 12 points in 0.06 s make 200 points a second. A finger that rests gives a sample of
            // 0, so letting go after a pause starts no glide.
            m_speed = m_dragMoved / m_dragTime;
            m_dragTime = m_dragMoved = 0;
        }
        return;
    }
    const float end = getLargestOffset();
    if (m_speed != 0) {
        const bool isPastEnd = m_offset < 0 || m_offset > end;
        scrollTo(m_offset + m_speed * dt);
        // The exponent makes the loss independent of the frame rate: a frame of 1/30 s leaves 0.93
        // squared, about 0.86. Beyond an end about 0.80 is left after 1/60 s, so the content soon
        // slows down there.
        m_speed *= std::pow(isPastEnd ? Glide * Glide * Glide : Glide, dt * 60);
        if (std::abs(m_speed) < SlowestGlide || (!m_bounce && (m_offset <= 0 || m_offset >= end)))
            m_speed = 0;
    } else if (m_offset < 0 || m_offset > end) {
        const float target = m_offset < 0 ? 0 : end;
        // A frame of 1/60 s leaves about 0.83 of the distance. Above 0.1 s the factor would turn
        // negative and throw the content past the end, hence the lower bound of 0.
        const float left = (m_offset - target) * std::max(0.0f, 1 - SpringRate * dt);
        scrollTo(std::abs(left) < 0.1f ? target : target + left);
    }
}

void ListView::visit(Renderer& renderer, const Transform& parentWorld, uint8_t parentOpacity,
                     const Color3B& parentColor) {
    if (m_dirty) layOut();
    if (!m_clipping || !isVisible()) {
        Widget::visit(renderer, parentWorld, parentOpacity, parentColor);
        return;
    }
    const Rect box = (parentWorld * getNodeToParentTransform()).apply(Rect(Vec2(), getContentSize()));
    m_clipOn.run = [&renderer, box] { renderer.setScissor(box); };
    m_clipOff.run = [&renderer] { renderer.clearScissor(); };
    // The two commands enclose what Widget::visit adds, so the scissor is set before the list's
    // content and cleared after it.
    renderer.add(m_clipOn);
    Widget::visit(renderer, parentWorld, parentOpacity, parentColor);
    renderer.add(m_clipOff);
}

void ListView::followTouch(Widget* sender, TouchPhase phase, Touch* touch) {
    if (!m_enabled || !isTouchEnabled() || m_direction == Direction::None) {
        m_following = m_dragging = false;  // Perhaps switched off under the finger.
        return;
    }
    // Measured in the list's space, not the container's, which moves with the content and would
    // feed each scroll back into the next step.
    const float place = along(convertToNodeSpace(touch->getLocation()));
    if (phase == TouchPhase::Began) {
        m_following = true;
        m_dragging = false;
        m_dragStart = m_dragLast = place;
        m_speed = m_dragTime = m_dragMoved = 0;
        return;
    }
    if (!m_following) return;
    if (phase == TouchPhase::Moved) {
        if (!m_dragging && std::abs(place - m_dragStart) < DragThreshold) return;
        // Only the first move past the threshold gets in here. The press is cleared before the
        // sender hears of it, so its own handlers report no Moved or Ended afterwards.
        if (!std::exchange(m_dragging, true) && sender != this && std::exchange(sender->m_pressed, false)) {
            sender->notify(TouchPhase::Cancelled);
        }
        // The first step counts from the start of the touch, so the content catches up with the
        // finger: from 100 to 112 it moves by 12, not 2.
        const float step = place - std::exchange(m_dragLast, place);
        // Only a pull further outwards is damped; the way back follows the finger in full.
        const bool isPulledOut = (m_offset < 0 && step < 0) || (m_offset > getLargestOffset() && step > 0);
        m_dragMoved += step;
        scrollTo(m_offset + (isPulledOut ? step * 0.3f : step));
        return;
    }
    m_following = false;
    if (std::exchange(m_dragging, false)) {
        // With no movement since the last sample, the speed from update stays as it is.
        if (m_dragTime > 0 && m_dragMoved != 0) m_speed = m_dragMoved / m_dragTime;
    } else if (phase == TouchPhase::Ended) {
        selectItem(getItemAt(touch->getLocation()));
    }
}

bool ListView::onTouchBegan(Touch* touch) {
    if (!m_enabled || !Widget::onTouchBegan(touch)) return false;
    // The list reports its own touch here because passUp starts at the parent. The base class goes
    // first, as a touch that misses must not stop a glide.
    followTouch(this, TouchPhase::Began, touch);
    return true;
}

void ListView::onTouchMoved(Touch* touch) {
    followTouch(this, TouchPhase::Moved, touch);
    Widget::onTouchMoved(touch);
}

void ListView::onTouchEnded(Touch* touch) {
    followTouch(this, TouchPhase::Ended, touch);
    Widget::onTouchEnded(touch);
}

void ListView::onTouchCancelled(Touch* touch) {
    followTouch(this, TouchPhase::Cancelled, touch);
    Widget::onTouchCancelled(touch);
}

}  // namespace engine
