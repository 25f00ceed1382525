/*
 * Offers a test fixture that builds obstacles in a running level and reads back what became of
 * them. Fixed makes a marker, Build places it, GetBox finds its collision box among the physics
 * bodies, and GetPieces walks the scene nodes for the visible sprites. All results are in tiles
 * relative to the obstacle, so tests can compare them with plain numbers. Log lines are gathered
 * in m_log from the end of SetUp on.
 */
#pragma once

#include <box2d/box2d.h>

#include <algorithm>
#include <cmath>

#include "Engine/Base/Log.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Obstacles/Composite/ComplexObstacle.h"
#include "Game/Terrain/TileMap.h"
#include "Tests/Support/RunningLevel.h"

// A running level in which obstacles are built and taken apart again. Lengths are in tiles, from the
// obstacle's position.
class ObstacleSite : public RunningLevel {
protected:
    using Obstacle = game::Obstacle;

    void SetUp() override {
        RunningLevel::SetUp();
        // Seeded after the level has started, so that the builds of a test begin from the same
        // random state each time.
        game::RandomNumbers::Seed(7);
        engine::setLogSink([this](const std::string& line) { m_log += line + "\n"; });
    }
    void TearDown() override {
        // The sink holds this fixture's pointer, so it must be gone before the fixture is.
        engine::setLogSink(nullptr);
        RunningLevel::TearDown();
    }

    void GoTo(game::EnvironmentIndex environment) {
        game::LevelManager* levels = game::LevelManager::GetInstance();
        // The level is kept if it already fits. Otherwise a new one starts, and obstacles from the
        // old one must not be used any more.
        if (levels->GetEnvironment() != environment)
            Start([&] { levels->RunSurvival(environment, game::LoaderContinueRun); });
    }

    static game::GroundObjectProperties Fixed(const std::string& kind, int width, int height,
                                              const std::string& props = "") {
        const std::string size = "{" + std::to_string(width) + "," + std::to_string(height) + "}";
        return Marker(kind,
                      {{Property::TileSize, size}, {Property::Size, "fixed"}, {Property::Props, props}});
    }
    // High in the air, each at a place of its own.
    Obstacle* Build(const game::GroundObjectProperties& marker) {
        // The heights are 1000, 1010, 1020 and so on. They have to differ, because GetBox
        // recognises a body by its position alone.
        return Place<Obstacle>(game::GroundObjectType::Obstacle, 0, marker, 1000 + 10.0f * m_built++);
    }

    // Empty when it has none.
    static engine::Rect GetBox(const Obstacle* obstacle) {
        const b2Vec2 place = game::ScreenUtils::ScreenToPhysics(obstacle->getPosition());
        for (b2Body* body = game::GameWorld::m_game_world->GetBodyList(); body; body = body->GetNext()) {
            const b2Fixture* fixture = body->GetFixtureList();
            // The body must lie exactly where the obstacle does. Sensors are passed over, as they
            // are no ground to stand on, and just the first fixture of a body is looked at.
            if (body->GetPosition() != place || !fixture || fixture->IsSensor()) continue;
            const auto* shape = static_cast<const b2PolygonShape*>(fixture->GetShape());
            // The corners are relative to the body and so to the obstacle. Rounding to tenths
            // removes the error of the conversion, so that boxes can be compared exactly.
            const auto inTiles = [](const b2Vec2& corner) {
                const engine::Vec2 tiles = game::ScreenUtils::PhysicsToScreen(corner) / GetTile();
                return engine::Rect(std::round(tiles.x * 10) / 10, std::round(tiles.y * 10) / 10, 0, 0);
            };
            // Corners 0 and 2 of a four-cornered shape lie opposite each other, so they span the
            // whole box: (0, 0) and (12, 1) give 12 x 1. This relies on the fixture being such a
            // polygon.
            return inTiles(shape->m_vertices[0]).unionWith(inTiles(shape->m_vertices[2]));
        }
        return {};
    }

    struct Piece {
        std::string name;
        engine::Sprite* sprite;
        engine::Rect area;
        bool isBehind;  // On the back node.
    };
    // All that is seen of it and has the word in its frame's name, in the order of building.
    static std::vector<Piece> GetPieces(const Obstacle* obstacle, const std::string& word = "") {
        std::vector<Piece> pieces;
        // The main node hangs under the obstacle and needs its transform; the back node is taken
        // as lying in the layer itself. Pieces of the main node therefore come first in the list.
        Collect(obstacle, obstacle->GetMainNode(), obstacle->getNodeToParentTransform(), false, pieces);
        if (auto* complex = dynamic_cast<const game::ComplexObstacle*>(obstacle))
            Collect(obstacle, complex->GetBackNode(), {}, true, pieces);
        std::erase_if(pieces, [&](const Piece& piece) {
            return piece.name == "transparent.png" || piece.name.find(word) == std::string::npos;
        });
        return pieces;
    }
    // The first columns of these pieces.
    static std::vector<int> GetColumns(const Obstacle* obstacle, const std::string& word) {
        std::vector<int> columns;
        for (const Piece& piece : GetPieces(obstacle, word))
            columns.push_back(int(std::lround(piece.area.getMinX())));
        return columns;
    }

    static float GetTile() { return game::TileMap::m_tileSize.width; }

    std::string m_log;

private:
    // Goes down the tree, a node before its children, and multiplies the transforms on the way, so
    // that each sprite's area is first known in the layer and then made relative to the obstacle.
    // A null node adds nothing.
    static void Collect(const Obstacle* obstacle, engine::Node* node, const engine::Transform& parent,
                        bool isBehind, std::vector<Piece>& pieces) {
        if (!node) return;
        const engine::Transform toLayer = parent * node->getNodeToParentTransform();
        if (auto* sprite = dynamic_cast<engine::Sprite*>(node)) {
            const engine::Rect area = toLayer.apply(engine::Rect({}, sprite->getContentSize()));
            pieces.push_back({GetName(sprite),
                              sprite,
                              {(area.origin - obstacle->getPosition()) / GetTile(), area.size / GetTile()},
                              isBehind});
        }
        for (engine::Node* child : node->getChildren()) Collect(obstacle, child, toLayer, isBehind, pieces);
    }

    static std::string GetName(const engine::Sprite* sprite) {
        static std::map<const engine::SpriteFrame*, std::string> names;
        const engine::FrameCache& frames = engine::FrameCache::getInstance();
        const engine::SpriteFrame* frame = sprite->getSpriteFrame();
        // The map outlives single tests, while frames may be loaded anew. A remembered name counts
        // only if the cache still gives this very frame for it; otherwise all names are read
        // again.
        if (frames.get(names[frame]) != frame) {
            for (const std::string& name : frames.getNames("")) names[frames.get(name)] = name;
        }
        return names[frame];
    }

    int m_built = 0;
};

namespace engine {
// GoogleTest finds this through the argument's namespace, so it has to stay in engine. A failed
// comparison then shows, for example, "12 x 1 at 0, 0".
inline void PrintTo(const Rect& rect, std::ostream* out) {
    *out << rect.size.width << " x " << rect.size.height << " at " << rect.origin.x << ", " << rect.origin.y;
}
}  // namespace engine
