#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Base/Color.h"
#include "Engine/Base/Counted.h"
#include "Engine/Base/Geometry.h"

namespace engine {

class Action;
class Renderer;
class Scene;

// A place in the scene graph: position, looks, children, and the actions and callbacks that run on it.
//
// A node is *on stage* while its scene is the running one, or one of the two in a running transition.
// Its actions, updates and callbacks run only then; started earlier, they wait. Anchor, position and size
// are in points; children count from the lower left corner of the content box, whatever the anchor.
class Node : public Counted {
public:
    static constexpr int NoTag = -1;

    static Node* create();
    Node();
    ~Node() override;

    // Called by `create`, right after construction. An override calls the base first and stops on false.
    virtual bool init();

    // --- Hooks. An override calls the base first. ---

    // The node has come on stage: added to a parent there, or its scene is shown, again after each return.
    // Its children have entered before the override's own code runs.
    virtual void onEnter();
    // Scenes only: the entering transition is over.
    virtual void onEntered();
    // The node leaves the stage. It does not count as on stage any more, its children have left.
    virtual void onLeave();
    // The per-frame update that scheduleUpdate() switches on. May be called by hand. The base does nothing.
    virtual void update(float dt);
    // Queues what the node draws itself. Called once per drawn frame while visible and on stage.
    virtual void draw(Renderer& renderer, const Transform& world);
    // Draws the node with its children: those with z < 0, its own picture, the others. The transform is
    // computed here, from the position at this moment.
    virtual void visit(Renderer& renderer, const Transform& parentWorld, uint8_t parentOpacity,
                       const Color3B& parentColor);

    // One callback more on entering the stage, after the children have entered. Replaces the one before.
    void setOnEnterCallback(std::function<void(Node*)> callback) { m_onEnterCallback = std::move(callback); }

    // --- Place ---

    // Whatever moves a node calls the form that takes a point, and that one calls the form with two floats:
    // an override of either is always reached.
    virtual void setPosition(const Vec2& position);
    virtual void setPosition(float x, float y);
    void setPositionX(float x) { setPosition(Vec2(x, m_position.y)); }
    void setPositionY(float y) { setPosition(Vec2(m_position.x, y)); }
    const Vec2& getPosition() const { return m_position; }
    float getPositionX() const { return m_position.x; }
    float getPositionY() const { return m_position.y; }

    // Never touched by scale, children or anchor. An override's side effects run on every call.
    virtual void setContentSize(const Size& size);
    const Size& getContentSize() const { return m_contentSize; }
    // The content box in the parent's space.
    Rect getBoundingBox() const;

    // The share of the size that stands at the position, and about which the node turns and scales.
    virtual void setAnchorPoint(const Vec2& anchor);
    const Vec2& getAnchorPoint() const { return m_anchor; }
    const Vec2& getAnchorPointInPoints() const { return m_pivot; }
    // Layers: local (0, 0) stands at the position; the anchor is only the pivot.
    void setIgnoreAnchorForPosition(bool ignore) { m_ignoreAnchor = ignore; }

    // Degrees, clockwise, read back as set.
    virtual void setRotation(float degrees);
    float getRotation() const { return m_rotation; }
    virtual void setScale(float scale);
    virtual void setScale(float x, float y);
    virtual void setScaleX(float scale);
    virtual void setScaleY(float scale);
    float getScale() const { return m_scaleX; }
    float getScaleX() const { return m_scaleX; }
    float getScaleY() const { return m_scaleY; }
    // Degrees: x' = x + y·tan(skewX), y' = y + x·tan(skewY).
    void setSkewX(float degrees) { setSkew(degrees, m_skewY); }
    void setSkewY(float degrees) { setSkew(m_skewX, degrees); }
    void setSkew(float x, float y) {
        m_skewX = x;
        m_skewY = y;
        m_isSkewed = x != 0 || y != 0;
    }
    float getSkewX() const { return m_skewX; }
    float getSkewY() const { return m_skewY; }

    Transform getNodeToParentTransform() const;
    Transform getNodeToWorldTransform() const;
    // From this node's space to the screen's and back, through all ancestors. Works off stage too.
    Vec2 convertToWorldSpace(const Vec2& point) const;
    Vec2 convertToNodeSpace(const Vec2& worldPoint) const;

    // --- Looks ---

    virtual void setVisible(bool visible) { m_visible = visible; }
    // The own flag only; a hidden parent hides the node all the same.
    bool isVisible() const { return m_visible; }
    virtual void setOpacity(uint8_t opacity) { m_opacity = opacity; }
    uint8_t getOpacity() const { return m_opacity; }
    virtual void setColor(const Color3B& color) { m_color = color; }
    const Color3B& getColor() const { return m_color; }
    // Off at first: children then look as if the parent were opaque and white. Stored values stay.
    void setCascadeOpacity(bool on) { m_cascadeOpacity = on; }
    void setCascadeColor(bool on) { m_cascadeColor = on; }

    // --- Family ---

    // The parent keeps its child. A node that has a parent is refused with a log line. Without a z the child
    // keeps its own; it becomes the last among its equals.
    void addChild(Node* child);
    void addChild(Node* child, int z);
    void addChild(Node* child, int z, int tag);
    void addChild(Node* child, int z, const std::string& name);
    // The one door of all forms above.
    virtual void insertChild(Node* child, int z);

    // With cleanup the actions and callbacks of the node and its descendants end; without, they wait and go
    // on when it is added again. What is no child, or has no parent, is left alone.
    virtual void removeChild(Node* child, bool cleanup);
    void removeChild(Node* child) { removeChild(child, true); }
    virtual void removeAllChildren(bool cleanup);
    void removeAllChildren() { removeAllChildren(true); }
    void removeFromParent(bool cleanup = true);
    // Ends all actions and callbacks here and below.
    virtual void cleanup();

    Node* getParent() const { return m_parent; }
    const std::vector<Node*>& getChildren() const { return m_children; }
    // Direct children, first match; null when there is none.
    Node* getChildByName(const std::string& name) const;
    Node* getChildByTag(int tag) const;
    template <class T>
    T* getChildByName(const std::string& name) const {
        return dynamic_cast<T*>(getChildByName(name));
    }

    // Higher is drawn later. Setting it makes the node the last among its equals, also when z stays.
    void setLocalZOrder(int z);
    int getLocalZOrder() const { return m_localZ; }
    // Runs the node's draw commands after all with a lower number; does not reach its children.
    void setGlobalZOrder(float z) { m_globalZ = z; }
    float getGlobalZOrder() const { return m_globalZ; }

    bool isOnStage() const { return m_onStage; }
    // The scene above, or null.
    Scene* getScene();

    void setName(const std::string& name) { m_name = name; }
    const std::string& getName() const { return m_name; }
    void setTag(int tag) { m_tag = tag; }
    int getTag() const { return m_tag; }
    void setUserObject(Counted* object) { m_userObject = object; }
    Counted* getUserObject() const { return m_userObject; }

    // --- Actions ---

    // Runs beside those that already run; answers the action. It starts with its next step.
    Action* runAction(Action* action);
    void stopAction(Action* action);
    void stopActionByTag(int tag);
    void stopAllActions();
    Action* getActionByTag(int tag) const;
    int getNumberOfRunningActions() const;

    // --- Time ---

    // Lower priorities run first; equal ones in the order of scheduling. Twice is once.
    void scheduleUpdate(int priority = 0);
    void unscheduleUpdate();
    // A callback of its own for every frame (or every `interval` seconds). The same key again changes
    // nothing.
    void schedule(const std::string& key, std::function<void(float)> callback, float interval = 0);
    // Once, after a delay; 0 is the next frame. The same key again starts the delay anew.
    void scheduleOnce(const std::string& key, std::function<void(float)> callback, float delay);
    void unschedule(const std::string& key);
    bool isScheduled(const std::string& key) const;
    // Also the per-frame update. May be called from inside a callback.
    void unscheduleAllCallbacks();

    // Stops the actions and callbacks of this node, not of its children, also what is added meanwhile.
    // Outlives leaving the stage, and ends by itself when no action or callback is left.
    void hold();
    void releaseHold();
    bool isHeld() const;

protected:
    // The looks to draw with: the own ones times what cascades from above. Set by visit() before draw().
    uint8_t getDrawnOpacity() const { return m_drawnOpacity; }
    const Color3B& getDrawnColor() const { return m_drawnColor; }

    // Sorted by z when children have come or changed since the last drawing.
    void sortChildren();

private:
    friend class Scheduler;
    friend class ActionRunner;
    friend class Director;
    friend class InputDispatcher;

    Transform computeTransform() const;
    Transform computeSkewedTransform() const;
    Transform placeByPivot(float a, float b, float c, float d) const;
    void placePivot();
    void enterStage();
    void leaveStage();
    void detachChild(Node* child, bool cleanup);
    void visitChildren(Renderer& renderer, const Transform& world);

    // What each drawing reads comes first and close together.
    Vec2 m_position;
    float m_rotation = 0, m_scaleX = 1, m_scaleY = 1;
    float m_sine = 0, m_cosine = 1;  // Of the rotation.
    Vec2 m_pivot;                    // The anchor in points.
    uint8_t m_opacity = 255, m_drawnOpacity = 255;
    Color3B m_color, m_drawnColor;
    bool m_visible = true, m_cascadeOpacity = false, m_cascadeColor = false, m_ignoreAnchor = false,
         m_isSkewed = false;
    bool m_onStage = false, m_childrenUnsorted = false;
    bool m_hasListeners = false;  // Set by the input dispatcher, which is told when such a node dies.
    int m_localZ = 0;
    float m_globalZ = 0;
    std::vector<Node*> m_children;
    Node* m_parent = nullptr;
    uint64_t m_arrival = 0;  // Settles the order among equal z.
    int m_tag = NoTag;
    float m_skewX = 0, m_skewY = 0;
    Vec2 m_anchor;
    Size m_contentSize;
    std::string m_name;
    RefPtr<Counted> m_userObject;
    std::function<void(Node*)> m_onEnterCallback;

    // Actions, callbacks and hold: most nodes have none, so they live apart and are made on first use.
    struct Activity;
    std::unique_ptr<Activity> m_activity;
};

}  // namespace engine
