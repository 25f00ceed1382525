/*
 * Builds a forest of three bands, far, medium and front, whose trees are put together from pieces
 * as the camera moves. LoadBackground turns each row of Bands into a ForestDesc, and
 * UpdateParallax then plants trees from that band's m_treeEdge up to the right limit. PlaceTree
 * adds branches, roots, trunk, ground decorations, hangings and, in front, particles around the
 * same edge, and moves the edge on as its last step. The hanging decorations are shared by all
 * bands through a pointer to m_decors.
 */
#include "Game/Backgrounds/ForestBackground.h"

#include "Engine/Scene/ParticleSystem.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Resources/ParticleSystemSprite.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

using engine::Color3B;
using engine::ParticleSystem;
using engine::Sprite;
using engine::Vec2;

namespace {

constexpr int BackdropZ = 1, BottomStripZ = 7;

// Widths, gaps and heights in design points.
constexpr struct {
    ParallaxLayers layer;
    float ratio;
    // Undergrowth and trees are layered separately: the far trees stand behind their band's
    // z-order, the medium and front ones before it.
    int zOrder, treeZOrder;
    Color3B color;
    const char* undergrowth;  // Laid side by side without end.
    float undergrowthY;
    FloatRange trunkWidth, trunkGap;
    FloatRange scale, rootScale;
    float rootY;
    IntRange topBranches, trunkDecors;
} Bands[] = {
    {ParallaxLayers::Far,
     0.9f,
     3,
     2,
     {152, 105, 28},
     nullptr,
     0,  //
     {16, 20},
     {50, 70},
     {0.5f, 0.7f},
     {0.7f, 0.9f},
     125,
     {6, 9},
     {0, 0}},
    {ParallaxLayers::Medium,
     0.8f,
     4,
     5,
     {121, 70, 28},
     "paralax_forest_02.png",
     70,  //
     {24, 40},
     {60, 120},
     {0.7f, 0.9f},
     {0.7f, 0.9f},
     115,
     {6, 9},
     {1, 6}},
    {ParallaxLayers::Front,
     0.7f,
     6,
     7,
     {93, 52, 24},
     "paralax_forest_01.png",
     55,  //
     {45, 60},
     {100, 250},
     {0.9f, 1.0f},
     {0.9f, 1.0f},
     100,
     {6, 7},
     {1, 6}},
};
constexpr IntRange Branches{1, 5}, Roots{1, 6};
constexpr float RopeScale = 0.2f;
constexpr IntRange GroundDecorDistance{300, 500};
constexpr float LongPassed = 50;
// Small shifts in height, so that roots and ground decorations don't line up exactly.
constexpr FloatRange RootSpread{-5, 5};

constexpr const char* HangingFlies = "particles/city_flies.plist";
constexpr const char* Flies = "particles/forest_flies.plist";
constexpr const char* Wind = "particles/forest_wind.plist";

constexpr HangingDecor HangingDecors[] = {
    {"decor_cage_01.png", {130, 220}, 0, true, 100, HangingFlies},
    {"decor_cage_02.png", {130, 220}, 0, true, 100, HangingFlies},
    {"decor_torso_02.png", {104, 180}, -2, false, 100, HangingFlies},
    {"decor_torso_01.png", {104, 180}, -7, false, 100, HangingFlies},
    {"decor_death_body_01.png", {104, 180}, -2, false, 100, HangingFlies},
    {"decor_death_body_02.png", {104, 180}, -2, false, 100, HangingFlies},
    {"decor_death_body_03.png", {104, 180}, -2, false, 100, HangingFlies},
    {"decor_death_body_04.png", {104, 180}, -2, false, 100, HangingFlies},
};

}  // namespace

ForestBackground::ForestBackground()
    : m_trunkDecorBag({1, 2, 3, 4, 5}),
      m_groundDecorBag({"decor_death_ogre.png", "decor_dragon_head_01.png", "decor_dragon_head_02.png",
                        "decor_dragon_head_03.png", "decor_dragon_head_04.png", "decor_mess_01.png",
                        "decor_mess_02.png", "decor_mess_03.png", "decor_ribs.png"}) {}

void ForestBackground::LoadBackground() {
    BackgroundLayer::LoadBackground();
    AddBackdrop(BackdropZ);
    // The bands keep the address of this list, so it has to live as long as they do.
    m_decors = MakeHangingDecors(
        HangingDecors, {{"decor_torso_01.png", {10, 14}, true}, {"decor_torso_03.png", {9, 18}, true}});
    for (const auto& band : Bands) {
        std::vector<std::string> sprites;
        // The far band names no undergrowth and gets an empty list.
        if (band.undergrowth) sprites.push_back(band.undergrowth);
        auto desc = std::make_unique<ForestDesc>(1, Vec2(band.ratio, 1), band.zOrder, band.layer, sprites,
                                                 band.undergrowthY);
        desc->m_trunkWidth = band.trunkWidth;
        desc->m_trunkGap = band.trunkGap;
        desc->m_treeZOrder = band.treeZOrder;
        desc->m_branchNumbers = Branches;
        desc->m_topBranchNumbers = band.topBranches;
        desc->m_rootNumbers = Roots;
        desc->m_trunkDecorNumbers = band.trunkDecors;
        desc->m_branchColor = desc->m_trunkColor = band.color;
        desc->m_branchScale = band.scale;
        desc->m_rootScale = band.rootScale;
        desc->m_rootY = band.rootY;
        desc->m_hangingDecors = &m_decors;
        desc->m_decorDesc = {band.color, band.scale.low, band.scale.high, RopeScale};
        AddParallax(std::move(desc));
    }
    // Relies on the front band being the last row of Bands. The strip below takes its colour and
    // reaches 2 design points above the start of its undergrowth, 57 against 55, so no gap shows.
    const auto& front = std::end(Bands)[-1];
    AddFixed("tile_base.png", AlignCenterX | AlignBottom,
             {ScreenUtils::m_winSize.width, (front.undergrowthY + 2) * ScreenUtils::GetModeY()}, BottomStripZ,
             front.color);
}

void ForestBackground::UpdateParallax(const ParallaxDesc* base) {
    BackgroundLayer::UpdateParallax(base);
    const auto* desc = static_cast<const ForestDesc*>(base);
    // A band without a trunk width has no trees, and its edge would not be moved on by whole
    // trunks.
    if (desc->m_trunkWidth.low <= 0) return;
    const float right = GetCameraPos(desc);
    while (desc->m_treeEdge < right) {
        if (AllowSprite(desc)) {
            PlaceTree(desc);
        } else {
            // Moves on without planting, so that a refused place can't keep the loop going
            // forever.
            desc->m_treeEdge += FilteredAdvance;
        }
    }
}

void ForestBackground::PlaceTree(const ForestDesc* desc) {
    const float width = desc->m_trunkWidth.Draw() * ScreenUtils::GetModeX();
    if (desc->m_branchNumbers.low >= 1) {
        // Branches and roots start 2 points inside the trunk. For a width of 30 the left ones end
        // at 2 and the right ones begin at 28, which leaves no slit at the bark.
        CreateBranch(desc, true, 2);
        CreateBranch(desc, false, width - 2);
    }
    if (desc->m_rootNumbers.low >= 1) {
        CreateRoot(desc, true, 2);
        CreateRoot(desc, false, width - 2);
    }
    CreateTrunk(desc, width + 1);
    // The distance is drawn again for each tree, so from 300 points on a decoration becomes
    // possible, and more likely the further the last one lies behind.
    if (desc->m_treeEdge - desc->m_lastGroundDecor > float(GroundDecorDistance.Draw()))
        desc->m_lastGroundDecor = CreateDecor(desc);

    const bool isFront = desc->m_layer == ParallaxLayers::Front;
    if (isFront) PlaceParticles(desc);
    if (desc->m_hangingDecors && Roll(20)) {
        AddDecor(desc, ArrayUtils::GetRandom(*desc->m_hangingDecors), desc->m_decorDesc, desc->m_treeEdge,
                 desc->m_treeZOrder, isFront);
    }
    // Must stay last: all pieces above are placed relative to the edge of this tree.
    desc->m_treeEdge += width + desc->m_trunkGap.Draw() * ScreenUtils::GetModeX();
}

// Some trunks have a decoration across them, which stands between a lower and an upper part.
void ForestBackground::CreateTrunk(const ForestDesc* desc, float width) {
    const float top = ScreenUtils::m_winSize.height;
    const auto addPart = [&](float y, float height, float anchorY) {
        AddPiece(desc,
                 {.name = "tile_base.png",
                  .position = {desc->m_treeEdge, y},
                  .anchor = {0, anchorY},
                  .color = desc->m_trunkColor,
                  .size = {width, height}},
                 desc->m_treeZOrder);
    };
    // The far band's range starts at 0, so its trunks stay whole without a roll. A scaled layer
    // gets whole trunks too.
    if (desc->m_trunkDecorNumbers.low < 1 || !Roll(20) || getScale() != 1) {
        addPart(5, top + 1, 0);
        return;
    }
    // Keeps the decoration in the middle third of the screen.
    const float y = RandomNumbers::Float(top / 3, top - top / 3);
    const Sprite* decor = CreateTrunkDecor(desc, y, width);
    // Without a decoration half is 0 and the two parts overlap around y, so the trunk still has no
    // hole.
    const float half = decor ? decor->getContentSize().height * decor->getScaleY() / 2 : 0;
    // Both parts reach 1 point into the decoration. On a screen 320 high with y at 160 and a
    // decoration 40 high, which covers 140 to 180, the lower part ends at 141 and the upper one
    // runs from 179 to 324, a little beyond the top.
    addPart(0, y - half + 1, 0);
    addPart(top + 4, top - (y + half) + 1 + 4, 1);
}

void ForestBackground::CreateBranch(const ForestDesc* desc, bool mirrored, float dx) {
    const float top = ScreenUtils::m_winSize.height;
    // Crown branches take their frames from a range of their own and stay in the top fifth, 256 to
    // 320 on a screen 320 high. Others spread over the upper half, from 160.
    const bool isCrown = Roll(25);
    const int number = isCrown ? desc->m_topBranchNumbers.Draw() : desc->m_branchNumbers.Draw();
    AddPiece(
        desc,
        {.name = NumberedFrame("branch_", number),
         .position = {desc->m_treeEdge + dx, RandomNumbers::Float(isCrown ? top - top / 5 : top / 2, top)},
         .anchor = {mirrored ? 1.0f : 0.0f, 0.5f},
         .color = desc->m_branchColor,
         .scale = desc->m_branchScale.Draw(),
         .mirrored = mirrored},
        desc->m_treeZOrder);
}

void ForestBackground::CreateRoot(const ForestDesc* desc, bool mirrored, float dx) {
    // The anchor is at the top, so a root hangs down from its height. In the front band that is 95
    // to 105 design points.
    AddPiece(
        desc,
        {.name = NumberedFrame("root_", desc->m_rootNumbers.Draw()),
         .position = {desc->m_treeEdge + dx, (desc->m_rootY + RootSpread.Draw()) * ScreenUtils::GetModeY()},
         .anchor = {mirrored ? 1.0f : 0.0f, 1},
         .color = desc->m_trunkColor,
         .scale = desc->m_rootScale.Draw(),
         .mirrored = mirrored},
        desc->m_treeZOrder);
}

Sprite* ForestBackground::CreateTrunkDecor(const ForestDesc* desc, float y, float width) {
    // Stretched to the trunk's width and centred on it. CreateTrunk needs the sprite back to
    // measure how much height to leave free.
    return AddPiece(desc,
                    {.name = NumberedFrame("trunk_decor_", m_trunkDecorBag.Take()),
                     .position = {desc->m_treeEdge + width / 2, y},
                     .anchor = {0.5f, 0.5f},
                     .color = desc->m_trunkColor,
                     .size = {width, 0},
                     .mirrored = RollMirrored()},
                    desc->m_treeZOrder);
}

float ForestBackground::CreateDecor(const ForestDesc* desc) {
    const GraphicsSettings& settings = *GraphicsSettings::GetInstance();
    if (settings.IsEnabled(GraphicsEffect::BackgroundMinimal)) return LongPassed;
    if (settings.IsEnabled(GraphicsEffect::BackgroundReduced) && RollMirrored()) return LongPassed;
    // Up to 100 points to either side of the tree. The caller stores this position, so the next
    // distance counts from the decoration and not from the trunk.
    const float x = desc->m_treeEdge + RandomNumbers::Float(-100, 100);
    AddPiece(desc,
             {.name = m_groundDecorBag.Take(),
              .position = {x, (desc->m_rootY + RootSpread.Draw() - 10) * ScreenUtils::GetModeY()},
              .anchor = {0.5f, 1},
              .color = desc->m_trunkColor,
              .scale = desc->m_branchScale.Draw(),
              .mirrored = RollMirrored()},
             desc->m_treeZOrder);
    return x;
}

void ForestBackground::PlaceParticles(const ForestDesc* desc) {
    if (!GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::BackgroundParticles)) return;
    const float top = ScreenUtils::m_winSize.height;
    const auto place = [&](ParticleSystem* system, const Vec2& position) {
        // A system that could not be obtained is skipped, and the other one is still placed.
        if (!system) return;
        system->setPositionType(ParticleSystem::PositionType::Relative);
        InsertParticleSystem(system, position, desc);
    };
    // Flies stay at least 50 points away from the top and bottom of the screen.
    place(ObtainParticleSystem(Flies, engine::QuadParticleSystem::create),
          {desc->m_treeEdge, RandomNumbers::Float(50, top - 50)});
    // The wind starts 30 points above the screen and up to 1000 points to the right of the tree.
    place(ObtainParticleSystem(Wind,
                               [](const std::string& file) { return ParticleSystemSprite::create(file, 0); }),
          {desc->m_treeEdge + float(RandomNumbers::Integer(0, 1000)), top + 30});
}

}  // namespace game
