/*
 * Finds a trap's parts in the physics world: it walks through the bodies, keeps the switched-on
 * sensors whose listener is the trap, and tells them apart by whom their filter lets them feel.
 * What feels hero and enemies counts as a danger, what feels the hero alone as a plate. Boxes are
 * taken from the present transforms, so they hold for this moment only.
 */
#include "Tools/Harness/TrapSight.h"

#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Traps/Trap.h"
#include "Game/Traps/TrapContact.h"

namespace game {

// The trap's sensors that are switched on and feel just these characters.
static std::vector<const b2Fixture*> GetSensors(const Trap& trap, int mask) {
    std::vector<const b2Fixture*> sensors;
    if (!GameWorld::m_game_world) return sensors;
    for (const b2Body* body = GameWorld::m_game_world->GetBodyList(); body; body = body->GetNext()) {
        const b2Fixture* fixture = body->GetFixtureList();
        // Only the first fixture of a body is looked at.
        if (!fixture || !fixture->IsSensor() || !body->IsEnabled()) continue;
        const PhxFixtureData* data = PhxFixtureData::Get(fixture);
        // The mask must match exactly: a sensor for hero and enemies is no answer to a question
        // about the hero alone.
        if (!data || data->entity->GetListener() != &trap || fixture->GetFilterData().maskBits != mask)
            continue;
        sensors.push_back(fixture);
    }
    return sensors;
}

static std::vector<engine::Rect> GetBoxes(const std::vector<const b2Fixture*>& fixtures) {
    std::vector<engine::Rect> boxes;
    for (const b2Fixture* fixture : fixtures) {
        b2AABB box;
        fixture->GetShape()->ComputeAABB(&box, fixture->GetBody()->GetTransform(), 0);
        const engine::Vec2 corner = ScreenUtils::PhysicsToScreen(box.lowerBound);
        // A size goes through the point conversion too, which is right only while that scales
        // without an offset.
        const engine::Vec2 size = ScreenUtils::PhysicsToScreen(box.upperBound - box.lowerBound);
        boxes.push_back({corner.x, corner.y, size.x, size.y});
    }
    return boxes;
}

std::vector<engine::Rect> GetDangers(const Trap& trap) {
    return GetBoxes(GetDangerousFixtures(trap));
}

std::vector<const b2Fixture*> GetDangerousFixtures(const Trap& trap) {
    // A trap without a main node can't be hidden, so only IsActive decides.
    const bool isHidden = trap.GetMainNode() && !trap.GetMainNode()->isVisible();
    if (isHidden || !trap.IsActive()) return {};
    return GetSensors(trap, HeroAndEnemies);
}

std::vector<engine::Rect> GetPlates(const Trap& trap) {
    std::vector<engine::Rect> boxes = GetBoxes(GetSensors(trap, HeroOnly));
    // The sensor of a surprise reaches to the sky.
    std::erase_if(boxes,
                  [](const engine::Rect& box) { return box.size.height > ScreenUtils::m_winSize.height; });
    return boxes;
}

}  // namespace game
