/*
 * Puts each kind of trap through the same trials, driven by one table of kinds. A row says where
 * the trap must stand to reach a motionless victim and which blood and sound to expect. PlaceFor
 * turns the row into a trap in the level, and Strikes waits for its hit. Trials of interruption
 * and removal run for every row, while those about damage and switching run only for rows that
 * name a blood picture, even an empty one. A last check compares the table with the factory.
 */
#include <set>

#include "Game/Traps/TrapFactory.h"
#include "Tests/Game/Traps/TrapLevel.h"

using namespace game;

namespace {

// Each kind, and how to place it so that it gets at somebody who stands still.
struct Kind {
    const char* name;
    // Tests append more to this, such as ";off", so "left" becomes "left;off" and an empty one
    // becomes ";off".
    const char* props;
    float x, y;  // From the victim.
    bool hasPlate;
    // Empty: it hurts, but the tests skip the look for blood. A # stands for a digit from 1 to 4.
    const char* blood;  // Null: it hurts nobody.
    const char* loop;
};

constexpr Kind Kinds[] = {
    {"smasher", "", 0, 0, false, "", nullptr},  // Its blood depends on how the body falls.
    {"saw", "length:2", 20, 20, false, "circular_saw_Blood_0#.png", nullptr},
    {"movingsaw", "length:1", -80, 20, false, "circular_saw_Blood_0#.png", nullptr},
    {"rotatingsaw", "", 0, 110, false, "circular_saw_Blood_0#.png", "rotating_blades_idle"},
    {"rotatingblades", "length:2", 40, 30, false, "machete_do_Blood.png", "rotating_blades_idle"},
    {"rollingstone", "left", 200, 33, true, "roling_stone_Blood_0#.png", "rolling_stone_idle"},
    {"projectile", "", 0, 0, true, "arrow_Blood.png", nullptr},
    {"groundspears", "", 0, 0, false, "pikes_0#_blood.png", nullptr},
    {"beartrap", "", 0, 0, false, "bear_trap_left_Blood.png", nullptr},
    {"fallingtrunk", "left", 0, 30, true, "log_Blood_left.png", nullptr},
    {"spear", "", 0, 0, false, "pike_01_Blood.png", nullptr},
    {"traptrigger", "", 0, 0, false, nullptr, nullptr},
    {"teleport", "", 0, 0, false, nullptr, nullptr},
};

// GoogleTest finds this by its name and signature. PrintToStringParamName makes the test names
// from it, so a kind's name must be unique and hold no spaces or signs.
void PrintTo(const Kind& kind, std::ostream* out) {
    *out << kind.name;
}

std::vector<Kind> GetHurtingKinds() {
    std::vector<Kind> kinds;
    // Tests the pointer, not the text, so the smasher with its empty string stays in.
    std::ranges::copy_if(Kinds, std::back_inserter(kinds), [](const Kind& kind) { return kind.blood; });
    return kinds;
}

}  // namespace

class EveryTrap : public TrapLevel, public testing::WithParamInterface<Kind> {
protected:
    // For a victim so far from the hero. Its plate is under the hero's feet.
    static Trap* PlaceFor(float victim, const std::string& moreProps = "", GroundObjectProperties more = {}) {
        const Kind& kind = GetParam();
        // A trap with a plate waits for it to be stepped on. With the plate at the hero's feet it
        // is set off at once, wherever the victim stands.
        if (kind.hasPlate) more.merge(Plate());
        return PlaceTrap(kind.name, kind.props + moreProps, victim + kind.x, kind.y, more);
    }
};
class HurtingTrap : public EveryTrap {
protected:
    bool Strikes(const Trap* trap, const Enemy* enemy) {
        if (trap->GetType() == TrapType::ProjectileTrap) {
            // At its height, which is random, it might pass over a smaller figure.
            frame(3);
            // Set only after three frames, once the projectile is under way.
            trap->GetMainNode()->setPositionY(20);
        }
        // Gives up after 4 seconds of game time, so a test that expects no hit takes that long for
        // each kind.
        return Within(4, [&] { return trap->IsHit(enemy); });
    }

    // The hero switches the trap over, and then an enemy comes into its way.
    bool StrikesAfterSwitch(const std::string& moreProps) {
        // The switch lies under the hero and turns over the members of set "a". The three frames
        // below let it act before the enemy is there to be hit.
        Insert(GroundObjectType::Trap, 0, Marker("traptrigger", {{Property::Set, "a"}}));
        const Trap* trap = PlaceFor(330, moreProps, {{Property::Member, "a"}});
        frame(3);
        return Strikes(trap, PlaceEnemy(330));
    }
};

INSTANTIATE_TEST_SUITE_P(, EveryTrap, testing::ValuesIn(Kinds), testing::PrintToStringParamName());
INSTANTIATE_TEST_SUITE_P(, HurtingTrap, testing::ValuesIn(GetHurtingKinds()),
                         testing::PrintToStringParamName());

TEST_F(TrapLevel, TheTableHoldsEveryKind) {
    std::set<TrapType> types;
    for (const Kind& kind : Kinds) types.insert(PlaceTrap(kind.name, "", 400)->GetType());
    // Compares both ways: a registered type without a row fails, and so does a row whose type is
    // not registered. Types from 32 on would go unnoticed.
    for (int type = 0; type < 32; ++type)
        EXPECT_EQ(types.contains(TrapType(type)), TrapFactory::GetInstance()->IsRegistered(TrapType(type)))
            << type;
}

TEST_P(EveryTrap, ComesThroughInterruptionsAndLeavesNothing) {
    const auto expectItsSound = [] { EXPECT_TRUE(!GetParam().loop || IsHeard(GetParam().loop)); };
    // The reference keeps the object alive after the level drops it, so that its bodies can still
    // be counted by its address.
    engine::RefPtr<Trap> trap = PlaceFor(200);
    ASSERT_TRUE(trap);
    frame(10);
    expectItsSound();

    // One pause within another.
    const std::vector<engine::Rect> before = GetDangers(*trap);
    PauseManager::m_instance.PauseGame();
    PauseManager::m_instance.PauseGame();
    frame(20);
    PauseManager::m_instance.ResumeGame();
    frame(20);
    PauseManager::m_instance.ResumeGame();
    frame();
    const std::vector<engine::Rect> after = GetDangers(*trap);
    ASSERT_EQ(after.size(), before.size());
    // Only one frame runs after the last resume, so a part may have moved a little. The 20 frames
    // after the first resume still belong to the outer pause and must not move it.
    for (size_t i = 0; i < after.size(); ++i) EXPECT_LT((after[i].origin - before[i].origin).length(), 15);

    Pause();
    VisitShop();
    frame(2);
    EXPECT_TRUE(trap->IsActive());
    expectItsSound();

    // Without this the count of zero below would also pass for a trap that never had a body.
    EXPECT_GT(CountBodies(trap), 0);
    GetLevel()->DestroyGroundObjects(GroundGenerator::GetInstance()->GetCurrentTile());
    EXPECT_EQ(CountBodies(trap), 0);
    ExpectSilence();
    trap = nullptr;
    frame(2);

    // These two have the hero in hand when he dies and when the run ends.
    PlaceFor(0);
    frame(10);
    DieAndRevive();
    PlaceFor(0);
    frame(10);
    Restart();
}

TEST_P(HurtingTrap, HurtsTheHeroOnceAndShowsBlood) {
    const int health = GetHealth();
    Trap* trap = PlaceFor(0);
    ASSERT_TRUE(Within(4, [&] { return trap->IsHit(GetHero()); }));
    const int left = GetHealth();
    EXPECT_LT(left, health);
    // The trap goes on working around the hero for this time, and a second strike would lower his
    // health again.
    Run(0.6f);
    EXPECT_EQ(GetHealth(), left);
    EXPECT_TRUE(!*GetParam().blood || !FindPictures(GetParam().blood).empty());
}

TEST_P(HurtingTrap, DrawsNoBloodFromAnImmortal) {
    MakeImmortal();
    Trap* trap = PlaceFor(0);
    // The hit is still recorded on an immortal hero; only the blood must be missing.
    ASSERT_TRUE(Within(4, [&] { return trap->IsHit(GetHero()); }));
    Run(0.3f);
    EXPECT_TRUE(!*GetParam().blood || FindPictures(GetParam().blood).empty());
}

TEST_P(HurtingTrap, HurtsAnEnemyWhoThenLeavesTheLevel) {
    Enemy* enemy = PlaceEnemy(330);
    frame(2);
    const int health = enemy->GetHealth();
    // Measured after the enemy's first frames, because PlaceFor counts from the hero and the enemy
    // may have shifted from 330.
    const Trap* trap = PlaceFor(enemy->getPositionX() - GetHero()->getPositionX());
    ASSERT_TRUE(Strikes(trap, enemy));
    EXPECT_LT(enemy->GetHealth(), health);
    // The trap still has this enemy down as hit. The frames that follow would show it reaching for
    // a victim who is gone.
    GetLevel()->RemoveObjectFromScene(enemy);
    frame(20);
}

TEST_P(HurtingTrap, HurtsNobodyWhileItIsOffAndAPauseDoesNotSwitchItOn) {
    const int health = GetHealth();
    Trap* trap = PlaceFor(0, ";off");
    PauseManager::m_instance.PauseGame();
    // Resuming must bring back the state from before the pause, which here is off.
    PauseManager::m_instance.ResumeGame();
    Run(2.5f);
    EXPECT_FALSE(trap->IsHit(GetHero()));
    EXPECT_EQ(GetHealth(), health);
    EXPECT_TRUE(GetDangers(*trap).empty());
    ExpectSilence();
}

TEST_P(HurtingTrap, APlateStartsIt) {
    EXPECT_TRUE(StrikesAfterSwitch(";off"));
}

TEST_P(HurtingTrap, APlateStopsIt) {
    // The same steps as above, but the trap begins switched on, so the one switch turns it off
    // before the enemy comes.
    EXPECT_FALSE(StrikesAfterSwitch(""));
}
