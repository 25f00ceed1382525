#pragma once

#include <vector>

#include "Game/Characters/Animation/FTCAnimation.h"
#include "Game/Characters/AttackData.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Obstacles/ObstacleFactory.h"

namespace engine {
class ParticleSystem;
class Sprite;
}  // namespace engine

namespace game {

class FTCCharacter;

// Stands at the end of a level. The hero stops before it and touches it. While its gate glows it takes him
// away and the level ends; a dark gate strikes him dead. It glows always in Adventure, and in Survival once
// the boss is killed.
class EndTotem : public Obstacle, public IAttacker, public IPauseable {
public:
    static bool Register();

    explicit EndTotem(std::unique_ptr<ObstacleContext>& context);
    ~EndTotem() override;

    bool init() override;
    using Obstacle::setPosition;
    void setPosition(float x, float y) override;
    void UpdateObject(float dt) override;
    void OpenGate(bool open);

    int GetDamage() override { return 0; }
    bool IsUnblockable() override { return true; }
    engine::Vec2 GetPosition() override { return getPosition(); }
    std::optional<b2Vec2> GetHitImpulse(const AttackData&, bool) override { return b2Vec2(2, 4); }

    // The hero's fade stops with the game.
    void OnPauseGame() override;
    void OnResumeGame() override;

private:
    struct Part {
        engine::Node* node;
        engine::Vec2 place;  // From the totem, points.
    };

    void CreateGlow(const engine::Vec2& head, float headHeight);
    void StopHero();
    void StartTouch();
    void TakeHeroAway();
    void StrikeHeroDead();
    void Touch_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void Teleport_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void Lightning_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);

    std::vector<Part> m_parts;
    std::vector<engine::ParticleSystem*> m_glow;
    engine::Vec2 m_headPosition;
    bool m_gateOpen = false;
    bool m_touched = false, m_struck = false, m_reached = false, m_touchStarted = false;
    engine::RefPtr<FTCCharacter> m_effect;  // On the level's layer.
    bool m_enemiesRetreated = false;
};

}  // namespace game
