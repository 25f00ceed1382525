/*
 * Turns the player's wishes into key events for the host, leaving out repeats that come too soon
 * or change nothing.
 */
#include "Tools/Player/Hands.h"

#include "Engine/Host/Host.h"

void Hands::press(Key key) {
    if (m_rest > 0 && key == m_lastKey) return;
    m_lastKey = key;
    engine::Host::getInstance().key(key, true);
    engine::Host::getInstance().key(key, false);
    m_rest = RestLooks;
}

void Hands::hold(bool down) {
    if (m_holding == down) return;
    m_holding = down;
    engine::Host::getInstance().key(Hold, down);
}
