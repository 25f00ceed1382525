/*
 * Runs one pool of toys through its life: it grows on demand, hands toys out, takes them back and
 * is emptied at last. Static counters in the toy show how many are alive and finalized.
 */
#include <gtest/gtest.h>

#include "Engine/Base/Counted.h"
#include "Game/Pickables/GenericPool.h"

using namespace game;

namespace {

struct Toy : engine::Counted {
    explicit Toy(int number) : number(number) { ++alive; }
    ~Toy() override { --alive; }
    void Restart(int context) { lastContext = context; }
    void Finalize() { ++finalized; }
    int GetType() const { return 1; }

    int number, lastContext = 0;
    static inline int alive = 0, finalized = 0;
};
struct NoContext {
    int operator()() const { return 0; }
};
using Pool = GenericPool<int, Toy, int, NoContext, false, true>;

}  // namespace

TEST(GenericPool, HandsOutWhatHasWaitedLongest) {
    Pool pool;
    int made = 0;
    pool.RegisterClass(1,
                       [&made](int&) {
                           auto* toy = new Toy(++made);
                           toy->releaseLater();
                           return toy;
                       },
                       {"toy"});
    Toy* first = pool.FromCache(1, 7);
    EXPECT_EQ(made, 3) << "it grows by three";
    EXPECT_EQ(first->lastContext, 7);
    Toy* second = pool.FromCache("toy", 8);
    EXPECT_EQ(second->number, 2);
    pool.ToCache(second);
    pool.ToCache(second);  // Not twice.
    pool.ToCache(first);
    // Toy 3 has waited since the pool grew; 2 and then 1 came back behind it. The fourth request
    // finds nothing waiting, so the pool makes 4, 5 and 6 and hands out 4.
    const int expected[] = {3, 2, 1, 4};
    for (int number : expected) EXPECT_EQ(pool.FromCache(1, 0)->number, number);
    EXPECT_EQ(pool.FromCache("unknown", 0), nullptr);

    pool.Empty();
    EXPECT_EQ(Toy::finalized, made);
    // Empty has finalized the toys in use too: six were made and four are out. They die once the
    // deferred releases are drained.
    engine::drainDeferredReleases();
    EXPECT_EQ(Toy::alive, 0);
}
