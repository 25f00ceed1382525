#include <cmath>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Traps/TrapContact.h"
#include "Game/Traps/TrapFactory.h"
#include "Game/Traps/TrapPictures.h"

namespace game {

using Category = CollisionCategory;

constexpr float RopeLength = 30, RopeHalfWidth = 0.15f;  // Physics units.
constexpr float HeldAngleRadians = engine::Pi / 4;
constexpr float HurtingSpeed = 7;                        // Physics units a second.
constexpr float KnockDownTime = 0.5f, SolidTime = 0.5f;  // Seconds.
constexpr engine::Color3B RopeColor{12, 14, 21};         // Its picture is white.
constexpr Material Wood{.friction = 0.2f, .restitution = 0.4f, .density = 50};
constexpr Material Hemp{.friction = 0.2f, .restitution = 0.4f, .density = 1};
constexpr Material Weightless{.friction = 0.2f, .restitution = 0, .density = 0};

// A log on two long ropes. It is held aloft to one side until its plate lets it swing through the marker:
// from behind the hero, or against him ("left"). While it is fast it hurts each character once.
class FallingTrunk : public Trap {
public:
    static bool Register() { return RegisterTrap<FallingTrunk>(TrapType::FallingTrunk, {"fallingtrunk"}); }

    using Trap::Trap;
    bool init() override;
    void UpdateObject(float dt) override;
    bool IsBehindLeftEdge() override { return m_log->convertToWorldSpace({}).x < m_visibleArea.getMinX(); }
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    void OnTrapTriggered() override;

private:
    struct Rope {
        engine::Sprite* picture = nullptr;
        b2Body* body = nullptr;
        b2Vec2 middle;  // From the trap, while it hangs straight down.
    };

    std::unique_ptr<PhxEntity> CreateBox(b2BodyType type, float halfWidth, float halfHeight,
                                         const Material& material, const b2Vec2& position);
    void CreateRope(Rope& rope, const b2Vec2& knot);
    void HoldAloft();
    void SetSolid(bool solid);

    engine::Sprite* m_log = nullptr;
    PhxEntity *m_anchor = nullptr, *m_logSensor = nullptr;
    Rope m_ropes[2];
    bool m_left = false;
    bool m_warnPending = false;
};

static const bool registered = FallingTrunk::Register();

bool FallingTrunk::init() {
    if (m_context->cacheOnly || !GameWorld::m_game_world || !Trap::init()) return false;
    m_log = AddPicture(this, "log.png");
    if (!m_log) return false;
    m_mainNode = m_log;
    setContentSize(m_log->getContentSize());
    m_left = m_props.Has("left");

    const b2Vec2 log =
        ScreenUtils::ScreenToPhysics(engine::Vec2(getContentSize().width, getContentSize().height));
    const float span = 0.81f * log.x;
    m_logSensor = AddEntity(CreateTrapSensor(this, 0.6f * log.x, 0.24f * log.y, HeroAndEnemies));
    m_entity = CreateBox(b2_dynamicBody, 0.45f * log.x, 0.24f * log.y, Wood, {0, 0});
    GetBody()->SetLinearDamping(0.75f);
    m_anchor = AddEntity(CreateBox(b2_staticBody, span, 0.1f, Weightless, {0, RopeLength}));
    CreateRope(m_ropes[0], {-span / 2, 0.3f * log.y});
    CreateRope(m_ropes[1], {span / 2, 0.3f * log.y});
    return true;
}

// It touches nothing: only joints hold it.
std::unique_ptr<PhxEntity> FallingTrunk::CreateBox(b2BodyType type, float halfWidth, float halfHeight,
                                                   const Material& material, const b2Vec2& position) {
    auto body = std::make_unique<PhxTrapBody>();
    body->m_bodyDef.type = type;
    body->m_bodyDef.gravityScale = 1;
    body->m_bodyDef.position = position;
    body->AddRect(halfWidth, halfHeight, {0, 0}, 0);
    return CreateTrapPart(this, std::move(body), material, Category::TrapPart, 0);
}

// From a knot on the log straight up to the anchor.
void FallingTrunk::CreateRope(Rope& rope, const b2Vec2& knot) {
    rope.middle = knot + b2Vec2(0, RopeLength / 2 - 0.05f);
    rope.body =
        AddEntity(CreateBox(b2_dynamicBody, RopeHalfWidth, RopeLength / 2, Hemp, rope.middle))->GetBody();
    b2RevoluteJointDef joint;
    joint.Initialize(GetBody(), rope.body, knot);
    GameWorld::m_game_world->CreateJoint(&joint);
    joint.Initialize(m_anchor->GetBody(), rope.body, {knot.x, RopeLength});
    GameWorld::m_game_world->CreateJoint(&joint);

    rope.picture = AddPicture(this, "decor_rope.png");
    if (!rope.picture) return;
    rope.picture->setColor(RopeColor);
    const engine::Vec2 size = ScreenUtils::PhysicsToScreen(b2Vec2(RopeHalfWidth, RopeLength));
    rope.picture->setScaleX(size.x / rope.picture->getContentSize().width);
    rope.picture->setScaleY(size.y / rope.picture->getContentSize().height);
}

void FallingTrunk::OnTrapTriggered() {
    m_warnPending = true;
    SoundManager::GetInstance()->Play("goblincarriage_throw_bomb");
}

void FallingTrunk::UpdateObject(float dt) {
    if (m_warnPending) ShowWarningTag(!m_left);
    m_warnPending = false;
    if (!m_triggered) HoldAloft();
    for (CharacterBase* character : GetTargets()) SetSolid(UpdateTargetTime(character, dt) <= SolidTime);
    m_logSensor->SetTransform(GetBody()->GetPosition(), GetBody()->GetAngle());

    const bool visible = m_triggered || m_props.Has("alwaysvisible");
    m_log->setVisible(visible);
    FollowBody(*m_log, *GetBody(), getPosition());
    for (const Rope& rope : m_ropes) {
        if (!rope.picture) continue;
        rope.picture->setVisible(visible);
        FollowBody(*rope.picture, *rope.body, getPosition());
    }
}

// Everything stands where the joints want it: else they tear the log about, and may turn it over.
void FallingTrunk::HoldAloft() {
    const auto pin = [](b2Body* body, const b2Vec2& position, float angleRadians) {
        body->SetTransform(position, angleRadians);
        body->SetLinearVelocity({0, 0});
        body->SetAngularVelocity(0);
    };
    const b2Vec2 anchor = ScreenUtils::ScreenToPhysics(getPosition()) + b2Vec2(0, RopeLength);
    const float angleRadians = m_left ? HeldAngleRadians : -HeldAngleRadians;
    const b2Vec2 along(std::sin(angleRadians), -std::cos(angleRadians));
    m_anchor->SetTransform(anchor, 0);
    pin(GetBody(), anchor + RopeLength * along, 0);
    for (const Rope& rope : m_ropes)
        pin(rope.body, anchor + b2Vec2(rope.middle.x, 0) + (RopeLength - rope.middle.y) * along,
            angleRadians);
}

// For a moment after a hit, to carry the falling body along.
void FallingTrunk::SetSolid(bool solid) {
    const bool bonesOnly = GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::TrunkHitsBonesOnly);
    b2Filter filter;
    filter.categoryBits = solid ? Category::TrapPart : Category::RollingStone;
    filter.maskBits = uint16_t(!solid ? 0 : bonesOnly ? Category::Bone : Category::Bone | Category::Enemy);
    GetBody()->GetFixtureList()->SetFilterData(filter);
}

void FallingTrunk::OnAction(PhxEntity* other, b2Contact* contact) {
    Trap::OnAction(other, contact);
    if (std::abs(GetBody()->GetLinearVelocity().x) <= HurtingSpeed) return;
    CharacterBase* character = Catch(m_logSensor, contact);
    if (!character) return;
    if (IsTrapLethal()) {
        const Character* hero = GameController::m_instance.GetCharacter();
        const bool right = hero && hero->getPositionX() > getPositionX() + m_log->getPositionX();
        AddOverlay(m_log, right ? "log_Blood_right.png" : "log_Blood_left.png");
        SoundManager::GetInstance()->Play("minotaur_run_attack");
    }
    MakeDamage(character, KnockDownTime, nullptr);
}

}  // namespace game
