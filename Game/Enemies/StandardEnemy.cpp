/*
 * Builds an enemy out of a table of facts: init adds the kind's animations, zones and size, and
 * the other overrides answer from m_kind when the outfit, overlays, ragdoll push or sounds are
 * wanted. The table is held by reference and only read here, so enemies of one kind can share it.
 * Outfit, weapon and push are drawn at random.
 */
#include "Game/Enemies/StandardEnemy.h"

#include "Game/Characters/Ragdoll/Ragdoll.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"

namespace game {

namespace {

// An empty list and an empty name both leave the figure as it is: of two entries, "a" and "", the
// second changes nothing.
void PutOnOneOf(const std::vector<std::string>& sets, FTCCharacter* figure) {
    if (sets.empty()) return;
    const std::string& set = ArrayUtils::GetRandom(sets);
    if (!set.empty()) figure->ChangeFragmentsBySet(set);
}

}  // namespace

// The base class is built before m_kind is bound, so its arguments come from the parameter.
StandardEnemy::StandardEnemy(const EnemyKind& kind, std::unique_ptr<EnemyContext> context)
    : Enemy(EnemyFactory::GetInstance()->GetDescriptor(kind.type), std::move(context), kind.figure),
      m_kind(kind) {}

bool StandardEnemy::init() {
    if (!Enemy::init()) return false;
    AddAnimations(m_kind.animations);
    AddZones(m_kind.zones);
    setContentSize(m_kind.size);
    return true;
}

std::shared_ptr<FTCSettings> StandardEnemy::CreateSettings() {
    return FTCSettings::Load(m_kind.settings);
}

void StandardEnemy::CustomizeOutfit(FTCCharacter* figure) {
    PutOnOneOf(m_kind.outfits, figure);
    PutOnOneOf(m_kind.weapons, figure);
}

std::shared_ptr<OverlaySettings> StandardEnemy::GetOverlays(CharacterOverlayType type) {
    std::shared_ptr<OverlaySettings> settings = CreateOverlays();
    if (type == CharacterOverlayType::Chieftain) settings->AddOverlay(CoverHead(m_kind.chieftainFrame));
    return settings;
}

// The loop runs to its end, so of several ragdoll animations the last one counts.
std::shared_ptr<OverlaySettings> StandardEnemy::CreateOverlays() const {
    auto settings = std::make_shared<OverlaySettings>();
    for (const CharacterAnimation& animation : m_kind.animations)
        if (animation.category == AnimationCategory::Ragdoll) settings->animation = animation.id;
    return settings;
}

OverlayInfo StandardEnemy::CoverHead(const std::string& frameName) const {
    OverlayInfo cover;
    cover.part = m_kind.chieftainPart;
    cover.frameName = frameName;
    cover.followDepth = cover.scaleToPart = true;
    return cover;
}

b2Vec2 StandardEnemy::GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone) {
    if (m_kind.ragdoll.empty()) return Enemy::GetRagdollImpulse(attack, killing, bone);
    // Starts from the last row, which stays when the attack has no zone or no row names it. With
    // rows for zones A and B, a blow on C is taken as one on B.
    const RagdollReaction* reaction = &m_kind.ragdoll.back();
    for (const RagdollReaction& row : m_kind.ragdoll)
        if (attack.zone && row.zone == attack.zone->name) reaction = &row;
    // The caller's bone stays when the ragdoll has none of that name.
    if (RagdollBone* hit = FindBone(reaction->bone)) bone = hit;
    if (killing && GetRagdoll())
        GetRagdoll()->AddBreakableJoints(reaction->joints, reaction->strength, reaction->delay);
    const float x = RandomNumbers::Float(reaction->minImpulse.x, reaction->maxImpulse.x);
    return {x, RandomNumbers::Float(reaction->minImpulse.y, reaction->maxImpulse.y)};
}

void StandardEnemy::OnHitSound() {
    SoundManager::GetInstance()->Play(m_kind.hitSound);
}

void StandardEnemy::OnDieSound() {
    SoundManager::GetInstance()->Play(m_kind.dieSound);
}

void StandardEnemy::OnTauntSound() {
    // One voice for all: they do not shout over each other.
    SoundManager::GetInstance()->Play(GetObjectTypeHash(), m_kind.tauntSound, false);
}

}  // namespace game
