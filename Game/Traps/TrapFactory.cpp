/*
 * Holds the damage and extra figures of each listed trap type in one table, built with the single
 * factory on first use and then only read through GetDescriptor.
 */
#include "Game/Traps/TrapFactory.h"

namespace game {

namespace {

constexpr ValueStat Blade{25, 5, 25, 50}, Weight{30, 5, 30, 100}, Harmless{0, 0, 0, 99999};

// Damage by the trap's level: base, per level, minimum, maximum.
constexpr struct {
    TrapType type;
    ValueStat damage;
} Traps[] = {
    {TrapType::Smasher, Weight},       {TrapType::Saw, Blade},
    {TrapType::RotatingBlades, Blade}, {TrapType::RollingStone, Weight},
    {TrapType::ProjectileTrap, Blade}, {TrapType::GroundSpears, Blade},
    {TrapType::BearTrap, Blade},       {TrapType::FallingTrunk, Weight},
    {TrapType::RotatingSaw, Blade},    {TrapType::Spear, {5, 2, 5, 10}},
    {TrapType::TrapTrigger, Harmless}, {TrapType::Teleport, Harmless},
    {TrapType::MovingSaw, Blade},
};

}  // namespace

TrapFactory* TrapFactory::GetInstance() {
    // Built at the first call, because kinds register themselves from static initialisers of other
    // files, whose order is not fixed.
    static TrapFactory instance;
    return &instance;
}

TrapFactory::TrapFactory() {
    for (const auto& row : Traps) m_descriptors[row.type] = {row.type, row.damage, {}};
    // These follow the loop, which replaces whole descriptors. Eight steps of -0.075 take 2.5 down
    // to the floor of 1.9.
    m_descriptors[TrapType::RotatingBlades].properties[TrapProperty::TurnTime] = {2.5f, -0.075f, 1.9f, 99999};
    m_descriptors[TrapType::RotatingSaw].properties[TrapProperty::SpeedFactor] = {1.5f, 0.05f, 0, 2.5f};
}

}  // namespace game
