/*
 * Keeps the balance numbers of enemies and bosses in two tables and turns every row into a
 * descriptor when the factory concerned is first asked for. The constructors copy the rows into
 * maps keyed by type, and GetDescriptor only looks them up there. A type without a row gets a
 * shared default descriptor instead of an error, so callers never have to deal with null.
 */
#include "Game/Enemies/EnemyFactory.h"

namespace game {

namespace {

// The table fills these members by position, and damage stands before health. Both are ValueStat,
// so swapped values would still compile.
struct EnemyRow {
    EnemyType type;
    ValueStat damage, health;  // Base, per level, minimum, maximum.
    AchievementCategory category;
    QuestID quest;
    float maxStamina, staminaToAttack, staminaPerSecond;
    ChieftainDesc chieftain;  // Class, damage factor, health factor.
};

using Category = AchievementCategory;

// Where the stamina maximum equals the cost, a blow empties the supply: an Orc with 5, 5 and 1
// waits five seconds for the next one. The MeleeWasp with 6, 4 and 2 keeps 2 after a blow and is
// ready again after one second. Its base health of 80 lies under its minimum of 100, so the
// minimum decides until growth has passed it.
constexpr EnemyRow Enemies[] = {
    {EnemyType::Orc,
     {10, 5, 10, 50},
     {75, 10, 75, 150},
     Category::Orc,
     QuestID::Orcs,
     5,
     5,
     1,
     {1, 1.5f, 2.5f}},
    {EnemyType::Goblin,
     {10, 5, 10, 50},
     {75, 10, 75, 150},
     Category::Goblin,
     QuestID::Goblins,
     5,
     5,
     1,
     {1, 1.5f, 2.5f}},
    {EnemyType::Skeleton,
     {15, 5, 15, 70},
     {100, 10, 100, 200},
     Category::Skeleton,
     QuestID::Skeletons,
     4,
     4,
     1,
     {1, 1.5f, 2.5f}},
    {EnemyType::Zombie,
     {10, 5, 10, 70},
     {120, 15, 120, 300},
     Category::Zombie,
     QuestID::Zombies,
     3,
     3,
     1,
     {1, 1.5f, 2.5f}},
    {EnemyType::Ogre,
     {50, 10, 50, 150},
     {200, 25, 200, 400},
     Category::Ogre,
     QuestID::Ogres,
     6,
     6,
     1,
     {1, 1.5f, 2.5f}},
    {EnemyType::SkeletalOgre,
     {60, 10, 60, 160},
     {150, 25, 150, 350},
     Category::SkeletalOgre,
     QuestID::SkeletalOgres,
     6,
     6,
     1,
     {1, 1.5f, 2.5f}},
    {EnemyType::Troll,
     {50, 10, 50, 150},
     {200, 25, 200, 400},
     Category::Troll,
     QuestID::Trolls,
     4,
     4,
     1,
     {1, 1.5f, 2.5f}},
    {EnemyType::Yeti,
     {60, 10, 60, 200},
     {250, 30, 250, 500},
     Category::Yeti,
     QuestID::Yetis,
     5,
     5,
     1,
     {1, 1.5f, 2.5f}},
    {EnemyType::Gargoyle,
     {5, 5, 5, 40},
     {50, 5, 50, 100},
     Category::Gargoyle,
     QuestID::Gargoyles,
     3,
     3,
     1,
     {1, 1.5f, 1.5f}},
    {EnemyType::MeleeWasp,
     {15, 10, 10, 85},
     {80, 20, 100, 300},
     Category::MeleeWasp,
     QuestID::MeleeWasps,
     6,
     4,
     2,
     {1, 1.5f, 2.5f}},
    {EnemyType::RangedWasp,
     {5, 5, 5, 40},
     {50, 5, 50, 100},
     Category::RangedWasp,
     QuestID::RangedWasps,
     3,
     3,
     1,
     {1, 1.5f, 2.5f}},
    {EnemyType::DarkKnight,
     {70, 20, 70, 250},
     {250, 30, 250, 500},
     Category::DarkKnight,
     QuestID::DarkKnights,
     2,
     2,
     1,
     {1, 1.5f, 2.5f}},
    {EnemyType::DarkEldar,
     {80, 20, 80, 300},
     {150, 20, 150, 300},
     Category::DarkEldar,
     QuestID::DarkEldars,
     3,
     3,
     1,
     {1, 1.5f, 2.5f}},
};

// Here health stands before damage, the other way round than in EnemyRow. Take care when copying
// numbers from one table to the other.
struct BossRow {
    BossType type;
    int killDistance;  // Metres.
    ValueStat health, damage;
    float maxStamina, staminaToAttack, staminaPerSecond;
    // Plain numbers, because BossProperty has no named values in its declaration. The enum is
    // based on int, so the constructor can cast each key.
    std::map<int, ValueStat> properties;
};

const std::vector<BossRow>& GetBossRows() {
    // Built on the first call, because the maps inside rule out constexpr. The Scorpion with 8, 2
    // and 1.5 can strike four times from full stamina; the ElectricEye pays 0 and so is never held
    // back by it.
    static const std::vector<BossRow> rows = {
        {BossType::GoblinCarriage,
         250,
         {850, 100, 0, 1650},
         {75, 25, 0, 300},
         3,
         3,
         1,
         {{0, {100, 25, 0, 500}},
          {3, {100, 25, 0, 200}},
          {4, {75, 25, 0, 200}},
          {5, {250, 100, 0, 500}},
          {6, {50, 25, 0, 200}},
          {7, {250, 100, 0, 500}}}},
        {BossType::ElectricEye,
         250,
         {850, 100, 0, 1500},
         {50, 25, 0, 300},
         1,
         0,
         1,
         {{0, {120, 25, 0, 500}}, {1, {180, 25, 0, 200}}, {2, {50, 25, 0, 200}}}},
        {BossType::Minotaurus,
         250,
         {750, 100, 0, 1500},
         {50, 25, 0, 300},
         3,
         3,
         1,
         {{0, {100, 25, 0, 500}}, {8, {1.5f, 0, 0, 99999}}}},
        {BossType::Scorpion,
         350,
         {850, 100, 0, 1500},
         {40, 25, 0, 300},
         8,
         2,
         1.5f,
         {{0, {100, 25, 0, 500}}, {9, {250, 25, 0, 500}}}},
    };
    return rows;
}

}  // namespace

EnemyFactory* EnemyFactory::GetInstance() {
    // Made on the first call, so static initialisers in other source files can use it whatever
    // their order.
    static EnemyFactory instance;
    return &instance;
}

EnemyFactory::EnemyFactory() {
    for (const EnemyRow& row : Enemies) {
        // The constructor takes damage first, then health; that of BossDescriptor below takes them
        // the other way round.
        EnemyDescriptor descriptor(row.type, row.damage, row.health, row.category, row.quest);
        descriptor.maxStamina = row.maxStamina;
        descriptor.staminaToAttack = row.staminaToAttack;
        descriptor.staminaPerSecond = row.staminaPerSecond;
        descriptor.AddChieftainClass(row.chieftain);
        // A kill of this type pays double: the shares rise from the defaults 0.5 and 0.05 to 1 and
        // 0.1.
        if (row.type == EnemyType::DarkEldar) {
            descriptor.experienceFactor = descriptor.scoreFactor = 1.0f;
            descriptor.crystalFactor = 0.1f;
        }
        // If a type had two rows, the later one would replace the earlier one.
        m_descriptors[row.type] = descriptor;
    }
}

const EnemyDescriptor& EnemyFactory::GetDescriptor(EnemyType type) const {
    // Its type is -1, which tells it from a real row, and its list of chieftain classes is empty,
    // so check that before indexing.
    static const EnemyDescriptor none;
    auto found = m_descriptors.find(type);
    return found == m_descriptors.end() ? none : found->second;
}

BossFactory* BossFactory::GetInstance() {
    static BossFactory instance;
    return &instance;
}

BossFactory::BossFactory() {
    for (const BossRow& row : GetBossRows()) {
        // No chieftain class is added for a boss, and the reward shares keep their defaults.
        BossDescriptor descriptor(row.type, row.killDistance, row.health, row.damage);
        descriptor.maxStamina = row.maxStamina;
        descriptor.staminaToAttack = row.staminaToAttack;
        descriptor.staminaPerSecond = row.staminaPerSecond;
        for (const auto& [key, value] : row.properties) descriptor.properties[BossProperty(key)] = value;
        m_descriptors[row.type] = descriptor;
    }
}

const BossDescriptor& BossFactory::GetDescriptor(BossType type) const {
    // Here bossType is None, and type is -1 rather than BossEnemyType, as the default constructor
    // doesn't set it.
    static const BossDescriptor none;
    auto found = m_descriptors.find(type);
    return found == m_descriptors.end() ? none : found->second;
}

}  // namespace game
