/*
 * Builds the game's services when the app launches, shows the title menu, and keeps music, sounds
 * and saved data in step with the app going to the background and back. Launch sets up the view
 * first, then persistence and platform services, then data and audio, and the menu last.
 * Termination takes down the shared pools, caches and managers in a fixed order. startApplication
 * creates the object that receives these calls.
 */
#include "Game/Core/App/GameApplication.h"

#include <box2d/b2_world.h>

#include "Engine/App/Director.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Engine/Host/Jni.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/MusicManager.h"
#include "Game/Core/Resources/ParticlePool.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Data/GameProgress.h"
#include "Game/Data/GameQuests.h"
#include "Game/Data/GameSettings.h"
#include "Game/Data/Inventory.h"
#include "Game/Data/LeaderboardService.h"
#include "Game/Data/Products.h"
#include "Game/Data/SecurePersister.h"
#include "Game/Data/ShopItems.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Pickables/PickableFactory.h"
#include "Game/Platform/Android/AdController.h"
#include "Game/Platform/Android/Analytics.h"
#include "Game/Platform/Android/AndroidPlatformService.h"
#include "Game/Platform/Android/AndroidSecurePersister.h"
#include "Game/Platform/Android/PlatformService.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/TileMapBase.h"
#include "Game/Traps/RotatingTrap.h"

namespace game {

namespace {

constexpr engine::Size DesignSize{480, 320};  // Points.
constexpr float ResourceWidth = 1024;         // Texture pixels across the design size.
constexpr float TextureScale = 0.3f, LayoutScale = 0.44f;

// The screen is widened or heightened to the window's shape, never cut.
engine::Size FitToWindow(const engine::Size& window) {
    // Above 1 the window is wider than the 3:2 design and the width grows; otherwise the height
    // does. A window of 1920 x 1080 gives 1.185 and so about 569 x 320 points; 1024 x 768 gives
    // 0.889 and so 480 x 360.
    const float ratio = (window.width / window.height) / (DesignSize.width / DesignSize.height);
    return ratio > 1 ? engine::Size(DesignSize.width * ratio, DesignSize.height)
                     : engine::Size(DesignSize.width, DesignSize.height / ratio);
}

}  // namespace

void GameApplication::initContextAttributes(ContextAttributes& attributes) {
    attributes = {8, 8, 8, 8, 24, 8};
}

bool GameApplication::applicationDidFinishLaunching() {
    engine::Director& director = engine::Director::getInstance();
    // A repeated launch finds the view already there and keeps it.
    if (!director.getView()) director.setView(engine::View::create("Veldrith"));
    director.getView()->setDesignResolution(FitToWindow(director.getView()->getFrameSize()));
    engine::Files::getInstance().setSearchPaths({"layouts", "androidmd"});
    // 1024 / 480 makes about 2.13 texture pixels to the point.
    director.setContentScaleFactor(ResourceWidth / DesignSize.width);
    ScreenUtils::SetTextureScaleFactor(TextureScale, LayoutScale);
    director.setFrameInterval(1.0f / 60.0f);

    // The persister and the platform service are installed before the data classes below, so that
    // these can already rely on them while they load.
    SecurePersister::m_persister = std::make_unique<AndroidSecurePersister>();
    PlatformService::Init(std::make_unique<AndroidPlatformService>());
    Analytics::GetInstance()->Init();

    // The order matters: the shop's items refer to products, the inventory to both, the profile to all.
    Products::GetInstance()->init();
    ShopItems::GetInstance()->init();
    GameSettings::GetInstance()->Init();
    MusicManager::m_instance.init();
    SoundManager::GetInstance()->init();
    GameProgress::GetInstance()->init();
    Inventory::GetInstance()->LoadInventory();
    CharacterData::GetInstance()->init();
    GameAchievements::GetInstance();
    LeaderboardService::GetInstance()->init();

    PlatformService::m_instance->GetDeviceType();
    // Has to follow LoadInventory, since the crystal count goes into the report.
    Analytics::GetInstance()->LogStart(Inventory::GetInstance()->GetProductCount(EProducts::Crystals));
    AdController::GetInstance()->initAds();
    // Java may launch the game again while a run is on.
    SoundManager::GetInstance()->StopAllSounds();
    LevelManager::GetInstance()->ReleaseCurrent();
    MenuScene::LoadMenu(m_levelName, LoaderMakerLogo | LoaderSplash);
    return true;
}

void GameApplication::applicationDidEnterBackground() {
    engine::Director::getInstance().pause();
    engine::log("GameApplication::applicationDidEnterBackground");
    MusicManager::m_instance.PauseMusic();
    SoundManager::GetInstance()->StopAllSounds();
    // Android may end a process in the background without another call, so this is the moment to
    // write quests and achievements.
    GameQuests::GetInstance()->Save();
    GameAchievements::GetInstance()->Save();
}

void GameApplication::applicationWillEnterForeground() {
    engine::Director::getInstance().resume();
    // Only the music is taken up again here; the sounds were stopped, not paused.
    MusicManager::m_instance.ResumeMusic();
}

// Nodes, bodies and sounds that outlive their scenes go while the engine can still take them down.
void GameApplication::applicationWillTerminate() {
    // Init merely forgets the pointer, whereas ReleaseCurrent would still call into the level.
    LevelManager::GetInstance()->Init();  // The level went with its scene.
    if (ShopScene::m_instance) ShopScene::m_instance->release();
    // LevelManager::ReleaseCurrent tests this pointer, so it must not go on pointing at the
    // released scene.
    ShopScene::m_instance = nullptr;
    GroundGenerator::GetInstance()->Destroy();
    PickableFactory::GetInstance()->Empty();
    RotatingTrap::Empty();
    ParticlePool::GetInstance()->Reset();
    TileMapBase::ResetCache();
    FTCCharacterCache::Reset();
    // Box2D frees a world's bodies together with the world, so the pools that may hold bodies are
    // emptied above, before it goes.
    GameWorld::m_game_world.SetWorld(nullptr);
    SoundManager::GetInstance()->ShutDown();
    MusicManager::m_instance.ShutDown();
    TextureManager::m_textureManager.ShutDown();
}

}  // namespace game

// The engine asks for the game as soon as the library is loaded.
void engine::startApplication(JNIEnv*) {
    new game::GameApplication;
}
