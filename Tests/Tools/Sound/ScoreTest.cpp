/*
 * Feeds short scores to readScore and compares the notes that come out. notesOf puts some lines
 * behind the common Band and prints the horn's notes as text, so a case is a line of score and a
 * line of notes. As a step lasts a second, starts and lengths can be read as either.
 */
#include <gtest/gtest.h>

#include "Tools/AssetBuilder/Sound/Score.h"

using namespace assets;

namespace {

// A step is a second, a bar four.
const std::string Band =
    "tempo 60 beat 1 bar 4\n"
    "instrument horn\n"
    "  sine freq 1\n"
    "chord C C2 G3 C4 E4\n"
    "chord F/A A2 A3 C4 F4\n"
    "phrase call C4:1 D4\n";

// Pitch@start+length of each note.
std::string notesOf(const std::string& parts) {
    const Score score = readScore(Band + parts);
    std::string text;
    // A note without a pitch prints as 0, and a space follows each note, the last one too.
    for (const Note& note : score.instruments.at("horn").notes)
        text += testing::PrintToString(note.pitch.value_or(0)) + "@" + testing::PrintToString(note.start) +
                "+" + testing::PrintToString(note.length) + " ";
    return text;
}

}  // namespace

TEST(ScoreTest, LinesBecomeNotes) {
    // The part is 8 steps long and a shorter line repeats, so "X..o" plays twice. A number picks a
    // tone of the bar's chord, and a ' or a comma moves it an octave: 1' in C is 36 + 12 = 48, and
    // 4 with a comma in F/A is 65 - 12 = 53. In the held line C4 belongs to both chords and
    // becomes one note of 8.
    const struct {
        const char *line, *notes;
    } cases[] = {
        {"C#4:3 .:1 | Bb3:2 C4+E4 # C5", "61@0+3 58@4+2 60@6+2 64@6+2 "},
        {"up -12 $call*2 .:4", "48@0+1 50@1+1 48@2+1 50@3+1 "},
        {"X..o", "0@0+1 0@3+1 0@4+1 0@7+1 "},
        {"1':2 4,", "48@0+2 52@2+2 57@4+2 53@6+2 "},
        {"5", "43@0+4 53@4+4 "},
        {"held 3+4", "60@0+8 64@0+4 65@4+4 "},
    };
    for (const auto& [line, notes] : cases)
        EXPECT_EQ(notesOf(std::string("part a bars 2\n  chords C F/A\n  horn ") + line + "\norder a"), notes)
            << line;
}

TEST(ScoreTest, APartIsLikeAnotherButForWhatItSays) {
    // Part c is silent but still takes its 4 steps, so b starts at 8, with C4 raised from 60 to
    // 62.
    EXPECT_EQ(
        notesOf("part a bars 1\n  horn C4\npart b like a up 2\npart c like b without horn\norder a c b"),
        "60@0+4 62@8+4 ");
}

TEST(ScoreTest, SwingDelaysEverySecondStep) {
    // The second step starts at 1 + 0.25, so the first lasts 1.25 and the second 0.75.
    EXPECT_EQ(notesOf("tempo 60 beat 1 swing 0.25\npart a bars 1\n  horn xxx.\norder a"),
              "0@0+1.25 0@1.25+0.75 0@2+1.25 ");
}

TEST(ScoreTest, SlipsOfThePenAreNamed) {
    const struct {
        const char *line, *fault;
    } cases[] = {{"horn C4:3 | C4:5", "middle of bar 1"},
                 {"horn C4:3", "does not end with its part"},
                 {"horn", "does not end with its part"},
                 {"horn H4", "no note \"H4\""},
                 {"horn 1", "no chord"},
                 {"horn $cry", "no phrase \"cry\""},
                 {"harp C4", "no instrument \"harp\""}};
    for (const auto& [line, fault] : cases) {
        // Stays empty if nothing is thrown, and the search for the fault then fails.
        std::string told;
        try {
            notesOf(std::string("part a bars 2\n  ") + line + "\norder a");
        } catch (const std::runtime_error& error) {
            told = error.what();
        }
        EXPECT_NE(told.find(fault), std::string::npos) << line << ": " << told;
    }
}
