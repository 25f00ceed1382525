/*
 * Compares a folder of maps and levels with the XML list that names them. The constructor reads
 * the list once and settles the set of known files; later calls look names up in that set, which
 * does not follow changes on disk. Map texts go on to findMapFaults, while a level file is parsed
 * here and its tiles are looked up in the set.
 */
#include "Tools/AssetBuilder/Maps/MapFolder.h"

#include <tinyxml2.h>

#include <filesystem>
#include <fstream>
#include <sstream>

#include "Tools/AssetBuilder/Maps/MapCheck.h"

namespace assets {

namespace {

constexpr const char* ListName = "tiles.list";

// Relative to the folder, sorted.
std::set<std::string> filesBelow(const std::string& folder) {
    std::set<std::string> found;
    // Yields directories too, so callers filter by ending. Throws when the folder does not exist.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        found.insert(entry.path().lexically_relative(folder));
    return found;
}

}  // namespace

MapFolder::MapFolder(std::string path) : m_path(std::move(path)), m_files{ListName} {
    tinyxml2::XMLDocument list;
    // Parse returns nonzero on failure, which includes the empty text of a missing file. After
    // this return only the list itself is known, not even the tutorial.
    if (list.Parse(read(ListName).c_str()) || !list.RootElement()) {
        m_listFaults.push_back("missing or damaged");
        return;
    }
    for (auto* file = list.RootElement()->FirstChildElement("file"); file;
         file = file->NextSiblingElement("file")) {
        const std::string name = file->Attribute("rpath") ? file->Attribute("rpath") : "";
        if (!m_files.insert(name).second) m_listFaults.push_back(name + " is listed twice");
    }
    // Comes after the list, or a tutorial map that is also listed would be reported as listed
    // twice.
    for (const std::string& file : filesBelow(m_path))
        if (file.starts_with("tutorial/") && file.ends_with(".tmx")) m_files.insert(file);
}

std::string MapFolder::read(const std::string& file) const {
    std::ostringstream text;
    text << std::ifstream(m_path + "/" + file).rdbuf();
    return text.str();
}

std::vector<std::string> MapFolder::faultsOf(const std::string& file) const {
    if (file == ListName) return m_listFaults;
    const std::string text = read(file);
    if (text.empty()) return {"is listed, but there is no such file"};
    if (file.ends_with(".tmx")) return findMapFaults(text);

    tinyxml2::XMLDocument level;
    if (level.Parse(text.c_str())) return {level.ErrorStr()};
    std::vector<std::string> faults;
    // XMLHandle passes null along, so a level without tiles skips the loop and has no faults.
    auto* tile =
        tinyxml2::XMLHandle(level.RootElement()).FirstChildElement("tiles").FirstChildElement().ToElement();
    for (; tile; tile = tile->NextSiblingElement()) {
        const std::string map = tile->GetText() ? tile->GetText() : "";
        if (!m_files.contains(map)) faults.push_back(map + " is not in " + ListName);
    }
    return faults;
}

std::vector<std::string> MapFolder::findUnlisted() const {
    std::vector<std::string> found;
    for (const std::string& file : filesBelow(m_path)) {
        const bool isLoadable =
            file.ends_with(".tmx") || (file.starts_with("levels/") && file.ends_with(".xml"));
        if (isLoadable && !m_files.contains(file)) found.push_back(file);
    }
    return found;
}

}  // namespace assets
