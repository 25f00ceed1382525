#pragma once

#include <map>
#include <memory>

#include "Game/Core/Utils/GenericFactory.h"
#include "Game/Enemies/EnemyDescriptor.h"

namespace game {

class Boss;
class Enemy;

// How an enemy or a boss is made.
struct EnemyContext {
    bool cacheOnly = false;  // Only to load its figure; it is destroyed at once.
    int level = 0;
};
struct BossContext : EnemyContext {};

// The kinds of enemies with their facts.
class EnemyFactory : public GenericFactory<EnemyType, Enemy, std::unique_ptr<EnemyContext>, false, true> {
public:
    static EnemyFactory* GetInstance();

    // An empty one for a type without a row.
    const EnemyDescriptor& GetDescriptor(EnemyType type) const;

private:
    EnemyFactory();
    std::map<EnemyType, EnemyDescriptor> m_descriptors;
};

class BossFactory : public GenericFactory<BossType, Boss, std::unique_ptr<BossContext>, false, false> {
public:
    static BossFactory* GetInstance();

    const BossDescriptor& GetDescriptor(BossType type) const;

private:
    BossFactory();
    std::map<BossType, BossDescriptor> m_descriptors;
};

}  // namespace game
