/*
 * Plays effects in two ways: directly, or tracked by owner and name in m_tracked. A tracked entry
 * blocks a second start and gives Stop the id it needs; Update drops the entries of one-shots when
 * their lifetime is over. m_enabled is a copy of the saved switch, taken by init and
 * UpdateSettings, and both Play methods check it.
 */
#include "Game/Core/Resources/SoundManager.h"

#include "Engine/Audio/Audio.h"
#include "Game/Data/GameSettings.h"

namespace game {

using engine::Audio;

namespace {

// How long an effect played once keeps its owner from starting it again.
constexpr float OneShotLifetime = 0.5f;

bool IsSoundOn() {
    return GameSettings::GetInstance()->IsOn(GameSettings::SoundEnabled);
}

}  // namespace

SoundManager* SoundManager::GetInstance() {
    static SoundManager instance;
    return &instance;
}

void SoundManager::init() {
    EnableSound(IsSoundOn());
}

void SoundManager::ShutDown() {
    Reset();
    Clear();
}

// Switching off also empties the tracking table, so looped effects do not come back when effects
// are switched on again. Their owners have to call Play.
void SoundManager::EnableSound(bool on) {
    m_enabled = on;
    if (on)
        Audio::getInstance().setEffectsVolume(GetVolume());
    else
        StopAllSounds();
}

uint32_t SoundManager::Play(const std::string& name) {
    return m_enabled ? Audio::getInstance().playEffect(TransformName(name)) : NoSound;
}

uint32_t SoundManager::Play(int owner, const std::string& name, bool loop) {
    if (!m_enabled) return NoSound;
    auto& sounds = m_tracked[owner];
    // Returns the old id and leaves the age alone, so repeated calls do not extend the block.
    // After a start at 0 s, a call at 0.3 s is ignored, while one after Update has counted 0.5 s
    // plays anew.
    if (const auto found = sounds.find(name); found != sounds.end()) return found->second.id;
    const uint32_t id = Audio::getInstance().playEffect(TransformName(name), loop);
    sounds[name] = {id, loop ? 0 : OneShotLifetime};
    return id;
}

// Finds only what is still tracked. A one-shot longer than its tracked lifetime can no longer be
// stopped here once Update has dropped it.
void SoundManager::Stop(int owner, const std::string& name) {
    const auto sounds = m_tracked.find(owner);
    if (sounds == m_tracked.end()) return;
    const auto sound = sounds->second.find(name);
    if (sound == sounds->second.end()) return;
    Audio::getInstance().stopEffect(sound->second.id);
    sounds->second.erase(sound);
}

void SoundManager::StopAllSounds() {
    Audio::getInstance().stopAllEffects();
    Reset();
}

void SoundManager::Reset() {
    m_tracked.clear();
}

void SoundManager::Update(float dt) {
    for (auto& [owner, sounds] : m_tracked) {
        for (auto& [name, sound] : sounds) sound.age += dt;
        // A lifetime of 0 marks a loop, which stays until Stop or Reset. An owner whose last entry
        // goes keeps an empty map.
        std::erase_if(sounds, [](const auto& entry) {
            return entry.second.lifetime > 0 && entry.second.age >= entry.second.lifetime;
        });
    }
}

void SoundManager::SetVolume(float volume) {
    GameSettings::GetInstance()->SetSoundVolume(volume);
    if (m_enabled) Audio::getInstance().setEffectsVolume(GetVolume());
}

float SoundManager::GetVolume() const {
    return GameSettings::GetInstance()->GetSoundVolume();
}

void SoundManager::UpdateSettings() {
    EnableSound(IsSoundOn());
}

std::string SoundManager::TransformName(const std::string& name) const {
    return name + ".mp3";
}

void SoundManager::OnAddResource(int, const std::string& name) {
    // While effects are off the name still joins its group, but the file is not preloaded.
    if (m_enabled) Audio::getInstance().preloadEffect(TransformName(name));
}

void SoundManager::OnRemoveResource(int, const std::string& name) {
    // Does not ask for the switch, since effects may have been turned off after the file was
    // preloaded.
    Audio::getInstance().unloadEffect(TransformName(name));
}

}  // namespace game
