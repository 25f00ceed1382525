/*
 * Runs the map as a loadable scene. Load drops earlier resources and hands a new scene to the
 * Loader, PartialLoad then builds the map layer, and EndLoading brings the scene on screen. Popup
 * events are passed on to the layer, which can't be dragged while it is deselected.
 */
#include "Game/Menu/Adventure/AdventureScene.h"

#include "Engine/App/Director.h"
#include "Game/Core/Resources/MusicManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Menu/Adventure/MapLayer.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Terrain/TileMapBase.h"

namespace game {

namespace {

constexpr int EnvironmentTextures = 2, MapTextures = 8;
constexpr int MenuMusic = 1;
constexpr float SceneFade = 0.3f;

}  // namespace

Loader* AdventureScene::Load() {
    TextureManager::m_textureManager.RemoveAll(EnvironmentTextures);
    if (ShopScene::m_instance) ShopScene::m_instance->ReleaseResources();
    engine::Director::getInstance().purgeCachedData();
    TileMapBase::ResetTiles();
    return Loader::create(0, engine::make<AdventureScene>());
}

void AdventureScene::BackToMainMenu() {
    MenuScene::LoadMenu(0);
}

AdventureScene::~AdventureScene() {
    // A scene that never got to PartialLoad has added no map textures, so it leaves the group
    // alone.
    if (m_mapLayer) TextureManager::m_textureManager.RemoveAll(MapTextures);
}

void AdventureScene::PartialLoad(int /*step*/) {
    // The atlas goes first because MapLayer::Create makes its sprites at once.
    TextureManager::m_textureManager.AddTexture(MapTextures, "adventure");
    m_mapLayer = MapLayer::Create();
    addChild(m_mapLayer);
}

void AdventureScene::EndLoading() {
    engine::Director::getInstance().replaceScene(this, SceneFade);
    MusicManager& music = MusicManager::m_instance;
    // Menu music that is already the current group plays on without a restart.
    if (music.GetCurrentGroup() != MenuMusic) music.PlayMusic(MenuMusic, 0);
}

void AdventureScene::OnShowPopup(PopupWindow* /*window*/) {
    if (m_mapLayer) m_mapLayer->OnPageDeselected();
}

void AdventureScene::OnClosePopup(PopupResult* /*result*/) {
    if (m_mapLayer) m_mapLayer->OnPageSelected(MenuPageContext::None, true);
}

void AdventureScene::OnBackPressed() {
    if (TryClosePopup()) BackToMainMenu();
}

}  // namespace game
