#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Game/Enemies/Flying/FlyingEnemy.h"
#include "Game/Enemies/Flying/FlyingMove.h"

namespace game {

// What the two wasps share: wings that are a figure of their own, a hum, and a flight that goes on while they
// attack. They follow the hero out of their area, and give up after a while.
class Wasp : public FlyingEnemy {
public:
    ~Wasp() override;

    bool init() override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    void Retreat() override;
    void OnAttackSound(EnemyAttackType* attack) override;

protected:
    struct Breed {
        Ball ball;
        std::string torso;  // The part that carries the wings.
        float wingScale = 1;
        engine::Vec2 wingOffset = {};
        std::string attackSound, idleSound;
        float travel = 0;  // Points that it follows the hero.
    };

    // The breed must outlive it, and so must the list: those of its breed that live and are near the hero.
    // They hum as one.
    Wasp(const EnemyKind& kind, std::unique_ptr<EnemyContext> context, const Breed& breed,
         std::vector<Wasp*>& waspsInRange);

    virtual std::unique_ptr<FlightSteering> CreateFlight() = 0;
    // For the idle state: it starts one of the hovering loops.
    EnemyBehaviour* CreateHovering();
    // It was told to retreat, or has come far enough from where it was when this was first asked.
    bool WantsToLeave();
    // Its place as seen from the hero, in points.
    engine::Vec2 GetLead() const;

private:
    void UpdateWings(float dt);
    void SetInRange(bool inRange);
    void UpdateIdleSound();

    const Breed& m_breed;
    std::vector<Wasp*>& m_neighbours;
    engine::RefPtr<FTCCharacter> m_wings;  // A child.
    std::unique_ptr<FlightSteering> m_flight;
    std::optional<float> m_startX;
    bool m_leave = false;
};

}  // namespace game
