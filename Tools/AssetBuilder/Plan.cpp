/*
 * Turns the asset list into jobs, each with a name, the files it writes, a hash of its inputs and
 * a function that does the work. Planning reads the sources and computes hashes; drawing, encoding
 * and writing wait until a job runs. Some of the functions hold `pictures` or `list` by reference,
 * so both must outlive the jobs. A hash starts from the job's own sources; planOf() then mixes in
 * the asset list, except for atlases and fonts, and the builder itself, and adds the sounds last,
 * which take neither.
 */
#include "Tools/AssetBuilder/Plan.h"

#include <filesystem>
#include <memory>
#include <set>

#include "Tools/AssetBuilder/Atlas.h"
#include "Tools/AssetBuilder/Figure.h"
#include "Tools/AssetBuilder/Font.h"
#include "Tools/AssetBuilder/Layouts.h"
#include "Tools/AssetBuilder/Maps/MapFolder.h"
#include "Tools/AssetBuilder/Particles.h"
#include "Tools/AssetBuilder/Scenery/Scenery.h"
#include "Tools/AssetBuilder/Sound/Effects.h"
#include "Tools/AssetBuilder/Sound/Music.h"

namespace assets {

namespace {

// The characters that a font holds: the plain files serve all alphabets, the others read their
// language's text table.
std::set<char32_t> charactersFor(const std::string& script, const std::string& texts) {
    // 0x010d lies in the range 0xa0 to 0x17f as well, so naming it here matters only for files
    // with a script.
    std::set<char32_t> characters = {0x010d};
    const auto add = [&](char32_t first, char32_t last) {
        for (char32_t c = first; c <= last; ++c) characters.insert(c);
    };
    add(0x20, 0x7e);
    if (script.empty()) {
        add(0xa0, 0x17f);
        add(0x410, 0x44f);
        for (char32_t c : {0x401, 0x451, 0x2013, 0x2019, 0x2026}) characters.insert(c);
    } else {
        characters.merge(charactersOf(texts));
    }
    return characters;
}

// "basic_jp.fnt": the kind tells size and style, the script which characters and fonts.
Job fontJob(const std::string& source, const std::string& root, const std::string& file) {
    // For "basic_jp.fnt" the name is "basic_jp", the kind "basic" and the script "jp". "title.fnt"
    // has no underscore, so kind equals name and the script stays empty.
    const std::string name = file.substr(0, file.rfind('.')), kind = name.substr(0, name.find('_'));
    const std::string script = kind == name ? "" : name.substr(kind.size() + 1);
    static const std::map<std::string, FontStyle> styles = {
        {"title", {26, 0.12, 1.2}}, {"small", {12, 0, 0.5}}, {"basic", {18, 0, 0.8}}};
    static const std::map<std::string, std::pair<std::string, std::string>> scripts = {
        {"zh", {"Chinese", "Noto Sans CJK SC:bold"}},
        {"jp", {"Japanese", "Noto Sans CJK JP:bold"}},
        {"kr", {"Korean", "Noto Sans CJK KR:bold"}}};

    std::string texts, spare;
    if (!script.empty()) {
        // An unknown script throws here, and an unknown kind at styles.at() below: while the plan
        // is made, not when the job runs.
        const auto& [language, font] = scripts.at(script);
        spare = findFont(font);
        for (const auto& table : std::filesystem::directory_iterator(source + "/Game/Texts"))
            if (table.path().filename().string().find(language) != std::string::npos)
                texts += readText(table.path());
    }
    const FontStyle style = styles.at(kind);
    const std::string main = findFont("Roboto Condensed:bold");
    // The style is not in this hash. It is part of the builder, whose own hash planOf() adds. The
    // function holds copies, since it runs after these locals are gone.
    return {"font " + file,
            {root + "/" + name + ".fnt", root + "/" + name + ".png"},
            hashOf(texts + main + spare),
            [=] { writeFont(root, name, main, spare, style, charactersFor(script, texts)); }};
}

// A map that would go wrong in play is not built.
void planMaps(const std::string& source, const std::string& target, std::vector<Job>& jobs) {
    // The jobs share the folder and keep it alive after this function returns.
    const auto folder = std::make_shared<MapFolder>(source);
    // The list of tiles goes into each map's hash, so a change to it checks and writes all maps
    // again.
    const uint64_t listed = hashOf(folder->read("tiles.list"));
    for (const std::string& file : folder->files()) {
        const std::string text = folder->read(file), output = target + "/" + file;
        jobs.push_back({"map " + file, {output}, hashOf(text, listed), [folder, file, text, output] {
                            std::string faults;
                            for (const std::string& fault : folder->faultsOf(file))
                                faults += (faults.empty() ? "" : "\nmap " + file + ": ") + fault;
                            if (!faults.empty()) throw std::runtime_error(faults);
                            writeFile(output, text);
                        }});
    }
}

// Sounds take long, so they depend on the code that makes them and not on the whole builder.
std::vector<Job> soundJobs(const List& list, const std::string& source, const std::string& root) {
    // XOR gives the same value in whatever order the directory lists its files.
    uint64_t code = 0;
    for (const auto& file : std::filesystem::directory_iterator(source + "/Tools/AssetBuilder/Sound"))
        code ^= hashOf(readText(file.path()));
    const std::string folder = source + "/Assets/sounds/";

    std::vector<Job> jobs;
    for (const auto& entry : list.family("music")) {
        // band.txt precedes each piece and is part of its hash, so a change there renders all
        // music again.
        const std::string text = readText(folder + "band.txt") + readText(folder + entry.name + ".txt"),
                          output = root + "/" + entry.name + ".mp3";
        jobs.push_back({"music " + entry.name, {output}, hashOf(text, code), [text, output] {
                            writeMp3(output, renderMusic(readScore(text)), 128);
                        }});
    }
    // Not const, as the lookup below adds an empty text for a sound that has no recipe.
    auto recipes = readRecipes(folder + "effects");
    for (const auto& entry : list.family("sound")) {
        const std::string recipe = recipes[entry.name], output = root + "/" + entry.name + ".mp3";
        const bool loop = entry.has("loop");
        // `loop` adds 0 or 1 to the code's hash, so switching the flag rebuilds the sound though
        // its recipe is the same.
        jobs.push_back({"sound " + entry.name, {output}, hashOf(recipe, code + loop), [recipe, loop, output] {
                            writeMp3(output, renderEffect(recipe, loop), 160);
                        }});
    }
    return jobs;
}

}  // namespace

std::map<std::string, std::vector<Entry>> atlasesOf(const List& list) {
    // The inner map sorts the frames by name and holds each name once: where one comes again,
    // emplace() keeps the first.
    std::map<std::string, std::map<std::string, Entry>> atlases;
    for (const auto& entry : list.entries()) {
        // Naming the atlas is enough to create it, so it is planned even if no frame belongs to
        // it. Six is the length of ".plist".
        if (entry.family == "file" && std::filesystem::path(entry.name).extension() == ".plist")
            atlases[entry.name.substr(0, entry.name.size() - 6)];
        if (entry.family == "atlas")
            for (const auto& atlas : split(entry.key, ',')) atlases[atlas].emplace(entry.name, entry);
        if (entry.kind == "part") {
            Entry frame = entry;
            frame.name += ".png";
            // Holds unless a field such as "in:city" names another atlas; of several such fields
            // the last counts.
            std::string atlas = "characters";
            for (const auto& field : entry.fields)
                if (field.starts_with("in:")) atlas = field.substr(3);
            atlases[atlas].emplace(frame.name, frame);
        }
    }
    std::map<std::string, std::vector<Entry>> result;
    for (const auto& [name, frames] : atlases) {
        auto& sorted = result[name];
        for (const auto& [key, frame] : frames) sorted.push_back(frame);
    }
    return result;
}

std::vector<Job> planOf(const List& list, const Pictures& pictures, const std::string& source,
                        const std::string& target) {
    const std::string root = target + "/androidmd", assets = source + "/Assets";
    std::vector<Job> jobs;

    // `name` and `frames` are copied into the function, because the map that atlasesOf() returns
    // is gone after the loop.
    for (const auto& [name, frames] : atlasesOf(list))
        jobs.push_back({"atlas " + name,
                        {root + "/" + name + ".plist", root + "/" + name + ".png"},
                        pictures.hashFor(name, frames),
                        [&pictures, root, name = name, frames = frames] {
                            std::vector<AtlasFrame> drawn;
                            for (const auto& frame : frames) {
                                // Needed before the picture exists, as it sets the size: a frame
                                // 200 wide with 20 on the left and -5 on the right gets a picture
                                // 215 wide.
                                const Overhang over = pictures.overhangOf(name, frame);
                                const auto picture =
                                    std::make_shared<Picture>(over.left + frame.width + over.right,
                                                              over.top + frame.height + over.bottom);
                                pictures.draw(*picture, name, frame.name, over);
                                drawn.push_back({frame.name, picture, over});
                                if (isScenery(name, frame.name)) drawn.back() = trimmed(drawn.back());
                            }
                            writeAtlas(root, name, drawn);
                        }});
    for (const auto& entry : list.family("image"))
        jobs.push_back({"image " + entry.name,
                        {root + "/" + entry.name},
                        pictures.hashFor("", {entry}),
                        [&pictures, root, entry] {
                            Picture picture(entry.width, entry.height);
                            // An image belongs to no atlas, so only files kept under "" are
                            // searched before the scenery.
                            pictures.draw(picture, "", entry.name);
                            picture.savePng(root + "/" + entry.name);
                        }});
    for (const auto& entry : list.family("font")) jobs.push_back(fontJob(source, root, entry.name));

    std::set<std::string> figures;
    for (const auto& entry : list.family("figure")) figures.insert(entry.key);
    uint64_t shared = 0;
    // A text that bears no figure's name counts as common to all and goes into every figure's
    // hash.
    for (const auto& entry : std::filesystem::directory_iterator(assets + "/figures"))
        if (!figures.count(entry.path().stem())) shared ^= hashOf(readText(entry.path()));
    for (const auto& name : figures) {
        const std::string device = root + "/animations/device/" + name;
        jobs.push_back(
            {"figure " + name,
             {device + "_sheets.bin", device + "_animations.bin"},
             hashOf(readText(assets + "/figures/" + name + ".txt"), shared),
             [&list, assets, root, name] { Figure(assets + "/figures", name, list).write(root); }});
    }

    for (const auto& entry : list.family("layout")) {
        // An empty text fails only when the job runs, so the rest is still planned.
        const std::string text = readText(assets + "/layouts/" + entry.name + ".txt");
        const std::string output = target + "/layouts/" + entry.name + ".csb";
        jobs.push_back({"layout " + entry.name, {output}, hashOf(text), [&list, text, entry, output] {
                            if (text.empty()) throw std::runtime_error("no source");
                            writeFile(output, compileLayout(text, entry, layoutFrames(list)));
                        }});
    }

    const auto effects = readParticles(readText(assets + "/particles.txt"));
    for (const auto& entry : list.family("particle")) {
        // The name without its extension is the key: "fire.plist" looks for "fire". A missing
        // effect becomes an empty text, which the job refuses.
        const auto effect = effects.find(std::filesystem::path(entry.name).stem());
        const std::string text = effect == effects.end() ? "" : effect->second,
                          output = root + "/particles/" + entry.name;
        jobs.push_back({"particle " + entry.name, {output}, hashOf(text), [text, output] {
                            if (text.empty()) throw std::runtime_error("no source");
                            writeFile(output, text);
                        }});
    }
    for (const std::string name : {"dot.png", "drop.png", "flame.png"}) {
        Entry frame;
        frame.name = "particle/" + name;
        jobs.push_back({"particle " + name,
                        {root + "/particles/" + name},
                        pictures.hashFor("characters", {frame}),
                        [&pictures, root, name] {
                            const int size = name == "flame.png" ? 96 : 32;  // It alone is shown large.
                            Picture picture(size, size);
                            pictures.draw(picture, "characters", "particle/" + name);
                            picture.savePng(root + "/particles/" + name);
                        }});
    }

    // Maps and vector files are already in the form that the game reads.
    for (const auto& entry : list.family("file")) {
        const std::string text = readText(assets + "/vectors/" + entry.name),
                          output = root + "/" + entry.name;
        // Entries without text get no job here. An atlas such as "city.plist" may also stand in
        // the list as a file, and its atlas job writes it.
        if (text.empty()) continue;
        jobs.push_back(
            {"file " + entry.name, {output}, hashOf(text), [text, output] { writeFile(output, text); }});
    }
    planMaps(assets + "/tilesets", root + "/tilesets", jobs);

    // Atlases and fonts, the slow ones, take nothing from the list but their own entries.
    const uint64_t listed = hashOf(readText(assets + "/list.txt"));
    // The prefixes must match the job names given above and in fontJob(). An atlas already has the
    // names and sizes of its frames in its hash.
    for (auto& job : jobs)
        if (!job.name.starts_with("atlas ") && !job.name.starts_with("font ")) job.inputs ^= listed;

    // On Linux this path is the running program, so a change to the builder redoes all jobs
    // planned so far.
    const uint64_t builder = hashOf(readText("/proc/self/exe"));
    for (auto& job : jobs) job.inputs ^= builder;

    // The longest work first.
    const std::vector<Job> sounds = soundJobs(list, source, root);
    jobs.insert(jobs.begin(), sounds.begin(), sounds.end());
    return jobs;
}

}  // namespace assets
