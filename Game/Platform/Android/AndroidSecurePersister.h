#pragma once

#include "Game/Platform/Android/ISecurePersister.h"

namespace game {

// The store that the app's Java side keeps. Without it every value is absent and every save counts as done.
class AndroidSecurePersister : public ISecurePersister {
public:
    void BeginBatch() override;
    void EndBatch() override;
    std::string LoadString(const std::string& key) override;
    bool SaveString(const std::string& key, const std::string& value) override;
    int LoadInt(const std::string& key, int fallback) override;
    bool SaveInt(const std::string& key, int value) override;
};

}  // namespace game
