/*
 * Carries out what both breeds of wasp have in common: it moves the wasp by its flight, keeps the
 * wings on the torso and runs one hum for each breed. UpdateObject does all three on every update,
 * after the base class. The hum hangs on a list that the wasps of a breed share, so each wasp has
 * to take itself off when it dies, is destroyed or goes out of range.
 */
#include "Game/Enemies/Flying/Wasp.h"

#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/GameController.h"

namespace game {

namespace {

constexpr float HumRange = 400;  // Points.
constexpr int WingDepth = 1;

}  // namespace

Wasp::Wasp(const EnemyKind& kind, std::unique_ptr<EnemyContext> context, const Breed& breed,
           std::vector<Wasp*>& waspsInRange)
    : FlyingEnemy(kind, std::move(context), breed.ball), m_breed(breed), m_neighbours(waspsInRange) {
    m_hitRangeMod = 2;
}

Wasp::~Wasp() {
    // Covers a wasp that is deleted without Destroy. The sound is touched only if the wasp was
    // still listed; else a neighbour's hum would be updated for nothing.
    if (std::erase(m_neighbours, this)) UpdateIdleSound();
}

bool Wasp::init() {
    // First, so that a wasp that is only made to load its figure loads the wings too.
    m_wings = FTCCharacterCache::CharacterFromCache("wasp_wings", "wasp_wings", FTCCharacterCache::Binary,
                                                    FTCSettings::Load("wasp_wings"));
    if (!FlyingEnemy::init()) return false;
    if (m_wings) {
        m_wings->setScale(m_breed.wingScale);
        addChild(m_wings, WingDepth);
    }
    // Here and not in the constructor, where a call to the pure virtual CreateFlight could not
    // reach the derived class.
    m_flight = CreateFlight();
    return true;
}

void Wasp::UpdateObject(float dt) {
    FlyingEnemy::UpdateObject(dt);
    if (GetStateId() != CharacterStateId::Hit && !IsDead()) m_flight->Update(dt);
    UpdateWings(dt);
    SetInRange(!IsDead() && GameController::m_instance.GetCharacter() && GetLead().length() <= HumRange);
}

void Wasp::Destroy() {
    FlyingEnemy::Destroy();
    if (m_wings) m_wings->removeFromParent();
    m_wings = nullptr;
    SetInRange(false);
}

// --- Flight ---

EnemyBehaviour* Wasp::CreateHovering() {
    return new CustomEnter(this, [this] { PlayAnimation(AnimationCategory::Move, KeepLooping, 0.2f); });
}

void Wasp::Retreat() {
    FlyingEnemy::Retreat();
    m_leave = true;
}

// The start is the place at the first call, and 0 is a valid one, as the optional is tested and
// not its value. Only the way to the right counts: with a travel of 1200 and a start at 500, it
// wants to leave beyond 1700. After Retreat the answer stays true, for m_leave is never cleared.
bool Wasp::WantsToLeave() {
    if (!m_startX) m_startX = getPositionX();
    return m_leave || getPositionX() - *m_startX > m_breed.travel;
}

engine::Vec2 Wasp::GetLead() const {
    return getPosition() - GameController::m_instance.GetCharacter()->getPosition();
}

void Wasp::UpdateWings(float dt) {
    const FTCSprite* torso = m_figure->GetChildByName(m_breed.torso);
    if (!m_wings || !torso) return;
    if (GetStateId() == CharacterStateId::Ragdoll) {
        m_wings->StopAnimation();
        m_wings->setOpacity(torso->getOpacity());
        m_wings->setRotation(torso->getRotation());
    } else {
        m_wings->setRotation(0);  // It may have got up again.
        m_wings->PlayAnimation("wings_move", KeepLooping, 0);
        m_wings->Update(dt);
    }
    m_wings->setPosition(torso->getPosition() + m_breed.wingOffset);
}

// --- Sounds ---

void Wasp::OnAttackSound(EnemyAttackType*) {
    SoundManager::GetInstance()->Play(m_breed.attackSound);
}

// Erasing first keeps the wasp from being listed twice, as this runs on every update. With two
// wasps near, the first to go leaves one in the list and the hum goes on; the second empties it
// and the hum stops.
void Wasp::SetInRange(bool inRange) {
    std::erase(m_neighbours, this);
    if (inRange) m_neighbours.push_back(this);
    UpdateIdleSound();
}

void Wasp::UpdateIdleSound() {
    if (m_neighbours.empty()) SoundManager::GetInstance()->Stop(GetObjectTypeHash(), m_breed.idleSound);
    // A level that comes back from the shop updates its enemies once, under its menu.
    else if (!GameController::m_instance.IsPaused())
        SoundManager::GetInstance()->Play(GetObjectTypeHash(), m_breed.idleSound, true);
}

}  // namespace game
