/*
 * Turns level markers into sensor boxes and carries out what they do when the hero touches them. A
 * contact comes in during the physics step, where zones are noted, tutorial and custom hooks are
 * called and changes of state are queued. Update then works through the queue once per frame,
 * keeping requests that the hero can't follow yet, and drops the zones he has left. Boxes belong
 * to the caller or the level, their data to the placer; a shared cell tells a dying box whether
 * the placer still exists. A dead zone follows its own path: fade to black, move the body, end the
 * game.
 */
#include "Game/Characters/CharacterTriggerPlacer.h"

#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>

#include <algorithm>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Layer.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Characters/Hero/HeroJump.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Core/Utils/ValueUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/InGame/UserInterfaceLayer.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Game/Terrain/TileMap.h"

namespace game {

namespace {

constexpr int DeathFadeDepth = 10;

// Changes ASCII letters only and doesn't depend on the locale. Marker texts pass through here
// because the names in ParseTriggerType are compared in lower case.
std::string ToLower(std::string text) {
    for (char& c : text)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    return text;
}

Character* GetHero() {
    return GameController::m_instance.GetCharacter();
}

// One bounding box is enough, as CreateBox gives a trigger a single rectangle. Without a hero or a
// body the answer is no, which makes DropLeftZones let go of the zone.
bool IsHeroInside(const PhxEntity* trigger) {
    Character* hero = GetHero();
    return hero && trigger->GetBody() && hero->IsInAABB(trigger->GetBody()->GetFixtureList()->GetAABB(0));
}

}  // namespace

// Leaves the placer's lists when it dies with its segment or obstacle.
class CharacterTriggerPlacer::TriggerEntity : public PhxEntity {
public:
    TriggerEntity(IContactListener* listener, const std::shared_ptr<CharacterTriggerPlacer*>& placer)
        : PhxEntity(PhxEntityType::Trigger, listener), m_placer(placer) {}
    // The cell holds null once the placer has been destroyed, and then there are no lists left to
    // clean.
    ~TriggerEntity() override {
        if (*m_placer) (*m_placer)->Forget(this);
    }

private:
    std::shared_ptr<CharacterTriggerPlacer*> m_placer;
};

CharacterTriggerPlacer::CharacterTriggerPlacer(LevelBase* level)
    : m_level(level), m_self(std::make_shared<CharacterTriggerPlacer*>(this)) {
    PauseManager::m_instance.AddListener(this, false);
}

CharacterTriggerPlacer::~CharacterTriggerPlacer() {
    *m_self = nullptr;
    PauseManager::m_instance.RemoveListener(this);
}

// --- Placing ---

void CharacterTriggerPlacer::AddCharacterTrigger(const GroundObjectPtr& marker) {
    // Null for a reset position. A box whose marker has no tile map is destroyed again at the end
    // of this call.
    std::unique_ptr<PhxEntity> entity = CreateCharacterTrigger(marker);
    if (entity && marker->tileMap) m_level->AddCollision(std::move(entity), marker->tileMap);
}

std::unique_ptr<PhxEntity> CharacterTriggerPlacer::CreateCharacterTrigger(const GroundObjectPtr& marker) {
    auto data = std::make_shared<TriggerUserData>();
    // Has to run before ReadStates, so that an explicit target in the marker replaces the one
    // implied by the kind.
    data->type = ParseTriggerType(ToLower(marker->Get(GroundObjectProperty::Kind)), *data);
    data->position = marker->position;
    from_string(data->code, marker->Get(GroundObjectProperty::Code));
    // The entity gets only a bare pointer to the data as its listener. This list keeps the data
    // alive as long as the placer, however early the box goes.
    m_triggers.push_back(data);
    if (data->type == CharacterTrigger::ResetPosition) {
        SetResetPosition(*marker, data);
        return nullptr;
    }
    ReadStates(*marker, *data);
    auto entity = std::make_unique<TriggerEntity>(data.get(), m_self);
    CreateBox(*marker, *data, *entity);
    // The actions are tied to the bodies the hero has now. A box made while there is no hero gets
    // none, and he won't set it off later.
    if (Character* hero = GetHero()) {
        // With several bodies one entry may be reported more than once, so OnCharacterTrigger has
        // to bear repeated calls for the same box.
        for (int selector : {0, 1, 2})
            if (PhxEntity* body = hero->GetEntity(selector))
                entity->AddContactAction(
                    body, [this](b2Contact*, PhxEntity* self, PhxEntity*) { OnCharacterTrigger(self); });
    }
    return entity;
}

// Kinds that stand for a change of state also fill in the target here. "slidereset" means: from
// Slide to Move. Names without a trigger type of their own fall back to Default, the type that
// queues a change of state.
CharacterTrigger CharacterTriggerPlacer::ParseTriggerType(const std::string& name, TriggerUserData& data) {
    if (name == "climb") data.targetState = CharacterStateId::Climb;
    if (name == "death") data.targetState = CharacterStateId::Death;
    if (name == "slidereset") {
        data.states.push_back(CharacterStateId::Slide);
        data.targetState = CharacterStateId::Move;
    }
    return EnumNames<CharacterTrigger>().FromString(name, CharacterTrigger::Default);
}

CharacterStateId CharacterTriggerPlacer::ParseState(const std::string& name) {
    return EnumNames<CharacterStateId>().FromString(name, CharacterStateId::Invalid);
}

// States are added to those the kind has set, while a target replaces the old one. "Move;;Jump"
// adds two states, as empty pieces are skipped. A misspelt name adds Invalid, so the list is no
// longer empty and the trigger doesn't count as one for any state.
void CharacterTriggerPlacer::ReadStates(const GroundObject& marker, TriggerUserData& data) {
    for (const std::string& name : StringUtils::Split(marker.Get(GroundObjectProperty::From), ";"))
        if (!name.empty()) data.states.push_back(ParseState(ToLower(name)));
    const std::string& target = marker.Get(GroundObjectProperty::To);
    if (!target.empty()) data.targetState = ParseState(ToLower(target));
}

void CharacterTriggerPlacer::SetResetPosition(const GroundObject& marker,
                                              const std::shared_ptr<TriggerUserData>& data) {
    // One position per segment: a later marker on the same tile map replaces the earlier one.
    m_resetPositions[marker.tileMap] = data;
    // Before the run begins it is where the hero appears.
    Character* hero = GetHero();
    if (!hero || hero->GetStateId() != CharacterStateId::StartGame) return;
    hero->setPosition(data->position);
    hero->SynchronizePhx();
}

// The marker's position is a corner of the rectangle, while the body sits at its centre, hence the
// offset. With tiles of 1 by 1 a marker of 4 by 2 tiles gets half sizes 2 and 1 and the offset (2,
// 1), so it reaches from the marker to 4 and 2 beyond it.
void CharacterTriggerPlacer::CreateBox(const GroundObject& marker, const TriggerUserData& data,
                                       PhxEntity& entity) {
    const engine::Size tile = TileMap::m_phxTileSize;
    engine::Size half;
    b2Vec2 offset;
    if (data.type != CharacterTrigger::Default) {
        // The marker's rectangle.
        const engine::Size tiles = SizeUtils::FromString(marker.Get(GroundObjectProperty::TileSize));
        half = {tiles.width * tile.width * 0.5f, tiles.height * tile.height * 0.5f};
        offset = {half.width, half.height};
    } else if (marker.Get(GroundObjectProperty::Size) == "2") {
        // In tiles from the marker: x from 0.8 to 1.0, y from -0.5 to 0.9.
        half = {0.1f * tile.width, 0.7f * tile.height};
        offset = {0.9f * tile.width, 0.2f * tile.height};
    } else {
        // In tiles from the marker: x from 0.75 to 1.05, y from 0.37 to 0.97.
        half = {0.15f * tile.width, 0.3f * tile.height};
        offset = {0.9f * tile.width, 0.67f * tile.height};
    }
    auto description = std::make_unique<PhxCharacterTrigger>();
    description->AddRect(half.width, half.height, {0, 0}, 0);
    // A sensor reports contacts but doesn't push, so the hero passes through.
    description->CurrentFixture().isSensor = true;
    description->SetFilter(CollisionCategory::Trigger, CollisionCategory::Hero | CollisionCategory::Enemy);
    entity.SetBody(std::move(description));
    entity.SetTransform(ScreenUtils::ScreenToPhysics(data.position) + offset, 0);
}

// --- The hero touches a box. Inside the physics step. ---

void CharacterTriggerPlacer::OnCharacterTrigger(PhxEntity* trigger) {
    // The cast holds because CreateCharacterTrigger gives its boxes a TriggerUserData as listener.
    // Bodies can't be moved during a physics step, so changes of state are only queued here.
    auto& data = *static_cast<TriggerUserData*>(trigger->GetListener());
    GameController& controller = GameController::m_instance;
    switch (data.type) {
        case CharacterTrigger::Default:
            QueueStateChange(data, trigger);
            break;
        case CharacterTrigger::DeadZone:
            // The flag keeps a second contact during the fade from starting it over and killing
            // him twice.
            if (!m_deathFadeShown) StartDeathFade();
            break;
        case CharacterTrigger::NoControlZone:
            // Only the entry is noted. There is no callback for leaving; Update checks the hero's
            // place instead. A zone listed twice does no harm, since both entries are dropped
            // together.
            m_noControlZones.push_back(trigger);
            break;
        case CharacterTrigger::LookoutUpDown:
        case CharacterTrigger::LookoutDownUp:
            m_lookoutZones.push_back(trigger);
            break;
        case CharacterTrigger::TutorialStart:
            controller.OnTutorialStart();
            break;
        case CharacterTrigger::TutorialFinish:
            controller.OnTutorialFinish();
            break;
        case CharacterTrigger::TutorialFailed:
            controller.OnTutorialFailed();
            break;
        case CharacterTrigger::TutorialCheckpoint:
            controller.OnTutorialCheckpoint(0);
            break;
        case CharacterTrigger::Custom:
            if (!data.fired) m_level->ProcessCustomTrigger(data.code);
            data.fired = true;
            break;
        default:
            break;
    }
}

// The filter looks at the state at the moment of contact, not at the later time when the request
// is processed. A "slidereset" box touched in Slide queues a request with endsSlide set; touched
// in Move it queues nothing.
void CharacterTriggerPlacer::QueueStateChange(const TriggerUserData& data, PhxEntity* trigger) {
    const CharacterStateId state = GetHero()->GetStateId();
    if (!data.states.empty() && std::find(data.states.begin(), data.states.end(), state) == data.states.end())
        return;
    auto request = std::make_shared<UpdateTriggerObject>();
    request->state = data.targetState;
    request->wasRunningIdle = state == CharacterStateId::RunningIdle;
    request->endsSlide = state == CharacterStateId::Slide && data.targetState == CharacterStateId::Move;
    if (data.targetState == CharacterStateId::Climb) {
        // Shared, so that Forget can clear the trigger inside a request that is already waiting.
        request->climbData = std::make_shared<ClimbData>();
        request->climbData->trigger = trigger;
    }
    m_pending.push_back(request);
}

void CharacterTriggerPlacer::StartDeathFade() {
    if (!m_deathFade) {
        m_deathFade = engine::ColorLayer::create({0, 0, 0, 255});
        m_level->GetHud()->addChild(m_deathFade, DeathFadeDepth);
    }
    // The layer is created opaque and is still black after an earlier fade that nobody removed, so
    // it has to be made clear first.
    m_deathFade->setOpacity(0);
    m_deathFade->runAction(
        engine::sequence({engine::fadeIn(0.4f), engine::call([this] { BlackFadeFinished(); })}));
    m_deathFadeShown = true;
    GameData::GetInstance()->KillHero();
}

// Runs as the last step of the fade, when the screen is black and the jump can't be seen. The
// place is the segment's reset position or else its left edge: a segment at (500, 20) with left
// height 80 gives (500, 100). With a camera offset of (100, 200) the camera then goes to (400,
// 100).
void CharacterTriggerPlacer::BlackFadeFinished() {
    Character* hero = GetHero();
    TileMap* segment = GroundGenerator::GetInstance()->GetCurrentTile();
    if (hero && segment) {
        const auto reset = m_resetPositions.find(segment);
        const engine::Vec2 place = reset != m_resetPositions.end()
                                       ? reset->second->position
                                       : segment->getPosition() + engine::Vec2(0, segment->m_leftHeight);
        hero->EndRagdoll(0);
        if (b2Body* body = hero->GetBody()) {
            body->SetTransform(ScreenUtils::ScreenToPhysics(place), 0);
            // Otherwise he would keep the speed of his fall at the new place.
            if (body->GetType() != b2_staticBody) body->SetLinearVelocity({0, 0});
        }
        // The camera's y grows when the view moves down.
        CharacterController::GetInstance()->SetCameraMoveTo(
            0, {place.x - hero->m_cameraOffset.x, hero->m_cameraOffset.y - place.y});
    }
    // Opens the way for the next dead zone. The layer itself stays black until RemoveDeathFade.
    m_deathFadeShown = false;
    // The offer stands already when the corpse has come here in the very frame of its ragdoll's end.
    if (!m_level->GetPopup()) m_level->EndGame();
}

void CharacterTriggerPlacer::RemoveDeathFade() {
    if (m_deathFade && m_deathFade->getOpacity() != 0) m_deathFade->runAction(engine::fadeOut(0.2f));
}

// The flag is set only after the layer has been made, so no null check is needed. Pauses may nest:
// when the counter goes from 2 to 1, OnResumeGame leaves the fade on hold.
void CharacterTriggerPlacer::OnPauseGame() {
    if (m_deathFadeShown && GameController::m_instance.GetPauseCounter() >= 1) m_deathFade->hold();
}

void CharacterTriggerPlacer::OnResumeGame() {
    if (m_deathFadeShown && GameController::m_instance.GetPauseCounter() <= 0) m_deathFade->releaseHold();
}

// --- Every frame ---

void CharacterTriggerPlacer::Update(float) {
    // A copy: a change of state may touch the list.
    for (const auto& request : std::list<std::shared_ptr<UpdateTriggerObject>>(m_pending))
        if (Process(*request)) m_pending.remove(request);
    // Cleared after the requests have been tried, so that a confirmed climb doesn't settle a
    // request of a later frame.
    m_climbProcessed = false;

    CharacterController* controller = CharacterController::GetInstance();
    DropLeftZones(m_noControlZones);
    // Written every frame in both directions, so a value set elsewhere lasts only until the next
    // update.
    controller->m_controlEnabled = m_noControlZones.empty();
    DropLeftZones(m_lookoutZones);
    // When look-out zones overlap, the one entered first counts until he has left it.
    controller->m_lookoutTrigger =
        m_lookoutZones.empty()
            ? CharacterTrigger::Default
            : static_cast<const TriggerUserData*>(m_lookoutZones.front()->GetListener())->type;
}

// True takes the request off the list, whether it was carried out or has lost its point; false
// keeps it for the next frame.
bool CharacterTriggerPlacer::Process(const UpdateTriggerObject& request) {
    Character* hero = GetHero();
    if (!hero) return true;
    const CharacterStateId state = hero->GetStateId();
    // Touched while standing in RunningIdle, the box waits until he has left that state.
    if (state == CharacterStateId::RunningIdle && request.wasRunningIdle) return false;
    // A blow may have ended the slide before; it would take him out of his ragdoll.
    if (request.endsSlide && state != CharacterStateId::Slide) return true;
    const bool climb = request.state == CharacterStateId::Climb;
    if (climb) {
        // He would climb on after his revival and fall from there, or lose his protection.
        if (GameData::GetInstance()->IsDead() || hero->IsResurrecting()) return false;
        // On his way up he may still clear the ledge.
        if (state == CharacterStateId::Jump &&
            static_cast<const HeroJump*>(hero->m_fsm->GetCurrentState())->IsRising())
            return false;
        // The box died with its segment, or he has moved out of it: there is no ledge left to
        // climb.
        if (!request.climbData->trigger || !IsHeroInside(request.climbData->trigger)) return true;
    }
    const bool accepted = hero->TransitTo(request.state, request.climbData);
    // A refused change is tried again next frame. For a climb acceptance isn't enough;
    // ProcessClimb must have been called as well.
    return accepted && (!climb || m_climbProcessed);
}

void CharacterTriggerPlacer::DropLeftZones(std::list<PhxEntity*>& zones) {
    zones.remove_if([](const PhxEntity* zone) { return !IsHeroInside(zone); });
}

// Called from the box's destructor. The request is kept with a null trigger instead of being
// removed, and Process settles it; since requests are shared, the copy that Update walks through
// sees the null too.
void CharacterTriggerPlacer::Forget(const PhxEntity* trigger) {
    for (const auto& request : m_pending)
        if (request->climbData && request->climbData->trigger == trigger)
            request->climbData->trigger = nullptr;
    m_noControlZones.remove(const_cast<PhxEntity*>(trigger));
    m_lookoutZones.remove(const_cast<PhxEntity*>(trigger));
}

}  // namespace game
