#pragma once

#include <map>

#include "Game/Backgrounds/BackgroundDecor.h"
#include "Game/Backgrounds/BackgroundLayer.h"

namespace game {

// The street changes between colonnades with statues and trees, and places with fountains.
enum class CityPhase : int { Any = 0, Street = 1, Square = 2 };

// A row of columns that carry arches. Widths and gaps in design points. Without a width or height nothing is
// built.
struct ColumnsDesc {
    std::string m_pieceName;  // Of shafts and lintels.
    std::vector<std::string> m_arcs, m_feet;
    std::vector<std::string> m_arcEnds;  // One for each arch, or none.
    float m_minWidth = 0, m_maxWidth = 0;
    float m_minGap = 0, m_maxGap = 0;
    float m_minLintel = 0, m_maxLintel = 0;  // Points. Below 0 the arches reach above the screen.
    float m_height = 0;                      // Down from the top of the design screen.
};

// Something that a band can show next: one decoration, then several, then one, then a colonnade. Any of these
// may be missing.
struct CityAsset {
    void SetColumnDef(const ColumnsDesc& columns) { m_columns = columns; }
    // Of the repeated decorations and of the columns.
    int DrawCount() const;

    std::vector<BackgroundDecor> m_leadDecors, m_repeatDecors, m_tailDecors;
    ColumnsDesc m_columns;
    int m_minCount = 1, m_maxCount = 1;
    bool m_flipOddRepeats = false;
    bool m_evenCount = false;  // An odd count becomes one more.
    bool m_randomFlipRepeats = false;
    bool m_flipLead = false, m_flipTail = true;
    float m_decorScale = 1;
};

struct CityDesc : ParallaxDesc {
    CityDesc(float scaleFactor, const engine::Vec2& ratio, int zOrder, ParallaxLayers layer,
             const std::vector<std::string>& sprites, float positionY, float randomGap);

    std::map<CityPhase, std::vector<CityAsset>> m_phaseAssets;
    const std::vector<BackgroundDecor>* m_columnDecors = nullptr;  // Hang between the columns.
    DecorDesc m_decorDesc;
    mutable float m_decorEdge = 0;
    mutable int m_lastAsset = 0;
    FloatRange m_assetGap;  // Times 1 − ratio.x.
};

// A skyline with smoke above it, and two bands of streets in front.
class CityBackground : public BackgroundLayer {
public:
    CityBackground();

    void LoadBackground() override;
    void UpdateParallax(const ParallaxDesc* desc) override;
    void OnCreateHorizontSprite(engine::Node* node, int zOrder) override;

private:
    struct Colonnade;

    void CreateFurther();
    void CreateMedium();
    void CreateFront();

    void PlaceSmoke(const CityDesc* desc);
    void PlaceAssets(const CityDesc* desc);
    void PlaceAsset(const CityDesc* desc, const CityAsset& asset);
    // Puts a decoration at the band's edge and moves the edge on. Null for a missing frame.
    engine::Sprite* InsertSprite(const CityDesc* desc, const CityAsset& asset, BackgroundDecor decor);

    void GenerateColumns(const CityDesc* desc, const CityAsset& asset);
    void PlaceRowEnd(const CityDesc* desc, const Colonnade& row, float x, bool isLeft);
    void PlaceArch(const CityDesc* desc, const Colonnade& row, float x);

    CityPhase m_phase;
    float m_phaseDistance = 0;
    const std::vector<BackgroundDecor> m_fountainDecors, m_statueDecors;
    const std::vector<BackgroundDecor> m_frontHangingDecors, m_mediumHangingDecors;
};

}  // namespace game
