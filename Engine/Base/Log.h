#pragma once

#include <functional>
#include <string>

namespace engine {

// One line to the log, printf style, without a line feed.
void log(const char* format, ...) __attribute__((format(printf, 1, 2)));

// The same, but every text is written only the first time. For what is missing and would be asked for in
// every frame.
void logOnce(const char* format, ...) __attribute__((format(printf, 1, 2)));

// Notes that something did not hold, with the function's name, and goes on.
void logAssertion(const char* function, const char* what);

// Receives every line in place of standard error (tests). Null restores it.
void setLogSink(std::function<void(const std::string&)> sink);

}  // namespace engine
