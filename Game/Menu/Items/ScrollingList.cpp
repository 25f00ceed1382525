/*
 * Scrolls a row or column of nodes within a clipping rectangle by moving the one container that
 * holds them. The touch handlers only record a step in m_velocity; update applies it, lets it fade
 * after a fling and, once neither finger nor glide is at work, has SpringBack return content that
 * lies past an end. AddItem puts each node after the last and updates m_extent, on which damping,
 * spring and scroll bar depend. init has to run first, as it makes the container and the bar
 * sprites.
 */
#include "Game/Menu/Items/ScrollingList.h"

#include <algorithm>
#include <cmath>

#include "Engine/App/Director.h"
#include "Engine/Input/InputDispatcher.h"
#include "Engine/Input/Touch.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Menu/Items/SpriteUtils.h"

namespace game {

using engine::Node;
using engine::Size;
using engine::Touch;
using engine::Vec2;

constexpr float FlingTime = 0.3f;      // A stroke of less than these seconds glides on.
constexpr float FlingShare = 0.1f;     // Its length that becomes the step for each frame.
constexpr float Glide = 0.93f;         // Share of the step that is left a frame later,
constexpr float OutwardGlide = 0.55f;  // and past an end.
constexpr float SlowestStep = 0.1f;
constexpr float SpringRate = 10;         // Share of the way back to an end, a second.
constexpr float BarMargin = 6;           // Points of the list's height that the scroll bar leaves free.
constexpr float NotableMoveSquared = 5;  // Squared points a frame that listeners hear of.

ScrollingList::ScrollingList() : ClippingLayer(false) {}

bool ScrollingList::init(bool vertical) {
    if (!ClippingLayer::init()) return false;
    m_vertical = vertical;
    m_container = Node::create();
    m_container->setCascadeOpacity(true);
    addChild(m_container);
    m_scrollBar = SpriteUtils::CreateSprite("scrollbar.png");
    addChild(m_scrollBar);
    m_scrollTrack = SpriteUtils::CreateSprite("scrollbar.png");
    m_scrollTrack->setOpacity(75);
    addChild(m_scrollTrack);
    // Scales and places the bar sprites, so both have to exist by now.
    SetOuterSize(ScreenUtils::DesignSize);

    // Only the first finger of each event counts.
    engine::AllTouchesListener listener;
    listener.onBegan = [this](const auto& touches) { OnTouchBegan(touches.front()); };
    listener.onMoved = [this](const auto& touches) { OnTouchMoved(touches.front()); };
    listener.onEnded = [this](const auto& touches) { OnTouchEnded(touches.front()); };
    // A cancelled touch starts no glide; clearing the flag lets update spring the content back.
    listener.onCancelled = [this](const auto&) { m_touching = false; };
    engine::Director::getInstance().getInputDispatcher().add(this, std::move(listener));
    return true;
}

void ScrollingList::SetOuterSize(const Size& size) {
    ScreenUtils::SetupResolution();
    // Kept in design points, while the content size is scaled to the screen.
    m_outerSize = size;
    setContentSize({size.width * ScreenUtils::GetModeX(), size.height * ScreenUtils::GetModeY()});
    if (m_vertical) {
        const Size bar = m_scrollTrack->getContentSize();
        if (bar.height > 0) m_scrollTrack->setScaleY((getContentSize().height - BarMargin) / bar.height);
        m_scrollTrack->setPositionX(getContentSize().width / 2 - bar.width);
    }
    UpdateScrollBarSize();
}

void ScrollingList::AddItem(Node* node, bool flag, int value) {
    const Size list = getContentSize();
    const Size size = node->getContentSize();
    float place;
    if (m_items.empty()) {
        // In a column 400 high, the first item, 100 high, goes to 150, which puts its top at the
        // list's top if it is anchored in its middle. With a scaled spacing of 10 the next one
        // goes to 40.
        place = m_vertical ? (list.height - size.height) / 2 : -list.width / 2;
    } else {
        const Node* last = m_items.back().node;
        const Size lastSize = last->getContentSize();
        place = m_vertical ? last->getPositionY() - (lastSize.height + m_spacing * ScreenUtils::GetModeY())
                           : last->getPositionX() + lastSize.width + m_spacing * ScreenUtils::GetModeX();
    }
    node->setPosition(m_vertical ? Vec2(0, place) : Vec2(place, 0));
    m_items.push_back({node, flag, value});
    m_container->addChild(node, 0);

    m_extent.width = node->getPositionX() + (size.width - list.width) / 2;
    // Five such items end at -290, which gives -140: the container may move up by 140 to show the
    // last one. The height is positive while the column is shorter than the list.
    m_extent.height = node->getPositionY() + (list.height - size.height) / 2;
    m_contentLength += size.height + m_spacing * ScreenUtils::GetModeY();
    UpdateScrollBarSize();
    m_onChanged.Raise(this, {});
}

void ScrollingList::UpdateScrollBarSize() {
    const bool isShown = m_vertical && m_contentLength > m_outerSize.height * ScreenUtils::GetModeY();
    m_scrollBar->setVisible(isShown);
    m_scrollTrack->setVisible(isShown);
    if (!isShown) return;
    const Size bar = m_scrollBar->getContentSize();
    m_scrollBar->setPositionX(getContentSize().width / 2 - bar.width);
    // The bar takes the share of the list that the list takes of the content: at a scale of 1, a
    // list of 400 with content of 800 gets a bar of 200.
    const float length =
        std::min(m_outerSize.height * m_outerSize.height / m_contentLength, m_outerSize.height) *
        ScreenUtils::GetModeY();
    if (bar.height > 0) m_scrollBar->setScaleY(length / bar.height);
    m_scrollBarSize = {bar.width, length};
    UpdateScrollBarPos();
}

void ScrollingList::UpdateScrollBarPos() {
    // An extent of 0 means that the content fits exactly; there is nothing to scroll and the
    // division below would fail.
    if (m_extent.height == 0) return;
    const float room = getContentSize().height - m_scrollBarSize.height - BarMargin;
    const float share = m_container->getPositionY() / std::abs(m_extent.height);
    // With a room of 194 the bar goes from 97 at the start to -97 at the far end, against the
    // movement of the content.
    m_scrollBar->setPositionY(room / 2 - share * room);
}

void ScrollingList::OnTouchBegan(Touch* touch) {
    m_inertia = false;
    m_strokeTime = 0;
    m_touching = true;
    m_touchAnchor = m_lastTouch = touch->getLocation();
}

void ScrollingList::OnTouchMoved(Touch* touch) {
    const Vec2 location = touch->getLocation();
    m_velocity = location - m_lastTouch;
    m_lastTouch = location;
    if (std::abs(m_velocity.y) < 1) {  // The stroke pauses.
        // Restarting place and clock makes the release judge only the part of the stroke after the
        // pause.
        m_touchAnchor = location;
        m_strokeTime = 0;
    }
    DampOutwardStep(0.3f);
}

void ScrollingList::OnTouchEnded(Touch* touch) {
    m_touching = m_inertia = false;
    if (m_strokeTime >= FlingTime) return;
    // A stroke of 150 points gives a first step of 15 points a frame, however long it took below
    // the limit.
    m_velocity = (touch->getLocation() - m_touchAnchor) * FlingShare;
    m_inertia = true;
    DampOutwardStep(0.2f);
}

void ScrollingList::DampOutwardStep(float verticalFactor) {
    const Vec2 place = m_container->getPosition();
    // Past the start or the end, only a step further outwards is weakened. A column shorter than
    // its list is past both ends at 0, so it resists in both directions.
    if ((place.y <= 0 && m_velocity.y < 0) || (place.y > -m_extent.height && m_velocity.y > 0)) {
        m_velocity.y *= verticalFactor;
    }
    if ((place.x >= 0 && m_velocity.x > 0) || (place.x < -m_extent.width && m_velocity.x < 0)) {
        m_velocity.x = 0.1f;
    }
}

void ScrollingList::update(float dt) {
    ClippingLayer::update(dt);
    const Vec2 from = m_container->getPosition();
    // A reference, so that the changes below stay in m_velocity for the next frame.
    float& step = m_vertical ? m_velocity.y : m_velocity.x;
    if (step != 0) {
        const Vec2 place = from + (m_vertical ? Vec2(0, step) : Vec2(step, 0));
        m_container->setPosition(place);
        if (m_inertia) {
            const bool isOutward =
                m_vertical && ((place.y < 0 && step < 0) || (place.y > -m_extent.height && step > 0));
            // The step shrinks per frame, not per second: from 20 points it takes about 73 frames
            // to fall below SlowestStep.
            step *= isOutward ? OutwardGlide : Glide;
            if (std::abs(step) < SlowestStep) step = 0;
        } else {
            // While dragging, each step is used once; otherwise the content would run on under a
            // resting finger.
            step = 0;
        }
    }
    if (step == 0) m_inertia = false;
    OnMoved(from);
    if (!m_touching && !m_inertia) SpringBack(dt);
    m_strokeTime += dt;
}

// The content lies between 0 and minus its extent; what is shorter than the list stays at 0.
void ScrollingList::SpringBack(float dt) {
    const Vec2 from = m_container->getPosition();
    // The limit of 1 keeps a long frame from overshooting. At 0.02 seconds the share is 0.2, so a
    // column at -50 comes back to -40; content within its range stays where it is.
    const float share = std::min(SpringRate * dt, 1.0f);
    const auto pull = [&](float place, float low, float high) {
        return place + (std::clamp(place, low, high) - place) * share;
    };
    if (m_vertical) {
        m_container->setPositionY(pull(from.y, 0, std::max(0.0f, -m_extent.height)));
    } else {
        m_container->setPositionX(pull(from.x, std::min(0.0f, -m_extent.width), 0));
        m_velocity.x = 0;
    }
    OnMoved(from);
}

void ScrollingList::OnMoved(const Vec2& from) {
    if (m_vertical && m_scrollBar->isVisible()) UpdateScrollBarPos();
    // Both lengths are squared, so listeners hear of moves above about 2.2 points; slower ones
    // pass without notice.
    if ((m_container->getPosition() - from).lengthSquared() > NotableMoveSquared) m_onChanged.Raise(this, {});
}

}  // namespace game
