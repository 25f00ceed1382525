/*
 * Sets up a small but complete run around a real hero: a view, a scene, a physics world with flat
 * ground and a figure written to files. Tests drive him through TransitTo or events and let time
 * pass with Run, which keeps the order of updates of a frame. World, controller, data and figure
 * cache are process-wide, so TearDown undoes the shared parts in a fixed order before the files
 * go. The pointer to the hero does not own him, since the scene does.
 */
#pragma once

#include <box2d/b2_body.h>
#include <box2d/b2_world.h>

#include <string>

#include "Engine/App/Director.h"
#include "Engine/Scene/Scene.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Data/CharacterData.h"
#include "Game/Terrain/TileMap.h"
#include "Tests/Game/Characters/Animation/FigureFiles.h"

// The hero on a flat ground, with a figure of a few parts whose animations last half a second each.
class HeroStage : public FigureFiles {
protected:
    static constexpr float FrameTime = 1 / 60.0f;
    static constexpr float Tile = 0.5f;  // Physics units.
    using State = game::CharacterStateId;

    void SetUp() override {
        FigureFiles::SetUp();
        // The files must exist before the hero is created, because his figure is loaded from them.
        WriteFigure();
        auto* view = engine::View::create("");
        view->setDesignResolution({570, 320});
        m_director.setView(view);
        m_scene = engine::Scene::create();
        m_director.runScene(m_scene);
        game::ScreenUtils::SetupResolution();
        // Both sizes describe the same tile, 16 points or 0.5 units, so they have to be changed
        // together.
        game::TileMap::m_tileSize = {16, 16};
        game::TileMap::m_phxTileSize = {Tile, Tile};
        // The world comes before the ground and the hero, who both need it for their bodies.
        game::GameWorld::m_game_world.SetWorld(std::make_unique<b2World>(b2Vec2(0, -60)));
        m_ground = AddGround(-100, 1000, 0);

        game::CharacterData::GetInstance()->CalculateAll();
        game::GameData::GetInstance()->ResetHealth();
        hero = new game::Character();
        ASSERT_TRUE(hero->init());
        m_scene->addChild(hero);
        // Drops the reference from new. The scene has its own, which keeps him alive until
        // TearDown.
        hero->release();
        game::GameController::m_instance.SetCharacter(hero);
        m_director.frame(FrameTime);
    }

    void TearDown() override {
        // The controller lets go of him first, as he ends with the scene.
        game::GameController::m_instance.SetCharacter(nullptr);
        m_scene = nullptr;
        m_director.shutDown();
        game::FTCCharacterCache::Reset();
        // Entities must go before the world, which destroys the bodies they refer to.
        m_ground = nullptr;
        game::GameWorld::m_game_world.SetWorld(nullptr);
        FigureFiles::TearDown();
    }

    // Ground from one x to another whose surface lies at y.
    static std::unique_ptr<game::PhxEntity> AddGround(float left, float right, float y) {
        auto description = std::make_unique<game::PhxEnvironment>();
        // The box is given by half its size and its centre. With a half height of 5 and the centre
        // at y - 5, its upper side lies at y. From -100 to 1000 this makes a half width of 550
        // around 450.
        description->AddRect((right - left) / 2, 5, {(left + right) / 2, y - 5}, 0);
        description->MakeGround();
        auto entity = std::make_unique<game::PhxEntity>(game::PhxEntityType::Collision, nullptr);
        entity->SetBody(std::move(description));
        // The caller must keep the entity for as long as the ground is needed.
        return entity;
    }

    // As a run does it: callbacks, objects, then the physics.
    void Run(int frames) {
        for (int i = 0; i < frames; ++i) {
            m_director.frame(FrameTime);
            // Comes before the physics step, so he is placed where his body was before that step
            // and lags one step behind it.
            hero->UpdateObject(FrameTime);
            game::GameWorld::m_game_world.Step(FrameTime, 8, 3);
        }
    }
    // Until he is in a state; false when that takes longer.
    bool RunUntil(State state, int frames) {
        while (frames-- > 0 && hero->GetStateId() != state) Run(1);
        // Asked again because the state may have changed in the last frame allowed. If he is in
        // the state from the start, no frame is run.
        return hero->GetStateId() == state;
    }
    // Past the lightning, onto his feet.
    void StartRunning() {
        // Move is entered directly, without waiting for the start to play out, and 20 frames bring
        // him up to speed.
        hero->TransitTo(State::StartGame);
        hero->TransitTo(State::Move);
        Run(20);
    }

    // The current body is asked for anew, since a slide exchanges it.
    b2Vec2 Velocity() { return hero->GetBody()->GetLinearVelocity(); }
    b2Vec2 Position() { return hero->GetBody()->GetPosition(); }
    // The name comes without the "_60" that the file adds to it.
    const std::string& Playing() const { return hero->m_figure->m_config.name; }

    engine::Director& m_director = engine::Director::getInstance();
    engine::RefPtr<engine::Scene> m_scene;
    std::unique_ptr<game::PhxEntity> m_ground;
    game::Character* hero = nullptr;

private:
    void WriteFigure() {
        const std::vector<std::string> parts = {"hero_ass",   "hero_forearm", "hero_head",
                                                "hero_sword", "hero_thigh",   "hero_torso"};
        // The frame cache knows a part's picture by its name with ".png" appended.
        for (const std::string& part : parts) AddPictures({part + ".png"});
        // An animation that a state plays, or that a test expects, has to be listed here to be
        // part of the figure.
        const char* animations[] = {
            "running_stand",
            "running_block",
            "running_jump_block",
            "running_hit",
            "running_move_start",
            "running_move_end",
            "running_move",
            "running_climb_5a",
            "running_climb_4a",
            "running_climb_3a",
            "running_climb_2a",
            "running_climb_2b",
            "running_touch",
            "running_move_jump",
            "running_jump",
            "running_jump_fall",
            "running_jump_fall_attack",
            "running_jump_attack",
            "running_fall",
            "running_fall_attack",
            "running_fall_move",
            "running_fall_move_small",
            "running_slide",
            "running_slide_hit",
            "running_ragdoll",
            "running_standup_back",
            "running_standup_front",
            "walking_battle_idle",
            "running_stand_attack",
            "running_stand_attack_b",
            "running_stand_attack_c",
            "walking_attack",
            "walking_attack_b",
            "walking_attack_c",
            "running_move_attack_a",
            "running_move_attack_b",
        };
        BinaryFile sheets, frames;
        sheets.Int(0).Int(1).Text("all").Int(int(parts.size()));
        for (const std::string& part : parts) sheets.Text(part).Int(0).Int(0).Int(0).Int(1);
        // The count stands ahead of the entries, so it is taken from the list and follows when one
        // is added.
        frames.Int(0).Int(int(std::size(animations)));
        for (const char* animation : animations) {
            // At 60 frames a second the 30 frames below last half a second. In files y points
            // down, so the parts rise from -20 for the first to -70 for the sixth.
            frames.Text(animation + std::string("_60")).Int(0).Int(0).Int(int(parts.size()));
            // One above the other.
            for (size_t i = 0; i < parts.size(); ++i)
                frames.Frames(parts[i], std::vector<FileFrame>(30, {0, -20 - 10 * float(i)}));
        }
        Write("animations/device/hero_sheets.bin", sheets.GetData());
        Write("animations/device/hero_animations.bin", frames.GetData());
        // The keys must match the part names above. The torso is the root, the thigh hangs below
        // "hero_ass", and the sword hangs on the forearm and is also named as the weapon, by which
        // tests look for it in the ragdoll.
        Write("hero_bones.xml",
              "<bones><config><add key='weapon' value='hero_sword'/><add key='root' "
              "value='hero_torso'/></config>"
              "<skeleton>"
              "<bone key='hero_torso' type='torso' scale='{1,1}'><b key='hero_head'/><b key='hero_ass'/>"
              "<b key='hero_forearm'/></bone>"
              "<bone key='hero_head' type='neck' scale='{1,1}' flags='breakondead'/>"
              "<bone key='hero_ass' type='fixed' scale='{1,1}'><b key='hero_thigh'/></bone>"
              "<bone key='hero_thigh' type='hip' scale='{1,1}'/>"
              "<bone key='hero_forearm' type='elbow' scale='{1,1}'><b key='hero_sword'/></bone>"
              "<bone key='hero_sword' type='fixed' scale='{1,1}'/></skeleton></bones>");
    }
};
