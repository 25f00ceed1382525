/*
 * Poses one part of a figure from its key frames and blends it out of the pose it had before.
 * While loading, RecomputeAnchor must come before RecomputeCoordinates, because it needs positions
 * in the figure and the latter makes them relative to the parent. For playing, SetCurrentAnimation
 * picks the frames and saves the present pose in m_blendFrom; the play methods then compute m_pose
 * and ApplyFrameInfo writes it to the node. Clones read the key frames of their model through
 * m_source and keep just their own pose.
 */
#include "Game/Characters/Animation/FTCSprite.h"

#include <algorithm>
#include <cmath>

#include "Engine/Base/Log.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

namespace {

constexpr float Pi = 3.1415927f;
constexpr float TwoPi = 6.2831855f;
constexpr float HalfPi = 1.5707964f;

// Brings an angle into the range from -π to π, the one in which Parabola holds: 4.71 becomes about
// -1.57.
float ToHalfTurn(float angle) {
    while (angle < -Pi) angle += TwoPi;
    while (angle > Pi) angle -= TwoPi;
    return angle;
}

// The sign of the square follows x, which makes the curve odd like the sine. At π/2 it gives 2 - 1
// = 1, at π it gives 4 - 4 = 0, and at π/4 it gives 0.75 where the sine is 0.707.
float Parabola(float x) {
    constexpr float A = 1.2732395f;   // 4 / π
    constexpr float B = 0.40528473f;  // 4 / π²
    return x < 0 ? A * x + B * x * x : A * x - B * x * x;
}

float Lerp(float a, float b, float t) {
    return a * (1 - t) + b * t;
}

void SetPolar(FTCFrameInfo& frame, float x, float y) {
    frame.parentAngle = std::atan2(y, x);
    frame.parentDistance = std::sqrt(x * x + y * y);
}

}  // namespace

float FastSin(float angleRadians) {
    return Parabola(ToHalfTurn(angleRadians));
}

float FastCos(float angleRadians) {
    // The cosine is the sine a quarter turn further on. The sum is at most 3π/2, so one
    // subtraction brings it back into range: π becomes 3π/2, then -π/2, and the result is -1.
    float x = ToHalfTurn(angleRadians) + HalfPi;
    if (x > Pi) x -= TwoPi;
    return Parabola(x);
}

FTCSprite* FTCSprite::create(const std::string& frameName) {
    auto* part = new FTCSprite();
    part->m_name = part->m_frameName = part->m_originalFrameName = frameName;
    if (!part->initWithFrameName(frameName)) {
        part->release();
        return nullptr;
    }
    part->releaseLater();
    return part;
}

// m_currentFrames points at a list inside this map, also from clones. Map entries do not move when
// others are added, but replacing a list changes what is being played.
void FTCSprite::SetAnimationInfoForFrame(const std::string& animation, std::vector<FTCFrameInfo> frames) {
    m_frames[animation] = std::move(frames);
}

void FTCSprite::SetAnimationInfo(const std::string& animation, const FTCAnimInfo& info) {
    m_animInfo[animation] = info;
}

void FTCSprite::RecomputeAnchor(const engine::Vec2& joint, const std::string& reference, float scale) {
    const engine::Size size = getContentSize();
    auto found = m_frames.find(reference);
    // Without a first frame the joint cannot be placed, and without a size the divisions below
    // fail. Anchor, frames and scale then stay as they are.
    if (found == m_frames.end() || found->second.empty() || !(size.width > 0 && size.height > 0)) {
        engine::logOnce("Part %s has no frame in the reference animation \"%s\"", m_name.c_str(),
                        reference.c_str());
        return;
    }
    const FTCFrameInfo& first = found->second.front();
    const engine::Vec2 corner(first.x, first.y);
    // Turns the joint back into the unrotated picture, measured from its top left corner. For a
    // part of 40 by 80 and an offset of (20, -40) the anchor becomes (0.5, 0.5).
    const engine::Vec2 offset = joint.rotatedAbout(corner, ScreenUtils::degToRad(first.rotation)) - corner;
    for (auto& [name, info] : m_animInfo) info.anchor = {offset.x / size.width, 1 + offset.y / size.height};
    for (auto& [name, frames] : m_frames) {
        for (FTCFrameInfo& frame : frames) {
            // Each frame's position moves from the corner to the joint, turned as the part is
            // turned in that frame, so the picture itself does not shift.
            const engine::Vec2 move = offset.rotatedAbout({}, -ScreenUtils::degToRad(frame.rotation));
            frame.x += move.x;
            frame.y += move.y;
        }
    }
    m_scale = scale;
}

void FTCSprite::RecomputeCoordinates() {
    for (FTCSprite* child : m_children) child->RecomputeCoordinates(this);
}

void FTCSprite::RecomputeCoordinates(const FTCSprite* parent) {
    // The children first: they need this part's frames as they stand in the figure.
    for (FTCSprite* child : m_children) child->RecomputeCoordinates(this);
    for (auto& [name, frames] : m_frames) {
        auto found = parent->m_frames.find(name);
        const size_t parentCount = found == parent->m_frames.end() ? 0 : found->second.size();
        if (parentCount < frames.size())
            engine::logOnce("Animation %s has more frames for %s than for its parent %s", name.c_str(),
                            m_name.c_str(), parent->m_name.c_str());
        if (parentCount == 0) continue;
        for (size_t i = 0; i < frames.size(); ++i) {
            // Where the parent has fewer frames its last one stands in: with 3 parent frames,
            // frame 4 here uses index 2. The subtraction is done in place, so a second run would
            // subtract the parent again.
            const FTCFrameInfo& base = found->second[std::min(i, parentCount - 1)];
            frames[i].x -= base.x;
            frames[i].y -= base.y;
            SetPolar(frames[i], frames[i].x, frames[i].y);
        }
    }
}

FTCSprite* FTCSprite::Clone() const {
    FTCSprite* part = create(m_originalFrameName);
    if (!part) {
        engine::logOnce("Part %s is left out of a copy: no loaded atlas has %s", m_name.c_str(),
                        m_originalFrameName.c_str());
        return nullptr;
    }
    part->setAnchorPoint(getAnchorPoint());
    part->setColor(getColor());
    part->m_scale = m_scale;
    part->m_nonScaled = m_nonScaled;
    // A clone of a clone reads the same frames as its model.
    part->m_source = m_source ? m_source : this;
    return part;
}

// A part without frames for the animation keeps its old pose but has no current frames, which
// makes the play methods skip it.
void FTCSprite::SetCurrentAnimation(const std::string& animation) {
    const FTCSprite& data = m_source ? *m_source : *this;
    auto frames = data.m_frames.find(animation);
    m_appears = false;
    if (frames == data.m_frames.end()) {
        m_currentFrames = nullptr;
        setVisible(false);
        return;
    }
    // Hidden parts are not posed, so a part that was hidden has no pose to come from.
    const bool wasAbsent = !HasCurrentFrames() || !isVisible();
    m_currentFrames = &frames->second;
    m_appears = wasAbsent && HasCurrentFrames();
    if (m_appears) m_pose = m_currentFrames->front();
    if (auto info = data.m_animInfo.find(animation); info != data.m_animInfo.end()) {
        setAnchorPoint(info->second.anchor);
        setLocalZOrder(info->second.zIndex);
    }
    m_blendFrom = m_pose;
    setVisible(!m_currentFrames->empty());
    if (m_nonScaled && !m_currentFrames->empty()) {
        // Such a part takes the new opacity at once: with both ends of the blend at the first
        // frame's alpha, nothing of the old one shows.
        m_blendFrom.alpha = m_currentFrames->front().alpha;
        setOpacity(uint8_t(m_blendFrom.alpha));
    }
}

// Goes from parent to child, since a new part is placed from its parent's node. Setting
// m_blendFrom to the same pose keeps a running blend from pulling the part elsewhere.
void FTCSprite::PoseNewParts(const FTCSprite* parent, int frame) {
    if (m_appears) {
        m_appears = false;
        m_pose = GetFrame(frame);
        if (parent) PlaceAt(parent->getPosition());
        m_blendFrom = m_pose;
        ApplyFrameInfo(m_pose);
    }
    for (FTCSprite* child : m_children) child->PoseNewParts(this, frame);
}

// Parts with fewer frames than asked for hold their last one: of 5 frames, index 7 gives index 4.
// The list must not be empty.
const FTCFrameInfo& FTCSprite::GetFrame(int index) const {
    return (*m_currentFrames)[std::clamp(index, 0, int(m_currentFrames->size()) - 1)];
}

void FTCSprite::PlayFrame(int frame) {
    if (m_currentFrames && frame >= 0 && frame < int(m_currentFrames->size()))
        ApplyFrameInfo((*m_currentFrames)[frame]);
}

void FTCSprite::Interpolate(const FTCFrameInfo& from, const FTCFrameInfo& to, float t) {
    m_pose.rotation = ScreenUtils::LerpDegrees(from.rotation, to.rotation, t);
    m_pose.scaleX = Lerp(from.scaleX, to.scaleX, t);
    m_pose.scaleY = Lerp(from.scaleY, to.scaleY, t);
    m_pose.alpha = Lerp(from.alpha, to.alpha, t);
}

// The pose's place, as far from the parent's joint as it is to be.
void FTCSprite::PlaceAt(const engine::Vec2& joint) {
    // With the joint at (100, 50), a distance of 10 and an angle of π/2 the part lands at (100,
    // 60).
    m_pose.x = joint.x + m_pose.parentDistance * FastCos(m_pose.parentAngle);
    m_pose.y = joint.y + m_pose.parentDistance * FastSin(m_pose.parentAngle);
}

// Expects the new pose in m_pose already and mixes the old one in: alpha 255 with an old 55 and a
// blend of 0.25 gives 205.
void FTCSprite::BlendLooks(float blend) {
    m_pose.rotation = ScreenUtils::LerpDegrees(m_pose.rotation, m_blendFrom.rotation, blend);
    m_pose.scaleX = Lerp(m_pose.scaleX, m_blendFrom.scaleX, blend);
    m_pose.scaleY = Lerp(m_pose.scaleY, m_blendFrom.scaleY, blend);
    m_pose.alpha = Lerp(m_pose.alpha, m_blendFrom.alpha, blend);
}

void FTCSprite::PlayInterpolatingFrame(int frame, int nextFrame, float t, float blend,
                                       const engine::Vec2& offset) {
    if (!HasCurrentFrames()) return;
    const FTCFrameInfo& from = GetFrame(frame);
    if (m_currentFrames->size() == 1) {
        m_pose.x = from.x;
        m_pose.y = from.y;
        m_pose.rotation = from.rotation;
        m_pose.scaleX = from.scaleX;
        m_pose.scaleY = from.scaleY;
        m_pose.alpha = from.alpha;
        ApplyFrameInfo(m_pose);
        return;
    }
    const FTCFrameInfo& to = GetFrame(nextFrame);
    m_pose.x = Lerp(from.x, to.x, t);
    m_pose.y = Lerp(from.y, to.y, t);
    Interpolate(from, to, t);
    if (blend != 0) {
        // The old pose was taken before the figure jumped. If it stood at x = 30 and the figure
        // has moved by 100, it now counts as -70, the same spot on the screen.
        m_pose.x = Lerp(m_pose.x, m_blendFrom.x - offset.x, blend);
        m_pose.y = Lerp(m_pose.y, m_blendFrom.y - offset.y, blend);
        BlendLooks(blend);
    } else {
        // Updated only outside a blend, so that the falling weight applies to one fixed pose
        // throughout.
        m_blendFrom = m_pose;
    }
    ApplyFrameInfo(m_pose);
}

void FTCSprite::PlayHiearchyFrame(const FTCSprite* parent, int frame, int nextFrame, float t, float blend,
                                  const engine::Vec2& offset) {
    if (!HasCurrentFrames()) return;
    const FTCFrameInfo& from = GetFrame(frame);
    const FTCFrameInfo& to = GetFrame(nextFrame);
    Interpolate(from, to, t);
    if (parent) {
        float angle = ScreenUtils::LerpRad(from.parentAngle, to.parentAngle, t);
        float distance = Lerp(from.parentDistance, to.parentDistance, t);
        if (blend != 0) {
            angle = ScreenUtils::LerpRad(angle, m_blendFrom.parentAngle, blend);
            distance = Lerp(distance, m_blendFrom.parentDistance, blend);
        }
        m_pose.parentAngle = angle;
        m_pose.parentDistance = distance;
        // Reads the parent's finished pose, which is why children are played last. The jump offset
        // acts on the root alone; children follow through their joints.
        PlaceAt({parent->m_pose.x, parent->m_pose.y});
    } else {
        m_pose.x = Lerp(from.x, to.x, t);
        m_pose.y = Lerp(from.y, to.y, t);
        if (blend != 0) {
            m_pose.x = Lerp(m_pose.x, m_blendFrom.x - offset.x, blend);
            m_pose.y = Lerp(m_pose.y, m_blendFrom.y - offset.y, blend);
        }
    }
    if (blend != 0)
        BlendLooks(blend);
    else
        m_blendFrom = m_pose;
    ApplyFrameInfo(m_pose);
    for (FTCSprite* child : m_children)
        if (child->isVisible()) child->PlayHiearchyFrame(this, frame, nextFrame, t, blend, offset);
}

void FTCSprite::ApplyFrameInfo(const FTCFrameInfo& frame) {
    setPosition(frame.x, frame.y);
    setRotation(frame.rotation);
    // A scale of 0 in a key frame leaves the node's scale unchanged.
    if (frame.scaleX != 0) setScaleX(frame.scaleX * m_scale);
    if (frame.scaleY != 0) setScaleY(frame.scaleY * m_scale);
    if (!m_fadeLock && frame.alpha != float(getOpacity())) setOpacity(uint8_t(frame.alpha));
}

void FTCSprite::SetInterpolationFrameFromCurrent(const FTCSprite* parent) {
    engine::Vec2 place = getPosition();
    m_pose.scaleX = getScaleX();
    m_pose.scaleY = getScaleY();
    m_pose.rotation = ScreenUtils::NormalizeDegrees(getRotation());
    m_pose.alpha = getOpacity();
    if (parent) {
        // Measured against the parent's node, not its pose: this method may already have made that
        // pose relative to the grandparent. The result reaches m_blendFrom with the next
        // SetCurrentAnimation, so call this one first.
        place -= parent->getPosition();
        SetPolar(m_pose, place.x, place.y);
    }
    m_pose.x = place.x;
    m_pose.y = place.y;
    for (FTCSprite* child : m_children) child->SetInterpolationFrameFromCurrent(this);
}

void FTCSprite::ChangeSprite(const std::string& frameName) {
    engine::SpriteFrame* frame = engine::FrameCache::getInstance().get(frameName);
    if (!frame) return;
    setSpriteFrame(frame);
    m_frameName = frameName;
}

void FTCSprite::ResetSprite() {
    // A copy: the call writes the name that it would read.
    ChangeSprite(std::string(m_originalFrameName));
}

}  // namespace game
