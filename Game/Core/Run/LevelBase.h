#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/Loader.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GroundObject.h"
#include "Game/Core/Utils/EventHandler.h"
#include "Game/Core/Utils/GameTypes.h"

namespace game {

class BackgroundLayer;
class CharacterTriggerPlacer;
class DebugLayer;
class DecorationPlacer;
class GameLayer;
class GameObject;
class InGameMenuLayer;
class ObstaclePlacer;
class PhxEntity;
class PickablePlacer;
class TrapPlacer;
class UserInterfaceLayer;
struct LevelContext;
struct SurfaceDecoration;

// Colours that differ by level; the environments fill them.
enum class LevelSpecificObject : int {
    Frame = 0,       // What stands behind the hero: frames of traps, railings, trusses.
    Chain = 1,       // Chains and ropes.
    Decoration = 2,  // Figures in the background.
};

// The scene of one run in one environment. City, Forest, Cave and Swamp derive from it.
//
// It owns the layers, the camera and every live object, makes static bodies of the ground's polygons, and
// hands the markers of each new segment to the placer of their kind.
class LevelBase : public BasicScene,
                  public ILoadable,
                  public ICollisionGenerator,
                  public IGroundObjectGenerator,
                  public ICameraContainer {
public:
    LevelBase(EnvironmentIndex environment, const LevelContext& context);
    ~LevelBase() override;

    // --- What an environment gives ---

    // Atlases, surface decorations, colours and ambient sounds.
    virtual void LoadTextures() {}
    virtual BackgroundLayer* CreateBackground() = 0;

    // --- Loading ---

    int StartLoading() override;
    void PartialLoad(int step) override;
    void EndLoading() override;
    void Retain() override { retain(); }
    void Release() override { release(); }
    virtual void LoadBackground(BackgroundLayer* background);
    virtual void LoadGame(GameLayer* gameLayer);
    void OnCloseShopMenu(void* sender, const EventArgs& args);
    void CreateGroundGenerator();
    void CreateCharacter();
    void onEntered() override;
    // Takes down everything that belongs to the run. The level manager calls it before it removes the level.
    void PrepareReleaseLevel();

    // --- Every frame ---

    // For measuring: called with the name of each part of a frame that has just ended. Null in play.
    static void (*m_onPartEnded)(const char* part);

    virtual void UpdateGame(float dt);
    Camera* GetCamera() const override { return m_camera; }
    void UpdateCamera(float dt);
    void UpdateGround(float dt);
    void UpdateGameObjects(float dt);
    void UpdateAmbientSounds(float dt);

    // --- Objects ---

    // Puts a placed object into the level: on the game layer, into the live objects, under its segment and
    // its type.
    void AddTileObject(TileMap* map, GameObject* object, int z);
    // The object leaves at the start of the next update.
    void RemoveObjectFromScene(GameObject* object);
    void UpdateRemovedObjects();
    void RemoveObjectByType(GameObject* object);
    // The placed objects of a type (GameObject::GetObjectType), all or those of the segment under the camera.
    std::vector<GameObject*> ObjectsByType(const std::string& type) const;
    std::vector<GameObject*> ObjectsByTypeByTile(const std::string& type) const;
    const std::vector<GameObject*>& GetLiveObjects() const { return m_liveObjects; }

    void CreateCollision(CollisionType type, const std::vector<b2Vec2>& points, TileMap* map) override;
    void AddCollision(std::shared_ptr<PhxEntity> entity, TileMap* map);
    void DestroyCollision(TileMap* map) override;
    // The distance to the nearest ground that the ray hits, in physics units; 0 when there is none.
    bool RayCastGround(const b2Vec2& from, const b2Vec2& to, float& distance) const;

    void InsertGroundObject(GroundObjectType type, const engine::Vec2& position,
                            const engine::Vec2& segmentPosition, TileMap* map,
                            const GroundObjectProperties& properties) override;
    void InsertComplete() override;
    SpriteGameObject* AddGameObject(const std::string& name, int id, TileMap* map) override;
    bool CanDestroyGameObjects(TileMap* map) override;
    void DestroyGroundObjects(TileMap* map) override;

    // --- End of the run, revival, menus ---

    void EndGame();
    // The update after this one ends the run.
    void RequestEnd() { m_endRequested = true; }
    void ShowInGameMenu(bool endOfRun);
    void HideInGameMenu();
    bool IsInGameMenuShown() const { return m_inGameMenuShown; }
    bool IsEndMenuShown() const { return m_endMenuShown; }
    // The outcome of the video for a revival. Nothing happens when none is awaited.
    void AdResurrectionComplete();
    void AdResurrectionFailed();
    void ShowResurrectionCountDown(float seconds);
    void TutorialComplete();

    void OnBackPressed() override;
    void OnShowPopup(PopupWindow* window) override;
    void OnClosePopup(PopupResult* result) override;
    void OnActivateGame(bool flag);
    void OnDeactivateGame();

    // --- Told by the run, shown by the HUD ---

    void OnBossPrepared(BossType type);
    void OnBossKilled();
    void OnBossFailed();
    void ShowCrystalsNotification(int count);
    void ShowScoreNotification(int count);
    void ShowHealingNotification(int count);
    void ProcessCustomTrigger(int code);
    void ProcessClimb();
    void TutorialPhaseStart(const TutorialPhase& phase);
    void TutorialPhaseFinish(const TutorialPhase& phase);
    void TutorialPhaseCheckpoint(const TutorialPhase& phase, TutorialCheckpoint checkpoint);

    // --- Parts of the level ---

    EnvironmentIndex GetEnvironment() const { return m_environment; }
    int GetLevelId() const { return m_levelId; }
    // A tutorial that leads back to the title menu.
    bool IsTutorialFromOptions() const { return m_tutorialFromOptions; }
    GameLayer* GetGameLayer() const { return m_gameLayer; }
    UserInterfaceLayer* GetHud() const { return m_hud; }
    InGameMenuLayer* GetInGameMenu() const { return m_inGameMenu; }
    TrapPlacer& GetTrapPlacer() { return *m_trapPlacer; }
    CharacterTriggerPlacer& GetCharacterTriggerPlacer() { return *m_characterTriggerPlacer; }
    const std::map<LevelSpecificObject, engine::Color3B>& GetLevelColors() const { return m_levelColors; }

    // Physics shapes: hidden, below the game layer, on top.
    void ToggleCollisions();

protected:
    std::vector<std::string> m_ambientSounds;
    std::unique_ptr<std::vector<SurfaceDecoration>> m_surfaceDecorations;
    std::map<LevelSpecificObject, engine::Color3B> m_levelColors;

private:
    void SetupDebugLayer();
    void StartRun();
    void FinishInGameMenuShow();
    void FinishInGameMenuHide();
    void OnResurrectionWithAdResult(PopupResult* result);
    void OnResurrectionResult(PopupResult* result);
    void OnResurrectionCrystalRequestResult(PopupResult* result);
    void OnTutorialCompleteConfirm(PopupResult* result);
    void ReviveHero();
    void ProcessSwitches();
    void ProcessGroups();
    void Place(const GroundObjectPtr& marker);

    BackgroundLayer* m_background = nullptr;
    GameLayer* m_gameLayer = nullptr;
    engine::RefPtr<DebugLayer> m_debugLayer;
    UserInterfaceLayer* m_hud = nullptr;
    engine::RefPtr<InGameMenuLayer> m_inGameMenu;  // A child only while it is shown.
    Camera* m_camera = nullptr;
    int m_debugMode = 0;
    bool m_startPending = true;
    float m_ambientElapsed = 0, m_ambientInterval = 0;
    bool m_continueRun = false;
    EnvironmentIndex m_environment;
    int m_levelId = 0;
    bool m_tutorial = false, m_tutorialFromOptions = false;
    bool m_backFromShop = false;  // The shop was opened from the revival offer.
    bool m_awaitsVideo = false;   // For a revival.
    bool m_endRequested = false;
    bool m_inGameMenuShown = false, m_endMenuShown = false;

    std::vector<GameObject*> m_liveObjects;  // Each kept once here and once under its segment.
    std::map<std::string, std::vector<GameObject*>> m_objectsByType;
    std::map<TileMap*, std::vector<GameObject*>> m_objectsByMap;
    std::vector<GameObject*> m_removalQueue;
    std::vector<GroundObjectPtr> m_pendingObjects;
    std::map<TileMap*, std::vector<std::shared_ptr<PhxEntity>>> m_collisions;

    std::unique_ptr<TrapPlacer> m_trapPlacer;
    std::unique_ptr<PickablePlacer> m_pickablePlacer;
    std::unique_ptr<ObstaclePlacer> m_obstaclePlacer;
    std::unique_ptr<DecorationPlacer> m_decorationPlacer;
    std::unique_ptr<CharacterTriggerPlacer> m_characterTriggerPlacer;
};

}  // namespace game
