#pragma once

#include <string>

#include "Engine/Scene/Layer.h"

namespace engine {
class Sprite;
}

namespace game {

class ProgressBar;

// Something that is built step by step behind the loading screen.
class ILoadable {
public:
    // Prepares and answers the number of steps.
    virtual int StartLoading() = 0;
    virtual void PartialLoad(int step) = 0;
    // The loaded scene takes the loading screen's place here.
    virtual void EndLoading() = 0;
    // Keep the object alive as long as its loading screen.
    virtual void Retain() = 0;
    virtual void Release() = 0;

protected:
    ~ILoadable() = default;
};

// Bits that travel with a load. The loading screen reads the first group, the level the second, the level
// manager the third.
enum ELoaderFlags {
    LoaderMakerLogo = 0x1,
    LoaderSplash = 0x2,  // With the maker's logo: the splash after it.
    LoaderPublisherLogo = 0x100,

    LoaderContinueRun = 0x10,
    LoaderTutorial = 0x20,
    LoaderTutorialFromOptions = 0x80,

    LoaderAdventureMap = 0x40,  // Back to the map in place of the title.
};

// The loading screen: logos, then the splash. Meanwhile it drives an ILoadable, at most one step after each
// drawn frame, so that the screen stays alive.
class Loader : public engine::Layer {
public:
    // Shows itself in a scene of its own and starts loading.
    static Loader* create(int flags, ILoadable* loadable);

    Loader() = default;
    ~Loader() override;
    bool init() override;
    void draw(engine::Renderer& renderer, const engine::Transform& world) override;

    void Loading(int flags, ILoadable* loadable);
    void LoadUpdate(float dt);
    // On a white layer of its own. Fades in when the time is above 0. The offset is in design points.
    void ShowCompanyLogo(const std::string& name, float fade, const engine::Vec2& offset);
    // Builds the splash once.
    void ShowGameLogo(float fade);

private:
    int m_stepCount = 0;
    int m_step = -10;  // Negative: idle frames before the first step.
    ILoadable* m_loadable = nullptr;
    engine::Scene* m_scene = nullptr;
    engine::ColorLayer* m_background = nullptr;
    engine::Sprite* m_logo = nullptr;
    float m_elapsed = 0;
    engine::Node* m_splash = nullptr;
    ProgressBar* m_progressBar = nullptr;
    int m_drawnFrames = 0;
    int m_flags = 0;
    bool m_logoFading = false;
};

}  // namespace game
