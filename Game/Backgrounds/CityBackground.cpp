/*
 * Builds a scrolling city from a row of distant buildings with smoke and two street bands, and
 * keeps filling it as the camera moves. LoadBackground sets up the fixed strips and hands the
 * bands to AddParallax; from then on UpdateParallax does the work for one band per call. A street
 * goes from PlaceAssets through PlaceAsset to InsertSprite or GenerateColumns, which push the
 * band's m_decorEdge to the right, the place where the next thing goes. Both streets read the
 * shared m_phase to choose their assets, but the front street alone measures its progress and
 * switches it.
 */
#include "Game/Backgrounds/CityBackground.h"

#include <algorithm>

#include "Engine/Scene/ParticleSystem.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Backgrounds/CityDecors.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Resources/ParticleSystemSprite.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

using engine::Color3B;
using engine::Color4F;
using engine::Node;
using engine::Size;
using engine::Sprite;
using engine::Vec2;

namespace {

// The values also tell the bands apart: UpdateParallax and OnCreateHorizontSprite compare a
// z-order with FurtherZ or FrontZ to choose what to do. Two bands with the same value would be
// treated alike.
constexpr int FurtherZ = 1, GroundZ = 5, MediumZ = 10, FrontZ = 20, OverlayZ = 30;
constexpr Color3B FurtherTint{85, 125, 147}, FrontTint{53, 81, 104};
// Color4F takes fractions, so 95 of 255 becomes about 0.37.
constexpr Color4F SmokeTint{95 / 255.0f, 135 / 255.0f, 157 / 255.0f, 1};

// Design points.
constexpr float FurtherStripHeight = 82, BottomStripHeight = 22, GroundY = 20;
// The strip behind the buildings is 82 high and the buildings start at 80, so the two overlap by 2
// and leave no gap.
constexpr float FurtherY = 80, FurtherGap = 50;

constexpr const char* Smoke = "particles/city_smoke.plist";
constexpr float SmokeY = 50;
// Used as drawn, without the screen factor that FurtherGap and AssetGap get.
constexpr FloatRange SmokeDistance{100, 500};

constexpr FloatRange AssetGap{300, 1200};
constexpr float PhaseLength = 700;  // Points of the near band.
constexpr float DecorOverlap = 2;
// Pieces of a colonnade reach so far into their neighbours.
constexpr float Joint = 0.5f;

// The two streets. Widths, gaps and heights in design points, lintels in points.
struct Street {
    ParallaxLayers layer;
    int zOrder;
    // A higher ratio also shortens the gaps between assets, which PlaceAssets multiplies by 1 −
    // ratio.
    float ratio, positionY;
    DecorDesc looks;
    // The end is excluded: {4, 8} gives 4 to 7 columns.
    IntRange columnCount;
    FloatRange columnWidth, gap, lintel;
    float height;
};
constexpr Street MediumStreet{ParallaxLayers::Medium,
                              MediumZ,
                              0.8f,
                              38,
                              {{66, 100, 123}, 0.6f, 0.6f, 0.3f},
                              {4, 8},
                              {15, 35},
                              {50, 80},
                              {25, 50},
                              280};
// The lintel may come out negative here. At -30 the arches start 30 points above the screen and
// PlaceArch leaves out the lintel bar.
constexpr Street FrontStreet{ParallaxLayers::Front,
                             FrontZ,
                             0.7f,
                             20,
                             {FrontTint, 1, 1, 0.2f},
                             {5, 7},
                             {25, 40},
                             {75, 100},
                             {-30, 30},
                             300};

// The three lists come from the background's members. Statues and fountains are copied into the
// assets, while the hangings are kept by address.
std::unique_ptr<CityDesc> MakeStreet(const Street& street, const std::vector<BackgroundDecor>& hangings,
                                     const std::vector<BackgroundDecor>& statues,
                                     const std::vector<BackgroundDecor>& fountains) {
    CityAsset colonnade;
    colonnade.m_minCount = street.columnCount.low;
    colonnade.m_maxCount = street.columnCount.end;
    ColumnsDesc columns;
    columns.m_pieceName = "tile_base.png";
    columns.m_arcs = NumberedFrames("arc_", 6);
    columns.m_feet = NumberedFrames("foot_", 6);
    columns.m_arcEnds = NumberedFrames("arc_end_", 6);
    columns.m_minWidth = street.columnWidth.low;
    columns.m_maxWidth = street.columnWidth.high;
    columns.m_minGap = street.gap.low;
    columns.m_maxGap = street.gap.high;
    columns.m_minLintel = street.lintel.low;
    columns.m_maxLintel = street.lintel.high;
    columns.m_height = street.height;
    colonnade.SetColumnDef(columns);

    CityAsset statue, fountain;
    statue.m_repeatDecors = statues;
    statue.m_randomFlipRepeats = true;
    fountain.m_repeatDecors = fountains;
    // An asset with no decorations and no column width draws nothing, so choosing it leaves a
    // stretch of street empty.
    const CityAsset openSpace;

    // The list of sprite names stays empty because PlaceAssets fills this band, not a row of named
    // sprites.
    auto desc = std::make_unique<CityDesc>(1, Vec2(street.ratio, 1), street.zOrder, street.layer,
                                           std::vector<std::string>(), street.positionY, 0);
    desc->m_decorDesc = street.looks;
    // The band keeps a pointer, so the list must outlive it and must not be a temporary.
    desc->m_columnDecors = &hangings;
    desc->m_phaseAssets = {{CityPhase::Street, {colonnade, statue, openSpace}},
                           {CityPhase::Square, {fountain}}};
    return desc;
}

}  // namespace

// What is drawn by lot once for a whole row of columns.
struct CityBackground::Colonnade {
    float width, gap, lintel;  // Points.
    float base, height;        // Of the columns' feet, and from there up to the top of the screen.
    // An empty name means that this part is left out. An end is set only together with an arch of
    // nonzero width.
    std::string piece, foot, arch, end;
    // Size of the arch's frame before scaling. PlaceRowEnd divides by its width.
    Size archSize;
};

// Each call draws anew, so an asset with both repeated decorations and columns gets two
// independent counts. With m_evenCount a draw of 5 becomes 6, which can go beyond the range.
int CityAsset::DrawCount() const {
    const int count = RandomNumbers::Integer(m_minCount, m_maxCount);
    return m_evenCount && count % 2 != 0 ? count + 1 : count;
}

// The gap is scaled to the screen once, here, so PlaceAssets can take its draws as points. Column
// sizes stay in design points until GenerateColumns scales them.
CityDesc::CityDesc(float scaleFactor, const Vec2& ratio, int zOrder, ParallaxLayers layer,
                   const std::vector<std::string>& sprites, float positionY, float randomGap)
    : ParallaxDesc(scaleFactor, ratio, zOrder, layer, sprites, positionY, randomGap),
      m_assetGap{AssetGap.low * ScreenUtils::GetModeX(), AssetGap.high * ScreenUtils::GetModeX()} {}

CityBackground::CityBackground()
    : m_phase(Roll(50) ? CityPhase::Street : CityPhase::Square),
      m_fountainDecors(CityDecors::MakeFountains()),
      m_statueDecors(CityDecors::MakeStatues()),
      m_frontHangingDecors(CityDecors::MakeFrontHangings()),
      m_mediumHangingDecors(CityDecors::MakeMediumHangings()) {}

void CityBackground::LoadBackground() {
    BackgroundLayer::LoadBackground();
    AddBackdrop(0);
    CreateFurther();
    CreateMedium();
    CreateFront();

    const float width = ScreenUtils::m_winSize.width;
    if (Sprite* ground = AddFixed("ground.png", AlignCenterX | AlignBottom, {width, 0}, GroundZ)) {
        // Raised by 20 design points, while the strip below is 22 high, so they overlap by 2.
        ground->setPositionY(ground->getPositionY() + GroundY * ScreenUtils::GetModeY());
        ground->setScaleY(0.5f);
    }
    AddFixed("tile_base.png", AlignCenterX | AlignBottom,
             {width, BottomStripHeight * ScreenUtils::GetModeY()}, GroundZ, FrontTint);
    AddOverlay(OverlayZ);
}

void CityBackground::CreateFurther() {
    AddFixed("tile_base.png", AlignCenterX | AlignBottom,
             {ScreenUtils::m_winSize.width, FurtherStripHeight * ScreenUtils::GetModeY()}, FurtherZ,
             FurtherTint);
    AddParallax(std::make_unique<CityDesc>(1, Vec2(0.95f, 1), FurtherZ, ParallaxLayers::Further,
                                           NumberedFrames("back_buildings_", 19), FurtherY,
                                           FurtherGap * ScreenUtils::GetModeX()));
}

void CityBackground::CreateMedium() {
    AddParallax(MakeStreet(MediumStreet, m_mediumHangingDecors, m_statueDecors, m_fountainDecors));
}

void CityBackground::CreateFront() {
    AddParallax(MakeStreet(FrontStreet, m_frontHangingDecors, m_statueDecors, m_fountainDecors));
}

void CityBackground::OnCreateHorizontSprite(Node* node, int zOrder) {
    // Placement counts from the left edge and the bottom, so nodes get a lower left anchor. Those
    // tagged AnchoredTag keep the one they were given, which mirrored halves of arches rely on.
    if (node->getTag() != AnchoredTag) node->setAnchorPoint({0, 0});
    if (zOrder != FurtherZ) return;
    // The smoke shares this band. Anything that is not a Sprite keeps its own colour and scale.
    if (auto* building = dynamic_cast<Sprite*>(node)) {
        building->setColor(FurtherTint);
        building->setScale(RandomNumbers::Float(1, 2));
        building->setFlippedX(RollMirrored());
    }
}

void CityBackground::UpdateParallax(const ParallaxDesc* base) {
    BackgroundLayer::UpdateParallax(base);
    // The cast holds because this class passes nothing but CityDesc bands to AddParallax.
    const auto* desc = static_cast<const CityDesc*>(base);
    if (desc->m_zOrder == FurtherZ) PlaceSmoke(desc);
    if (desc->m_phaseAssets.empty()) return;

    // The phase length is measured by how far the edge moves, gaps and filtered stretches
    // included. Five columns of 30 with four gaps of 80 make 470, and a gap of 200 after them
    // brings it to 670: the phase stays. The next asset takes it past 700 and the phase changes
    // for both streets, with the surplus dropped. The check comes after the whole pass, so a phase
    // can run on beyond its length.
    const float before = desc->m_decorEdge;
    PlaceAssets(desc);
    if (desc->m_zOrder != FrontZ) return;
    m_phaseDistance += desc->m_decorEdge - before;
    if (m_phaseDistance > PhaseLength) {
        m_phase = m_phase == CityPhase::Street ? CityPhase::Square : CityPhase::Street;
        m_phaseDistance = 0;
    }
}

void CityBackground::PlaceSmoke(const CityDesc* desc) {
    if (!GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::BackgroundParticles)) return;
    const float right = GetCameraPos(desc);
    while (desc->m_decorEdge < right) {
        // Without a system the edge still moves on below, so a failed load can't hold up the loop.
        if (engine::ParticleSystem* smoke = ObtainParticleSystem(
                Smoke, [](const std::string& file) { return ParticleSystemSprite::create(file, 0); })) {
            smoke->setPositionType(engine::ParticleSystem::PositionType::Relative);
            smoke->setStartColor(SmokeTint);
            // Same colour with alpha 0, so the smoke fades out without changing its hue.
            smoke->setEndColor({SmokeTint.r, SmokeTint.g, SmokeTint.b, 0});
            smoke->resetSystem();
            InsertParallaxSprite(smoke, {desc->m_decorEdge, SmokeY}, desc);
            // A system that already has a parent is not added a second time.
            if (!smoke->getParent()) addChild(smoke);
        }
        desc->m_decorEdge += SmokeDistance.Draw();
    }
}

// --- Streets ---

void CityBackground::PlaceAssets(const CityDesc* desc) {
    auto entry = desc->m_phaseAssets.find(m_phase);
    if (entry == desc->m_phaseAssets.end()) entry = desc->m_phaseAssets.find(CityPhase::Any);
    // An empty list must stop here: the draw below would have no valid index and the remainder
    // would divide by zero.
    if (entry == desc->m_phaseAssets.end() || entry->second.empty()) return;

    const std::vector<CityAsset>& assets = entry->second;
    const int count = int(assets.size());
    const float right = GetCameraPos(desc);
    while (desc->m_decorEdge < right) {
        if (!AllowSprite(desc)) {
            // The edge has to move even when nothing may be placed, or the loop would not end.
            desc->m_decorEdge += FilteredAdvance;
            continue;
        }
        int index = RandomNumbers::Integer(0, count);
        // Avoids the same asset twice in a row: with three assets, a repeated 2 becomes 0. A lone
        // asset repeats, since 1 % 1 is 0. The last index carries over from one phase to the next,
        // so right after a fountain, which is index 0, a street does not begin with its colonnade.
        if (index == desc->m_lastAsset) index = (index + 1) % count;
        desc->m_lastAsset = index;
        PlaceAsset(desc, assets[index]);
        // With a ratio of 0.7 a draw of 300 to 1200 shrinks to 90 to 360. The lower bound matters
        // most for the open space, which moves the edge by nothing else.
        desc->m_decorEdge += std::max(desc->m_assetGap.Draw() * (1 - desc->m_ratio.x), LeastAdvance);
    }
}

// The order of the steps is the order from left to right, because each one starts at the edge that
// the one before it left behind.
void CityBackground::PlaceAsset(const CityDesc* desc, const CityAsset& asset) {
    if (!asset.m_leadDecors.empty()) {
        if (Sprite* node = InsertSprite(desc, asset, ArrayUtils::GetRandom(asset.m_leadDecors)))
            BackgroundDecor::Mirror(node, asset.m_flipLead);
    }
    if (!asset.m_repeatDecors.empty()) {
        const int count = asset.DrawCount();
        for (int i = 0; i < count; ++i) {
            Sprite* node = InsertSprite(desc, asset, ArrayUtils::GetRandom(asset.m_repeatDecors));
            // A missing frame leaves the edge where it was, so the next decoration closes up
            // without a hole.
            if (!node) continue;
            if (asset.m_randomFlipRepeats) {
                BackgroundDecor::Mirror(node, RollMirrored());
            } else if (i % 2 != 0) {
                BackgroundDecor::Mirror(node, asset.m_flipOddRepeats);
            }
        }
    }
    if (!asset.m_tailDecors.empty()) {
        if (Sprite* node = InsertSprite(desc, asset, ArrayUtils::GetRandom(asset.m_tailDecors)))
            BackgroundDecor::Mirror(node, asset.m_flipTail);
    }
    GenerateColumns(desc, asset);
}

Sprite* CityBackground::InsertSprite(const CityDesc* desc, const CityAsset& asset, BackgroundDecor decor) {
    Vec2 unused;
    Sprite* node = decor.CreateSprite(desc->m_decorDesc, unused);
    if (!node) return nullptr;
    // The scale must be set before the width is measured below, or the edge would move by the
    // wrong amount.
    node->setScale(RandomNumbers::Float(desc->m_decorDesc.m_minScale, desc->m_decorDesc.m_maxScale) *
                   asset.m_decorScale);
    addChild(node, desc->m_zOrder);
    InsertParallaxSprite(
        node, {desc->m_decorEdge - DecorOverlap, desc->m_positionY * ScreenUtils::GetModeY()}, desc);
    // The sprite begins 2 points before the edge and the edge ends up at its right side. From an
    // edge of 100, a width of 50 covers 98 to 148 and the next sprite starts at 146.
    desc->m_decorEdge += node->getContentSize().width * node->getScaleX() - DecorOverlap;
    return node;
}

// --- Colonnades ---

void CityBackground::GenerateColumns(const CityDesc* desc, const CityAsset& asset) {
    const ColumnsDesc& columns = asset.m_columns;
    // Assets made of decorations alone have zero widths and leave here.
    if (columns.m_minWidth <= 0 || columns.m_maxWidth <= 0 || columns.m_height <= 0) return;

    const int count = asset.DrawCount();
    Colonnade row;
    row.width = RandomNumbers::Float(columns.m_minWidth, columns.m_maxWidth) * ScreenUtils::GetModeX();
    row.gap = RandomNumbers::Float(columns.m_minGap, columns.m_maxGap) * ScreenUtils::GetModeX();
    row.lintel = RandomNumbers::Float(columns.m_minLintel, columns.m_maxLintel);
    row.height = ScreenUtils::ConvertSizeY(columns.m_height);
    // Columns are measured down from the top: on a screen 320 high, a height of 280 puts their
    // feet at 40.
    row.base = ScreenUtils::m_winSize.height - row.height;
    row.piece = columns.m_pieceName;
    if (!columns.m_feet.empty()) row.foot = ArrayUtils::GetRandom(columns.m_feet);
    if (!columns.m_arcs.empty()) {
        // One index serves both lists, so a broken end matches the arches of its row. If the lists
        // differ in length the ends are left out.
        const size_t arch = RandomNumbers::Integer(0, int(columns.m_arcs.size()));
        row.archSize = GetFrameSize(columns.m_arcs[arch]);
        if (row.archSize.width > 0) {
            row.arch = columns.m_arcs[arch];
            if (columns.m_arcEnds.size() == columns.m_arcs.size()) row.end = columns.m_arcEnds[arch];
        }
    }

    const bool hasHangings = desc->m_columnDecors && !desc->m_columnDecors->empty();
    float x = desc->m_decorEdge;
    for (int i = 1; i <= count; ++i) {
        // x is the left side of the current column. With a width of 30 and a gap of 80, three
        // columns from 0 stand at 0, 110 and 220. The row is built whole, even where it passes the
        // right limit of the camera.
        AddPiece(desc,
                 {.name = row.piece,
                  .position = {x, row.base},
                  .color = desc->m_decorDesc.m_color,
                  .size = {row.width, row.height}},
                 desc->m_zOrder);
        const float left = x;
        x += row.width;
        // Hangings go into the middle of a gap, so the last column, which has no gap after it,
        // gets none.
        if (i < count && hasHangings && Roll(30)) {
            AddDecor(desc, ArrayUtils::GetRandom(*desc->m_columnDecors), desc->m_decorDesc, x + row.gap / 2,
                     desc->m_zOrder, true);
        }
        if (i == 1) {
            PlaceRowEnd(desc, row, left + Joint, true);
        } else if (i == count) {
            PlaceRowEnd(desc, row, x - Joint, false);
        }
        if (i < count) {
            PlaceArch(desc, row, x);
            x += row.gap;
        }
    }
    // The right side of the last column, 250 in the example above.
    desc->m_decorEdge = x;
}

// Half an arch that breaks off, and a foot below it. Left pieces are mirrored and end at x.
void CityBackground::PlaceRowEnd(const CityDesc* desc, const Colonnade& row, float x, bool isLeft) {
    if (row.end.empty()) return;
    const Vec2 anchor(isLeft ? 1 : 0, 0);
    const Color3B& color = desc->m_decorDesc.m_color;
    if (!row.foot.empty()) {
        AddPiece(desc,
                 {.name = row.foot,
                  .position = {x, row.base},
                  .anchor = anchor,
                  .color = color,
                  .mirrored = isLeft},
                 desc->m_zOrder);
    }
    // A whole arch half fills a gap, and the broken end takes that same scale. For a gap of 80 and
    // an arch frame 100 wide it is 0.4, so a frame 150 high puts the end's lower side 60 points
    // below the lintel.
    const float scale = row.gap / 2 / row.archSize.width;
    const float top = ScreenUtils::m_winSize.height - row.lintel;
    AddPiece(desc,
             {.name = row.end,
              .position = {x, top - row.archSize.height * scale},
              .anchor = anchor,
              .color = color,
              .scale = scale,
              .mirrored = isLeft},
             desc->m_zOrder);
}

// What joins two columns whose gap begins at x: two halves that meet in its middle, a foot at each side, and
// the lintel.
void CityBackground::PlaceArch(const CityDesc* desc, const Colonnade& row, float x) {
    const float top = ScreenUtils::m_winSize.height - row.lintel;
    const Color3B& color = desc->m_decorDesc.m_color;
    for (const bool isRight : {false, true}) {
        if (row.arch.empty()) break;
        // Each half is stretched to half the gap plus the joint. For a gap of 80 from x = 30, the
        // left one covers 29.5 to 70 and the right one 70 to 110.5, so they meet in the middle and
        // reach into both columns.
        AddPiece(desc,
                 {.name = row.arch,
                  .position = {isRight ? x + row.gap + Joint : x - Joint, top + Joint},
                  .anchor = {isRight ? 1.0f : 0.0f, 1},
                  .color = color,
                  .size = {row.gap / 2 + Joint, 0},
                  .mirrored = isRight},
                 desc->m_zOrder);
    }
    for (const bool isRight : {false, true}) {
        if (row.foot.empty()) break;
        AddPiece(desc,
                 {.name = row.foot,
                  .position = {isRight ? x + row.gap + Joint : x - Joint, row.base},
                  .anchor = {isRight ? 1.0f : 0.0f, 0},
                  .color = color,
                  .mirrored = isRight},
                 desc->m_zOrder);
    }
    // Fills the space from the arches up to the top of the screen. At zero or below there is no
    // such space.
    if (row.lintel > 0) {
        AddPiece(desc,
                 {.name = row.piece, .position = {x, top}, .color = color, .size = {row.gap, row.lintel}},
                 desc->m_zOrder);
    }
}

}  // namespace game
