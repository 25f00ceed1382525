/*
 * Defines the gargoyle: his data, his three flight states and his attacks, and registers him when
 * the program starts. GetMove builds the flight from the table and keeps a pointer to it, through
 * which Retreat later sends him off. Until then he changes between Hover and Near whenever a stay
 * is over.
 */
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/EnemyBehaviours.h"
#include "Game/Enemies/Flying/FlyingEnemy.h"
#include "Game/Enemies/Flying/FlyingMove.h"

namespace game {

// The order matters: FlyingMove begins with the lowest value, so Hover must stay first.
enum class GargoyleStateId { Hover, Near, Leave };

// Hovers before the hero, now far and now near, and dives at him. He keeps inside his area, which should
// reach 14 tiles above the ground: a lower one presses him down to the hero.
class Gargoyle : public FlyingEnemy {
public:
    Gargoyle(const EnemyKind& kind, std::unique_ptr<EnemyContext> context)
        : FlyingEnemy(kind, std::move(context), {.radius = 0.2f}) {
        m_hitRangeMod = 3;
    }
    static bool Register();

    Behaviours GetIdle() override { return {new EnableMove(this)}; }
    Behaviours GetMove() override;
    Attacks GetAttacks() override;
    void Retreat() override;
    // The wings break only when he dies, not in a ragdoll for another reason.
    void ValidateBones(const RagdollFlags::Set& flags, RagdollDef&) override {
        if (flags[RagdollFlags::Death]) SafeOutfitChange("BrokenWings");
    }

private:
    // Null until GetMove has run, and Retreat uses it without a check.
    FlyingMove<GargoyleStateId>* m_flight = nullptr;  // Belongs to the move state.
};

namespace {

using enum AnimationCategory;
using enum GargoyleStateId;

// The attack range of 150 covers the whole distance band of Near, 80 to 120, but only the nearer
// half of Hover's, 100 to 200.
const EnemyKind Kind = {
    .type = EnemyType::Gargoyle,
    .alias = "gargoyle",
    .groups = {"air", "levelair1"},
    .objectType = "Enemy::Gargoyle",
    .figure = "gargoyle",
    .settings = "gargoyle",
    .size = {20, 20},
    .outfits = {"", "Outfit_01", "Outfit_02"},
    .attackRange = 150,
    .animations = {{Stand, "gargoyle_battle_idle"},
                   {AnimationCategory::Move, "gargoyle_battle_idle"},
                   {ZoneAttack1, "gargoyle_battle_attack_a", 5, 25},
                   {ZoneAttack2, "gargoyle_battle_attack_b", 4, 25},
                   {Block, "gargoyle_battle_block"},
                   {Hit, "gargoyle_battle_hit"},
                   {AnimationCategory::Ragdoll, "gargoyle_ragdoll"}},
    .zones = {{ZoneName::Middle, 1, ZoneAttack1, "enemy_gargoyle_torso"}},
    .ragdoll = {{ZoneName::Middle, "enemy_gargoyle_torso", 1, 50, 0.2f, {1.5f, -0.5f}, {2, 0.5f}}},
    .hitSound = "goblin_hit",
    .dieSound = "gargoyle_die",
    .tauntSound = "gargoyle_taunt",
};

// Distance, height, stay, velocity x and y, acceleration x and y.
const std::vector<FlyingMove<GargoyleStateId>::State> Flight = {
    {Hover, {{100, 200}, {100, 200}, {1, 5}, {-2.5f, 10}, {-2, 2}, {-15, 10}, {-15, 10}}},
    {Near, {{80, 120}, {100, 150}, {1, 4}, {-2.5f, 10}, {-2, 2}, {-15, 10}, {-15, 10}}},
    {Leave, {{0, 0}, {1000, 1500}, {1, 4}, {0, 0}, {5, 5}, {0, 0}, {1, 1}}},
};

// The first stay in Hover ends in its first frame, so his first full stay is Near, for 1 to 4
// seconds. Leave leads back to itself, so a retreat is never undone when its stay runs out.
GargoyleStateId GetNextState(GargoyleStateId state) {
    if (state == Leave) return Leave;
    return state == Hover ? Near : Hover;
}

}  // namespace

Enemy::Behaviours Gargoyle::GetMove() {
    m_flight = new FlyingMove<GargoyleStateId>(this, Flight, GetNextState, false);
    // EnableAttack gets its turn because the flight's Update returns false.
    return {m_flight, new EnableAttack(true, this)};
}

Enemy::Attacks Gargoyle::GetAttacks() {
    return {new MeleeFromDistance(GetAttackRange(), ZoneAttack1, 0.7f),
            new MeleeFromDistance(GetAttackRange(), ZoneAttack2, 0.7f)};
}

void Gargoyle::Retreat() {
    FlyingEnemy::Retreat();
    // The velocity bounds of Leave are equal, 0 sideways and 5 upwards, so he climbs straight up
    // at a constant speed whatever the acceleration.
    m_flight->SetState(Leave);
    // From here on his area's borders no longer count.
    m_flight->SetFree();
}

bool Gargoyle::Register() {
    return RegisterEnemy<Gargoyle>(Kind);
}
// The variable only serves to make the call at program start. It must stay below Kind, since
// objects in one source file are initialised from top to bottom and Register reads Kind.
static const bool registered = Gargoyle::Register();

}  // namespace game
