#pragma once

#include "Game/Core/World/GameObject.h"

namespace game {

// A world object that is one picture of a loaded atlas.
class SpriteGameObject : public GameObject {
public:
    // An unknown frame gives an object without a picture.
    static SpriteGameObject* create(const std::string& frameName, int z);

    using GameObject::init;
    bool init(const std::string& frameName, int z);
};

}  // namespace game
