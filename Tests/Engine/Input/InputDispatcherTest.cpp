/*
 * Checks to whom and in which order the dispatcher hands touches and keys. The fixture hangs
 * listeners on nodes of the scene, and their handlers write into one shared log that takeLog()
 * empties. Tests send input through tap() and touch(), or queue it and run frame() to have it
 * delivered, and then compare the log or counters and strings of their own. The order of the
 * entries matters as much as their number.
 */
#include "Engine/Input/InputDispatcher.h"
#include "Engine/Input/Touch.h"
#include "Engine/Scene/Menu.h"
#include "Tests/Support/Stage.h"

using namespace engine;

namespace {

class InputDispatcherTest : public Stage {
protected:
    Node* addNode(int z = 0, Node* parent = nullptr) {
        Node* node = Node::create();
        (parent ? parent : m_scene.get())->addChild(node, z);
        return node;
    }

    // Writes every call into the log, as "name phase" with the number of fingers when there are more.
    InputDispatcher::ListenerId listenToAll(Node* node, const std::string& name) {
        // Builds one handler per phase. The name is copied into it, since the caller's string may
        // be gone by the time input arrives.
        const auto write = [this, name](const char* phase) {
            return [this, name, phase](const std::vector<Touch*>& touches) {
                m_log.push_back(name + phase + (touches.size() > 1 ? std::to_string(touches.size()) : ""));
            };
        };
        return m_input.add(
            node, AllTouchesListener{write(" began"), write(" moved"), write(" ended"), write(" cancelled")});
    }

    InputDispatcher::ListenerId take(Node* node, const std::string& name, bool takes = true) {
        const auto write = [this, name](const char* phase) {
            return [this, name, phase](Touch*) { m_log.push_back(name + phase); };
        };
        // The answer decides whether the listener claims the finger. With false the touch goes on
        // to those below, so that a test can see the whole order.
        const auto began = [this, name, takes](Touch*) {
            m_log.push_back(name + " began");
            return takes;
        };
        return m_input.add(node,
                           OneTouchListener{began, write(" moved"), write(" ended"), write(" cancelled")});
    }

    using Log = std::vector<std::string>;
    Log takeLog() { return std::exchange(m_log, {}); }

    InputDispatcher& m_input = m_director.getInputDispatcher();
    Log m_log;
};

}  // namespace

// A button over a touch area over the game layer.
TEST_F(InputDispatcherTest, MenuTakesTouchesFromEverybodyElse) {
    listenToAll(addNode(2), "game");
    listenToAll(addNode(3), "area");
    int clicks = 0;
    MenuItem* button = MenuItem::create([&](MenuItem*) { ++clicks; });
    button->setContentSize({40, 20});
    Menu* menu = Menu::create({button});
    m_scene->addChild(menu, 4);

    tap({285, 160});
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(takeLog(), Log());

    // This point misses the button, so the menu lets the touch through, and z 3 hears each phase
    // before z 2.
    tap({285, 200});
    EXPECT_EQ(takeLog(), Log({"area began", "game began", "area ended", "game ended"}));

    menu->setEnabled(false);
    tap({285, 160});
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(takeLog().size(), 4u);
}

TEST_F(InputDispatcherTest, TopmostDrawnNodeComesFirst) {
    Node* parent = addNode(1);
    take(addNode(0, parent), "child", false);
    take(parent, "parent", false);
    take(addNode(-1, parent), "behind the parent", false);
    take(addNode(1), "later", false);
    Node* raised = addNode(0);
    take(raised, "raised", false);
    // Z 2 puts it over parent and later, which share z 1 and go by arrival. Touches run against
    // the drawing order: the child at z 0 comes before its parent, the one at z -1 after it.
    raised->setLocalZOrder(2);

    touch(Phase::Began, {1, 1});
    EXPECT_EQ(takeLog(),
              Log({"raised began", "later began", "child began", "parent began", "behind the parent began"}));
}

TEST_F(InputDispatcherTest, FingersThatLandTogetherComeInOneCall) {
    listenToAll(addNode(), "all");
    m_input.queueTouches(Phase::Began, {{7, {1, 1}}, {8, {2, 2}}});
    m_input.queueTouches(Phase::Ended, {{8, {2, 2}}});
    frame();
    EXPECT_EQ(takeLog(), Log({"all began2", "all ended"}));
}

// A mouse tells its way a thousand times a second.
TEST_F(InputDispatcherTest, OfAFingersMovesInARowOnlyTheLastCounts) {
    const auto write = [this](const char* phase) {
        return [this, phase](const std::vector<Touch*>& touches) {
            m_log.push_back(std::to_string(touches[0]->getId()) + phase +
                            std::to_string(int(touches[0]->getLocation().x)));
        };
    };
    m_input.add(m_scene, AllTouchesListener{write(" began "), write(" moved "), write(" ended "), nullptr});
    const struct {
        Phase phase;
        int finger;
        float x;
    } events[] = {
        {Phase::Began, 1, 10}, {Phase::Moved, 1, 11}, {Phase::Moved, 1, 12}, {Phase::Began, 2, 20},
        {Phase::Moved, 1, 13}, {Phase::Moved, 2, 21}, {Phase::Moved, 1, 14}, {Phase::Moved, 2, 22},
        {Phase::Ended, 1, 14}, {Phase::Moved, 2, 23}, {Phase::Moved, 2, 24},
    };
    // One frame delivers the whole queue. A began or ended closes a run of moves, and within a run
    // each finger keeps its last place: 13 and 21 give way to 14 and 22, while 12 survives because
    // finger 2 landed after it.
    for (const auto& event : events) m_input.queueTouches(event.phase, {{event.finger, {event.x, 0}}});
    frame();
    EXPECT_EQ(takeLog(), Log({"1 began 10", "1 moved 12", "2 began 20", "1 moved 14", "2 moved 22",
                              "1 ended 14", "2 moved 24"}));
}

TEST_F(InputDispatcherTest, EveryWayToLoseATouchCancelsItOnce) {
    const struct {
        const char* name;
        std::function<void(Node*, InputDispatcher::ListenerId)> lose;
    } cases[] = {
        {"switched off", [&](Node*, auto id) { m_input.setEnabled(id, false); }},
        {"removed", [&](Node*, auto id) { m_input.remove(id); }},
        {"off stage", [](Node* node, auto) { node->removeFromParent(false); }},
        {"transition", [&](Node*, auto) { m_director.pushScene(Scene::create(), 0.1f); }},
    };
    // The transition has to stay last, because it brings in another scene and nothing here goes
    // back to the old one.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const RefPtr<Node> node(addNode());
        const auto id = listenToAll(node, "all");
        touch(Phase::Began, {1, 1});
        c.lose(node, id);
        frame(2);
        // The finger is still down, but the listener has had its cancel and must hear neither the
        // move nor the lift.
        touch(Phase::Moved, {2, 2});
        touch(Phase::Ended, {2, 2});
        EXPECT_EQ(takeLog(), Log({"all began", "all cancelled"}));
        node->removeFromParent();
    }
}

TEST_F(InputDispatcherTest, NothingReachesASceneDuringATransition) {
    listenToAll(addNode(), "old");
    auto* next = Scene::create();
    listenToAll(addNode(0, next), "new");
    int keys = 0;
    m_input.add(next, KeyListener{[&](KeyCode) { ++keys; }, [&](KeyCode) { ++keys; }});
    m_director.pushScene(next, 0.1f);
    frame(2);
    ASSERT_TRUE(m_director.isTransitionRunning());

    // Neither scene may see these. As the presses are not delivered, their releases after the
    // transition must not be either.
    tap({1, 1});
    touch(Phase::Began, {1, 1});
    m_input.queueKey(KeyCode::Back, true);
    frame(10);
    ASSERT_FALSE(m_director.isTransitionRunning());
    // The finger that landed and the key that was pressed meanwhile go up now.
    touch(Phase::Ended, {1, 1});
    m_input.queueKey(KeyCode::Back, false);
    frame();
    EXPECT_EQ(takeLog(), Log());
    EXPECT_EQ(keys, 0);
}

TEST_F(InputDispatcherTest, HandlersMayRemoveAnything) {
    const RefPtr<Node> other(addNode(1));
    listenToAll(other, "other");
    Node* node = addNode(2);
    // Declared ahead of the listener, because the handler holds it by reference and reads the id
    // that add() returns later.
    InputDispatcher::ListenerId own = 0;
    own = m_input.add(node, AllTouchesListener{[&](const auto&) {
                                                   m_log.push_back("own began");
                                                   m_input.remove(own);
                                                   node->removeFromParent();
                                                   // This node's listener is next in line for the same
                                                   // touch, so the dispatcher must notice during the
                                                   // delivery that it is gone. It had no began and
                                                   // therefore gets no cancel.
                                                   other->removeFromParent();
                                               },
                                               nullptr, nullptr, nullptr});
    tap({1, 1});
    EXPECT_EQ(takeLog(), Log({"own began"}));
}

TEST_F(InputDispatcherTest, TouchKeepsItsIdAndItsStart) {
    std::vector<int> ids;
    Vec2 start, local;
    Node* node = addNode();
    node->setPosition({10, 0});
    m_input.add(node, AllTouchesListener{nullptr, nullptr,
                                         [&](const std::vector<Touch*>& touches) {
                                             ids.push_back(touches[0]->getId());
                                             start = touches[0]->getStartLocation();
                                             local = touches[0]->getLocationIn(node);
                                         },
                                         nullptr});
    // Ids count the landings from 1 and are not the finger numbers: finger 0 gets 1 and finger 1
    // gets 2.
    touch(Phase::Began, {5, 5}, 0);
    touch(Phase::Began, {6, 6}, 1);
    touch(Phase::Moved, {30, 5}, 0);
    touch(Phase::Ended, {40, 5}, 0);
    // Checked before the second finger lifts, since that call overwrites both values. The start
    // stays at the landing point despite the move, and x 40 in a node at x 10 gives 30.
    EXPECT_EQ(start, Vec2(5, 5));
    EXPECT_EQ(local, Vec2(30, 5));
    touch(Phase::Ended, {6, 6}, 1);
    EXPECT_EQ(ids, std::vector<int>({1, 2}));
}

TEST_F(InputDispatcherTest, KeysReachEveryListenerWithoutRepeats) {
    std::string keys;
    for (const char* name : {"a", "b"}) {
        m_input.add(addNode(), KeyListener{[&keys, name](KeyCode) { keys += name; },
                                           [&keys, name](KeyCode) { keys += std::string("-") + name; }});
    }
    // Three presses without a release count as one, and b hears it first because its node was
    // added later. Up was not pressed, so its release is dropped.
    for (int i = 0; i < 3; ++i) m_input.queueKey(KeyCode::Space, true);
    m_input.queueKey(KeyCode::Space, false);
    m_input.queueKey(KeyCode::Up, false);
    frame();
    EXPECT_EQ(keys, "ba-b-a");
}
