#pragma once

#include "Game/Traps/Chain.h"
#include "Game/Traps/Trap.h"

namespace engine {
class Action;
}

namespace game {

// A heavy ram between two chains: rises slowly, drops fast, shakes the ground. Over a fresh victim it waits
// at the top.
class Smasher : public Trap {
public:
    static bool Register();

    using Trap::Trap;
    ~Smasher() override;

    bool init() override;
    using Trap::setPosition;
    void setPosition(const engine::Vec2& position) override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    // Where in its cycle it starts: "up", "mup" (half way), "random".
    void SetupSegment(const std::string& text) override;
    std::optional<b2Vec2> GetHitImpulse(const AttackData&, bool) override { return m_hitImpulse; }
    void SetActive(bool active) override;
    void OnPause(bool paused) override;
    void OnResume(bool resumed) override;

private:
    static void CreateChain(Chain& chain, int key);
    std::unique_ptr<Chain> SetupChain();
    void UpperPositionCallback();
    void HitGroundCallback();
    void StartPhase(bool rising);
    // Stops or moves the ram.
    void Hold(bool hold);
    void UpdateVictims(float dt);
    void UpdateChains(float dt);
    void Strike(CharacterBase* character, b2Contact* contact);

    engine::Sprite* m_ram = nullptr;
    engine::RefPtr<engine::Action> m_cycle;
    PhxEntity* m_trigger = nullptr;
    std::unique_ptr<Chain> m_leftChain, m_rightChain;
    bool m_bloodShown = false;
    bool m_crushed = false;  // The lower face has struck the victim.
    bool m_rising = true;
    bool m_held = false;  // The ram rests and hurts nobody.
    b2Vec2 m_hitImpulse{0, 0};
    float m_lastEase = 0, m_phaseTime = 0;
};

}  // namespace game
