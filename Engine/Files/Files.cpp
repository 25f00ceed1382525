/*
 * Finds files by name below the asset root and reads them whole. Both the test for existence and
 * reading go through getFullPath, which asks the file system anew on each call, so changed search
 * paths count at once. Relative names are found only after search paths have been set. The folder
 * for saved data is kept apart from this lookup.
 */
#include "Engine/Files/Files.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "Engine/Base/Log.h"

namespace engine {

// With an error code a path that can't be examined answers false instead of throwing. Folders
// answer false too.
static bool isFile(const std::string& path) {
    std::error_code error;
    return std::filesystem::is_regular_file(path, error);
}

Files& Files::getInstance() {
    static auto* instance = new Files();  // Outlives all static destructors.
    return *instance;
}

void Files::setAssetRoot(const std::string& folder) {
    m_assetRoot = folder;
}

void Files::setSearchPaths(const std::vector<std::string>& folders) {
    m_searchPaths = folders;
}

std::string Files::getFullPath(const std::string& name) const {
    if (name.empty()) return "";
    if (name.front() == '/') return isFile(name) ? name : "";
    for (const std::string& folder : m_searchPaths) {
        // The first folder that has the file wins, so earlier folders override later ones.
        const std::string path = (std::filesystem::path(m_assetRoot) / folder / name).string();
        if (isFile(path)) return path;
    }
    return "";
}

bool Files::exists(const std::string& name) const {
    return !getFullPath(name).empty();
}

std::string Files::read(const std::string& name) const {
    // For a missing file the path is empty and the stream doesn't open, so the iterators yield
    // nothing.
    std::ifstream stream(getFullPath(name), std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

std::string Files::getExtension(const std::string& name) {
    const size_t dot = name.rfind('.');
    if (dot == std::string::npos) return "";
    std::string extension = name.substr(dot);
    // Changes only A to Z, whatever the locale: "Photo.PNG" gives ".png".
    std::transform(extension.begin(), extension.end(), extension.begin(),
                   [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 'a' - 'A') : c; });
    return extension;
}

const std::string& Files::getWritablePath() const {
    return m_writablePath;
}

void Files::setWritablePath(const std::string& folder) {
    m_writablePath = folder;
    if (m_writablePath.empty() || m_writablePath.back() != '/') m_writablePath += '/';
    std::error_code error;
    std::filesystem::create_directories(m_writablePath, error);
    // A failure is only logged; the path stays set.
    if (error) log("The folder for saved data can't be made: %s", m_writablePath.c_str());
}

}  // namespace engine
