/*
 * Loads the title scene step by step and then keeps its hero running. StartLoading() gives the
 * number of steps, PartialLoad() does one of them for each call, and EndLoading() either puts the
 * scene on stage or starts a level instead. Steps 1 to 6 work only if no shop scene existed at
 * step 0; the last of them creates it, which marks the preparation as done for later loads. Steps
 * 8 and 9 rely on that shop scene. On stage, update() moves hero, camera and ground, and shows the
 * greeting or an ad once input is free.
 */
#include "Game/Menu/MenuScene.h"

#include <box2d/b2_world.h>

#include "Engine/App/Director.h"
#include "Game/Backgrounds/BackgroundFactory.h"
#include "Game/Backgrounds/BackgroundLayer.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Characters/CharacterBase.h"
#include "Game/Characters/Decorations/Decoration.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/MusicManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Enemies/EnemyPlacer.h"
#include "Game/Menu/MainMenu.h"
#include "Game/Menu/Popups/MessageBox.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Pickables/PickablePlacer.h"
#include "Game/Platform/Android/AdController.h"
#include "Game/Platform/Android/PlatformService.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/Shapes/ElementContainer.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/TrapPlacer.h"

namespace game {

using engine::Vec2;

namespace {

constexpr int TitleTextures = 0;
constexpr int MenuSounds = 1, LevelSounds = 2;
constexpr int MenuMusic = 1;
constexpr int BackgroundZ = 0, GroundZ = 1, HeroZ = 2, PageZ = 5;
// The cases in PartialLoad() and PrepareRuns() run from 0 to 9, which makes ten; step 2 has no
// work. Raise this when a step is added at the end.
constexpr int LoadingSteps = 10;
constexpr float SceneFade = 0.3f;

const Vec2 HeroStart(200, 0);
constexpr float RunnerScale = 1.5f;
constexpr float RunnerSpeed = 130;  // Design points a second, before the scale.

constexpr int UnsupportedDevice = 2;
constexpr int UnsupportedDeviceText = 12;

// What no run should have to wait for.
const std::vector<std::string> RunSounds = {"hero_slide",
                                            "hero_run",
                                            "hero_immortal_hit",
                                            "hero_near_death",
                                            "minotaur_run_attack",
                                            "rotating_blades_idle",
                                            "rotating_blades_hit",
                                            "saw_hit",
                                            "spear_hit",
                                            "bear_trap_hit",
                                            "rolling_stone_idle",
                                            "goblincarriage_throw_bomb",
                                            "trigger_hit",
                                            "teleport_hit",
                                            "orc_hit",
                                            "orc_die",
                                            "orc_taunt",
                                            "goblincarriage_suffer_01",
                                            "electriceye_hit",
                                            "electriceye_die",
                                            "electriceye_attack",
                                            "goblincarriage_suffer_03",
                                            "troll_taunt",
                                            "goblincarriage_suffer_02",
                                            "ogre_die",
                                            "electriceye_feeler_die",
                                            "goblin_hit",
                                            "gargoyle_die",
                                            "gargoyle_taunt",
                                            "goblin_die",
                                            "goblin_taunt",
                                            "skeleton_hit",
                                            "skeleton_die",
                                            "skeleton_taunt",
                                            "wasp_attack",
                                            "wasp_idle",
                                            "wasp_hit",
                                            "wasp_die",
                                            "wasp_taunt",
                                            "wasp_shot",
                                            "wasp_small_idle",
                                            "yeti_zombie_attack",
                                            "yeti_hit",
                                            "yeti_die",
                                            "yeti_taunt",
                                            "zombie_hit",
                                            "zombie_die",
                                            "zombie_taunt",
                                            "darkeldar_shot",
                                            "darkeldar_hit",
                                            "darkeldar_die",
                                            "darkeldar_taunt",
                                            "darkknight_hit",
                                            "darkknight_die",
                                            "darkknight_taunt"};

}  // namespace

MenuScene* MenuScene::m_instance = nullptr;
bool MenuScene::m_firstLoad = true;

MenuScene::MenuScene(const std::string& startLevel)
    : m_startLevel(startLevel), m_backgroundType(BackgroundType::City) {
    // The newest scene takes over at once, even while an older title scene is still on stage.
    m_instance = this;
}

MenuScene::~MenuScene() {
    // An older scene may be destroyed after a newer one has registered itself. The test keeps it
    // from clearing the newer one's pointer.
    if (m_instance == this) m_instance = nullptr;
}

// On success the reference from new is given up later, so whoever wants to keep the scene has to
// retain it. If init() fails, the reference is dropped here and the caller gets null.
MenuScene* MenuScene::create(const std::string& startLevel) {
    auto* scene = new MenuScene(startLevel);
    if (scene->init()) {
        scene->releaseLater();
        return scene;
    }
    scene->release();
    return nullptr;
}

void MenuScene::LoadMenu(const std::string& startLevel, int loaderFlags) {
    Loader::create(loaderFlags, create(startLevel));
}

void MenuScene::LoadMenu(int loaderFlags) {
    LoadMenu("", loaderFlags);
}

void MenuScene::CompleteReload() {
    // Makes the next title scene greet the player as after a launch, instead of showing the
    // interstitial.
    m_firstLoad = true;
    if (m_instance) m_instance->unscheduleAllCallbacks();
    if (ShopScene* shop = ShopScene::m_instance) {
        shop->ReleaseResources();
        // Gives up the reference that PrepareRuns() left open. The coming load prepares the runs
        // again only if ShopScene::m_instance is null at its step 0.
        shop->release();
    }
    LoadMenu(LoaderSplash);
}

// --- Loading ---

int MenuScene::StartLoading() {
    // Nobody receives what menu ground would generate.
    TileMap::Reset();
    TileMapBase::ResetTiles();
    return LoadingSteps;
}

// The order of the steps matters: the shop scene of step 6 is used in 8 and 9, and the camera of
// step 8 must be there before step 9 hands this scene out as camera container. When a shop scene
// already exists, steps 1 to 6 all end in the default case and do nothing.
void MenuScene::PartialLoad(int step) {
    TextureManager& textures = TextureManager::m_textureManager;
    switch (step) {
        case 0:
            // Decided once and kept for the whole load, since step 6 itself creates the shop
            // scene.
            m_preparesRuns = !ShopScene::m_instance;  // Only now a shop that was on stage is gone.
            SoundManager::GetInstance()->AddResource(MenuSounds, "ui_click");
            textures.AddTexture(TitleTextures, "ui2", engine::PixelFormat::Rgba4444);
            break;
        case 7:
            MusicManager::m_instance.AddResources(MenuMusic, {"menu01", "menu02"});
            break;
        case 8:
            // A later load skips step 6, so the shop scene has to be put back to its title setup
            // here. It comes before the page, which subscribes to the shop scene, and before
            // CreateBackground(), which asks it for the background type.
            ShopScene::m_instance->Setup(MenuPageContext::Title, EnvironmentIndex::Last, -1);
            m_mainMenu = MainMenu::create();
            addChild(m_mainMenu, PageZ);
            m_camera = Camera::create();
            addChild(m_camera);
            break;
        case 9:
            CreateBackground();
            SetupGround();
            GameAchievements::GetInstance()->PrepareAchievements();
            break;
        default:
            if (m_preparesRuns) PrepareRuns(step);
    }
}

void MenuScene::PrepareRuns(int step) {
    switch (step) {
        case 1:
            TextureManager::m_textureManager.AddTexture(TitleTextures, "characters",
                                                        engine::PixelFormat::Rgba4444);
            break;
        case 3:
            GroundGenerator::GetInstance()->Init();
            break;
        case 4:
            // A load that was cut short may have come past this point already. The test keeps the
            // level from being read into the same container twice.
            if (!ElementContainer::GetInstance()->IsInitialized()) {
                ElementContainer::GetInstance()->Init();
                XmlLevelLoader::LoadLevel("level.svg", *ElementContainer::GetInstance());
            }
            SoundManager::GetInstance()->AddResources(LevelSounds, RunSounds);
            break;
        case 5:
            TrapPlacer::Cache();
            PickablePlacer::Cache();
            break;
        case 6: {
            DecorationPlacer::Cache();
            EnemyPlacer::GetInstance()->Cache();
            CharacterBase::CacheCharacterEffects();
            // Last: a second launch may cut this load short, and the next one must then prepare all anew.
            auto* shop = new ShopScene;  // Never released: it lives on as ShopScene::m_instance.
            shop->init();
            // The shop scene does not go through the Loader here; its loading is started by hand,
            // and only its step 0 is run.
            shop->StartLoading();
            shop->PartialLoad(0);
            shop->Setup(MenuPageContext::Title, EnvironmentIndex::Last, -1);
            break;
        }
        default:
            break;
    }
}

void MenuScene::CreateBackground() {
    // The member is nulled before the old layer goes, so no stale pointer is left if the factory
    // then returns null.
    if (m_background) std::exchange(m_background, nullptr)->removeFromParent();
    m_backgroundType = ShopScene::m_instance->GetBackgroundType();
    m_background = BackgroundFactory::create(m_backgroundType);
    // Without a background the scene still runs; UpdateCamera() tests for it.
    if (!m_background) return;
    addChild(m_background, BackgroundZ);
    m_background->SetCameraContainer(this);
    m_background->LoadBackground();
}

void MenuScene::SetupGround() {
    // Each title scene starts with a fresh physics world, which replaces the one set before. The
    // gravity of -60 pulls down along y.
    GameWorld::m_game_world.SetWorld(std::make_unique<b2World>(b2Vec2(0, -60)));
    m_groundLayer = engine::Layer::create();
    addChild(m_groundLayer, GroundZ);
    m_runnerScale = RunnerScale;

    m_hero = FTCCharacterCache::CharacterFromCache("CharacterBase::Character", "hero",
                                                   FTCCharacterCache::Binary, FTCSettings::Load("hero"));
    // The cache may return no hero. The ground is built all the same, but then nothing runs and
    // the camera stands still.
    if (m_hero) {
        m_groundLayer->addChild(m_hero, HeroZ);
        m_hero->PlayAnimation("running_move", FTCPlayFlags::Loop, 0);
        m_hero->setPosition(HeroStart);
        m_hero->setScale(m_runnerScale);
    }

    m_groundGenerator = GroundGenerator::create();
    // The generator gets its camera and its layer before it makes any ground. The closing
    // update(0) lets it work once with no time passed, before the first frame on stage.
    m_groundGenerator->SetCameraContainer(this);
    m_groundGenerator->SetLayer(m_groundLayer);
    m_groundGenerator->ResetQuery();
    m_groundGenerator->GenerateMenu();
    m_groundGenerator->update(0);
}

void MenuScene::EndLoading() {
    engine::Director& director = engine::Director::getInstance();
    // There are three ways out. With a level name, the level starts and this scene is not put on
    // stage, though all its steps have run. Otherwise it replaces the running scene with a fade,
    // or, right after a launch when there is none to replace, becomes the first scene. The menu
    // music is started in each case.
    if (!m_startLevel.empty()) {
        LevelManager::GetInstance()->RunLevel(m_startLevel, 0);
    } else if (director.getRunningScene()) {
        director.replaceScene(this, SceneFade);
    } else {
        director.runScene(this);
    }
    MusicManager::m_instance.PlayMusic(MenuMusic, 0);
}

// --- On stage ---

void MenuScene::onEnter() {
    BasicScene::onEnter();
    // The outfit may have changed in the shop.
    CharacterController::GetInstance()->ResetMenuCharacter(m_hero);
}

void MenuScene::update(float dt) {
    BasicScene::update(dt);
    // The scene is being left, and the pictures for more ground have gone ahead.
    if (engine::Director::getInstance().isSceneChangePending()) return;
    UpdateCamera(dt);
    // The hero runs on while input is locked or another scene is the running one, but the greeting
    // and the ad wait for both to pass.
    if (InputLocker::m_locked || engine::Director::getInstance().getRunningScene() != this) return;
    // m_firstLoad counts for the process, m_adShown for this scene. The first scene reads true,
    // clears it and greets; it also sets m_adShown, or the very next frame would add the
    // interstitial. A later scene finds m_firstLoad false and m_adShown false, shows one ad, and
    // reads true from then on.
    if (std::exchange(m_firstLoad, false)) {
        m_adShown = true;
        WelcomePlayer();
    } else if (!std::exchange(m_adShown, true)) {
        AdController::GetInstance()->ShowAd(AdPlacements::MenuInterstitial);
    }
}

void MenuScene::WelcomePlayer() {
    // The platform service may be missing; the ad calls below are made regardless.
    IPlatformService* platform = PlatformService::m_instance.get();
    if (platform) {
        platform->AppiraterAppLaunched(true);
        platform->OnMainMenuLoading();
    }
    AdController::GetInstance()->ShowAd(AdPlacements::Announcement);
    AdController::GetInstance()->HandleMessage(AdMessage::MainMenuShown);
    if (platform && platform->GetDeviceType() == UnsupportedDevice) {
        PopupWindow::Show(MessageBox::create(TextType::General, UnsupportedDeviceText,
                                             MessageBox::MessageBoxType::OkOnly, 1));
    }
}

// The camera trails the hero, and the layers follow the camera one frame behind.
void MenuScene::UpdateCamera(float dt) {
    // Read before the camera is moved further down, so the layers use the position of the frame
    // before.
    const Vec2 camera = m_camera->getPosition();
    if (m_background) m_background->SetCameraPosition(camera);
    // The layer slides against the camera in x, but takes y as it is. A hero at (200, 0) puts the
    // camera at (100, 100); the layer then goes to (-100, 100), and its point (200, 0) lies at
    // (100, 100) in the scene.
    m_groundLayer->setPosition(Vec2(-camera.x, camera.y));
    m_groundGenerator->update(dt);
    if (!m_hero) return;
    m_camera->setPosition(m_hero->getPosition() + Vec2(-100, 100));
    // The scale enters the speed, so a bigger hero covers more ground: 130 * 1.5 = 195 points a
    // second, or 3.25 in a frame of 1/60 s. The dt factor keeps this pace at any frame rate.
    m_hero->setPositionX(m_hero->getPositionX() + RunnerSpeed * m_runnerScale * dt);
    m_hero->Update(dt);
}

void MenuScene::OnShowPopup(PopupWindow* window) {
    BasicScene::OnShowPopup(window);
    // The page counts as deselected while a popup is up; OnClosePopup() selects it again.
    m_mainMenu->OnPageDeselected();
}

void MenuScene::OnClosePopup(PopupResult* result) {
    BasicScene::OnClosePopup(result);
    // Here focusBack is true, unlike on entering the scene, where MainMenu::onEnter() passes
    // false.
    m_mainMenu->OnPageSelected(MenuPageContext::Title, true);
}

void MenuScene::OnBackPressed() {
    // An open popup has first claim on the back key. The page, which would ask about quitting,
    // gets it only if TryClosePopup() returns true.
    if (TryClosePopup()) m_mainMenu->OnBackButtonClick();
}

}  // namespace game
