/*
 * Plays named animations on a figure made of parts. PlayAnimation fills m_config and poses the
 * parts; Update then lets Step move the frame numbers, CheckEnd decide what follows the last
 * frame, and PlayFrame tell the listeners and pose the parts. Delegate and listeners may start
 * another animation in the middle of this, so these steps hold on to the current animation object
 * and break off when it has been replaced. The tree of parts is built by CreateSkeleton or copied
 * by name in Clone.
 */
#include "Game/Characters/Animation/FTCCharacter.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Engine/Actions/Action.h"
#include "Engine/Base/Log.h"
#include "Game/Characters/Animation/FTCParser.h"
#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

namespace {

constexpr float DefaultFrameTime = 1.0f / 60.0f;

}  // namespace

FTCCharacter* FTCCharacter::create() {
    return engine::make<FTCCharacter>();
}

FTCCharacter::FTCCharacter() = default;
FTCCharacter::~FTCCharacter() = default;

// --- Playing ---

FTCAnimation* FTCCharacter::PlayAnimation(const std::string& name, int flags, float blend,
                                          const engine::Vec2& offset, int startFrame) {
    // With nothing playing the flag is passed over and the animation starts at once. The object
    // returned is the one that will play later, so listeners can be added to it now; a second call
    // replaces the first.
    if ((flags & FTCPlayFlags::Queue) && m_config.frameCount >= 1) {
        m_config.queuedAnimation = std::make_shared<FTCAnimation>(this, name);
        m_config.queuedBlend = blend;
        m_config.queuedOffset = offset;
        m_config.queuedName = name;
        m_config.queuedLoop = flags & FTCPlayFlags::Loop;
        return m_config.queuedAnimation.get();
    }
    if ((flags & FTCPlayFlags::KeepIfPlaying) && name == m_config.name && m_config.animation)
        return m_config.animation.get();

    // An unknown name gets a fresh record here, while the getters below use at() and throw.
    const FTCAnimEvent& record = m_animations[name];
    m_events = record.events;
    m_config.frameCount = record.frameCount;
    m_config.frameTime = record.frameTime;
    m_config.blendRemaining = m_config.blendDuration = blend;
    m_config.blendFactor = 0;
    m_config.loopRestart = flags & FTCPlayFlags::LoopRestart;
    m_config.offset = offset;
    m_config.paused = false;
    SetStartFrame(startFrame, flags & FTCPlayFlags::RandomStart);
    m_config.loop = flags & FTCPlayFlags::Loop;
    m_config.elapsed = 0;
    // The argument may be a part of the configuration.
    const auto animation = std::make_shared<FTCAnimation>(this, name);
    m_config.name = animation->name;

    for (const auto& [partName, part] : m_parts) part->SetCurrentAnimation(animation->name);
    for (const auto& [partName, part] : m_parts)
        if (!part->m_parent) part->PoseNewParts(nullptr, m_config.frame);
    UpdateOverlays();
    // The former animation goes here without AnimationEnded, together with its listeners unless
    // someone still holds it.
    m_config.animation = animation;
    // Key frames are counted by the ways between them, other frames by themselves: at a time
    // factor of 1, 5 key frames of 0.1 s take 0.4 s, and 30 frames without a frame time 0.5 s.
    animation->duration =
        m_config.timeFactor * (m_config.frameTime > 0 ? m_config.frameTime * float(m_config.frameCount - 1)
                                                      : DefaultFrameTime * float(m_config.frameCount));
    m_config.queuedName.clear();
    m_config.queuedLoop = false;
    // Comes last, as the delegate may start another animation; the pointer returned is then that
    // one's.
    if (m_delegate) m_delegate->OnCharacterStartsAnimation(this, animation->name);
    return m_config.animation.get();
}

void FTCCharacter::SetStartFrame(int startFrame, bool random) {
    const int last = m_config.frameCount - 1;
    // The last frame is not drawn, so that a next one still exists when playing forwards: of 5
    // frames, 0 to 3 can come.
    const int drawn = random ? RandomNumbers::Integer(0, std::max(last, 0)) : 0;
    if (m_config.reverse) {
        m_config.frame = random ? drawn : last;
        m_config.nextFrame = m_config.frame - 1;
        m_config.frameFactor = 1;
    } else {
        m_config.frame = random ? drawn : startFrame;
        m_config.nextFrame = m_config.frame + 1;
        m_config.frameFactor = 0;
    }
}

void FTCCharacter::Update(float dt) {
    if (m_config.frameCount == 0 || m_config.paused || !(m_config.timeFactor > 0)) return;
    m_config.elapsed += dt;
    if (!Step() || !CheckEnd()) return;

    // The factor falls towards 0: with a blend of 0.2 s, 0.15 s remaining give 0.75. At 0 the
    // blend is over and no longer computed.
    if (m_config.blendRemaining != 0) {
        m_config.blendRemaining = std::max(m_config.blendRemaining - dt, 0.0f);
        m_config.blendFactor =
            m_config.blendRemaining > 0 ? m_config.blendRemaining / m_config.blendDuration : 0;
    }
    PlayFrame();
    UpdateOverlays();
}

// Moves on by one key frame when its time has come. False when a listener has started something else.
bool FTCCharacter::Step() {
    const bool interpolated = m_config.frameTime > 0;
    const float frameTime = (interpolated ? m_config.frameTime : DefaultFrameTime) * m_config.timeFactor;
    if (m_config.elapsed >= frameTime) {
        if (!NotifyLoop()) return false;
        m_config.frame = m_config.nextFrame;
        m_config.nextFrame += m_config.reverse ? -1 : 1;
        // After a long frame the figure goes on from the next key frame; it does not race through them.
        m_config.elapsed = interpolated ? std::fmod(m_config.elapsed, frameTime) : 0;
        // With 0.1 s per key frame and 0.25 s elapsed, one key frame is passed, 0.05 s are left
        // and the factor is 0.5.
        m_config.frameFactor = m_config.elapsed / frameTime;
    } else if (interpolated) {
        // A next frame of 0 without a loop is not interpolated towards; the figure holds its key
        // frame instead of gliding to the start.
        const bool wayBack = m_config.nextFrame == 0 && !m_config.loop;
        m_config.frameFactor = wayBack ? 0 : m_config.elapsed / frameTime;
    }
    return true;
}

// True means go on. The delegate is told when the way from the last frame to frame 0 has been
// covered: of 5 frames, frame 4 with next frame 0.
bool FTCCharacter::NotifyLoop() {
    if (!m_delegate || !m_config.loop || m_config.frame + 1 < m_config.frameCount || m_config.nextFrame != 0)
        return true;
    // Holding the object keeps its address from being used again for a new one, so the comparison
    // can be relied on. The name goes out as a copy, since a new animation overwrites
    // m_config.name.
    const std::shared_ptr<FTCAnimation> current = m_config.animation;
    m_delegate->OnCharacterLoopedAnimation(this, std::string(m_config.name));
    return m_config.animation == current;
}

// What comes after the last frame. False when this update is over with it.
bool FTCCharacter::CheckEnd() {
    const int count = m_config.frameCount;
    if (m_config.reverse ? m_config.nextFrame >= 0 : m_config.nextFrame < count) return true;
    // A queued animation comes before the loop, so a looping one also gives way at the end of its
    // round.
    if (!m_config.queuedName.empty()) {
        HandOver();
        return false;
    }
    if (!m_config.loop) {
        if (m_config.reverse)
            ShowLastPose(1, 0);
        else
            ShowLastPose(count - 2, count - 1);
        return false;
    }
    // With a restart the first frame takes the place of the last: of 5 frames, 4 becomes 0 and the
    // next is 1. Otherwise the figure stays at 4 with next frame 0 and interpolates back to the
    // first pose.
    const bool restart = m_config.loopRestart || !(m_config.frameTime > 0);
    if (m_config.reverse) {
        if (restart) m_config.frame = count - 1;
        m_config.nextFrame = restart ? count - 2 : count - 1;
    } else {
        if (restart) m_config.frame = 0;
        m_config.nextFrame = restart ? 1 : 0;
    }
    return true;
}

// The queued animation starts. Its object was handed out when it was queued, so it takes the place of the new
// one.
void FTCCharacter::HandOver() {
    const std::shared_ptr<FTCAnimation> queued = std::move(m_config.queuedAnimation);
    m_config.queuedAnimation = nullptr;
    // The name is copied because PlayAnimation clears queuedName, and the Queue flag is left out
    // so that it starts at once.
    const FTCAnimation* started =
        PlayAnimation(std::string(m_config.queuedName), m_config.queuedLoop ? FTCPlayFlags::Loop : 0,
                      m_config.queuedBlend, m_config.queuedOffset);
    // Unless the delegate has started yet another one.
    if (!queued || !started || started->name != queued->name) return;
    // Copied before the exchange, which lets go of the object that started points to.
    queued->duration = started->duration;
    m_config.animation = queued;
}

void FTCCharacter::ShowLastPose(int frame, int nextFrame) {
    const std::shared_ptr<FTCAnimation> current = m_config.animation;
    // Factor 1 stands at the end of the way between two frames: of 5 frames, 3 and 4 give the pose
    // of 4. A single frame has no such pair and is not posed again.
    if (m_config.frameCount >= 2) {
        m_config.frame = frame;
        m_config.nextFrame = nextFrame;
        m_config.frameFactor = 1;
        PlayFrame();
        if (m_config.animation != current) return;
    }
    m_config.frame = m_config.nextFrame = 0;
    m_config.frameFactor = 0;
    StopAnimation();
}

void FTCCharacter::PlayFrame() {
    // Listeners may start another animation, which is then posed by its own first update.
    const std::shared_ptr<FTCAnimation> current = m_config.animation;
    if (m_delegate) m_delegate->OnCharacterUpdateToFrame(this, m_config.frame);
    if (m_config.animation != current) return;
    if (current) {
        current->RaiseAnimationFrame(m_config.name, m_config.frame, m_config.frameFactor);
        if (m_config.animation != current) return;
    }

    const AnimationConfiguration& c = m_config;
    if (m_root)
        m_root->PlayHiearchyFrame(nullptr, c.frame, c.nextFrame, c.frameFactor, c.blendFactor, c.offset);
    for (const auto& [name, part] : m_parts) {
        if (!part->m_parent && part->isVisible())
            part->PlayInterpolatingFrame(c.frame, c.nextFrame, c.frameFactor, c.blendFactor, c.offset);
    }
}

// Shows one frame and pauses there, so Update leaves it alone. The name is copied because
// PopAnimation passes m_config.name itself. No animation object is made; m_config.animation stays
// what it was.
void FTCCharacter::PlayFrame(int frame, const std::string& name) {
    const std::string animation = name;
    const FTCAnimEvent& record = m_animations[animation];
    m_events = record.events;
    m_config.name = animation;
    m_config.frameCount = record.frameCount;
    m_config.frame = frame;
    m_config.nextFrame = frame + 1 == m_config.frameCount ? 0 : frame + 1;
    m_config.frameFactor = 0;
    m_config.paused = true;
    for (const auto& [partName, part] : m_parts) part->SetCurrentAnimation(animation);
    PlayFrame();
}

// Empties the configuration before anyone is told, so an animation started by the delegate or a
// listener is not wiped out afterwards. The local pointer keeps the ended object alive while its
// own event is raised.
void FTCCharacter::StopAnimation() {
    const std::shared_ptr<FTCAnimation> ended = std::move(m_config.animation);
    m_config.animation = nullptr;
    const std::string name = std::move(m_config.name);
    m_config.name.clear();
    m_config.frameCount = 0;
    const int frame = m_config.frame;
    if (m_delegate) m_delegate->OnCharacterEndsAnimation(this, name);
    if (ended) ended->RaiseAnimationEnded(name, frame);
}

// The running state is set aside whole, with its animation object and listeners. The fresh one
// starts from the defaults, time factor and direction included.
void FTCCharacter::PushAnimation() {
    m_configStack.push_back(std::move(m_config));
    m_config = AnimationConfiguration();
}

void FTCCharacter::PopAnimation() {
    if (m_configStack.empty()) return;
    m_config = std::move(m_configStack.back());
    m_configStack.pop_back();
    // Gives the parts and events of the restored animation back and shows its key frame. PlayFrame
    // also pauses, which is undone below; an animation pushed while paused therefore runs on after
    // this.
    if (!m_config.name.empty()) PlayFrame(m_config.frame, m_config.name);
    m_config.paused = false;
}

void FTCCharacter::SetInterpolationFromCurrent() {
    if (m_root) m_root->SetInterpolationFrameFromCurrent(nullptr);
    for (const auto& [name, part] : m_parts)
        if (!part->m_parent && part != m_root) part->SetInterpolationFrameFromCurrent(nullptr);
}

// Counted in frames, not in seconds.
int FTCCharacter::GetDurationForAnimation(const std::string& name) const {
    return m_animations.at(name).frameCount;
}

float FTCCharacter::GetFrameTimeByAnimation(const std::string& name) const {
    const float frameTime = m_animations.at(name).frameTime;
    return m_config.timeFactor * (frameTime > 0 ? frameTime : DefaultFrameTime);
}

// --- Parts and looks ---

FTCSprite* FTCCharacter::GetChildByName(const std::string& part) const {
    auto found = m_parts.find(part);
    return found == m_parts.end() ? nullptr : found->second;
}

void FTCCharacter::setColor(const engine::Color3B& color) {
    Sprite::setColor(color);
    for (const auto& [name, part] : m_parts) part->setColor(color);
}

void FTCCharacter::setOpacity(uint8_t opacity) {
    Sprite::setOpacity(opacity);
    for (const auto& [name, part] : m_parts) part->setOpacity(opacity);
    for (const auto& overlay : m_overlays) overlay->sprite->setOpacity(opacity);
}

void FTCCharacter::FadeTo(float duration, int opacity, std::function<void()> callback) {
    // A fade that is still waiting has its callback called now, before the next takes its place.
    // The exchange empties the member first, so a callback that calls FadeTo does not meet itself
    // again.
    if (m_fadeCallback) std::exchange(m_fadeCallback, nullptr)();
    m_fadeCallback = std::move(callback);
    if (!(duration > 0)) {
        setOpacity(uint8_t(opacity));
        return;
    }
    runAction(engine::sequence(
        {engine::fadeTo(duration, uint8_t(opacity)), engine::call([this] { FadeOutFinished(); })}));
    for (const auto& [name, part] : m_parts) part->m_fadeLock = true;
}

void FTCCharacter::FadeOutFinished() {
    // Unlocked first: the callback may start the next fade or let go of the figure.
    for (const auto& [name, part] : m_parts) part->m_fadeLock = false;
    if (auto callback = std::exchange(m_fadeCallback, nullptr)) callback();
}

// --- Building ---

bool FTCCharacter::CreateXml(const std::string& basePath,
                             const std::shared_ptr<const FTCSettings>& settings) {
    if (!FTCParser::ParseXML(basePath, *this, settings)) return false;
    TakeTexture();
    return true;
}

bool FTCCharacter::CreateBin(const std::string& basePath,
                             const std::shared_ptr<const FTCSettings>& settings) {
    if (!FTCParser::ParseBIN(basePath, *this, settings)) return false;
    TakeTexture();
    return true;
}

void FTCCharacter::TakeTexture() {
    if (!m_parts.empty()) setTexture(m_parts.begin()->second->getTexture());
}

void FTCCharacter::CreateSkeleton(const std::shared_ptr<const FTCSettings>& settings) {
    if (!settings) return;
    // Settings may name parts that this figure does not have; those are left out.
    auto find = [this](const std::string& name) {
        FTCSprite* part = GetChildByName(name);
        if (!part) engine::logOnce("The bone settings name \"%s\", which the figure lacks", name.c_str());
        return part;
    };
    for (const auto& [name, color] : settings->colors)
        if (FTCSprite* part = find(name)) part->setColor(color);
    if (settings->anchors.empty()) return;

    const float factor = settings->scale * ScreenUtils::GetPosMultiplier();
    for (const auto& [name, anchor] : settings->anchors) {
        // An anchor of (120, 80), a pivot of (100, 50) and a factor of 0.5 give (10, 15), handed
        // on as (10, -15) because y is counted the other way.
        const engine::Vec2 joint = (anchor - settings->pivot) * factor;
        if (FTCSprite* part = find(name)) part->RecomputeAnchor({joint.x, -joint.y}, settings->ragdoll, 1);
    }
    // Must be known before the hierarchy is read, which may not give the root a parent.
    m_root = find(settings->root);
    for (const auto& [name, children] : settings->hierarchy) {
        if (children.empty()) continue;
        FTCSprite* parent = find(name);
        for (const std::string& childName : children) {
            FTCSprite* child = find(childName);
            // The first parent named for a part keeps it, so a part hangs in one place at most.
            if (!parent || !child || child->m_parent || child == m_root) continue;
            child->m_parent = parent;
            parent->m_children.push_back(child);
        }
    }
    for (const std::string& name : settings->nonScaled) {
        if (FTCSprite* part = find(name)) {
            part->m_nonScaled = true;
            part->m_scale = settings->scale;
        }
    }
    if (m_root) m_root->RecomputeCoordinates();
}

void FTCCharacter::SetFirstPose() {
    // Poses nothing itself; the delegate is told and may start an animation.
    if (m_delegate) m_delegate->OnCharacterCreated(this);
}

void FTCCharacter::AddElement(FTCSprite* part, const std::string& name, int zIndex) {
    addChild(part, zIndex);
    part->m_name = name;
    // A later part of the same name takes over the entry while the earlier one stays a child, so
    // names must differ.
    m_parts[name] = part;
}

void FTCCharacter::SetEventInfoForAnimation(const std::string& animation, const FTCAnimEvent& info) {
    m_animations[animation] = info;
}

void FTCCharacter::Clone(const FTCCharacter& prototype) {
    for (const auto& [name, part] : prototype.m_parts)
        if (FTCSprite* copy = part->Clone()) AddElement(copy, name, part->getLocalZOrder());
    m_animations = prototype.m_animations;
    // The prototype's links point to its own parts, so they are looked up anew by name, which
    // needs the copies to be in m_parts already. Parts that gave no copy are left out of the
    // links.
    CloneHiearchy(prototype);
    m_root = prototype.m_root ? GetChildByName(prototype.m_root->m_name) : nullptr;
    TakeTexture();
}

void FTCCharacter::CloneHiearchy(const FTCCharacter& prototype) {
    for (const auto& [name, model] : prototype.m_parts) {
        FTCSprite* part = GetChildByName(name);
        if (!part) continue;
        part->m_parent = model->m_parent ? GetChildByName(model->m_parent->m_name) : nullptr;
        part->m_children.reserve(model->m_children.size());
        for (const FTCSprite* child : model->m_children)
            if (FTCSprite* copy = GetChildByName(child->m_name)) part->m_children.push_back(copy);
    }
}

}  // namespace game
