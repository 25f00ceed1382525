/*
 * Hosts the menu pages over a background that matches an environment, and keeps the hero busy
 * meanwhile. Loading creates hero and pages once; after that an opener calls Setup for the context
 * and ShowMenu for the page, in this order, because the page is selected with the stored context.
 * A page that closes raises its event, which CloseSubMenu passes on to the opener. Popups deselect
 * the current page and select it again afterwards. The background can be dropped between uses, and
 * the next Setup rebuilds it.
 */
#include "Game/Menu/Shop/ShopScene.h"

#include "Engine/App/Director.h"
#include "Game/Backgrounds/BackgroundFactory.h"
#include "Game/Backgrounds/BackgroundLayer.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Core/Resources/ParticlePool.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Data/CharacterData.h"
#include "Game/Menu/AboutMenu.h"
#include "Game/Menu/MenuTouchController.h"
#include "Game/Menu/OptionsMenu.h"
#include "Game/Menu/Shop/InventoryMenu.h"
#include "Game/Menu/Shop/ShopMenu.h"
#include "Game/Menu/Shop/UpgradeMenu.h"
#include "Game/Terrain/Environments/Cave.h"
#include "Game/Terrain/Environments/City.h"
#include "Game/Terrain/Environments/Forest.h"
#include "Game/Terrain/Environments/Swamp.h"
#include "Game/Terrain/TileDb.h"
#include "Game/Terrain/TileMap.h"

namespace game {

namespace {

constexpr int EnvironmentTextures = 2;  // The texture group that the levels use too.
constexpr int BackgroundZ = 0, PageZ = 10, HeroZ = 10;
constexpr float SceneFade = 0.3f;

constexpr float StandTime = 7;   // Seconds before the hero shows what he can do,
constexpr float StanceTime = 3;  // and between two strikes.
constexpr float Blend = 0.2f;
constexpr float AttackSlowness = 2;
const std::string Standing = "running_stand", Stance = "walking_battle_idle";

// Setup searches this table. An environment without a row leaves the background type and the tiler
// settings as they were.
constexpr struct {
    EnvironmentIndex index;
    const char* atlas;
    BackgroundType background;
    TilerSettings (*createTilerSettings)();
} Environments[] = {
    {EnvironmentIndex::City, "city", BackgroundType::City, City::CreateTilerSettings},
    {EnvironmentIndex::Forest, "forest", BackgroundType::Forest, Forest::CreateTilerSettings},
    {EnvironmentIndex::Cave, "cave", BackgroundType::Cave, Cave::CreateTilerSettings},
    {EnvironmentIndex::Swamp, "swamp", BackgroundType::Swamp, Swamp::CreateTilerSettings},
};

}  // namespace

ShopScene* ShopScene::m_instance = nullptr;

ShopScene::ShopScene() : m_backgroundType(BackgroundType::City) {
    m_instance = this;
}

ShopScene::~ShopScene() {
    // Clears the pointer only if it still means this scene, so that a later instance stays
    // reachable.
    if (m_instance == this) m_instance = nullptr;
}

// --- Loading ---

int ShopScene::StartLoading() {
    // A single step, which is why PartialLoad ignores its argument. A second run would add camera
    // and hero once more.
    return 1;
}

void ShopScene::PartialLoad(int /*step*/) {
    TileMap::Reset();
    m_attackAnimations = {"running_stand_attack", "running_stand_attack_b", "running_stand_attack_c"};
    m_camera = Camera::create();
    addChild(m_camera);
    m_touchController = engine::make<MenuTouchController>();
    addChild(m_touchController);

    m_hero = FTCCharacterCache::CharacterFromCache("CharacterBase::Character", "hero",
                                                   FTCCharacterCache::Binary, FTCSettings::Load("hero"));
    // The cache may give no hero. The scene then works without him, and the public methods that
    // touch him check for null.
    if (m_hero) {
        addChild(m_hero, HeroZ);
        m_hero->PlayAnimation(Standing, FTCPlayFlags::Loop, 0);
        // Moves the animation on once, so that he has a pose before the first scheduled update.
        m_hero->Update(1);
        CharacterController::GetInstance()->ResetMenuCharacter(m_hero);
    }

    m_pages[MenuType::Outfit] = InventoryMenu::create();
    m_pages[MenuType::Upgrades] = UpgradeMenu::create();
    m_pages[MenuType::About] = AboutMenu::create();
    m_pages[MenuType::Shop] = ShopMenu::create();
    m_pages[MenuType::Options] = OptionsMenu::create();
    // The map holds counted references, so a page survives being taken off the scene. That makes
    // one subscription per page enough.
    for (const auto& [type, page] : m_pages) {
        page->m_onClose.Subscribe<ShopScene, &ShopScene::CloseSubMenu>(this);
    }
}

void ShopScene::EndLoading() {
    // In other contexts nothing is replaced here and showing the scene is left to whoever opened
    // it.
    if (m_context == MenuPageContext::BeforeAdventure) {
        engine::Director::getInstance().replaceScene(this, SceneFade);
    }
}

// --- The environment behind the pages ---

void ShopScene::Setup(MenuPageContext context, EnvironmentIndex environment, int level) {
    if (environment == EnvironmentIndex::Last) {
        // By the use before: its values are still there.
        if (m_context == MenuPageContext::BeforeAdventure) {
            // If the last use was for level 12, this finds the environment of level 12, whatever
            // level is passed now. The lookup must therefore stay above the assignments to
            // m_context and m_level.
            S_TileQuery query;
            query.gameMode = GameMode::Adventure;
            query.levelId = m_level;
            environment = C_TileDb::GetInstance()->GetLevelDescriptor(query)->GetEnvIndex();
        } else {
            environment = CharacterData::GetInstance()->GetLastSurvivalEnv();
        }
    }
    // Compared before m_environment is overwritten. Two uses in a row with City keep the
    // background; if it was released in between, the null pointer forces a rebuild.
    const bool isPrepared = environment == m_environment && m_background;
    m_environment = environment;
    m_context = context;
    m_level = level;
    // Reset for each use, prepared or not, or the last way out would be reported again.
    m_backButtonClicked = false;
    if (isPrepared) return;

    TextureManager::m_textureManager.RemoveAll(EnvironmentTextures);
    for (const auto& row : Environments) {
        if (row.index != environment) continue;
        TextureManager::m_textureManager.AddTexture(EnvironmentTextures, row.atlas,
                                                    engine::PixelFormat::Rgba8888);
        m_backgroundType = row.background;
        TileMap::m_settings = row.createTilerSettings();
    }
    // Comes after the loop, which has chosen the background type and loaded the atlas.
    SetupBackground();
}

void ShopScene::SetupBackground() {
    ReleaseResources();
    ParticlePool::GetInstance()->Reset();
    m_background = BackgroundFactory::create(m_backgroundType);
    // If no background could be made, the pointer stays null and the next Setup tries again.
    if (m_background) {
        m_background->SetCameraContainer(this);
        addChild(m_background, BackgroundZ);
        m_background->LoadBackground();
        m_background->SetCameraPosition({});
    }
    TileMap::Reset();
    TileMapBase::ResetTiles();
}

void ShopScene::ReleaseResources() {
    // The scene's tree owns the background, so the pointer is cleared along with the removal. A
    // second call finds null and does nothing.
    if (m_background) std::exchange(m_background, nullptr)->removeFromParent();
}

void ShopScene::OnResume() {
    if (m_background) m_background->OnResume();
}

// --- Pages ---

void ShopScene::ShowMenu(MenuType type) {
    if (m_currentPage) m_currentPage->removeFromParent();
    // Throws std::out_of_range for a type without a page, and so for any type before loading.
    m_currentPage = m_pages.at(type);
    // Selected before it joins the scene, so that its buttons and values are set when it is first
    // drawn.
    m_currentPage->OnPageSelected(m_context, false);
    addChild(m_currentPage, PageZ);
}

void ShopScene::CloseSubMenu(void* /*sender*/, const EventArgs& /*args*/) {
    m_currentPage->OnPageDeselected();
    m_onClose.Raise(this, EventArgs());
}

void ShopScene::RefreshCoins() {
    // The cast gives null for a page of another kind and also when no page has been shown, so
    // callers need not know what is open.
    if (auto* page = dynamic_cast<ShopMenuBase*>(m_currentPage)) page->RefreshCrystals();
}

void ShopScene::UpdateCharacterInfo() {
    if (auto* page = dynamic_cast<InventoryMenuBase*>(m_currentPage)) page->UpdateCharacterInfo();
}

void ShopScene::OnShowPopup(PopupWindow* window) {
    BasicScene::OnShowPopup(window);
    if (m_currentPage) m_currentPage->OnPageDeselected();
}

void ShopScene::OnClosePopup(PopupResult* result) {
    BasicScene::OnClosePopup(result);
    // True marks a return from a popup, which lets a page keep its state, such as the chosen tab.
    if (m_currentPage) m_currentPage->OnPageSelected(m_context, true);
}

void ShopScene::OnBackPressed() {
    if (m_currentPage && TryClosePopup()) m_currentPage->OnBackButtonClick();
}

// --- The hero passes the time ---

void ShopScene::ShowCharacter(bool visible) {
    if (m_hero) m_hero->setVisible(visible);
}

void ShopScene::ShowCharacterAt(const engine::Node* marker) {
    ShowCharacter(marker != nullptr);
    if (!m_hero || !marker) return;
    // The marker lies inside a page's layout while the hero is a child of the scene, hence the
    // world position. Scale and rotation are the marker's own; those of its parents are not
    // counted in.
    m_hero->setPosition(marker->convertToWorldSpace({}));
    m_hero->setScale(marker->getScaleX(), marker->getScaleY());
    m_hero->setRotation(marker->getRotation());
}

void ShopScene::onEnter() {
    BasicScene::onEnter();
    // Runs only while the scene is entered, so the hero's timer stands still in between.
    schedule("UpdateCharacter", [this](float dt) { UpdateCharacter(dt); });
}

void ShopScene::onLeave() {
    BasicScene::onLeave();
    unschedule("UpdateCharacter");
}

void ShopScene::Play(const std::string& animation, bool loop) {
    m_hero->PlayAnimation(animation, loop ? FTCPlayFlags::Loop : 0, Blend);
}

void ShopScene::UpdateCharacter(float dt) {
    if (!m_hero) return;
    m_hero->Update(dt);
    if (m_hero->m_config.name == Standing) {
        // One round: more than 7 seconds of standing, then the stance, then a strike after each 3
        // seconds or so until m_attacksLeft is used up, then standing again.
        if (m_idleTimer > StandTime) {
            m_attacksLeft = RandomNumbers::Integer(1, 5);
            Play(Stance, true);
            m_idleTimer = 0;
        }
        m_idleTimer += dt;
    }
    if (m_hero->m_config.name != Stance) return;
    if (m_idleTimer <= StanceTime) {
        m_idleTimer += dt;
    } else if (m_attacksLeft == 0) {
        // The time goes on from here, so he stands for less than the first time.
        Play(Standing, true);
        // The timer is a little over 3 here, so the next standing lasts about 4 seconds instead of
        // 7.
        m_idleTimer += dt;
    } else {
        const int attack = RandomNumbers::Integer(0, static_cast<int>(m_attackAnimations.size()));
        // Played without the loop flag, so that it ends and the handler can bring the stance back.
        // Until then the name is neither Standing nor Stance, and the timer rests.
        m_hero->PlayAnimation(m_attackAnimations[attack], 0, Blend)
            ->AnimationEnded.Subscribe<ShopScene, &ShopScene::attackAnimation_AnimationEnded>(this);
        // Holds for this strike alone; the end handler sets the factor back to 1.
        m_hero->m_config.timeFactor = AttackSlowness;
        --m_attacksLeft;
        m_idleTimer = dt;
    }
}

void ShopScene::attackAnimation_AnimationEnded(void* /*sender*/, const FTCAnimationEventArgs& /*args*/) {
    Play(Stance, true);
    m_hero->m_config.timeFactor = 1;
}

}  // namespace game
