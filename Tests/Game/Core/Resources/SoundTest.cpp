/*
 * Checks how effects and music obey the game settings and how an owner's repeated effects are told
 * apart. The managers pass their volumes on to the audio engine, whose values the tests read back.
 * Time for effects moves by calls to Update, not by the clock.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "Engine/Audio/Audio.h"
#include "Engine/Files/Files.h"
#include "Game/Core/Resources/MusicManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Data/GameSettings.h"

namespace game {

namespace {

class Sound : public testing::Test {
protected:
    void SetUp() override {
        m_folder = std::filesystem::temp_directory_path() / ("sound" + std::to_string(getpid()));
        std::filesystem::create_directories(m_folder);
        engine::Files::getInstance().setWritablePath(m_folder.string() + "/");
        // The settings belong to the whole process, so every test starts by putting them back to
        // on and full volume. init comes last because it takes the volume from them.
        m_settings->SetSoundEnabled(true);
        m_settings->SetSoundVolume(1);
        m_settings->SetMusicEnabled(true);
        m_settings->SetMusicVolume(1);
        m_sounds->init();
    }
    void TearDown() override {
        m_sounds->StopAllSounds();
        std::filesystem::remove_all(m_folder);
    }

    // Goes in steps of a tenth of a second, as a running game would, instead of one long jump.
    static void Wait(float seconds) {
        for (float time = 0; time < seconds; time += 0.1f) SoundManager::GetInstance()->Update(0.1f);
    }

    std::filesystem::path m_folder;
    GameSettings* const m_settings = GameSettings::GetInstance();
    SoundManager* const m_sounds = SoundManager::GetInstance();
};

}  // namespace

TEST_F(Sound, AnOwnerDoesNotStartTheSameEffectTwice) {
    const uint32_t first = m_sounds->Play(1, "hit", false);
    // While the effect counts as playing, the same owner gets the old id back. Another owner gets
    // a sound of his own.
    EXPECT_EQ(m_sounds->Play(1, "hit", false), first);
    EXPECT_NE(m_sounds->Play(2, "hit", false), first);
    // After 0.7 seconds the effect no longer counts as playing and may start again.
    Wait(0.7f);
    EXPECT_NE(m_sounds->Play(1, "hit", false), first);

    const uint32_t loop = m_sounds->Play(1, "saw", true);
    // A loop does not run out like that; it takes Stop to make room for a new one.
    Wait(2);
    EXPECT_EQ(m_sounds->Play(1, "saw", true), loop);
    m_sounds->Stop(1, "saw");
    EXPECT_NE(m_sounds->Play(1, "saw", true), loop);
}

TEST_F(Sound, EffectsFollowTheSettings) {
    m_settings->SetSoundVolume(0.25f);
    m_sounds->init();
    EXPECT_EQ(engine::Audio::getInstance().getEffectsVolume(), 0.25f);

    m_sounds->EnableSound(false);
    EXPECT_EQ(m_sounds->Play("hit"), SoundManager::NoSound);
    EXPECT_EQ(m_sounds->Play(1, "hit", true), SoundManager::NoSound);
    // A volume set while sound is off is remembered, but the engine keeps its 0.25 until sound is
    // enabled again.
    m_sounds->SetVolume(0.5f);
    EXPECT_EQ(engine::Audio::getInstance().getEffectsVolume(), 0.25f);
    m_sounds->EnableSound(true);
    EXPECT_EQ(engine::Audio::getInstance().getEffectsVolume(), 0.5f);
    EXPECT_NE(m_sounds->Play(1, "hit", true), SoundManager::NoSound);
}

TEST_F(Sound, MusicFollowsTheSettings) {
    MusicManager music;
    music.AddResource(1, "menu");
    music.SetVolume(0.5f);
    EXPECT_EQ(engine::Audio::getInstance().getMusicVolume(), 0.5f);
    m_settings->SetMusicEnabled(false);
    music.EnableMusic(false);
    // Music that is off shows as volume 0 in the engine, unlike effects, whose volume stays as it
    // was.
    EXPECT_EQ(engine::Audio::getInstance().getMusicVolume(), 0);
    // The new volume must not make music audible that is switched off. It is kept and reaches the
    // engine with UpdateSettings.
    music.SetVolume(0.75f);
    EXPECT_EQ(engine::Audio::getInstance().getMusicVolume(), 0);
    m_settings->SetMusicEnabled(true);
    music.UpdateSettings();
    EXPECT_EQ(engine::Audio::getInstance().getMusicVolume(), 0.75f);
}

}  // namespace game
