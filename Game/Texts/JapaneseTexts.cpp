/*
 * Supplies the Japanese text set of the game as a constant table and makes it known to the text
 * factory during program start-up. Each row joins a text type, a numeric id and the string to
 * show, so the same id can recur under different types. The table goes to the base class through
 * the constructor of a small class that adds no state or lookup of its own. Control starts at the
 * static flag at the end of the file, whose initialiser calls the class's registration function,
 * which hands the class and its language to the factory helper.
 */
#include "Game/Texts/TextFactory.h"

namespace game {
namespace {

using enum TextType;

// One text a line, however long.
// clang-format off
constexpr TextRow Rows[] = {
    {ShopTab, 0, "装備"},
    {ShopTab, 1, "アップグレード"},
    {ShopTab, 2, "クリスタル"},

    {ShopSubcategory, 0, ""},
    {ShopSubcategory, 1, "HELMETS"},  // open
    {ShopSubcategory, 2, "防具"},
    {ShopSubcategory, 3, "武器"},
    {ShopSubcategory, 4, "BOOTS"},  // open
    {ShopSubcategory, 5, "GLOVES"},  // open
    {ShopSubcategory, 6, "CHARACTER"},  // open
    {ShopSubcategory, 7, "POWERUPS"},  // open
    {ShopSubcategory, 8, "SKILLS"},
    {ShopSubcategory, 9, "BOOSTS"},  // open

    {SocialTab, 0, "トロフィー"},
    {SocialTab, 1, "ランキング"},

    {ShopItemName, 10, "カオスの青竜刀"},
    {ShopItemName, 11, "LONG SWORD"},  // open
    {ShopItemName, 12, "BASTARD SWORD"},  // open
    {ShopItemName, 13, "SLAYER SWORD"},  // open
    {ShopItemName, 14, "CATANA OF DEATH"},  // open
    {ShopItemName, 15, "SABRE OF SWIFTNESS"},  // open
    {ShopItemName, 16, "FLAMBERG"},  // open
    {ShopItemName, 17, "BROAD SWORD"},  // open
    {ShopItemName, 18, "MASACRE SWORD"},  // open
    {ShopItemName, 19, "SNAKE SWORD"},  // open
    {ShopItemName, 20, "SAW SWORD"},  // open
    {ShopItemName, 21, "ランバージャック・アックス"},
    {ShopItemName, 22, "EXECUTOR"},  // open
    {ShopItemName, 23, "ROYAL AXE"},  // open
    {ShopItemName, 24, "DOUBLE EDGE"},  // open
    {ShopItemName, 25, "BAT WINGS"},  // open
    {ShopItemName, 26, "INQUISITOR"},  // open
    {ShopItemName, 27, "DEMON HUNTER"},  // open
    {ShopItemName, 28, "FLINT AXE"},  // open
    {ShopItemName, 29, "盗まれたオークアックス"},
    {ShopItemName, 30, "DRAGON TAILS"},  // open
    {ShopItemName, 31, "DEATH SKULL"},  // open
    {ShopItemName, 32, "BONE BREAKER"},  // open
    {ShopItemName, 100, "PIGTAILED CAP"},  // open
    {ShopItemName, 101, "SPIKED SALLET"},  // open
    {ShopItemName, 102, "BASINET"},  // open
    {ShopItemName, 103, "FULL HELM"},  // open
    {ShopItemName, 104, "グラディエーターヘルメット"},
    {ShopItemName, 105, "FIRE CROWN"},  // open
    {ShopItemName, 106, "DRAGON HELM"},  // open
    {ShopItemName, 107, "狼ヘルメット"},
    {ShopItemName, 200, "QUILTED ARMOR"},  // open
    {ShopItemName, 201, "STUDDED ARMOR"},  // open
    {ShopItemName, 202, "FIELD PLATE"},  // open
    {ShopItemName, 203, "RING MAIL"},  // open
    {ShopItemName, 204, "SPIKED PLATE"},  // open
    {ShopItemName, 205, "HEAVY PLATE"},  // open
    {ShopItemName, 206, "DRAGON PLATE"},  // open
    {ShopItemName, 207, "WOLFISH PLATE"},  // open
    {ShopItemName, 300, "LEATHER GLOVES"},  // open
    {ShopItemName, 301, "HEAVY GLOVES"},  // open
    {ShopItemName, 302, "SPIKED GLOVES"},  // open
    {ShopItemName, 303, "RING GLOVES"},  // open
    {ShopItemName, 304, "STEEL GLOVES"},  // open
    {ShopItemName, 305, "PLATE GLOVES"},  // open
    {ShopItemName, 306, "DRAGON GLOVES"},  // open
    {ShopItemName, 307, "WOLFISH GLOVES"},  // open
    {ShopItemName, 400, "LEATHER BOOTS"},  // open
    {ShopItemName, 401, "HEAVY BOOTS"},  // open
    {ShopItemName, 402, "RING BOOTS"},  // open
    {ShopItemName, 403, "SPIKED BOOTS"},  // open
    {ShopItemName, 404, "LIGHT BOOTS"},  // open
    {ShopItemName, 405, "PLATE BOOTS"},  // open
    {ShopItemName, 406, "DRAGON BOOTS"},  // open
    {ShopItemName, 407, "WOLFISH BOOTS"},  // open
    {ShopItemName, 600, "HEALTH"},  // open
    {ShopItemName, 601, "DAMAGE"},  // open
    {ShopItemName, 602, "敏捷さ"},
    {ShopItemName, 603, "STAMINA"},
    {ShopItemName, 610, "クリスタル"},
    {ShopItemName, 611, "MEGA CRYSTAL"},  // open
    {ShopItemName, 612, "HEALING"},  // open
    {ShopItemName, 613, "不死身"},
    {ShopItemName, 614, "MAGNET"},  // open
    {ShopItemName, 615, "エクストラスコア"},
    {ShopItemName, 701, "不死身になってレベルスタート"},
    {ShopItemName, 702, "マグネットでレベルスタート"},

    {UpgradeDescription, 600, "ヘルスは、ヒーローが耐えることのでき る被ダメージ総量を増加させる。 アップグレードも可能。"},
    {UpgradeDescription, 601, "ダメージを恒久的に増加させる。 アップグレードも可能。"},
    {UpgradeDescription, 602, "永続的に攻撃速度が増加します。 アップグレードすることができます。"},
    {UpgradeDescription, 603, "PERMANENTLY INCREASES STAMINA. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 610, "より価値の高いクリスタルが 頻繁に出現するようになる。"},
    {UpgradeDescription, 611, "PROVIDES LARGE AMOUNT OF CRYSTALS. THE AMOUNT CAN BE UPGRADED."},  // open
    {UpgradeDescription, 612, "HEALS SOME DAMAGE. HEALTH INCREASE CAN BE UPGRADED."},  // open
    {UpgradeDescription, 613, "主人公がダメージを一時的 免疫を取得します。 期間は、アップグレード することができます。"},
    {UpgradeDescription, 614, "ヒーローが一定時間、近くのクリス タルを全て引き寄せるようになる。 持続時間はアップグレードが可能。"},
    {UpgradeDescription, 615, "PROVIDES EXTRA SCORE BONUS. THE BONUS CAN BE UPGRADED."},  // open

    {AchievementTitle, 0, "ジョギング"},
    {AchievementTitle, 1, "SPRINT"},  // open
    {AchievementTitle, 2, "距離"},
    {AchievementTitle, 3, "地獄の疾走"},
    {AchievementTitle, 4, "マラソン"},
    {AchievementTitle, 5, "GLOBETROTTER"},  // open
    {AchievementTitle, 6, "ROOKIE"},  // open
    {AchievementTitle, 7, "RUNNER UP"},  // open
    {AchievementTitle, 8, "MACHO"},  // open
    {AchievementTitle, 9, "SURFER"},  // open
    {AchievementTitle, 10, "ROCK STAR"},  // open
    {AchievementTitle, 11, "VELDRITHのマスター"},
    {AchievementTitle, 12, "オークキッカー"},
    {AchievementTitle, 13, "ORC HUNTER"},  // open
    {AchievementTitle, 14, "オークの天敵"},
    {AchievementTitle, 15, "GOBLIN KICKER"},  // open
    {AchievementTitle, 16, "ゴブリンハンター"},
    {AchievementTitle, 17, "GOBLIN'S DOOM"},  // open
    {AchievementTitle, 18, "OGRE KICKER"},  // open
    {AchievementTitle, 19, "OGRE HUNTER"},  // open
    {AchievementTitle, 20, "OGRE'S DOOM"},  // open
    {AchievementTitle, 21, "スケルトンオウガ・キッカー"},
    {AchievementTitle, 22, "スケルトンオウガ・ハンター"},
    {AchievementTitle, 23, "SKELETON OGRE'S DOOM"},  // open
    {AchievementTitle, 24, "TROLL KICKER"},  // open
    {AchievementTitle, 25, "TROLL HUNTER"},  // open
    {AchievementTitle, 26, "TROLL'S DOOM"},  // open
    {AchievementTitle, 27, "ガーゴイル キッカー"},
    {AchievementTitle, 28, "GARGOYLE HUNTER"},  // open
    {AchievementTitle, 29, "GARGOYLE'S DOOM"},  // open
    {AchievementTitle, 30, "SKELETON KICKER"},  // open
    {AchievementTitle, 31, "SKELETON HUNTER"},  // open
    {AchievementTitle, 32, "SKELETON'S DOOM"},  // open
    {AchievementTitle, 33, "MONSTER KICKER"},  // open
    {AchievementTitle, 34, "MONSTER HUNTER"},  // open
    {AchievementTitle, 35, "MONSTER'S DOOM"},  // open
    {AchievementTitle, 36, "BOSS KICKER"},  // open
    {AchievementTitle, 37, "BOSS HUNTER"},  // open
    {AchievementTitle, 38, "BOSS'S DOOM"},  // open
    {AchievementTitle, 39, "DARK KNIGHT KICKER"},  // open
    {AchievementTitle, 40, "DARK KNIGHT HUNTER"},  // open
    {AchievementTitle, 41, "DARK KNIGHT'S DOOM"},  // open
    {AchievementTitle, 42, "ダークウルフキッカー"},
    {AchievementTitle, 43, "ダークウルフハンター"},
    {AchievementTitle, 44, "ダークウルフの天敵"},
    {AchievementTitle, 45, "ZOMBIE KICKER"},  // open
    {AchievementTitle, 46, "ZOMBIE HUNTER"},  // open
    {AchievementTitle, 47, "ZOMBIE'S DOOM"},  // open
    {AchievementTitle, 48, "RANGED WASP KICKER"},  // open
    {AchievementTitle, 49, "RANGED WASP HUNTER"},  // open
    {AchievementTitle, 50, "RANGED WASP'S DOOM"},  // open
    {AchievementTitle, 51, "格闘バチ キッカー"},
    {AchievementTitle, 52, "MELEE WASP HUNTER"},  // open
    {AchievementTitle, 53, "MELEE WASP'S DOOM"},  // open
    {AchievementTitle, 54, "YETI KICKER"},  // open
    {AchievementTitle, 55, "YETI HUNTER"},  // open
    {AchievementTitle, 56, "YETI'S DOOM"},  // open

    {AchievementDescription, 0, "疾走 {threshold}"},
    {AchievementDescription, 1, "RUN {threshold}"},  // open
    {AchievementDescription, 2, "RUN {threshold}"},  // open
    {AchievementDescription, 3, "RUN {threshold}"},  // open
    {AchievementDescription, 4, "RUN {threshold}"},  // open
    {AchievementDescription, 5, "RUN {threshold}"},  // open
    {AchievementDescription, 6, "スコア {threshold}"},
    {AchievementDescription, 7, "SCORE {threshold}"},  // open
    {AchievementDescription, 8, "SCORE {threshold}"},  // open
    {AchievementDescription, 9, "SCORE {threshold}"},  // open
    {AchievementDescription, 10, "SCORE {threshold}"},  // open
    {AchievementDescription, 11, "SCORE {threshold}"},  // open
    {AchievementDescription, 12, "キル{threshold} オーク"},
    {AchievementDescription, 13, "KILL {threshold} ORCS"},  // open
    {AchievementDescription, 14, "KILL {threshold} ORCS"},  // open
    {AchievementDescription, 15, "キル {threshold} ゴブリン"},
    {AchievementDescription, 16, "KILL {threshold} GOBLINS"},  // open
    {AchievementDescription, 17, "KILL {threshold} GOBLINS"},  // open
    {AchievementDescription, 18, "KILL {threshold} OGRES"},  // open
    {AchievementDescription, 19, "KILL {threshold} OGRES"},  // open
    {AchievementDescription, 20, "KILL {threshold} OGRES"},  // open
    {AchievementDescription, 21, "キル{threshold} スケルトンオウガ"},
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
    {AchievementDescription, 39, "KILL {threshold} DARK KNIGHTS"},  // open
    {AchievementDescription, 40, "KILL {threshold} DARK KNIGHTS"},  // open
    {AchievementDescription, 41, "KILL {threshold} DARK KNIGHTS"},  // open
    {AchievementDescription, 42, "キル {threshold} ダークエルフ"},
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

    {QuestDescription, 0, "ラン合計 {threshold_distance} "},
    {QuestDescription, 1, "一度のラン {threshold_distance} "},
    {QuestDescription, 2, "一度のラン、クリスタルなし {threshold_distance}"},
    {QuestDescription, 3, "RUN {threshold_distance}, NO DAMAGE, IN ONE RUN"},  // open
    {QuestDescription, 4, "一度のラン、キルなし、少なくとも {threshold_distance}"},
    {QuestDescription, 5, "RUN AT LEAST {threshold_distance}, NO STOPPING, IN ONE RUN"},  // open
    {QuestDescription, 6, "スコア合計 {threshold}"},
    {QuestDescription, 7, "SCORE {threshold} IN ONE RUN"},  // open
    {QuestDescription, 8, "COLLECT {threshold} CRYSTALS TOTAL"},  // open
    {QuestDescription, 9, "COLLECT {threshold} BONUSES TOTAL"},  // open
    {QuestDescription, 10, "COLLECT {threshold} CRYSTALS IN ONE RUN"},  // open
    {QuestDescription, 11, "COLLECT {threshold} BONUSES IN ONE RUN"},  // open
    {QuestDescription, 12, "KILL {threshold} ORCS"},  // open
    {QuestDescription, 13, "KILL {threshold} GOBLINS"},  // open
    {QuestDescription, 14, "KILL {threshold} TROLLS"},  // open
    {QuestDescription, 15, "キル{threshold} オウガ"},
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
    {QuestDescription, 26, "キル {threshold} エナミー"},
    {QuestDescription, 27, "一度のラン、キル {threshold} ボス"},
    {QuestDescription, 28, "KILL {threshold} ENEMIES IN ONE RUN"},  // open
    {QuestDescription, 29, "復活を合計 {threshold} 回使用する"},

    {QuestProgress, 0, "走行距離 {value_distance}"},
    {QuestProgress, 1, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 2, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 3, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 4, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 5, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 6, "スコア {value}"},
    {QuestProgress, 7, "SCORED {value}"},  // open
    {QuestProgress, 8, "収集済 {value}"},
    {QuestProgress, 9, "COLLECTED {value}"},  // open
    {QuestProgress, 10, "COLLECTED {value}"},  // open
    {QuestProgress, 11, "COLLECTED {value}"},  // open
    {QuestProgress, 12, "キル {value}"},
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
    {QuestProgress, 29, "復活回数 {value}"},

    {General, 0, "OK"},
    {General, 1, "YES"},  // open
    {General, 2, "NO"},  // open
    {General, 3, "DATA ON THE CLOUD IS NEWER. WHICH ONE DO YOU WANT TO USE?"},  // open
    {General, 4, "CLOUD DATA WAS SENT FROM A NEWER VERSION OF THE GAME. SYNCHRONIZATION CANNOT BE DONE."},  // open
    {General, 5, "COMPLETED LEVELS"},  // open
    {General, 6, "SYNCHRONIZING..."},  // open
    {General, 7, "LOGIN"},  // open
    {General, 8, "LOGOUT"},  // open
    {General, 11, "INTERNET CONNECTION IS REQUIRED FOR THIS SERVICE."},  // open
    {General, 12, "申し訳ありませんが、VELDRITHはあなたのデバイスをサポートしておりません。"},
    {General, 13, "SURVIVAL"},  // open
    {General, 14, "ADVENTURE"},  // open
    {General, 15, "PRIVACY POLICY"},  // open
    {General, 16, "。接続の問題のためにクラウドと同期\n\nPLEASEは、後で再試行してくださいすることはできません。"},
    {General, 17, "すべてのローカルの進歩は、ログアウト後に削除されます。あなたがログアウトしたいですか？"},
    {General, 20, "DO YOU WANT TO RESET ALL PROGRESS?"},  // open
    {General, 22, "ARE YOU SURE YOU WANT TO QUIT THE GAME?"},  // open
    {General, 23, "NOT ENOUGH CRYSTALS."},  // open
    {General, 24, "NOT ENOUGH CRYSTALS. DO YOU WANT TO GET MORE NOW?"},  // open
    {General, 25, "MIN LEVEL: {value}"},  // open
    {General, 28, "クリスタルを{0}個使用してクエストをスキップしますか？"},
    {General, 29, "DO YOU WANT TO EXIT THE GAME?\n\nCURRENT PROGRESS WILL BE LOST."},  // open
    {General, 30, "DO YOU WANT TO SKIP THE TUTORIAL?\n\nYOU CAN REPLAY IT FROM OPTIONS MENU."},  // open
    {General, 31, "VELDRITHへようこそ！"},
    {General, 32, "やったね！\n\nチュートリアル終了です！操作モードを選択してください:"},
    {General, 33, "YOU CAN CHANGE THIS DECISION FROM OPTIONS LATER."},  // open
    {General, 34, "あなたはご自分の音楽を再生中です。\n\nゲーム音楽に\n\n切り替えますか？"},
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
    {General, 47, "レベル: {value}"},
    {General, 48, "HEALTH: {value}"},  // open
    {General, 49, "DAMAGE: {value}"},  // open
    {General, 50, "AGILITY: {value}"},  // open
    {General, 52, "{0}'の実績を達成しました。"},
    {General, 53, "YOU HAVE COMPLETED THE QUEST!"},  // open
    {General, 54, "THE QUEST HAS FAILED!"},  // open
    {General, 55, "CHARACTER"},  // open
    {General, 56, "ABOUT"},  // open
    {General, 57, "VELDRITH"},
    {General, 58, "サポート:"},
    {General, 59, FeedbackAddress},
    {General, 60, "TROPHIES"},  // open
    {General, 61, "VERSION: {value}"},  // open
    {General, 62, "RANKING"},  // open
    {General, 64, "TUTORIAL"},  // open
    {General, 65, "トーテムキーパーです！\n素早く倒しましょう！"},
    {General, 66, "YOU WERE TOO SLOW..."},  // open
    {General, 67, "リバイブ？"},
    {General, 68, "YOU DO NOT HAVE ENOUGH CRYSTALS FOR RESURRECTION. WOULD YOU LIKE TO GET MORE CRYSTALS NOW?"},  // open
    {General, 69, "開始まであと{0}秒"},
    {General, 70, "WATCH AD"},  // open
    {General, 71, "END GAME"},  // open
    {General, 72, "あなたは無料 {0} の結晶を得ました！"},
    {General, 73, "ビデオ広告\n100の結晶を得る！"},
    {General, 74, "Kč"},
    {General, 75, "EXCELLENT!"},  // open
    {General, 76, "PERFECT!"},  // open
    {General, 77, "AWESOME!"},  // open
    {General, 78, "GAME OVER"},  // open
    {General, 79, "PAUSED"},  // open
    {General, 80, "LEVEL IS CLEARED!"},  // open
    {General, 81, "ボス"},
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
    {General, 99, "カウントダウン: {0} S"},
    {General, 100, "CURRENT LEVEL"},  // open
    {General, 101, "FIRST LEVEL"},  // open
    {General, 102, "DURATION"},  // open
    {General, 103, "CRYSTALS"},  // open
    {General, 104, "SCORE"},  // open
    {General, 105, "BONUS"},  // open
    {General, 106, "秒"},
    {General, 107, "ロード中..."},
    {General, 108, "DISTANCE"},  // open
    {General, 109, "EQUIPPED!"},  // open
    {General, 110, "CLOUD"},  // open
    {General, 111, "LOCAL"},  // open
    {General, 112, "LEVEL IS COMPLETE!"},  // open
    {General, 113, "LEVEL IS NOT COMPLETED!"},  // open
    {General, 114, "レベル終了まであと"},
    {General, 115, "ベスト"},
    {General, 116, "現在"},
    {General, 117, "スターが足りません。次のレベルのプレイには、少なくともあと{stars}個のスターが必要です。"},
    {General, 118, "現在利用可能な世界地図をクリアしました。新エリアは間もなく発見されます。"},
    {General, 119, "TAP TO ATTACK ENEMY MONSTERS!"},  // open
    {General, 120, "PRESS TWO FINGERS TO BLOCK WHEN DANGER IS NEAR!"},  // open
    {General, 121, "PRESS TWO FINGERS TO STAND BEFORE TRAP!"},  // open
    {General, 122, "SHOP"},  // open
    {General, 123, "HERO"},  // open
    {General, 124, "OPTIONS"},  // open
    {General, 125, "SOCIAL"},  // open
    {General, 126, "MENU"},  // open
    {General, 127, "最初からやり直す"},
    {General, 128, "RESUME"},  // open
    {General, 129, "チュートリアルを\nスキップ"},
    {General, 130, "PLAY"},  // open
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

    {PowerUpName, 5, "メガクリスタル"},
    {PowerUpName, 6, "MAGNET"},  // open
    {PowerUpName, 7, "EXTRASCORE"},
    {PowerUpName, 8, "HEALING"},  // open
    {PowerUpName, 9, "不死身"},

    {EnemyName, 0, "ORC"},  // open
    {EnemyName, 1, "OGRE"},  // open
    {EnemyName, 2, "GOBLIN"},  // open
    {EnemyName, 3, "GARGOYLE"},  // open
    {EnemyName, 4, "SKELETON"},  // open
    {EnemyName, 5, "TROLL"},  // open
    {EnemyName, 6, "SKELETAL OGRE"},  // open
    {EnemyName, 7, "ZOMBIE"},  // open
    {EnemyName, 8, "YETI"},  // open
    {EnemyName, 9, "ダークナイト"},
    {EnemyName, 10, "ダークエルフ"},
    {EnemyName, 11, "格闘バチ"},
    {EnemyName, 12, "RANGED WASP"},  // open
    {EnemyName, 14, "ボス"},

    {BossName, 0, "クルソル"},
    {BossName, 1, "ORBIDUS"},  // open
    {BossName, 2, "ミノタウロス"},
    {BossName, 3, "SCORPIDA"},  // open

    {TutorialPrompt, 0, "上にスワイプしてジャンプ！"},
    {TutorialPrompt, 1, "2回上にスワイプしてより高くジャンプ！"},
    {TutorialPrompt, 2, "SWIPE DOWN TO SLIDE!"},  // open
    {TutorialPrompt, 3, "PRESS TWO FINGERS TO STOP RUNNING!"},  // open
    {TutorialPrompt, 4, "TAP TO ATTACK AN ORC!"},  // open
    {TutorialPrompt, 5, "THIS ONE WILL ATTACK YOU! DEFEND YOURSELF!"},  // open

    {CheckpointPrompt, 1, "二本指で押してブロック！"},
    {CheckpointPrompt, 2, "NOW YOU ARE BLOCKING!"},  // open
    {CheckpointPrompt, 3, "WAIT FOR THE RIGHT MOMENT TO ATTACK!"},  // open
    {CheckpointPrompt, 4, "敵がブラブラしている間に攻撃しましょう！"},

    {RateDialog, 0, "VELDRITHを気に入りましたか？"},
    {RateDialog, 1, "このゲームが気に入りましたら評価してください！\n私たちへのご好意をストアでお見せしていただければ、今後の更なるアップデート作業の励みとなります！"},
    {RateDialog, 2, "RATE"},  // open
    {RateDialog, 3, "遠慮します"},
    {RateDialog, 4, "REMIND ME LATER"},  // open
    {RateDialog, 5, "WHAT CAN WE MAKE BETTER?"},
    {RateDialog, 6, "PLEASE GIVE US FEEDBACK."},
    {RateDialog, 7, "GIVE FEEDBACK"},
    {RateDialog, 8, "NO THANKS"},
    {RateDialog, 9, "\n-----------------------\nDEVICE: {0}\nFIRMWARE: {1}\nHARDWARE: {2}\n-----------------------\n"},
    {RateDialog, 10, FeedbackAddress},
    {RateDialog, 11, "VELDRITH CUSTOMER FEEDBACK"},

    {NameChangeError, 0, "不明な理由によりユーザー名の変更ができませんでした。"},
    {NameChangeError, 1, "THE CHOSEN NAME IS ALREADY TAKEN BY ANOTHER PLAYER."},  // open
    {NameChangeError, 2, "入力した名前は短すぎます（3文字以上）。"},

    {LevelQuestGoal, 0, "ヘルスを少なくとも{threshold}% 残してレベルをクリア。"},
    {LevelQuestGoal, 1, "敵を少なくとも{threshold}%倒す。"},
    {LevelQuestGoal, 2, "クリスタルを少なくとも{threshold}% 集める。"},
    {LevelQuestGoal, 3, "ストップやブロックを 使わずレベルをクリア。"},
    {LevelQuestGoal, 4, "敵を倒さずレベルをクリア。"},

    {LevelQuestBest, 0, "ベスト {threshold}%"},
    {LevelQuestBest, 1, "ベスト {threshold}%"},
    {LevelQuestBest, 2, "ベスト {threshold}%"},
    {LevelQuestBest, 3, ""},
    {LevelQuestBest, 4, ""},

    {LevelQuestCurrent, 0, "現在 {threshold}%"},
    {LevelQuestCurrent, 1, "現在 {threshold}%"},
    {LevelQuestCurrent, 2, "現在 {threshold}%"},
    {LevelQuestCurrent, 3, ""},
    {LevelQuestCurrent, 4, ""},

    {LevelTitle, 0, "遂に始まった"},
    {LevelTitle, 1, "SMALL PASSAGES"},  // open
    {LevelTitle, 2, "スローダウン"},
    {LevelTitle, 3, "NOT THAT EASY"},  // open
    {LevelTitle, 4, "RAMPAGE"},  // open
    {LevelTitle, 5, "PORTALS"},  // open
    {LevelTitle, 6, "落とせ"},
    {LevelTitle, 7, "HASTE"},  // open
    {LevelTitle, 8, "ダークナイト"},
    {LevelTitle, 9, "ミノタウロス"},
    {LevelTitle, 10, "INTO THE FOREST"},  // open
    {LevelTitle, 11, "IT'S TRICKY"},  // open
    {LevelTitle, 12, "ABYSS"},  // open
    {LevelTitle, 13, "CROSSING"},  // open
    {LevelTitle, 14, "GRINDER"},  // open
    {LevelTitle, 15, "DEEP FOREST"},  // open
    {LevelTitle, 16, "UNSTABLE"},  // open
    {LevelTitle, 17, "CHOICES"},  // open
    {LevelTitle, 18, "LABYRINTH"},  // open
    {LevelTitle, 19, "クルソル"},
    {LevelTitle, 20, "YETI"},  // open
    {LevelTitle, 21, "DEEP"},  // open
    {LevelTitle, 22, "BROKEN BRIDGES"},  // open
    {LevelTitle, 23, "TWO WAYS"},  // open
    {LevelTitle, 24, "FALLING DEATH"},  // open
    {LevelTitle, 25, "CAUTIOUS STEPS"},  // open
    {LevelTitle, 26, "ハック＆スラッシュ"},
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

    {ShopHint, 0, "ヒーローのために防具 や武器を購入し、 より強くさせましょう。"},
    {ShopHint, 1, "ヘルスや力、敏捷さなど のヒーローの能力値を上げ ることもできます！ 効果はてきめんです！"},
};
// clang-format on

}  // namespace

// Binds the table to its language and leaves the rest to TextBase. It declares no fields and
// overrides nothing, so a change to a Japanese string belongs in Rows, while a change to how texts
// are found or filled in does not belong in this class. A string may carry tokens in braces, such
// as {threshold}, {value_distance} or {0}. They are stored here as plain characters and nothing in
// this class replaces them, so a reworded row must keep its tokens spelled exactly as they are,
// though they may move within the sentence to suit Japanese word order.
class JapaneseTexts : public TextBase {
public:
    // Rows is a constexpr array at namespace scope, so it has static storage duration and outlives
    // a JapaneseTexts object created at run time. A row is identified by its type and id together,
    // not by its place in the array: ShopItemName starts at 10 and jumps from 32 to 100, and
    // General goes from 8 to 11. Rows can therefore be added without filling the gaps, but an
    // existing id must not be renumbered alone. Related types share ids, as with QuestDescription
    // 29 and QuestProgress 29, which both speak of revivals, or AchievementTitle 12 and
    // AchievementDescription 12, which both concern orcs.
    JapaneseTexts() : TextBase(TextLanguage::Japanese, Rows) {}
    // Static, so it can run before an object of the class exists. The class is passed as a
    // template argument and the language as an ordinary one, which lets the helper work with the
    // concrete type without this file exposing a header for it. The language is named here and
    // again in the constructor, and the two must stay the same: otherwise the set would be
    // registered under one language while its base was built with another. The bool from the
    // helper is passed on unchanged, mainly useful because it gives a namespace-scope variable
    // something to be initialised from.
    static bool Register() { return RegisterTexts<JapaneseTexts>(TextLanguage::Japanese); }
};

// The initialiser is what matters here, not the stored value, which nothing else in this file
// reads. Because it calls a function that is not constexpr, it runs as dynamic initialisation,
// normally before main, and removing the variable would remove this file's only call to Register.
// Rows is constant-initialised, so it is ready by then, but the order relative to dynamically
// initialised globals in other source files is unspecified, and Register must not depend on them.
// The variable has internal linkage, so other files can use the same name. If this file goes into
// a static library, a linker may leave out its object file when nothing refers to it, and the
// registration with it.
static const bool registered = JapaneseTexts::Register();

}  // namespace game
