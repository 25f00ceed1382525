/*
 * Holds what the environments share when they dress their ground. Compact rows become one overlay
 * per picture, and the hill helpers put together the complete settings for forest and swamp.
 * RegisterGroundEndings describes the edges as pieces with join codes, lets GroundGenerator find
 * every column that joins, and stores the results in TileMap. That table is shared, so each call
 * starts by clearing it.
 */
#include "Game/Terrain/Environments/TilerSettings.h"

#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/TileMap.h"

namespace game {

// Expands each row into one overlay per number, both ends included: first 4 and last 5 give two
// overlays, equal numbers give one, and a last below first gives none.
std::vector<DecorationOverlay> MakeOverlays(const std::vector<OverlayRow>& rows) {
    std::vector<DecorationOverlay> overlays;
    for (const OverlayRow& row : rows) {
        for (int i = row.first; i <= row.last; ++i) {
            DecorationOverlay overlay;
            overlay.name = NumberedFrame(row.prefix, i);
            overlay.minRotation = row.minRotation;
            overlay.maxRotation = row.maxRotation;
            overlay.minScale = row.minScale;
            overlay.maxScale = row.maxScale;
            overlay.sway = row.sway;
            overlay.offsetY1 = row.offsetY1;
            overlay.offsetY2 = row.offsetY2;
            overlay.color = row.color;
            // One flag sets both, so a tinted picture is also centred. Rows without a tint still
            // carry the default black, which the flag marks as unused.
            overlay.tinted = overlay.centered = row.tinted;
            overlays.push_back(overlay);
        }
    }
    return overlays;
}

std::vector<std::string> GetGrassStartTiles() {
    return NumberedFrames("tile_grass_start_", 3);
}

std::vector<std::string> GetGrassEndTiles() {
    return NumberedFrames("tile_grass_end_", 3);
}

std::vector<std::string> GetHillTiles() {
    std::vector<std::string> tiles = NumberedFrames("tile_hill_", 7);
    // Turf follows the hills in the same list, 11 names in all, so both serve the one Hill
    // surface.
    for (const std::string& name : NumberedFrames("tile_turf_", 4)) tiles.push_back(name);
    return tiles;
}

std::vector<DecorationOverlay> MakeHillOverlays(const OverlayRow& shrubs) {
    return MakeOverlays({
        {"decor_sword_", 1, 2, -30, 30, 0.5f, 0.7f, false, -8, -14},
        {"decor_sword_", 3, 3, -30, 30, 0.5f, 0.7f, false, -8, -12},
        {"decor_sword_", 4, 5, -30, 30, 0.5f, 0.7f, false, -8, -14},
        {"decor_grass_", 1, 4, -30, 30, 0.7f, 1.0f, true, -1, -2},
        {"decor_grass_", 5, 5, -10, 10, 0.7f, 1.0f, true, -1, -2},
        {"decor_grass_", 6, 6, -30, 30, 0.7f, 1.0f, true, 0, -2},
        {"decor_grass_", 7, 7, -30, 30, 0.7f, 1.0f, true, 0, -1},
        {"decor_grass_", 8, 8, -1, 0, 0.4f, 1.0f, true, 0, -1},
        {"decor_grass_", 9, 9, -3, 3, 0.5f, 1.0f, false, 0, -1},
        shrubs,
    });
}

TilerSettings CreateHillSettings(const std::vector<std::string>& grass, const std::vector<std::string>& hills,
                                 const std::vector<std::string>& roots,
                                 const std::vector<DecorationOverlay>& overlays) {
    using Surface = DecorationSurfaceType;
    auto settings = std::make_unique<std::vector<SurfaceDecoration>>();
    // Grass and Hill name each other, with end tiles in this row and start tiles in the next.
    settings->push_back(
        {Surface::Grass, false, 4, 12, grass, {{Surface::Hill, GetGrassEndTiles()}}, overlays});
    settings->push_back(
        {Surface::Hill, false, 4, 12, hills, {{Surface::Grass, GetGrassStartTiles()}}, overlays});
    settings->push_back({Surface::Underside, true, 4, 12, roots, {}, {}});
    RegisterGroundEndings();
    return settings;
}

void RegisterGroundEndings() {
    using Parts = GroundGenerator::Parts;
    // Must not exceed the 6 up to which CreateEndings sorts columns; longer ones would be built
    // but get no name.
    constexpr int Longest = 6;
    // Codes 1 and 2 occur here in all four combinations, so a column can go on from either code to
    // any length.
    const Parts middle = {{"A_22_", 6, false}, {"A_11_", 3, false}, {"A_21_", 3, false}, {"A_12_", 3, false}};
    const EndingPart a32("A_32_", 3, true), b31("B_31_", 3, true), b32("B_32_", 3, true),
        c31("C_31_", 4, true);
    const Parts toPlain = {{"A_20_", 3, false}, {"D_10_", 3, false}};
    const Parts toGround = {{"A_23_", 3, false}, {"A_13_", 3, false}};
    const Parts toStone = {{"A_10_", 3, false}};
    const Parts fromStone = {{"A_11_", 3, false}, {"A_12_", 3, false}};
    // For pieces that stand only as a pair. With a length of 2 no middle piece is ever asked for,
    // so that list may be empty.
    const auto registerPair = [](const char* name, const EndingPart& first, const EndingPart& last) {
        TileMap::AddEnding({name, GroundGenerator::CreateSets({first}, {}, {last}, 2)});
    };
    const auto registerAll = [&middle](const char* prefix, const Parts& first, const Parts& last) {
        GroundGenerator::CreateEndings(prefix, GroundGenerator::CreateSets(first, middle, last, Longest));
    };

    // Comes before the additions, as it clears the endings of the environment used before.
    TileMap::ResetTileInfo();
    // A single piece, entry 3 and exit 0, is written out by hand because CreateSets starts at two
    // pieces.
    TileMap::AddEnding({"p_1", {EndingSet{{{"A_30_", 3, true}}}}});
    // The name "p_2" is handed over twice: here with one column, and below with the three
    // two-piece columns of "p".
    registerPair("p_2", c31, {"C_10_", 2, false});
    // One piece stands twice: its columns come twice as often.
    registerAll("p", {a32, b31, a32}, toPlain);
    registerPair("g_2", c31, {"C_12_", 2, false});
    registerAll("g", {a32, b31}, toGround);
    // The one last piece has entry 1, so columns that arrive with exit 2 drop out. Of the
    // two-piece columns only "B_31_" with "A_10_" remains.
    registerAll("s", {a32, b31}, toStone);
    registerAll("gi", {b32, b31}, toGround);
    registerAll("pi", {b32, b31}, toPlain);
    registerAll("si", {b32, b31}, toStone);
    // Without a surface. The fifth piece of "s_6" joins their first.
    registerAll("gc", fromStone, toGround);
    registerAll("pc", fromStone, toPlain);
    registerAll("sc", fromStone, toStone);
}

}  // namespace game
