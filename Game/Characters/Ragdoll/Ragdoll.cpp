/*
 * Turns a character into jointed physics bodies and lets them move its drawn parts. CreateRagdoll
 * builds bones and joints in a reference pose, then moves the bodies to the drawn pose. From then
 * on UpdateBones places the parts from the bodies and carries the owner along with the torso.
 * EndRagdoll hands over to the standing-up state, while FadeDeadBody takes over for a dead
 * character at rest. A set torso bone is the sign that the ragdoll is built: UpdateBones,
 * EndRagdoll and Teleport do nothing without it.
 */
#include "Game/Characters/Ragdoll/Ragdoll.h"

#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_revolute_joint.h>
#include <box2d/b2_world.h>

#include <set>

#include "Engine/Actions/Action.h"
#include "Engine/Base/Log.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/CharacterBase.h"
#include "Game/Characters/Ragdoll/PhxBone.h"
#include "Game/Characters/Ragdoll/StandingUp.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Core/World/PhxEntity.h"

namespace game {

namespace {

constexpr float BreakDelay = 0.2f;
constexpr int BreakStrength = 80;
constexpr float RestMeasure = 0.01f;
constexpr float DisposeTime = 2;

b2Vec2 ToPhysics(const engine::Vec2& point) {
    return ScreenUtils::ScreenToPhysics(point);
}

// From the part's anchor to the middle of the bone's body, before any rotation.
engine::Vec2 GetBodyOffset(const FTCSprite& part, const engine::Vec2& boneOffset) {
    // An anchor at the left middle (0, 0.5) of an unscaled 40 by 10 part gives (20, 0), to which
    // the bone's own offset is added.
    const engine::Vec2 anchor = part.getAnchorPoint();
    const engine::Size size = part.getContentSize();
    return engine::Vec2((0.5f - anchor.x) * size.width * part.getScaleX(),
                        (0.5f - anchor.y) * size.height * part.getScaleY()) +
           boneOffset;
}

void SetVelocity(b2Body& body, const b2Vec2& velocity) {
    if (body.GetType() != b2_staticBody) body.SetLinearVelocity(velocity);
}

}  // namespace

// --- RagdollBone ---

RagdollBone::RagdollBone(const std::string& name, std::unique_ptr<PhxEntity> entity,
                         const engine::Vec2& offset, FTCSprite* part, bool isRoot)
    : m_name(name), m_entity(std::move(entity)), m_offset(offset), m_sprite(part), m_isRoot(isRoot) {}

// Defined here because the header only declares PhxEntity, and the unique_ptr needs the whole type
// to delete it.
RagdollBone::~RagdollBone() = default;

b2Body* RagdollBone::GetBody() const {
    return m_entity->GetBody();
}

// Must come after AddJoint. A bone that has no joint to a parent, or whose joint has broken, is
// left alone.
void RagdollBone::MakeBreakable(float strength, float delay) {
    if (!m_joint || m_breakable) return;
    AddBreakableJoint(m_joint, delay, int(strength));
    m_breakable = true;
}

void RagdollBone::AddBreakableJoint(b2Joint* joint, float delay, int strength) {
    m_breakables.push_back(std::make_shared<BreakableJoint>(BreakableJoint{joint, strength, delay, 0}));
}

// PlaceParts calls this once a frame. With a delay of 0.2 and frames of 0.1 seconds the joint goes
// in the second frame. Box2D can't destroy a joint during a step, so this must run outside one.
void RagdollBone::Update(float dt) {
    for (const auto& breakable : m_breakables) {
        if (!breakable->joint) continue;
        breakable->elapsed += dt;
        if (breakable->elapsed < breakable->delay) continue;
        GameWorld::m_game_world->DestroyJoint(breakable->joint);
        // The joint is gone now, so no pointer to it may stay behind for MakeBreakable or the next
        // Update.
        if (m_joint == breakable->joint) m_joint = nullptr;
        breakable->joint = nullptr;
    }
}

// --- Building ---

Ragdoll::Ragdoll(CharacterBase* owner)
    : m_owner(owner),
      m_settings(owner->CreateSettings()),
      m_def(m_settings ? std::make_unique<RagdollDef>(*m_settings) : std::make_unique<RagdollDef>()),
      m_name(owner->m_name),
      m_objectType(owner->GetObjectType()) {
    // m_def is made from m_settings, so m_settings must stay declared before it in the class.
    CreateRagdollBody();
}

Ragdoll::~Ragdoll() {
    DestroyBones();
}

void Ragdoll::CreateRagdollBody() {
    m_ragdollBody = std::make_unique<PhxEntity>(PhxEntityType::Sensor, m_owner);
    auto description = std::make_unique<PhxSensor>();
    description->m_bodyDef.type = b2_dynamicBody;
    description->m_bodyDef.bullet = true;
    description->AddRect(0.15f, 0.15f, {0, 0}, 0);
    description->SetFilter(m_owner->m_isEnemy ? CollisionCategory::Enemy : CollisionCategory::Hero,
                           CollisionCategory::Trigger);
    m_ragdollBody->SetBody(std::move(description));
}

// Puts the pose figure into frame 0 of a ragdoll animation. Without an animation or a cached
// figure m_pose stays null, and CreateRagdoll then builds nothing.
void Ragdoll::CreatePose() {
    const CharacterAnimationPtr animation = m_owner->GetRandomAnimation(AnimationCategory::Ragdoll);
    m_pose = animation ? FTCCharacterCache::CharacterFromCache(m_objectType, m_name,
                                                               FTCCharacterCache::Binary, m_settings)
                       : nullptr;
    if (!m_pose) {
        engine::logOnce("%s has no reference pose for a ragdoll", m_objectType.c_str());
        return;
    }
    m_pose->PlayAnimation(animation->id, 0, 0);
    m_pose->PlayFrame(0, animation->id);
}

// Call it only while no bones exist. AddBone skips a name that is already there, so m_torsoBone
// would stay null and the build would end in DestroyBones.
void Ragdoll::CreateRagdoll(const RagdollFlags::Set& flags) {
    if (!m_pose) CreatePose();
    m_body = m_owner->GetBody();
    if (!m_pose || !m_body) return;
    RagdollDef definition = *m_def;
    m_pose->setScaleX(m_owner->getScaleX());
    m_flags = flags;
    m_elapsed = 0;
    m_torsoBone = nullptr;
    m_joints.clear();
    m_owner->ValidateBones(flags, definition);
    CreateBones(flags, definition);

    // The joints were made in the reference pose. Now the bones go to where the figure is drawn.
    for (const auto& [name, bone] : m_bones) {
        // Box2D took each joint's zero angle from the reference pose, so turning the bodies now
        // does not shift the limits.
        TransformBoneToSprite(*bone, *bone->m_sprite);
        b2Body* body = bone->GetBody();
        SetVelocity(*body, m_body->GetLinearVelocity());
        if (body->GetType() != b2_staticBody) body->SetAngularVelocity(m_body->GetAngularVelocity());
    }
    if (m_torsoBone) {
        // Measured once the bones stand in the drawn pose. With the body at (5, 1) and the torso
        // at (4.8, 1.5) it is (0.2, -0.5).
        m_bodyOffset = m_body->GetPosition() - m_torsoBone->GetBody()->GetPosition();
    } else {
        engine::logOnce("%s has no torso bone", m_objectType.c_str());
        DestroyBones();
    }
}

void Ragdoll::CreateBones(const RagdollFlags::Set& flags, const RagdollDef& definition) {
    // All bones come first, since AddJoint looks both ends up by name. A joint is weak only if the
    // build is for a death and the joint itself asks for it.
    for (const RagdollDef::BoneDef& bone : definition.bones) AddBone(bone);
    for (const RagdollDef::JointDef& joint : definition.joints)
        AddJoint(joint, flags[RagdollFlags::Death] && joint.flags[BoneFlags::BreakOnDead]);
}

void Ragdoll::AddBone(const RagdollDef::BoneDef& definition) {
    // The bone needs its part in both figures: the drawn one to move, the pose to measure from.
    // When it is skipped, AddJoint drops the joints that name it.
    FTCSprite* part = m_owner->m_figure->GetChildByName(definition.name);
    const FTCSprite* posePart = m_pose->GetChildByName(definition.name);
    if (!part || !posePart) {
        engine::logOnce("%s has no part for the bone %s", m_objectType.c_str(), definition.name.c_str());
        return;
    }
    if (m_bones.contains(definition.name)) return;

    const engine::Size size = ScreenUtils::ScreenToPhysics(part->getContentSize());
    // A part of 0.4 by 0.2 physics units with a scale of (0.5, 1) gives halves of (0.1, 0.1).
    const b2Vec2 halfSize(size.width * definition.scale.x * 0.5f, size.height * definition.scale.y * 0.5f);
    auto entity = std::make_unique<PhxEntity>(PhxEntityType::Bone, m_owner);
    // The mask leaves out Bone, so bones pass through each other and meet only ground and trap
    // parts.
    entity->SetBody(std::make_unique<PhxBone>(halfSize, m_boneDensity, CollisionCategory::Bone,
                                              CollisionCategory::Ground | CollisionCategory::TrapPart,
                                              b2Vec2(0, 0)));
    engine::Vec2 offset = definition.offset;
    if (m_owner->getScaleX() < 0) offset.x = -offset.x;
    auto owned =
        std::make_unique<RagdollBone>(definition.name, std::move(entity), offset, part, definition.isRoot);
    // Stays valid after the move, since the map owns the bone through a pointer. m_torsoBone
    // relies on the same.
    RagdollBone& bone = *owned;
    m_bones.emplace(definition.name, std::move(owned));
    TransformBoneToSprite(bone, *posePart);

    for (const std::string& name : definition.fragments) {
        FTCSprite* fragment = m_owner->m_figure->GetChildByName(name);
        const FTCSprite* poseFragment = m_pose->GetChildByName(name);
        if (!fragment || !poseFragment) continue;
        bone.m_fragments.push_back({fragment, poseFragment->getPosition() - posePart->getPosition(),
                                    poseFragment->getRotation() - posePart->getRotation(),
                                    posePart->getRotation()});
    }
    if (definition.isRoot) m_torsoBone = &bone;
}

// Sprite degrees and body angles run in opposite directions, hence the minus signs. PlaceParts is
// the inverse, so a change to one needs its counterpart in the other.
void Ragdoll::TransformBoneToSprite(RagdollBone& bone, const FTCSprite& sprite) {
    b2Body* body = bone.GetBody();
    if (!body) return;
    float rotation = sprite.getRotation();
    engine::Vec2 place =
        sprite.getPosition() +
        GetBodyOffset(sprite, bone.m_offset).rotatedAbout({}, -ScreenUtils::degToRad(rotation));
    if (m_owner->getScaleX() < 0) {
        // A flipped figure is mirrored in x: a part at 30 degrees gets 150, so the body's angle is
        // -150 degrees.
        place.x = -place.x;
        rotation = 180 - rotation;
    }
    body->SetTransform(ToPhysics(place + m_owner->getPosition()), -ScreenUtils::degToRad(rotation));
}

void Ragdoll::AddJoint(const RagdollDef::JointDef& definition, bool breakable) {
    RagdollBone* parent = FindBone(definition.parent);
    RagdollBone* child = FindBone(definition.child);
    if (!parent || !child) return;

    const bool flipped = m_owner->getScaleX() < 0;
    const bool mirrored = m_owner->m_isEnemy ? m_owner->getScaleX() > 0 : flipped;
    const FTCSprite* posePart = m_pose->GetChildByName(definition.child);
    const engine::Size size = posePart->getContentSize();
    // From the middle of the part to its anchor, so that the joint sits where the part turns. For
    // a 40 by 10 part anchored at (0, 5) that is (-20, 0) in points.
    b2Vec2 toAnchor =
        ToPhysics(posePart->getAnchorPointInPoints() - engine::Vec2(size.width / 2, size.height / 2));
    if (flipped) toAnchor.x = -toAnchor.x;

    b2RevoluteJointDef joint;
    // Initialize also records the present angle between the two bodies as zero, so both must still
    // stand in the reference pose here.
    joint.Initialize(parent->GetBody(), child->GetBody(),
                     child->GetBody()->GetWorldCenter() - ToPhysics(child->m_offset) + toAnchor);
    joint.enableLimit = true;
    // Mirroring swaps the limits and their signs, which keeps the lower one below the upper: -0.5
    // to 1.2 becomes -1.2 to 0.5. For enemies the positive scale is the mirrored one.
    joint.lowerAngle = mirrored ? -definition.upperAngle : definition.lowerAngle;
    joint.upperAngle = mirrored ? -definition.lowerAngle : definition.upperAngle;
    // A motor that wants to stand still is the joint's friction.
    joint.enableMotor = definition.torque > 0;
    joint.maxMotorTorque = definition.torque;
    joint.collideConnected = false;
    joint.userData.pointer = reinterpret_cast<uintptr_t>(this);
    child->m_joint = GameWorld::m_game_world->CreateJoint(&joint);
    m_joints.push_back(child->m_joint);
    if (breakable) child->MakeBreakable(BreakStrength, BreakDelay);
}

void Ragdoll::OnDeath() {
    // Bones and joints stay as they are, since CreateBones chose which joints break. The count
    // towards DisposeTime starts anew.
    m_flags.set(RagdollFlags::Death);
    m_elapsed = 0;
}

// --- Every frame ---

float Ragdoll::OverralKinematic() const {
    // The squared speed of the last bone by name, divided by the number of bones. With 10 bones
    // and a speed of 0.3 it is 0.09 / 10 = 0.009, just under RestMeasure.
    if (m_bones.empty()) return 0;
    return m_bones.rbegin()->second->GetBody()->GetLinearVelocity().LengthSquared() / float(m_bones.size());
}

void Ragdoll::UpdateBones(float dt) {
    if (!m_torsoBone) return;
    FTCCharacter& figure = *m_owner->m_figure;
    b2Body* torso = m_torsoBone->GetBody();
    if (m_flags[RagdollFlags::Drag] && !m_owner->m_isDead) SetVelocity(*torso, m_dragVelocity);
    if (m_flags[RagdollFlags::Death] && m_owner->m_isDead && OverralKinematic() < RestMeasure) {
        if (m_elapsed > DisposeTime && !m_disposing) FadeDeadBody();
        figure.UpdateOverlays();
    }
    // From here the actions of the fade move the parts, and PlaceParts would put them back on the
    // bones.
    if (m_disposing) return;

    // PlaceParts shows again what a bone moves, so a part bound to no bone stays hidden.
    for (const auto& [name, part] : figure.GetParts()) part->setVisible(false);
    for (const auto& [name, bone] : m_bones) PlaceParts(*bone, dt);
    figure.UpdateOverlays();

    // Only x follows the torso, while the body keeps its own height. With an offset of 0.2 and the
    // torso at x = 7 the body goes to 7.2.
    m_body->SetTransform({torso->GetPosition().x + m_bodyOffset.x, m_body->GetPosition().y}, 0);
    SetVelocity(*m_body, torso->GetLinearVelocity());
    m_owner->setPosition(ScreenUtils::PhysicsToScreen(m_body->GetPosition()));
    m_elapsed += dt;
}

void Ragdoll::PlaceParts(RagdollBone& bone, float dt) {
    engine::Vec2 place = ScreenUtils::PhysicsToScreen(bone.GetBody()->GetPosition());
    engine::Vec2 origin = m_owner->getPosition();
    float angle = bone.GetBody()->GetAngle();
    if (m_owner->getScaleX() < 0) {
        // Undoes the mirroring: a body at -150 degrees gives 180 + 150 = 330, and the part is set
        // to -330, which is the same as its first 30.
        angle = engine::Pi - angle;
        place.x = -place.x;
        origin.x = -origin.x;
    }
    FTCSprite& part = *bone.m_sprite;
    part.setPosition(place - origin - GetBodyOffset(part, bone.m_offset).rotatedAbout({}, angle));
    part.setRotation(ScreenUtils::radToDeg(-angle));
    part.setVisible(true);
    bone.Update(dt);
    for (const RagdollBone::Fragment& fragment : bone.m_fragments) {
        // How far the bone has turned since the reference pose. A part that stood at 30 degrees
        // there and stands so again has the angle -30, so the turn is 0 and the offset is used
        // unchanged.
        const float turn = angle + ScreenUtils::degToRad(fragment.boneRotation);
        fragment.part->setPosition(part.getPosition() + fragment.offset.rotatedAbout({}, turn));
        fragment.part->setRotation(part.getRotation() + fragment.rotation);
        fragment.part->setVisible(true);
    }
}

void Ragdoll::FadeDeadBody() {
    // A part that two bones move sinks once.
    std::set<FTCSprite*> parts;
    for (const auto& [name, bone] : m_bones) {
        parts.insert(bone->m_sprite);
        for (const RagdollBone::Fragment& fragment : bone->m_fragments) parts.insert(fragment.part);
    }
    for (FTCSprite* part : parts) {
        const float height = part->getContentSize().height;
        part->runAction(engine::together(
            {engine::fadeOut(3), engine::easeIn(engine::moveBy(10, engine::Vec2(0, -height)), 2)}));
    }
    // Keeps UpdateBones from starting the fade a second time.
    m_disposing = true;
    m_owner->OnStartDisposing();
}

void Ragdoll::UpdateRagdollBody() {
    const bool follows = m_torsoBone && m_owner->GetStateId() == CharacterStateId::Ragdoll;
    // Outside the ragdoll state the sensor is off, even if a torso still exists.
    if (m_ragdollBody->IsEnabled() != follows) m_ragdollBody->SetEnabled(follows);
    if (follows) m_ragdollBody->SetTransform(m_torsoBone->GetBody()->GetPosition(), 0);
}

// --- From outside ---

void Ragdoll::ApplyImpulseToRagdoll(const AttackData& attack, bool death) {
    RagdollBone* bone = m_torsoBone;
    b2Vec2 impulse = m_owner->GetRagdollImpulse(attack, death, bone);
    // The impulse is taken as meant for a target on the attacker's right. For one on the left (3,
    // 1) becomes (-3, 1).
    if (attack.target && attack.attacker && attack.target->getPositionX() < attack.attacker->GetPosition().x)
        impulse.x = -impulse.x;
    impulse = m_owner->ApplyFactorToRagdollImpulse(attack, impulse);
    impulse = m_owner->ValidateRagdollImpulse(attack, impulse);
    if (!bone) return;

    b2Body* body = bone->GetBody();
    if (body->GetType() != b2_dynamicBody) return;
    // Somewhere on the bone, so that no two falls are alike.
    const b2Vec2 half = body->GetFixtureList()->GetAABB(0).GetExtents();
    const b2Vec2 point(RandomNumbers::Float(-half.x, half.x), RandomNumbers::Float(-half.y, half.y));
    body->ApplyLinearImpulse(impulse, body->GetWorldCenter() + point, true);
    // An impulse of (3, 4) has the length 5 and gives a spin of 0.5, one way or the other at
    // random.
    const float spin = impulse.Length() / 10;
    body->ApplyAngularImpulse(RandomNumbers::Integer(0, 100) < 50 ? -spin : spin, true);
}

void Ragdoll::AddBreakableJoints(int count, float strength, float delay) {
    // The numbers are positions in m_bones, which is sorted by name.
    std::vector<int> chosen = RandomNumbers::Integers(count, 0, int(m_bones.size()));
    const std::set<int> indices(chosen.begin(), chosen.end());
    // More than there are: only the first bone.
    const bool tooMany = count > int(m_bones.size());
    int index = 0;
    for (const auto& [name, bone] : m_bones) {
        if (tooMany ? index == 0 : indices.contains(index)) bone->MakeBreakable(strength, delay);
        ++index;
    }
}

void Ragdoll::SetRagdollPos(const engine::Vec2&) {
    // A dragged torso is held where it is.
    m_dragVelocity.SetZero();
}

void Ragdoll::EndRagdollPos() {
    m_dragVelocity.SetZero();
}

void Ragdoll::EndRagdoll(float duration) {
    if (!m_torsoBone) return;
    // The next animation begins from how the character lies.
    m_owner->m_figure->SetInterpolationFromCurrent();
    const b2Vec2 torso = m_torsoBone->GetBody()->GetPosition();
    // The height may have drifted, as UpdateBones carries only x along. With the torso at (7, 3),
    // an offset of (0.2, -0.5) and the body at (7.2, 1) the distance is about 2, so the body goes
    // to (7.2, 2.5).
    if (b2Distance(m_body->GetPosition(), torso) > m_maxDrift) m_body->SetTransform(torso + m_bodyOffset, 0);
    auto data = std::make_shared<StandingUpData>();
    // Must be read before DestroyBones frees the bone.
    data->sprite = m_torsoBone->m_sprite;
    data->duration = duration;
    DestroyBones();
    m_owner->TransitTo(CharacterStateId::StandingUp, data);
}

void Ragdoll::Teleport(const b2Vec2& position) {
    if (!m_torsoBone) return;
    // The owner's body belongs at the torso plus the offset, so the torso goes to the position
    // minus the offset. For (10, 1), an offset of (0.2, -0.5) and a torso at (4, 1.5) the shift is
    // (5.8, 0).
    const b2Vec2 shift = position - m_torsoBone->GetBody()->GetPosition() - m_bodyOffset;
    m_body->SetTransform(position, 0);
    m_owner->setPosition(ScreenUtils::PhysicsToScreen(position));
    for (const auto& [name, bone] : m_bones)
        bone->GetBody()->SetTransform(bone->GetBody()->GetPosition() + shift, 0);
}

void Ragdoll::DestroyBones() {
    // The torso points into m_bones and must not outlive them. The joints need no call of their
    // own, as Box2D destroys them with their bodies. Dropping the pose makes the next build fetch
    // a new one.
    m_torsoBone = nullptr;
    m_joints.clear();
    m_bones.clear();
    m_pose = nullptr;
}

RagdollBone* Ragdoll::FindBone(const std::string& name) const {
    auto found = m_bones.find(name);
    return found == m_bones.end() ? nullptr : found->second.get();
}

}  // namespace game
