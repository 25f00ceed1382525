#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Engine/Scene/Node.h"
#include "Game/Core/World/IContactListener.h"

namespace game {

// Base of everything that is placed in the world of a run. The level updates it once per frame and destroys
// it with its terrain segment.
class GameObject : public engine::Node, public IContactListener {
public:
    GameObject();
    ~GameObject() override;

    // --- Hooks ---

    // Once per frame while the run is not paused.
    virtual void UpdateObject(float dt);
    // The run begins.
    virtual void OnLevelStart();
    // Mirrors the object by the sign of its x scale.
    virtual void SetFlipX(bool flip);
    // The level lets go of the object, which is still whole. Takes the main node away; attached nodes are the
    // subclass's business.
    virtual void Destroy();
    // Whether any part of the object can be seen, judged by its content size.
    virtual bool IsOnScreen();
    // Wholly left of the screen. The camera can go back, and then it is seen again.
    virtual bool IsBehindLeftEdge();
    // The key by which the level groups its objects.
    virtual std::string GetObjectType() const;
    virtual std::string ToString();
    void PreSolve(PhxEntity* other, b2Contact* contact) override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;

    // Moves the main node and the attached nodes along.
    using Node::setPosition;
    void setPosition(float x, float y) override;
    void setContentSize(const engine::Size& size) override;

    // Moves a node to the level's game layer, where it follows the object at an offset in points. Does
    // nothing while no level runs.
    void AppendNode(engine::Node* node, int z, const engine::Vec2& offset);

    // Owner ids of sound effects. Each is one number for the whole process, whoever asks: the hash of the
    // type (or the id) of the object that asked first.
    int GetObjectTypeHash() const;
    int GetObjectHash() const;

    int GetId() const { return m_id; }
    bool IsDestroyed() const { return m_destroyed; }
    engine::Node* GetMainNode() const { return m_mainNode; }
    bool IsWorldObject() const final { return true; }

    static uint32_t m_uID;

protected:
    struct AttachedNode {
        engine::RefPtr<engine::Node> node;
        engine::Vec2 offset;
    };

    bool m_flipped = false;
    bool m_destroyed = false;
    int m_id;
    engine::Rect m_visibleArea;
    std::vector<AttachedNode> m_attachedNodes;
    // The place of the main node inside the object.
    engine::Vec2 m_mainNodePosition;
    // What the object mainly looks like: a child, set by the subclass.
    engine::RefPtr<engine::Node> m_mainNode;
};

}  // namespace game
