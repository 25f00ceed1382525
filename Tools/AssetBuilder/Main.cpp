/*
 * The command line of the asset builder. It picks one of four tasks: build, build and check, draw
 * sheets to look at, or check single map files. Building loads the list and the pictures, turns
 * them into a plan of jobs and runs those. The exit code is 0 when all is well, 1 when there are
 * faults and 2 when the call itself is wrong.
 */
#include <iostream>
#include <set>

#include "Tools/AssetBuilder/Check.h"
#include "Tools/AssetBuilder/Maps/MapCheck.h"
#include "Tools/AssetBuilder/Plan.h"
#include "Tools/AssetBuilder/Strips.h"

using namespace assets;

namespace {

constexpr const char* Usage =
    "usage: assets SOURCE_TREE TARGET_FOLDER                 build what has changed\n"
    "       assets SOURCE_TREE TARGET_FOLDER --check         build, then hold the set against the list\n"
    "       assets SOURCE_TREE TARGET_FOLDER --look [NAME]   draw sheets of all frames and strips of all\n"
    "                                                        animations into TARGET_FOLDER/look\n"
    "       assets SOURCE_TREE TARGET_FOLDER --maps FILE...  check these maps, wherever they lie\n";

// Prints the faults of all files but returns only 0 or 1. Unix keeps just eight bits of an exit
// code, so a plain count of 256 would look like success.
int checkMaps(const std::vector<std::string>& files) {
    int faults = 0;
    for (const std::string& file : files)
        for (const std::string& fault : findMapFaults(readText(file))) {
            std::cout << file << ": " << fault << "\n";
            ++faults;
        }
    return faults > 0;
}

int look(const List& list, const Pictures& pictures, const std::string& source, const std::string& target,
         const std::string& only) {
    std::vector<Job> jobs;
    // Many entries share the key of one figure; the set gives each figure once.
    std::set<std::string> figures;
    for (const auto& entry : list.family("figure")) figures.insert(entry.key);
    // The jobs name no outputs and no inputs, as nothing here is to be skipped. The lists and
    // paths are captured by reference, which holds because runJobs is called before this function
    // returns. The name is copied, since it ends with its turn of the loop.
    for (const auto& name : figures)
        if (only.empty() || only == name)
            jobs.push_back({name, {}, 0, [&, name] {
                                writeStrips(Figure(source + "/Assets/figures", name, list), pictures,
                                            target + "/look/figure-" + name + ".png");
                            }});
    // Both parts of the pair are copied into the job for the same reason.
    for (const auto& [name, frames] : atlasesOf(list))
        if (only.empty() || only == name)
            jobs.push_back({"atlas " + name, {}, 0, [&, name = name, frames = frames] {
                                writeSheet(name, frames, pictures, target + "/look/atlas-" + name + ".png");
                            }});
    // Without a state file nothing is remembered, so every call draws all the chosen sheets anew.
    return runJobs(jobs, "") > 0;
}

}  // namespace

int main(int argc, char** argv) {
    const std::vector<std::string> words(argv + 1, argv + argc);
    // Comes first because it needs neither the list nor the pictures. With no file behind "--maps"
    // it is passed over, and the next test prints the usage.
    if (words.size() > 3 && words[2] == "--maps") return checkMaps({words.begin() + 3, words.end()});
    if (words.size() < 2 || (words.size() > 2 && words[2] != "--look" && words[2] != "--check")) {
        std::cerr << Usage;
        return 2;
    }
    // A list that can't be read throws while it is loaded and ends in exit code 1.
    try {
        const List list(words[0] + "/Assets/list.txt");
        const Pictures pictures(words[0] + "/Assets/pictures");
        if (words.size() > 2 && words[2] == "--look")
            return look(list, pictures, words[0], words[1], words.size() > 3 ? words[3] : "");
        const int failures = runJobs(planOf(list, pictures, words[0], words[1]), words[1] + "/state");
        // A third word can only be "--check" here, as "--look" has returned and others were
        // refused. The check runs even when jobs have failed.
        const int faults = words.size() > 2 ? check(list, words[0], words[1]) : 0;
        return failures + faults > 0;
    } catch (const std::exception& fault) {
        std::cerr << fault.what() << "\n";
        return 1;
    }
}
