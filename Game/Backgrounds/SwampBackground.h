#pragma once

#include "Game/Backgrounds/BackgroundDecor.h"
#include "Game/Backgrounds/BackgroundLayer.h"

namespace game {

// Widths and gaps in points, whatever the screen.
struct SwampDesc : ParallaxDesc {
    using ParallaxDesc::ParallaxDesc;

    FloatRange m_trunkWidth, m_trunkGap;
    int m_treeZOrder = 0;
    FloatRange m_branchScale{1, 1};
    engine::Color3B m_trunkColor;
    FloatRange m_rootScale{1, 1};  // One draw for each tree; it also lifts the tree's foot.
    DecorDesc m_decorDesc;
    float m_topOffset = 0;   // Of the canopy, down from the top of the screen.
    float m_treeHeight = 0;  // Down from the top of the screen, in texture pixels.
    mutable float m_treeEdge = 0;
    mutable float m_lastDecor = 0;
    mutable float m_topEdge = 0;
    mutable float m_particleEdge = 0;
};

// Trees that stand on their roots in the water, a canopy along the top of the screen, rain and mist.
class SwampBackground : public BackgroundLayer {
public:
    SwampBackground();

    void LoadBackground() override;
    void UpdateParallax(const ParallaxDesc* desc) override;
    void OnCreateHorizontSprite(engine::Node* node, int zOrder) override;

private:
    void CreateFurther();
    void CreateMedium();
    void CreateFront();

    void CreateTopPart(const SwampDesc* desc);
    void CreateTree(const SwampDesc* desc);
    // Beside the trunk, from x on. Mirrored ones reach to the left. Heights count from the top of the screen.
    void CreateRoots(const SwampDesc* desc, bool mirrored, float x, float height, float scale);
    void CreateBranches(const SwampDesc* desc, bool mirrored, float x, float height);
    void CreateBottomRoots(const SwampDesc* desc, float left, float width, float height, float scale);
    void CreateHungTorso(const SwampDesc* desc);
    // Answers where it stands; without enough graphics detail a place long passed.
    float CreateDecor(const SwampDesc* desc);
    void PlaceParticles(const SwampDesc* desc);

    NameBag m_decorBag, m_leavesBag, m_rootBag, m_bottomRootBag, m_branchBag;
    std::vector<BackgroundDecor> m_decors;
};

}  // namespace game
