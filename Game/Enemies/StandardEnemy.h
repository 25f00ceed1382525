#pragma once

#include <string>
#include <vector>

#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/EnemyFactory.h"
#include "Game/Enemies/EnemyPlacer.h"

namespace game {

// How the ragdoll takes a blow on a zone: the bone that is pushed, how many joints come off when it kills,
// and the bounds between which the push is drawn (towards the right).
struct RagdollReaction {
    ZoneName zone = ZoneName::Default;
    std::string bone;
    int joints = 0;
    float strength = 0;
    float delay = 0;  // Seconds until they come off.
    engine::Vec2 minImpulse, maxImpulse;
};

// The facts of one kind of enemy. Its strength and rewards stand in EnemyFactory.cpp.
struct EnemyKind {
    EnemyType type = EnemyType::Last;

    // --- Where maps get it ---

    std::string alias;                                // By this name everywhere,
    std::vector<std::string> groups = {};             // by these only
    std::vector<EnvironmentIndex> environments = {};  // here (none: everywhere)
    float minDistance = 0;                            // and from this distance on, in metres.

    // --- Looks ---

    std::string objectType;
    std::string figure;    // The animation files.
    std::string settings;  // The bones.
    engine::Size size;
    // Fragment sets, one of each drawn for every enemy. An empty one leaves the plain parts.
    std::vector<std::string> outfits = {};
    std::vector<std::string> weapons = {};
    // The mark of a chieftain and the part that wears it.
    std::string chieftainFrame = "";
    std::string chieftainPart = "";

    // --- Conduct ---

    float attackRange = 35;   // Points.
    float baseWalkSpeed = 1;  // The one that the walk animation is made for, in physics units per second.
    float walkSpeed = 0;      // 0: the same.
    std::vector<CharacterAnimation> animations;
    std::vector<Zone> zones;
    std::vector<RagdollReaction> ragdoll;  // The last one also holds for all zones without a row.

    std::string hitSound, dieSound, tauntSound;
};

// An enemy of a kind: everything that is only a fact about it comes from there. A class of its own is for
// what the kind does in its own way.
class StandardEnemy : public Enemy {
public:
    // The kind must outlive it.
    StandardEnemy(const EnemyKind& kind, std::unique_ptr<EnemyContext> context);

    bool init() override;
    std::string GetObjectType() const override { return m_kind.objectType; }
    std::shared_ptr<FTCSettings> CreateSettings() override;
    void CustomizeOutfit(FTCCharacter* figure) override;
    std::shared_ptr<OverlaySettings> GetOverlays(CharacterOverlayType type) override;
    b2Vec2 GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone) override;

    float GetAttackRange() override { return m_kind.attackRange; }
    float GetBaseWalkSpeed() override { return m_kind.baseWalkSpeed; }
    float GetWalkSpeed() override { return m_kind.walkSpeed > 0 ? m_kind.walkSpeed : GetBaseWalkSpeed(); }

    void OnHitSound() override;
    void OnDieSound() override;
    void OnTauntSound() override;

protected:
    // A set without pictures, made for the kind's ragdoll pose.
    std::shared_ptr<OverlaySettings> CreateOverlays() const;
    // A picture that covers the part which wears the chieftain's mark.
    OverlayInfo CoverHead(const std::string& frameName) const;

    const EnemyKind& m_kind;
};

// Makes a class the enemy of a kind: for maps and for the factory. It is built from kind and context.
//
//     static const bool registered = RegisterEnemy<Orc>(Kind);
template <class T>
bool RegisterEnemy(const EnemyKind& kind) {
    EnemyPlacer* placer = EnemyPlacer::GetInstance();
    placer->SetEnemyAlias(kind.type, kind.alias);
    placer->SetEnemyGroup(kind.type, kind.groups);
    placer->SetEnemyLevel(kind.type, kind.environments);
    placer->SetEnemyMinDistance(kind.type, kind.minDistance);
    return EnemyFactory::GetInstance()->RegisterClass(
        kind.type, [&kind](std::unique_ptr<EnemyContext>& context) -> Enemy* {
            return InitEnemy(new T(kind, std::move(context)));
        });
}

}  // namespace game
