/*
 * Supplies the Chinese texts of the game as one constant table and registers them when the program
 * starts. Each row gives a kind of text, a number within that kind and the string itself. The
 * numbers are written out and have gaps, for example no 13 among the enemy names, so a row's
 * position says nothing about its number. Rows marked open hold English text. Names in braces,
 * such as {threshold} or {0}, are placeholders and have to stay unchanged when a row is
 * translated, while \n breaks the line.
 */
#include "Game/Texts/TextFactory.h"

namespace game {
namespace {

using enum TextType;

// One text a line, however long.
// clang-format off
constexpr TextRow Rows[] = {
    {ShopTab, 0, "库存"},
    {ShopTab, 1, "升级"},
    {ShopTab, 2, "水晶"},

    {ShopSubcategory, 0, ""},
    {ShopSubcategory, 1, "头盔"},
    {ShopSubcategory, 2, "ARMOR"},  // open
    {ShopSubcategory, 3, "WEAPONS"},  // open
    {ShopSubcategory, 4, "靴子"},
    {ShopSubcategory, 5, "GLOVES"},  // open
    {ShopSubcategory, 6, "CHARACTER"},  // open
    {ShopSubcategory, 7, "强化"},
    {ShopSubcategory, 8, "技能"},
    {ShopSubcategory, 9, "靴子"},

    {SocialTab, 0, "奖杯"},
    {SocialTab, 1, "排行榜"},

    {ShopItemName, 10, "混乱大刀"},
    {ShopItemName, 11, "LONG SWORD"},  // open
    {ShopItemName, 12, "BASTARD SWORD"},  // open
    {ShopItemName, 13, "SLAYER SWORD"},  // open
    {ShopItemName, 14, "死亡之卡塔纳"},
    {ShopItemName, 15, "SABRE OF SWIFTNESS"},  // open
    {ShopItemName, 16, "FLAMBERG"},  // open
    {ShopItemName, 17, "BROAD SWORD"},  // open
    {ShopItemName, 18, "MASACRE SWORD"},  // open
    {ShopItemName, 19, "SNAKE SWORD"},  // open
    {ShopItemName, 20, "SAW SWORD"},  // open
    {ShopItemName, 21, "LUMBERJACK AXE"},  // open
    {ShopItemName, 22, "刽子手"},
    {ShopItemName, 23, "ROYAL AXE"},  // open
    {ShopItemName, 24, "DOUBLE EDGE"},  // open
    {ShopItemName, 25, "BAT WINGS"},  // open
    {ShopItemName, 26, "INQUISITOR"},  // open
    {ShopItemName, 27, "DEMON HUNTER"},  // open
    {ShopItemName, 28, "FLINT AXE"},  // open
    {ShopItemName, 29, "偷来的兽人之斧"},
    {ShopItemName, 30, "DRAGON TAILS"},  // open
    {ShopItemName, 31, "DEATH SKULL"},  // open
    {ShopItemName, 32, "BONE BREAKER"},  // open
    {ShopItemName, 100, "马尾辫帽"},
    {ShopItemName, 101, "SPIKED SALLET"},  // open
    {ShopItemName, 102, "BASINET"},  // open
    {ShopItemName, 103, "FULL HELM"},  // open
    {ShopItemName, 104, "GLADIATOR HELM"},  // open
    {ShopItemName, 105, "火焰之冠"},
    {ShopItemName, 106, "龙盔"},
    {ShopItemName, 107, "残忍之盔"},
    {ShopItemName, 200, "QUILTED ARMOR"},  // open
    {ShopItemName, 201, "STUDDED ARMOR"},  // open
    {ShopItemName, 202, "FIELD PLATE"},  // open
    {ShopItemName, 203, "锁环甲"},
    {ShopItemName, 204, "SPIKED PLATE"},  // open
    {ShopItemName, 205, "HEAVY PLATE"},  // open
    {ShopItemName, 206, "DRAGON PLATE"},  // open
    {ShopItemName, 207, "WOLFISH PLATE"},  // open
    {ShopItemName, 300, "LEATHER GLOVES"},  // open
    {ShopItemName, 301, "HEAVY GLOVES"},  // open
    {ShopItemName, 302, "SPIKED GLOVES"},  // open
    {ShopItemName, 303, "铜手套"},
    {ShopItemName, 304, "STEEL GLOVES"},  // open
    {ShopItemName, 305, "PLATE GLOVES"},  // open
    {ShopItemName, 306, "DRAGON GLOVES"},  // open
    {ShopItemName, 307, "WOLFISH GLOVES"},  // open
    {ShopItemName, 400, "LEATHER BOOTS"},  // open
    {ShopItemName, 401, "HEAVY BOOTS"},  // open
    {ShopItemName, 402, "青铜长靴"},
    {ShopItemName, 403, "SPIKED BOOTS"},  // open
    {ShopItemName, 404, "LIGHT BOOTS"},  // open
    {ShopItemName, 405, "护胫"},
    {ShopItemName, 406, "DRAGON BOOTS"},  // open
    {ShopItemName, 407, "WOLFISH BOOTS"},  // open
    {ShopItemName, 600, "生命值"},
    {ShopItemName, 601, "攻击力"},
    {ShopItemName, 602, "敏捷"},
    {ShopItemName, 603, "体力"},
    {ShopItemName, 610, "CRYSTALS"},  // open
    {ShopItemName, 611, "大型水晶"},
    {ShopItemName, 612, "HEALING"},  // open
    {ShopItemName, 613, "IMMORTALITY"},  // open
    {ShopItemName, 614, "MAGNET"},  // open
    {ShopItemName, 615, "EXTRA SCORE"},  // open
    {ShopItemName, 701, "以不死之身开始关卡"},
    {ShopItemName, 702, "携带磁铁开始关卡"},

    {UpgradeDescription, 600, "生命值增加英雄能够承受的\n总伤害值。可升级。"},
    {UpgradeDescription, 601, "永久增加攻击力。可升级。"},
    {UpgradeDescription, 602, "永久增加敏捷。可升级。"},
    {UpgradeDescription, 603, "PERMANENTLY INCREASES STAMINA. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 610, "更多高价值的水晶出现频率增加。"},
    {UpgradeDescription, 611, "PROVIDES LARGE AMOUNT OF CRYSTALS. THE AMOUNT CAN BE UPGRADED."},  // open
    {UpgradeDescription, 612, "治疗一些伤害。\n增加的生命值量可升级。"},
    {UpgradeDescription, 613, "英雄暂时获得免疫伤害的能力。\n持续时间可升级。"},
    {UpgradeDescription, 614, "英雄在一段时间内吸引附近所有的\n水晶。可升级。"},
    {UpgradeDescription, 615, "提供额外得分奖励。此奖励可升级。"},

    {AchievementTitle, 0, "慢跑"},
    {AchievementTitle, 1, "SPRINT"},  // open
    {AchievementTitle, 2, "DISTANCE"},  // open
    {AchievementTitle, 3, "HELL RUN"},  // open
    {AchievementTitle, 4, "MARATHON"},  // open
    {AchievementTitle, 5, "GLOBETROTTER"},  // open
    {AchievementTitle, 6, "ROOKIE"},  // open
    {AchievementTitle, 7, "RUNNER UP"},  // open
    {AchievementTitle, 8, "MACHO"},  // open
    {AchievementTitle, 9, "SURFER"},  // open
    {AchievementTitle, 10, "摇滚巨星"},
    {AchievementTitle, 11, "VELDRITH掌控者"},
    {AchievementTitle, 12, "兽人追赶者"},
    {AchievementTitle, 13, "兽人猎手"},
    {AchievementTitle, 14, "兽人末日"},
    {AchievementTitle, 15, "GOBLIN KICKER"},  // open
    {AchievementTitle, 16, "GOBLIN HUNTER"},  // open
    {AchievementTitle, 17, "GOBLIN'S DOOM"},  // open
    {AchievementTitle, 18, "OGRE KICKER"},  // open
    {AchievementTitle, 19, "OGRE HUNTER"},  // open
    {AchievementTitle, 20, "OGRE'S DOOM"},  // open
    {AchievementTitle, 21, "SKELETON OGRE KICKER"},  // open
    {AchievementTitle, 22, "SKELETON OGRE HUNTER"},  // open
    {AchievementTitle, 23, "SKELETON OGRE'S DOOM"},  // open
    {AchievementTitle, 24, "TROLL KICKER"},  // open
    {AchievementTitle, 25, "TROLL HUNTER"},  // open
    {AchievementTitle, 26, "TROLL'S DOOM"},  // open
    {AchievementTitle, 27, "GARGOYLE KICKER"},  // open
    {AchievementTitle, 28, "GARGOYLE HUNTER"},  // open
    {AchievementTitle, 29, "GARGOYLE'S DOOM"},  // open
    {AchievementTitle, 30, "SKELETON KICKER"},  // open
    {AchievementTitle, 31, "SKELETON HUNTER"},  // open
    {AchievementTitle, 32, "SKELETON'S DOOM"},  // open
    {AchievementTitle, 33, "怪兽追赶者"},
    {AchievementTitle, 34, "MONSTER HUNTER"},  // open
    {AchievementTitle, 35, "MONSTER'S DOOM"},  // open
    {AchievementTitle, 36, "BOSS KICKER"},  // open
    {AchievementTitle, 37, "BOSS HUNTER"},  // open
    {AchievementTitle, 38, "BOSS'S DOOM"},  // open
    {AchievementTitle, 39, "DARK KNIGHT KICKER"},  // open
    {AchievementTitle, 40, "黑暗骑士猎人"},
    {AchievementTitle, 41, "DARK KNIGHT'S DOOM"},  // open
    {AchievementTitle, 42, "DARK ELF KICKER"},  // open
    {AchievementTitle, 43, "DARK ELF HUNTER"},  // open
    {AchievementTitle, 44, "DARK ELF'S DOOM"},  // open
    {AchievementTitle, 45, "ZOMBIE KICKER"},  // open
    {AchievementTitle, 46, "ZOMBIE HUNTER"},  // open
    {AchievementTitle, 47, "ZOMBIE'S DOOM"},  // open
    {AchievementTitle, 48, "RANGED WASP KICKER"},  // open
    {AchievementTitle, 49, "RANGED WASP HUNTER"},  // open
    {AchievementTitle, 50, "RANGED WASP'S DOOM"},  // open
    {AchievementTitle, 51, "MELEE WASP KICKER"},  // open
    {AchievementTitle, 52, "MELEE WASP HUNTER"},  // open
    {AchievementTitle, 53, "MELEE WASP'S DOOM"},  // open
    {AchievementTitle, 54, "YETI KICKER"},  // open
    {AchievementTitle, 55, "YETI HUNTER"},  // open
    {AchievementTitle, 56, "YETI'S DOOM"},  // open

    {AchievementDescription, 0, "跑过 {threshold}"},
    {AchievementDescription, 1, "RUN {threshold}"},  // open
    {AchievementDescription, 2, "RUN {threshold}"},  // open
    {AchievementDescription, 3, "RUN {threshold}"},  // open
    {AchievementDescription, 4, "RUN {threshold}"},  // open
    {AchievementDescription, 5, "RUN {threshold}"},  // open
    {AchievementDescription, 6, "得分 {threshold}"},
    {AchievementDescription, 7, "SCORE {threshold}"},  // open
    {AchievementDescription, 8, "SCORE {threshold}"},  // open
    {AchievementDescription, 9, "SCORE {threshold}"},  // open
    {AchievementDescription, 10, "SCORE {threshold}"},  // open
    {AchievementDescription, 11, "SCORE {threshold}"},  // open
    {AchievementDescription, 12, "杀死 {threshold} 兽人"},
    {AchievementDescription, 13, "KILL {threshold} ORCS"},  // open
    {AchievementDescription, 14, "KILL {threshold} ORCS"},  // open
    {AchievementDescription, 15, "KILL {threshold} GOBLINS"},  // open
    {AchievementDescription, 16, "KILL {threshold} GOBLINS"},  // open
    {AchievementDescription, 17, "KILL {threshold} GOBLINS"},  // open
    {AchievementDescription, 18, "杀死{threshold} 怪物"},
    {AchievementDescription, 19, "KILL {threshold} OGRES"},  // open
    {AchievementDescription, 20, "KILL {threshold} OGRES"},  // open
    {AchievementDescription, 21, "KILL {threshold} SKELETON OGRES"},  // open
    {AchievementDescription, 22, "KILL {threshold} SKELETON OGRES"},  // open
    {AchievementDescription, 23, "KILL {threshold} SKELETON OGRES"},  // open
    {AchievementDescription, 24, "KILL {threshold} TROLLS"},  // open
    {AchievementDescription, 25, "KILL {threshold} TROLLS"},  // open
    {AchievementDescription, 26, "KILL {threshold} TROLLS"},  // open
    {AchievementDescription, 27, "KILL {threshold} GARGOYLES"},  // open
    {AchievementDescription, 28, "KILL {threshold} GARGOYLES"},  // open
    {AchievementDescription, 29, "KILL {threshold} GARGOYLES"},  // open
    {AchievementDescription, 30, "KILL {threshold} SKELETONS"},  // open
    {AchievementDescription, 31, "KILL {threshold} SKELETONS"},  // open
    {AchievementDescription, 32, "KILL {threshold} SKELETONS"},  // open
    {AchievementDescription, 33, "KILL {threshold} MONSTERS"},  // open
    {AchievementDescription, 34, "KILL {threshold} MONSTERS"},  // open
    {AchievementDescription, 35, "KILL {threshold} MONSTERS"},  // open
    {AchievementDescription, 36, "KILL {threshold} BOSSES"},  // open
    {AchievementDescription, 37, "KILL {threshold} BOSSES"},  // open
    {AchievementDescription, 38, "KILL {threshold} BOSSES"},  // open
    {AchievementDescription, 39, "杀死{threshold}黑暗骑士"},
    {AchievementDescription, 40, "KILL {threshold} DARK KNIGHTS"},  // open
    {AchievementDescription, 41, "KILL {threshold} DARK KNIGHTS"},  // open
    {AchievementDescription, 42, "KILL {threshold} DARK ELVES"},  // open
    {AchievementDescription, 43, "KILL {threshold} DARK ELVES"},  // open
    {AchievementDescription, 44, "KILL {threshold} DARK ELVES"},  // open
    {AchievementDescription, 45, "KILL {threshold} ZOMBIES"},  // open
    {AchievementDescription, 46, "KILL {threshold} ZOMBIES"},  // open
    {AchievementDescription, 47, "KILL {threshold} ZOMBIES"},  // open
    {AchievementDescription, 48, "KILL {threshold} RANGED WASPS"},  // open
    {AchievementDescription, 49, "KILL {threshold} RANGED WASPS"},  // open
    {AchievementDescription, 50, "KILL {threshold} RANGED WASPS"},  // open
    {AchievementDescription, 51, "KILL {threshold} MELEE WASPS"},  // open
    {AchievementDescription, 52, "KILL {threshold} MELEE WASPS"},  // open
    {AchievementDescription, 53, "KILL {threshold} MELEE WASPS"},  // open
    {AchievementDescription, 54, "KILL {threshold} YETIS"},  // open
    {AchievementDescription, 55, "KILL {threshold} YETIS"},  // open
    {AchievementDescription, 56, "KILL {threshold} YETIS"},  // open

    {QuestDescription, 0, "总计跑过 {threshold_distance}"},
    {QuestDescription, 1, "在一次游戏中跑过 {threshold_distance}"},
    {QuestDescription, 2, "在一次游戏中跑过 {threshold_distance}，不收集任何水晶"},
    {QuestDescription, 3, "RUN {threshold_distance}, NO DAMAGE, IN ONE RUN"},  // open
    {QuestDescription, 4, "在一次游戏中跑过至少 {threshold_distance}，不杀死任何怪物"},
    {QuestDescription, 5, "在一次游戏中跑过 {threshold_distance}，不停顿"},
    {QuestDescription, 6, "SCORE {threshold} TOTAL"},  // open
    {QuestDescription, 7, "SCORE {threshold} IN ONE RUN"},  // open
    {QuestDescription, 8, "COLLECT {threshold} CRYSTALS TOTAL"},  // open
    {QuestDescription, 9, "COLLECT {threshold} BONUSES TOTAL"},  // open
    {QuestDescription, 10, "COLLECT {threshold} CRYSTALS IN ONE RUN"},  // open
    {QuestDescription, 11, "COLLECT {threshold} BONUSES IN ONE RUN"},  // open
    {QuestDescription, 12, "KILL {threshold} ORCS"},  // open
    {QuestDescription, 13, "KILL {threshold} GOBLINS"},  // open
    {QuestDescription, 14, "KILL {threshold} TROLLS"},  // open
    {QuestDescription, 15, "KILL {threshold} OGRES"},  // open
    {QuestDescription, 16, "KILL {threshold} SKELETON OGRES"},  // open
    {QuestDescription, 17, "KILL {threshold} SKELETONS"},  // open
    {QuestDescription, 18, "KILL {threshold} ZOMBIES"},  // open
    {QuestDescription, 19, "KILL {threshold} DARK ELVES"},  // open
    {QuestDescription, 20, "KILL {threshold} DARK KNIGHTS"},  // open
    {QuestDescription, 21, "KILL {threshold} YETIS"},  // open
    {QuestDescription, 22, "KILL {threshold} GARGOYLES"},  // open
    {QuestDescription, 23, "KILL {threshold} RANGED WASPS"},  // open
    {QuestDescription, 24, "KILL {threshold} MELEE WASPS"},  // open
    {QuestDescription, 25, "KILL {threshold} BOSSES"},  // open
    {QuestDescription, 26, "杀死{threshold}个敌人"},
    {QuestDescription, 27, "KILL {threshold} BOSSES IN ONE RUN"},  // open
    {QuestDescription, 28, "在一次游戏中杀死 {threshold} 敌人"},
    {QuestDescription, 29, "总计使用 {threshold} 次复活"},

    {QuestProgress, 0, "您奔跑了 {value_distance}"},
    {QuestProgress, 1, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 2, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 3, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 4, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 5, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 6, "得分 {value}"},
    {QuestProgress, 7, "SCORED {value}"},  // open
    {QuestProgress, 8, "你收集了 {value}"},
    {QuestProgress, 9, "COLLECTED {value}"},  // open
    {QuestProgress, 10, "COLLECTED {value}"},  // open
    {QuestProgress, 11, "COLLECTED {value}"},  // open
    {QuestProgress, 12, "你杀死了 {value}"},
    {QuestProgress, 13, "YOU KILLED {value}"},  // open
    {QuestProgress, 14, "YOU KILLED {value}"},  // open
    {QuestProgress, 15, "YOU KILLED {value}"},  // open
    {QuestProgress, 16, "YOU KILLED {value}"},  // open
    {QuestProgress, 17, "YOU KILLED {value}"},  // open
    {QuestProgress, 18, "YOU KILLED {value}"},  // open
    {QuestProgress, 19, "YOU KILLED {value}"},  // open
    {QuestProgress, 20, "YOU KILLED {value}"},  // open
    {QuestProgress, 21, "YOU KILLED {value}"},  // open
    {QuestProgress, 22, "YOU KILLED {value}"},  // open
    {QuestProgress, 23, "YOU KILLED {value}"},  // open
    {QuestProgress, 24, "YOU KILLED {value}"},  // open
    {QuestProgress, 25, "YOU KILLED {value}"},  // open
    {QuestProgress, 26, "YOU KILLED {value}"},  // open
    {QuestProgress, 27, "YOU KILLED {value}"},  // open
    {QuestProgress, 28, "YOU KILLED {value}"},  // open
    {QuestProgress, 29, "你复活了 {value}"},

    {General, 0, "好的"},
    {General, 1, "YES"},  // open
    {General, 2, "NO"},  // open
    {General, 3, "DATA ON THE CLOUD IS NEWER. WHICH ONE DO YOU WANT TO USE?"},  // open
    {General, 4, "CLOUD DATA WAS SENT FROM A NEWER VERSION OF THE GAME. SYNCHRONIZATION CANNOT BE DONE."},  // open
    {General, 5, "COMPLETED LEVELS"},  // open
    {General, 6, "SYNCHRONIZING..."},  // open
    {General, 7, "LOGIN"},  // open
    {General, 8, "LOGOUT"},  // open
    {General, 11, "INTERNET CONNECTION IS REQUIRED FOR THIS SERVICE."},  // open
    {General, 12, "很抱歉，VELDRITH不支持你的设备。"},
    {General, 13, "SURVIVAL"},  // open
    {General, 14, "ADVENTURE"},  // open
    {General, 15, "PRIVACY POLICY"},  // open
    {General, 16, "CANNOT SYNCHRONIZE WITH CLOUD DUE TO CONNECTION PROBLEMS.\n\nPLEASE TRY AGAIN LATER."},  // open
    {General, 17, "各地方的进展将注销后删除。你要退出？"},
    {General, 20, "DO YOU WANT TO RESET ALL PROGRESS?"},  // open
    {General, 22, "ARE YOU SURE YOU WANT TO QUIT THE GAME?"},  // open
    {General, 23, "NOT ENOUGH CRYSTALS."},  // open
    {General, 24, "NOT ENOUGH CRYSTALS. DO YOU WANT TO GET MORE NOW?"},  // open
    {General, 25, "最低等级 {value}"},
    {General, 28, "DO YOU WANT TO SKIP THE QUEST FOR {0} CRYSTALS?"},  // open
    {General, 29, "你想离开游戏么？\n\n当前进度将会丢失。"},
    {General, 30, "DO YOU WANT TO SKIP THE TUTORIAL?\n\nYOU CAN REPLAY IT FROM OPTIONS MENU."},  // open
    {General, 31, "欢迎来到VELDRITH！"},
    {General, 32, "CONGRATULATIONS!\n\nTUTORIAL COMPLETED! CHOOSE CONTROL MODE:"},  // open
    {General, 33, "YOU CAN CHANGE THIS DECISION FROM OPTIONS LATER."},  // open
    {General, 34, "你正在播放自带音乐。\n\n你是否想\n\n切换到游戏音乐？"},
    {General, 35, "DO YOU WANT TO CHANGE YOUR NAME IN THE LEADERBOARDS?"},  // open
    {General, 36, "UPDATING LEADERBOARDS..."},  // open
    {General, 37, "NO SCORES AVAILABLE YET."},  // open
    {General, 38, "CANNOT LOAD LEADERBOARDS."},  // open
    {General, 39, "OPTIONS"},  // open
    {General, 40, "SHOW HEALTHBARS"},  // open
    {General, 41, "BUTTON CONTROL"},  // open
    {General, 42, "LEFT HANDED"},  // open
    {General, 43, "MUSIC"},  // open
    {General, 44, "SOUNDS"},  // open
    {General, 45, "DO YOU WANT TO PLAY A TUTORIAL?"},  // open
    {General, 47, "等级: {value}"},
    {General, 48, "HEALTH: {value}"},  // open
    {General, 49, "DAMAGE: {value}"},  // open
    {General, 50, "AGILITY: {value}"},  // open
    {General, 52, "你完成了 ‘{0}’ 个成就"},
    {General, 53, "你完成了任务"},
    {General, 54, "THE QUEST HAS FAILED!"},  // open
    {General, 55, "CHARACTER"},  // open
    {General, 56, "ABOUT"},  // open
    {General, 57, "VELDRITH"},
    {General, 58, "SUPPORT:"},  // open
    {General, 59, FeedbackAddress},
    {General, 60, "TROPHIES"},  // open
    {General, 61, "VERSION: {value}"},  // open
    {General, 62, "RANKING"},  // open
    {General, 64, "TUTORIAL"},  // open
    {General, 65, "TOTEM KEEPER! DEFEAT IT FAST!"},  // open
    {General, 66, "你太慢了……"},
    {General, 67, "复活?"},
    {General, 68, "YOU DO NOT HAVE ENOUGH CRYSTALS FOR RESURRECTION. WOULD YOU LIKE TO GET MORE CRYSTALS NOW?"},  // open
    {General, 69, "{0}秒后开始"},
    {General, 70, "WATCH AD"},  // open
    {General, 71, "END GAME"},  // open
    {General, 72, "你得到了免费的 {0} 结晶！"},
    {General, 73, "视频广告\n获得100颗水晶！"},
    {General, 74, "Kč"},
    {General, 75, "棒极了！"},
    {General, 76, "PERFECT!"},  // open
    {General, 77, "AWESOME!"},  // open
    {General, 78, "GAME OVER"},  // open
    {General, 79, "PAUSED"},  // open
    {General, 80, "LEVEL IS CLEARED!"},  // open
    {General, 81, "魔王"},
    {General, 82, "KILLS"},  // open
    {General, 83, "TOTAL BONUSES"},  // open
    {General, 84, "MAX BONUSES"},  // open
    {General, 85, "TOTAL CRYSTALS"},  // open
    {General, 86, "MAX CRYSTALS"},  // open
    {General, 87, "TOTAL SCORE"},  // open
    {General, 88, "MAX SCORE"},  // open
    {General, 89, "TOTAL DISTANCE"},  // open
    {General, 90, "MAX DISTANCE"},  // open
    {General, 91, "STATISTICS"},  // open
    {General, 93, "AGILITY"},  // open
    {General, 94, "DAMAGE"},  // open
    {General, 95, "HEALTH"},  // open
    {General, 96, "NEXT LEVEL"},  // open
    {General, 97, "EXPERIENCE"},  // open
    {General, 98, "LEVEL"},  // open
    {General, 99, "倒计时 {0} 秒"},
    {General, 100, "CURRENT LEVEL"},  // open
    {General, 101, "FIRST LEVEL"},  // open
    {General, 102, "DURATION"},  // open
    {General, 103, "CRYSTALS"},  // open
    {General, 104, "SCORE"},  // open
    {General, 105, "BONUS"},  // open
    {General, 106, "秒"},
    {General, 107, "装载中"},
    {General, 108, "DISTANCE"},  // open
    {General, 109, "EQUIPPED!"},  // open
    {General, 110, "CLOUD"},  // open
    {General, 111, "LOCAL"},  // open
    {General, 112, "LEVEL IS COMPLETE!"},  // open
    {General, 113, "LEVEL IS NOT COMPLETED!"},  // open
    {General, 114, "关卡完成于"},
    {General, 115, "最佳"},
    {General, 116, "当前"},
    {General, 117, "你的星星数不足。需要至少{stars}颗星才能开启下一关卡。"},
    {General, 118, "YOU HAVE COMPLETED THE KNOWN MAP OF THE WORLD.\nNEW AREAS WILL BE DISCOVERED SOON."},  // open
    {General, 119, "TAP TO ATTACK ENEMY MONSTERS!"},  // open
    {General, 120, "PRESS TWO FINGERS TO BLOCK WHEN DANGER IS NEAR!"},  // open
    {General, 121, "PRESS TWO FINGERS TO STAND BEFORE TRAP!"},  // open
    {General, 122, "SHOP"},  // open
    {General, 123, "HERO"},  // open
    {General, 124, "OPTIONS"},  // open
    {General, 125, "SOCIAL"},  // open
    {General, 126, "MENU"},  // open
    {General, 127, "RESTART"},  // open
    {General, 128, "RESUME"},  // open
    {General, 129, "跳过\n教程"},
    {General, 130, "开玩"},
    {General, 131, "BACK"},  // open
    {General, 132, "CENTER"},  // open
    {General, 133, "INVENTORY"},  // open
    {General, 134, "UPGRADES"},  // open
    {General, 135, "BUY"},  // open
    {General, 136, "EQUIP"},  // open
    {General, 137, "UNEQUIP"},  // open
    {General, 139, "CHARACTER INFO"},  // open
    {General, 140, "TOTAL"},  // open
    {General, 141, "MAX"},  // open

    {PowerUpName, 5, "大型水晶"},
    {PowerUpName, 6, "MAGNET"},  // open
    {PowerUpName, 7, "加分"},
    {PowerUpName, 8, "HEALING"},  // open
    {PowerUpName, 9, "IMMORTALITY"},  // open

    {EnemyName, 0, "兽人"},
    {EnemyName, 1, "怪物"},
    {EnemyName, 2, "GOBLIN"},  // open
    {EnemyName, 3, "GARGOYLE"},  // open
    {EnemyName, 4, "SKELETON"},  // open
    {EnemyName, 5, "TROLL"},  // open
    {EnemyName, 6, "骷髅怪物"},
    {EnemyName, 7, "ZOMBIE"},  // open
    {EnemyName, 8, "YETI"},  // open
    {EnemyName, 9, "DARK KNIGHT"},  // open
    {EnemyName, 10, "DARK ELF"},  // open
    {EnemyName, 11, "MELEE WASP"},  // open
    {EnemyName, 12, "RANGED WASP"},  // open
    {EnemyName, 14, "BOSS"},  // open

    {BossName, 0, "CURRUSOR"},
    {BossName, 1, "ORBIDUS"},
    {BossName, 2, "MINOTAURUS"},
    {BossName, 3, "蝎王"},

    {TutorialPrompt, 0, "向上滑动是跳！"},
    {TutorialPrompt, 1, "SWIPE UP TWICE TO JUMP HIGHER!"},  // open
    {TutorialPrompt, 2, "SWIPE DOWN TO SLIDE!"},  // open
    {TutorialPrompt, 3, "PRESS TWO FINGERS TO STOP RUNNING!"},  // open
    {TutorialPrompt, 4, "TAP TO ATTACK AN ORC!"},  // open
    {TutorialPrompt, 5, "这个怪物将会攻击你！快防御！"},

    {CheckpointPrompt, 1, "按两个手指来阻挡！"},
    {CheckpointPrompt, 2, "NOW YOU ARE BLOCKING!"},  // open
    {CheckpointPrompt, 3, "等待恰当时机进行攻击！"},
    {CheckpointPrompt, 4, "NOW ATTACK UNTIL ENEMY IS IDLE!"},  // open

    {RateDialog, 0, "你喜欢 VELDRITH？"},
    {RateDialog, 1, "如果你喜欢我们的游戏，请给5星评价！\n在商店中向我们表达你的喜爱，这样能够帮助我们继续努力更新并让它变得更好！"},
    {RateDialog, 2, "RATE"},  // open
    {RateDialog, 3, "不，谢谢"},
    {RateDialog, 4, "REMIND ME LATER"},  // open
    {RateDialog, 5, "WHAT CAN WE MAKE BETTER?"},  // open
    {RateDialog, 6, "PLEASE GIVE US FEEDBACK."},  // open
    {RateDialog, 7, "GIVE FEEDBACK"},  // open
    {RateDialog, 8, "NO THANKS"},  // open
    {RateDialog, 9, "\n-----------------------\nDEVICE: {0}\nFIRMWARE: {1}\nHARDWARE: {2}\n-----------------------\n"},
    {RateDialog, 10, FeedbackAddress},
    {RateDialog, 11, "VELDRITH 用户反馈"},

    {NameChangeError, 0, "由于未知错误不能更改用户名。"},
    {NameChangeError, 1, "THE CHOSEN NAME IS ALREADY TAKEN BY ANOTHER PLAYER."},  // open
    {NameChangeError, 2, "你选择的名字太短了（最少为 3）。"},

    {LevelQuestGoal, 0, "以至少{threshold}%生命值完成关卡。"},
    {LevelQuestGoal, 1, "至少杀死{threshold}%个敌人。"},
    {LevelQuestGoal, 2, "COLLECT AT LEAST {threshold}% OF CRYSTALS."},  // open
    {LevelQuestGoal, 3, "不停止也不格挡然后来完成关卡。"},
    {LevelQuestGoal, 4, "FINISH LEVEL WITHOUT KILLING."},  // open

    {LevelQuestBest, 0, "最佳 {threshold}%"},
    {LevelQuestBest, 1, "BEST {threshold}%"},  // open
    {LevelQuestBest, 2, "BEST {threshold}%"},  // open
    {LevelQuestBest, 3, ""},
    {LevelQuestBest, 4, ""},

    {LevelQuestCurrent, 0, "当前 {threshold}%"},
    {LevelQuestCurrent, 1, "CURRENT {threshold}%"},  // open
    {LevelQuestCurrent, 2, "CURRENT {threshold}%"},  // open
    {LevelQuestCurrent, 3, ""},
    {LevelQuestCurrent, 4, ""},

    {LevelTitle, 0, "已然开始"},
    {LevelTitle, 1, "SMALL PASSAGES"},  // open
    {LevelTitle, 2, "SLOWING DOWN"},  // open
    {LevelTitle, 3, "NOT THAT EASY"},  // open
    {LevelTitle, 4, "RAMPAGE"},  // open
    {LevelTitle, 5, "PORTALS"},  // open
    {LevelTitle, 6, "LET THEM FALL"},  // open
    {LevelTitle, 7, "HASTE"},  // open
    {LevelTitle, 8, "黑暗骑士"},
    {LevelTitle, 9, "MINOTAURUS"},  // open
    {LevelTitle, 10, "INTO THE FOREST"},  // open
    {LevelTitle, 11, "IT'S TRICKY"},  // open
    {LevelTitle, 12, "ABYSS"},  // open
    {LevelTitle, 13, "CROSSING"},  // open
    {LevelTitle, 14, "GRINDER"},  // open
    {LevelTitle, 15, "DEEP FOREST"},  // open
    {LevelTitle, 16, "UNSTABLE"},  // open
    {LevelTitle, 17, "CHOICES"},  // open
    {LevelTitle, 18, "LABYRINTH"},  // open
    {LevelTitle, 19, "CURRUSOR"},  // open
    {LevelTitle, 20, "雪人"},
    {LevelTitle, 21, "DEEP"},  // open
    {LevelTitle, 22, "BROKEN BRIDGES"},  // open
    {LevelTitle, 23, "TWO WAYS"},  // open
    {LevelTitle, 24, "FALLING DEATH"},  // open
    {LevelTitle, 25, "CAUTIOUS STEPS"},  // open
    {LevelTitle, 26, "劈与斩"},
    {LevelTitle, 27, "PILLARS OF DOOM"},  // open
    {LevelTitle, 28, "FASTER"},  // open
    {LevelTitle, 29, "ORBIDUS"},  // open
    {LevelTitle, 30, "WASPS"},  // open
    {LevelTitle, 31, "PASSING TROUGH"},  // open
    {LevelTitle, 32, "BAD GATES"},  // open
    {LevelTitle, 33, "BOG OF STENCH"},  // open
    {LevelTitle, 34, "HIVE"},  // open
    {LevelTitle, 35, "PARKOUR"},  // open
    {LevelTitle, 36, "HIDDEN"},  // open
    {LevelTitle, 37, "PIECE OF CAKE"},  // open
    {LevelTitle, 38, "ELITES"},  // open
    {LevelTitle, 39, "SCORPIDA"},  // open

    {ShopHint, 0, "你可以为英雄购买 盔甲和武器使他 变得更加强大！"},
    {ShopHint, 1, "你还可以提升英 雄的生命、 力量和敏捷状态！ 这会让你与众不同！"},
};
// clang-format on

}  // namespace

// Ties the table above to its language and has no state of its own. The behaviour all comes from
// TextBase, so a change of wording needs an edit in the table and none here.
class ChineseTexts : public TextBase {
public:
    // Rows is a constant with static storage, so it lasts as long as the program and the base can
    // refer to it at any time without a copy. Its length is part of the array type, so rows can be
    // added without updating a count.
    ChineseTexts() : TextBase(TextLanguage::Chinese, Rows) {}
    // The language here must be the same as the one given to the base in the constructor, or the
    // texts would be registered under one language and report another. The class is passed as a
    // template argument, so the registering code can work with it without its definition being in
    // a header.
    static bool Register() { return RegisterTexts<ChineseTexts>(TextLanguage::Chinese); }
};

// Nothing reads this variable; it exists so that its initialiser runs Register before main gets to
// work. Without it the Chinese texts would not be registered from here. The order of such
// initialisers across source files is not fixed, so RegisterTexts must not depend on globals of
// other files being ready. Being static, the name does not clash with a variable of the same name
// in another source file. If this code goes into a static library, the linker may drop the whole
// object file unless something refers to it.
static const bool registered = ChineseTexts::Register();

}  // namespace game
