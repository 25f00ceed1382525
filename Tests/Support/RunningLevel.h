#pragma once

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/App/Loader.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Enemies/Enemy.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Game/Terrain/TileMap.h"
#include "Tests/Support/RunningGame.h"

// A run that has just begun, on flat ground without enemies for the first few hundred points.
class RunningLevel : public RunningGame {
protected:
    using Property = game::GroundObjectProperty;

    void SetUp() override {
        RunningGame::SetUp();
        ASSERT_TRUE(waitFor([this] { return isScene<game::MenuScene>(); }));
        ClearTheStart();
        game::GameData::GetInstance()->StartGame(false);
        Start([this] { RequestLevel(); });
    }
    // Loading is slow: tests that need another level ask for it here, and not after this one.
    virtual void RequestLevel() {
        game::LevelManager::GetInstance()->RunSurvival(game::EnvironmentIndex::City, game::LoaderContinueRun);
    }
    void TearDown() override {
        game::LevelManager::GetInstance()->ShowMenu(0);
        EXPECT_TRUE(waitFor([this] { return isScene<game::MenuScene>(); }));
    }

    // Until the hero runs.
    template <class Request>
    void Start(Request request) {
        request();
        frame();
        ASSERT_TRUE(waitFor([this] {
            return isScene<game::LevelBase>() && GetHero() &&
                   GetHero()->GetStateId() == game::CharacterStateId::Move;
        }));
    }

    static game::Character* GetHero() { return game::GameController::m_instance.GetCharacter(); }
    static game::LevelBase* GetLevel() { return game::LevelManager::GetInstance()->GetCurrentLevel(); }

    // In his battle stance, until a test sets m_holdBattleIdle back.
    static void StopHero() {
        GetHero()->m_holdBattleIdle = true;
        GetHero()->TransitTo(game::CharacterStateId::BattleIdle);
        GetHero()->GetBody()->SetLinearVelocity({0, 0});
    }

    // A marker as the maps hold them, so many points before the hero, on the ground or above it.
    static game::GroundObjectProperties Marker(const std::string& kind,
                                               const game::GroundObjectProperties& more = {}) {
        game::GroundObjectProperties properties = more;
        properties.emplace(Property::Kind, kind);
        properties.emplace(Property::TileSize, "{1,1}");
        return properties;
    }
    static void Insert(game::GroundObjectType type, float ahead, const game::GroundObjectProperties& marker,
                       float height = 0) {
        const engine::Vec2 position(GetHero()->getPositionX() + ahead, height);
        GetLevel()->InsertGroundObject(type, position, position,
                                       game::GroundGenerator::GetInstance()->GetCurrentTile(), marker);
    }
    // Places what has been inserted; answers the last object, or null when there is no new one.
    template <class T = game::GameObject>
    static T* Place() {
        const size_t before = GetLevel()->GetLiveObjects().size();
        GetLevel()->InsertComplete();
        const auto& objects = GetLevel()->GetLiveObjects();
        return objects.size() == before ? nullptr : dynamic_cast<T*>(objects.back());
    }
    template <class T = game::GameObject>
    static T* Place(game::GroundObjectType type, float ahead, const game::GroundObjectProperties& marker,
                    float height = 0) {
        Insert(type, ahead, marker, height);
        return Place<T>();
    }
    // An orc, in an area of his own.
    static game::Enemy* PlaceEnemy(float ahead) {
        Insert(game::GroundObjectType::Enemy, ahead - 50, Marker("", {{Property::TileSize, "{10,5}"}}));
        Insert(game::GroundObjectType::Enemy, ahead, Marker("orc"));
        Place();
        return game::EnemyController::GetInstance()->GetEnemies().back();
    }

private:
    // Most start maps have ledges over the road. Whichever is drawn, the tests get the one under open sky.
    static void ClearTheStart() {
        game::S_TileQuery starts;
        starts.category = game::MapCategory::StartLevel;
        for (const game::C_TileEntry* start : game::C_TileDb::GetInstance()->QueryTiles(starts))
            game::TileMap::CacheMap(start->m_path, game::TileMap::create("tilesets/start/S01.tmx"));
    }
};
