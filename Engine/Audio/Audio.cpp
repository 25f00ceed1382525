/*
 * Plays one piece of music and many effects at a time through SDL_mixer, and goes on answering
 * sensibly without a sound device. Music is loaded by the calling thread, effects by a reader
 * thread that open() starts and end() joins. playEffect() notes a copy, which starts at once when
 * its file is loaded, or else from readFiles() as soon as it is. Both threads meet in the effect
 * lists under one lock. The clock that advance() moves tells which copies have just begun.
 */
#include "Engine/Audio/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"

namespace engine {

namespace {

constexpr int FirstChannels = 32, MostChannels = 256;
// Marks a copy that has not started, such as one whose file is still being read.
constexpr int NoChannel = -1;
// Equal waves that begin within this time are heard as one, only louder.
constexpr float NewTime = 0.06f;   // Seconds.
constexpr float ShortTime = 0.5f;  // A click is shorter, a roar or a voice is not.

int toMixerVolume(float volume) {
    // NaN would pass through the clamp, and its conversion to int is undefined. Half volume gives
    // 64 of 128.
    return std::isnan(volume) ? 0 : static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME);
}

// The path of a sound; empty, with a log line, when there is none.
std::string findFile(const std::string& file) {
    const std::string path = Files::getInstance().getFullPath(file);
    if (path.empty()) logOnce("Sound %s is missing", file.c_str());
    return path;
}

float getSeconds(const Mix_Chunk& chunk) {
    int frequency = 0, channels = 0;
    Uint16 format = 0;
    Mix_QuerySpec(&frequency, &format, &channels);
    // The chunk has already been converted to the format of the open device, so its bytes divide
    // by the bytes per second: at 44100 Hz, two channels and 16 bits, 88200 bytes last 0.5 s.
    return float(chunk.alen) / float(frequency * channels * SDL_AUDIO_BITSIZE(format) / 8);
}

// Closes the file by itself: the mixer forgets that when the sound is damaged.
Mix_Chunk* readChunk(const std::string& path) {
    SDL_RWops* file = SDL_RWFromFile(path.c_str(), "rb");
    if (!file) return nullptr;
    Mix_Chunk* chunk = Mix_LoadWAV_RW(file, 0);
    SDL_RWclose(file);
    return chunk;
}

}  // namespace

struct Audio::State {
    // One copy of an effect that plays, or that waits for its file.
    struct Copy {
        // Becomes NoEffect when another copy has taken over the channel; the entry is then dead
        // and waits to be erased.
        EffectId id;
        std::string file;
        bool loop;
        float pan, gain;
        int channel;
        double begin;
    };
    struct Effect {
        Mix_Chunk* chunk = nullptr;  // Stays null when the file is missing or damaged.
        // True from the request until the reader has stored its result.
        bool isReading = false;
    };

    bool isOpen = false;
    float musicVolume = 1, effectsVolume = 1;
    EffectId lastId = 0;

    std::map<std::string, Mix_Music*> music;
    bool musicStarted = false, musicPaused = false;

    // Effects are read by a thread of their own, so that none stalls a frame. The lock guards all below.
    std::mutex lock;
    std::condition_variable wake;
    std::thread reader;
    bool isEnding = false;
    std::deque<std::pair<std::string, std::string>> toRead;  // File and path.
    std::map<std::string, Effect> effects;
    std::vector<Copy> copies;
    double time = 0;  // Seconds.

    // A loop never counts as new, so it neither swallows a second copy nor survives
    // stopAllEffects().
    bool isNew(const Copy& copy) const { return !copy.loop && time - copy.begin < NewTime; }
    void request(const std::string& file);
    void readFiles();
    void start(Copy& copy, Mix_Chunk* chunk);
    void applyVolume(const Copy& copy) const {
        Mix_Volume(copy.channel, toMixerVolume(effectsVolume * copy.gain));
    }
    Mix_Music* getMusic(const std::string& file);
};

// With the lock held.
void Audio::State::request(const std::string& file) {
    // An entry without a chunk counts too: a missing or damaged file is not tried again until
    // unloadEffect() removes it.
    if (effects.count(file)) return;
    const std::string path = findFile(file);
    effects[file].isReading = !path.empty();
    if (path.empty()) return;
    toRead.emplace_back(file, path);
    wake.notify_one();
}

void Audio::State::readFiles() {
    std::unique_lock guard(lock);
    for (;;) {
        wake.wait(guard, [this] { return isEnding || !toRead.empty(); });
        if (isEnding) break;
        // Copied, because the entry is popped and the names are needed after the lock has been
        // given up.
        const auto [file, path] = toRead.front();
        toRead.pop_front();
        // The slow part runs without the lock, so that a frame which plays or stops an effect does
        // not wait for the disk.
        guard.unlock();
        Mix_Chunk* chunk = readChunk(path);
        guard.lock();
        if (!chunk) logOnce("Sound %s is damaged", file.c_str());
        // Looked up anew, since the map may have changed while the lock was free.
        const auto effect = effects.find(file);
        // When a file is unloaded and asked for again during the read, two reads are under way:
        // the first result is kept, and the second finds isReading false and is freed.
        if (effect == effects.end() || !effect->second.isReading) {
            Mix_FreeChunk(chunk);  // Unloaded meanwhile.
            continue;
        }
        effect->second = {chunk, false};
        if (chunk) {
            // Every copy that has waited for this file starts now, unless it was stopped and so
            // erased meanwhile.
            for (Copy& copy : copies) {
                if (copy.file == file && copy.channel == NoChannel) start(copy, chunk);
            }
        } else {
            std::erase_if(copies, [&name = file](const Copy& copy) { return copy.file == name; });
        }
    }
    SDL_TLSCleanup();  // What SDL keeps for each thread.
}

// With the lock held.
void Audio::State::start(Copy& copy, Mix_Chunk* chunk) {
    const int loops = copy.loop ? -1 : 0;
    // The first -1 lets the mixer choose a free channel, a loop count of -1 repeats without end.
    int channel = Mix_PlayChannel(-1, chunk, loops);
    if (channel < 0 && Mix_AllocateChannels(-1) < MostChannels) {
        // Called with -1, the function only tells the number of channels. When all are busy, 32
        // become 64, then 128 and at last 256.
        Mix_AllocateChannels(Mix_AllocateChannels(-1) * 2);
        channel = Mix_PlayChannel(-1, chunk, loops);
    }
    if (channel < 0) return;
    // Whatever played there before has ended.
    for (Copy& other : copies) {
        // Only marked and not erased, because the callers hold a reference into the list or are
        // walking it. This copy has no channel yet, so it does not mark itself.
        if (other.channel == channel) other.id = NoEffect;
    }
    copy.channel = channel;
    applyVolume(copy);
    const float pan = std::clamp(copy.pan, -1.0f, 1.0f);
    // Only the side away from the sound gets quieter: a pan of 0 gives 255 and 255, a pan of 0.5
    // gives 127 left and 255 right.
    Mix_SetPanning(channel, static_cast<Uint8>(255 * std::min(1.0f, 1 - pan)),
                   static_cast<Uint8>(255 * std::min(1.0f, 1 + pan)));
}

Mix_Music* Audio::State::getMusic(const std::string& file) {
    const auto found = music.find(file);
    if (found != music.end()) return found->second;
    const std::string path = findFile(file);
    // The search comes first, so that a missing file is logged even without a sound device.
    if (path.empty() || !isOpen) return nullptr;
    Mix_Music* track = Mix_LoadMUS(path.c_str());
    if (!track) logOnce("Sound %s is damaged", file.c_str());
    // A damaged track is stored as null, so later calls do not load it again.
    return music[file] = track;
}

Audio& Audio::getInstance() {
    static auto* audio = new Audio();  // The game ends the sound in a static destructor.
    return *audio;
}

Audio::Audio() : m_state(std::make_unique<State>()) {}
Audio::~Audio() = default;

void Audio::open() {
    State& state = *m_state;
    if (state.isOpen) return;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
        log("No sound: %s", SDL_GetError());
        return;
    }
    if (Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) != 0) {
        log("No sound: %s", Mix_GetError());
        // Gives back the subsystem started above, so that a later open() can begin afresh.
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return;
    }
    Mix_AllocateChannels(FirstChannels);
    state.isOpen = true;
    // An earlier end() has left this true, and the new thread would stop at once.
    state.isEnding = false;
    state.reader = std::thread([&state] { state.readFiles(); });
    // The volume may have been set before there was a mixer to take it.
    setMusicVolume(state.musicVolume);
}

void Audio::end() {
    State& state = *m_state;
    if (!state.isOpen) return;
    {
        const std::lock_guard guard(state.lock);
        state.isEnding = true;
        state.wake.notify_one();
    }
    // The lock must be free by now, because the reader needs it to wake up and see isEnding. Once
    // it is joined, the lists below belong to this thread alone.
    state.reader.join();
    Mix_HaltChannel(-1);
    Mix_HaltMusic();
    // Tracks and chunks are freed while the mixer is still open, after everything has been halted.
    // The volumes are kept for another open().
    for (const auto& [file, track] : state.music) Mix_FreeMusic(track);
    for (const auto& [file, effect] : state.effects) Mix_FreeChunk(effect.chunk);
    state.music.clear();
    state.effects.clear();
    state.toRead.clear();
    state.copies.clear();
    state.musicStarted = state.musicPaused = false;
    state.isOpen = false;
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

// --- Music ---

void Audio::preloadMusic(const std::string& file) {
    m_state->getMusic(file);
}

void Audio::playMusic(const std::string& file, bool loop) {
    stopMusic();
    Mix_Music* track = m_state->getMusic(file);
    if (m_state->isOpen) {
        // A track that is missing or cannot be played leaves the music marked as not started.
        m_state->musicStarted = track && Mix_PlayMusic(track, loop ? -1 : 0) == 0;
    } else {
        m_state->musicStarted = loop;  // Unheard, a single pass is over at once.
    }
}

void Audio::stopMusic() {
    if (m_state->isOpen) Mix_HaltMusic();
    m_state->musicStarted = m_state->musicPaused = false;
}

void Audio::pauseMusic() {
    // Music that has ended, or is paused already, is not marked again.
    if (!isMusicPlaying()) return;
    if (m_state->isOpen) Mix_PauseMusic();
    m_state->musicPaused = true;
}

void Audio::resumeMusic() {
    if (!m_state->musicPaused) return;
    if (m_state->isOpen) Mix_ResumeMusic();
    m_state->musicPaused = false;
}

bool Audio::isMusicPlaying() const {
    // The mixer also counts paused music as playing, hence the flag of our own. Without a device
    // the flags alone decide.
    return m_state->musicStarted && !m_state->musicPaused && (!m_state->isOpen || Mix_PlayingMusic());
}

void Audio::setMusicVolume(float volume) {
    m_state->musicVolume = volume;
    if (m_state->isOpen) Mix_VolumeMusic(toMixerVolume(volume));
}

float Audio::getMusicVolume() const {
    return m_state->musicVolume;
}

// --- Effects ---

void Audio::preloadEffect(const std::string& file) {
    const std::lock_guard guard(m_state->lock);
    if (m_state->isOpen) {
        m_state->request(file);
    } else {
        // Without a device nothing is loaded, but a missing file still gets its log line.
        findFile(file);
    }
}

void Audio::unloadEffect(const std::string& file) {
    const std::lock_guard guard(m_state->lock);
    const auto found = m_state->effects.find(file);
    if (found == m_state->effects.end()) return;
    Mix_FreeChunk(found->second.chunk);  // Stops the copies that play it.
    // A read that is under way finds no entry when it ends and frees its chunk itself.
    m_state->effects.erase(found);
    std::erase_if(m_state->toRead, [&file](const auto& entry) { return entry.first == file; });
    std::erase_if(m_state->copies, [&file](const State::Copy& copy) { return copy.file == file; });
}

Audio::EffectId Audio::playEffect(const std::string& file, bool loop, float, float pan, float gain) {
    State& state = *m_state;
    const std::lock_guard guard(state.lock);
    // When the counter comes round to NoEffect, that value is left out, as it stands for no
    // effect.
    if (++state.lastId == NoEffect) state.lastId = 1;
    if (!state.isOpen) {
        findFile(file);
        return state.lastId;
    }
    // Copies that have ended are cleared here, before the search below could take them for new
    // ones.
    std::erase_if(state.copies, [](const State::Copy& copy) {
        return copy.id == NoEffect || (copy.channel != NoChannel && !Mix_Playing(copy.channel));
    });
    const auto isNewCopy = [&](const State::Copy& copy) { return copy.file == file && state.isNew(copy); };
    // With a copy begun 0.03 s ago no second one starts; after 0.1 s it does. The id returned then
    // belongs to no copy, so stopping it does nothing.
    if (!loop && std::ranges::any_of(state.copies, isNewCopy)) return state.lastId;
    state.request(file);
    const State::Effect& effect = state.effects[file];
    // With neither a chunk nor a read under way the file is missing or damaged, and no copy is
    // noted.
    if (effect.chunk || effect.isReading)
        state.copies.push_back({state.lastId, file, loop, pan, gain, NoChannel, state.time});
    if (effect.chunk) state.start(state.copies.back(), effect.chunk);
    return state.lastId;
}

void Audio::stopEffect(EffectId id) {
    // Dead copies carry this id along with a channel that now plays something else, which would be
    // halted.
    if (id == NoEffect) return;
    const std::lock_guard guard(m_state->lock);
    for (const State::Copy& copy : m_state->copies) {
        if (copy.id == id && copy.channel != NoChannel) Mix_HaltChannel(copy.channel);
    }
    // A copy still waiting for its file is stopped by this alone: the reader no longer finds it.
    std::erase_if(m_state->copies, [id](const State::Copy& copy) { return copy.id == id; });
}

void Audio::stopAllEffects() {
    const std::lock_guard guard(m_state->lock);
    std::erase_if(m_state->copies, [&state = *m_state](const State::Copy& copy) {
        // A dead copy must not halt its channel, which belongs to another, and a waiting one has
        // none to halt.
        if (copy.id == NoEffect || copy.channel == NoChannel) return true;
        // A short sound that has just begun plays on: one of 0.2 s begun 0.03 s ago stays, one of
        // 0.8 s is halted.
        if (state.isNew(copy) && getSeconds(*Mix_GetChunk(copy.channel)) < ShortTime) return false;
        Mix_HaltChannel(copy.channel);
        return true;
    });
}

std::vector<std::string> Audio::getLoopingEffects() const {
    const std::lock_guard guard(m_state->lock);
    std::vector<std::string> files;
    for (const State::Copy& copy : m_state->copies)
        if (copy.loop && copy.id != NoEffect) files.push_back(copy.file);
    return files;
}

void Audio::setEffectsVolume(float volume) {
    const std::lock_guard guard(m_state->lock);
    m_state->effectsVolume = volume;
    for (const State::Copy& copy : m_state->copies) {
        // A copy without a channel gets the new volume when start() plays it.
        if (copy.channel != NoChannel) m_state->applyVolume(copy);
    }
}

float Audio::getEffectsVolume() const {
    return m_state->effectsVolume;
}

void Audio::advance(float seconds) {
    const std::lock_guard guard(m_state->lock);
    // The clock stands still between two frames, so equal effects played in one frame are 0 s
    // apart and count as one.
    m_state->time += seconds;
}

}  // namespace engine
