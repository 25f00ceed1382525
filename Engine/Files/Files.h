#pragma once

#include <string>
#include <vector>

namespace engine {

// Files of the game, found through the search paths, and the folder for saved data.
// Names are case-sensitive and may hold blanks.
class Files {
public:
    static Files& getInstance();

    // The folder that holds all search paths. Set by the host before the application starts.
    void setAssetRoot(const std::string& folder);
    // Folders below the asset root, looked through in this order.
    void setSearchPaths(const std::vector<std::string>& folders);

    // The path to open a file by; empty when no search path has it. An absolute path is taken as it is.
    std::string getFullPath(const std::string& name) const;
    bool exists(const std::string& name) const;

    // All bytes of a file. A missing file is empty, without a message.
    std::string read(const std::string& name) const;

    // From the last dot on, in lower case and with the dot; empty without one.
    static std::string getExtension(const std::string& name);

    // Where saved data lies, with a "/" at its end. The same on every start.
    const std::string& getWritablePath() const;
    // Makes the folder when it is missing.
    void setWritablePath(const std::string& folder);

private:
    std::string m_assetRoot, m_writablePath = "./";
    std::vector<std::string> m_searchPaths;
};

}  // namespace engine
