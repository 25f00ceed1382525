#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Scene/Sprite.h"
#include "Game/Characters/Animation/FTCAnimation.h"
#include "Game/Characters/Animation/FTCFrames.h"
#include "Game/Characters/Animation/Overlays.h"

namespace game {

class FTCSettings;
class FTCSprite;

// An animated figure made of part sprites. It plays one named animation at a time, blends from the pose
// before, and wears overlays and outfits. Take figures from FTCCharacterCache, and call Update once a frame.
class FTCCharacter : public engine::Sprite {
public:
    // The playing state. Owners read all of it and set timeFactor, paused and reverse.
    struct AnimationConfiguration {
        std::string name;  // Empty when nothing plays.
        int nextFrame = 0;
        float frameFactor = 0;  // The way from frame to nextFrame, 0 to 1.
        int frame = 0;
        float blendRemaining = 0, blendDuration = 0;  // Seconds.
        float blendFactor = 0;                        // Weight of the old pose, 1 down to 0.
        bool loop = false;
        int frameCount = 0;    // 0: nothing plays.
        float elapsed = 0;     // Seconds since the last step.
        float timeFactor = 1;  // Times the length of each frame: 2 is half the speed. 0 or less stands still.
        float frameTime = 1;   // Seconds.
        engine::Vec2 offset;
        bool loopRestart = false;
        bool queuedLoop = false;
        std::string queuedName;
        float queuedBlend = 0;
        engine::Vec2 queuedOffset;
        bool paused = false;
        bool reverse = false;  // From the last frame to the first; set it before the start.
        std::shared_ptr<FTCAnimation> animation, queuedAnimation;
    };

    // Empty: parts come from CreateXml, CreateBin or Clone.
    static FTCCharacter* create();
    FTCCharacter();
    ~FTCCharacter() override;

    // --- Playing ---

    // Starts an animation, queues it or lets it go on (FTCPlayFlags); blend is the time in which the old pose
    // fades, offset how far the figure's node has jumped at the same moment. Answers the animation object for
    // listeners; it belongs to the figure. A name without frames hides all parts and never ends.
    FTCAnimation* PlayAnimation(const std::string& name, int flags, float blend,
                                const engine::Vec2& offset = {}, int startFrame = 0);
    // Passes one key frame at most, however long dt is.
    void Update(float dt);
    // The same. For figures that are scheduled like other nodes.
    void AutoUpdateAnimation(float dt) { Update(dt); }
    void StopAnimation();
    // Shows one frame of an animation and pauses.
    void PlayFrame(int frame, const std::string& name);
    // Poses all parts for the present state.
    void PlayFrame();
    // Put the playing state aside and take it up again, with its pose.
    void PushAnimation();
    void PopAnimation();
    // The next blend begins where the parts are now, for instance where a ragdoll has left them.
    void SetInterpolationFromCurrent();

    bool HasAnimation(const std::string& name) const { return m_animations.contains(name); }
    // In frames. These two throw for a name without a record.
    int GetDurationForAnimation(const std::string& name) const;
    // Seconds per frame, with the time factor.
    float GetFrameTimeByAnimation(const std::string& name) const;

    // --- Parts ---

    // Null when the figure has no such part.
    FTCSprite* GetChildByName(const std::string& part) const;
    // Ordered by name.
    const std::map<std::string, FTCSprite*>& GetParts() const { return m_parts; }

    // --- Looks ---

    // Both reach every part; opacity also the overlays.
    void setColor(const engine::Color3B& color) override;
    void setOpacity(uint8_t opacity) override;
    // Fades the whole figure; then the callback. A duration of 0 or less sets the opacity at once and keeps
    // the callback for the next FadeTo, which calls it first.
    void FadeTo(float duration, int opacity, std::function<void()> callback = nullptr);
    void FadeOutFinished();

    // --- Overlays: extra sprites on parts ---

    void SetupOverlay(const OverlaySettings& settings);
    void UpdateOverlays();
    void ShowOverlay(int id, bool visible);
    void CloneOverlays(const FTCCharacter& other);
    std::vector<std::shared_ptr<SpriteOverlay>>& GetOverlays() { return m_overlays; }

    // --- Fragments: other pictures for parts. A frame "Outfit_02/arm_left.png" is for the part "arm_left".
    // ---

    // Every frame whose name begins with the prefix.
    void ChangeFragmentsBySet(const std::string& prefix);
    // Back to the plain frames ("arm_left.png") of the parts that the set dresses.
    void ResetFragmentsBySet(const std::string& prefix);
    void ResetFragments();
    void ChangeFragmentByName(const std::string& part, const std::string& frameName);

    // --- Building; used by the cache and the reader ---

    // Read the animation files that begin with this path. False when they can't be read.
    bool CreateXml(const std::string& basePath, const std::shared_ptr<const FTCSettings>& settings);
    bool CreateBin(const std::string& basePath, const std::shared_ptr<const FTCSettings>& settings);
    // Colours, joints and the hierarchy of the parts. Nothing without settings.
    void CreateSkeleton(const std::shared_ptr<const FTCSettings>& settings);
    void SetFirstPose();
    void AddElement(FTCSprite* part, const std::string& name, int zIndex);
    void SetEventInfoForAnimation(const std::string& animation, const FTCAnimEvent& info);
    // Fills an empty figure from a prototype, which must outlive it.
    void Clone(const FTCCharacter& prototype);
    void CloneHiearchy(const FTCCharacter& prototype);

    FTCCharacterDelegate* m_delegate = nullptr;  // Set by the owner, who takes it back before he dies.
    AnimationConfiguration m_config;

private:
    void SetStartFrame(int startFrame, bool random);
    bool Step();
    bool NotifyLoop();
    bool CheckEnd();
    void HandOver();
    void ShowLastPose(int frame, int nextFrame);
    void TakeTexture();

    FTCSprite* m_root = nullptr;
    std::function<void()> m_fadeCallback;
    std::vector<std::shared_ptr<SpriteOverlay>> m_overlays;
    std::vector<FTCEventInfo> m_events;  // Of the current animation.
    std::map<std::string, FTCSprite*> m_parts;
    std::map<std::string, FTCAnimEvent> m_animations;
    std::vector<AnimationConfiguration> m_configStack;
};

}  // namespace game
