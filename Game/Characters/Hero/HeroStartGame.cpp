/*
 * Stages the hero's entrance at the start of a run. Entering makes him transparent, freezes his
 * figure and hides his weapon; after half a second of updates the lightning plays and he fades in,
 * and the end of that fade asks for the run. Meanwhile the state listens for pauses, so that his
 * figure is held along with the game.
 */
#include "Game/Characters/Hero/HeroStartGame.h"

#include <box2d/b2_body.h>

#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Run/LevelBase.h"

namespace game {

HeroStartGame::~HeroStartGame() {
    // Covers a state destroyed while still active, when OnExit has not taken it off the listeners.
    PauseManager::m_instance.RemoveListener(this);
}

void HeroStartGame::OnEnter() {
    // Behind the game controller, whose pause counter is asked below.
    PauseManager::m_instance.AddListener(this, false);
    m_teleportShown = false;
    m_timer = 0;

    FTCCharacter& figure = *m_owner->m_figure;
    m_owner->PlayAnimation(AnimationCategory::Stand, FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying, 0);
    if (const CharacterAnimationPtr stand = m_owner->GetRandomAnimation(AnimationCategory::Stand))
        figure.PlayFrame(0, stand->id);
    figure.m_config.paused = true;
    m_owner->ShowWeapon(false);
    figure.FadeTo(0, 0);

    // Without the lightning he just appears.
    m_effect = FTCCharacterCache::CharacterFromCache("lighting", "lightning_effect",
                                                     FTCCharacterCache::Binary, nullptr);
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    if (m_effect && level) {
        level->GetGameLayer()->addChild(m_effect, 2);
        m_effect->setVisible(false);
        m_effect->setPosition(m_owner->getPosition());
        m_effect->m_config.reverse = true;
    }
    m_started = true;
}

void HeroStartGame::Update(float dt) {
    if (m_started) m_timer += dt;
    if (m_timer > 0.5f && !m_teleportShown) Appear();
    // He hangs in the air until he is there.
    m_owner->GetBody()->SetLinearVelocity({0, 0});
    m_owner->m_figure->UpdateOverlays();
    if (m_effect) m_effect->Update(dt);
}

void HeroStartGame::Appear() {
    m_teleportShown = true;
    if (m_effect) {
        m_effect->PlayAnimation("totem_teleport", 0, 0);
        m_effect->setVisible(true);
    }
    // With half a second of waiting before it, this fade ends about one second after he entered.
    m_owner->m_figure->FadeTo(0.5f, 255, [this] { TransitTo(CharacterStateId::Move); });
    m_owner->m_figure->m_config.paused = false;
}

void HeroStartGame::OnExit() {
    PauseManager::m_instance.RemoveListener(this);
    if (m_effect) m_effect->removeFromParent();
    m_effect = nullptr;
}

void HeroStartGame::OnPauseGame() {
    // The counter decides, not the call alone: if two pauses overlap and one ends, the count is
    // still 1 and he stays held until it reaches zero.
    if (GameController::m_instance.GetPauseCounter() > 0) m_owner->m_figure->hold();
}

void HeroStartGame::OnResumeGame() {
    if (GameController::m_instance.GetPauseCounter() <= 0) m_owner->m_figure->releaseHold();
}

}  // namespace game
