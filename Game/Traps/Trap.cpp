/*
 * Common behaviour of traps: the trigger, the record of who was hit, damage, warning tags and
 * pausing. Catch takes a contact to a living character and records him by id; UpdateVictims then
 * counts his time and forgets him when his spare time is over. Characters are kept as pointer plus
 * id and looked up again before use, since they may leave the level between frames. The warning
 * tags are static and shared by all traps, so each side belongs to the trap that showed it last.
 */
#include "Game/Traps/Trap.h"

#include <algorithm>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Enemies/Enemy.h"
#include "Game/InGame/UserInterfaceLayer.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapPictures.h"

namespace game {

constexpr int WarningZ = 100;
constexpr float WarningScale = 1.3f, BlinkTime = 0.1f;
constexpr int Blinks = 8;
constexpr float EarShot = 100;     // Points beyond the screen.
constexpr float FreshTime = 0.5f;  // Seconds after a hit.
constexpr float EscapeTime = 1;    // Enough to run past the largest trap.

engine::Sprite* Trap::m_warningTagLeft = nullptr;
engine::Sprite* Trap::m_warningTagRight = nullptr;
Trap* Trap::m_trapLeft = nullptr;
Trap* Trap::m_trapRight = nullptr;

// Takes the context over: the caller's pointer is empty afterwards. m_level is declared before
// m_context, so the level is read before the move.
Trap::Trap(const TrapDescriptor& descriptor, std::unique_ptr<TrapContext>& context)
    : m_level(context->level), m_descriptor(descriptor), m_context(std::move(context)) {
    m_props.Parse(m_context->props);
}

// A tag last shown by this trap is hidden; one taken over by another trap is left alone.
Trap::~Trap() {
    PauseManager::m_instance.RemoveListener(this);
    if (m_trapRight == this) HideWarningTag(m_warningTagRight);
    if (m_trapLeft == this) HideWarningTag(m_warningTagLeft);
}

bool Trap::init() {
    if (!PhysicsObject::init()) return false;
    m_active = !m_props.Has("off");
    PauseManager::m_instance.AddListener(this, false);
    return true;
}

// Calls SetActive once, on the first update on stage, so that a kind's override gets the starting
// state too.
void Trap::UpdateObject(float) {
    if (!m_firstUpdate || !isOnStage()) return;
    SetActive(m_active);
    m_firstUpdate = false;
}

void Trap::Destroy() {
    PauseManager::m_instance.RemoveListener(this);
    for (PhxEntity* entity : {m_entity.get(), m_triggerEntity.get()}) {
        if (entity) entity->DestroyPhysics();
    }
    for (const auto& entity : m_furtherEntities) entity->DestroyPhysics();
    PhysicsObject::Destroy();
}

PhxEntity* Trap::AddEntity(std::unique_ptr<PhxEntity> entity) {
    return m_furtherEntities.emplace_back(std::move(entity)).get();
}

void Trap::setPosition(float x, float y) {
    PhysicsObject::setPosition(x, y);
    if (m_mainNode) m_mainNode->setPosition(m_mainNodePosition);
}

bool Trap::IsHeard() const {
    const engine::Vec2 place = convertToWorldSpace({});
    const engine::Size& screen = ScreenUtils::m_winSize;
    return place.x > -EarShot && place.x < screen.width + EarShot && place.y > -EarShot &&
           place.y < screen.height + EarShot;
}

// --- The plate that sets it off ---

void Trap::SetupTrigger(const engine::Vec2& position, const engine::Vec2&) {
    if (m_triggerSprite) m_triggerSprite->removeFromParent();
    m_triggerSprite = nullptr;
    m_surprise = m_props.Has("surprise");
    // A surprise can't be jumped over.
    m_triggerEntity = CreateTrapSensor(this, 0.6f, m_surprise ? 100.0f : 0.1f, HeroOnly);
    m_triggerEntity->SetTransform(ScreenUtils::ScreenToPhysics(position), 0);
    if (m_surprise) return;
    m_triggerSprite = AddPicture(this, "trap_trigger_01.png");
    if (m_triggerSprite) m_triggerSprite->setPosition(position - getPosition());
}

void Trap::OnAction(PhxEntity* other, b2Contact* contact) {
    PhysicsObject::OnAction(other, contact);
    if (!m_triggerEntity || m_triggered || !IsTouched(m_triggerEntity.get(), contact)) return;
    const CharacterBase* character = GetTarget(contact);
    if (!character || (m_surprise && character->m_isEnemy)) return;
    // Runs before m_triggered is set, so IsTriggered is still false inside it.
    OnTrapTriggered();
    if (m_triggerSprite) SinkPlate(m_triggerSprite);
    m_triggered = true;
}

// --- Whom it has hit ---

Trap::Target::Target(CharacterBase* character)
    : m_character(character), m_id(character ? character->GetId() : 0) {}

CharacterBase* Trap::Target::Get() const {
    if (!m_character) return nullptr;
    const bool isThere = m_character == GameController::m_instance.GetCharacter() ||
                         EnemyController::GetInstance()->IsListed(m_character);
    // Only then may it be looked at.
    return isThere && m_character->GetId() == m_id ? m_character : nullptr;
}

// Marks him as hit at once, so further contacts give null until RemoveTarget or GetTargets drops
// him.
CharacterBase* Trap::Catch(const PhxEntity* sensor, b2Contact* contact) {
    CharacterBase* character = m_active && IsTouched(sensor, contact) ? GetTarget(contact) : nullptr;
    if (!character || IsHit(character)) return nullptr;
    SetHit(character);
    return character;
}

CharacterBase* Trap::GetTarget(b2Contact* contact) const {
    CharacterBase* character = GetCharacter(contact->GetFixtureA());
    if (!character) character = GetCharacter(contact->GetFixtureB());
    return character && !character->m_isDead ? character : nullptr;
}

bool Trap::IsHit(const CharacterBase* character) const {
    return character && m_hits.contains(character->GetId());
}

// A repeated hit restarts the time but adds no second entry, which keeps GetTargets in order of
// the first hit.
void Trap::SetHit(CharacterBase* character) {
    const int id = character->GetId();
    m_targetTimes[id] = 0;
    if (m_hits.insert(id).second) m_targets.emplace_back(character);
}

float Trap::GetTime(const CharacterBase* character) const {
    auto found = m_targetTimes.find(character->GetId());
    return found == m_targetTimes.end() ? 0 : found->second;
}

// The addition belongs to the last branch only: the stored time grows and is returned. One who was
// never hit gives 0 and gets no entry.
float Trap::UpdateTargetTime(const CharacterBase* character, float dt) {
    auto found = m_targetTimes.find(character->GetId());
    return found == m_targetTimes.end() ? 0 : found->second += dt;
}

void Trap::RemoveTarget(const CharacterBase* character) {
    const int id = character->GetId();
    m_hits.erase(id);
    std::erase_if(m_targets, [id](const Target& target) { return target.GetId() == id; });
}

// Answers a separate list, so UpdateVictims may call RemoveTarget while it goes through the
// characters.
std::vector<CharacterBase*> Trap::GetTargets() {
    std::erase_if(m_targets, [this](const Target& target) {
        if (target.Get()) return false;
        m_hits.erase(target.GetId());
        return true;
    });
    std::vector<CharacterBase*> characters;
    for (const Target& target : m_targets) characters.push_back(target.Get());
    return characters;
}

float Trap::UpdateVictimTime(const CharacterBase* character, float dt, float spareTime) {
    const auto* hero = dynamic_cast<const Character*>(character);
    // With a spare time of 3, the clock of a hero who is down stops once past 2 and goes on when
    // he is up, leaving him about 1 second. With an infinite spare time the comparison is never
    // true: nobody waits, and nobody is forgotten by time.
    const bool waits = hero && hero->IsDown() && GetTime(hero) > spareTime - EscapeTime;
    return UpdateTargetTime(character, waits ? 0 : dt);
}

bool Trap::UpdateVictims(float dt, float spareTime) {
    bool isFresh = false;
    for (CharacterBase* character : GetTargets()) {
        const float time = UpdateVictimTime(character, dt, spareTime);
        if (time >= spareTime) RemoveTarget(character);
        if (time <= FreshTime) isFresh = true;
    }
    return isFresh;
}

int Trap::GetDamage() {
    return int(m_descriptor.damage.At(m_level));
}

// The descriptor must hold each property that is asked for; a missing one throws a const char*,
// not a std::exception.
float Trap::GetProperty(TrapProperty property) const {
    auto found = m_descriptor.properties.find(property);
    if (found == m_descriptor.properties.end()) throw "Cannot find element in property container.";
    return found->second.At(m_level);
}

ZonePtr Trap::FindZone(CharacterBase* character) {
    return character->GetOwnAttackZone();
}

// The height is measured from the character's position. Without a contact it is half his height,
// 60 for one of 120; a contact at 260 and a character at 200 give 260 - 10 - 200 = 50. The contact
// must have a touching point, which Box2D does not compute for sensors.
void Trap::MakeDamage(CharacterBase* character, float ragdollTime, b2Contact* contact) {
    float height = character->getContentSize().height / 2;
    if (contact) {
        b2WorldManifold manifold;
        contact->GetWorldManifold(&manifold);
        height = ScreenUtils::PhysicsToScreen(manifold.points[0]).y - 10 - character->getPositionY();
    }
    auto attack = std::make_shared<AttackData>();
    attack->target = character;
    attack->attacker = this;
    attack->zone = FindZone(character);
    attack->hitPoint = {0, height};
    attack->ragdollTime = ragdollTime;
    character->OnHit(this, attack);
}

// An immortal hero among those hit gives false, whoever else was hit. SetHit must come first, as
// only recorded hits count.
bool Trap::IsTrapLethal() const {
    const Character* hero = GameController::m_instance.GetCharacter();
    return !(hero && IsHit(hero) && GameData::GetInstance()->IsImmortal());
}

// --- Warning tags ---

void Trap::InitWarnings() {
    // Only the pointers are dropped; the next ShowWarningTag makes a new tag in the HUD of the
    // level then current.
    m_warningTagLeft = m_warningTagRight = nullptr;
    m_trapLeft = m_trapRight = nullptr;
}

void Trap::HideWarningTag(engine::Sprite* tag) {
    if (tag) tag->setVisible(false);
}

void Trap::ShowWarningTag(bool left) {
    engine::Sprite*& tag = left ? m_warningTagLeft : m_warningTagRight;
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    if (!tag && level) {
        tag = TextureManager::m_textureManager.CreateSprite("legacy/exclamation_mark.png", true);
        if (!tag) return;
        level->GetHud()->addChild(tag, WarningZ);
        ScreenUtils::NodeSetPos(tag, (left ? AlignLeft : AlignRight) | AlignCenterY,
                                {left ? 15.0f : -15.0f, 30});
        tag->setOpacity(0);
        tag->setScale(WarningScale);
    }
    if (!tag) return;
    // A new warning restarts the blinking: 8 times 0.1 s in and 0.1 s out make 1.6 s, then the tag
    // is hidden.
    tag->stopAllActions();
    (left ? m_trapLeft : m_trapRight) = this;
    tag->setVisible(true);
    engine::Action* blink = engine::sequence({engine::fadeTo(BlinkTime, 255), engine::fadeTo(BlinkTime, 0)});
    tag->runAction(engine::sequence({engine::repeat(blink, Blinks), engine::hide()}));
}

// --- Pause ---

void Trap::OnPauseGame() {
    OnPause(GameController::m_instance.IsPaused());
}

void Trap::OnResumeGame() {
    OnResume(!GameController::m_instance.IsPaused());
}

// m_pausedByGame is set only for a trap that was active, so SwitchOnAfterPause does not wake one
// that was off before. A second call during the same pause returns early.
void Trap::SwitchOffForPause(bool paused) {
    if (m_pausedByGame || !m_active) return;
    SetActive(!paused);
    m_pausedByGame = true;
}

void Trap::SwitchOnAfterPause(bool resumed) {
    if (!m_pausedByGame) return;
    SetActive(resumed);
    // While the game is still paused the flag stays set, so a later resume can switch the trap on.
    m_pausedByGame = !resumed;
}

}  // namespace game
