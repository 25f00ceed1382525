/*
 * Adds an enemy who fights through the orc's code with a description of his own and drags a
 * particle effect along. init creates the flies and hands them to the particle pool, UpdateObject
 * moves them to his torso, and Destroy takes them away. Since they aren't his children, they
 * neither follow him nor vanish with him unless these methods see to it. Registration works
 * through a constant set during static initialisation.
 */
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/Resources/ParticlePool.h"
#include "Game/Core/Resources/ParticleSystemSprite.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Enemies/Ground/Orc.h"

namespace game {

// What is left of an orc: slow, tough, and followed by flies.
class Zombie : public Orc {
public:
    using Orc::Orc;
    static bool Register();

    bool init() override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    void OnAttackSound(EnemyAttackType*) override { SoundManager::GetInstance()->Play("yeti_zombie_attack"); }

private:
    static const EnemyKind& GetKind();

    // Null if the effect couldn't be created and again after Destroy, so each use tests it first.
    engine::RefPtr<ParticleSystemSprite> m_flies;  // On the game layer.
};

// The orc's zones and ragdoll reactions are copied in while this is built. The Orc:: prefix is
// essential: a bare GetKind would mean this very function and enter it again during its own
// initialisation.
const EnemyKind& Zombie::GetKind() {
    using enum AnimationCategory;
    static const EnemyKind kind = {
        .type = EnemyType::Zombie,
        .alias = "zombie",
        .groups = {"melee", "small", "level2"},
        .objectType = "Enemy::Zombie",
        .figure = "orc",
        .settings = "zombie",
        .size = {10, 50},
        .outfits = {"", "Zombie/Outfit_01", "Zombie/Outfit_02"},
        .chieftainFrame = "Zombie/enemy_orc_chieftain.png",
        .chieftainPart = "enemy_orc_head",
        .attackRange = 30,
        .baseWalkSpeed = 0.8f,
        .walkSpeed = 1.5f,
        .animations = {{Stand, "zombie_battle_idle"},
                       {AnimationCategory::Move, "zombie_walk"},
                       {ZoneAttack1, "zombie_battle_attack_a", 30, 30},
                       {ZoneAttack2, "zombie_battle_attack_b", 15, 15},
                       {Block, "zombie_battle_block"},
                       {Hit, "zombie_battle_hit"},
                       {HitMove, "zombie_battle_hit_move"},
                       {Dumping, "zombie_battle_dumping"},
                       {AnimationCategory::Ragdoll, "orc_ragdoll"},
                       {StandUpBack, "zombie_battle_standup_b"},
                       {StandUpFront, "zombie_battle_standup_a"}},
        .zones = Orc::GetKind().zones,
        .ragdoll = Orc::GetKind().ragdoll,
        .hitSound = "zombie_hit",
        .dieSound = "zombie_die",
        .tauntSound = "zombie_taunt",
    };
    return kind;
}

bool Zombie::init() {
    if (!Orc::init()) return false;
    m_flies = ParticleSystemSprite::create("particles/zombie_flies.plist", 0);
    // The flies are decoration, so a failed load still leaves a working zombie.
    if (!m_flies) return true;
    m_flies->setPositionType(engine::ParticleSystem::PositionType::Grouped);
    ParticlePool::GetInstance()->AddParticleSystem(m_flies, 0, nullptr);
    // The same opaque black at start and end overrides the colours from the plist.
    m_flies->setStartColor({0, 0, 0, 1});
    m_flies->setEndColor({0, 0, 0, 1});
    return true;
}

void Zombie::UpdateObject(float dt) {
    Orc::UpdateObject(dt);
    const FTCSprite* torso = m_figure->GetChildByName("enemy_orc_torso");
    // The torso's position is relative to him, so his own is added: at (300, 40) with the torso at
    // (0, 30), the flies go to (300, 70).
    if (m_flies && torso) m_flies->setPosition(getPosition() + torso->getPosition());
}

void Zombie::Destroy() {
    Orc::Destroy();
    if (m_flies) m_flies->removeFromParent();
    // Clearing the pointer makes a later UpdateObject or a second Destroy skip the flies.
    m_flies = nullptr;
}

bool Zombie::Register() {
    return RegisterEnemy<Zombie>(GetKind());
}
static const bool registered = Zombie::Register();

}  // namespace game
