/*
 * Holds the Czech wording of the game as one compile-time table and makes it available to the text
 * system. A row joins a text type, a number and a string, and the number is written out, so a
 * row's position in the table carries no meaning. A small class passes the table and its language
 * to the shared base, which is where behaviour comes from. While the program's static objects are
 * being set up, a file-level variable calls the class's registration function, so linking this
 * code in takes the place of an explicit setup call.
 */
#include "Game/Texts/TextFactory.h"

namespace game {
namespace {

using enum TextType;

// One text a line, however long.
// clang-format off
constexpr TextRow Rows[] = {
    {ShopTab, 0, "INVENTÁŘ"},
    {ShopTab, 1, "VYLEPŠENÍ"},
    {ShopTab, 2, "KRYSTALY"},

    {ShopSubcategory, 0, ""},
    {ShopSubcategory, 1, "HELMY"},
    {ShopSubcategory, 2, "BRNĚNÍ"},
    {ShopSubcategory, 3, "ZBRANĚ"},
    {ShopSubcategory, 4, "BOTY"},
    {ShopSubcategory, 5, "RUKAVICE"},
    {ShopSubcategory, 6, "POSTAVA"},
    {ShopSubcategory, 7, "BONUSY"},
    {ShopSubcategory, 8, "DOVEDNOSTI"},
    {ShopSubcategory, 9, "JEDNORÁZOVKY"},

    {SocialTab, 0, "TROFEJE"},
    {SocialTab, 1, "ŽEBŘÍČKY"},

    {ShopItemName, 10, "SEKÁČEK"},
    {ShopItemName, 11, "LONG SWORD"},  // open
    {ShopItemName, 12, "BASTARD"},
    {ShopItemName, 13, "STŘEVOČISTIČ"},
    {ShopItemName, 14, "KATANA SMRTI"},
    {ShopItemName, 15, "SABRE OF SWIFTNESS"},  // open
    {ShopItemName, 16, "FLAMBERG"},
    {ShopItemName, 17, "BROAD SWORD"},  // open
    {ShopItemName, 18, "MASACRE SWORD"},  // open
    {ShopItemName, 19, "SNAKE SWORD"},  // open
    {ShopItemName, 20, "PILOUN"},
    {ShopItemName, 21, "LUMBERJACK AXE"},  // open
    {ShopItemName, 22, "EXECUTOR"},  // open
    {ShopItemName, 23, "ROYAL AXE"},  // open
    {ShopItemName, 24, "DOUBLE EDGE"},  // open
    {ShopItemName, 25, "BAT WINGS"},  // open
    {ShopItemName, 26, "INQUISITOR"},  // open
    {ShopItemName, 27, "DEMON HUNTER"},  // open
    {ShopItemName, 28, "PAZOUREK"},
    {ShopItemName, 29, "UKRADENÁ SKŘETÍ SEKERA"},
    {ShopItemName, 30, "DRAGON TAILS"},  // open
    {ShopItemName, 31, "DEATH SKULL"},  // open
    {ShopItemName, 32, "BONE BREAKER"},  // open
    {ShopItemName, 100, "PIGTAILED CAP"},  // open
    {ShopItemName, 101, "SPIKED SALLET"},  // open
    {ShopItemName, 102, "BASINET"},  // open
    {ShopItemName, 103, "TĚŽKÁ HELMA"},
    {ShopItemName, 104, "GLADIATOR HELM"},  // open
    {ShopItemName, 105, "FIRE CROWN"},  // open
    {ShopItemName, 106, "DRAGON HELM"},  // open
    {ShopItemName, 107, "VLČÍ HLAVA"},
    {ShopItemName, 200, "PROŠÍVANÁ VESTA"},
    {ShopItemName, 201, "KOŽENÉ BRNĚNÍ"},
    {ShopItemName, 202, "FIELD PLATE"},  // open
    {ShopItemName, 203, "KROUŽKOVÁ ZBROJ"},
    {ShopItemName, 204, "SPIKED PLATE"},  // open
    {ShopItemName, 205, "HEAVY PLATE"},  // open
    {ShopItemName, 206, "DRAČÍ PLÁTOVÁNÍ"},
    {ShopItemName, 207, "WOLFISH PLATE"},  // open
    {ShopItemName, 300, "LEATHER GLOVES"},  // open
    {ShopItemName, 301, "HEAVY GLOVES"},  // open
    {ShopItemName, 302, "TRNOVÉ RUKAVICE"},
    {ShopItemName, 303, "RING GLOVES"},  // open
    {ShopItemName, 304, "STEEL GLOVES"},  // open
    {ShopItemName, 305, "PLATE GLOVES"},  // open
    {ShopItemName, 306, "DRAGON GLOVES"},  // open
    {ShopItemName, 307, "VLČÍ TLAPY"},
    {ShopItemName, 400, "LEATHER BOOTS"},  // open
    {ShopItemName, 401, "HEAVY BOOTS"},  // open
    {ShopItemName, 402, "RING BOOTS"},  // open
    {ShopItemName, 403, "TRNOVÉ HOLINY"},
    {ShopItemName, 404, "LIGHT BOOTS"},  // open
    {ShopItemName, 405, "PLATE BOOTS"},  // open
    {ShopItemName, 406, "DRAGON BOOTS"},  // open
    {ShopItemName, 407, "VLČÍ HOLINY"},
    {ShopItemName, 600, "ŽIVOTY"},
    {ShopItemName, 601, "ÚTOK"},
    {ShopItemName, 602, "MRŠTNOST"},
    {ShopItemName, 603, "ENERGIE"},
    {ShopItemName, 610, "KRYSTALY"},
    {ShopItemName, 611, "MEGA KRYSTAL"},
    {ShopItemName, 612, "LÉČENÍ"},
    {ShopItemName, 613, "NESMRTELNOST"},
    {ShopItemName, 614, "MAGNET"},
    {ShopItemName, 615, "EXTRA SKÓRE"},
    {ShopItemName, 701, "ZAČNI ÚROVEŇ S NESMRTELNOSTÍ"},
    {ShopItemName, 702, "ZAČNI ÚROVEŇ S MAGNETEM"},

    {UpgradeDescription, 600, "ŽIVOTY ZVYŠUJÍ ODOLNOST HRDINY. LZE VYLEPŠIT."},
    {UpgradeDescription, 601, "NATRVALO ZVÝŠÍ ÚTOK. LZE VYLEPŠIT."},
    {UpgradeDescription, 602, "PERMANENTLY INCREASES ATTACK SPEED. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 603, "PERMANENTLY INCREASES STAMINA. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 610, "MORE VALUABLE CRYSTALS WILL APPEAR MORE OFTEN."},  // open
    {UpgradeDescription, 611, "PŘIDÁ VELKÉ MNOŽSTVÍ KRYSTALŮ. POČET KRYSTALŮ LZE VYLEPŠIT."},
    {UpgradeDescription, 612, "HEALS SOME DAMAGE. HEALTH INCREASE CAN BE UPGRADED."},  // open
    {UpgradeDescription, 613, "HRDINA ZÍSKÁ DOČASNOU NESMRTELNOST VŮČI VŠEM ÚTOKŮM. DÉLKU EFEKTU LZE VYLEPŠIT."},
    {UpgradeDescription, 614, "HERO IS ATTRACTING ALL CRYSTALS NEARBY FOR SOME TIME. DURATION CAN BE UPGRADED."},  // open
    {UpgradeDescription, 615, "PŘIDÁ VELKÉ MNOŽSTVÍ SKÓRE. POČET BODŮ LZE VYLEPŠIT."},

    {AchievementTitle, 0, "ROZCVIČKA"},
    {AchievementTitle, 1, "SPRINT"},
    {AchievementTitle, 2, "VZDÁLENOST"},
    {AchievementTitle, 3, "PEKELNÝ BĚH"},
    {AchievementTitle, 4, "MARATÓN"},
    {AchievementTitle, 5, "GLOBETROTTER"},  // open
    {AchievementTitle, 6, "ZELENÁČ"},
    {AchievementTitle, 7, "BĚŽEC"},
    {AchievementTitle, 8, "MAČO"},
    {AchievementTitle, 9, "SURFER"},
    {AchievementTitle, 10, "ROCKOVÁ HVĚZDA"},
    {AchievementTitle, 11, "PÁN VELDRITH"},
    {AchievementTitle, 12, "SKŘETÍ NAKOPÁVAČ"},
    {AchievementTitle, 13, "ORC HUNTER"},  // open
    {AchievementTitle, 14, "SKŘETOBIJEC"},
    {AchievementTitle, 15, "NAKOPÁVAČ GOBLINŮ"},
    {AchievementTitle, 16, "LOVEC GOBLINŮ"},
    {AchievementTitle, 17, "POJÍDAČ GOBLINŮ"},
    {AchievementTitle, 18, "OGRE KICKER"},  // open
    {AchievementTitle, 19, "OGRE HUNTER"},  // open
    {AchievementTitle, 20, "OBROBIJEC"},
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
    {AchievementTitle, 32, "POJÍDAČ KOSTER"},
    {AchievementTitle, 33, "MONSTER KICKER"},  // open
    {AchievementTitle, 34, "MONSTER HUNTER"},  // open
    {AchievementTitle, 35, "BIJEC"},
    {AchievementTitle, 36, "BOSS KICKER"},  // open
    {AchievementTitle, 37, "BOSS HUNTER"},  // open
    {AchievementTitle, 38, "BOSS'S DOOM"},  // open
    {AchievementTitle, 39, "DARK KNIGHT KICKER"},  // open
    {AchievementTitle, 40, "DARK KNIGHT HUNTER"},  // open
    {AchievementTitle, 41, "BIJEC TEMNÝCH RYTÍŘŮ"},
    {AchievementTitle, 42, "DARK ELF KICKER"},  // open
    {AchievementTitle, 43, "DARK ELF HUNTER"},  // open
    {AchievementTitle, 44, "DARK ELF'S DOOM"},  // open
    {AchievementTitle, 45, "ZOMBIE KICKER"},  // open
    {AchievementTitle, 46, "ZOMBIE HUNTER"},  // open
    {AchievementTitle, 47, "SPASITEL ZOMBÍKŮ"},
    {AchievementTitle, 48, "RANGED WASP KICKER"},  // open
    {AchievementTitle, 49, "RANGED WASP HUNTER"},  // open
    {AchievementTitle, 50, "VOSOLAPKA"},
    {AchievementTitle, 51, "MELEE WASP KICKER"},  // open
    {AchievementTitle, 52, "MELEE WASP HUNTER"},  // open
    {AchievementTitle, 53, "HMYZOŽRAVEC"},
    {AchievementTitle, 54, "YETI OBJEVITEL"},
    {AchievementTitle, 55, "YETI PRŮZKUMNÍK"},
    {AchievementTitle, 56, "YETI PREDÁTOR"},

    {AchievementDescription, 0, "UBĚHNI {threshold}"},
    {AchievementDescription, 1, "UBĚHNI {threshold}"},
    {AchievementDescription, 2, "UBĚHNI {threshold}"},
    {AchievementDescription, 3, "UBĚHNI {threshold}"},
    {AchievementDescription, 4, "UBĚHNI {threshold}"},
    {AchievementDescription, 5, "UBĚHNI {threshold}"},
    {AchievementDescription, 6, "SKÓRE {threshold}"},
    {AchievementDescription, 7, "SKÓRE {threshold}"},
    {AchievementDescription, 8, "SKÓRE {threshold}"},
    {AchievementDescription, 9, "SKÓRE {threshold}"},
    {AchievementDescription, 10, "SKÓRE {threshold}"},
    {AchievementDescription, 11, "SKÓRE {threshold}"},
    {AchievementDescription, 12, "ZABIJ {threshold} SKŘETŮ"},
    {AchievementDescription, 13, "ZABIJ {threshold} SKŘETŮ"},
    {AchievementDescription, 14, "ZABIJ {threshold} SKŘETŮ"},
    {AchievementDescription, 15, "ZABIJ {threshold} GOBLINŮ"},
    {AchievementDescription, 16, "ZABIJ {threshold} GOBLINŮ"},
    {AchievementDescription, 17, "ZABIJ {threshold} GOBLINŮ"},
    {AchievementDescription, 18, "ZABIJ {threshold} OBRŮ"},
    {AchievementDescription, 19, "ZABIJ {threshold} OBRŮ"},
    {AchievementDescription, 20, "ZABIJ {threshold} OBRŮ"},
    {AchievementDescription, 21, "ZABIJ {threshold} KOSTĚNÝCH OBRYŇ"},
    {AchievementDescription, 22, "ZABIJ {threshold} KOSTĚNÝCH OBRYŇ"},
    {AchievementDescription, 23, "ZABIJ {threshold} KOSTĚNÝCH OBRYŇ"},
    {AchievementDescription, 24, "ZABIJ {threshold} TROLŮ"},
    {AchievementDescription, 25, "ZABIJ {threshold} TROLŮ"},
    {AchievementDescription, 26, "ZABIJ {threshold} TROLŮ"},
    {AchievementDescription, 27, "ZABIJ {threshold} GARGOYLŮ"},
    {AchievementDescription, 28, "ZABIJ {threshold} GARGOYLŮ"},
    {AchievementDescription, 29, "ZABIJ {threshold} GARGOYLŮ"},
    {AchievementDescription, 30, "ZABIJ {threshold} KOSTLIVCŮ"},
    {AchievementDescription, 31, "ZABIJ {threshold} KOSTLIVCŮ"},
    {AchievementDescription, 32, "ZABIJ {threshold} KOSTLIVCŮ"},
    {AchievementDescription, 33, "ZABIJ {threshold} PŘÍŠER"},
    {AchievementDescription, 34, "ZABIJ {threshold} PŘÍŠER"},
    {AchievementDescription, 35, "ZABIJ {threshold} PŘÍŠER"},
    {AchievementDescription, 36, "ZABIJ {threshold} BOSSE"},
    {AchievementDescription, 37, "ZABIJ {threshold} BOSSE"},
    {AchievementDescription, 38, "ZABIJ {threshold} BOSSE"},
    {AchievementDescription, 39, "ZABIJ {threshold} TEMNÝCH RYTÍŘŮ"},
    {AchievementDescription, 40, "ZABIJ {threshold} TEMNÝCH RYTÍŘŮ"},
    {AchievementDescription, 41, "ZABIJ {threshold} TEMNÝCH RYTÍŘŮ"},
    {AchievementDescription, 42, "ZABIJ {threshold} TEMNÝ ELFŮ"},
    {AchievementDescription, 43, "ZABIJ {threshold} TEMNÝ ELFŮ"},
    {AchievementDescription, 44, "ZABIJ {threshold} TEMNÝ ELFŮ"},
    {AchievementDescription, 45, "ZABIJ {threshold} ZOMBÍKŮ"},
    {AchievementDescription, 46, "ZABIJ {threshold} ZOMBÍKŮ"},
    {AchievementDescription, 47, "ZABIJ {threshold} ZOMBÍKŮ"},
    {AchievementDescription, 48, "ZABIJ {threshold} MALÝCH VOS"},
    {AchievementDescription, 49, "ZABIJ {threshold} MALÝCH VOS"},
    {AchievementDescription, 50, "ZABIJ {threshold} MALÝCH VOS"},
    {AchievementDescription, 51, "ZABIJ {threshold} VELKÝCH VOS"},
    {AchievementDescription, 52, "ZABIJ {threshold} VELKÝCH VOS"},
    {AchievementDescription, 53, "ZABIJ {threshold} VELKÝCH VOS"},
    {AchievementDescription, 54, "ZABIJ {threshold} YETI"},
    {AchievementDescription, 55, "ZABIJ {threshold} YETI"},
    {AchievementDescription, 56, "ZABIJ {threshold} YETI"},

    {QuestDescription, 0, "UBĚHNI CELKEM {threshold_distance}"},
    {QuestDescription, 1, "UBĚHNI {threshold_distance} V JEDNÉ HŘE"},
    {QuestDescription, 2, "UBĚHNI {threshold_distance}, BEZ KRYSTALŮ A V JEDNÉ HŘE"},
    {QuestDescription, 3, "RUN {threshold_distance}, NO DAMAGE, IN ONE RUN"},  // open
    {QuestDescription, 4, "UBĚHNI NEJMÉNĚ {threshold_distance}, BEZ ZABÍJENÍ A V JEDNÉ HŘE"},
    {QuestDescription, 5, "RUN AT LEAST {threshold_distance}, NO STOPPING, IN ONE RUN"},  // open
    {QuestDescription, 6, "DOSÁHNI CELKEM {threshold} SKÓRE"},
    {QuestDescription, 7, "SCORE {threshold} IN ONE RUN"},  // open
    {QuestDescription, 8, "NASBÍREJ CELKEM {threshold} KRYSTALŮ"},
    {QuestDescription, 9, "NASBÍREJ CELKEM {threshold} [1:BONUS|2-4:BONUSY|BONUSŮ]"},
    {QuestDescription, 10, "COLLECT {threshold} CRYSTALS IN ONE RUN"},  // open
    {QuestDescription, 11, "NASBÍREJ {threshold} [1:BONUS|2-4:BONUSY|BONUSŮ] V JEDNÉ HŘE"},
    {QuestDescription, 12, "ZABIJ {threshold} SKŘETŮ"},
    {QuestDescription, 13, "ZABIJ {threshold} GOBLINŮ"},
    {QuestDescription, 14, "ZABIJ {threshold} TROLŮ"},
    {QuestDescription, 15, "ZABIJ {threshold} OBRŮ"},
    {QuestDescription, 16, "ZABIJ {threshold} KOSTĚNÝCH OBRYŇ"},
    {QuestDescription, 17, "ZABIJ {threshold} KOSTLIVCŮ"},
    {QuestDescription, 18, "ZABIJ {threshold} ZOMBÍKŮ"},
    {QuestDescription, 19, "ZABIJ {threshold} TEMNÝ ELFŮ"},
    {QuestDescription, 20, "ZABIJ {threshold} TEMNÝCH RYTÍŘŮ"},
    {QuestDescription, 21, "ZABIJ {threshold} YETI"},
    {QuestDescription, 22, "ZABIJ {threshold} GARGOYLŮ"},
    {QuestDescription, 23, "ZABIJ {threshold} MALÝCH VOS"},
    {QuestDescription, 24, "ZABIJ {threshold} VELKÝCH VOS"},
    {QuestDescription, 25, "ZABIJ {threshold} BOSSE"},
    {QuestDescription, 26, "ZABIJ {threshold} NEPŘÁTEL"},
    {QuestDescription, 27, "ZABIJ {threshold} [1-4:BOSSE|BOSSŮ] V JEDNÉ HŘE"},
    {QuestDescription, 28, "ZABIJ {threshold} [1:NEPŘÍTELE|2-4:NEPŘÁTELE|NEPŘÁTEL] V JEDNÉ HŘE"},
    {QuestDescription, 29, "POUŽIJ OŽIVENÍ {threshold}X"},

    {QuestProgress, 0, "UBĚHNUTO {value_distance}"},
    {QuestProgress, 1, "UBĚHNUTO {value_distance}"},
    {QuestProgress, 2, "UBĚHNUTO {value_distance}"},
    {QuestProgress, 3, "UBĚHNUTO {value_distance}"},
    {QuestProgress, 4, "UBĚHNUTO {value_distance}"},
    {QuestProgress, 5, "UBĚHNUTO {value_distance}"},
    {QuestProgress, 6, "SKÓRE {value}"},
    {QuestProgress, 7, "SKÓRE {value}"},
    {QuestProgress, 8, "NASBÍRÁNO {value}"},
    {QuestProgress, 9, "NASBÍRÁNO {value}"},
    {QuestProgress, 10, "NASBÍRÁNO {value}"},
    {QuestProgress, 11, "NASBÍRÁNO {value}"},
    {QuestProgress, 12, "ZABITO {value}"},
    {QuestProgress, 13, "ZABITO {value}"},
    {QuestProgress, 14, "ZABITO {value}"},
    {QuestProgress, 15, "ZABITO {value}"},
    {QuestProgress, 16, "ZABITO {value}"},
    {QuestProgress, 17, "ZABITO {value}"},
    {QuestProgress, 18, "ZABITO {value}"},
    {QuestProgress, 19, "ZABITO {value}"},
    {QuestProgress, 20, "ZABITO {value}"},
    {QuestProgress, 21, "ZABITO {value}"},
    {QuestProgress, 22, "ZABITO {value}"},
    {QuestProgress, 23, "ZABITO {value}"},
    {QuestProgress, 24, "ZABITO {value}"},
    {QuestProgress, 25, "ZABITO {value}"},
    {QuestProgress, 26, "ZABITO {value}"},
    {QuestProgress, 27, "ZABITO {value}"},
    {QuestProgress, 28, "ZABITO {value}"},
    {QuestProgress, 29, "OŽIVENO {value}X"},

    {General, 0, "OK"},
    {General, 1, "ANO"},
    {General, 2, "NE"},
    {General, 3, "DETEKUJI KONFLIT DAT NA CLOUDU. KTERÉ DATA CHCETE POUŽÍT?"},
    {General, 4, "CLOUD DATA WAS SENT FROM A NEWER VERSION OF THE GAME. SYNCHRONIZATION CANNOT BE DONE."},  // open
    {General, 5, "DOKONČENÉ ÚROVNĚ"},
    {General, 6, "SYNCHRONIZACE DAT..."},
    {General, 7, "LOGIN"},
    {General, 8, "ODHLÁSIT"},
    {General, 11, "INTERNET CONNECTION IS REQUIRED FOR THIS SERVICE."},  // open
    {General, 12, "VELICE SE OMLOUVÁME, ALE TVOJE ZAŘÍZENÍ NENÍ PODPOROVÁNO HROU VELDRITH."},
    {General, 13, "PŘEŽITÍ"},
    {General, 14, "DOBRODRUŽSTVÍ"},
    {General, 15, "OCHRANA OSOBNÍCH ÚDAJŮ"},
    {General, 16, "CANNOT SYNCHRONIZE WITH CLOUD DUE TO CONNECTION PROBLEMS.\n\nPLEASE TRY AGAIN LATER."},  // open
    {General, 17, "PO ODHLÁŠENÍ Z FACEBOOKU BUDOU VEŠKERÉ\nLOKÁLNÍ DATA SMAZÁNA. CHCEŠ SE PŘESTO ODHLÁSIT?"},
    {General, 20, "CHCEŠ SMAZAT STATISTIKY A OCENĚNÍ?"},
    {General, 22, "OPRAVDU CHCEŠ UKONČIT APLIKACI?"},
    {General, 23, "NEMÁŠ DOSTATEK KRYSTALŮ NA NÁKUP."},
    {General, 24, "NOT ENOUGH CRYSTALS. DO YOU WANT TO GET MORE NOW?"},  // open
    {General, 25, "MIN ÚROVEŇ: {value}"},
    {General, 28, "CHCEŠ PŘESKOČIT ÚKOL ZA {0} KRYSTALŮ?"},
    {General, 29, "OPRAVDU CHCEŠ UKONČIT HRU?\n\nAKTUÁLNÍ BĚH BUDE ZTRACEN."},
    {General, 30, "OPRAVDU CHCEŠ PŘESKOČIT TUTORIAL?\n\nZNOVU SI HO MŮŽES SPUSTIT Z MENU NASTAVENÍ."},
    {General, 31, "VÍTEJ DO SVĚTA VELDRITH!"},
    {General, 32, "CONGRATULATIONS!\n\nTUTORIAL COMPLETED! CHOOSE CONTROL MODE:"},  // open
    {General, 33, "YOU CAN CHANGE THIS DECISION FROM OPTIONS LATER."},  // open
    {General, 34, "PŘEHRÁVÁŠ SI VLASTNÍ HUDBU.\n\nCHCEŠ SE PŘEPNOUT NA HERNÍ HUDBU?"},
    {General, 35, "DO YOU WANT TO CHANGE YOUR NAME IN THE LEADERBOARDS?"},  // open
    {General, 36, "UPDATING LEADERBOARDS..."},  // open
    {General, 37, "NO SCORES AVAILABLE YET."},  // open
    {General, 38, "CANNOT LOAD LEADERBOARDS."},  // open
    {General, 39, "NASTAVENÍ"},
    {General, 40, "ZOBRAZ ZDRAVÍ NEPŘÁTEL"},
    {General, 41, "OVLÁDÁNÍ TLAČÍTKY"},
    {General, 42, "PRO LEVÁKY"},
    {General, 43, "HUDBA"},
    {General, 44, "ZVUKY"},
    {General, 45, "DO YOU WANT TO PLAY A TUTORIAL?"},  // open
    {General, 47, "ÚROVEŇ: {value}"},
    {General, 48, "ŽIVOTY: {value}"},
    {General, 49, "ÚTOK: {value}"},
    {General, 50, "MRŠTNOST: {value}"},
    {General, 52, "DOKONČIL JSI OCENĚNÍ\n'{0}'."},
    {General, 53, "DOKONČIL JSI ÚKOL!"},
    {General, 54, "THE QUEST HAS FAILED!"},  // open
    {General, 55, "POSTAVA"},
    {General, 56, "O HŘE"},
    {General, 57, "VELDRITH"},
    {General, 58, "PODPORA:"},
    {General, 59, FeedbackAddress},
    {General, 60, "TROFEJE"},
    {General, 61, "VERZE: {value}"},
    {General, 62, "ŽEBŘÍČKY"},
    {General, 64, "TUTORIAL"},
    {General, 65, "POZOR! OCHRÁNCE TOTEMU!\nRYCHLE HO PORAŽ!"},
    {General, 66, "YOU WERE TOO SLOW..."},  // open
    {General, 67, "CHCEŠ OŽIVIT?"},
    {General, 68, "YOU DO NOT HAVE ENOUGH CRYSTALS FOR RESURRECTION. WOULD YOU LIKE TO GET MORE CRYSTALS NOW?"},  // open
    {General, 69, "PŘIPRAV SE: {0} S"},
    {General, 70, "WATCH AD"},  // open
    {General, 71, "KONEC HRY"},
    {General, 72, "DOSTAL JSI  {0}  KRYSTALŮ ZDARMA!"},
    {General, 73, "Video reklama\nZískejte 100 krystalů!"},
    {General, 74, "Kč"},
    {General, 75, "VÝBORNĚ!"},
    {General, 76, "PERFEKTNÍ!"},
    {General, 77, "ÚŽASNÉ!"},
    {General, 78, "KONEC HRY"},
    {General, 79, "PAUSED"},  // open
    {General, 80, "LEVEL IS CLEARED!"},  // open
    {General, 81, "BOSSOVÉ"},
    {General, 82, "NEPŘÁTELÉ"},
    {General, 83, "BONUSY CELKEM"},
    {General, 84, "BONUSY REKORD"},
    {General, 85, "KRYSTALY CELKEM"},
    {General, 86, "KRYSTALŮ REKORD"},
    {General, 87, "SKÓRE CELKEM"},
    {General, 88, "SKÓRE REKORD"},
    {General, 89, "VZDÁLENOST CELKEM"},
    {General, 90, "VZDÁLENOST REKORD"},
    {General, 91, "STATISTIKY"},
    {General, 93, "MRŠTNOST"},
    {General, 94, "ÚTOK"},
    {General, 95, "ŽIVOTY"},
    {General, 96, "DALŠÍ ÚROVEŇ"},
    {General, 97, "ZKUŠENOSTI"},
    {General, 98, "ÚROVEŇ"},
    {General, 99, "ODPOČET: {0} S"},
    {General, 100, "CURRENT LEVEL"},  // open
    {General, 101, "FIRST LEVEL"},  // open
    {General, 102, "DURATION"},  // open
    {General, 103, "KRYSTALY"},
    {General, 104, "SCORE"},  // open
    {General, 105, "BONUS"},
    {General, 106, "s"},
    {General, 107, "LOADING..."},  // open
    {General, 108, "DISTANCE"},  // open
    {General, 109, "EQUIPPED!"},  // open
    {General, 110, "CLOUD"},
    {General, 111, "LOKÁLNÍ DATA"},
    {General, 112, "LEVEL IS COMPLETE!"},  // open
    {General, 113, "LEVEL IS NOT COMPLETED!"},  // open
    {General, 114, "DOKONČI ÚROVEŇ V ČASE "},
    {General, 115, "NEJLEPŠÍ "},
    {General, 116, "AKTUÁLNĚ "},
    {General, 117, "NEMÁŠ DOSTATEK HVĚZD, ABYS MOHL POKRAČOVAT DO DALŠÍ OBLASTI.\nPOTŘEBUJEŠ NEJMÉNĚ {stars} HVĚZD."},
    {General, 118, "YOU HAVE COMPLETED THE KNOWN MAP OF THE WORLD.\nNEW AREAS WILL BE DISCOVERED SOON."},  // open
    {General, 119, "TAP TO ATTACK ENEMY MONSTERS!"},  // open
    {General, 120, "PRESS TWO FINGERS TO BLOCK WHEN DANGER IS NEAR!"},  // open
    {General, 121, "PRESS TWO FINGERS TO STAND BEFORE TRAP!"},  // open
    {General, 122, "OBCHOD"},
    {General, 123, "HRDINA"},
    {General, 124, "NASTAVENÍ"},
    {General, 125, "OCENĚNÍ"},
    {General, 126, "MENU"},
    {General, 127, "RESTART"},
    {General, 128, "POKRAČOVAT"},
    {General, 129, "PŘESKOČIT\nTUTORIAL"},
    {General, 130, "HRÁT"},
    {General, 131, "ZPĚT"},
    {General, 132, "CENTROVAT\nMAPU"},
    {General, 133, "INVENTÁŘ"},
    {General, 134, "VYLEPŠENÍ"},
    {General, 135, "KOUPIT"},
    {General, 136, "NASADIT"},
    {General, 137, "ODLOŽIT"},
    {General, 139, "STATISTIKY"},
    {General, 140, "CELKEM"},
    {General, 141, "MAXIMUM"},

    {PowerUpName, 5, "MEGA KRYSTAL"},
    {PowerUpName, 6, "MAGNET"},
    {PowerUpName, 7, "EXTRA SKÓRE"},
    {PowerUpName, 8, "LÉČENÍ"},
    {PowerUpName, 9, "NESMRTELNOST"},

    {EnemyName, 0, "SKŘET"},
    {EnemyName, 1, "OBR"},
    {EnemyName, 2, "GOBLIN"},
    {EnemyName, 3, "GARGOYLE"},
    {EnemyName, 4, "KOSTLIVEC"},
    {EnemyName, 5, "TROL"},
    {EnemyName, 6, "KOSTĚNÁ OBRYNĚ"},
    {EnemyName, 7, "ZOMBÍK"},
    {EnemyName, 8, "YETI"},
    {EnemyName, 9, "TEMNÝ RYTÍŘ"},
    {EnemyName, 10, "TEMNÝ ELF"},
    {EnemyName, 11, "VELKÁ VOSA"},
    {EnemyName, 12, "MALÁ VOSA"},
    {EnemyName, 14, "BOSS"},

    {BossName, 0, "CURRUSOR"},
    {BossName, 1, "ORBIDUS"},
    {BossName, 2, "MINOTAURUS"},
    {BossName, 3, "SCORPIDA"},

    {TutorialPrompt, 0, "TAŽENÍM NAHORU HRDINA VYSKOČÍ!"},
    {TutorialPrompt, 1, "DVOJITÝM TAŽENÍM HRDINA VYSKOČÍ JEŠTĚ VÝŠ!"},
    {TutorialPrompt, 2, "TAŽENÍM DOLŮ SE HRDINA SKLOUZNE POD PŘEKÁŽKOU!"},
    {TutorialPrompt, 3, "STISKNI DVA PRSTY, ABY SE HRDINA ZASTAVIL!"},
    {TutorialPrompt, 4, "TAPNUTÍM HRDINA ZAÚTOČÍ NA SKŘETA!"},
    {TutorialPrompt, 5, "THIS ONE WILL ATTACK YOU! DEFEND YOURSELF!"},  // open

    {CheckpointPrompt, 1, "STISKNI DVA PRSTY NA BLOKOVÁNÍ!"},
    {CheckpointPrompt, 2, "NYNÍ BLOKUJEŠ!"},
    {CheckpointPrompt, 3, "WAIT FOR THE RIGHT MOMENT TO ATTACK!"},  // open
    {CheckpointPrompt, 4, "NYNÍ ZAÚTOČ DOKUD JE NEPŘÍTEL NECHRÁNĚNÝ!"},

    {RateDialog, 0, "LÍBÍ SE TI VELDRITH?"},
    {RateDialog, 1, "PROSÍME OHODNOŤ NAŠI HRU POKUD SE TI LIBÍ! PODPOŘÍŠ TÍM DALŠÍ NAŠÍ PRÁCI A POMŮŽEŠ NÁM VYTVOŘIT JEŠTĚ LEPŠÍ HRU!"},
    {RateDialog, 2, "RATE"},  // open
    {RateDialog, 3, "NE, DĚKUJI"},
    {RateDialog, 4, "REMIND ME LATER"},  // open
    {RateDialog, 5, "WHAT CAN WE MAKE BETTER?"},  // open
    {RateDialog, 6, "VELICE OCENÍME, KDYŽ NÁM NAPÍŠETE JAKOUKOLIV ZPĚTNOU VAZBU."},
    {RateDialog, 7, "NAPSAT"},
    {RateDialog, 8, "NE, DĚKUJI"},
    {RateDialog, 9, "\n-----------------------\nDEVICE: {0}\nFIRMWARE: {1}\nHARDWARE: {2}\n-----------------------\n"},
    {RateDialog, 10, FeedbackAddress},
    {RateDialog, 11, "VELDRITH HODNOCENÍ"},

    {NameChangeError, 0, "CANNOT CHANGE USER NAME DUE TO UNKNOWN ERROR."},  // open
    {NameChangeError, 1, "THE CHOSEN NAME IS ALREADY TAKEN BY ANOTHER PLAYER."},  // open
    {NameChangeError, 2, "ZVOLENÉ JMÉNO JE PŘÍLIŠ KRÁTKÉ (MINIMUM JSOU 3 ZNAKY)."},

    {LevelQuestGoal, 0, "DOKONČI ÚROVEŇ ALESPOŇ S {threshold}% ŽIVOTA."},
    {LevelQuestGoal, 1, "ZABIJ ALESPOŇ {threshold}% NEPŘÁTEL."},
    {LevelQuestGoal, 2, "NASBÍREJ ALESPOŇ {threshold}% KRYSTALŮ."},
    {LevelQuestGoal, 3, "DOKONČI ÚROVEŇ ANIŽ BY SES ZASTAVIL NEBO ZABLOKOVAL."},
    {LevelQuestGoal, 4, "FINISH LEVEL WITHOUT KILLING."},  // open

    {LevelQuestBest, 0, "NEJLEPŠÍ {threshold}%"},
    {LevelQuestBest, 1, "NEJLEPŠÍ {threshold}%"},
    {LevelQuestBest, 2, "NEJLEPŠÍ {threshold}%"},
    {LevelQuestBest, 3, ""},
    {LevelQuestBest, 4, ""},

    {LevelQuestCurrent, 0, "AKTUÁLNĚ {threshold}%"},
    {LevelQuestCurrent, 1, "AKTUÁLNĚ {threshold}%"},
    {LevelQuestCurrent, 2, "AKTUÁLNĚ {threshold}%"},
    {LevelQuestCurrent, 3, ""},
    {LevelQuestCurrent, 4, ""},

    {LevelTitle, 0, "IT HAS BEGUN"},  // open
    {LevelTitle, 1, "SMALL PASSAGES"},  // open
    {LevelTitle, 2, "SLOWING DOWN"},  // open
    {LevelTitle, 3, "ŽÁDNÁ PRČA"},
    {LevelTitle, 4, "RAMPAGE"},  // open
    {LevelTitle, 5, "PORTÁLY"},
    {LevelTitle, 6, "LET THEM FALL"},  // open
    {LevelTitle, 7, "HASTE"},  // open
    {LevelTitle, 8, "TEMNÝ RYTÍŘ"},
    {LevelTitle, 9, "MINOTAURUS"},
    {LevelTitle, 10, "INTO THE FOREST"},  // open
    {LevelTitle, 11, "IT'S TRICKY"},  // open
    {LevelTitle, 12, "ABYSS"},  // open
    {LevelTitle, 13, "CROSSING"},  // open
    {LevelTitle, 14, "MLÝNEK NA MASO"},
    {LevelTitle, 15, "DEEP FOREST"},  // open
    {LevelTitle, 16, "UNSTABLE"},  // open
    {LevelTitle, 17, "CHOICES"},  // open
    {LevelTitle, 18, "LABYRINTH"},  // open
    {LevelTitle, 19, "CURRUSOR"},
    {LevelTitle, 20, "YETI"},
    {LevelTitle, 21, "DEEP"},  // open
    {LevelTitle, 22, "BROKEN BRIDGES"},  // open
    {LevelTitle, 23, "TWO WAYS"},  // open
    {LevelTitle, 24, "SMRT PŘICHÁZÍ SHORA"},
    {LevelTitle, 25, "CAUTIOUS STEPS"},  // open
    {LevelTitle, 26, "ROZSEKAT A SPÁLIT"},
    {LevelTitle, 27, "PILLARS OF DOOM"},  // open
    {LevelTitle, 28, "FASTER"},  // open
    {LevelTitle, 29, "ORBIDUS"},
    {LevelTitle, 30, "WASPS"},  // open
    {LevelTitle, 31, "PASSING TROUGH"},  // open
    {LevelTitle, 32, "ZÁKEŘNÉ PORTÁLY"},
    {LevelTitle, 33, "BOG OF STENCH"},  // open
    {LevelTitle, 34, "ÚL"},
    {LevelTitle, 35, "PARKOUR"},
    {LevelTitle, 36, "HIDDEN"},  // open
    {LevelTitle, 37, "PIECE OF CAKE"},  // open
    {LevelTitle, 38, "ELITNÍ NEPŘÁTELÉ"},
    {LevelTitle, 39, "SCORPIDA"},

    {ShopHint, 0, "U KOVÁŘE SI MŮŽEŠ KOUPIT NOVÉ BRNĚNÍ A ZBRANĚ! TVŮJ HRDINA TAK BUDE JEŠTĚ SILNĚJŠÍ!"},
    {ShopHint, 1, "ROVNĚŽ MŮŽEŠ VYLEPŠIT VLASTNOSTI HRDINY JAKO JSOU ŽIVOTY, ÚTOK A MRŠTNOST!"},
};
// clang-format on

}  // namespace

// Adds no fields or lookup of its own: it only ties the table to a language. Numbers link rows
// across types, so renumber them together: 611 is both the name MEGA KRYSTAL and its upgrade
// description, and quest 9 has a description and a progress row. Numbers rise within a type but
// have gaps, as where ShopItemName goes from 32 to 100, so a count of rows can't stand in for the
// highest number. Unlike the table, the class sits outside the unnamed namespace, so its name must
// stay unique within game across the whole program.
class CzechTexts : public TextBase {
public:
    // Passes the whole array, whose size follows from its rows, so adding a row needs no change
    // here. The table is constexpr with static storage: it exists before any startup code runs and
    // outlives every object built from it. That also means FeedbackAddress, used in two rows, must
    // remain a compile-time constant. Strings go over raw, with tokens such as {threshold}
    // unfilled, so translations must keep them letter for letter. Bracketed parts list word forms
    // by number: in [1:BONUS|2-4:BONUSY|BONUSŮ], 1 goes with BONUS, 3 with BONUSY and 5 with the
    // last form, which has no range.
    CzechTexts() : TextBase(TextLanguage::Czech, Rows) {}
    // Static, so it can run before an object of the class exists. It hands over the class as a
    // template argument and the language as a value; no instance is built in this function. The
    // constructor takes no arguments, so code that knows just the type can create the object. The
    // language given here has to match the one in the constructor, since nothing in the class
    // compares them: with two different values, the texts would be registered under one language
    // while the object was built for another. The bool is passed on unchanged from RegisterTexts.
    static bool Register() { return RegisterTexts<CzechTexts>(TextLanguage::Czech); }
};

// Exists for the side effect of its initializer: the call has to run to produce the bool, and that
// performs the registration. It must come after the class, whose definition it needs. Being
// static, the name is private to this source file, so another language's source can use the same
// name in this namespace. The order of such initializers between source files is not fixed by C++,
// so startup code elsewhere can't count on Czech being registered yet. If this code goes into a
// static library, a linker normally pulls in the object file only when something refers to it, and
// without it the registration doesn't happen.
static const bool registered = CzechTexts::Register();

}  // namespace game
