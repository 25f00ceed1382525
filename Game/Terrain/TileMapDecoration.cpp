// The surfaces along the edges of the ground: grass, stones, roots, and what stands on them.

#include <algorithm>
#include <cmath>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Terrain/TileLayer.h"
#include "Game/Terrain/TileMap.h"

namespace game {

constexpr int OverlayZ = -1;
constexpr int OverlayChance = 50;                        // In percent.
constexpr int OverlayGapMin = 200, OverlayGapMax = 500;  // Points between two overlays.

namespace {

// The skew is relative, so a call with 10 followed by one with -10 ends where it began, and
// repeating the pair does not drift. The duration is drawn when the action is made, so the two
// halves may differ in length but stay the same in every repeat.
engine::Action* Sway(float degrees) {
    return engine::easeSineInOut(engine::skewBy(RandomNumbers::Float(1.5f, 3.0f), degrees, 0));
}

}  // namespace

// Only notes the tile; CreateDecorationSprites does the work later. The third value is the key
// that selects a run in GetDecorationTile. With tiles 32 high, an origin at y 100 and row 5, it is
// 5 + int(3.125) = 8. The cast cuts towards zero, so an origin at -100 gives 5 - 3 = 2.
void TileMap::CollectDecoration(int column, int row, bool bottom, engine::Sprite* sprite) {
    m_decorationTiles.push_back({column, row, row + int(m_origin.y / m_tileHeight), bottom, sprite});
}

// Call this once the ground tiles are in the batch, since CreateDecoration looks for empty cells
// beside them. Going by column makes the runs and the gaps between overlays advance from left to
// right. The stable sort keeps tiles of one column in the order they were collected.
void TileMap::CreateDecorationSprites() {
    std::stable_sort(m_decorationTiles.begin(), m_decorationTiles.end(),
                     [](const DecorationTile& a, const DecorationTile& b) { return a.column < b.column; });
    for (const DecorationTile& tile : m_decorationTiles) CreateDecoration(tile);
}

void TileMap::CreateDecoration(const DecorationTile& tile) {
    // Row 0 has no cell above it. An occupied cell is left alone, whether it holds ground or a
    // decoration placed earlier in this pass.
    if (tile.row >= 1 && !m_batch->SpriteAt(tile.column, tile.row - 1)) {
        const std::string name = GetDecorationTile(tile.key - 1, false);
        // It occupies the cell above but stands on the edge of this one.
        engine::Sprite* sprite =
            name.empty() ? nullptr : m_batch->SetSpriteAt(name, tile.column, tile.row - 1);
        if (sprite) {
            m_batch->SetSpritePos(sprite, tile.column, tile.row);
            sprite->setAnchorPoint({0, 0});
            // The anchor is at the left edge, so the extra tenth reaches over the right neighbour:
            // a tile 64 wide covers 70.4 points and hides the seam.
            sprite->setScaleX(1.1f);
            float shift = 0;
            // A tile with a sprite of its own moves its decoration sideways, to the side given by
            // its flip. A tile without one gets no shift, and it is the only kind that may carry
            // an overlay.
            if (tile.sprite) shift = tile.sprite->isFlippedX() ? 2.5f : -2.5f;
            sprite->setPosition(sprite->getPosition() + engine::Vec2(shift, -0.25f));
            if (!tile.sprite) AddDecorationOverlay(tile.key - 1, sprite);
        }
    }
    // The same for the lower edge, for tiles collected with the bottom flag. The row check keeps
    // the lookup inside the batch on the last row.
    if (tile.bottom && tile.row + 1 < m_batch->GetRows() && !m_batch->SpriteAt(tile.column, tile.row + 1)) {
        const std::string name = GetDecorationTile(tile.key + 1, true);
        engine::Sprite* sprite =
            name.empty() ? nullptr : m_batch->SetSpriteAt(name, tile.column, tile.row + 1);
        if (sprite) sprite->setAnchorPoint({0, 1});
    }
}

// Gives the next tile name of the run for this key, so that neighbouring tiles continue one
// surface instead of changing at random. Upper and lower edges have separate runs. A key seen for
// the first time starts with a random decoration of its side. The result is empty if there are no
// settings or none for that side, and the caller then places nothing.
std::string TileMap::GetDecorationTile(int key, bool bottom) {
    if (!m_settings || m_settings->empty()) return "";
    CurrentDecorations& rows = bottom ? m_currentDecorationsBottom : m_currentDecorationsUpper;
    auto row = rows.find(key);
    if (row == rows.end()) {
        std::vector<const SurfaceDecoration*> candidates;
        for (const SurfaceDecoration& decoration : *m_settings) {
            if (decoration.bottom == bottom) candidates.push_back(&decoration);
        }
        if (candidates.empty()) return "";
        row = rows.emplace(key, CurrentDecoration{*ArrayUtils::GetRandom(candidates)}).first;
    }

    CurrentDecoration& run = row->second;
    // Drawn anew at each call, so the length of a run varies. With minCount 3, counts 0 to 3
    // always go on, and a higher count ends the run as soon as the draw falls below it. A
    // decoration without transitions goes on for good.
    const int threshold = RandomNumbers::Integer(run.decoration.minCount, run.decoration.maxCount);
    if (run.decoration.transitions.empty() || run.count <= threshold) {
        ++run.count;
        return ArrayUtils::GetRandom(run.decoration.tiles);
    }
    auto transition = run.decoration.transitions.begin();
    // The upper bound of Integer must be exclusive here: advancing by the full size would reach
    // the end iterator, which must not be read.
    std::advance(transition, RandomNumbers::Integer(0, int(run.decoration.transitions.size())));
    // Copied before run is replaced below, because the transition points into the run's own
    // decoration. This name is the joining tile; tiles of the next decoration start with the
    // following call.
    const std::string name = ArrayUtils::GetRandom(transition->second);
    auto next =
        std::find_if(m_settings->begin(), m_settings->end(),
                     [type = transition->first](const auto& candidate) { return candidate.type == type; });
    // If no settings entry has that type, the run stays as it is with its count, so the next call
    // may well try a transition again.
    if (next != m_settings->end()) run = CurrentDecoration{*next};
    return name;
}

// Places at most one overlay on the given decoration tile. The key must already have an upper run,
// or the lookup with at throws; CreateDecoration ensures this by calling GetDecorationTile with
// the same key first.
void TileMap::AddDecorationOverlay(int key, engine::Sprite* tile) {
    if (!GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::TileOverlays)) return;
    // The draw is 0 to 100, and 0 to 50 pass: 51 of 101 values, close to one half.
    if (RandomNumbers::Integer(0, 101) > OverlayChance) return;
    const float x = tile->getPositionX();
    // The gap is drawn for each try. With the last overlay at 100 and a gap of 300, a tile at 400
    // is still too close and one at 401 is not. Both places are in the map's own coordinates.
    if (std::fabs(m_lastOverlayX - x) <= float(RandomNumbers::Integer(OverlayGapMin, OverlayGapMax))) return;
    const std::vector<DecorationOverlay>& overlays = m_currentDecorationsUpper.at(key).decoration.overlays;
    if (!m_groundObjectGenerator || overlays.empty()) return;

    const DecorationOverlay& overlay = ArrayUtils::GetRandom(overlays);
    engine::Sprite* sprite = TextureManager::m_textureManager.CreateSprite(overlay.name, true);
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    if (!sprite || !level) return;
    // The parent is the game layer, not this map, so the overlay does not leave the scene along
    // with the map. The list is what lets RemoveOverlays find it again.
    level->GetGameLayer()->addChild(sprite, OverlayZ);
    m_overlays.push_back(sprite);

    sprite->setRotation(RandomNumbers::Float(float(overlay.minRotation), float(overlay.maxRotation)));
    sprite->setScale(RandomNumbers::Float(overlay.minScale, overlay.maxScale));
    sprite->setAnchorPoint({0.5f, overlay.centered ? 0.5f : 0.0f});
    // Converts from the map to the game layer. The origin's y is the ground at the left edge, so
    // the map's lower edge lies m_leftHeight below it. With the origin at (1000, 300), a left
    // height of 64 and a tile at (128, 70), the place is (1128, 306).
    engine::Vec2 place = tile->getPosition() + engine::Vec2(m_origin.x, m_origin.y - m_leftHeight);
    // The two offsets may be given in either order, so they are sorted into a proper range first.
    place.y += RandomNumbers::Float(std::min(overlay.offsetY1, overlay.offsetY2),
                                    std::max(overlay.offsetY1, overlay.offsetY2));
    const float width = sprite->getContentSize().width;
    // The sprite is centred on its place, so near the left edge it would stick out of the segment.
    // At x 30 with a width of 80 it would begin at -10; moved by its width it begins at 70. The
    // width is taken before scaling.
    if (x < width) place.x += width;
    sprite->setPosition(place);
    if (overlay.tinted) sprite->setColor(overlay.color);
    if (overlay.randomFlip) sprite->setFlippedX(RandomNumbers::Integer(0, 101) < 51);
    if (overlay.sway) sprite->runAction(engine::repeatForever(engine::sequence({Sway(10), Sway(-10)})));
    // Set only once an overlay is really placed, so failed tries do not widen the gap. It holds
    // the tile's x, without the move made near the left edge.
    m_lastOverlayX = x;
}

// Needed whenever the segment is taken down, since the overlays hang in the game layer. Clearing
// the list afterwards makes a second call harmless.
void TileMap::RemoveOverlays() {
    for (const auto& overlay : m_overlays) overlay->removeFromParent();
    m_overlays.clear();
}

}  // namespace game
