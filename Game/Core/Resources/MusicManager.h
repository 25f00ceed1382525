#pragma once

#include "Game/Core/Resources/ResourceManager.h"

namespace game {

// Plays the tracks of one group in turn. Names are file names without ".mp3".
// Groups: 1 menu, 2 level, 3 intro.
class MusicManager : public ResourceManager {
public:
    // Takes switch and volume from the settings.
    void init();
    // Ends the audio engine. Called once, before the engine closes.
    void ShutDown();

    // Plays the next track of the group: looped without a pause, else once, and the next one after that many
    // seconds. Makes the group current also while music is off. An empty group changes nothing.
    void PlayMusic(int group, float pauseBetweenTracks);
    // The group that was played last; -1 before the first.
    int GetCurrentGroup() const { return m_currentGroup; }
    // Starts the next track when a pause is over.
    void Update(float dt);
    void StopMusic();
    void PauseMusic();
    void ResumeMusic();

    // On: plays the next track of the current group.
    void EnableMusic(bool on);
    // 0 to 1; saved at once.
    void SetVolume(float volume);
    float GetVolume() const;
    // Applies the saved switch and volume.
    void UpdateSettings();

    std::string TransformName(const std::string& name) const;

    static MusicManager m_instance;

protected:
    std::unique_ptr<Group> CreateGroup() override;
    void OnAddResource(int group, const std::string& name) override;

private:
    struct MusicGroup : Group {
        int playIndex = 0;
    };

    bool m_paused = false;
    int m_currentGroup = -1;
    float m_pauseBetweenTracks = 0;
    float m_pauseTimer = 0;
};

}  // namespace game
