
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
    struct Blade {
        engine::Sprite *picture = nullptr, *blood = nullptr;
        PhxEntity* body = nullptr;
        PhxEntity* sensor = nullptr;  // Turns with this blade, but is drawn to lie on the other.
    };

    Blade m_blades[2];
    float m_period = 0;  // Seconds for a turn.
};

static const bool registered = RotatingBlades::Register();

bool RotatingBlades::init() {
    if (m_context->cacheOnly) return false;
    for (Blade& blade : m_blades) blade.picture = AddPicture(this, "machete_do.png");
    if (!m_blades[0].picture || !RotatingTrap::init()) return false;
    m_period = GetProperty(TrapProperty::TurnTime);
    m_entity = CreateDrawnPart(this, "rotatingblades", Steel);
    m_blades[0].body = m_entity.get();
    m_blades[1].body = AddEntity(CreateDrawnPart(this, "rotatingblades", Steel));
    m_blades[0].picture->setRotation(180);

    const float headStart = m_randomInitRotation ? RandomNumbers::Float(0, m_period) : 0;
    for (Blade& blade : m_blades) {
        blade.picture->setAnchorPoint(Pivot);
        engine::Action* turning = engine::repeatForever(engine::rotateBy(m_period, -360));
        blade.picture->runAction(turning);
        if (m_randomInitRotation) turning->advance(headStart);
        blade.blood = AddOverlay(blade.picture, "machete_do_Blood.png");
        if (blade.blood) blade.blood->setVisible(false);
        blade.sensor = AddEntity(CreateDrawnSensor(this, "rotatingblades_trigger", "rotatingblades"));
        blade.sensor->SetEnabled(false);  // Until the first update has put it in its place.
    }
    return true;
}

void RotatingBlades::UpdateObject(float dt) {
    RotatingTrap::UpdateObject(dt);
    KeepWhirring();
    const bool solid = UpdateVictims(dt, SpareTime);
    for (const Blade& blade : m_blades) {
        FollowPicture(*blade.sensor, *blade.picture, getPosition());
        blade.sensor->SetEnabled(m_active);
        SetBladeSolid(*blade.body, solid, *blade.picture, 2 * engine::Pi / m_period);
    }
}

void RotatingBlades::OnAction(PhxEntity*, b2Contact* contact) {
    for (const int i : {0, 1}) {
        CharacterBase* character = Catch(m_blades[i].sensor, contact);
        if (!character) continue;
        MakeDamage(character, KnockDownTime, nullptr);
        if (!IsTrapLethal()) return;
        SoundManager::GetInstance()->Play("rotating_blades_hit");
        if (engine::Sprite* blood = m_blades[1 - i].blood) blood->setVisible(true);
    }
}

void RotatingBlades::SetActive(bool active) {
    RotatingTrap::SetActive(active);
    for (const Blade& blade : m_blades) SetMoving(blade.picture, active);
}

}  // namespace game
