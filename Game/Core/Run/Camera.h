#pragma once

#include "Engine/Scene/Node.h"

namespace game {

// The node whose position the level's layers mirror. The character controller moves it. Its y grows when the
// view moves down.
class Camera : public engine::Node {
public:
    static Camera* create();

    void Update(float dt);
    // Shakes up and down, unless the source lies left of the screen or too far ahead. Seconds, design points.
    void ShakeCamera(float duration, const engine::Vec2& source, float amplitude);

private:
    bool m_shaking = false;
    float m_duration = 0;
    float m_elapsed = 0;
    float m_lastOffset = 0;
    float m_amplitude = 0;
};

class ICameraContainer {
public:
    virtual Camera* GetCamera() const = 0;

protected:
    ~ICameraContainer() = default;
};

}  // namespace game
