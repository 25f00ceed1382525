/*
 * Supplies the Dutch wording of the game's texts and makes it known to the text factory. The
 * wording sits in a compile-time table whose rows pair a text type and a number with a string.
 * DutchTexts hands that table to TextBase under the Dutch language value, and a namespace-scope
 * variable registers the class during static initialisation, so no explicit call is needed here.
 * The number counts only together with the type: 610 is "KRISTALLEN" as a ShopItemName but a full
 * sentence as an UpgradeDescription. Rows tagged "open" hold English text, and the tag is a source
 * comment that the program cannot see.
 */
#include "Game/Texts/TextFactory.h"

namespace game {
namespace {

using enum TextType;

// One text a line, however long.
// clang-format off
constexpr TextRow Rows[] = {
    {ShopTab, 0, "INVENTARIS"},
    {ShopTab, 1, "OPWAARDERINGEN"},
    {ShopTab, 2, "KRISTALLEN"},

    {ShopSubcategory, 0, ""},
    {ShopSubcategory, 1, "HELMEN"},
    {ShopSubcategory, 2, "PANTSER"},
    {ShopSubcategory, 3, "WAPENS"},
    {ShopSubcategory, 4, "LAARZEN"},
    {ShopSubcategory, 5, "HANDSCHOENEN"},
    {ShopSubcategory, 6, "KARAKTER"},
    {ShopSubcategory, 7, "BONUSSEN"},
    {ShopSubcategory, 8, "SKILLS"},
    {ShopSubcategory, 9, "OPKIKKERS"},

    {SocialTab, 0, "TROFEEËN"},
    {SocialTab, 1, "AANVOERDERSLIJST"},

    {ShopItemName, 10, "FAUTSOEN VAN CHAOS"},
    {ShopItemName, 11, "SLAGZWAARD"},
    {ShopItemName, 12, "BASTAARDZWAARD"},
    {ShopItemName, 13, "SLAYER SWORD"},  // open
    {ShopItemName, 14, "CATANA OF DEATH"},  // open
    {ShopItemName, 15, "SABRE OF SWIFTNESS"},  // open
    {ShopItemName, 16, "FLAMBERG"},
    {ShopItemName, 17, "BROAD SWORD"},  // open
    {ShopItemName, 18, "MASACRE SWORD"},  // open
    {ShopItemName, 19, "SLANGEN ZWAARD"},
    {ShopItemName, 20, "SAW SWORD"},  // open
    {ShopItemName, 21, "LUMBERJACK AXE"},  // open
    {ShopItemName, 22, "EXECUTOR"},  // open
    {ShopItemName, 23, "ROYAL AXE"},  // open
    {ShopItemName, 24, "DUBBELE BIJL"},
    {ShopItemName, 25, "BAT WINGS"},  // open
    {ShopItemName, 26, "INQUISITOR"},  // open
    {ShopItemName, 27, "DEMON HUNTER"},  // open
    {ShopItemName, 28, "FLINT AXE"},  // open
    {ShopItemName, 29, "GESTOLEN ORKEN BIJL"},
    {ShopItemName, 30, "DRAGON TAILS"},  // open
    {ShopItemName, 31, "DEATH SKULL"},  // open
    {ShopItemName, 32, "BONE BREAKER"},  // open
    {ShopItemName, 100, "PIGTAILED CAP"},  // open
    {ShopItemName, 101, "SALADE MET SPIES"},
    {ShopItemName, 102, "BASINET"},  // open
    {ShopItemName, 103, "FULL HELM"},  // open
    {ShopItemName, 104, "GLADIATOR HELM"},  // open
    {ShopItemName, 105, "FIRE CROWN"},  // open
    {ShopItemName, 106, "DRAGON HELM"},  // open
    {ShopItemName, 107, "WOLFISH HELM"},  // open
    {ShopItemName, 200, "QUILTED ARMOR"},  // open
    {ShopItemName, 201, "STUDDED ARMOR"},  // open
    {ShopItemName, 202, "IJZEREN HARNAS"},
    {ShopItemName, 203, "MALIËNKOLDER"},
    {ShopItemName, 204, "SPIKED PLATE"},  // open
    {ShopItemName, 205, "HEAVY PLATE"},  // open
    {ShopItemName, 206, "DRAKEN STAAL"},
    {ShopItemName, 207, "WOLFISH PLATE"},  // open
    {ShopItemName, 300, "LEATHER GLOVES"},  // open
    {ShopItemName, 301, "HEAVY GLOVES"},  // open
    {ShopItemName, 302, "HANDSCHOENEN MET SPIEZEN"},
    {ShopItemName, 303, "MALIËN HANDESCHOENEN"},
    {ShopItemName, 304, "STEEL GLOVES"},  // open
    {ShopItemName, 305, "PLAATSTAAL HANDSCHOENEN"},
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
    {ShopItemName, 600, "GEZONDHEID"},
    {ShopItemName, 601, "SCHADE"},
    {ShopItemName, 602, "BEHENDIGHEID"},
    {ShopItemName, 603, "STAMINA"},
    {ShopItemName, 610, "KRISTALLEN"},
    {ShopItemName, 611, "MEGA KRISTAL"},
    {ShopItemName, 612, "GENEZEN"},
    {ShopItemName, 613, "ONSTERFELIJKHEID"},
    {ShopItemName, 614, "MAGNEET"},
    {ShopItemName, 615, "EXTRA SCORE"},
    {ShopItemName, 701, "START LEVEL MET ONSTERFELIJKHEID"},
    {ShopItemName, 702, "START LEVEL MET DE MAGNEET"},

    {UpgradeDescription, 600, "HEALTH INCREASES TOTAL DAMAGE WHICH CAN BE ABSORBED BY THE HERO. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 601, "PERMANENTE SCHADE VERHOGING. KAN WORDEN OPGEWAARDEERD."},
    {UpgradeDescription, 602, "PERMANENTLY INCREASES ATTACK SPEED. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 603, "PERMANENTE VEHROGING VAN HET UITHOUDINGS VERMOGEN. KAN WORDEN OPGEWAARDEERD."},
    {UpgradeDescription, 610, "MEER WAARDEVOLLE KRISTALLEN ZULLEN VAKER VERSCHIJNEN."},
    {UpgradeDescription, 611, "LEVERT EEN GROOT AANTAL KRISTALLEN OP. HET AANTAL KAN WORDEN OPGEWAARDEERD."},
    {UpgradeDescription, 612, "HEALS SOME DAMAGE. HEALTH INCREASE CAN BE UPGRADED."},  // open
    {UpgradeDescription, 613, "HERO KRIJGT TIJDELIJKE IMMUNITEIT VOOR SCHADE. DUUR KAN WORDEN OPGEWAARDEERD."},
    {UpgradeDescription, 614, "DE HELD TREKT ALLE KRISTALLEN DIE DICHTBIJ ZIJN AAN VOOR EEN  BEPAALDE TIJD. DURATIE KAN WORDEN OPGEWAARDEERD."},
    {UpgradeDescription, 615, "PROVIDES EXTRA SCORE BONUS. THE BONUS CAN BE UPGRADED."},  // open

    {AchievementTitle, 0, "JOGGEN"},
    {AchievementTitle, 1, "SPRINT"},
    {AchievementTitle, 2, "AFSTAND"},
    {AchievementTitle, 3, "HEL RUN"},
    {AchievementTitle, 4, "MARATHON"},
    {AchievementTitle, 5, "GLOBETROTTER"},  // open
    {AchievementTitle, 6, "BEGINNER"},
    {AchievementTitle, 7, "OPVOLGER"},
    {AchievementTitle, 8, "MACHO"},
    {AchievementTitle, 9, "SURFER"},
    {AchievementTitle, 10, "ROCK STER"},
    {AchievementTitle, 11, "MEESTER VAN DE VELDRITH"},
    {AchievementTitle, 12, "ORC KICKER"},  // open
    {AchievementTitle, 13, "ORKEN JAGER"},
    {AchievementTitle, 14, "ORC'S DOOM"},  // open
    {AchievementTitle, 15, "AARDMAN TRAPPER"},
    {AchievementTitle, 16, "AARDMAN JAGER"},
    {AchievementTitle, 17, "AARDMANNEN DOEM"},
    {AchievementTitle, 18, "OGRE KICKER"},  // open
    {AchievementTitle, 19, "OGRE HUNTER"},  // open
    {AchievementTitle, 20, "OGRE'S DOOM"},  // open
    {AchievementTitle, 21, "SKELETON OGRE KICKER"},  // open
    {AchievementTitle, 22, "OGER SKELETTEN JAGER"},
    {AchievementTitle, 23, "SKELETON OGRE'S DOOM"},  // open
    {AchievementTitle, 24, "TROLLEN TRAPPER"},
    {AchievementTitle, 25, "TROLLEN JAGER"},
    {AchievementTitle, 26, "TROLL'S DOOM"},  // open
    {AchievementTitle, 27, "GARGOILLEN TRAPPER"},
    {AchievementTitle, 28, "GARGOILLEN JAGER"},
    {AchievementTitle, 29, "GARGOYLE'S DOOM"},  // open
    {AchievementTitle, 30, "SKELETTEN TRAPPER"},
    {AchievementTitle, 31, "SKELETTEN JAGER"},
    {AchievementTitle, 32, "SKELETON'S DOOM"},  // open
    {AchievementTitle, 33, "MONSTER KICKER"},  // open
    {AchievementTitle, 34, "MONSTER HUNTER"},  // open
    {AchievementTitle, 35, "MONSTER'S DOOM"},  // open
    {AchievementTitle, 36, "EIND-BAAS TRAPPER"},
    {AchievementTitle, 37, "EIND-BAZEN JAGER"},
    {AchievementTitle, 38, "EIND-BAZEN DOEM"},
    {AchievementTitle, 39, "DARK KNIGHT KICKER"},  // open
    {AchievementTitle, 40, "DARK KNIGHT HUNTER"},  // open
    {AchievementTitle, 41, "DARK KNIGHT'S DOOM"},  // open
    {AchievementTitle, 42, "DARK ELF KICKER"},  // open
    {AchievementTitle, 43, "DARK ELF HUNTER"},  // open
    {AchievementTitle, 44, "DONKERE ELF'S DOEM"},
    {AchievementTitle, 45, "ZOMBIE KICKER"},  // open
    {AchievementTitle, 46, "ZOMBIE HUNTER"},  // open
    {AchievementTitle, 47, "ZOMBIE'S DOOM"},  // open
    {AchievementTitle, 48, "RANGED WASP KICKER"},  // open
    {AchievementTitle, 49, "RANGED WASP HUNTER"},  // open
    {AchievementTitle, 50, "RANGED WASP'S DOOM"},  // open
    {AchievementTitle, 51, "WESPEN TRAPPER"},
    {AchievementTitle, 52, "WESPEN JAGER"},
    {AchievementTitle, 53, "MELEE WASP'S DOOM"},  // open
    {AchievementTitle, 54, "YETI KICKER"},  // open
    {AchievementTitle, 55, "YETI HUNTER"},  // open
    {AchievementTitle, 56, "YETI'S DOEM"},

    {AchievementDescription, 0, "RUN {threshold}"},
    {AchievementDescription, 1, "RUN {threshold}"},
    {AchievementDescription, 2, "RUN {threshold}"},
    {AchievementDescription, 3, "RUN {threshold}"},
    {AchievementDescription, 4, "RUN {threshold}"},
    {AchievementDescription, 5, "RUN {threshold}"},
    {AchievementDescription, 6, "SCORE {threshold}"},
    {AchievementDescription, 7, "SCORE {threshold}"},
    {AchievementDescription, 8, "SCORE {threshold}"},
    {AchievementDescription, 9, "SCORE {threshold}"},
    {AchievementDescription, 10, "SCORE {threshold}"},
    {AchievementDescription, 11, "SCORE {threshold}"},
    {AchievementDescription, 12, "DOOD {threshold} ORKEN"},
    {AchievementDescription, 13, "DOOD {threshold} ORKEN"},
    {AchievementDescription, 14, "DOOD {threshold} ORKEN"},
    {AchievementDescription, 15, "DOOD {threshold} AARDMANNEN"},
    {AchievementDescription, 16, "DOOD {threshold} AARDMANNEN"},
    {AchievementDescription, 17, "DOOD {threshold} AARDMANNEN"},
    {AchievementDescription, 18, "DOOD {threshold} OGERS"},
    {AchievementDescription, 19, "DOOD {threshold} OGERS"},
    {AchievementDescription, 20, "DOOD {threshold} OGERS"},
    {AchievementDescription, 21, "DOOD {threshold} OGER SKELETTEN"},
    {AchievementDescription, 22, "DOOD {threshold} OGER SKELETTEN"},
    {AchievementDescription, 23, "DOOD {threshold} OGER SKELETTEN"},
    {AchievementDescription, 24, "DOOD {threshold} TROLLEN"},
    {AchievementDescription, 25, "DOOD {threshold} TROLLEN"},
    {AchievementDescription, 26, "DOOD {threshold} TROLLEN"},
    {AchievementDescription, 27, "DOOD {threshold} GARGOILLEN"},
    {AchievementDescription, 28, "DOOD {threshold} GARGOILLEN"},
    {AchievementDescription, 29, "DOOD {threshold} GARGOILLEN"},
    {AchievementDescription, 30, "DOOD {threshold} SKELETTEN"},
    {AchievementDescription, 31, "DOOD {threshold} SKELETTEN"},
    {AchievementDescription, 32, "DOOD {threshold} SKELETTEN"},
    {AchievementDescription, 33, "DOOD {threshold} MONSTERS"},
    {AchievementDescription, 34, "DOOD {threshold} MONSTERS"},
    {AchievementDescription, 35, "DOOD {threshold} MONSTERS"},
    {AchievementDescription, 36, "DOOD {threshold} EIND-BAZEN"},
    {AchievementDescription, 37, "DOOD {threshold} EIND-BAZEN"},
    {AchievementDescription, 38, "DOOD {threshold} EIND-BAZEN"},
    {AchievementDescription, 39, "DOOD {threshold} DONKERE RIDDERS"},
    {AchievementDescription, 40, "DOOD {threshold} DONKERE RIDDERS"},
    {AchievementDescription, 41, "DOOD {threshold} DONKERE RIDDERS"},
    {AchievementDescription, 42, "DOOD {threshold} DONKERE ELVES"},
    {AchievementDescription, 43, "DOOD {threshold} DONKERE ELVES"},
    {AchievementDescription, 44, "DOOD {threshold} DONKERE ELVES"},
    {AchievementDescription, 45, "DOOD {threshold} ZOMBIES"},
    {AchievementDescription, 46, "DOOD {threshold} ZOMBIES"},
    {AchievementDescription, 47, "DOOD {threshold} ZOMBIES"},
    {AchievementDescription, 48, "DOOD {threshold} AFSTANDS WESPEN"},
    {AchievementDescription, 49, "DOOD {threshold} AFSTANDS WESPEN"},
    {AchievementDescription, 50, "DOOD {threshold} AFSTANDS WESPEN"},
    {AchievementDescription, 51, "DOOD {threshold} WESPEN"},
    {AchievementDescription, 52, "DOOD {threshold} WESPEN"},
    {AchievementDescription, 53, "DOOD {threshold} WESPEN"},
    {AchievementDescription, 54, "DOOD {threshold} YETI'S"},
    {AchievementDescription, 55, "DOOD {threshold} YETI'S"},
    {AchievementDescription, 56, "DOOD {threshold} YETI'S"},

    {QuestDescription, 0, "REN {threshold_distance} TOTAAL"},
    {QuestDescription, 1, "REN {threshold_distance} IN EEN RUN"},
    {QuestDescription, 2, "REN {threshold_distance}, GEEN KRISTALLEN, IN EEN RUN"},
    {QuestDescription, 3, "RUN {threshold_distance}, NO DAMAGE, IN ONE RUN"},  // open
    {QuestDescription, 4, "REN TENMINSTE {threshold_distance}, NIETS GEDOOD, IN EEN RUN"},
    {QuestDescription, 5, "RUN AT LEAST {threshold_distance}, NO STOPPING, IN ONE RUN"},  // open
    {QuestDescription, 6, "SCORE {threshold} TOTAAL"},
    {QuestDescription, 7, "SCORE {threshold} IN ONE RUN"},  // open
    {QuestDescription, 8, "VERZAMELDE {threshold} KRISTALLEN TOTAAL"},
    {QuestDescription, 9, "VERZAMELDE {threshold} BONUSSEN TOTAAL"},
    {QuestDescription, 10, "VERZAMEL {threshold} KIRSTALLEN IN EEN RUN"},
    {QuestDescription, 11, "COLLECT {threshold} BONUSES IN ONE RUN"},  // open
    {QuestDescription, 12, "DOOD {threshold} ORKEN"},
    {QuestDescription, 13, "DOOD {threshold} AARDMANNEN"},
    {QuestDescription, 14, "DOOD {threshold} TROLLEN"},
    {QuestDescription, 15, "DOOD {threshold} OGERS"},
    {QuestDescription, 16, "DOOD {threshold} OGER SKELETTEN"},
    {QuestDescription, 17, "DOOD {threshold} SKELETTEN"},
    {QuestDescription, 18, "DOOD {threshold} ZOMBIES"},
    {QuestDescription, 19, "DOOD {threshold} DONKERE ELVES"},
    {QuestDescription, 20, "DOOD {threshold} DONKERE RIDDERS"},
    {QuestDescription, 21, "DOOD {threshold} YETI'S"},
    {QuestDescription, 22, "DOOD {threshold} GARGOILLEN"},
    {QuestDescription, 23, "DOOD {threshold} AFSTANDS WESPEN"},
    {QuestDescription, 24, "DOOD {threshold} WESPEN"},
    {QuestDescription, 25, "DOOD {threshold} EIND-BAZEN"},
    {QuestDescription, 26, "DOOD {threshold} VIJANDEN"},
    {QuestDescription, 27, "KILL {threshold} BOSSES IN EEN RUN"},
    {QuestDescription, 28, "DOOD {threshold} VIJANDEN IN EEN RUN"},
    {QuestDescription, 29, "AANTAL KEER WEDEROPSTANDING GEBRUIKT {threshold} TOTAAL"},

    {QuestProgress, 0, "AFSTAND RENNEND AFGELEGD {value_distance}"},
    {QuestProgress, 1, "AFSTAND RENNEND AFGELEGD {value_distance}"},
    {QuestProgress, 2, "AFSTAND RENNEND AFGELEGD {value_distance}"},
    {QuestProgress, 3, "AFSTAND RENNEND AFGELEGD {value_distance}"},
    {QuestProgress, 4, "AFSTAND RENNEND AFGELEGD {value_distance}"},
    {QuestProgress, 5, "AFSTAND RENNEND AFGELEGD {value_distance}"},
    {QuestProgress, 6, "SCORE {value}"},
    {QuestProgress, 7, "SCORE {value}"},
    {QuestProgress, 8, "VERZAMELD {value}"},
    {QuestProgress, 9, "VERZAMELD {value}"},
    {QuestProgress, 10, "VERZAMELD {value}"},
    {QuestProgress, 11, "VERZAMELD {value}"},
    {QuestProgress, 12, "GEDOOD {value}"},
    {QuestProgress, 13, "GEDOOD {value}"},
    {QuestProgress, 14, "GEDOOD {value}"},
    {QuestProgress, 15, "GEDOOD {value}"},
    {QuestProgress, 16, "GEDOOD {value}"},
    {QuestProgress, 17, "GEDOOD {value}"},
    {QuestProgress, 18, "GEDOOD {value}"},
    {QuestProgress, 19, "GEDOOD {value}"},
    {QuestProgress, 20, "GEDOOD {value}"},
    {QuestProgress, 21, "GEDOOD {value}"},
    {QuestProgress, 22, "GEDOOD {value}"},
    {QuestProgress, 23, "GEDOOD {value}"},
    {QuestProgress, 24, "GEDOOD {value}"},
    {QuestProgress, 25, "GEDOOD {value}"},
    {QuestProgress, 26, "GEDOOD {value}"},
    {QuestProgress, 27, "GEDOOD {value}"},
    {QuestProgress, 28, "GEDOOD {value}"},
    {QuestProgress, 29, "WEDEROPSTANDING {value}"},

    {General, 0, "OK"},
    {General, 1, "JA"},
    {General, 2, "NEE"},
    {General, 3, "DATA ON THE CLOUD IS NEWER. WHICH ONE DO YOU WANT TO USE?"},  // open
    {General, 4, "CLOUD DATA WAS SENT FROM A NEWER VERSION OF THE GAME. SYNCHRONIZATION CANNOT BE DONE."},  // open
    {General, 5, "VOLBRACHTE LEVELS"},
    {General, 6, "SYNCHRONISEREN..."},
    {General, 7, "INLOGGEN"},
    {General, 8, "UITLOGGEN"},
    {General, 11, "INTERNET CONNECTION IS REQUIRED FOR THIS SERVICE."},  // open
    {General, 12, "HET SPIJT ONS MAAR JOU APPARAAT WORDT NIET ONDERSTEUND DOOR VELDRITH."},
    {General, 13, "OVERLEVING"},
    {General, 14, "AVONTUUR"},
    {General, 15, "PRIVACYBELEID"},
    {General, 16, "CANNOT SYNCHRONIZE WITH CLOUD DUE TO CONNECTION PROBLEMS.\n\nPLEASE TRY AGAIN LATER."},  // open
    {General, 17, "ALLE LOKALE VOORUITGANG ZULLEN WORDEN\nVERWIJDERD NA HET UITLOGGEN. WILT U UITLOGGEN?"},
    {General, 20, "DO YOU WANT TO RESET ALL PROGRESS?"},  // open
    {General, 22, "ARE YOU SURE YOU WANT TO QUIT THE GAME?"},  // open
    {General, 23, "NOT ENOUGH CRYSTALS."},  // open
    {General, 24, "NOT ENOUGH CRYSTALS. DO YOU WANT TO GET MORE NOW?"},  // open
    {General, 25, "MINIMUM LEVEL: {value}"},
    {General, 28, "WIL JE DE QUESTE VOOR {0} KRISTALLEN OVERSLAAN?"},
    {General, 29, "DO YOU WANT TO EXIT THE GAME?\n\nCURRENT PROGRESS WILL BE LOST."},  // open
    {General, 30, "DO YOU WANT TO SKIP THE TUTORIAL?\n\nYOU CAN REPLAY IT FROM OPTIONS MENU."},  // open
    {General, 31, "WELKOM IN VELDRITH!"},
    {General, 32, "CONGRATULATIONS!\n\nTUTORIAL COMPLETED! CHOOSE CONTROL MODE:"},  // open
    {General, 33, "YOU CAN CHANGE THIS DECISION FROM OPTIONS LATER."},  // open
    {General, 34, "YOU ARE PLAYING YOUR OWN MUSIC.\n\nDO YOU WANT TO\n\nSWITCH TO GAME MUSIC?"},  // open
    {General, 35, "DO YOU WANT TO CHANGE YOUR NAME IN THE LEADERBOARDS?"},  // open
    {General, 36, "UPDATING LEADERBOARDS..."},  // open
    {General, 37, "NO SCORES AVAILABLE YET."},  // open
    {General, 38, "CANNOT LOAD LEADERBOARDS."},  // open
    {General, 39, "OPTIES"},
    {General, 40, "GEEF GEZONDHEIDS BALKEN WEER"},
    {General, 41, "BEDIENINGSKNOPPEN"},
    {General, 42, "LINKSHANDIGE"},
    {General, 43, "MUZIEK"},
    {General, 44, "GELUID"},
    {General, 45, "DO YOU WANT TO PLAY A TUTORIAL?"},  // open
    {General, 47, "LEVEL: {value}"},
    {General, 48, "GEZONDHEID: {value}"},
    {General, 49, "SCHADE: {value}"},
    {General, 50, "BEHENDIGHEID: {value}"},
    {General, 52, "JE HEBT\n'{0}' PRESTATIES VOLBRACHT."},
    {General, 53, "YOU HAVE COMPLETED THE QUEST!"},  // open
    {General, 54, "THE QUEST HAS FAILED!"},  // open
    {General, 55, "KARAKTER"},
    {General, 56, "OVER"},
    {General, 57, "VELDRITH"},
    {General, 58, "ONDERSTEUNING:"},
    {General, 59, FeedbackAddress},
    {General, 60, "TROFEEËN"},
    {General, 61, "VERSIE: {value}"},
    {General, 62, "CLASSIFICATIE"},
    {General, 64, "TUTORIAL"},
    {General, 65, "TOTEM BEWAARDER!\nVERSLA HEM SNEL!"},
    {General, 66, "YOU WERE TOO SLOW..."},  // open
    {General, 67, "HERRIJZEN?"},
    {General, 68, "YOU DO NOT HAVE ENOUGH CRYSTALS FOR RESURRECTION. WOULD YOU LIKE TO GET MORE CRYSTALS NOW?"},  // open
    {General, 69, "START IN {0} SECONDEN"},
    {General, 70, "WATCH AD"},  // open
    {General, 71, "SPEL BEËINDIGEN"},
    {General, 72, "JE KREEG  {0}  GRATIS KRISTALLEN!"},
    {General, 73, "Video advertentie\nOntvang 100 kristallen!"},
    {General, 74, "Kč"},
    {General, 75, "EXCELLENT!"},
    {General, 76, "PERFECT!"},
    {General, 77, "GEWELDIG!"},
    {General, 78, "GAME OVER"},
    {General, 79, "PAUSED"},  // open
    {General, 80, "LEVEL IS GEZUIVERD!"},
    {General, 81, "EIND-BAZEN"},
    {General, 82, "GEDOOD"},
    {General, 83, "TOTALE BONUSSEN"},
    {General, 84, "MAXIMALE BONUSSEN"},
    {General, 85, "TOTALE KRISTALLEN"},
    {General, 86, "MAXIMALE KRISTALLEN"},
    {General, 87, "TOTALE SCORE"},
    {General, 88, "MAXIMALE SCORE"},
    {General, 89, "TOTALE AFSTAND"},
    {General, 90, "MAXIMALE AFSTAND"},
    {General, 91, "STATISTIEKEN"},
    {General, 93, "BEHENDIGHEID"},
    {General, 94, "SCHADE"},
    {General, 95, "GEZONDHEID"},
    {General, 96, "VOLGEND LEVEL"},
    {General, 97, "ERVARING"},
    {General, 98, "LEVEL"},
    {General, 99, "AFTELLEN: {0} S"},
    {General, 100, "CURRENT LEVEL"},  // open
    {General, 101, "FIRST LEVEL"},  // open
    {General, 102, "DURATION"},  // open
    {General, 103, "KRISTALLEN"},
    {General, 104, "SCORE"},
    {General, 105, "BONUS"},
    {General, 106, "s"},
    {General, 107, "LOADING..."},  // open
    {General, 108, "DISTANCE"},  // open
    {General, 109, "EQUIPPED!"},  // open
    {General, 110, "CLOUD"},
    {General, 111, "LOCAL"},  // open
    {General, 112, "LEVEL IS GEZUIVERD!"},
    {General, 113, "LEVEL IS NOT COMPLETED!"},  // open
    {General, 114, "ZUIVER HET LEVEL IN"},
    {General, 115, "BESTE "},
    {General, 116, "HUIDIGE "},
    {General, 117, "JE HEBT STERREN TE KORT. JE HEBT TENMINSTE {stars} STERREN\nODIG OM DE VOLGENDE LEVELS TE SPELEN."},
    {General, 118, "YOU HAVE COMPLETED THE KNOWN MAP OF THE WORLD.\nNEW AREAS WILL BE DISCOVERED SOON."},  // open
    {General, 119, "TAP TO ATTACK ENEMY MONSTERS!"},  // open
    {General, 120, "PRESS TWO FINGERS TO BLOCK WHEN DANGER IS NEAR!"},  // open
    {General, 121, "PRESS TWO FINGERS TO STAND BEFORE TRAP!"},  // open
    {General, 122, "SHOP"},
    {General, 123, "HELD"},
    {General, 124, "OPTIES"},
    {General, 125, "SOCIAL"},
    {General, 126, "MENU"},
    {General, 127, "HERSTARTEN"},
    {General, 128, "HERVATTEN"},
    {General, 129, "OVERSLAAN\nTUTORIAL"},
    {General, 130, "SPELEN"},
    {General, 131, "TERUG"},
    {General, 132, "MIDDEN"},
    {General, 133, "INVENTARIS"},
    {General, 134, "UPGRADES"},
    {General, 135, "KOPEN"},
    {General, 136, "UITRUSTING"},
    {General, 137, "UITRUSTING INLEVEREN"},
    {General, 139, "INFORMATIE KARAKTER"},
    {General, 140, "TOTAAL"},
    {General, 141, "MAXIMAAL"},

    {PowerUpName, 5, "MEGA KRISTAL"},
    {PowerUpName, 6, "MAGNEET"},
    {PowerUpName, 7, "EXTRASCORE"},
    {PowerUpName, 8, "GENEZEN"},
    {PowerUpName, 9, "ONSTERFELIJKHEID"},

    {EnemyName, 0, "ORK"},
    {EnemyName, 1, "OGER"},
    {EnemyName, 2, "AARDMAN"},
    {EnemyName, 3, "GARGOIL"},
    {EnemyName, 4, "SKELET"},
    {EnemyName, 5, "TROL"},
    {EnemyName, 6, "OGER SKELET"},
    {EnemyName, 7, "ZOMBIE"},
    {EnemyName, 8, "YETI"},
    {EnemyName, 9, "DONKERE RIDDER"},
    {EnemyName, 10, "DONKERE ELF"},
    {EnemyName, 11, "WESP"},
    {EnemyName, 12, "AFSTANDS WESP"},
    {EnemyName, 14, "EIND-BAAS"},

    {BossName, 0, "CURRUSOR"},
    {BossName, 1, "ORBIDUS"},
    {BossName, 2, "MINOTAURUS"},
    {BossName, 3, "SCORPIDA"},

    {TutorialPrompt, 0, "VEEG OMHOOG OM TE SPRINGEN!"},
    {TutorialPrompt, 1, "VEEG TWEE KEER OMHOOG OM HOGER TE SPRINGEN!"},
    {TutorialPrompt, 2, "VEEG NAAR BENEDEN OM EEN SLIDING TE MAKEN!"},
    {TutorialPrompt, 3, "DRUK MET TWEE VINGERS OM TE STOPPEN MET RENNEN!"},
    {TutorialPrompt, 4, "TIK OM EEN ORK AAN TE VALLEN!"},
    {TutorialPrompt, 5, "THIS ONE WILL ATTACK YOU! DEFEND YOURSELF!"},  // open

    {CheckpointPrompt, 1, "DRUK MET TWEE VINGERS OM TE BLOKKEN!"},
    {CheckpointPrompt, 2, "NU BLOK JE!"},
    {CheckpointPrompt, 3, "WAIT FOR THE RIGHT MOMENT TO ATTACK!"},  // open
    {CheckpointPrompt, 4, "VAL NU AAN TOT JE VIJAND INACTIEF IS!"},

    {RateDialog, 0, "VIND JE VELDRITH LEUK?"},
    {RateDialog, 1, "ALSJEBLIEFT GEEF JE MENING OVER ONZE GAME ALS JE HET LEUK VIND!\nTOON ONS JOUW WAARDERING IN DE WINKEL EN HELP ONS ONS WERK VOORT TE ZETTEN MET UPDATES EN ONZE GAME NOG BETER TE MAKEN!"},
    {RateDialog, 2, "RATE"},  // open
    {RateDialog, 3, "NEE DANK U"},
    {RateDialog, 4, "REMIND ME LATER"},  // open
    {RateDialog, 5, "WHAT CAN WE MAKE BETTER?"},
    {RateDialog, 6, "PLEASE GIVE US FEEDBACK."},
    {RateDialog, 7, "GIVE FEEDBACK"},
    {RateDialog, 8, "NO THANKS"},
    {RateDialog, 9, "\n-----------------------\nDEVICE: {0}\nFIRMWARE: {1}\nHARDWARE: {2}\n-----------------------\n"},
    {RateDialog, 10, FeedbackAddress},
    {RateDialog, 11, "VELDRITH CUSTOMER FEEDBACK"},

    {NameChangeError, 0, "KAN GERBUIKERS NAAM NIET VERANDEREN VANWEGEN EEN ONBEKEND PROBLEEM."},
    {NameChangeError, 1, "DE GEKOZEN NAAM IS AL IN GEBRUIK DOOR EEN ANDERE SPELER"},
    {NameChangeError, 2, "DE GEKOZEN NAAM IS TE KORT (MINIMUM IS 3)."},

    {LevelQuestGoal, 0, "VOLBRENG HET LEVEL MET TENMINSTE {threshold}% GEZONDHEID."},
    {LevelQuestGoal, 1, "DOOD TENMINSTE {threshold}% VAN DE VIJANDEN."},
    {LevelQuestGoal, 2, "VERZAMEL TENMINSTE {threshold}% VAN DE KRISTALLEN."},
    {LevelQuestGoal, 3, "VOLBRENG HET LEVEL ZONDER TE STOPPEN OF TE BLOKKEN."},
    {LevelQuestGoal, 4, "FINISH LEVEL WITHOUT KILLING."},  // open

    {LevelQuestBest, 0, "BESTE {threshold}%"},
    {LevelQuestBest, 1, "BESTE {threshold}%"},
    {LevelQuestBest, 2, "BESTE {threshold}%"},
    {LevelQuestBest, 3, ""},
    {LevelQuestBest, 4, ""},

    {LevelQuestCurrent, 0, "HUIDIGE {threshold}%"},
    {LevelQuestCurrent, 1, "HUIDIGE {threshold}%"},
    {LevelQuestCurrent, 2, "HUIDIGE {threshold}%"},
    {LevelQuestCurrent, 3, ""},
    {LevelQuestCurrent, 4, ""},

    {LevelTitle, 0, "HET IS BEGONNEN"},
    {LevelTitle, 1, "SMALL PASSAGES"},  // open
    {LevelTitle, 2, "SLOWING DOWN"},  // open
    {LevelTitle, 3, "NOT THAT EASY"},  // open
    {LevelTitle, 4, "RAMPAGE"},  // open
    {LevelTitle, 5, "PORTALS"},  // open
    {LevelTitle, 6, "LET THEM FALL"},  // open
    {LevelTitle, 7, "HASTE"},  // open
    {LevelTitle, 8, "DONKERE RIDDER"},
    {LevelTitle, 9, "MINOTAURUS"},
    {LevelTitle, 10, "HET WOUD IN"},
    {LevelTitle, 11, "HET IS LASTIG"},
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
    {LevelTitle, 26, "HAKKEN & HOUWEN"},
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
    {LevelTitle, 37, "EEN MAKKIE"},
    {LevelTitle, 38, "ELITES"},  // open
    {LevelTitle, 39, "SCORPIDA"},

    {ShopHint, 0, "JE KUNT PANTSER EN WAPENS KOPEN VOOR JE HELD OM HEM NOG STERKER TE MAKEN!"},
    {ShopHint, 1, "JE KUNT OOK JE HELD'S WAARDEN VERBETEREN ZOALS GEZONDHEID, KRACHT EN BEHENDIGHEID! DAT MAAKT EEN VERSCHIL!"},
};
// clang-format on

}  // namespace

// Adds no state or lookup of its own; what differs from another language is the table and the
// language value passed to the base. Table edits must keep the numbers, because they are written
// out and have gaps: General goes from 8 to 11, and PowerUpName starts at 5, so a row's position
// is not its number. Some numbers belong together across types: QuestDescription 12 is "DOOD
// {threshold} ORKEN" and QuestProgress 12 is "GEDOOD {value}". The names in braces are part of the
// stored strings and must not be translated. The closing space in General 115, "BESTE ", is also
// stored text.
class DutchTexts : public TextBase {
public:
    // Rows is found in this file's unnamed namespace, so it is the Dutch table even though the
    // French source file has an array of the same name. The array is constexpr at namespace scope:
    // it is constant-initialised before any dynamic initialiser runs and lasts until the program
    // ends, so the base can be built from it even during static initialisation. Letters such as Ë
    // need the source to be read in the right encoding; in UTF-8 "MALIËNKOLDER" has 12 letters but
    // takes 13 bytes, so byte length is not letter count.
    DutchTexts() : TextBase(TextLanguage::Dutch, Rows) {}
    // Static, because it has to be callable before any DutchTexts object exists. The template
    // argument tells the factory helper which concrete class stands for the language, and the
    // helper's result is returned unchanged. Inside this body the class already counts as
    // complete, so it can be used as the template argument although its closing brace comes later.
    // The language value is written both here and in the constructor, and nothing in the class
    // ties the two together, so a change to one has to be made to the other.
    static bool Register() { return RegisterTexts<DutchTexts>(TextLanguage::Dutch); }
};

// The initialiser is a function call, so it runs as part of this source file's dynamic
// initialisation; the variable gives that call a place at namespace scope. Static gives the name
// internal linkage, which lets the French file define its own "registered" without a clash at link
// time. The order relative to initialisers in other source files is not fixed, so this call must
// not count on another language being registered first. The object file also has to be part of the
// linked program: a linker may leave out a static library member that nothing refers to, and the
// registration would go with it.
static const bool registered = DutchTexts::Register();

}  // namespace game
