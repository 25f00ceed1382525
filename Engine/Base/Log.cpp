/*
 * Formats lines printf style and hands each to a replaceable sink or, without one, to standard
 * error. The sink and the set of lines already written share one mutex, which is not held while a
 * line is delivered.
 */
#include "Engine/Base/Log.h"

#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <unordered_set>

namespace engine {

namespace {

struct State {
    std::mutex mutex;  // Answers from other threads are logged too.
    std::function<void(const std::string&)> sink;
    std::unordered_set<std::string> written;
};

State& getState() {
    static auto* state = new State();  // Static destructors of the game still log.
    return *state;
}

std::string print(const char* format, va_list arguments) {
    va_list copy;
    // The first pass only measures, but it uses up its argument list, so it gets a copy.
    va_copy(copy, arguments);
    const int length = std::vsnprintf(nullptr, 0, format, copy);
    va_end(copy);
    // A negative length means a formatting error and gives an empty line.
    std::string line(length > 0 ? length : 0, '\0');
    std::vsnprintf(line.data(), line.size() + 1, format, arguments);
    return line;
}

void write(const std::string& line) {
    // A copy is called outside the lock, so a sink may itself log or set another sink without a
    // deadlock.
    std::function<void(const std::string&)> sink;
    {
        const std::lock_guard lock(getState().mutex);
        sink = getState().sink;
    }
    if (sink) {
        sink(line);
    } else {
        std::fprintf(stderr, "%s\n", line.c_str());
    }
}

}  // namespace

void log(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const std::string line = print(format, arguments);
    va_end(arguments);
    write(line);
}

void logOnce(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const std::string line = print(format, arguments);
    va_end(arguments);
    {
        const std::lock_guard lock(getState().mutex);
        // Compares the finished text: the same format with other arguments is written again.
        if (!getState().written.insert(line).second) return;
    }
    write(line);
}

void logAssertion(const char* function, const char* what) {
    log("%s: does not hold: %s", function, what);
}

void setLogSink(std::function<void(const std::string&)> sink) {
    const std::lock_guard lock(getState().mutex);
    getState().sink = std::move(sink);
}

}  // namespace engine
