/*
 * Records the load and unload calls that a resource manager makes for its groups, then compares
 * the whole log. Groups are independent, and a name counts once in each.
 */
#include <gtest/gtest.h>

#include "Game/Core/Resources/ResourceManager.h"

namespace game {

namespace {

struct Logger : ResourceManager {
    void OnAddResource(int group, const std::string& name) override {
        log += "+" + std::to_string(group) + name + " ";
    }
    void OnRemoveResource(int group, const std::string& name) override {
        log += "-" + std::to_string(group) + name + " ";
    }
    std::string log;
};

}  // namespace

TEST(ResourceManager, EachGroupLoadsANameOnce) {
    Logger manager;
    manager.RemoveAll(1);
    manager.AddResources(1, {"a", "b", "a"});
    manager.AddResource(2, "a");
    manager.RemoveResource(1, "a");
    manager.RemoveResource(1, "a");
    manager.AddResource(1, "a");
    manager.RemoveAll(1);
    manager.RemoveAll(1);
    // The second "a" of group 1 and the second removal leave no trace. Since "a" was added again
    // after "b", RemoveAll unloads "b" first.
    EXPECT_EQ(manager.log, "+1a +1b +2a -1a +1a -1b -1a ");
}

}  // namespace game
