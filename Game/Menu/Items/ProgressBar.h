#pragma once

#include <string>

#include "Engine/Scene/Node.h"

namespace engine {
class ProgressTimer;
class Sprite;
}  // namespace engine

namespace game {

// Shows a value between 0 and a maximum: a bar along its longer side, or a ring.
//
//     ProgressBar* bar = ProgressBar::create(100, frameImage, fillImage, false);
//     bar->SetValue(50);
class ProgressBar : public engine::Node {
public:
    explicit ProgressBar(float max);
    static ProgressBar* create(float max, const std::string& frameImage, const std::string& fillImage,
                               bool frameOnTop);

    // From loaded frames; without a frame image the bar is as large as its fill.
    using engine::Node::init;
    bool init(const std::string& frameImage, const std::string& fillImage, bool frameOnTop);
    // A horizontal bar that stretches a plain sprite.
    bool initFast(const std::string& frameImage, const std::string& fillImage);
    // Not for a bar made by initFast.
    void SetRadial();

    // A value outside the range is ignored.
    void SetValue(float value);
    void update(float dt) override;

    engine::ProgressTimer* m_timer = nullptr;  // the fill, of a bar made by init
    engine::Sprite* m_fill = nullptr;          // and by initFast
    engine::Sprite* m_frame = nullptr;
    float m_max;
    float m_min = 0;
    float m_rate = 0;  // Percentage points a second towards a new value; 0 jumps to it.
    float m_current = 0, m_target = 0;

private:
    void AddFrame(const std::string& image, int z);
    void SetUp(engine::Node* fill);
    void Show(float percentage);
};

}  // namespace game
