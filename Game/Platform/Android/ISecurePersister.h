#pragma once

#include <string>

namespace game {

// The platform's small key-value store, apart from the save files. The game reaches the installed one
// through SecurePersister (Game/Data).
class ISecurePersister {
public:
    virtual ~ISecurePersister() = default;

    // Changes between the two may be written at once.
    virtual void BeginBatch() = 0;
    virtual void EndBatch() = 0;

    // Empty when there is no such key.
    virtual std::string LoadString(const std::string& key) = 0;
    virtual bool SaveString(const std::string& key, const std::string& value) = 0;

    // The fallback when there is no such key.
    virtual int LoadInt(const std::string& key, int fallback) = 0;
    virtual bool SaveInt(const std::string& key, int value) = 0;
};

}  // namespace game
