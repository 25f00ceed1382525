#pragma once

#include <memory>

namespace engine {

class Action;
class Node;

// Steps the actions of all nodes on stage, in order of start. Nodes offer it through their own operations.
class ActionRunner {
public:
    ActionRunner();
    ~ActionRunner();

    void add(Node* node, Action* action);
    void remove(Node* node, Action* action);
    void removeByTag(Node* node, int tag);
    void removeAll(Node* node);
    Action* find(const Node* node, int tag) const;
    int count(const Node* node) const;

    void step(float dt);

private:
    struct State;
    std::unique_ptr<State> m_state;
};

}  // namespace engine
