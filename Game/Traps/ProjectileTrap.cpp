/*
 * Shoots an arrow whose picture lies in the game layer, apart from the trap's own node. init makes
 * picture and sensor, hidden and switched off. The plate sets m_launched, and the next
 * UpdateObject finds the picture still hidden and starts the flight. From then on an action moves
 * the picture, the sensor is set after it each frame, and OnAction hurts whom the sensor catches.
 */
#include "Game/Traps/ProjectileTrap.h"

#include "Engine/Actions/Action.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"
#include "Game/Traps/TrapPictures.h"

namespace game {

constexpr int ArrowZ = 5;
constexpr float Speed = 10;         // Physics units a second; up to 1 more.
constexpr float KnockDownTime = 1;  // Seconds.

bool ProjectileTrap::Register() {
    return RegisterTrap<ProjectileTrap>(TrapType::ProjectileTrap, {"projectile"});
}
static const bool registered = ProjectileTrap::Register();

bool ProjectileTrap::init() {
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    if (m_context->cacheOnly || !level || !Trap::init()) return false;
    m_mainNode = AddPicture(level->GetGameLayer(), ArrayUtils::GetRandom(m_arrowsNames), ArrowZ);
    if (!m_mainNode) return false;
    m_mainNode->setVisible(false);
    const engine::Size size = m_mainNode->getContentSize();
    const b2Vec2 half = ScreenUtils::ScreenToPhysics(engine::Vec2(size.width / 2, size.height / 2));
    m_entity = CreateTrapSensor(this, half.x, half.y, HeroAndEnemies);
    m_entity->SetEnabled(false);
    return true;
}

void ProjectileTrap::setPosition(float x, float y) {
    Trap::setPosition(x, y);
    SetupTrigger({x, y}, {0, 0});
}

engine::Vec2 ProjectileTrap::getWorldPos() const {
    return m_launched && GetBody() ? ScreenUtils::PhysicsToScreen(GetBody()->GetPosition()) : getPosition();
}

void ProjectileTrap::runActions() {
    const Character* hero = GameController::m_instance.GetCharacter();
    // The picture stays hidden then, so UpdateObject tries again in the next frame.
    if (!hero) return;
    // A hero at height 100 who is 80 tall gets the arrow somewhere from 100 to 180.
    m_mainNode->setPosition(
        getPositionX() + ScreenUtils::m_winSize.width,
        hero->getPositionY() + RandomNumbers::Float(0, 1) * hero->getContentSize().height);
    // The way is fixed and the time varies: a draw of 1 gives about 0.91 seconds for 10 units,
    // which makes 11 a second.
    const float seconds = Speed / (Speed + RandomNumbers::Float(0, 1));
    // Each move is relative and goes on where the last one ended, so the flight has no end of its
    // own.
    m_mainNode->runAction(
        engine::repeatForever(engine::moveBy(seconds, ScreenUtils::PhysicsToScreen(b2Vec2(-Speed, 0)))));
    m_mainNode->setVisible(true);
    m_entity->SetEnabled(true);
    ShowWarningTag(false);
}

void ProjectileTrap::UpdateObject(float) {
    if (!m_launched) return;
    if (!m_mainNode->isVisible()) runActions();
    FollowPicture(*m_entity, *m_mainNode, {0, 0});
}

void ProjectileTrap::OnAction(PhxEntity* other, b2Contact* contact) {
    Trap::OnAction(other, contact);
    CharacterBase* character = Catch(m_entity.get(), contact);
    if (!character) return;
    // Blood is added once at most, and not by a character who blocks. MakeDamage is called in
    // either case.
    if (!m_bloodSprite && IsTrapLethal() && character->GetStateId() != CharacterStateId::Block)
        m_bloodSprite = AddOverlay(m_mainNode, "arrow_Blood.png");
    MakeDamage(character, KnockDownTime, nullptr);
}

void ProjectileTrap::OnPause(bool paused) {
    SwitchOffForPause(paused);
    // The flight is an action of the picture and doesn't depend on UpdateObject, so a pause has to
    // hold the picture as well.
    if (paused) m_mainNode->hold();
}

void ProjectileTrap::OnResume(bool resumed) {
    SwitchOnAfterPause(resumed);
    if (resumed) m_mainNode->releaseHold();
}

}  // namespace game
