#pragma once

#include <memory>

#include "Game/Platform/Android/IPlatformService.h"

namespace game {

class PlatformService {
public:
    // Installs a service in place of the one before and sets the text language to the device's.
    // Null only removes the old one.
    static void Init(std::unique_ptr<IPlatformService> service);

    // Null until start-up has installed one: every caller checks.
    static inline std::unique_ptr<IPlatformService> m_instance;
};

}  // namespace game
