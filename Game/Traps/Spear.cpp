#include "Game/Traps/Spear.h"

#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"

namespace game {

constexpr float KnockDownTime = 0.2f;  // Seconds.
constexpr float Scatter = 5;           // Points around the marker.

[[maybe_unused]] static const bool isRegistered = RegisterTrap<Spear>(TrapType::Spear, {"spear"});

bool Spear::init() {
    if (m_context->cacheOnly || !Trap::init()) return false;
    engine::Sprite* pike = TextureManager::m_textureManager.CreateSprite("pike_01.png", true);
    if (!pike) return false;
    m_mainNode = pike;
    addChild(pike, 0);
    m_blood = TextureManager::m_textureManager.CreateSprite("pike_01_Blood.png", true);
    if (m_blood) {
        pike->addChild(m_blood);
        m_blood->setAnchorPoint({0, 0});
        m_blood->setPosition(0, 0);
        m_blood->setVisible(false);
    }
    m_entity = CreateTrapSensor(this, 0.1f, 0.8f, HeroAndEnemies);

    const auto getAngle = [this](const char* key, const char* fallback) {
        int angle = 0;
        from_string(angle, m_props.GetValue(key, fallback));
        return float(angle);
    };
    pike->setRotation(RandomNumbers::Float(getAngle("minrot", "-10"), getAngle("maxrot", "10")));
    const float x = RandomNumbers::Float(-Scatter, Scatter);
    m_mainNodePosition = m_bodyOffset = {x, RandomNumbers::Float(-Scatter, Scatter)};
    m_bodyAngle = -engine::toRadians(pike->getRotation());
    return true;
}

void Spear::FlipDown(bool flip) {
    if (flip) static_cast<engine::Sprite*>(m_mainNode.get())->setFlippedY(true);
}

void Spear::OnAction(PhxEntity*, b2Contact* contact) {
    CharacterBase* character = m_active ? GetTarget(contact) : nullptr;
    if (!character || IsHit(character) || !IsTouched(m_entity.get(), contact)) return;
    SetHit(character);
    if (m_blood && IsTrapLethal()) m_blood->setVisible(true);
    MakeDamage(character, KnockDownTime, nullptr);
}

}  // namespace game
