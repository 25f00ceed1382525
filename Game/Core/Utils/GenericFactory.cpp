/*
 * Reports unregistered kinds, keeping the engine's log out of the factory template's header.
 */
#include "Game/Core/Utils/GenericFactory.h"

#include "Engine/Base/Log.h"

namespace game {

void LogMissingKind(const std::string& name) {
    engine::logOnce("No class is registered for \"%s\"", name.c_str());
}

}  // namespace game
