#pragma once

#include "Game/Enemies/Enemy.h"

namespace game {

// The scorpion's lower half, a figure of its own so that it walks on while he strikes. It is his child: its
// position counts from his. He updates it, and the blow that kills him kills it too.
class ScorpionLegs : public Enemy {
public:
    static bool Register();
    ScorpionLegs(const EnemyDescriptor& descriptor, std::unique_ptr<EnemyContext> context);

    bool init() override;
    void UpdateObject(float dt) override;
    std::string GetObjectType() const override { return "Boss::ScorpionLegs"; }
    std::shared_ptr<FTCSettings> CreateSettings() override { return FTCSettings::Load("scorpion_legs"); }
    b2Vec2 GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone) override;
    void SynchronizeSprite() override;
    void SynchronizePhx() override;
    bool IsOverrideFSM() override { return true; }
    bool IsNotifyKill() override { return false; }
    bool CanBeAttacked() const override { return false; }
    bool IsCollideEnemy() override { return false; }
    void Retreat() override {}
    bool IsSignalAllowed() override { return false; }

    // Both go on with an animation that is playing already.
    void Walk() { Show("scorpion_legs_move_front"); }
    void Rest() { Show("scorpion_legs_idle"); }

private:
    void Show(const std::string& animation);
};

}  // namespace game
