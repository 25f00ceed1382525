#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "Engine/App/Director.h"
#include "Engine/Host/Host.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Menu/ShopScene.h"
#include "Game/Platform/Native/NativeServices.h"

// The whole game of a new player, with the assets that the build has made and the native host.
class PlayedGame : public testing::Test {
protected:
    void SetUp() override {
        const std::filesystem::path assets =
            std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets";
        ASSERT_TRUE(std::filesystem::exists(assets / "androidmd")) << "the build makes them: assets_built";
        m_data = std::filesystem::temp_directory_path() / ("game" + std::to_string(getpid()));
        std::filesystem::remove_all(m_data);
        game::RandomNumbers::Seed(1);
        m_java = game::NativeServices();
        m_java.Install();
        engine::Host::Options options;
        options.assetFolder = assets;
        options.writableFolder = m_data;
        options.width = 320;
        options.height = 180;
        options.visible = false;
        PrepareJava();
        ASSERT_TRUE(m_host.open(options));
        Frame(400);  // The title menu has come in.
    }

    void TearDown() override {
        Close();
        std::filesystem::remove_all(m_data);
    }

    void Close() {
        game::LevelManager::GetInstance()->Deinit();  // The next test starts without a level.
        m_host.close();
    }

    // Before the game starts.
    virtual void PrepareJava() {}

    void Frame(int count = 1) { m_host.frame(count, 1 / 60.0f); }

    // A Survival run in the city, until the hero is on his way.
    void StartRun() {
        game::LevelManager::GetInstance()->RunSurvival(game::EnvironmentIndex::City, 0);
        // Once the level has loaded, the shop comes in over it.
        ASSERT_TRUE(WaitFor([] { return IsShown(game::ShopScene::m_instance); }));
        game::ShopScene::m_instance->CloseSubMenu(nullptr, game::EventArgs());
        ASSERT_TRUE(WaitFor([] { return IsShown(game::LevelManager::GetInstance()->GetCurrentLevel()); }));
        Frame(180);
    }
    template <typename Condition>
    bool WaitFor(Condition holds) {
        for (int i = 0; i < 1000 && !holds(); ++i) Frame();
        return holds();
    }
    static bool IsShown(const engine::Scene* scene) {
        return scene && engine::Director::getInstance().getRunningScene() == scene;
    }
    static game::Character* GetHero() { return game::GameController::m_instance.GetCharacter(); }

    engine::Host& m_host = engine::Host::getInstance();
    game::NativeServices& m_java = game::NativeServices::getInstance();
    std::filesystem::path m_data;
};
