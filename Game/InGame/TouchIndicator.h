#pragma once

#include "Engine/Scene/Node.h"

namespace engine {
class Sprite;
}

namespace game {

// A pulsing ring that shows where to touch.
class TouchIndicator : public engine::Node {
public:
    static TouchIndicator* create();
    bool init() override;
    void ResetEffect();
    void Stop();

private:
    engine::Sprite* m_circle = nullptr;
};

}  // namespace game
