#pragma once

namespace game {

// The first half of a text's key. The second half is an index, whose meaning stands beside each type.
enum class TextType {
    General = 1,           // dialogs, buttons, labels
    TutorialPrompt = 2,    // by tutorial phase
    CheckpointPrompt = 3,  // by tutorial checkpoint
    ShopHint = 4,
    AchievementTitle = 6,        // by AchievementId
    AchievementDescription = 7,  // by AchievementId
    EnemyName = 8,               // by EnemyType; 14 stands for every boss
    BossName = 9,                // by BossType
    PowerUpName = 10,            // by PickableType
    ShopTab = 11,
    ShopSubcategory = 12,     // by EShopSubcategory
    ShopItemName = 13,        // by EShopItems
    UpgradeDescription = 14,  // by EShopItems
    QuestDescription = 16,    // by QuestID
    QuestProgress = 17,       // by QuestID
    SocialTab = 19,
    LevelTitle = 20,         // by Adventure level
    LevelQuestGoal = 21,     // by LevelQuestType::Type
    LevelQuestBest = 22,     // by LevelQuestType::Type
    LevelQuestCurrent = 23,  // by LevelQuestType::Type
    NameChangeError = 24,
    RateDialog = 25,
    Reserved = 26,  // every table holds it, without texts
};

}  // namespace game
