/*
 * Shows logos and a splash picture in a scene of its own while a loadable object does its work in
 * steps. create makes the layer, init puts its scene on stage, and Loading asks for the number of
 * steps, picks the first picture and schedules LoadUpdate. LoadUpdate then runs through the logo
 * phases and does one step of work at a time, and finally calls EndLoading. m_flags records which
 * logo phases are still ahead, and draw tells LoadUpdate when the screen has caught up.
 */
#include "Game/Core/App/Loader.h"

#include <algorithm>
#include <cctype>

#include "Engine/Actions/Action.h"
#include "Engine/App/Director.h"
#include "Engine/Scene/Label.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/GameTypes.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Menu/Items/C_ColorCache.h"
#include "Game/Menu/Items/ProgressBar.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Director;

namespace {

constexpr int SplashGroup = 0;
constexpr int LogoGroup = 5;
constexpr int LogoBackgroundZ = 10, LogoZ = 11, SplashZ = 10;
constexpr int Center = AlignCenterX | AlignCenterY;

// Seconds since the logo appeared.
constexpr float PublisherFadesOut = 1.2f, PublisherEnds = 1.5f;
// The fade of 0.2 s from 1.9 is over at 2.1, just before the splash appears at 2.2. In the same
// way the publisher's logo is gone at 1.4, before its phase ends at 1.5.
constexpr float MakerFadesOut = 1.9f, SplashAppears = 2.2f, MakerEnds = 3.5f;
constexpr float LogoFade = 0.2f;

void FadeIn(engine::Node* node, float seconds) {
    // Without a fade the node keeps its opacity and is visible at once.
    if (seconds <= 0) return;
    node->setOpacity(0);
    node->runAction(engine::fadeIn(seconds));
}

}  // namespace

Loader* Loader::create(int flags, ILoadable* loadable) {
    // What held the lock goes with the old scene.
    InputLocker::m_locked = false;
    Loader* loader = engine::make<Loader>();
    if (loader) loader->Loading(flags, loadable);
    return loader;
}

Loader::~Loader() {
    // Gives back the reference taken in Loading, which keeps the loadable alive as long as the
    // loader.
    if (m_loadable) m_loadable->Release();
    TextureManager::m_textureManager.RemoveAll(LogoGroup);
}

bool Loader::init() {
    if (!Layer::init()) return false;
    m_scene = engine::Scene::create();
    TextureManager::m_textureManager.AddTexture(SplashGroup, "splash");
    TextureManager::m_textureManager.RemoveAll(LogoGroup);
    Director& director = Director::getInstance();
    if (director.getRunningScene()) {
        director.replaceScene(m_scene);
        // A scene may have been pushed over another, as the shop is over a level; those beneath
        // must go as well.
        director.dropScenesBelow();
    } else {
        director.runScene(m_scene);
    }
    m_scene->addChild(this);
    return true;
}

void Loader::draw(engine::Renderer& renderer, const engine::Transform& world) {
    Layer::draw(renderer, world);
    // LoadUpdate waits for this count before each step, so that a long step can't begin before the
    // last picture has been on screen.
    ++m_drawnFrames;
}

void Loader::Loading(int flags, ILoadable* loadable) {
    m_flags = flags;
    m_loadable = loadable;
    // Must be known before a picture is chosen, because ShowGameLogo builds the progress bar from
    // it.
    m_stepCount = loadable->StartLoading();
    loadable->Retain();
    if (flags & LoaderPublisherLogo) {
        ShowCompanyLogo("publisher_logo.png", 0, {0, 10});
    } else if (flags & LoaderMakerLogo) {
        ShowCompanyLogo("tavrel_logo_black.png", 0, {0, 0});
    } else {
        ShowGameLogo(0);
    }
    schedule("load", [this](float dt) { LoadUpdate(dt); });
}

void Loader::ShowCompanyLogo(const std::string& name, float fade, const engine::Vec2& offset) {
    m_background = engine::ColorLayer::create({255, 255, 255, 255});
    addChild(m_background, LogoBackgroundZ);
    m_logo = TextureManager::m_textureManager.CreateSprite(name, false);
    // The white background stays even without the picture. m_logo is then null, which is why its
    // users test it.
    if (!m_logo) return;
    addChild(m_logo, LogoZ);
    ScreenUtils::NodeSetPos(m_logo, Center, offset);
    FadeIn(m_logo, fade);
}

void Loader::LoadUpdate(float dt) {
    // After the publisher phase m_step is -1. This tick only brings it back to 0 and drops its dt,
    // so the time spent on creating the next logo doesn't shorten its display.
    if (m_step < 0) {
        ++m_step;
        return;
    }
    m_elapsed += dt;
    if (m_flags & LoaderPublisherLogo) {
        if (m_elapsed > PublisherFadesOut && !m_logoFading) {
            if (m_logo) m_logo->runAction(engine::fadeOut(LogoFade));
            m_logoFading = true;
        }
        if (m_elapsed > PublisherEnds) {
            // The maker's logo follows the publisher's whether or not LoaderMakerLogo is set; the
            // flag, together with LoaderSplash, decides whether loading waits for it.
            ShowCompanyLogo("tavrel_logo_black.png", LogoFade, {0, 0});
            m_elapsed = 0;
            m_step = -1;
            m_flags &= ~LoaderPublisherLogo;
            m_logoFading = false;
        }
        return;
    }
    if ((m_flags & LoaderMakerLogo) && (m_flags & LoaderSplash)) {
        if (m_elapsed > MakerFadesOut) {
            if (m_logo) m_logo->runAction(engine::fadeOut(LogoFade));
            // Cleared so that the fade starts only once. The faded node remains a child of the
            // loader.
            m_logo = nullptr;
        }
        // Called on every tick from here on; ShowGameLogo returns at once when the splash exists.
        if (m_elapsed > SplashAppears) ShowGameLogo(LogoFade);
        if (m_elapsed > MakerEnds) {
            m_elapsed = 0;
            m_flags &= ~LoaderMakerLogo;
        }
        // No step is loaded during the logo phases. With LoaderMakerLogo but no LoaderSplash this
        // block is skipped, and the work goes on behind the logo.
        return;
    }
    if (m_step == m_stepCount) {
        if (m_logo) m_logo->removeFromParent();
        m_logo = nullptr;
        // EndLoading must not destroy this loader on the spot, since the next line still uses it.
        m_loadable->EndLoading();
        unscheduleAllCallbacks();
        return;
    }
    if (m_drawnFrames > 0) {
        // Steps are numbered from 0. With 3 steps PartialLoad gets 0, 1 and 2 while the bar moves
        // to 1, 2 and 3, and a later tick finds 3 == 3 and finishes.
        m_loadable->PartialLoad(m_step++);
        m_drawnFrames = 0;
    }
    if (m_progressBar) m_progressBar->SetValue(float(m_step));
}

void Loader::ShowGameLogo(float fade) {
    if (m_splash) return;
    TextureManager& textures = TextureManager::m_textureManager;
    m_splash = engine::Node::create();
    // The fade below runs on the parent alone and reaches the pictures only through this.
    m_splash->setCascadeOpacity(true);
    addChild(m_splash, SplashZ);

    const EnvironmentIndex environment = EnvironmentIndex(RandomNumbers::Integer(1, 5));
    std::string name = EnumNames<EnvironmentIndex>().ToString(environment, "");
    if (!name.empty()) {
        textures.AddTexture(LogoGroup, "splash_background");
        // Only the first letter is changed to match the folder's name; the rest stays as the enum
        // table has it.
        name[0] = StringUtils::Capitalized(name)[0];
        if (engine::Sprite* picture = textures.CreateSprite(name + "/static.png", true)) {
            const engine::Size& screen = ScreenUtils::m_winSize;
            const engine::Size& size = picture->getContentSize();
            m_splash->addChild(picture, 4);
            // The larger ratio covers the whole screen and lets the rest hang over: a 480 x 320
            // picture on 600 x 320 is scaled by 1.25 to 600 x 400.
            picture->setScale(std::max(screen.width / size.width, screen.height / size.height));
            ScreenUtils::NodeSetPos(picture, Center, {0, 0});
        }
    }

    const struct {
        const char* name;
        int z, align;
        engine::Vec2 offset;
        bool tinted;
    } pictures[] = {
        {"splash_hero.png", 5, Center, {-155, -130}, true},
        {"splash_mino.png", 5, Center, {120, -95}, true},
        {"splash_title.png", 6, AlignCenterX | AlignTop, {0, -30}, false},
    };
    // Relies on the environments' colours standing in the same order as the environments, 4 places
    // further on: 1 takes colour 5, 2 takes 6.
    const engine::Color3B tint =
        C_ColorCache::Instance().GetColor3B(E_GameColors::Type(int(environment) + 4));
    for (const auto& picture : pictures) {
        engine::Sprite* sprite = textures.CreateSprite(picture.name, true);
        if (!sprite) continue;
        m_splash->addChild(sprite, picture.z);
        ScreenUtils::NodeSetPos(sprite, picture.align, picture.offset);
        if (picture.tinted) sprite->setColor(tint);
    }
    FadeIn(m_splash, fade);

    const std::string& text = GetText(107);
    if (engine::Label* caption = engine::Label::create(Font::Get("basic"), text)) {
        caption->setScale(0.8f);
        m_splash->addChild(caption, 6);
        ScreenUtils::NodeSetPos(caption, AlignCenterX | AlignBottom, {160, 50});
    }
    // A single step would leave nothing to show between empty and full, so m_progressBar stays
    // unset and LoadUpdate has to test it.
    if (m_stepCount > 1) {
        m_progressBar =
            ProgressBar::create(float(m_stepCount), "loading_back.png", "loading_front.png", false);
        if (m_progressBar) {
            m_splash->addChild(m_progressBar, 6);
            ScreenUtils::NodeSetPos(m_progressBar, AlignCenterX | AlignBottom, {160, 40});
        }
    }
}

}  // namespace game
