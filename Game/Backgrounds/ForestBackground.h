#pragma once

#include "Game/Backgrounds/BackgroundDecor.h"
#include "Game/Backgrounds/BackgroundLayer.h"

namespace game {

// Widths, gaps and heights in design points.
struct ForestDesc : ParallaxDesc {
    using ParallaxDesc::ParallaxDesc;

    FloatRange m_trunkWidth, m_trunkGap;
    int m_treeZOrder = 0;
    // Of the frames "branch_NN.png", "root_NN.png" and "trunk_decor_NN.png"; from 0 there are none.
    IntRange m_branchNumbers, m_topBranchNumbers, m_rootNumbers, m_trunkDecorNumbers;
    engine::Color3B m_branchColor, m_trunkColor;
    FloatRange m_branchScale{1, 1}, m_rootScale{1, 1};
    float m_rootY = 0;  // Where the roots hang from.
    const std::vector<BackgroundDecor>* m_hangingDecors = nullptr;
    DecorDesc m_decorDesc;
    mutable float m_treeEdge = 0;
    mutable float m_lastGroundDecor = 0;
};

// Three rows of trunks that reach out of the picture, with undergrowth between them.
class ForestBackground : public BackgroundLayer {
public:
    ForestBackground();

    void LoadBackground() override;
    void UpdateParallax(const ParallaxDesc* desc) override;

private:
    void PlaceTree(const ForestDesc* desc);
    void CreateTrunk(const ForestDesc* desc, float width);
    // These place their piece beside the trunk, dx from the edge of the trees. Mirrored ones reach to the
    // left.
    void CreateBranch(const ForestDesc* desc, bool mirrored, float dx);
    void CreateRoot(const ForestDesc* desc, bool mirrored, float dx);
    engine::Sprite* CreateTrunkDecor(const ForestDesc* desc, float y, float width);
    // Answers where it stands; without enough graphics detail a place long passed.
    float CreateDecor(const ForestDesc* desc);
    void PlaceParticles(const ForestDesc* desc);

    Bag<int> m_trunkDecorBag;
    std::vector<BackgroundDecor> m_decors;
    NameBag m_groundDecorBag;
};

}  // namespace game
