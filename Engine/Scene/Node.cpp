/*
 * Keeps the tree of nodes: who belongs to whom, where each node stands, who is on stage and in
 * what order they are drawn. A child enters the stage when it is added to a parent on stage or
 * when that parent enters, and it leaves before it is detached. Drawing hands the world transform,
 * opacity and colour down from parent to child, and stores the last two in the node before its
 * draw() runs. Hooks may change the tree, so the walks that call them go over copies. Actions and
 * timed callbacks are passed on to the director's runner and scheduler.
 */
#include "Engine/Scene/Node.h"

#include <algorithm>

#include "Engine/Actions/Action.h"
#include "Engine/Actions/ActionRunner.h"
#include "Engine/App/Director.h"
#include "Engine/App/Scheduler.h"
#include "Engine/Base/Log.h"
#include "Engine/Input/InputDispatcher.h"
#include "Engine/Scene/NodeActivity.h"
#include "Engine/Scene/Pair.h"
#include "Engine/Scene/Scene.h"

namespace engine {

// Breaks ties between children of equal z order. No two calls give the same number, so std::sort,
// which isn't stable, still has exactly one result.
static uint64_t nextArrival() {
    static uint64_t last = 0;
    return ++last;
}

static ActionRunner& getRunner() {
    return Director::getInstance().getActionRunner();
}

static Scheduler& getScheduler() {
    return Director::getInstance().getScheduler();
}

Node* Node::create() {
    return make<Node>();
}

Node::Node() = default;

Node::~Node() {
    if (m_activity) {
        stopAllActions();
        unscheduleAllCallbacks();
    }
    if (m_hasListeners) Director::getInstance().getInputDispatcher().removeAll(this);
    // Others may keep a child; it then lives on without a parent.
    for (Node* child : m_children) child->m_parent = nullptr;
    // A loop of its own: once the first child is released, no sibling points to this dying node
    // any more.
    for (Node* child : m_children) child->release();
}

bool Node::init() {
    return true;
}

// --- The stage ---

void Node::enterStage() {
    if (m_onStage) return;
    // Set before the hook, so that a child added inside it enters at once through insertChild().
    m_onStage = true;
    onEnter();
}

void Node::leaveStage() {
    if (!m_onStage) return;
    // Cleared before the hook, so a child added inside it does not enter.
    m_onStage = false;
    onLeave();
}

// Hooks add and remove siblings, so the walks go over a copy. Who was added meanwhile has entered already,
// who was removed has left.
static std::vector<RefPtr<Node>> copyChildren(const Node& node) {
    return {node.getChildren().begin(), node.getChildren().end()};
}

void Node::onEnter() {
    // Children enter before the node's own callback runs. An override that doesn't call this
    // method leaves its children off stage. The check of m_onStage ends the entering when a
    // child's hook has taken this node off again.
    if (!m_children.empty()) {
        for (const RefPtr<Node>& child : copyChildren(*this)) {
            if (m_onStage && child->m_parent == this) child->enterStage();
        }
    }
    if (m_onEnterCallback) {
        const auto callback = m_onEnterCallback;  // It may set another one.
        callback(this);
    }
}

void Node::onEntered() {}

void Node::onLeave() {
    if (m_children.empty()) return;
    for (const RefPtr<Node>& child : copyChildren(*this)) {
        if (child->m_parent == this) child->leaveStage();
    }
}

void Node::update(float) {}

// --- Drawing ---

void Node::draw(Renderer&, const Transform&) {}

static uint8_t multiply(uint8_t a, uint8_t b) {
    // Adding 127 rounds to the nearest value: 150 and 200 give 30127 / 255 = 118, where plain
    // division gives 117. The shortcut for 255 has the same result as the formula.
    return b == 255 ? a : uint8_t((a * b + 127) / 255);
}

// Translate · rotate · skew · scale · (−anchor). Inlined where nodes are visited: drawing thousands of them
// is mostly this.
[[gnu::always_inline]] inline Transform Node::computeTransform() const {
    if (m_isSkewed) return computeSkewedTransform();
    // The first two values are where the local x axis goes, the last two the y axis. At 90 degrees
    // x goes to (0, -1), so positive angles turn clockwise where y points up.
    return placeByPivot(m_cosine * m_scaleX, -m_sine * m_scaleX, m_sine * m_scaleY, m_cosine * m_scaleY);
}

[[gnu::always_inline]] inline Transform Node::placeByPivot(float a, float b, float c, float d) const {
    // The translation is chosen so that the pivot lands on home. With position (100, 50), size 40
    // by 20 and anchor (0.5, 0.5) the pivot is (20, 10) and the unscaled, unturned origin lands on
    // (80, 40). When the anchor is ignored home is (120, 60) and the origin lands on (100, 50).
    // Scaling and turning leave home fixed in both cases.
    const Vec2 home = m_ignoreAnchor ? m_position + m_pivot : m_position;
    return {a, b, c, d, home.x - (a * m_pivot.x + c * m_pivot.y), home.y - (b * m_pivot.x + d * m_pivot.y)};
}

// The skew lies between rotation and scale.
Transform Node::computeSkewedTransform() const {
    // With both angles 0 the tangents vanish and the four values are those of computeTransform().
    const float x = std::tan(toRadians(m_skewX)), y = std::tan(toRadians(m_skewY));
    return placeByPivot((m_cosine + m_sine * y) * m_scaleX, (m_cosine * y - m_sine) * m_scaleX,
                        (m_cosine * x + m_sine) * m_scaleY, (m_cosine - m_sine * x) * m_scaleY);
}

void Node::visit(Renderer& renderer, const Transform& parentWorld, uint8_t parentOpacity,
                 const Color3B& parentColor) {
    // Skips the whole subtree. The drawn opacity and colour then keep the values of the last visit
    // that got past this line.
    if (!m_visible) return;
    Transform world;
    combine(parentWorld, computeTransform(), world);
    m_drawnOpacity = multiply(m_opacity, parentOpacity);
    m_drawnColor = m_color;
    if (parentColor != Color3B::White) {
        m_drawnColor = {multiply(m_color.r, parentColor.r), multiply(m_color.g, parentColor.g),
                        multiply(m_color.b, parentColor.b)};
    }
    if (m_children.empty()) {
        draw(renderer, world);
    } else {
        visitChildren(renderer, world);
    }
}

// The node's own picture comes between the children below it and the others. A visit may add and remove
// children: what it adds is sorted in at the next drawing.
void Node::visitChildren(Renderer& renderer, const Transform& world) {
    // Must come first: the walk below expects the children with negative z at the front.
    sortChildren();
    // Without cascading the children start from full opacity, so the opacity of this node's
    // ancestors doesn't reach them either. The same holds for colour and white.
    const uint8_t opacity = m_cascadeOpacity ? m_drawnOpacity : 255;
    const Color3B color = m_cascadeColor ? m_drawnColor : Color3B::White;
    // An index, not an iterator, because a child added during a visit can make the vector
    // reallocate. The reference in visitChild keeps a child alive that takes itself out while it
    // is drawn.
    size_t i = 0;
    const auto visitChild = [&] {
        const RefPtr<Node> child(m_children[i++]);
        child->visit(renderer, world, opacity, color);
    };
    while (i < m_children.size() && m_children[i]->m_localZ < 0) visitChild();
    draw(renderer, world);
    while (i < m_children.size()) visitChild();
}

void Node::sortChildren() {
    if (!m_childrenUnsorted) return;
    m_childrenUnsorted = false;
    std::sort(m_children.begin(), m_children.end(), [](const Node* a, const Node* b) {
        return a->m_localZ != b->m_localZ ? a->m_localZ < b->m_localZ : a->m_arrival < b->m_arrival;
    });
}

// --- Place ---

void Node::setPosition(const Vec2& position) {
    setPosition(position.x, position.y);
}

void Node::setPosition(float x, float y) {
    m_position = {x, y};
}

void Node::setContentSize(const Size& size) {
    m_contentSize = size;
    placePivot();
}

Rect Node::getBoundingBox() const {
    return getNodeToParentTransform().apply(Rect({}, m_contentSize));
}

void Node::setAnchorPoint(const Vec2& anchor) {
    m_anchor = anchor;
    placePivot();
}

void Node::placePivot() {
    // The pivot is the anchor in local points. It depends on anchor and size, so whatever changes
    // one of them has to call this again.
    m_pivot = {m_anchor.x * m_contentSize.width, m_anchor.y * m_contentSize.height};
}

void Node::setRotation(float degrees) {
    if (degrees == m_rotation) return;
    m_rotation = degrees;
    // Not left to the visit: the processor does this beside what else moves the node.
    m_sine = std::sin(toRadians(degrees));
    m_cosine = std::cos(toRadians(degrees));
}

void Node::setScale(float scale) {
    setScale(scale, scale);
}

void Node::setScale(float x, float y) {
    m_scaleX = x;
    m_scaleY = y;
}

void Node::setScaleX(float scale) {
    m_scaleX = scale;
}

void Node::setScaleY(float scale) {
    m_scaleY = scale;
}

Transform Node::getNodeToParentTransform() const {
    return computeTransform();
}

Transform Node::getNodeToWorldTransform() const {
    Transform result = getNodeToParentTransform();
    for (const Node* node = m_parent; node; node = node->m_parent) {
        // The parent's transform stands on the left and is applied after the child's. The result
        // comes from present values, not from the last drawing, so it is right between frames too.
        result = node->getNodeToParentTransform() * result;
    }
    return result;
}

Vec2 Node::convertToWorldSpace(const Vec2& point) const {
    return getNodeToWorldTransform().apply(point);
}

Vec2 Node::convertToNodeSpace(const Vec2& worldPoint) const {
    return getNodeToWorldTransform().inverted().apply(worldPoint);
}

// --- Family ---

void Node::addChild(Node* child) {
    insertChild(child, child ? child->m_localZ : 0);
}

void Node::addChild(Node* child, int z) {
    insertChild(child, z);
}

void Node::addChild(Node* child, int z, int tag) {
    // Set before the insertion, so that onEnter() can already read the tag. A child refused
    // because it has a parent keeps its old one.
    if (child && !child->m_parent) child->setTag(tag);
    insertChild(child, z);
}

void Node::addChild(Node* child, int z, const std::string& name) {
    if (child && !child->m_parent) child->setName(name);
    insertChild(child, z);
}

void Node::insertChild(Node* child, int z) {
    if (!child || child->m_parent) {
        log("A node can't be added: %s", child ? "it has a parent already" : "there is none");
        return;
    }
    // Looks for the child among this node and its ancestors. A ring would make the walks up to the
    // root, as in getScene(), run for ever.
    for (const Node* node = this; node; node = node->m_parent) {
        if (node != child) continue;
        log("A node can't be added to itself");
        return;
    }
    // A child appended at the same or a higher z than the last is in its place already, since its
    // arrival is the newest. After z orders 0 and 5, another 5 needs no sorting, but a 3 does. The
    // flag is only set here, so an earlier need for sorting isn't lost.
    const bool last = m_children.empty() || m_children.back()->m_localZ <= z;
    if (!last) m_childrenUnsorted = true;
    // The list of children owns this reference; detachChild() or the destructor gives it back.
    child->retain();
    child->m_parent = this;
    child->m_localZ = z;
    child->m_arrival = nextArrival();
    m_children.push_back(child);
    if (!m_onStage) return;
    const RefPtr<Node> keep(child);  // It may take itself out again.
    child->enterStage();
}

// Not virtual: removing all children must not go through an override for a single one.
void Node::detachChild(Node* child, bool cleanup) {
    const RefPtr<Node> keep(child);
    // The child leaves while it still has its parent, so its onLeave() can reach the tree above
    // it. Without cleanup its actions and timed callbacks are not removed, for a child that is to
    // be added again.
    child->leaveStage();
    if (cleanup) child->cleanup();
    if (child->m_parent != this) return;  // Its own hook has removed it.
    child->m_parent = nullptr;
    m_children.erase(std::find(m_children.begin(), m_children.end(), child));
    child->release();
}

void Node::removeChild(Node* child, bool cleanup) {
    if (child && child->m_parent == this) detachChild(child, cleanup);
}

void Node::removeAllChildren(bool cleanup) {
    for (const RefPtr<Node>& child : copyChildren(*this)) {
        if (child->m_parent == this) detachChild(child, cleanup);
    }
}

void Node::removeFromParent(bool cleanup) {
    if (m_parent) m_parent->removeChild(this, cleanup);
}

void Node::cleanup() {
    stopAllActions();
    unscheduleAllCallbacks();
    if (m_children.empty()) return;
    for (const RefPtr<Node>& child : copyChildren(*this)) child->cleanup();
}

// Looks at direct children only. Of several with the same name the first in the present list is
// found, and sorting can change which one that is.
Node* Node::getChildByName(const std::string& name) const {
    for (Node* child : m_children) {
        if (child->m_name == name) return child;
    }
    return nullptr;
}

Node* Node::getChildByTag(int tag) const {
    for (Node* child : m_children) {
        if (child->m_tag == tag) return child;
    }
    return nullptr;
}

void Node::setLocalZOrder(int z) {
    m_localZ = z;
    // Even with an unchanged z the node moves behind its siblings of that z in the list, and so is
    // drawn over them. The list itself is sorted at the next drawing.
    m_arrival = nextArrival();
    if (m_parent) m_parent->m_childrenUnsorted = true;
}

Scene* Node::getScene() {
    Node* root = this;
    while (root->m_parent) root = root->m_parent;
    return dynamic_cast<Scene*>(root);
}

// --- Actions ---

Action* Node::runAction(Action* action) {
    if (action) getRunner().add(this, action);
    return action;
}

void Node::stopAction(Action* action) {
    // A node without m_activity is taken to have no actions and no timed callbacks. The methods
    // that stop or look up return at once then, without asking the runner or the scheduler.
    if (m_activity) getRunner().remove(this, action);
}

void Node::stopActionByTag(int tag) {
    if (m_activity) getRunner().removeByTag(this, tag);
}

void Node::stopAllActions() {
    if (m_activity) getRunner().removeAll(this);
}

Action* Node::getActionByTag(int tag) const {
    return m_activity ? getRunner().find(this, tag) : nullptr;
}

int Node::getNumberOfRunningActions() const {
    return m_activity ? int(m_activity->actions.size()) : 0;
}

// --- Time ---

void Node::scheduleUpdate(int priority) {
    getScheduler().scheduleUpdate(this, priority);
}

void Node::unscheduleUpdate() {
    if (m_activity) getScheduler().unscheduleUpdate(this);
}

void Node::schedule(const std::string& key, std::function<void(float)> callback, float interval) {
    getScheduler().schedule(this, key, std::move(callback), interval, 0, false);
}

void Node::scheduleOnce(const std::string& key, std::function<void(float)> callback, float delay) {
    getScheduler().schedule(this, key, std::move(callback), 0, delay, true);
}

void Node::unschedule(const std::string& key) {
    if (m_activity) getScheduler().unschedule(this, key);
}

bool Node::isScheduled(const std::string& key) const {
    return m_activity && getScheduler().isScheduled(this, key);
}

void Node::unscheduleAllCallbacks() {
    if (m_activity) getScheduler().unscheduleAll(this);
}

void Node::hold() {
    // With no m_activity there is nothing to mark, so isHeld() stays false after this call.
    if (!m_activity) return;
    m_activity->held = true;
    m_activity->endHoldWhenIdle();
}

void Node::releaseHold() {
    if (m_activity) m_activity->held = false;
}

bool Node::isHeld() const {
    return m_activity && m_activity->held;
}

}  // namespace engine
