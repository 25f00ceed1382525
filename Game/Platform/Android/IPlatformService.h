#pragma once

#include <exception>
#include <string>

#include "Game/Core/Utils/GameTypes.h"

namespace game {

// What the game asks the device for. The installed one is PlatformService::m_instance.
class IPlatformService {
public:
    virtual ~IPlatformService() = default;

    virtual void OpenWebSite(const std::string& url) = 0;
    virtual bool IsInternetAvailable() = 0;
    virtual void AppiraterAppLaunched(bool launched) = 0;
    virtual void AppiraterUserDidSignificantEvent(bool significant) = 0;

    // The title menu has appeared for the first time since its scene was loaded.
    virtual void OnMainMenuLoading() = 0;

    virtual void Log(const std::string& text) = 0;
    virtual TextLanguage GetSystemLanguage() = 0;
    virtual std::string GetBundleVersion() = 0;
    virtual int GetDeviceType() = 0;
    virtual void ExitApp() = 0;
    virtual void ShowMarketplace() = 0;

    // Sends a caught exception to the platform's exception log: what was going on, where it was caught.
    virtual void LogException(const std::exception& exception, const std::string& context,
                              const std::string& function, int line) = 0;
};

}  // namespace game
