#pragma once

#include <vector>

#include "Engine/Scene/Layer.h"

namespace game {

class ITouchListener;

// Passes every free touch on to its listeners, in the order in which they were added.
class MenuTouchController : public engine::Layer {
public:
    bool init() override;
    void onTouchesBegan(const std::vector<engine::Touch*>& touches) override;
    void onTouchesMoved(const std::vector<engine::Touch*>& touches) override;
    void onTouchesEnded(const std::vector<engine::Touch*>& touches) override;
    void onTouchesCancelled(const std::vector<engine::Touch*>& touches) override;

    // Added twice, a listener is called twice. He is not kept alive.
    void AddListener(ITouchListener* listener);
    void RemoveListener(ITouchListener* listener);

private:
    std::vector<ITouchListener*> m_listeners;
};

}  // namespace game
