#pragma once

#include <cstdint>
#include <string>

namespace engine {

// Music on one channel, and sound effects. MP3 files through the search paths. Without a sound device, and
// after `end`, everything succeeds silently and ids are given all the same.
class Audio {
public:
    using EffectId = uint32_t;
    static constexpr EffectId NoEffect = 0xFFFFFFFF;

    static Audio& getInstance();

    void preloadMusic(const std::string& file);
    void playMusic(const std::string& file, bool loop);
    void stopMusic();
    void pauseMusic();
    // Only what was paused goes on.
    void resumeMusic();
    // False after a track that ran out.
    bool isMusicPlaying() const;
    void setMusicVolume(float volume);
    float getMusicVolume() const;

    void preloadEffect(const std::string& file);
    void unloadEffect(const std::string& file);
    // Every call starts another copy with an id of its own. Works without a preload.
    EffectId playEffect(const std::string& file, bool loop = false, float pitch = 1, float pan = 0,
                        float gain = 1);
    // Harmless when it has ended.
    void stopEffect(EffectId id);
    void stopAllEffects();
    void pauseAllEffects();
    void resumeAllEffects();
    // One volume for all effects.
    void setEffectsVolume(float volume);
    float getEffectsVolume() const;

    void end();
};

}  // namespace engine
