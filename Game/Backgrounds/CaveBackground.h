#pragma once

#include "Game/Backgrounds/BackgroundDecor.h"
#include "Game/Backgrounds/BackgroundLayer.h"

namespace game {

// Ceilings and floors count downwards from the top of the screen: the ceiling in points, the floor in texture
// pixels.
struct CaveDesc : ParallaxDesc {
    using ParallaxDesc::ParallaxDesc;

    DecorDesc m_decorDesc;
    float m_ceilingHeight = 0;
    float m_floorDepth = 0;
    float m_strutGap = 0;      // Between the two struts of a pair.
    float m_fillerHeight = 0;  // Texture pixels.
    FloatRange m_columnGap;    // Between the two halves of a column.
    mutable float m_segmentEdge = 0;
    mutable float m_decorEdge = 0;
};

// Three walls of rock with openings, columns and struts between ceiling and floor, and lights that float in
// front of the nearest.
class CaveBackground : public BackgroundLayer {
public:
    CaveBackground();

    void LoadBackground() override;
    void UpdateParallax(const ParallaxDesc* desc) override;

private:
    // What the far and medium walls build next. The front wall draws it for all.
    enum SegmentKind { Opening, Columns, Struts, Waiting };

    // These place pieces and answer how far the wall has come forward.
    float CreateSegment(const CaveDesc* desc);
    float CreateOpen(const CaveDesc* desc);
    float CreateColumns(const CaveDesc* desc);
    float CreateStruts(const CaveDesc* desc);
    float CreateOneOpen(const CaveDesc* desc, float x);
    float CreateOneColumn(const CaveDesc* desc, float x);
    float CreateOneStrut(const CaveDesc* desc, float x);

    // Rock under the ceiling and on the floor. Null for a missing frame.
    engine::Sprite* HangFromCeiling(const CaveDesc* desc, const std::string& name, float x, float anchorX,
                                    bool mirrored);
    engine::Sprite* StandOnFloor(const CaveDesc* desc, const std::string& name, float x, float anchorX,
                                 bool mirrored);
    void FillGap(const CaveDesc* desc, float x, float width);

    // Answers where it stands, or how far to wait for the next try.
    float CreateDecor(const CaveDesc* desc);
    void CreateHungTorso(const CaveDesc* desc);
    void CreateFlare(const CaveDesc* desc, float x);
    static void OnFlareBlinkComplete(engine::Node* glow);

    int m_segmentKind = Waiting;
    float m_kindDistance = 0;
    float m_lastFlareX = 0;
    NameBag m_spaceUpNames, m_spaceDownNames;
    NameBag m_strutLeftNames, m_strutRightNames;
    NameBag m_arcUpLeftNames, m_arcUpRightNames;
    NameBag m_arcDownLeftNames, m_arcDownRightNames;
    NameBag m_decorNames;
    std::vector<BackgroundDecor> m_decors;
};

}  // namespace game
