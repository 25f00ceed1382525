/*
 * Passes requests for advertisements to the provider and turns the outcome, which comes back later
 * through ConfirmAdEx, into crystals or a resumed level. Each outcome is also reported to
 * Analytics. An offered video is remembered in m_videoOffered until it is either confirmed or
 * reported as unused by LogAdAtExit.
 */
#include "Game/Platform/Android/AdController.h"

#include "Engine/App/Director.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/DataStorage.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/Popups/MessageBox.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Platform/Android/AdsProvider.h"
#include "Game/Platform/Android/Analytics.h"
#include "Game/Platform/Android/PlatformService.h"
#include "Game/Texts/TextDb.h"

namespace game {

constexpr double InternetCheckInterval = 2;  // Seconds; the clock has whole ones.
constexpr int FreeCrystalsText = 72;

// As soon as a scene can show it: the answer to a video may come while one fades into the next, or while a
// popup is open.
static void ShowMessage(const std::string& text) {
    engine::Director& director = engine::Director::getInstance();
    const auto* scene = dynamic_cast<BasicScene*>(director.getRunningScene());
    // All four must be clear: a scene that can hold popups, no popup open, input not locked and no
    // scene change under way.
    if (!scene || scene->GetPopup() || InputLocker::m_locked || director.isSceneChangePending()) {
        // Tries again later, as often as needed. The text is captured by value because the
        // caller's string is gone by then.
        director.runOnMainThread([text] { ShowMessage(text); });
        return;
    }
    PopupWindow::Show(MessageBox::create(text, MessageBox::MessageBoxType::OkOnly, 1));
}

static void RewardCrystals() {
    // The crystals are booked before the message, which may have to wait for a fitting scene.
    Inventory::GetInstance()->BuyItem(EShopItems::DoubledCrystals);
    // Java may confirm a video before the first menu exists.
    if (ShopScene::m_instance) ShopScene::m_instance->RefreshCoins();

    const ShopItem& item = ShopItems::GetInstance()->GetItem(EShopItems::DoubledCrystals);
    const auto crystals = item.m_products.find(EProducts::Crystals);
    // The message names the amount found in the shop item, or 0 if the item holds no crystals.
    const float amount = crystals == item.m_products.end() ? 0 : static_cast<float>(crystals->second);
    std::string text = GetText(FreeCrystalsText);
    StringUtils::Format(text, "{0}", amount);
    ShowMessage(text);
}

// Both outcomes have to reach the level, since it waits for one of them. If the level is gone by
// now, there is nothing to resume.
static void ResumeLevel(bool revived) {
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    if (!level) return;
    if (revived) {
        level->AdResurrectionComplete();
    } else {
        level->AdResurrectionFailed();
    }
}

AdController* AdController::GetInstance() {
    static auto* instance = new AdController();
    return instance;
}

// The second initializer uses m_storage, so m_storage has to stay declared before m_timestamps:
// members are set up in the order of their declaration.
AdController::AdController()
    : m_storage(std::make_unique<DataStorage>("adcontroller.cloud")),
      m_timestamps(m_storage->Create<Timestamps>("adplacement_timestamp")) {
    m_storage->LoadLocal();
}

void AdController::initAds() {
    AdsProvider::getInstance()->initAds();
}

void AdController::HandleMessage(AdMessage message) {
    AdsProvider::getInstance()->HandleMessage(message);
}

void AdController::ShowAd(AdPlacements placement) {
    switch (placement) {
        case AdPlacements::Announcement:
            ShowAnnouncement();
            break;
        case AdPlacements::MoreGames:
            ShowMoreGames();
            break;
        case AdPlacements::ReviveVideo:
        case AdPlacements::CrystalsVideo:
            ShowVideoAd(placement);
            break;
        // The two interstitial placements end here too and show nothing.
        default:
            break;
    }
}

void AdController::ShowMoreGames() {
    AdsProvider::getInstance()->ShowAd(AdPlacements::MoreGames);
}

void AdController::ShowAnnouncement() {
    if (m_announcements) AdsProvider::getInstance()->ShowAd(AdPlacements::Announcement);
}

void AdController::ShowVideoAd(AdPlacements placement) {
    PerformAction([](AdPlacements place, IAdProvider* provider) { provider->ShowAd(place); },
                  [](IAdProvider* provider) { return provider->IsProvidingVideoAd(); }, placement);
    m_storage->SaveLocal(false);
}

bool AdController::PerformAction(std::function<void(AdPlacements, IAdProvider*)> action,
                                 std::function<bool(IAdProvider*)>, AdPlacements placement) {
    action(placement, AdsProvider::getInstance());
    return true;
}

// Asks for the connection only now and then, but for a ready video on each call while online. With
// whole seconds and a difference that must exceed 2, a check made at second 100 holds through 102
// and is repeated from 103 on.
bool AdController::IsVideoAdAvailable(AdPlacements, bool) {
    const std::time_t now = std::time(nullptr);
    // Zero stands for "not checked yet" and forces the first check.
    if (m_lastInternetCheck == 0 || std::difftime(now, m_lastInternetCheck) > InternetCheckInterval) {
        m_internetAvailable =
            PlatformService::m_instance && PlatformService::m_instance->IsInternetAvailable();
        m_lastInternetCheck = now;
    }
    return m_internetAvailable && AdsProvider::getInstance()->IsProvidingVideoAd();
}

void AdController::LogAdAtExit() {
    // The flag is cleared below, so a second call without a new offer reports nothing.
    if (!m_videoOffered) return;
    Analytics::GetInstance()->LogAd(true, false, false, -1, "NOT_USED", 0, "USD", m_eventValue);
    m_videoOffered = false;
}

void AdController::ConfirmAdEx(AdPlacements placement, bool success, const std::string& network, int first,
                               int second, const std::string& currency) {
    // A crystals video that failed gives neither crystals nor a message.
    if (placement == AdPlacements::CrystalsVideo && success) RewardCrystals();
    if (placement == AdPlacements::ReviveVideo) ResumeLevel(success);
    // The offer was taken, so LogAdAtExit must not report it as unused as well.
    m_videoOffered = false;
    Analytics::GetInstance()->LogAd(true, true, success, first, network, second, currency, m_eventValue);
}

}  // namespace game
