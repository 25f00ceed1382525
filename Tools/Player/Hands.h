#pragma once

// The player's fingers on the keys. They press the same key no more than four times a second.
class Hands {
public:
    enum Key { Strike = 14, Up = 28, Down = 29, Hold = 59 };
    static constexpr int RestLooks = 5;

    void press(Key key);
    // Stand and block.
    void hold(bool down);
    bool isHolding() const { return m_holding; }
    // Once for each look.
    void rest() { m_rest -= m_rest > 0; }
    // Looks until that key can be pressed.
    int getRest(Key key) const { return key == m_lastKey ? m_rest : 0; }

private:
    Key m_lastKey = Up;
    int m_rest = 0;  // Looks until he presses the same key again.
    bool m_holding = false;
};
