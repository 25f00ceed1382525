/*
 * Looks a name up in a table of functions and calls the one found, which puts a popup, a notice or
 * a page of records on the running game. Sights that belong to a run or to the shop fetch that
 * scene through Running first, so in the wrong place they throw before they change anything. The
 * pages of records are laid over the shop, whose own pages are hidden for them.
 */
#include "Tools/Harness/Sights.h"

#include <map>
#include <stdexcept>

#include "Engine/App/Director.h"
#include "Engine/Scene/Layer.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Menu/Adventure/LevelDetailPopup.h"
#include "Game/Menu/Items/ScrollingList.h"
#include "Game/Menu/Popups/EndTutorialPopup.h"
#include "Game/Menu/Popups/NotEnoughCoinsPopup.h"
#include "Game/Menu/Popups/RevivePopup.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Menu/Social/CharacterMenu.h"
#include "Game/Menu/Social/SocialMenu.h"
#include "Game/Menu/Social/StatsContent.h"
#include "Game/Pickables/Immortality.h"
#include "Game/Pickables/Magnet.h"

namespace game {

namespace {

constexpr int RevivalNeedsCrystalsText = 68;
constexpr int RecordsZ = 10;
constexpr AchievementId LongestTrophy{23};

// A scene of a derived class will do as well. With no scene at all the cast gives null, and the
// same exception follows.
template <class Scene>
Scene& Running(const char* what) {
    auto* scene = dynamic_cast<Scene*>(engine::Director::getInstance().getRunningScene());
    if (!scene) throw std::invalid_argument(std::string("this can only be shown in ") + what);
    return *scene;
}

// The run is asked for first: without one, neither Magnet nor Immortality is activated.
void ShowGains() {
    LevelBase& level = Running<LevelBase>("a run");
    Magnet::Activate(0.1f);
    Immortality::Activate(0.1f);
    level.ShowCrystalsNotification(100);
    level.ShowScoreNotification(200);
    level.ShowHealingNotification(50);
}

void ShowTrophy() {
    // Called only for its exception; the level itself isn't needed.
    Running<LevelBase>("a run");
    // Raises the event directly, so whoever listens reacts as to a completed achievement, though
    // none has been earned.
    GameAchievements::GetInstance()->m_onCompleted.Raise(nullptr, AchievementArgs(LongestTrophy));
}

// No button leads to the records; they take the place of the shop's page.
ShopScene& ClearShop() {
    // Looks only at the shop's direct children. The pages are hidden, not removed, so they remain
    // in the scene.
    ShopScene& shop = Running<ShopScene>("the shop");
    for (engine::Node* child : shop.getChildren()) {
        if (dynamic_cast<BaseMenuPage*>(child)) child->setVisible(false);
    }
    return shop;
}

// Page needs a static create() and OnPageSelected. It is in the scene before it is told that it
// has been selected.
template <class Page>
Page* ShowRecords() {
    ShopScene& shop = ClearShop();
    Page* page = Page::create();
    shop.addChild(page, RecordsZ);
    page->OnPageSelected(MenuPageContext::Title, false);
    return page;
}

// The list waits for the platform's answer, which the caller gives as Java would.
void ShowScores() {
    // The same page as for "trophies", switched to another category once its leaderboards are set
    // up.
    SocialMenu* page = ShowRecords<SocialMenu>();
    page->SetupLeaderboards();
    page->SelectCategory(ESocialCategoryType::Leaderboards);
}

void ShowStatistics() {
    ShopScene& shop = ClearShop();
    shop.ShowCharacter(false);
    // Shares its Z with the list and is added before it, as a ground for the rows.
    shop.addChild(engine::ColorLayer::create({10, 14, 22, 204}), RecordsZ);
    auto* list = engine::make<ScrollingList>(true);
    shop.addChild(list, RecordsZ);
    ScreenUtils::NodeSetPos(list, AlignCenter, {0, 0}, NodeMode::Fit, false);
    // Only the constructor's work on the list matters; the object itself ends with this function.
    const StatsContent rows(list);
}

// The keys are the names that ShowSight takes. The values are plain function pointers, so a lambda
// here can't capture anything. The popups and "closing" don't check the scene here.
const std::map<std::string, void (*)()> Sights = {
    {"revival", [] { PopupWindow::Show(RevivePopup::create(true)); }},
    {"poverty", [] { PopupWindow::Show(NotEnoughCoinsPopup::create(RevivalNeedsCrystalsText)); }},
    {"controls", [] { PopupWindow::Show(EndTutorialPopup::create()); }},
    {"level", [] { PopupWindow::Show(LevelDetailPopup::create(0)); }},
    {"closing", [] { LevelManager::GetInstance()->ShowLastLevelIntro(); }},
    {"end", [] { Running<LevelBase>("a run").ShowInGameMenu(true); }},
    {"gains", ShowGains},
    {"trophy", ShowTrophy},
    {"hero", [] { ShowRecords<CharacterMenu>(); }},
    {"trophies", [] { ShowRecords<SocialMenu>(); }},
    {"scores", ShowScores},
    {"statistics", ShowStatistics},
};

}  // namespace

void ShowSight(const std::string& name) {
    const auto sight = Sights.find(name);
    if (sight == Sights.end()) throw std::invalid_argument("there is nothing to show called " + name);
    sight->second();
}

}  // namespace game
