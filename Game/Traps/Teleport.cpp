/*
 * Carries the hero from an input to a random one of the outputs added to it. A touch starts a
 * fade-out and, through the scheduler, a camera move; the end of the fade only raises
 * m_readyToMove, and the next update places the hero at the output and fades him in. m_teleporting
 * blocks further touches from the first one until that update. Outputs must be added beforehand,
 * or an input does nothing.
 */
#include "Game/Traps/Teleport.h"

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"

namespace game {

constexpr int TeleportZ = 3;
constexpr float FadeOutTime = 0.15f, FadeInTime = 0.3f, CameraTime = 0.15f;  // Seconds.
constexpr float ArrivalDistance = 40;                                        // Points before the output.
constexpr int Looping = FTCPlayFlags::Loop | FTCPlayFlags::LoopRestart;

bool Teleport::Register() {
    return RegisterTrap<Teleport>(TrapType::Teleport, {"teleport"});
}
static const bool registered = Teleport::Register();

namespace {

FTCCharacter* CreateFigure() {
    return FTCCharacterCache::CharacterFromCache("teleport", "teleport", FTCCharacterCache::Binary, nullptr);
}

}  // namespace

Teleport::~Teleport() = default;

bool Teleport::init() {
    if (!Trap::init()) return false;
    m_body = CreateFigure();
    if (m_context->cacheOnly || !m_body) return false;
    addChild(m_body, 0);
    m_mainNode = m_body;
    const float tile = TileMap::m_phxTileSize.width;
    m_entity = CreateTrapSensor(this, 0.55f * tile, 0.4f * tile, HeroOnly);
    m_body->PlayAnimation(IsOutput() ? "teleport_idle_out" : "teleport_idle_in", Looping, 0);

    m_actionEffect = CreateFigure();
    m_body->addChild(m_actionEffect);
    m_actionEffect->PlayAnimation("teleport_action_out", 0, 0);
    m_actionEffect->setVisible(false);

    if (GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::TeleportEffect)) {
        m_ignis = CreateFigure();
        m_ignis->m_config.reverse = IsOutput();
        m_ignis->PlayAnimation("teleport_ignis", Looping, 0);
        m_ignis->m_config.timeFactor = 2.5f;
        addChild(m_ignis);
    }
    return true;
}

void Teleport::onEnter() {
    Trap::onEnter();
    setLocalZOrder(TeleportZ);
}

void Teleport::AddTeleport(Teleport* teleport) {
    if (teleport->IsOutput()) m_outputs.push_back(teleport);
}

void Teleport::OnAction(PhxEntity*, b2Contact* contact) {
    Character* hero = GameController::m_instance.GetCharacter();
    if (m_teleporting || IsOutput() || m_outputs.empty() || !hero || !IsTouched(m_entity.get(), contact))
        return;
    m_teleporting = true;
    SoundManager::GetInstance()->Play("teleport_hit");
    m_destination = ArrayUtils::GetRandom(m_outputs);
    m_readyToMove = false;
    // The callback holds a reference, so the teleport outlives the fade even if it is removed
    // meanwhile. It only sets a flag and leaves the move itself to UpdateObject.
    hero->m_figure->FadeTo(FadeOutTime, 0,
                           [self = engine::RefPtr<Teleport>(this)] { self->m_readyToMove = true; });
    // A delay of 0 hands the camera to the scheduler instead of moving it inside the contact
    // callback.
    scheduleOnce(
        "camera", [this](float) { SetupCameraMovement(); }, 0);
    AnimateAction(false);
}

void Teleport::SetupCameraMovement() {
    const Character* hero = GameController::m_instance.GetCharacter();
    if (!hero) return;
    const engine::Vec2 place = m_destination->getPosition(), offset = hero->m_cameraOffset;
    const float drop = m_destination->IsHanging() ? hero->getContentSize().height : 0;
    // For a standing output at (1000, 200) and an offset of (100, 300) the goal is (860, 100). If
    // the output hangs and the hero is 80 high, it is (860, 180).
    CharacterController::GetInstance()->SetCameraMoveTo(
        CameraTime, {place.x - offset.x - ArrivalDistance, offset.y - place.y + drop});
}

void Teleport::UpdateObject(float dt) {
    if (m_readyToMove) MoveHero();
    for (FTCCharacter* figure : {m_body, m_actionEffect.get(), m_ignis.get()}) {
        if (figure) figure->Update(dt);
    }
}

void Teleport::MoveHero() {
    if (Character* hero = GameController::m_instance.GetCharacter()) {
        hero->TeleportCharacter(m_destination->getPosition(), m_destination->IsHanging());
        hero->m_figure->setOpacity(0);
        hero->m_figure->FadeTo(FadeInTime, 255);
        // The flash appears at the output, so the destination plays it, not this input.
        m_destination->AnimateAction(true);
    }
    // Cleared even when the hero is gone, or the input would stay blocked and MoveHero would run
    // every frame.
    m_teleporting = m_readyToMove = false;
}

void Teleport::AnimateAction(bool out) {
    if (!m_actionEffect) return;
    m_actionEffect->setVisible(true);
    m_actionEffect->PlayAnimation(out ? "teleport_action_out" : "teleport_action_in", 0, 0)
        ->AnimationEnded.Subscribe<Teleport, &Teleport::ActionAnimation_AnimationEnded>(this);
}

void Teleport::ActionAnimation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    if (m_actionEffect) m_actionEffect->setVisible(false);
}

void Teleport::FlipDown(bool flip) {
    if (!flip) return;
    // The action effect is a child of m_body and turns over with it, while m_ignis hangs on the
    // trap itself and needs its own flip. init must have succeeded before, as m_body is used here.
    m_body->setScaleY(-1);
    if (m_ignis) m_ignis->setScaleY(-1);
    m_flipped = true;
}

void Teleport::Destroy() {
    Trap::Destroy();
    // AnimateAction and the handler of its end test this pointer and do nothing once it is null.
    m_actionEffect = nullptr;
    m_ignis = nullptr;
}

}  // namespace game
