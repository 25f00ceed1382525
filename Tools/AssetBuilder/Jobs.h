#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace assets {

// One step of the build: what it writes and everything that it depends on.
struct Job {
    std::string name;
    std::vector<std::string> outputs;  // paths
    uint64_t inputs = 0;               // hash of all that it reads
    std::function<void()> run;
};

uint64_t hashOf(const std::string& text, uint64_t seed = 14695981039346656037ull);

// Runs on all cores the jobs whose inputs have changed since the last run or whose outputs are gone.
// What was done is remembered in the state file;
// without one all run. Prints the faults and gives their number.
int runJobs(const std::vector<Job>& jobs, const std::string& stateFile);

}  // namespace assets
