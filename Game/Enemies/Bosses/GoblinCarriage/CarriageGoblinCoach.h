#pragma once

#include "Engine/Scene/ParticleSystem.h"
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblin.h"

namespace game {

// The coachman. He whips the ogre, smokes while the cart stands, and never hits back.
class CarriageGoblinCoach : public CarriageGoblin {
public:
    static constexpr const char* BoostAnimation = "goblin_battle_idle_c_boost";

    using CarriageGoblin::CarriageGoblin;
    static bool Register();

    bool init() override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    void CustomizeOutfit(FTCCharacter* figure) override;
    void OnTakeDamage(int damage, bool blocked) override;
    bool IsHitEnabled() override { return false; }
    void Retreat() override;

    void SetupBoss(GoblinCarriage* carriage);
    // Each of these does nothing when he is at it already, or dead.
    void MakeBoost();
    void StartSiesta();
    void EndSiesta();

private:
    void PlayIdle();
    void UpdateSiesta(float dt);
    void Boost_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void Boost_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void siestaAnimation_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);

    bool m_poseSet = false;  // Cleared to have the idle pose played again.
    bool m_lashed = false;   // In the current stroke of the whip.
    bool m_siesta = false, m_puffing = false;
    engine::RefPtr<engine::ParticleSystem> m_headSmoke, m_cigaretteSmoke;  // Children, made on first use.
};

}  // namespace game
