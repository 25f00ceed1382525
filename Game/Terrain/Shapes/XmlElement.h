#pragma once

#include <box2d/box2d.h>

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "Engine/Base/Geometry.h"

namespace game {

enum class XmlElementType { Polygon, Circle, Rectangle, Curve };

// A shape drawn in a vector editor, with y up. Its description holds attributes: "id:blade;speed:3".
class XmlElement {
public:
    virtual ~XmlElement() = default;

    virtual std::string ToString() const { return ""; }
    // Fills a physics shape of the fitting kind; others stay as they are. Centred: moved by the origin, or by
    // the middle of the bounds when a coordinate of the origin is 0.
    virtual void SetShape(b2Shape& /*shape*/, b2BodyDef& /*body*/, bool /*center*/,
                          const b2Vec2& /*origin*/) const {}
    // Smallest and largest coordinate.
    virtual std::pair<float, float> GetBoundX() const = 0;
    virtual std::pair<float, float> GetBoundY() const = 0;
    virtual XmlElementType GetType() const = 0;
    // A point that stands for the shape; (0, 0) for an empty one.
    virtual b2Vec2 GetOrigin() const = 0;

    // The first value of a key stays.
    void AddAttribute(const std::string& key, const std::string& value) { m_attributes.emplace(key, value); }
    // Empty when absent.
    const std::string& GetAttribute(const std::string& key) const;

    std::map<std::string, std::string> m_attributes;
    std::string m_name;
};

class PolygonElement : public XmlElement {
public:
    // The path text of a drawing of this height.
    PolygonElement(const std::string& path, float documentHeight);

    std::string ToString() const override;
    void SetShape(b2Shape& shape, b2BodyDef& body, bool center, const b2Vec2& origin) const override;
    std::pair<float, float> GetBoundX() const override;
    std::pair<float, float> GetBoundY() const override;
    XmlElementType GetType() const override { return XmlElementType::Polygon; }
    b2Vec2 GetOrigin() const override { return m_points.empty() ? b2Vec2(0, 0) : m_points.front(); }

    const b2Vec2& GetPoint(size_t index) const { return m_points.at(index); }
    engine::Vec2 GetScreenPoint(size_t index) const;
    // From the first point to the second.
    b2Vec2 GetVector() const { return GetPoint(1) - GetPoint(0); }
    void SortPointsCCW();

    std::vector<b2Vec2> m_points;

protected:
    PolygonElement() = default;
    std::string PointsToString(const char* name) const;
};

class RectangleElement : public PolygonElement {
public:
    // Values: x, y, width, height. Of the transform only the matrix counts.
    RectangleElement(const std::vector<std::string>& values, const std::string& transform,
                     float documentHeight);
    std::string ToString() const override { return PointsToString("rectangle"); }
    XmlElementType GetType() const override { return XmlElementType::Rectangle; }
};

class CircleElement : public XmlElement {
public:
    CircleElement(const std::string& path, const std::string& transform, float documentHeight);

    std::string ToString() const override;
    void SetShape(b2Shape& shape, b2BodyDef& body, bool center, const b2Vec2& origin) const override;
    std::pair<float, float> GetBoundX() const override {
        return {m_center.x - m_radius, m_center.x + m_radius};
    }
    std::pair<float, float> GetBoundY() const override {
        return {m_center.y - m_radius, m_center.y + m_radius};
    }
    XmlElementType GetType() const override { return XmlElementType::Circle; }
    b2Vec2 GetOrigin() const override { return m_center; }

    float m_radius = 0;
    b2Vec2 m_center{0, 0};
};

struct CurveSegment {
    b2Vec2 start, end, control1, control2;
};

class CurveElement : public XmlElement {
public:
    CurveElement(const std::string& path, float documentHeight);

    std::string ToString() const override;
    std::pair<float, float> GetBoundX() const override;
    std::pair<float, float> GetBoundY() const override;
    XmlElementType GetType() const override { return XmlElementType::Curve; }
    b2Vec2 GetOrigin() const override { return m_segments.empty() ? b2Vec2(0, 0) : m_segments.front().start; }

    // Points along the curve, at least so far apart. The step is the share of a segment.
    std::vector<b2Vec2> GetCurvePoints(float minDistance, float scale, float step) const;
    // In screen points, for an action that follows it.
    std::vector<engine::BezierCurve> GetBezierConfig(engine::Vec2& start) const;
    static float BezierAt(float a, float b, float c, float d, float t);
    b2Vec2 GetCenter() const;
    // Moves the curve's centre to (0, 0); answers where it was.
    b2Vec2 CenterPath();

    std::vector<CurveSegment> m_segments;
};

class SVGParser {
public:
    static void ParseDesc(std::map<std::string, std::string>& out, const std::string& description);
    // False, and the point stays, when the text is no "x,y".
    static bool GetPoint(const std::string& text, b2Vec2& out);
    static bool GetTransformation(const std::string& text, b2Vec2& translation, b2Mat22& matrix);
};

}  // namespace game
