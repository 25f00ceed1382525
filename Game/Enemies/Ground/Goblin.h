#pragma once

#include "Game/Enemies/StandardEnemy.h"

namespace game {

// The small one of the first levels: he throws spears from afar and stabs up close.
class Goblin : public StandardEnemy {
public:
    using StandardEnemy::StandardEnemy;
    static bool Register();

    Attacks GetAttacks() override;
    void CustomizeOutfit(FTCCharacter* figure) override;
    std::shared_ptr<OverlaySettings> GetOverlays(CharacterOverlayType type) override;
    void ValidateBones(const RagdollFlags::Set& flags, RagdollDef& definition) override;

protected:
    static const EnemyKind& GetKind();
};

}  // namespace game
