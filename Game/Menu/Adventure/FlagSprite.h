#pragma once

#include <vector>

#include "Engine/Scene/Node.h"
#include "Game/Core/Utils/EventHandler.h"
#include "Game/Menu/Adventure/Tap.h"

namespace game {

class TouchArea;
struct LevelProgress;
struct TouchEventArgs;

struct LevelEventArgs : EventArgs {
    explicit LevelEventArgs(int level) : level(level) {}
    int level;
};

// One level on the Adventure map: its banner with number and stars, the dotted path that leads to it, and the
// lock on that path while the player lacks the stars for its land. Dots and lock count in the parent's space
// and become the parent's children.
class FlagSprite : public engine::Node {
public:
    static FlagSprite* create(int level);
    using engine::Node::init;
    bool init(int level);
    void onEnter() override;
    void onLeave() override;
    void update(float dt) override;

    // The next dot of the path. A closed gate ends the path at the lock dot.
    void AddDotPos(const engine::Vec2& position, bool lockDot);
    void SetLock(const engine::Vec2& position);
    // Builds the look from the saved progress; call it once, when the flag stands on the map. A newly opened
    // level is saved as seen, and its path draws itself.
    void Refresh();

    // Not locked, and behind no closed gate.
    bool IsPlayable() const;

    // A playable flag or a lock was tapped.
    EventHandler<LevelEventArgs> m_onLevelSelected;

private:
    void AddDots();
    void AddBanner();
    void AddStars(const LevelProgress& progress);
    void AddLock();
    TouchArea* AddTouchArea(const engine::Size& size, const engine::Vec2& position);
    void RevealNextDot();
    void OnTouchDown(void* sender, const TouchEventArgs& args);
    void OnTouchUp(void* sender, const TouchEventArgs& args);

    int m_level = 0;
    int m_state = 0;  // LevelState
    bool m_gateOpen = false;

    std::vector<engine::Vec2> m_dotPositions;
    std::vector<engine::Node*> m_dots;
    int m_lockDot = -1;
    bool m_revealing = false;
    float m_revealTime = 0;  // seconds since the last dot appeared
    int m_nextDot = 0;

    engine::Vec2 m_lockPos;
    bool m_hasLock = false;

    TouchArea* m_bannerArea = nullptr;
    TouchArea* m_lockArea = nullptr;
    Tap m_tap;
};

}  // namespace game
