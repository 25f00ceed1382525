/*
 * Streams a cave out of sprites: fixed pictures for backdrop, ground and ceiling strips, and three
 * bands of rock that grow ahead of the camera. LoadBackground describes the bands; from then on
 * UpdateParallax pushes the m_segmentEdge of each one forward until it reaches GetCameraPos. The
 * bands share m_segmentKind, which the front band draws and CreateSegment reads. The builders
 * place pieces around the edge and return an advance, but leave moving the edge to UpdateParallax.
 * Decoration keeps an edge of its own, and the floating lights belong to the front band alone.
 */
#include "Game/Backgrounds/CaveBackground.h"

#include <algorithm>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

using engine::Color3B;
using engine::Node;
using engine::Sprite;
using engine::Vec2;

namespace {

// From back to front, and the order matters: LoadBackground takes the colour of the bottom strip
// from the last entry. With the camera at x = 1000 the far band has shifted by 1000 × (1 − 0.8) =
// 200, the front one by 400.
constexpr struct {
    ParallaxLayers layer;
    float ratio;
    // The front band must have FrontZ here, since UpdateParallax and CreateFlare recognise it by
    // this number.
    int zOrder;
    Color3B color;
    float scale;
    // Ceiling and strut gap are points, the other two texture pixels. Filler height equals floor
    // depth, so a filler that stands on the floor ends exactly at the top of the screen.
    float ceilingHeight, floorDepth, strutGap, fillerHeight;
} Bands[] = {
    {ParallaxLayers::Far, 0.8f, 2, {18, 105, 108}, 0.8f, 15, 1800, 7, 1800},
    {ParallaxLayers::Medium, 0.7f, 10, {14, 87, 91}, 0.9f, 35, 2100, 8, 2100},
    {ParallaxLayers::Front, 0.6f, 20, {11, 71, 77}, 1.0f, 15, 2350, 9, 2350},
};
constexpr int FrontZ = 20, OverlayZ = 30;
constexpr FloatRange ColumnGap{0, 50};
constexpr float LeastColumnGap = 5;
constexpr float RopeScale = 0.2f;

constexpr float GroundDepth = 1800;  // Texture pixels below the top of the screen.
constexpr float GroundMargin = 20, BottomStripHeight = 30;
constexpr uint8_t OverlayOpacity = 160;

constexpr float KindLength = 350;  // The front wall comes so far before another kind is drawn.
constexpr IntRange DecorDistance{450, 700};
constexpr float DecorRetry = 50;
constexpr float FlareDistance = 150;

constexpr HangingDecor HangingDecors[] = {
    {"decor_cage_01.png", {130, 180}, 0, true},  {"decor_cage_02.png", {130, 180}, 0, true},
    {"decor_torso_02.png", {104, 140}, -2},      {"decor_torso_01.png", {104, 140}, -7},
    {"decor_death_body_01.png", {104, 140}, -2}, {"decor_death_body_02.png", {104, 140}, -2},
    {"decor_death_body_03.png", {104, 140}, -2}, {"decor_death_body_04.png", {104, 140}, -2},
};

// The first four come twice as often as the others.
std::vector<std::string> GetLowerArcs() {
    return Join(NumberedFrames("arc_do_", 8), NumberedFrames("arc_do_", 4));
}

// Ignores the scale: a sprite 400 wide that is drawn at 0.8 still counts as 400. A missing sprite
// counts as 0, so callers need no check.
float GetWidth(const Sprite* sprite) {
    return sprite ? sprite->getContentSize().width : 0;
}

// The width as drawn: 400 at a scale of 0.8 counts as 320.
float GetScaledWidth(const Sprite* sprite) {
    return sprite ? sprite->getContentSize().width * sprite->getScaleX() : 0;
}

// Down from the top of the screen, in texture pixels.
float GetFloorY(float depth) {
    // A greater depth lies lower and may leave the screen. With a height of 1080 and a multiplier
    // of 0.5, depth 1800 gives 180 and depth 2350 gives −95.
    return ScreenUtils::m_winSize.height - depth * ScreenUtils::GetPosMultiplier();
}

}  // namespace

CaveBackground::CaveBackground()
    : m_spaceUpNames(NumberedFrames("space_up_", 6)),
      m_spaceDownNames(NumberedFrames("space_do_", 6)),
      m_strutLeftNames(NumberedFrames("arc_strut_", 4)),
      m_strutRightNames(NumberedFrames("arc_strut_", 4)),
      m_arcUpLeftNames(NumberedFrames("arc_up_", 8)),
      m_arcUpRightNames(NumberedFrames("arc_up_", 8)),
      m_arcDownLeftNames(GetLowerArcs()),
      m_arcDownRightNames(GetLowerArcs()),
      m_decorNames({"decor_death_ogre.png", "decor_dragon_head_01.png", "decor_dragon_head_02.png",
                    "decor_dragon_head_03.png", "decor_dragon_head_04.png", "decor_mess_01.png",
                    "decor_mess_02.png", "decor_mess_03.png", "decor_ribs.png"}),
      m_decors(MakeHangingDecors(
          HangingDecors, {{"decor_torso_01.png", {10, 14}, true}, {"decor_torso_03.png", {9, 10}, true}})) {}

void CaveBackground::LoadBackground() {
    BackgroundLayer::LoadBackground();
    const engine::Size& screen = ScreenUtils::m_winSize;
    AddBackdrop(0);
    // The ground is 20 points wider than the screen, 10 on either side. Its top edge replaces the
    // centred placement and sits one point above the floor of the far band, which has the same
    // depth of 1800, so no seam shows.
    if (Sprite* ground = AddFixed("ground.png", AlignCenter, {screen.width + GroundMargin, 0}, 1)) {
        ground->setAnchorPoint({0.5f, 1});
        ground->setPosition(screen.width * 0.5f, GetFloorY(GroundDepth) + 1);
    }
    AddFixed("tile_base.png", AlignCenterX | AlignBottom, {screen.width, BottomStripHeight}, 0,
             std::end(Bands)[-1].color);

    for (const auto& band : Bands) {
        auto desc = std::make_unique<CaveDesc>(1, Vec2(band.ratio, 1), band.zOrder, band.layer);
        // Least and greatest scale are the same, so decoration drawn between them keeps the scale
        // of its band.
        desc->m_decorDesc = {band.color, band.scale, band.scale, RopeScale};
        desc->m_ceilingHeight = band.ceilingHeight;
        desc->m_floorDepth = band.floorDepth;
        desc->m_strutGap = band.strutGap;
        desc->m_fillerHeight = band.fillerHeight;
        desc->m_columnGap = ColumnGap;
        AddParallax(std::move(desc));
        // The strip reaches two points below the line from which the rock hangs, 17 for a ceiling
        // of 15, and so covers the joint.
        AddFixed("tile_base.png", AlignCenterX | AlignTop, {screen.width, band.ceilingHeight + 2},
                 band.zOrder, band.color);
    }
    if (Sprite* overlay = AddOverlay(OverlayZ)) overlay->setOpacity(OverlayOpacity);
}

void CaveBackground::UpdateParallax(const ParallaxDesc* base) {
    BackgroundLayer::UpdateParallax(base);
    // Holds only as long as every band of this background is a CaveDesc.
    const auto* desc = static_cast<const CaveDesc*>(base);
    const bool isFront = desc->m_zOrder == FrontZ;
    const float right = GetCameraPos(desc), start = desc->m_segmentEdge;
    // Waiting stops all bands, the front one included. Nothing is lost by it: the edge stays
    // behind, and the loop catches up once a new kind is drawn.
    while (m_segmentKind != Waiting && desc->m_segmentEdge < right) {
        const float width =
            isFront && AllowSprite(desc) ? CreateOneOpen(desc, desc->m_segmentEdge) : CreateSegment(desc);
        // The advance may be 0 or even negative: with both frames missing, CreateOneOpen returns
        // −10 to −50. Without the lower bound the loop would never end.
        desc->m_segmentEdge += std::max(width, LeastAdvance);
    }
    // The distance is drawn afresh at every check, so a gap of 500 passes with a draw of 480 and
    // fails with 600. A try that places nothing moves the decoration edge by 50 and so shortens
    // the gap.
    if (desc->m_segmentEdge - desc->m_decorEdge > float(DecorDistance.Draw())) {
        desc->m_decorEdge = AllowSprite(desc) ? CreateDecor(desc) : desc->m_decorEdge + DecorRetry;
    }
    if (!isFront) return;
    // Only progress of the front band counts: after steps of 200 and 160 the sum of 360 exceeds
    // 350 and a new kind is drawn. Waiting is replaced at the next update of this band, whatever
    // the distance.
    m_kindDistance += desc->m_segmentEdge - start;
    if (m_kindDistance > KindLength || m_segmentKind == Waiting) {
        m_segmentKind = RandomNumbers::Integer(Opening, Waiting);
        m_kindDistance = 0;
    }
}

// --- Segments ---

float CaveBackground::CreateSegment(const CaveDesc* desc) {
    if (AllowSprite(desc) && Roll(10)) CreateHungTorso(desc);
    switch (m_segmentKind) {
        case Opening:
            return CreateOpen(desc);
        case Columns:
            return CreateColumns(desc);
        case Struts:
            // One run of struts uses up the draw. This ends the loop in UpdateParallax and keeps
            // the other bands from building until the front band draws again.
            m_segmentKind = Waiting;
            return CreateStruts(desc);
        default:
            return 0;
    }
}

// Struts, when they come, start at the same edge as the opening, so the wider of the two decides:
// 300 and 420 advance by 420, not 720.
float CaveBackground::CreateOpen(const CaveDesc* desc) {
    const float width = CreateOneOpen(desc, desc->m_segmentEdge);
    return Roll(10) ? std::max(width, CreateStruts(desc)) : width;
}

// The last column shares its place with an opening and counts for only three quarters, so the next
// segment overlaps it. Three columns of 200 advance by 200 + 200 + 150 = 550.
float CaveBackground::CreateColumns(const CaveDesc* desc) {
    float x = desc->m_segmentEdge;
    for (int left = RandomNumbers::Integer(1, 6); left > 0; --left) {
        float width = CreateOneColumn(desc, x);
        if (left == 1) {
            CreateOneOpen(desc, x);
            width *= 0.75f;
        }
        x += width;
    }
    return x - desc->m_segmentEdge;
}

float CaveBackground::CreateStruts(const CaveDesc* desc) {
    float x = desc->m_segmentEdge;
    for (int left = RandomNumbers::Integer(3, 6); left > 0; --left) x += CreateOneStrut(desc, x);
    return x - desc->m_segmentEdge;
}

// --- Single pieces ---

float CaveBackground::CreateOneOpen(const CaveDesc* desc, float x) {
    const Sprite* ceiling = HangFromCeiling(desc, m_spaceUpNames.Take(), x, 0, RollMirrored());
    const Sprite* floor = StandOnFloor(desc, m_spaceDownNames.Take(), x, 0, RollMirrored());
    CreateFlare(desc, x + GetWidth(floor) * 0.3f);
    // The next piece overlaps this one.
    return std::min(GetWidth(ceiling), GetWidth(floor)) - RandomNumbers::Float(10, 50);
}

// The left halves end at x and the right halves start at x + gap. The advance still includes the
// left width, as room for the left half of the next column: with left 100, gap 20 and right 120
// this column ends at x + 140, and the next, at x + 240, reaches back to there.
float CaveBackground::CreateOneColumn(const CaveDesc* desc, float x) {
    if (!AllowSprite(desc)) return CreateOneOpen(desc, x);
    const float gap = std::max(desc->m_columnGap.Draw(), LeastColumnGap);
    HangFromCeiling(desc, m_arcUpLeftNames.Take(), x, 1, true);
    HangFromCeiling(desc, m_arcUpRightNames.Take(), x + gap, 0, false);
    const Sprite* left = StandOnFloor(desc, m_arcDownLeftNames.Take(), x, 1, true);
    const Sprite* right = StandOnFloor(desc, m_arcDownRightNames.Take(), x + gap, 0, false);
    // One point more on each side hides the seams: a gap of 30 is filled from x − 1 to x + 31.
    FillGap(desc, x - 1, gap + 2);
    CreateFlare(desc, x + gap + GetWidth(right));
    const float opening = Roll(50) ? CreateOneOpen(desc, x + gap) * 0.75f : 0;
    return opening + gap + GetScaledWidth(left) + GetScaledWidth(right);
}

// The left strut ends at the foot and the right one starts beyond the gap. Only half of their
// widths counts, so pairs overlap: widths of 100 and 120 with a gap of 9 advance by 119.
float CaveBackground::CreateOneStrut(const CaveDesc* desc, float x) {
    if (!AllowSprite(desc)) return CreateOneOpen(desc, x);
    // Taken once and kept, because the foot must be measured from the same frame that is then
    // hung.
    const std::string leftName = m_strutLeftNames.Take();
    const float foot = x + GetFrameSize(leftName).width;
    const Sprite* left = HangFromCeiling(desc, leftName, foot, 1, true);
    const Sprite* right = HangFromCeiling(desc, m_strutRightNames.Take(), foot + desc->m_strutGap, 0, false);
    FillGap(desc, foot, desc->m_strutGap);
    CreateFlare(desc, foot + GetWidth(right) * 0.6f);
    return desc->m_strutGap + (GetWidth(left) + GetWidth(right)) * 0.5f;
}

Sprite* CaveBackground::HangFromCeiling(const CaveDesc* desc, const std::string& name, float x, float anchorX,
                                        bool mirrored) {
    return AddPiece(desc,
                    {.name = name,
                     .position = {x, ScreenUtils::m_winSize.height - desc->m_ceilingHeight},
                     .anchor = {anchorX, 1},
                     .color = desc->m_decorDesc.m_color,
                     .scale = desc->m_decorDesc.m_minScale,
                     .mirrored = mirrored},
                    desc->m_zOrder);
}

Sprite* CaveBackground::StandOnFloor(const CaveDesc* desc, const std::string& name, float x, float anchorX,
                                     bool mirrored) {
    return AddPiece(desc,
                    {.name = name,
                     .position = {x, GetFloorY(desc->m_floorDepth)},
                     .anchor = {anchorX, 0},
                     .color = desc->m_decorDesc.m_color,
                     .scale = desc->m_decorDesc.m_minScale,
                     .mirrored = mirrored},
                    desc->m_zOrder);
}

void CaveBackground::FillGap(const CaveDesc* desc, float x, float width) {
    AddPiece(desc,
             {.name = "tile_base.png",
              .position = {x, GetFloorY(desc->m_floorDepth)},
              .color = desc->m_decorDesc.m_color,
              .size = {width, desc->m_fillerHeight * ScreenUtils::GetPosMultiplier()}},
             desc->m_zOrder);
}

// --- Decoration ---

float CaveBackground::CreateDecor(const CaveDesc* desc) {
    const GraphicsSettings& settings = *GraphicsSettings::GetInstance();
    if (settings.IsEnabled(GraphicsEffect::BackgroundMinimal) ||
        (settings.IsEnabled(GraphicsEffect::BackgroundReduced) && RollMirrored())) {
        return desc->m_decorEdge + DecorRetry;
    }
    // The returned x becomes the decoration edge. With the segment edge at 1000 and an offset of
    // −100 it is 900, so the next piece can't come before the edge has passed 1350.
    const float x = desc->m_segmentEdge + RandomNumbers::Float(-100, 100);
    AddPiece(desc,
             {.name = m_decorNames.Take(),
              .position = {x, GetFloorY(desc->m_floorDepth)},
              .color = desc->m_decorDesc.m_color,
              .scale = RandomNumbers::Float(desc->m_decorDesc.m_minScale, desc->m_decorDesc.m_maxScale),
              .mirrored = RollMirrored()},
             desc->m_zOrder);
    return x;
}

void CaveBackground::CreateHungTorso(const CaveDesc* desc) {
    const GraphicsSettings& settings = *GraphicsSettings::GetInstance();
    if (settings.IsEnabled(GraphicsEffect::BackgroundMinimal) ||
        settings.IsEnabled(GraphicsEffect::BackgroundReduced)) {
        return;
    }
    AddDecor(desc, ArrayUtils::GetRandom(m_decors), desc->m_decorDesc, desc->m_segmentEdge, desc->m_zOrder);
}

// --- Lights. Their actions begin at each return to the stage, so those of the last time end first. ---

static void Bob(Node* ball) {
    ball->stopAllActions();
    // Up and down cancel out, so repeating doesn't make the ball drift. The random start within
    // the cycle of one second keeps the lights out of step.
    ball->runAction(engine::repeatForever(engine::sequence({
                        engine::easeSineInOut(engine::moveBy(0.5f, {0, 2})),
                        engine::easeSineInOut(engine::moveBy(0.5f, {0, -2})),
                    })))
        ->advance(RandomNumbers::Float(0, 1));
}

// Bounds must stay within 0 to 255 for the cast. Time and opacity are drawn when the action is
// made, not when it runs.
static engine::Action* FadeWithin(float low, float high) {
    return engine::fadeTo(RandomNumbers::Float(0.05f, 0.2f), uint8_t(RandomNumbers::Float(low, high)));
}

void CaveBackground::CreateFlare(const CaveDesc* desc, float x) {
    // The last position belongs to the front band, the only one to get past this test. It is
    // stored without the later shift of up to 10, so lights placed for 400 and 551 may stand only
    // 131 apart.
    if (desc->m_zOrder != FrontZ || !Roll(70) || x - m_lastFlareX <= FlareDistance) return;
    TextureManager& textures = TextureManager::m_textureManager;
    Sprite* ball = textures.CreateSprite("light_ball.png", true);
    if (!ball) return;
    ball->setOnEnterCallback(Bob);
    if (Sprite* glow = textures.CreateSprite("light.png", true)) {
        glow->setAnchorPoint({0, 0});
        glow->setOnEnterCallback([](Node* node) {
            node->stopAllActions();
            node->runAction(engine::sequence({
                                engine::easeSineInOut(FadeWithin(100, 200)),
                                engine::easeSineInOut(FadeWithin(200, 255)),
                                engine::callNode(OnFlareBlinkComplete),
                            }))
                ->advance(RandomNumbers::Float(0, 1));
        });
        ball->addChild(glow);
    }
    m_lastFlareX = x;
    ball->setFlippedX(RollMirrored());
    // The callbacks are set by now, so entering the stage starts the actions. InsertParallaxSprite
    // needs a node that is already a child.
    addChild(ball, FrontZ);
    InsertParallaxSprite(ball,
                         {x + RandomNumbers::Float(-10, 10),
                          ScreenUtils::m_winSize.height * 0.5f + 50 + RandomNumbers::Float(-40, 40)},
                         desc);
}

// Queues itself again at the end of each round. Repeating one sequence would replay the same times
// and opacities; a new one draws them anew, which makes the flicker irregular.
void CaveBackground::OnFlareBlinkComplete(Node* glow) {
    glow->runAction(engine::sequence(
        {FadeWithin(150, 200), FadeWithin(200, 255), engine::callNode(OnFlareBlinkComplete)}));
}

}  // namespace game
