/*
 * Plays the adventure map as a player does: its ways in and out, flags, gates, popups, dragging
 * and gliding. Most tests set the progress, open the map and then compare the frames, places and
 * counts of the sprites on it. The flags are children of the map and the map is a child of the pan
 * layer, so dragging is measured on the pan layer and places on the map don't change with it. The
 * last test sends random input to look for a lock or a double load.
 */
#include <algorithm>
#include <fstream>
#include <random>

#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/MusicManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Menu/Adventure/IntroScene.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Tests/Game/Menu/Adventure/AdventureGame.h"

using namespace engine;

namespace game {

class MapTest : public AdventureGame {
protected:
    Node* getMap() const { return getFlags().front()->getParent(); }
    Node* getPanLayer() const { return getMap()->getParent(); }
    bool hasPopup() const { return getMapScene()->GetPopup(); }

    // The visible children that show a frame.
    static std::vector<Node*> showing(const Node* parent, const std::string& frameName) {
        const SpriteFrame* frame = FrameCache::getInstance().get(frameName);
        std::vector<Node*> found;
        for (Node* child : parent->getChildren()) {
            const auto* sprite = dynamic_cast<Sprite*>(child);
            // A frame that isn't in the cache is null. Without the first check it would match each
            // sprite that has no frame.
            if (frame && sprite && sprite->isVisible() && sprite->getSpriteFrame() == frame)
                found.push_back(child);
        }
        return found;
    }
    size_t countDots() const { return showing(getMap(), "dot.png").size(); }

    // Pans until something on the map stands in the middle of the screen, or as near as the bounds allow.
    Vec2 bringIntoView(const Node* node) {
        // Moves the layer by what is missing to the middle: a node at (600, 100) needs a shift of
        // (-360, 60).
        getPanLayer()->setPosition(getPanLayer()->getPosition() + Vec2(240, 160) -
                                   node->convertToWorldSpace({}));
        frame(120);
        // Read only after the frames above, as the bounds may have pulled the layer back from the
        // wanted place.
        return node->getParent()->convertToWorldSpace(node->getPosition());
    }
    Node* getFinalLock() const {
        const std::vector<Node*> locks = showing(getMap(), "map_lock.png");
        // The final lock is told from the others by its lowest z order. At least one lock must be
        // visible, since the result is dereferenced.
        return *std::ranges::min_element(locks, {}, &Node::getLocalZOrder);
    }

    void stroke(const Vec2& from, const Vec2& to, int frames) {
        touch(Phase::Began, from);
        // The time between press and move is what makes a tap short or long for the test of the
        // flags.
        frame(frames);
        touch(Phase::Moved, to);
        frame();
        touch(Phase::Ended, to);
        // Leaves a popup the time to appear, and a moved map the time to come to rest.
        frame(60);
    }
};

// --- Ways ---

TEST_F(MapTest, TheWayToTheFirstLevelLeadsThroughTheStoryAndBackStepByStep) {
    tap("ADVENTURE");
    ASSERT_TRUE(reaches<AdventureScene>());
    tap(placeOf(0));
    EXPECT_TRUE(isShown("1. IT HAS BEGUN"));
    pressBack();
    ASSERT_TRUE(isScene<AdventureScene>());
    EXPECT_FALSE(hasPopup());

    tap(placeOf(0));
    tap("PLAY");
    ASSERT_TRUE(reaches<IntroScene>());
    // The pictures of the map are gone while the story plays.
    EXPECT_FALSE(TextureManager::m_textureManager.IsFrameExist("map.png"));
    tap(Vec2(100, 100));
    ASSERT_TRUE(reaches<ShopScene>());
    EXPECT_EQ(LevelManager::GetInstance()->GetLevelId(), 0);

    // From the shop the back key leads to the map, not into the story again.
    pressBack();
    ASSERT_TRUE(reaches<AdventureScene>());
    EXPECT_EQ(MusicManager::m_instance.GetCurrentGroup(), 1);
    pressBack();
    EXPECT_TRUE(reaches<MenuScene>());
}

TEST_F(MapTest, ALevelInsideALandStartsWithoutAStory) {
    complete(2, 0b001);
    openMap();
    tap(placeOf(1));
    EXPECT_TRUE(isShown("2. SMALL PASSAGES"));
    EXPECT_TRUE(isShown("1234"));
    tap("PLAY");
    // The level exists right after the tap, before any story could have been waited for.
    EXPECT_TRUE(LevelManager::GetInstance()->GetCurrentLevel());
    EXPECT_EQ(LevelManager::GetInstance()->GetLevelId(), 1);
    EXPECT_TRUE(reaches<ShopScene>());
}

// --- Flags ---

TEST_F(MapTest, AFlagShowsItsState) {
    complete(11, 0b101);
    // Replaces the two stars of level 1 by three. The sum shown on the map is then 10 * 2 + 3 =
    // 23.
    GameProgress::GetInstance()->SaveLevel(1, {.state = LevelState::Completed, .quest = 0b111});
    openMap();
    const struct {
        int level;
        const char* banner;
        std::vector<float> stars;
    } cases[] = {
        {0, "wrbanner_done.png", {-7, 7}},      {1, "wrbanner_done.png", {-15, 0, 15}},
        {9, "wrbanner_boss_done.png", {-7, 7}}, {11, "wrbanner_progress.png", {}},
        {12, "wrbanner_lock.png", {}},          {39, "wrbanner_boss_lock.png", {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.level);
        // Exactly one child shows the expected banner, so a flag can't carry it twice. The stars
        // are compared by their x: two stand at -7 and 7, three at -15, 0 and 15.
        EXPECT_EQ(showing(getFlags()[c.level], c.banner).size(), 1u);
        std::vector<float> stars;
        for (const Node* star : showing(getFlags()[c.level], "star_on.png"))
            stars.push_back(star->getPositionX());
        EXPECT_EQ(stars, c.stars);
    }
    EXPECT_TRUE(isShown("23"));
}

TEST_F(MapTest, ANewPathDrawsItselfOnce) {
    complete(1, 0b001);
    openMap();
    const size_t atFirst = countDots();
    frame(14);
    // The path grows dot by dot: after 14 frames there is one more than at first.
    EXPECT_EQ(countDots(), atFirst + 1);
    frame(300);
    const size_t all = countDots();
    EXPECT_GT(all, atFirst + 2);
    openMap();
    // On the second visit the whole path is there at once, with no frames to draw it.
    EXPECT_EQ(countDots(), all);
}

TEST_F(MapTest, OnlyAShortTapOnAnOpenFlagSelectsIt) {
    openMap();
    const struct {
        int level, frames;
        float slide;
        // A slide of 6 still counts as a tap, one of 14 does not. 20 frames are too long, and
        // level 1 is not open yet.
        bool opens;
    } cases[] = {{0, 2, 0, true}, {0, 2, 6, true}, {0, 2, 14, false}, {0, 20, 0, false}, {1, 2, 0, false}};
    for (const auto& c : cases) {
        // The distance of the element from the start of the array is the index of the case.
        SCOPED_TRACE(&c - cases);
        stroke(placeOf(c.level), placeOf(c.level) + Vec2(0, c.slide), c.frames);
        EXPECT_EQ(hasPopup(), c.opens);
        // An open popup would stand in the way of the next stroke.
        if (hasPopup()) pressBack();
    }
}

// --- Gates ---

TEST_F(MapTest, AClosedGateEndsThePathAndAsksForStars) {
    // Ten levels with one star each give 10 stars, and the gate asks for 20.
    complete(10, 0b001);
    openMap();
    frame(300);
    const size_t upToTheGate = countDots();
    const std::vector<Node*> locks = showing(getMap(), "map_lock.png");
    ASSERT_EQ(locks.size(), 4u);
    tap(bringIntoView(getFlags()[10]) + Vec2(0, 20));
    EXPECT_FALSE(hasPopup());
    const auto gate = std::ranges::min_element(locks, {}, [&](const Node* lock) {
        // The squared length is enough to find the nearest lock, as it keeps the order of the
        // distances.
        return (lock->getPosition() - getFlags()[10]->getPosition()).lengthSquared();
    });
    tap(bringIntoView(*gate));
    EXPECT_TRUE(isShown("YOU ARE SHORT OF STARS. YOU NEED AT LEAST 20 STARS"));
    pressBack();

    openMap();
    // No frames are needed this time: the path up to the gate was drawn on the first visit.
    EXPECT_EQ(countDots(), upToTheGate);

    // Now 10 * 2 = 20 stars, just the number that is asked for, so one of the four locks goes.
    complete(10, 0b011);
    openMap();
    EXPECT_EQ(showing(getMap(), "map_lock.png").size(), 3u);
    EXPECT_GT(countDots(), upToTheGate);
    tap(placeOf(10));
    EXPECT_TRUE(isShown("11. INTO THE FOREST"));
}

TEST_F(MapTest, TheLastLockOpensNoSecondPopup) {
    complete(40, 0b111);
    openMap();
    const Vec2 lock = bringIntoView(getFinalLock());
    getMapScene()->GetMapLayer()->ShowInfoForLevel(39);
    frame(40);
    const PopupWindow* first = getMapScene()->GetPopup();
    tap(lock);
    // The lock lies under an open popup here. The same pointer shows that the tap didn't put
    // another one in its place.
    EXPECT_EQ(getMapScene()->GetPopup(), first);
    pressBack();

    tap(lock);
    EXPECT_TRUE(isShown("NEW AREAS WILL BE DISCOVERED SOON."));
    pressBack();
    // The press on the lock is forgotten: the next drag goes as far as its finger.
    const Vec2 before = getPanLayer()->getPosition();
    touch(Phase::Began, {400, 200}, 1);
    touch(Phase::Moved, {400, 180}, 1);
    frame();
    // The finger went down by 20, and so must the layer. Adding the 20 back leaves almost nothing.
    EXPECT_LT((getPanLayer()->getPosition() - before + Vec2(0, 20)).length(), 1);
    touch(Phase::Ended, {400, 180}, 1);
}

TEST_F(MapTest, ARefusedPopupLeavesTheControls) {
    openMap();
    const Node* button = find("CENTER");
    while (button->getParent() != getMapScene()->GetMapLayer()) button = button->getParent();
    for (const bool isLocked : {true, false}) {
        // While input is locked the popup is refused, and the controls must not fade out for it.
        // The locked case comes first, so the loop ends with input free for the back key.
        InputLocker::m_locked = isLocked;
        getMapScene()->GetMapLayer()->ShowInfoForLevel(0);
        frame(40);
        EXPECT_EQ(button->getOpacity(), isLocked ? 255 : 0);
    }
    pressBack();
    EXPECT_EQ(button->getOpacity(), 255);
}

// --- The drawing ---

TEST_F(MapTest, TheMapOpensOnTheLandOfTheNextLevelAndComesBackToIt) {
    for (int land = 0; land < 4; ++land) {
        SCOPED_TRACE(land);
        complete(land * 10, 0b111);
        openMap();
        const Vec2 start = getPanLayer()->getPosition();
        for (int level = land * 10; level < land * 10 + 10; ++level) {
            // All ten flags of the land stand inside the screen of 480 to 320, clear of its
            // borders.
            EXPECT_TRUE(Rect(20, 30, 440, 265).containsPoint(placeOf(level))) << level;
        }
        // Moves the map away by hand, so that the button has a way to go back.
        getPanLayer()->setPosition(Vec2(120, 20));
        tap("CENTER");
        EXPECT_LT((getPanLayer()->getPosition() - start).length(), 1);
    }
}

TEST_F(MapTest, TheMapStaysUnderTheFingerAndGlidesAsFarAtAnyFrameRate) {
    openMap();
    const struct {
        // The glide is the way that the map goes on after the finger has left it, on top of the
        // stroke.
        Vec2 stroke, glide;
    } cases[] = {{{30, 90}, {42, 126}}, {{90, 15}, {100, 17}}};
    for (const auto& c : cases) {
        for (const int rate : {30, 60, 90, 120}) {
            SCOPED_TRACE(rate);
            m_pace = Pace(rate);
            const Vec2 landing(200, 150), start(100, 50);
            getPanLayer()->setPosition(start);
            touch(Phase::Began, landing);
            frame();
            // The stroke takes a fifth of a second at any rate: 6 frames at 30 and 24 at 120.
            const int frames = rate / 5;
            for (int i = 1; i <= frames; ++i) {
                const float share = float(i) / float(frames);
                // The square makes the finger speed up: after half the time it has gone a quarter
                // of the way. At the end it is twice as fast as on average, so a stroke of 90 ends
                // at 900 units a second.
                const Vec2 way = c.stroke * (share * share);
                touch(Phase::Moved, landing + way);
                frame();
                EXPECT_LT((getPanLayer()->getPosition() - start - way).length(), 0.1f);
            }
            touch(Phase::Ended, landing + c.stroke);
            frame(2 * rate);
            const Vec2 glide = getPanLayer()->getPosition() - start - c.stroke;
            // A tenth of the glide is allowed as a difference. For (42, 126), which is about 133
            // long, that is about 13.
            EXPECT_LT((glide - c.glide).length(), 0.1f * c.glide.length());
        }
    }
    // The usual pace is needed again for the way back to the menu in the teardown.
    m_pace = Pace();
}

TEST_F(MapTest, AFingerHoldsAMapThatGlides) {
    openMap();
    getPanLayer()->setPosition(Vec2(100, 50));
    touch(Phase::Began, {200, 100});
    frame();
    touch(Phase::Moved, {200, 200});
    frame();
    touch(Phase::Ended, {200, 200});
    // After five frames the map is still gliding, so the next press has something to stop.
    frame(5);
    touch(Phase::Began, {200, 100});
    frame();
    const Vec2 held = getPanLayer()->getPosition();
    frame(10);
    // Compared exactly: under a resting finger the map must not creep at all.
    EXPECT_EQ(getPanLayer()->getPosition(), held);
    touch(Phase::Ended, {200, 100});
}

TEST_F(MapTest, NoTouchAreaCoversAnother) {
    openMap();
    ASSERT_EQ(getFlags().size(), 40u);
    std::vector<Rect> areas;
    const auto add = [&](const Vec2& middle, float width, float height) {
        const Rect area(middle.x - width / 2, middle.y - height / 2, width, height);
        // Each new area is compared with all those before it, so every pair is checked once. The
        // areas are in the space of the map and don't depend on where it is dragged.
        for (const Rect& other : areas) EXPECT_FALSE(area.intersects(other)) << middle.x << ' ' << middle.y;
        areas.push_back(area);
    };
    for (const FlagSprite* flag : getFlags()) add(flag->getPosition() + Vec2(0, 20), 40, 80);
    for (const Node* lock : showing(getMap(), "map_lock.png")) {
        lock == getFinalLock() ? add(lock->getPosition(), 60, 100) : add(lock->getPosition(), 30, 50);
    }
    // 40 flags and 4 locks. A lock that was not found would leave its area unchecked.
    EXPECT_EQ(areas.size(), 44u);
}

TEST_F(MapTest, ShapeFilesWithTooFewElementsLeaveThingsOut) {
    Files& files = Files::getInstance();
    const std::filesystem::path folder = std::filesystem::path(files.getWritablePath()) / "short";
    std::filesystem::create_directories(folder);
    // The stream is a temporary and closes at the end of the statement, so the file is complete
    // before the map reads it. It holds two paths, which give the two flags expected below.
    std::ofstream(folder / "map_banners.svg")
        << R"(<svg height="2770"><path d="M 500,2000"/><path d="M 900,2000"/></svg>)";
    std::ofstream(folder / "map_locks.svg") << R"(<svg height="2770"/>)";
    // The folder comes first, so its short files are found before those of the same name in the
    // other paths.
    files.setSearchPaths({folder, "layouts", "androidmd"});
    std::string log;
    setLogSink([&](const std::string& line) { log += line; });
    openMap();
    // The sink refers to the local string and must be gone before the string is.
    setLogSink(nullptr);
    files.setSearchPaths({"layouts", "androidmd"});

    EXPECT_EQ(getFlags().size(), 2u);
    EXPECT_TRUE(showing(getMap(), "map_lock.png").empty());
    EXPECT_NE(log.find("map_banners.svg"), std::string::npos);
    EXPECT_NE(log.find("map_locks.svg"), std::string::npos);
}

// Two fingers and the back key without sense or pause. Whenever they lead out of map and story, they are
// brought back.
TEST_F(MapTest, NoInputLocksTheMapOrLoadsTwoScenes) {
    complete(20, 0b011);
    // The fixed seed gives the same input on each run, so a failure can be repeated.
    std::mt19937 random(1);
    const auto draw = [&](int count) { return int(random() % count); };
    int levels = 0, stories = 0;
    for (int round = 0; round < 16; ++round) {
        openMap();
        // Every fourth round begins with the popup of level 10, the first of a land, whose way
        // leads through a story.
        if (round % 4 == 0) getMapScene()->GetMapLayer()->ShowInfoForLevel(10);
        Vec2 last[2];
        bool isDown[2] = {}, wasStory = false;
        for (int i = 0; i < 900 && !isScene<MenuScene>() && !isScene<ShopScene>(); ++i) {
            wasStory |= isScene<IntroScene>();
            for (int finger : {0, 1}) {
                // A finger acts in about one frame of three. In a third of those cases it aims at
                // PLAY, if that is shown, because random points would seldom hit it.
                if (draw(3)) continue;
                const Label* play = draw(3) ? nullptr : find("PLAY");
                const Vec2 point = play ? play->convertToWorldSpace({5, 15}) : Vec2(draw(480), draw(320));
                // A raised finger can only begin. One that is down is lifted three times out of
                // four and moved otherwise.
                const Phase phase = !isDown[finger] ? Phase::Began : draw(4) ? Phase::Ended : Phase::Moved;
                // A finger is lifted where it was last, so the end of a touch doesn't jump to a
                // new place.
                if (phase != Phase::Ended) last[finger] = point;
                touch(phase, last[finger], finger);
                isDown[finger] = phase != Phase::Ended;
            }
            // One frame in 200, so about four or five times in a full round of 900 frames.
            if (draw(200) == 0) {
                m_host.key(BackKey, true);
                m_host.key(BackKey, false);
            }
            frame();
        }
        for (int finger : {0, 1}) {
            // No touch may stay open into the next round.
            if (isDown[finger]) touch(Phase::Ended, last[finger], finger);
        }
        // Input that stays locked, or a load that never ends, fails here.
        ASSERT_TRUE(waitFor([this] { return isScene<BasicScene>() && !InputLocker::m_locked; }));
        // The shop lies over the level that it comes before.
        EXPECT_EQ(m_director.getSceneCount(), isScene<ShopScene>() ? 2 : 1);
        levels += isScene<ShopScene>();
        stories += wasStory;
        LevelManager::GetInstance()->ReleaseCurrent();
    }
    // The rounds must have led to levels both with and without a story; otherwise the random input
    // has tried too little.
    EXPECT_GT(levels, stories);
    EXPECT_GT(stories, 0);
}

}  // namespace game
