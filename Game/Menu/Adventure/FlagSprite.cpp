/*
 * Shows one level on the map and reports taps on it. The owner first sets the dot positions and
 * the lock, adds the flag to its parent and then calls Refresh, which reads the saved progress and
 * creates the sprites. For a newly opened level the dots start hidden and update brings them out
 * one by one. Touches on the banner or the lock go through m_tap, and an accepted one raises
 * m_onLevelSelected.
 */
#include "Game/Menu/Adventure/FlagSprite.h"

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Label.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/GameProgress.h"
#include "Game/Menu/Items/SpriteUtils.h"
#include "Game/Menu/Items/TouchArea.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Sprite;
using engine::Vec2;

namespace {

constexpr int BannerZ = 1, NumberZ = 1, StarZ = 2, LockZ = 5;
constexpr int LevelsToABoss = 10;
constexpr float DotInterval = 0.2f;  // seconds
constexpr engine::Color3B LockedNumber{165, 147, 137};

// Where the stars stand under a banner, by their count.
constexpr float StarPlaces[][3] = {{}, {0}, {-7, 7}, {-15, 0, 15}};

// Swings the scale between two values without end; each half has its own duration.
void Pulse(engine::Node* node, float firstTime, float firstScale, float secondTime, float secondScale) {
    using namespace engine;
    node->runAction(repeatForever(sequence(
        {easeSineInOut(scaleTo(firstTime, firstScale)), easeSineInOut(scaleTo(secondTime, secondScale))})));
}

}  // namespace

FlagSprite* FlagSprite::create(int level) {
    return engine::make<FlagSprite>(level);
}

bool FlagSprite::init(int level) {
    m_level = level;
    return Node::init();
}

void FlagSprite::AddDotPos(const Vec2& position, bool lockDot) {
    // The index is taken before the push, so it is that of the dot being added: after three plain
    // dots a lock dot gets index 3.
    if (lockDot) m_lockDot = int(m_dotPositions.size());
    m_dotPositions.push_back(position);
}

void FlagSprite::SetLock(const Vec2& position) {
    m_lockPos = position;
    m_hasLock = true;
}

bool FlagSprite::IsPlayable() const {
    return m_state != LevelState::Locked && m_gateOpen;
}

// --- The look ---

void FlagSprite::Refresh() {
    // Reaches the banner, stars and touch areas but not the dots and the lock sprite, which hang
    // on the parent. A second call would therefore lay new dots over the old ones.
    removeAllChildren();
    m_dots.clear();
    m_lockArea = nullptr;

    GameProgress* saved = GameProgress::GetInstance();
    m_gateOpen = saved->IsGateOpen(m_level);
    if (saved->GetLevelProgress(m_level).state == LevelState::NewlyOpened) {
        m_revealing = true;
        m_nextDot = 0;
        saved->ConfirmOpen(m_level);
    }
    // Read again because ConfirmOpen may have changed the saved state; m_revealing remembers that
    // the level was new.
    const LevelProgress progress = saved->GetLevelProgress(m_level);
    m_state = progress.state;

    if (m_state != LevelState::Locked) AddDots();
    AddBanner();
    m_bannerArea = AddTouchArea({40, 80}, {0, 20});
    if (m_state == LevelState::Completed) AddStars(progress);
    if (m_hasLock && !m_gateOpen) AddLock();
}

void FlagSprite::AddDots() {
    for (const Vec2& position : m_dotPositions) {
        Sprite* dot = SpriteUtils::CreateSprite("dot.png");
        dot->setPosition(position);
        dot->setAnchorPoint({0, 1});
        // The dot is not in m_dots yet, so the size is its own index. Behind a closed gate with
        // the lock dot at 3, dots 0 to 3 show and the rest stay hidden. During a reveal all start
        // hidden.
        dot->setVisible(!m_revealing && (m_gateOpen || int(m_dots.size()) <= m_lockDot));
        getParent()->addChild(dot);
        m_dots.push_back(dot);
    }
}

void FlagSprite::AddBanner() {
    // Playable but not completed: this banner pulses. A level behind a closed gate gets the lock
    // picture whatever its saved state.
    const bool isWaiting = IsPlayable() && m_state != LevelState::Completed;
    // Levels count from 0, so 9, 19 and 29, shown as 10, 20 and 30, get the boss banner.
    const std::string kind = (m_level + 1) % LevelsToABoss == 0 ? "wrbanner_boss_" : "wrbanner_";
    Sprite* banner = SpriteUtils::CreateSprite(kind + (isWaiting      ? "progress.png"
                                                       : IsPlayable() ? "done.png"
                                                                      : "lock.png"));
    banner->setAnchorPoint({0.5f, 0});
    addChild(banner, BannerZ);
    if (isWaiting) Pulse(banner, 0.4f, 0.96f, 0.4f, 1);

    auto* number = engine::Label::create(Font::Get("small"), StringUtils::FormatInteger(m_level + 1));
    if (!number) return;
    number->setPosition(Vec2(12.5f, 20.5f));
    number->setSkewY(-19);
    number->setScale(0.8f);
    if (m_state == LevelState::Locked) number->setColor(LockedNumber);
    banner->addChild(number, NumberZ);
}

void FlagSprite::AddStars(const LevelProgress& progress) {
    const size_t count = progress.quest.count();
    for (size_t i = 0; i < count; ++i) {
        Sprite* star = SpriteUtils::CreateSprite("star_on.png");
        // The row of the table is the star count: two stars stand at x -7 and 7. The table ends at
        // three.
        star->setPosition(Vec2(StarPlaces[count][i], -4));
        Pulse(star, 0.2f, 1.05f, 0.4f, 0.95f);
        addChild(star, StarZ);
    }
}

void FlagSprite::AddLock() {
    Sprite* lock = SpriteUtils::CreateSprite("map_lock.png");
    lock->setPosition(m_lockPos + Vec2(5, -2));
    getParent()->addChild(lock, LockZ);
    // The area is the flag's child while the lock is the parent's, hence the subtraction: a lock
    // at (100, 50) and a flag at (80, 20) give (20, 30).
    m_lockArea = AddTouchArea({30, 50}, lock->getPosition() - getPosition());
    // Refresh has to create the banner area before it calls AddLock.
    m_bannerArea->m_enabled = false;
}

// --- The path draws itself ---

void FlagSprite::onEnter() {
    Node::onEnter();
    scheduleUpdate();
}

void FlagSprite::onLeave() {
    unscheduleUpdate();
    Node::onLeave();
}

void FlagSprite::update(float dt) {
    Node::update(dt);
    m_tap.Update(dt);
    if (!m_revealing) return;
    // The time is checked before dt is added. With frames of 0.15 s the third update shows the
    // first dot, and after that every second update shows one.
    if (m_revealTime > DotInterval) {
        RevealNextDot();
        m_revealTime = 0;
    }
    m_revealTime += dt;
}

void FlagSprite::RevealNextDot() {
    if (m_nextDot >= int(m_dots.size())) {
        m_revealing = false;
        return;
    }
    // Behind a closed gate the lock dot is the last to appear. The flag is cleared first, but this
    // dot still gets its animation below.
    if (!m_gateOpen && m_nextDot == m_lockDot) m_revealing = false;
    Node* dot = m_dots[m_nextDot++];
    dot->setVisible(true);
    dot->setScale(0);
    dot->runAction(engine::easeElasticOut(engine::scaleTo(0.3f, 1), 0.75f));
}

// --- Touches ---

TouchArea* FlagSprite::AddTouchArea(const engine::Size& size, const Vec2& position) {
    TouchArea* area = TouchArea::create(size);
    area->setPosition(position);
    area->m_onTouchDown.Subscribe<FlagSprite, &FlagSprite::OnTouchDown>(this);
    area->m_onTouchUp.Subscribe<FlagSprite, &FlagSprite::OnTouchUp>(this);
    addChild(area);
    return area;
}

void FlagSprite::OnTouchDown(void* /*sender*/, const TouchEventArgs& args) {
    m_tap.Press(args.location);
}

void FlagSprite::OnTouchUp(void* /*sender*/, const TouchEventArgs& args) {
    if (!m_tap.EndsAt(args.location)) return;
    const int state = GameProgress::GetInstance()->GetLevelProgress(m_level).state;
    // A lock passes the tap on although the level can't be played, so that the listener can tell
    // the player why.
    if ((state != LevelState::Locked && m_gateOpen) || m_lockArea) {
        m_onLevelSelected.Raise(this, LevelEventArgs(m_level));
    }
}

}  // namespace game
