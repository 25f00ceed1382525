/*
 * Reads a line of a recipe into a Voice and plays voices into samples. For each repeat of a voice,
 * play makes a Tone, which adds itself to the common samples. Every 16 samples the Tone sets
 * pitch, filters and envelope anew; in between, each sample goes from the oscillators through the
 * filters and the drive to the level. Chance comes from the seed of the stroke alone, so the same
 * voices and stroke give the same sound.
 */
#include "Tools/AssetBuilder/Sound/Synth.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>
#include <stdexcept>

#include "Tools/AssetBuilder/Sound/Words.h"

namespace assets {

namespace {

const std::map<std::string, Voice::Wave> Waves = {
    {"sine", Voice::Wave::Sine},     {"triangle", Voice::Wave::Triangle}, {"saw", Voice::Wave::Saw},
    {"square", Voice::Wave::Square}, {"noise", Voice::Wave::Noise},       {"string", Voice::Wave::String}};

// The resonances of a man's mouth in hertz.
const std::map<std::string, Voice::Formants> Vowels = {{"a", {730, 1090, 2440, 3400}},
                                                       {"e", {530, 1840, 2480, 3500}},
                                                       {"i", {300, 2200, 3000, 3700}},
                                                       {"o", {500, 850, 2500, 3300}},
                                                       {"u", {330, 800, 2300, 3200}}};

// The words that are followed by numbers: the first is needed, the others may be left out.
const std::map<std::string, std::vector<double Voice::*>> Settings = {
    {"at", {&Voice::at}},
    {"attack", {&Voice::attack}},
    {"hold", {&Voice::hold}},
    {"time", {&Voice::time}},
    {"curve", {&Voice::curve}},
    {"gain", {&Voice::gain}},
    {"decay", {&Voice::decay, &Voice::sustain}},
    {"repeat", {&Voice::repeats, &Voice::interval, &Voice::repeatGain}},
    {"bend", {&Voice::bend, &Voice::bendTime}},
    {"wobble", {&Voice::wobble, &Voice::wobbleRate, &Voice::wobbleDelay}},
    {"tremble", {&Voice::tremble, &Voice::trembleRate}},
    {"spread", {&Voice::spread, &Voice::players}},
    {"damp", {&Voice::damp}},
    {"resonance", {&Voice::resonance}},
    {"opens", {&Voice::opens}},
    {"drive", {&Voice::drive}}};

// Gives a reference into the table, which must therefore outlive its use.
template <class Value>
const Value& lookUp(const std::map<std::string, Value>& table, const std::string& word) {
    const auto found = table.find(word);
    if (found == table.end()) throw std::runtime_error("unknown word \"" + word + "\"");
    return found->second;
}

// Slides evenly for the ear.
double slide(double from, double to, double share) {
    // Equal ratios in equal times: halfway from 100 to 400 is 200. A ratio needs two positive
    // ends, so with zero or less the way is straight.
    if (from == to) return from;
    return from <= 0 || to <= 0 ? from + (to - from) * share : from * std::pow(to / from, share);
}
double slide(const double (&values)[2], double share) {
    return slide(values[0], values[1], share);
}

class Noise {
public:
    // The multiplication drives neighbouring seeds apart. The last bit is set because a state of 0
    // would stay 0 for good.
    explicit Noise(uint32_t seed) : m_state((seed * 2654435761u + 1013904223u) | 1) {}

    // From -1 to 1.
    double next() {
        m_state ^= m_state << 13;
        m_state ^= m_state >> 17;
        m_state ^= m_state << 5;
        return m_state / 2147483648.0 - 1;
    }

private:
    uint32_t m_state;
};

// A state-variable filter: follows a moving cut-off without clicks.
class Filter {
public:
    // Changes the coefficients and leaves the states alone, so it may be called while a sound
    // runs. The limit keeps the tangent away from half the sample rate, where it has no bound. A
    // damping of 2 has no resonance; towards 0 it rings longer and longer.
    void tune(double frequency, double damping) {
        m_step = std::tan(M_PI * std::min(frequency, 0.45 * SampleRate) / SampleRate);
        m_scale = 1 / (1 + m_step * (m_step + damping));
    }
    // The band needs the old state of the low, and the low needs the new band, so the order
    // matters.
    void feed(double value) {
        band = m_scale * (m_bandState + m_step * (value - m_lowState));
        low = m_lowState + m_step * band;
        m_bandState = 2 * band - m_bandState;
        m_lowState = 2 * low - m_lowState;
    }

    double low = 0, band = 0;

private:
    double m_step = 0, m_scale = 1, m_bandState = 0, m_lowState = 0;
};

// A pluck that runs round a loop of one period and grows duller each time.
class PluckedString {
public:
    // For players of other waves: it has no loop, so next() must not be called on it.
    PluckedString() = default;
    PluckedString(double frequency, double damp, Noise& noise) : m_damp(damp) {
        // The dulling itself delays by about damp samples, which would make the string flat. At
        // least 3 leaves a loop of two or more.
        const double period = std::max(SampleRate / frequency - damp, 3.0);
        // The loop takes whole samples and leaves 0.5 to 1.5 to the tuning: a period of 100.3
        // gives a loop of 99 and a fraction of 1.3.
        m_loop.resize(size_t(period - 0.5));
        const double fraction = period - double(m_loop.size());
        m_tuning = (1 - fraction) / (1 + fraction);
        for (size_t i = 0; i < m_loop.size(); ++i)
            m_loop[i] = (i * 6 < m_loop.size() ? 1.4 : 0) + 0.3 * noise.next();
        // An even offset passes the dulling undiminished and would go round for ever.
        const double mean = std::accumulate(m_loop.begin(), m_loop.end(), 0.0) / double(m_loop.size());
        for (double& value : m_loop) value -= mean;
    }

    double next() {
        const double value = m_loop[m_at], dulled = value + m_damp * (m_last - value);
        // Uses the dulled value of the step before, so it must stand ahead of the two lines that
        // replace it.
        m_delayed = m_tuning * (dulled - m_delayed) + m_lastDulled;  // the part of a sample that is missing
        m_last = value;
        m_lastDulled = dulled;
        m_loop[m_at] = m_delayed;
        if (++m_at == m_loop.size()) m_at = 0;
        return value;
    }

private:
    std::vector<double> m_loop;
    size_t m_at = 0;
    double m_damp = 0, m_tuning = 0, m_last = 0, m_lastDulled = 0, m_delayed = 0;
};

// A saw whose jump is rounded over two samples; a sharp one would whistle out of tune on high notes.
double sawAt(double phase, double step) {
    // The step is the phase covered in one sample. Just after the jump the value is lifted, just
    // before it lowered, so that both sides meet at 0: with a step of 0.1, a phase of 0.05 gives
    // -0.9 + 0.25 = -0.65.
    if (phase < step) return 2 * phase - 1 + std::pow(1 - phase / step, 2);
    if (phase > 1 - step) return 2 * phase - 1 - std::pow(1 - (1 - phase) / step, 2);
    return 2 * phase - 1;
}

// One voice while it sounds.
class Tone {
public:
    // A stroke let go early still gets its attack and hold. The fields are set in the order of
    // their declaration: m_length needs m_release, and the players need the noise.
    Tone(const Voice& voice, const Stroke& stroke, uint32_t seed)
        : m_voice(voice),
          m_stroke(stroke),
          m_release(std::max(voice.attack + voice.hold, stroke.held)),
          m_length(m_release + voice.time),
          m_noise(seed) {
        const int count = voice.spread > 0 ? std::max(2, int(voice.players)) : 1;
        // Players out of step add up by the root of their number: four of them get 0.85 / 2.
        m_playerGain = count > 1 ? 0.85 / std::sqrt(count) : 1;
        for (int i = 0; i < count; ++i) {
            // Two players are the note and one above it. More stand unevenly round it, or they would throb.
            const double place = count > 2 ? (i + 0.3 * m_noise.next()) / (count - 1) - 0.5 : i;
            // Different phases at the start, or the players would begin as one loud voice.
            Player player{1 + voice.spread * place, count > 2 ? (m_noise.next() + 1) / 2 : 0.37 * i, 0, {}};
            if (voice.wave == Voice::Wave::String)
                player.string = {voice.frequency[0] * stroke.pitch * player.detune, voice.damp, m_noise};
            m_players.push_back(player);
        }
    }

    void addTo(Samples& samples, double start, double gain) {
        constexpr size_t Stride = 16;  // samples between two turns of the knobs
        const size_t begin = size_t(start * SampleRate), count = size_t(m_length * SampleRate);
        // Grows when needed but does not shrink, since other voices may reach further.
        samples.resize(std::max(samples.size(), begin + count));
        double level = 0;
        for (size_t i = 0; i < count; i += Stride) {
            // Looks ahead to the end of the stride, so that the level can go there in a straight
            // line.
            const double t = double(i + Stride) / SampleRate, envelope = envelopeAt(t);
            // The level starts at 0, so even a voice without attack fades in over 16 samples and
            // does not click.
            const double rise = (envelope * gain - level) / Stride;
            tune(t, envelope);
            for (size_t k = i; k < std::min(i + Stride, count); ++k, level += rise)
                samples[begin + k] += float(shape(oscillate()) * level);
        }
    }

private:
    // The phase runs from 0 to 1. The detune is a factor on the pitch.
    struct Player {
        double detune, phase, fmPhase;
        PluckedString string;
    };
    static constexpr double FormantDamping = 0.14, FormantGains[] = {2, 2, 2.4, 2};

    double envelopeAt(double t) const {
        const Voice& v = m_voice;
        // With an attack of 0 the division is not reached.
        double level = t < v.attack ? t / v.attack : 1;
        // Falls towards the sustain: with 0.5, one decay time after the attack leaves 0.5 + 0.5 *
        // 0.37, about 0.68.
        if (v.decay > 0 && t > v.attack)
            level = std::lerp(v.sustain, 1.0, std::exp((v.attack - t) / v.decay));
        // Multiplies whatever level the decay has left, so the release begins without a jump. With
        // a curve of 2, half the time leaves a quarter.
        if (t > m_release) level *= std::pow(std::max(0.0, 1 - (t - m_release) / v.time), v.curve);
        // Swings between the full level and 1 - tremble, beginning at the full one.
        if (v.tremble > 0) level *= 1 - v.tremble * (1 - std::cos(2 * M_PI * v.trembleRate * t)) / 2;
        return level;
    }

    void tune(double t, double envelope) {
        const Voice& v = m_voice;
        // The slides stretch over the whole sound with its release, so a longer held note slides
        // more slowly.
        const double share = std::min(1.0, t / m_length);
        m_step = slide(v.frequency, share) * m_stroke.pitch / SampleRate;
        // Starts off pitch by the bend in semitones and closes in: of 12, about 4.4 are left after
        // bendTime.
        if (v.bend != 0) m_step *= std::exp2(v.bend / 12 * std::exp(-t / v.bendTime));
        if (v.wobble > 0) {
            // The wobble creeps in: half the delay has a quarter of it.
            const double grown = t < v.wobbleDelay ? std::pow(t / v.wobbleDelay, 2) : 1;
            m_step *= 1 + v.wobble * grown * std::sin(2 * M_PI * v.wobbleRate * t);
        }
        // A harder stroke has more overtones, not just more level.
        m_fmDepth = slide(v.fmDepth, share) * m_stroke.force;
        // The cut-off is reached when envelope times force is 1; at 0 it lies lower by "opens"
        // octaves. The cap on the resonance keeps some damping.
        if (hasLowPass())
            m_lowPass.tune(slide(v.low, share) * std::exp2(v.opens * (envelope * m_stroke.force - 1)),
                           2 * (1 - std::min(v.resonance, 0.95)));
        // A cut-off of 0 gives a step of 0, and the high-pass then takes nothing away.
        m_highStep = 1 - std::exp(-2 * M_PI * slide(v.high, share) / SampleRate);
        for (size_t i = 0; hasVowel() && i < m_formants.size(); ++i)
            m_formants[i].tune(slide(v.vowel[0][i], v.vowel[1][i], share), FormantDamping);
    }

    double oscillate() {
        double sum = 0;
        for (Player& player : m_players) {
            const double step = m_step * player.detune;
            sum += waveOf(player, step);
            player.phase += step;
            // Cuts off whole turns, as waveOf needs a phase below 1. The other phase goes into a
            // sine, which does not mind.
            player.phase -= int(player.phase);
            player.fmPhase += step * m_voice.fmRatio;
        }
        return sum * m_playerGain;
    }

    double waveOf(Player& player, double step) {
        const double phase = player.phase;
        switch (m_voice.wave) {
            case Voice::Wave::Sine:
                return std::sin(2 * M_PI * phase +
                                (m_fmDepth > 0 ? m_fmDepth * std::sin(2 * M_PI * player.fmPhase) : 0));
            case Voice::Wave::Triangle:
                return 4 * std::abs(phase - 0.5) - 1;
            case Voice::Wave::Saw:
                return sawAt(phase, step);
            case Voice::Wave::Square:
                // The difference of two saws half a period apart is a square from -0.7 to 0.7
                // whose jumps are both rounded.
                return 0.7 * (sawAt(phase + (phase < 0.5 ? 0.5 : -0.5), step) - sawAt(phase, step));
            case Voice::Wave::String:
                return player.string.next();
            case Voice::Wave::Noise:
                break;
        }
        return m_noise.next();
    }

    double shape(double value) {
        if (hasVowel()) {
            // The resonances lie side by side: each hears the source, not the sum of those before
            // it.
            const double source = value;
            value = 0;
            for (size_t i = 0; i < m_formants.size(); ++i) {
                m_formants[i].feed(source);
                // A band peaks at 1 / damping, so this factor brings it back to 1 before its own
                // gain.
                value += m_formants[i].band * FormantDamping * FormantGains[i];
            }
        }
        if (hasLowPass()) {
            m_lowPass.feed(value);
            value = m_lowPass.low;
        }
        // Follows the depths and takes them away, which leaves the heights.
        m_highState += m_highStep * (value - m_highState);
        value -= m_highState;
        // Works before the envelope is applied, so the distortion does not thin out as the tone
        // fades. A drive of 0.5 multiplies by 4 and bends the result to stay within -1 and 1.
        return m_voice.drive > 0 ? std::tanh(value * (1 + m_voice.drive * 6)) : value;
    }

    bool hasLowPass() const { return m_voice.low[0] < Voice::Open || m_voice.low[1] < Voice::Open; }
    bool hasVowel() const { return m_voice.vowel[0][0] > 0; }

    // References, so voice and stroke must outlive the tone.
    const Voice& m_voice;
    const Stroke& m_stroke;
    const double m_release, m_length;
    Noise m_noise;
    std::vector<Player> m_players;
    Filter m_lowPass;
    std::array<Filter, 4> m_formants;
    double m_playerGain = 1, m_step = 0, m_fmDepth = 0, m_highStep = 0, m_highState = 0;
};

}  // namespace

Voice parseVoice(const std::string& line) {
    Words words(line);
    Voice voice;
    voice.wave = lookUp(Waves, words.word());
    while (!words.atEnd()) {
        if (words.take("freq")) {
            words.pair(voice.frequency);
        } else if (words.take("low")) {
            words.pair(voice.low);
        } else if (words.take("high")) {
            words.pair(voice.high);
        } else if (words.take("fm")) {
            voice.fmRatio = words.number();
            words.pair(voice.fmDepth);
        } else if (words.take("vowel")) {
            const std::string letters = words.word();
            // "ai" slides from a to i; with a single letter both ends are the same and the vowel
            // stands still.
            voice.vowel[0] = lookUp(Vowels, {letters.front()});
            voice.vowel[1] = lookUp(Vowels, {letters.back()});
        } else {
            const auto& fields = lookUp(Settings, words.word());
            // Numbers left out keep what the voice has: "decay 0.3" leaves the sustain alone.
            for (const auto field : fields)
                voice.*field = field == fields.front() ? words.number() : words.numberOr(voice.*field);
        }
    }
    return voice;
}

Samples play(const std::vector<Voice>& voices, const Stroke& stroke) {
    Samples samples;
    // Moves on for each tone, so that repeats and voices do not share their noise.
    uint32_t seed = stroke.seed;
    // A voice with three repeats and a repeatGain of 0.5 sounds at 1, 0.5 and 0.25 of its gain,
    // one interval apart. Without voices the result is empty.
    for (const Voice& voice : voices)
        for (int i = 0; i < voice.repeats; ++i)
            Tone(voice, stroke, seed += 77)
                .addTo(samples, voice.at + i * voice.interval, voice.gain * std::pow(voice.repeatGain, i));
    return samples;
}

}  // namespace assets
