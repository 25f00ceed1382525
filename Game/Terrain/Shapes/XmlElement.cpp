/*
 * Builds shapes from the texts of SVG attributes and gives them out as physics shapes, bounds and
 * screen points. The constructors split a path at spaces, read its points through SVGParser and
 * store them with y turned upward: in a drawing 150 high, y 20 becomes 130. Transforms are applied
 * before that turn, as they are meant for drawing coordinates. Text that can't be read leaves a
 * shape with fewer points or none and raises no error, so the methods have to cope with empty
 * shapes.
 */
#include "Game/Terrain/Shapes/XmlElement.h"

#include <algorithm>
#include <limits>

#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Core/World/Polygons.h"

namespace game {

namespace {

std::string PointToString(const char* name, const b2Vec2& point) {
    return std::string(name) + "x: " + any2string(point.x) + ", y: " + any2string(point.y);
}

// A point such as "3,4" has at least three characters and is never taken for a command.
bool IsCommand(const std::string& token) {
    return token.size() == 1;
}

// Smallest and largest of what get() answers for each item.
template <typename List, typename Get>
std::pair<float, float> GetBounds(const List& items, Get get) {
    // An empty list gives these back unchanged, the smallest above the largest. Code that takes a
    // middle must rule that out first, as GetCenter does.
    std::pair<float, float> bounds(std::numeric_limits<float>::max(), -std::numeric_limits<float>::max());
    for (const auto& item : items) {
        bounds.first = std::min(bounds.first, get(item));
        bounds.second = std::max(bounds.second, get(item));
    }
    return bounds;
}

}  // namespace

const std::string& XmlElement::GetAttribute(const std::string& key) const {
    // Static, so that the returned reference outlives the call.
    static const std::string none;
    auto found = m_attributes.find(key);
    return found == m_attributes.end() ? none : found->second;
}

// --- Polygon ---

PolygonElement::PolygonElement(const std::string& path, float documentHeight) {
    // A mode lasts until the next M, L, m or l; other letters, such as a closing "z", don't change
    // it. At height 150, "m 1,1 2,0 0,2" gives (1,1), (3,1), (3,3), stored as (1,149), (3,149),
    // (3,147) and then reversed by the sort.
    enum class Mode { None, Absolute, Relative } mode = Mode::None;
    b2Vec2 current(0, 0);
    bool isFirst = true;
    for (const std::string& token : StringUtils::Split(path, " ")) {
        if (IsCommand(token)) {
            if (token == "M" || token == "L") mode = Mode::Absolute;
            if (token == "m" || token == "l") mode = Mode::Relative;
            continue;
        }
        if (mode == Mode::None) continue;
        // The first point is absolute in either mode.
        const bool isAbsolute = mode == Mode::Absolute || isFirst;
        isFirst = false;
        b2Vec2 point;
        if (!SVGParser::GetPoint(token, point)) continue;
        // Kept in drawing coordinates, since the next relative step adds to it; only the stored
        // copy is flipped.
        current = isAbsolute ? point : current + point;
        m_points.emplace_back(current.x, documentHeight - current.y);
    }
    SortPointsCCW();
}

// Judges the turn at the second point alone, which speaks for the whole outline only when it is
// convex. Three points in a line give 0 and keep their order. With two points nothing is swapped,
// so GetVector keeps the direction drawn.
void PolygonElement::SortPointsCCW() {
    if (m_points.size() < 3) return;
    if (b2Cross(m_points[1] - m_points[0], m_points[2] - m_points[1]) < 0) {
        std::reverse(m_points.begin(), m_points.end());
    }
}

std::pair<float, float> PolygonElement::GetBoundX() const {
    return GetBounds(m_points, [](const b2Vec2& point) { return point.x; });
}

std::pair<float, float> PolygonElement::GetBoundY() const {
    return GetBounds(m_points, [](const b2Vec2& point) { return point.y; });
}

// An index past the end throws, because GetPoint uses at().
engine::Vec2 PolygonElement::GetScreenPoint(size_t index) const {
    return ScreenUtils::PhysicsToScreen(GetPoint(index));
}

void PolygonElement::SetShape(b2Shape& shape, b2BodyDef&, bool center, const b2Vec2& origin) const {
    // More corners than the physics takes would end the process.
    if (shape.GetType() != b2Shape::e_polygon || m_points.size() < 3 ||
        m_points.size() > b2_maxPolygonVertices)
        return;
    // A copy, so the element keeps its place in the level and can fill further shapes.
    std::vector<b2Vec2> points = m_points;
    if (center) {
        b2Vec2 reference = origin;
        if (origin.x == 0 || origin.y == 0) {
            const auto [left, right] = GetBoundX();
            const auto [bottom, top] = GetBoundY();
            // Corners from (2,2) to (6,4) give (4,3), and the shape then reaches from (-2,-1) to
            // (2,1).
            reference = {(left + right) / 2, (bottom + top) / 2};
        }
        for (b2Vec2& point : points) point -= reference;
    }
    // Tested on the points as they will be set; a refusal leaves the shape as it came.
    if (!SpanPolygon(points.data(), int(points.size()))) return;
    static_cast<b2PolygonShape&>(shape).Set(points.data(), int32(points.size()));
}

std::string PolygonElement::PointsToString(const char* name) const {
    std::string text = std::string(name) + " -";
    for (const b2Vec2& point : m_points) text += PointToString(" ", point);
    return text;
}

std::string PolygonElement::ToString() const {
    return PointsToString("path");
}

// --- Rectangle ---

RectangleElement::RectangleElement(const std::vector<std::string>& values, const std::string& transform,
                                   float documentHeight) {
    float x, y, width, height;
    // One missing or unreadable number leaves the rectangle without points.
    if (values.size() != 4 || !from_string(x, values[0]) || !from_string(y, values[1]) ||
        !from_string(width, values[2]) || !from_string(height, values[3])) {
        return;
    }
    b2Vec2 translation(0, 0);
    b2Mat22 matrix;
    // The result can be ignored: without a readable transform the matrix is the identity and the
    // corners stay.
    SVGParser::GetTransformation(transform, translation, matrix);
    // This order runs counterclockwise once y is flipped, so no sort is needed unless the matrix
    // mirrors. At height 150, x 10, y 20, width 30 and height 40 give (10,130), (10,90), (40,90),
    // (40,130).
    for (const b2Vec2& corner :
         {b2Vec2(x, y), b2Vec2(x, y + height), b2Vec2(x + width, y + height), b2Vec2(x + width, y)}) {
        const b2Vec2 point = b2Mul(matrix, corner);
        m_points.emplace_back(point.x, documentHeight - point.y);
    }
}

// --- Circle ---

CircleElement::CircleElement(const std::string& path, const std::string& transform, float documentHeight) {
    // In "a 5,5 0 1 1 -10,0" the radii, the rotation and two flags come first, and the fifth token
    // is the end.
    constexpr int EndOfArc = 5;  // Its place after the "a".
    b2Vec2 start(0, 0), end;
    int arcTokens = -1;  // Counts from the "a" on.
    bool isMoving = false;
    for (const std::string& token : StringUtils::Split(path, " ")) {
        if (arcTokens >= 0) {
            if (++arcTokens < EndOfArc) continue;
            if (SVGParser::GetPoint(token, end)) {
                // Expects the arc to end straight across the circle, to the left of its start.
                // From (30,20) with the end -10,0 the radius is 5 and the centre (25,20).
                m_radius = -end.x / 2;
                m_center = {start.x + end.x / 2, start.y + end.y};
            }
            break;
        }
        if (token == "a") {
            arcTokens = 0;
        } else if (token == "M" || token == "m") {
            isMoving = true;
        } else if (isMoving && !SVGParser::GetPoint(token, start)) {
            break;
        }
    }
    b2Vec2 translation(0, 0);
    b2Mat22 matrix;
    if (SVGParser::GetTransformation(transform, translation, matrix)) {
        // A plain "translate" leaves the identity here, so the radius is kept.
        m_radius *= matrix.ex.x;
        m_center += translation;
    }
    m_center.y = documentHeight - m_center.y;
}

// The centre goes into the body definition, not the shape, so the body has to be created after
// this call.
void CircleElement::SetShape(b2Shape& shape, b2BodyDef& body, bool, const b2Vec2&) const {
    shape.m_radius = m_radius;
    body.position = m_center;
}

std::string CircleElement::ToString() const {
    return "circle - radius: " + any2string(m_radius) + ", center: " + any2string(m_center.x) + ", " +
           any2string(m_center.y);
}

// --- Curve ---

CurveElement::CurveElement(const std::string& path, float documentHeight) {
    enum class Mode { None, Point, AbsoluteCurve, RelativeCurve } mode = Mode::None;
    const auto flip = [documentHeight](const b2Vec2& point) {
        return b2Vec2(point.x, documentHeight - point.y);
    };
    const std::vector<std::string> tokens = StringUtils::Split(path, " ");
    // "current" is the last plain point and "base" is what a curve's points are added to, zero for
    // absolute ones; both are in drawing coordinates. "start" is already flipped.
    b2Vec2 current(0, 0), base(0, 0), start(0, 0);
    for (size_t i = 0; i < tokens.size(); ++i) {
        const std::string& token = tokens[i];
        if (mode == Mode::AbsoluteCurve || mode == Mode::RelativeCurve) {
            // Two control points, then the end.
            b2Vec2 control1, control2, end;
            // When no three points follow, control falls to the commands below; that is how a new
            // letter ends a run of curves.
            if (i + 2 < tokens.size() && SVGParser::GetPoint(tokens[i + 2], end)) {
                if (SVGParser::GetPoint(token, control1) && SVGParser::GetPoint(tokens[i + 1], control2)) {
                    m_segments.push_back(
                        {start, flip(base + end), flip(base + control1), flip(base + control2)});
                    start = m_segments.back().end;
                    // Each relative triple counts from the end of the one before. At height 150,
                    // "m 10,10 c 0,5 5,10 10,10" runs from (10,140) to (20,130), and base becomes
                    // (20,20).
                    if (mode == Mode::RelativeCurve) base += end;
                    // Skips two of the three points; the loop itself skips the other.
                    i += 2;
                    continue;
                }
            }
        }
        b2Vec2 point;
        if (token == "M" || token == "L" || token == "m" || token == "l") {
            mode = Mode::Point;
        } else if (token == "C") {
            mode = Mode::AbsoluteCurve;
            base.SetZero();
        } else if (token == "c") {
            mode = Mode::RelativeCurve;
            base = current;
        } else if (token == "Z" || token == "z") {
            // Closing adds no segment, and the rest of the path isn't read.
            break;
        } else if (mode == Mode::Point && SVGParser::GetPoint(token, point)) {
            current = point;
            start = flip(point);
        }
    }
}

// Takes the segment starts only, not the control points or the last end. GetCenter and CenterPath
// rest on these bounds.
std::pair<float, float> CurveElement::GetBoundX() const {
    return GetBounds(m_segments, [](const CurveSegment& segment) { return segment.start.x; });
}

std::pair<float, float> CurveElement::GetBoundY() const {
    return GetBounds(m_segments, [](const CurveSegment& segment) { return segment.start.y; });
}

std::string CurveElement::ToString() const {
    std::string text = "curve - ";
    for (const CurveSegment& segment : m_segments) {
        text += "Segment:0" + PointToString("Start point: ", segment.start) +
                PointToString(", End point: ", segment.end) +
                PointToString(", Control 1: ", segment.control1) +
                PointToString(", Control 2: ", segment.control2);
    }
    return text;
}

// Takes start, both controls, then end, unlike CurveSegment, where the end comes second. At t = 0
// it gives a, at t = 1 d; for 0, 0, 10, 10 and t = 0.5 it gives 3.75 + 1.25 = 5.
float CurveElement::BezierAt(float a, float b, float c, float d, float t) {
    const float u = 1 - t;
    return u * u * u * a + 3 * t * u * u * b + 3 * t * t * u * c + t * t * t * d;
}

std::vector<b2Vec2> CurveElement::GetCurvePoints(float minDistance, float scale, float step) const {
    std::vector<b2Vec2> points;
    // A step of 0 or less would keep the loop over t from ending.
    if (m_segments.empty() || step <= 0) return points;
    // Gives points.back() something to compare with from the first sample on.
    points.push_back(scale * m_segments.front().start);
    for (const CurveSegment& segment : m_segments) {
        const b2Vec2 a = scale * segment.start, b = scale * segment.control1, c = scale * segment.control2,
                     d = scale * segment.end;
        // A step of 0.4 samples 0, 0.4 and 0.8, so a segment's end then appears only as the start
        // of the next one, and the curve's last point may be missing.
        for (float t = 0; t <= 1; t += step) {
            const b2Vec2 point(BezierAt(a.x, b.x, c.x, d.x, t), BezierAt(a.y, b.y, c.y, d.y, t));
            // Measured after scaling, in a straight line from the last point kept, so small steps
            // add up until they are far enough.
            if (b2DistanceSquared(point, points.back()) >= minDistance * minDistance) points.push_back(point);
        }
    }
    return points;
}

std::vector<engine::BezierCurve> CurveElement::GetBezierConfig(engine::Vec2& start) const {
    std::vector<engine::BezierCurve> curves;
    // The curves hold no start of their own: each begins where the last ended, and the first
    // begins here. For an empty curve the caller's value stays.
    if (!m_segments.empty()) start = ScreenUtils::PhysicsToScreen(m_segments.front().start);
    for (const CurveSegment& segment : m_segments) {
        curves.push_back({ScreenUtils::PhysicsToScreen(segment.end),
                          ScreenUtils::PhysicsToScreen(segment.control1),
                          ScreenUtils::PhysicsToScreen(segment.control2)});
    }
    return curves;
}

b2Vec2 CurveElement::GetCenter() const {
    if (m_segments.empty()) return {0, 0};
    const auto [left, right] = GetBoundX();
    const auto [bottom, top] = GetBoundY();
    return {(left + right) / 2, (bottom + top) / 2};
}

b2Vec2 CurveElement::CenterPath() {
    // Taken once before the loop, because moving the segments changes the bounds. Starts at (2,2)
    // and (6,4) give (4,3) and move to (-2,-1) and (2,1).
    const b2Vec2 center = GetCenter();
    for (CurveSegment& segment : m_segments) {
        for (b2Vec2* point : {&segment.start, &segment.end, &segment.control1, &segment.control2})
            *point -= center;
    }
    return center;
}

// --- Texts ---

void SVGParser::ParseDesc(std::map<std::string, std::string>& out, const std::string& description) {
    for (const std::string& item : StringUtils::Split(description, ";")) {
        const std::vector<std::string> parts = StringUtils::Split(item, ":");
        // An item that doesn't split into exactly two parts is skipped, and the first value of a
        // repeated key stays.
        if (parts.size() == 2) out.emplace(parts[0], parts[1]);
    }
}

bool SVGParser::GetPoint(const std::string& text, b2Vec2& out) {
    const std::vector<std::string> parts = StringUtils::Split(text, ",");
    b2Vec2 point;
    if (parts.size() != 2 || !from_string(point.x, parts[0]) || !from_string(point.y, parts[1])) return false;
    out = point;
    return true;
}

bool SVGParser::GetTransformation(const std::string& text, b2Vec2& translation, b2Mat22& matrix) {
    // Done first, so the matrix is usable even when the answer is false.
    matrix.SetIdentity();
    // What stands between the word with its bracket and the last character.
    const auto getArguments = [&text](const std::string& word, std::string& arguments) {
        const size_t place = text.find(word);
        if (place == std::string::npos) return false;
        arguments = text;
        // Only the word is cut out, so the text should hold a single transform and end with its
        // bracket: "translate(3,4)" becomes "3,4)" and then "3,4".
        arguments.erase(place, word.size());
        if (!arguments.empty()) arguments.pop_back();
        return true;
    };
    std::string arguments;
    if (getArguments("translate(", arguments)) return GetPoint(arguments, translation);
    if (!getArguments("matrix(", arguments)) return false;
    const std::vector<std::string> parts = StringUtils::Split(arguments, ",");
    if (parts.size() != 6) return false;
    // Collected first, so a bad number leaves both outputs without half a transform.
    float values[6];
    for (size_t i = 0; i < 6; ++i) {
        if (!from_string(values[i], parts[i])) return false;
    }
    // SVG lists the matrix by columns, as Set takes it, then the shift: "matrix(2,0,0,2,5,6)"
    // doubles the size and moves by (5,6).
    matrix.Set({values[0], values[1]}, {values[2], values[3]});
    translation = {values[4], values[5]};
    return true;
}

}  // namespace game
