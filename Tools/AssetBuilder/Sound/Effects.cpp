/*
 * Turns text recipes into finished sound effects. One pass over a folder splits its files into
 * recipes keyed by name, and a later call renders one of them: voices, room, loop, band, then
 * loudness. The heading is parsed in both passes, so a bad one is already refused on reading, with
 * the file and line in the message.
 */
#include "Tools/AssetBuilder/Sound/Effects.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <sstream>
#include <stdexcept>

#include "Tools/AssetBuilder/Jobs.h"
#include "Tools/AssetBuilder/List.h"
#include "Tools/AssetBuilder/Sound/Words.h"

namespace assets {

namespace {

// What `loud` says of an ordinary blow.
constexpr double Blow = 0.6;

// sound NAME loud LEVEL [room SECONDS SHARE] [round SECONDS]
struct Heading {
    std::string name;
    double loud = Blow, room = 0, roomShare = 0, round = 0;

    explicit Heading(const std::string& line) {
        Words words(line);
        if (!words.take("sound")) words.refuseNext();
        // A name may have several words and runs up to "loud": "sound stone door loud 0.6" is
        // named "stone door".
        for (name = words.word(); !words.take("loud");) name += " " + words.word();
        loud = words.number();
        if (words.take("room")) {
            room = words.number();
            roomShare = words.number();
        }
        if (words.take("round")) round = words.number();
        if (!words.atEnd()) words.refuseNext();
    }
};

// The end fades into the beginning.
void closeLoop(Samples& samples) {
    // With 900 samples and a fade of 300, sample 0 becomes old sample 600, the one that followed
    // 599, so the jump back is seamless. The third keeps the two stretches from overlapping.
    const size_t fade = std::min<size_t>(samples.size() / 3, SampleRate / 4), keep = samples.size() - fade;
    for (size_t i = 0; i < fade; ++i) {
        const float t = float(i) / float(fade);
        samples[i] = samples[i] * std::sqrt(t) + samples[keep + i] * std::sqrt(1 - t);
    }
    samples.resize(keep);
}

Samples windUp(const Samples& samples, double seconds) {
    Samples ring(size_t(seconds * SampleRate));
    addToRing(ring, samples, 0, 1);
    return ring;
}

// Spikes are rounded off, which keeps an attack bright where a limiter would duck it. That costs loudness,
// which a second try makes up for; a bare click stays too quiet rather than being crushed.
Channels level(const Channels& raw, double loudness) {
    Channels result = raw;
    float gain = 1;
    for (int tries = 0; tries < 3; ++tries) {
        // The gain builds up over the tries but is applied to the raw samples each time, so the
        // rounding never stacks.
        gain *= gainOf(loudness - loudestMomentOf(result));
        for (size_t i = 0; i < raw[0].size(); ++i)
            result[0][i] = float(EffectPeak * std::tanh(raw[0][i] * gain / EffectPeak));
    }
    return result;
}

}  // namespace

std::map<std::string, std::string> readRecipes(const std::string& folder) {
    std::map<std::string, std::string> recipes;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        // Starts null for each file, so a first line that is indented is read as a heading and
        // cannot join the previous file's recipe.
        std::string* recipe = nullptr;
        for (const std::string& line : split(readText(file.path()), '\n')) try {
                if (Words(line).atEnd()) continue;
                if (line[0] != ' ' || !recipe) {
                    recipe = &recipes[Heading(line).name];
                    // The heading is appended right below, so text already here means the name was
                    // used before, even in another file.
                    if (!recipe->empty()) throw std::runtime_error("a second recipe");
                }
                *recipe += line + "\n";
            } catch (const std::runtime_error& fault) {
                throw std::runtime_error(file.path().filename().string() + ": " + fault.what() + ": " + line);
            }
    }
    return recipes;
}

Channels renderEffect(const std::string& recipe, bool loop) {
    std::istringstream stream(recipe);
    std::string line;
    if (!std::getline(stream, line)) throw std::runtime_error("no recipe");
    const Heading heading(line);
    std::vector<Voice> voices;
    while (std::getline(stream, line)) voices.push_back(parseVoice(line));
    if (voices.empty()) throw std::runtime_error("no voice");

    Samples dry = play(voices, {.seed = uint32_t(hashOf(heading.name))});
    // Leaves silence at the end for the room to ring out in.
    dry.resize(dry.size() + size_t(heading.room * SampleRate));
    Channels sound = {dry};
    addRoom(sound, dry, heading.room, heading.roomShare, false);
    // A round takes precedence: with one given, the loop fade is skipped.
    if (heading.round > 0)
        sound[0] = windUp(sound[0], heading.round);
    else if (loop)
        closeLoop(sound[0]);
    trimBand(sound[0], loop);
    // A level of 0.6 adds nothing and 1.2 adds about 6 decibels. The logarithm needs a level above
    // zero.
    return level(sound, BlowLoudness + 20 * std::log10(heading.loud / Blow));
}

}  // namespace assets
