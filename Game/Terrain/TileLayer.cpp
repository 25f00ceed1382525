/*
 * Keeps two views of the same fact in step: the grid points from each cell to its picture, and
 * each picture carries the list of its cells. FillAt adds to both and RemoveSpriteAt clears both,
 * so a picture that spans many cells goes as a whole when any one of them is removed.
 */
#include "Game/Terrain/TileLayer.h"

#include <utility>

#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/TextureManager.h"

namespace game {

constexpr int SpriteZ = 2;

namespace {

// The cells that a picture occupies; the picture carries them.
struct CellList : engine::Counted {
    // Pairs of column and row.
    std::vector<std::pair<int, int>> cells;
};

CellList* GetCells(engine::Sprite* sprite) {
    return static_cast<CellList*>(sprite->getUserObject());
}

}  // namespace

TileLayer::TileLayer(int columns, int rows, float tileWidth, float tileHeight)
    : m_columns(columns),
      m_rows(rows),
      m_tileWidth(tileWidth),
      m_tileHeight(tileHeight),
      m_cells(size_t(columns) * size_t(rows)) {}

TileLayer::~TileLayer() {
    Clear();
}

bool TileLayer::Contains(int column, int row) const {
    return column >= 0 && column < m_columns && row >= 0 && row < m_rows;
}

engine::Sprite* TileLayer::SetSpriteAt(const std::string& frameName, int column, int row) {
    // Done before the frame is looked up, so an unknown frame leaves the cell empty.
    RemoveSpriteAt(column, row, true);
    engine::Sprite* sprite = TextureManager::m_textureManager.CreateSprite(frameName, true);
    if (!sprite) return nullptr;
    addChild(sprite, SpriteZ);
    auto* cells = new CellList;
    sprite->setUserObject(cells);
    // The picture now holds the list, and it goes when the picture lets go of it.
    cells->release();
    SetSpritePos(sprite, column, row);
    FillAt(sprite, column, row);
    return sprite;
}

void TileLayer::RemoveSpriteAt(int column, int row, bool cleanup) {
    engine::Sprite* sprite = SpriteAt(column, row);
    if (!sprite) return;
    for (const auto& [c, r] : GetCells(sprite)->cells) m_cells[size_t(c + r * m_columns)] = nullptr;
    // From here on the picture has no list, so it must not be passed to FillAt again, even if it
    // stays in the scene.
    sprite->setUserObject(nullptr);
    if (cleanup) sprite->removeFromParent();
}

void TileLayer::SetSpritePos(engine::Sprite* sprite, int column, int row) {
    // Rows count downwards but y grows upwards: with 10 rows, row 0 lies at 10 tile heights.
    sprite->setPosition(float(column) * m_tileWidth, float(m_rows - row) * m_tileHeight);
}

void TileLayer::FillAt(engine::Sprite* sprite, int column, int row) {
    if (!Contains(column, row)) return;
    // The cell must not belong to this same picture already, or the picture itself would be
    // removed.
    RemoveSpriteAt(column, row, true);
    GetCells(sprite)->cells.emplace_back(column, row);
    m_cells[size_t(column + row * m_columns)] = sprite;
}

engine::Sprite* TileLayer::SpriteAt(int column, int row) const {
    return Contains(column, row) ? m_cells[size_t(column + row * m_columns)] : nullptr;
}

void TileLayer::Clear() {
    for (int row = 0; row < m_rows; ++row) {
        for (int column = 0; column < m_columns; ++column) RemoveSpriteAt(column, row, true);
    }
}

}  // namespace game
