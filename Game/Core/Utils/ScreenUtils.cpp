/*
 * Converts between screen points, design points and the units of a custom view such as the physics
 * world, and places and scales nodes accordingly. SetupResolution derives the factors from the
 * visible size once, GetModifier picks the pair for a mode, and conversions divide by it on the
 * way from the screen and multiply on the way to it. The conversions and NodeSetPos run the set-up
 * themselves. GetModeX, GetModeY and the ConvertSize functions only read the shared static values,
 * so the set-up must have run before them.
 */
#include "Game/Core/Utils/ScreenUtils.h"

#include <algorithm>
#include <cmath>

#include "Engine/App/Director.h"
#include "Engine/Scene/Node.h"

namespace game {

using engine::Node;
using engine::Size;
using engine::Vec2;

NodeMode ScreenUtils::m_defaultMode = NodeMode::Fit;
Vec2 ScreenUtils::m_resolutionMod;
Vec2 ScreenUtils::m_resolutionModW;
Vec2 ScreenUtils::m_resolutionModH;
Size ScreenUtils::m_winSize;
float ScreenUtils::m_refAspect = 0;
float ScreenUtils::m_realAspect = 0;
// Both multipliers stay 1 until SetTextureScaleFactor is called.
float ScreenUtils::m_posMultiplier = 1;
float ScreenUtils::m_uiposMultiplier = 1;

namespace {

constexpr float Pi = 3.1415927f;

constexpr int HorizontalFlags = AlignLeft | AlignRight | AlignCenterX;
constexpr int VerticalFlags = AlignTop | AlignBottom | AlignCenterY;

// How each flag fixes one axis: the anchor, which is also the share of the frame where the axis has its zero.
// The first row that matches counts.
struct AlignRule {
    int flag;
    float anchor;
};
constexpr AlignRule HorizontalRules[] = {{AlignLeft, 0}, {AlignRight, 1}, {AlignCenterX, 0.5f}};
constexpr AlignRule VerticalRules[] = {{AlignBottom, 0}, {AlignTop, 1}, {AlignCenterY, 0.5f}};

// Null means that no flag concerns this axis, and the caller then leaves the axis alone.
const AlignRule* FindRule(const AlignRule (&rules)[3], int flags) {
    for (const AlignRule& rule : rules)
        if (flags & rule.flag) return &rule;
    return nullptr;
}

// The factors of a mode. Fit has the same for both axes.
Vec2 GetModifier(NodeMode mode) {
    switch (mode) {
        case NodeMode::ByWidth:
            return ScreenUtils::m_resolutionModW;
        case NodeMode::ByHeight:
            return ScreenUtils::m_resolutionModH;
        case NodeMode::Fit:
            // Picks the smaller factor by comparing height over width. On 640 x 320 that is 0.667
            // against 0.5, so the height decides with 1, not the width with 1.33.
            return ScreenUtils::m_refAspect > ScreenUtils::m_realAspect ? ScreenUtils::m_resolutionModH
                                                                        : ScreenUtils::m_resolutionModW;
        default:
            return ScreenUtils::m_resolutionMod;
    }
}

// Where the node's parent has its origin on the screen.
Vec2 GetParentOrigin(Node* node) {
    if (!node->getParent()) return {};
    // Moves the node to its parent's origin to measure it. The old position is lost, so the caller
    // must set a new one afterwards.
    node->setPosition(Vec2());
    return node->getParent()->convertToWorldSpace(node->getPosition());
}

// half is half a turn in the caller's unit. One added turn is enough for angles at most three half
// turns apart.
float LerpAngle(float from, float to, float t, float half) {
    // Raises the smaller angle by a full turn when the direct way is the longer one: 350 to 10
    // becomes 350 to 370, and t = 0.75 gives 365, which wraps to 5.
    if (std::abs(to - from) > half) (to > from ? from : to) += 2 * half;
    const float angle = from + (to - from) * t;
    return 0 <= angle && angle <= 2 * half ? angle : std::fmod(angle, 2 * half);
}

}  // namespace

void ScreenUtils::SetupResolution() {
    // A factor of 0 marks that the set-up has not run yet.
    if (m_resolutionMod.x != 0) return;
    m_winSize = engine::Director::getInstance().getVisibleSize();
    m_resolutionMod = {m_winSize.width / DesignSize.width, m_winSize.height / DesignSize.height};
    m_resolutionModW = {m_resolutionMod.x, m_resolutionMod.x};
    m_resolutionModH = {m_resolutionMod.y, m_resolutionMod.y};
    m_refAspect = DesignSize.height / DesignSize.width;
    m_realAspect = m_winSize.height / m_winSize.width;
}

float ScreenUtils::GetModeX(NodeMode mode) {
    return GetModifier(mode).x;
}

float ScreenUtils::GetModeY(NodeMode mode) {
    return GetModifier(mode).y;
}

Vec2 ScreenUtils::ScreenToCustom(const Vec2& point, const Size& customSize) {
    SetupResolution();
    const Vec2 factor = GetModifier(m_defaultMode);
    // Screen to design points, then to view units: with factor 2, x = 640 is 320 design points and
    // 10 units of a view 15 wide.
    return {point.x / factor.x * customSize.width / DesignSize.width,
            point.y / factor.y * customSize.height / DesignSize.height};
}

Size ScreenUtils::ScreenToCustom(const Size& size, const Size& customSize) {
    // The conversion only scales and adds no origin, so a size can go through it as a point.
    const Vec2 converted = ScreenToCustom(Vec2(size.width, size.height), customSize);
    return {converted.x, converted.y};
}

Vec2 ScreenUtils::CustomToScreen(const Vec2& point, const Size& customSize, NodeMode mode) {
    SetupResolution();
    const float x = DesignSize.width / customSize.width;
    const float y = DesignSize.height / customSize.height;
    // Design points per view unit. The mode governs this step only; the step to the screen uses
    // m_defaultMode. If the view has another shape than the design screen, only Stretch reverses
    // ScreenToCustom.
    Vec2 unit;
    switch (mode) {
        case NodeMode::Stretch:
            unit = {x, y};
            break;
        case NodeMode::ByWidth:
            unit = {x, x};
            break;
        case NodeMode::ByHeight:
            unit = {y, y};
            break;
        case NodeMode::Fit:
            unit = m_refAspect > m_realAspect ? Vec2(y, y) : Vec2(x, x);
            break;
    }
    const Vec2 factor = GetModifier(m_defaultMode);
    return {unit.x * point.x * factor.x, unit.y * point.y * factor.y};
}

b2Vec2 ScreenUtils::ScreenToPhysics(const Vec2& point) {
    const Vec2 converted = ScreenToCustom(point, PhysicsView);
    return {converted.x, converted.y};
}

Size ScreenUtils::ScreenToPhysics(const Size& size) {
    return ScreenToCustom(size, PhysicsView);
}

Vec2 ScreenUtils::PhysicsToScreen(const b2Vec2& point) {
    // The mode makes no difference here: 480 / 15 and 320 / 10 are both 32.
    return CustomToScreen(Vec2(point.x, point.y), PhysicsView, m_defaultMode);
}

void ScreenUtils::NodeSetPos(Node* node, const Vec2& origin, const Vec2& position, bool local) {
    SetupResolution();
    // Must come before setPosition, as measuring the parent moves the node.
    const Vec2 parentOrigin = local ? Vec2() : GetParentOrigin(node);
    const Vec2 factor = GetModifier(m_defaultMode);
    node->setPosition(Vec2(position.x * factor.x - parentOrigin.x + origin.x,
                           position.y * factor.y - parentOrigin.y + origin.y));
}

void ScreenUtils::NodeSetPos(Node* node, int flags, const Vec2& position, NodeMode mode,
                             const Vec2& frameOrigin, const Size& frameSize, bool setAnchor) {
    SetupResolution();
    // Starts from the present anchor, so an axis without a flag keeps it.
    Vec2 anchor = node->getAnchorPoint();
    Vec2 base;
    if (const AlignRule* rule = FindRule(HorizontalRules, flags)) {
        anchor.x = rule->anchor;
        // AlignRight in a frame 960 wide at 0 gives 960; a position of -10 with factor 2 then ends
        // at 940, before the parent's origin is subtracted.
        base.x = frameOrigin.x + frameSize.width * rule->anchor;
    }
    if (const AlignRule* rule = FindRule(VerticalRules, flags)) {
        anchor.y = rule->anchor;
        base.y = frameOrigin.y + frameSize.height * rule->anchor;
    }
    if (flags != 0) {
        if (setAnchor) node->setAnchorPoint(anchor);
        const Vec2 parentOrigin = GetParentOrigin(node);
        // Without a flag the base stays 0 and the position counts from the parent, so nothing may
        // be subtracted on that axis.
        if (flags & HorizontalFlags) base.x -= parentOrigin.x;
        if (flags & VerticalFlags) base.y -= parentOrigin.y;
    }
    const Vec2 factor = GetModifier(mode);
    node->setPosition(Vec2(base.x + position.x * factor.x, base.y + position.y * factor.y));
}

void ScreenUtils::NodeSetPos(Node* node, int flags, const Vec2& position, NodeMode mode, bool setAnchor) {
    const engine::Director& director = engine::Director::getInstance();
    // The frame is read afresh on each call, while the factors stay those of the set-up.
    NodeSetPos(node, flags, position, mode, director.getVisibleOrigin(), director.getVisibleSize(),
               setAnchor);
}

void ScreenUtils::ChildSetPos(Node* node, int flags, const Vec2& position) {
    // Without a size the base is 0 for each flag, so left and right differ only in the anchor.
    NodeSetPos(node, flags, position, m_defaultMode, Vec2(), Size(), true);
}

void ScreenUtils::ScaleX(Node* node, float maxWidth, float maxScale) {
    const float width = node->getContentSize().width;
    // Measures the unscaled content, so repeated calls give the same scale. For 100 points of room
    // and maxScale 0.8, a width of 200 gives 0.5 and one of 120 still 0.8.
    node->setScale(width <= maxWidth ? maxScale : std::min(maxWidth / width, maxScale));
}

float ScreenUtils::ConvertSizeX(float x) {
    // Adds the surplus width without scaling: on a screen 568 wide, 470 becomes 558, still 10 from
    // the right edge.
    return x + (m_winSize.width - DesignSize.width);
}

float ScreenUtils::ConvertSizeY(float y) {
    return y + (m_winSize.height - DesignSize.height);
}

Size ScreenUtils::ConvertSize(const Size& size) {
    return {ConvertSizeX(size.width), ConvertSizeY(size.height)};
}

void ScreenUtils::SetTextureScaleFactor(float textureScale, float uiScale) {
    const float contentScale = engine::Director::getInstance().getContentScaleFactor();
    m_posMultiplier = textureScale / contentScale;
    m_uiposMultiplier = uiScale / contentScale;
}

float ScreenUtils::GetReachAhead(float designPoints, float margin) {
    // GetModeX only reads the factor, so the set-up must have run by now.
    const float reach = designPoints * GetModeX();
    return IsLong() ? std::max(reach, m_winSize.width + margin) : reach;
}

bool ScreenUtils::IsLong() {
    SetupResolution();
    constexpr float WholePixels = 2;  // So many points longer is still a screen of 16:9.
    // At a height of 320 the limit is about 570.9: a width of 568 is not long, 640 is.
    return m_winSize.width > m_winSize.height * 16 / 9 + WholePixels;
}

bool ScreenUtils::IsWide() {
    SetupResolution();
    // m_realAspect is height over width, hence the inverse.
    return 1 / m_realAspect >= 1.5f;
}

float ScreenUtils::LerpDegrees(float from, float to, float t) {
    return LerpAngle(from, to, t, 180);
}

float ScreenUtils::LerpRad(float from, float to, float t) {
    return LerpAngle(from, to, t, Pi);
}

// Goes by whole turns, so negative angles come out positive: -30 gives 330, and 720 gives 0.
float ScreenUtils::NormalizeDegrees(float degrees) {
    while (degrees < 0) degrees += 360;
    while (degrees >= 360) degrees -= 360;
    return degrees;
}

float ScreenUtils::radToDeg(float radians) {
    return radians * 180 / Pi;
}

float ScreenUtils::degToRad(float degrees) {
    return degrees * Pi / 180;
}

}  // namespace game
