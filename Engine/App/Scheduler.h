#pragma once

#include <functional>
#include <memory>
#include <string>

namespace engine {

class Node;

// Calls the per-frame updates and callbacks of nodes on stage. Nodes offer it through their own operations;
// nobody else needs to call it.
//
// While it walks, anything may be scheduled, cancelled or removed: what has been cancelled or has left the
// stage is not called any more in that frame, what was added starts in the next.
class Scheduler {
public:
    Scheduler();
    ~Scheduler();

    void scheduleUpdate(Node* node, int priority);
    void unscheduleUpdate(Node* node);
    void schedule(Node* node, const std::string& key, std::function<void(float)> callback, float interval,
                  float delay, bool once);
    void unschedule(Node* node, const std::string& key);
    bool isScheduled(const Node* node, const std::string& key) const;
    void unscheduleAll(Node* node);

    // Settles who takes part in the coming step: who is on stage now. The director calls it at the start of
    // a frame; without it, step() does.
    void prepare();
    // All updates by priority, then all callbacks.
    void step(float dt);

private:
    struct State;
    std::unique_ptr<State> m_state;
};

}  // namespace engine
