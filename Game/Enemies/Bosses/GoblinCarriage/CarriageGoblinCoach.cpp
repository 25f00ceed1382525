/*
 * Plays the coachman's idle, whip and smoking animations, keeps his smoke on the figure and passes
 * his damage on to the cart. UpdateObject starts the idle when m_poseSet is false and he is in
 * BattleIdle; MakeBoost and StartSiesta set that flag so that the idle doesn't replace their own
 * animation. The cart's driving code calls them and EndSiesta frame after frame, so each returns
 * early when there is nothing to change.
 */
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblinCoach.h"

#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Enemies/Bosses/GoblinCarriage/GoblinCarriage.h"

namespace game {

namespace {

// Frame of the whip stroke on which the lash is heard.
constexpr int LashFrame = 9;
// Frames of the siesta animation: the head smoke is started on 18 and follows the head until 28.
constexpr int PuffFrame = 18, PuffEndFrame = 28;
constexpr engine::Vec2 HeadSmokeOffset(-5, -2.5f);

}  // namespace

bool CarriageGoblinCoach::init() {
    if (!CarriageGoblin::init()) return false;
    OverrideAnimation(AnimationCategory::Stand, "goblin_battle_idle_c");
    OverrideAnimation(AnimationCategory::SpecialIdle, "goblin_battle_idle_a");
    OverrideAnimation(AnimationCategory::StandAttack, BoostAnimation);
    OverrideAnimation(AnimationCategory::Hit, "goblin_battle_hit_c");
    setContentSize({10, 50});
    return true;
}

void CarriageGoblinCoach::SetupBoss(GoblinCarriage* carriage) {
    Board(carriage, GoblinCarriage::CoachHealth);
}

void CarriageGoblinCoach::CustomizeOutfit(FTCCharacter* figure) {
    CarriageGoblin::CustomizeOutfit(figure);
    figure->ChangeFragmentsBySet("coachman");
}

void CarriageGoblinCoach::UpdateObject(float dt) {
    UpdateSiesta(dt);
    Ride(dt);
    if (m_carriage->IsSecondPhase()) MoveBodyToSeat();
    // In any other state the flag stays false, so the idle starts on the first update back in
    // BattleIdle, and then only once.
    if (!m_poseSet && GetStateId() == CharacterStateId::BattleIdle) {
        PlayIdle();
        m_poseSet = true;
    }
}

void CarriageGoblinCoach::PlayIdle() {
    PlayAnimation(AnimationCategory::Stand, FTCPlayFlags::KeepIfPlaying, 0.1f);
}

void CarriageGoblinCoach::OnTakeDamage(int damage, bool) {
    // On false he is whipping or throwing the hero off, and the idle must not replace that
    // animation.
    if (m_carriage->CoachOnHit(damage)) m_poseSet = false;
    if (m_health >= 1) return;
    EndSiesta();
    // He falls from where his body is, and that stays behind while the thrower lives.
    MoveBodyToSeat();
}

void CarriageGoblinCoach::Retreat() {
    // The battle stance replaces the siesta's animation; the cart starts it anew.
    EndSiesta();
    CarriageGoblin::Retreat();
}

void CarriageGoblinCoach::Destroy() {
    CarriageGoblin::Destroy();
    // Pointers to the members, so that the assignment below clears the fields themselves.
    for (auto* smoke : {&m_headSmoke, &m_cigaretteSmoke}) {
        if (*smoke) (*smoke)->removeFromParent();
        *smoke = nullptr;
    }
}

// --- The whip ---

void CarriageGoblinCoach::MakeBoost() {
    // A running stroke is left alone, else the handlers would be subscribed again on each frame of
    // the Boost state.
    if (m_isDead || m_figure->m_config.name == BoostAnimation) return;
    FTCAnimation* stroke = PlayAnimation(AnimationCategory::StandAttack, FTCPlayFlags::KeepIfPlaying, 0.1f);
    stroke->AnimationFrame.Subscribe<CarriageGoblinCoach, &CarriageGoblinCoach::Boost_AnimationFrame>(this);
    stroke->AnimationEnded.Subscribe<CarriageGoblinCoach, &CarriageGoblinCoach::Boost_AnimationEnded>(this);
    m_poseSet = true;
    m_lashed = false;
}

void CarriageGoblinCoach::Boost_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    // Keeps the sound to one per stroke, even if frame 9 is reported more than once.
    if (args.frame != LashFrame || m_lashed) return;
    m_lashed = true;
    SoundManager::GetInstance()->Play("goblincarriage_lash");
}

void CarriageGoblinCoach::Boost_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    // Played by hand, since m_poseSet is still true and UpdateObject would not do it.
    PlayIdle();
    // A draw of 3 plays goblincarriage_suffer_03.
    SoundManager::GetInstance()->Play("goblincarriage_suffer_0" +
                                      std::to_string(RandomNumbers::Integer(1, 6)));
}

// --- The siesta ---

void CarriageGoblinCoach::StartSiesta() {
    if (m_siesta || m_isDead) return;
    // Else the first update would put the idle pose in its place.
    m_siesta = m_poseSet = true;
    PlayAnimation(AnimationCategory::SpecialIdle, KeepLooping, 0.1f)
        ->AnimationFrame.Subscribe<CarriageGoblinCoach, &CarriageGoblinCoach::siestaAnimation_AnimationFrame>(
            this);
    if (!m_cigaretteSmoke) m_cigaretteSmoke = AddParticles(*this, "particles/goblin_smoke2.plist");
    // Without the emitter the siesta goes on, only with no cigarette smoke.
    if (!m_cigaretteSmoke) return;
    // EndSiesta only hides the emitter, so a later siesta has to show it and start it afresh.
    m_cigaretteSmoke->setVisible(true);
    m_cigaretteSmoke->resetSystem();
}

void CarriageGoblinCoach::siestaAnimation_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    if (args.frame == PuffEndFrame) m_puffing = false;
    // One puff for each pass of the loop: m_puffing holds from frame 18 until frame 28 clears it.
    if (m_puffing || args.frame != PuffFrame) return;
    m_puffing = true;
    if (!m_headSmoke) m_headSmoke = AddParticles(*this, "particles/goblin_smoke1.plist");
    if (!m_headSmoke) return;
    m_headSmoke->setAngle(160);
    m_headSmoke->resetSystem();
}

void CarriageGoblinCoach::UpdateSiesta(float) {
    if (!m_siesta) return;
    if (m_puffing && m_headSmoke) m_headSmoke->setPosition(GetPointOn("enemy_goblin_head", HeadSmokeOffset));
    if (m_cigaretteSmoke) m_cigaretteSmoke->setPosition(GetPointOn("enemy_goblin_cigarette", {}));
}

void CarriageGoblinCoach::EndSiesta() {
    // The driving calls this on each frame in which the cart moves; without the test the idle
    // would cut off the whip stroke.
    if (!m_siesta) return;
    // Frame 28 may not come once the idle has replaced the animation, and a puff left on would
    // swallow the first one of the next siesta.
    m_siesta = m_puffing = false;
    PlayIdle();
    if (m_cigaretteSmoke) m_cigaretteSmoke->setVisible(false);
}

bool CarriageGoblinCoach::Register() {
    return RegisterHelper<CarriageGoblinCoach>(HelperType::CarriageGoblinCoach, GetKind());
}
// Initialising this constant registers the class when the program starts.
static const bool registered = CarriageGoblinCoach::Register();

}  // namespace game
