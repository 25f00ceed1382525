#pragma once

#include <string>

#include "Game/Platform/Android/AdPlacements.h"

namespace game {

// What the ad controller may ask of an advertisement network.
class IAdProvider {
public:
    virtual void initAds() = 0;
    virtual bool IsAdAvailable() = 0;
    virtual std::string GetKey() = 0;
    virtual void HandleMessage(AdMessage) {}
    virtual void ShowAd(AdPlacements placement) = 0;
    virtual bool IsProvidingMoreGames() = 0;
    virtual bool IsProvidingAnnouncements() = 0;
    // A rewarded video is ready.
    virtual bool IsProvidingVideoAd() = 0;
    virtual bool IsProvidingInterstitialAd() = 0;
    virtual ~IAdProvider() = default;
};

}  // namespace game
