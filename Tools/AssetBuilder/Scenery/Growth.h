#pragma once

#include <cmath>
#include <functional>
#include <vector>

#include "Tools/AssetBuilder/Brush.h"

// What forest and swamp are drawn with: wood, leaves, moss and mist. Angles are in radians from the right,
// clockwise. Nothing that grows by chance leaves the picture, so no frame shows a cut edge.
namespace assets::growth {

constexpr Colour Tinted = 0xffffff;  // Takes the colour of its band.
constexpr double Up = -M_PI / 2, Down = M_PI / 2;

using Path = std::vector<Point>;

Colour mix(Colour from, Colour to, double share);
Colour faded(Colour colour, double alpha);
// Darker than its band by so much.
inline Colour shaded(double share) {
    return mix(Tinted, 0x000000, share);
}

// --- Lines ---

Point step(Point from, double angle, double length);
// A smooth line through the points.
Path curve(const Path& points);
Point along(const Path& path, double share);
double angleAlong(const Path& path, double share);
// A line that strays by `crook` at each joint and turns towards `goal` by the share `pull` on its way.
Path wander(Brush& b, Point from, double angle, double length, double crook, double goal = 0,
            double pull = 0);
// The path as a band that runs from one width to the other; `knots` is the share by which its edges swell.
void taper(Brush& b, const Path& path, double from, double to, Colour colour, double knots = 0);
// A polygon with edges that time has gnawed at.
void weathered(Brush& b, const Path& corners, double depth, Colour colour);

// --- Plants ---

// How a tree branches.
struct Habit {
    int forks;     // Generations of twigs.
    double crook;  // As for wander.
    double goal, pull;
};
// The limb and its twigs. Gives places on them that can bear leaves or moss.
Path bough(Brush& b, const Path& limb, double width, const Habit& habit, Colour colour);

void leaf(Brush& b, Point at, double angle, double length, Colour colour);
// Leaves in a fan about the angle.
void spray(Brush& b, Point at, double angle, double size, Colour colour);
// A cloud of leaves, closed in the middle and loose at its edge.
void leafage(Brush& b, Point middle, double rx, double ry, double size, Colour colour);
void ivy(Brush& b, const Path& stem, double size, Colour colour);
// A beard of strands below the place.
void moss(Brush& b, Point at, double width, double length, Colour colour);
// A slack line between two places.
Path slack(Point from, Point to, double sag);

void blade(Brush& b, Point foot, double height, double lean, double width, Colour colour);
void tuft(Brush& b, Point foot, double height, int blades, Colour colour);
void frond(Brush& b, Point foot, double angle, double length, Colour colour);
void bracken(Brush& b, Point foot, double height, Colour colour);
void cattails(Brush& b, Point foot, double height, int stalks, Colour colour);
void toadstool(Brush& b, Point foot, double height, double lean, Colour colour);
// Shelves of fungus that stand out to the right (side 1) or left (-1).
void brackets(Brush& b, Point at, double size, double side, Colour colour);
void deadTree(Brush& b, Point foot, double height, double lean, Colour colour);

// The right half of a trunk's outline, to be laid against its straight core on the left: it waves from
// nothing at `top` to `swell` at `bottom`. Gives the edge.
Path flank(Brush& b, double top, double bottom, double swell);
// Bark along that edge, inwards as far as x = `inner`, where it has faded to nothing.
void furrows(Brush& b, const Path& edge, double inner);
// Fills the picture as the core of a trunk, with furrows about so much darker than its band. It has no mark
// that one would know again and is plain at all four edges. Nothing in it slants: squashed, it must read as
// ripples and reflections, not as the grain of a plank.
void bark(Brush& b, double depth);

// --- Air ---

// A soft patch that fades to nothing at its radii.
void haze(Brush& b, Point middle, double rx, double ry, Colour colour);
// A beam with soft edges that comes and goes along its way.
void shaft(Brush& b, Point from, double angle, double length, double width, Colour colour);
// Colours by height, over the whole width; the outer ones go on.
void wash(Brush& b, const std::vector<std::pair<double, Colour>>& stops);
void flock(Brush& b, Point middle, int birds, double size, Colour colour);

// --- Ways to draw ---

using Drawing = std::function<void()>;
// With the origin at that place, turned and scaled; a negative scale mirrors.
void placed(Brush& b, Point at, double angle, double scale, const Drawing& draw);
// Takes away what it draws.
void carved(Brush& b, const Drawing& draw);
// As one shape, over which the wash is laid.
void washed(Brush& b, const std::vector<std::pair<double, Colour>>& stops, const Drawing& draw);
// As one shape, with an opacity by height.
void veiled(Brush& b, const std::vector<std::pair<double, double>>& opacities, const Drawing& draw);
// For a picture that the game lays side by side with an overlap: thins both ends so that two of them add up
// to one. Without it mist would show a seam.
void blendEnds(Brush& b, double overlap);

}  // namespace assets::growth
