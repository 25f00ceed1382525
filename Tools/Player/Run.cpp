/*
 * Drives one run from look to look until its diary is closed. While the level is open, the eyes
 * give a sight that goes to the diary and then to the player; otherwise passMenus takes one step
 * through whatever lies over it. Afterwards choose leaves the end menu or the pause menu by the
 * button that is asked for.
 */
#include "Tools/Player/Run.h"

#include <stdexcept>

#include "Engine/App/Director.h"
#include "Game/Core/Run/LevelBase.h"
#include "Tools/Harness/StateReport.h"
#include "Tools/Player/Eyes.h"
#include "Tools/Player/Player.h"
#include "Tools/Player/Screen.h"

using End = Diary::End;

constexpr float MostIdleTime = 40;  // Seconds.
constexpr int LooksPerMinute = 3600 / FramesPerLook;

// Nothing lies over the run. Cheaper than reading the screen.
static bool isPlaying() {
    // The cast gives null for a scene that is no level, such as the shop, and that counts as not
    // playing.
    const auto* level =
        dynamic_cast<const game::LevelBase*>(engine::Director::getInstance().getRunningScene());
    return level && !level->GetPopup() && !level->IsInGameMenuShown();
}

// True at the end menu.
static bool passMenus(Screen& screen) {
    // Takes one step for each call, since what follows a tap is to be judged by a new reading.
    screen.read();
    if (screen.get("popup") == "RevivePopup") {
        screen.tap("END GAME");
    } else if (!screen.get("popup").empty()) {
        screen.pressBack();
    } else if (screen.get("scene") == "ShopScene") {
        screen.tap("PLAY");
    } else {
        return screen.get("page").ends_with("InGameMenuLayer");
    }
    return false;
}

Diary playRun(Screen& screen, const Aim& aim, const RunLimits& limits) {
    Player player(aim);
    Eyes eyes;
    Diary diary;
    for (int blindLooks = 0; diary.end == End::None; screen.wait(FramesPerLook)) {
        const std::optional<Sight> sight = isPlaying() ? eyes.look() : std::nullopt;
        if (!sight) {
            // An end menu before the first look doesn't belong to this run, so it closes nothing.
            if (passMenus(screen) && diary.looks > 0)
                diary.close(diary.health > 0 ? End::Arrived : End::Fallen);
            // Counts looks without a sight in a row: one sight sets it back to 0, and after two
            // minutes of the game's time the run is given up with an exception.
            if (++blindLooks > 2 * LooksPerMinute)
                throw std::runtime_error("the run doesn't go on: " + game::GetStateReport());
            continue;
        }
        blindLooks = 0;
        diary.note(*sight);
        player.play(*sight);
        if (limits.environments > 0 && int(diary.environments.size()) > limits.environments)
            diary.close(End::Arrived);
        if (diary.looks > limits.minutes * LooksPerMinute && sight->hero == "move") diary.close(End::Retired);
        if (player.getIdleTime() > MostIdleTime) diary.close(End::Stuck);
    }
    // He gave up in the middle of the level, so the pause menu must be opened for leaveRun or
    // restartRun to find its button.
    if (diary.end == End::Retired || diary.end == End::Stuck) screen.pressBack();
    return diary;
}

// Popups may come over the end menu for a while; a run that is broken off wants a confirmation.
static void choose(Screen& screen, const Diary& diary, const char* button) {
    screen.tap(button);
    if (diary.end == End::Retired || diary.end == End::Stuck) screen.tap("(yes)");
    for (int i = 0; i < 20; ++i) {
        screen.wait(40);
        screen.read();
        if (!screen.get("page").ends_with("InGameMenuLayer")) return;
        // The button is tapped again while the menu is still there, up to 20 times.
        screen.get("popup").empty() ? screen.tap(button) : screen.pressBack();
    }
}

void leaveRun(Screen& screen, const Diary& diary) {
    choose(screen, diary, "MENU");
}

void restartRun(Screen& screen, const Diary& diary) {
    choose(screen, diary, "RESTART");
}
