/*
 * Makes sound from lines of text and writes it as MP3. parseVoice turns a line into a Voice, and
 * addVoice computes that voice sample by sample and adds it to a buffer, so that repeated calls
 * mix. addRoom and level then change the finished mix in place, and writeMp3 encodes one or two
 * such buffers. With ring set, the buffer counts as a circle, and what runs past its end sounds on
 * at its beginning.
 */
#include "Tools/AssetBuilder/Synth.h"

#include <lame/lame.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <sstream>
#include <stdexcept>

#include "Tools/AssetBuilder/List.h"

namespace assets {

Voice parseVoice(const std::string& line) {
    // Here any sign cuts the line, as a voice names no notes.
    std::istringstream stream(line.substr(0, line.find('#')));
    std::vector<std::string> words;
    for (std::string word; stream >> word;) words.push_back(word);
    static const std::map<std::string, Voice::Wave> waves = {{"sine", Voice::Wave::Sine},
                                                             {"triangle", Voice::Wave::Triangle},
                                                             {"saw", Voice::Wave::Saw},
                                                             {"square", Voice::Wave::Square},
                                                             {"noise", Voice::Wave::Noise}};
    Voice voice;
    const auto wave = waves.find(words.at(0));
    if (wave == waves.end()) throw std::runtime_error("no wave \"" + words[0] + "\"");
    voice.wave = wave->second;
    size_t i = 1;
    // Only the first character is looked at, which is enough to tell a value from the next word.
    // It lets a second value be left out: "low 2000 400" slides, "low 2000" stays.
    const auto isNumber = [&] {
        return i < words.size() && (std::isdigit(static_cast<unsigned char>(words[i][0])) ||
                                    words[i][0] == '.' || words[i][0] == '-');
    };
    const auto number = [&] {
        if (!isNumber()) throw std::runtime_error("a number is missing in \"" + line + "\"");
        return std::stod(words[i++]);
    };
    const auto pair = [&](double(&values)[2]) {
        values[0] = number();
        values[1] = isNumber() ? number() : values[0];
    };
    // The words may come in any order; a repeated one overwrites the earlier value.
    while (i < words.size()) {
        const std::string word = words[i++];
        if (word == "freq")
            pair(voice.frequency);
        else if (word == "low")
            pair(voice.low);
        else if (word == "high")
            pair(voice.high);
        else if (word == "at")
            voice.at = number();
        else if (word == "time")
            voice.time = number();
        else if (word == "attack")
            voice.attack = number();
        else if (word == "hold")
            voice.hold = number();
        else if (word == "curve")
            voice.curve = number();
        else if (word == "gain")
            voice.gain = number();
        else if (word == "resonance")
            voice.resonance = number();
        else if (word == "drive")
            voice.drive = number();
        else if (word == "spread")
            voice.spread = number();
        else if (word == "wobble") {
            voice.wobble = number();
            if (isNumber()) voice.wobbleRate = number();
        } else
            throw std::runtime_error("unknown word \"" + word + "\"");
    }
    return voice;
}

namespace {

// The phase counts in whole waves, and only its fraction matters. Noise ignores it and moves the
// caller's random state on with each call.
double waveAt(Voice::Wave wave, double phase, uint32_t& random) {
    phase -= std::floor(phase);
    switch (wave) {
        case Voice::Wave::Sine:
            return std::sin(2 * M_PI * phase);
        case Voice::Wave::Triangle:
            return 4 * std::abs(phase - 0.5) - 1;
        case Voice::Wave::Saw:
            return 2 * phase - 1;
        case Voice::Wave::Square:
            // Below 1, because a square wave sounds louder than the others at the same height.
            return phase < 0.5 ? 0.7 : -0.7;
        case Voice::Wave::Noise:
            break;
    }
    // The state must not be 0, since shifts and exclusive ors would leave it there. Dividing by 2
    // to the 31st brings the 32 bits into the range from -1 to 1.
    random ^= random << 13;
    random ^= random >> 17;
    random ^= random << 5;
    return random / 2147483648.0 - 1;
}

// Slides evenly for the ear.
double slide(const double (&values)[2], double t) {
    // Equal ratios in equal times: halfway from 200 to 800 is 400, not 500. A ratio needs two
    // positive ends, so anything else goes in a straight line.
    if (values[0] <= 0 || values[1] <= 0) return values[0] + (values[1] - values[0]) * t;
    return values[0] * std::pow(values[1] / values[0], t);
}

}  // namespace

void addVoice(Samples& samples, const Voice& v, double start, uint32_t seed, double note, double length,
              double gain, bool ring) {
    // A length stretches the hold so that attack and hold together fill the note, but never
    // shortens it: 0.5 seconds with an attack of 0.1 hold for 0.4, and the fade follows after
    // that. A length of 0 keeps the written hold.
    const double hold = length > 0 ? std::max(v.hold, length - v.attack) : v.hold,
                 total = v.attack + hold + v.time;
    const int begin = int((start + v.at) * SampleRate), count = int(total * SampleRate),
              size = int(samples.size());
    // The multiplication moves neighbouring seeds far apart, so that counted seeds do not start
    // with similar noise.
    uint32_t random = seed * 2654435761u + 1013904223u;
    // The second copy starts at another point of the wave, so the two do not begin as one.
    double phase = 0, second = 0.37, band = 0, low = 0, highState = 0;
    for (int i = 0; i < count; ++i) {
        int at = begin + i;
        if (at >= size) {
            if (!ring) break;
            at %= size;
        }
        // The share covers the whole voice with attack and fade, so slides stretch along with a
        // held note.
        const double t = i / double(SampleRate), share = t / total;
        double envelope = 1;
        // An attack of 0 skips this branch and so never divides by 0. With a curve of 2, half the
        // fade leaves a quarter of the loudness.
        if (t < v.attack)
            envelope = t / v.attack;
        else if (t > v.attack + hold)
            envelope = std::pow(std::max(0.0, 1 - (t - v.attack - hold) / v.time), v.curve);
        double frequency = slide(v.frequency, share) * note;
        if (v.wobble > 0) frequency *= 1 + v.wobble * std::sin(2 * M_PI * v.wobbleRate * t);
        double value = waveAt(v.wave, phase, random);
        // Adding up the phase, rather than computing it from t, keeps the wave unbroken while the
        // frequency changes.
        phase += frequency / SampleRate;
        if (v.spread > 0) {
            value = (value + waveAt(v.wave, second, random)) * 0.6;
            second += frequency * (1 + v.spread) / SampleRate;
        }
        if (v.low[0] < 20000 || v.low[1] < 20000) {
            // A state-variable filter: follows a moving cut-off without clicks.
            const double f = 2 *
                             std::sin(M_PI * std::min(slide(v.low, share), SampleRate / 6.5) / SampleRate),
                         damp = 2 * (1 - std::min(v.resonance, 0.95));
            // Two half steps a sample keep the filter steady. For the same reason the cut-off is
            // held to SampleRate / 6.5, about 6785 Hz, and the resonance to 0.95, which leaves a
            // damp of at least 0.1.
            for (int k = 0; k < 2; ++k) {
                low += f * 0.5 * band;
                band += f * 0.5 * (value - low - damp * band);
            }
            value = low;
        }
        if (v.high[0] > 0 || v.high[1] > 0) {
            const double a = 1 - std::exp(-2 * M_PI * slide(v.high, share) / SampleRate);
            // The state follows the slow part of the sound; taking it away leaves what lies above
            // the cut-off.
            highState += a * (value - highState);
            value -= highState;
        }
        if (v.drive > 0) value = std::tanh(value * (1 + v.drive * 6));
        // The envelope comes after the drive, so a fading voice keeps its distortion and only gets
        // quieter.
        samples[at] += float(value * envelope * v.gain * gain);
    }
}

// Four delay lines of different lengths run side by side, each feeding its output back into
// itself. They all read the dry samples, so the echoes are gathered apart and added only at the
// end.
void addRoom(Samples& samples, double seconds, double share, bool ring) {
    if (share <= 0 || samples.empty()) return;
    Samples wet(samples.size());
    // In a ring the first round only fills the echoes; the second is kept.
    for (const double delay : {0.0297, 0.0371, 0.0411, 0.0437}) {
        const size_t length = size_t(delay * SampleRate);
        // After the given seconds an echo has sunk to a thousandth. For 1.6 seconds and a delay of
        // 0.0297, each pass keeps about 0.88.
        const float keep = float(std::pow(0.001, delay / seconds));
        Samples line(length);
        float soft = 0;
        size_t at = 0;
        for (int round = ring ? 0 : 1; round < 2; ++round)
            for (size_t i = 0; i < samples.size(); ++i) {
                const float out = line[at];
                // Averaging with earlier output takes off some treble on every pass, so late
                // echoes are duller.
                soft += (out - soft) * 0.5f;
                line[at] = samples[i] + soft * keep;
                at = (at + 1) % length;
                if (round == 1) wet[i] += out * 0.25f;
            }
    }
    for (size_t i = 0; i < samples.size(); ++i) samples[i] += wet[i] * float(share);
}

void level(Samples& samples, double peak) {
    // Single spikes must not keep the rest quiet: the loudness of the loudest hundredth counts.
    Samples sorted(samples);
    for (float& s : sorted) s = std::abs(s);
    // About one sample in 200 lies above this rank; of 1000 samples, four do. For anything but an
    // empty buffer it stays below the size.
    const size_t rank = sorted.size() * 995 / 1000;
    if (sorted.empty()) return;
    std::nth_element(sorted.begin(), sorted.begin() + rank, sorted.end());
    // The sample at that rank is brought to 0.8 of the peak before the curve. Near silence the
    // gain is 0, so that faint remains are not blown up.
    const float gain = sorted[rank] > 1e-6f ? float(peak * 0.8) / sorted[rank] : 0;
    // tanh bends louder samples gently towards the peak, which they cannot pass. The peak must not
    // be 0.
    for (float& s : samples) s = float(peak) * std::tanh(s * gain / float(peak));
}

void writeMp3(const std::string& path, const std::vector<Samples>& channels, int kilobits) {
    const std::unique_ptr<lame_global_flags, int (*)(lame_global_flags*)> lame(lame_init(), lame_close);
    lame_set_in_samplerate(lame.get(), SampleRate);
    lame_set_num_channels(lame.get(), int(channels.size()));
    lame_set_mode(lame.get(), channels.size() == 1 ? MONO : JOINT_STEREO);
    lame_set_brate(lame.get(), kilobits);
    lame_set_quality(lame.get(), 5);
    lame_set_bWriteVbrTag(lame.get(), 1);
    if (lame_init_params(lame.get()) < 0) throw std::runtime_error("no MP3 encoder");

    // With one channel both names mean the same buffer. There must be at least one channel, and
    // two must be equally long, as the left one's size is used for both.
    const Samples &left = channels.front(), &right = channels.back();
    // LAME asks for 1.25 bytes a sample and 7200 more at worst; the rest leaves room for the
    // flush.
    std::string bytes(left.size() * 5 / 4 + 20000, '\0');
    auto* out = reinterpret_cast<unsigned char*>(bytes.data());
    int used = lame_encode_buffer_ieee_float(lame.get(), left.data(), right.data(), int(left.size()), out,
                                             int(bytes.size()));
    // After an error the flush is skipped, so that the negative code reaches the check below.
    if (used >= 0) used += lame_encode_flush(lame.get(), out + used, int(bytes.size()) - used);
    if (used < 0) throw std::runtime_error("cannot encode " + path);
    // The tag in the first frame names the exact length.
    lame_get_lametag_frame(lame.get(), out, bytes.size());
    // Only now is the unused space cut off: the tag had to wait for the flush and is written over
    // the start of the same buffer.
    bytes.resize(size_t(used));
    writeFile(path, bytes);
}

}  // namespace assets
