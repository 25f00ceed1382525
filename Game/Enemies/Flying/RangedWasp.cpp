/*
 * Builds a flying enemy that hovers at a distance and shoots, and backs off when the hero comes
 * near. GetAttacks makes the one attack and remembers it in m_shot; the flight made by
 * CreateFlight picks a state through GetNextState and switches that attack on or off with it.
 * Wings, hum and the wish to leave come from Wasp.
 */
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/EnemyBehaviours.h"
#include "Game/Enemies/Flying/Wasp.h"
#include "Game/Enemies/Projectile.h"

namespace game {

// It has a name of its own because the large wasp's WaspStateId is in the same namespace, where
// two different enums can't share a name. Kind and Flight can, as they are in unnamed namespaces.
enum class RangedWaspStateId { Hover, BackOff, Leave };

// The small wasp. It keeps its distance and shoots stings; the hero doesn't stop for it.
class RangedWasp : public Wasp {
public:
    RangedWasp(const EnemyKind& kind, std::unique_ptr<EnemyContext> context)
        : Wasp(kind, std::move(context), m_small, m_waspsInRange) {}
    static bool Register();

    Behaviours GetIdle() override { return {new EnableAttack(true, this), CreateHovering()}; }
    Attacks GetAttacks() override;
    bool IsCausingBattleStand() override { return false; }
    bool IsDisableBlocking() override { return true; }

private:
    std::unique_ptr<FlightSteering> CreateFlight() override;
    RangedWaspStateId GetNextState(RangedWaspStateId state);

    // GetAttacks sets it and the flight writes through it without a test, so GetAttacks must have
    // run before the first state is chosen, and the attack must live as long as the flight is
    // updated.
    RangedAttackType* m_shot = nullptr;  // Belongs to the attack state.

    static inline const Breed m_small = {
        .ball = {.radius = 0.5f},
        .torso = "enemy_wasp_s_torso",
        .wingScale = 0.5f,
        .wingOffset = {-2, -2},
        .attackSound = "wasp_shot",
        .idleSound = "wasp_small_idle",
        .travel = 1600,
    };
    static inline std::vector<Wasp*> m_waspsInRange;
};

namespace {

using enum AnimationCategory;
using enum RangedWaspStateId;

const EnemyKind Kind = {
    .type = EnemyType::RangedWasp,
    .alias = "rangedwasp",
    .groups = {"air", "levelair2"},
    .environments = {EnvironmentIndex::Forest, EnvironmentIndex::Swamp},
    .objectType = "Enemy::RangedWasp",
    .figure = "wasp_small",
    .settings = "wasp_small",
    .size = {20, 20},
    .outfits = {"", "Outfit_01", "Outfit_02"},
    .attackRange = 300,
    .animations = {{Stand, "wasp_battle_idle"},
                   {AnimationCategory::Move, "wasp_battle_idle"},
                   {SpecialAttack1, "wasp_battle_attack", 14, 0},
                   {Dumping, "wasp_battle_dumping"},
                   {Hit, "wasp_battle_hit"},
                   {AnimationCategory::Ragdoll, "wasp_ragdoll"}},
    .zones = {{ZoneName::Middle, 1, ZoneAttack1, "enemy_wasp_s_torso"}},
    .ragdoll = {{ZoneName::Middle, "enemy_wasp_s_torso", 2, 30, 0.2f, {0.5f, -0.5f}, {1.5f, 0.5f}}},
    .hitSound = "wasp_hit",
    .dieSound = "wasp_die",
    .tauntSound = "wasp_taunt",
};

// Distance, height, stay, velocity x and y, acceleration x and y.
const std::vector<FlyingMove<RangedWaspStateId>::State> Flight = {
    {Hover, {{100, 250}, {80, 150}, {0.1f, 0.1f}, {-2.5f, 6}, {-2, 2}, {-18, 15}, {-18, 15}}},
    {BackOff, {{150, 200}, {80, 150}, {0.1f, 0.1f}, {0, 12}, {-1, 2}, {0, 5}, {-1, 2}}},
    {Leave, {{-100, -1000}, {1000, 1500}, {0.1f, 0.1f}, {-10, 1}, {0, 10}, {-5, 5}, {-1, 5}}},
};

}  // namespace

Enemy::Attacks RangedWasp::GetAttacks() {
    std::unique_ptr<ProjectileDef> sting =
        std::make_unique<SpearProjectile>("enemy_wasp_s_sting.png", "enemy_wasp_s_ass_04", b2Vec2(0.3f, 0.3f),
                                          b2Vec2(-0.3f, 0), 180, 15, 0.01f);
    m_shot = new RangedAttackType(this, sting, 50, 150, SpecialAttack1);
    return {m_shot};
}

std::unique_ptr<FlightSteering> RangedWasp::CreateFlight() {
    return std::make_unique<FlyingMove<RangedWaspStateId>>(
        this, Flight,
        [this](RangedWaspStateId state) {
            // The shot follows the new state, not the old one: it is enabled in Hover alone, and
            // goes off in the same step in which the wasp begins to back off or leave.
            const RangedWaspStateId next = GetNextState(state);
            m_shot->m_enabled = next == Hover;
            return next;
        },
        true);
}

// Leave is final, even if WantsToLeave should later say no. Otherwise a lead of 99 or less, also a
// negative one, means BackOff. Its distances of 150 to 200 lie beyond that limit, so a wasp that
// has reached them hovers again.
RangedWaspStateId RangedWasp::GetNextState(RangedWaspStateId state) {
    if (WantsToLeave() || state == Leave) return Leave;
    return GetLead().x < 100 ? BackOff : Hover;
}

bool RangedWasp::Register() {
    return RegisterEnemy<RangedWasp>(Kind);
}
// Kind must stay above this line, since such objects are initialised from top to bottom within a
// file.
static const bool registered = RangedWasp::Register();

}  // namespace game
