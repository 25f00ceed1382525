/*
 * Sets the hero up and answers for where he is, how he looks and how he falls. init lets the base
 * build its part first, then makes the two physics bodies, the states and the animations. GetBody
 * picks the enabled body, and the camera and the box test go by that one, so SwitchBody must
 * always leave one enabled. When he becomes a ragdoll, ValidateBones settles what happens to the
 * sword, and GetRagdollImpulse picks the bone and the push from the attacker, with a table for
 * traps.
 */
#include "Game/Characters/Hero/Character.h"

#include <box2d/b2_body.h>
#include <box2d/b2_collision.h>
#include <box2d/b2_fixture.h>

#include <algorithm>

#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/CharacterStateFactory.h"
#include "Game/Characters/Ragdoll/Ragdoll.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/Products.h"
#include "Game/Enemies/Enemy.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/Trap.h"

namespace game {

namespace {

using Category = CollisionCategory;
// Spacing is not among them; the extra rectangle of the standing body carries that one.
constexpr int WhomHeroMeets = Category::RollingStone | Category::Ground | Category::Enemy |
                              Category::Trigger | Category::Projectile | Category::Pickable;

// The hero's animations, in the order in which they are registered.
struct AnimationRow {
    AnimationCategory category;
    const char* id;
    int hotSpot = 0;      // Frame.
    float hitHeight = 0;  // Points.
};
using enum AnimationCategory;
// A category may have several rows: the three of StandAttack have their hot spots at frames 8, 7
// and 8. A row without a hot spot gets frame 0 and height 0.
constexpr AnimationRow Animations[] = {
    {Stand, "running_stand"},
    {Block, "running_block"},
    {JumpBlock, "running_jump_block"},
    {Hit, "running_hit"},
    {MoveStart, "running_move_start"},
    {MoveEnd, "running_move_end"},
    {Move, "running_move"},
    {HitMove, "running_hit"},
    {Climb5A, "running_climb_5a"},
    {Climb4A, "running_climb_4a"},
    {Climb3A, "running_climb_3a"},
    {Climb2A, "running_climb_2a"},
    {Climb2B, "running_climb_2b"},
    {JumpHit, "running_hit"},
    {Touch, "running_touch"},
    {MoveJump, "running_move_jump"},
    {Jump, "running_jump"},
    {JumpFall, "running_jump_fall"},
    {JumpFallAttack, "running_jump_fall_attack", 4, 50},
    {JumpAttack, "running_jump_attack", 4, 50},
    {Fall, "running_fall"},
    {FallAttack, "running_fall_attack", 4, 50},
    {FallMove, "running_fall_move"},
    {FallMoveSmall, "running_fall_move_small"},
    {Slide, "running_slide"},
    {SlideHit, "running_slide_hit"},
    {AnimationCategory::Ragdoll, "running_ragdoll"},
    {StandUpBack, "running_standup_back"},
    {StandUpFront, "running_standup_front"},
    {BattleIdle, "walking_battle_idle"},
    {Move, "running_move"},
    {StandAttack, "running_stand_attack", 8, 60},
    {StandAttack, "running_stand_attack_b", 7, 50},
    {StandAttack, "running_stand_attack_c", 8, 40},
    {WalkAttack, "walking_attack", 8, 60},
    {WalkAttack, "walking_attack_b", 7, 50},
    {WalkAttack, "walking_attack_c", 8, 40},
    {MoveAttackA, "running_move_attack_a", 1, 50},
    {MoveAttackB, "running_move_attack_b", 1, 50},
};

// How a trap throws him: the bone it takes, and how many joints come off when it kills.
struct TrapRule {
    TrapType type;
    const char* bone;
    int joints = 0;
    float strength = 0;
    float delay = 0;  // Seconds.
};
constexpr TrapRule TrapRules[] = {
    {TrapType::Smasher, "hero_torso", 2, 90, 0.2f},      {TrapType::Saw, "hero_torso", 5, 90, 0.1f},
    {TrapType::RotatingBlades, "hero_ass", 3, 75, 0.2f}, {TrapType::GroundSpears, "hero_torso", 2, 50, 0.2f},
    {TrapType::BearTrap, "hero_ass", 4, 50, 0.2f},
};

// A type without a row, such as ProjectileTrap, gets the torso and no breakable joints.
TrapRule GetTrapRule(TrapType type) {
    for (const TrapRule& rule : TrapRules)
        if (rule.type == type) return rule;
    return {type, "hero_torso"};
}

// Each limit itself falls to the lower bone: 31 gives the head, 30 the torso, 0 hero_ass and -20
// the thigh.
const char* GetBoneByHeight(float aboveMiddle) {
    return aboveMiddle > 30    ? "hero_head"
           : aboveMiddle > 0   ? "hero_torso"
           : aboveMiddle > -20 ? "hero_ass"
                               : "hero_thigh";
}

b2Vec2 GetRandomImpulse(float minX, float maxX, float minY, float maxY) {
    const float x = RandomNumbers::Float(minX, maxX);
    return {x, RandomNumbers::Float(minY, maxY)};
}

}  // namespace

Character::Character() : CharacterBase("hero", false, false) {}

Character::~Character() {
    DestroyImmortalityEffect();
}

bool Character::init() {
    if (!CharacterBase::init()) return false;
    CreateBodies();
    CreateStates();
    RegisterAnimations();
    // At 1920 x 1080 the offset is 384, 288. At 2400 x 1080 it is 480, 288, because the width that
    // counts for the height is capped at 1080 * 16 / 9 = 1920.
    const engine::Size& screen = ScreenUtils::m_winSize;
    // On a long phone he would stand higher and leap out of the picture.
    m_cameraOffset = {0.2f * screen.width, 0.15f * std::min(screen.width, screen.height * 16 / 9)};
    m_runSpeed = 8;
    // The start of the run shows him.
    m_figure->FadeTo(0, 0);
    return true;
}

void Character::CreateBodies() {
    const engine::Size tile = TileMap::m_phxTileSize;
    // The size of the standing figure. SwitchBody does not change it, so GetTrapImpulse finds the
    // same middle while he crouches.
    const engine::Vec2 size = ScreenUtils::PhysicsToScreen({1.5f * tile.width, 3.6f * tile.height});
    setContentSize({size.x, size.y});

    auto normal = std::make_unique<PhxCharacter>();
    // The lower corners are cut, so that he does not catch on the seams of the ground.
    normal->AddBeveledRect(0.75f * tile.width, 1.8f * tile.height, {{2, 0.1f}, {1, 0.1f}},
                           {0.01f * tile.width, 1.85f * tile.height});
    normal->CurrentFixture().friction = 0.01f;
    normal->CurrentFixture().density = 10;
    normal->SetFilter(Category::Hero, WhomHeroMeets);
    // Keeps enemies at arm's length. The last fixture: IsInAABB asks for it.
    normal->AddRect(1.5f * tile.width, 1.8f * tile.height, {0.2f * tile.width, 1.81f * tile.height}, 0);
    // Category and mask are both Spacing, so this shape meets only shapes that carry Spacing
    // themselves. The crouching body has none.
    normal->SetFilter(Category::Spacing, Category::Spacing);
    m_normalBody = std::make_unique<PhxEntity>(PhxEntityType::Hero, this);
    m_normalBody->SetBody(std::move(normal));

    auto crouch = std::make_unique<PhxCharacter>();
    crouch->AddBeveledRect(1.5f * tile.width, 0.6f * tile.height, {{2, 0.3f}, {3, 0.3f}},
                           {0, 0.65f * tile.height});
    crouch->CurrentFixture().friction = 0;
    crouch->SetFilter(Category::Hero, WhomHeroMeets);
    m_crouchBody = std::make_unique<PhxEntity>(PhxEntityType::Hero, this);
    m_crouchBody->SetBody(std::move(crouch));
    // He begins standing. With both bodies enabled, two shapes of the hero would collide with the
    // world at once.
    m_crouchBody->SetEnabled(false);
}

void Character::CreateStates() {
    using enum CharacterStateId;
    // StartGame comes last and is made current without being entered, as AddState does not call
    // OnEnter. Until then the machine has no current state and refuses every transition.
    for (CharacterStateId id : {CharacterStateId::Move, RunningIdle, CharacterStateId::Jump,
                                CharacterStateId::Slide, CharacterStateId::Fall, Climb, CharacterStateId::Hit,
                                CharacterStateId::Death, CharacterStateId::BattleIdle,
                                CharacterStateId::Block, CharacterStateId::Ragdoll, StandingUp, Resurrection})
        m_fsm->AddState(CharacterStateFactory::CreateState(id, this), false);
    m_fsm->AddState(CharacterStateFactory::CreateState(StartGame, this), true);
}

void Character::RegisterAnimations() {
    for (const AnimationRow& row : Animations) AddAnimation(row.category, row.id, row.hotSpot, row.hitHeight);
    // GetRagdollImpulse goes by these zone names when it chooses the bone that an enemy's blow
    // throws.
    AddZone(ZoneName::High, "hero_head", 1.5f, ZoneAttack1);
    AddZone(ZoneName::Middle, "hero_torso", 1.3f, ZoneAttack2);
    AddZone(ZoneName::Low, "hero_ass", 1, ZoneAttack3);
}

// --- Places ---

b2Body* Character::GetBody() {
    // Null until CreateBodies has run.
    if (!m_normalBody) return nullptr;
    b2Body* normal = m_normalBody->GetBody();
    // Once the standing entity has a b2Body, that body's own flag decides. Before that the
    // entity's flag does, and the result is null if he stands.
    const bool standing = normal ? normal->IsEnabled() : m_normalBody->IsEnabled();
    return standing ? normal : m_crouchBody->GetBody();
}

PhxEntity* Character::GetEntity(int selector) const {
    switch (selector) {
        case 0:
            return m_normalBody.get();
        case 1:
            return m_crouchBody.get();
        case 2:
            return GetRagdoll() ? GetRagdoll()->GetEntity() : nullptr;
        default:
            return nullptr;
    }
}

// He goes on from the same place, at the same angle and speed, so a slide neither stops him nor
// moves him. The new body is enabled before the old one is disabled, so there is no moment without
// one. If either entity has no b2Body yet, only the flags change.
void Character::SwitchBody(PhxEntity& from, PhxEntity& to) {
    const b2Body* left = from.GetBody();
    b2Body* taken = to.GetBody();
    to.SetEnabled(true);
    from.SetEnabled(false);
    if (!left || !taken) return;
    to.SetTransform(left->GetPosition(), left->GetAngle());
    taken->SetLinearVelocity(left->GetLinearVelocity());
}

void Character::SwitchToCrouchBody() {
    SwitchBody(*m_normalBody, *m_crouchBody);
}

void Character::SwitchToNormalBody() {
    SwitchBody(*m_crouchBody, *m_normalBody);
}

FTCSprite* Character::GetTorsoPart() {
    // Kept after the first find; while the figure has no such part, each call looks again.
    if (!m_torsoPart) m_torsoPart = m_figure->GetChildByName("hero_torso");
    return m_torsoPart;
}

engine::Vec2 Character::GetFollowPosition() {
    const b2Body* body = GetBody();
    if (GetStateId() == CharacterStateId::Ragdoll || !body) return GetMagnetPosition();
    return ScreenUtils::PhysicsToScreen(body->GetPosition());
}

engine::Vec2 Character::GetMagnetPosition() {
    const FTCSprite* torso = GetTorsoPart();
    return torso ? getPosition() + torso->getPosition() : getPosition();
}

bool Character::IsInAABB(const b2AABB& box) {
    const b2Body* body = GetBody();
    // Box2D puts a new fixture at the head of the list, so for the standing body this is the
    // spacing rectangle, wider than the hero himself. A disabled body has no boxes to ask for,
    // which is why the body must be the enabled one.
    return body && b2TestOverlap(body->GetFixtureList()->GetAABB(0), box);
}

std::unique_ptr<BodyDesc> Character::GetFallDetector() {
    auto description = std::make_unique<PhxSensor>();
    description->m_bodyDef.type = b2_dynamicBody;
    description->m_bodyDef.bullet = true;
    // A rectangle looks the same after every half turn, so ten radians tilt it as 10 - 3 * 3.14 =
    // 0.58 would, about 33 degrees.
    const engine::Size tile = TileMap::m_phxTileSize;
    // A narrow blade before and below his feet, turned by ten radians.
    description->AddRect(0.1f * tile.width, 1.5f * tile.height, {0.4f * tile.width, -0.65f * tile.width}, 10);
    // Enemies, stones and pickables, which his bodies do meet, do not touch this sensor.
    description->SetFilter(Category::Hero, Category::Ground);
    return description;
}

// --- Looks ---

std::shared_ptr<FTCSettings> Character::CreateSettings() {
    return FTCSettings::Load("hero");
}

void Character::CustomizeOutfit(FTCCharacter* figure) {
    for (const auto& [slot, product] : CharacterData::GetInstance()->GetOutfit()) {
        const std::string set =
            Products::GetInstance()->GetItem(product).GetString(ProductProperty::FragmentSet);
        // A product without a fragment set changes nothing on the figure.
        if (!set.empty()) figure->ChangeFragmentsBySet(set);
    }
    // After the sets, because GetOverlays copies the frame that the sword shows at that moment.
    ShowOverlay(CharacterOverlayType::Weapon);
}

std::shared_ptr<OverlaySettings> Character::GetOverlays(CharacterOverlayType type) {
    const FTCSprite* sword = m_figure->GetChildByName("hero_sword");
    // Null for every other type, and for a figure without a sword.
    if (type != CharacterOverlayType::Weapon || !sword) return nullptr;
    auto settings = std::make_shared<OverlaySettings>();
    settings->id = int(type);
    settings->animation = "running_ragdoll";
    // On the back, the hilt behind the shoulder: the picture lies.
    OverlayInfo overlay;
    overlay.part = "hero_torso";
    overlay.offset = {-4, -1};
    overlay.rotation = 80;
    overlay.frameName = sword->GetFrameName();
    settings->AddOverlay(overlay);
    return settings;
}

// --- Ragdoll ---

void Character::ValidateBones(const RagdollFlags::Set& flags, RagdollDef& definition) {
    // Tested first: a sword that is not shown must not drop out of his hand when he dies.
    if (!IsWeaponShown()) {
        definition.RemoveBone("hero_sword");
    } else if (flags[RagdollFlags::Death]) {
        // It falls out of his hand.
        definition.RemoveJoint("hero_sword");
    } else {
        // While he lives, the sword follows the forearm as a bound fragment and has no bone of its
        // own.
        definition.AddBoundFragment("hero_forearm", "hero_sword");
        definition.RemoveBone("hero_sword");
    }
}

// For an enemy's blow the zone chooses the bone, and an impulse from the attacker goes before the
// random one. For a trap it is the other way round: the trap's own impulse comes first, then the
// attacker's. What is left over, such as a blow without an attacker, goes to the base, with the
// bone chosen so far.
b2Vec2 Character::GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone) {
    const std::optional<b2Vec2> supplied =
        attack.attacker ? attack.attacker->GetHitImpulse(attack, killing) : std::nullopt;
    bone = FindBone("hero_torso");
    if (dynamic_cast<const Enemy*>(attack.attacker) && attack.zone) {
        switch (attack.zone->name) {
            case ZoneName::High:
                bone = FindBone("hero_head");
                // value_or evaluates its argument in any case, so random numbers are drawn even
                // when the attacker supplies the impulse.
                return supplied.value_or(GetRandomImpulse(1.5f, 3, 0, 0.5f));
            case ZoneName::Middle:
                return supplied.value_or(GetRandomImpulse(2, 4, 0, 1));
            case ZoneName::Low:
                bone = FindBone("hero_ass");
                // A low blow lifts him more than it pushes him, 2 to 4 up against 0.5 to 2 along;
                // the higher zones do the reverse.
                return supplied.value_or(GetRandomImpulse(0.5f, 2, 2, 4));
            default:
                break;
        }
    }
    if (auto* trap = dynamic_cast<Trap*>(attack.attacker)) {
        if (const std::optional<b2Vec2> impulse = GetTrapImpulse(*trap, killing, bone)) return *impulse;
    }
    return supplied ? *supplied : CharacterBase::GetRagdollImpulse(attack, killing, bone);
}

std::optional<b2Vec2> Character::GetTrapImpulse(Trap& trap, bool killing, RagdollBone*& bone) {
    const TrapRule rule = GetTrapRule(trap.GetType());
    bone = FindBone(rule.bone);
    // Joints come loose only when the trap kills him and a ragdoll exists; a saw then takes 5 of
    // them, with strength 90 after 0.1 seconds.
    if (rule.joints > 0 && killing && GetRagdoll())
        GetRagdoll()->AddBreakableJoints(rule.joints, rule.strength, rule.delay);
    switch (trap.GetType()) {
        case TrapType::Saw:
        case TrapType::RotatingBlades:
            // Never towards the blade: with the trap to his right he gets no push, otherwise 2 to
            // the right.
            return b2Vec2(trap.GetPosition().x > getPositionX() ? 0.0f : 2.0f, 0);
        case TrapType::ProjectileTrap: {
            // Replaces the torso from the rule. With his position at 100 and a height of 200 the
            // middle is 200, so a trap at 190 is 10 below it and takes hero_ass.
            const float middle = getPositionY() + getContentSize().height / 2;
            bone = FindBone(GetBoneByHeight(trap.GetPosition().y - middle));
            // Rising at 12 he is struck down with -5; at 10 or less, or without a body, he is
            // tossed up with 2.
            const bool rising = GetBody() && GetBody()->GetLinearVelocity().y > 10;
            return b2Vec2(RandomNumbers::Integer(0, 2) == 0 ? -3.0f : -4.0f, rising ? -5.0f : 2.0f);
        }
        case TrapType::GroundSpears:
            return b2Vec2(RandomNumbers::Float(-3, -2), -1);
        case TrapType::BearTrap:
            return b2Vec2(RandomNumbers::Float(1, 2), -1);
        // Smasher ends here: its bone and joints are already set, and the caller finds the impulse
        // elsewhere.
        default:
            return std::nullopt;
    }
}

}  // namespace game
