#pragma once

#include <box2d/b2_math.h>

#include "Engine/Base/Geometry.h"

namespace engine {
class Node;
}

namespace game {

// How design coordinates scale to the real screen.
enum class NodeMode {
    Stretch,   // each axis by itself
    ByWidth,   // both by the width
    ByHeight,  // both by the height
    Fit,       // both by the smaller of the two; 1 on every device
};

// Where a node stands inside a frame: at most one flag for each axis. Of several, AlignLeft and AlignBottom
// win, then AlignRight and AlignTop.
enum NodeAlign {
    AlignLeft = 0x2,
    AlignRight = 0x4,
    AlignCenterX = 0x8,
    AlignTop = 0x10,
    AlignBottom = 0x20,
    AlignCenterY = 0x40,
    AlignCenter = AlignCenterX | AlignCenterY,
};

// Maps the design screen of 480 x 320 points to the real one, which is as large or larger in one direction,
// and to the physics world: one unit there is 32 design points.
class ScreenUtils {
public:
    static constexpr engine::Size DesignSize{480, 320};
    static constexpr engine::Size PhysicsView{15, 10};

    // Reads the visible size. Happens once, by itself on the first call that needs it; a later change of the
    // screen is not seen.
    static void SetupResolution();

    // The factors of a mode; 0 before the set-up.
    static float GetModeX(NodeMode mode = m_defaultMode);
    static float GetModeY(NodeMode mode = m_defaultMode);

    // Between screen points and the units of a view that spans customSize across the design screen.
    static engine::Vec2 ScreenToCustom(const engine::Vec2& point, const engine::Size& customSize);
    static engine::Size ScreenToCustom(const engine::Size& size, const engine::Size& customSize);
    static engine::Vec2 CustomToScreen(const engine::Vec2& point, const engine::Size& customSize,
                                       NodeMode mode);

    static b2Vec2 ScreenToPhysics(const engine::Vec2& point);
    static engine::Size ScreenToPhysics(const engine::Size& size);
    static engine::Vec2 PhysicsToScreen(const b2Vec2& point);

    // Puts a node at a design position plus an unscaled origin. Unless local, both count from the screen's
    // corner: the parent's place is subtracted, so add the node to its parent first.
    static void NodeSetPos(engine::Node* node, const engine::Vec2& origin, const engine::Vec2& position,
                           bool local);

    // Puts a node by NodeAlign flags inside a frame, moved by a design position. Its anchor follows the flags
    // when asked for. On an axis with a flag the parent's place is subtracted.
    static void NodeSetPos(engine::Node* node, int flags, const engine::Vec2& position, NodeMode mode,
                           const engine::Vec2& frameOrigin, const engine::Size& frameSize, bool setAnchor);
    // The same inside the visible screen.
    static void NodeSetPos(engine::Node* node, int flags, const engine::Vec2& position,
                           NodeMode mode = m_defaultMode, bool setAnchor = true);
    // The same in a frame without size at (0, 0), anchor included.
    static void ChildSetPos(engine::Node* node, int flags, const engine::Vec2& position);

    // Scales a node down until its width fits; maxScale is the scale of one that has room.
    static void ScaleX(engine::Node* node, float maxWidth, float maxScale);

    // Keep a design coordinate's distance from the right or top edge on a larger screen.
    static float ConvertSizeX(float x);
    static float ConvertSizeY(float y);
    static engine::Size ConvertSize(const engine::Size& size);

    // Start-up calls this once, right after setting the content scale factor.
    static void SetTextureScaleFactor(float textureScale, float uiScale);
    // For positions in asset files, which count in texture pixels (figures, tile maps, backgrounds).
    static float GetPosMultiplier() { return m_posMultiplier; }
    // For positions of layouts and popups.
    static float GetUIPosMultiplier() { return m_uiposMultiplier; }

    // How far ahead of the camera the world must stand ready, in points: so many design points, and on
    // screens longer than 16:9 at least the whole width and a margin.
    static float GetReachAhead(float designPoints, float margin);

    // 3:2 or wider.
    static bool IsWide();
    // Longer than 16:9, as most phones are.
    static bool IsLong();

    // Between two angles, the shorter way.
    static float LerpDegrees(float from, float to, float t);
    static float LerpRad(float from, float to, float t);
    // Into [0, 360).
    static float NormalizeDegrees(float degrees);
    static float radToDeg(float radians);
    static float degToRad(float degrees);

    static NodeMode m_defaultMode;
    static engine::Vec2 m_resolutionMod;
    static engine::Vec2 m_resolutionModW;
    static engine::Vec2 m_resolutionModH;
    static engine::Size m_winSize;
    static float m_refAspect;   // height over width of the design screen
    static float m_realAspect;  // and of the real one
    static float m_posMultiplier;
    static float m_uiposMultiplier;
};

}  // namespace game
