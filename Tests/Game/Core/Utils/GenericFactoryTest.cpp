/*
 * Checks a factory that builds objects by id or by a semicolon-separated list of names, optionally
 * with availability predicates. The creators count their calls in an int that the caller passes by
 * reference, and CreateMany turns 3000 seeded draws by name into a number per kind. The tests then
 * hold these numbers against the share that each candidate should get, or look at a single object
 * made by id.
 */
#include <gtest/gtest.h>

#include "Game/Core/Utils/GenericFactory.h"

namespace game {

namespace {

enum class Kind { A, B, C };
struct Thing {
    Kind kind;
};
template <bool UseAvailability, bool NullIfUnknown>
using Factory = GenericFactory<Kind, Thing, int, UseAvailability, NullIfUnknown>;

auto Make(Kind kind) {
    // The comma operator raises the caller's counter first and then yields the new object. The
    // pointer is raw, so the caller of GenericCreate owns it.
    return [kind](int& made) { return ++made, new Thing{kind}; };
}

template <class F>
std::map<Kind, int> CreateMany(F& factory, const std::string& names) {
    RandomNumbers::Seed(1);
    std::map<Kind, int> counts;
    int made = 0;
    for (int i = 0; i < 3000; ++i) {
        std::unique_ptr<Thing> thing(factory.GenericCreate(names, made));
        if (thing) ++counts[thing->kind];
    }
    return counts;
}

}  // namespace

TEST(GenericFactory, EveryCandidateOfAnAliasHasTheSameChance) {
    Factory<false, false> factory;
    factory.RegisterClass(Kind::A, Make(Kind::A), {"ground", "a"});
    factory.RegisterClass(Kind::B, Make(Kind::B), {"ground"});
    factory.RegisterClass(Kind::C, Make(Kind::C), {"ground", "c"});
    auto counts = CreateMany(factory, "ground");
    // Three candidates share 3000 draws, about 1000 each. The standard deviation is near 26, so a
    // margin of 150 leaves ample room.
    for (Kind kind : {Kind::A, Kind::B, Kind::C}) EXPECT_NEAR(counts[kind], 1000, 150);
    counts = CreateMany(factory, "a;c");
    EXPECT_NEAR(counts[Kind::A], 1500, 150);
    EXPECT_NEAR(counts[Kind::C], 1500, 150);
}

TEST(GenericFactory, UnavailableClassesAreCreatedByIdOnly) {
    bool available = false;
    Factory<true, false> factory;
    factory.RegisterClass(Kind::A, Make(Kind::A), {"x"}, [&] { return available; });
    factory.RegisterClass(Kind::B, Make(Kind::B), {"x"});
    factory.Reset();
    // A kind that was not made has no entry in the map, so equality also proves that A was not
    // drawn once.
    EXPECT_EQ(CreateMany(factory, "x"), (std::map<Kind, int>{{Kind::B, 3000}}));
    int made = 0;
    EXPECT_EQ(std::unique_ptr<Thing>(factory.GenericCreate(Kind::A, made))->kind, Kind::A);
    available = true;
    factory.Reset();
    EXPECT_EQ(CreateMany(factory, "x").size(), 2u);
}

TEST(GenericFactory, TheLastCreatorOfAnIdCounts) {
    Factory<false, false> factory;
    factory.RegisterClass(Kind::A, Make(Kind::A));
    factory.RegisterClass(Kind::A, Make(Kind::C));
    int made = 0;
    EXPECT_EQ(std::unique_ptr<Thing>(factory.GenericCreate(Kind::A, made))->kind, Kind::C);
    EXPECT_EQ(made, 1);
}

TEST(GenericFactory, UnknownKinds) {
    int made = 0;
    Factory<false, false> strict;
    // An unknown id ends in a call of an empty std::function here, while an unknown name gives
    // null even in the strict factory.
    EXPECT_THROW(strict.GenericCreate(Kind::A, made), std::bad_function_call);
    EXPECT_EQ(strict.GenericCreate("nobody", made), nullptr);
    Factory<false, true> lenient;
    EXPECT_EQ(lenient.GenericCreate(Kind::A, made), nullptr);
}

}  // namespace game
