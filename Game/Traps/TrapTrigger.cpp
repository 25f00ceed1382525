/*
 * Builds a plate with a flat sensor that feels only the hero. The first touch sinks it and flips
 * the active state of each linked trap; the links come from TrapPlacer once the segment is
 * complete.
 */
#include "Game/Traps/TrapTrigger.h"

#include "Engine/Scene/Sprite.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"
#include "Game/Traps/TrapPictures.h"

namespace game {

bool TrapTrigger::Register() {
    return RegisterTrap<TrapTrigger>(TrapType::TrapTrigger, {"traptrigger"});
}
static const bool registered = TrapTrigger::Register();

bool TrapTrigger::init() {
    if (m_context->cacheOnly || !Trap::init()) return false;
    m_mainNode = AddPicture(this, "trap_trigger_01.png");
    if (!m_mainNode) return false;
    const float tile = TileMap::m_phxTileSize.width;
    // Half sizes: the sensor is 2.4 tiles wide and 0.1 high.
    m_entity = CreateTrapSensor(this, 1.2f * tile, 0.05f * tile, HeroOnly);
    return true;
}

void TrapTrigger::OnAction(PhxEntity*, b2Contact* contact) {
    if (m_pressed || !IsTouched(m_entity.get(), contact)) return;
    // Never reset, so later contacts change nothing.
    m_pressed = true;
    SinkPlate(m_mainNode);
    for (Trap* trap : m_linkedTraps) trap->SetActive(!trap->IsActive());
}

}  // namespace game
