#pragma once

#include <memory>
#include <string>

#include "Game/Core/Utils/GameTypes.h"
#include "Game/Core/Utils/GenericFactory.h"

namespace game {

class C_LevelDescriptor;
class LevelBase;

// What a level gets from whoever starts it.
struct LevelContext {
    int reserved = 0;
    int loaderFlags = 0;  // ELoaderFlags
    int levelId = 0;      // Of the Adventure level; 0 for Survival.
};

// The four environments register here.
class LevelFactory
    : public GenericFactory<EnvironmentIndex, LevelBase, std::unique_ptr<LevelContext>, false, false> {
public:
    static LevelFactory* GetInstance();
};

// Starts, restarts and ends runs, and leads back to the menus.
class LevelManager {
public:
    static LevelManager* GetInstance();

    void Init();
    void Deinit() { ReleaseCurrent(); }
    void ReleaseCurrent();

    void RunSurvival(EnvironmentIndex environment, int flags);
    void RunLevel(GameMode mode, int id, int flags);
    // The level whose descriptor lies at "tilesets" + name. Restarts by name until another run begins.
    void RunLevel(const std::string& name, int flags);
    // The next Adventure level, or the next environment of Survival.
    void RunNext();
    // The ground has ended: Adventure shows its end menu, Survival goes on in the next environment.
    void ResolveEndOfLevel();
    void RestartLevel();
    void ShowMenu(int flags);
    void ShowLastLevelIntro();
    // Over the running scene, which stays below.
    void ShowShop();

    // Null between runs.
    LevelBase* GetCurrentLevel() const { return m_currentLevel; }
    // EnvironmentIndex::Last while no level runs.
    EnvironmentIndex GetEnvironment() const { return m_environment; }
    int GetLevelId() const { return m_levelId; }
    C_LevelDescriptor* GetLevelInfo() const;

private:
    void CreateAndLoad(int flags, int contextLevelId);

    LevelBase* m_currentLevel = nullptr;
    EnvironmentIndex m_environment = EnvironmentIndex::Last;
    int m_levelId = 0;
    std::string m_levelName;
};

// Answers questions about levels.
class C_LevelDb {
public:
    static C_LevelDb* GetInstance();

    C_LevelDescriptor* GetLevelInfo(GameMode mode, int id) const;
    int GetLevelCount(GameMode mode) const;
    bool IsLastLevel(GameMode mode, int id) const;
    int GetRequiredStarsForEnvironment(EnvironmentIndex environment) const;

    // How a level's own quest is judged against its threshold.
    enum QuestRule { AtMost = 0, Equal = 1, AtLeast = 2, UnlessBroken = 3 };
    int GetLevelQuestTypeBehaviour(LevelQuestType::Type type) const;
};

}  // namespace game
