/*
 * Runs one tentacle: its sway, its shot, its flinch and its fall. The owner calls Attack, which
 * starts the flash and the attack state together; the star that leaves later comes back through
 * OnProjectileCreate to be dressed up. UpdateObject moves the flash and the lean before the base
 * update, and the lean depends on the current state. The physics body stays off from init until
 * SetDead, which first brings it to the figure's place and then lets the ragdoll take over.
 */
#include "Game/Enemies/Bosses/ElectricEye/Feeler.h"

#include <algorithm>

#include "Engine/Actions/Action.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Enemies/Bosses/Boss.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/EnemyFactory.h"
#include "Game/Enemies/Projectile.h"
#include "Game/Menu/Items/ProgressBar.h"

namespace game {

namespace {

// All feelers share their animations. So that the player can count them, they fan out by their roots.
constexpr float UprightRoot = 10;  // Points behind the eye's position.
// A root at x = 16 leans (16 - 10) * 5 = 30 degrees, one at 4 leans -30, and one at 10 stands
// upright.
constexpr float LeanPerPoint = 5;  // Degrees.
constexpr float LeanRate = 14;     // Share of the way per second.

using enum AnimationCategory;

// A full turn and back, the first one in this direction.
engine::Action* TurnToAndFro(float degrees) {
    using namespace engine;
    // The halves cancel out, so after two seconds the node is back at its first angle and can
    // repeat this forever without drifting.
    return sequence({easeSineInOut(rotateBy(1, degrees)), easeSineInOut(rotateBy(1, -degrees))});
}

}  // namespace

Feeler::Feeler(const EnemyDescriptor& descriptor, std::unique_ptr<EnemyContext> context,
               const engine::Vec2& offset)
    : Enemy(descriptor, std::move(context), "electric_eye"), m_offset(offset) {}

bool Feeler::init() {
    m_effect = FTCCharacterCache::CharacterFromCache(m_name, m_name, FTCCharacterCache::Binary, nullptr);
    // The flash is attached only after both checks, so nothing below meets a null effect.
    if (!Enemy::init() || !m_effect) return false;
    addChild(m_effect, 1);
    m_effect->setVisible(false);
    AddAnimations({{Stand, "feeler_idle"},
                   {Hit, "feeler_hit"},
                   {SpecialAttack1, "feeler_attack", 2},
                   {AnimationCategory::Ragdoll, "feeler_ragdoll"}});
    if (m_healthBar) m_healthBar->setVisible(false);
    setContentSize({20, 50});
    // While it lives the eye carries it, and its body would only lie in the hero's way.
    m_entity->SetEnabled(false);
    return true;
}

void Feeler::onEnter() {
    // Read before the base runs and put back afterwards, so that the tentacle stays where it was
    // placed whatever Enemy::onEnter does to the position.
    const engine::Vec2 place = getPosition();
    Enemy::onEnter();
    if (m_isDead) return;
    setPosition(place);
    // Back from the shop, a shot whose animation is replaced would never end.
    TransitTo(CharacterStateId::BattleIdle);
    // The random start keeps tentacles with the same idle animation from swaying in step.
    PlayAnimation(Stand, FTCPlayFlags::Loop | FTCPlayFlags::RandomStart, 0);
}

void Feeler::UpdateObject(float dt) {
    m_effect->Update(dt);
    // A state change made in the base update below shows in the lean from the next frame on.
    UpdateLean(dt);
    Enemy::UpdateObject(dt);
}

void Feeler::UpdateLean(float dt) {
    if (m_isDead) return;
    // Flash and star start where the tip is without a lean.
    const float wanted =
        GetStateId() == CharacterStateId::Attack ? 0 : (m_offset.x - UprightRoot) * LeanPerPoint;
    const float lean = m_figure->getRotation();
    // From 0 with 30 wanted and dt = 0.02 the share is 0.28, which turns it to 8.4 degrees; the
    // steps shrink as the goal gets near. The cap at 1 keeps a frame longer than about 0.07 s from
    // overshooting.
    m_figure->setRotation(lean + (wanted - lean) * std::min(LeanRate * dt, 1.0f));
}

void Feeler::Destroy() {
    m_starAttack->DestroyProjectiles();
    Enemy::Destroy();
}

// --- Stars ---

Enemy::Attacks Feeler::GetAttacks() {
    std::unique_ptr<ProjectileDef> star = std::make_unique<HomingProjectile>(
        "star_back.png", "enemy_electric_eye_feeler_end", 0.05f, 180, 6, -0.2f, 0.2f, 1.5f);
    m_starAttack = new RangedAttackType(this, star, 50, 400, SpecialAttack1);
    // Subscribed before the attack is handed over, so that even the first star is dressed up.
    m_starAttack->m_created.Subscribe<Feeler, &Feeler::OnProjectileCreate>(this);
    return {m_starAttack};
}

void Feeler::Attack(Enemy* eye, Character* hero) {
    m_effect->setVisible(true);
    // The flash runs on its own clock and hides itself at its end. The event hangs on the object
    // that PlayAnimation returns, so each shot subscribes for itself.
    m_effect->PlayAnimation("feeler_attack_effect", 0, 0)
        ->AnimationEnded.Subscribe<Feeler, &Feeler::feelerEffectAnimation_AnimationEnded>(this);
    const AttackDataPtr attack = MakeAttackData(eye, hero);
    attack->silent = true;
    TransitTo(CharacterStateId::Attack, attack);
}

void Feeler::feelerEffectAnimation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    // Hidden, not removed: the next Attack shows the same node again.
    m_effect->setVisible(false);
}

void Feeler::OnProjectileCreate(RangedAttackType*, const ProjectileArgs& args) {
    using namespace engine;
    Sprite* star = args.projectile->sprite;
    // Four pulses of 0.5 s take 2 s, as long as the turn to and fro, so both loop in step.
    Action* pulse = repeat(sequence({scaleTo(0.25f, 1.05f), scaleTo(0.25f, 0.95f)}), 4);
    star->runAction(repeatForever(together({pulse, TurnToAndFro(-360)})));
    if (Sprite* front = TextureManager::m_textureManager.CreateSprite("star_front.png", true)) {
        front->setPosition(front->getContentSize().width / 2, front->getContentSize().height / 2);
        star->addChild(front);
        // This turn is the opposite of the parent's, with the same easing. The two cancel out, and
        // the front holds its angle against the spinning back while it still shares the pulse.
        front->runAction(repeatForever(TurnToAndFro(360)));
    }
    // The front is a sprite of its own and fades with the star only when opacity is passed down.
    star->setCascadeOpacity(true);
    SoundManager::GetInstance()->Play("electriceye_feeler_attack");
}

std::optional<b2Vec2> Feeler::GetHitImpulse(const AttackData&, bool) {
    // Drawn in its own statement, because C++ doesn't fix the order in which call arguments are
    // evaluated.
    const int x = RandomNumbers::Integer(3, 8);
    return b2Vec2(float(x), float(RandomNumbers::Integer(2, 5)));
}

// --- Harm ---

void Feeler::Flinch() {
    if (GetStateId() == CharacterStateId::Attack) TransitTo(CharacterStateId::BattleIdle);
    PlayAnimation(Hit, 0, 0.2f);
    // The hit doesn't loop; the queued idle takes over when it ends.
    PlayAnimation(Stand, FTCPlayFlags::Loop | FTCPlayFlags::Queue, 0.2f);
}

void Feeler::SetDead(Character* hero) {
    // The body has been off since init and hasn't followed the figure. It has to be on and in
    // place before the death state makes use of it.
    m_entity->SetEnabled(true);
    m_entity->SetTransform(ScreenUtils::ScreenToPhysics(getPosition()), 0);
    m_figure->setRotation(0);  // A ragdoll knows nothing of the lean.
    TransitTo(CharacterStateId::Death, MakeAttackData(hero, this));
    // From here on UpdateLean and onEnter leave the figure alone.
    m_isDead = true;
    m_effect->setVisible(false);
    OnDieSound();
}

b2Vec2 Feeler::GetRagdollImpulse(const AttackData&, bool, RagdollBone*& bone) {
    const auto chance = [] { return RandomNumbers::Integer(0, 101) <= 30; };
    // A draw succeeds about 3 times in 10, and the second is made only when the first fails. So
    // the bones get roughly 30, 21 and 48 percent of the cases.
    bone = FindBone(chance()   ? "enemy_electric_eye_feeler_01"
                    : chance() ? "enemy_electric_eye_feeler_04"
                               : "enemy_electric_eye_feeler_07");
    const float x = RandomNumbers::Float(-1, 1);
    return {x, RandomNumbers::Float(-1, 1)};
}

void Feeler::OnDieSound() {
    SoundManager::GetInstance()->Play("electriceye_feeler_die");
}

}  // namespace game
