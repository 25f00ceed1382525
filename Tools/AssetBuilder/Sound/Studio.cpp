/*
 * Places, reverberates, measures, limits and encodes sounds that are already played. The measuring
 * functions change nothing: a caller turns the distance to the wanted loudness into a factor with
 * gainOf, applies it with amplify and limits last, since the peak is absolute. Delay, Room and
 * Biquad remember what went through them, so each signal needs objects of its own. For a ring they
 * are run in with its end or a whole round, so that the beginning hears what came before it.
 */
#include "Tools/AssetBuilder/Sound/Studio.h"

#include <lame/lame.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>
#include <numeric>
#include <stdexcept>

#include "Tools/AssetBuilder/List.h"

namespace assets {

namespace {

// Added to what feeds back: numbers that die away altogether become very slow to reckon with.
constexpr float Hum = 1e-15f;

// Gives back each value as many feeds later as the line is long. Read out() before feed(), which
// overwrites that place and moves on.
class Delay {
public:
    explicit Delay(size_t samples) : m_line(samples) {}

    float out() const { return m_line[m_at]; }
    void feed(float value) {
        m_line[m_at] = value;
        if (++m_at == m_line.size()) m_at = 0;
    }
    // Smears a click without colouring it.
    float diffuse(float value) {
        // A single 1 comes out as -0.6 at once, then as 0.64 and 0.384, one length of the line
        // apart. The same 0.6 forwards and backwards keeps all frequencies equally strong.
        const float late = out(), fed = value + 0.6f * late;
        feed(fed);
        return late - 0.6f * fed;
    }

private:
    Samples m_line;
    size_t m_at = 0;
};

// Eight walls, each of which throws the sound at all the others.
class Room {
public:
    explicit Room(double seconds) {
        // From 1.5 seconds on the room has its full size; below 0.45 it shrinks no further.
        const double size = std::clamp(seconds / 1.5, 0.3, 1.0);
        for (const double distance : {1153, 1399, 1657, 1931, 2213, 2539, 2851, 3203}) {
            // The loss on one way along this wall, such that the sound has fallen to a thousandth,
            // or by 60 dB, after the given seconds. The index is right because the wall is added
            // afterwards.
            m_keep[m_walls.size()] = float(std::pow(0.001, distance * size / SampleRate / seconds));
            m_walls.emplace_back(size_t(distance * size));
        }
        m_scale =
            std::sqrt((1 - m_keep[3] * m_keep[3]) / Walls);  // A long room is no louder than a short one.
    }

    std::array<float, 2> answer(float value) {
        // Follows the slow part of the sound, which is then taken away, so that the depths do not
        // boom in the room.
        m_rumble += 0.025f * (value + Hum - m_rumble);
        value += Hum - m_rumble;
        for (Delay& diffuser : m_diffusers) value = diffuser.diffuse(value);
        std::array<float, 2> sides = {};
        float sum = 0;
        for (size_t i = 0; i < Walls; ++i) {
            const float out = m_walls[i].out();
            // The two sides add up the same walls with different signs, which makes the room sound
            // wide.
            sides[0] += i & 1 ? out : -out;
            sides[1] += i & 2 ? out : -out;
            // Heights lose more than depths on every round, as they do between real walls.
            m_dull[i] += 0.7f * (out * m_keep[i] - m_dull[i]);
            sum += m_dull[i];
        }
        // A loop of its own, since every wall must be read before one is fed. Taking a quarter of
        // the sum from each neither adds nor loses energy, so the fading is left to m_keep and
        // m_dull.
        for (size_t i = 0; i < Walls; ++i)
            m_walls[i].feed(m_dull[(i + 3) % Walls] - sum * 2 / Walls + (i & 4 ? value : -value) + Hum);
        return {sides[0] * m_scale, sides[1] * m_scale};
    }

private:
    static constexpr size_t Walls = 8;
    std::array<Delay, 3> m_diffusers = {Delay(113), Delay(241), Delay(379)};
    std::vector<Delay> m_walls;
    std::array<float, Walls> m_keep = {}, m_dull = {};
    float m_scale = 1, m_rumble = 0;
};

// A filter of second order, scaled so that a0 is 1. Its numbers hold for one sample rate.
struct Biquad {
    double b0, b1, b2, a1, a2;
    double first = 0, second = 0;

    double next(double value) {
        const double out = b0 * value + first;
        first = b1 * value - a1 * out + second;
        second = b2 * value - a2 * out + Hum;
        return out;
    }
};

// The power, weighted as the ear does (ITU-R BS.1770), in windows of so many fortieths of a second.
std::vector<double> powersOf(const Channels& channels, size_t window) {
    constexpr size_t Block = SampleRate / 40;
    // The added blocks stay silent, so that even a sound shorter than the window gives a value.
    std::vector<double> powers(channels[0].size() / Block + window);
    for (const Samples& samples : channels) {
        // New for each channel: the first lifts the heights, the second cuts the depths.
        Biquad head{1.53084123, -2.65098000, 1.16907908, -1.66365511, 0.71259543};
        Biquad bass{1, -2, 1, -1.98916967, 0.98919904};
        for (size_t i = 0; i < samples.size(); ++i)
            powers[i / Block] += std::pow(bass.next(head.next(samples[i])), 2);
    }
    // Can be done in place, as a sum reads just its own block and later ones. The 2 counts a
    // single channel twice, for it is heard from both speakers.
    for (auto block = powers.begin(); block + window <= powers.end(); ++block)
        *block = std::accumulate(block, block + window, 0.0) * 2 / double(channels.size() * window * Block);
    powers.resize(powers.size() - window + 1);
    return powers;
}

// The small addend keeps the logarithm of silence finite, at about -120.7.
double toLoudness(double power) {
    return 10 * std::log10(power + 1e-12) - 0.691;
}

double meanAbove(const std::vector<double>& powers, double floor) {
    double sum = 0, count = 0;
    for (const double power : powers)
        if (power > floor) sum += power, ++count;
    return count > 0 ? sum / count : 0;
}

}  // namespace

// The ring must not be empty. A sound longer than the ring runs round it and adds to itself.
void addToRing(Samples& ring, const Samples& sound, size_t start, float gain) {
    size_t at = start % ring.size();
    for (const float value : sound) {
        ring[at] += value * gain;
        if (++at == ring.size()) at = 0;
    }
}

void addRoom(Channels& target, const Samples& source, double seconds, double share, bool ring) {
    if (share <= 0 || seconds <= 0) return;
    Room room(seconds);
    // The answers to this stretch are thrown away: it fills the room with what still sounds from
    // the end of the ring.
    const size_t tail = ring ? std::min(source.size(), size_t(2 * seconds * SampleRate)) : 0;
    for (size_t i = source.size() - tail; i < source.size(); ++i) room.answer(source[i]);
    for (size_t i = 0; i < source.size(); ++i) {
        const auto sides = room.answer(source[i]);
        for (size_t side = 0; side < target.size(); ++side) target[side][i] += sides[side] * float(share);
    }
}

void addEchoes(Channels& target, const Samples& source, double seconds) {
    // Gains of 1, 0.5, 0.25 and 0.125. With 0.75 seconds they start at 0.75, 1.5, 2.25 and 3.
    for (size_t i = 0; i < 4; ++i)
        addToRing(target[i % target.size()], source, size_t(double(i + 1) * seconds * SampleRate),
                  float(std::pow(0.5, i)));
}

void trimBand(Samples& samples, bool ring) {
    Biquad above90{0.99097389, -1.98194779, 0.99097389, -1.98186631, 0.98202926};
    Biquad below11k{0.29289322, 0.58578644, 0.29289322, 0, 0.17157288};
    // One round unheard brings the filters into the state in which the end leaves them.
    if (ring)
        for (const float value : samples) below11k.next(above90.next(value));
    for (float& value : samples) value = float(below11k.next(above90.next(value)));
}

double loudnessOf(const Channels& channels) {
    const std::vector<double> powers = powersOf(channels, 16);
    // Two gates: near silence, below about -70 LUFS, is dropped first, then what lies more than 10
    // dB under the mean of the rest.
    return toLoudness(meanAbove(powers, meanAbove(powers, 1e-7) / 10));
}

double loudestMomentOf(const Channels& channels) {
    return toLoudness(std::ranges::max(powersOf(channels, 8)));
}

float gainOf(double decibels) {
    return float(std::pow(10, decibels / 20));
}

void amplify(Channels& channels, float gain) {
    for (Samples& samples : channels)
        for (float& value : samples) value *= gain;
}

void limit(Channels& channels, double peak) {
    // The gain may change by this much from sample to sample: down within 3 ms, up again within 150.
    constexpr float Fall = 1 / (0.003f * SampleRate), Rise = 1 / (0.15f * SampleRate);
    // One gain for all channels, or the sound would lean to one side at a peak.
    Samples gains(channels[0].size(), 1);
    for (const Samples& samples : channels)
        for (size_t i = 0; i < gains.size(); ++i)
            if (std::abs(samples[i]) * gains[i] > peak) gains[i] = float(peak) / std::abs(samples[i]);
    const auto smooth = [](auto begin, auto end, float step) {
        float last = 1;
        for (int round = 0; round < 2; ++round)  // The second carries it over the seam.
            for (auto gain = begin; gain != end; ++gain) last = *gain = std::min(*gain, last + step);
    };
    // Run backwards, the gain falls before the peak arrives. Smoothing can only lower gains, so
    // the peak still holds. A sample at twice the peak needs 0.5: the fall starts 1.5 ms ahead and
    // the rise takes 75.
    smooth(gains.rbegin(), gains.rend(), Fall);
    smooth(gains.begin(), gains.end(), Rise);
    for (Samples& samples : channels)
        for (size_t i = 0; i < gains.size(); ++i) samples[i] *= gains[i];
}

void writeMp3(const std::string& path, const Channels& channels, int kilobits) {
    const std::unique_ptr<lame_global_flags, int (*)(lame_global_flags*)> lame(lame_init(), lame_close);
    lame_set_in_samplerate(lame.get(), SampleRate);
    lame_set_num_channels(lame.get(), int(channels.size()));
    lame_set_mode(lame.get(), channels.size() == 1 ? MONO : JOINT_STEREO);
    lame_set_brate(lame.get(), kilobits);
    lame_set_quality(lame.get(), 7);
    lame_set_bWriteVbrTag(lame.get(), 1);
    if (lame_init_params(lame.get()) < 0) throw std::runtime_error("no MP3 encoder");

    // With a single channel both are the same samples.
    const Samples &left = channels.front(), &right = channels.back();
    // The bound that LAME names for its output, a quarter more than the samples, with ample space
    // for the flush.
    std::string bytes(left.size() * 5 / 4 + 20000, '\0');
    auto* out = reinterpret_cast<unsigned char*>(bytes.data());
    int used = lame_encode_buffer_ieee_float(lame.get(), left.data(), right.data(), int(left.size()), out,
                                             int(bytes.size()));
    if (used >= 0) used += lame_encode_flush(lame.get(), out + used, int(bytes.size()) - used);
    if (used < 0) throw std::runtime_error("cannot encode " + path);
    // The tag in the first frame names the exact length.
    lame_get_lametag_frame(lame.get(), out, bytes.size());
    bytes.resize(size_t(used));
    writeFile(path, bytes);
}

}  // namespace assets
