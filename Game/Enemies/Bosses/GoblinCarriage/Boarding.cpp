// The second phase: the hero jumps on to the cart, strikes the coachman, and jumps off or is thrown off.

#include <box2d/b2_body.h>

#include <algorithm>
#include <cmath>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblinCoach.h"
#include "Game/Enemies/Bosses/GoblinCarriage/GoblinCarriage.h"

namespace game {

namespace {

constexpr float OnBoardingDistance = 160;  // From the ogre, in points.
constexpr engine::Vec2 HeroSeat(-18, -5);  // From the middle of the deck, in points.
constexpr float BoardingTime = 0.5f;       // Seconds from the top of the jump to the seat.
constexpr float ThrowOffTime = 0.5f;       // Seconds in which he can still jump.

}  // namespace

void GoblinCarriage::CreateDeck() {
    auto deck = std::make_unique<PhxEnvironment>();
    deck->AddRect(0.8f, 0.1f, {0, 0}, 0);
    deck->MakeGround();
    m_deck = std::make_unique<PhxEntity>(PhxEntityType::Collision, this);
    m_deck->SetBody(std::move(deck));

    auto trigger = std::make_unique<PhxCharacterTrigger>();
    trigger->AddRect(0.2f, 0.2f, {0, 0}, 0);
    // A sensor reports the overlap but pushes nobody away, so the hero can be drawn right into it.
    trigger->CurrentFixture().isSensor = true;
    trigger->SetFilter(CollisionCategory::Trigger, CollisionCategory::Hero | CollisionCategory::Enemy);
    m_boardingTrigger = std::make_unique<PhxEntity>(PhxEntityType::Trigger, this);
    m_boardingTrigger->SetBody(std::move(trigger));
    // Stays off until UpdateSecondPhase turns it on.
    m_boardingTrigger->SetEnabled(false);
    // This contact is what ends the boarding: UpdateBoarding draws the hero to the seat, where the
    // trigger also is, and their overlap calls OnBoardingComplete.
    m_boardingTrigger->AddContactAction(m_hero->GetEntity(0),
                                        [this](b2Contact* contact, PhxEntity* own, PhxEntity* other) {
                                            OnBoardingComplete(contact, own, other);
                                        });
}

// The order counts. A hero who is down is let go first, a lost cart then throws off whoever is
// still aboard, and only after that can he board, ride or be thrown off.
void GoblinCarriage::UpdateSecondPhase(float dt, const engine::Vec2& boxOffset) {
    if (!IsSecondPhase()) return;
    // Clears m_onBoard too, so the fall below doesn't strike a hero who is already down.
    if (IsHeroDown()) ReleaseHero();
    if (m_state == StateId::Failed && m_onBoard) {
        HeroFallFromCarriage();
        m_onBoard = false;
        return;
    }
    // Worked out anew in each call, since the cart and its box move.
    const b2Vec2 seat = ScreenUtils::ScreenToPhysics(getPosition() + boxOffset + HeroSeat);
    m_boardingTrigger->SetEnabled(true);
    m_boardingTrigger->SetTransform(seat, 0);

    if (!m_jumpedOff && !m_boarding && m_state != StateId::Failed && IsHeroDroppingIn()) StartBoarding(seat);
    // Also runs in the frame that started the boarding, with a share of 0, so he starts from where
    // he is.
    if (m_boarding) UpdateBoarding(dt, seat);
    if (m_onBoard && !m_jumpedOff) UpdateOnBoard(seat);
    // Until he runs again, the jump that took him off the cart can't count as a new boarding.
    if (m_hero->GetStateId() == CharacterStateId::Move) m_jumpedOff = false;
    if (m_state == StateId::ThrowOff && m_onBoard) UpdateThrowOff(dt);
}

bool GoblinCarriage::IsHeroDroppingIn() const {
    if (m_hero->GetStateId() != CharacterStateId::Jump) return false;
    // The state must implement IFallState while its id is Jump, as the result of the cast is used
    // untested.
    const auto* jump = dynamic_cast<const IFallState*>(m_hero->m_fsm->GetCurrentState());
    // Only the way down counts, and only the distance along x: a cart at 500 takes him between 340
    // and 660, the ends excluded.
    return !jump->IsFall2Move() && m_hero->GetBody()->GetLinearVelocity().y < 0 &&
           std::abs(m_hero->getPositionX() - getPositionX()) < OnBoardingDistance;
}

void GoblinCarriage::StartBoarding(const b2Vec2& seat) {
    m_boarding = true;
    m_state = StateId::Boarding;
    // Start and target are taken at the same moment. Their difference from the present seat later
    // tells how far the cart has gone.
    m_boardingStart = m_hero->GetBody()->GetPosition();
    m_boardingTarget = seat;
    m_boardingTime = 0;
    m_coachHits = 0;
}

void GoblinCarriage::UpdateBoarding(float dt, const b2Vec2& seat) {
    // The start moves along with the cart.
    const b2Vec2 start = m_boardingStart + (seat - m_boardingTarget);
    // The cap holds him at the seat if the contact comes late; time alone doesn't end the
    // boarding.
    const float share = std::min(m_boardingTime / BoardingTime, 1.0f);
    m_hero->GetBody()->SetTransform(start + share * (seat - start), 0);
    m_boardingTime += dt;
}

void GoblinCarriage::OnBoardingComplete(b2Contact*, PhxEntity*, PhxEntity*) {
    if (IsHeroDown()) return;
    m_boarding = false;
    // The cart was lost while he was in the air, so he falls without being seated.
    if (m_state == StateId::Failed) {
        HeroFallFromCarriage();
        return;
    }
    m_onBoard = true;
    m_state = StateId::OnBoard;
    // He has to leave the jump state here, or UpdateOnBoard would take the same jump for one off
    // the cart.
    m_hero->TransitTo(CharacterStateId::BattleIdle);
    SoundManager::GetInstance()->Play("goblincarriage_onboard");
}

void GoblinCarriage::UpdateOnBoard(const b2Vec2& seat) {
    if (m_hero->GetStateId() != CharacterStateId::Jump) {
        // In every state but a jump he is pinned to the seat, so the moving cart takes him along.
        m_hero->GetBody()->SetTransform(seat, 0);
        return;
    }
    // This also ends a ThrowOff. As m_onBoard is false by the time UpdateSecondPhase looks at the
    // timer, a jump in time spares him the fall.
    m_state = StateId::Chase;
    m_onBoard = false;
    m_jumpedOff = true;
}

void GoblinCarriage::UpdateThrowOff(float dt) {
    if (m_throwOffTimer > ThrowOffTime) {
        HeroFallFromCarriage();
        m_state = StateId::Wait;
        m_onBoard = false;
    }
    m_throwOffTimer += dt;
}

void GoblinCarriage::ReleaseHero() {
    m_boarding = m_onBoard = false;
    // Only the states that need the hero end here; a chase or a failed cart stays as it is.
    if (m_state == StateId::Boarding || m_state == StateId::OnBoard || m_state == StateId::ThrowOff)
        m_state = StateId::Wait;
}

void GoblinCarriage::HeroFallFromCarriage() {
    m_hero->OnHit(this, MakeBlow(GetDamageFactor(FallDamage), 1.5f));
}

bool GoblinCarriage::CoachOnHit(int damage) {
    if (m_state == StateId::Failed) return false;
    m_health -= damage;
    // Zero means that no limit is drawn yet. With a limit of 2 after boarding, the first blow is
    // only counted, the second brings the whip, and the third sets off the throw.
    if (m_coachHitLimit == 0) m_coachHitLimit = RandomNumbers::Integer(1, 3);
    if (++m_coachHits < m_coachHitLimit) return true;
    // The whip is the warning: one more blow, and the cart bolts.
    if (m_coachHits == m_coachHitLimit) {
        m_coach->MakeBoost();
        return false;
    }
    m_throwOffTimer = 0;
    // The next blow draws a new limit.
    m_coachHitLimit = 0;
    m_state = m_onBoard ? StateId::ThrowOff : StateId::Chase;
    return !m_onBoard;
}

}  // namespace game
