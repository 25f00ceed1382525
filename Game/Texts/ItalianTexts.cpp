/*
 * Supplies the Italian wording of the game as one constant table and registers it under
 * TextLanguage::Italian while the program starts. Each row is keyed by a text type and a number,
 * and the number is a key rather than a position: General goes from 8 straight to 11, and
 * ShopItemName from 32 to 100. ItalianTexts hands the whole table to TextBase, and the constant at
 * the end of the file triggers the registration, so nothing here has to be called by hand. Words
 * in braces, such as {threshold} or {0}, are placeholders inside the text and must keep their
 * exact spelling when the wording around them changes.
 */
#include "Game/Texts/TextFactory.h"

namespace game {
namespace {

using enum TextType;

// One text a line, however long.
// clang-format off
constexpr TextRow Rows[] = {
    {ShopTab, 0, "INVENTARIO"},
    {ShopTab, 1, "AUMENTARE"},
    {ShopTab, 2, "CRYSTALS"},  // open

    {ShopSubcategory, 0, ""},
    {ShopSubcategory, 1, "CASCHI"},
    {ShopSubcategory, 2, "ARMOR"},  // open
    {ShopSubcategory, 3, "WEAPONS"},  // open
    {ShopSubcategory, 4, "BOOTS"},  // open
    {ShopSubcategory, 5, "GLOVES"},  // open
    {ShopSubcategory, 6, "CHARACTER"},  // open
    {ShopSubcategory, 7, "MIGLIORAMENTOS"},
    {ShopSubcategory, 8, "ABILITÀ"},
    {ShopSubcategory, 9, "POTENZIAMENTI"},

    {SocialTab, 0, "TROFEI"},
    {SocialTab, 1, "CLASSIFICHE"},

    {ShopItemName, 10, "FALCHION OF CHAOS"},  // open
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
    {ShopItemName, 21, "LUMBERJACK AXE"},  // open
    {ShopItemName, 22, "EXECUTOR"},  // open
    {ShopItemName, 23, "ROYAL AXE"},  // open
    {ShopItemName, 24, "DOUBLE EDGE"},  // open
    {ShopItemName, 25, "BAT WINGS"},  // open
    {ShopItemName, 26, "INQUISITOR"},  // open
    {ShopItemName, 27, "DEMON HUNTER"},  // open
    {ShopItemName, 28, "FLINT AXE"},  // open
    {ShopItemName, 29, "ASCIA DELL’ORCO RUBATA"},
    {ShopItemName, 30, "DRAGON TAILS"},  // open
    {ShopItemName, 31, "DEATH SKULL"},  // open
    {ShopItemName, 32, "BONE BREAKER"},  // open
    {ShopItemName, 100, "PIGTAILED CAP"},  // open
    {ShopItemName, 101, "SPIKED SALLET"},  // open
    {ShopItemName, 102, "BASINET"},  // open
    {ShopItemName, 103, "FULL HELM"},  // open
    {ShopItemName, 104, "GLADIATOR HELM"},  // open
    {ShopItemName, 105, "FIRE CROWN"},  // open
    {ShopItemName, 106, "DRAGON HELM"},  // open
    {ShopItemName, 107, "WOLFISH HELM"},  // open
    {ShopItemName, 200, "QUILTED ARMOR"},  // open
    {ShopItemName, 201, "STUDDED ARMOR"},  // open
    {ShopItemName, 202, "FIELD PLATE"},  // open
    {ShopItemName, 203, "RING MAIL"},  // open
    {ShopItemName, 204, "SPIKED PLATE"},  // open
    {ShopItemName, 205, "HEAVY PLATE"},  // open
    {ShopItemName, 206, "DRAGON PLATE"},  // open
    {ShopItemName, 207, "WOLFISH PLATE"},  // open
    {ShopItemName, 300, "GUANTI DI PELLE"},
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
    {ShopItemName, 406, "SCARPONI DEL DRAGO"},
    {ShopItemName, 407, "WOLFISH BOOTS"},  // open
    {ShopItemName, 600, "HEALTH"},  // open
    {ShopItemName, 601, "DAMAGE"},  // open
    {ShopItemName, 602, "AGILITY"},  // open
    {ShopItemName, 603, "STAMINA"},
    {ShopItemName, 610, "CRYSTALS"},  // open
    {ShopItemName, 611, "MEGA CRYSTAL"},  // open
    {ShopItemName, 612, "HEALING"},  // open
    {ShopItemName, 613, "IMMORTALITY"},  // open
    {ShopItemName, 614, "MAGNET"},  // open
    {ShopItemName, 615, "EXTRA SCORE"},  // open
    {ShopItemName, 701, "AVVIA IL LIVELLO CON L’IMMORTALITÀ"},
    {ShopItemName, 702, "AVVIA IL LIVELLO CON IL MAGNETE"},

    {UpgradeDescription, 600, "HEALTH INCREASES TOTAL DAMAGE WHICH CAN BE ABSORBED BY THE HERO. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 601, "AUMENTA IL DANNO IN MODO PERMANENTE. PUÒ ESSERE MIGLIORATA."},
    {UpgradeDescription, 602, "PERMANENTLY INCREASES ATTACK SPEED. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 603, "PERMANENTLY INCREASES STAMINA. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 610, "APPARIRANNO PIÙ SPESSO CRISTALLI PIÙ PREZIOSI."},
    {UpgradeDescription, 611, "PROVIDES LARGE AMOUNT OF CRYSTALS. THE AMOUNT CAN BE UPGRADED."},  // open
    {UpgradeDescription, 612, "HEALS SOME DAMAGE. HEALTH INCREASE CAN BE UPGRADED."},  // open
    {UpgradeDescription, 613, "HERO GETS TEMPORAL IMMUNITY TO DAMAGE. DURATION CAN BE UPGRADED."},  // open
    {UpgradeDescription, 614, "HERO IS ATTRACTING ALL CRYSTALS NEARBY FOR SOME TIME. DURATION CAN BE UPGRADED."},  // open
    {UpgradeDescription, 615, "PROVIDES EXTRA SCORE BONUS. THE BONUS CAN BE UPGRADED."},  // open

    {AchievementTitle, 0, "JOGGING"},
    {AchievementTitle, 1, "SPRINT"},
    {AchievementTitle, 2, "DISTANCE"},  // open
    {AchievementTitle, 3, "HELL RUN"},  // open
    {AchievementTitle, 4, "MARATHON"},
    {AchievementTitle, 5, "GLOBETROTTER"},  // open
    {AchievementTitle, 6, "ROOKIE"},
    {AchievementTitle, 7, "RUNNER UP"},  // open
    {AchievementTitle, 8, "MACHO"},
    {AchievementTitle, 9, "SURFER"},
    {AchievementTitle, 10, "ROCK STAR"},
    {AchievementTitle, 11, "MAESTRO DELLE VELDRITH"},
    {AchievementTitle, 12, "L'UCCISORE DI ORCHI"},
    {AchievementTitle, 13, "ORC HUNTER"},  // open
    {AchievementTitle, 14, "ORC'S DOOM"},  // open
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
    {AchievementTitle, 33, "MONSTER KICKER"},  // open
    {AchievementTitle, 34, "MONSTER HUNTER"},  // open
    {AchievementTitle, 35, "MONSTER'S DOOM"},  // open
    {AchievementTitle, 36, "BOSS KICKER"},  // open
    {AchievementTitle, 37, "BOSS HUNTER"},  // open
    {AchievementTitle, 38, "BOSS'S DOOM"},  // open
    {AchievementTitle, 39, "DARK KNIGHT KICKER"},  // open
    {AchievementTitle, 40, "DARK KNIGHT HUNTER"},  // open
    {AchievementTitle, 41, "DARK KNIGHT'S DOOM"},  // open
    {AchievementTitle, 42, "DARK ELF KICKER"},  // open
    {AchievementTitle, 43, "DARK ELF HUNTER"},  // open
    {AchievementTitle, 44, "DARK ELF'S DOOM"},  // open
    {AchievementTitle, 45, "L’UCCISORE DI ZOMBI"},
    {AchievementTitle, 46, "ZOMBIE HUNTER"},  // open
    {AchievementTitle, 47, "ZOMBIE'S DOOM"},  // open
    {AchievementTitle, 48, "RANGED WASP KICKER"},  // open
    {AchievementTitle, 49, "IL CACCIATORE VESPE DISTANTI"},
    {AchievementTitle, 50, "RANGED WASP'S DOOM"},  // open
    {AchievementTitle, 51, "MELEE WASP KICKER"},  // open
    {AchievementTitle, 52, "MELEE WASP HUNTER"},  // open
    {AchievementTitle, 53, "MELEE WASP'S DOOM"},  // open
    {AchievementTitle, 54, "YETI KICKER"},  // open
    {AchievementTitle, 55, "YETI HUNTER"},  // open
    {AchievementTitle, 56, "YETI'S DOOM"},  // open

    {AchievementDescription, 0, "ESEGUI {threshold}"},
    {AchievementDescription, 1, "ESEGUI {threshold}"},
    {AchievementDescription, 2, "ESEGUI {threshold}"},
    {AchievementDescription, 3, "ESEGUI {threshold}"},
    {AchievementDescription, 4, "ESEGUI {threshold}"},
    {AchievementDescription, 5, "ESEGUI {threshold}"},
    {AchievementDescription, 6, "SCORE {threshold}"},  // open
    {AchievementDescription, 7, "SCORE {threshold}"},  // open
    {AchievementDescription, 8, "SCORE {threshold}"},  // open
    {AchievementDescription, 9, "SCORE {threshold}"},  // open
    {AchievementDescription, 10, "SCORE {threshold}"},  // open
    {AchievementDescription, 11, "SCORE {threshold}"},  // open
    {AchievementDescription, 12, "UCCIDI {threshold} ORCHI"},
    {AchievementDescription, 13, "UCCIDI {threshold} ORCHI"},
    {AchievementDescription, 14, "UCCIDI {threshold} ORCHI"},
    {AchievementDescription, 15, "KILL {threshold} GOBLINS"},  // open
    {AchievementDescription, 16, "KILL {threshold} GOBLINS"},  // open
    {AchievementDescription, 17, "KILL {threshold} GOBLINS"},  // open
    {AchievementDescription, 18, "UCCIDI {threshold} OGRES"},
    {AchievementDescription, 19, "UCCIDI {threshold} OGRES"},
    {AchievementDescription, 20, "UCCIDI {threshold} OGRES"},
    {AchievementDescription, 21, "UCCIDI {threshold} SCHELETRO OGRE"},
    {AchievementDescription, 22, "UCCIDI {threshold} SCHELETRO OGRE"},
    {AchievementDescription, 23, "UCCIDI {threshold} SCHELETRO OGRE"},
    {AchievementDescription, 24, "KILL {threshold} TROLLS"},  // open
    {AchievementDescription, 25, "KILL {threshold} TROLLS"},  // open
    {AchievementDescription, 26, "KILL {threshold} TROLLS"},  // open
    {AchievementDescription, 27, "UCCIDI {threshold} GARGOYLE"},
    {AchievementDescription, 28, "UCCIDI {threshold} GARGOYLE"},
    {AchievementDescription, 29, "UCCIDI {threshold} GARGOYLE"},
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

    {QuestDescription, 0, "ESEGUI {threshold_distance} IN TOTALE"},
    {QuestDescription, 1, "RUN {threshold_distance} IN ONE RUN"},  // open
    {QuestDescription, 2, "RUN {threshold_distance}, NO CRYSTALS, IN ONE RUN"},  // open
    {QuestDescription, 3, "ESEGUI {threshold_distance}, SENZA FARE DANNI, IN UNA CORSA"},
    {QuestDescription, 4, "RUN AT LEAST {threshold_distance}, NO KILLING, IN ONE RUN"},  // open
    {QuestDescription, 5, "RUN AT LEAST {threshold_distance}, NO STOPPING, IN ONE RUN"},  // open
    {QuestDescription, 6, "SCORE {threshold} TOTAL"},  // open
    {QuestDescription, 7, "SCORE {threshold} IN ONE RUN"},  // open
    {QuestDescription, 8, "COLLECT {threshold} CRYSTALS TOTAL"},  // open
    {QuestDescription, 9, "COLLECT {threshold} BONUSES TOTAL"},  // open
    {QuestDescription, 10, "COLLECT {threshold} CRYSTALS IN ONE RUN"},  // open
    {QuestDescription, 11, "COLLECT {threshold} BONUSES IN ONE RUN"},  // open
    {QuestDescription, 12, "UCCIDI {threshold} ORCHI"},
    {QuestDescription, 13, "KILL {threshold} GOBLINS"},  // open
    {QuestDescription, 14, "KILL {threshold} TROLLS"},  // open
    {QuestDescription, 15, "KILL {threshold} OGRES"},  // open
    {QuestDescription, 16, "UCCIDI {threshold} SCHELETRO OGRE"},
    {QuestDescription, 17, "KILL {threshold} SKELETONS"},  // open
    {QuestDescription, 18, "KILL {threshold} ZOMBIES"},  // open
    {QuestDescription, 19, "KILL {threshold} DARK ELVES"},  // open
    {QuestDescription, 20, "KILL {threshold} DARK KNIGHTS"},  // open
    {QuestDescription, 21, "KILL {threshold} YETIS"},  // open
    {QuestDescription, 22, "KILL {threshold} GARGOYLES"},  // open
    {QuestDescription, 23, "KILL {threshold} RANGED WASPS"},  // open
    {QuestDescription, 24, "KILL {threshold} MELEE WASPS"},  // open
    {QuestDescription, 25, "KILL {threshold} BOSSES"},  // open
    {QuestDescription, 26, "UCCIDI {threshold} NEMICO/I"},
    {QuestDescription, 27, "KILL {threshold} BOSSES IN ONE RUN"},  // open
    {QuestDescription, 28, "KILL {threshold} ENEMIES IN ONE RUN"},  // open
    {QuestDescription, 29, "USE RESURRECTION {threshold} TIMES TOTAL"},  // open

    {QuestProgress, 0, "HAI CORSO PER {value_distance}"},
    {QuestProgress, 1, "HAI CORSO PER {value_distance}"},
    {QuestProgress, 2, "HAI CORSO PER {value_distance}"},
    {QuestProgress, 3, "HAI CORSO PER {value_distance}"},
    {QuestProgress, 4, "HAI CORSO PER {value_distance}"},
    {QuestProgress, 5, "HAI CORSO PER {value_distance}"},
    {QuestProgress, 6, "SCORED {value}"},  // open
    {QuestProgress, 7, "SCORED {value}"},  // open
    {QuestProgress, 8, "COLLECTED {value}"},  // open
    {QuestProgress, 9, "COLLECTED {value}"},  // open
    {QuestProgress, 10, "COLLECTED {value}"},  // open
    {QuestProgress, 11, "COLLECTED {value}"},  // open
    {QuestProgress, 12, "YOU KILLED {value}"},  // open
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
    {QuestProgress, 29, "SEI RISUSCITATO {value} VOLTE"},

    {General, 0, "OK"},
    {General, 1, "YES"},  // open
    {General, 2, "NO"},
    {General, 3, "DATA ON THE CLOUD IS NEWER. WHICH ONE DO YOU WANT TO USE?"},  // open
    {General, 4, "CLOUD DATA WAS SENT FROM A NEWER VERSION OF THE GAME. SYNCHRONIZATION CANNOT BE DONE."},  // open
    {General, 5, "COMPLETED LEVELS"},  // open
    {General, 6, "SYNCHRONIZING..."},  // open
    {General, 7, "LOGIN"},  // open
    {General, 8, "LOGOUT"},  // open
    {General, 11, "INTERNET CONNECTION IS REQUIRED FOR THIS SERVICE."},  // open
    {General, 12, "WE ARE SORRY BUT YOUR DEVICE IS NOT SUPPORTED BY VELDRITH."},  // open
    {General, 13, "SURVIVAL"},  // open
    {General, 14, "ADVENTURE"},  // open
    {General, 15, "PRIVACY POLICY"},  // open
    {General, 16, "CANNOT SYNCHRONIZE WITH CLOUD DUE TO CONNECTION PROBLEMS.\n\nPLEASE TRY AGAIN LATER."},  // open
    {General, 17, "ALL LOCAL PROGRESS WILL BE DELETED\nAFTER LOGOUT. DO YOU WANT LOGOUT?"},  // open
    {General, 20, "DO YOU WANT TO RESET ALL PROGRESS?"},  // open
    {General, 22, "ARE YOU SURE YOU WANT TO QUIT THE GAME?"},  // open
    {General, 23, "NOT ENOUGH CRYSTALS."},  // open
    {General, 24, "NOT ENOUGH CRYSTALS. DO YOU WANT TO GET MORE NOW?"},  // open
    {General, 25, "LIVELLO MIN: {value}"},
    {General, 28, "DO YOU WANT TO SKIP THE QUEST FOR {0} CRYSTALS?"},  // open
    {General, 29, "DO YOU WANT TO EXIT THE GAME?\n\nCURRENT PROGRESS WILL BE LOST."},  // open
    {General, 30, "DO YOU WANT TO SKIP THE TUTORIAL?\n\nYOU CAN REPLAY IT FROM OPTIONS MENU."},  // open
    {General, 31, "BENVENUTO IN VELDRITH!"},
    {General, 32, "CONGRATULATIONS!\n\nTUTORIAL COMPLETED! CHOOSE CONTROL MODE:"},  // open
    {General, 33, "YOU CAN CHANGE THIS DECISION FROM OPTIONS LATER."},  // open
    {General, 34, "STAI ASCOLTANDOLA TUA MUSICA.\n\nVUOI PASSARE ALLA\n\nMUSICA DEL GIOCO?"},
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
    {General, 47, "LEVEL: {value}"},  // open
    {General, 48, "HEALTH: {value}"},  // open
    {General, 49, "DAMAGE: {value}"},  // open
    {General, 50, "AGILITY: {value}"},  // open
    {General, 52, "YOU HAVE COMPLETED\n'{0}' TROPHY."},  // open
    {General, 53, "YOU HAVE COMPLETED THE QUEST!"},  // open
    {General, 54, "THE QUEST HAS FAILED!"},  // open
    {General, 55, "CHARACTER"},  // open
    {General, 56, "ABOUT"},  // open
    {General, 57, "VELDRITH"},
    {General, 58, "ASSISTENZA:"},
    {General, 59, FeedbackAddress},
    {General, 60, "TROPHIES"},  // open
    {General, 61, "VERSIONE: {value}"},
    {General, 62, "RANKING"},  // open
    {General, 64, "TUTORIAL"},
    {General, 65, "CUSTODE DEL TOTEM!\nSCONFIGGILO VELOCEMENTE!"},
    {General, 66, "YOU WERE TOO SLOW..."},  // open
    {General, 67, "REVIVE?"},
    {General, 68, "YOU DO NOT HAVE ENOUGH CRYSTALS FOR RESURRECTION. WOULD YOU LIKE TO GET MORE CRYSTALS NOW?"},  // open
    {General, 69, "START IN {0} SECONDS"},  // open
    {General, 70, "WATCH AD"},  // open
    {General, 71, "END GAME"},  // open
    {General, 72, "HAI GRATUITI  {0}  CRISTALLI!"},
    {General, 73, "Pubblicità video\nOttieni 100 cristalli!"},
    {General, 74, "Kč"},
    {General, 75, "EXCELLENT!"},  // open
    {General, 76, "PERFECT!"},  // open
    {General, 77, "AWESOME!"},  // open
    {General, 78, "GAME OVER"},  // open
    {General, 79, "PAUSED"},  // open
    {General, 80, "LEVEL IS CLEARED!"},  // open
    {General, 81, "BOSSES"},  // open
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
    {General, 99, "CONTO ALLA ROVESCIA: {0} S"},
    {General, 100, "CURRENT LEVEL"},  // open
    {General, 101, "FIRST LEVEL"},  // open
    {General, 102, "DURATION"},  // open
    {General, 103, "CRYSTALS"},  // open
    {General, 104, "SCORE"},  // open
    {General, 105, "BONUS"},
    {General, 106, "s"},
    {General, 107, "LOADING..."},  // open
    {General, 108, "DISTANCE"},  // open
    {General, 109, "EQUIPPED!"},  // open
    {General, 110, "CLOUD"},
    {General, 111, "LOCAL"},  // open
    {General, 112, "LEVEL IS COMPLETE!"},  // open
    {General, 113, "LEVEL IS NOT COMPLETED!"},  // open
    {General, 114, "FINISCI IL LIVELLO IN "},
    {General, 115, "RECORD "},
    {General, 116, "ATTUALE "},
    {General, 117, "YOU ARE SHORT OF STARS. YOU NEED AT LEAST {stars} STARS\nTO PLAY THE NEXT LEVELS."},  // open
    {General, 118, "YOU HAVE COMPLETED THE KNOWN MAP OF THE WORLD.\nNEW AREAS WILL BE DISCOVERED SOON."},  // open
    {General, 119, "TAP TO ATTACK ENEMY MONSTERS!"},  // open
    {General, 120, "PRESS TWO FINGERS TO BLOCK WHEN DANGER IS NEAR!"},  // open
    {General, 121, "PRESS TWO FINGERS TO STAND BEFORE TRAP!"},  // open
    {General, 122, "SHOP"},  // open
    {General, 123, "HERO"},  // open
    {General, 124, "OPTIONS"},  // open
    {General, 125, "SOCIAL"},
    {General, 126, "MENU"},
    {General, 127, "RESTART"},  // open
    {General, 128, "RESUME"},  // open
    {General, 129, "SKIP\nTUTORIAL"},  // open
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
    {General, 141, "MAX"},

    {PowerUpName, 5, "CRISTALLO MEGA"},
    {PowerUpName, 6, "MAGNET"},  // open
    {PowerUpName, 7, "EXTRA PUNTEGGIO"},
    {PowerUpName, 8, "HEALING"},  // open
    {PowerUpName, 9, "IMMORTALITY"},  // open

    {EnemyName, 0, "ORC"},
    {EnemyName, 1, "OGRE"},
    {EnemyName, 2, "GOBLIN"},  // open
    {EnemyName, 3, "GARGOYLE"},
    {EnemyName, 4, "SCHELETRI"},
    {EnemyName, 5, "TROLL"},
    {EnemyName, 6, "SKELETAL OGRE"},
    {EnemyName, 7, "ZOMBIE"},  // open
    {EnemyName, 8, "YETI"},
    {EnemyName, 9, "CAVALIERE OSCURO"},
    {EnemyName, 10, "DARK ELF"},  // open
    {EnemyName, 11, "MELEE WASP"},  // open
    {EnemyName, 12, "RANGED WASP"},  // open
    {EnemyName, 14, "CAPO"},

    {BossName, 0, "CURRUSOR"},
    {BossName, 1, "ORBIDUS"},
    {BossName, 2, "MINOTAURUS"},
    {BossName, 3, "SCORPIDA"},

    {TutorialPrompt, 0, "SCORRI IL DITO VERSO L'ALTO PER SALTARE!"},
    {TutorialPrompt, 1, "SWIPE UP TWICE TO JUMP HIGHER!"},  // open
    {TutorialPrompt, 2, "SWIPE DOWN TO SLIDE!"},  // open
    {TutorialPrompt, 3, "PRESS TWO FINGERS TO STOP RUNNING!"},  // open
    {TutorialPrompt, 4, "TOCCA PER ATTACCARE UN ORCO!"},
    {TutorialPrompt, 5, "THIS ONE WILL ATTACK YOU! DEFEND YOURSELF!"},  // open

    {CheckpointPrompt, 1, "PREMI CON DUE DITA PER BLOCCARLO!"},
    {CheckpointPrompt, 2, "ORA LO STAI BLOCCANDO!"},
    {CheckpointPrompt, 3, "WAIT FOR THE RIGHT MOMENT TO ATTACK!"},  // open
    {CheckpointPrompt, 4, "NOW ATTACK UNTIL ENEMY IS IDLE!"},  // open

    {RateDialog, 0, "TI PIACE LIKE VELDRITH?"},
    {RateDialog, 1, "PLEASE RATE OUR GAME IF YOU LIKE IT! SHOWING US SOME LOVE IN THE STORE HELPS US TO CONTINUE TO WORK ON THE UPDATES AND MAKE THINGS EVEN BETTER!"},  // open
    {RateDialog, 2, "RATE"},  // open
    {RateDialog, 3, "NO, GRAZIE"},
    {RateDialog, 4, "REMIND ME LATER"},  // open
    {RateDialog, 5, "WHAT CAN WE MAKE BETTER?"},  // open
    {RateDialog, 6, "PLEASE GIVE US FEEDBACK."},  // open
    {RateDialog, 7, "GIVE FEEDBACK"},  // open
    {RateDialog, 8, "NO, GRAZIE"},
    {RateDialog, 9, "\n-----------------------\nDEVICE: {0}\nFIRMWARE: {1}\nHARDWARE: {2}\n-----------------------\n"},
    {RateDialog, 10, FeedbackAddress},
    {RateDialog, 11, "VELDRITH CUSTOMER FEEDBACK"},  // open

    {NameChangeError, 0, "CANNOT CHANGE USER NAME DUE TO UNKNOWN ERROR."},  // open
    {NameChangeError, 1, "IL NOME SCELTO È GIÀ UTILIZZATO DA UN ALTRO GIOCATORE."},
    {NameChangeError, 2, "IL NOME SCELTO È TROPPO CORTO (DEV'ESSERE DI ALMENO 3 CARATTERI)."},

    {LevelQuestGoal, 0, "FINISH LEVEL WITH AT LEAST {threshold}% OF HEALTH."},  // open
    {LevelQuestGoal, 1, "UCCIDI ALMENO UN {threshold}% DI NEMICI."},
    {LevelQuestGoal, 2, "COLLECT AT LEAST {threshold}% OF CRYSTALS."},  // open
    {LevelQuestGoal, 3, "FINISH LEVEL WITHOUT STOPPING OR BLOCKING."},  // open
    {LevelQuestGoal, 4, "FINISCI IL LIVELLO SENZA UCCISIONI."},

    {LevelQuestBest, 0, "RECORD {threshold}%"},
    {LevelQuestBest, 1, "RECORD {threshold}%"},
    {LevelQuestBest, 2, "RECORD {threshold}%"},
    {LevelQuestBest, 3, ""},
    {LevelQuestBest, 4, ""},

    {LevelQuestCurrent, 0, "ATTUALE {threshold}%"},
    {LevelQuestCurrent, 1, "ATTUALE {threshold}%"},
    {LevelQuestCurrent, 2, "ATTUALE {threshold}%"},
    {LevelQuestCurrent, 3, ""},
    {LevelQuestCurrent, 4, ""},

    {LevelTitle, 0, "È INIZIATO"},
    {LevelTitle, 1, "SMALL PASSAGES"},  // open
    {LevelTitle, 2, "SLOWING DOWN"},  // open
    {LevelTitle, 3, "NON È COSÌ SEMPLICE"},
    {LevelTitle, 4, "RAMPAGE"},  // open
    {LevelTitle, 5, "PORTALS"},  // open
    {LevelTitle, 6, "LET THEM FALL"},  // open
    {LevelTitle, 7, "HASTE"},  // open
    {LevelTitle, 8, "CAVALIERE OSCURO"},
    {LevelTitle, 9, "MINOTAURUS"},
    {LevelTitle, 10, "INTO THE FOREST"},  // open
    {LevelTitle, 11, "IT'S TRICKY"},  // open
    {LevelTitle, 12, "ABYSS"},  // open
    {LevelTitle, 13, "CROSSING"},  // open
    {LevelTitle, 14, "GRINDER"},  // open
    {LevelTitle, 15, "DEEP FOREST"},  // open
    {LevelTitle, 16, "UNSTABLE"},  // open
    {LevelTitle, 17, "CHOICES"},  // open
    {LevelTitle, 18, "LABYRINTH"},  // open
    {LevelTitle, 19, "CURRUSOR"},
    {LevelTitle, 20, "YETI"},
    {LevelTitle, 21, "DEEP"},  // open
    {LevelTitle, 22, "BROKEN BRIDGES"},  // open
    {LevelTitle, 23, "TWO WAYS"},  // open
    {LevelTitle, 24, "FALLING DEATH"},  // open
    {LevelTitle, 25, "CAUTIOUS STEPS"},  // open
    {LevelTitle, 26, "HACK & SLASH"},  // open
    {LevelTitle, 27, "PILLARS OF DOOM"},  // open
    {LevelTitle, 28, "FASTER"},  // open
    {LevelTitle, 29, "ORBIDUS"},
    {LevelTitle, 30, "WASPS"},  // open
    {LevelTitle, 31, "PASSING TROUGH"},  // open
    {LevelTitle, 32, "BAD GATES"},  // open
    {LevelTitle, 33, "BOG OF STENCH"},  // open
    {LevelTitle, 34, "HIVE"},  // open
    {LevelTitle, 35, "PARKOUR"},
    {LevelTitle, 36, "HIDDEN"},  // open
    {LevelTitle, 37, "PIECE OF CAKE"},  // open
    {LevelTitle, 38, "ELITES"},  // open
    {LevelTitle, 39, "SCORPIDA"},

    {ShopHint, 0, "PUOI ACQUISTARE ARMATURE E ARMI PER IL TUO EROE AL FINE DI RENDERLO PIÙ FORTE!"},
    {ShopHint, 1, "YOU CAN ALSO IMPROVE HERO STATS SUCH AS HEALTH, STRENGHT AND AGILITY! THAT MAKES A DIFFERENCE!"},  // open
};
// clang-format on

}  // namespace

// Adds no state or lookup of its own; it only ties the table above to a language, so a wording
// change is made in Rows and not here. Rows of different types can belong together by number:
// QuestDescription 0 to 5 use {threshold_distance} and QuestProgress 0 to 5 use {value_distance},
// while from 6 on they use {threshold} and {value}. Empty texts are deliberate entries too:
// LevelQuestGoal 3 and 4 contain no percentage, and LevelQuestBest and LevelQuestCurrent are empty
// for those same numbers. Renumbering a row therefore means checking the related types as well.
class ItalianTexts : public TextBase {
public:
    // Rows is constexpr at namespace scope, so it is filled in before any run-time initialiser and
    // lasts until the program ends; a pointer or view into it can't dangle, however early or late
    // an object of this class is used. The array takes its size from its initialiser, so a new row
    // needs no count changed here. Being constexpr also means every entry, FeedbackAddress
    // included, must be a compile-time constant. Texts such as "ABILITÀ" hold characters outside
    // ASCII, so the file must stay in the encoding the compiler reads, or these letters come out
    // wrong.
    ItalianTexts() : TextBase(TextLanguage::Italian, Rows) {}
    // Static, so it can run before any ItalianTexts object exists. The template argument tells
    // RegisterTexts which class stands for the language, and the function argument tells it which
    // language that is. The same TextLanguage value is given to TextBase in the constructor, and
    // the compiler does not compare the two, so they have to be changed together; a copy of this
    // class for another language needs both replaced, along with its rows.
    static bool Register() { return RegisterTexts<ItalianTexts>(TextLanguage::Italian); }
};

// A plain call can't stand at namespace scope, so initialising this constant is what makes
// Register run, normally before main. The order relative to such constants in other source files
// is not fixed by the language, so registration must not rely on another language having been
// registered first, and start-up code elsewhere can't count on Italian being there yet. The name
// is local to this source file, so other files can use it too, whereas ItalianTexts sits outside
// the unnamed namespace and must be unique in the program. If this file goes into a static
// library, a linker may leave it out when nothing refers to it, and then the call never happens.
static const bool registered = ItalianTexts::Register();

}  // namespace game
