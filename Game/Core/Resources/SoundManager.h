#pragma once

#include <cstdint>

#include "Game/Core/Resources/ResourceManager.h"

namespace game {

// Plays sound effects. Names are file names without ".mp3".
//
// An owner (any number) does not start the same effect twice, and can stop it later: such effects are
// tracked, those played once for half a second, looped ones until they are stopped. Groups: 1 menu, 2 level.
class SoundManager : public ResourceManager {
public:
    static constexpr uint32_t NoSound = 0xFFFFFFFF;

    static SoundManager* GetInstance();

    // Takes switch and volume from the settings.
    void init();
    // Forgets all groups without touching the audio engine. Called once, before the engine closes.
    void ShutDown();

    // Once, untracked. NoSound while effects are off.
    uint32_t Play(const std::string& name);
    // Tracked: the id of the effect that already plays, or of a new one.
    uint32_t Play(int owner, const std::string& name, bool loop);
    void Stop(int owner, const std::string& name);
    void StopAllSounds();
    // Forgets the tracked effects without stopping them.
    void Reset();
    // Once per frame while the run is not paused.
    void Update(float dt);

    void EnableSound(bool on);
    // 0 to 1; saved at once.
    void SetVolume(float volume);
    float GetVolume() const;
    // Applies the saved switch and volume.
    void UpdateSettings();

    std::string TransformName(const std::string& name) const;

protected:
    void OnAddResource(int group, const std::string& name) override;
    void OnRemoveResource(int group, const std::string& name) override;

private:
    struct TrackedSound {
        uint32_t id;
        float lifetime;  // seconds; 0: until it is stopped
        float age = 0;
    };

    std::map<int, std::map<std::string, TrackedSound>> m_tracked;
    bool m_enabled = true;
};

}  // namespace game
