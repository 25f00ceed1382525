#pragma once

#include <set>
#include <string>
#include <vector>

namespace assets {

// The folder "tilesets": maps, level files and the list that names them. Paths count from the folder.
class MapFolder {
public:
    explicit MapFolder(std::string path);

    // What the game loads: "tiles.list", all that it names, and the lessons of the tutorial.
    const std::set<std::string>& files() const { return m_files; }
    // Empty when there is no such file.
    std::string read(const std::string& file) const;

    // What would go wrong in play with one of the files, a line each.
    std::vector<std::string> faultsOf(const std::string& file) const;
    // Maps and level files that lie in the folder, but are never loaded.
    std::vector<std::string> findUnlisted() const;

private:
    std::string m_path;
    std::set<std::string> m_files;
    std::vector<std::string> m_listFaults;
};

}  // namespace assets
