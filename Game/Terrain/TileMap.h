#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Game/Core/Run/GroundObject.h"
#include "Game/Terrain/EndingInfo.h"
#include "Game/Terrain/SurfaceDecoration.h"
#include "Game/Terrain/TileMapBase.h"

namespace engine {
class Sprite;
}

namespace game {

class TileLayer;

// A placed ground segment. From the groups of its map it makes
//   "black"     the visible ground,
//   "phx"       the ground that can be stood on, for the collision generator,
//   "terrain"   the edges where ground ends, in columns of pictures,
//   "triggers"  markers for enemies, traps, pickables and the rest, for the ground-object generator,
// and dresses the edges with surface decoration. The running level is both generators; menus have none.
class TileMap : public TileMapBase {
public:
    // Never null; a map without a file is empty.
    static TileMap* create(const std::string& path);
    explicit TileMap(const std::string& path);
    ~TileMap() override;

    void ParseMap() override;
    void ResetMap() override;

    // Whether everything placed on the segment has been passed.
    bool CanDestroy();
    // Takes down its objects and bodies. The node itself is removed by whoever placed it.
    void Destroy();
    TileLayer* GetBatch() const { return m_batch; }

    static void SetCollisionGenerator(ICollisionGenerator* generator) { m_phxGenerator = generator; }
    static void SetGroundObjectGenerator(IGroundObjectGenerator* generator) {
        m_groundObjectGenerator = generator;
    }
    // Forgets them, where they are still these.
    static void ClearGenerators(const ICollisionGenerator* collisions, const IGroundObjectGenerator* objects);
    // Before a level loads: no generators, all surfaces start anew.
    static void Reset();

    // --- Ground endings, by name ---

    static void ResetTileInfo() { m_tileInfo.clear(); }
    // Adds to the sets of an ending that has the name already.
    static EndingInfo& AddEnding(EndingInfo info);
    // Throws the text "Cannot find ending type." when there is none.
    static const EndingInfo& FindEnding(const std::string& name);

    // Of the map that was placed last; characters take their size from it.
    static engine::Size m_tileSize;     // Points.
    static engine::Size m_phxTileSize;  // Physics units.
    // The level's surfaces; null or empty means no decoration.
    static std::unique_ptr<std::vector<SurfaceDecoration>> m_settings;

private:
    // A cell of ground that may be dressed.
    struct DecorationTile {
        int column, row;
        int key;                 // Names the row across segments.
        bool bottom;             // Also below.
        engine::Sprite* sprite;  // Of an ending piece; null for plain ground.
    };
    // The surface that runs along a row.
    struct CurrentDecoration {
        SurfaceDecoration decoration;
        int count = 0;
    };
    using CurrentDecorations = std::map<int, CurrentDecoration>;

    void CreateGround(const ObjectGroup& group);
    void CreateCollisions(const ObjectGroup& group, const engine::Vec2& offset);
    void CreateEndings(const ObjectGroup& group);
    void CreateEndingColumn(const Object& object);
    void CreateMarkers(const ObjectGroup& group, const engine::Vec2& offset);
    GroundObjectProperties GetMarkerProperties(const Object& object, const engine::Vec2& offset) const;
    int GetColumn(const Object& object) const;
    int GetBottomRow(const Object& object) const;

    void CollectDecoration(int column, int row, bool bottom, engine::Sprite* sprite);
    void CreateDecorationSprites();
    void CreateDecoration(const DecorationTile& tile);
    static std::string GetDecorationTile(int key, bool bottom);
    void AddDecorationOverlay(int key, engine::Sprite* tile);
    void RemoveOverlays();

    static ICollisionGenerator* m_phxGenerator;
    static IGroundObjectGenerator* m_groundObjectGenerator;
    static std::map<std::string, EndingInfo> m_tileInfo;
    static CurrentDecorations m_currentDecorationsUpper, m_currentDecorationsBottom;

    TileLayer* m_batch = nullptr;
    float m_lastOverlayX = 0;
    std::vector<DecorationTile> m_decorationTiles;
    std::vector<engine::RefPtr<engine::Sprite>> m_overlays;  // On the level's game layer.
};

}  // namespace game
