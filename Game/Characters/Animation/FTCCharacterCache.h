#pragma once

#include <map>
#include <memory>
#include <string>

namespace game {

class FTCCharacter;
class FTCSettings;

// Loads each figure once and hands out clones, which share its key frames.
class FTCCharacterCache {
public:
    // Which files are read. XML wins when both are set.
    enum LoadFlags : int { Xml = 0x2, Binary = 0x4 };

    // The figures below die at the end of the frame unless somebody keeps them.

    // Reads "animations/device/" + name. Null when that fails. Settings may be null.
    static FTCCharacter* CharacterFromFile(const std::string& name, int flags,
                                           const std::shared_ptr<const FTCSettings>& settings);
    static FTCCharacter* CharacterClone(const FTCCharacter& prototype);
    // The first call for a key loads the figure and answers the prototype itself; later ones answer clones
    // and look at the key only. Null when loading fails; the next call then tries again.
    static FTCCharacter* CharacterFromCache(const std::string& key, const std::string& name, int flags,
                                            const std::shared_ptr<const FTCSettings>& settings);
    // Only when no clones are left.
    static void Reset();
    static void Remove(const std::string& key);

private:
    static std::map<std::string, FTCCharacter*> m_characterCache;
};

}  // namespace game
