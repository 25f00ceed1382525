#pragma once

#include "Game/Enemies/StandardEnemy.h"

namespace game {

// A brute with a mace: a quick blow at the head, a slow one at the body.
class Ogre : public StandardEnemy {
public:
    using StandardEnemy::StandardEnemy;
    static bool Register();

protected:
    static const EnemyKind& GetKind();
};

}  // namespace game
