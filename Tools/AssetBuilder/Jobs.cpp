/*
 * Runs the jobs whose inputs changed or whose outputs are missing, spread over several threads. A
 * state file remembers the input hash of each successful job by name, so names must be unique.
 * Jobs start in list order but overlap, so none may rely on another's result.
 */
#include "Tools/AssetBuilder/Jobs.h"

#include <atomic>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <map>
#include <mutex>
#include <sstream>
#include <thread>

#include "Tools/AssetBuilder/List.h"

namespace assets {

// The result can seed the next call: hashing "b" with the hash of "a" equals hashing "ab".
uint64_t hashOf(const std::string& text, uint64_t seed) {
    for (unsigned char c : text) seed = (seed ^ c) * 1099511628211ull;
    return seed;
}

int runJobs(const std::vector<Job>& jobs, const std::string& stateFile) {
    std::map<std::string, std::string> done;
    for (const auto& line : split(stateFile.empty() ? "" : readText(stateFile), '\n')) {
        const auto tab = line.find('\t');
        if (tab != std::string::npos) done[line.substr(tab + 1)] = line.substr(0, tab);
    }
    std::vector<const Job*> open;
    for (const auto& job : jobs) {
        // An unknown job gets an empty entry here, which never equals a number, so it runs.
        bool fresh = done[job.name] == std::to_string(job.inputs);
        for (const auto& output : job.outputs) fresh = fresh && std::filesystem::exists(output);
        if (!fresh) open.push_back(&job);
    }
    if (open.empty()) return 0;

    std::atomic<size_t> next{0};
    std::atomic<int> failures{0};
    std::mutex mutex;
    const bool times = std::getenv("ASSETS_TIMES");
    const auto work = [&] {
        // The atomic counter hands each index to one thread.
        for (size_t i; (i = next++) < open.size();) {
            const Job& job = *open[i];
            const auto start = std::chrono::steady_clock::now();
            std::string fault;
            try {
                job.run();
            } catch (const std::exception& e) {
                fault = e.what();
            }
            const std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
            std::lock_guard lock(mutex);
            // An empty hash keeps a failed job out of the state file, so the next run tries it
            // again.
            done[job.name] = fault.empty() ? std::to_string(job.inputs) : "";
            if (times) std::cerr << job.name << ": " << seconds.count() << " s\n";
            if (fault.empty()) continue;
            std::cerr << job.name << ": " << fault << "\n";
            ++failures;
        }
    };
    std::vector<std::thread> threads;
    // hardware_concurrency may return 0 when the number is unknown.
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        threads.emplace_back(work);
    for (auto& thread : threads) thread.join();

    if (stateFile.empty()) return failures;
    std::ostringstream state;
    for (const auto& job : jobs)
        if (!done[job.name].empty()) state << done[job.name] << '\t' << job.name << '\n';
    writeFile(stateFile, state.str());
    return failures;
}

}  // namespace assets
