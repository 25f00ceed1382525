/*
 * Checks two things about obstacles in a running level: whether the hero climbs them, which
 * depends on their triggers, and which kinds a placeholder of a given size may turn into. The
 * first places real obstacles in his way and watches him frame by frame. The second asks
 * ObstaclePlaceholder directly and compares everything it offers over many draws.
 */
#include <set>

#include "Game/Obstacles/ObstacleFactory.h"
#include "Tests/Support/RunningLevel.h"

using namespace game;
using enum EnvironmentIndex;

class ObstacleTest : public RunningLevel {
protected:
    static constexpr auto Type = GroundObjectType::Obstacle;
};

TEST_F(ObstacleTest, HeroClimbsWhatHasTriggers) {
    // The same boulder is climbed as it comes and blocks the way when its triggers are "none". The
    // blocking case is the last one and leaves the hero standing before the boulder.
    const struct {
        const char* kind;
        GroundObjectProperties more;
        bool passes;
    } cases[] = {
        {"smallboulder", {}, true},
        {"boulder", {}, true},
        {"boulder", {{Property::Triggers, "none"}}, false},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.kind);
        const GameObject* obstacle = Place(Type, 60, Marker(test.kind, test.more));
        ASSERT_TRUE(obstacle);
        bool climbed = false;
        for (int i = 0; i < 90; ++i) {
            frame();
            // Remembered, because the climb is over long before the 90 frames are.
            climbed = climbed || GetHero()->GetStateId() == CharacterStateId::Climb;
        }
        EXPECT_EQ(climbed, test.passes);
        EXPECT_EQ(GetHero()->getPositionX() > obstacle->getPositionX() + 20, test.passes);
    }
}

TEST_F(ObstacleTest, PlaceholdersBecomeWhatFitsTheirSize) {
    Place(Type, 600, Marker("smallboulder"));  // From the first one on the single pictures are offered.
    using enum ObstacleType;
    // An open size also admits kinds that come out smaller. Stonehenges are 6, 9 or 12 wide, so 7
    // x 5 offers one when open but not when fixed, while a fixed 6 x 5 does.
    const struct {
        EnvironmentIndex environment;
        engine::Size size;
        bool fixed;
        std::set<ObstacleType> kinds;
    } cases[] = {
        {City, {1, 1}, false, {Cage}},
        {City, {2, 2}, false, {Cage, SmallBoulder}},
        {City, {3, 5}, false, {Cage, Statue}},
        {City, {5, 5}, false, {Cage}},
        {City, {6, 5}, true, {Cage, Stonehenge, Gallows}},
        {City, {7, 5}, true, {Cage, Gallows}},
        {City, {7, 5}, false, {Cage, Stonehenge, Gallows}},
        {City, {12, 5}, false, {Cage, Stonehenge, Gallows, BrokenHouse}},
        {City, {4, 2}, false, {Cage, DragonHead, Bench, Flowerpot}},
        {City, {4, 2}, true, {Cage, DragonHead, Bench}},
        {City, {4, 3}, false, {Cage, Carriage}},
        {City, {8, 3}, false, {Cage, BrokenTree}},
        {Cave, {12, 5}, false, {Cage, Stonehenge, Gallows, SimpleBrokenHouse}},
        {Cave, {4, 2}, false, {Cage, DragonHead, Flowerpot}},
        {Cave, {4, 3}, false, {Cage, CaveCarriage, Carriage}},
        {Swamp, {4, 2}, false, {Cage, DragonHead}},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(testing::Message() << int(test.environment) << ": " << test.size.width << " x "
                                        << test.size.height << (test.fixed ? " fixed" : ""));
        // Cases of one environment stand together, so a new level is started just where it
        // changes.
        if (LevelManager::GetInstance()->GetEnvironment() != test.environment)
            Start([&] { LevelManager::GetInstance()->RunSurvival(test.environment, LoaderContinueRun); });
        std::set<ObstacleType> kinds;
        for (int i = 0; i < 200; ++i)
            kinds.insert(ObstaclePlaceholder::GetObstacleType(test.size, test.fixed));
        // Both ways count: a kind that never came up in 200 draws fails as much as one that
        // doesn't belong.
        EXPECT_EQ(kinds, test.kinds);
    }
}
