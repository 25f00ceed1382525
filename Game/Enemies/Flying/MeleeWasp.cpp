/*
 * Builds a flying enemy that stings at close quarters, from a record of its data, a table of
 * flight states and a function that picks the next state. Wasp::init calls CreateFlight, which
 * hands the table and GetNextState to a FlyingMove; Wasp::UpdateObject then updates that flight,
 * except while the wasp is hit or dead. Each choice rests on the wasp's place as seen from the
 * hero, on its wish to leave and on other enemies in its way.
 */
#include <box2d/b2_collision.h>

#include <algorithm>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/EnemyBehaviours.h"
#include "Game/Enemies/Flying/Wasp.h"

namespace game {

enum class WaspStateId { Hover, Approach, Strike, Overtake, Leave };

namespace {

// Whoever slides or leaps out of its way is not stung, however near the wasp is.
class Sting : public MeleeAttackType {
public:
    Sting() : MeleeAttackType(70, AnimationCategory::None) {}

    // Returns whether the target touches a box that reaches 0.5 physics units each way from the
    // sting. The x offset is multiplied by the scale, so it turns with a mirrored wasp: at (400,
    // 200) with scale 1 the sting is at (342, 185), with scale -1 at (458, 185).
    bool OnBeforeHit(const AttackDataPtr& attack) override {
        const auto* wasp = static_cast<const Enemy*>(attack->attacker);
        // Where the sting is at the blow, in points. The figure takes that pose only after this.
        const engine::Vec2 offset(-58 * wasp->getScaleX(), -15);
        const b2Vec2 middle = ScreenUtils::ScreenToPhysics(wasp->getPosition() + offset);
        const b2Vec2 reach(0.5f, 0.5f);  // Physics units.
        return static_cast<Character*>(attack->target)->IsInAABB({middle - reach, middle + reach});
    }
};

}  // namespace

// The large wasp. It comes down before the hero's face to sting him, and races ahead when he has passed it.
class MeleeWasp : public Wasp {
public:
    MeleeWasp(const EnemyKind& kind, std::unique_ptr<EnemyContext> context)
        : Wasp(kind, std::move(context), m_large, m_waspsInRange) {}
    static bool Register();

    engine::Vec2 GetRangePivotOffset() override { return {0, -50}; }
    Behaviours GetIdle() override {
        return {new EnableAttack(true, this), new EnableBlock(this), CreateHovering()};
    }
    Attacks GetAttacks() override { return {new Sting}; }

private:
    std::unique_ptr<FlightSteering> CreateFlight() override;
    WaspStateId GetNextState(WaspStateId state);
    // Another enemy is close to it, on the hero's side.
    bool IsCrowded() const;

    static inline const Breed m_large = {
        .ball = {.radius = 0.4f, .density = 3},
        .torso = "enemy_wasp_torso",
        .attackSound = "wasp_attack",
        .idleSound = "wasp_idle",
        .travel = 1200,
    };
    static inline std::vector<Wasp*> m_waspsInRange;
};

namespace {

using enum AnimationCategory;
using enum WaspStateId;

const EnemyKind Kind = {
    .type = EnemyType::MeleeWasp,
    .alias = "meleewasp",
    .groups = {"air", "levelair3"},
    .environments = {EnvironmentIndex::Forest, EnvironmentIndex::Swamp},
    .minDistance = 50,
    .objectType = "Enemy::MeleeWasp",
    .figure = "wasp_big",
    .settings = "wasp_big",
    .size = {50, 30},
    .outfits = {"", "Outfit_01", "Outfit_02"},
    .attackRange = 80,
    .animations = {{AnimationCategory::Move, "wasp_battle_idle_a"},
                   {AnimationCategory::Move, "wasp_battle_idle_b"},
                   {AnimationCategory::Move, "wasp_battle_idle_c"},
                   {ZoneAttack1, "wasp_battle_attack", 14, 25},
                   {Block, "wasp_battle_block"},
                   {Dumping, "wasp_battle_dumping"},
                   {Hit, "wasp_battle_hit"},
                   {AnimationCategory::Ragdoll, "wasp_ragdoll"}},
    .zones = {{ZoneName::Middle, 1, ZoneAttack1, "enemy_wasp_torso"}},
    .ragdoll = {{ZoneName::Middle, "enemy_wasp_torso", 4, 30, 0.2f, {1.5f, -1}, {5, 1.5f}}},
    .hitSound = "wasp_hit",
    .dieSound = "wasp_die",
    .tauntSound = "wasp_taunt",
};

// Distance, height, stay, velocity x and y, acceleration x and y.
const std::vector<FlyingMove<WaspStateId>::State> Flight = {
    {Hover, {{150, 250}, {110, 160}, {0.1f, 0.1f}, {-1.5f, 5}, {-1, 1}, {-15, 10}, {-15, 10}}},
    {Approach, {{70, 120}, {80, 110}, {0.1f, 0.1f}, {-2, 5}, {-4, 5}, {-5, 3}, {-5, 10}}},
    {Strike, {{60, 60}, {80, 85}, {0.1f, 0.1f}, {-0.7f, 0.7f}, {-0.8f, 1.5f}, {-0.9f, 0.9f}, {-1, 2}}},
    {Overtake, {{100, 150}, {100, 150}, {0.1f, 0.1f}, {0, 12}, {-1, 2}, {0, 5}, {-1, 2}}},
    {Leave, {{-100, -1000}, {1000, 1500}, {0.1f, 0.1f}, {-10, 1}, {0, 10}, {-5, 5}, {-1, 5}}},
};

// The position is the rectangle's origin, not its middle. Two enemies with a content size of 50 by
// 30 overlap while they are less than 100 apart in x and 60 in y.
engine::Rect GetElbowRoom(const Enemy& enemy) {
    const engine::Size size = enemy.getContentSize();
    return {enemy.getPositionX(), enemy.getPositionY(), 2 * size.width, 2 * size.height};
}

}  // namespace

std::unique_ptr<FlightSteering> MeleeWasp::CreateFlight() {
    return std::make_unique<FlyingMove<WaspStateId>>(
        this, Flight, [this](WaspStateId state) { return GetNextState(state); }, true);
}

// The order of the tests matters. Leave comes first and has no way back; crowding comes next and
// breaks off even a strike. Otherwise a wasp that hovers at a lead of (250, 130) approaches,
// strikes at (90, 75), and overtakes once it strikes with a lead below 0.
WaspStateId MeleeWasp::GetNextState(WaspStateId state) {
    if (WantsToLeave() || state == Leave) return Leave;
    if (IsCrowded()) return Hover;
    const engine::Vec2 lead = GetLead();
    if (state == Hover && lead.x < 300) return Approach;
    // Up to 80 above the ground, where Approach may end. The hero's feet sink into it by a hair.
    if (state == Approach && lead.x < 100 && lead.y > 30 && lead.y < 81) return Strike;
    // These limits are wider than those that begin a strike, so that the wasp doesn't waver at the
    // edge: at a lead of 105 a striking wasp goes on, while an approaching one doesn't strike yet.
    if (state == Strike && (lead.x > 110 || lead.y > 150)) return Approach;
    if (lead.x < 0) return Overtake;
    // From 0 to 50 it keeps racing, so that it is clear of the hero before it hovers again.
    if (state == Overtake && lead.x > 50) return Hover;
    return state;
}

// The hero's x is the wasp's own less its lead: at 500 with a lead of 200 he is at 300, and a
// living enemy at 420 counts if the rectangles overlap. The strict comparison leaves out the wasp
// itself. Once the hero has passed, nothing fits between the bounds and the answer is false.
bool MeleeWasp::IsCrowded() const {
    const float x = getPositionX(), heroX = x - GetLead().x;
    return std::ranges::any_of(EnemyController::GetInstance()->GetEnemies(), [&](const Enemy* other) {
        const bool between = heroX < other->getPositionX() && other->getPositionX() < x;
        return between && !other->IsDead() && GetElbowRoom(*this).intersects(GetElbowRoom(*other));
    });
}

bool MeleeWasp::Register() {
    return RegisterEnemy<MeleeWasp>(Kind);
}
static const bool registered = MeleeWasp::Register();

}  // namespace game
