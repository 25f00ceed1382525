#pragma once

class b2Contact;

namespace game {

class PhxEntity;

// What a physics entity reports its contacts to. Only world objects hear of them: any other listener is the
// entity's owner in name only.
//
// Called inside the physics step: see GameWorld for what may change there.
class IContactListener {
public:
    // Before each step of a touching contact. May switch it off for this step.
    virtual void PreSolve(PhxEntity* other, b2Contact* contact) = 0;
    // A contact has begun. Runs before the contact actions of either side.
    virtual void OnAction(PhxEntity* other, b2Contact* contact) = 0;

    virtual bool IsWorldObject() const { return false; }

protected:
    ~IContactListener() = default;
};

}  // namespace game
