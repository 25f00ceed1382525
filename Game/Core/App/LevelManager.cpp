/*
 * Switches between runs and menus, and answers questions about levels from the tile database. The
 * Run methods share one path: ReleaseCurrent tears the old level down, then game mode and
 * environment are set, and CreateAndLoad has the factory build the level and gives it to a Loader.
 * RestartLevel and RunNext derive their arguments from what the last run left in m_environment,
 * m_levelId and m_levelName. C_LevelDb keeps no data of its own and turns its lookups into queries
 * to C_TileDb.
 */
#include "Game/Core/App/LevelManager.h"

#include <algorithm>

#include "Engine/App/Director.h"
#include "Game/Core/App/Loader.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Menu/Adventure/AdventureScene.h"
#include "Game/Menu/Adventure/IntroScene.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Terrain/TileDb.h"
#include "Game/Terrain/TileMapBase.h"

namespace game {

constexpr float ShopFade = 0.4f;  // Seconds.

LevelFactory* LevelFactory::GetInstance() {
    static LevelFactory instance;
    return &instance;
}

LevelManager* LevelManager::GetInstance() {
    static LevelManager instance;
    return &instance;
}

// Leaves m_levelId and m_levelName alone; only the current level and its environment are
// forgotten.
void LevelManager::Init() {
    m_currentLevel = nullptr;
    m_environment = EnvironmentIndex::Last;
}

void LevelManager::ReleaseCurrent() {
    if (m_currentLevel) {
        // The level prepares while it is still in its scene, because removal from the parent may
        // destroy it.
        m_currentLevel->PrepareReleaseLevel();
        m_currentLevel->removeFromParent();
    }
    Init();
    TileMapBase::ResetTiles();
    // The shop gives up its resources but the instance stays, so ShowShop can use it again later.
    if (ShopScene::m_instance) ShopScene::m_instance->ReleaseResources();
    engine::Director::getInstance().purgeCachedData();
}

void LevelManager::CreateAndLoad(int flags, int contextLevelId) {
    // A level whose file can't be read has no environment.
    if (!LevelFactory::GetInstance()->IsRegistered(m_environment)) m_environment = EnvironmentIndex::City;
    // Mode and environment are already set by now, so the level can ask for them while it is being
    // created.
    auto context = std::make_unique<LevelContext>(LevelContext{0, flags, contextLevelId});
    m_currentLevel = LevelFactory::GetInstance()->GenericCreate(m_environment, context);
    Loader::create(flags, m_currentLevel);
}

void LevelManager::RunSurvival(EnvironmentIndex environment, int flags) {
    // An empty name ends restarting by name: RestartLevel then goes by mode, environment and id.
    m_levelName.clear();
    ReleaseCurrent();
    GameController::m_instance.SetGameMode(GameMode::Survival);
    // Must come after ReleaseCurrent, which resets the environment to Last. The argument is passed
    // by value, so callers may hand in m_environment itself.
    m_environment = environment;
    CreateAndLoad(flags, 0);
}

void LevelManager::RunLevel(GameMode mode, int id, int flags) {
    m_levelName.clear();
    ReleaseCurrent();
    GameController::m_instance.SetGameMode(mode);
    m_environment = C_LevelDb::GetInstance()->GetLevelInfo(mode, id)->GetEnvIndex();
    m_levelId = id;
    CreateAndLoad(flags, id);
}

void LevelManager::RunLevel(const std::string& name, int flags) {
    m_levelName = name;
    ReleaseCurrent();
    S_TileQuery query;
    query.levelPath = StringUtils::NormalizePath(StringUtils::Combine("tilesets", name));
    const C_LevelDescriptor* level = C_TileDb::GetInstance()->GetLevelDescriptor(query);
    // Mode, environment and id all come from the descriptor, so a level run by name needs nothing
    // but its path.
    GameController::m_instance.SetGameMode(level->GetGameMode());
    m_environment = level->GetEnvIndex();
    m_levelId = level->GetLevelId();
    CreateAndLoad(flags, m_levelId);
}

void LevelManager::RunNext() {
    if (GameController::m_instance.GetGameMode() == GameMode::Adventure) {
        // Nothing here checks for the end of the list, so the caller must have ruled out the last
        // level, for instance with C_LevelDb::IsLastLevel.
        RunLevel(GameMode::Adventure, m_levelId + 1, 0);
    } else {
        ResolveEndOfLevel();
    }
}

void LevelManager::ResolveEndOfLevel() {
    switch (GameController::m_instance.GetGameMode()) {
        case GameMode::Adventure:
            m_currentLevel->ShowInGameMenu(true);
            break;
        case GameMode::Survival:
            // Steps to the next enum value and wraps from Swamp to City, which relies on the
            // playable environments having consecutive values with Swamp as the last.
            RunSurvival(m_environment < EnvironmentIndex::Swamp ? EnvironmentIndex(int(m_environment) + 1)
                                                                : EnvironmentIndex::City,
                        LoaderContinueRun);
            break;
        default:
            break;
    }
}

void LevelManager::RestartLevel() {
    const GameController& controller = GameController::m_instance;
    int flags = controller.IsTutorialActive() ? int(LoaderTutorial) : 0;
    // Has to be asked before any Run method is called, since that releases the level.
    if (flags && m_currentLevel->IsTutorialFromOptions()) flags |= LoaderTutorialFromOptions;
    if (!m_levelName.empty()) {
        // The copy keeps the parameter from being a reference to m_levelName, which RunLevel
        // writes to.
        RunLevel(std::string(m_levelName), flags);
    } else if (controller.GetGameMode() == GameMode::Survival) {
        RunSurvival(m_environment, flags);
    } else {
        RunLevel(controller.GetGameMode(), m_levelId, flags);
    }
}

void LevelManager::ShowMenu(int flags) {
    ReleaseCurrent();
    if (flags & LoaderAdventureMap) {
        // The map takes no flags, so the others are dropped on this path.
        AdventureScene::Load();
    } else {
        MenuScene::LoadMenu(flags | LoaderSplash);
    }
}

void LevelManager::ShowLastLevelIntro() {
    ReleaseCurrent();
    IntroScene::Load(LoaderSplash, IntroScene::Closing);
}

// ShopScene::m_instance must exist. Without a current level no close handler is attached here.
void LevelManager::ShowShop() {
    // The shop may have been opened for another level or page before: closing it leads back here.
    if (m_currentLevel)
        ShopScene::m_instance->m_onClose.Subscribe<LevelBase, &LevelBase::OnCloseShopMenu>(m_currentLevel);
    engine::Director::getInstance().pushScene(ShopScene::m_instance, ShopFade);
    ShopScene::m_instance->ShowMenu(MenuType::Shop);
}

C_LevelDescriptor* LevelManager::GetLevelInfo() const {
    return C_LevelDb::GetInstance()->GetLevelInfo(GameController::m_instance.GetGameMode(), m_levelId);
}

C_LevelDb* C_LevelDb::GetInstance() {
    static C_LevelDb instance;
    return &instance;
}

C_LevelDescriptor* C_LevelDb::GetLevelInfo(GameMode mode, int id) const {
    S_TileQuery query;
    query.gameMode = mode;
    query.levelId = id;
    return C_TileDb::GetInstance()->GetLevelDescriptor(query);
}

int C_LevelDb::GetLevelCount(GameMode mode) const {
    return C_TileDb::GetInstance()->GetLevelCount(mode);
}

bool C_LevelDb::IsLastLevel(GameMode mode, int id) const {
    // Ids count from 0: with 10 levels the last one has id 9.
    return GetLevelCount(mode) == id + 1;
}

int C_LevelDb::GetRequiredStarsForEnvironment(EnvironmentIndex environment) const {
    if (environment == EnvironmentIndex::City) return 0;
    // What is no environment with levels asks for the most.
    return int(20 + 20 * std::min(unsigned(environment) - 2, 3u));
}

int C_LevelDb::GetLevelQuestTypeBehaviour(LevelQuestType::Type type) const {
    switch (type) {
        case LevelQuestType::MinHealthPercentage:
        case LevelQuestType::MinKillsPercentage:
        case LevelQuestType::MinCrystalsPercentage:
            return AtLeast;
        default:
            // A type added later lands here too unless it gets its own case above. AtMost and
            // Equal are never returned.
            return UnlessBroken;
    }
}

}  // namespace game
