#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace assets {

constexpr int SampleRate = 44100;
using Samples = std::vector<float>;

// One tone or noise of a sound. Times in seconds, frequencies in hertz; pairs are start and end values.
// Assets/README.md tells the words by which a recipe sets these.
struct Voice {
    enum class Wave { Sine, Triangle, Saw, Square, Noise, String } wave = Wave::Sine;
    using Formants = std::array<double, 4>;
    static constexpr double Open = 20000;  // a low-pass that takes nothing away

    double at = 0, attack = 0.003, hold = 0, time = 0.2, curve = 2, gain = 0.8;
    double decay = 0, sustain = 1;  // after the attack it sinks to this share
    double repeats = 1, interval = 0, repeatGain = 1;

    double frequency[2] = {440, 440};                    // in instruments: multiples of the note
    double bend = 0, bendTime = 1;                       // semitones beside the note at first
    double wobble = 0, wobbleRate = 6, wobbleDelay = 0;  // share of the frequency, times a second
    double tremble = 0, trembleRate = 6;                 // share of the loudness, times a second
    double spread = 0, players = 2;                      // detuned copies, in shares of the frequency
    double fmRatio = 0, fmDepth[2] = {0, 0};             // a sine that shakes the phase; radians
    double damp = 0.25;                                  // how fast a string loses its overtones, up to 0.5

    double low[2] = {Open, Open}, high[2] = {0, 0}, resonance = 0.2;
    double opens = 0;  // octaves by which the low-pass lies lower in silence than at full force
    Formants vowel[2] = {};
    double drive = 0;
};

// How a voice is played. The default is the voice as it is written.
struct Stroke {
    double pitch = 1;  // multiplies the frequencies
    double held = 0;   // seconds until it is let go
    double force = 1;  // opens the low-pass; the loudness is left to the caller
    uint32_t seed = 0;
};

// "saw freq 200 80 time 0.3 low 2000 400 gain 0.6"
Voice parseVoice(const std::string& line);

// The voices together, until the last has ended.
Samples play(const std::vector<Voice>& voices, const Stroke& stroke);

}  // namespace assets
