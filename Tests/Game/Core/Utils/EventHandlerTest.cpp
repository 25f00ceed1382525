/*
 * Checks that an `EventHandler` holds one subscriber at a time, so that a new one replaces the
 * old, and that raising it reaches nobody after `Unsubscribe`.
 */
#include <gtest/gtest.h>

#include "Game/Core/Utils/EventHandler.h"

namespace game {

namespace {

struct Listener {
    void OnFirst(void* sender, const GenericData<int>& args) {
        m_sender = sender;
        m_value = args.value;
    }
    void OnSecond(void*, const GenericData<int>&) { ++m_seconds; }

    void* m_sender = nullptr;
    int m_value = 0;
    int m_seconds = 0;
};

}  // namespace

TEST(EventHandler, OnlyTheLastSubscriberHears) {
    EventHandler<GenericData<int>> handler;
    // Nobody has subscribed yet, and raising must simply do nothing.
    handler.Raise(nullptr, GenericData<int>(1));

    Listener first, second;
    handler.Subscribe<Listener, &Listener::OnSecond>(&first);
    handler.Subscribe<Listener, &Listener::OnFirst>(&second);
    handler.Raise(&handler, GenericData<int>(5));
    EXPECT_EQ(first.m_seconds, 0);
    EXPECT_EQ(second.m_sender, &handler);
    EXPECT_EQ(second.m_value, 5);

    handler.Unsubscribe();
    handler.Raise(&handler, GenericData<int>(6));
    // Still 5 and not 6, so the last call did not arrive.
    EXPECT_EQ(second.m_value, 5);
}

}  // namespace game
