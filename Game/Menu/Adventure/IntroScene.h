#pragma once

#include <map>
#include <string>
#include <vector>

#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/Loader.h"

namespace game {

class FTCCharacter;
class TouchArea;
struct FTCAnimationEventArgs;
struct TouchEventArgs;

// Tells a piece of the story in slides, the animations of the figure "intro", and then starts the level that
// it leads to. A tap or the back key skips the rest.
class IntroScene : public BasicScene, public ILoadable {
public:
    // In place of a level: the story's end, which leads to the map.
    static constexpr int Closing = -1;

    // Only the first level of each land and Closing have a story; any other level throws.
    static Loader* Load(ELoaderFlags flags, int level);
    using BasicScene::init;
    bool init(int level);
    void update(float dt) override;
    void OnBackPressed() override;

    // Frees what the story has loaded and leaves. Only the first call counts.
    void Finish();

    int StartLoading() override;
    void PartialLoad(int step) override;
    void EndLoading() override;
    void Retain() override { retain(); }
    void Release() override { release(); }

private:
    struct SlideSound {
        std::string name;
        float time;  // seconds into its slide
        bool played = false;
    };
    struct AnimationSlides {
        std::vector<std::string> slides;
        std::vector<std::string> textures;
        std::map<int, std::vector<SlideSound>> sounds;  // by slide
    };
    static const std::map<int, AnimationSlides> m_intros;  // by level

    void PlaySlide();
    void PlayDueSounds();
    void m_touchButton_OnTouchDown(void* sender, const TouchEventArgs& args);
    void a1_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);

    int m_level = Closing;
    AnimationSlides m_intro;
    FTCCharacter* m_character = nullptr;
    TouchArea* m_touchButton = nullptr;
    engine::Node* m_cover = nullptr;  // hides the figure until it has its first pose
    int m_slide = 0;
    float m_slideTime = 0;
    bool m_started = false, m_skip = false, m_finished = false;
};

}  // namespace game
