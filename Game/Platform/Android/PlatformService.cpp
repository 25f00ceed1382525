/*
 * Installs the platform service and passes its system language to the texts.
 */
#include "Game/Platform/Android/PlatformService.h"

#include "Game/Texts/TextDb.h"

namespace game {

void PlatformService::Init(std::unique_ptr<IPlatformService> service) {
    m_instance = std::move(service);
    // Uses the member, as the parameter is null after the move.
    if (m_instance) TextDb::GetInstance()->SetLanguage(m_instance->GetSystemLanguage());
}

}  // namespace game
