#pragma once

#include <list>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Base/Counted.h"
#include "Engine/Base/Geometry.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/Run/GroundObject.h"
#include "Game/Core/Utils/GameTypes.h"
#include "Game/Core/World/IContactListener.h"
#include "Game/Core/World/PhxEntity.h"

class b2Contact;

namespace engine {
class ColorLayer;
}

namespace game {

class LevelBase;
class TileMap;

// What a trigger box does. The listener of its entity; enemies read it too.
class TriggerUserData final : public IContactListener {
public:
    void PreSolve(PhxEntity*, b2Contact*) override {}
    void OnAction(PhxEntity*, b2Contact*) override {}

    std::vector<CharacterStateId> states;  // The hero's states in which a default trigger acts; none: any.
    CharacterStateId targetState = CharacterStateId::Invalid;
    CharacterTrigger type = CharacterTrigger::Default;
    engine::Vec2 position;  // Of the marker in the level.
    int code = 0;           // For custom triggers.
    bool fired = false;     // A custom trigger acts once.
};

// The argument of the hero's climb state.
struct ClimbData {
    PhxEntity* trigger = nullptr;  // Its box marks the ledge.
};

// The invisible boxes that act on the hero: ledges, death zones, zones without control, look-outs, hooks of
// the tutorial. One per level.
class CharacterTriggerPlacer : public engine::Counted, public IPauseable {
public:
    explicit CharacterTriggerPlacer(LevelBase* level);
    ~CharacterTriggerPlacer() override;

    // A marker of a tile map. The level keeps the box with the marker's segment.
    void AddCharacterTrigger(const GroundObjectPtr& marker);
    // The box alone, for callers that keep it themselves. Null for reset positions, which have none.
    std::unique_ptr<PhxEntity> CreateCharacterTrigger(const GroundObjectPtr& marker);

    // Once per frame, after the live objects.
    void Update(float dt);
    // The climb that is under way counts as done.
    void ProcessClimb() { m_climbProcessed = true; }
    // The picture darkens because he has entered a dead zone. The end of that asks how the run goes on.
    bool IsDeathFadeRunning() const { return m_deathFadeShown; }
    // After a revival.
    void RemoveDeathFade();
    // The segment is gone: another one may take its address.
    void ForgetSegment(TileMap* segment) { m_resetPositions.erase(segment); }

    void OnPauseGame() override;
    void OnResumeGame() override;

private:
    // A change of state that waits until the hero can follow it.
    struct UpdateTriggerObject {
        CharacterStateId state;
        std::shared_ptr<ClimbData> climbData;
        bool wasRunningIdle;
        bool endsSlide;
    };
    class TriggerEntity;

    static CharacterTrigger ParseTriggerType(const std::string& name, TriggerUserData& data);
    static CharacterStateId ParseState(const std::string& name);
    static void ReadStates(const GroundObject& marker, TriggerUserData& data);
    void SetResetPosition(const GroundObject& marker, const std::shared_ptr<TriggerUserData>& data);
    void CreateBox(const GroundObject& marker, const TriggerUserData& data, PhxEntity& entity);
    void OnCharacterTrigger(PhxEntity* trigger);
    void QueueStateChange(const TriggerUserData& data, PhxEntity* trigger);
    void StartDeathFade();
    void BlackFadeFinished();
    // Whether the request is settled, one way or the other.
    bool Process(const UpdateTriggerObject& request);
    static void DropLeftZones(std::list<PhxEntity*>& zones);
    void Forget(const PhxEntity* trigger);

    std::map<TileMap*, std::shared_ptr<TriggerUserData>> m_resetPositions;
    std::vector<std::shared_ptr<TriggerUserData>> m_triggers;
    std::list<std::shared_ptr<UpdateTriggerObject>> m_pending;
    std::list<PhxEntity*> m_noControlZones;  // Those that the hero is in.
    std::list<PhxEntity*> m_lookoutZones;
    engine::ColorLayer* m_deathFade = nullptr;  // Made on first use; the HUD keeps it.
    bool m_deathFadeShown = false;
    LevelBase* m_level;
    bool m_climbProcessed = false;
    std::shared_ptr<CharacterTriggerPlacer*> m_self;  // Boxes of obstacles may outlive the placer.
};

}  // namespace game
