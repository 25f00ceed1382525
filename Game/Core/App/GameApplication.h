#pragma once

#include <string>

#include "Engine/App/Application.h"

namespace game {

// Starts the game, and pauses it while it is in the background. The start hook makes the one object.
class GameApplication : public engine::Application {
public:
    bool applicationDidFinishLaunching() override;
    void applicationDidEnterBackground() override;
    void applicationWillEnterForeground() override;
    void initContextAttributes(ContextAttributes& attributes) override;
    void applicationWillTerminate() override;
    virtual bool initInstance() { return true; }

    // Before the launch: the title menu runs this level as soon as it has loaded.
    void LoadLevel(const std::string& name) { m_levelName = name; }

private:
    std::string m_levelName;
};

}  // namespace game
