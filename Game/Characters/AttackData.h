#pragma once

#include <box2d/b2_math.h>

#include <memory>
#include <optional>
#include <string>

#include "Engine/Base/Geometry.h"
#include "Game/Characters/AnimationCategory.h"

namespace game {

class CharacterBase;
class FTCSprite;
struct AttackData;

enum class ZoneName : int { Default, High, Middle, Low, Extra };

// A part of a character that a blow can hit.
struct Zone {
    ZoneName name = ZoneName::Default;
    float damageFactor = 1;  // Times the attacker's damage.
    // Only those aim at it who have animations of this category.
    AnimationCategory category = AnimationCategory::Stand;
    std::string bone;
    FTCSprite* part = nullptr;  // Null when the figure has no part of that name.

    // For attackers that hit nothing in particular. Shared by all.
    static const std::shared_ptr<Zone>& DefaultZone();
};
using ZonePtr = std::shared_ptr<Zone>;

// Whatever deals damage: characters, traps, the totem.
class IAttacker {
public:
    virtual int GetDamage() = 0;
    virtual engine::Vec2 GetPosition() = 0;
    virtual bool IsUnblockable() = 0;
    // The push that this attacker gives to the ragdoll of whom it hits; none when the victim chooses.
    virtual std::optional<b2Vec2> GetHitImpulse(const AttackData& attack, bool killing) = 0;

protected:
    ~IAttacker() = default;
};

// One blow, from its start to its effect. Also the argument of the states attack, hit, death and ragdoll.
struct AttackData {
    CharacterBase* target = nullptr;
    IAttacker* attacker = nullptr;  // May be null.
    ZonePtr zone;                   // Without a zone nothing is hit.
    engine::Vec2 hitPoint;          // From the target's position, in points.
    float ragdollTime = 0;          // Above 0 the blow knocks the target down for about so many seconds.
    bool silent = false;            // The attacker makes no sound.
    bool hold = false;              // The attacker stops in mid-blow until he is told to go on (tutorial).
    bool unblockable = false;
};
using AttackDataPtr = std::shared_ptr<AttackData>;

}  // namespace game
