#pragma once

#include "Game/Platform/Android/IAdProvider.h"

namespace game {

// The network behind the app's "AndroidAppodeal".
class AdsProvider : public IAdProvider {
public:
    // Made on first use, never destroyed. Main thread only.
    static AdsProvider* getInstance();

    void initAds() override;
    bool IsAdAvailable() override { return true; }
    std::string GetKey() override { return "IRONSOURCE"; }
    // Only the end of a level and the two rewarded videos are served; others are ignored. Music and effects
    // rest until the outcome has come, which AdController::ConfirmAdEx gets in a later frame.
    void ShowAd(AdPlacements placement) override;
    bool IsProvidingMoreGames() override { return false; }
    bool IsProvidingAnnouncements() override { return false; }
    bool IsProvidingVideoAd() override;
    bool IsProvidingInterstitialAd() override;
};

}  // namespace game
