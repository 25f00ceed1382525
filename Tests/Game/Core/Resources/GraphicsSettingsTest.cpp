/*
 * Drives the graphics settings with made-up frame times and compares the set of enabled effects,
 * read as a bit mask, after each stretch. Slow stretches take effects away and raise the stored
 * detail level, fast ones do the reverse. The steps build on each other, because the instance
 * keeps its state from one to the next.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "Engine/Files/Files.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Data/GameSettings.h"

namespace game {

namespace {

int GetEffects() {
    int effects = 0;
    // Asks for one bit at a time, from 0x1 up to 0x1000, so a bit in the result stands for exactly
    // one effect.
    for (int bit = 1; bit <= 0x1000; bit <<= 1)
        if (GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect(bit))) effects |= bit;
    return effects;
}

void RunFor(float seconds, float framesPerSecond) {
    for (int i = 0; i < int(seconds * framesPerSecond); ++i)
        GraphicsSettings::GetInstance()->Update(1 / framesPerSecond);
}

}  // namespace

// One story, since there is one instance for the process.
TEST(GraphicsSettings, DetailFollowsTheFrameRate) {
    const auto folder = std::filesystem::temp_directory_path() / ("graphics" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    engine::Files::getInstance().setWritablePath(folder.string() + "/");
    GameSettings::GetInstance()->SetDetailLevel(2);

    EXPECT_EQ(GetEffects(), 0x0FD0);
    // A minute at 56 frames per second is neither slow nor fast enough to change anything.
    RunFor(60, 56);
    EXPECT_EQ(GetEffects(), 0x0FD0);

    // From level 2 the first two rounds go down to 3 and 4; the third finds no lower level and
    // changes nothing.
    const int falling[] = {0x07C8, 0x0048, 0x0048};
    for (int effects : falling) {
        RunFor(2, 40);
        RunFor(1, 56);  // the rate of the last 50 frames counts, so this begins slow as well
        EXPECT_EQ(GetEffects(), effects);
        GraphicsSettings::GetInstance()->Update(0);
    }
    EXPECT_EQ(GameSettings::GetInstance()->GetDetailLevel(), 4);

    // Back up through 3, 2 and 1 to 0, where the last round stays.
    const int rising[] = {0x07C8, 0x0FD0, 0x0FC6, 0x1FE6, 0x1FE6};
    for (int effects : rising) {
        RunFor(21, 62);
        EXPECT_EQ(GetEffects(), effects);
    }
    EXPECT_EQ(GameSettings::GetInstance()->GetDetailLevel(), 0);

    GraphicsSettings::GetInstance()->SetEffect(GraphicsEffect::TileOverlays, false);
    // Asked for two effects at once, the answer is no as soon as one of them is off.
    EXPECT_FALSE(GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::TileOverlays |
                                                            GraphicsEffect::Decorations));
    // This sets the effects of the current level anew and so undoes the switch made by hand.
    GraphicsSettings::GetInstance()->UpdateDetails();
    EXPECT_EQ(GetEffects(), 0x1FE6);
    std::filesystem::remove_all(folder);
}

}  // namespace game
