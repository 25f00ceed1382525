#pragma once

#include "Game/Enemies/StandardEnemy.h"

namespace game {

// An enemy in the air: a weightless ball that only the ground stops. He never falls, and as a chieftain he
// wears another outfit in place of a mark.
class FlyingEnemy : public StandardEnemy {
public:
    void CreatePhysics() override;
    Behaviours GetBlock() override;
    Behaviours GetAttack() override;
    Behaviours GetHit() override;
    void SetupChieftainEffect() override { SafeOutfitChange("chieftain"); }

protected:
    struct Ball {
        float radius = 0;  // Physics units.
        float density = 0;
    };

    FlyingEnemy(const EnemyKind& kind, std::unique_ptr<EnemyContext> context, const Ball& ball)
        : StandardEnemy(kind, std::move(context)), m_ball(ball) {}

private:
    const Ball m_ball;
};

}  // namespace game
