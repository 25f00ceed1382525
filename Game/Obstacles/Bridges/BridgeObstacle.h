#pragma once

#include "Game/Obstacles/Composite/ComplexObstacle.h"

namespace game {

// One row of sections as wide as the marker, over a box that is one tile high.
//
// The marker's "brokenleft:N" or "brokenright:N" takes so many tiles from that end. The box is cut to the
// tile, the picture only by whole sections: those that begin within the box are drawn. With "midair" nothing
// stands before its left end: no gargoyle, no stake of the railing's rope.
class BridgeObstacle : public ComplexObstacle {
public:
    using ComplexObstacle::ComplexObstacle;

    bool init() override;
    bool IsFixedSize() const override { return true; }

protected:
    // For the availability tests, which run when a level loads: railings have the level's colour.
    static void ForgetDefinitions() { m_defs.clear(); }
    // The usual definition: a first section, the middle ones, a last one.
    static ObstacleDef DefineRow(const ObstacleSet& first, const ObstacleSet& middle,
                                 const ObstacleSet& last);
    // A section that shows only its decorations.
    static ObstacleSet CreateSection(SetType type, float width) {
        return {type, {width, 1}, {"transparent.png"}};
    }

    // --- Hooks ---

    // Once a level for each GetObjectType.
    virtual void CreateSets(std::vector<ObstacleDef>& defs) = 0;
    // The broken ends are known, nothing is drawn yet.
    virtual void BeforeCompletion() {}
    // For each section that is drawn. The base shows the part's frame.
    virtual engine::Sprite* CreateBridgePart(const ObstacleSet& set, const ObstaclePart& part,
                                             const engine::Vec2& cell, bool brokenEdge);

    // Of the section that is being made.
    bool m_brokenEdgePart = false;  // The bridge breaks off at it.
    float m_partPosition = 0;       // Where it begins, as a share of the marker's width.

    bool m_brokenLeft = false, m_brokenRight = false;
    float m_remaining = 1;  // The share of the width that stands.
    float m_archAngle = 0;  // The same as a part of a half circle, in radians.
    engine::Color3B m_railingColor = engine::Color3B::Black;  // Known in CreateSets.

private:
    // What stands on the ground before the bridge.
    void LeaveOutStart();
    void ReadBrokenEnds();
    engine::Sprite* CreatePartSprite(const ObstacleSet& set, ObstaclePart& part,
                                     const engine::Vec2& cell) final;

    static inline std::map<std::string, std::vector<ObstacleDef>> m_defs;  // By GetObjectType.

    bool m_brokenEdgeDone = false;
    int m_width = 0;                     // Of the marker, in tiles.
    int m_firstTile = 0, m_endTile = 0;  // What stands; the end is the first tile that doesn't.
};

}  // namespace game
