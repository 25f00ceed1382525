/*
 * Builds a ground enemy who shoots arrows from afar and cuts with a sword up close. His attacks
 * split the distance at SwordRange, and his animations drive the weapons: the start of one picks
 * what the bow plays, and certain frames move the sword between hip and hand. The bow is a
 * separate figure that UpdateObject sets on the fist after each base update. Since it may be
 * missing, the code that uses it tests m_bow first.
 */
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/Projectile.h"
#include "Game/Enemies/StandardEnemy.h"

namespace game {

namespace {

constexpr const char* Fist = "enemy_darknight_fist";
constexpr const char *Shot = "eldar_battle_attack_a", *LowCut = "eldar_battle_attack_b",
                     *HighCut = "eldar_battle_attack_c";
// Both the reach of the cut and the near end of the shot, so that the two ranges meet without a
// gap. Change it and both move.
constexpr float SwordRange = 50;
// In degrees, added to the fist's rotation on each update: with the fist at 30 the bow is at -85.
constexpr float BowAngle = -115;  // Against the fist.

// The frames at which his hand is at the hip, and whether it leaves there with the sword.
constexpr struct {
    const char* animation;
    int frame;
    bool drawn;
} SwordChanges[] = {{Shot, 2, false}, {LowCut, 13, true}, {HighCut, 14, true}};

}  // namespace

// An archer. The bow is a figure of its own in his fist; the sword stays on his hip until the hero is close.
class DarkEldar : public StandardEnemy {
public:
    using StandardEnemy::StandardEnemy;
    static bool Register();

    bool init() override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    Attacks GetAttacks() override;

    void CustomizeOutfit(FTCCharacter* figure) override;
    std::shared_ptr<OverlaySettings> GetOverlays(CharacterOverlayType type) override;
    void ValidateBones(const RagdollFlags::Set& flags, RagdollDef& definition) override;
    void OnCharacterStartsAnimation(FTCCharacter* figure, const std::string& animation) override;
    void OnCharacterUpdateToFrame(FTCCharacter* figure, int frame) override;

    void OnBeginAttackSound(EnemyAttackType* attack) override;
    void OnAttackSound(EnemyAttackType* attack) override;

private:
    // Makes new settings on each call, with the sword as it looks at that moment.
    std::shared_ptr<OverlaySettings> GetSheathedSword();

    engine::RefPtr<FTCCharacter> m_bow;  // A child; null when it can't be read, and after Destroy.
};

bool DarkEldar::init() {
    // First, so that it is loaded even when he is made only to fill the cache.
    m_bow = FTCCharacterCache::CharacterFromCache("bow", "bow", FTCCharacterCache::Binary,
                                                  FTCSettings::Load("bow"));
    if (!StandardEnemy::init()) return false;
    if (m_bow) addChild(m_bow, 1);
    return true;
}

void DarkEldar::UpdateObject(float dt) {
    // Before he may start a shot, so that both begin it in the next frame.
    if (m_bow && GetStateId() != CharacterStateId::Ragdoll) m_bow->Update(dt);
    // The fist and the state are read after this call, because it may move the figure or turn him
    // into a ragdoll. Read earlier, they would leave the bow a step behind the hand.
    StandardEnemy::UpdateObject(dt);
    const FTCSprite* fist = m_figure->GetChildByName(Fist);
    if (!m_bow || !fist) return;
    if (GetStateId() == CharacterStateId::Ragdoll) {
        // A falling archer no longer works his bow: it stops where it is and fades with the fist,
        // but still follows the fist's place and rotation below.
        m_bow->StopAnimation();
        m_bow->setOpacity(fist->getOpacity());
    }
    m_bow->setPosition(fist->getPosition());
    m_bow->setRotation(fist->getRotation() + BowAngle);
}

void DarkEldar::Destroy() {
    StandardEnemy::Destroy();
    // The bow is taken off and let go here. Later updates and animation starts find a null m_bow
    // and leave it alone.
    if (m_bow) m_bow->removeFromParent();
    m_bow = nullptr;
}

// The cut serves up to SwordRange, the arrow from there to GetAttackRange. The shot names its
// animation category, SpecialAttack1, while the cut passes None.
Enemy::Attacks DarkEldar::GetAttacks() {
    std::unique_ptr<ProjectileDef> arrow = std::make_unique<SpearProjectile>(
        "arrow.png", Fist, b2Vec2(0.3f, 0.3f), b2Vec2(-0.4f, 0), 180.0f, 25.0f, 0.01f);
    return {
        new MeleeAttackType(SwordRange, AnimationCategory::None),
        new RangedAttackType(this, arrow, SwordRange, GetAttackRange(), AnimationCategory::SpecialAttack1)};
}

// --- Sword and bow ---

void DarkEldar::CustomizeOutfit(FTCCharacter* figure) {
    StandardEnemy::CustomizeOutfit(figure);
    // The base class goes first, so that the sword on the hip is made from the new outfit. The
    // next line then applies the state the sword already had, so a change of outfit neither draws
    // nor sheathes it.
    ShowOverlay(CharacterOverlayType::Weapon);
    ShowWeapon(IsWeaponShown());
}

// Of the base class's overlays he keeps the chieftain's mark alone. For any type but that and
// Weapon the result is null, which a caller has to expect.
std::shared_ptr<OverlaySettings> DarkEldar::GetOverlays(CharacterOverlayType type) {
    if (type == CharacterOverlayType::Weapon) return GetSheathedSword();
    return type == CharacterOverlayType::Chieftain ? StandardEnemy::GetOverlays(type) : nullptr;
}

std::shared_ptr<OverlaySettings> DarkEldar::GetSheathedSword() {
    OverlayInfo sword;
    sword.part = "enemy_darknight_ass";
    sword.offset = {10, -3};
    sword.rotation = -150;
    // The sword on the hip takes its picture from the weapon part in the figure, so that both look
    // alike in any outfit. If the figure has no such part, the overlay is still added, without a
    // frame name set here.
    if (const FTCSprite* part = m_figure->GetChildByName(CreateSettings()->weapon))
        sword.frameName = part->GetFrameName();
    std::shared_ptr<OverlaySettings> settings = CreateOverlays();
    settings->id = int(CharacterOverlayType::Weapon);
    settings->AddOverlay(sword);
    return settings;
}

void DarkEldar::ValidateBones(const RagdollFlags::Set&, RagdollDef& definition) {
    // A ragdoll shows all its bones: he would fall with a second sword.
    if (!IsWeaponShown()) definition.RemoveBone(CreateSettings()->weapon);
}

// The bow has two animations: bow_shot for his shot and bow_idle for everything else.
// KeepIfPlaying lets the idle loop run on when, say, walking follows standing; the shot goes
// without it, so that each one starts together with his own.
void DarkEldar::OnCharacterStartsAnimation(FTCCharacter* figure, const std::string& animation) {
    StandardEnemy::OnCharacterStartsAnimation(figure, animation);
    if (!m_bow) return;
    if (animation == Shot)
        m_bow->PlayAnimation("bow_shot", FTCPlayFlags::Loop, 0);
    else
        m_bow->PlayAnimation("bow_idle", FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying, 0);
}

// The sword moves only at the exact frame of the named animation. Frame 13 of the low cut puts it
// in his hand, where it stays through later cuts until frame 2 of a shot puts it back. A cut
// broken off at frame 12 leaves it on the hip.
void DarkEldar::OnCharacterUpdateToFrame(FTCCharacter* figure, int frame) {
    for (const auto& change : SwordChanges)
        if (frame == change.frame && figure->m_config.name == change.animation) ShowWeapon(change.drawn);
}

// --- Sounds ---

void DarkEldar::OnBeginAttackSound(EnemyAttackType* attack) {
    // The shot sounds through this method and the cut through OnAttackSound, so each attack is
    // heard once. The type of the attack tells them apart, and a new kind of attack would be
    // silent in both until it is added.
    if (dynamic_cast<RangedAttackType*>(attack)) SoundManager::GetInstance()->Play("darkeldar_shot");
}

void DarkEldar::OnAttackSound(EnemyAttackType* attack) {
    if (dynamic_cast<MeleeAttackType*>(attack)) StandardEnemy::OnAttackSound(attack);
}

bool DarkEldar::Register() {
    using enum AnimationCategory;
    // He uses the figure of the dark knight, with settings and outfits of his own. That is why the
    // part names and the ragdoll animation say darknight: a part renamed in that figure has to be
    // renamed here, in the constants above and in the knight's record.
    static const EnemyKind kind = {
        .type = EnemyType::DarkEldar,
        .alias = "darkeldar",
        .groups = {"ranged", "large", "level3"},
        .environments = {EnvironmentIndex::Forest, EnvironmentIndex::Swamp},
        .objectType = "Enemy::DarkEldar",
        .figure = "darknight",
        .settings = "darkeldar",
        .size = {20, 55},
        .outfits = {"", "Eldar/Outfit_01", "Eldar/Outfit_02"},
        .chieftainFrame = "Eldar/enemy_darknight_chieftain.png",
        .chieftainPart = "enemy_darknight_head",
        .attackRange = 300,
        .baseWalkSpeed = 2.4f,
        .walkSpeed = 2.7f,
        .animations = {{Stand, "eldar_battle_idle"},
                       {Move, "eldar_battle_walk"},
                       {SpecialAttack1, Shot, 13},
                       {ZoneAttack3, LowCut, 26, 20},
                       {ZoneAttack1, HighCut, 28, 45},
                       {Block, "eldar_battle_block"},
                       {Hit, "eldar_battle_hit"},
                       {HitMove, "eldar_battle_hit_move"},
                       {Dumping, "eldar_battle_dumping"},
                       {Ragdoll, "darknight_ragdoll"},
                       {StandUpBack, "eldar_battle_standup_b"},
                       {StandUpFront, "eldar_battle_standup_a"}},
        .zones = {{ZoneName::High, 1.5f, ZoneAttack1, "enemy_darknight_head"},
                  {ZoneName::Middle, 1.2f, ZoneAttack1, "enemy_darknight_torso"},
                  {ZoneName::Low, 1, ZoneAttack2, "enemy_darknight_ass"}},
        .ragdoll = {{ZoneName::High, "enemy_darknight_head", 1, 50, 0.2f, {0.5f, 0}, {2, 2}},
                    {ZoneName::Middle, "enemy_darknight_torso", 1, 50, 0.2f, {1, 0}, {3, 3}},
                    {ZoneName::Low, "enemy_darknight_thigh", 1, 50, 0.1f, {0, 1}, {1, 5}}},
        .hitSound = "darkeldar_hit",
        .dieSound = "darkeldar_die",
        .tauntSound = "darkeldar_taunt",
    };
    return RegisterEnemy<DarkEldar>(kind);
}
static const bool registered = DarkEldar::Register();

}  // namespace game
