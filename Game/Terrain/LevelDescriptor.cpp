/*
 * Fills a level descriptor from XML, once, in the constructor. Parse checks the root, walks its
 * groups and passes each entry to ParseProperties or ParseTiles, which write straight into the
 * members. Only the level number decides IsValid, so a file can fill other fields and still give
 * an invalid descriptor.
 */
#include "Game/Terrain/LevelDescriptor.h"

#include <tinyxml2.h>

#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Core/Utils/XmlUtils.h"

namespace game {

C_LevelDescriptor::C_LevelDescriptor(const std::string& path) : m_levelPath(path) {
    Parse(path);
}

// Goes by the extension alone and doesn't open the file. An ".xml" file with another root passes
// here and ends as an invalid descriptor.
bool C_LevelDescriptor::IsLevel(const std::string& path) {
    return engine::Files::getExtension(path) == ".xml";
}

void C_LevelDescriptor::Parse(const std::string& path) {
    if (path.empty()) return;
    const std::string data = engine::Files::getInstance().read(path);
    tinyxml2::XMLDocument document;
    if (data.empty() || !XmlUtils::Parse(document, data)) return;
    const tinyxml2::XMLElement* root = document.RootElement();
    // Each early return up to here leaves the level number at -1 and the environment at Common,
    // since the replacement at the end isn't reached.
    if (!root || std::string(root->Name()) != "level") return;

    XmlUtils::Foreach(root, [this](const tinyxml2::XMLElement* group) {
        const std::string name = group->Name();
        if (name == "properties") {
            XmlUtils::Foreach(group,
                              [this](const tinyxml2::XMLElement* element) { ParseProperties(element); });
        } else if (name == "tiles") {
            XmlUtils::Foreach(group, [this](const tinyxml2::XMLElement* element) { ParseTiles(element); });
        }
    });
    // Without one it would lie behind the last gate of the map, and with it all levels that follow.
    if (m_envIndex == EnvironmentIndex::Common) {
        engine::logOnce("%s names no environment", path.c_str());
        m_envIndex = EnvironmentIndex::City;
    }
}

// The element's own name isn't looked at, only its two attributes. A property with a name not
// listed here is passed over.
void C_LevelDescriptor::ParseProperties(const tinyxml2::XMLElement* element) {
    const std::string name = XmlUtils::GetElementAttr(element, "name");
    const std::string value = XmlUtils::GetElementAttr(element, "value");
    if (name == "levelId") {
        from_string(m_levelId, value);
    } else if (name == "envIndex") {
        m_envIndex = EnumNames<EnvironmentIndex>().FromString(value, EnvironmentIndex::City);
    } else if (name == "gameMode") {
        m_gameMode = EnumNames<GameMode>().FromString(value, GameMode::Survival);
    } else if (name == "timeQuest") {
        from_string(m_timeQuest, value);
    } else if (name == "customQuestType") {
        m_customQuestType = EnumNames<LevelQuestType::Type>().FromString(value, LevelQuestType::NoKill);
    } else if (name == "customQuestThreshold") {
        from_string(m_customQuestThreshold, value);
    } else if (name == "bosstype") {
        m_bossType = EnumNames<BossType>().FromString(value, BossType::None);
    }
}

void C_LevelDescriptor::ParseTiles(const tinyxml2::XMLElement* element) {
    // Null for an element without text, which must not reach a string.
    const char* text = element->GetText();
    if (!text) return;
    const std::string path = StringUtils::NormalizePath(StringUtils::Combine("tilesets", text));
    // A missing map is dropped without a gap: if the second of three is absent, the third gets
    // index 1.
    if (engine::Files::getInstance().exists(path)) m_levelTiles.push_back(path);
}

}  // namespace game
