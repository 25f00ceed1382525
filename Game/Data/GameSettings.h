#pragma once

#include <memory>
#include <string>

#include "Game/Data/DataCollection.h"

namespace game {

class DataStorage;

// The player's options, in "settings.cloud". Every change is written at once. Read them where they are
// needed, each time: nothing caches them.
//
//     if (GameSettings::GetInstance()->IsOn(GameSettings::SoundEnabled)) ...
class GameSettings {
public:
    // A setting that is on or off, with what it is until the player changes it.
    struct Flag {
        const char* key;
        bool isOn;
    };
    static constexpr Flag Tutorial{"Tutorial", true};  // a Survival run from the main menu begins with it
    static constexpr Flag MusicEnabled{"MusicEnabled", true};
    static constexpr Flag SoundEnabled{"SoundEnabled", true};
    static constexpr Flag ButtonControl{"ButtonControl", false};  // buttons in place of swipes
    static constexpr Flag ButtonControlLeftHand{"ButtonControlLeftHand", false};
    static constexpr Flag Healthbars{"Healthbars", true};

    static GameSettings* GetInstance();
    GameSettings();
    ~GameSettings();

    // Loads the file. Until then every setting reads its default.
    void Init();
    void Save();

    bool IsOn(const Flag& flag) const;
    float GetMusicVolume() const;  // 0 to 1
    float GetSoundVolume() const;  // 0 to 1
    int GetDetailLevel() const;    // 0 full detail to 4 lowest

    void SetTutorial(bool isOn);
    void SetMusicEnabled(bool isOn);
    void SetSoundEnabled(bool isOn);
    void SetButtonControl(bool isOn);
    void SetMusicVolume(float volume);
    void SetSoundVolume(float volume);
    void SetDetailLevel(int level);

    int GetInt(const std::string& key, int fallback) const { return m_ints->GetValue(key, fallback); }
    float GetFloat(const std::string& key, float fallback) const { return m_floats->GetValue(key, fallback); }

private:
    using Ints = DataCollection<std::string, int, StringIntegerConvertor>;
    using Floats = DataCollection<std::string, float, StringFloatConvertor>;

    void SetFlag(const Flag& flag, bool isOn);
    void SetVolume(const char* key, float volume);

    std::unique_ptr<DataStorage> m_storage;
    Ints* m_ints;
    Floats* m_floats;
};

}  // namespace game
