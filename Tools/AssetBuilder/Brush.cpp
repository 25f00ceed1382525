/*
 * Draws filled and stroked shapes on a picture through cairo. The constructor sets up coordinates
 * in points with the origin at the frame's corner, and the shape methods build a path there and
 * end with fill or a stroke, which also clears the path for the next shape. Random numbers come
 * from one generator per brush, so the order of calls to chance is part of the result.
 */
#include "Tools/AssetBuilder/Brush.h"

#include <algorithm>
#include <cmath>

#include "Tools/AssetBuilder/List.h"

namespace assets {

namespace {

// Each byte is mixed in by xor and a multiplication that wraps at 32 bits. Unlike std::hash, this
// gives the same seed with every library; changing it would change every picture that uses chance.
uint32_t seedOf(const std::string& name) {
    uint32_t hash = 2166136261u;
    for (unsigned char c : name) hash = (hash ^ c) * 16777619u;
    return hash;
}

}  // namespace

Brush::Brush(Picture& picture, const std::string& name, const Overhang& overhang)
    : m_cairo(picture.context()),
      m_random(seedOf(name)),
      m_width((picture.width() - overhang.left - overhang.right) / PixelsPerPoint),
      m_height((picture.height() - overhang.top - overhang.bottom) / PixelsPerPoint) {
    // The overhang is in pixels, so the shift has to come before the scale.
    cairo_translate(cairo(), overhang.left, overhang.top);
    cairo_scale(cairo(), PixelsPerPoint, PixelsPerPoint);
    cairo_set_line_cap(cairo(), CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(cairo(), CAIRO_LINE_JOIN_ROUND);
}

double Brush::chance(double low, double high) {
    // The divisor is 2 to the power of 32, just above the largest random number. The factor stays
    // below 1, so choose(3) gives 0, 1 or 2.
    return low + (high - low) * (m_random() / 4294967296.0);
}

void Brush::fill(Colour c) {
    cairo_set_source_rgba(cairo(), c.r, c.g, c.b, c.a);
    cairo_fill(cairo());
}

void Brush::polygon(const std::vector<Point>& points, Colour colour) {
    // Without a current point, the first cairo_line_to only moves there.
    for (const auto& [x, y] : points) cairo_line_to(cairo(), x, y);
    cairo_close_path(cairo());
    fill(colour);
}

void Brush::blob(const std::vector<Point>& points, Colour colour) {
    const size_t n = points.size();
    for (size_t i = 0; i < n; ++i) {
        // The indices wrap round, so the curve closes without a corner. The handles at a point
        // follow the line between its two neighbours, a sixth of its length each.
        const auto &p0 = points[(i + n - 1) % n], &p1 = points[i], &p2 = points[(i + 1) % n],
                   &p3 = points[(i + 2) % n];
        if (i == 0) cairo_move_to(cairo(), p1.first, p1.second);
        cairo_curve_to(cairo(), p1.first + (p2.first - p0.first) / 6, p1.second + (p2.second - p0.second) / 6,
                       p2.first - (p3.first - p1.first) / 6, p2.second - (p3.second - p1.second) / 6,
                       p2.first, p2.second);
    }
    fill(colour);
}

void Brush::circle(double x, double y, double radius, Colour colour) {
    ellipse(x, y, radius, radius, colour);
}

void Brush::ellipse(double x, double y, double rx, double ry, Colour colour) {
    cairo_save(cairo());
    cairo_translate(cairo(), x, y);
    // A radius of 0 would give a scale that cannot be inverted, which puts the cairo context into
    // an error state for good.
    cairo_scale(cairo(), std::max(rx, 0.01), std::max(ry, 0.01));
    cairo_arc(cairo(), 0, 0, 1, 0, 2 * M_PI);
    // The path keeps its shape after the restore; only the scale is gone.
    cairo_restore(cairo());
    fill(colour);
}

void Brush::ring(double x, double y, double radius, double thickness, Colour c) {
    cairo_new_sub_path(cairo());
    cairo_arc(cairo(), x, y, radius, 0, 2 * M_PI);
    cairo_set_line_width(cairo(), thickness);
    cairo_set_source_rgba(cairo(), c.r, c.g, c.b, c.a);
    cairo_stroke(cairo());
}

void Brush::box(double x, double y, double w, double h, Colour colour, double corner) {
    if (corner <= 0) {
        cairo_rectangle(cairo(), x, y, w, h);
    } else {
        // The corner is held to half the shorter side: a box of 10 by 4 with corner 5 gets 2.
        const double r = std::min({corner, w / 2, h / 2});
        cairo_new_sub_path(cairo());
        cairo_arc(cairo(), x + w - r, y + r, r, -M_PI / 2, 0);
        cairo_arc(cairo(), x + w - r, y + h - r, r, 0, M_PI / 2);
        cairo_arc(cairo(), x + r, y + h - r, r, M_PI / 2, M_PI);
        cairo_arc(cairo(), x + r, y + r, r, M_PI, 3 * M_PI / 2);
        cairo_close_path(cairo());
    }
    fill(colour);
}

void Brush::line(const std::vector<Point>& points, double thickness, Colour c) {
    for (const auto& [x, y] : points) cairo_line_to(cairo(), x, y);
    cairo_set_line_width(cairo(), thickness);
    cairo_set_source_rgba(cairo(), c.r, c.g, c.b, c.a);
    cairo_stroke(cairo());
}

void Brush::limb(Point a, double ra, Point b, double rb, Colour colour) {
    const double angle = std::atan2(b.second - a.second, b.first - a.first);
    cairo_new_sub_path(cairo());
    // The half circle at a faces away from b, the one at b faces away from a, and the straight
    // sides come from joining them. If both points are equal, the angle is 0 and two half discs
    // remain.
    cairo_arc(cairo(), a.first, a.second, ra, angle + M_PI / 2, angle + 3 * M_PI / 2);
    cairo_arc(cairo(), b.first, b.second, rb, angle - M_PI / 2, angle + M_PI / 2);
    cairo_close_path(cairo());
    fill(colour);
}

}  // namespace assets
