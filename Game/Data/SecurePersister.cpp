/*
 * Saves and loads integers under per-user keys; without a store, saving reports false and loading
 * returns the fallback.
 */
#include "Game/Data/SecurePersister.h"

#include "Game/Core/Utils/StringUtils.h"

namespace game {

bool SecurePersister::SaveUserInt(const std::string& key, int value) {
    return m_persister && m_persister->SaveInt(GetUserKey(key), value);
}

int SecurePersister::LoadUserInt(const std::string& key, int fallback) {
    return m_persister ? m_persister->LoadInt(GetUserKey(key), fallback) : fallback;
}

// Changing this suffix would leave values already stored out of reach.
std::string SecurePersister::GetUserKey(const std::string& key) {
    return key + "_" + StringUtils::FormatInteger(0);  // there is one user
}

}  // namespace game
