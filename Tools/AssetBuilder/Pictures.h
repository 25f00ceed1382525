#pragma once

#include <map>
#include <string>

#include "Tools/AssetBuilder/List.h"
#include "Tools/AssetBuilder/Picture.h"

namespace assets {

// Finds and draws the picture of a frame: from the vector files in Assets/pictures, in which an element
// bears the frame's name as its id, else from the scenery that is grown by rule. A frame without
// either throws.
class Pictures {
public:
    explicit Pictures(const std::string& folder);

    // Environments share names: a file "city.svg" or "city-….svg" serves its own atlas first.
    void draw(Picture& picture, const std::string& atlas, const std::string& name,
              const Overhang& overhang = {}) const;
    // What the frame's element "<id>.reach" adds to its box, or takes from it. A picture that is larger by
    // this gets all that is kept.
    Overhang overhangOf(const std::string& atlas, const Entry& frame) const;
    // Changes with every vector file that serves one of the frames.
    uint64_t hashFor(const std::string& atlas, const std::vector<Entry>& frames) const;

private:
    const std::string* fileOf(const std::string& atlas, const std::string& name) const;

    std::map<std::string, std::string> m_texts;                       // content by file
    std::map<std::string, std::map<std::string, std::string>> m_ids;  // file by frame, by atlas or ""
};

}  // namespace assets
