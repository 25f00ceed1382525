#pragma once

#include "Game/Platform/Android/IPlatformService.h"

namespace game {

// Asks the app's activity. What it lacks reads as offline, English, an empty text or device type 9.
class AndroidPlatformService : public IPlatformService {
public:
    void OpenWebSite(const std::string&) override {}
    bool IsInternetAvailable() override;
    void AppiraterAppLaunched(bool) override {}
    void AppiraterUserDidSignificantEvent(bool) override {}
    // From now on achievements and scores are reported.
    void OnMainMenuLoading() override;
    void Log(const std::string&) override {}
    TextLanguage GetSystemLanguage() override;
    std::string GetBundleVersion() override;
    // 11 or 9.
    int GetDeviceType() override;
    void ExitApp() override;
    void ShowMarketplace() override {}
    void LogException(const std::exception& exception, const std::string& context,
                      const std::string& function, int line) override;

    // Three letters: "BRA".
    std::string GetCountryCode() const;
};

}  // namespace game
