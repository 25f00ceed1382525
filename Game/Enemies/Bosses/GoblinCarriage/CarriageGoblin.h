#pragma once

#include "Game/Enemies/Ground/Goblin.h"

namespace game {

class GoblinCarriage;

// A goblin on the cart. He does nothing of his own accord: the cart updates him, places him and tells him
// when to act.
class CarriageGoblin : public Goblin {
public:
    using Goblin::Goblin;

    bool init() override;
    void ValidateBones(const RagdollFlags::Set& flags, RagdollDef& definition) override;
    bool IsOverrideFSM() override { return true; }
    bool IsNotifyKill() override { return false; }
    bool IsDisableBlocking() override { return true; }
    bool IsCollideEnemy() override { return false; }
    bool IsSignalAllowed() override { return false; }

    // He dies without a blow, unless he is dead already.
    void Perish();

protected:
    void Board(GoblinCarriage* carriage, BossProperty health);
    // The update of an enemy, but he stays where the cart has put him.
    void Ride(float dt);
    // The cart places the node; the body has to be sent after it.
    void MoveBodyToSeat();
    // In his own coordinates: a point that turns with a part.
    engine::Vec2 GetPointOn(const std::string& part, const engine::Vec2& offset) const;

    GoblinCarriage* m_carriage = nullptr;  // Keeps him.
};

}  // namespace game
