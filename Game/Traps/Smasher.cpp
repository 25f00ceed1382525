/*
 * Drives a ram up and down by one endless action and lets everything else follow it. The action's
 * two callbacks mark the turning points, where the chains change direction and the ram may stop.
 * UpdateObject copies the picture's place to a trigger, which catches victims, and to a body,
 * which is solid only briefly after a hit. OnAction starts the damage and, on a touch by the solid
 * body, Strike picks the blood. UpdateVictims lets a waiting ram go again.
 */
#include "Game/Traps/Smasher.h"

#include "Engine/Actions/Action.h"
#include "Engine/Actions/Easing.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/CharacterBase.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"
#include "Game/Traps/TrapPictures.h"

namespace game {

using engine::Vec2;

namespace {

// RotatingTrap takes chains for lengths above 0 only, so a negative key can't meet one of its
// keys.
constexpr int ChainKey = -1;  // Built otherwise than those of saws.
constexpr int ChainZ = -1;
constexpr Vec2 LeftChainOffset{-20, 80}, RightChainOffset{20, 80};
constexpr float Height = 150;                   // Design points.
constexpr float RiseTime = 2, DropTime = 0.3f;  // Seconds.
constexpr float KnockDownTime = 0.5f;
constexpr float VictimTime = 2, StrikeTime = 0.5f, CrushTime = 0.05f;  // Seconds after the hit.

}  // namespace

bool Smasher::Register() {
    return RegisterTrap<Smasher>(TrapType::Smasher, {"smasher"});
}
static const bool registered = Smasher::Register();

// Defined here, where Action.h is included; the header only declares engine::Action, which the
// RefPtr may need in full to release it.
Smasher::~Smasher() = default;

bool Smasher::init() {
    if (!Trap::init()) return false;
    if (m_context->cacheOnly) {
        Chain::CachePiece();
        return false;
    }
    m_ram = AddPicture(this, "ram.png");
    if (!m_ram) return false;
    m_entity = CreateDrawnPart(this, "smasher", {.friction = 0.5f, .restitution = 0.1f, .density = 10});
    m_trigger = AddEntity(CreateDrawnSensor(this, "smasher_trigger", "smasher"));
    m_leftChain = SetupChain();
    m_rightChain = SetupChain();
    m_mainNode = m_ram;
    // The middle of the lower edge, so the ram's position is that of its striking face.
    m_ram->setAnchorPoint({0.5f, 0});
    const Vec2 way(0, Height * ScreenUtils::GetModeY());
    // A round takes 2.3 seconds and ends where it began, since the drop is the exact reverse of
    // the rise. The callbacks hold a bare pointer to the trap, so the action must not outlive it.
    // It is kept in m_cycle for SetupSegment to advance.
    m_cycle = engine::repeatForever(engine::sequence({
        engine::easeSineInOut(engine::moveBy(RiseTime, way)),
        engine::call([this] { UpperPositionCallback(); }),
        engine::easeExponentialIn(engine::moveBy(DropTime, -way)),
        engine::call([this] { HitGroundCallback(); }),
    }));
    m_ram->runAction(m_cycle);
    return true;
}

// --- Chains ---

void Smasher::CreateChain(Chain& chain, int) {
    chain.m_construction = Chain::CreatePiece();
    if (!chain.m_construction) return;
    const float gap = Chain::IsScreenCoarse() ? 1.0f : 0.0f;
    // Each height loses a gap on coarse screens and the last one two: 50, 74 and 126 instead of
    // 51, 75 and 128.
    for (const float height : {51 - gap, 75 - gap, 128 - 2 * gap}) {
        FTCCharacter* link = Chain::CreatePiece();
        link->setPosition(0, height);
        chain.m_construction->addChild(link);
        chain.m_links.push_back(link);
    }
    // Mirrored both ways, which equals half a turn: SetupChain gives this link the start
    // animation, so the same piece closes the upper end.
    chain.m_links.back()->setScale(-1);
}

std::unique_ptr<Chain> Smasher::SetupChain() {
    std::unique_ptr<Chain> chain = Chain::FromCache(ChainKey, CreateChain);
    // The chain itself is still returned without a construction, because UpdateChains uses both
    // chains unchecked.
    if (!chain->m_construction) return chain;
    AppendNode(chain->m_construction, ChainZ, {0, 0});
    Chain::StartPiece(chain->m_construction, "construction_start_complet");
    for (FTCCharacter* link : chain->m_links) {
        Chain::StartPiece(link, link == chain->m_links.back() ? "construction_start_complet"
                                                              : "construction_midle_complet");
    }
    return chain;
}

void Smasher::setPosition(const Vec2& position) {
    Trap::setPosition(position);
    // There are no chains before init or after Destroy. A trap at (300, 100) puts them at (280,
    // 180) and (320, 180).
    if (m_leftChain && m_leftChain->m_construction)
        m_leftChain->m_construction->setPosition(position + LeftChainOffset);
    if (m_rightChain && m_rightChain->m_construction) {
        m_rightChain->m_construction->setPosition(position + RightChainOffset);
    }
}

void Smasher::UpdateChains(float dt) {
    // Uses the same easing as the ram's action, so that the chains speed up and slow down with it.
    // They get the growth of the eased value in place of seconds: on the way up, going from 0.5 to
    // 1 second takes it from 0.146 to 0.5, a step of 0.354.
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
    // Needs the action from init. Two seconds is the whole rise, one second half of it, where the
    // easing is also at half height. Other texts leave the ram at the bottom.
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
    // Before holding, so that the chains begin the drop from zero once the ram is let go.
    StartPhase(false);
    if (!GetTargets().empty()) Hold(true);
}

void Smasher::HitGroundCallback() {
    // Must come before the check for distance, or the chains of a far trap would keep running the
    // wrong way.
    StartPhase(true);
    // Farther away nobody would know what booms and shakes the picture.
    if (!IsHeard()) return;
    SoundManager::GetInstance()->Play("minotaur_run_attack");
    if (LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel()) {
        level->GetCamera()->ShakeCamera(0.1f, getPosition(), 5);
    }
}

void Smasher::Hold(bool hold) {
    m_held = hold;
    SetMoving(m_ram, !hold);
}

void Smasher::UpdateObject(float dt) {
    Trap::UpdateObject(dt);
    FollowPicture(*m_entity, *m_ram, getPosition());
    FollowPicture(*m_trigger, *m_ram, getPosition());
    // Set before UpdateVictims, so a ram released there gets its trigger back one frame later. The
    // chains, updated last, start at once.
    m_trigger->SetEnabled(!m_held);
    UpdateVictims(dt);
    if (!m_held) UpdateChains(dt);
}

void Smasher::UpdateVictims(float dt) {
    // A copy, so RemoveTarget can't disturb the loop below.
    const std::vector<CharacterBase*> victims = GetTargets();
    // Also when the last one has left the level before his time was up.
    if (victims.empty()) {
        m_entity->SetEnabled(false);
        // A trap that is switched off is held too, and must stay so though it has no victims.
        if (m_held && m_active) Hold(false);
    }
    for (CharacterBase* character : victims) {
        // Counts from the hit. The body is solid up to 0.5 seconds, but after a blow from the
        // lower face only until 0.05. At 2 seconds the victim is dropped from the targets and the
        // ram moves on.
        const float time = UpdateVictimTime(character, dt, VictimTime);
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
    if (Catch(m_trigger, contact)) {
        // A new victim gets his own blood and crushing, whatever happened to the one before.
        m_bloodShown = m_crushed = false;
        SoundManager::GetInstance()->Play("minotaur_run_attack");
        MakeDamage(character, KnockDownTime, nullptr);
    }
    // The second stage: the trigger has already hit him and now the solid body touches him.
    // m_bloodShown lets this through once for each catch.
    if (IsHit(character) && !m_bloodShown && IsTouched(m_entity.get(), contact)) Strike(character, contact);
}

void Smasher::Strike(CharacterBase* character, b2Contact* contact) {
    if (!IsTrapLethal()) return;

    const std::string type = GetTouchedFace(*m_entity, contact);
    const char* picture = "ram_Blood_do.png";
    if (type == "side") {
        picture = character->getPositionX() > getPositionX() ? "ram_Blood_right.png" : "ram_Blood_left.png";
    } else if (type == "top") {
        picture = "ram_Blood_up.png";
    } else {
        m_crushed = true;
        if (!m_rising) {
            // Set before the call because the attack names this trap as attacker, and
            // GetHitImpulse hands out this value. It points down, and is given only while the ram
            // drops.
            m_hitImpulse = {0, -5};
            AttackData attack;
            attack.target = character;
            attack.attacker = this;
            attack.zone = Zone::DefaultZone();
            character->ApplyImpulseToRagdoll(attack, false);
        }
    }
    AddOverlay(m_ram, picture);
    m_bloodShown = true;
}

void Smasher::SetActive(bool active) {
    Trap::SetActive(active);
    Hold(!active);
}

void Smasher::OnPause(bool paused) {
    // A ram that already rests is left alone and not marked, so OnResume can't release one that
    // waits over a victim or is switched off.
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
    // Empty if init failed before it took the chains.
    if (m_leftChain) Chain::ToCache(ChainKey, std::move(m_leftChain));
    if (m_rightChain) Chain::ToCache(ChainKey, std::move(m_rightChain));
}

}  // namespace game
