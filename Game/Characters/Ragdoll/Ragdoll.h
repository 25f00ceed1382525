#pragma once

#include <box2d/b2_math.h>

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Base/Counted.h"
#include "Engine/Base/Geometry.h"
#include "Game/Characters/Ragdoll/RagdollDef.h"

class b2Body;
class b2Joint;

namespace game {

class CharacterBase;
class FTCCharacter;
class FTCSprite;
class PhxEntity;
struct AttackData;

// One bone of a built ragdoll: a body, and the parts of the figure that it moves.
class RagdollBone {
public:
    RagdollBone(const std::string& name, std::unique_ptr<PhxEntity> entity, const engine::Vec2& offset,
                FTCSprite* part, bool isRoot);
    ~RagdollBone();

    b2Body* GetBody() const;
    const std::string& GetName() const { return m_name; }

    // The joint to the parent bone breaks after the delay (seconds). Only the first call counts.
    void MakeBreakable(float strength, float delay);
    void AddBreakableJoint(b2Joint* joint, float delay, int strength);
    void Update(float dt);

private:
    friend class Ragdoll;

    struct BreakableJoint {
        b2Joint* joint = nullptr;
        int strength = 0;
        float delay = 0;
        float elapsed = 0;
    };
    struct Fragment {
        FTCSprite* part;
        engine::Vec2 offset;  // From the bone's part, in the reference pose.
        float rotation;       // Against the bone's part, there.
        float boneRotation;   // Of the bone's part, there.
    };

    std::string m_name;
    std::unique_ptr<PhxEntity> m_entity;
    engine::Vec2 m_offset;  // From the middle of the part to the body, in points.
    FTCSprite* m_sprite;
    bool m_isRoot;
    std::vector<Fragment> m_fragments;
    std::vector<std::shared_ptr<BreakableJoint>> m_breakables;
    b2Joint* m_joint = nullptr;
    bool m_breakable = false;
};

// The limp body of a character. While it is built, physics moves the figure's parts instead of an animation.
// Building and ending change bodies: not inside a physics step.
class Ragdoll {
public:
    explicit Ragdoll(CharacterBase* owner);
    ~Ragdoll();

    // Builds it from the pose in which the figure is drawn.
    void CreateRagdoll(const RagdollFlags::Set& flags);
    bool IsActive() const { return !m_bones.empty(); }
    // He is killed as he lies.
    void OnDeath();
    // The dead body fades away; its bones are gone.
    bool IsDisposing() const { return m_disposing; }
    // Back to the animations: the character stands up. Nothing when it is not built. A duration above 0 plays
    // the standing up.
    void EndRagdoll(float duration);
    void DestroyBones();

    // In every frame: the bones move the figure and its owner.
    void UpdateBones(float dt);
    // In every frame after the character's own update: the body that triggers feel follows the torso.
    void UpdateRagdollBody();

    void ApplyImpulseToRagdoll(const AttackData& attack, bool death);
    // That many different bones, drawn at random, come off after the delay (seconds).
    void AddBreakableJoints(int count, float strength, float delay);
    // To a place in physics units.
    void Teleport(const b2Vec2& position);

    // A finger drags the torso.
    void SetRagdollPos(const engine::Vec2& screenPoint);
    void EndRagdollPos();

    // Null when there is no such bone.
    RagdollBone* FindBone(const std::string& name) const;
    RagdollBone* GetTorsoBone() const { return m_torsoBone; }
    PhxEntity* GetEntity() const { return m_ragdollBody.get(); }
    // How much it still moves; below 0.01 it rests.
    float OverralKinematic() const;

    // How far the character's body may be from the torso when the ragdoll ends, in physics units.
    float m_maxDrift = 1;

private:
    void CreateRagdollBody();
    void CreatePose();
    void CreateBones(const RagdollFlags::Set& flags, const RagdollDef& definition);
    void AddBone(const RagdollDef::BoneDef& bone);
    void AddJoint(const RagdollDef::JointDef& joint, bool breakable);
    void TransformBoneToSprite(RagdollBone& bone, const FTCSprite& sprite);
    void FadeDeadBody();
    void PlaceParts(RagdollBone& bone, float dt);

    CharacterBase* m_owner;
    std::map<std::string, std::unique_ptr<RagdollBone>> m_bones;
    RagdollBone* m_torsoBone = nullptr;
    engine::RefPtr<FTCCharacter> m_pose;  // Never shown: stands in the reference pose.
    std::shared_ptr<FTCSettings> m_settings;
    std::unique_ptr<RagdollDef> m_def;
    float m_elapsed = 0;
    RagdollFlags::Set m_flags;
    b2Body* m_body = nullptr;   // The owner's.
    b2Vec2 m_bodyOffset{0, 0};  // From the torso to the owner's body.
    std::vector<b2Joint*> m_joints;
    float m_boneDensity = 1;
    bool m_disposing = false;
    b2Vec2 m_dragVelocity{0, 0};
    std::string m_name;
    std::string m_objectType;
    std::unique_ptr<PhxEntity> m_ragdollBody;
};

}  // namespace game
