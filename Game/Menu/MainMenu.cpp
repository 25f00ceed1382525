/*
 * Fills the title page with its buttons and turns clicks into scene changes. init() reads
 * ShopScene::m_instance without a test, so the shop scene must exist before a page is made. m_busy
 * links the buttons: the first accepted click sets it, and it stays set until onEnter() clears it.
 * The shop goes on top of the title scene and raises its close event to CloseMenu(), which
 * uncovers the title scene again.
 */
#include "Game/Menu/MainMenu.h"

#include <vector>

#include "Engine/App/Director.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/App/Loader.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameSettings.h"
#include "Game/Menu/Adventure/AdventureScene.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Popups/MessageBox.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Platform/Android/PlatformService.h"

namespace game {

namespace {

constexpr int TextureGroup = 1;
constexpr float SceneFade = 0.4f;
constexpr int SectionLabelZ = 10;

constexpr int SurvivalText = 13;
constexpr int AdventureText = 14;
constexpr int QuitText = 22;
constexpr int ShopText = 122;
constexpr int OptionsText = 124;
constexpr int MenuText = 126;

}  // namespace

MainMenu* MainMenu::create() {
    return engine::make<MainMenu>();
}

// The shop scene can outlive this page, so the subscription from init() must go, or the next close
// would call a deleted object. Unsubscribe() takes no argument, hence the IsListener test: a newer
// page may have subscribed by now, and its handler has to stay.
MainMenu::~MainMenu() {
    ShopScene* shop = ShopScene::m_instance;
    if (shop && shop->m_onClose.IsListener(this)) shop->m_onClose.Unsubscribe();
}

bool MainMenu::init() {
    if (!BaseMenuPage::init()) return false;
    TextureManager::m_textureManager.AddTexture(TextureGroup, "mainmenu", engine::PixelFormat::Rgba8888);
    SetupMenuButtons();
    SetupPlayButtons();
    ShopScene::m_instance->m_onClose.Subscribe<MainMenu, &MainMenu::CloseMenu>(this);
    return true;
}

void MainMenu::onEnter() {
    BaseMenuPage::onEnter();
    // This also runs when the shop has been popped, which makes the buttons usable again.
    m_busy = false;
    OnPageSelected(MenuPageContext::Title, false);
}

void MainMenu::onLeave() {
    BaseMenuPage::onLeave();
    OnPageDeselected();
}

// --- Buttons ---

void MainMenu::SetupMenuButtons() {
    const struct {
        int textId;
        const char* buttonName;
        MenuType menu;
    } buttons[] = {
        {ShopText, "shop", MenuType::Shop},
        {OptionsText, "settings", MenuType::Options},
    };
    std::vector<engine::Node*> row;
    for (const auto& button : buttons) {
        S_UXElement desc("MainMenuButton.csb");
        desc.textId = button.textId;
        desc.buttonName = button.buttonName;
        // The menu type is copied into the handler, because buttons[] is gone by the time of a
        // click.
        desc.onClick = [this, menu = button.menu](C_UXElement*, bool) { ShowMenu(menu); };
        row.push_back(new C_UXElement(desc));
        // All buttons get the same position here; the alignment after the loop sets them apart.
        Place(row.back(), AlignBottom, {0, 45});
    }
    SpriteUtils::AlignNodesHorizontally(row, 0, 50);
    ShopScene::m_instance->Setup(MenuPageContext::Title, EnvironmentIndex::Last, -1);
}

void MainMenu::SetupPlayButtons() {
    AddPlayButton("SurvivalButton.csb", SurvivalText, 80, &MainMenu::PlaySurvival);
    AddPlayButton("AdventureButton.csb", AdventureText, -10, &MainMenu::PlayAdventure);

    S_UXElement desc("LargeSectionLabel.csb");
    desc.textId = MenuText;
    desc.normalAnimation = "menuIdle";
    Place(new C_UXElement(desc), AlignLeft | AlignTop, {110, 25}, SectionLabelZ);
}

// play is a plain function pointer, so only static methods fit.
void MainMenu::AddPlayButton(const char* file, int textId, float y, void (*play)()) {
    S_UXElement desc(file);
    desc.textId = textId;
    // exchange() returns the old value: the first click reads false and starts, a second one reads
    // true and does nothing.
    desc.onClick = [this, play](C_UXElement*, bool) {
        // A second finger may be on the other button.
        if (!std::exchange(m_busy, true)) play();
    };
    Place(new C_UXElement(desc), AlignRight | AlignCenterY, {-220, y});
}

// --- What they start ---

void MainMenu::PlaySurvival() {
    SoundManager::GetInstance()->Play("ui_click");
    const bool isTutorial = GameSettings::GetInstance()->IsOn(GameSettings::Tutorial);
    LevelManager::GetInstance()->RunSurvival(CharacterData::GetInstance()->GetLastSurvivalEnv(),
                                             isTutorial ? LoaderTutorial : 0);
}

void MainMenu::PlayAdventure() {
    SoundManager::GetInstance()->Play("ui_click");
    AdventureScene::Load();
}

void MainMenu::ShowMenu(MenuType type) {
    // Shares m_busy with the play buttons, so a shop click after a play click is dropped, and the
    // other way round.
    if (std::exchange(m_busy, true)) return;
    engine::Director::getInstance().pushScene(ShopScene::m_instance, SceneFade);
    ShopScene::m_instance->ShowMenu(type);
}

void MainMenu::CloseMenu(void* /*sender*/, const EventArgs& /*args*/) {
    engine::Director::getInstance().popScene(SceneFade);
}

// --- Quitting ---

void MainMenu::OnBackButtonClick() {
    if (InputLocker::m_locked) return;
    SoundManager::GetInstance()->Play("ui_click");
    auto* question = MessageBox::create(TextType::General, QuitText, MessageBox::MessageBoxType::YesNo, 1);
    // The handler is static, so the popup keeps no pointer to this page.
    question->m_onResult = onExitAppPopup;
    PopupWindow::Show(question);
}

void MainMenu::onExitAppPopup(PopupResult* result) {
    // A null result counts as a no, and without a platform service a yes does nothing either.
    if (!result || result->m_result != PopupResultEnum::Yes || !PlatformService::m_instance) return;
    PlatformService::m_instance->ExitApp();
}

}  // namespace game
