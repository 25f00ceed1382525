/*
 * Puts markers, objects and collision polygons into a running survival level and checks what the
 * level makes of them. Everything is filed under one made-up segment, whose address serves as the
 * key by which it is removed again. `place` turns the objects that came into a short string, so
 * that random choices can be compared with a list of possible results. The other tests follow
 * reference counts while objects leave, and cast rays at polygons.
 */
#include <algorithm>

#include "Game/Core/World/GameObject.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "LevelTest.h"

using namespace game;
using enum GroundObjectProperty;

// Markers of a segment that holds nothing else, far ahead of the hero.
class LevelObjectsTest : public LevelTest {
protected:
    void SetUp() override {
        LevelTest::SetUp();
        startSurvival();
    }
    void TearDown() override {
        // Must come before the base class leaves for the title, while the level is still the
        // current one.
        getLevel()->DestroyGroundObjects(m_segment);
        LevelTest::TearDown();
    }

    // Places a crystal for each marker. A letter for each that came, a dot for each that did not.
    std::string place(const std::vector<GroundObjectProperties>& markers) {
        // Objects from here on in the live list are the new ones. This relies on the level
        // appending them at the end.
        const size_t before = getLevel()->GetLiveObjects().size();
        float x = 0;
        for (const GroundObjectProperties& properties : markers) {
            // The markers stand one unit apart, so that an object's position tells which marker it
            // came from.
            getLevel()->InsertGroundObject(GroundObjectType::Pickable, {Ahead + x++, 0}, {}, m_segment,
                                           properties);
        }
        getLevel()->InsertComplete();
        std::string result(markers.size(), '.');
        m_placed.assign(getLevel()->GetLiveObjects().begin() + long(before),
                        getLevel()->GetLiveObjects().end());
        for (const GameObject* object : m_placed) {
            // An object at 100002 gives index 2 and the letter c. A float holds whole numbers of
            // this size exactly, so the subtraction loses nothing.
            const auto index = size_t(object->getPositionX() - Ahead);
            result[index] = char('a' + index);
        }
        return result;
    }
    void clear() { getLevel()->DestroyGroundObjects(m_segment); }
    bool isLive(const GameObject* object) const {
        return std::count(getLevel()->GetLiveObjects().begin(), getLevel()->GetLiveObjects().end(), object);
    }

    static constexpr float Ahead = 100000;
    // Only its address counts.
    TileMap* const m_segment = reinterpret_cast<TileMap*>(this);
    // Plain pointers from the last `place`. They keep nothing alive, so a test that removes
    // objects must take its own references first.
    std::vector<GameObject*> m_placed;
};

TEST_F(LevelObjectsTest, SwitchesAndGroupsDecideWhatIsPlaced) {
    const struct {
        const char* what;
        std::vector<GroundObjectProperties> markers;
        // Every result that may come, and each of them has to come at least once in the rounds
        // below.
        std::vector<std::string> possible;
    } cases[] = {
        {"no chance given", {{}, {{Probability, ""}}}, {"ab"}},
        {"never, or perhaps", {{{Probability, "0"}}, {{Probability, "50"}}}, {"..", ".b"}},
        {"one of a switch", {{{Switch, "s"}}, {{Switch, "s"}}, {}}, {"a.c", ".bc"}},
        {"what is left for others", {{{Switch, "s"}, {Probability, "100"}}, {{Switch, "s"}}}, {"a."}},
        {"two switches", {{{Switch, "s"}}, {{Switch, "t"}}}, {"ab"}},
        {"the leader decides",
         {{{Set, "g"}, {Probability, "50"}}, {{Member, "g"}, {Probability, "0"}}, {{Member, "other"}}},
         {"abc", "..c"}},
        {"a switch decides about the leader",
         {{{Set, "g"}, {Switch, "s"}}, {{Member, "g"}}, {{Switch, "s"}}},
         {"ab.", "..c"}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        std::vector<std::string> seen;
        // With two equally likely results, the chance that one of them stays away for 40 rounds is
        // about 1 in 500 billion, so the random cases do not fail by bad luck.
        for (int i = 0; i < 40; ++i) {
            const std::string result = place(c.markers);
            if (!std::count(seen.begin(), seen.end(), result)) seen.push_back(result);
            // Without this the next round would add its objects to those of the last one.
            clear();
        }
        // The results come in random order, so both lists are sorted before they are compared.
        std::sort(seen.begin(), seen.end());
        std::vector<std::string> possible = c.possible;
        std::sort(possible.begin(), possible.end());
        EXPECT_EQ(seen, possible);
    }
}

TEST_F(LevelObjectsTest, AnObjectLeavesOnceHoweverItGoes) {
    ASSERT_EQ(place({{}, {}, {}}), "abc");
    // These references keep the three objects alive after the level has let them go, so that their
    // parents and counts can still be read.
    const engine::RefPtr<GameObject> twice(m_placed[0]), both(m_placed[1]), stays(m_placed[2]);
    const std::string type = stays->GetObjectType();
    const size_t count = getLevel()->ObjectsByType(type).size();
    // The reference held above is already in this number, so a later drop shows what the level has
    // released.
    const int held = twice->getReferenceCount();

    getLevel()->RemoveObjectFromScene(twice);
    // The second request comes before the first is carried out. It must not release the object
    // again, which the count below would show.
    getLevel()->RemoveObjectFromScene(twice);
    EXPECT_TRUE(isLive(twice));  // Until the next update.
    frame(2);
    EXPECT_FALSE(isLive(twice));
    EXPECT_EQ(twice->getParent(), nullptr);
    EXPECT_EQ(twice->getReferenceCount(), held - 3);  // Parent, live list, segment.
    EXPECT_EQ(getLevel()->ObjectsByType(type).size(), count - 1);

    // Waiting to leave when its segment goes.
    getLevel()->RemoveObjectFromScene(both);
    clear();
    // The removal requested before `clear` falls due in these frames, when the segment has already
    // taken the object away.
    frame(2);
    EXPECT_EQ(both->getReferenceCount(), held - 3);
    EXPECT_FALSE(isLive(stays));
    // The count was taken with all three in place, and by now `twice`, `both` and `stays` have
    // gone.
    EXPECT_EQ(getLevel()->ObjectsByType(type).size(), count - 3);
}

TEST_F(LevelObjectsTest, PolygonsWithoutAnAreaMakeNoGround) {
    // The ray falls straight down at x 2000, through the middle of every polygon below.
    const b2Vec2 from(2000, 50), to(2000, -50);
    float distance = 1;
    // Two points, a line there and back, and three points in a row: each would lie at height 0
    // under the ray if it became ground.
    getLevel()->CreateCollision(CollisionType::Ground, {{1990, 0}, {2010, 0}}, m_segment);
    getLevel()->CreateCollision(CollisionType::Ground, {{1990, 0}, {2010, 0}, {1990, 0}}, m_segment);
    getLevel()->CreateCollision(CollisionType::Ground, {{1990, 0}, {2000, 0}, {2010, 0}}, m_segment);
    EXPECT_FALSE(getLevel()->RayCastGround(from, to, distance));
    // It was set to 1 before, so the 0 shows that a miss writes the distance too.
    EXPECT_EQ(distance, 0);

    // The upper one is met first, whichever was made first.
    for (const float top : {10.0f, 30.0f, 20.0f}) {
        // The highest box is made second, so neither the first nor the last one made can pass for
        // the right answer.
        getLevel()->CreateCollision(CollisionType::Ground,
                                    {{1990, top - 5}, {2010, top - 5}, {2010, top}, {1990, top}}, m_segment);
    }
    EXPECT_TRUE(getLevel()->RayCastGround(from, to, distance));
    // From height 50 down to the highest top at 30.
    EXPECT_NEAR(distance, 20, 0.1f);
    // One call takes away all three boxes, as they share the segment.
    getLevel()->DestroyCollision(m_segment);
    EXPECT_FALSE(getLevel()->RayCastGround(from, to, distance));
}
