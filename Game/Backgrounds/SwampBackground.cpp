/*
 * Fills the swamp piece by piece as the camera advances. LoadBackground sets up the fixed pictures
 * and three parallax bands; after that UpdateParallax extends the canopy and trees of a band as
 * far as GetCameraPos asks, adds decoration and, in the front band, rain and mist. How far each
 * row has come is kept in the mutable edges of the band's SwampDesc. Both tree bands take their
 * frame names from the same bags, so a frame taken for one is gone for the other until the bag is
 * refilled.
 */
#include "Game/Backgrounds/SwampBackground.h"

#include <algorithm>

#include "Engine/Scene/ParticleSystem.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

using engine::Color3B;
using engine::Color4F;
using engine::Node;
using engine::ParticleSystem;
using engine::Sprite;
using engine::Vec2;

namespace {

// The z order also tells the bands apart in UpdateParallax and OnCreateHorizontSprite, so FurtherZ
// and FrontZ must each stay the mark of one band.
constexpr int GroundZ = 2, FurtherZ = 4, MediumZ = 7, FrontZ = 9, OverlayZ = 11;
constexpr Color3B FurtherTint{46, 115, 77}, MediumTint{29, 94, 66}, FrontTint{14, 77, 57};

// Heights of fixed pictures, points.
constexpr float BottomStripHeight = 38, MediumTopHeight = 17, FrontTopHeight = 7;
constexpr float GroundMargin = 20;

// Down from the top of the screen, in texture pixels.
constexpr float GroundDepth = 1750;
constexpr float FootLift = 112;  // Times the scale of the roots.

constexpr float FurtherGap = 30, FurtherScale = 2;
constexpr float RopeScale = 0.2f;

// The two bands of trees.
struct TreeBand {
    ParallaxLayers layer;
    int zOrder, treeZOrder;
    float ratio;
    Color3B color;
    FloatRange trunkWidth, trunkGap;
    FloatRange scale;  // Of branches and roots.
    FloatRange decorScale;
    float topOffset, treeHeight;
};
constexpr TreeBand MediumBand{
    ParallaxLayers::Medium, MediumZ,      8,  0.7f, MediumTint, {30, 45}, {120, 320},
    {0.7f, 0.9f},           {0.8f, 0.9f}, 15, 2035};
constexpr TreeBand FrontBand{ParallaxLayers::Front, FrontZ,       10, 0.6f, FrontTint, {50, 60}, {200, 450},
                             {0.9f, 1.0f},          {0.9f, 1.0f}, 5,  2186};

// Whole points, 200 to 399. UpdateParallax draws anew at each update, so a distance over 399 is
// sure to pass and a shorter one passes by luck.
constexpr IntRange DecorDistance{200, 400};
constexpr float LongPassed = 50;

constexpr const char* Rain = "particles/rain.plist";
constexpr const char* Mist = "particles/swamp01.plist";
constexpr float ParticleDistance = 200;

constexpr HangingDecor HangingDecors[] = {
    {"decor_cage_01.png", {130, 180}, 0, true},
    {"decor_cage_02.png", {130, 180}, 0, true},
    {"decor_torso_02.png", {104, 140}, -2},
    {"decor_torso_01.png", {104, 140}, -7},
    {"decor_death_body_01.png", {104, 140}, -2},
    {"decor_death_body_02.png", {104, 140}, -2},
    {"decor_death_body_03.png", {104, 140}, -2},
    {"decor_death_body_04.png", {104, 140}, -2},
    {"nest_02.png", {104, 180}, -2},
};

// Turns a depth in texture pixels into a height in points. With a screen 1000 high and a
// multiplier of 0.4, 1750 pixels give 1000 - 700 = 300.
float FromTop(float pixels) {
    return ScreenUtils::m_winSize.height - pixels * ScreenUtils::GetPosMultiplier();
}

std::unique_ptr<SwampDesc> MakeTreeBand(const TreeBand& band) {
    auto desc = std::make_unique<SwampDesc>(1, Vec2(band.ratio, 1), band.zOrder, band.layer);
    desc->m_trunkWidth = band.trunkWidth;
    desc->m_trunkGap = band.trunkGap;
    desc->m_treeZOrder = band.treeZOrder;
    // One range, two uses: each branch draws its own scale, while a tree draws one for all its
    // roots.
    desc->m_branchScale = desc->m_rootScale = band.scale;
    desc->m_trunkColor = band.color;
    desc->m_decorDesc = {band.color, band.decorScale.low, band.decorScale.high, RopeScale};
    desc->m_topOffset = band.topOffset;
    desc->m_treeHeight = band.treeHeight;
    return desc;
}

}  // namespace

// The last entry of one round may be the first of the next, so the same picture can come twice in
// a row.
SwampBackground::SwampBackground()
    : m_decorBag(Join({"broken_boat_01.png", "house_01.png", "house_02.png", "house_03.png", "nest_01.png",
                       "skeleton_swamp.png", "strain_01.png", "strain_02.png", "totem_01.png"},
                      NumberedFrames("grass_", 6))),
      m_leavesBag(NumberedFrames("leaves_", 8)),
      m_rootBag(NumberedFrames("root_", 8)),
      m_bottomRootBag(NumberedFrames("root_midle_", 6)),
      m_branchBag(Join(NumberedFrames("branch_", 8), {"nest_03.png"})) {}

void SwampBackground::LoadBackground() {
    BackgroundLayer::LoadBackground();
    m_decors = MakeHangingDecors(
        HangingDecors, {{"decor_torso_01.png", {10, 14}, true}, {"decor_torso_03.png", {9, 10}, true}});
    const float width = ScreenUtils::m_winSize.width;
    AddBackdrop(0);
    if (Sprite* ground = AddFixed("ground.png", AlignCenter, {width + GroundMargin, 0}, GroundZ)) {
        ground->setAnchorPoint({0.5f, 1});
        ground->setPosition(width / 2, FromTop(GroundDepth) + 1);
    }
    AddFixed("tile_base.png", AlignCenterX | AlignBottom, {width, BottomStripHeight}, 0, FrontTint);
    CreateFurther();
    CreateMedium();
    CreateFront();
    AddOverlay(OverlayZ);
}

void SwampBackground::CreateFurther() {
    AddParallax(std::make_unique<SwampDesc>(1, Vec2(0.9f, 1), FurtherZ, ParallaxLayers::Further,
                                            NumberedFrames("swamp_decor_", 20), FromTop(GroundDepth) - 1,
                                            FurtherGap));
}

void SwampBackground::CreateMedium() {
    AddParallax(MakeTreeBand(MediumBand));
    // The strip is 17 points high and the leaves of this band start 15 points down, so the two
    // overlap by 2 points; in the front band the numbers are 7 and 5.
    AddFixed("tile_base.png", AlignCenterX | AlignTop, {ScreenUtils::m_winSize.width, MediumTopHeight},
             MediumZ, MediumTint);
}

void SwampBackground::CreateFront() {
    AddParallax(MakeTreeBand(FrontBand));
    AddFixed("tile_base.png", AlignCenterX | AlignTop, {ScreenUtils::m_winSize.width, FrontTopHeight}, FrontZ,
             FrontTint);
}

void SwampBackground::OnCreateHorizontSprite(Node* node, int zOrder) {
    if (zOrder != FurtherZ) return;
    node->setScale(FurtherScale);
    node->setAnchorPoint({0.5f, 0});
    node->setColor(FurtherTint);
    if (auto* sprite = dynamic_cast<Sprite*>(node)) sprite->setFlippedX(RollMirrored());
}

void SwampBackground::UpdateParallax(const ParallaxDesc* base) {
    BackgroundLayer::UpdateParallax(base);
    // The further band has no trees or canopy; without this return the loops below would plant
    // them there.
    if (base->m_zOrder == FurtherZ) return;
    // The cast is unchecked: a band added to this background must be a SwampDesc.
    const auto* desc = static_cast<const SwampDesc*>(base);
    // Both loops end because every pass moves its edge: the canopy by at least LeastAdvance, the
    // trees by at least the width of a trunk.
    const float right = GetCameraPos(desc);
    while (desc->m_topEdge < right) CreateTopPart(desc);
    while (desc->m_treeEdge < right) CreateTree(desc);
    if (desc->m_treeEdge - desc->m_lastDecor > float(DecorDistance.Draw()))
        desc->m_lastDecor = AllowSprite(desc) ? CreateDecor(desc) : desc->m_lastDecor + FilteredAdvance;
    if (desc->m_zOrder == FrontZ) PlaceParticles(desc);
}

void SwampBackground::CreateTopPart(const SwampDesc* desc) {
    const DecorDesc& looks = desc->m_decorDesc;
    const Sprite* leaves =
        AddPiece(desc,
                 {.name = m_leavesBag.Take(),
                  .position = {desc->m_topEdge, ScreenUtils::m_winSize.height - desc->m_topOffset},
                  .anchor = {0, 1},
                  .color = looks.m_color,
                  .scale = RandomNumbers::Float(looks.m_minScale, looks.m_maxScale),
                  .mirrored = RollMirrored()},
                 desc->m_zOrder);
    // Without a sprite the width is 0 and LeastAdvance keeps the row moving. Leaves 200 points
    // wide at scale 0.8 count 160; less an overlap of 10 to 50, the next piece starts 110 to 150
    // further on.
    const float width = leaves ? leaves->getContentSize().width * leaves->getScaleX() : 0;
    desc->m_topEdge += std::max(width - RandomNumbers::Float(10, 50), LeastAdvance);
}

// --- Trees ---

void SwampBackground::CreateTree(const SwampDesc* desc) {
    const float width = desc->m_trunkWidth.Draw();
    if (!AllowSprite(desc)) {
        // Only the canopy, which has come this far already. More of it here would run away from the camera.
        desc->m_treeEdge += width + FilteredAdvance;
        return;
    }
    const float height = desc->m_treeHeight * ScreenUtils::GetPosMultiplier();
    // One draw for side roots, foot and bottom roots, because they must fit together.
    const float scale = desc->m_rootScale.Draw();
    const float left = desc->m_treeEdge, right = left + width;
    // Half a point wider on either side, so that roots and branches, which start at the exact
    // edges, leave no seam.
    AddPiece(desc,
             {.name = "tile_base.png",
              .position = {left - 0.5f, FromTop(desc->m_treeHeight - FootLift * scale)},
              .color = desc->m_trunkColor,
              .size = {width + 1, height}},
             desc->m_treeZOrder);
    CreateRoots(desc, false, right, height, scale);
    CreateRoots(desc, true, left, height, scale);
    const bool isReduced = GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::BackgroundReduced);
    for (int pairs = isReduced ? 1 : 2; pairs > 0; --pairs) {
        CreateBranches(desc, false, right, height);
        CreateBranches(desc, true, left, height);
    }
    CreateBottomRoots(desc, left, width, height, scale);
    // True in 26 of 101 cases. It must come before the edge moves on, since CreateHungTorso hangs
    // its piece at m_treeEdge.
    if (Roll(25)) CreateHungTorso(desc);
    desc->m_treeEdge += width + desc->m_trunkGap.Draw();
}

// The anchor is the side that touches the trunk, so the root grows away from it whatever its
// width.
void SwampBackground::CreateRoots(const SwampDesc* desc, bool mirrored, float x, float height, float scale) {
    AddPiece(desc,
             {.name = m_rootBag.Take(),
              .position = {x, ScreenUtils::m_winSize.height - height},
              .anchor = {mirrored ? 1.0f : 0.0f, 0},
              .color = desc->m_decorDesc.m_color,
              .scale = scale,
              .mirrored = mirrored},
             desc->m_treeZOrder);
}

void SwampBackground::CreateBranches(const SwampDesc* desc, bool mirrored, float x, float height) {
    const float top = ScreenUtils::m_winSize.height;
    AddPiece(desc,
             {.name = m_branchBag.Take(),
              .position = {x, RandomNumbers::Float(top - height + 70, top)},
              .anchor = {mirrored ? 1.0f : 0.0f, 0.5f},
              .color = desc->m_decorDesc.m_color,
              .scale = desc->m_branchScale.Draw(),
              .mirrored = mirrored},
             desc->m_treeZOrder);
}

void SwampBackground::CreateBottomRoots(const SwampDesc* desc, float left, float width, float height,
                                        float scale) {
    // The same height as the trunk's position in CreateTree. With a multiplier of 0.5 and a scale
    // of 0.8 it lies 0.5 * 112 * 0.8 = 44.8 points above the tree's lower end.
    const float foot =
        ScreenUtils::m_winSize.height - height + ScreenUtils::GetPosMultiplier() * FootLift * scale;
    float x = left;
    // Roots stand side by side until the trunk's width is filled; the last may reach past it. A
    // width of 40 takes three roots of 18, at about 0, 18 and 37.
    while (x - left < width) {
        const Sprite* root = AddPiece(desc,
                                      {.name = m_bottomRootBag.Take(),
                                       .position = {x, foot + 1},
                                       .anchor = {0, 1},
                                       .color = desc->m_decorDesc.m_color,
                                       .scale = scale,
                                       .mirrored = RollMirrored()},
                                      desc->m_treeZOrder);
        const float rootWidth = root ? root->getContentSize().width * scale : 0;
        x += std::max(rootWidth + RandomNumbers::Float(0, 1), LeastAdvance);
    }
}

// --- Decoration ---

void SwampBackground::CreateHungTorso(const SwampDesc* desc) {
    AddDecor(desc, ArrayUtils::GetRandom(m_decors), desc->m_decorDesc, desc->m_treeEdge, desc->m_zOrder);
}

float SwampBackground::CreateDecor(const SwampDesc* desc) {
    if (GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::BackgroundReduced) && RollMirrored())
        return LongPassed;
    const DecorDesc& looks = desc->m_decorDesc;
    // Up to 100 points to either side of where the next tree begins. The caller keeps the answer,
    // so the spacing is measured from the piece and not from a tree.
    const float x = desc->m_treeEdge + RandomNumbers::Float(-100, 100);
    AddPiece(desc,
             {.name = m_decorBag.Take(),
              .position = {x, FromTop(desc->m_treeHeight)},
              .color = looks.m_color,
              .scale = RandomNumbers::Float(looks.m_minScale, looks.m_maxScale),
              .mirrored = RollMirrored()},
             desc->m_zOrder);
    return x;
}

void SwampBackground::PlaceParticles(const SwampDesc* desc) {
    // One step of 200 at most for each update. With the trees at 650 and the particles at 0, three
    // updates place them at 0, 200 and 400; then the edge stands at 600 and the remaining 50 are
    // too few.
    if (!GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::BackgroundParticles) ||
        desc->m_treeEdge - desc->m_particleEdge <= ParticleDistance) {
        return;
    }
    if (ParticleSystem* rain = ObtainParticleSystem(Rain, engine::QuadParticleSystem::create)) {
        rain->setPositionType(ParticleSystem::PositionType::Relative);
        InsertParticleSystem(rain, {desc->m_particleEdge, ScreenUtils::m_winSize.height + 60}, desc);
    }
    if (ParticleSystem* mist = ObtainParticleSystem(Mist, engine::QuadParticleSystem::create)) {
        // Byte colours become shares of 1: 94 / 255 is about 0.37. The end colour differs only in
        // its alpha of 0, so the mist fades out without changing its tint.
        const Color4F tint{MediumTint.r / 255.0f, MediumTint.g / 255.0f, MediumTint.b / 255.0f, 0.9f};
        mist->setPositionType(ParticleSystem::PositionType::Relative);
        mist->setStartColor(tint);
        mist->setEndColor({tint.r, tint.g, tint.b, 0});
        InsertParticleSystem(mist, {desc->m_particleEdge + RandomNumbers::Float(0, 300), -20}, desc);
    }
    // Moves on even when neither system could be obtained, so that place is not tried again.
    desc->m_particleEdge += ParticleDistance;
}

}  // namespace game
