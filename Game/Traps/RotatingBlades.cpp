/*
 * Spins two blade pictures half a turn apart and makes physics follow them. The engine's actions
 * drive the rotation; UpdateObject then copies it to two sensors, which catch characters, and to
 * two bodies, which are solid while UpdateVictims says so. A contact arrives in OnAction, which
 * deals the damage and bloodies a blade. The chain and the whirring come from RotatingTrap.
 */
#include "Engine/Actions/Action.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Traps/RotatingTrap.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"
#include "Game/Traps/TrapPictures.h"

namespace game {

constexpr float KnockDownTime = 2, SpareTime = 4.5f;  // Seconds.
constexpr engine::Vec2 Pivot{0.35f, 0.95f};           // In the blade's picture.
constexpr Material Steel{.friction = 0.1f, .restitution = 0.2f, .density = 0};

// Two blades that turn anticlockwise about the marker like a propeller; faster at higher levels.
class RotatingBlades : public RotatingTrap {
public:
    static bool Register() {
        return RegisterTrap<RotatingBlades>(TrapType::RotatingBlades, {"rotatingblades"});
    }

    using RotatingTrap::RotatingTrap;
    bool init() override;
    void UpdateObject(float dt) override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    void SetActive(bool active) override;

private:
    PhxEntity* CreateSensor();
    void UpdateBlade(const engine::Sprite& blade, PhxEntity& body, PhxEntity& sensor, bool solid);

    PhxEntity* m_secondBladeBody = nullptr;  // The first is the trap's own.
    // Each turns with its blade, but is drawn to lie on the other.
    PhxEntity *m_firstSensor = nullptr, *m_secondSensor = nullptr;
    float m_period = 0;        // Seconds for a turn.
    float m_angularSpeed = 0;  // Radians a second.
    engine::Sprite *m_firstBlade = nullptr, *m_firstBlood = nullptr;
    engine::Sprite *m_secondBlade = nullptr, *m_secondBlood = nullptr;
};

// Initialising this constant is what registers the kind. Being static, the name doesn't clash with
// the same one in other trap files.
static const bool registered = RotatingBlades::Register();

static engine::Sprite* AddHiddenBlood(engine::Sprite* blade) {
    engine::Sprite* blood = AddOverlay(blade, "machete_do_Blood.png");
    if (blood) blood->setVisible(false);
    return blood;
}

bool RotatingBlades::init() {
    if (m_context->cacheOnly) return false;
    // The pictures first: a trap that fails must not have taken a chain.
    m_firstBlade = AddPicture(this, "machete_do.png");
    m_secondBlade = AddPicture(this, "machete_do.png");
    if (!m_firstBlade || !RotatingTrap::init()) return false;
    m_period = GetProperty(TrapProperty::TurnTime);
    // A period of 2 seconds gives 3.14 radians a second. Anticlockwise is positive for bodies but
    // negative for pictures, hence the -360 below.
    m_angularSpeed = 2 * engine::Pi / m_period;
    m_entity = CreateDrawnPart(this, "rotatingblades", Steel);
    m_secondBladeBody = AddEntity(CreateDrawnPart(this, "rotatingblades", Steel));
    m_firstBlood = AddHiddenBlood(m_firstBlade);
    m_secondBlood = AddHiddenBlood(m_secondBlade);
    m_firstSensor = CreateSensor();
    m_secondSensor = CreateSensor();

    // Both blades run the same action, so this lead of half a turn stays between them.
    m_firstBlade->setRotation(180);
    // Drawn once for both blades, as two draws would spoil the angle between them. With a period
    // of 2, a start of 0.5 turns both by -90 degrees: to 90 and to -90. RotatingTrap::init reads
    // the flag, so this must come after it.
    const float headStart = m_randomInitRotation ? RandomNumbers::Float(0, m_period) : 0;
    for (engine::Sprite* blade : {m_firstBlade, m_secondBlade}) {
        blade->setAnchorPoint(Pivot);
        engine::Action* turning = blade->runAction(engine::repeatForever(engine::rotateBy(m_period, -360)));
        if (m_randomInitRotation) turning->advance(headStart);
    }
    return true;
}

PhxEntity* RotatingBlades::CreateSensor() {
    PhxEntity* sensor = AddEntity(CreateDrawnSensor(this, "rotatingblades_trigger", "rotatingblades"));
    sensor->SetEnabled(false);  // Until the first update has put it in its place.
    return sensor;
}

void RotatingBlades::UpdateObject(float dt) {
    RotatingTrap::UpdateObject(dt);
    KeepWhirring();
    // Asked once for both blades, so that dt is counted once a frame and the two bodies become
    // solid together.
    const bool solid = UpdateVictims(dt, SpareTime);
    UpdateBlade(*m_firstBlade, *m_entity, *m_firstSensor, solid);
    UpdateBlade(*m_secondBlade, *m_secondBladeBody, *m_secondSensor, solid);
}

void RotatingBlades::UpdateBlade(const engine::Sprite& blade, PhxEntity& body, PhxEntity& sensor,
                                 bool solid) {
    // The sensor follows even while the body is off, since it has to find the next victim.
    FollowPicture(sensor, blade, getPosition());
    sensor.SetEnabled(m_active);
    SetBladeSolid(body, solid, blade, m_angularSpeed);
}

void RotatingBlades::OnAction(PhxEntity*, b2Contact* contact) {
    const bool isSecond = IsTouched(m_secondSensor, contact);
    // A contact that isn't the second sensor's is tried on the first; Catch returns null if there
    // is nobody to hurt.
    CharacterBase* character = Catch(isSecond ? m_secondSensor : m_firstSensor, contact);
    if (!character) return;
    MakeDamage(character, KnockDownTime, nullptr);
    if (!IsTrapLethal()) return;
    SoundManager::GetInstance()->Play("rotating_blades_hit");
    // Crossed over because each sensor lies on the other blade: a touch on the second bloodies the
    // first.
    if (engine::Sprite* blood = isSecond ? m_firstBlood : m_secondBlood) blood->setVisible(true);
}

void RotatingBlades::SetActive(bool active) {
    RotatingTrap::SetActive(active);
    SetMoving(m_firstBlade, active);
    SetMoving(m_secondBlade, active);
}

}  // namespace game
