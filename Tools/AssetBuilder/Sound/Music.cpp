#include "Tools/AssetBuilder/Sound/Music.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <tuple>

#include "Tools/AssetBuilder/Jobs.h"

namespace assets {

namespace {

constexpr double Legato = 0.92;  // the share of its length for which a note is held
// Nobody plays like a clock: seconds by which a note may come late, and the share by which its force varies.
constexpr double Lateness = 0.007, Unevenness = 0.12;

// Plays each note only a few times and then uses those takes again: music repeats itself.
class Player {
public:
    Player(const Instrument& instrument, uint32_t seed) : m_instrument(instrument), m_seed(seed) {}

    const Samples& take(const Note& note, uint32_t number) {
        const double pitch = note.pitch ? 440 * std::exp2((*note.pitch - 69) / 12.0) : 1;
        const double held = m_instrument.rings ? 0 : std::round(note.length * Legato * 200) / 200;
        const double force = std::round(note.force * 8) / 8;
        Samples& samples = m_takes[{pitch, held, force, number}];
        if (samples.empty())
            samples =
                play(m_instrument.voices, {pitch, held, force, m_seed + 1009 * uint32_t(m_takes.size())});
        return samples;
    }

private:
    const Instrument& m_instrument;
    uint32_t m_seed;
    std::map<std::tuple<double, double, double, uint32_t>, Samples> m_takes;
};

// One channel, or two for a wide instrument.
Channels record(const std::string& name, const Instrument& instrument, size_t size) {
    Channels track(instrument.wide ? 2 : 1, Samples(size));
    Player player(instrument, uint32_t(hashOf(name)));
    std::mt19937 random(uint32_t(hashOf(name)));
    const auto chance = [&] { return double(random()) / double(random.max()); };
    for (const Note& note : instrument.notes) {
        const uint32_t take = uint32_t(random());
        const float gain = float(std::pow(note.force, 0.85) * (1 - Unevenness * chance()));
        for (uint32_t side = 0; side < track.size(); ++side)
            addToRing(track[side], player.take(note, (take + side) % 2),
                      size_t((note.start + Lateness * chance()) * SampleRate), gain);
    }
    return track;
}

}  // namespace

Channels renderMusic(const Score& score) {
    const size_t size = size_t(score.length * SampleRate);
    Channels mix(2, Samples(size));
    Samples toRoom(size), toEcho(size);
    for (const auto& [name, instrument] : score.instruments) {
        const Channels track = record(name, instrument, size);
        const float gain = gainOf(MusicLoudness + instrument.level - loudnessOf(track));
        const float left = float(std::sqrt(1 - instrument.pan)), right = float(std::sqrt(1 + instrument.pan));
        const float room = float(instrument.room), echo = float(instrument.echo);
        for (size_t i = 0; i < size; ++i) {
            const float first = track.front()[i] * gain, second = track.back()[i] * gain;
            mix[0][i] += first * left;
            mix[1][i] += second * right;
            toRoom[i] += (first + second) / 2 * room;
            toEcho[i] += (first + second) / 2 * echo;
        }
    }
    if (score.echo > 0) addEchoes(mix, toEcho, score.echo);
    addRoom(mix, toRoom, score.hall, 1, true);
    amplify(mix, gainOf(MusicLoudness - loudnessOf(mix)));
    limit(mix, MusicPeak);
    return mix;
}

}  // namespace assets
