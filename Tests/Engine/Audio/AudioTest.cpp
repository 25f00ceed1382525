/*
 * Checks that sounds can be asked for with or without a sound device, that damaged files cost no
 * more than a log line each, and which effects may sound together. Each test gets a folder of
 * small generated MP3 files and SDL's dummy driver, so nothing is heard. What happens in real time
 * is polled for, whereas the gap between two effects is measured in the director's time, which
 * pass() moves by hand.
 */
#include <SDL.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <set>
#include <thread>
#include <vector>

#include "Engine/App/Director.h"
#include "Engine/Audio/Audio.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"

using namespace engine;

namespace {

// Silence, a tenth of a second unless told otherwise: MPEG 1, layer 3, 128 kbit/s, 44100 Hz.
std::string makeSound(int tenths = 1) {
    // A frame of 1152 samples lasts 26 ms, so four make about a tenth of a second. Its length is
    // 144 * 128000 / 44100, rounded down to 417 bytes: 4 of header and 413 zeros.
    std::string sound;
    for (int i = 0; i < 4 * tenths; ++i) sound += "\xFF\xFB\x90\x40" + std::string(413, '\0');
    return sound;
}

class AudioTest : public testing::Test {
protected:
    void SetUp() override {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        // The process number keeps simultaneous test runs out of each other's folder.
        m_folder = std::filesystem::temp_directory_path() / ("audio" + std::to_string(getpid()));
        std::filesystem::create_directories(m_folder);
        Files::getInstance().setAssetRoot(m_folder);
        Files::getInstance().setSearchPaths({""});
        write("step.mp3", makeSound());
        write("roar.mp3", makeSound(10));
        write("song.mp3", makeSound());
        write("broken.mp3", "no sound");
        setLogSink([this](const std::string& line) { m_log.push_back(line); });
    }
    void TearDown() override {
        // The sound ends first, while its files and the log sink still exist. The sink refers to
        // this object and must not outlast it.
        m_audio.end();
        setLogSink(nullptr);
        std::filesystem::remove_all(m_folder);
    }
    void write(const std::string& name, const std::string& content) {
        std::ofstream(m_folder / name, std::ios::binary) << content;
    }
    template <class Condition>
    static bool waitFor(Condition condition) {
        for (int i = 0; i < 300 && !condition(); ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        return condition();
    }

    // Opens the sound device and holds it, so that what begins never comes to its end.
    void openHeld() {
        constexpr SDL_AudioDeviceID FirstDevice = 2;  // The lower ones are no devices.
        m_audio.open();
        SDL_PauseAudioDevice(FirstDevice, 1);
        ASSERT_EQ(SDL_GetAudioDeviceStatus(FirstDevice), SDL_AUDIO_PAUSED);
        // Plays each file until it is counted once, so that the tests can count right after a call
        // without waiting for the reading. Stopping it brings the count back to 0 for the next
        // file. A failed ASSERT leaves only this function, not the test.
        for (const char* file : {"step.mp3", "roar.mp3"}) {
            m_audio.playEffect(file, true);
            ASSERT_TRUE(waitFor([] { return countPlaying() == 1; })) << "it has been read";
            m_audio.stopAllEffects();
        }
    }
    static int countPlaying() { return Mix_Playing(-1); }
    static void pass(float seconds) { Director::getInstance().frame(seconds, false); }

    Audio& m_audio = Audio::getInstance();
    std::filesystem::path m_folder;
    std::vector<std::string> m_log;
};

}  // namespace

TEST_F(AudioTest, SucceedsWithAndWithoutADevice) {
    std::set<Audio::EffectId> ids;
    const auto playAll = [&] {
        m_audio.preloadEffect("step.mp3");
        // Each of the three rounds adds 100 new ids, even without a device, which makes 300 in the
        // end.
        for (int i = 0; i < 100; ++i) ids.insert(m_audio.playEffect("step.mp3", i % 2 == 0));
        for (const Audio::EffectId id : ids) m_audio.stopEffect(id);
        m_audio.stopEffect(12345678);
        m_audio.unloadEffect("step.mp3");
        m_audio.unloadEffect("never loaded.mp3");
        m_audio.playMusic("song.mp3", true);
        EXPECT_TRUE(m_audio.isMusicPlaying());
        m_audio.stopMusic();
        EXPECT_FALSE(m_audio.isMusicPlaying());
    };
    playAll();
    m_audio.open();
    playAll();
    m_audio.end();
    m_audio.end();
    playAll();
    EXPECT_EQ(ids.size(), 300u);
    EXPECT_EQ(ids.count(Audio::NoEffect), 0u);
    EXPECT_TRUE(m_log.empty()) << m_log[0];
}

TEST_F(AudioTest, OnlyPausedMusicGoesOn) {
    m_audio.open();
    m_audio.playMusic("song.mp3", true);
    m_audio.pauseMusic();
    EXPECT_FALSE(m_audio.isMusicPlaying());
    m_audio.resumeMusic();
    m_audio.resumeMusic();
    EXPECT_TRUE(m_audio.isMusicPlaying());
    m_audio.pauseMusic();
    m_audio.stopMusic();
    // Stopping ends the pause as well, so there is nothing left to resume.
    m_audio.resumeMusic();
    EXPECT_FALSE(m_audio.isMusicPlaying());
    m_audio.playMusic("song.mp3", false);
    EXPECT_TRUE(waitFor([this] { return !m_audio.isMusicPlaying(); })) << "a track that runs out";
}

TEST_F(AudioTest, DamagedSoundsAreLoggedOnceAndLeftOut) {
    m_audio.open();
    for (int i = 0; i < 3; ++i) {
        for (const std::string name : {"broken.mp3", "missing.mp3"}) {
            EXPECT_NE(m_audio.playEffect(name, true), Audio::NoEffect);
            m_audio.playMusic(name, true);
            EXPECT_FALSE(m_audio.isMusicPlaying());
        }
    }
    EXPECT_TRUE(waitFor([this] { return m_log.size() >= 2; }));
    // Twelve requests for two files give two lines. The end comes before the exact count, so that
    // a line written late is counted too.
    m_audio.end();
    EXPECT_EQ(m_log.size(), 2u);
}

TEST_F(AudioTest, AnEffectIsNotDoubledByItself) {
    openHeld();
    m_audio.playEffect("step.mp3");
    m_audio.playEffect("step.mp3");
    pass(0.05f);
    // The repeat at 0.05 s is swallowed, the one at 0.07 s is heard. So a swallowed repeat does
    // not start the wait anew, or the last one would come too early as well.
    m_audio.playEffect("step.mp3");
    EXPECT_EQ(countPlaying(), 1);
    m_audio.playEffect("roar.mp3");
    EXPECT_EQ(countPlaying(), 2) << "another";
    m_audio.playEffect("step.mp3", true);
    m_audio.playEffect("step.mp3", true);
    EXPECT_EQ(countPlaying(), 4) << "loops have owners of their own";
    pass(0.02f);
    m_audio.playEffect("step.mp3");
    EXPECT_EQ(countPlaying(), 5) << "a moment later";
}

TEST_F(AudioTest, TheClickThatStopsTheOthersIsHeard) {
    openHeld();
    m_audio.playEffect("step.mp3");
    pass(0.1f);
    m_audio.playEffect("step.mp3", true);
    m_audio.playEffect("roar.mp3");
    m_audio.playEffect("step.mp3");
    EXPECT_EQ(countPlaying(), 4);
    m_audio.stopAllEffects();
    // The roar began in the same moment as the last step, yet only one of the four sounds is
    // spared. After another 0.1 s that one can be stopped too.
    EXPECT_EQ(countPlaying(), 1);
    pass(0.1f);
    m_audio.stopAllEffects();
    EXPECT_EQ(countPlaying(), 0);
}
