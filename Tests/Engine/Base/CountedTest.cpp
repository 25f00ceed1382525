/*
 * Checks when objects from make() are destroyed: as soon as the list of deferred releases is
 * emptied, unless somebody holds them. The tests share one count of living objects, so each has to
 * leave it at 0.
 */
#include <gtest/gtest.h>

#include "Engine/Base/Counted.h"

using namespace engine;

namespace {

struct Thing : Counted {
    static inline int alive = 0;
    Thing() { ++alive; }
    ~Thing() override {
        --alive;
        if (inDestructor) inDestructor();
    }
    bool init(bool succeeds) { return succeeds; }
    void (*inDestructor)() = nullptr;
};

}  // namespace

TEST(Counted, ObjectOfACreatorDiesAtTheEndOfTheFrameUnlessKept) {
    make<Thing>(true);
    const RefPtr<Thing> kept(make<Thing>(true));
    EXPECT_EQ(Thing::alive, 2);
    drainDeferredReleases();
    EXPECT_EQ(Thing::alive, 1);
    EXPECT_EQ(kept->getReferenceCount(), 1);
}

TEST(Counted, FailedInitialisationLeavesNothing) {
    EXPECT_EQ(make<Thing>(false), nullptr);
    EXPECT_EQ(Thing::alive, 0);
}

TEST(Counted, WhatIsMarkedWhileTheListIsEmptiedWaits) {
    // What the destructor makes is not released in the same pass but in the second; the third
    // finds nothing to do.
    make<Thing>(true)->inDestructor = [] { make<Thing>(true); };
    EXPECT_TRUE(drainDeferredReleases());
    EXPECT_EQ(Thing::alive, 1);
    EXPECT_TRUE(drainDeferredReleases());
    EXPECT_EQ(Thing::alive, 0);
    EXPECT_FALSE(drainDeferredReleases());
}

TEST(Counted, WhoKeepsItWhileItIsDestroyedDestroysItNoSecondTime) {
    static Thing* dying = nullptr;
    dying = make<Thing>(true);
    // Taking and dropping this handle brings the reference count back to zero inside the
    // destructor. A second destruction would make alive -1.
    dying->inDestructor = [] { const RefPtr<Thing> moment(dying); };
    drainDeferredReleases();
    EXPECT_EQ(Thing::alive, 0);
}
