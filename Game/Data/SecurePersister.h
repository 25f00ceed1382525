#pragma once

#include <functional>
#include <memory>
#include <string>

#include "Game/Platform/Android/ISecurePersister.h"

namespace game {

// The way to the platform's key-value store. User values are kept under their key with "_0" behind it.
class SecurePersister {
public:
    // Null until start-up has installed a store: every caller checks.
    static inline std::unique_ptr<ISecurePersister> m_persister;

    // The store's answer; false without a store.
    static bool SaveUserInt(const std::string& key, int value);

    // The fallback when there is no such value or no store.
    static int LoadUserInt(const std::string& key, int fallback);

    // A value of any type as text: the reader gets the stored text, empty when there is none.
    template <typename T>
    static T LoadUserValue(const std::string& key, T fallback, std::function<T(const std::string&)> reader) {
        return m_persister ? reader(m_persister->LoadString(GetUserKey(key))) : fallback;
    }
    template <typename T>
    static void SaveUserValue(const std::string& key, T value, std::function<std::string(T)> writer) {
        if (m_persister) m_persister->SaveString(GetUserKey(key), writer(value));
    }

private:
    static std::string GetUserKey(const std::string& key);
};

}  // namespace game
