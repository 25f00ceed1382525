#include "Game/Traps/Smasher.h"

#include "Engine/Actions/Action.h"
#include "Engine/Actions/Easing.h"
#include "Engine/App/Director.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/CharacterBase.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Terrain/Shapes/ElementContainer.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"

namespace game {

using engine::Vec2;

namespace {

constexpr int ChainKey = -1;  // Built otherwise than those of saws.
constexpr int ChainZ = -1;
constexpr Vec2 LeftChainOffset{-20, 80}, RightChainOffset{20, 80};
constexpr int Looping = FTCPlayFlags::Loop | FTCPlayFlags::LoopRestart;
constexpr float Height = 150;                   // Design points.
constexpr float RiseTime = 2, DropTime = 0.3f;  // Seconds.
constexpr float KnockDownTime = 0.5f;
constexpr float VictimTime = 2, StrikeTime = 0.5f, CrushTime = 0.05f;  // Seconds after the hit.

[[maybe_unused]] const bool isRegistered = RegisterTrap<Smasher>(TrapType::Smasher, {"smasher"});

// Which face of the ram a fixture is: "side", "top" or none for the lower one.
struct Face : IFixtureUserData {
    std::string type;
};

}  // namespace

Smasher::~Smasher() = default;

bool Smasher::init() {
    if (!Trap::init()) return false;
    if (m_context->cacheOnly) {
        Chain::CachePiece();
        return false;
    }
    m_ram = TextureManager::m_textureManager.CreateSprite("ram.png", true);
    if (!m_ram || !CreateBodies()) return false;
    m_leftChain = SetupChain();
    m_rightChain = SetupChain();
    m_mainNode = m_ram;
    addChild(m_ram, 0);
    m_ram->setAnchorPoint({0.5f, 0});
    const Vec2 way(0, Height * ScreenUtils::GetModeY());
    m_cycle = engine::repeatForever(engine::sequence({
        engine::easeSineInOut(engine::moveBy(RiseTime, way)),
        engine::call([this] { UpperPositionCallback(); }),
        engine::easeExponentialIn(engine::moveBy(DropTime, -way)),
        engine::call([this] { HitGroundCallback(); }),
    }));
    m_ram->runAction(m_cycle);
    return true;
}

bool Smasher::CreateBodies() {
    const ElementContainer& shapes = *ElementContainer::GetInstance();
    const XmlElement* origin = shapes.GetElementById("smasher");
    const XmlElement* zone = shapes.GetElementById("smasher_trigger");
    const auto* faces = shapes.GetElementGroup("smasher");
    if (!origin || !zone || !faces) return false;

    auto ram = std::make_unique<PhxTrapBody>();
    for (const auto& shape : *faces) {
        ram->AddPolygon(shape.get(), origin);
        b2FixtureDef& fixture = ram->CurrentFixture();
        fixture.friction = 0.5f;
        fixture.restitution = 0.1f;
        fixture.density = 10;
        ram->SetFilter(CollisionCategory::TrapPart, CollisionCategory::Bone);
        auto face = std::make_unique<Face>();
        face->type = shape->GetAttribute("type");
        ram->m_fixtureData[int(ram->m_currentFixture)] = std::move(face);
    }
    m_entity = std::make_unique<PhxEntity>(PhxEntityType::TrapPart, this);
    m_entity->SetBody(std::move(ram));
    m_entity->SetEnabled(false);

    auto trigger = std::make_unique<PhxCharacterTrigger>();
    trigger->AddPolygon(zone, origin);
    trigger->CurrentFixture().isSensor = true;
    trigger->SetFilter(CollisionCategory::Trigger, HeroAndEnemies);
    m_trigger = std::make_unique<PhxEntity>(PhxEntityType::Trigger, this);
    m_trigger->SetBody(std::move(trigger));
    return true;
}

// --- Chains ---

void Smasher::CreateChain(Chain& chain, int) {
    chain.m_construction = Chain::CreatePiece();
    if (!chain.m_construction) return;
    // On a coarse screen pieces overlap, so that no gap shows.
    const float gap = engine::Director::getInstance().getView()->getFrameSize().width < 1000 ? 1.0f : 0.0f;
    for (const float height : {51 - gap, 75 - gap, 128 - 2 * gap}) {
        FTCCharacter* link = Chain::CreatePiece();
        link->setPosition(0, height);
        chain.m_construction->addChild(link);
        chain.m_links.push_back(link);
    }
    chain.m_links.back()->setScale(-1);
}

std::unique_ptr<Chain> Smasher::SetupChain() {
    std::unique_ptr<Chain> chain = Chain::FromCache(ChainKey, CreateChain);
    if (!chain->m_construction) return chain;
    const auto start = [](FTCCharacter* piece, const char* animation) {
        piece->PlayAnimation(animation, Looping, 0);
        piece->Update(0.1f);
    };
    AppendNode(chain->m_construction, ChainZ, {0, 0});
    start(chain->m_construction, "construction_start_complet");
    for (FTCCharacter* link : chain->m_links) {
        start(link,
              link == chain->m_links.back() ? "construction_start_complet" : "construction_midle_complet");
    }
    return chain;
}

void Smasher::setPosition(const Vec2& position) {
    Trap::setPosition(position);
    if (m_leftChain && m_leftChain->m_construction)
        m_leftChain->m_construction->setPosition(position + LeftChainOffset);
    if (m_rightChain && m_rightChain->m_construction) {
        m_rightChain->m_construction->setPosition(position + RightChainOffset);
    }
}

void Smasher::UpdateChains(float dt) {
    const float ease = m_rising ? engine::easing::sineInOut(m_phaseTime / RiseTime)
                                : engine::easing::exponentialIn(m_phaseTime / DropTime);
    const float step = ease - m_lastEase;
    m_lastEase = ease;
    m_leftChain->Update(step);
    m_rightChain->Update(step);
    m_phaseTime += dt;
}

// --- The ram ---

void Smasher::SetupSegment(const std::string& text) {
    if (text == "up") m_cycle->advance(2.0f);
    if (text == "mup") m_cycle->advance(1.0f);
    if (text == "random") m_cycle->advance(RandomNumbers::Float(0, 2));
}

void Smasher::StartPhase(bool rising) {
    m_lastEase = m_phaseTime = 0;
    m_rising = rising;
    // The chains run against each other and turn with the ram.
    m_leftChain->SetReverse(!rising);
    m_rightChain->SetReverse(rising);
}

void Smasher::UpperPositionCallback() {
    StartPhase(false);
    if (!GetTargets().empty()) Hold(true);
}

void Smasher::HitGroundCallback() {
    SoundManager::GetInstance()->Play("minotaur_run_attack");
    if (LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel()) {
        level->GetCamera()->ShakeCamera(0.1f, getPosition(), 5);
    }
    StartPhase(true);
}

void Smasher::Hold(bool hold) {
    m_held = hold;
    if (hold) {
        m_ram->hold();
    } else {
        m_ram->releaseHold();
    }
}

void Smasher::UpdateObject(float dt) {
    Trap::UpdateObject(dt);
    const b2Vec2 place = ScreenUtils::ScreenToPhysics(m_ram->getPosition() + getPosition());
    const float angle = -engine::toRadians(m_ram->getRotation());
    m_entity->SetTransform(place, angle);
    m_trigger->SetTransform(place, angle);
    m_trigger->SetEnabled(!m_held);
    UpdateVictims(dt);
    if (!m_held) UpdateChains(dt);
}

void Smasher::UpdateVictims(float dt) {
    const std::vector<CharacterBase*> victims = GetTargets();
    // Also when the last one has left the level before his time was up.
    if (victims.empty()) {
        m_entity->SetEnabled(false);
        if (m_held && m_active) Hold(false);
    }
    for (CharacterBase* character : victims) {
        const float time = UpdateTargetTime(character, dt);
        if (time >= VictimTime) {
            RemoveTarget(character);
            // A plate may have switched it off meanwhile.
            if (m_active) Hold(false);
        } else {
            // Solid for a moment, to throw the falling body about.
            m_entity->SetEnabled(time <= StrikeTime && !(m_crushed && time >= CrushTime));
        }
    }
}

void Smasher::OnAction(PhxEntity*, b2Contact* contact) {
    CharacterBase* character = m_active ? GetTarget(contact) : nullptr;
    if (!character) return;
    if (!IsHit(character) && IsTouched(m_trigger.get(), contact)) {
        SetHit(character);
        m_bloodShown = m_crushed = false;
        SoundManager::GetInstance()->Play("minotaur_run_attack");
        MakeDamage(character, KnockDownTime, nullptr);
    }
    if (IsHit(character) && !m_bloodShown && IsTouched(m_entity.get(), contact)) Strike(character, contact);
}

void Smasher::Strike(CharacterBase* character, b2Contact* contact) {
    const b2Fixture* fixture = contact->GetFixtureA();
    if (fixture->GetBody() != m_entity->GetBody()) fixture = contact->GetFixtureB();
    const PhxFixtureData* data = PhxFixtureData::Get(fixture);
    const auto* face = data ? static_cast<const Face*>(data->data.get()) : nullptr;
    const std::string type = face ? face->type : "";
    if (!IsTrapLethal()) return;

    const char* picture = "ram_Blood_do.png";
    if (type == "side") {
        picture = character->getPositionX() > getPositionX() ? "ram_Blood_right.png" : "ram_Blood_left.png";
    } else if (type == "top") {
        picture = "ram_Blood_up.png";
    } else {
        m_crushed = true;
        if (!m_rising) {
            m_hitImpulse = {0, -5};
            AttackData attack;
            attack.target = character;
            attack.attacker = this;
            attack.zone = Zone::DefaultZone();
            character->ApplyImpulseToRagdoll(attack, false);
        }
    }
    if (engine::Sprite* blood = TextureManager::m_textureManager.CreateSprite(picture, true)) {
        m_ram->addChild(blood);
        blood->setAnchorPoint({0, 0});
        blood->setPosition(0, 0);
    }
    m_bloodShown = true;
}

void Smasher::SetActive(bool active) {
    Trap::SetActive(active);
    Hold(!active);
}

void Smasher::OnPause(bool paused) {
    if (m_pausedByGame || !m_active || m_held) return;
    Hold(paused);
    m_pausedByGame = true;
}

void Smasher::OnResume(bool resumed) {
    if (!m_pausedByGame) return;
    Hold(!resumed);
    m_pausedByGame = !resumed;
}

void Smasher::Destroy() {
    Trap::Destroy();
    m_trigger->DestroyPhysics();
    if (m_leftChain) Chain::ToCache(ChainKey, std::move(m_leftChain));
    if (m_rightChain) Chain::ToCache(ChainKey, std::move(m_rightChain));
}

}  // namespace game
