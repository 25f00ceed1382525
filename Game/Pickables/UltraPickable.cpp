/*
 * Builds a power-up's glow and, where a sprite is named, its icon, and keeps both moving. Pictures
 * and actions are made once in init; every onEnter starts the same actions afresh, unless the
 * pickable was collected. Restart puts the pictures back in place for another use, and Finalize
 * drops pictures and actions together.
 */
#include "Game/Pickables/UltraPickable.h"

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/RandomNumbers.h"

namespace game {

using namespace engine;

constexpr int PictureZ = 3;
constexpr float BobHeight = 5, BobTime = 1.5f;  // Points, seconds for one way.

namespace {

Action* CreateBob() {
    return sequence(
        {easeSineInOut(moveBy(BobTime, {0, BobHeight})), easeSineInOut(moveBy(BobTime, {0, -BobHeight}))});
}

// Two pulses take 2 * (0.75 + 0.75) = 3 seconds, as long as one bob up and down, so both fit the
// same endless loop.
Action* CreatePulse() {
    return repeat(sequence({scaleTo(0.75f, 1.1f), scaleTo(0.75f, 1.0f)}), 2);
}

// Shows the node and starts its endless actions somewhere in their first second.
void Animate(Node* node, const std::vector<RefPtr<Action>>& actions, float start) {
    if (!node) return;
    // Without this, each return to the scene would put another endless action on top of the last
    // one.
    node->stopAllActions();
    node->setVisible(true);
    std::vector<Action*> parts(actions.begin(), actions.end());
    // Finalize empties the lists together with the nodes, so the null check above also keeps
    // front() away from an empty list.
    Action* all = parts.size() > 1 ? together(parts) : parts.front();
    node->runAction(repeatForever(all))->advance(start);
}

}  // namespace

UltraPickable::~UltraPickable() = default;

bool UltraPickable::init() {
    if (!Pickable::init()) return false;
    m_mainNode = TextureManager::m_textureManager.CreateSprite(m_lightSprite, true);
    if (!m_mainNode) return false;
    // The icon is optional: without it init still succeeds, while a missing glow makes it fail.
    if (!m_sprite.empty()) m_icon = TextureManager::m_textureManager.CreateSprite(m_sprite, true);
    m_visualActions = {CreateBob(), CreatePulse()};
    m_iconActions = {CreateBob()};
    return true;
}

void UltraPickable::onEnter() {
    Pickable::onEnter();
    // Every return to the scene comes here; what was collected stays hidden.
    if (m_collected || !m_mainNode) return;
    // One start for both, so that icon and glow bob in step.
    const float start = RandomNumbers::Float(0, 1);
    Animate(m_mainNode, m_visualActions, start);
    Animate(m_icon, m_iconActions, start);
}

void UltraPickable::Restart(std::unique_ptr<PickableContext> context) {
    Pickable::Restart(std::move(context));
    if (m_icon && !m_icon->getParent()) addChild(m_icon, PictureZ);
    if (m_icon) {
        // A bob stopped halfway leaves the picture up to 5 points off, and moveBy would go on from
        // there.
        m_icon->setPosition(0, 0);
        m_icon->setLocalZOrder(PictureZ);  // Over the glow, which has just been added again.
    }
    if (m_mainNode) m_mainNode->setPosition(0, 0);
}

void UltraPickable::OnCollect() {
    GameData::GetInstance()->OnCollectBonus();
    if (m_mainNode) m_mainNode->setVisible(false);
    if (m_icon) m_icon->setVisible(false);
}

void UltraPickable::Finalize() {
    Pickable::Finalize();
    m_visualActions.clear();
    m_iconActions.clear();
    m_mainNode = nullptr;
    m_icon = nullptr;
}

}  // namespace game
