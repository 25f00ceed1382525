#pragma once

#include <string>
#include <vector>

#include "Game/Core/Utils/GameTypes.h"

namespace tinyxml2 {
class XMLElement;
}

namespace game {

// One authored level: where it is played, what earns its stars, the boss that ends it, and its tile maps.
// Read from an XML file; a file that can't be read leaves an invalid descriptor with the values below.
class C_LevelDescriptor {
public:
    explicit C_LevelDescriptor(const std::string& path);

    static bool IsLevel(const std::string& path);

    int GetLevelId() const { return m_levelId; }
    GameMode GetGameMode() const { return m_gameMode; }
    EnvironmentIndex GetEnvIndex() const { return m_envIndex; }
    int GetTimeQuest() const { return m_timeQuest; }  // Seconds.
    LevelQuestType::Type GetCustomQuestType() const { return m_customQuestType; }
    int GetCustomQuestThreshold() const { return m_customQuestThreshold; }
    BossType GetBossType() const { return m_bossType; }
    const std::string& GetLevelPath() const { return m_levelPath; }
    // Full paths of the tile maps that exist, in order.
    const std::vector<std::string>& GetLevelTiles() const { return m_levelTiles; }
    bool IsValid() const { return m_levelId != -1; }

    // Places of its tile maps in the tile database, which alone sets them.
    void ResetTiles() { m_tileEntryIndices.clear(); }
    void AddTileEntryIndex(int index) { m_tileEntryIndices.push_back(index); }

private:
    void Parse(const std::string& path);
    void ParseProperties(const tinyxml2::XMLElement* element);
    void ParseTiles(const tinyxml2::XMLElement* element);

    int m_levelId = -1;
    GameMode m_gameMode = GameMode::Survival;
    EnvironmentIndex m_envIndex = EnvironmentIndex::Common;
    int m_timeQuest = 0;
    LevelQuestType::Type m_customQuestType = LevelQuestType::MinHealthPercentage;
    int m_customQuestThreshold = 0;
    BossType m_bossType = BossType::None;
    std::string m_levelPath;
    std::vector<std::string> m_levelTiles;
    std::vector<int> m_tileEntryIndices;
};

}  // namespace game
