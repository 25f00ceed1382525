#pragma once

#include <memory>
#include <string>

#include "Game/Core/App/LevelManager.h"

namespace game {

// The atlas that holds the environment's ground, background and decorations.
void LoadEnvironmentAtlas(const std::string& name);

// Makes a level class known to the level factory. Always true.
template <typename T>
bool RegisterEnvironment(EnvironmentIndex index, const std::string& alias) {
    return LevelFactory::GetInstance()->RegisterClass(
        index,
        [](std::unique_ptr<LevelContext>& context) -> LevelBase* {
            auto* level = new T(*context);
            if (level->init()) {
                level->releaseLater();
                return level;
            }
            level->release();
            return nullptr;
        },
        {alias});
}

}  // namespace game
