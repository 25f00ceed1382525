// The third phase: the cart crashes, and the ogre fights like any other. He runs down a hero who passes him.

#include <box2d/b2_body.h>
#include <box2d/b2_contact.h>

#include <cmath>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Enemies/Bosses/GoblinCarriage/GoblinCarriage.h"

namespace game {

namespace {

// Compared with a timer that starts with the third phase.
constexpr float TripDelay = 0.2f;  // Seconds after the last goblin's death.
// Frame of the trip on which the camera shakes and the crash is heard.
constexpr int CrashFrame = 6;
// The first is set between charges, the second while he charges or escapes.
constexpr float NormalSpeed = 5, RunOverSpeed = 17;  // Physics units per second.
// How far ahead of the hero he is when a charge begins and when it ends, in points.
constexpr float ChargeFrom = -150, ChargeTo = 300;

}  // namespace

void GoblinCarriage::UpdateThirdPhase(float dt) {
    if (!IsThirdPhase()) return;
    StartThirdPhase();
    // Counted after the step, so the first call sees 0. At 0.03 seconds a frame the eighth call
    // sees 0.21, which is above TripDelay, and he trips.
    m_thirdPhaseTimer += dt;
}

// Runs on every frame of the phase and picks its stage: waiting for the trip, sliding to a halt,
// escaping or charging. Death is tested first, so a dead ogre is moved no further but still loses
// the cart.
void GoblinCarriage::StartThirdPhase() {
    if (m_isDead) {
        RemoveCart();
    } else if (!m_thirdPhaseStarted) {
        // Repeated on each frame until the trip, so the hero is held where he is.
        m_hero->GetBody()->SetLinearVelocity({0, 0});
        if (m_thirdPhaseTimer > TripDelay) Trip();
    } else if (!m_landed) {
        Walk({m_speed, 0});
        // He loses a twentieth of his speed per call: 10 becomes 9.5, then about 9.03.
        m_speed *= 0.95f;
    } else if (m_state == StateId::Failed) {
        // Away from the hero: to the right if he is already on that side of him.
        RunTowards(getPositionX() > m_hero->getPositionX());
    } else {
        UpdateCharge();
    }
}

// --- The crash ---

void GoblinCarriage::RemoveCart() {
    m_deck = nullptr;
    m_boardingTrigger = nullptr;
}

void GoblinCarriage::Trip() {
    const engine::Size size = getContentSize(), screen = ScreenUtils::m_winSize;
    m_visibleArea = {-size.width, -size.height, size.width + screen.width, size.height + screen.height};
    RemoveCart();
    OverrideAnimation(AnimationCategory::Move, "ogre_battle_walk");
    OverrideAnimation(AnimationCategory::Run, "minotaur_battle_attack_run");
    FTCAnimation* trip = PlayAnimation(AnimationCategory::Jump, FTCPlayFlags::KeepIfPlaying, 0.2f);
    trip->AnimationFrame.Subscribe<GoblinCarriage, &GoblinCarriage::BossJumpAnimation_AnimationFrame>(this);
    trip->AnimationEnded.Subscribe<GoblinCarriage, &GoblinCarriage::BossJumpAnimation_AnimationEnded>(this);
    // Land sets this back to 1.
    m_figure->m_config.timeFactor = 1.75f;
    // Both flags change before the blow below, so that GetHitImpulse already answers for the fight
    // on foot.
    m_thirdPhaseStarted = true;
    m_onBoard = false;
    // Knocks the hero down for 2.9 seconds with a damage factor of 0.
    m_hero->TransitTo(CharacterStateId::Hit, MakeBlow(0, 2.9f));
}

void GoblinCarriage::BossJumpAnimation_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    if (args.frame != CrashFrame || m_crashPlayed) return;
    m_crashPlayed = true;
    ShakeCamera(0.3f, 5);
    SoundManager::GetInstance()->Play("goblincarriage_crash");
}

void GoblinCarriage::BossJumpAnimation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    Land();
    // Also out of a stagger whose animation the driving has replaced.
    TransitTo(CharacterStateId::BattleIdle);
}

void GoblinCarriage::OnCharacterStartsAnimation(FTCCharacter* figure, const std::string& animation) {
    Boss::OnCharacterStartsAnimation(figure, animation);
    const bool shaken = animation == "ogre_battle_hit";
    // A trip that is cut short, by a blow or by the hero's revival, never ends.
    const bool tripCut = m_thirdPhaseStarted && !m_landed && animation != "skeleton_ogre_trip";
    // Land has to come before the change of state: with m_landed set, the animation which that
    // change starts is no longer taken for a cut trip.
    if (shaken || tripCut) Land();
    if (shaken) TransitTo(CharacterStateId::BattleIdle);
}

void GoblinCarriage::Land() {
    // From here on StartThirdPhase goes on to the charge or the escape, and IsOverrideFSM no
    // longer holds on account of the trip.
    m_landed = true;
    m_figure->m_config.timeFactor = 1;
}

// --- The charge ---

void GoblinCarriage::UpdateCharge() {
    // Set anew on each frame, because RunTowards leaves the charging speed behind.
    m_speed = NormalSpeed;
    const float lead = getPositionX() - m_hero->getPositionX();
    // With the hero at 500 and the ogre at 340 the lead is -160, and the charge begins. If the
    // hero stays there, it ends once the ogre is past 800.
    if (lead < ChargeFrom) {
        m_charging = true;
        m_chargeHitDone = false;
    }
    if (!m_charging) return;

    m_knockbackAllowed = false;
    // Puts him back on the run if something has changed his state during the charge.
    if (GetStateId() != CharacterStateId::Move) TransitTo(CharacterStateId::Move);
    RunTowards(true);
    const engine::Size& size = getContentSize();
    // With the content size of 30 by 80 from init, the blow lands while he is less than 15 points
    // past the hero, and the hero less than 40 above him. A higher jump clears it.
    if (!m_chargeHitDone && lead > 0 && lead < size.width / 2 &&
        m_hero->getPositionY() < getPositionY() + size.height / 2) {
        m_hero->OnHit(this, MakeBlow(GetDamageFactor(ChargeDamage), 1));
        // One blow a charge, though the hero may stay in reach for several frames.
        m_chargeHitDone = true;
    }
    if (lead > ChargeTo) {
        TransitTo(CharacterStateId::BattleIdle);
        m_charging = false;
    }
}

void GoblinCarriage::RunTowards(bool right) {
    m_speed = right ? RunOverSpeed : -RunOverSpeed;
    SetFlipX(right);
    Walk({m_speed, 0});
    PlayAnimation(AnimationCategory::Run, KeepLooping, 0.2f);
    // The speed is negative when he runs to the left, but the animation must still play forwards.
    m_figure->m_config.timeFactor = std::abs(GetWalkModifier());
}

void GoblinCarriage::PreSolve(PhxEntity* other, b2Contact* contact) {
    Boss::PreSolve(other, contact);
    // Lets him run through the hero, whose blow comes from the distance test in UpdateCharge
    // instead. Box2D enables a contact again for the next step, so this is done each time.
    if (m_charging && other->GetListener() == m_hero) contact->SetEnabled(false);
}

}  // namespace game
