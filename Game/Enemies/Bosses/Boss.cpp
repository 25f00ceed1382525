/*
 * Gives bosses what they share beyond ordinary enemies: blows built for a target, tuning values
 * looked up by level, and an end to the fight. A boss reports his own death through OnBossKilled,
 * which tells the controller and the game data and sets m_killed. From then on UpdateObject waits
 * until he is off the screen and takes him out of the level.
 */
#include "Game/Enemies/Bosses/Boss.h"

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Menu/Items/ProgressBar.h"

namespace game {

AttackDataPtr MakeAttackData(IAttacker* attacker, CharacterBase* target) {
    auto attack = std::make_shared<AttackData>();
    attack->target = target;
    attack->attacker = attacker;
    attack->zone = Zone::DefaultZone();
    return attack;
}

AttackDataPtr MakeKnockDown(IAttacker* attacker, CharacterBase* target, float damageFactor,
                            float ragdollTime) {
    AttackDataPtr attack = MakeAttackData(attacker, target);
    // A fresh zone replaces the one from MakeAttackData before anything is written to it, so the
    // factor and the category belong to this blow alone.
    attack->zone = std::make_shared<Zone>();
    attack->zone->damageFactor = damageFactor;
    attack->zone->category = AnimationCategory::Fall;
    attack->ragdollTime = ragdollTime;
    return attack;
}

Boss::Boss(const BossDescriptor& descriptor, std::unique_ptr<BossContext> context, const std::string& name)
    : Enemy(descriptor, std::make_unique<EnemyContext>(*context), name),
      m_bossDescriptor(descriptor),
      m_hero(GameController::m_instance.GetCharacter()) {}

Boss::~Boss() {
    // One that only loads his figure is never the controller's.
    if (GameController::m_instance.GetCurrentBoss() == this) GameController::m_instance.OnBossDestroyed();
}

bool Boss::init() {
    if (!Enemy::init()) return false;
    if (m_healthBar) m_healthBar->setVisible(false);
    return true;
}

void Boss::UpdateObject(float dt) {
    Enemy::UpdateObject(dt);
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    // m_killed may also be set without a death, when his time is up, so both ends of the fight
    // lead here.
    if (m_killed && level && !IsOnScreen()) level->RemoveObjectFromScene(this);
}

void Boss::OnBossKilled() {
    GameController::m_instance.OnBossKilled();
    GameData::GetInstance()->OnBossKilled(m_bossDescriptor.bossType, m_level);
    m_killed = true;
    // Of the same depth, he would hide the hero who passes him. Whoever is ordered last stands in front.
    if (m_hero) m_hero->setLocalZOrder(m_hero->getLocalZOrder());
}

float Boss::GetKillDistance() const {
    return float(m_bossDescriptor.killDistance);
}

float Boss::GetProperty(BossProperty property) const {
    auto found = m_bossDescriptor.properties.find(property);
    return found == m_bossDescriptor.properties.end() ? 0 : found->second.At(m_level);
}

float Boss::GetDamageFactor(BossProperty property) const {
    // The factor is relative to his own damage: a property of 30 against a damage of 20 gives 1.5,
    // and 20 times 1.5 is 30 again. The damage at his level must not be 0.
    return GetProperty(property) / m_bossDescriptor.damage.At(m_level);
}

bool Boss::IsHeroDown() const {
    return m_hero->IsDown();
}

void Boss::ShakeCamera(float duration, float amplitude) const {
    const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    if (level && level->GetCamera()) level->GetCamera()->ShakeCamera(duration, getPosition(), amplitude);
}

}  // namespace game
