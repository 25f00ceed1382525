#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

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
    // Every call starts another copy with an id of its own, but for an effect that began in the last 60 ms:
    // that is heard once, unless it loops. Works without a preload: the copy then starts as soon as the file
    // is read. The pitch is 1 everywhere in the game; others are not heard.
    EffectId playEffect(const std::string& file, bool loop = false, float pitch = 1, float pan = 0,
                        float gain = 1);
    // Harmless when it has ended.
    void stopEffect(EffectId id);
    // A short one that began in the last 60 ms plays to its end: the click of the button that stops the rest.
    void stopAllEffects();
    // The files of the copies that would play for ever.
    std::vector<std::string> getLoopingEffects() const;
    // One volume for all effects.
    void setEffectsVolume(float volume);
    float getEffectsVolume() const;

    // For the host: until it has opened the sound device, and after the end, all is silent.
    void open();
    void end();
    // For the director: so much time has passed.
    void advance(float seconds);

private:
    Audio();
    ~Audio();
    struct State;
    std::unique_ptr<State> m_state;
};

}  // namespace engine
