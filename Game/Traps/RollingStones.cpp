#include <cmath>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Traps/BloodTrail.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"
#include "Game/Traps/TrapPictures.h"

namespace game {

constexpr float AudibleSpeed = 0.5f, LeastSpeed = 0.05f;  // Radians a second.
constexpr float Braking = 0.9f;                           // Of the speed, each frame.
constexpr float StuckVelocity = 2;                        // Physics units a second.
constexpr float StartTime = 1, KnockDownTime = 1.8f;      // Seconds.
constexpr const char* Rumble = "rolling_stone_idle";

// A boulder that its plate sets rolling: fast from behind the hero, slowly after him ("follow"), or against
// him ("left"). It hurts each character once, and nobody once it is stuck or has met another.
class RollingStones : public Trap {
public:
    static bool Register() { return RegisterTrap<RollingStones>(TrapType::RollingStone, {"rollingstone"}); }

    using Trap::Trap;
    bool init() override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    bool IsBehindLeftEdge() override;
    void PreSolve(PhxEntity* other, b2Contact* contact) override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    void SetupTrigger(const engine::Vec2& position, const engine::Vec2& segmentPosition) override;
    void OnTrapTriggered() override { m_stoneTriggered = m_warningPending = true; }

private:
    static constexpr float NormalVelocity = 11, FollowVelocity = 7;  // Radians a second.
    static constexpr float m_radius = 1;                             // Physics units.

    void CreateStoneBody();
    void Roll(float dt);
    // Points from the screen's left edge.
    float GetScreenX() const;
    void Halt();

    engine::Sprite* m_stone = nullptr;
    PhxEntity* m_sensorEntity = nullptr;
    BloodTrail m_blood{"roling_stone_Blood_"};
    Target m_target;       // Of the latest contact.
    float m_speed = 0;     // Of its motor, in radians a second.
    float m_rollTime = 0;  // Seconds.
    bool m_rollLeft = false, m_follow = false;
    bool m_stoneTriggered = false;
    bool m_warningPending = false;
    bool m_hitOtherStone = false;
    bool m_gone = false;  // Off the screen for good.
};

static const bool registered = RollingStones::Register();

bool RollingStones::init() {
    if (m_context->cacheOnly || !Trap::init()) return false;
    m_stone = AddPicture(this, "roling_stone.png");
    if (!m_stone) return false;
    m_mainNode = m_stone;
    m_sensorEntity = AddEntity(CreateRoundSensor(this, m_radius, CollisionCategory::RollingStone));
    CreateStoneBody();
    m_rollLeft = m_props.Has("left");
    m_follow = m_props.Has("follow");
    m_speed = m_rollLeft ? NormalVelocity / 2 : m_follow ? FollowVelocity : 1.5f * NormalVelocity;
    return GetBody() != nullptr;
}

void RollingStones::CreateStoneBody() {
    using Category = CollisionCategory;
    auto body = std::make_unique<PhxTrapBody>();
    body->m_bodyDef.type = b2_dynamicBody;
    body->m_bodyDef.gravityScale = 1;
    body->AddCircle(m_radius, {0, 0});
    m_entity = CreateTrapPart(this, std::move(body), {.friction = 10, .restitution = 0.1f, .density = 2},
                              Category::Boulder | Category::RollingStone,
                              Category::Boulder | Category::Trigger | Category::Ground | Category::Bone);
}

void RollingStones::SetupTrigger(const engine::Vec2& position, const engine::Vec2& segmentPosition) {
    Trap::SetupTrigger(position, segmentPosition);
    m_entity->SetEnabled(false);
}

void RollingStones::UpdateObject(float dt) {
    if (m_gone) return;
    if (m_warningPending) ShowWarningTag(!m_rollLeft);
    m_warningPending = false;
    FollowBody(*m_stone, *GetBody(), getPosition());
    m_sensorEntity->SetTransform(GetBody()->GetPosition(), 0);
    GetBody()->SetAngularVelocity(m_rollLeft ? m_speed : -m_speed);
    // The hero, whose turn comes first, may just have ended the run.
    if (m_stoneTriggered && m_active && m_speed > AudibleSpeed && !GameController::m_instance.IsPaused())
        SoundManager::GetInstance()->Play(GetObjectTypeHash(), Rumble, true);
    m_stone->setVisible(m_stoneTriggered || m_props.Has("alwaysvisible"));
    const CharacterBase* target = m_target.Get();
    if (IsTrapLethal() && IsHit(target)) m_blood.Update(dt, *m_stone, getPosition() - target->getPosition());
    if (m_stoneTriggered) Roll(dt);
}

void RollingStones::Roll(float dt) {
    const float x = GetScreenX(), width = m_stone->getContentSize().width;
    m_gone = m_rollLeft ? x + width < 0 : x - width > ScreenUtils::m_winSize.width;
    m_entity->SetEnabled(!m_gone);
    const bool isStuck = m_rollTime > StartTime && std::abs(GetBody()->GetLinearVelocity().x) < StuckVelocity;
    if (m_gone || isStuck || m_hitOtherStone) {
        m_sensorEntity->SetEnabled(false);
        m_speed *= Braking;
        if (m_speed > 0 && (m_gone || m_speed < LeastSpeed)) Halt();
    }
    m_stone->setVisible(!m_gone);
    m_rollTime += dt;
}

float RollingStones::GetScreenX() const {
    const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    return getPositionX() + m_stone->getPositionX() - level->GetCamera()->getPositionX();
}

// All stones share one loop: another that still rolls starts it again.
void RollingStones::Halt() {
    m_speed = 0;
    SoundManager::GetInstance()->Stop(GetObjectTypeHash(), Rumble);
}

// It may have rolled out of its segment, which must stay as long as the stone is seen.
bool RollingStones::IsBehindLeftEdge() {
    if (!m_stoneTriggered || m_gone) return Trap::IsBehindLeftEdge();
    return GetScreenX() + m_stone->getContentSize().width / 2 < 0;
}

// Only the hero's falling body is in its way.
void RollingStones::PreSolve(PhxEntity*, b2Contact* contact) {
    CharacterBase* character = GetTarget(contact);
    if (character && !dynamic_cast<Character*>(character) && IsTouched(m_entity.get(), contact))
        contact->SetEnabled(false);
}

void RollingStones::OnAction(PhxEntity* other, b2Contact* contact) {
    Trap::OnAction(other, contact);
    const auto* stone = dynamic_cast<RollingStones*>(other->GetListener());
    if (stone && stone != this) m_hitOtherStone = true;
    if (!m_stoneTriggered || !m_active) return;
    m_target = Target(GetTarget(contact));
    CharacterBase* character = Catch(m_sensorEntity, contact);
    if (!character) return;
    MakeDamage(character, KnockDownTime, nullptr);
    m_blood.Restart();
    if (IsTrapLethal()) SoundManager::GetInstance()->Play("minotaur_run_attack");
}

void RollingStones::Destroy() {
    Trap::Destroy();
    Halt();
}

}  // namespace game
