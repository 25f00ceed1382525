#include "Game/Traps/TrapTrigger.h"

#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"

namespace game {

[[maybe_unused]] static const bool isRegistered =
    RegisterTrap<TrapTrigger>(TrapType::TrapTrigger, {"traptrigger"});

bool TrapTrigger::init() {
    if (m_context->cacheOnly || !Trap::init()) return false;
    m_mainNode = TextureManager::m_textureManager.CreateSprite("trap_trigger_01.png", true);
    if (!m_mainNode) return false;
    addChild(m_mainNode, 0);
    const float tile = TileMap::m_phxTileSize.width;
    m_entity = CreateTrapSensor(this, 1.2f * tile, 0.05f * tile, HeroOnly);
    return true;
}

void TrapTrigger::OnAction(PhxEntity*, b2Contact* contact) {
    if (m_pressed || !IsTouched(m_entity.get(), contact)) return;
    m_pressed = true;
    SinkPlate(static_cast<engine::Sprite*>(m_mainNode.get()));
    for (Trap* trap : m_linkedTraps) trap->SetActive(!trap->IsActive());
}

}  // namespace game
