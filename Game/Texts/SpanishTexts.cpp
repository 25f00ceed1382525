/*
 * Supplies the game's Spanish text set and makes it available to the text factory without other
 * code having to name it. Each row of a constant table ties a text type and a number to one
 * string, and a small class hands that table, with its language tag, to the shared TextBase.
 * During static initialization a file-local flag calls the class's register function, which passes
 * the type on to RegisterTexts. Parts in braces, such as {threshold} or {0}, stay in the strings
 * as plain characters, since nothing here fills them in.
 */
#include "Game/Texts/TextFactory.h"

namespace game {
namespace {

using enum TextType;

// One text a line, however long.
// clang-format off
constexpr TextRow Rows[] = {
    {ShopTab, 0, "INVENTORY"},  // open
    {ShopTab, 1, "UPGRADES"},  // open
    {ShopTab, 2, "CRYSTALS"},  // open

    {ShopSubcategory, 0, ""},
    {ShopSubcategory, 1, "CASCOS"},
    {ShopSubcategory, 2, "ARMOR"},  // open
    {ShopSubcategory, 3, "WEAPONS"},  // open
    {ShopSubcategory, 4, "BOOTS"},  // open
    {ShopSubcategory, 5, "GLOVES"},  // open
    {ShopSubcategory, 6, "CHARACTER"},  // open
    {ShopSubcategory, 7, "POWERUPS"},  // open
    {ShopSubcategory, 8, "SKILLS"},  // open
    {ShopSubcategory, 9, "BOOSTS"},  // open

    {SocialTab, 0, "TROPHIES"},  // open
    {SocialTab, 1, "LEADERBOARDS"},  // open

    {ShopItemName, 10, "CIMITARRA DEL CAOS"},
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
    {ShopItemName, 602, "AGILITY"},  // open
    {ShopItemName, 603, "STAMINA"},  // open
    {ShopItemName, 610, "CRYSTALS"},  // open
    {ShopItemName, 611, "MEGA CRYSTAL"},  // open
    {ShopItemName, 612, "HEALING"},  // open
    {ShopItemName, 613, "IMMORTALITY"},  // open
    {ShopItemName, 614, "MAGNET"},  // open
    {ShopItemName, 615, "EXTRA SCORE"},  // open
    {ShopItemName, 701, "COMENZAR EL NIVEL CON INMORTALIDAD "},
    {ShopItemName, 702, "COMENZAR EL NIVEL CON IMÁN "},

    {UpgradeDescription, 600, "LA SALUD AUMENTA EL DAÑO TOTAL QUE EL HÉROE PUEDE ABSORBER. SE PUEDE MEJORAR."},
    {UpgradeDescription, 601, "PERMANENTLY INCREASES DAMAGE. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 602, "PERMANENTLY INCREASES ATTACK SPEED. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 603, "PERMANENTLY INCREASES STAMINA. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 610, "MORE VALUABLE CRYSTALS WILL APPEAR MORE OFTEN."},  // open
    {UpgradeDescription, 611, "PROVIDES LARGE AMOUNT OF CRYSTALS. THE AMOUNT CAN BE UPGRADED."},  // open
    {UpgradeDescription, 612, "HEALS SOME DAMAGE. HEALTH INCREASE CAN BE UPGRADED."},  // open
    {UpgradeDescription, 613, "HERO GETS TEMPORAL IMMUNITY TO DAMAGE. DURATION CAN BE UPGRADED."},  // open
    {UpgradeDescription, 614, "HERO IS ATTRACTING ALL CRYSTALS NEARBY FOR SOME TIME. DURATION CAN BE UPGRADED."},  // open
    {UpgradeDescription, 615, "PROVIDES EXTRA SCORE BONUS. THE BONUS CAN BE UPGRADED."},  // open

    {AchievementTitle, 0, "JOGGING"},
    {AchievementTitle, 1, "SPRINT"},
    {AchievementTitle, 2, "DISTANCE"},  // open
    {AchievementTitle, 3, "HELL RUN"},  // open
    {AchievementTitle, 4, "MARATHON"},  // open
    {AchievementTitle, 5, "GLOBETROTTER"},  // open
    {AchievementTitle, 6, "ROOKIE"},  // open
    {AchievementTitle, 7, "RUNNER UP"},  // open
    {AchievementTitle, 8, "MACHO"},
    {AchievementTitle, 9, "SURFER"},  // open
    {AchievementTitle, 10, "ROCK STAR"},  // open
    {AchievementTitle, 11, "MAESTRO DE LAS VELDRITH"},
    {AchievementTitle, 12, "ORCO PATEADOR"},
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

    {AchievementDescription, 0, "EJECUTAR {threshold}"},
    {AchievementDescription, 1, "RUN {threshold}"},  // open
    {AchievementDescription, 2, "RUN {threshold}"},  // open
    {AchievementDescription, 3, "RUN {threshold}"},  // open
    {AchievementDescription, 4, "RUN {threshold}"},  // open
    {AchievementDescription, 5, "RUN {threshold}"},  // open
    {AchievementDescription, 6, "SCORE {threshold}"},  // open
    {AchievementDescription, 7, "SCORE {threshold}"},  // open
    {AchievementDescription, 8, "SCORE {threshold}"},  // open
    {AchievementDescription, 9, "SCORE {threshold}"},  // open
    {AchievementDescription, 10, "SCORE {threshold}"},  // open
    {AchievementDescription, 11, "SCORE {threshold}"},  // open
    {AchievementDescription, 12, "KILL {threshold} ORCS"},  // open
    {AchievementDescription, 13, "KILL {threshold} ORCS"},  // open
    {AchievementDescription, 14, "KILL {threshold} ORCS"},  // open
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

    {QuestDescription, 0, "EJECUTAR {threshold_distance} TOTAL"},
    {QuestDescription, 1, "RUN {threshold_distance} IN ONE RUN"},  // open
    {QuestDescription, 2, "RUN {threshold_distance}, NO CRYSTALS, IN ONE RUN"},  // open
    {QuestDescription, 3, "RUN {threshold_distance}, NO DAMAGE, IN ONE RUN"},  // open
    {QuestDescription, 4, "RUN AT LEAST {threshold_distance}, NO KILLING, IN ONE RUN"},  // open
    {QuestDescription, 5, "RUN AT LEAST {threshold_distance}, NO STOPPING, IN ONE RUN"},  // open
    {QuestDescription, 6, "PUNTŒA {threshold} EN TOTAL"},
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
    {QuestDescription, 26, "KILL {threshold} ENEMIES"},  // open
    {QuestDescription, 27, "KILL {threshold} BOSSES IN ONE RUN"},  // open
    {QuestDescription, 28, "KILL {threshold} ENEMIES IN ONE RUN"},  // open
    {QuestDescription, 29, "USE RESURRECTION {threshold} TIMES TOTAL"},  // open

    {QuestProgress, 0, "EJECUTASTE {value_distance}"},
    {QuestProgress, 1, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 2, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 3, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 4, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 5, "YOU RAN {value_distance}"},  // open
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
    {QuestProgress, 29, "YOU RESURRECTED {value}"},  // open

    {General, 0, "BUENO"},
    {General, 1, "SÍ"},
    {General, 2, "NO"},
    {General, 3, "LOS DATOS DE LA NUBE SON POSTERIORES.\n¿CUÁLES QUIERES USAR?"},
    {General, 4, "CLOUD DATA WAS SENT FROM A NEWER VERSION OF THE GAME. SYNCHRONIZATION CANNOT BE DONE."},  // open
    {General, 5, "NIVELES COMPLETADOS "},
    {General, 6, "SYNCHRONIZING..."},  // open
    {General, 7, "LOGIN"},
    {General, 8, "LOGOUT"},
    {General, 11, "INTERNET CONNECTION IS REQUIRED FOR THIS SERVICE."},  // open
    {General, 12, "LAMENTAMOS INFORMARTE DE QUE ESTE DISPOSITIVO NO ES COMPATIBLE CON VELDRITH."},
    {General, 13, "SURVIVAL"},  // open
    {General, 14, "ADVENTURE"},  // open
    {General, 15, "PRIVACY POLICY"},  // open
    {General, 16, "CANNOT SYNCHRONIZE WITH CLOUD DUE TO CONNECTION PROBLEMS.\n\nPLEASE TRY AGAIN LATER."},  // open
    {General, 17, "ALL LOCAL PROGRESS WILL BE DELETED\nAFTER LOGOUT. DO YOU WANT LOGOUT?"},  // open
    {General, 20, "DO YOU WANT TO RESET ALL PROGRESS?"},  // open
    {General, 22, "ARE YOU SURE YOU WANT TO QUIT THE GAME?"},  // open
    {General, 23, "NOT ENOUGH CRYSTALS."},  // open
    {General, 24, "NO TIENES CRISTALES SUFICIENTES.  ¿QUIERES CONSEGUIR MÁS AHORA?"},
    {General, 25, "MIN LEVEL: {value}"},  // open
    {General, 28, "DO YOU WANT TO SKIP THE QUEST FOR {0} CRYSTALS?"},  // open
    {General, 29, "DO YOU WANT TO EXIT THE GAME?\n\nCURRENT PROGRESS WILL BE LOST."},  // open
    {General, 30, "DO YOU WANT TO SKIP THE TUTORIAL?\n\nYOU CAN REPLAY IT FROM OPTIONS MENU."},  // open
    {General, 31, "¡BIENVENIDO A VELDRITH!"},
    {General, 32, "CONGRATULATIONS!\n\nTUTORIAL COMPLETED! CHOOSE CONTROL MODE:"},  // open
    {General, 33, "YOU CAN CHANGE THIS DECISION FROM OPTIONS LATER."},  // open
    {General, 34, "YOU ARE PLAYING YOUR OWN MUSIC.\n\nDO YOU WANT TO\n\nSWITCH TO GAME MUSIC?"},  // open
    {General, 35, "DO YOU WANT TO CHANGE YOUR NAME IN THE LEADERBOARDS?"},  // open
    {General, 36, "UPDATING LEADERBOARDS..."},  // open
    {General, 37, "NO SCORES AVAILABLE YET."},  // open
    {General, 38, "NO SE PUEDEN CARGAR LOS MARCADORES "},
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
    {General, 58, "SUPPORT:"},  // open
    {General, 59, FeedbackAddress},
    {General, 60, "TROPHIES"},  // open
    {General, 61, "VERSION: {value}"},  // open
    {General, 62, "RANKING"},  // open
    {General, 64, "TUTORIAL"},
    {General, 65, "¡GUARDIÁN DEL TÓTEM!\n¡DERRÓTALO RÁPIDO!"},
    {General, 66, "YOU WERE TOO SLOW..."},  // open
    {General, 67, "REVIVE?"},  // open
    {General, 68, "YOU DO NOT HAVE ENOUGH CRYSTALS FOR RESURRECTION. WOULD YOU LIKE TO GET MORE CRYSTALS NOW?"},  // open
    {General, 69, "START IN {0} SECONDS"},  // open
    {General, 70, "WATCH AD"},  // open
    {General, 71, "END GAME"},  // open
    {General, 72, "TIENES GRATUITAS  {0}  CRISTALES!"},
    {General, 73, "Anuncio de video\n¡Obtén 100 cristales!"},
    {General, 74, "Kč"},
    {General, 75, "EXCELLENT!"},  // open
    {General, 76, "PERFECT!"},  // open
    {General, 77, "AWESOME!"},  // open
    {General, 78, "GAME OVER"},  // open
    {General, 79, "PAUSED"},  // open
    {General, 80, "LEVEL IS CLEARED!"},  // open
    {General, 81, "BOSSES"},  // open
    {General, 82, "KILLS"},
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
    {General, 99, "COUNTDOWN: {0} S"},  // open
    {General, 100, "CURRENT LEVEL"},  // open
    {General, 101, "FIRST LEVEL"},  // open
    {General, 102, "DURATION"},  // open
    {General, 103, "CRYSTALS"},  // open
    {General, 104, "SCORE"},  // open
    {General, 105, "BONUS"},
    {General, 106, "s"},
    {General, 107, "CARGA..."},
    {General, 108, "DISTANCE"},  // open
    {General, 109, "EQUIPPED!"},  // open
    {General, 110, "CLOUD"},  // open
    {General, 111, "LOCAL"},
    {General, 112, "LEVEL IS COMPLETE!"},  // open
    {General, 113, "LEVEL IS NOT COMPLETED!"},  // open
    {General, 114, "COMPLETA EL NIVEL EN  "},
    {General, 115, "MEJOR "},
    {General, 116, "ACTUAL "},
    {General, 117, "YOU ARE SHORT OF STARS. YOU NEED AT LEAST {stars} STARS\nTO PLAY THE NEXT LEVELS."},  // open
    {General, 118, "YOU HAVE COMPLETED THE KNOWN MAP OF THE WORLD.\nNEW AREAS WILL BE DISCOVERED SOON."},  // open
    {General, 119, "TAP TO ATTACK ENEMY MONSTERS!"},  // open
    {General, 120, "PRESS TWO FINGERS TO BLOCK WHEN DANGER IS NEAR!"},  // open
    {General, 121, "PRESS TWO FINGERS TO STAND BEFORE TRAP!"},  // open
    {General, 122, "SHOP"},  // open
    {General, 123, "HERO"},  // open
    {General, 124, "OPTIONS"},  // open
    {General, 125, "SOCIAL"},
    {General, 126, "MENU"},  // open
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
    {General, 141, "MAX"},  // open

    {PowerUpName, 5, "MEGA CRYSTAL"},  // open
    {PowerUpName, 6, "MAGNET"},  // open
    {PowerUpName, 7, "EXTRASCORE"},  // open
    {PowerUpName, 8, "HEALING"},  // open
    {PowerUpName, 9, "IMMORTALITY"},  // open

    {EnemyName, 0, "ORC"},  // open
    {EnemyName, 1, "OGRE"},  // open
    {EnemyName, 2, "GOBLIN"},  // open
    {EnemyName, 3, "GARGOYLE"},  // open
    {EnemyName, 4, "SKELETON"},  // open
    {EnemyName, 5, "TROLL"},  // open
    {EnemyName, 6, "SKELETAL OGRE"},  // open
    {EnemyName, 7, "ZOMBIE"},  // open
    {EnemyName, 8, "YETI"},
    {EnemyName, 9, "DARK KNIGHT"},  // open
    {EnemyName, 10, "DARK ELF"},  // open
    {EnemyName, 11, "MELEE WASP"},  // open
    {EnemyName, 12, "RANGED WASP"},  // open
    {EnemyName, 14, "JEFES"},

    {BossName, 0, "CURRUSOR"},
    {BossName, 1, "ORBIDUS"},
    {BossName, 2, "MINOTAURUS"},
    {BossName, 3, "SCORPIDA"},

    {TutorialPrompt, 0, "¡DESLÍZATE HACIA ARRIBA PARA SALTAR!"},
    {TutorialPrompt, 1, "SWIPE UP TWICE TO JUMP HIGHER!"},  // open
    {TutorialPrompt, 2, "SWIPE DOWN TO SLIDE!"},  // open
    {TutorialPrompt, 3, "PRESS TWO FINGERS TO STOP RUNNING!"},  // open
    {TutorialPrompt, 4, "TAP TO ATTACK AN ORC!"},  // open
    {TutorialPrompt, 5, "THIS ONE WILL ATTACK YOU! DEFEND YOURSELF!"},  // open

    {CheckpointPrompt, 1, "¡PRESIONA CON DOS DEDOS PARA BLOQUEAR!"},
    {CheckpointPrompt, 2, "NOW YOU ARE BLOCKING!"},  // open
    {CheckpointPrompt, 3, "WAIT FOR THE RIGHT MOMENT TO ATTACK!"},  // open
    {CheckpointPrompt, 4, "NOW ATTACK UNTIL ENEMY IS IDLE!"},  // open

    {RateDialog, 0, "¿TE GUSTA VELDRITH?"},
    {RateDialog, 1, "PLEASE RATE OUR GAME IF YOU LIKE IT! SHOWING US SOME LOVE IN THE STORE HELPS US TO CONTINUE TO WORK ON THE UPDATES AND MAKE THINGS EVEN BETTER!"},  // open
    {RateDialog, 2, "RATE"},  // open
    {RateDialog, 3, "NO THANKS"},  // open
    {RateDialog, 4, "REMIND ME LATER"},  // open
    {RateDialog, 5, "WHAT CAN WE MAKE BETTER?"},  // open
    {RateDialog, 6, "PLEASE GIVE US FEEDBACK."},  // open
    {RateDialog, 7, "GIVE FEEDBACK"},  // open
    {RateDialog, 8, "NO THANKS"},  // open
    {RateDialog, 9, "\n-----------------------\nDEVICE: {0}\nFIRMWARE: {1}\nHARDWARE: {2}\n-----------------------\n"},
    {RateDialog, 10, FeedbackAddress},
    {RateDialog, 11, "OPINIÓN DEL CLIENTE DE VELDRITH"},

    {NameChangeError, 0, "CANNOT CHANGE USER NAME DUE TO UNKNOWN ERROR."},  // open
    {NameChangeError, 1, "THE CHOSEN NAME IS ALREADY TAKEN BY ANOTHER PLAYER."},  // open
    {NameChangeError, 2, "EL NOMBRE SELECCIONADO ES DEMASIADO CORTO (EL MÍNIMO SON 3 CARACTERES)."},

    {LevelQuestGoal, 0, "COMPLETA EL NIVEL CON UN {threshold}% DE SALUD COMO MÍNIMO."},
    {LevelQuestGoal, 1, "KILL AT LEAST {threshold}% OF ENEMIES."},  // open
    {LevelQuestGoal, 2, "COLLECT AT LEAST {threshold}% OF CRYSTALS."},  // open
    {LevelQuestGoal, 3, "FINISH LEVEL WITHOUT STOPPING OR BLOCKING."},  // open
    {LevelQuestGoal, 4, "FINISH LEVEL WITHOUT KILLING."},  // open

    {LevelQuestBest, 0, "MEJOR {threshold}%"},
    {LevelQuestBest, 1, "BEST {threshold}%"},  // open
    {LevelQuestBest, 2, "BEST {threshold}%"},  // open
    {LevelQuestBest, 3, ""},
    {LevelQuestBest, 4, ""},

    {LevelQuestCurrent, 0, "ACTUAL {threshold}%"},
    {LevelQuestCurrent, 1, "CURRENT {threshold}%"},  // open
    {LevelQuestCurrent, 2, "CURRENT {threshold}%"},  // open
    {LevelQuestCurrent, 3, ""},
    {LevelQuestCurrent, 4, ""},

    {LevelTitle, 0, "HA COMENZADO"},
    {LevelTitle, 1, "SMALL PASSAGES"},  // open
    {LevelTitle, 2, "SLOWING DOWN"},  // open
    {LevelTitle, 3, "NOT THAT EASY"},  // open
    {LevelTitle, 4, "RAMPAGE"},  // open
    {LevelTitle, 5, "PORTALS"},  // open
    {LevelTitle, 6, "LET THEM FALL"},  // open
    {LevelTitle, 7, "HASTE"},  // open
    {LevelTitle, 8, "DARK KNIGHT"},  // open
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

    {ShopHint, 0, "YOU CAN BUY ARMOR AND WEAPONS FOR YOUR HERO TO  MAKE HIM MORE POWERFUL!"},  // open
    {ShopHint, 1, "YOU CAN ALSO IMPROVE HERO STATS SUCH AS HEALTH, STRENGHT AND AGILITY! THAT MAKES A DIFFERENCE!"},  // open
};
// clang-format on

}  // namespace

// Adds no data and overrides nothing, so its behaviour is that of TextBase given this language and
// these rows. A text is identified by type and number together: 600 is "HEALTH" under ShopItemName
// and a longer sentence under UpgradeDescription. The number is not a position in the table, as
// General goes from 8 straight to 11 and EnemyName from 12 to 14. Related types share numbers, so
// AchievementTitle 12 belongs with AchievementDescription 12, and QuestDescription 8 with
// QuestProgress 8. Renumbering a row in one type therefore means renumbering its partner too.
class SpanishTexts : public TextBase {
public:
    // Takes no arguments, so code that knows only the type can create the object. Rows can be
    // named here because members of an unnamed namespace are visible in the rest of the same file.
    // The table is constexpr at namespace scope, so it exists for the whole run and stays valid
    // however long the object lives. No row count is written here, so adding or removing a row
    // needs no change to this line. The language tag must match the one in Register, or the set
    // would be registered under one language and built with another.
    SpanishTexts() : TextBase(TextLanguage::Spanish, Rows) {}
    // Static, because it has to run before any SpanishTexts object exists. The class is given as
    // an explicit template argument since the only function argument is the language, from which
    // the compiler could not deduce the type. This file creates no object itself; it passes on
    // just the type and the language. The bool from RegisterTexts is returned unchanged, which
    // gives the flag below a value to be initialized with. Each call runs RegisterTexts again for
    // the same language, and the flag's initializer makes the one call in this file.
    static bool Register() { return RegisterTexts<SpanishTexts>(TextLanguage::Spanish); }
};

// Exists for the side effect of its initializer: this is the file's only call to Register, so
// deleting the flag as an unread variable would leave Spanish unregistered from here. It runs
// during dynamic initialization, normally before main, when the constexpr Rows are already in
// place. The order between source files is not fixed, so static initializers elsewhere must not
// count on Spanish being registered yet. Being static, the name is private to this file and can be
// reused in others. If the file is linked from a static library, the linker may drop it when
// nothing refers to it.
static const bool registered = SpanishTexts::Register();

}  // namespace game
