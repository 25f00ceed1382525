/*
 * Turns the text of a piece into a Score in one pass from top to bottom. Headings fill tables of
 * instruments, chords, phrases and parts, and the indented lines below go to what the last heading
 * opened. An "order" plays its parts at once into the notes of the instruments, so what a part
 * needs must stand above it, the tempo too. Positions are counted in whole steps and become
 * seconds in secondsAt when a note is written.
 */
#include "Tools/AssetBuilder/Sound/Score.h"

#include <algorithm>
#include <cmath>
#include <regex>
#include <stdexcept>

#include "Tools/AssetBuilder/List.h"
#include "Tools/AssetBuilder/Sound/Words.h"

namespace assets {

namespace {

using Tokens = std::vector<std::string>;
using Chord = std::vector<int>;  // the bass, then the voices upwards

// Factors on the force: "X" and a trailing "!" take the first, "o" and a trailing "?" the second.
constexpr double Accent = 1.2, Ghost = 0.6;

// A token in its place, counted in steps.
struct Event {
    // A drum stroke, a chord's name, or tones joined by "+". The marks "!" and "?" are gone by
    // now.
    std::string what;
    // The start counts from the beginning of the part, not of the piece.
    int start, length;
    double force;
};

// What one instrument does in a part. The tokens are spelled out already, so later changes to a
// phrase do not reach them.
struct Line {
    Tokens tokens;
    int up = 0;
    double force = 1;
    // If set, the rhythm comes from the chord changes, and the first token tells which tones to
    // hold.
    bool held = false;
};

struct Part {
    int bars = 4, up = 0;
    // At the beginning and at the end of the part; in between it slides evenly.
    double force[2] = {1, 1};
    std::map<std::string, Line> lines;  // by instrument, and "chords"
};

// Unlike operator[], this refuses a name that is missing instead of making an empty entry.
template <class Value>
Value& named(std::map<std::string, Value>& things, const std::string& kind, const std::string& name) {
    const auto found = things.find(name);
    if (found == things.end()) throw std::runtime_error("no " + kind + " \"" + name + "\"");
    return found->second;
}

// "D3", "F#4" or "Bb2"
int pitchOf(const std::string& name) {
    static const std::regex form("([A-G])([#b]?)([0-8])");
    std::smatch found;
    if (!std::regex_match(name, found, form)) throw std::runtime_error("no note \"" + name + "\"");
    // The place of the letter in the string is its semitone above C: A is at 9, so "A4" gives 9 +
    // 12 * 5 = 69, and "Bb2" gives 11 - 1 + 36 = 46.
    return int(std::string("C D EF G A B").find(found[1])) + (found[2] == "#") - (found[2] == "b") +
           12 * (std::stoi(found[3]) + 1);
}

// The tone of the chord that lies nearest to the fifth above its bass.
int fifthOf(const Chord& chord) {
    // The order is that of preference: a true fifth first, then its neighbours. The octave of the
    // voice does not matter: over a bass of 36, a 55 lies 19 above, which leaves 7 and gives 43. A
    // voice below the bass leaves no positive remainder and is passed over.
    for (const int above : {7, 8, 6, 9, 5})
        for (const int pitch : chord)
            if ((pitch - chord[0]) % 12 == above) return chord[0] + above;
    // No voice fits, so the bass stands in for the fifth.
    return chord[0];
}

// A note by its name, or by its place in the chord: "3", an octave higher "3'", lower "3,".
int pitchIn(const Chord& chord, const std::string& name) {
    // What does not begin with a digit from 1 to 5 must be the name of a note.
    if (name.empty() || name[0] < '1' || name[0] > '5') return pitchOf(name);
    const size_t place = size_t(name[0] - '1');
    if (chord.empty()) throw std::runtime_error("no chord for \"" + name + "\"");
    // "1" to "4" count from the bass up, but "5" is looked for by fifthOf. With a fifth of 43,
    // "5," is 31.
    return (name[0] == '5' ? fifthOf(chord) : chord.at(place)) +
           12 * int(std::ranges::count(name, '\'') - std::ranges::count(name, ','));
}

// Keeps its tables and the count of steps from line to line, so one Reader serves for one text.
class Reader {
public:
    Score read(const std::string& text) {
        for (const std::string& line : split(text, '\n')) try {
                Words words(line);
                if (words.atEnd()) continue;
                line[0] == ' ' ? readIndented(line, words) : readHeading(words);
            } catch (const std::exception& fault) {
                // The faults gather their surroundings on the way out, as in: part A, bass: no
                // note "H2": order A.
                throw std::runtime_error(fault.what() + (": " + line));
            }
        if (m_steps == 0) throw std::runtime_error("no order of parts");
        m_score.length = secondsAt(m_steps);
        // An instrument that no performed part uses would be a silent track.
        std::erase_if(m_score.instruments, [](const auto& entry) { return entry.second.notes.empty(); });
        return m_score;
    }

private:
    void readHeading(Words& words) {
        // A heading closes the one before. After a tempo, a chord or an order all three stay null,
        // so that an indented line there is refused.
        m_instrument = nullptr;
        m_phrase = nullptr;
        m_part = nullptr;
        if (words.take("tempo")) {
            readTempo(words);
        } else if (words.take("instrument")) {
            readInstrument(words);
        } else if (words.take("chord")) {
            Chord& chord = m_chords[words.word()];
            for (int i = 0; i < 4; ++i) chord.push_back(pitchOf(words.word()));
        } else if (words.take("phrase")) {
            const std::string name = words.word();
            // The pointer stays good while other phrases are added, since a map does not move its
            // entries.
            m_phrase = &(m_phrases[name] = spellOut(words.rest()));
        } else if (words.take("part")) {
            readPart(words);
        } else if (words.take("order")) {
            for (const std::string& name : words.rest()) perform(name);
        }
        // Catches words left over as well as a heading that no branch above has taken.
        if (!words.atEnd()) words.refuseNext();
    }

    void readIndented(const std::string& text, Words& words) {
        // The whole text is handed on, because parseVoice splits it into words itself.
        if (m_instrument) {
            m_instrument->voices.push_back(parseVoice(text));
        } else if (m_phrase) {
            for (const std::string& token : spellOut(words.rest())) m_phrase->push_back(token);
        } else if (m_part) {
            readLine(words);
        } else {
            throw std::runtime_error("a line without its heading");
        }
    }

    void readTempo(Words& words) {
        // Beats in a minute become seconds in a step, with four steps to a beat unless the line
        // says otherwise: a tempo of 120 gives 0.5 / 4 = 0.125.
        m_step = 60 / words.number();
        m_step /= words.take("beat") ? words.number() : 4;
        if (words.take("bar")) m_bar = int(words.number());
        if (words.take("swing")) m_swing = words.number();
        if (words.take("hall")) m_score.hall = words.number();
        // The echo is written in steps, so the length of the step must be settled first: 6 steps
        // of 0.125 are 0.75 seconds.
        if (words.take("echo")) m_score.echo = words.number() * m_step;
    }

    // A name that is known already keeps all that the line does not say.
    void readInstrument(Words& words) {
        static const std::map<std::string, double Instrument::*> settings = {{"level", &Instrument::level},
                                                                             {"pan", &Instrument::pan},
                                                                             {"room", &Instrument::room},
                                                                             {"echo", &Instrument::echo}};
        m_instrument = &m_score.instruments[words.word()];
        // A later line can switch these on but not off again.
        m_instrument->rings |= words.take("rings");
        m_instrument->wide |= words.take("wide");
        while (!words.atEnd()) {
            const auto setting = settings.find(words.word());
            if (setting == settings.end()) throw std::runtime_error("unknown word");
            m_instrument->*setting->second = words.number();
        }
    }

    void readPart(Words& words) {
        m_part = &m_parts[words.word()];
        // Copies the lines too, so that what follows changes this part and leaves its model as it
        // was.
        if (words.take("like")) *m_part = named(m_parts, "part", words.word());
        if (words.take("bars")) m_part->bars = int(words.number());
        if (words.take("up")) m_part->up = int(words.number());
        if (words.take("force")) words.pair(m_part->force);
        if (words.take("without"))
            for (const std::string& name : words.rest())
                if (!m_part->lines.erase(name)) throw std::runtime_error("no line \"" + name + "\"");
    }

    void readLine(Words& words) {
        const std::string name = words.word();
        // The instrument must be known by now; perform relies on this when it looks for its notes.
        if (name != "chords") named(m_score.instruments, "instrument", name);
        Line line;
        if (words.take("up")) line.up = int(words.number());
        if (words.take("force")) line.force = words.number();
        line.held = words.take("held");
        line.tokens = spellOut(words.rest());
        // Replaces a line of the same name, such as one that came with "like".
        m_part->lines[name] = line;
    }

    // Puts in the phrases ("$call"), repeats ("$call*3") and takes rows of beats ("X..x") apart.
    Tokens spellOut(const Tokens& words) {
        Tokens tokens;
        for (const std::string& word : words) {
            const size_t star = word.find('*');
            const std::string what = word.substr(0, star);
            Tokens once = {what};
            if (what[0] == '$') {
                // Phrases are stored spelled out, so a phrase within a phrase needs no further
                // search.
                once = named(m_phrases, "phrase", what.substr(1));
            } else if (what.size() > 1 && what.find_first_not_of("Xxo.") == std::string::npos) {
                // "X..x" becomes "X:1", ".:1", ".:1", "x:1". A single "x" does not come here and
                // takes the length that holds at its place.
                once.clear();
                for (const char beat : what) once.push_back(beat + std::string(":1"));
            }
            for (int i = star == std::string::npos ? 1 : std::stoi(word.substr(star + 1)); i > 0; --i)
                tokens.insert(tokens.end(), once.begin(), once.end());
        }
        return tokens;
    }

    // The tokens, over and over until the steps are filled. A length holds until the next is given.
    std::vector<Event> place(const Tokens& tokens, int steps) const {
        std::vector<Event> events;
        int at = 0;
        do {
            // Set anew for each round, so that a repetition has the same lengths as the first
            // time.
            int length = m_bar;
            for (const std::string& token : tokens) {
                if (token == "|") {
                    // A bar line takes no time; it merely checks that the bar is full.
                    if (at % m_bar == 0) continue;
                    throw std::runtime_error("a bar line in the middle of bar " +
                                             std::to_string(at / m_bar + 1));
                }
                const size_t colon = token.find(':');
                if (colon != std::string::npos) length = std::stoi(token.substr(colon + 1));
                std::string what = token.substr(0, colon);
                const bool accent = what == "X" || what.ends_with('!'),
                           ghost = what == "o" || what.ends_with('?');
                if (what.ends_with('!') || what.ends_with('?')) what.pop_back();
                // A rest leaves no event, but the time below moves on.
                if (what != ".") events.push_back({what, at, length, accent ? Accent : ghost ? Ghost : 1});
                at += length;
            }
        } while (at > 0 && at < steps);
        // Rounds are not cut short: 24 steps in a part of 64 reach 72 and are refused. Tokens that
        // take no time leave the loop at 0 and end here as well.
        if (at != steps) throw std::runtime_error("does not end with its part");
        return events;
    }

    void perform(const std::string& partName) {
        const Part& part = named(m_parts, "part", partName);
        const int steps = part.bars * m_bar;
        // Follows the line being played, for the message below. The chords are placed first, as
        // the other lines look them up.
        std::string name = "chords";
        try {
            const auto chords = part.lines.find(name);
            const std::vector<Event> changes =
                chords == part.lines.end() ? std::vector<Event>() : place(chords->second.tokens, steps);
            for (const auto& [player, line] : part.lines)
                if ((name = player) != "chords")
                    perform(part, line, changes, m_score.instruments[name].notes);
        } catch (const std::exception& fault) {
            throw std::runtime_error("part " + partName + ", " + name + ": " + fault.what());
        }
        // Moved on after the last line, because the lines of a part start together.
        m_steps += steps;
    }

    void perform(const Part& part, const Line& line, const std::vector<Event>& changes,
                 std::vector<Note>& notes) {
        const int steps = part.bars * m_bar;
        const std::vector<Event> events = line.held ? changes : place(line.tokens, steps);
        // Ties are looked for from here on, so a held tone is struck afresh when a part begins.
        const size_t first = notes.size();
        for (const Event& event : events) {
            // Both ends go through secondsAt, so a note ends exactly where a swung neighbour
            // begins. A part whose force goes from 0.5 to 1 has 0.75 in its middle.
            const double start = secondsAt(m_steps + event.start),
                         end = secondsAt(m_steps + event.start + event.length),
                         force = event.force * line.force *
                                 std::lerp(part.force[0], part.force[1], double(event.start) / steps);
            if (event.what == "x" || event.what == "X" || event.what == "o") {
                // A drum has no pitch; its letter has already told in the force.
                notes.push_back({start, end - start, {}, force});
                continue;
            }
            for (const std::string& name : split(line.held ? line.tokens.at(0) : event.what, '+')) {
                const int pitch = pitchIn(chordAt(changes, event.start), name) + line.up + part.up;
                // A held tone that the next chord shares is not struck again.
                const auto tied =
                    std::find_if(notes.begin() + long(first), notes.end(), [&](const Note& note) {
                        // The same pitch, ending where this one starts but for rounding. A clear
                        // change of force strikes it again.
                        return line.held && note.pitch == pitch &&
                               std::abs(note.start + note.length - start) < 1e-6 &&
                               std::abs(note.force - force) < 0.1;
                    });
                if (tied != notes.end())
                    tied->length = end - tied->start;
                else
                    notes.push_back({start, end - start, pitch, force});
            }
        }
    }

    // The end of a change belongs to the next: one at 0 with a length of 16 covers the steps 0 to
    // 15. In a rest the chord is empty, and pitchIn then accepts names of notes but no places.
    Chord chordAt(const std::vector<Event>& changes, int step) {
        for (const Event& change : changes)
            if (step >= change.start && step < change.start + change.length)
                return named(m_chords, "chord", change.what);
        return {};
    }

    // Odd steps come late, even ones stay: with a swing of 0.2 and steps of 0.125, step 5 falls on
    // 5.2 * 0.125 = 0.65.
    double secondsAt(int step) const { return (step + step % 2 * m_swing) * m_step; }

    Score m_score;
    double m_step = 0.125, m_swing = 0;  // seconds; the share of a step by which every second comes late
    int m_bar = 16, m_steps = 0;         // steps in a bar; performed so far
    std::map<std::string, Chord> m_chords;
    std::map<std::string, Tokens> m_phrases;
    std::map<std::string, Part> m_parts;
    // What the indented lines belong to.
    Instrument* m_instrument = nullptr;
    Tokens* m_phrase = nullptr;
    Part* m_part = nullptr;
};

}  // namespace

Score readScore(const std::string& text) {
    return Reader().read(text);
}

}  // namespace assets
