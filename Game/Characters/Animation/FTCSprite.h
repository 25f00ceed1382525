#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Scene/Sprite.h"
#include "Game/Characters/Animation/FTCFrames.h"

namespace game {

// One part of an animated figure: a head, an arm, a sword. It knows its key frames in every animation and
// takes its pose between two of them. Positions are those in the figure.
//
// Parts may form a hierarchy. A child part keeps its place relative to its parent as angle and distance, so
// that it swings around the joint instead of cutting the corner between two key frames.
class FTCSprite : public engine::Sprite {
public:
    // Null for a frame that no atlas holds.
    static FTCSprite* create(const std::string& frameName);

    // --- Loading ---

    void SetAnimationInfoForFrame(const std::string& animation, std::vector<FTCFrameInfo> frames);
    void SetAnimationInfo(const std::string& animation, const FTCAnimInfo& info);
    // Moves the anchor to a joint, given in the figure as the reference animation's first frame shows it.
    // The picture stays where it was, in all animations.
    void RecomputeAnchor(const engine::Vec2& joint, const std::string& reference, float scale);
    // On the root: makes the frames of all parts below relative to their parents.
    void RecomputeCoordinates();
    void RecomputeCoordinates(const FTCSprite* parent);
    // A part with its own node and looks that shares this one's key frames; this one must outlive it.
    FTCSprite* Clone() const;

    // --- Playing ---

    // Takes up the frames, anchor and depth of an animation; a part without frames for it is hidden. The
    // present pose becomes the one from which the figure blends.
    void SetCurrentAnimation(const std::string& animation);
    // Then puts those parts, here and below, that were hidden until now into a key frame. They would flash
    // for a moment where they were last seen; all others stay as they are.
    void PoseNewParts(const FTCSprite* parent, int frame);
    // A key frame as it stands.
    void PlayFrame(int frame);
    // The pose between two key frames (t from 0 to 1). Blend is the weight of the old pose, 1 down to 0; the
    // offset is how far the figure has jumped since that pose.
    void PlayInterpolatingFrame(int frame, int nextFrame, float t, float blend, const engine::Vec2& offset);
    // The same for a part in a hierarchy, and for its visible children. The root has no parent.
    void PlayHiearchyFrame(const FTCSprite* parent, int frame, int nextFrame, float t, float blend,
                           const engine::Vec2& offset);
    void ApplyFrameInfo(const FTCFrameInfo& frame);
    // Takes the node's present place as pose, here and below: the next blend begins where the nodes are.
    void SetInterpolationFrameFromCurrent(const FTCSprite* parent);

    // --- Pictures ---

    // Shows another frame; depth and anchor stay. Unknown frames change nothing.
    void ChangeSprite(const std::string& frameName);
    // The picture that the part was created with.
    void ResetSprite();

    const std::string& GetPartName() const { return m_name; }
    const std::string& GetFrameName() const { return m_frameName; }
    // The playing animation has frames for this part.
    bool HasCurrentFrames() const { return m_currentFrames && !m_currentFrames->empty(); }

private:
    friend class FTCCharacter;

    const FTCFrameInfo& GetFrame(int index) const;
    void Interpolate(const FTCFrameInfo& from, const FTCFrameInfo& to, float t);
    void PlaceAt(const engine::Vec2& joint);
    void BlendLooks(float blend);

    std::string m_name;
    std::string m_frameName;
    std::string m_originalFrameName;
    std::map<std::string, std::vector<FTCFrameInfo>> m_frames;
    std::map<std::string, FTCAnimInfo> m_animInfo;
    const std::vector<FTCFrameInfo>* m_currentFrames = nullptr;
    FTCFrameInfo m_blendFrom;
    FTCFrameInfo m_pose;
    bool m_appears = false;  // It was hidden until the present animation.
    bool m_nonScaled = false;
    const FTCSprite* m_source = nullptr;  // The prototype's part; set on clones.
    FTCSprite* m_parent = nullptr;
    std::vector<FTCSprite*> m_children;
    float m_scale = 1.0f;
    bool m_fadeLock = false;  // The whole figure fades: key frames leave the opacity alone.
};

// Sine and cosine by one parabola for each half turn. Exact at quarter turns, off by up to 0.06 between them.
float FastSin(float angleRadians);
float FastCos(float angleRadians);

}  // namespace game
