/*
 * Turns text recipes into MP3 files in two ways. For an effect, findRecipe picks the block whose
 * pattern fits the name most closely, and writeEffect parses its voices, mixes them, adds echoes,
 * sets the loudness and encodes. For music, a Song first reads its recipe, and those that it uses,
 * into instruments, parts and an order; render then plays each instrument through the whole order
 * on a track of its own and pans that track into two channels.
 */
#include "Tools/AssetBuilder/Sounds.h"

#include <fnmatch.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <set>
#include <sstream>
#include <stdexcept>

#include "Tools/AssetBuilder/Jobs.h"
#include "Tools/AssetBuilder/Synth.h"

namespace assets {

namespace {

std::vector<std::string> wordsOf(const std::string& line) {
    // Only a sign with a blank after it cuts the line, so "#x" stays a word. Without one, find
    // gives npos and substr keeps everything.
    std::istringstream stream(line.substr(0, line.find("# ")));  // "C#4" is a note
    std::vector<std::string> words;
    for (std::string word; stream >> word;) words.push_back(word);
    return words;
}

// The first match counts, wherever it stands in the line. A missing word, or one with nothing
// after it, gives the fallback; something other than a number after it makes stod throw.
double numberAfter(const std::vector<std::string>& words, const std::string& word, double otherwise) {
    const auto found = std::find(words.begin(), words.end(), word);
    return found != words.end() && found + 1 != words.end() ? std::stod(*(found + 1)) : otherwise;
}

// The end fades into the beginning, so that the sound can be repeated.
void closeLoop(Samples& samples) {
    // With at most a third for the fade, the tail that is read never overlaps the head that is
    // written. One second, 44100 samples, fades over 11025 and keeps 33075.
    const size_t fade = std::min<size_t>(samples.size() / 3, SampleRate / 4), keep = samples.size() - fade;
    for (size_t i = 0; i < fade; ++i) {
        const float t = float(i) / float(fade);
        // At i = 0 the sample is wholly the tail's first, which once followed the last one kept,
        // so the jump back to the start is not heard. The squares of the two roots add up to 1,
        // which keeps the power even.
        samples[i] = samples[i] * std::sqrt(t) + samples[keep + i] * std::sqrt(1 - t);
    }
    samples.resize(keep);
}

}  // namespace

// The longest fitting pattern wins, as the closest one: "step_wood*" beats "step_*". Between equal
// lengths the first one found stays. The set sorts the paths, because a directory is listed in no
// fixed order and ties would otherwise depend on it.
std::string findRecipe(const std::string& folder, const std::string& name) {
    std::string recipe;
    size_t longest = 0;
    for (const auto& file :
         std::set<std::filesystem::path>(std::filesystem::directory_iterator(folder), {})) {
        std::istringstream stream(readText(file));
        bool fits = false;
        for (std::string line; std::getline(stream, line);) {
            const auto words = wordsOf(line);
            if (words.empty()) continue;
            // A line without a leading blank is a heading and starts a new block; indented lines
            // belong to the heading above them.
            if (line[0] != ' ') {
                fits = false;
                for (size_t i = 1; i < words.size(); ++i) {
                    // fnmatch returns 0 when the pattern fits, so a true result skips the word.
                    if (words[i].size() <= longest || fnmatch(words[i].c_str(), name.c_str(), 0)) continue;
                    longest = words[i].size();
                    fits = true;
                    recipe.clear();
                }
            }
            // The heading goes in as well: writeEffect takes the first line of the recipe for its
            // room and loudness.
            if (fits) recipe += line + "\n";
        }
    }
    return recipe;
}

// sound PATTERN… [room SECONDS SHARE] [loud LEVEL], then one voice a line
void writeEffect(const std::string& recipe, const Entry& entry, const std::string& output) {
    std::istringstream stream(recipe);
    std::string line;
    std::getline(stream, line);
    const std::vector<std::string> heading = wordsOf(line);
    std::vector<Voice> voices;
    while (std::getline(stream, line)) voices.push_back(parseVoice(line));
    if (voices.empty()) throw std::runtime_error("no recipe");

    // Variants of a sound differ a little in pitch and noise.
    const uint32_t seed = uint32_t(hashOf(entry.name));
    // The pitch runs from 0.93 to just under 1.07; a seed that ends in 500 gives 1.0.
    const double pitch = 0.93 + (seed % 1000) / 1000.0 * 0.14;
    double length = 0;
    // Voices overlap, so the latest end counts and not the sum of their times.
    for (const auto& v : voices) length = std::max(length, v.at + v.attack + v.hold + v.time);
    const auto room = std::find(heading.begin(), heading.end(), "room");
    const double echo = room != heading.end() ? std::stod(*(room + 1)) : 0,
                 share = room != heading.end() ? std::stod(*(room + 2)) : 0;
    // The echoes get time to fade after the last voice. The one extra sample keeps the buffer from
    // being empty.
    Samples samples(size_t((length + echo) * SampleRate) + 1);
    for (size_t i = 0; i < voices.size(); ++i)
        addVoice(samples, voices[i], 0, seed + uint32_t(i) * 77, pitch);
    // The lower limit keeps addRoom from dividing by 0. Without "room" the share is 0 and the call
    // changes nothing.
    addRoom(samples, std::max(echo, 0.1), share, false);
    // Closing the loop after the room carries the last echoes over into the beginning.
    if (entry.has("loop")) closeLoop(samples);
    level(samples, numberAfter(heading, "loud", 0.7));
    writeMp3(output, {samples}, 64);
}

namespace {

struct Note {
    double start, length, gain;  // in steps
    std::vector<double> frequencies;
};

// "D3", "F#4" or "Bb2" in hertz; 0 for anything else.
double frequencyOf(const std::string& name) {
    // The place of a letter is its distance from C in semitones: D is 2, F is 5, A is 9. The
    // blanks stand where the raised notes lie.
    static const std::string letters = "C D EF G A B";
    const auto letter = letters.find(name[0]);
    if (letter == std::string::npos || name[0] == ' ' || name.size() < 2) return 0;
    int tone = int(letter);
    size_t i = 1;
    if (name[i] == '#')
        ++tone, ++i;
    else if (name[i] == 'b')
        --tone, ++i;
    if (i >= name.size() || !std::isdigit(static_cast<unsigned char>(name[i]))) return 0;
    // A4, tone 9 in octave 4, is 440 Hz. "D3" has tone 2 and lies 2 - 9 - 12 = -19 semitones from
    // it, about 146.8 Hz.
    return 440 * std::pow(2.0, (tone - 9 + (name[i] - '4') * 12) / 12.0);
}

// One token a step: a note, a chord "D3+F3", "x" or "X" for a beat, "-" holds on, "." rests. Beats may be
// written without blanks.
std::vector<Note> readNotes(const std::vector<std::string>& words, size_t from, int& steps) {
    std::vector<Note> notes;
    steps = 0;
    for (size_t i = from; i < words.size(); ++i) {
        std::vector<std::string> tokens = {words[i]};
        // Only a word made wholly of these signs is taken apart: "x-.x" is four steps, while
        // "D3+F3" is one. Bar lines take no time.
        if (words[i].find_first_not_of("xXo.-|") == std::string::npos) {
            tokens.clear();
            for (char c : words[i])
                if (c != '|') tokens.push_back(std::string(1, c));
        }
        for (const auto& token : tokens) {
            // The length is counted from the start of the last note: with a note at step 2, a "-"
            // at step 3 makes it 3 + 1 - 2 = 2 steps long. Before the first note it only takes up
            // a step.
            if (token == "-" && !notes.empty()) notes.back().length = steps + 1 - notes.back().start;
            if (token != "-" && token != ".") {
                Note note{double(steps), 1, token == "X" ? 1.25 : token == "o" ? 0.5 : 1, {}};
                for (const auto& name : split(token, '+')) {
                    const double frequency = frequencyOf(name);
                    if (frequency == 0 && token != "x" && token != "X" && token != "o")
                        throw std::runtime_error("no note \"" + name + "\"");
                    // A beat has no pitch. The 1 leaves the voice at its written frequency and
                    // tells render not to stretch it to a length.
                    note.frequencies.push_back(frequency > 0 ? frequency : 1);
                }
                notes.push_back(note);
            }
            ++steps;
        }
    }
    return notes;
}

struct Instrument {
    std::vector<Voice> voices;
    double gain = 1, pan = 0, room = 0;
};

struct Part {
    int steps = 0;
    // The player's name and then all words of the line, the name among them; that is why render
    // has readNotes begin at word 1.
    std::vector<std::pair<std::string, std::vector<std::string>>> lines;
};

// Call read before render. Reading gathers everything in the members, and render, being const,
// only looks things up there.
class Song {
public:
    explicit Song(const std::string& folder) : m_folder(folder) {}

    void read(const std::string& name) {
        std::istringstream stream(readText(m_folder + "/" + name + ".txt"));
        if (stream.str().empty()) throw std::runtime_error("no recipe " + name + ".txt");
        // At most one of these two is set and takes the indented lines that follow. They point
        // into maps, whose elements stay in place when others are added.
        Instrument* instrument = nullptr;
        Part* part = nullptr;
        for (std::string line; std::getline(stream, line);) {
            const auto words = wordsOf(line);
            if (words.empty()) continue;
            if (line[0] == ' ') {
                if (part)
                    part->lines.push_back({words[0], words});
                else if (instrument)
                    instrument->voices.push_back(parseVoice(line));
                else
                    throw std::runtime_error("a line without its heading: " + line);
                continue;
            }
            instrument = nullptr;
            part = nullptr;
            if (words[0] == "use") {
                // The used recipe fills the same members, so its tempo and order count too, and
                // whatever is read later replaces or extends them.
                read(words.at(1));
            } else if (words[0] == "tempo") {
                // A step is a quarter of a beat: at 120 beats a minute it lasts 15 / 120 = 0.125
                // seconds.
                m_step = 15 / std::stod(words.at(1));
            } else if (words[0] == "instrument") {
                // Assigning an empty value drops an earlier definition of that name, so a piece
                // can replace an instrument of a recipe that it uses.
                instrument = &(m_instruments[words.at(1)] = {});
                instrument->gain = numberAfter(words, "gain", 1);
                instrument->pan = numberAfter(words, "pan", 0);
                instrument->room = numberAfter(words, "room", 0);
            } else if (words[0] == "part") {
                part = &(m_parts[words.at(1)] = {});
                // A bar has 16 steps, so a part without "bars" has 64.
                part->steps = int(numberAfter(words, "bars", 4)) * 16;
            } else if (words[0] == "order") {
                m_order.insert(m_order.end(), words.begin() + 1, words.end());
            } else {
                throw std::runtime_error("unknown line: " + line);
            }
        }
    }

    std::vector<Samples> render() const {
        int steps = 0;
        // A name in the order without a part makes at() throw here, before anything is rendered.
        for (const auto& name : m_order) steps += m_parts.at(name).steps;
        if (steps == 0) throw std::runtime_error("no order of parts");
        const size_t size = size_t(steps * m_step * SampleRate);
        std::vector<Samples> mix(2, Samples(size));
        for (const auto& [name, instrument] : m_instruments) {
            Samples track(size);
            bool used = false;
            int at = 0;
            uint32_t seed = uint32_t(hashOf(name));
            for (const auto& partName : m_order) {
                const Part& part = m_parts.at(partName);
                for (const auto& [player, words] : part.lines) {
                    if (player != name) continue;
                    int length = 0;
                    const auto notes = readNotes(words, 1, length);
                    // A line shorter than its part starts over until the part is full. A line
                    // without steps would never move on, hence the check for length.
                    for (int from = 0; length > 0 && from < part.steps; from += length)
                        for (const auto& note : notes) {
                            // The last round may reach past the part. Notes that would start there
                            // are left out, but one that starts inside may sound on into the next
                            // part.
                            if (from + note.start >= part.steps) continue;
                            // Every voice of every note gets its own seed, so that noise does not
                            // repeat. A pitched note is held for 95 percent of its steps, which
                            // sets it off from the next: two steps of 0.125 seconds give 0.2375.
                            for (double frequency : note.frequencies)
                                for (const auto& voice : instrument.voices)
                                    addVoice(track, voice, (at + from + note.start) * m_step, ++seed,
                                             frequency, frequency > 1 ? note.length * m_step * 0.95 : 0,
                                             note.gain, true);
                            used = true;
                        }
                }
                at += part.steps;
            }
            if (!used) continue;
            // Voices and echoes that run past the end wrap around to the start, which makes the
            // piece loop without a gap.
            addRoom(track, 1.6, instrument.room, true);
            // Pan runs from -1, all left, to 1, all right. In the middle both sides get about
            // 0.71, so the power stays the same wherever the track lies.
            const double angle = (instrument.pan + 1) * M_PI / 4;
            for (size_t i = 0; i < size; ++i) {
                mix[0][i] += track[i] * float(instrument.gain * std::cos(angle));
                mix[1][i] += track[i] * float(instrument.gain * std::sin(angle));
            }
        }
        return mix;
    }

private:
    std::string m_folder;
    double m_step = 0.125;  // a sixteenth in seconds
    std::map<std::string, Instrument> m_instruments;
    std::map<std::string, Part> m_parts;
    std::vector<std::string> m_order;
};

}  // namespace

void writeMusic(const std::string& folder, const std::string& name, const std::string& output) {
    Song song(folder);
    song.read(name);
    auto channels = song.render();
    // Both sides together, so that the balance stays.
    Samples both(channels[0]);
    // One array of left and then right gives both sides the same gain; it is cut at the same place
    // afterwards.
    both.insert(both.end(), channels[1].begin(), channels[1].end());
    level(both, 0.75);
    std::copy_n(both.begin(), channels[0].size(), channels[0].begin());
    std::copy(both.begin() + long(channels[0].size()), both.end(), channels[1].begin());
    writeMp3(output, channels, 112);
}

}  // namespace assets
