#pragma once

#include <cmath>

namespace engine {

constexpr float Pi = 3.14159265358979f;
constexpr float toRadians(float degrees) {
    return degrees * (Pi / 180.0f);
}

struct Vec2 {
    float x = 0.0f;
    float y = 0.0f;

    constexpr Vec2() = default;
    constexpr Vec2(float x, float y) : x(x), y(y) {}

    constexpr bool operator==(const Vec2&) const = default;
    constexpr Vec2 operator+(const Vec2& other) const { return {x + other.x, y + other.y}; }
    constexpr Vec2 operator-(const Vec2& other) const { return {x - other.x, y - other.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
    constexpr Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    constexpr Vec2& operator+=(const Vec2& other) { return *this = *this + other; }
    constexpr Vec2& operator-=(const Vec2& other) { return *this = *this - other; }
    constexpr Vec2& operator*=(float factor) { return *this = *this * factor; }

    constexpr float lengthSquared() const { return x * x + y * y; }
    float length() const { return std::sqrt(lengthSquared()); }
    constexpr float dot(const Vec2& other) const { return x * other.x + y * other.y; }
    constexpr float cross(const Vec2& other) const { return x * other.y - y * other.x; }
    // A vector of length 0 stays as it is.
    Vec2 normalized() const {
        const float size = length();
        return size > 0.0f ? *this / size : *this;
    }
    // From the positive x axis, counter-clockwise, in radians.
    float angle() const { return std::atan2(y, x); }
    // From this vector to the other, counter-clockwise, in radians, −π to π.
    float angleTo(const Vec2& other) const { return std::atan2(cross(other), dot(other)); }
    // Turned counter-clockwise about a point.
    Vec2 rotatedAbout(const Vec2& pivot, float angleRadians) const {
        const float c = std::cos(angleRadians), s = std::sin(angleRadians);
        const Vec2 d = *this - pivot;
        return {pivot.x + d.x * c - d.y * s, pivot.y + d.x * s + d.y * c};
    }
    constexpr Vec2 lerp(const Vec2& end, float share) const { return *this + (end - *this) * share; }
};

struct Size {
    float width = 0.0f;
    float height = 0.0f;

    constexpr Size() = default;
    constexpr Size(float width, float height) : width(width), height(height) {}
    constexpr bool operator==(const Size&) const = default;
    constexpr Size operator*(float factor) const { return {width * factor, height * factor}; }
    constexpr Size operator/(float divisor) const { return {width / divisor, height / divisor}; }
};

struct Rect {
    Vec2 origin;
    Size size;

    constexpr Rect() = default;
    constexpr Rect(float x, float y, float width, float height) : origin(x, y), size(width, height) {}
    constexpr Rect(const Vec2& origin, const Size& size) : origin(origin), size(size) {}
    constexpr bool operator==(const Rect&) const = default;

    constexpr float getMinX() const { return origin.x; }
    constexpr float getMidX() const { return origin.x + size.width / 2; }
    constexpr float getMaxX() const { return origin.x + size.width; }
    constexpr float getMinY() const { return origin.y; }
    constexpr float getMaxY() const { return origin.y + size.height; }

    // All edges belong to the rectangle.
    constexpr bool containsPoint(const Vec2& p) const {
        return p.x >= getMinX() && p.x <= getMaxX() && p.y >= getMinY() && p.y <= getMaxY();
    }
    // True also when the two only touch.
    constexpr bool intersects(const Rect& other) const {
        return getMaxX() >= other.getMinX() && other.getMaxX() >= getMinX() && getMaxY() >= other.getMinY() &&
               other.getMaxY() >= getMinY();
    }
    // The smallest rectangle around both.
    Rect unionWith(const Rect& other) const {
        const float x0 = std::fmin(getMinX(), other.getMinX()), y0 = std::fmin(getMinY(), other.getMinY());
        const float x1 = std::fmax(getMaxX(), other.getMaxX()), y1 = std::fmax(getMaxY(), other.getMaxY());
        return {x0, y0, x1 - x0, y1 - y0};
    }
};

// A cubic Bézier curve from the point before it.
struct BezierCurve {
    Vec2 endPosition;
    Vec2 controlPoint1;
    Vec2 controlPoint2;
};

// An affine map of the plane: x' = a·x + c·y + tx, y' = b·x + d·y + ty.
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    constexpr Vec2 apply(const Vec2& p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }

    // First the inner map, then this one.
    constexpr Transform operator*(const Transform& inner) const {
        return {a * inner.a + c * inner.b,        b * inner.a + d * inner.b,
                a * inner.c + c * inner.d,        b * inner.c + d * inner.d,
                a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }

    // The map back. One that has no way back (a scale of 0) gives the map of everything to the origin.
    constexpr Transform inverted() const {
        const float determinant = a * d - b * c;
        if (determinant == 0) return {0, 0, 0, 0, 0, 0};
        const float k = 1 / determinant;
        return {d * k, -b * k, -c * k, a * k, (c * ty - d * tx) * k, (b * tx - a * ty) * k};
    }

    // The bounding box of a mapped rectangle.
    Rect apply(const Rect& rect) const;
};

}  // namespace engine
