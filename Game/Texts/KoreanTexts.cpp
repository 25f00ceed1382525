/*
 * Supplies the Korean texts of the game as one constant table and makes them known at start-up.
 * Each row pairs a text type and a number with a UTF-8 string, so a text is identified by type and
 * number together: number 0 occurs under ShopTab, SocialTab and General with a different text each
 * time. A small class hands the table to its base together with the Korean language tag, and a
 * namespace-scope variable at the end registers that class while static initialization runs.
 * Nothing here looks up a text or fills in the braces; this code only delivers the data.
 */
#include "Game/Texts/TextFactory.h"

namespace game {
namespace {

using enum TextType;

// One text a line, however long.
// clang-format off
constexpr TextRow Rows[] = {
    {ShopTab, 0, "인벤토리"},
    {ShopTab, 1, "UPGRADES"},  // open
    {ShopTab, 2, "크리스털"},

    {ShopSubcategory, 0, ""},
    {ShopSubcategory, 1, "헬멧"},
    {ShopSubcategory, 2, "ARMOR"},  // open
    {ShopSubcategory, 3, "WEAPONS"},  // open
    {ShopSubcategory, 4, "BOOTS"},  // open
    {ShopSubcategory, 5, "장갑"},
    {ShopSubcategory, 6, "CHARACTER"},  // open
    {ShopSubcategory, 7, "파워업"},
    {ShopSubcategory, 8, "SKILLS"},
    {ShopSubcategory, 9, "BOOSTS"},  // open

    {SocialTab, 0, "트로피"},
    {SocialTab, 1, "리더보드"},

    {ShopItemName, 10, "혼돈의 검"},
    {ShopItemName, 11, "장검"},
    {ShopItemName, 12, "바스타드 검"},
    {ShopItemName, 13, "SLAYER SWORD"},  // open
    {ShopItemName, 14, "CATANA OF DEATH"},  // open
    {ShopItemName, 15, "SABRE OF SWIFTNESS"},  // open
    {ShopItemName, 16, "플람베르그"},
    {ShopItemName, 17, "BROAD SWORD"},  // open
    {ShopItemName, 18, "MASACRE SWORD"},  // open
    {ShopItemName, 19, "SNAKE SWORD"},  // open
    {ShopItemName, 20, "SAW SWORD"},  // open
    {ShopItemName, 21, "LUMBERJACK AXE"},  // open
    {ShopItemName, 22, "유저 관리자"},
    {ShopItemName, 23, "ROYAL AXE"},  // open
    {ShopItemName, 24, "DOUBLE EDGE"},  // open
    {ShopItemName, 25, "BAT WINGS"},  // open
    {ShopItemName, 26, "INQUISITOR"},  // open
    {ShopItemName, 27, "DEMON HUNTER"},  // open
    {ShopItemName, 28, "FLINT AXE"},  // open
    {ShopItemName, 29, "훔친 오크 도끼"},
    {ShopItemName, 30, "DRAGON TAILS"},  // open
    {ShopItemName, 31, "DEATH SKULL"},  // open
    {ShopItemName, 32, "BONE BREAKER"},  // open
    {ShopItemName, 100, "피그테일 모자"},
    {ShopItemName, 101, "SPIKED SALLET"},  // open
    {ShopItemName, 102, "BASINET"},  // open
    {ShopItemName, 103, "FULL HELM"},  // open
    {ShopItemName, 104, "GLADIATOR HELM"},  // open
    {ShopItemName, 105, "FIRE CROWN"},  // open
    {ShopItemName, 106, "DRAGON HELM"},  // open
    {ShopItemName, 107, "늑대머리 투구"},
    {ShopItemName, 200, "누빈 갑옷"},
    {ShopItemName, 201, "STUDDED ARMOR"},  // open
    {ShopItemName, 202, "FIELD PLATE"},  // open
    {ShopItemName, 203, "RING MAIL"},  // open
    {ShopItemName, 204, "SPIKED PLATE"},  // open
    {ShopItemName, 205, "HEAVY PLATE"},  // open
    {ShopItemName, 206, "DRAGON PLATE"},  // open
    {ShopItemName, 207, "늑대형 플레이트"},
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
    {ShopItemName, 406, "드래곤 부츠"},
    {ShopItemName, 407, "WOLFISH BOOTS"},  // open
    {ShopItemName, 600, "건강"},
    {ShopItemName, 601, "DAMAGE"},  // open
    {ShopItemName, 602, "AGILITY"},  // open
    {ShopItemName, 603, "STAMINA"},
    {ShopItemName, 610, "CRYSTALS"},  // open
    {ShopItemName, 611, "메가 크리스털"},
    {ShopItemName, 612, "HEALING"},  // open
    {ShopItemName, 613, "불사"},
    {ShopItemName, 614, "MAGNET"},  // open
    {ShopItemName, 615, "EXTRA SCORE"},  // open
    {ShopItemName, 701, "불사로 레벨을 시작합니다."},
    {ShopItemName, 702, "자석으로 레벨을 시작합니다."},

    {UpgradeDescription, 600, "HEALTH INCREASES TOTAL DAMAGE WHICH CAN BE ABSORBED BY THE HERO. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 601, "영구적으로 데미지를 증가시킵니다. 업그레이드할 수 있습니다."},
    {UpgradeDescription, 602, "영구적으로 공격 속도가 증가한다. 업그레이드 할 수 있습니다."},
    {UpgradeDescription, 603, "PERMANENTLY INCREASES STAMINA. CAN BE UPGRADED."},  // open
    {UpgradeDescription, 610, "훨씬 귀중한 크리스털이 더 자주 나타납니다."},
    {UpgradeDescription, 611, "PROVIDES LARGE AMOUNT OF CRYSTALS. THE AMOUNT CAN BE UPGRADED."},  // open
    {UpgradeDescription, 612, "HEALS SOME DAMAGE. HEALTH INCREASE CAN BE UPGRADED."},  // open
    {UpgradeDescription, 613, "영웅 손상에 시간 면제를 가져옵니다. 기간은 업그레이드 할 수 있습니다."},
    {UpgradeDescription, 614, "히어로가 한동안 근처의 모든 크리스털을 끌어당깁니다. 지속 시간을 업그레이드할 수 있습니다."},
    {UpgradeDescription, 615, "PROVIDES EXTRA SCORE BONUS. THE BONUS CAN BE UPGRADED."},  // open

    {AchievementTitle, 0, "조깅"},
    {AchievementTitle, 1, "전력 질주"},
    {AchievementTitle, 2, "DISTANCE"},  // open
    {AchievementTitle, 3, "HELL RUN"},  // open
    {AchievementTitle, 4, "MARATHON"},  // open
    {AchievementTitle, 5, "GLOBETROTTER"},  // open
    {AchievementTitle, 6, "ROOKIE"},  // open
    {AchievementTitle, 7, "RUNNER UP"},  // open
    {AchievementTitle, 8, "MACHO"},  // open
    {AchievementTitle, 9, "SURFER"},  // open
    {AchievementTitle, 10, "ROCK STAR"},  // open
    {AchievementTitle, 11, "VELDRITH의 마스터"},
    {AchievementTitle, 12, "오크 키커"},
    {AchievementTitle, 13, "오크 헌터"},
    {AchievementTitle, 14, "오크의 둠"},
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

    {AchievementDescription, 0, "달리기 {threshold}"},
    {AchievementDescription, 1, "RUN {threshold}"},  // open
    {AchievementDescription, 2, "RUN {threshold}"},  // open
    {AchievementDescription, 3, "RUN {threshold}"},  // open
    {AchievementDescription, 4, "RUN {threshold}"},  // open
    {AchievementDescription, 5, "RUN {threshold}"},  // open
    {AchievementDescription, 6, "점수 {threshold}"},
    {AchievementDescription, 7, "SCORE {threshold}"},  // open
    {AchievementDescription, 8, "SCORE {threshold}"},  // open
    {AchievementDescription, 9, "SCORE {threshold}"},  // open
    {AchievementDescription, 10, "SCORE {threshold}"},  // open
    {AchievementDescription, 11, "SCORE {threshold}"},  // open
    {AchievementDescription, 12, "오크 {threshold}을/를 죽이다"},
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

    {QuestDescription, 0, "총 {threshold_distance}을/를 달리다"},
    {QuestDescription, 1, "한 번의 달리기에 {threshold_distance}을/를 달리다"},
    {QuestDescription, 2, "크리스털 없이 한 번의 달리기에 {threshold_distance}을/를 달리다"},
    {QuestDescription, 3, "RUN {threshold_distance}, NO DAMAGE, IN ONE RUN"},  // open
    {QuestDescription, 4, "죽이지 않고 한 번의 달리기에 적어도 {threshold_distance}을/를 달리다"},
    {QuestDescription, 5, "한 번의 달리기에 쉬지 않고 적어도 {threshold_distance}을/를 달리다"},
    {QuestDescription, 6, "총 {threshold}의 점수를 얻다"},
    {QuestDescription, 7, "SCORE {threshold} IN ONE RUN"},  // open
    {QuestDescription, 8, "총 {threshold} 크리스털을 수집하다"},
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
    {QuestDescription, 26, "{threshold} 적을 죽이다"},
    {QuestDescription, 27, "보스 {threshold}을/를 죽이다 하나의 실행에"},
    {QuestDescription, 28, "{threshold} 적을 죽이다 하나의 실행에"},
    {QuestDescription, 29, "부활을 총 {threshold} 회 사용하다"},

    {QuestProgress, 0, "{value_distance}을/를 달렸습니다."},
    {QuestProgress, 1, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 2, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 3, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 4, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 5, "YOU RAN {value_distance}"},  // open
    {QuestProgress, 6, "받은 점수 {value}"},
    {QuestProgress, 7, "SCORED {value}"},  // open
    {QuestProgress, 8, "{value} 수집"},
    {QuestProgress, 9, "COLLECTED {value}"},  // open
    {QuestProgress, 10, "COLLECTED {value}"},  // open
    {QuestProgress, 11, "COLLECTED {value}"},  // open
    {QuestProgress, 12, "{value} 을/를 죽였습니다."},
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
    {QuestProgress, 29, "{value} 부활했습니다."},

    {General, 0, "확인"},
    {General, 1, "YES"},  // open
    {General, 2, "NO"},  // open
    {General, 3, "DATA ON THE CLOUD IS NEWER. WHICH ONE DO YOU WANT TO USE?"},  // open
    {General, 4, "CLOUD DATA WAS SENT FROM A NEWER VERSION OF THE GAME. SYNCHRONIZATION CANNOT BE DONE."},  // open
    {General, 5, "COMPLETED LEVELS"},  // open
    {General, 6, "SYNCHRONIZING..."},  // open
    {General, 7, "LOGIN"},  // open
    {General, 8, "LOGOUT"},  // open
    {General, 11, "INTERNET CONNECTION IS REQUIRED FOR THIS SERVICE."},  // open
    {General, 12, "죄송하지만 VELDRITH가 사용자의 장치를 지원하지 않습니다."},
    {General, 13, "SURVIVAL"},  // open
    {General, 14, "ADVENTURE"},  // open
    {General, 15, "PRIVACY POLICY"},  // open
    {General, 16, "연결 문제로 인해 클라우드와 동기화 \n\nPLEASE 나중에 다시 시도 할 수 없습니다."},
    {General, 17, "ALL LOCAL PROGRESS WILL BE DELETED\nAFTER LOGOUT. DO YOU WANT LOGOUT?"},  // open
    {General, 20, "DO YOU WANT TO RESET ALL PROGRESS?"},  // open
    {General, 22, "ARE YOU SURE YOU WANT TO QUIT THE GAME?"},  // open
    {General, 23, "NOT ENOUGH CRYSTALS."},  // open
    {General, 24, "NOT ENOUGH CRYSTALS. DO YOU WANT TO GET MORE NOW?"},  // open
    {General, 25, "MIN LEVEL: {value}"},  // open
    {General, 28, "DO YOU WANT TO SKIP THE QUEST FOR {0} CRYSTALS?"},  // open
    {General, 29, "게임을 종료하겠습니까?\n\n현재 진행 상황을 잃게 됩니다."},
    {General, 30, "DO YOU WANT TO SKIP THE TUTORIAL?\n\nYOU CAN REPLAY IT FROM OPTIONS MENU."},  // open
    {General, 31, "VELDRITH에 오신 걸 환영합니다!"},
    {General, 32, "CONGRATULATIONS!\n\nTUTORIAL COMPLETED! CHOOSE CONTROL MODE:"},  // open
    {General, 33, "YOU CAN CHANGE THIS DECISION FROM OPTIONS LATER."},  // open
    {General, 34, "사용자의 음악을 연주하고 있습니다.\n\n게임 음악으로 \n\n바꾸겠습니까?"},
    {General, 35, "DO YOU WANT TO CHANGE YOUR NAME IN THE LEADERBOARDS?"},  // open
    {General, 36, "UPDATING LEADERBOARDS..."},  // open
    {General, 37, "NO SCORES AVAILABLE YET."},  // open
    {General, 38, "CANNOT LOAD LEADERBOARDS."},  // open
    {General, 39, "옵션"},
    {General, 40, "SHOW HEALTHBARS"},  // open
    {General, 41, "BUTTON CONTROL"},  // open
    {General, 42, "LEFT HANDED"},  // open
    {General, 43, "MUSIC"},  // open
    {General, 44, "SOUNDS"},  // open
    {General, 45, "DO YOU WANT TO PLAY A TUTORIAL?"},  // open
    {General, 47, "레벨: {value}"},
    {General, 48, "HEALTH: {value}"},  // open
    {General, 49, "DAMAGE: {value}"},  // open
    {General, 50, "AGILITY: {value}"},  // open
    {General, 52, "'{0}' 성취를 완료했습니다."},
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
    {General, 64, "TUTORIAL"},  // open
    {General, 65, "토템 관리자! 빨리 물리치세요!"},
    {General, 66, "YOU WERE TOO SLOW..."},  // open
    {General, 67, "부활?"},
    {General, 68, "YOU DO NOT HAVE ENOUGH CRYSTALS FOR RESURRECTION. WOULD YOU LIKE TO GET MORE CRYSTALS NOW?"},  // open
    {General, 69, "{0} 초 안에 시작합니다"},
    {General, 70, "WATCH AD"},  // open
    {General, 71, "END GAME"},  // open
    {General, 72, "당신은 무료로  {0}  결정을 얻었다!"},
    {General, 73, "비디오 광고\n(100 명) 결정을 해!"},
    {General, 74, "Kč"},
    {General, 75, "EXCELLENT!"},  // open
    {General, 76, "완벽합니다!"},
    {General, 77, "AWESOME!"},  // open
    {General, 78, "GAME OVER"},  // open
    {General, 79, "PAUSED"},  // open
    {General, 80, "LEVEL IS CLEARED!"},  // open
    {General, 81, "보스"},
    {General, 82, "죽입니다"},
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
    {General, 99, "카운트다운: {0} "},
    {General, 100, "CURRENT LEVEL"},  // open
    {General, 101, "FIRST LEVEL"},  // open
    {General, 102, "DURATION"},  // open
    {General, 103, "CRYSTALS"},  // open
    {General, 104, "SCORE"},  // open
    {General, 105, "BONUS"},  // open
    {General, 106, "초"},
    {General, 107, "로딩 중..."},
    {General, 108, "DISTANCE"},  // open
    {General, 109, "EQUIPPED!"},  // open
    {General, 110, "CLOUD"},  // open
    {General, 111, "LOCAL"},  // open
    {General, 112, "LEVEL IS COMPLETE!"},  // open
    {General, 113, "LEVEL IS NOT COMPLETED!"},  // open
    {General, 114, "레벨을 마칩니다"},
    {General, 115, "최고"},
    {General, 116, "현재"},
    {General, 117, "별이 부족합니다. 다음 레벨을 플레이하려면 적어도 {stars} 별이 필요합니다."},
    {General, 118, "YOU HAVE COMPLETED THE KNOWN MAP OF THE WORLD.\nNEW AREAS WILL BE DISCOVERED SOON."},  // open
    {General, 119, "TAP TO ATTACK ENEMY MONSTERS!"},  // open
    {General, 120, "PRESS TWO FINGERS TO BLOCK WHEN DANGER IS NEAR!"},  // open
    {General, 121, "PRESS TWO FINGERS TO STAND BEFORE TRAP!"},  // open
    {General, 122, "SHOP"},  // open
    {General, 123, "영웅"},
    {General, 124, "옵션"},
    {General, 125, "SOCIAL"},  // open
    {General, 126, "MENU"},  // open
    {General, 127, "RESTART"},  // open
    {General, 128, "RESUME"},  // open
    {General, 129, "튜토리얼\n건너뛰기"},
    {General, 130, "PLAY"},  // open
    {General, 131, "BACK"},  // open
    {General, 132, "CENTER"},  // open
    {General, 133, "보관함"},
    {General, 134, "UPGRADES"},  // open
    {General, 135, "BUY"},  // open
    {General, 136, "EQUIP"},  // open
    {General, 137, "UNEQUIP"},  // open
    {General, 139, "CHARACTER INFO"},  // open
    {General, 140, "TOTAL"},  // open
    {General, 141, "MAX"},  // open

    {PowerUpName, 5, "메가 크리스털"},
    {PowerUpName, 6, "MAGNET"},  // open
    {PowerUpName, 7, "EXTRASCORE"},
    {PowerUpName, 8, "HEALING"},  // open
    {PowerUpName, 9, "IMMORTALITY"},  // open

    {EnemyName, 0, "ORC"},  // open
    {EnemyName, 1, "OGRE"},  // open
    {EnemyName, 2, "GOBLIN"},  // open
    {EnemyName, 3, "GARGOYLE"},  // open
    {EnemyName, 4, "SKELETON"},  // open
    {EnemyName, 5, "트로"},
    {EnemyName, 6, "스켈레톤 오거"},
    {EnemyName, 7, "ZOMBIE"},  // open
    {EnemyName, 8, "YETI"},  // open
    {EnemyName, 9, "다크 나이트"},
    {EnemyName, 10, "DARK ELF"},  // open
    {EnemyName, 11, "MELEE WASP"},  // open
    {EnemyName, 12, "RANGED WASP"},  // open
    {EnemyName, 14, "보스"},

    {BossName, 0, "쿠루소"},
    {BossName, 1, "오르비더스"},
    {BossName, 2, "미노타우루스"},
    {BossName, 3, "스코르피다"},

    {TutorialPrompt, 0, "위로 밀어서 점프합니다!"},
    {TutorialPrompt, 1, "SWIPE UP TWICE TO JUMP HIGHER!"},  // open
    {TutorialPrompt, 2, "SWIPE DOWN TO SLIDE!"},  // open
    {TutorialPrompt, 3, "손 가락 두 개를 눌러 달리기를 멈춥니다!"},
    {TutorialPrompt, 4, "TAP TO ATTACK AN ORC!"},  // open
    {TutorialPrompt, 5, "이것이 당신을 공격합니다! 스스로 방어하십시오!"},

    {CheckpointPrompt, 1, "손가락 두 개를 눌러 막습니다!"},
    {CheckpointPrompt, 2, "NOW YOU ARE BLOCKING!"},  // open
    {CheckpointPrompt, 3, "공격하기에 적합한 순간을 기다리십시오!"},
    {CheckpointPrompt, 4, "NOW ATTACK UNTIL ENEMY IS IDLE!"},  // open

    {RateDialog, 0, "VELDRITH를 좋아하십니까?"},
    {RateDialog, 1, "좋으면 게임을 평가해 주십시오!\n상점에서 약간의 사랑을 보여주면 계속 업데이트하고 게임을 더 잘 만드는데 도움이 됩니다!"},
    {RateDialog, 2, "RATE"},
    {RateDialog, 3, "고맙지"},
    {RateDialog, 4, "REMIND ME LATER"},  // open
    {RateDialog, 5, "WHAT CAN WE MAKE BETTER?"},
    {RateDialog, 6, "PLEASE GIVE US FEEDBACK."},
    {RateDialog, 7, "GIVE FEEDBACK"},
    {RateDialog, 8, "NO THANKS"},
    {RateDialog, 9, "\n-----------------------\nDEVICE: {0}\nFIRMWARE: {1}\nHARDWARE: {2}\n-----------------------\n"},
    {RateDialog, 10, FeedbackAddress},
    {RateDialog, 11, "VELDRITH CUSTOMER FEEDBACK"},

    {NameChangeError, 0, "알 수 없는 오류로 인하여 사용자 이름을 변경할 수 없습니다."},
    {NameChangeError, 1, "THE CHOSEN NAME IS ALREADY TAKEN BY ANOTHER PLAYER."},  // open
    {NameChangeError, 2, "선택한 이름이 너무 짧습니다(최소 3개 문자)."},

    {LevelQuestGoal, 0, "적어도 {threshold}%의 건강으로 레벨을 마칩니다."},
    {LevelQuestGoal, 1, "KILL AT LEAST {threshold}% OF ENEMIES."},  // open
    {LevelQuestGoal, 2, "COLLECT AT LEAST {threshold}% OF CRYSTALS."},  // open
    {LevelQuestGoal, 3, "FINISH LEVEL WITHOUT STOPPING OR BLOCKING."},  // open
    {LevelQuestGoal, 4, "죽이지 않고 레벨을 마칩니다."},

    {LevelQuestBest, 0, "최고 {threshold}%"},
    {LevelQuestBest, 1, "최고 {threshold}%"},
    {LevelQuestBest, 2, "최고 {threshold}%"},
    {LevelQuestBest, 3, ""},
    {LevelQuestBest, 4, ""},

    {LevelQuestCurrent, 0, "현재 {threshold}%"},
    {LevelQuestCurrent, 1, "현재 {threshold}%"},
    {LevelQuestCurrent, 2, "현재 {threshold}%"},
    {LevelQuestCurrent, 3, ""},
    {LevelQuestCurrent, 4, ""},

    {LevelTitle, 0, "시작했습니다"},
    {LevelTitle, 1, "작은 통로"},
    {LevelTitle, 2, "SLOWING DOWN"},  // open
    {LevelTitle, 3, "NOT THAT EASY"},  // open
    {LevelTitle, 4, "RAMPAGE"},  // open
    {LevelTitle, 5, "포털"},
    {LevelTitle, 6, "LET THEM FALL"},  // open
    {LevelTitle, 7, "HASTE"},  // open
    {LevelTitle, 8, "다크 나이트"},
    {LevelTitle, 9, "미노타우루스"},
    {LevelTitle, 10, "INTO THE FOREST"},  // open
    {LevelTitle, 11, "까다롭습니다."},
    {LevelTitle, 12, "어비스"},
    {LevelTitle, 13, "CROSSING"},  // open
    {LevelTitle, 14, "GRINDER"},  // open
    {LevelTitle, 15, "DEEP FOREST"},  // open
    {LevelTitle, 16, "불안정한"},
    {LevelTitle, 17, "CHOICES"},  // open
    {LevelTitle, 18, "LABYRINTH"},  // open
    {LevelTitle, 19, "쿠루소"},
    {LevelTitle, 20, "YETI"},  // open
    {LevelTitle, 21, "깊은"},
    {LevelTitle, 22, "부서진 다리"},
    {LevelTitle, 23, "TWO WAYS"},  // open
    {LevelTitle, 24, "FALLING DEATH"},  // open
    {LevelTitle, 25, "CAUTIOUS STEPS"},  // open
    {LevelTitle, 26, "난도질"},
    {LevelTitle, 27, "PILLARS OF DOOM"},  // open
    {LevelTitle, 28, "더 빠르게"},
    {LevelTitle, 29, "ORBIDUS"},  // open
    {LevelTitle, 30, "WASPS"},  // open
    {LevelTitle, 31, "PASSING TROUGH"},  // open
    {LevelTitle, 32, "BAD GATES"},  // open
    {LevelTitle, 33, "BOG OF STENCH"},  // open
    {LevelTitle, 34, "HIVE"},  // open
    {LevelTitle, 35, "파쿠르"},
    {LevelTitle, 36, "HIDDEN"},  // open
    {LevelTitle, 37, "PIECE OF CAKE"},  // open
    {LevelTitle, 38, "ELITES"},  // open
    {LevelTitle, 39, "SCORPIDA"},  // open

    {ShopHint, 0, "사용자의 히어로를 더욱 강하게 만들 갑옷과 무기를 구매할 수 있습니다!"},
    {ShopHint, 1, "건강, 힘 그리고 민첩성과 같은 히어로의 스탯을 향상시킬 수 있습니다! 그건 중요합니다!"},
};
// clang-format on

}  // namespace

// Ties the table to the Korean language and adds no data members of its own, so everything an
// object can do beyond construction comes from TextBase. Numbers in Rows are explicit and have
// gaps, so a row's position says nothing about its number: ShopItemName goes from 32 straight to
// 100, and General from 8 to 11. When adding a row, write the number it is meant to answer to, and
// leave the others as they are. Names in braces, such as {threshold} or {value_distance}, are
// plain characters in the strings and must keep their spelling through a translation, while the
// words around them may move.
class KoreanTexts : public TextBase {
public:
    // The base gets the language tag and the table in one step, so no KoreanTexts object exists
    // without both. Rows is a namespace-scope constexpr array, which means it is built at compile
    // time and lives until the program ends; a reference or pointer to it stays valid however long
    // the object lives. Being constexpr also demands that every entry is a constant expression,
    // including FeedbackAddress, so a text computed at run time cannot be put in the table. The
    // array takes its length from its initializer, and no separate count has to be kept in step
    // when rows come or go.
    KoreanTexts() : TextBase(TextLanguage::Korean, Rows) {}
    // Passes the class itself as a template argument and the language as a value, then returns the
    // bool that RegisterTexts gives back. It is static because registration has to happen before
    // there is an object to call it on. The language is written here and again in the constructor,
    // and nothing in this class compares the two, so a copy of this class for another language
    // must change both places. The bool return is also what lets the call serve as the initializer
    // of a variable, since a bare function call cannot stand at namespace scope.
    static bool Register() { return RegisterTexts<KoreanTexts>(TextLanguage::Korean); }
};

// The variable exists for its initializer: setting it calls Register without any other code having
// to name KoreanTexts, and its value is not read here. The call runs during static initialization,
// normally before main. C++ fixes no order between the initializers of different source files, so
// another file's static initializer must not count on Korean being registered yet, and whatever
// RegisterTexts stores into has to be usable that early. If this code goes into a static library,
// a linker may drop the whole object file when nothing refers to it, and the registration then
// never happens.
static const bool registered = KoreanTexts::Register();

}  // namespace game
