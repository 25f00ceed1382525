/*
 * Plays the tracks of a group one after another through the audio engine. PlayMusic picks the next
 * track and remembers group and pause; Update waits for the track to end, counts the pause and
 * calls PlayMusic again. EnableMusic goes back to the remembered group when music is switched on.
 * The switch and the volume are read from GameSettings whenever they are needed.
 */
#include "Game/Core/Resources/MusicManager.h"

#include "Engine/Audio/Audio.h"
#include "Game/Data/GameSettings.h"

namespace game {

using engine::Audio;

namespace {

bool IsMusicOn() {
    return GameSettings::GetInstance()->IsOn(GameSettings::MusicEnabled);
}

}  // namespace

MusicManager MusicManager::m_instance;

void MusicManager::init() {
    EnableMusic(IsMusicOn());
    m_paused = false;
    m_pauseBetweenTracks = 0;
    m_pauseTimer = 0;
    m_currentGroup = -1;
}

void MusicManager::ShutDown() {
    Audio::getInstance().end();
    Clear();
}

void MusicManager::EnableMusic(bool on) {
    if (on) {
        Audio::getInstance().setMusicVolume(GetVolume());
        PlayMusic(m_currentGroup, 0);
    } else {
        Audio::getInstance().setMusicVolume(0);
        StopMusic();
    }
}

void MusicManager::PlayMusic(int group, float pauseBetweenTracks) {
    // The cast holds because CreateGroup makes each group of this manager a MusicGroup.
    auto* entry = static_cast<MusicGroup*>(FindGroup(group));
    if (!entry || entry->names.empty()) return;
    m_pauseBetweenTracks = pauseBetweenTracks;
    // The index moves before playing and starts at 0, so three names play in the order 1, 2, 0. A
    // single name gives (0 + 1) % 1 = 0 and repeats.
    entry->playIndex = (entry->playIndex + 1) % int(entry->names.size());
    if (IsMusicOn()) {
        StopMusic();
        Audio::getInstance().playMusic(TransformName(entry->names[entry->playIndex]),
                                       pauseBetweenTracks == 0);
    }
    // Set even while music is off, so that EnableMusic can start this group later.
    m_currentGroup = group;
}

void MusicManager::Update(float dt) {
    // With a pause of 0 the engine loops the track itself, and there is nothing to do here.
    // Otherwise the timer runs only while no music plays, so it measures silence and not the
    // track.
    if (m_paused || m_pauseBetweenTracks <= 0 || Audio::getInstance().isMusicPlaying()) return;
    m_pauseTimer += dt;
    if (m_pauseTimer < m_pauseBetweenTracks) return;
    PlayMusic(m_currentGroup, m_pauseBetweenTracks);
    m_pauseTimer = 0;
}

void MusicManager::StopMusic() {
    Audio::getInstance().stopMusic();
}

void MusicManager::PauseMusic() {
    m_paused = true;
    Audio::getInstance().pauseMusic();
}

void MusicManager::ResumeMusic() {
    m_paused = false;
    Audio::getInstance().resumeMusic();
}

void MusicManager::SetVolume(float volume) {
    GameSettings::GetInstance()->SetMusicVolume(volume);
    // While music is off the engine's volume stays 0. The saved value reaches it through
    // EnableMusic.
    if (IsMusicOn()) Audio::getInstance().setMusicVolume(GetVolume());
}

float MusicManager::GetVolume() const {
    return GameSettings::GetInstance()->GetMusicVolume();
}

void MusicManager::UpdateSettings() {
    EnableMusic(IsMusicOn());
}

std::string MusicManager::TransformName(const std::string& name) const {
    return name + ".mp3";
}

std::unique_ptr<ResourceManager::Group> MusicManager::CreateGroup() {
    return std::make_unique<MusicGroup>();
}

void MusicManager::OnAddResource(int, const std::string& name) {
    Audio::getInstance().preloadMusic(TransformName(name));
}

}  // namespace game
