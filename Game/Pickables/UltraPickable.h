#pragma once

#include <vector>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Pickables/Pickable.h"

namespace game {

// Base of the power-ups: a glowing picture that bobs and pulses.
class UltraPickable : public Pickable {
public:
    using Pickable::Pickable;
    ~UltraPickable() override;
    bool init() override;
    void onEnter() override;
    void Restart(std::unique_ptr<PickableContext> context) override;
    void Finalize() override;
    // Counts the bonus and hides the pictures. A subclass calls it first.
    void OnCollect() override;

private:
    engine::RefPtr<engine::Sprite> m_icon;
    std::vector<engine::RefPtr<engine::Action>> m_visualActions, m_iconActions;
};

}  // namespace game
