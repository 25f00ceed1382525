/*
 * Loads figures from their files and keeps the first one loaded under each key as a prototype;
 * later requests for that key get clones of it. The map is static, so all callers share it, and it
 * holds one reference to each prototype until Remove or Reset gives that back.
 */
#include "Game/Characters/Animation/FTCCharacterCache.h"

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCSettings.h"

namespace game {

std::map<std::string, FTCCharacter*> FTCCharacterCache::m_characterCache;

FTCCharacter* FTCCharacterCache::CharacterFromFile(const std::string& name, int flags,
                                                   const std::shared_ptr<const FTCSettings>& settings) {
    FTCCharacter* figure = FTCCharacter::create();
    if (!figure) return nullptr;
    const std::string path = "animations/device/" + name;
    // Without either flag nothing is read and the answer is null.
    const bool loaded = flags & Xml      ? figure->CreateXml(path, settings)
                        : flags & Binary ? figure->CreateBin(path, settings)
                                         : false;
    if (!loaded) return nullptr;
    // The skeleton works on the parts, so they must have been loaded by now.
    figure->CreateSkeleton(settings);
    return figure;
}

FTCCharacter* FTCCharacterCache::CharacterClone(const FTCCharacter& prototype) {
    FTCCharacter* figure = FTCCharacter::create();
    if (figure) figure->Clone(prototype);
    return figure;
}

FTCCharacter* FTCCharacterCache::CharacterFromCache(const std::string& key, const std::string& name,
                                                    int flags,
                                                    const std::shared_ptr<const FTCSettings>& settings) {
    if (auto found = m_characterCache.find(key); found != m_characterCache.end())
        return CharacterClone(*found->second);
    FTCCharacter* figure = CharacterFromFile(name, flags, settings);
    if (!figure) return nullptr;
    // This reference carries the prototype past the end of the frame. A failed load has returned
    // before, so it leaves no entry.
    figure->retain();
    m_characterCache[key] = figure;
    return figure;
}

void FTCCharacterCache::Reset() {
    for (const auto& [key, figure] : m_characterCache) figure->release();
    m_characterCache.clear();
}

void FTCCharacterCache::Remove(const std::string& key) {
    auto found = m_characterCache.find(key);
    if (found == m_characterCache.end()) return;
    // Release first: erase makes the iterator invalid.
    found->second->release();
    m_characterCache.erase(found);
}

}  // namespace game
