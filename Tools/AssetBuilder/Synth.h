#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace assets {

constexpr int SampleRate = 44100;
using Samples = std::vector<float>;

// One tone or noise of a sound. Times in seconds, frequencies in hertz; pairs are start and end values.
struct Voice {
    enum class Wave { Sine, Triangle, Saw, Square, Noise } wave = Wave::Sine;
    double at = 0, time = 0.2, attack = 0.003, hold = 0, curve = 2, gain = 0.8;
    double frequency[2] = {440, 440};  // in instruments: multiples of the note
    double low[2] = {20000, 20000}, high[2] = {0, 0}, resonance = 0.2;
    double wobble = 0, wobbleRate = 6;  // share of the frequency, times a second
    double drive = 0, spread = 0;       // distortion; a second voice beside it, in shares of the frequency
};

// "saw freq 200 80 time 0.3 low 2000 400 gain 0.6"
Voice parseVoice(const std::string& line);

// Adds the voice to the samples from the given second on. With a ring the sound runs on past the end at
// the beginning, so that a loop has no seam. `note` multiplies the frequencies, `length` replaces the time
// that the voice is held.
void addVoice(Samples& samples, const Voice& voice, double start, uint32_t seed, double note = 1,
              double length = 0, double gain = 1, bool ring = false);

// A small room: echoes that fade over the given seconds.
void addRoom(Samples& samples, double seconds, double share, bool ring);

// Sets the loudest moment to the level and rounds off what is above.
void level(Samples& samples, double peak);

// All channels are equally long. The file tells its exact length, so that a player can loop without a gap.
void writeMp3(const std::string& path, const std::vector<Samples>& channels, int kilobits);

}  // namespace assets
