/*
 * Runs the hero into the end totem and checks what follows: death, a change of environment with
 * the run carried on, or the end menu in adventure mode. PlaceTotem sets up the stone together
 * with its zone, and OnBossKilled has to come before it where the run should go on. The later
 * tests disturb the approach with a jump, a fight, a held block or a pause, and expect the same
 * outcome.
 */
#include "Tests/Support/Interruptions.h"

using namespace game;

class EndTotemTest : public InterruptedLevel {
protected:
    // With the zone in which the player has no say, as the maps have it.
    static void PlaceTotem(float ahead) {
        // The zone begins 120 units before the stone, so a totem less than 120 ahead puts the hero
        // inside it at once: at 40 the zone begins 80 behind him.
        Insert(GroundObjectType::CharacterTrigger, ahead - 120,
               Marker("nocontrolzone", {{Property::TileSize, "{40,15}"}}));
        Insert(GroundObjectType::Obstacle, ahead, Marker("endtotem", {{Property::TileSize, "{3,7}"}}));
        ASSERT_TRUE(Place());
    }
    static EnvironmentIndex GetEnvironment() { return LevelManager::GetInstance()->GetEnvironment(); }
};

TEST_F(EndTotemTest, ADarkGateKills) {
    PlaceTotem(250);
    EXPECT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::Ragdoll; }));
    EXPECT_EQ(GetEnvironment(), EnvironmentIndex::City);
}

TEST_F(EndTotemTest, WithTheBossKilledTheRunGoesOnElsewhere) {
    GameController::m_instance.OnBossKilled();
    PlaceTotem(250);
    EXPECT_TRUE(waitFor([] { return GetEnvironment() == EnvironmentIndex::Forest; }));
    // The environment changes before the new level can be relied on, so its scene and hero are
    // awaited separately.
    EXPECT_TRUE(waitFor([this] { return isScene<LevelBase>() && GetHero(); }));
    EXPECT_GT(GameData::GetInstance()->GetTotalDistance(), 1) << "the run is still the same";
}

TEST_F(EndTotemTest, InAdventureTheLevelEnds) {
    Start([] { LevelManager::GetInstance()->RunLevel(GameMode::Adventure, 0, LoaderContinueRun); });
    PlaceTotem(250);
    EXPECT_TRUE(waitFor([] { return GetLevel()->IsEndMenuShown(); }));
    // No boss was killed here, yet the hero has to reach the end menu alive, unlike in the
    // survival run above.
    EXPECT_GT(GameData::GetInstance()->GetHealth(), 0);
}

TEST_F(EndTotemTest, HeroCantMissIt) {
    const struct {
        const char* what;
        std::function<void()> begin, end;
    } cases[] = {
        {"in the air", [] { GetHero()->TransitTo(CharacterStateId::Jump); }, [] {}},
        {"in a fight", [] { StopHero(); },
         [] {
             // The hold is released before the change to Move, so that he can run on to the stone.
             GetHero()->m_holdBattleIdle = false;
             GetHero()->TransitTo(CharacterStateId::Move);
         }},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.what);
        GameController::m_instance.OnBossKilled();
        // Read anew for each case, because the case before has already moved the run to another
        // environment.
        const EnvironmentIndex environment = GetEnvironment();
        test.begin();
        PlaceTotem(40);
        frame(5);
        EXPECT_NE(GetHero()->GetStateId(), CharacterStateId::RunningIdle);
        frame(30);
        test.end();
        ASSERT_TRUE(waitFor([&] { return GetEnvironment() != environment; }));
        // The next case acts on the hero directly, so it must not begin before he runs in the new
        // level.
        ASSERT_TRUE(waitFor([this] {
            return isScene<LevelBase>() && GetHero() && GetHero()->GetStateId() == CharacterStateId::Move;
        }));
    }
}

TEST_F(EndTotemTest, ABlockThatIsLetGoDoesNotCancelIt) {
    constexpr int Space = 59;
    for (const bool withPause : {false, true}) {
        SCOPED_TRACE(withPause);
        GameController::m_instance.OnBossKilled();
        const EnvironmentIndex environment = GetEnvironment();
        if (!withPause) GetHero()->TransitTo(CharacterStateId::Jump);
        m_host.key(Space, true);
        // The distances go with the zone's 120 units: at 110 it begins 10 behind the hero, at 130
        // it begins 10 ahead of him.
        frame(withPause ? 40 : 2);
        // With the pause he stands inside the zone, but not yet at the stone.
        PlaceTotem(withPause ? 110 : 130);
        // Until he has braked and reaches for the stone. In the air the block stops him for single frames.
        int standing = 0;
        ASSERT_TRUE(waitFor([&] {
            // Counts frames in a row; any other state sets it back to 0, so brief stops don't add
            // up to the 36 that are needed.
            standing = GetHero()->GetStateId() == CharacterStateId::RunningIdle ? standing + 1 : 0;
            return standing > 35;
        }));
        // The key is let go between the two presses, so the release arrives during the pause.
        if (withPause) pressBack();
        m_host.key(Space, false);
        if (withPause) pressBack();
        const float x = GetHero()->getPositionX();
        frame(60);
        EXPECT_LT(GetHero()->getPositionX(), x + 100)
            << "he stays at this stone; the level has one of its own";
        ASSERT_TRUE(waitFor([&] { return GetEnvironment() != environment; }));
        ASSERT_TRUE(waitFor([this] {
            return isScene<LevelBase>() && GetHero() && GetHero()->GetStateId() == CharacterStateId::Move;
        }));
    }
}

TEST_F(EndTotemTest, ABlockThatIsLetGoAtTheStoneTakesNoStepsAlong) {
    constexpr int Up = 28, Space = 59;
    GameController::m_instance.OnBossKilled();
    m_host.key(Up, true);
    m_host.key(Up, false);
    frame(2);
    m_host.key(Space, true);
    frame(2);
    PlaceTotem(130);
    // A reference, so the wait below sees the pose change from frame to frame. It belongs to this
    // hero and must not be read once the level has been replaced.
    const auto& pose = GetHero()->m_figure->m_config;
    ASSERT_TRUE(waitFor([&] { return pose.name == "running_touch" && pose.frame > 30; }));
    m_host.key(Space, false);
    ASSERT_TRUE(waitFor([] { return GetEnvironment() == EnvironmentIndex::Forest; }));
    ExpectSilence();
}
