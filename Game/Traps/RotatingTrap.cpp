/*
 * Gives saws and blades what they share: a construction of chain links, a solid body that follows
 * a picture, and a looping sound. The chain is taken from a cache in init, updated and paused with
 * the trap, and handed back in Destroy. Derived kinds call KeepWhirring and SetBladeSolid from
 * their own updates.
 */
#include "Game/Traps/RotatingTrap.h"

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Traps/TrapContact.h"

namespace game {

constexpr int ChainZ = -1;
constexpr int Looping = FTCPlayFlags::Loop | FTCPlayFlags::LoopRestart;
constexpr const char* Whirr = "rotating_blades_idle";

RotatingTrap::RotatingTrap(const TrapDescriptor& descriptor, std::unique_ptr<TrapContext>& context)
    : Trap(descriptor, context) {}

RotatingTrap::~RotatingTrap() = default;

bool RotatingTrap::init() {
    if (!Trap::init()) return false;
    from_string(m_length, m_props.GetValue("length", "0"));
    m_randomInitRotation = m_props.Has("randominitrotation");
    if (m_length <= 0) return true;
    // The length is the key in the cache, so a reused chain already has the right number of links.
    // Destroy must return it under the same key.
    m_chain = Chain::FromCache(m_length, CreateConstruction);
    if (m_chain->m_construction) {
        m_chain->m_construction->PlayAnimation("construction_start_complet", Looping, 0);
        AppendNode(m_chain->m_construction, ChainZ, {0, 0});
    }
    // Named with its class to bypass the overrides: those use bodies that the derived init creates
    // only after this one has returned.
    RotatingTrap::UpdateObject(0.1f);
    return true;
}

void RotatingTrap::CreateConstruction(Chain& chain, int links) {
    chain.m_construction = Chain::CreatePiece();
    if (!chain.m_construction) return;
    // Height at which the links begin. The sum is cut to whole points after each part: 20.5 and
    // 20.5 give 40, not 41. A part that isn't found adds nothing.
    int base = 0;
    for (const char* name : {"construction_01", "construction_start"}) {
        auto part = chain.m_construction->GetParts().find(name);
        if (part != chain.m_construction->GetParts().end())
            base = int(float(base) + part->second->getContentSize().height);
    }
    const float overlap = Chain::IsScreenCoarse() ? 2.0f : 0.75f;
    for (int i = 0; i < links; ++i) {
        FTCCharacter* link = Chain::CreatePiece();
        link->PlayAnimation("construction_midle_complet", Looping, 0);
        chain.m_construction->addChild(link);
        auto part = link->GetParts().find("construction_02");
        const float height = part == link->GetParts().end() ? 0 : part->second->getContentSize().height;
        // With a base of 70, an overlap of 0.75 and links 20 high, they sit at 69.25, 89.25,
        // 109.25 and so on.
        link->setPosition(0, float(base) - overlap + height * float(i));
        chain.m_links.push_back(link);
    }
}

void RotatingTrap::UpdateObject(float dt) {
    Trap::UpdateObject(dt);
    if (m_chain) m_chain->Update(dt);
}

void RotatingTrap::SetBladeSolid(PhxEntity& blade, bool solid, const engine::Node& picture,
                                 float spinRadians) {
    blade.SetEnabled(solid);
    if (!solid || !blade.GetBody()) return;
    // The picture leads: the body is put back on it each frame, so collisions can't push it away
    // for long.
    FollowPicture(blade, picture, getPosition());
    // Placing a body gives it no velocity in Box2D; this is what lets the blade fling what it
    // touches.
    blade.GetBody()->SetAngularVelocity(spinRadians);
}

void RotatingTrap::KeepWhirring() {
    if (!m_active) return;
    if (!IsHeard()) {
        StopWhirring();
        return;
    }
    SoundManager::GetInstance()->Play(GetObjectTypeHash(), Whirr, true);
    m_whirrs = true;
}

void RotatingTrap::StopWhirring() {
    // Only a trap that has asked for the loop may stop it, or a distant one would cut off the
    // sound of a near one.
    if (m_whirrs) SoundManager::GetInstance()->Stop(GetObjectTypeHash(), Whirr);
    m_whirrs = false;
}

void RotatingTrap::Destroy() {
    Trap::Destroy();
    StopWhirring();
    if (m_chain) Chain::ToCache(m_length, std::move(m_chain));
}

void RotatingTrap::FlipDown(bool flip) {
    if (m_chain && m_chain->m_construction) m_chain->m_construction->setRotation(flip ? 180.0f : 0.0f);
}

void RotatingTrap::SetActive(bool active) {
    Trap::SetActive(active);
    // Switching on needs no counterpart, as the next KeepWhirring starts the sound.
    if (!active) StopWhirring();
    if (m_chain) m_chain->SetPaused(!active);
}

}  // namespace game
