/*
 * Places a hero and some orcs on an arena and asks the enemy controller where an orc should go, to
 * attack or to wander. The answer is a place, which may not be found, and a direction that the
 * call fills in. Neighbours and areas change the answer, so the tests add and remove them between
 * questions.
 */
#include "Game/Core/Run/EnemyController.h"
#include "Tests/Support/Arena.h"

using namespace game;

class EnemyControllerTest : public Arena {
protected:
    EnemyController& m_controller = *EnemyController::GetInstance();
};

TEST_F(EnemyControllerTest, WhoAttacksStopsWhereHisWeaponReaches) {
    Enemy* orc = AddEnemy(EnemyType::Orc, 0);
    // Positions are centres but ranges are gaps between bodies, so half of both widths is added to
    // turn one into the other.
    const float widths = (m_hero->getContentSize().width + orc->getContentSize().width) / 2;
    const float range = orc->GetAttackRange(), nearest = orc->GetMinAttackRange();
    const struct {
        const char* what;
        float gap;  // Between the two.
        bool found;
        // Where he should stand and which way he walks. From far away he goes left until the gap
        // equals his range; within reach he stays where he is, with direction 0.
        float target, direction;
    } cases[] = {
        {"out of sight", 401, false, 0, 0},
        {"far", 300, true, range + widths, -1},
        {"in reach", (range + nearest) / 2, true, (range + nearest) / 2 + widths, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        orc->setPosition(c.gap + widths, 0);
        engine::Vec2 direction;
        const EnemyController::Place place = m_controller.GetAttackPosition(m_hero, orc, direction);
        EXPECT_EQ(place.found, c.found);
        if (c.found) {
            EXPECT_NEAR(place.position.x, c.target, 0.5f);
        }
        EXPECT_EQ(direction, engine::Vec2(c.direction, 0));
    }

    // Another one stands in the way, until he is dead.
    Enemy* other = AddEnemy(EnemyType::Orc, 150);
    // The other orc at 150 is now between the hero and this one at 300.
    orc->setPosition(300, 0);
    engine::Vec2 direction;
    EXPECT_FALSE(m_controller.GetAttackPosition(m_hero, orc, direction).found);
    other->m_isDead = true;
    EXPECT_TRUE(m_controller.GetAttackPosition(m_hero, orc, direction).found);
}

TEST_F(EnemyControllerTest, WanderersStayInTheirArea) {
    Enemy* orc = AddEnemy(EnemyType::Orc, 1000);
    engine::Vec2 direction;
    // Without an area there is nowhere to wander, but a goal given by the caller is taken as it
    // is.
    EXPECT_FALSE(m_controller.GetWalkPosition(orc, std::nullopt, direction).found);
    EXPECT_EQ(m_controller.GetWalkPosition(orc, engine::Vec2(5000, 0), direction).position.x, 5000);

    auto* segment = reinterpret_cast<TileMap*>(this);  // Only its address counts.
    // The area begins at 900 and is 300 wide, hence the limits 900 and 1200 below.
    m_controller.AddEnemyArea(segment, {900, 0}, {300, 50});
    m_controller.PlaceEnemies({orc});
    ASSERT_TRUE(m_controller.GetAreaForEnemy(orc));
    for (int i = 0; i < 100; ++i) {
        const EnemyController::Place place = m_controller.GetWalkPosition(orc, std::nullopt, direction);
        // A try may find no place; what counts is that a place that is found lies in the area.
        if (!place.found) continue;
        EXPECT_GE(place.position.x, 900);
        EXPECT_LE(place.position.x, 1200);
        // He stands at 1000, so a place beyond it must send him right and any other left.
        EXPECT_EQ(direction.x, place.position.x > 1000 ? 1 : -1);
    }
    // Boxed in by neighbours.
    AddEnemy(EnemyType::Orc, 1030);
    AddEnemy(EnemyType::Orc, 970);
    // The neighbours at 970 and 1030 leave him no way out on either side.
    EXPECT_FALSE(m_controller.GetWalkPosition(orc, std::nullopt, direction).found);

    // The area is found again by the address it was added with, and the orc loses it too.
    m_controller.RemoveEnemyArea(segment);
    EXPECT_FALSE(m_controller.GetAreaForEnemy(orc));
}
