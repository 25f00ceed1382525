/*
 * Markers like those of a level are handed to the enemy placer, and the tests look at what it
 * makes of them: which names yield an enemy, how levels grow with distance, and which enemies
 * stay. A fake kind with its own factory counts requests without creating anybody, while the area
 * test places real orcs around the hero. Areas take effect only after Complete, once the markers
 * are in.
 */
#include "Game/Enemies/EnemyFactory.h"
#include "Game/Enemies/EnemyPlacer.h"
#include "Tests/Support/RunningLevel.h"

using namespace game;

// In a run through the city.
class EnemyPlacerTest : public RunningLevel {
protected:
    static void Place(const std::string& names, const engine::Vec2& position = {},
                      const std::string& level = "", const std::string& size = "{1,1}") {
        auto marker = std::make_shared<GroundObject>();
        marker->type = GroundObjectType::Enemy;
        marker->position = position;
        marker->properties = {{GroundObjectProperty::Kind, names}, {GroundObjectProperty::TileSize, size}};
        // Without a level the property is left out altogether, which is not the same as an empty
        // one.
        if (!level.empty()) marker->properties[GroundObjectProperty::Level] = level;
        EnemyPlacer::GetInstance()->CreateEnemy(marker);
    }

    // A kind that only counts how often it was asked for.
    static constexpr EnemyType Kind = EnemyType(100);
};

TEST_F(EnemyPlacerTest, GroupsKeepToTheirPlaceAndDistanceNamesDoNot) {
    int made = 0;
    EnemyFactory::GetInstance()->RegisterClass(Kind, [&made](std::unique_ptr<EnemyContext>&) -> Enemy* {
        ++made;
        return nullptr;
    });
    EnemyPlacer* placer = EnemyPlacer::GetInstance();
    placer->SetEnemyAlias(Kind, "testkind");
    placer->SetEnemyGroup(Kind, {"testgroup"});
    using enum EnvironmentIndex;
    // The run is in the city. A kind's own name ignores environment and distance, so "testkind" is
    // made although it is set to Cave and 100000. A group obeys both, and an empty list of
    // environments fits everywhere. In a list split by semicolons unknown names are passed over,
    // and two fitting names still make one enemy.
    const struct {
        std::string names;
        std::vector<EnvironmentIndex> environments;
        float minDistance;
        int made;
    } cases[] = {
        {"testkind", {Cave}, 100000, 1},
        {"testgroup", {Cave}, 0, 0},
        {"testgroup", {Cave, City}, 0, 1},
        {"testgroup", {}, 0, 1},
        {"testgroup", {}, 100000, 0},
        {"unheard of", {}, 0, 0},
        {"unheard of;testgroup;testkind", {}, 0, 1},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.names);
        placer->SetEnemyLevel(Kind, test.environments);
        placer->SetEnemyMinDistance(Kind, test.minDistance);
        made = 0;
        Place(test.names);
        EXPECT_EQ(made, test.made);
    }
}

TEST_F(EnemyPlacerTest, ALongerRunBringsStrongerEnemies) {
    const struct {
        float metres;
        int enemy, boss;
    } cases[] = {{0, 1, 1}, {399, 1, 1}, {1000, 5, 2}, {3500, 17, 10}};
    for (const auto& [metres, enemy, boss] : cases) {
        SCOPED_TRACE(metres);
        // The distance is kept in hundredths of a metre, so 399 metres are stored as 39900.
        GameData::GetInstance()->SetDistance(metres * 100);
        EXPECT_EQ(EnemyPlacer::GetInstance()->GetEnemyLevel(), enemy);
        EXPECT_EQ(EnemyPlacer::GetInstance()->GetBossLevel(), boss);
    }
}

TEST_F(EnemyPlacerTest, EnemiesBelongToTheAreaTheyStandIn) {
    const auto& enemies = EnemyController::GetInstance()->GetEnemies();
    const engine::Vec2 hero = GetHero()->getPosition();
    // A marker without a name makes an area instead of an enemy. This one takes in the orc at 250
    // but not the one at 450.
    Place("", hero + engine::Vec2(200, 0), "", "{10,5}");
    Place("orc", hero + engine::Vec2(250, 0), "1");
    Enemy* inside = enemies.back();
    EXPECT_TRUE(inside->IsChieftain());
    Place("orc", hero + engine::Vec2(450, 0));
    // The reference keeps him alive after his removal, so that his parent can still be asked for
    // below.
    const engine::RefPtr<Enemy> outside = enemies.back();
    ASSERT_NE(inside, outside);
    EnemyPlacer::GetInstance()->Complete();
    ASSERT_TRUE(EnemyController::GetInstance()->GetAreaForEnemy(inside));
    EXPECT_TRUE(outside->getParent());
    // Complete leaves the outsider in the scene; he goes in the frames that follow.
    frame(2);
    EXPECT_TRUE(inside->getParent());
    EXPECT_FALSE(outside->getParent());
}
