/*
 * Compares the files of a built set with the list and prints a line for each fault. Checker::run
 * goes through the families of the list one after the other, and nearly every check reports
 * through fault, which counts, so that one run shows as many problems as it can. Checking an atlas
 * also notes its size in memory, which the budget at the end adds up. The binary and XML files are
 * read in the very form in which Figure and writeAtlas write them, so a change there needs one
 * here.
 */
#include "Tools/AssetBuilder/Check.h"

#include <png.h>
#include <tinyxml2.h>

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <iostream>
#include <set>

#include "Engine/Ui/Layout.h"
#include "Tools/AssetBuilder/Maps/MapFolder.h"
#include "Tools/AssetBuilder/Plan.h"

namespace assets {

namespace {

// Good for one run: faults and atlas sizes pile up in the members. The list is held by reference
// and must outlive the checker.
class Checker {
public:
    Checker(const List& list, const std::string& source, const std::string& target)
        : m_list(list), m_source(source), m_root(target + "/androidmd"), m_target(target) {}

    int run() {
        for (const auto& [name, frames] : atlasesOf(m_list)) checkAtlas(name, frames);
        // Many entries share the key of one figure; the set makes sure that each figure is checked
        // once.
        std::set<std::string> figures;
        for (const auto& entry : m_list.family("figure")) figures.insert(entry.key);
        for (const auto& name : figures) checkFigure(name);
        for (const auto& entry : m_list.family("layout")) checkLayout(entry);
        for (const auto& entry : m_list.family("image")) isThere(entry.name);
        for (const auto& entry : m_list.family("file")) isThere(entry.name);
        // The operator && serves as an if: the picture is looked for only if the font file is
        // there. Its name swaps the last four characters for .png.
        for (const auto& entry : m_list.family("font"))
            isThere(entry.name) && isThere(entry.name.substr(0, entry.name.size() - 4) + ".png");
        for (const std::string& file : MapFolder(m_source + "/Assets/tilesets").findUnlisted())
            fault("map " + file, "is not in tiles.list");
        for (const auto& entry : m_list.family("particle")) isThere("particles/" + entry.name);
        for (const char* family : {"music", "sound"})
            for (const auto& entry : m_list.family(family)) isThere(entry.name + ".mp3");
        // This must come after the atlases, as it reads the sizes that checkAtlas has stored.
        checkBudget();
        return m_faults;
    }

private:
    // The whole set must stay small to load, and what a level keeps in memory small enough for a phone.
    void checkBudget() {
        constexpr double MegaByte = 1 << 20, LargestSet = 60, LargestLevel = 64;
        double set = 0;
        for (const auto& file : std::filesystem::recursive_directory_iterator(m_target))
            if (file.is_regular_file() && file.path().string().find("/look/") == std::string::npos)
                set += double(file.file_size()) / MegaByte;
        double level = 0, environment = 0;
        // An atlas that was not read counts as 0 here, as the map creates the missing entry.
        for (const char* name : {"splash", "ui2", "characters", "mainmenu"}) level += m_memory[name];
        // Of the four environments only the largest counts. With 30 MB for the first group and 16
        // MB for the largest environment, a level needs 46 MB.
        for (const char* name : {"city", "forest", "cave", "swamp"})
            environment = std::max(environment, m_memory[name]);
        level = (level + environment) / MegaByte;
        // The printed numbers are cut to whole MB while the comparisons use the exact ones, so
        // 60.4 prints as 60 and is still a fault.
        std::cout << "the set has " << int(set) << " MB, the textures of a level " << int(level) << " MB\n";
        if (set > LargestSet) fault("the set", "is larger than 60 MB");
        if (level > LargestLevel) fault("the textures of a level", "are larger than 64 MB");
    }

    void fault(const std::string& name, const std::string& what) {
        std::cout << name << ": " << what << "\n";
        ++m_faults;
    }

    bool isThere(const std::string& name) {
        std::error_code error;
        // The error code keeps file_size from throwing. On failure it returns the largest number,
        // not 0, so the error has to be asked as well. An empty file counts as missing.
        if (std::filesystem::file_size(m_root + "/" + name, error) > 0 && !error) return true;
        fault(name, "missing");
        return false;
    }

    void checkAtlas(const std::string& name, const std::vector<Entry>& frames) {
        tinyxml2::XMLDocument document;
        const std::string text = readText(m_root + "/" + name + ".plist");
        png_image image = {};
        image.version = PNG_IMAGE_VERSION;
        // Parse gives 0 on success, libpng gives 0 on failure, hence the different signs.
        if (document.Parse(text.data(), text.size()) ||
            !png_image_begin_read_from_file(&image, (m_root + "/" + name + ".png").c_str()))
            return fault(name, "missing or damaged atlas");
        // Four bytes for each pixel, whatever the PNG takes on the disk: 1024 by 1024 are 4 MB.
        m_memory[name] = 4.0 * image.width * image.height;
        // The format has to be set between the two reading steps, for it decides how the pixels
        // are laid out. With RGBA on a little-endian machine, alpha is the top byte.
        image.format = PNG_FORMAT_RGBA;
        std::vector<uint32_t> pixels(size_t(image.width) * image.height);
        png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr);

        std::map<std::string, const tinyxml2::XMLElement*> found;
        // The first dict inside the outer one holds the frames, because writeAtlas writes them
        // before the metadata.
        const auto* top = document.RootElement()->FirstChildElement("dict");
        const auto* list = top ? top->FirstChildElement("dict") : nullptr;
        for (const auto* key = list ? list->FirstChildElement("key") : nullptr; key;
             key = key->NextSiblingElement("key"))
            found[key->GetText()] = key->NextSiblingElement("dict");

        for (const auto& frame : frames) {
            const auto entry = found.find(frame.name);
            if (entry == found.end()) {
                fault(name + "/" + frame.name, "missing");
                continue;
            }
            int x = 0, y = 0, w = 0, h = 0;
            int seenWidth = 0, seenHeight = 0;
            // The strings are found by their order alone: rect, offset, size.
            const auto* rect = entry->second->FirstChildElement("string");
            const auto* size = rect->NextSiblingElement("string")->NextSiblingElement("string");
            std::sscanf(rect->GetText(), "{{%d,%d},{%d,%d}}", &x, &y, &w, &h);
            std::sscanf(size->GetText(), "{%d,%d}", &seenWidth, &seenHeight);
            // The list gives the size that the game sees, without overhang, so the rect may well
            // differ from it.
            if (seenWidth != frame.width || seenHeight != frame.height)
                fault(name + "/" + frame.name, "has a wrong size");
            if (x < 0 || y < 0 || x + w > int(image.width) || y + h > int(image.height)) {
                fault(name + "/" + frame.name, "lies outside the texture");
                // The pixel loop below would read outside the buffer.
                continue;
            }
            // Plain means that all pixels equal the first one. A fully clear frame is often plain
            // too, so it is reported as empty only.
            bool plain = true, empty = true;
            for (int row = y; row < y + h; ++row)
                for (int column = x; column < x + w; ++column) {
                    const uint32_t pixel = pixels[size_t(row) * image.width + column];
                    plain = plain && pixel == pixels[size_t(y) * image.width + x];
                    empty = empty && pixel >> 24 == 0;
                }
            if (empty && !frame.has("empty"))
                fault(name + "/" + frame.name, "is empty");
            else if (plain && !empty && !frame.has("plain") && !isBlock(frame))
                fault(name + "/" + frame.name, "is of one plain colour");
        }
    }

    // Ground and walls may be black all over.
    static bool isBlock(const Entry& frame) { return frame.tilesWide > 0; }

    void checkFigure(const std::string& name) {
        // If one of the two files is missing, that is the only fault reported for the figure.
        if (!isThere("animations/device/" + name + "_sheets.bin") ||
            !isThere("animations/device/" + name + "_animations.bin"))
            return;
        // Names stand in the file as they are, with their rate behind.
        const std::string data = readText(m_root + "/animations/device/" + name + "_animations.bin");
        for (const auto& entry : m_list.family("figure")) {
            if (entry.key != name) continue;
            if (entry.kind == "anim") checkAnimation(name, entry, data);
            // The first field of a key entry names the bones file; none means that there is none.
            if (entry.kind == "key" && !entry.fields.empty() && entry.fields[0] != "none")
                isThere(entry.fields[0] + "_bones.xml");
            if (entry.kind == "bone" && !isBone(name, entry.name))
                fault(name + "/" + entry.name, "is no physical bone");
        }
    }

    void checkAnimation(const std::string& figure, const Entry& entry, const std::string& data) {
        // Looks for the name as text and then tests whether a record really starts there. For walk
        // at rate 30 the file holds the length 7, the text walk_30 and the number of frames.
        for (size_t at = 0; (at = data.find(entry.name + "_", at)) != std::string::npos; ++at) {
            // The length takes the two bytes before the name.
            if (at < 2) continue;
            int16_t length;
            std::memcpy(&length, data.data() + at - 2, 2);
            // The rest of the text must be the rate. In walk_back_30, a search for walk finds the
            // length 12 and the rest back_30, which is not all digits, so the search goes on.
            const std::string rate = data.substr(at + entry.name.size() + 1,
                                                 size_t(std::max(0, length - int(entry.name.size()) - 1)));
            if (rate.empty() || rate.find_first_not_of("0123456789") != std::string::npos) continue;
            int32_t frames;
            std::memcpy(&frames, data.data() + at + length, 4);
            int least = entry.number("n", 2);
            // A field such as @7 names a frame, and the animation then needs at least 9.
            for (const auto& field : entry.fields)
                if (field[0] == '@') least = std::max(least, std::stoi(field.substr(1)) + 2);
            if (frames < least)
                fault(figure + "/" + entry.name,
                      "has " + std::to_string(frames) + " frames and needs " + std::to_string(least));
            // The first record that fits decides, whatever its rate.
            return;
        }
        fault(figure + "/" + entry.name, "missing animation");
    }

    // A figure may have several bones files; one that holds the part is enough. Figure::bones
    // writes the type right behind the key for physical bones only, so the searched text leaves
    // out parts that merely stand in the skeleton.
    bool isBone(const std::string& figure, const std::string& part) {
        for (const auto& entry : m_list.family("figure")) {
            if (entry.key != figure || entry.kind != "key" || entry.fields.empty()) continue;
            const std::string text = readText(m_root + "/" + entry.fields[0] + "_bones.xml");
            if (text.find("<bone key=\"" + part + "\" type=") != std::string::npos) return true;
        }
        return false;
    }

    void checkLayout(const Entry& entry) {
        engine::LayoutFile file;
        // Layouts lie directly under the target folder, not under the root of the other files.
        if (!file.read(readText(m_target + "/layouts/" + entry.name + ".csb")))
            fault(entry.name + ".csb", "missing or damaged layout");
    }

    const List& m_list;
    std::string m_source, m_root, m_target;
    std::map<std::string, double> m_memory;  // bytes of a loaded atlas
    int m_faults = 0;
};

}  // namespace

int check(const List& list, const std::string& source, const std::string& target) {
    return Checker(list, source, target).run();
}

}  // namespace assets
