/*
 * Moves a world object's pieces together and judges whether it is in view. setPosition puts the
 * main node at its place inside the object and sets each attached node to the object's position
 * plus its offset; AppendNode supplies those nodes. Both view tests compare the object's origin
 * with an area that setContentSize works out, so the size has to be set before their answers mean
 * anything.
 */
#include "Game/Core/World/GameObject.h"

#include <cmath>
#include <functional>

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

uint32_t GameObject::m_uID = 0;

// Ids count up from 0 in the order of construction.
GameObject::GameObject() : m_id(int(m_uID++)) {}

GameObject::~GameObject() {
    m_destroyed = true;
}

void GameObject::UpdateObject(float) {}

void GameObject::OnLevelStart() {}

void GameObject::SetFlipX(bool flip) {
    if (flip == m_flipped) return;
    m_flipped = flip;
    // Starts from the size of the scale without its sign, so -0.5 becomes 0.5 when the flip is
    // taken back.
    const float scale = std::abs(getScaleX());
    setScaleX(flip ? -scale : scale);
}

void GameObject::Destroy() {
    if (m_mainNode) m_mainNode->removeFromParent();
    m_mainNode = nullptr;
}

bool GameObject::IsOnScreen() {
    return m_visibleArea.containsPoint(convertToWorldSpace({}));
}

bool GameObject::IsBehindLeftEdge() {
    // An object 100 wide passes this once its origin is left of x = -100.
    return convertToWorldSpace({}).x < m_visibleArea.getMinX();
}

std::string GameObject::GetObjectType() const {
    return "GameObject";
}

std::string GameObject::ToString() {
    return "GameObject: " + GetObjectType() + " with id: " + std::to_string(m_id);
}

void GameObject::PreSolve(PhxEntity*, b2Contact*) {}

void GameObject::OnAction(PhxEntity*, b2Contact*) {}

void GameObject::setPosition(float x, float y) {
    Node::setPosition(x, y);
    if (m_mainNode) m_mainNode->setPosition(m_mainNodePosition);
    for (const AttachedNode& attached : m_attachedNodes)
        attached.node->setPosition(getPosition() + attached.offset);
}

void GameObject::setContentSize(const engine::Size& size) {
    Node::setContentSize(size);
    m_visibleArea = {-size.width, -size.height, ScreenUtils::m_winSize.width + size.width,
                     ScreenUtils::m_winSize.height + size.height};
}

void GameObject::AppendNode(Node* node, int z, const engine::Vec2& offset) {
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    if (!level) return;
    // The reference held in the list keeps the node alive between leaving its old parent and
    // joining the layer.
    m_attachedNodes.push_back({node, offset});
    node->removeFromParent(false);
    level->GetGameLayer()->addChild(node, z);
}

int GameObject::GetObjectTypeHash() const {
    static const int hash = int(std::hash<std::string>()(GetObjectType()));
    return hash;
}

int GameObject::GetObjectHash() const {
    static const int hash = m_id;
    return hash;
}

}  // namespace game
