#pragma once

#include <string>
#include <vector>

#include "Tools/AssetBuilder/Sound/Synth.h"

// What happens to a sound after it is played: rooms, levels, the file. A ring is a sound that is heard round
// and round: what runs past its end goes on at its beginning, so that it has no seam.
namespace assets {

// One or two, equally long. A single one is heard from both speakers.
using Channels = std::vector<Samples>;

// The mixer of the game only adds, so every sound leaves room for the others. Loudness in LUFS.
constexpr double MusicLoudness = -23, MusicPeak = 0.28;
constexpr double BlowLoudness = -17, EffectPeak = 0.28;

void addToRing(Samples& ring, const Samples& sound, size_t start, float gain);

// Adds the reverberation of the source, which fades over the given seconds, to the target.
void addRoom(Channels& target, const Samples& source, double seconds, double share, bool ring);

// Adds echoes of the source that alternate between the sides of a ring.
void addEchoes(Channels& target, const Samples& source, double seconds);

// Takes away the depths that no small speaker plays and the heights that the file does not keep: both would
// only use up the room below the peak.
void trimBand(Samples& samples, bool ring);

// The loudness while it sounds, pauses left out.
double loudnessOf(const Channels& channels);
// The loudness of the loudest fifth of a second: what the ear takes for that of a short sound.
double loudestMomentOf(const Channels& channels);

float gainOf(double decibels);
void amplify(Channels& channels, float gain);

// Turns a ring down around each moment that would pass the peak.
void limit(Channels& channels, double peak);

// The file tells its exact length, so that a player can loop without a gap.
void writeMp3(const std::string& path, const Channels& channels, int kilobits);

}  // namespace assets
