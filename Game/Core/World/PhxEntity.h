#pragma once

#include <functional>
#include <memory>
#include <vector>

class b2Body;
class b2Contact;
class b2Fixture;
struct b2Manifold;
struct b2Vec2;

namespace game {

class BodyDesc;
class IContactListener;
class PhxEntity;

// What a physical thing is to others that touch it.
enum class PhxEntityType {
    None,
    Collision,  // terrain, the left wall, obstacles: what one can stand on
    Totem,
    Bone,
    Sensor,  // fall detectors, the ragdoll's body sensor
    Hero,
    Trigger,  // trap bodies and triggers, character triggers, enemy sensors
    Ground,   // the strip below the terrain: the hero dies on it
    Projectile,
    Enemy,
    TrapPart,  // moving parts that hurt
    Pickable,
};

// Data that a user may attach to one fixture through its BodyDesc.
struct IFixtureUserData {
    virtual ~IFixtureUserData() = default;
};

// What every fixture of an entity points to.
struct PhxFixtureData {
    PhxEntity* entity;
    std::unique_ptr<IFixtureUserData> data;  // may be null

    // The record of a fixture; null when it has none.
    static PhxFixtureData* Get(const b2Fixture* fixture);
};

// One body in the world of the run, with a type, a listener and actions to run on contacts. All operations
// may be called inside a physics step; what Box2D forbids there takes place right after it. Only the entity
// itself must not be deleted by its own contact action.
class PhxEntity {
public:
    // Runs when a contact begins, with the entity that owns the action and the other one.
    using Action = std::function<void(b2Contact* contact, PhxEntity* self, PhxEntity* other)>;

    struct ContactAction {
        PhxEntityType type;  // None when keyed by an entity
        PhxEntity* entity;
        Action action;
    };

    // The listener is not owned; it may be null.
    PhxEntity(PhxEntityType type, IContactListener* listener);
    virtual ~PhxEntity();
    PhxEntity(const PhxEntity&) = delete;
    PhxEntity& operator=(const PhxEntity&) = delete;

    // Drops the body early; its fixtures report no contact from now on.
    virtual void DestroyPhysics();

    // Makes the body that the description describes. Called once. Without a world there is no body; inside a
    // step it is there right after it.
    void SetBody(std::unique_ptr<BodyDesc> description);
    b2Body* GetBody() const { return m_body; }

    // A disabled body neither moves nor touches anything. May be called before SetBody.
    void SetEnabled(bool enabled);
    bool IsEnabled() const { return m_enabled; }

    // Moves the body, if there is one. The angle is in radians, counter-clockwise.
    void SetTransform(const b2Vec2& position, float angleRadians);

    // Runs on contact with any entity of the type. Actions run in the order in which they were added.
    void AddContactAction(PhxEntityType type, Action action);
    // Runs on contact with this one entity only.
    void AddContactAction(PhxEntity* entity, Action action);

    PhxEntityType GetType() const { return m_type; }
    IContactListener* GetListener() const { return m_listener; }

    // --- Called by the contact listener ---

    void OnAddContact(b2Contact* contact, PhxEntity* other);
    void OnContact(b2Contact* contact, PhxEntity* other);
    void OnRemoveContact(b2Contact* contact, PhxEntity* other);
    void PreSolve(b2Contact* contact, const b2Manifold* manifold, PhxEntity* other);

private:
    friend class GameWorld;

    void CreateBody(BodyDesc& description);

    std::vector<std::unique_ptr<ContactAction>> m_actions;
    PhxEntityType m_type;
    b2Body* m_body = nullptr;
    IContactListener* m_listener;
    bool m_enabled = true;
    // Waits for the end of the step. Shared with the queued job, which finds it empty when the entity has
    // died or given up its body in between.
    std::shared_ptr<std::unique_ptr<BodyDesc>> m_waiting;
};

}  // namespace game
