/*
 * Supplies the Russian wording of the game's texts and registers it under the Russian language tag
 * when the program's static objects are initialised. Each row of the constant table joins a text
 * type, a number and a string, and the numbers have gaps: 100 follows 32 among the shop item
 * names, so a row's position must not be taken for its number. Markers such as {threshold},
 * {value} or {0} are stored as plain characters and nothing here fills them, so their spelling has
 * to survive any rewording. The table reaches the shared base class through the constructor, and a
 * namespace-level constant triggers the registration.
 */
#include "Game/Texts/TextFactory.h"

namespace game {
namespace {

using enum TextType;

// One text a line, however long.
// clang-format off
constexpr TextRow Rows[] = {
    {ShopTab, 0, "ИНТЕНТАРЬ"},
    {ShopTab, 1, "УЛУЧШЕНИЯ"},
    {ShopTab, 2, "КРИСТАЛЛЫ"},

    {ShopSubcategory, 0, ""},
    {ShopSubcategory, 1, "ШЛЕМЫ"},
    {ShopSubcategory, 2, "ДОСПЕХИ"},
    {ShopSubcategory, 3, "ОРУЖИЕ"},
    {ShopSubcategory, 4, "ОБУВЬ"},
    {ShopSubcategory, 5, "РУКАВИЦЫ"},
    {ShopSubcategory, 6, "ПЕРСОНАЖ"},
    {ShopSubcategory, 7, "АКТИВАТОРЫ"},
    {ShopSubcategory, 8, "НАВЫКИ"},
    {ShopSubcategory, 9, "УСИЛЕНИЯ"},

    {SocialTab, 0, "ТРОФЕИ"},
    {SocialTab, 1, "ЛИДЕРОВ"},

    {ShopItemName, 10, "ФАЛЬШИОН ХАОСА"},
    {ShopItemName, 11, "LONG SWORD"},  // open
    {ShopItemName, 12, "BASTARD SWORD"},  // open
    {ShopItemName, 13, "МЕЧ УБИЙЦЫ"},
    {ShopItemName, 14, "CATANA OF DEATH"},  // open
    {ShopItemName, 15, "SABRE OF SWIFTNESS"},  // open
    {ShopItemName, 16, "ФЛАМБЕРГ"},
    {ShopItemName, 17, "BROAD SWORD"},  // open
    {ShopItemName, 18, "МЕЧ-УБИЙЦА"},
    {ShopItemName, 19, "МЕЧ-ЗМЕЯ"},
    {ShopItemName, 20, "МЕЧ-ПИЛА"},
    {ShopItemName, 21, "LUMBERJACK AXE"},  // open
    {ShopItemName, 22, "EXECUTOR"},  // open
    {ShopItemName, 23, "ROYAL AXE"},  // open
    {ShopItemName, 24, "DOUBLE EDGE"},  // open
    {ShopItemName, 25, "BAT WINGS"},  // open
    {ShopItemName, 26, "INQUISITOR"},  // open
    {ShopItemName, 27, "DEMON HUNTER"},  // open
    {ShopItemName, 28, "FLINT AXE"},  // open
    {ShopItemName, 29, "ОРКСКИЙ ТОПОР-ТРОФЕЙ"},
    {ShopItemName, 30, "DRAGON TAILS"},  // open
    {ShopItemName, 31, "DEATH SKULL"},  // open
    {ShopItemName, 32, "BONE BREAKER"},  // open
    {ShopItemName, 100, "PIGTAILED CAP"},  // open
    {ShopItemName, 101, "ШЛЕМ С ШИПАМИ"},
    {ShopItemName, 102, "СТАЛЬНОЙ ШЛЕМ"},
    {ShopItemName, 103, "FULL HELM"},  // open
    {ShopItemName, 104, "GLADIATOR HELM"},  // open
    {ShopItemName, 105, "FIRE CROWN"},  // open
    {ShopItemName, 106, "DRAGON HELM"},  // open
    {ShopItemName, 107, "WOLFISH HELM"},  // open
    {ShopItemName, 200, "QUILTED ARMOR"},  // open
    {ShopItemName, 201, "ЛАТНЫЕ ДОСПЕХИ"},
    {ShopItemName, 202, "FIELD PLATE"},  // open
    {ShopItemName, 203, "КОЛЬЧУГА"},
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
    {ShopItemName, 306, "ДРАКОНЬИ РУКАВИЦЫ"},
    {ShopItemName, 307, "WOLFISH GLOVES"},  // open
    {ShopItemName, 400, "LEATHER BOOTS"},  // open
    {ShopItemName, 401, "HEAVY BOOTS"},  // open
    {ShopItemName, 402, "RING BOOTS"},  // open
    {ShopItemName, 403, "SPIKED BOOTS"},  // open
    {ShopItemName, 404, "LIGHT BOOTS"},  // open
    {ShopItemName, 405, "PLATE BOOTS"},  // open
    {ShopItemName, 406, "DRAGON BOOTS"},  // open
    {ShopItemName, 407, "WOLFISH BOOTS"},  // open
    {ShopItemName, 600, "ЗДОРОВЬЕ"},
    {ShopItemName, 601, "ПОВРЕЖДЕНИЯ"},
    {ShopItemName, 602, "ЛОВКОСТЬ"},
    {ShopItemName, 603, "ТОНУС"},
    {ShopItemName, 610, "КРИСТАЛЛЫ"},
    {ShopItemName, 611, "МЕГАКРИСТАЛ"},
    {ShopItemName, 612, "ИСЦЕЛЕНИЕ"},
    {ShopItemName, 613, "БЕССМЕРТИЕ"},
    {ShopItemName, 614, "МАГНИТ"},
    {ShopItemName, 615, "БОНУСНЫЕ ОЧКИ"},
    {ShopItemName, 701, "НАЧАТЬ УРОВЕНЬ С БЕССМЕРТИЕМ"},
    {ShopItemName, 702, "НАЧАТЬ УРОВЕНЬ С МАГНИТОМ"},

    {UpgradeDescription, 600, "ЗДОРОВЬЕ ПОВЫШАЕТ СПОСОБНОСТЬ ПЕРСОНАЖА ВЫНОСИТЬ ПОВРЕЖДЕНИЯ. МОЖЕТ БЫТЬ ПОВЫШЕНО."},
    {UpgradeDescription, 601, "ПОСТОЯННО УВЕЛИЧИВАЕТ ПОВРЕЖДЕНИЯ. МОЖЕТ БЫТЬ ПОВЫШЕНО."},
    {UpgradeDescription, 602, "ПОСТОЯННО УВЕЛИЧИВАЕТ ЛОВКОСТЬ. МОЖЕТ БЫТЬ ПОВЫШЕНО."},
    {UpgradeDescription, 603, "PERMANENTLY INCREASES STAMINA. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 610, "MORE VALUABLE CRYSTALS WILL APPEAR MORE OFTEN."},  // open
    {UpgradeDescription, 611, "ДАЕТ МНОГО КРИСТАЛЛОВ. КОЛИЧЕСТВО МОЖЕТ БЫТЬ УВЕЛИЧЕНО."},
    {UpgradeDescription, 612, "HEALS SOME DAMAGE. HEALTH INCREASE CAN BE UPGRADED."},  // open
    {UpgradeDescription, 613, "HERO GETS TEMPORAL IMMUNITY TO DAMAGE. DURATION CAN BE UPGRADED."},  // open
    {UpgradeDescription, 614, "HERO IS ATTRACTING ALL CRYSTALS NEARBY FOR SOME TIME. DURATION CAN BE UPGRADED."},  // open
    {UpgradeDescription, 615, "ОБЕСПЕЧИВАЕТ БОНУСНЫЕ БАЛЛЫ. БОНУСЫ МОГУТ БЫТЬ УВЕЛИЧЕНЫ."},

    {AchievementTitle, 0, "ПРОБЕГ"},
    {AchievementTitle, 1, "СПРИНТ"},
    {AchievementTitle, 2, "РАССТОЯНИЕ"},
    {AchievementTitle, 3, "АДСКИЙ БЕГ"},
    {AchievementTitle, 4, "МАРАФОН"},
    {AchievementTitle, 5, "GLOBETROTTER"},  // open
    {AchievementTitle, 6, "НОВИЧОК"},
    {AchievementTitle, 7, "ФИНАЛИСТ"},
    {AchievementTitle, 8, "МАЧО"},
    {AchievementTitle, 9, "СЕРФЕР"},
    {AchievementTitle, 10, "РОК-ЗВЕЗДА"},
    {AchievementTitle, 11, "МАСТЕР VELDRITH"},
    {AchievementTitle, 12, "ИЗБИВАТЕЛЬ ОРКОВ"},
    {AchievementTitle, 13, "ОХОТНИК НА ОРКОВ"},
    {AchievementTitle, 14, "ЛОГОВО ОРКОВ"},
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
    {AchievementTitle, 31, "ОТХОТНИК НА СКЕЛЕТОВ"},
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
    {AchievementTitle, 49, "ОХОТНИК ДАЛЬНОБОЙНЫХ ОС"},
    {AchievementTitle, 50, "RANGED WASP'S DOOM"},  // open
    {AchievementTitle, 51, "MELEE WASP KICKER"},  // open
    {AchievementTitle, 52, "ОХОТНИК БЛИЖНЕБОЙНЫХ ОС"},
    {AchievementTitle, 53, "MELEE WASP'S DOOM"},  // open
    {AchievementTitle, 54, "YETI KICKER"},  // open
    {AchievementTitle, 55, "YETI HUNTER"},  // open
    {AchievementTitle, 56, "YETI'S DOOM"},  // open

    {AchievementDescription, 0, "ОТБЕГАНО {threshold}"},
    {AchievementDescription, 1, "ОТБЕГАНО {threshold}"},
    {AchievementDescription, 2, "ОТБЕГАНО {threshold}"},
    {AchievementDescription, 3, "ОТБЕГАНО {threshold}"},
    {AchievementDescription, 4, "ОТБЕГАНО {threshold}"},
    {AchievementDescription, 5, "ОТБЕГАНО {threshold}"},
    {AchievementDescription, 6, "ОЧКИ {threshold}"},
    {AchievementDescription, 7, "ОЧКИ {threshold}"},
    {AchievementDescription, 8, "ОЧКИ {threshold}"},
    {AchievementDescription, 9, "ОЧКИ {threshold}"},
    {AchievementDescription, 10, "ОЧКИ {threshold}"},
    {AchievementDescription, 11, "ОЧКИ {threshold}"},
    {AchievementDescription, 12, "УБИТЬ {threshold} ОРКОВ"},
    {AchievementDescription, 13, "УБИТЬ {threshold} ОРКОВ"},
    {AchievementDescription, 14, "УБИТЬ {threshold} ОРКОВ"},
    {AchievementDescription, 15, "УБИТЬ {threshold} ГОБЛИНОВ"},
    {AchievementDescription, 16, "УБИТЬ {threshold} ГОБЛИНОВ"},
    {AchievementDescription, 17, "УБИТЬ {threshold} ГОБЛИНОВ"},
    {AchievementDescription, 18, "УБИТЬ {threshold} ОГРОВ"},
    {AchievementDescription, 19, "УБИТЬ {threshold} ОГРОВ"},
    {AchievementDescription, 20, "УБИТЬ {threshold} ОГРОВ"},
    {AchievementDescription, 21, "УБИТЬ {threshold} СКЕЛЕТНЫХ ОГРОВ"},
    {AchievementDescription, 22, "УБИТЬ {threshold} СКЕЛЕТНЫХ ОГРОВ"},
    {AchievementDescription, 23, "УБИТЬ {threshold} СКЕЛЕТНЫХ ОГРОВ"},
    {AchievementDescription, 24, "УБИТЬ {threshold} ТРОЛЛЕЙ"},
    {AchievementDescription, 25, "УБИТЬ {threshold} ТРОЛЛЕЙ"},
    {AchievementDescription, 26, "УБИТЬ {threshold} ТРОЛЛЕЙ"},
    {AchievementDescription, 27, "УБИТЬ {threshold} ГОРГУЛИЙ"},
    {AchievementDescription, 28, "УБИТЬ {threshold} ГОРГУЛИЙ"},
    {AchievementDescription, 29, "УБИТЬ {threshold} ГОРГУЛИЙ"},
    {AchievementDescription, 30, "УБИТЬ {threshold} СКЕЛЕТЫ"},
    {AchievementDescription, 31, "УБИТЬ {threshold} СКЕЛЕТЫ"},
    {AchievementDescription, 32, "УБИТЬ {threshold} СКЕЛЕТЫ"},
    {AchievementDescription, 33, "УБИТЬ {threshold} МОНСТРОВ"},
    {AchievementDescription, 34, "УБИТЬ {threshold} МОНСТРОВ"},
    {AchievementDescription, 35, "УБИТЬ {threshold} МОНСТРОВ"},
    {AchievementDescription, 36, "УБИТЬ {threshold} БОССОВ"},
    {AchievementDescription, 37, "УБИТЬ {threshold} БОССОВ"},
    {AchievementDescription, 38, "УБИТЬ {threshold} БОССОВ"},
    {AchievementDescription, 39, "УБИТЬ {threshold} ТЕМНЫХ РЫЦАРЕЙ"},
    {AchievementDescription, 40, "УБИТЬ {threshold} ТЕМНЫХ РЫЦАРЕЙ"},
    {AchievementDescription, 41, "УБИТЬ {threshold} ТЕМНЫХ РЫЦАРЕЙ"},
    {AchievementDescription, 42, "УБИТЬ {threshold} ТЕМНЫХ ЭЛЬФОВ"},
    {AchievementDescription, 43, "УБИТЬ {threshold} ТЕМНЫХ ЭЛЬФОВ"},
    {AchievementDescription, 44, "УБИТЬ {threshold} ТЕМНЫХ ЭЛЬФОВ"},
    {AchievementDescription, 45, "УБИТЬ {threshold} ЗОМБИ"},
    {AchievementDescription, 46, "УБИТЬ {threshold} ЗОМБИ"},
    {AchievementDescription, 47, "УБИТЬ {threshold} ЗОМБИ"},
    {AchievementDescription, 48, "УБИТЬ {threshold} ДАЛЬНОБОЙНЫХ ОС"},
    {AchievementDescription, 49, "УБИТЬ {threshold} ДАЛЬНОБОЙНЫХ ОС"},
    {AchievementDescription, 50, "УБИТЬ {threshold} ДАЛЬНОБОЙНЫХ ОС"},
    {AchievementDescription, 51, "УБИТЬ {threshold} БЛИЖНЕБОЙНЫХ ОС"},
    {AchievementDescription, 52, "УБИТЬ {threshold} БЛИЖНЕБОЙНЫХ ОС"},
    {AchievementDescription, 53, "УБИТЬ {threshold} БЛИЖНЕБОЙНЫХ ОС"},
    {AchievementDescription, 54, "УБИТЬ {threshold} ЙЕТИ"},
    {AchievementDescription, 55, "УБИТЬ {threshold} ЙЕТИ"},
    {AchievementDescription, 56, "УБИТЬ {threshold} ЙЕТИ"},

    {QuestDescription, 0, "ВСЕГО ОТБЕГАНО {threshold_distance}"},
    {QuestDescription, 1, "ОТБЕГАНО {threshold_distance} ЗА ОДНУ ИГРУ"},
    {QuestDescription, 2, "ОТБЕГАНО {threshold_distance}, БЕЗ КРИСТАЛЛОВ, ЗА ОДНУ ИГРУ"},
    {QuestDescription, 3, "RUN {threshold_distance}, NO DAMAGE, IN ONE RUN"},  // open
    {QuestDescription, 4, "ОТБЕГАНО НЕ МЕНЬШЕ {threshold_distance}, БЕЗ УБИЙСТВ, ЗА ОДНУ ИГРУ"},
    {QuestDescription, 5, "RUN AT LEAST {threshold_distance}, NO STOPPING, IN ONE RUN"},  // open
    {QuestDescription, 6, "ВСЕГО {threshold} ОЧКОВ"},
    {QuestDescription, 7, "CОБРАНО {threshold} ОЧКОВ ЗА ОДНУ ИГРУ"},
    {QuestDescription, 8, "ВСЕГО СОБРАНО {threshold} КРИСТАЛЛОВ"},
    {QuestDescription, 9, "COLLECT {threshold} BONUSES TOTAL"},  // open
    {QuestDescription, 10, "CОБРАНО {threshold} КРИСТАЛЛОВ ЗА ОДНУ ИГРУ"},
    {QuestDescription, 11, "CОБРАНО {threshold} БОНУСОВ ЗА ОДНУ ИГРУ"},
    {QuestDescription, 12, "УБИТЬ {threshold} ОРКОВ"},
    {QuestDescription, 13, "УБИТЬ {threshold} ГОБЛИНОВ"},
    {QuestDescription, 14, "УБИТЬ {threshold} ТРОЛЛЕЙ"},
    {QuestDescription, 15, "УБИТЬ {threshold} ОГРОВ"},
    {QuestDescription, 16, "УБИТЬ {threshold} СКЕЛЕТНЫХ ОГРОВ"},
    {QuestDescription, 17, "УБИТЬ {threshold} СКЕЛЕТЫ"},
    {QuestDescription, 18, "УБИТЬ {threshold} ЗОМБИ"},
    {QuestDescription, 19, "УБИТЬ {threshold} ТЕМНЫХ ЭЛЬФОВ"},
    {QuestDescription, 20, "УБИТЬ {threshold} ТЕМНЫХ РЫЦАРЕЙ"},
    {QuestDescription, 21, "УБИТЬ {threshold} ЙЕТИ"},
    {QuestDescription, 22, "УБИТЬ {threshold} ГОРГУЛИЙ"},
    {QuestDescription, 23, "УБИТЬ {threshold} ДАЛЬНОБОЙНЫХ ОС"},
    {QuestDescription, 24, "УБИТЬ {threshold} БЛИЖНЕБОЙНЫХ ОС"},
    {QuestDescription, 25, "УБИТЬ {threshold} БОССОВ"},
    {QuestDescription, 26, "УБИТЬ {threshold} ВРАГОВ"},
    {QuestDescription, 27, "УБИТО {threshold} БОССОВ ЗА ОДНУ ИГРУ"},
    {QuestDescription, 28, "KILL {threshold} ENEMIES IN ONE RUN"},  // open
    {QuestDescription, 29, "ВОСКРЕШЕНИЕ ИСПОЛЬЗОВАНО {threshold} РАЗ"},

    {QuestProgress, 0, "ВЫ ПРОБЕЖАЛИ {value_distance}"},
    {QuestProgress, 1, "ВЫ ПРОБЕЖАЛИ {value_distance}"},
    {QuestProgress, 2, "ВЫ ПРОБЕЖАЛИ {value_distance}"},
    {QuestProgress, 3, "ВЫ ПРОБЕЖАЛИ {value_distance}"},
    {QuestProgress, 4, "ВЫ ПРОБЕЖАЛИ {value_distance}"},
    {QuestProgress, 5, "ВЫ ПРОБЕЖАЛИ {value_distance}"},
    {QuestProgress, 6, "ОЧКИ {value}"},
    {QuestProgress, 7, "ОЧКИ {value}"},
    {QuestProgress, 8, "СОБРАНО {value}"},
    {QuestProgress, 9, "СОБРАНО {value}"},
    {QuestProgress, 10, "СОБРАНО {value}"},
    {QuestProgress, 11, "СОБРАНО {value}"},
    {QuestProgress, 12, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 13, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 14, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 15, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 16, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 17, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 18, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 19, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 20, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 21, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 22, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 23, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 24, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 25, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 26, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 27, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 28, "ВЫ УБИЛИ {value}"},
    {QuestProgress, 29, "ВЫ ВОСКРЕСИЛИ {value}"},

    {General, 0, "ОК"},
    {General, 1, "ДА"},
    {General, 2, "НЕТ"},
    {General, 3, "DATA ON THE CLOUD IS NEWER. WHICH ONE DO YOU WANT TO USE?"},  // open
    {General, 4, "CLOUD DATA WAS SENT FROM A NEWER VERSION OF THE GAME. SYNCHRONIZATION CANNOT BE DONE."},  // open
    {General, 5, "ЗАВЕРШЕННЫЕ УРОВНИ"},
    {General, 6, "ИДЕТ СИНХРОНИЗАЦИЯ..."},
    {General, 7, "ВОЙТИ"},
    {General, 8, "ВЫХОД"},
    {General, 11, "INTERNET CONNECTION IS REQUIRED FOR THIS SERVICE."},  // open
    {General, 12, "ПРОСТИТЕ, НО ВАШЕ УСТРОЙСТВО НЕ ПОДДЕРЖИВАЕТ VELDRITH."},
    {General, 13, "ВЫЖИВАНИЕ"},
    {General, 14, "ПРИКЛЮЧЕНИЕ"},
    {General, 15, "ПОЛИТИКА КОНФИДЕНЦИАЛЬНОСТИ"},
    {General, 16, "НЕ МОЖЕТЕ СИНХРОНИЗИРОВАТЬ С ОБЛАКОМ ИЗ-ЗА ПРОБЛЕМ ПОДКЛЮЧЕНИЯ.\n\nПОЖАЛУЙСТА, ПОВТОРИТЕ ПОПЫТКУ ПОЗЖЕ."},
    {General, 17, "ALL LOCAL PROGRESS WILL BE DELETED\nAFTER LOGOUT. DO YOU WANT LOGOUT?"},  // open
    {General, 20, "DO YOU WANT TO RESET ALL PROGRESS?"},  // open
    {General, 22, "ARE YOU SURE YOU WANT TO QUIT THE GAME?"},  // open
    {General, 23, "NOT ENOUGH CRYSTALS."},  // open
    {General, 24, "NOT ENOUGH CRYSTALS. DO YOU WANT TO GET MORE NOW?"},  // open
    {General, 25, "МИН УРОВЕНЬ: {value}"},
    {General, 28, "ВЫ ХОТИТЕ ПРОПУСТИТЬ КВЕСТ ЗА {0} КРИСТАЛЛОВ?"},
    {General, 29, "DO YOU WANT TO EXIT THE GAME?\n\nCURRENT PROGRESS WILL BE LOST."},  // open
    {General, 30, "DO YOU WANT TO SKIP THE TUTORIAL?\n\nYOU CAN REPLAY IT FROM OPTIONS MENU."},  // open
    {General, 31, "ДОБРО ПОЖАЛОВАТЬ В ИГРУ VELDRITH!"},
    {General, 32, "CONGRATULATIONS!\n\nTUTORIAL COMPLETED! CHOOSE CONTROL MODE:"},  // open
    {General, 33, "ЭТОТ ПАРАМЕТР МОЖНО УСТАНОВИТЬ В НАСТРОЙКАХ."},
    {General, 34, "YOU ARE PLAYING YOUR OWN MUSIC.\n\nDO YOU WANT TO\n\nSWITCH TO GAME MUSIC?"},  // open
    {General, 35, "DO YOU WANT TO CHANGE YOUR NAME IN THE LEADERBOARDS?"},  // open
    {General, 36, "UPDATING LEADERBOARDS..."},  // open
    {General, 37, "NO SCORES AVAILABLE YET."},  // open
    {General, 38, "CANNOT LOAD LEADERBOARDS."},  // open
    {General, 39, "ОПЦИИ"},
    {General, 40, "ПОКАЗАТЬ УРОВНИ ЗДОРОВЬЯ"},
    {General, 41, "КНОПКИ УПРАВЛЕНИЯ"},
    {General, 42, "ЛЕВША"},
    {General, 43, "МУЗЫКА"},
    {General, 44, "ЗВУК"},
    {General, 45, "DO YOU WANT TO PLAY A TUTORIAL?"},  // open
    {General, 47, "УРОВЕНЬ: {value}"},
    {General, 48, "ЗДОРОВЬЕ: {value}"},
    {General, 49, "ПОВРЕЖДЕНИЯ: {value}"},
    {General, 50, "ЛОВКОСТЬ: {value}"},
    {General, 52, "ВЫ НАБРАЛИ\n'{0}' ДОСТИЖЕНИЙ."},
    {General, 53, "ВЫ УСПЕШНО ЗАВЕРШИЛИ КРЕСТ!"},
    {General, 54, "КВЕСТ ПРОВАЛЕН!"},
    {General, 55, "ПЕРСОНАЖ"},
    {General, 56, "ОБ ИГРЕ"},
    {General, 57, "VELDRITH"},
    {General, 58, "ПОДДЕРЖКА:"},
    {General, 59, FeedbackAddress},
    {General, 60, "ТРОФЕИ"},
    {General, 61, "ВЕРСИЯ: {value}"},
    {General, 62, "РЕЙТИНГ"},
    {General, 64, "ОБУЧЕНИЕ"},
    {General, 65, "ХРАНИТЕЛЬ ТОТЕМА!\nПОРАЖЕНИЕ БЛИЗКО!"},
    {General, 66, "YOU WERE TOO SLOW..."},  // open
    {General, 67, "ВОЗРОДИТЬ?"},
    {General, 68, "YOU DO NOT HAVE ENOUGH CRYSTALS FOR RESURRECTION. WOULD YOU LIKE TO GET MORE CRYSTALS NOW?"},  // open
    {General, 69, "НАЧАТЬ ЧЕРЕЗ {0} СЕК."},
    {General, 70, "WATCH AD"},  // open
    {General, 71, "END GAME"},  // open
    {General, 72, "ВЫ ПОЛУЧИЛИ БЕСПЛАТНЫЕ  {0}  КРИСТАЛЛОВ!"},
    {General, 73, "Видеореклама\nПолучите 100 кристаллов!"},
    {General, 74, "Kč"},
    {General, 75, "ЗДОРОВО!"},
    {General, 76, "ОТЛИЧНО!"},
    {General, 77, "КРУТО!"},
    {General, 78, "GAME OVER"},  // open
    {General, 79, "PAUSED"},  // open
    {General, 80, "LEVEL IS CLEARED!"},  // open
    {General, 81, "БОССЫ"},
    {General, 82, "УБИТЫЕ"},
    {General, 83, "ВСЕ БОНУСЫ"},
    {General, 84, "МАКС БОНУСЫ"},
    {General, 85, "ВСЕ КРИСТАЛЛЫ"},
    {General, 86, "МАКС КРИСТАЛЛЫ"},
    {General, 87, "СУММА ОЧКОВ"},
    {General, 88, "МАКС ОЧКИ"},
    {General, 89, "ВСЕ РАССТОЯНИЕ"},
    {General, 90, "МАКС РАССТОЯНИЕ"},
    {General, 91, "СТАТИСТИКА"},
    {General, 93, "ЛОВКОСТЬ"},
    {General, 94, "ПОВРЕЖДЕНИЯ"},
    {General, 95, "ЗДОРОВЬЕ"},
    {General, 96, "СЛЕДУЮЩИЙ УРОВЕНЬ"},
    {General, 97, "ОПЫТ"},
    {General, 98, "УРОВЕНЬ"},
    {General, 99, "ОБРАТНЫЙ ОТСЧЕТ: {0} S"},
    {General, 100, "CURRENT LEVEL"},  // open
    {General, 101, "FIRST LEVEL"},  // open
    {General, 102, "DURATION"},  // open
    {General, 103, "КРИСТАЛЛЫ"},
    {General, 104, "SCORE"},  // open
    {General, 105, "BONUS"},  // open
    {General, 106, "с"},
    {General, 107, "LOADING..."},  // open
    {General, 108, "DISTANCE"},  // open
    {General, 109, "EQUIPPED!"},  // open
    {General, 110, "CLOUD"},  // open
    {General, 111, "LOCAL"},  // open
    {General, 112, "LEVEL IS COMPLETE!"},  // open
    {General, 113, "LEVEL IS NOT COMPLETED!"},  // open
    {General, 114, "ЗАВЕРШИТЬ УРОВЕНЬ ЗА "},
    {General, 115, "ЛУЧШИЕ "},
    {General, 116, "ТЕКУЩИЙ "},
    {General, 117, "У ВАС НЕ ХВАТАЕТ ЗВЕЗД. ЧТОБЫ ИГРАТЬ НА СЛЕДУЮЩИХ УРОВНЯХ,\nНУЖНО НЕ МЕНЕЕ {stars} ЗВЕЗД."},
    {General, 118, "YOU HAVE COMPLETED THE KNOWN MAP OF THE WORLD.\nNEW AREAS WILL BE DISCOVERED SOON."},  // open
    {General, 119, "TAP TO ATTACK ENEMY MONSTERS!"},  // open
    {General, 120, "PRESS TWO FINGERS TO BLOCK WHEN DANGER IS NEAR!"},  // open
    {General, 121, "PRESS TWO FINGERS TO STAND BEFORE TRAP!"},  // open
    {General, 122, "МАГАЗИН"},
    {General, 123, "ГЕРОЙ"},
    {General, 124, "ОПЦИИ"},
    {General, 125, "СОЦ. СЕТИ"},
    {General, 126, "МЕНЮ"},
    {General, 127, "НАЧАТЬ СНОВА"},
    {General, 128, "ПРОДОЛЖИТЬ"},
    {General, 129, "ПРОПУСТИТЬ\nОБУЧЕНИЕ"},
    {General, 130, "ИГРАТЬ"},
    {General, 131, "НАЗАД"},
    {General, 132, "ЦЕНТР"},
    {General, 133, "ИНВЕНТАРЬ"},
    {General, 134, "УЛУЧШЕНИЯ"},
    {General, 135, "КУПИТЬ"},
    {General, 136, "СНАРЯДИТЬ"},
    {General, 137, "ОСТАВИТЬ"},
    {General, 139, "СВЕДЕНИЯ О ПЕРСОНАЖЕ"},
    {General, 140, "ВСЕГО"},
    {General, 141, "МАКС"},

    {PowerUpName, 5, "МЕГАКРИСТАЛ"},
    {PowerUpName, 6, "МАГНИТ"},
    {PowerUpName, 7, "EXTRA SCORE"},
    {PowerUpName, 8, "ИСЦЕЛЕНИЕ"},
    {PowerUpName, 9, "БЕССМЕРТИЕ"},

    {EnemyName, 0, "ОРК"},
    {EnemyName, 1, "ОГР"},
    {EnemyName, 2, "ГОБЛИН"},
    {EnemyName, 3, "ГОРГУЛЬЯ"},
    {EnemyName, 4, "СКЕЛЕТ"},
    {EnemyName, 5, "ТРОЛЬ"},
    {EnemyName, 6, "СКЕЛЕТНЫЙ ОГР"},
    {EnemyName, 7, "ЗОМБИ"},
    {EnemyName, 8, "ЙЕТИ"},
    {EnemyName, 9, "ТЕМНЫЙ РЫЦАРЬ"},
    {EnemyName, 10, "ТЕМНЫЙ ЭЛЬФ"},
    {EnemyName, 11, "БЛИЖНЕБОЙНАЯ ОСА"},
    {EnemyName, 12, "ДАЛЬНОБОЙНАЯ ОСА"},
    {EnemyName, 14, "БОСС"},

    {BossName, 0, "CURRUSOR"},
    {BossName, 1, "ORBIDUS"},
    {BossName, 2, "MINOTAURUS"},
    {BossName, 3, "СКОРПИДА"},

    {TutorialPrompt, 0, "ЧТОБЫ ПРЫГНУТЬ, ПОТЯНИТЕ ВВЕРХ!"},
    {TutorialPrompt, 1, "ЧТОБЫ ПРЫГНУТЬ ВЫШЕ, ДВАЖДЫ ПОТЯНИТЕ ВВЕРХ!"},
    {TutorialPrompt, 2, "ДЛЯ СКОЛЬЖЕНИЯ ПОТЯНИТЕ ВНИЗ!"},
    {TutorialPrompt, 3, "ЧТОБЫ ОСТАНОВИТЬСЯ, НАЖМИТЕ НА ЭКРАН ДВУМЯ ПАЛЬЦАМИ!"},
    {TutorialPrompt, 4, "КОСНИТЕСЬ ДЛЯ АТАКИ ОРКА!"},
    {TutorialPrompt, 5, "THIS ONE WILL ATTACK YOU! DEFEND YOURSELF!"},  // open

    {CheckpointPrompt, 1, "ДЛЯ БЛОКИРОВКИ НАЖМИТЕ НА ЭКРАН ДВУМЯ ПАЛЬЦАМИ!"},
    {CheckpointPrompt, 2, "СЕЙЧАС ВЫ ВКЛЮЧИЛИ БЛОКИРОВКУ!"},
    {CheckpointPrompt, 3, "WAIT FOR THE RIGHT MOMENT TO ATTACK!"},  // open
    {CheckpointPrompt, 4, "АТАКУЙТЕ СЕЙЧАС, ВРАГ БЕЗДЕЙСТВУЕТ!"},

    {RateDialog, 0, "ВАМ НРАВИТСЯ ИГРА VELDRITH?"},
    {RateDialog, 1, "ПОЖАЛУЙСТА, ОЦЕНИТЕ НАШУ ИГРУ, ЕСЛИ ОНА ВАМ ПОНРАВИЛАСЬ!\nПОДЕЛИТЕСЬ С НАМИ ЧАСТИЧКОЙ СВОЕЙ ЛЮБВИ, ЭТО ПОМОЖЕТ НАМ В ДАЛЬНЕЙШЕЙ РАБОТЕ НАД ОБНОВЛЕНИЯМИ И УЛУЧШЕНИЯМИ!"},
    {RateDialog, 2, "RATE"},  // open
    {RateDialog, 3, "НЕТ, СПАСИБО"},
    {RateDialog, 4, "REMIND ME LATER"},  // open
    {RateDialog, 5, "WHAT CAN WE MAKE BETTER?"},  // open
    {RateDialog, 6, "PLEASE GIVE US FEEDBACK."},  // open
    {RateDialog, 7, "GIVE FEEDBACK"},  // open
    {RateDialog, 8, "НЕТ, СПАСИБО"},
    {RateDialog, 9, "\n-----------------------\nDEVICE: {0}\nFIRMWARE: {1}\nHARDWARE: {2}\n-----------------------\n"},
    {RateDialog, 10, FeedbackAddress},
    {RateDialog, 11, "VELDRITH ОТЗЫВ ПОЛЬЗОВАТЕЛЯ"},

    {NameChangeError, 0, "НЕИЗВЕСТНАЯ ОШИБКА. НЕВОЗМОЖНО ИЗМЕНИТЬ ИМЯ ПОЛЬЗОВАТЕЛЯ."},
    {NameChangeError, 1, "THE CHOSEN NAME IS ALREADY TAKEN BY ANOTHER PLAYER."},  // open
    {NameChangeError, 2, "ВЫБРАННОЕ ИМЯ СЛИШКОМ КОРОТКОЕ (МИНИМУМ 3 СИМВОЛА)."},

    {LevelQuestGoal, 0, "ЗАВЕРШИТЬ УРОВЕНЬ, СОХРАНИВ НЕ МЕНЕЕ {threshold}% ЗДОРОВЬЯ."},
    {LevelQuestGoal, 1, "УБИТЬ НЕ МЕНЕЕ {threshold}% ВРАГОВ."},
    {LevelQuestGoal, 2, "СОБРАТЬ НЕ МЕНЕЕ {threshold}% КРИСТАЛЛОВ."},
    {LevelQuestGoal, 3, "FINISH LEVEL WITHOUT STOPPING OR BLOCKING."},  // open
    {LevelQuestGoal, 4, "ЗАВЕРШИТЬ УРОВЕНЬ, НИКОГО НЕ УБИВ."},

    {LevelQuestBest, 0, "ЛУЧШИЕ {threshold}%"},
    {LevelQuestBest, 1, "ЛУЧШИЕ {threshold}%"},
    {LevelQuestBest, 2, "ЛУЧШИЕ {threshold}%"},
    {LevelQuestBest, 3, ""},
    {LevelQuestBest, 4, ""},

    {LevelQuestCurrent, 0, "ТЕКУЩИЙ {threshold}%"},
    {LevelQuestCurrent, 1, "ТЕКУЩИЙ {threshold}%"},
    {LevelQuestCurrent, 2, "ТЕКУЩИЙ {threshold}%"},
    {LevelQuestCurrent, 3, ""},
    {LevelQuestCurrent, 4, ""},

    {LevelTitle, 0, "ВСЕ ТОЛЬКО НАЧИНАЕТСЯ"},
    {LevelTitle, 1, "SMALL PASSAGES"},  // open
    {LevelTitle, 2, "SLOWING DOWN"},  // open
    {LevelTitle, 3, "NOT THAT EASY"},  // open
    {LevelTitle, 4, "МОРЕ КРОВИ"},
    {LevelTitle, 5, "ВОРОТА"},
    {LevelTitle, 6, "LET THEM FALL"},  // open
    {LevelTitle, 7, "HASTE"},  // open
    {LevelTitle, 8, "ТЕМНЫЙ РЫЦАРЬ"},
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
    {LevelTitle, 20, "ЙЕТИ"},
    {LevelTitle, 21, "DEEP"},  // open
    {LevelTitle, 22, "BROKEN BRIDGES"},  // open
    {LevelTitle, 23, "TWO WAYS"},  // open
    {LevelTitle, 24, "FALLING DEATH"},  // open
    {LevelTitle, 25, "CAUTIOUS STEPS"},  // open
    {LevelTitle, 26, "МЯСОРУБКА"},
    {LevelTitle, 27, "PILLARS OF DOOM"},  // open
    {LevelTitle, 28, "ЕЩЕ БЫСТРЕЕ"},
    {LevelTitle, 29, "ORBIDUS"},
    {LevelTitle, 30, "WASPS"},  // open
    {LevelTitle, 31, "PASSING TROUGH"},  // open
    {LevelTitle, 32, "НЕ ТЕ ВОРОТА"},
    {LevelTitle, 33, "BOG OF STENCH"},  // open
    {LevelTitle, 34, "HIVE"},  // open
    {LevelTitle, 35, "ПАРКУР"},
    {LevelTitle, 36, "HIDDEN"},  // open
    {LevelTitle, 37, "КУСОК ПИРОГА"},
    {LevelTitle, 38, "ELITES"},  // open
    {LevelTitle, 39, "СКОРПИДА"},

    {ShopHint, 0, "ВЫ МОЖЕТЕ КУПИТЬ БРОНЮ И ОРУЖИЕ ДЛЯ СВОЕГО ГЕРОЯ, ЧТОБЫ СДЕЛАТЬ ЕГО ЕЩЕ СИЛЬНЕЕ!"},
    {ShopHint, 1, "КРОМЕ ТОГО, ВЫ МОЖЕТЕ УЛУЧШИТЬ СТАТИСТИКУ ГЕРОЯ – ЕГО ЗДОРОВЬЕ, СИЛУ И ЛОВКОСТЬ! ПОЧУВСТВУЙТЕ РАЗНИЦУ!"},
};
// clang-format on

}  // namespace

// Adds no data and overrides nothing, so Russian differs from the base behaviour only in the
// language tag and table given to TextBase. A wording change therefore belongs in a row, not in a
// method. Numbers tie rows of related types together: QuestDescription 12 asks for {threshold}
// orcs to be killed and QuestProgress 12 reports the kills as {value}, so renumbering one without
// the other would pair a goal with the wrong progress line. The class sits outside the unnamed
// namespace and has external linkage, so its name must stay unique within game, whereas Rows is
// private to this source file.
class RussianTexts : public TextBase {
public:
    // Hands the base the whole array by name, so a row added to Rows is passed along without a
    // count to update here. Rows is constexpr at namespace scope: it is initialised at compile
    // time and lives until the program ends, so it is ready even when an object is built during
    // static initialisation, and a pointer or reference to it cannot dangle. Taking no arguments
    // lets the object be created from its type alone, which matters because Register passes on
    // just the type and the language tag.
    RussianTexts() : TextBase(TextLanguage::Russian, Rows) {}
    // Passes the class as a template argument and the language as an ordinary one, then returns
    // the result of RegisterTexts unchanged. Being static, it can be called before any
    // RussianTexts object exists. The language is written here and again in the constructor, and
    // the compiler does not compare the two, so both must name the same value; when this class is
    // copied for another language, change both places along with the table.
    static bool Register() { return RegisterTexts<RussianTexts>(TextLanguage::Russian); }
};

// The initialiser is here for its side effect: a namespace-scope variable gives the call a place
// to run without any code having to invoke it by hand. The result is stored but not read in this
// file, so a false return changes nothing here. C++ leaves the order of such initialisers between
// source files unspecified, so other static initialisers must not count on Russian being
// registered already. If this file is put in a static library, a linker may leave out its object
// file when nothing refers to it, and the registration would then not happen. The static keyword
// keeps the name local, so other source files can use the same one.
static const bool registered = RussianTexts::Register();

}  // namespace game
