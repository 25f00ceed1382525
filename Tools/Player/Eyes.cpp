/*
 * Turns the running level into a Sight: hero, ground, objects and missiles, measured in tiles. The
 * hero's place and the screen are filled in first, because the later steps measure against them.
 * Ground and missiles come from queries to the physics world, the other things from the level's
 * objects. Between looks it remembers the ground and the ids of enemies and traps, so that these
 * can still be reported after they leave the screen.
 */
#include "Tools/Player/Eyes.h"

#include <box2d/b2_fixture.h>
#include <box2d/b2_polygon_shape.h>
#include <box2d/b2_world.h>

#include "Engine/App/Director.h"
#include "Game/Characters/Decorations/Worker.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Characters/Hero/HeroJump.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Enemies/Bosses/Boss.h"
#include "Game/Obstacles/Obstacle.h"
#include "Game/Pickables/Pickable.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/Teleport.h"
#include "Tools/Harness/StateReport.h"
#include "Tools/Harness/TrapSight.h"

using namespace game;
using Family = Sight::Family;

namespace {

// Both axes are divided by the tile's width, so tiles count as square.
engine::Vec2 toTiles(const engine::Vec2& points) {
    return points * (1 / TileMap::m_tileSize.width);
}

engine::Vec2 toTiles(const b2Vec2& units) {
    return toTiles(ScreenUtils::PhysicsToScreen(units));
}

Box getBox(const b2Fixture& fixture) {
    b2AABB box;
    fixture.GetShape()->ComputeAABB(&box, fixture.GetBody()->GetTransform(), 0);
    const engine::Vec2 low = toTiles(box.lowerBound), high = toTiles(box.upperBound);
    return {low.x, low.y, high.x, high.y};
}

// Asks the world for the fixtures of one type in an area. The area is in tiles and goes through
// points into physics units, the reverse of toTiles.
std::vector<const b2Fixture*> findFixtures(const Box& area, PhxEntityType type) {
    struct Query : b2QueryCallback {
        bool ReportFixture(b2Fixture* fixture) override {
            const PhxFixtureData* data = PhxFixtureData::Get(fixture);
            if (data && data->entity->GetType() == type) found.push_back(fixture);
            // True makes Box2D go on; false would end the query after this fixture.
            return true;
        }
        PhxEntityType type;
        std::vector<const b2Fixture*> found;
    } query;
    query.type = type;
    const float tile = TileMap::m_tileSize.width;
    GameWorld::m_game_world->QueryAABB(
        &query, {ScreenUtils::ScreenToPhysics(engine::Vec2(area.left, area.bottom) * tile),
                 ScreenUtils::ScreenToPhysics(engine::Vec2(area.right, area.top) * tile)});
    return query.found;
}

// A blade, which turns, as points along its edges: the box around it would be far too large.
void addOutline(const b2Fixture& fixture, std::vector<Shape>& parts) {
    const auto& polygon = static_cast<const b2PolygonShape&>(*fixture.GetShape());
    const auto getCorner = [&](int i) {
        // The corner after the last is the first again, which closes the outline.
        return toTiles(fixture.GetBody()->GetWorldPoint(polygon.m_vertices[i % polygon.m_count]));
    };
    for (int i = 0; i < polygon.m_count; ++i) {
        const engine::Vec2 from = getCorner(i), to = getCorner(i + 1);
        // Points lie less than a tile apart: an edge of 3.5 tiles gets 4, one every 0.875. Its end
        // is left out, since the next edge starts with it.
        const int count = int((to - from).length()) + 1;
        for (int step = 0; step < count; ++step) {
            const engine::Vec2 point = from.lerp(to, float(step) / float(count));
            parts.push_back({Box::around(point.x, point.y, 0, 0)});
        }
    }
}

Shape getShape(const b2Fixture& fixture) {
    const Box box = getBox(fixture);
    // A circle becomes its centre with a rim half as wide as its box; the box itself would add
    // corners that aren't there.
    if (fixture.GetType() != b2Shape::e_circle) return {box};
    return {Box::around(box.getX(), box.getY(), 0, 0), (box.right - box.left) / 2};
}

void describe(const Trap& trap, Sight::Thing& thing) {
    thing.family = Family::Trap;
    thing.type = int(trap.GetType());
    thing.hasHit = trap.IsHit(GameController::m_instance.GetCharacter());
    for (const b2Fixture* fixture : GetDangerousFixtures(trap)) {
        if (trap.GetType() == TrapType::RotatingBlades) {
            addOutline(*fixture, thing.parts);
        } else {
            thing.parts.push_back(getShape(*fixture));
        }
    }
}

void describe(Enemy& enemy, Sight::Thing& thing) {
    const auto* boss = dynamic_cast<const Boss*>(&enemy);
    thing.family = boss ? Family::Boss : Family::Enemy;
    // Bosses and other enemies are numbered by different enums, so type means something only
    // together with family.
    thing.type = boss ? int(GameController::m_instance.GetBossType()) : int(enemy.GetDescriptor().type);
    thing.state = EnumNames<CharacterStateId>().ToString(enemy.GetStateId(), "?");
    thing.pose = enemy.m_figure->m_config.name;
    thing.frame = enemy.m_figure->m_config.frame;
    thing.isAlive = !enemy.IsDead();
    const CharacterAnimationPtr blow = thing.state == "attack" ? enemy.GetAnimationById(thing.pose) : nullptr;
    // Frames until the blow: with the hot spot at frame 12 and the figure at 9 it is 3, and it
    // falls below 0 once that frame is past.
    if (blow) thing.blowIn = enemy.GetAnimationHotSpot(blow) - thing.frame;
    if (const b2Body* body = enemy.GetBody()) {
        const engine::Vec2 speed = toTiles(body->GetLinearVelocity());
        thing.speedX = speed.x;
        thing.speedY = speed.y;
        thing.flies = body->GetGravityScale() == 0;
    }
}

void seeMissiles(Sight& sight) {
    for (const b2Fixture* fixture : findFixtures(sight.screen, PhxEntityType::Projectile)) {
        const engine::Vec2 place = toTiles(fixture->GetBody()->GetPosition());
        const engine::Vec2 speed = toTiles(fixture->GetBody()->GetLinearVelocity());
        Sight::Thing& thing = sight.things.emplace_back();
        thing.family = Family::Missile;
        thing.kind = "Projectile";
        // The place is relative to the hero's feet, but the parts keep level coordinates.
        thing.x = place.x - sight.place;
        thing.y = place.y - sight.altitude;
        thing.speedX = speed.x;
        thing.speedY = speed.y;
        thing.parts = {getShape(*fixture)};
    }
}

}  // namespace

std::optional<Sight> Eyes::look() {
    const engine::Director& director = engine::Director::getInstance();
    const auto* level = dynamic_cast<const LevelBase*>(director.getRunningScene());
    Character* hero = GameController::m_instance.GetCharacter();
    // Callers get no sight at all unless there is a level, a hero and a body for him, since his
    // place and speed are needed below.
    if (!level || !hero || !hero->GetBody()) return std::nullopt;

    Sight sight;
    const engine::Vec2 feet = toTiles(hero->getPosition()),
                       speed = toTiles(hero->GetBody()->GetLinearVelocity());
    sight.hero = EnumNames<CharacterStateId>().ToString(hero->GetStateId(), "?");
    sight.place = feet.x;
    sight.altitude = feet.y;
    sight.speedX = speed.x;
    sight.speedY = speed.y;
    // His jump ends at 16 tiles a second downwards, but slow frames draw it out.
    if (hero->m_figure->m_config.name == "running_jump_fall" && speed.y < -17) sight.hero = "fall";
    // The cast holds only while the state registered for Jump is a HeroJump.
    sight.hasJumpedTwice = static_cast<HeroJump*>(hero->m_fsm->GetState(CharacterStateId::Jump))->IsAirJump();
    // The camera's y grows when the view moves down.
    const engine::Vec2 corner = toTiles(level->GetCamera()->getPosition());
    const engine::Vec2 size =
        toTiles(engine::Vec2(director.getVisibleSize().width, director.getVisibleSize().height));
    // So y is negated: with the corner at 3 and a view 18 high, the screen goes from -3 to 15.
    sight.screen = {corner.x, -corner.y, corner.x + size.x, size.y - corner.y};

    seeGround(sight);
    for (GameObject* object : GetThings(*level))
        if (object != hero && object->isVisible()) see(*object, sight);
    seeMissiles(sight);
    return sight;
}

void Eyes::seeGround(Sight& sight) {
    // A place more than 50 tiles behind the last one is taken for a new level, where none of the
    // old ground holds. Otherwise ground is kept until it lies more than 5 tiles to the left of
    // the screen.
    const bool isNewLevel = sight.place < m_lastPlace - 50;
    m_lastPlace = sight.place;
    std::erase_if(m_solids,
                  [&](const Box& solid) { return isNewLevel || solid.right < sight.screen.left - 5; });
    for (const b2Fixture* fixture : findFixtures(sight.screen, PhxEntityType::Collision)) {
        const Box solid = getBox(*fixture);
        // A Box2D query may return fixtures a little outside the area, hence the second test. A
        // box that hasn't moved equals the stored one and isn't added twice.
        if (solid.overlaps(sight.screen) && std::ranges::find(m_solids, solid) == m_solids.end())
            m_solids.push_back(solid);
    }
    sight.solids = m_solids;
}

// Decides by family what is reported. Pickables, obstacles and decorations count only while on
// screen. Enemies, and traps with dangerous parts, get into m_known when seen and are reported
// from then on while within 100 tiles, a boss even before he comes into view.
void Eyes::see(GameObject& object, Sight& sight) {
    const engine::Vec2 place = toTiles(object.getPosition());
    const engine::Vec2 size =
        toTiles(engine::Vec2(object.getContentSize().width, object.getContentSize().height));
    if (std::abs(place.x - sight.place) > 100) return;
    // The place is taken as the middle of the lower edge, and half a tile is added at the sides
    // and the top.
    bool isSeen =
        Box{place.x - size.x / 2 - 0.5f, place.y, place.x + size.x / 2 + 0.5f, place.y + size.y + 0.5f}
            .overlaps(sight.screen);

    Sight::Thing thing;
    if (auto* pickable = dynamic_cast<Pickable*>(&object)) {
        if (!isSeen || pickable->IsCollected()) return;
        thing.family = Family::Pickable;
        thing.type = int(pickable->GetType());
    } else if (auto* trap = dynamic_cast<Trap*>(&object)) {
        describe(*trap, thing);
        // A stone, a log or an arrow is far from the place of its trap.
        const auto isOnScreen = [&](const Shape& part) { return part.getGap(sight.screen) <= 0; };
        // A trap with dangerous parts is judged by them alone, even when its own figure is on
        // screen.
        if (!thing.parts.empty()) isSeen = std::ranges::any_of(thing.parts, isOnScreen);
        const auto* portal = dynamic_cast<Teleport*>(trap);
        if (isSeen && portal && portal->IsInput())
            sight.portals.push_back(Box::around(place.x, place.y, 0.4f, 0.3f));
        if (isSeen && !thing.parts.empty()) m_known.insert(object.GetId());
    } else if (auto* enemy = dynamic_cast<Enemy*>(&object)) {
        describe(*enemy, thing);
        if (isSeen || thing.family == Family::Boss) m_known.insert(object.GetId());
    } else if (auto* obstacle = dynamic_cast<Obstacle*>(&object)) {
        thing.family = Family::Obstacle;
        thing.type = int(obstacle->m_type);
    } else if (dynamic_cast<Decoration*>(&object)) {
        thing.family = Family::Decoration;
        thing.type =
            int(dynamic_cast<HungWorker*>(&object) ? DecorationType::HungWorker : DecorationType::Worker);
    }
    if (!isSeen && !m_known.contains(object.GetId())) return;

    thing.id = object.GetId();
    thing.kind = GetClassName(typeid(object));
    thing.x = place.x - sight.place;
    thing.y = place.y - sight.altitude;
    thing.width = size.x;
    thing.height = size.y;
    sight.things.push_back(std::move(thing));
}
