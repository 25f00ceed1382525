#pragma once

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <vector>

#include "Engine/Base/Counted.h"
#include "Engine/Base/Geometry.h"

namespace engine {

class FrameAnimation;
class Node;

// Something that changes a node over time.
//
// Start values are read when the action starts. The first step after that shows progress 0, whatever time it
// is given. Time that is left over when a part of a sequence or a round of a repeat ends goes into the next
// one, in the same step. Callbacks may stop actions, start others, remove the node or release the whole
// scene. An action object can be kept and run again; a start resets all its state.
class Action : public Counted {
public:
    int getTag() const { return m_tag; }
    void setTag(int tag) { m_tag = tag; }
    Node* getTarget() const { return m_target; }

    // Seconds of one pass; infinite for what never ends.
    virtual float getDuration() const = 0;
    virtual bool isDone() const = 0;

    // Steps a running action from outside, on or off stage. A first step that is still missing is made up
    // for, so the action really moves on by this time.
    void advance(float seconds);

    // --- For actions that hold others, and for the runner ---

    virtual void start(Node* target);
    // Uses up to dt seconds and answers what is left over (0 while it goes on).
    virtual float step(float dt) = 0;
    virtual void stop();
    // Another number after each start and stop. Who starts an action anew takes it from whoever runs it.
    unsigned getRun() const { return m_run; }

protected:
    Node* m_target = nullptr;
    bool m_firstStep = true;

private:
    int m_tag = -1;
    unsigned m_run = 0;
};

// --- Changes over a time. A duration of 0 sets the end value in the first step after the initial one. ---

Action* moveTo(float seconds, const Vec2& position);
// Relative to wherever others put the node between the steps.
Action* moveBy(float seconds, const Vec2& distance);
Action* scaleTo(float seconds, float scale);
Action* scaleTo(float seconds, float scaleX, float scaleY);
Action* rotateTo(float seconds, float degrees);
// Writes the start angle and its share: of two endless ones the later wins.
Action* rotateBy(float seconds, float degrees);
Action* skewBy(float seconds, float degreesX, float degreesY);
Action* fadeTo(float seconds, uint8_t opacity);
Action* fadeIn(float seconds);
Action* fadeOut(float seconds);
Action* delay(float seconds);
// Shows the frames of an animation on a sprite.
Action* animate(FrameAnimation* animation);

// --- Without time ---

Action* call(std::function<void()> function);
Action* callNode(std::function<void(Node*)> function);
Action* hide();
Action* show();

// --- Groups ---

Action* sequence(const std::vector<Action*>& parts);
Action* sequence(std::initializer_list<Action*> parts);
// Lasts as long as its longest part.
Action* together(const std::vector<Action*>& parts);
Action* together(std::initializer_list<Action*> parts);
Action* repeat(Action* action, int times);
Action* repeatForever(Action* action);

// --- Curves: the same change at another pace (Engine/Actions/Easing.h). They take an action of a fixed time.
// ---

Action* easeIn(Action* action, float rate);
Action* easeOut(Action* action, float rate);
Action* easeSineIn(Action* action);
Action* easeSineOut(Action* action);
Action* easeSineInOut(Action* action);
Action* easeExponentialIn(Action* action);
Action* easeExponentialOut(Action* action);
Action* easeBackOut(Action* action);
Action* easeElasticOut(Action* action, float period = 0.75f);
Action* easeBounceOut(Action* action);

}  // namespace engine
