/*
 * Keeps the player's settings as pairs of key and value, with switches and the detail level as
 * integers and volumes as floats. Each setter saves at once, so Init has to load the file first.
 * Getters answer with a built-in default for a key that has no stored value.
 */
#include "Game/Data/GameSettings.h"

#include "Game/Data/DataStorage.h"

namespace game {

GameSettings* GameSettings::GetInstance() {
    static auto* instance = new GameSettings;  // read until the process ends
    return instance;
}

GameSettings::GameSettings() : m_storage(std::make_unique<DataStorage>("settings.cloud")) {
    m_floats = m_storage->Create<Floats>("settings_float_values");
    m_ints = m_storage->Create<Ints>("settings_int_values");
}

GameSettings::~GameSettings() = default;

void GameSettings::Init() {
    m_storage->LoadLocal();
}

void GameSettings::Save() {
    m_storage->SaveLocal(false);
}

bool GameSettings::IsOn(const Flag& flag) const {
    // The flag carries its own default, so a switch without a stored value reads as flag.isOn.
    return GetInt(flag.key, flag.isOn) > 0;
}

float GameSettings::GetMusicVolume() const {
    return GetFloat("MusicVolume", 1);
}

float GameSettings::GetSoundVolume() const {
    return GetFloat("SoundVolume", 1);
}

int GameSettings::GetDetailLevel() const {
    return GetInt("DetailLevel", 0);
}

void GameSettings::SetTutorial(bool isOn) {
    SetFlag(Tutorial, isOn);
}

void GameSettings::SetMusicEnabled(bool isOn) {
    SetFlag(MusicEnabled, isOn);
}

void GameSettings::SetSoundEnabled(bool isOn) {
    SetFlag(SoundEnabled, isOn);
}

void GameSettings::SetButtonControl(bool isOn) {
    SetFlag(ButtonControl, isOn);
}

void GameSettings::SetMusicVolume(float volume) {
    SetVolume("MusicVolume", volume);
}

void GameSettings::SetSoundVolume(float volume) {
    SetVolume("SoundVolume", volume);
}

void GameSettings::SetDetailLevel(int level) {
    m_ints->SaveValue("DetailLevel", level, 0);
    Save();
}

void GameSettings::SetFlag(const Flag& flag, bool isOn) {
    // The default given here has to be the one that IsOn reads with.
    m_ints->SaveValue(flag.key, isOn, flag.isOn);
    Save();
}

void GameSettings::SetVolume(const char* key, float volume) {
    // The 1 is the same default that both volume getters use.
    m_floats->SaveValue(key, volume, 1);
    Save();
}

}  // namespace game
