/*
 * Changes nodes over time, runs callbacks and joins such actions into groups. A factory function
 * builds an action, start binds it to a node, and step takes in seconds and answers those it did
 * not use. Groups hand that rest from one part to the next. A callback may stop or restart the
 * very action that runs it, so start and stop count up a run number, which Interruption and Part
 * compare with the one they noted. No step may come before start, because steps use the target
 * unchecked.
 */
#include "Engine/Actions/Action.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Engine/Actions/Easing.h"
#include "Engine/Base/Log.h"
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/Node.h"
#include "Engine/Scene/Sprite.h"

namespace engine {

// What a callback inside a step has done to the action that runs it.
class Interruption {
public:
    // Must be made before the first callback can run, while the action still has a target.
    // Afterwards ask isOver before isHeld: a stopped action has no target left to ask.
    explicit Interruption(const Action& action)
        : m_action(action), m_run(action.getRun()), m_held(action.getTarget()->isHeld()) {}

    // Stopped, or stopped and started anew: the present step has nothing more to do.
    bool isOver() const { return m_action.getRun() != m_run; }
    // The node has been put on hold. What takes no time goes on, the time that is left does not count.
    bool isHeld() const { return !m_held && m_action.getTarget()->isHeld(); }

private:
    const Action& m_action;
    const unsigned m_run;
    // A node that was on hold before the step began does not count as newly held, so stepping it
    // by hand still moves it on.
    const bool m_held;
};

// The new number tells whoever started this action before that it is no longer theirs. Overrides
// call this first and then reset their own state.
void Action::start(Node* target) {
    ++m_run;
    m_target = target;
    m_firstStep = true;
}

void Action::stop() {
    ++m_run;
    m_target = nullptr;
}

// On a fresh action of one second, advance(0.5f) shows progress 0 and then 0.5. Without the extra
// step(0) the half second would be lost, as a first step drops its time.
void Action::advance(float seconds) {
    if (!m_target) return;
    // A callback may give up the last reference to the action or its node. Both are still needed
    // until the second step is through.
    const RefPtr<Action> keep(this);
    const RefPtr<Node> keepTarget(m_target);
    const Interruption interruption(*this);
    if (m_firstStep) step(0);
    // A call has already run in step(0) and is done by now, so it does not run twice.
    if (!interruption.isOver() && !isDone()) step(seconds);
}

namespace {

// Sums of frame times miss a duration by less than this many seconds.
constexpr float Tolerance = 1e-5f;

// An action inside another one. Stopped or started anew from outside, it is over for the one that holds it.
class Part {
public:
    explicit Part(Action* action) : m_action(action) {}

    Action* operator->() const { return m_action; }
    bool isOver() const { return !isOwn() || m_action->isDone(); }
    // The number is noted after the start, since the start itself raises it.
    void start(Node* target) {
        m_action->start(target);
        m_run = m_action->getRun();
    }
    // Once somebody else has started the action it is theirs, and stopping it here would end their
    // run.
    void stop() {
        if (isOwn()) m_action->stop();
    }
    bool isOwn() const { return m_action->getRun() == m_run; }

private:
    RefPtr<Action> m_action;
    unsigned m_run = 0;
};

// --- Changes over a time ---

class Timed : public Action {
public:
    // A negative duration counts as 0.
    explicit Timed(float duration) : m_duration(std::max(duration, 0.0f)) {}

    float getDuration() const override { return m_duration; }
    bool isDone() const override { return m_done; }

    // begin comes last because it may rely on the target and on a reset clock.
    void start(Node* target) override {
        Action::start(target);
        m_elapsed = 0;
        m_done = false;
        begin(*target);
    }

    // With a duration of 1 and 0.9 already elapsed, a step of 0.25 shows the end and answers 0.15.
    float step(float dt) override {
        if (m_done) return dt;
        Node& target = *m_target;
        // The first step uses up whatever time it is given, so a long frame right after the start
        // does not make the change jump.
        if (std::exchange(m_firstStep, false)) {
            show(target, 0);
            return 0;
        }
        m_elapsed += dt;
        // A step without time does not end an action that has a length, not even within the
        // tolerance; hence the min, which keeps the share at 1 or below. A duration of 0 skips
        // this branch, and with it the division.
        if (m_duration > 0 && (dt <= 0 || m_elapsed + Tolerance < m_duration)) {
            show(target, std::min(m_elapsed / m_duration, 1.0f));
            return 0;
        }
        // Set before show, because an eased group may run callbacks there. One that restarts this
        // action sets m_done back to false, and that must last.
        m_done = true;
        show(target, 1);
        // An end reached through the tolerance lies slightly before the full duration, and the
        // rest must not be negative.
        return std::max(m_elapsed - m_duration, 0.0f);
    }

    // Reads the start values.
    virtual void begin(Node& target) = 0;
    // The share is 0 at the start and exactly 1 at the end; some curves go beyond both.
    virtual void show(Node& target, float share) = 0;

private:
    const float m_duration;
    float m_elapsed = 0;
    bool m_done = false;
};

// Remembers where it last left the node and takes any difference found later as a shift of the
// whole way. On a move from 0 to 100, someone pushes the node from 50 to 70: the way becomes 20 to
// 120, and a share of 0.75 gives 95. This holds for moveTo as well, so its end can shift.
class Move : public Timed {
public:
    Move(float duration, const Vec2& value, bool relative)
        : Timed(duration), m_value(value), m_relative(relative) {}

    void begin(Node& target) override {
        m_start = m_last = target.getPosition();
        m_end = m_relative ? m_start + m_value : m_value;
    }

    void show(Node& target, float share) override {
        // Whoever has moved the node since the last step has moved the whole way with it.
        if (const Vec2 shift = target.getPosition() - m_last; shift != Vec2()) {
            m_start += shift;
            m_end += shift;
        }
        // The end is written as it is, since interpolating could miss it by a rounding error.
        target.setPosition(share == 1 ? m_end : m_start.lerp(m_end, share));
        // Read back instead of copied, so a value the node stores differently is not taken for a
        // push by others.
        m_last = target.getPosition();
    }

private:
    const Vec2 m_value;
    const bool m_relative;
    Vec2 m_start, m_end, m_last;
};

// A change that writes one or two numbers of its node, whatever others have written meanwhile.
class Change : public Timed {
public:
    using Read = Vec2 (*)(const Node&);
    using Write = void (*)(Node&, const Vec2&);

    // Read and Write are plain function pointers, so lambdas passed here cannot capture anything.
    // Properties with a single number use x and leave y at 0.
    Change(float duration, const Vec2& value, bool relative, Read read, Write write)
        : Timed(duration), m_value(value), m_relative(relative), m_read(read), m_write(write) {}

    void begin(Node& target) override {
        m_start = m_read(target);
        m_end = m_relative ? m_start + m_value : m_value;
    }

    void show(Node& target, float share) override {
        m_write(target, share == 1 ? m_end : m_start.lerp(m_end, share));
    }

private:
    const Vec2 m_value;
    const bool m_relative;
    const Read m_read;
    const Write m_write;
    Vec2 m_start, m_end;
};

// Only the clock of Timed matters here; a sequence waits until it has run out.
class Delay : public Timed {
public:
    using Timed::Timed;
    void begin(Node&) override {}
    void show(Node&, float) override {}
};

class Animate : public Timed {
public:
    // The length is fixed here, while show reads the frames and loops anew. Frames added later
    // would have to share the same time.
    explicit Animate(FrameAnimation* animation)
        : Timed(animation->getDelayPerFrame() * animation->getFrames().size() * getLoops(*animation)),
          m_animation(animation) {}

    // On a node that is not a sprite nothing is shown, but the time passes all the same. The -1
    // matches no index, so the first show sets a frame.
    void begin(Node& target) override {
        auto* sprite = dynamic_cast<Sprite*>(&target);
        m_original = sprite && m_animation->isRestoreFirstFrame() ? sprite->getSpriteFrame() : nullptr;
        m_shown = -1;
    }

    void show(Node& target, float share) override {
        auto* sprite = dynamic_cast<Sprite*>(&target);
        const auto& frames = m_animation->getFrames();
        if (!sprite || frames.empty()) return;
        const int count = int(frames.size()) * getLoops(*m_animation);
        // Four frames in two loops give a count of 8. A share of 0.625 leads to index 5, which is
        // frame 1 in the second loop. The small addition catches products just below a whole
        // number; the clamp keeps share 1 on the last frame and catches curves that leave the
        // range.
        const int index = std::clamp(int(share * count + 0.001f), 0, count - 1);
        // The frame is set only when the index changes, so one set by others stays until then.
        if (index != std::exchange(m_shown, index)) sprite->setSpriteFrame(frames[index % frames.size()]);
        if (share == 1 && m_original) sprite->setSpriteFrame(m_original);
    }

private:
    // Zero or negative loops play once.
    static int getLoops(const FrameAnimation& animation) { return std::max(animation.getLoops(), 1); }

    const RefPtr<FrameAnimation> m_animation;
    RefPtr<SpriteFrame> m_original;
    int m_shown = -1;
};

// The same change at another pace.
class Ease : public Timed {
public:
    using Curve = std::function<float(float)>;

    // Needs an action with a finite duration, which the ease function checks. An Ease is itself
    // Timed, so eases can be nested: the outer curve is applied first and its result goes into the
    // inner one.
    Ease(Action* action, Curve curve)
        : Timed(action->getDuration()),
          m_action(action),
          m_single(dynamic_cast<Timed*>(action)),
          m_curve(std::move(curve)) {}

    // Starting the inner action makes it read its own start values.
    void begin(Node& target) override {
        m_action.start(&target);
        m_passed = 0;
    }

    void stop() override {
        Timed::stop();
        m_action.stop();
    }

    void show(Node& target, float share) override {
        // A single change can show any share directly, even backwards or beyond its end. Its own
        // clock is not used.
        if (m_single) {
            m_single->show(target, m_curve(share));
            return;
        }
        // A group can only go on, not back.
        const float until = m_curve(share) * getDuration(), dt = until - m_passed;
        // Where the curve turns back the group waits until it passes its furthest point again.
        // Share 0 has to get through although dt is 0, since the group needs its first step to
        // show progress 0.
        if (share > 0 && dt <= 0) return;
        // Stored before the step, so a callback that restarts this action keeps its reset to 0.
        m_passed = until;
        if (!m_action.isOver()) m_action->step(share == 1 ? dt + 1 : dt);  // Sums of steps fall short.
    }

private:
    Part m_action;
    Timed* const m_single;
    const Curve m_curve;
    float m_passed = 0;
};

// --- Without time ---

class Call : public Action {
public:
    explicit Call(std::function<void(Node*)> function) : m_function(std::move(function)) {}

    float getDuration() const override { return 0; }
    bool isDone() const override { return m_done; }

    void start(Node* target) override {
        Action::start(target);
        m_done = false;
    }

    // Answers dt untouched, because a call takes no time, not even in its first step.
    float step(float dt) override {
        if (m_done) return dt;
        // Marked as done before the function runs: stepping this action from inside it does not
        // call it again, and a restart from there is not overwritten afterwards.
        m_done = true;
        m_firstStep = false;
        if (m_function) m_function(m_target);
        return dt;
    }

private:
    const std::function<void(Node*)> m_function;
    bool m_done = false;
};

// --- Groups. Each part shows its progress 0 in a step of its own. ---

class Sequence : public Action {
public:
    explicit Sequence(std::vector<Part> parts) : m_parts(std::move(parts)) {}

    // Infinite as soon as one part is.
    float getDuration() const override {
        float sum = 0;
        for (const auto& part : m_parts) sum += part->getDuration();
        return sum;
    }
    // A call inside may have stepped this sequence by hand, even to its end.
    bool isDone() const override { return m_index >= m_parts.size(); }

    // Only the first part starts now. The others start when their turn comes and so read the
    // values that earlier parts have left behind. Without parts the sequence is done at once.
    void start(Node* target) override {
        Action::start(target);
        m_index = 0;
        if (!m_parts.empty()) m_parts[0].start(target);
    }

    void stop() override {
        Action::stop();
        for (Part& part : m_parts) part.stop();
    }

    // With 0.2 seconds left in a delay, a step of 0.3 ends it and gets 0.1 back. The next part
    // starts, shows progress 0 and receives that 0.1 in the next turn of the loop.
    float step(float dt) override {
        const Interruption interruption(*this);
        // Calls at the beginning take no time: what follows them must not get this step's either.
        const bool first = std::exchange(m_firstStep, false);
        if (first) dt = 0;
        while (!isDone()) {
            const Part& part = m_parts[m_index];
            // A part already finished or taken away is passed over and uses no time.
            if (!part.isOver()) dt = part->step(dt);
            if (interruption.isOver()) return 0;
            // With dt at 0 calls that follow still run, while changes with a length stay where
            // they are.
            if (interruption.isHeld()) dt = 0;
            if (!part.isOver()) return 0;
            if (++m_index >= m_parts.size()) break;

            Part& next = m_parts[m_index];
            next.start(m_target);
            // Uses up the first step, which would otherwise swallow the time that is left over.
            next->step(0);
            if (interruption.isOver()) return 0;
            if (interruption.isHeld()) dt = 0;
            // Going round again would give this part a second step at once, and a change with
            // duration 0 would already jump to its end.
            if (first && !next.isOver()) return 0;
        }
        return dt;
    }

private:
    std::vector<Part> m_parts;
    size_t m_index = 0;
};

class Together : public Action {
public:
    explicit Together(std::vector<Part> parts) : m_parts(std::move(parts)) {}

    float getDuration() const override {
        float longest = 0;
        for (const auto& part : m_parts) longest = std::max(longest, part->getDuration());
        return longest;
    }
    // Parts taken away count as over and do not hold up the rest. An empty group is done at once.
    bool isDone() const override {
        return std::all_of(m_parts.begin(), m_parts.end(), [](const Part& part) { return part.isOver(); });
    }

    void start(Node* target) override {
        Action::start(target);
        // An action listed twice runs only for its last place: the second start takes it from the
        // earlier part.
        for (Part& part : m_parts) part.start(target);
    }

    void stop() override {
        Action::stop();
        for (Part& part : m_parts) part.stop();
    }

    float step(float dt) override {
        const Interruption interruption(*this);
        m_firstStep = false;
        float left = dt;
        for (const Part& part : m_parts) {
            if (part.isOver()) continue;
            // All parts get the same time, and the one that ends last decides what is left: rests
            // of 0.4 and 0.1 give 0.1. Parts that ended in earlier steps are not asked.
            left = std::min(left, part->step(dt));
            if (interruption.isOver()) return 0;
        }
        return isDone() && !interruption.isHeld() ? left : 0;
    }

private:
    std::vector<Part> m_parts;
};

class Repeat : public Action {
public:
    static constexpr int Forever = -1;

    Repeat(Action* action, int times) : m_action(action), m_times(times) {}

    float getDuration() const override {
        if (m_times == Forever) return std::numeric_limits<float>::infinity();
        // The case of 0 is kept apart because 0 times an infinite duration is not a number.
        return m_times == 0 ? 0 : m_action->getDuration() * m_times;
    }
    // An action that was taken away does not come back for the next round.
    bool isDone() const override { return (m_times != Forever && m_round >= m_times) || !m_action.isOwn(); }

    void start(Node* target) override {
        Action::start(target);
        m_round = 0;
        m_waiting = false;
        m_action.start(target);
    }

    void stop() override {
        Action::stop();
        m_action.stop();
    }

    // Time left from one round goes into the next: with 0.2 seconds to go, a step of 0.3 gives the
    // new round 0.1.
    float step(float dt) override {
        const Interruption interruption(*this);
        m_firstStep = false;
        // The last round had no length, so its successor was put off until this step. An endless
        // repeat of a call thus calls once per step.
        if (std::exchange(m_waiting, false)) {
            beginRound();
            if (interruption.isOver()) return 0;
        }
        while (!isDone()) {
            if (!m_action.isOver()) dt = m_action->step(dt);
            if (interruption.isOver()) return 0;
            if (interruption.isHeld()) dt = 0;
            if (!m_action.isOver()) return 0;
            if (isDone()) break;
            // Endless repeats do not count their rounds, so the counter cannot overflow.
            if (m_times != Forever && ++m_round >= m_times) break;
            // A round without a length would go on for ever in this one step.
            if (m_action->getDuration() <= 0) {
                m_waiting = true;
                return 0;
            }
            beginRound();
            if (interruption.isOver()) return 0;
            if (interruption.isHeld()) dt = 0;
        }
        return dt;
    }

private:
    // The restart reads the start values again, so a repeated moveBy goes on from where the last
    // round ended. The step(0) uses up the first step, which would drop the time left over.
    void beginRound() {
        m_action.start(m_target);
        m_action->step(0);
    }

    Part m_action;
    const int m_times;
    int m_round = 0;
    bool m_waiting = false;
};

// The release is left to releaseLater, so factories can return a plain pointer. Whoever needs the
// action for longer holds it in a RefPtr, as Part does.
template <class T, class... Arguments>
Action* give(Arguments&&... arguments) {
    auto* action = new T(std::forward<Arguments>(arguments)...);
    action->releaseLater();
    return action;
}

// A part that could not be made (an animation that is not there) is left out.
std::vector<Part> keep(const std::vector<Action*>& parts) {
    std::vector<Part> kept;
    for (Action* part : parts) {
        if (part) kept.emplace_back(part);
    }
    return kept;
}

Action* change(float seconds, const Vec2& value, bool relative, Change::Read read, Change::Write write) {
    return give<Change>(seconds, value, relative, read, write);
}

Vec2 readScale(const Node& node) {
    return {node.getScaleX(), node.getScaleY()};
}

Vec2 readRotation(const Node& node) {
    return {node.getRotation(), 0};
}

void writeRotation(Node& node, const Vec2& value) {
    node.setRotation(value.x);
}

// Null is passed on, so a missing animation can go through an ease into a group, which leaves it
// out. An endless action has no share of its duration to bend; it is logged and comes back with
// its own pace.
Action* ease(Action* action, Ease::Curve curve) {
    if (!action) return nullptr;
    if (std::isfinite(action->getDuration())) return give<Ease>(action, std::move(curve));
    logAssertion("ease", "the action ends");
    return action;
}

}  // namespace

Action* moveTo(float seconds, const Vec2& position) {
    return give<Move>(seconds, position, false);
}

Action* moveBy(float seconds, const Vec2& distance) {
    return give<Move>(seconds, distance, true);
}

Action* scaleTo(float seconds, float scale) {
    return change(seconds, {scale, scale}, false, readScale, [](Node& node, const Vec2& value) {
        // From (1, 2) to 3, halfway gives (2, 2.5) and needs both numbers; the end (3, 3) is set
        // as one.
        if (value.x == value.y) {
            node.setScale(value.x);
        } else {
            node.setScale(value.x, value.y);
        }
    });
}

Action* scaleTo(float seconds, float scaleX, float scaleY) {
    return change(seconds, {scaleX, scaleY}, false, readScale,
                  [](Node& node, const Vec2& value) { node.setScale(value.x, value.y); });
}

// Goes straight through the numbers, not the shorter way round: from 350 to 10 it turns back by
// 340 degrees.
Action* rotateTo(float seconds, float degrees) {
    return change(seconds, {degrees, 0}, false, readRotation, writeRotation);
}

Action* rotateBy(float seconds, float degrees) {
    return change(seconds, {degrees, 0}, true, readRotation, writeRotation);
}

Action* skewBy(float seconds, float degreesX, float degreesY) {
    return change(
        seconds, {degreesX, degreesY}, true,
        [](const Node& node) {
            return Vec2{node.getSkewX(), node.getSkewY()};
        },
        [](Node& node, const Vec2& value) {
            node.setSkewX(value.x);
            node.setSkewY(value.y);
        });
}

Action* fadeTo(float seconds, uint8_t opacity) {
    return change(
        seconds, {float(opacity), 0}, false,
        [](const Node& node) {
            return Vec2{float(node.getOpacity()), 0};
        },
        [](Node& node, const Vec2& value) {
            // Some curves go beyond the end. Without the clamp 260 would not fit into eight bits;
            // with it 255 is written. Halfway from 255 to 0, 127.5 is rounded to 128.
            node.setOpacity(uint8_t(std::lround(std::clamp(value.x, 0.0f, 255.0f))));
        });
}

// Starts from the present opacity, so a node that is already opaque shows no change.
Action* fadeIn(float seconds) {
    return fadeTo(seconds, 255);
}

Action* fadeOut(float seconds) {
    return fadeTo(seconds, 0);
}

Action* delay(float seconds) {
    return give<Delay>(seconds);
}

// The check has to come first, as Animate works out its duration from the animation.
Action* animate(FrameAnimation* animation) {
    return animation ? give<Animate>(animation) : nullptr;
}

Action* call(std::function<void()> function) {
    return give<Call>([function = std::move(function)](Node*) {
        // The wrapper itself is never empty, so the check in Call does not notice an empty
        // function inside it.
        if (function) function();
    });
}

Action* callNode(std::function<void(Node*)> function) {
    return give<Call>(std::move(function));
}

Action* hide() {
    return give<Call>([](Node* node) { node->setVisible(false); });
}

Action* show() {
    return give<Call>([](Node* node) { node->setVisible(true); });
}

Action* sequence(const std::vector<Action*>& parts) {
    return give<Sequence>(keep(parts));
}

Action* sequence(std::initializer_list<Action*> parts) {
    return give<Sequence>(keep(parts));
}

Action* together(const std::vector<Action*>& parts) {
    return give<Together>(keep(parts));
}

Action* together(std::initializer_list<Action*> parts) {
    return give<Together>(keep(parts));
}

Action* repeat(Action* action, int times) {
    // Negative counts become 0, which keeps -1 free for Forever.
    return action ? give<Repeat>(action, std::max(times, 0)) : nullptr;
}

// In a sequence, parts behind this one get their turn only if the repeated action is taken away.
Action* repeatForever(Action* action) {
    return action ? give<Repeat>(action, Repeat::Forever) : nullptr;
}

Action* easeIn(Action* action, float rate) {
    // The rate is captured by value because the curve outlives this call.
    return ease(action, [rate](float t) { return easing::powerIn(t, rate); });
}

Action* easeOut(Action* action, float rate) {
    return ease(action, [rate](float t) { return easing::powerOut(t, rate); });
}

Action* easeSineIn(Action* action) {
    return ease(action, easing::sineIn);
}

Action* easeSineOut(Action* action) {
    return ease(action, easing::sineOut);
}

Action* easeSineInOut(Action* action) {
    return ease(action, easing::sineInOut);
}

Action* easeExponentialIn(Action* action) {
    return ease(action, easing::exponentialIn);
}

Action* easeExponentialOut(Action* action) {
    return ease(action, easing::exponentialOut);
}

// Goes past the end and returns. A group cannot return: it gets its whole time early and then
// stays at its end.
Action* easeBackOut(Action* action) {
    return ease(action, easing::backOut);
}

// The curve divides by the period, so it must not be 0.
Action* easeElasticOut(Action* action, float period) {
    return ease(action, [period](float t) { return easing::elasticOut(t, period); });
}

Action* easeBounceOut(Action* action) {
    return ease(action, easing::bounceOut);
}

}  // namespace engine
