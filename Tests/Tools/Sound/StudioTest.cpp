/*
 * Checks the sound tools by rendering short tones, effects and music and measuring the samples
 * that come out. Pitch is judged with strengthAt, level with the loudness functions, and the
 * limiter and the looped music by samples at both ends of the buffer.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <complex>

#include "Tools/AssetBuilder/Sound/Effects.h"
#include "Tools/AssetBuilder/Sound/Music.h"

using namespace assets;

namespace {

// Adds up the samples times a pointer that turns at the frequency: what turns in step piles up,
// the rest cancels out. The sum grows with the length, so compare only equally long tones.
double strengthAt(const Samples& samples, double frequency) {
    std::complex<double> sum;
    for (size_t i = 0; i < samples.size(); ++i)
        sum += std::polar(1.0, 2 * M_PI * frequency * double(i) / SampleRate) * double(samples[i]);
    return std::abs(sum);
}

}  // namespace

TEST(StudioTest, EveryWaveIsInTuneWithinFiveCents) {
    for (const std::string wave : {"sine", "triangle", "saw", "square", "string damp 0.1", "string damp 0.5"})
        for (const double pitch : {220.0, 1318.5}) {
            const Samples tone = play({parseVoice(wave + " freq 1 time 0.5")}, {.pitch = pitch});
            // Ten cents above 220 Hz is about 221.3 Hz.
            for (const double cents : {-10, 10})
                EXPECT_GT(strengthAt(tone, pitch), strengthAt(tone, pitch * std::exp2(cents / 1200)))
                    << wave << " at " << pitch;
        }
}

TEST(StudioTest, AFullToneOfOneKilohertzOnBothSidesIsZeroLufs) {
    const Samples tone = play({parseVoice("sine freq 1000 hold 5 time 0.01 gain 1")}, {});
    EXPECT_NEAR(loudnessOf({tone, tone}), 0, 0.3);
    EXPECT_NEAR(loudestMomentOf({tone}), 0, 0.1);
}

TEST(StudioTest, AnEffectIsAsLoudAsItsHeadingSaysWhateverItsVoices) {
    for (const std::string voice : {"sine freq 200 gain 0.01", "noise high 3000 gain 5"}) {
        EXPECT_NEAR(loudestMomentOf(renderEffect("sound a loud 0.6\n " + voice, false)), BlowLoudness, 0.5);
        // Half the number in the heading means 20 * log10(0.5), about 6 dB less.
        EXPECT_NEAR(loudestMomentOf(renderEffect("sound a loud 0.3\n " + voice, false)), BlowLoudness - 6,
                    0.5);
    }
}

TEST(StudioTest, TheLimiterDucksAroundAPeakEvenOverTheSeam) {
    Channels ring = {Samples(SampleRate, 0.2f)};
    // The peak is the last sample, so the first one sinks to 0.2 * 0.5 = 0.1 only if the limiter
    // treats the buffer as a loop.
    ring[0].back() = 1;
    limit(ring, 0.5);
    EXPECT_FLOAT_EQ(ring[0].back(), 0.5f);
    EXPECT_NEAR(ring[0].front(), 0.1f, 0.001f);
    EXPECT_FLOAT_EQ(ring[0][SampleRate / 2], 0.2f);
}

TEST(StudioTest, TheLastNoteAndItsRoomRingOnIntoTheBeginning) {
    for (const std::string instrument : {"\n sine freq 1 time 1", "room 1\n sine freq 1 time 0.05"}) {
        const Samples left = renderMusic(readScore("tempo 60 hall 2\ninstrument bell rings " + instrument +
                                                   "\npart a bars 1\n bell .:15 A4:1\norder a"))[0];
        // Four beats at tempo 60 last 4 seconds; a ringing tail must not make the loop longer.
        ASSERT_EQ(left.size(), 4u * SampleRate);
        EXPECT_GT(*std::max_element(left.begin(), left.begin() + 2000), 0.003f) << instrument;
    }
}
