#pragma once

#include <box2d/box2d.h>
#include <pthread.h>

#include <list>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Base/Geometry.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/Run/TouchController.h"
#include "Game/Core/Utils/EventHandler.h"
#include "Game/Core/Utils/GameTypes.h"

namespace game {

class Boss;
class Character;
class Enemy;
class PhxEntity;
struct Zone;

// Work handed from another thread to the main thread.
class GenericFunctor {
public:
    virtual ~GenericFunctor() = default;
    virtual void Run() = 0;
};

class ITouchListener;

struct TutorialPhase {
    int kind = 0;  // 0 to 5: the place in the lesson.
    std::string name;
};
using TutorialCheckpoint = int;

// The one controller of a run: the physics world with its floor and left wall, the pause counter, the game
// mode, the boss, the tutorial, and the work that other threads hand over.
class GameController : public IPauseable {
public:
    static GameController m_instance;

    ~GameController();

    void Init(bool tutorial);
    void Deinit();
    void Update(float dt);

    // The run is frozen while more pauses than resumes have come.
    void OnPauseGame() override;
    void OnResumeGame() override;
    bool IsPaused() const { return m_pauseCounter > 0; }
    int GetPauseCounter() const { return m_pauseCounter; }

    GameMode GetGameMode() const { return m_gameMode; }
    void SetGameMode(GameMode mode) { m_gameMode = mode; }
    // Null between runs.
    Character* GetCharacter() const { return m_character; }
    void SetCharacter(Character* character) { m_character = character; }
    b2Body* GetGround() const;
    bool IsButtonControlEnabled() const;
    // A trap that has been set off lies ahead, or an enemy is near.
    bool IsDangerNear(Character* hero) const;
    void EndGame();

    // --- Gestures, from the touch controller ---

    void TouchSwipe(SwipeState swipe, const engine::Vec2& start, const engine::Vec2& end, float angle);
    void SingleTouchEnd(const engine::Vec2& point);
    void DoubleTouchBegin();
    void DoubleTouchEnd();
    void TouchMoved(const engine::Vec2& point);
    void AddListener(ITouchListener* listener);
    void RemoveListener(ITouchListener* listener);

    // --- Boss: chosen, prepared (the level builds his ground), created, then killed or escaped ---

    // Chooses the boss of this level; whether there is one.
    bool PrepareBossType();
    void PrepareBoss();
    // Nothing without a chosen boss, or when he has already been here.
    void CreateBoss();
    void UpdateBossDistance();
    void OnBossKilled();
    void OnBossDestroyed();
    Boss* GetCurrentBoss() const { return m_currentBoss; }
    BossType GetBossType() const { return m_bossType; }
    // Metres left before he counts as escaped.
    float GetRemainingBossDistance() const { return m_remainingBossDistance; }
    bool IsBossFailed() const { return m_bossFailed; }
    bool IsBossKilled() const { return m_bossKilled; }
    // From the first ground that leads to him until he is killed or escapes.
    bool IsBossAhead() const { return m_bossPrepared && !m_bossKilled && !m_bossFailed; }

    // --- Tutorial ---

    void InitTutorial();
    void UpdateTutorial(float dt);
    void OnTutorialStart();
    void OnTutorialFinish();
    void OnTutorialFailed();
    void OnTutorialCheckpoint(TutorialCheckpoint checkpoint);
    void OnPhaseStarted(const TutorialPhase& phase);
    void OnPhaseFinished(const TutorialPhase& phase);
    void OnPhaseFailed(const TutorialPhase& phase);
    void OnPhaseCheckpoint(const TutorialPhase& phase, TutorialCheckpoint checkpoint);
    bool IsTutorialActive() const { return m_tutorialActive; }
    // Only while the tutorial is active.
    const TutorialPhase& GetCurrentPhase() const { return m_phases[m_phaseIndex]; }

    // --- Work from other threads ---

    // From any thread. Runs on the main thread in the next frame, paused or not.
    void AddTask(std::unique_ptr<GenericFunctor> task);
    // Runs everything that is queued, oldest first. Each scene calls it once per frame.
    void RunTasks();

    // The wall follows the left edge of the terrain.
    void GameController_OnDestroyTile(void* sender, const GenericData<b2Vec2, EventArgs>& args);

private:
    void UpdateBlockingLesson(float dt);
    bool IsTutorialEnemyAlive() const;

    std::unique_ptr<PhxEntity> m_ground, m_wall;
    b2Vec2 m_groundHome{0, 0};
    int m_pauseCounter = 0;
    GameMode m_gameMode = GameMode::Survival;
    std::list<ITouchListener*> m_listeners;
    Character* m_character = nullptr;

    Boss* m_currentBoss = nullptr;
    BossType m_bossType = BossType::None;
    float m_distanceMark = 0;
    bool m_bossFailed = false, m_bossKilled = false, m_bossPrepared = false;
    std::vector<BossType> m_survivalBosses;  // Not yet met; kept across runs.
    float m_remainingBossDistance = 0;

    std::vector<TutorialPhase> m_phases;
    size_t m_phaseIndex = 0;
    bool m_phaseFailed = false, m_phaseFinished = false;
    bool m_tutorialActive = false, m_tutorialComplete = false;
    float m_completionTimer = 0;
    Enemy* m_tutorialEnemy = nullptr;
    float m_lessonTimer = 0;
    int m_lessonStep = 0;

    std::vector<std::unique_ptr<GenericFunctor>> m_tasks;
    pthread_mutex_t m_taskMutex = PTHREAD_MUTEX_INITIALIZER;
};

}  // namespace game
