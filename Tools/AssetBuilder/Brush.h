#pragma once

#include <cstdint>
#include <initializer_list>
#include <random>
#include <string>
#include <utility>
#include <vector>

#include "Tools/AssetBuilder/Picture.h"

namespace assets {

struct Colour {
    double r, g, b, a = 1.0;
    constexpr Colour(uint32_t rgb, double alpha = 1.0)
        : r((rgb >> 16 & 255) / 255.0), g((rgb >> 8 & 255) / 255.0), b((rgb & 255) / 255.0), a(alpha) {}
};

using Point = std::pair<double, double>;

// Draws shapes on a picture, in points from the upper left corner of its frame. Its chance is seeded by a
// name: the same name always gives the same picture.
class Brush {
public:
    Brush(Picture& picture, const std::string& name, const Overhang& overhang = {});

    double width() const { return m_width; }
    double height() const { return m_height; }
    double chance(double low, double high);
    int choose(int count) { return int(chance(0, count)); }

    void polygon(const std::vector<Point>& points, Colour colour);
    // A closed soft outline through the points.
    void blob(const std::vector<Point>& points, Colour colour);
    void circle(double x, double y, double radius, Colour colour);
    void ellipse(double x, double y, double rx, double ry, Colour colour);
    void ring(double x, double y, double radius, double thickness, Colour colour);
    void box(double x, double y, double width, double height, Colour colour, double corner = 0);
    void line(const std::vector<Point>& points, double thickness, Colour colour);
    // A limb from a to b, thick at a and thinner at b, with round ends.
    void limb(Point a, double radiusA, Point b, double radiusB, Colour colour);

    cairo_t* cairo() { return m_cairo.get(); }

private:
    void fill(Colour colour);

    std::shared_ptr<cairo_t> m_cairo;
    std::mt19937 m_random;
    double m_width, m_height;
};

}  // namespace assets
