/*
 * Plants a pike with a random tilt and a small random shift, and hurts characters through a sensor
 * that gets the same tilt and shift. Nothing here moves after init, so there is no update of its
 * own. OnAction lets Catch pick the character, shows the blood if the trap is lethal and deals the
 * damage.
 */
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"
#include "Game/Traps/TrapPictures.h"

namespace game {

constexpr float KnockDownTime = 0.2f;  // Seconds.
constexpr float Scatter = 5;           // Points around the marker.

// A pike stuck in the ground. It hurts each character once.
class Spear : public Trap {
public:
    static bool Register() { return RegisterTrap<Spear>(TrapType::Spear, {"spear"}); }

    using Trap::Trap;
    bool init() override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    void FlipDown(bool flip) override;

private:
    engine::Sprite *m_pike = nullptr, *m_blood = nullptr;
};

static const bool registered = Spear::Register();

bool Spear::init() {
    // A run that only fills caches ends here, before the base class sets anything up.
    if (m_context->cacheOnly || !Trap::init()) return false;
    m_pike = AddPicture(this, "pike_01.png");
    if (!m_pike) return false;
    m_mainNode = m_pike;
    m_blood = AddOverlay(m_pike, "pike_01_Blood.png");
    if (m_blood) m_blood->setVisible(false);
    m_entity = CreateTrapSensor(this, 0.1f, 0.8f, HeroAndEnemies);

    const auto getAngle = [this](const char* key, const char* fallback) {
        int angle = 0;
        from_string(angle, m_props.GetValue(key, fallback));
        return float(angle);
    };
    // Whole degrees from the marker; without them the tilt lies between -10 and 10.
    m_pike->setRotation(RandomNumbers::Float(getAngle("minrot", "-10"), getAngle("maxrot", "10")));
    const float x = RandomNumbers::Float(-Scatter, Scatter);
    // Picture and sensor share one offset, such as (3, -2), or characters would be hurt beside the
    // pike.
    m_mainNodePosition = m_bodyOffset = {x, RandomNumbers::Float(-Scatter, Scatter)};
    // Pictures turn clockwise in degrees, bodies anticlockwise in radians: 10 becomes about
    // -0.175.
    m_bodyAngle = -engine::toRadians(m_pike->getRotation());
    return true;
}

void Spear::FlipDown(bool flip) {
    if (!flip) return;
    m_pike->setFlippedY(true);
    // Flipped along with the pike so that the stains still fit it.
    if (m_blood) m_blood->setFlippedY(true);
}

void Spear::OnAction(PhxEntity*, b2Contact* contact) {
    CharacterBase* character = Catch(m_entity.get(), contact);
    if (!character) return;
    // Shown for good, as nothing in this class hides it again.
    if (m_blood && IsTrapLethal()) m_blood->setVisible(true);
    MakeDamage(character, KnockDownTime, nullptr);
}

}  // namespace game
