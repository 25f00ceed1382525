#pragma once

#include "Engine/Base/Color.h"
#include "Game/Characters/Decorations/Decoration.h"

namespace game {

class FTCCharacter;
class FTCSettings;
struct OverlaySettings;

// A goblin who hammers, or prises with a crowbar.
class Worker : public Decoration {
public:
    using Decoration::Decoration;
    static bool Register();

    bool init() override;
    void UpdateObject(float dt) override;

protected:
    // Chooses his animation and his tool.
    virtual void CustomizeOutfit();
    void Work(const std::string& animation, const std::string& tool);

private:
    static std::shared_ptr<FTCSettings> CreateSettings();
    static std::shared_ptr<OverlaySettings> CreateOverlay();

    FTCCharacter* m_character = nullptr;
    engine::Color3B m_color = engine::Color3B::Black;
};

// He hangs on a rope and works above his head.
class HungWorker : public Worker {
public:
    using Worker::Worker;
    static bool Register();

protected:
    void CustomizeOutfit() override;
};

}  // namespace game
