/*
 * Swings a log on two ropes, made of Box2D bodies and revolute joints, with pictures that follow
 * them. init builds it all round the origin. Until the plate is sprung, UpdateObject puts the
 * bodies back into the raised pose each frame; from then on gravity and the joints move them. A
 * separate sensor goes along with the log, and OnAction hurts whom it catches while the log is
 * fast. UpdateVictims then tells how long the log itself is solid.
 */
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

constexpr float HeldAngleRadians = engine::Pi / 4;
constexpr float HurtingSpeed = 7;                 // Physics units a second.
constexpr float KnockDownTime = 0.5f;             // Seconds.
constexpr engine::Color3B RopeColor{12, 14, 21};  // Its picture is white.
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
    // Asks by the log, since it may hang some 21 physics units to the side of the trap's own
    // position.
    bool IsBehindLeftEdge() override { return m_log->convertToWorldSpace({}).x < m_visibleArea.getMinX(); }
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    void OnTrapTriggered() override;

private:
    static constexpr float m_ropeLength = 30, m_ropeHalfWidth = 0.15f;  // Physics units.

    std::unique_ptr<PhxEntity> CreateBox(b2BodyType type, float halfWidth, float halfHeight,
                                         const Material& material, const b2Vec2& position);
    PhxEntity* CreateRope(const b2Vec2& knot);
    engine::Sprite* CreateRopeSprite();
    void HoldAloft();
    void SetSolid(bool solid);
    void Show(engine::Sprite* picture, const PhxEntity& part) const;

    engine::Sprite *m_log = nullptr, *m_leftRopeSprite = nullptr, *m_rightRopeSprite = nullptr;
    PhxEntity *m_leftRope = nullptr, *m_rightRope = nullptr, *m_anchor = nullptr, *m_logSensor = nullptr;
    float m_ropeSpan = 0;   // Physics units between the knots.
    float m_ropeReach = 0;  // And from the anchor to the middle of a rope.
    // True holds the log up on the right, from where it swings to the left.
    bool m_left = false;
    bool m_released = false;
    // Set by the plate and used up by the next UpdateObject.
    bool m_warnPending = false;
};

static const bool registered = FallingTrunk::Register();

bool FallingTrunk::init() {
    // CreateRope uses the world without a check, so init has to give up here if there is none.
    if (m_context->cacheOnly || !GameWorld::m_game_world || !Trap::init()) return false;
    m_log = AddPicture(this, "log.png");
    if (!m_log) return false;
    m_mainNode = m_log;
    setContentSize(m_log->getContentSize());
    m_left = m_props.Has("left");

    const b2Vec2 log =
        ScreenUtils::ScreenToPhysics(engine::Vec2(getContentSize().width, getContentSize().height));
    m_ropeSpan = 0.81f * log.x;
    // These are half sizes: for a log 10 wide the sensor spans 12 and the wood below 9, so the
    // sensor reaches past both ends and meets a character first.
    m_logSensor = AddEntity(CreateTrapSensor(this, 0.6f * log.x, 0.24f * log.y, HeroAndEnemies));
    m_entity = CreateBox(b2_dynamicBody, 0.45f * log.x, 0.24f * log.y, Wood, {0, 0});
    GetBody()->SetLinearDamping(0.75f);
    // Log and anchor must both stand before the ropes are made, because CreateRope joins each rope
    // to the two of them.
    m_anchor = AddEntity(CreateBox(b2_staticBody, m_ropeSpan, 0.1f, Weightless, {0, m_ropeLength}));
    m_leftRope = CreateRope({-m_ropeSpan / 2, 0.3f * log.y});
    m_rightRope = CreateRope({m_ropeSpan / 2, 0.3f * log.y});
    m_leftRopeSprite = CreateRopeSprite();
    m_rightRopeSprite = CreateRopeSprite();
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
PhxEntity* FallingTrunk::CreateRope(const b2Vec2& knot) {
    // The rope hangs 0.05 lower than its ends would ask. A knot at height 0.5 puts the middle at
    // 15.45, so the rope reaches from 0.45 to 30.45.
    const b2Vec2 middle = knot + b2Vec2(0, m_ropeLength / 2 - 0.05f);
    PhxEntity* rope = AddEntity(CreateBox(b2_dynamicBody, m_ropeHalfWidth, m_ropeLength / 2, Hemp, middle));
    b2RevoluteJointDef joint;
    // Initialize takes a point in world coordinates and stores it relative to both bodies as they
    // stand now, so they must be in place already.
    joint.Initialize(GetBody(), rope->GetBody(), knot);
    GameWorld::m_game_world->CreateJoint(&joint);
    joint.Initialize(m_anchor->GetBody(), rope->GetBody(), {knot.x, m_ropeLength});
    GameWorld::m_game_world->CreateJoint(&joint);
    // With the middle at 15.45 this is 14.55. Both knots are equally high, so the second rope
    // gives the same value as the first.
    m_ropeReach = m_ropeLength - middle.y;
    return rope;
}

engine::Sprite* FallingTrunk::CreateRopeSprite() {
    engine::Sprite* rope = AddPicture(this, "decor_rope.png");
    // A rope can do without its picture: Show passes over null, and the body swings all the same.
    if (!rope) return nullptr;
    const engine::Vec2 size = ScreenUtils::PhysicsToScreen(b2Vec2(m_ropeHalfWidth, m_ropeLength));
    rope->setScale(size.x / rope->getContentSize().width, size.y / rope->getContentSize().height);
    rope->setColor(RopeColor);
    return rope;
}

void FallingTrunk::OnTrapTriggered() {
    m_released = m_warnPending = true;
    SoundManager::GetInstance()->Play("goblincarriage_throw_bomb");
}

void FallingTrunk::UpdateObject(float dt) {
    if (m_warnPending) ShowWarningTag(!m_left);
    m_warnPending = false;
    // Comes before the sensor and the pictures are placed, so that they take over this frame's
    // pose.
    if (!m_released) HoldAloft();
    SetSolid(UpdateVictims(dt));
    // No joint holds the sensor, so it has to be carried to the log each frame.
    m_logSensor->SetTransform(GetBody()->GetPosition(), GetBody()->GetAngle());
    Show(m_log, *m_entity);
    Show(m_leftRopeSprite, *m_leftRope);
    Show(m_rightRopeSprite, *m_rightRope);
}

void FallingTrunk::Show(engine::Sprite* picture, const PhxEntity& part) const {
    if (!picture) return;
    picture->setVisible(m_released || m_props.Has("alwaysvisible"));
    FollowBody(*picture, *part.GetBody(), getPosition());
}

// Everything stands where the joints want it: else they tear the log about, and may turn it over.
void FallingTrunk::HoldAloft() {
    // Speeds are cleared too: gravity would otherwise add to them in every waiting frame, and the
    // log would start its swing with the sum.
    const auto pin = [](b2Body* body, const b2Vec2& position, float angleRadians) {
        body->SetTransform(position, angleRadians);
        body->SetLinearVelocity({0, 0});
        body->SetAngularVelocity(0);
    };
    // Reckoned from the trap's present position. This is what brings the bodies from the origin,
    // where init built them, to their place in the level.
    const b2Vec2 anchor = ScreenUtils::ScreenToPhysics(getPosition()) + b2Vec2(0, m_ropeLength);
    const float angleRadians = m_left ? HeldAngleRadians : -HeldAngleRadians;
    // A unit vector down the ropes. For "left" it is (0.71, -0.71), which puts the log 21.2 units
    // to the right of its lowest point and 8.8 above it.
    const b2Vec2 along(std::sin(angleRadians), -std::cos(angleRadians));
    m_anchor->SetTransform(anchor, 0);
    // Both ropes slant by the same angle and are equally long, so the log between them stays
    // level.
    pin(GetBody(), anchor + m_ropeLength * along, 0);
    const b2Vec2 middle = anchor + m_ropeReach * along, aside(m_ropeSpan / 2, 0);
    pin(m_leftRope->GetBody(), middle - aside, angleRadians);
    pin(m_rightRope->GetBody(), middle + aside, angleRadians);
}

// For a moment after a hit, to carry the falling body along.
void FallingTrunk::SetSolid(bool solid) {
    const bool bonesOnly = GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::TrunkHitsBonesOnly);
    b2Filter filter;
    filter.categoryBits = solid ? Category::TrapPart : Category::RollingStone;
    // A mask of 0 lets the log pass through everything. Box2D wants the masks of both sides to
    // agree, so the category changes along with it.
    filter.maskBits = uint16_t(!solid ? 0 : bonesOnly ? Category::Bone : Category::Bone | Category::Enemy);
    GetBody()->GetFixtureList()->SetFilterData(filter);
}

void FallingTrunk::OnAction(PhxEntity* other, b2Contact* contact) {
    Trap::OnAction(other, contact);
    // Only sideways speed counts, so the log does no harm near the ends of its swing. The test
    // stands before Catch, so a slow touch catches nobody.
    if (std::abs(GetBody()->GetLinearVelocity().x) <= HurtingSpeed) return;
    CharacterBase* character = Catch(m_logSensor, contact);
    if (!character) return;
    if (IsTrapLethal()) {
        const Character* hero = GameController::m_instance.GetCharacter();
        // The log's position is relative to the trap: with the trap at 500 and the log at 120, a
        // hero at 650 is on the right. Without a hero, the left picture is taken.
        const bool right = hero && hero->getPositionX() > getPositionX() + m_log->getPositionX();
        AddOverlay(m_log, right ? "log_Blood_right.png" : "log_Blood_left.png");
        SoundManager::GetInstance()->Play("minotaur_run_attack");
    }
    // Reached whether the trap is lethal or not; that decides here on blood and sound alone.
    MakeDamage(character, KnockDownTime, nullptr);
}

}  // namespace game
