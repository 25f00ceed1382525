#pragma once

#include <limits>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "Game/Characters/Animation/FTCAnimation.h"
#include "Game/Characters/AttackData.h"
#include "Game/Characters/PropertyContainer.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/World/PhysicsObject.h"
#include "Game/Enemies/EnemyDescriptor.h"

namespace engine {
class Sprite;
}

namespace game {

enum class TrapType {
    Smasher,
    Saw,
    RotatingBlades,
    RollingStone,
    ProjectileTrap,
    GroundSpears,
    BearTrap,
    FallingTrunk,
    RotatingSaw,
    Spear,
    TrapTrigger,
    Teleport,
    MovingSaw,
    Last,
};

// Values of a kind that grow with the level, beside its damage.
enum class TrapProperty {
    TurnTime,     // Rotating blades: seconds for a full turn.
    SpeedFactor,  // Rotating saw.
};

struct TrapDescriptor {
    TrapType type = TrapType::Smasher;
    ValueStat damage;
    std::map<TrapProperty, ValueStat> properties;
};

struct TrapContext {
    bool cacheOnly = false;  // Only to load its resources; init then fails.
    int level = 0;
    std::string props;  // Of the marker.
    engine::Size size;  // In tiles.
};

// Base of all traps. It may have a trigger: an invisible plate that fires it once when the hero steps on it.
// It remembers whom it has hit and when.
class Trap : public PhysicsObject, public FTCCharacterDelegate, public IAttacker, public IPauseable {
public:
    Trap(const TrapDescriptor& descriptor, std::unique_ptr<TrapContext>& context);
    ~Trap() override;

    bool init() override;
    void UpdateObject(float dt) override;
    // From now on it feels nothing and hears of no pause, though it lives to the end of the frame.
    void Destroy() override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    using PhysicsObject::setPosition;
    void setPosition(float x, float y) override;

    // --- What a kind may give ---

    // The marker wants it upside down.
    virtual void FlipDown(bool /*flip*/) {}
    virtual void SetupSegment(const std::string& /*text*/) {}
    virtual void SetupLevelOverride(const std::string& /*text*/) {}
    // Both are the trigger's place: in the level and in its segment.
    virtual void SetupTrigger(const engine::Vec2& position, const engine::Vec2& segmentPosition);
    int GetDamage() override;
    bool IsUnblockable() override { return m_descriptor.type != TrapType::ProjectileTrap; }
    engine::Vec2 GetPosition() override { return getPosition(); }
    std::optional<b2Vec2> GetHitImpulse(const AttackData&, bool) override { return std::nullopt; }
    virtual ZonePtr FindZone(CharacterBase* character);
    virtual void OnTrapTriggered() {}
    virtual void SetActive(bool active) { m_active = active; }
    void OnPauseGame() override;
    void OnResumeGame() override;
    virtual void OnPause(bool /*paused*/) {}
    virtual void OnResume(bool /*resumed*/) {}

    // --- For the kinds and those around ---

    TrapType GetType() const { return m_descriptor.type; }
    bool IsTriggered() const { return m_triggered; }
    bool IsActive() const { return m_active; }
    // The living character of a contact, or null.
    CharacterBase* GetTarget(b2Contact* contact) const;
    bool IsHit(const CharacterBase* character) const;
    void SetHit(CharacterBase* character);
    // Seconds since the last hit; 0 without one.
    float GetTime(const CharacterBase* character) const;
    float UpdateTargetTime(const CharacterBase* character, float dt);
    void RemoveTarget(const CharacterBase* character);
    // Who is hit at the moment, in order of the first hit. Those who have left the level are forgotten.
    std::vector<CharacterBase*> GetTargets();
    // The contact, if there is one, tells how high the blow lands. A ragdoll time above 0 knocks the victim
    // down.
    void MakeDamage(CharacterBase* character, float ragdollTime, b2Contact* contact);
    // Whether blood will flow: not when only an immortal hero was hit.
    bool IsTrapLethal() const;
    // Blinks at the screen's edge: something is coming.
    void ShowWarningTag(bool left);
    static void InitWarnings();

protected:
    // Remembers a character, who may leave the level at any time.
    class Target {
    public:
        Target() = default;
        explicit Target(CharacterBase* character);
        // Null when he has left.
        CharacterBase* Get() const;
        int GetId() const { return m_id; }

    private:
        CharacterBase* m_character = nullptr;
        int m_id = 0;  // Tells him from another one who has taken his address.
    };

    float GetProperty(TrapProperty property) const;
    // A body beside the trap's own, which goes when the trap does. Answers it.
    PhxEntity* AddEntity(std::unique_ptr<PhxEntity> entity);
    // The living character who touches the sensor, if the trap is active and has not hit him yet: he now
    // counts as hit. Else null.
    CharacterBase* Catch(const PhxEntity* sensor, b2Contact* contact);
    // Every frame, for one who is spared for so many seconds after a hit. Like UpdateTargetTime, but the last
    // second begins only when the hero is on his feet and can get away.
    float UpdateVictimTime(const CharacterBase* character, float dt, float spareTime);
    // Every frame. Who was hit is spared for so many seconds. True while a hit is fresh: what struck should
    // then be solid, to throw the falling body about.
    bool UpdateVictims(float dt, float spareTime = std::numeric_limits<float>::infinity());
    // On the screen or close to it: one who works far away must not be heard.
    bool IsHeard() const;
    // For OnPause and OnResume of a kind that rests by being inactive. One that was off before stays off.
    void SwitchOffForPause(bool paused);
    void SwitchOnAfterPause(bool resumed);

    bool m_firstUpdate = true;
    int m_level = 0;
    TrapDescriptor m_descriptor;
    std::unique_ptr<TrapContext> m_context;
    PropertyContainer<std::string, std::string> m_props;
    engine::Sprite* m_triggerSprite = nullptr;
    std::unique_ptr<PhxEntity> m_triggerEntity;
    bool m_triggered = false, m_surprise = false, m_active = false;
    bool m_pausedByGame = false;  // It has stopped itself for a pause.

private:
    static void HideWarningTag(engine::Sprite* tag);

    std::vector<std::unique_ptr<PhxEntity>> m_furtherEntities;
    std::set<int> m_hits;
    std::vector<Target> m_targets;
    std::map<int, float> m_targetTimes;  // Seconds since the last hit.

    static engine::Sprite *m_warningTagLeft, *m_warningTagRight;
    static Trap *m_trapLeft, *m_trapRight;
};

}  // namespace game
