#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/Node.h"

namespace engine {
class Sprite;
}

namespace game {

// Holds the pictures of a ground segment and knows which one occupies each cell of its grid. A picture may
// occupy many cells. Column 0 is the left one, row 0 the top one. Outside the grid nothing is found and
// nothing is stored.
class TileLayer : public engine::Node {
public:
    TileLayer(int columns, int rows, float tileWidth, float tileHeight);
    ~TileLayer() override;

    // Puts a picture at a cell's upper left corner, in place of what was there. Null for an unknown frame.
    engine::Sprite* SetSpriteAt(const std::string& frameName, int column, int row);
    // Frees all cells of the picture that is there; with cleanup it also leaves the scene.
    void RemoveSpriteAt(int column, int row, bool cleanup);
    // Moves the picture only; the grid stays.
    void SetSpritePos(engine::Sprite* sprite, int column, int row);
    // Gives one more cell to a picture.
    void FillAt(engine::Sprite* sprite, int column, int row);
    engine::Sprite* SpriteAt(int column, int row) const;
    void Clear();

    int GetRows() const { return m_rows; }

private:
    bool Contains(int column, int row) const;

    int m_columns, m_rows;
    float m_tileWidth, m_tileHeight;
    std::vector<engine::Sprite*> m_cells;
};

}  // namespace game
