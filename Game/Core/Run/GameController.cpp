/*
 * Runs one game session from Init to Deinit. Init builds a new physics world with its floor and
 * wall and clears the state of the last run; Update then steps the physics before it looks at
 * input, hero, boss and tutorial. A boss is chosen, prepared and created in separate calls, and
 * his flags and the distance in GameData decide whether he is killed or escapes. The tutorial is
 * an index into a list of lessons, moved on by the OnTutorial calls, and its blocking lesson is
 * scripted from Update. Gestures go on to the character controller, and queued tasks are the one
 * part guarded by a mutex.
 */
#include "Game/Core/Run/GameController.h"

#include <algorithm>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/ContactListener.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameQuests.h"
#include "Game/Data/GameSettings.h"
#include "Game/Enemies/Bosses/Boss.h"
#include "Game/Enemies/EnemyPlacer.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/LevelDescriptor.h"
#include "Game/Traps/ProjectileTrap.h"

namespace game {

namespace {

constexpr float Gravity = -60;
constexpr float FloorDepth = 20;          // Below the hero, physics units.
constexpr float SurvivalBossStart = 100;  // Metres.
constexpr float CompletionDelay = 0.5f;   // Seconds from the last lesson to its popup.

constexpr const char* LessonNames[] = {
    "tutorial/T001", "tutorial/T002", "tutorial/T003", "tutorial/T004", "tutorial/T005", "tutorial/T006",
};
// Positions in LessonNames counted from zero, so 4 is tutorial/T005 and 5 is tutorial/T006.
// InitTutorial gives each phase its position as its kind, so moving a name means changing these
// too.
constexpr int AttackLesson = 4, BlockLesson = 5;  // These end with an enemy's death.

LevelBase* GetLevel() {
    return LevelManager::GetInstance()->GetCurrentLevel();
}

// A static box that everything in the world stands on or runs against.
std::unique_ptr<PhxEntity> CreateStaticBox(PhxEntityType type, float halfWidth, float halfHeight,
                                           const b2Vec2& centre) {
    auto description = std::make_unique<PhxEnvironment>();
    description->AddRect(halfWidth, halfHeight, centre, 0);
    description->MakeGround();
    auto entity = std::make_unique<PhxEntity>(type, nullptr);
    entity->SetBody(std::move(description));
    return entity;
}

}  // namespace

GameController GameController::m_instance;

GameController::~GameController() = default;

void GameController::Init(bool tutorial) {
    // A b2World frees its bodies when it is destroyed, so the entities that hold them go before
    // the world is replaced.
    m_ground.reset();
    m_wall.reset();
    GameWorld::m_game_world.SetWorld(std::make_unique<b2World>(b2Vec2(0, Gravity)));
    m_ground = CreateStaticBox(PhxEntityType::Ground, 10000, 0.5f, {5000, -10});
    // Update moves the floor up and down but takes its x from here, so the floor doesn't drift
    // sideways.
    m_groundHome = m_ground->GetBody()->GetPosition();
    // Half a width of 1 around x = -1 puts the right face of the wall at x = 0.
    m_wall = CreateStaticBox(PhxEntityType::Collision, 1, 2000, {-1, 1000});

    m_pauseCounter = 0;
    // Taking the listener off first keeps a second Init without a Deinit from registering it
    // twice.
    PauseManager::m_instance.RemoveListener(this);
    PauseManager::m_instance.AddListener(this, true);
    CharacterData::GetInstance()->StartGame();
    CharacterController::GetInstance()->StartGame();
    TouchController::GetInstance()->Reset();

    m_currentBoss = nullptr;
    // Last stands for "not chosen yet" and makes PrepareBossType choose again. The prepared,
    // failed and killed flags are cleared there, not here.
    m_bossType = BossType::Last;
    m_tutorialActive = m_tutorialComplete = m_phaseFailed = m_phaseFinished = false;
    m_tutorialEnemy = nullptr;
    GameQuests::GetInstance()->SetActive(m_gameMode == GameMode::Survival);
    GroundGenerator::GetInstance()
        ->m_onDestroyTile.Subscribe<GameController, &GameController::GameController_OnDestroyTile>(this);
    // Has to follow the quest switch above, because the tutorial turns the quests off again even
    // in survival.
    if (tutorial) InitTutorial();
    TouchController::GetInstance()->SetEnabled(!IsButtonControlEnabled());
}

void GameController::Deinit() {
    // From here until the next Init GetGround returns null, and a destroyed tile no longer moves a
    // wall.
    m_wall.reset();
    m_ground.reset();
    m_tutorialActive = false;  // Else the title's ground would be made of its lessons.
    // The counter stays: the last pause of a released level keeps it frozen until another scene takes its
    // place.
    PauseManager::m_instance.RemoveListener(this);
}

void GameController::Update(float dt) {
    const int iterations = GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::PrecisePhysics) ? 8 : 4;
    // Physics comes first, so that the hero, the floor and the boss checks below work with the
    // positions of this frame.
    GameWorld::m_game_world.Step(dt, iterations, iterations);
    if (LevelBase::m_onPartEnded) LevelBase::m_onPartEnded("physics");
    TouchController::GetInstance()->Update(dt);
    CharacterController::GetInstance()->Update(dt);

    // The floor follows the hero's height only in the Move state: at y = 5 it is set to -15. In
    // other states it stays where it was, so it doesn't rise and sink with him.
    if (m_character && m_character->GetStateId() == CharacterStateId::Move && m_character->GetBody()) {
        m_ground->SetTransform({m_groundHome.x, m_character->GetBody()->GetPosition().y - FloorDepth}, 0);
    }

    // The prepared flag makes this happen once per chosen boss. Survival waits for more than 100
    // metres outside the tutorial; the other modes are due at once if the level names a boss.
    if (!m_currentBoss && !m_bossPrepared) {
        const bool isDue =
            m_gameMode == GameMode::Survival
                ? GameData::GetInstance()->GetDistance() > SurvivalBossStart && !m_tutorialActive
                : LevelManager::GetInstance()->GetLevelInfo()->GetBossType() != BossType::None;
        if (isDue) PrepareBoss();
    }
    UpdateBossDistance();
    UpdateTutorial(dt);
}

void GameController::OnPauseGame() {
    ++m_pauseCounter;
}

void GameController::OnResumeGame() {
    // Stops at zero, so a resume without a pause can't cancel a later pause. After two pauses and
    // one resume the run is still frozen.
    m_pauseCounter = std::max(0, m_pauseCounter - 1);
}

b2Body* GameController::GetGround() const {
    return m_ground ? m_ground->GetBody() : nullptr;
}

bool GameController::IsButtonControlEnabled() const {
    return GameSettings::GetInstance()->IsOn(GameSettings::ButtonControl);
}

// The hero must not be null. A triggered trap counts only while its x is greater than his, so one
// he has passed is no danger any more.
bool GameController::IsDangerNear(Character* hero) const {
    if (LevelBase* level = GetLevel()) {
        for (GameObject* object : level->ObjectsByType("Trap::Projectile")) {
            const auto* trap = dynamic_cast<ProjectileTrap*>(object);
            if (trap && trap->IsTriggered() && trap->getWorldPos().x > hero->getPositionX()) return true;
        }
    }
    return EnemyController::GetInstance()->IsEnemyNear(hero);
}

void GameController::EndGame() {
    if (GetLevel()) GetLevel()->EndGame();
}

void GameController::TouchSwipe(SwipeState swipe, const engine::Vec2&, const engine::Vec2&, float) {
    CharacterController::GetInstance()->TouchSwipe(swipe);
}

void GameController::SingleTouchEnd(const engine::Vec2& point) {
    CharacterController::GetInstance()->SingleTouchEnd(point);
}

void GameController::DoubleTouchBegin() {
    CharacterController::GetInstance()->DoubleTouchBegin();
}

void GameController::DoubleTouchEnd() {
    CharacterController::GetInstance()->DoubleTouchEnd();
}

void GameController::TouchMoved(const engine::Vec2& point) {
    CharacterController::GetInstance()->TouchMoved(point);
}

void GameController::AddListener(ITouchListener* listener) {
    m_listeners.push_back(listener);
}

// Takes out every entry of this listener and does nothing if there is none. The list doesn't own
// its listeners.
void GameController::RemoveListener(ITouchListener* listener) {
    m_listeners.remove(listener);
}

bool GameController::PrepareBossType() {
    // A choice holds until the next Init. Calling again leaves the boss flags alone, so it can't
    // bring back a boss who was killed or has escaped.
    if (m_bossType != BossType::Last) return true;
    if (m_gameMode == GameMode::Survival) {
        // The list is refilled only when it is empty, so all four bosses are drawn before one
        // comes again, even over several runs.
        if (m_survivalBosses.empty()) {
            m_survivalBosses = {BossType::GoblinCarriage, BossType::ElectricEye, BossType::Minotaurus,
                                BossType::Scorpion};
        }
        m_bossType = ArrayUtils::GetRandomWithRemove(m_survivalBosses);
    } else if (m_gameMode == GameMode::Adventure || m_gameMode == GameMode::Test) {
        m_bossType = LevelManager::GetInstance()->GetLevelInfo()->GetBossType();
    }
    m_bossPrepared = m_bossFailed = m_bossKilled = false;
    return m_bossType != BossType::Last;
}

void GameController::PrepareBoss() {
    if (m_bossPrepared) return;
    if (GetLevel()) GetLevel()->OnBossPrepared(m_bossType);
    m_bossPrepared = true;
}

void GameController::CreateBoss() {
    // A killed or escaped boss isn't made a second time, and neither is a type the factory doesn't
    // know.
    if (m_currentBoss || m_bossKilled || m_bossFailed ||
        !BossFactory::GetInstance()->IsRegistered(m_bossType))
        return;
    m_currentBoss = EnemyPlacer::GetInstance()->CreateBoss(m_bossType);
    if (!m_currentBoss) return;
    m_remainingBossDistance = m_currentBoss->GetKillDistance();
    // Starts the count at the hero's present distance, so the metres he ran before the boss came
    // don't count.
    m_distanceMark = GameData::GetInstance()->GetDistance();
}

void GameController::UpdateBossDistance() {
    if (!m_currentBoss) return;
    // Only the metres since the last call are taken off. With 50 left and the mark at 120,
    // reaching 130 leaves 40 and moves the mark to 130.
    if (m_remainingBossDistance > 0) {
        const float distance = GameData::GetInstance()->GetDistance();
        m_remainingBossDistance -= distance - m_distanceMark;
        m_distanceMark = distance;
    }
    if (m_remainingBossDistance > 0 || m_bossKilled) return;
    // This runs each frame while the boss is still there, so the flag lets the level and the boss
    // hear of the escape only once.
    if (!m_bossFailed) {
        m_bossFailed = true;
        if (GetLevel()) GetLevel()->OnBossFailed();
        m_currentBoss->OnBossFailed();
    }
    m_remainingBossDistance = 0;
}

void GameController::OnBossKilled() {
    if (GetLevel()) GetLevel()->OnBossKilled();
    // The boss stays the current one until OnBossDestroyed. The flag keeps him from counting as
    // escaped in the meantime.
    m_bossKilled = true;
}

void GameController::OnBossDestroyed() {
    m_currentBoss = nullptr;
}

void GameController::InitTutorial() {
    m_phases.clear();
    // The size is read before the entry is added, so the kinds run from 0 to 5.
    for (const char* name : LessonNames) m_phases.push_back({int(m_phases.size()), name});
    m_tutorialActive = true;
    m_phaseIndex = 0;
    GameQuests::GetInstance()->SetActive(false);
}

void GameController::UpdateTutorial(float dt) {
    if (m_tutorialComplete && m_completionTimer > CompletionDelay) {
        if (GetLevel()) GetLevel()->TutorialComplete();
        m_completionTimer = 0;
    }
    m_completionTimer += dt;
    // The active flag has to be tested first: after the last lesson the index is one past the end
    // of m_phases, and GetCurrentPhase would read outside it.
    if (m_tutorialActive && GetCurrentPhase().kind == BlockLesson && m_tutorialEnemy) {
        if (IsTutorialEnemyAlive()) {
            UpdateBlockingLesson(dt);
        } else {
            m_tutorialEnemy = nullptr;
        }
    }
}

bool GameController::IsTutorialEnemyAlive() const {
    // The pointer isn't owned and may outlive the orc, so it is followed only if the enemy
    // controller still lists it.
    return EnemyController::GetInstance()->IsListed(m_tutorialEnemy) && !m_tutorialEnemy->IsDead();
}

void GameController::OnTutorialStart() {
    if (m_tutorialActive) OnPhaseStarted(GetCurrentPhase());
}

void GameController::OnTutorialFinish() {
    // The phase itself is replaced while it finishes.
    if (m_tutorialActive) OnPhaseFinished(TutorialPhase(GetCurrentPhase()));
}

void GameController::OnTutorialFailed() {
    if (m_tutorialActive) OnPhaseFailed(GetCurrentPhase());
}

void GameController::OnTutorialCheckpoint(TutorialCheckpoint checkpoint) {
    if (m_tutorialActive) OnPhaseCheckpoint(GetCurrentPhase(), checkpoint);
}

namespace {

// Alive, or null.
Enemy* FindTutorialOrc() {
    if (!GetLevel()) return nullptr;
    const std::vector<GameObject*> orcs = GetLevel()->ObjectsByTypeByTile("Enemy::Orc");
    auto* orc = orcs.empty() ? nullptr : dynamic_cast<Enemy*>(orcs.front());
    return orc && !orc->IsDead() ? orc : nullptr;
}

}  // namespace

void GameController::OnPhaseStarted(const TutorialPhase& phase) {
    // A lesson may be started again after a failure, and with the old flags set OnPhaseFinished
    // would refuse to go on.
    m_phaseFailed = m_phaseFinished = false;
    if (GetLevel()) GetLevel()->TutorialPhaseStart(phase);
    CharacterController& input = *CharacterController::GetInstance();
    // Taps stay as they are here; only holding and swiping are switched off.
    if (phase.kind == AttackLesson) {
        input.m_holdInput = input.m_swipeInput = false;
    } else if (Enemy* orc = phase.kind == BlockLesson ? FindTutorialOrc() : nullptr) {
        m_tutorialEnemy = orc;
        orc->SetOverrideFSM(true);
        m_lessonTimer = 0;
        m_lessonStep = 0;
        // Only he leads on to the steps that switch them on again.
        input.m_tapInput = input.m_holdInput = input.m_swipeInput = false;
    }
}

void GameController::OnPhaseFinished(const TutorialPhase& phase) {
    // A living orc means that the fight wasn't won, so the lesson counts as failed and the index
    // stays.
    if ((phase.kind == AttackLesson || phase.kind == BlockLesson) && FindTutorialOrc()) m_phaseFailed = true;
    // Without the finished flag a second call for the same lesson would skip the next one.
    if (m_phaseFailed || m_phaseFinished) return;
    m_phaseFinished = true;
    // The index moves before the level is told, so the level must use the phase it is handed and
    // not GetCurrentPhase.
    ++m_phaseIndex;
    if (GetLevel()) GetLevel()->TutorialPhaseFinish(phase);
    if (m_phaseIndex == m_phases.size()) {
        m_completionTimer = 0;
        m_tutorialComplete = true;
        GameSettings::GetInstance()->SetTutorial(false);
        m_tutorialActive = false;
    }
}

void GameController::OnPhaseFailed(const TutorialPhase& phase) {
    GameData::GetInstance()->ResetHealth();
    // The two fighting lessons aren't marked here, because OnPhaseFinished judges them by whether
    // the orc is dead.
    if (phase.kind != AttackLesson && phase.kind != BlockLesson) m_phaseFailed = true;
}

void GameController::OnPhaseCheckpoint(const TutorialPhase& phase, TutorialCheckpoint checkpoint) {
    if (GetLevel()) GetLevel()->TutorialPhaseCheckpoint(phase, checkpoint);
}

// The orc raises his weapon and waits; the hero blocks; the orc strikes in vain; then the hero may fight.
void GameController::UpdateBlockingLesson(float dt) {
    CharacterController& input = *CharacterController::GetInstance();
    const auto attack = [this](ZonePtr zone, bool hold) {
        auto data = std::make_shared<AttackData>();
        data->target = m_character;
        data->attacker = m_tutorialEnemy;
        data->zone = std::move(zone);
        data->hold = hold;
        m_tutorialEnemy->TransitTo(CharacterStateId::Attack, data);
    };
    const auto isHeroIn = [this](CharacterStateId state) {
        return m_character && m_character->GetStateId() == state;
    };

    // The first step waits for more than 3.5 seconds and for the hero to stand in BattleIdle.
    if (m_lessonTimer > 3.5f && m_lessonStep == 0 && isHeroIn(CharacterStateId::BattleIdle)) {
        static const ZonePtr zone =
            std::make_shared<Zone>(Zone{ZoneName::High, 1.0f, AnimationCategory::ZoneAttack1, "", nullptr});
        // Holding is allowed before the checkpoint is announced, so the player can follow it at
        // once.
        input.m_holdInput = true;
        OnTutorialCheckpoint(1);
        attack(zone, true);
        m_lessonStep = 1;
        m_lessonTimer = 0;
    }
    if (m_lessonTimer > 1 && m_lessonStep == 1) {
        // There is no time limit: the orc holds his attack until the hero blocks.
        if (!isHeroIn(CharacterStateId::Block)) {
            m_lessonTimer += dt;
            return;
        }
        m_tutorialEnemy->SendEvent(CharacterEvents::ResumeAttack);
        OnTutorialCheckpoint(2);
        m_lessonStep = 2;
        // Starting at 1 against the limit of 3 below gives about two seconds of blocking before
        // the next step.
        m_lessonTimer = 1;
    } else if (m_lessonStep != 2) {
        m_lessonTimer += dt;
        return;
    }
    if (!isHeroIn(CharacterStateId::Block)) {
        m_lessonTimer = 5;  // He has let go: on at once.
    } else if (m_lessonTimer <= 3) {
        m_lessonTimer += dt;
        return;
    }
    input.m_tapInput = true;
    OnTutorialCheckpoint(3);
    attack(m_tutorialEnemy->GetAttackZone(m_character), false);
    m_lessonTimer = dt;
}

void GameController::AddTask(std::unique_ptr<GenericFunctor> task) {
    // The lock covers only the push, so a thread that hands over work never waits for a task to
    // run.
    pthread_mutex_lock(&m_taskMutex);
    m_tasks.push_back(std::move(task));
    pthread_mutex_unlock(&m_taskMutex);
}

void GameController::RunTasks() {
    // Taken out first: a task may call Java, which may answer at once with another task.
    std::vector<std::unique_ptr<GenericFunctor>> tasks;
    pthread_mutex_lock(&m_taskMutex);
    // The swap leaves m_tasks empty. What is added while these tasks run waits for the next call.
    tasks.swap(m_tasks);
    pthread_mutex_unlock(&m_taskMutex);
    // Run without the lock, since a task that calls AddTask would otherwise wait for a mutex its
    // own thread holds. All of them run before the first is destroyed.
    for (const auto& task : tasks) task->Run();
    while (!tasks.empty()) tasks.pop_back();
}

void GameController::GameController_OnDestroyTile(void*, const GenericData<b2Vec2, EventArgs>& args) {
    // A tile may be destroyed after Deinit, when there is no wall.
    if (m_wall) m_wall->SetTransform(args.value, 0);
}

}  // namespace game
