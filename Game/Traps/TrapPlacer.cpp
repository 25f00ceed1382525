/*
 * Turns each marker into a trap, sets it up, puts it on its tile map and files it under its
 * group's name. Complete then links the groups, so it must come after the last CreateTrap of a
 * segment; the three maps are only a stage between the two. Cache goes through the same factory
 * without a level.
 */
#include "Game/Traps/TrapPlacer.h"

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ValueUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Game/Traps/Teleport.h"
#include "Game/Traps/TrapFactory.h"
#include "Game/Traps/TrapTrigger.h"

namespace game {

using Property = GroundObjectProperty;

int TrapPlacer::GetTrapLevel() const {
    if (GameController::m_instance.GetGameMode() == GameMode::Adventure) {
        return 2 * int(LevelManager::GetInstance()->GetEnvironment());
    }
    // Distance 1000 gives level 5. For a hero of level 20 that is under half, so (20 - 5) / 2 = 7
    // is added and the trap gets 12. The lower bound of 1 serves the first stretch.
    int level = std::max(1, int(GameData::GetInstance()->GetTotalDistance() / 200));
    const int hero = CharacterData::GetInstance()->GetLevel();
    if (float(level) / float(hero) < 0.5f) level += (hero - level) / 2;
    return level;
}

void TrapPlacer::CreateTrap(const GroundObjectPtr& marker) {
    auto context = std::make_unique<TrapContext>();
    context->level = GetTrapLevel();
    context->props = marker->Get(Property::Props);
    context->size = SizeUtils::FromString(marker->Get(Property::TileSize));
    Trap* trap = TrapFactory::GetInstance()->GenericCreate(marker->Get(Property::Kind), context);
    if (!trap) return;
    trap->setPosition(marker->position);

    const std::string& group = marker->setName.empty() ? marker->memberName : marker->setName;
    auto* teleport = dynamic_cast<Teleport*>(trap);
    auto* trigger = dynamic_cast<TrapTrigger*>(trap);
    if (teleport && !group.empty()) m_teleports[group].push_back(teleport);
    if (trigger && !group.empty()) m_triggers[group].push_back(trigger);
    // Plates are filed here as well. Traps without a group gather under the empty name, which the
    // trigger and teleport lists never have, so they stay unlinked.
    if (!teleport) m_traps[group].push_back(trap);

    if (marker->Has(Property::FlipY)) trap->FlipDown(true);
    const std::string &segment = marker->Get(Property::Segment), &level = marker->Get(Property::Level);
    if (!segment.empty()) trap->SetupSegment(segment);
    if (!level.empty()) trap->SetupLevelOverride(level);
    const std::string &world = marker->Get(Property::TriggerWorldPoint),
                      &local = marker->Get(Property::TriggerPoint);
    if (!world.empty() && !local.empty()) {
        trap->SetupTrigger(PointUtils::FromString(world), PointUtils::FromString(local));
    }
    m_level->AddTileObject(marker->tileMap, trap, 0);
}

void TrapPlacer::Complete() {
    for (const auto& [group, triggers] : m_triggers) {
        for (TrapTrigger* trigger : triggers) {
            for (Trap* trap : m_traps[group]) trigger->AddTrap(trap);
        }
    }
    for (const auto& [group, teleports] : m_teleports) {
        for (Teleport* teleport : teleports) {
            for (Teleport* other : teleports) teleport->AddTeleport(other);
        }
    }
    // Group names may recur in the next segment; left in place, old entries would be linked with
    // its traps.
    m_traps.clear();
    m_triggers.clear();
    m_teleports.clear();
}

void TrapPlacer::Cache() {
    for (int type = 0; type < int(TrapType::Last); ++type) {
        auto context = std::make_unique<TrapContext>();
        // Tells init that only the figures are wanted. The result is dropped, and for TrapTrigger
        // it is simply null.
        context->cacheOnly = true;
        context->level = 1;
        TrapFactory::GetInstance()->GenericCreate(TrapType(type), context);
    }
}

}  // namespace game
