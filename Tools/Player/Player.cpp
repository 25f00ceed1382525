#include "Tools/Player/Player.h"

#include "Tools/Player/Habits/Swordplay.h"

// A blow that the hero can't deal at once waits so many looks, and holds up every key behind it.
constexpr size_t BlowLooks = 6;
// Seconds without headway until he leaps at a flier, and until he strikes whatever his aim.
constexpr float Annoyance = 2, Despair = 8;

void Player::play(const Sight& sight) {
    m_hands.rest();
    ++m_idleLooks;
    if (sight.place > m_farthest + 1 || sight.place < m_farthest - 50) {
        m_farthest = sight.place;
        m_idleLooks = 0;
    }
    if (fightBoss(sight)) return;

    m_running.watch(sight, m_hands);
    if (m_running.leavesTimeToBlock(sight) && swordplay::isThreatened(sight)) return m_hands.hold(true);
    m_running.act(m_hands);
    if (getIdleTime() > Annoyance && swordplay::isHeldFromAbove(sight)) return m_hands.press(Hands::Up);
    const bool strikes = m_aim.strikes || getIdleTime() > Despair;
    if (strikes && !m_hands.isHolding() && !m_running.needsKeyWithin(sight.isFacing() ? 1 : BlowLooks) &&
        swordplay::hasTarget(sight))
        m_hands.press(Hands::Strike);
}

// True while the fight needs all his attention.
bool Player::fightBoss(const Sight& sight) {
    if (m_fight && !sight.find(m_boss)) m_fight.reset();
    for (auto thing = sight.things.begin(); !m_fight && thing != sight.things.end(); ++thing) {
        m_boss = thing->kind;
        m_fight = Fight::create(m_boss);
    }
    return m_fight && m_fight->look(sight, m_hands);
}
