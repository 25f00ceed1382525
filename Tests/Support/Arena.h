/*
 * Sets up a small battlefield with a real physics world and moves it forward step by step. SetUp
 * prepares the assets, the scale, the world with its floor and at last the hero; a test then adds
 * enemies and lets time pass with Run or Until. Much of this lives in singletons and static
 * members that outlast a test, so TearDown empties them again, users before what they use.
 */
#pragma once

#include <box2d/b2_body.h>
#include <box2d/b2_world.h>

#include <memory>
#include <vector>

#include "Engine/Render/SpriteFrame.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Data/CharacterData.h"
#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/EnemyFactory.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Texts/TextDb.h"
#include "Tests/Support/Screen.h"

// A flat floor at height 0 with the hero on it, at x 0, and the assets that the build has made. No level
// runs. The hero stands in his battle stance until a test lets him go.
class Arena : public Screen {
protected:
    void SetUp() override {
        using namespace game;
        Screen::SetUp();
        // The link leads to the running program, so the assets are found beside it from whatever
        // folder the test is started.
        const std::filesystem::path assets =
            std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets";
        ASSERT_TRUE(std::filesystem::exists(assets / "androidmd")) << "the build makes them: assets_built";
        engine::Files::getInstance().setAssetRoot(assets);
        engine::Files::getInstance().setSearchPaths({"layouts", "androidmd"});
        m_director.setContentScaleFactor(1024.0f / 480);
        m_director.getView()->setDesignResolution({480, 320});
        ScreenUtils::m_resolutionMod = {};
        ScreenUtils::SetupResolution();
        ScreenUtils::SetTextureScaleFactor(0.3f, 0.44f);
        engine::FrameCache::getInstance().addAtlas("characters.plist");
        // A fixed seed gives each test the same sequence of random numbers.
        RandomNumbers::Seed(1);
        TextDb::GetInstance()->SetLanguage(TextLanguage::English);  // Kills earn achievements.

        TileMap::m_tileSize = {16, 16};
        // Both sizes belong together: 16 points to 0.5 units makes 32 points a unit.
        TileMap::m_phxTileSize = {0.5f, 0.5f};
        // Box2D bodies are made by a world, so it has to be there before the floor and the hero.
        GameWorld::m_game_world.SetWorld(std::make_unique<b2World>(b2Vec2(0, -60)));
        m_floor = std::make_unique<PhxEntity>(PhxEntityType::Collision, nullptr);
        auto floor = std::make_unique<PhxEnvironment>();
        // The centre lies at -1, so the upper edge, 1 above it, is at height 0.
        floor->AddRect(1000, 1, {0, -1}, 0);
        floor->MakeGround();
        m_floor->SetBody(std::move(floor));

        CharacterData::GetInstance()->CalculateAll();
        GameData::GetInstance()->UpdateAtr();
        GameData::GetInstance()->ResetHealth();
        m_hero = engine::make<Character>();
        ASSERT_TRUE(m_hero);
        m_scene->addChild(m_hero);
        m_hero->SynchronizePhx();
        GameController::m_instance.SetCharacter(m_hero);
        m_hero->m_holdBattleIdle = true;
        m_hero->TransitTo(CharacterStateId::Move);
        m_hero->TransitTo(CharacterStateId::BattleIdle);
    }

    void TearDown() override {
        using namespace game;
        // Destroying a b2World frees its bodies. Whatever holds one, from the enemies to the
        // floor, therefore has to go before the world does.
        for (const auto& enemy : m_enemies) enemy->removeFromParent();
        m_enemies.clear();
        GameController::m_instance.SetCharacter(nullptr);
        m_hero->removeFromParent();
        m_hero = nullptr;
        // Repeats because an object that dies here may put off the release of others.
        while (engine::drainDeferredReleases()) {
        }
        m_floor = nullptr;
        GameWorld::m_game_world.SetWorld(nullptr);
        FTCCharacterCache::Reset();
        engine::FrameCache::getInstance().removeAll();
        Screen::TearDown();
    }

    // On the floor, at a distance from the hero in points.
    game::Enemy* AddEnemy(game::EnemyType type, float x, int level = 1) {
        auto context = std::make_unique<game::EnemyContext>();
        context->level = level;
        return Add(game::EnemyFactory::GetInstance()->GenericCreate(type, context), x);
    }
    // For enemies that a test has made itself. The list holds a reference, so the returned pointer
    // stays good until TearDown even when the enemy has left the scene.
    template <class T>
    T* Add(T* enemy, float x) {
        enemy->setPosition(x, 0);
        m_scene->addChild(enemy);
        enemy->TransitTo(game::CharacterStateId::BattleIdle);
        m_enemies.push_back(enemy);
        return enemy;
    }

    // As the level does it: objects first, then the physics.
    void Run(float seconds) {
        // The condition never holds, so time alone ends the loop. Even 0 seconds make one step.
        Until(seconds, [] { return false; });
    }
    // The seconds that it took; more than the limit when it never came true.
    template <class Condition>
    float Until(float limit, Condition condition) {
        float time = 0;
        // The condition is asked before each step: if it holds at once, the answer is 0 and
        // nothing moves. With a limit of 0.02 there are steps at 0 and 0.0167, and the answer is
        // 0.033. Past the limit the condition isn't asked again.
        for (; time <= limit && !condition(); time += m_frameTime) {
            m_hero->UpdateObject(m_frameTime);
            // An update must not call Add, for a growing list would invalidate this loop.
            for (const auto& enemy : m_enemies) enemy->UpdateObject(m_frameTime);
            game::GameWorld::m_game_world.Step(m_frameTime, 8, 3);
            frame();
        }
        return time;
    }

    float m_frameTime = 1 / 60.0f;  // Seconds.
    engine::RefPtr<game::Character> m_hero;
    std::vector<engine::RefPtr<game::Enemy>> m_enemies;

private:
    std::unique_ptr<game::PhxEntity> m_floor;
};
