/*
 * Plays the adventure levels in order through the game's own screens and stops at the first closed
 * gate or unfinished level. A level is opened from the map and run again and again, with an aim
 * chosen from the stars still to win, until no aim is left or the tries are used up. Progress is
 * read from the game's singletons before each choice, so a star won in one try changes the aim of
 * the next.
 */
#include "Tools/Player/Adventure.h"

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameProgress.h"
#include "Game/Terrain/LevelDescriptor.h"
#include "Tools/Player/Run.h"
#include "Tools/Player/Screen.h"
#include "Tools/Player/Shopping.h"

using namespace game;

namespace {

constexpr int MostTries = 15, MostMinutes = 8;
constexpr int StarsPerLevel = 3, GateStarsPerLevel = 2;
// By LevelQuestType.
constexpr const char* QuestAims[] = {"health", "kills", "crystals", "nostop", "nokill", "all"};

class Adventure {
public:
    Adventure(Screen& screen, int triesPerStar, std::ostream& out)
        : m_screen(screen), m_triesPerStar(triesPerStar), m_out(out) {}
    bool play();

private:
    bool playLevel(int level);
    // Null when he is content.
    const char* chooseAim(int level, int tries, int (&starTries)[StarsPerLevel]) const;
    void openLevel(int level);

    Screen& m_screen;
    const int m_triesPerStar;
    std::ostream& m_out;
    const GameProgress& m_progress = *GameProgress::GetInstance();
    const int m_levels = C_LevelDb::GetInstance()->GetLevelCount(GameMode::Adventure);
    int m_tries = 0;
};

const C_LevelDescriptor& getInfo(int level) {
    return *C_LevelDb::GetInstance()->GetLevelInfo(GameMode::Adventure, level);
}

bool Adventure::play() {
    m_screen.tap("ADVENTURE");
    int level = 0;
    while (level < m_levels && m_progress.IsGateOpen(level) && playLevel(level)) ++level;
    if (level == m_levels) {
        m_screen.waitFor("IntroScene");
        for (; m_screen.get("scene") == "IntroScene"; m_screen.read()) m_screen.wait(60);
    }
    m_out << m_progress.GetCompletedLevels() << " of " << m_levels << " levels, "
          << m_progress.GetTotalStars() << " of " << StarsPerLevel * m_levels << " stars, " << m_tries
          << " tries" << std::endl;
    return level == m_levels;
}

void Adventure::openLevel(int level) {
    m_screen.waitFor("AdventureScene");
    // The map first shows the way to a flag that is new.
    for (int taps = 0; taps < 30 && m_screen.get("popup") != "LevelDetailPopup"; ++taps) {
        // Any other popup is closed first; the flag bears the level's number counted from 1.
        m_screen.get("popup").empty() ? m_screen.tap(std::to_string(level + 1)) : m_screen.pressBack();
        m_screen.read();
    }
    m_screen.tap("PLAY");
}

// The first try goes for the custom quest, even when its star is already won. Until the level is
// completed, odd tries then play for "all" and even ones for "health". After that the time star
// comes before the custom one, and each such choice is counted in starTries, so a call changes
// what the next one returns.
const char* Adventure::chooseAim(int level, int tries, int (&starTries)[StarsPerLevel]) const {
    const LevelProgress::Quests won = m_progress.GetLevelProgress(level).quest;
    const char* quest = QuestAims[getInfo(level).GetCustomQuestType()];
    if (tries == 0) return quest;
    if (!won[LevelQuestState::Completed]) return tries % 2 ? "all" : "health";
    // Two stars a level are reckoned for the gates: at index 4 fewer than 10 in all is short, and
    // with triesPerStar at 2 each missing star then gets 5 tries.
    const bool isShort = m_progress.GetTotalStars() < GateStarsPerLevel * (level + 1);
    for (const auto star : {LevelQuestState::TimeQuest, LevelQuestState::CustomQuest}) {
        if (won[star] || starTries[star] >= m_triesPerStar + (isShort ? 3 : 0)) continue;
        ++starTries[star];
        return star == LevelQuestState::TimeQuest ? "time" : quest;
    }
    return nullptr;
}

bool Adventure::playLevel(int level) {
    openLevel(level);
    int tries = 0, starTries[StarsPerLevel] = {};
    std::string story;
    Diary diary;
    for (; tries < MostTries; ++tries) {
        const char* aim = chooseAim(level, tries, starTries);
        // The closing story follows only upon a victory.
        if (!aim && level == m_levels - 1 && diary.end != Diary::End::Arrived) aim = "all";
        if (!aim) break;
        if (tries > 0) restartRun(m_screen, diary);
        m_screen.waitFor("ShopScene");
        goShopping();
        diary = playRun(m_screen, Aim::get(aim), {.minutes = MostMinutes});
        // The figures belong to the run just played, so they are taken before the next restart. A
        // lost try reads like " | health: lost after 42 s, 60 %".
        const LevelProgress& run = GameData::GetInstance()->GetLevelProgress();
        story += std::string(" | ") + aim + (diary.end == Diary::End::Arrived ? ": " : ": lost after ") +
                 std::to_string(int(run.time)) + " s, " + std::to_string(run.threshold) + " %" +
                 diary.tellMishaps();
    }
    m_tries += tries;

    const C_LevelDescriptor& info = getInfo(level);
    const LevelProgress::Quests won = m_progress.GetLevelProgress(level).quest;
    const CharacterData& hero = *CharacterData::GetInstance();
    m_out << "level " << level + 1 << ": " << (won[0] ? '*' : '-') << (won[1] ? '*' : '-')
          << (won[2] ? '*' : '-') << " (" << info.GetTimeQuest() << " s, "
          << QuestAims[info.GetCustomQuestType()] << " " << info.GetCustomQuestThreshold() << "), hero "
          << hero.GetHealth() << "/" << hero.GetDamage() << story << std::endl;
    leaveRun(m_screen, diary);
    // Progress decides, not the last run: a try for a star may fail after an earlier one completed
    // the level.
    return won[LevelQuestState::Completed];
}

}  // namespace

bool playAdventure(Screen& screen, int triesPerStar, std::ostream& out) {
    return Adventure(screen, triesPerStar, out).play();
}
