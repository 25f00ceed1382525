#pragma once

#include "Game/Enemies/StandardEnemy.h"

namespace game {

// The plain fighter of the first levels.
class Orc : public StandardEnemy {
public:
    using StandardEnemy::StandardEnemy;
    static bool Register();

protected:
    static const EnemyKind& GetKind();
};

}  // namespace game
