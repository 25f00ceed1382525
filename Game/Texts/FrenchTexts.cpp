/*
 * Supplies the French wording of the game's texts and registers it with the text factory during
 * static initialisation. Control starts at the variable at the end, goes through the static
 * Register method to the factory helper, and data reaches TextBase when a FrenchTexts object is
 * constructed with the table. The table has the same pairs of type and number as the Dutch one, so
 * a text is identified the same way in both languages. Rows tagged "open" carry English wording;
 * replacing one means changing its string and dropping the tag, while type and number stay as they
 * are.
 */
#include "Game/Texts/TextFactory.h"

namespace game {
namespace {

using enum TextType;

// One text a line, however long.
// clang-format off
constexpr TextRow Rows[] = {
    {ShopTab, 0, "INVENTAIRE"},
    {ShopTab, 1, "MISES À JOUR"},
    {ShopTab, 2, "CRYSTALS"},  // open

    {ShopSubcategory, 0, ""},
    {ShopSubcategory, 1, "CASQUES"},
    {ShopSubcategory, 2, "ARMOR"},  // open
    {ShopSubcategory, 3, "WEAPONS"},  // open
    {ShopSubcategory, 4, "BOOTS"},  // open
    {ShopSubcategory, 5, "GLOVES"},  // open
    {ShopSubcategory, 6, "CHARACTER"},  // open
    {ShopSubcategory, 7, "BONUS"},
    {ShopSubcategory, 8, "SKILLS"},
    {ShopSubcategory, 9, "BONUS"},

    {SocialTab, 0, "TROPHÉES"},
    {SocialTab, 1, "TABLEAU DES SCORES"},

    {ShopItemName, 10, "FALCHION OF CHAOS"},  // open
    {ShopItemName, 11, "LONGUE ÉPÉE"},
    {ShopItemName, 12, "BASTARD SWORD"},  // open
    {ShopItemName, 13, "SLAYER SWORD"},  // open
    {ShopItemName, 14, "CATANA OF DEATH"},  // open
    {ShopItemName, 15, "SABRE OF SWIFTNESS"},  // open
    {ShopItemName, 16, "FLAMBERG"},  // open
    {ShopItemName, 17, "EPÉE LARGE"},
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
    {ShopItemName, 29, "STOLEN ORC'S AXE"},  // open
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
    {ShopItemName, 300, "GANTS EN CUIR"},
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
    {ShopItemName, 406, "BOTTES DU DRAGON"},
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
    {ShopItemName, 701, "COMMENCEZ LE NIVEAU EN ÉTANT IMMORTEL"},
    {ShopItemName, 702, "COMMENCEZ LE NIVEAU AVEC UN AIMANT"},

    {UpgradeDescription, 600, "HEALTH INCREASES TOTAL DAMAGE WHICH CAN BE ABSORBED BY THE HERO. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 601, "AUGMENTE LE NOMBRE DE DÉGÂTS DE MANIÈRE PERMANENTE. PEUT ÊTRE AMÉLIORÉ."},
    {UpgradeDescription, 602, "PERMANENTLY INCREASES ATTACK SPEED. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 603, "PERMANENTLY INCREASES STAMINA. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 610, "DES CRISTAUX DE VALEUR APPARAITRONT PLUS SOUVENT."},
    {UpgradeDescription, 611, "PROVIDES LARGE AMOUNT OF CRYSTALS. THE AMOUNT CAN BE UPGRADED."},  // open
    {UpgradeDescription, 612, "HEALS SOME DAMAGE. HEALTH INCREASE CAN BE UPGRADED."},  // open
    {UpgradeDescription, 613, "HERO GETS TEMPORAL IMMUNITY TO DAMAGE. DURATION CAN BE UPGRADED."},  // open
    {UpgradeDescription, 614, "HERO IS ATTRACTING ALL CRYSTALS NEARBY FOR SOME TIME. DURATION CAN BE UPGRADED."},  // open
    {UpgradeDescription, 615, "PROVIDES EXTRA SCORE BONUS. THE BONUS CAN BE UPGRADED."},  // open

    {AchievementTitle, 0, "JOGGING"},  // open
    {AchievementTitle, 1, "SPRINT"},
    {AchievementTitle, 2, "DISTANCE"},
    {AchievementTitle, 3, "HELL RUN"},  // open
    {AchievementTitle, 4, "MARATHON"},
    {AchievementTitle, 5, "GLOBETROTTER"},
    {AchievementTitle, 6, "ROOKIE"},  // open
    {AchievementTitle, 7, "RUNNER UP"},  // open
    {AchievementTitle, 8, "MACHO"},
    {AchievementTitle, 9, "SURFER"},  // open
    {AchievementTitle, 10, "ROCK STAR"},  // open
    {AchievementTitle, 11, "MAÎTRE DE VELDRITH"},
    {AchievementTitle, 12, "TUEUR D'ORQUES"},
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

    {AchievementDescription, 0, "COURSE {threshold}"},
    {AchievementDescription, 1, "COURSE {threshold}"},
    {AchievementDescription, 2, "COURSE {threshold}"},
    {AchievementDescription, 3, "COURSE {threshold}"},
    {AchievementDescription, 4, "COURSE {threshold}"},
    {AchievementDescription, 5, "COURSE {threshold}"},
    {AchievementDescription, 6, "SCORE {threshold}"},
    {AchievementDescription, 7, "SCORE {threshold}"},
    {AchievementDescription, 8, "SCORE {threshold}"},
    {AchievementDescription, 9, "SCORE {threshold}"},
    {AchievementDescription, 10, "SCORE {threshold}"},
    {AchievementDescription, 11, "SCORE {threshold}"},
    {AchievementDescription, 12, "MEURTRE DE {threshold} ORQUES"},
    {AchievementDescription, 13, "MEURTRE DE {threshold} ORQUES"},
    {AchievementDescription, 14, "MEURTRE DE {threshold} ORQUES"},
    {AchievementDescription, 15, "KILL {threshold} GOBLINS"},  // open
    {AchievementDescription, 16, "KILL {threshold} GOBLINS"},  // open
    {AchievementDescription, 17, "KILL {threshold} GOBLINS"},  // open
    {AchievementDescription, 18, "KILL {threshold} OGRES"},  // open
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

    {QuestDescription, 0, "COUREZ SUR {threshold_distance} AU TOTAL"},
    {QuestDescription, 1, "RUN {threshold_distance} IN ONE RUN"},  // open
    {QuestDescription, 2, "RUN {threshold_distance}, NO CRYSTALS, IN ONE RUN"},  // open
    {QuestDescription, 3, "RUN {threshold_distance}, NO DAMAGE, IN ONE RUN"},  // open
    {QuestDescription, 4, "RUN AT LEAST {threshold_distance}, NO KILLING, IN ONE RUN"},  // open
    {QuestDescription, 5, "COUREZ AU MOINS {threshold_distance} D'UN SEUL COUP, SANS VOUS ARRÊTEZ"},
    {QuestDescription, 6, "SCORE {threshold} TOTAL"},  // open
    {QuestDescription, 7, "SCORE {threshold} IN ONE RUN"},  // open
    {QuestDescription, 8, "COLLECT {threshold} CRYSTALS TOTAL"},  // open
    {QuestDescription, 9, "COLLECT {threshold} BONUSES TOTAL"},  // open
    {QuestDescription, 10, "COLLECT {threshold} CRYSTALS IN ONE RUN"},  // open
    {QuestDescription, 11, "COLLECT {threshold} BONUSES IN ONE RUN"},  // open
    {QuestDescription, 12, "MEURTRE DE {threshold} ORQUES"},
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
    {QuestDescription, 26, "KILL {threshold} ENEMIES"},  // open
    {QuestDescription, 27, "KILL {threshold} BOSSES IN ONE RUN"},  // open
    {QuestDescription, 28, "KILL {threshold} ENEMIES IN ONE RUN"},  // open
    {QuestDescription, 29, "USE RESURRECTION {threshold} TIMES TOTAL"},  // open

    {QuestProgress, 0, "VOUS AVEZ PARCOURU {value_distance}"},
    {QuestProgress, 1, "VOUS AVEZ PARCOURU {value_distance}"},
    {QuestProgress, 2, "VOUS AVEZ PARCOURU {value_distance}"},
    {QuestProgress, 3, "VOUS AVEZ PARCOURU {value_distance}"},
    {QuestProgress, 4, "VOUS AVEZ PARCOURU {value_distance}"},
    {QuestProgress, 5, "VOUS AVEZ PARCOURU {value_distance}"},
    {QuestProgress, 6, "VOUS AVEZ ATTEINT {value} POINTS"},
    {QuestProgress, 7, "VOUS AVEZ ATTEINT {value} POINTS"},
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
    {QuestProgress, 29, "YOU RESURRECTED {value}"},  // open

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
    {General, 25, "NIVEAU MIN: {value}"},
    {General, 28, "DO YOU WANT TO SKIP THE QUEST FOR {0} CRYSTALS?"},  // open
    {General, 29, "DO YOU WANT TO EXIT THE GAME?\n\nCURRENT PROGRESS WILL BE LOST."},  // open
    {General, 30, "DO YOU WANT TO SKIP THE TUTORIAL?\n\nYOU CAN REPLAY IT FROM OPTIONS MENU."},  // open
    {General, 31, "BIENVENUE À VELDRITH !"},
    {General, 32, "FÉLICITATIONS\u00A0!\nLE DIDACTICIEL EST TERMINÉ\u00A0! CHOISISSEZ LE MODE DE CONTRÔLE\u00A0:"},
    {General, 33, "YOU CAN CHANGE THIS DECISION FROM OPTIONS LATER."},  // open
    {General, 34, "YOU ARE PLAYING YOUR OWN MUSIC.\n\nDO YOU WANT TO\n\nSWITCH TO GAME MUSIC?"},  // open
    {General, 35, "DO YOU WANT TO CHANGE YOUR NAME IN THE LEADERBOARDS?"},  // open
    {General, 36, "UPDATING LEADERBOARDS..."},  // open
    {General, 37, "NO SCORES AVAILABLE YET."},  // open
    {General, 38, "CANNOT LOAD LEADERBOARDS."},  // open
    {General, 39, "OPTIONS"},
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
    {General, 58, "SUPPORT\u00A0:"},
    {General, 59, FeedbackAddress},
    {General, 60, "TROPHIES"},  // open
    {General, 61, "VERSION : {value}"},
    {General, 62, "RANKING"},  // open
    {General, 64, "TUTORIAL"},  // open
    {General, 65, "GARDIEN DU TOTEM!\nBATTEZ-LE RAPIDEMENT !"},
    {General, 66, "YOU WERE TOO SLOW..."},  // open
    {General, 67, "RELANCER?"},
    {General, 68, "YOU DO NOT HAVE ENOUGH CRYSTALS FOR RESURRECTION. WOULD YOU LIKE TO GET MORE CRYSTALS NOW?"},  // open
    {General, 69, "START IN {0} SECONDS"},  // open
    {General, 70, "WATCH AD"},  // open
    {General, 71, "END GAME"},  // open
    {General, 72, "TU AS GRATUITS  {0}  CRISTAUX!"},
    {General, 73, "Publicité vidéo\nObtenez 100 cristaux!"},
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
    {General, 99, "COMPTE À REBOURS : {0} SECONDES"},
    {General, 100, "CURRENT LEVEL"},  // open
    {General, 101, "FIRST LEVEL"},  // open
    {General, 102, "DURATION"},  // open
    {General, 103, "CRYSTALS"},  // open
    {General, 104, "SCORE"},
    {General, 105, "BONUS"},
    {General, 106, "s"},
    {General, 107, "CHARGEMENT…"},
    {General, 108, "DISTANCE"},
    {General, 109, "EQUIPPED!"},  // open
    {General, 110, "CLOUD"},
    {General, 111, "LOCAL"},
    {General, 112, "LEVEL IS COMPLETE!"},  // open
    {General, 113, "LEVEL IS NOT COMPLETED!"},  // open
    {General, 114, "TERMINEZ LE NIVEAU EN "},
    {General, 115, "MEILLEUR "},
    {General, 116, "ACTUEL "},
    {General, 117, "YOU ARE SHORT OF STARS. YOU NEED AT LEAST {stars} STARS\nTO PLAY THE NEXT LEVELS."},  // open
    {General, 118, "YOU HAVE COMPLETED THE KNOWN MAP OF THE WORLD.\nNEW AREAS WILL BE DISCOVERED SOON."},  // open
    {General, 119, "TAP TO ATTACK ENEMY MONSTERS!"},  // open
    {General, 120, "PRESS TWO FINGERS TO BLOCK WHEN DANGER IS NEAR!"},  // open
    {General, 121, "PRESS TWO FINGERS TO STAND BEFORE TRAP!"},  // open
    {General, 122, "SHOP"},  // open
    {General, 123, "HERO"},  // open
    {General, 124, "OPTIONS"},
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
    {General, 140, "TOTAL"},
    {General, 141, "MAX"},

    {PowerUpName, 5, "MEGA CRYSTAL"},  // open
    {PowerUpName, 6, "AIMANT"},
    {PowerUpName, 7, "EXTRASCORE"},
    {PowerUpName, 8, "SOIN"},
    {PowerUpName, 9, "IMMORTALITY"},  // open

    {EnemyName, 0, "ORC"},  // open
    {EnemyName, 1, "OGRE"},
    {EnemyName, 2, "GOBLIN"},  // open
    {EnemyName, 3, "GARGOYLE"},  // open
    {EnemyName, 4, "SKELETON"},  // open
    {EnemyName, 5, "TROLL"},
    {EnemyName, 6, "SKELETAL OGRE"},  // open
    {EnemyName, 7, "ZOMBIE"},
    {EnemyName, 8, "YETI"},  // open
    {EnemyName, 9, "CHEVALIER NOIR"},
    {EnemyName, 10, "DARK ELF"},  // open
    {EnemyName, 11, "MELEE WASP"},  // open
    {EnemyName, 12, "GUÊPES COMBATTANTE"},
    {EnemyName, 14, "BOSS"},

    {BossName, 0, "CURRUSOR"},
    {BossName, 1, "ORBIDUS"},
    {BossName, 2, "MINOTAURE"},
    {BossName, 3, "SCORPIDA"},

    {TutorialPrompt, 0, "APPUYEZ VERS LE HAUT POUR SAUTER !"},
    {TutorialPrompt, 1, "SWIPE UP TWICE TO JUMP HIGHER!"},  // open
    {TutorialPrompt, 2, "SWIPE DOWN TO SLIDE!"},  // open
    {TutorialPrompt, 3, "PRESS TWO FINGERS TO STOP RUNNING!"},  // open
    {TutorialPrompt, 4, "TAP TO ATTACK AN ORC!"},  // open
    {TutorialPrompt, 5, "CELUI-CI VA VOUS ATTAQUER ! DÉFENDEZ-VOUS !"},

    {CheckpointPrompt, 1, "PRESS TWO FINGERS TO BLOCK!"},  // open
    {CheckpointPrompt, 2, "VOUS ÊTES EN TRAIN DE LE BLOQUER !"},
    {CheckpointPrompt, 3, "WAIT FOR THE RIGHT MOMENT TO ATTACK!"},  // open
    {CheckpointPrompt, 4, "ATTAQUEZ JUSQU'À CE QUE L'ENNEMI SOIT VAINCU !"},

    {RateDialog, 0, "VOUS AIMEZ VELDRITH ?"},
    {RateDialog, 1, "PLEASE RATE OUR GAME IF YOU LIKE IT! SHOWING US SOME LOVE IN THE STORE HELPS US TO CONTINUE TO WORK ON THE UPDATES AND MAKE THINGS EVEN BETTER!"},  // open
    {RateDialog, 2, "RATE"},  // open
    {RateDialog, 3, "NO THANKS"},  // open
    {RateDialog, 4, "REMIND ME LATER"},  // open
    {RateDialog, 5, "WHAT CAN WE MAKE BETTER?"},
    {RateDialog, 6, "PLEASE GIVE US FEEDBACK."},
    {RateDialog, 7, "GIVE FEEDBACK"},
    {RateDialog, 8, "NO THANKS"},
    {RateDialog, 9, "\n-----------------------\nDEVICE: {0}\nFIRMWARE: {1}\nHARDWARE: {2}\n-----------------------\n"},
    {RateDialog, 10, FeedbackAddress},
    {RateDialog, 11, "VELDRITH CUSTOMER FEEDBACK"},

    {NameChangeError, 0, "CANNOT CHANGE USER NAME DUE TO UNKNOWN ERROR."},  // open
    {NameChangeError, 1, "LE NOM CHOISI EST DÉJÀ UTILISÉ PAR UN AUTRE JOUEUR."},
    {NameChangeError, 2, "LE NOM CHOISI EST TROP COURT (AU MOINS 3 CARACTÈRES)."},

    {LevelQuestGoal, 0, "FINISH LEVEL WITH AT LEAST {threshold}% OF HEALTH."},  // open
    {LevelQuestGoal, 1, "TUEZ AU MOINS {threshold} % D'ENNEMIS."},
    {LevelQuestGoal, 2, "COLLECT AT LEAST {threshold}% OF CRYSTALS."},  // open
    {LevelQuestGoal, 3, "FINISH LEVEL WITHOUT STOPPING OR BLOCKING."},  // open
    {LevelQuestGoal, 4, "TERMINEZ LE NIVEAU SANS TUER."},

    {LevelQuestBest, 0, "MEILLEUR {threshold}%"},
    {LevelQuestBest, 1, "MEILLEUR {threshold}%"},
    {LevelQuestBest, 2, "MEILLEUR {threshold}%"},
    {LevelQuestBest, 3, ""},
    {LevelQuestBest, 4, ""},

    {LevelQuestCurrent, 0, "ACTUEL {threshold}%"},
    {LevelQuestCurrent, 1, "ACTUEL {threshold}%"},
    {LevelQuestCurrent, 2, "ACTUEL {threshold}%"},
    {LevelQuestCurrent, 3, ""},
    {LevelQuestCurrent, 4, ""},

    {LevelTitle, 0, "C'EST EN ROUTE"},
    {LevelTitle, 1, "SMALL PASSAGES"},  // open
    {LevelTitle, 2, "SLOWING DOWN"},  // open
    {LevelTitle, 3, "NOT THAT EASY"},  // open
    {LevelTitle, 4, "RAMPAGE"},  // open
    {LevelTitle, 5, "PORTALS"},  // open
    {LevelTitle, 6, "LET THEM FALL"},  // open
    {LevelTitle, 7, "HASTE"},  // open
    {LevelTitle, 8, "CHEVALIER NOIR"},
    {LevelTitle, 9, "MINOTAURE"},
    {LevelTitle, 10, "DANS LA FORÊT"},
    {LevelTitle, 11, "IT'S TRICKY"},  // open
    {LevelTitle, 12, "ABYSS"},  // open
    {LevelTitle, 13, "CROSSING"},  // open
    {LevelTitle, 14, "GRINDER"},  // open
    {LevelTitle, 15, "DEEP FOREST"},  // open
    {LevelTitle, 16, "UNSTABLE"},  // open
    {LevelTitle, 17, "CHOICES"},  // open
    {LevelTitle, 18, "LABYRINTH"},  // open
    {LevelTitle, 19, "CURRUSOR"},
    {LevelTitle, 20, "YETI"},  // open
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

    {ShopHint, 0, "YOU CAN BUY ARMOR AND WEAPONS FOR YOUR HERO TO  MAKE HIM MORE POWERFUL!"},  // open
    {ShopHint, 1, "YOU CAN ALSO IMPROVE HERO STATS SUCH AS HEALTH, STRENGHT AND AGILITY! THAT MAKES A DIFFERENCE!"},  // open
};
// clang-format on

}  // namespace

class FrenchTexts : public TextBase {
public:
    // The base is given the language value and the table together, and the empty body shows that
    // nothing else is set up for French. It takes no arguments, so an object can be made knowing
    // only the class. The unqualified name Rows resolves to the array in this file's unnamed
    // namespace; moving the constructor to another source file would cut it off from that array.
    // Accented capitals take more than one byte in UTF-8: "LONGUE ÉPÉE" is 11 characters including
    // the space, but 13 bytes.
    FrenchTexts() : TextBase(TextLanguage::French, Rows) {}
    // Ties the French language value to this class by naming both in one call. The class must be
    // named explicitly as the template argument, since the language value passed to the function
    // does not carry that type. When this serves as the pattern for a further language, three
    // places have to change together: the template argument, the value passed here and the value
    // in the constructor. A leftover from the copied class would still compile, because each is
    // valid on its own. The bool from the helper is passed on to the variable below without being
    // tested.
    static bool Register() { return RegisterTexts<FrenchTexts>(TextLanguage::French); }
};

// This definition has to follow the class, because the call needs Register to be declared. It
// comes after the table too, but does not depend on that order for its data, as constant
// initialisation of Rows is finished before dynamic initialisation starts. The call happens once
// per program run, without any caller having to know the class. An exception leaving it would end
// the program through std::terminate, since no handler can surround a namespace-scope initialiser,
// so work added to Register should not let one escape.
static const bool registered = FrenchTexts::Register();

}  // namespace game
