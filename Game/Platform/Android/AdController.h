#pragma once

#include <ctime>
#include <functional>
#include <memory>
#include <string>

#include "Game/Data/DataCollection.h"
#include "Game/Platform/Android/AdPlacements.h"

namespace game {

class DataStorage;
class IAdProvider;

// Shows advertisements and gives their rewards. In practice only the two rewarded videos reach the network.
class AdController {
public:
    // Made on first use, never destroyed.
    static AdController* GetInstance();

    // Start-up calls it once, after the start was logged.
    void initAds();
    void HandleMessage(AdMessage message);

    void ShowAd(AdPlacements placement);
    void ShowMoreGames();
    void ShowAnnouncement();
    void ShowVideoAd(AdPlacements placement);
    // The device is online and a video is ready; the arguments change nothing. Cheap enough for every frame.
    bool IsVideoAdAvailable(AdPlacements placement, bool flag);

    // Runs the action with the provider; always true. The predicate has no say.
    bool PerformAction(std::function<void(AdPlacements, IAdProvider*)> action,
                       std::function<bool(IAdProvider*)> predicate, AdPlacements placement);

    // A video is on offer: call it in every frame in which its button is shown.
    void VideoAdOffered() { m_videoOffered = true; }
    // Reports an offer that was not taken, if there was one.
    void LogAdAtExit();
    // The outcome of an advertisement, from the platform. Gives the reward.
    void ConfirmAdEx(AdPlacements placement, bool success, const std::string& network, int first, int second,
                     const std::string& currency);

    int GetVideoTimeout() const { return 3600; }  // seconds

private:
    using Timestamps = DataCollection<AdPlacements, unsigned long, ULongConvertor<AdPlacements, 0, 0>>;

    AdController();

    bool m_announcements = false;  // nothing switches it on
    int m_eventValue = 0;
    bool m_videoOffered = false;
    std::time_t m_lastInternetCheck = 0;
    bool m_internetAvailable = false;
    std::unique_ptr<DataStorage> m_storage;
    Timestamps* m_timestamps;  // Kept in the file, not used.
};

}  // namespace game
