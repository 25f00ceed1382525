/*
 * Decodes each mp3 of the built set and finds the highest peak among the music and among the
 * effects, to prove that one track and two effects at once stay within 16 bits.
 */
#include <SDL.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <set>
#include <span>

#include "Engine/Audio/Audio.h"

// The mixer only adds and cuts off what is too much, so the files themselves must leave the room.
TEST(BuiltSoundsTest, MusicAndAnyTwoEffectsFitIntoTheMixerAtFullVolume) {
    const std::set<std::string> music = {"intro", "menu01", "menu02", "run01", "run02", "run03", "run04"};
    // Set before the audio opens, so no sound device is needed.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    engine::Audio::getInstance().open();
    int musicPeak = 0, effectPeak = 0;
    const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets/androidmd";
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        if (file.path().extension() != ".mp3") continue;
        Mix_Chunk* chunk = Mix_LoadWAV(file.path().c_str());
        ASSERT_TRUE(chunk) << file;
        const auto [least, most] =
            std::ranges::minmax(std::span(reinterpret_cast<const int16_t*>(chunk->abuf), chunk->alen / 2));
        Mix_FreeChunk(chunk);
        EXPECT_GT(most, 500) << file << " is all but silent";
        int& peak = music.count(file.path().stem()) ? musicPeak : effectPeak;
        // Negated as int, so even -32768 has a positive peak.
        peak = std::max({peak, -least, +most});
    }
    engine::Audio::getInstance().end();
    EXPECT_GT(musicPeak, 0);
    // Peaks of 20000 and 6000 give 32000, which fits under 32767.
    EXPECT_LE(musicPeak + 2 * effectPeak, INT16_MAX) << musicPeak << " and twice " << effectPeak;
}
