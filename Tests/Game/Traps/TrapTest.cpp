/*
 * Runs the real game's level and checks what traps do to whoever meets them. Most tests insert
 * markers some points ahead of the hero, let Place turn them into objects, and then let frames
 * pass until he has run into them. Others take a trap from Make, which belongs to no level, and
 * ask it directly. Hero, level and health are shared through singletons, so a test compares with
 * values it has read itself.
 */
#include "Engine/Scene/Sprite.h"
#include "Game/Traps/Teleport.h"
#include "Game/Traps/TrapFactory.h"
#include "Game/Traps/TrapPlacer.h"
#include "Tests/Support/RunningLevel.h"

using namespace game;

class TrapTest : public RunningLevel {
protected:
    static constexpr auto Type = GroundObjectType::Trap;

    // Not placed.
    static engine::RefPtr<Trap> Make(TrapType type, int level) {
        auto context = std::make_unique<TrapContext>();
        context->level = level;
        return TrapFactory::GetInstance()->GenericCreate(type, context);
    }
};

TEST_F(TrapTest, FartherTrapsHurtMore) {
    const struct {
        float metres;
        int level;
    } distances[] = {{100, 1}, {399, 1}, {1000, 5}, {2000, 10}};
    for (const auto& [metres, level] : distances) {
        // The distance is set in hundredths of a metre: 399 metres become 39900, which still gives
        // level 1.
        GameData::GetInstance()->SetDistance(metres * 100);
        EXPECT_EQ(GetLevel()->GetTrapPlacer().GetTrapLevel(), level) << metres;
    }
    const struct {
        TrapType type;
        int level, damage;
    } traps[] = {
        {TrapType::Spear, 1, 7},      {TrapType::Spear, 10, 10},   {TrapType::Smasher, 1, 35},
        {TrapType::Smasher, 20, 100}, {TrapType::Teleport, 20, 0},
    };
    for (const auto& [type, level, damage] : traps)
        EXPECT_EQ(Make(type, level)->GetDamage(), damage) << int(type) << " of level " << level;
}

// The first spear is switched off and must neither hurt him nor break his run. The second is
// active, and its damage must be counted a single time although he lies on it for a while.
TEST_F(TrapTest, ASpearHurtsOnceAndOnlyWhileItIsActive) {
    const auto getHealth = [] { return GameData::GetInstance()->GetHealth(); };
    const int before = getHealth();
    Place(Type, 50, Marker("spear", {{Property::Props, "off"}}));
    frame(30);
    EXPECT_EQ(getHealth(), before);
    EXPECT_EQ(GetHero()->GetStateId(), CharacterStateId::Move);

    Trap* spear = Place<Trap>(Type, 50, Marker("spear"));
    ASSERT_TRUE(waitFor([&] { return getHealth() < before; }));
    // waitFor asks before each frame, so this is the health right after the first loss. A later
    // hit would lower it further.
    const int after = getHealth();
    EXPECT_TRUE(spear->IsHit(GetHero()));
    // He falls upon it, gets up and runs on.
    ASSERT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::Move; }));
    frame(20);
    EXPECT_EQ(getHealth(), after);
}

TEST_F(TrapTest, APlateSwitchesItsGroupOnce) {
    Insert(Type, 40, Marker("traptrigger", {{Property::Set, "a"}}));
    Insert(Type, 500, Marker("spear", {{Property::Member, "a"}, {Property::Props, "off"}}));
    Insert(Type, 510, Marker("spear", {{Property::Member, "a"}}));
    Insert(Type, 520, Marker("spear"));
    // Taken before Place, so it is the index of the plate; the spears follow in the order of their
    // insertion as first + 1 to first + 3.
    const size_t first = GetLevel()->GetLiveObjects().size();
    Place();
    const auto isActive = [first](size_t i) {
        return dynamic_cast<Trap&>(*GetLevel()->GetLiveObjects()[first + i]).IsActive();
    };
    ASSERT_FALSE(isActive(1));
    frame(30);
    // The plate reverses its members: the spear that was off is on, and the one that was on is
    // off. A second firing would turn both back, so these lines also prove that it fired once. The
    // spear without a group stays as it was.
    EXPECT_TRUE(isActive(1));
    EXPECT_FALSE(isActive(2));
    EXPECT_TRUE(isActive(3));
}

namespace {

// Counts how often its plate sets it off.
class Alarm : public Trap {
public:
    explicit Alarm(std::unique_ptr<TrapContext> context) : Trap({}, context) {}
    void OnTrapTriggered() override { ++rings; }
    int rings = 0;
};

}  // namespace

TEST_F(TrapTest, ItsOwnPlateFiresOnce) {
    for (const char* props : {"", "surprise"}) {
        SCOPED_TRACE(props);
        auto context = std::make_unique<TrapContext>();
        context->props = props;
        auto* trap = new Alarm(std::move(context));
        // Gives up the reference from new at a later drain, so the trap has to be in the level
        // before the next frame runs.
        trap->releaseLater();
        ASSERT_TRUE(trap->init());
        GetLevel()->AddTileObject(GroundGenerator::GetInstance()->GetCurrentTile(), trap, 0);
        const float x = GetHero()->getPositionX() + 30;
        // The trap stands 200 points behind its plate, so it is the plate that he treads on.
        trap->setPosition(x + 200, 0);
        trap->SetupTrigger({x, 0}, {});
        // A surprise shows no plate.
        EXPECT_EQ(trap->getChildren().size(), *props ? 0u : 1u);
        frame(20);
        EXPECT_EQ(trap->rings, 1);
        EXPECT_TRUE(trap->IsTriggered());
        // Puts him back to where he started, to cross the plate again. Bodies count 32 points as
        // one unit: with x at 350 he goes to 320 / 32 = 10.
        GetHero()->GetBody()->SetTransform({(x - 30) / 32, 0}, 0);
        frame(20);
        EXPECT_EQ(trap->rings, 1);
    }
}

TEST_F(TrapTest, VictimsWhoLeaveTheLevelAreForgotten) {
    StopHero();
    Enemy* enemy = PlaceEnemy(300);
    const engine::RefPtr<Trap> trap = Make(TrapType::Spear, 1);
    trap->SetHit(enemy);
    trap->SetHit(GetHero());
    // A victim that is already known gets no second entry, and the order of the first hits stays.
    trap->SetHit(enemy);
    EXPECT_EQ(trap->GetTargets(), (std::vector<CharacterBase*>{enemy, GetHero()}));
    GetLevel()->RemoveObjectFromScene(enemy);
    frame(2);
    EXPECT_EQ(trap->GetTargets(), std::vector<CharacterBase*>{GetHero()});
    // The time of a target adds up from zero, so the first step of 0.5 gives 0.5.
    EXPECT_FLOAT_EQ(trap->UpdateTargetTime(GetHero(), 0.5f), 0.5f);
    trap->RemoveTarget(GetHero());
    EXPECT_FALSE(trap->IsHit(GetHero()));
    EXPECT_FALSE(trap->IsHit(nullptr));
}

TEST_F(TrapTest, PortalsLeadToOutputsOfTheirGroup) {
    // The distance he covers in 60 frames. The first call has no portal in the way and serves as
    // the measure for the second.
    const auto runOn = [this] {
        const float before = GetHero()->getPositionX();
        frame(60);
        return GetHero()->getPositionX() - before;
    };
    const float way = runOn();
    Place(Type, 40, Marker("teleport", {{Property::Set, "a"}}));
    EXPECT_NEAR(runOn(), way, 10) << "without an output";

    Insert(Type, 40, Marker("teleport", {{Property::Set, "a"}}));
    Insert(Type, 400, Marker("teleport", {{Property::Set, "a"}, {Property::Props, "out"}}), 50);
    Place();
    // The output lies 400 points from where he stood at the insertion, and he runs on from there.
    EXPECT_GT(runOn(), 400);
    // Behind the flat ground there may be something to climb first.
    EXPECT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::Move; }));
}
