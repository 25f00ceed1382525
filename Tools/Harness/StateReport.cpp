/*
 * Describes the running game as one JSON object: the scene, its page, popup and texts, and in a
 * level also the run, the hero and the things around him. GetStateReport opens the object and
 * hands one writer down through the other functions, each of which adds keys or array elements at
 * the place reached so far. The order of calls is therefore the nesting of the result, and each
 * start needs its end. Texts are placed in touch pixels from the top left, everything else in the
 * game's own coordinates.
 */
#include "Tools/Harness/StateReport.h"

#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_world.h>
#include <cxxabi.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <map>

#include "Engine/App/Director.h"
#include "Engine/Host/Host.h"
#include "Engine/Scene/Label.h"
#include "Engine/Scene/Scene.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Enemies/Enemy.h"
#include "Game/InGame/InGameMenuLayer.h"
#include "Game/Menu/BaseMenuPage.h"
#include "Game/Menu/Popups/PopupWindow.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/Trap.h"
#include "Tools/Harness/TrapSight.h"

namespace game {

// Each type is demangled once and then kept. The reference returned stays valid, since a std::map
// doesn't move its entries when it grows.
const std::string& GetClassName(const std::type_info& type) {
    static std::map<const std::type_info*, std::string> names;
    if (const auto known = names.find(&type); known != names.end()) return known->second;
    int status = 0;
    char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
    const std::string name = readable ? readable : type.name();
    // The demangler allocates its answer with malloc, so it is freed here; on failure it is null,
    // which free accepts.
    std::free(readable);
    // Drops the namespaces: "game::ShopScene" becomes "ShopScene". Without a colon rfind gives
    // npos, npos + 1 is 0, and the whole name stays.
    return names[&type] = name.substr(name.rfind(':') + 1);
}

using Writer = rapidjson::Writer<rapidjson::StringBuffer>;

static void Write(Writer& writer, const char* key, const std::string& text) {
    writer.Key(key);
    writer.String(text.c_str());
}

// The argument's type chooses between the overloads, which is why the score is cast to int by its
// caller.
static void Write(Writer& writer, const char* key, int number) {
    writer.Key(key);
    writer.Int(number);
}

// With one place behind the point; what is no number reads as null.
static void Write(Writer& writer, const char* key, float number) {
    writer.Key(key);
    // JSON has no NaN or infinity, and the writer would put nothing after the key, which would
    // spoil the object.
    if (std::isfinite(number)) {
        // Calculated in double, so that 12.34 is written as 12.3; a float widened afterwards would
        // bring a tail of stray digits.
        writer.Double(std::round(double(number) * 10) / 10);
    } else {
        writer.Null();
    }
}

// As the node itself holds them, not converted to the screen, unlike the places of the texts.
static void WritePlace(Writer& writer, const engine::Node* node) {
    Write(writer, "x", node->getPositionX());
    Write(writer, "y", node->getPositionY());
    Write(writer, "width", node->getContentSize().width);
    Write(writer, "height", node->getContentSize().height);
}

// The page that is shown on a scene; empty when there is none.
static std::string FindPage(const engine::Node* parent) {
    // Searches visible branches in depth and doesn't look inside a page it has found. A later
    // child overrides an earlier one, so of two visible pages the later is reported.
    std::string page;
    for (const engine::Node* child : parent->getChildren()) {
        if (!child->isVisible()) continue;
        const std::string found =
            dynamic_cast<const BaseMenuPage*>(child) ? GetClassName(typeid(*child)) : FindPage(child);
        if (!found.empty()) page = found;
    }
    return page;
}

// In front of the hero, a tile apart from him on: the ground's height, null over a pit; and how high what
// hangs over his way hangs, null where nothing does.
static void WriteGround(Writer& writer, const LevelBase& level, const Character& hero) {
    const float tile = TileMap::m_tileSize.width;
    // Sends one upright ray for each of 32 columns; a negative length points down.
    const auto write = [&](const char* key, float startHeight, float length) {
        writer.Key(key);
        writer.StartArray();
        // With a tile size of 0 all columns would fall on the hero, so the array stays empty.
        for (int i = 0; tile > 0 && i < 32; ++i) {
            const engine::Vec2 start = hero.getPosition() + engine::Vec2(tile * float(i), startHeight);
            const b2Vec2 from = ScreenUtils::ScreenToPhysics(start);
            const b2Vec2 to = ScreenUtils::ScreenToPhysics(start + engine::Vec2(0, length));
            float distance = 0;
            if (level.RayCastGround(from, to, distance)) {
                // The distance is in units of physics, so its share of the ray is applied to the
                // length in points. From 500 with length -600, a hit after 5 of 20 units lies at
                // 500 - 150 = 350.
                writer.Int(int(std::lround(start.y + length * distance / (from - to).Length())));
            } else {
                // The null keeps the place: element i belongs to the column i tiles ahead.
                writer.Null();
            }
        }
        writer.EndArray();
    };
    // From 300 above the hero's position to 300 below it; ground deeper than that counts as a pit.
    write("ground", 300, -600);
    write("ceiling", tile / 2, 100);
}

static bool IsTextShown(const engine::Label& label) {
    // One hidden or fully transparent ancestor is enough to hide the label, so the walk goes up to
    // the root.
    for (const engine::Node* node = &label; node; node = node->getParent())
        if (!node->isVisible() || node->getOpacity() == 0) return false;
    return !label.getText().empty();
}

// Empty for what has none. A popup's button for yes is a picture, and reads "(yes)".
static std::string ReadText(const engine::Node& node) {
    if (const auto* label = dynamic_cast<const engine::Label*>(&node))
        return IsTextShown(*label) ? label->getText() : "";
    // The node must have a parent, which holds for the children that WriteTexts passes. A missing
    // grandparent is harmless, as the cast of null gives null.
    const bool isYes = node.getTag() == int(PopupResultEnum::Yes) &&
                       dynamic_cast<const PopupWindow*>(node.getParent()->getParent());
    return isYes ? "(yes)" : "";
}

// Every text on the screen and its middle, in the pixels that a touch takes.
static void WriteTexts(Writer& writer, const engine::Node* parent) {
    const engine::Director& director = engine::Director::getInstance();
    const engine::Size points = director.getVisibleSize();
    const engine::Size pixels = engine::Host::getInstance().getFrameSize();
    for (const engine::Node* child : parent->getChildren()) {
        if (const std::string text = ReadText(*child); !text.empty()) {
            const engine::Size size = child->getContentSize();
            // The middle is turned from points into pixels and the height is flipped, because
            // touches count from the top. In 800 x 480 points on 1600 x 960 pixels, (200, 120)
            // becomes x = 400 and y = 0.75 * 960 = 720.
            const engine::Vec2 place = child->convertToWorldSpace({size.width / 2, size.height / 2});
            const int x = int(place.x / points.width * pixels.width);
            const int y = int((1 - place.y / points.height) * pixels.height);
            // What lies outside the frame can't be touched and is left out, such as rows of a list
            // that are scrolled away.
            if (x >= 0 && y >= 0 && x < int(pixels.width) && y < int(pixels.height)) {
                writer.StartObject();
                Write(writer, "text", text);
                Write(writer, "x", x);
                Write(writer, "y", y);
                writer.EndObject();
            }
        }
        // Also below a node that has given a text itself, since labels can lie inside one another.
        if (child->isVisible()) WriteTexts(writer, child);
    }
}

// Boxes by their lower left corners.
static void WriteBoxes(Writer& writer, const char* key, const std::vector<engine::Rect>& boxes) {
    writer.Key(key);
    writer.StartArray();
    for (const engine::Rect& box : boxes) {
        writer.StartObject();
        Write(writer, "left", box.getMinX());
        Write(writer, "bottom", box.getMinY());
        Write(writer, "width", box.size.width);
        Write(writer, "height", box.size.height);
        writer.EndObject();
    }
    writer.EndArray();
}

// Joins two lists that may overlap: an enemy among the live objects isn't added again, and one
// that hangs on another parent than this level's game layer isn't added at all.
std::vector<GameObject*> GetThings(const LevelBase& level) {
    std::vector<GameObject*> things = level.GetLiveObjects();
    for (Enemy* enemy : EnemyController::GetInstance()->GetEnemies())
        if (enemy->getParent() == level.GetGameLayer() && std::ranges::find(things, enemy) == things.end())
            things.push_back(enemy);
    return things;
}

// Adds to the object that WriteHero has opened for the thing, so these keys stand beside its
// "kind".
static void WriteTrap(Writer& writer, const Trap& trap, const Character& hero) {
    writer.Key("hit");
    writer.Bool(trap.IsHit(&hero));
    writer.Key("active");
    writer.Bool(trap.IsActive());
    WriteBoxes(writer, "hurts", GetDangers(trap));
    WriteBoxes(writer, "plates", GetPlates(trap));
}

// What enemies have thrown or shot, as things of the kind "Projectile".
static void WriteProjectiles(Writer& writer) {
    if (!GameWorld::m_game_world) return;
    for (const b2Body* body = GameWorld::m_game_world->GetBodyList(); body; body = body->GetNext()) {
        // The first fixture decides for the whole body. A body without fixtures, or one whose
        // fixture carries no data, is passed over before its entity is asked for.
        const b2Fixture* fixture = body->GetFixtureList();
        const PhxFixtureData* data = fixture ? PhxFixtureData::Get(fixture) : nullptr;
        if (!body->IsEnabled() || !data || data->entity->GetType() != PhxEntityType::Projectile) continue;
        const engine::Vec2 place = ScreenUtils::PhysicsToScreen(body->GetPosition());
        writer.StartObject();
        Write(writer, "kind", "Projectile");
        Write(writer, "x", place.x);
        Write(writer, "y", place.y);
        // Only the body's position is reported; the zeros give a projectile the same keys as the
        // other things.
        Write(writer, "width", 0);
        Write(writer, "height", 0);
        writer.EndObject();
    }
}

static void WriteHero(Writer& writer, const LevelBase& level) {
    const Character* hero = GameController::m_instance.GetCharacter();
    // Without a hero the keys "hero", "tile", "ground", "ceiling" and "things" are all missing, so
    // a reader must not count on them.
    if (!hero) return;
    writer.Key("hero");
    writer.StartObject();
    Write(writer, "state", EnumNames<CharacterStateId>().ToString(hero->GetStateId(), "?"));
    WritePlace(writer, hero);
    writer.EndObject();

    Write(writer, "tile", TileMap::m_tileSize.width);
    WriteGround(writer, level, *hero);

    // Two screen widths to either side: with 800 points visible, things up to 1600 away.
    // Projectiles aren't held to this limit.
    const float reach = 2 * engine::Director::getInstance().getVisibleSize().width;
    writer.Key("things");
    writer.StartArray();
    for (const GameObject* thing : GetThings(level)) {
        // The hero may be among the live objects, and he has been written already.
        if (thing == hero || !thing->isVisible()) continue;
        if (std::abs(thing->getPositionX() - hero->getPositionX()) > reach) continue;
        writer.StartObject();
        Write(writer, "kind", GetClassName(typeid(*thing)));
        if (const auto* character = dynamic_cast<const CharacterBase*>(thing)) {
            Write(writer, "state", EnumNames<CharacterStateId>().ToString(character->GetStateId(), "?"));
            Write(writer, "pose", character->m_figure->m_config.name);
            Write(writer, "frame", character->m_figure->m_config.frame);
        }
        if (const auto* trap = dynamic_cast<const Trap*>(thing)) WriteTrap(writer, *trap, *hero);
        WritePlace(writer, thing);
        writer.EndObject();
    }
    // Still inside the array, so projectiles follow the other things as elements of "things".
    WriteProjectiles(writer);
    writer.EndArray();
}

static void WriteRun(Writer& writer, const LevelBase& level) {
    const GameData* data = GameData::GetInstance();
    const GameController& controller = GameController::m_instance;
    Write(writer, "mode", EnumNames<GameMode>().ToString(controller.GetGameMode(), "?"));
    Write(writer, "environment", EnumNames<EnvironmentIndex>().ToString(level.GetEnvironment(), "?"));
    Write(writer, "level", level.GetLevelId());
    Write(writer, "distance", data->GetTotalDistance());
    Write(writer, "score", int(data->GetScore()));
    Write(writer, "crystals", data->GetCrystals());
    Write(writer, "health", data->GetHealth());
    Write(writer, "kills", data->GetTotalKills());
    Write(writer, "bonuses", data->GetBonuses());
    Write(writer, "pauses", controller.GetPauseCounter());
    // Empty as long as a boss is neither killed nor escaped, also when none has come.
    Write(writer, "boss", controller.IsBossKilled() ? "killed" : controller.IsBossFailed() ? "escaped" : "");
    WriteHero(writer, level);
}

std::string GetStateReport() {
    rapidjson::StringBuffer buffer;
    Writer writer(buffer);
    writer.StartObject();

    engine::Scene* scene = engine::Director::getInstance().getRunningScene();
    // With no running scene this cast and the one to BasicScene give null; the report is then
    // still complete JSON, with empty names and no texts.
    const auto* level = dynamic_cast<const LevelBase*>(scene);
    Write(writer, "scene", scene ? GetClassName(typeid(*scene)) : "");
    std::string page = scene ? FindPage(scene) : "";
    // The menu within a run takes precedence over a page found in the scene.
    if (level && level->IsInGameMenuShown()) page = GetClassName(typeid(*level->GetInGameMenu()));
    Write(writer, "page", page);
    const auto* host = dynamic_cast<const BasicScene*>(scene);
    const PopupWindow* popup = host ? host->GetPopup() : nullptr;
    Write(writer, "popup", popup ? GetClassName(typeid(*popup)) : "");
    writer.Key("inputLocked");
    // True during a change of scene too, so a reader can wait for false before it sends a touch.
    writer.Bool(InputLocker::m_locked || engine::Director::getInstance().isTransitionRunning());
    writer.Key("texts");
    writer.StartArray();
    if (scene) WriteTexts(writer, scene);
    writer.EndArray();
    // The run's keys go straight into the outermost object, beside "scene", and are missing
    // outside a level.
    if (level) WriteRun(writer, *level);

    writer.EndObject();
    // The text belongs to the buffer; the returned string copies it before the buffer goes.
    return buffer.GetString();
}

}  // namespace game
