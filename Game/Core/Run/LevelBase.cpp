/*
 * Carries a level from loading through play to teardown. Loading builds the layers, the HUD, the
 * menu and the camera; then the run starts, either at once or after the shop closes, by generating
 * the ground, creating the hero and replacing the scene. From then on UpdateGame advances the
 * camera, the ground, the live objects and the shared controllers in a fixed order. The list of
 * live objects ties the stages together: the start, each frame and the teardown all walk it.
 * PartialLoad has to come before StartRun, which needs the game layer.
 */
#include "Game/Core/Run/LevelBase.h"

#include <algorithm>

#include "Engine/App/Director.h"
#include "Engine/Render/BitmapFont.h"
#include "Engine/Scene/Layer.h"
#include "Game/Backgrounds/BackgroundLayer.h"
#include "Game/Characters/CharacterTriggerPlacer.h"
#include "Game/Characters/Decorations/Decoration.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Resources/MusicManager.h"
#include "Game/Core/Resources/ParticlePool.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Run/TimeControlller.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Data/GameQuests.h"
#include "Game/Data/Inventory.h"
#include "Game/Enemies/EnemyPlacer.h"
#include "Game/InGame/AchievementControl.h"
#include "Game/InGame/AdvInGameMenuLayer.h"
#include "Game/InGame/DebugLayer.h"
#include "Game/InGame/SurvivalInGameMenuLayer.h"
#include "Game/InGame/UserInterfaceLayer.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Obstacles/ObstaclePlacer.h"
#include "Game/Pickables/Immortality.h"
#include "Game/Pickables/Magnet.h"
#include "Game/Pickables/PickablePlacer.h"
#include "Game/Platform/Android/Analytics.h"
#include "Game/Platform/Android/PlatformService.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/SurfaceDecoration.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Texts/TextDb.h"
#include "Game/Traps/RotatingTrap.h"
#include "Game/Traps/TrapPlacer.h"

namespace game {

using engine::Director;

namespace {

constexpr int BackgroundZ = 0, GameLayerZ = 2, HudZ = 3, ToastZ = 10;
constexpr int DebugBelowZ = 1, DebugOnTopZ = 1000;
constexpr int HeroZ = 1;
constexpr float ShopFade = 0.4f, LevelFade = 0.3f;  // Seconds.
constexpr int LevelMusic = 2;
constexpr int PlainBackgroundDevice = 8;
constexpr engine::Color4B PlainBackground{95, 123, 140, 255};
constexpr float BoostDelay = 2;  // Seconds after the start.
constexpr float LongFrame = 0.05f, NormalFrame = 1.0f / 60.0f;

}  // namespace

void (*LevelBase::m_onPartEnded)(const char* part) = nullptr;

// The placers receive this level while it is still under construction, when a virtual call would
// not yet reach the environment's override. Until the constructor ends they can keep the pointer,
// but should not call back through it.
LevelBase::LevelBase(EnvironmentIndex environment, const LevelContext& context)
    : m_continueRun(context.loaderFlags & LoaderContinueRun),
      m_environment(environment),
      m_levelId(context.levelId),
      m_tutorial(context.loaderFlags & LoaderTutorial),
      m_tutorialFromOptions(context.loaderFlags & LoaderTutorialFromOptions),
      m_trapPlacer(std::make_unique<TrapPlacer>(this)),
      m_pickablePlacer(std::make_unique<PickablePlacer>(this)),
      m_obstaclePlacer(std::make_unique<ObstaclePlacer>(this)),
      m_decorationPlacer(std::make_unique<DecorationPlacer>(this)),
      m_characterTriggerPlacer(std::make_unique<CharacterTriggerPlacer>(this)) {
    EnemyPlacer::GetInstance()->OnLevelCreated(this);
    if (GameController::m_instance.GetGameMode() == GameMode::Survival) {
        CharacterData::GetInstance()->SetLastSurvivalEnv(environment);
    }
}

LevelBase::~LevelBase() {
    // The next level may already have put itself in place.
    TileMap::ClearGenerators(this, this);
    ShopScene* shop = ShopScene::m_instance;
    // Only this level's own subscription is dropped; one that another level has made since then
    // stays.
    if (shop && shop->m_onClose.IsListener(this)) shop->m_onClose.Unsubscribe();
}

// --- Loading ---

int LevelBase::StartLoading() {
    TileMap::Reset();
    Analytics::GetInstance()->ReviveReset();
    return 1;
}

// The step number is ignored, as one call does the whole load. A second call would add another
// HUD, game layer and camera.
void LevelBase::PartialLoad(int) {
    GameController& controller = GameController::m_instance;
    const GameMode mode = controller.GetGameMode();

    ParticlePool::GetInstance()->Reset();
    // This compares positions in the enum, so reordering GameMode changes which modes set up the
    // shop.
    if (mode >= GameMode::Adventure && mode <= GameMode::Test) {
        const auto context =
            mode == GameMode::Survival ? MenuPageContext::BeforeSurvival : MenuPageContext::BeforeAdventure;
        ShopScene::m_instance->Setup(context, LevelManager::GetInstance()->GetEnvironment(), -1);
    }
    LoadTextures();

    // A continued run keeps its clock, achievements and quests as they stand; only a new one
    // resets or prepares them.
    if (m_continueRun) {
        GameData::GetInstance()->ContinueGame();
    } else {
        TimeControlller::GetInstance()->Reset();
        GameData::GetInstance()->StartGame(m_tutorial);
        GameAchievements::GetInstance()->PrepareAchievements();
        GameQuests::GetInstance()->OnGameStart();
    }
    controller.Init(m_tutorial);
    m_obstaclePlacer->Reset();
    Magnet::ResetMagnet();
    Immortality::ResetImmortality();

    // On this device type a flat colour takes the place of the background and CreateBackground is
    // not called, which is why UpdateCamera tests m_background for null.
    if (PlatformService::m_instance &&
        PlatformService::m_instance->GetDeviceType() == PlainBackgroundDevice) {
        addChild(engine::ColorLayer::create(PlainBackground), BackgroundZ);
    } else {
        if (m_background) m_background->removeFromParent();
        m_background = CreateBackground();
        if (m_background) LoadBackground(m_background);
    }

    m_debugLayer = DebugLayer::create();
    SetupDebugLayer();

    // Some texts come up in mid-run, when the reading of a font would be felt.
    for (const char* font : {"basic", "small", "title"}) engine::BitmapFont::get(Font::Get(font));
    m_hud = UserInterfaceLayer::create();
    if (m_hud) addChild(m_hud, HudZ);

    auto* gameLayer = new GameLayer(this);
    gameLayer->releaseLater();
    if (gameLayer->init()) LoadGame(gameLayer);

    m_pickablePlacer->InitPool();
    // Every mode other than Adventure gets the survival menu, Test included.
    if (mode == GameMode::Adventure) {
        m_inGameMenu = AdvInGameMenuLayer::create();
    } else {
        m_inGameMenu = SurvivalInGameMenuLayer::create();
    }
    m_camera = Camera::create();
    addChild(m_camera);
    controller.PrepareBossType();
    for (const char* track : {"run01", "run02", "run03", "run04"}) {
        MusicManager::m_instance.AddResource(LevelMusic, track);
    }
    Trap::InitWarnings();
}

void LevelBase::LoadBackground(BackgroundLayer* background) {
    addChild(background, BackgroundZ);
    background->SetCameraContainer(this);
    background->LoadBackground();
}

void LevelBase::LoadGame(GameLayer* gameLayer) {
    m_gameLayer = gameLayer;
    addChild(gameLayer, GameLayerZ);
    addChild(AchievementControl::create(), ToastZ);
    // The first ambient sound is due after 1 to 4 seconds, later ones after 10 to 20. Zero means
    // that no interval has been drawn yet.
    if (m_ambientInterval == 0) m_ambientInterval = RandomNumbers::Float(1, 4);
}

// Serves both loading and each toggle, so the layer is attached only when it has no parent. Mode 1
// puts it at z 1, between background and game layer; mode 2 at 1000, above the HUD and the toasts.
// Mode 0 just hides it.
void LevelBase::SetupDebugLayer() {
    if (!m_debugLayer) return;
    if (!m_debugLayer->getParent()) addChild(m_debugLayer, DebugOnTopZ);
    m_debugLayer->setVisible(m_debugMode != 0);
    if (m_debugMode != 0) m_debugLayer->setLocalZOrder(m_debugMode == 1 ? DebugBelowZ : DebugOnTopZ);
}

void LevelBase::ToggleCollisions() {
    // Goes 0, 1, 2 and back to 0.
    m_debugMode = (m_debugMode + 1) % 3;
    SetupDebugLayer();
}

void LevelBase::EndLoading() {
    // A continued run and the tutorial skip the shop. Otherwise StartRun waits for
    // OnCloseShopMenu.
    if (m_continueRun || m_tutorial) {
        StartRun();
        return;
    }
    // The player visits the shop first. The loading screen below it holds the level meanwhile.
    LevelManager::GetInstance()->ShowShop();
}

void LevelBase::StartRun() {
    // Ground and hero must exist before the scene is shown, because onEntered starts the live
    // objects and sends the hero to StartGame.
    CreateGroundGenerator();
    CreateCharacter();
    Director::getInstance().replaceScene(this, LevelFade);
    // The loading screen, or the shop over it, would otherwise stay below for good.
    Director::getInstance().dropScenesBelow();
    MusicManager::m_instance.PlayMusic(LevelMusic, 0);
}

void LevelBase::OnCloseShopMenu(void*, const EventArgs&) {
    ShopScene* shop = ShopScene::m_instance;
    if (m_inGameMenu) m_inGameMenu->RefreshCoins();
    // Read before Setup below replaces the context with Started.
    const MenuPageContext context = shop->GetContext();
    // Here the shop was opened on top of a level already in play, so it is only popped; starting
    // the run again would build a second ground and hero.
    if (context == MenuPageContext::NeedCrystals) {
        Director::getInstance().popScene(ShopFade);
        return;
    }
    // Going back gives up the run before it starts and leads to the menu that fits the mode. The
    // boosts stay in the inventory.
    if (shop->IsBackButtonClicked()) {
        if (context == MenuPageContext::BeforeAdventure) {
            LevelManager::GetInstance()->ShowMenu(LoaderAdventureMap | LoaderSplash);
        } else if (context == MenuPageContext::BeforeSurvival) {
            LevelManager::GetInstance()->ShowMenu(LoaderSplash);
        }
        return;
    }

    shop->Setup(MenuPageContext::Started, m_environment, -1);
    StartRun();
    // StartGame ran during loading, before the visit to the shop, so the attributes are brought up
    // to date with what was bought.
    GameData::GetInstance()->UpdateAtr();
    if (GameController::m_instance.GetGameMode() == GameMode::Adventure) {
        Inventory& inventory = *Inventory::GetInstance();
        // RemoveProduct is both the test and the payment: a boost is activated only if one could
        // be taken from the inventory.
        if (inventory.RemoveProduct(EProducts::MagnetBoost, 1)) Magnet::Activate(BoostDelay);
        if (inventory.RemoveProduct(EProducts::ImmortalityBoost, 1)) Immortality::Activate(BoostDelay);
    }
}

void LevelBase::CreateGroundGenerator() {
    ParticlePool::GetInstance()->Reset();
    // Both generators must be in place before GenerateLevel, since segments report their polygons
    // and markers through them.
    TileMap::SetCollisionGenerator(this);
    TileMap::SetGroundObjectGenerator(this);
    // The move leaves m_surfaceDecorations null, so the decorations can be handed over only once
    // per LoadTextures.
    TileMap::m_settings = std::move(m_surfaceDecorations);

    const GameMode mode = GameController::m_instance.GetGameMode();
    GroundGenerator& ground = *GroundGenerator::GetInstance();
    ground.SetCameraContainer(this);
    ground.SetLayer(m_gameLayer);
    // Criteria of an earlier level are cleared before the new ones are set. Survival gives only
    // mode and environment, while Adventure and Test also ask for one level id.
    ground.ResetQuery();
    ground.QueryGameMode(mode);
    ground.QueryEnvIndex(m_environment);
    if (mode == GameMode::Adventure || mode == GameMode::Test) ground.QueryLevelId(m_levelId);
    ground.GenerateLevel();
}

void LevelBase::CreateCharacter() {
    Character* hero = engine::make<Character>();
    if (!hero) return;
    m_gameLayer->addChild(hero, HeroZ);
    // The live list holds plain pointers, so it takes a reference of its own besides the one from
    // the parent node.
    hero->retain();
    m_liveObjects.push_back(hero);
    GameController::m_instance.SetCharacter(hero);
}

void LevelBase::onEntered() {
    BasicScene::onEntered();
    // The scene can be entered again, for instance when the shop above it is popped; the flag
    // makes the start happen once.
    if (m_startPending) {
        PauseManager::m_instance.ResumeGame();
        // Walks a copy, because OnLevelStart may place or remove objects and so invalidate
        // iterators of the real list.
        for (GameObject* object : std::vector<GameObject*>(m_liveObjects)) object->OnLevelStart();
        if (Character* hero = GameController::m_instance.GetCharacter())
            hero->TransitTo(CharacterStateId::StartGame);
        m_startPending = false;
    }
    if (m_backFromShop) {
        m_backFromShop = false;
        // The player returns from a revival offer that is still undecided, so the end is requested
        // again and UpdateGame takes it up.
        m_endRequested = true;
        PauseManager::m_instance.ResumeGame();
    }
}

void LevelBase::PrepareReleaseLevel() {
    // Cleared first, so that nothing reaches the hero through the controller during the teardown.
    GameController::m_instance.SetCharacter(nullptr);
    GroundGenerator::GetInstance()->Destroy();
    // Removal only queues an object, so the live list can be walked directly. The queue is emptied
    // right after, as no further frame will do it.
    for (GameObject* object : m_liveObjects) RemoveObjectFromScene(object);
    UpdateRemovedObjects();
    RotatingTrap::Empty();
    Trap::InitWarnings();
    PauseManager::m_instance.PauseGame();
    GameController::m_instance.Deinit();
    m_inGameMenu = nullptr;
    m_debugLayer = nullptr;
}

// --- Every frame ---

void LevelBase::UpdateGame(float dt) {
    if (!GameController::m_instance.IsPaused()) {
        // Objects queued during the last frame leave before anything in this one can touch them.
        UpdateRemovedObjects();
        // A longer step is replaced by 1/60, not cut to 0.05.
        if (dt > LongFrame) dt = NormalFrame;
        UpdateCamera(dt);
        UpdateGround(dt);
        if (m_onPartEnded) m_onPartEnded("ground");
        UpdateGameObjects(dt);
        m_characterTriggerPlacer->Update(dt);
        if (m_onPartEnded) m_onPartEnded("objects");
        UpdateAmbientSounds(dt);
        Magnet::UpdateMagnet(dt);
        Immortality::UpdateImmortality(dt);
        GameController::m_instance.Update(dt);
        GameData::GetInstance()->Update(dt);
        SoundManager::GetInstance()->Update(dt);
        GraphicsSettings::GetInstance()->Update(dt);
        if (m_onPartEnded) m_onPartEnded("controllers");
    }
    // Tasks and the check for the end run during a pause as well. A request that cannot be met yet
    // stays set and is tried again next frame.
    GameController::m_instance.RunTasks();
    // The pause menu and a popup come first: the end would find them in its place.
    if (m_endRequested && !m_inGameMenuShown && !GetPopup() &&
        Director::getInstance().getRunningScene() == this) {
        m_endRequested = false;  // First: the end may ask for itself again.
        EndGame();
    }
}

void LevelBase::UpdateCamera(float dt) {
    // Read before the camera moves, so all layers share one position and the camera's new place
    // shows in the next frame. With the camera at (300, 40) the game layer stands at (-300, 40),
    // while the background receives (300, 40) unchanged.
    const engine::Vec2 camera = m_camera->getPosition();
    // The world scrolls left, while y is mirrored.
    const engine::Vec2 place(-camera.x, camera.y);
    if (m_debugLayer) m_debugLayer->setPosition(place);
    m_gameLayer->setPosition(place);
    if (m_background) m_background->SetCameraPosition(camera);
    m_camera->Update(dt);
}

void LevelBase::UpdateGround(float dt) {
    GroundGenerator::GetInstance()->update(dt);
}

void LevelBase::UpdateGameObjects(float dt) {
    // Objects may be placed while others are updated; their turn comes in the next frame.
    for (size_t i = 0, count = m_liveObjects.size(); i < count && i < m_liveObjects.size(); ++i) {
        // An index survives a reallocation when an update adds objects, and the second bound
        // covers a list that shrinks. With 10 objects at the start, two added midway wait at 10
        // and 11. Destroyed ones are skipped until the queue removes them.
        if (!m_liveObjects[i]->IsDestroyed()) m_liveObjects[i]->UpdateObject(dt);
    }
}

void LevelBase::UpdateAmbientSounds(float dt) {
    m_ambientElapsed += dt;
    if (m_ambientInterval >= m_ambientElapsed) return;
    // The timer restarts even when the environment has no sounds, so the choice below is never
    // made from an empty list.
    m_ambientInterval = RandomNumbers::Float(10, 20);
    m_ambientElapsed = 0;
    if (m_ambientSounds.empty()) return;
    SoundManager::GetInstance()->Play(ArrayUtils::GetRandom(m_ambientSounds));
}

}  // namespace game
