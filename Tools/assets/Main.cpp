/*
 * Draws the atlases, single images and fonts that a list names and writes them below the target
 * folder. main reads the list, planOf turns it into independent jobs, and runAll shares these
 * among threads. Atlas jobs need their frames gathered first, which atlasesOf does; font jobs look
 * up their characters while they run. A job that throws is reported and counted without stopping
 * the others, and the count decides the exit code.
 */
#include <atomic>
#include <chrono>
#include <filesystem>
#include <functional>
#include <iostream>
#include <map>
#include <mutex>
#include <thread>

#include "Tools/assets/Atlas.h"
#include "Tools/assets/Font.h"
#include "Tools/assets/List.h"
#include "Tools/assets/Sketches.h"

using namespace assets;

namespace {

// The name serves only for messages. Jobs run side by side in no fixed order of finishing, so none
// may rely on another's result.
struct Job {
    std::string name;
    std::function<void()> run;
};

// Runs the jobs on all cores; the first ones of the list start first. Reports what failed.
int runAll(const std::vector<Job>& jobs) {
    std::atomic<size_t> next{0};
    std::atomic<int> failures{0};
    std::mutex print;
    const auto work = [&] {
        // The atomic increment hands each index to one thread only; a thread ends when it draws an
        // index past the list.
        for (size_t i; (i = next++) < jobs.size();) {
            const auto start = std::chrono::steady_clock::now();
            try {
                jobs[i].run();
            } catch (const std::exception& fault) {
                std::lock_guard lock(print);
                std::cerr << jobs[i].name << ": " << fault.what() << "\n";
                ++failures;
            }
            const double seconds =
                std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
            if (std::getenv("ASSETS_TIMES")) {
                std::lock_guard lock(print);
                std::cerr << jobs[i].name << " " << seconds << " s\n";
            }
        }
    };
    std::vector<std::thread> threads;
    // hardware_concurrency may return 0 when the number is unknown; one thread must still do the
    // work.
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        threads.emplace_back(work);
    for (auto& thread : threads) thread.join();
    return failures;
}

// Every atlas of the list with its frames; the parts of figures lie in "characters" or, for the story,
// in the intro atlases.
std::map<std::string, std::vector<Entry>> atlasesOf(const List& list) {
    std::map<std::string, std::vector<Entry>> atlases;
    for (const auto& entry : list.entries()) {
        // "hud.plist" yields the atlas "hud", which exists even if no frame ever joins it. The
        // length check comes first because for a five-letter name size() - 6 wraps round to npos,
        // just what rfind returns when it finds nothing.
        if (entry.family == "file" && entry.name.size() > 6 &&
            entry.name.rfind(".plist") == entry.name.size() - 6)
            atlases[entry.name.substr(0, entry.name.size() - 6)];
        // The key may name several atlases, separated by commas; each gets its own copy of the
        // entry.
        if (entry.family == "atlas")
            for (const auto& atlas : split(entry.key, ',')) atlases[atlas].push_back(entry);
        if (entry.kind == "part") {
            Entry frame = entry;
            frame.name += ".png";
            if (entry.key != "intro")
                atlases["characters"].push_back(frame);
            else if (entry.name == "intro_01" || entry.name == "intro_02")
                atlases[entry.name].push_back(frame);
            else
                atlases["intro_01"].push_back(frame);
        }
    }
    return atlases;
}

// "basic_jp.fnt": the kind tells size and style, the script which characters and fonts.
void bakeFont(const std::string& source, const std::string& root, const std::string& file) {
    // "basic_jp.fnt" gives the name "basic_jp", the kind "basic" and the script "jp". Without an
    // underscore, kind and name are equal and the script stays empty.
    const std::string name = file.substr(0, file.rfind('.')), kind = name.substr(0, name.find('_'));
    const std::string script = kind == name ? "" : name.substr(kind.size() + 1);
    const FontStyle style = kind == "title"   ? FontStyle{26, 0.12, 1.2}
                            : kind == "small" ? FontStyle{12, 0, 0.5}
                                              : FontStyle{18, 0, 0.8};

    // The fonts with a script take only the plain ASCII range below, so this letter has to be put
    // in by hand.
    std::set<char32_t> characters = {0x010d};
    const auto add = [&](char32_t first, char32_t last) {
        for (char32_t c = first; c <= last; ++c) characters.insert(c);
    };
    add(0x20, 0x7e);
    if (script.empty()) {
        add(0xa0, 0x17f);
        add(0x410, 0x44f);
        // The Cyrillic capital and small Io lie outside the range from 0x410 to 0x44f and are
        // added singly, like the dash, apostrophe and ellipsis.
        for (char32_t c : {0x401, 0x451, 0x2013, 0x2019, 0x2026}) characters.insert(c);
        writeFont(root, name, findFont("Roboto Condensed:bold"), "", style, characters);
        return;
    }
    // The characters come out of the language's own text table.
    const std::map<std::string, std::pair<std::string, std::string>> scripts = {
        {"zh", {"Chinese", "Noto Sans CJK SC:bold"}},
        {"jp", {"Japanese", "Noto Sans CJK JP:bold"}},
        {"kr", {"Korean", "Noto Sans CJK KR:bold"}}};
    // An unknown script makes at() throw, so this font's job fails and the others go on.
    const auto& [language, font] = scripts.at(script);
    for (const auto& table : std::filesystem::directory_iterator(source + "/Game/Texts"))
        if (table.path().filename().string().find(language) != std::string::npos)
            characters.merge(charactersOf(readText(table.path())));
    writeFont(root, name, findFont("Roboto Condensed:bold"), findFont(font), style, characters);
}

std::vector<Job> planOf(const List& list, const std::string& source, const std::string& target) {
    const std::string root = target + "/androidmd";
    std::vector<Job> jobs;
    // The jobs run after this function has returned, when the map and its frames are gone, so each
    // closure keeps copies of what it needs.
    for (const auto& [name, frames] : atlasesOf(list))
        jobs.push_back({"atlas " + name, [root, name = name, frames = frames] {
                            // The map puts the frames in order of name, and of two frames with the
                            // same name the later one replaces the earlier.
                            std::map<std::string, AtlasFrame> pictures;
                            for (const auto& frame : frames) {
                                auto picture = std::make_shared<Picture>(frame.width, frame.height);
                                sketch(*picture, name, frame.name);
                                pictures[frame.name] = {frame.name, picture};
                            }
                            std::vector<AtlasFrame> sorted;
                            for (auto& [key, frame] : pictures) sorted.push_back(frame);
                            writeAtlas(root, name, sorted);
                        }});
    for (const auto& entry : list.family("image"))
        jobs.push_back({"image " + entry.name, [root, entry] {
                            Picture picture(entry.width, entry.height);
                            sketch(picture, "root", entry.name);
                            picture.savePng(root + "/" + entry.name);
                        }});
    for (const auto& entry : list.family("font"))
        jobs.push_back({"font " + entry.name, [=] { bakeFont(source, root, entry.name); }});
    return jobs;
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 3) {
        std::cerr << "usage: assets SOURCE_TREE TARGET_FOLDER\n";
        return 2;
    }
    try {
        const List list(std::string(argv[1]) + "/Assets/list.txt");
        // Comparing with zero keeps the exit code at 0 or 1; a bare count of 256 could reach the
        // shell as 0, a success.
        return runAll(planOf(list, argv[1], argv[2])) > 0;
    } catch (const std::exception& fault) {
        std::cerr << fault.what() << "\n";
        return 1;
    }
}
