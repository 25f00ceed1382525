/*
 * Runs a circular saw whose picture is spun by an action while a round sensor catches characters
 * and a solid body throws them about. OnAction deals the damage and restarts the blood trail,
 * which UpdateObject then feeds with the direction to a victim. The sensor is placed by
 * MoveSensor, the body by SetBladeSolid, both from the blade's picture.
 */
#include "Game/Traps/Saw.h"

#include "Engine/Actions/Action.h"
#include "Game/Characters/CharacterBase.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"
#include "Game/Traps/TrapPictures.h"

namespace game {

constexpr float Radius = 0.95f;                                           // Physics units.
constexpr float TurnTime = 1.5f, KnockDownTime = 0.5f, SpareTime = 3.5f;  // Seconds.
constexpr const char* Hubs[] = {"circular_saw_midle_01.png", "circular_saw_midle_02.png",
                                "circular_saw_midle_03.png"};

bool Saw::Register() {
    return RegisterTrap<Saw>(TrapType::Saw, {"saw"});
}
static const bool registered = Saw::Register();

bool Saw::init() {
    if (m_context->cacheOnly) return false;
    // The picture first: a trap that fails must not have taken a chain.
    m_sprite = AddPicture(this, "circular_saw.png");
    if (!m_sprite || !RotatingTrap::init()) return false;
    m_sprite->runAction(engine::repeatForever(engine::rotateBy(TurnTime, -360)));
    // The hub is a child of the blade and turns with it. Half the blade's size is its middle:
    // (100, 100) for one of 200 by 200.
    if (engine::Sprite* hub = AddPicture(m_sprite, ArrayUtils::GetRandom(Hubs)))
        hub->setPosition(m_sprite->getContentSize().width / 2, m_sprite->getContentSize().height / 2);
    // About 4.19 radians a second, so the body gets about 2.09.
    m_angularSpeed = 2 * engine::Pi / TurnTime;
    m_sensor = AddEntity(CreateRoundSensor(this, Radius));
    m_entity = CreateDrawnPart(this, "saw", {.friction = 1, .restitution = 0, .density = 10});
    return true;
}

void Saw::setPosition(float x, float y) {
    RotatingTrap::setPosition(x, y);
    // The trap may be placed before init has made the sensor. Once there is a sensor there is also
    // a blade, which MoveSensor needs.
    if (m_sensor) MoveSensor();
}

void Saw::MoveSensor() {
    // The blade's position is relative to the trap: a trap at (100, 50) with its blade at (83, 0)
    // puts the sensor at (183, 50) on the screen. A round shape needs no angle.
    m_sensor->SetTransform(ScreenUtils::ScreenToPhysics(getPosition() + m_sprite->getPosition()), 0);
}

void Saw::UpdateObject(float dt) {
    RotatingTrap::UpdateObject(dt);
    SetBladeSolid(*m_entity, UpdateVictims(dt, SpareTime), *m_sprite, m_angularSpeed / 2);
    const std::vector<CharacterBase*> victims = GetTargets();
    // The list must not be empty for back(), whose victim alone steers the blood.
    if (!victims.empty() && IsTrapLethal())
        m_blood.Update(dt, *m_sprite, GetPosition() - victims.back()->getPosition());
    m_sensor->SetEnabled(m_active);
}

void Saw::OnAction(PhxEntity*, b2Contact* contact) {
    CharacterBase* character = Catch(m_sensor, contact);
    if (!character) return;
    m_blood.Restart();
    if (IsTrapLethal()) SoundManager::GetInstance()->Play("saw_hit");
    MakeDamage(character, KnockDownTime, nullptr);
}

void Saw::FlipDown(bool flip) {
    RotatingTrap::FlipDown(flip);
    if (!flip) return;
    // The spin from init has to go first: -360 and 360 running together would cancel out and the
    // blade would stand still.
    m_sprite->stopAllActions();
    m_sprite->runAction(engine::repeatForever(engine::rotateBy(TurnTime, 360)));
    m_sprite->setFlippedX(true);
}

void Saw::SetActive(bool active) {
    RotatingTrap::SetActive(active);
    SetMoving(m_sprite, active);
}

}  // namespace game
