#pragma once

namespace game {

class BackgroundLayer;

enum class BackgroundType : int { Forest = 0, City = 1, Cave = 2, Swamp = 3 };

class BackgroundFactory {
public:
    // A new, still empty background. Null for a value that is no type. The caller adds it to a scene, gives
    // it the camera, and only then calls LoadBackground.
    static BackgroundLayer* create(BackgroundType type);
};

}  // namespace game
