/*
 * Streams the ground: each update appends segments until they reach far enough ahead of the
 * camera, finds the one under it and drops those left behind. GetTileName decides what comes next,
 * from start tile, connections, tutorial, boss, planned sequence and end tiles. The Query setters
 * must be called before GenerateLevel or GenerateMenu, which read them to choose the tiles.
 * Separately, the static methods at the end combine edge pieces into columns and register them by
 * length.
 */
#include "Game/Terrain/GroundGenerator.h"

#include <algorithm>

#include "Engine/Base/Log.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Terrain/SurvivalSequencer.h"
#include "Game/Terrain/TileMap.h"

namespace game {

constexpr float LookAhead = 800, TutorialLookAhead = 600;  // Design points.
constexpr float LookAheadMargin = 100;                     // Beyond the right edge of a long screen.
constexpr int SegmentZ = 2;
constexpr int ConnectionsBeforeBoss = 4;
constexpr const char* ConnectionPath = "tilesets/special/connection.tmx";

GroundGenerator* GroundGenerator::GetInstance() {
    static auto* instance = new GroundGenerator;
    return instance;
}

std::unique_ptr<GroundGenerator> GroundGenerator::create() {
    return std::make_unique<GroundGenerator>();
}

// Puts the query back to its defaults too, so set mode, level and environment after this call.
// Live segments stay; Destroy removes those.
void GroundGenerator::Init() {
    m_rightEdge = m_exitHeight = 0;
    TileMapBase::ResetTiles();
    ResetQuery();
}

void GroundGenerator::SetLayer(engine::Node* layer) {
    m_layer = layer;
    Destroy();
}

void GroundGenerator::ResetQuery() {
    m_envIndex = EnvironmentIndex::City;
    m_gameMode = GameMode::Survival;
    m_levelId = -1;
    m_bossType = BossType::None;
}

std::vector<const C_TileEntry*> GroundGenerator::QueryTiles(int rank, MapCategory category) const {
    S_TileQuery query;
    query.category = category;
    query.rank = rank;
    query.envIndex = m_envIndex;
    query.gameMode = m_gameMode;
    query.levelId = m_levelId;
    // Other ground belongs to no boss.
    if (category == MapCategory::Boss) query.bossType = m_bossType;
    return C_TileDb::GetInstance()->QueryTiles(query);
}

void GroundGenerator::GenerateLevel() {
    m_startCategory = MapCategory::StartLevel;
    if (m_startTiles.empty()) m_startTiles = QueryTiles(-1, MapCategory::StartLevel);
    if (m_endTiles.empty()) m_endTiles = QueryTiles(-1, MapCategory::EndLevel);
    // Only survival without a level id gets a composed sequence. Other levels take every matching
    // tile in the order in which the query returns them.
    if (m_gameMode == GameMode::Survival && m_levelId == -1) {
        m_sequence = C_SurvivalSequencer(*this).GenerateSurvival();
    } else {
        m_sequence = QueryTiles(-1, MapCategory::Level);
    }
}

// Loads no end tiles. While that list is empty, GetTileName repeats the sequence, so the menu's
// ground goes on without end.
void GroundGenerator::GenerateMenu() {
    m_startCategory = MapCategory::Menu;
    m_startTiles = QueryTiles(-1, MapCategory::Menu);
    m_sequence = QueryTiles(-1, MapCategory::StartLevel);
}

void GroundGenerator::OnBossPrepared(BossType type) {
    m_bossMode = true;
    // The next four calls of GetTileName each give a connection, if the database has one; boss
    // ground follows.
    m_forcedConnections = ConnectionsBeforeBoss;
    m_bossType = type;
}

void GroundGenerator::Destroy() {
    for (const auto& segment : m_segments) {
        segment->removeFromParent();
        segment->Destroy();
    }
    m_segments.clear();
    if (m_connectionNode) {
        m_connectionNode->Destroy();
        m_connectionNode->removeFromParent();
        m_connectionNode->ResetMap();
        m_connectionNode = nullptr;
    }
    m_rightEdge = m_exitHeight = 0;
    m_currentSegment = nullptr;
    // With no connection due, the start tile of the next run is followed directly by real ground.
    m_bossMode = m_connectionNext = m_bossOver = false;
    m_forcedConnections = 0;
    // The sequence itself is kept and starts over. GenerateLevel has to come after this method,
    // because with m_endTiles empty the sequence would repeat instead of leading to the level's
    // end.
    m_sequenceIndex = 0;
    m_bossTiles.clear();
    m_endTiles.clear();
}

void GroundGenerator::SetScale(float scale) {
    for (const auto& segment : m_segments) segment->setScale(scale);
}

void GroundGenerator::update(float) {
    if (!m_cameraContainer || !m_layer) return;
    const float cameraX = m_cameraContainer->GetCamera()->getPositionX();
    const float ahead = ScreenUtils::GetReachAhead(
        GameController::m_instance.IsTutorialActive() ? TutorialLookAhead : LookAhead, LookAheadMargin);
    // With the camera at 1000 and a reach of 800, segments are added until the right edge is at
    // 1800 or more. A failed append ends the loop, which would otherwise never finish when no map
    // can be had.
    while (m_segments.empty() || m_rightEdge < cameraX + ahead) {
        if (!AppendSegment()) break;
    }
    // On a long screen a run begins with its left end in the picture.
    if (!m_connectionNode && !m_segments.empty() && ScreenUtils::IsLong()) PlaceConnection();
    // Follows the appending, so that new segments are considered, and precedes the dropping, which
    // counts from the current segment.
    FindCurrentSegment(cameraX);
    DropPassedSegments();
    m_liveWidth = 0;
    for (const auto& segment : m_segments) m_liveWidth += segment->getContentSize().width;
}

// False when the ground has not grown: a map is missing or empty. The next frame tries another one.
bool GroundGenerator::AppendSegment() {
    const std::string name = GetTileName();
    if (name.empty()) return false;
    TileMap* segment = TileMapBase::ApplyTileMap(name, {m_rightEdge, m_exitHeight});
    if (segment->getContentSize().width <= 0) {
        engine::logOnce("Empty ground: %s", name.c_str());
        return false;
    }
    m_layer->addChild(segment, SegmentZ);
    m_segments.push_back(segment);
    // Shifts the segment so that its left ground height meets the exit of the one before. With an
    // exit height of 120 and a left height of 40 it stands at 80; a right height of 60 then makes
    // the next exit 140.
    segment->setPosition(m_rightEdge, m_exitHeight - segment->m_leftHeight);
    m_rightEdge += segment->getContentSize().width;
    m_exitHeight = segment->getPositionY() + segment->m_rightHeight;
    return true;
}

void GroundGenerator::FindCurrentSegment(float cameraX) {
    for (const auto& segment : m_segments) {
        const float left = segment->getPositionX();
        // Both bounds count, so on a shared edge the left segment wins. If none matches, the
        // previous segment remains the current one.
        if (left <= cameraX && left + segment->getContentSize().width >= cameraX) {
            m_currentSegment = segment;
            return;
        }
    }
}

void GroundGenerator::DropPassedSegments() {
    if (!m_currentSegment) return;
    const auto current = std::find(m_segments.begin(), m_segments.end(), m_currentSegment);
    // One segment always stays left of the current one.
    for (auto count = current - m_segments.begin() - 1; count > 0 && m_segments.front()->CanDestroy();
         --count) {
        // This reference keeps the segment alive while its parent and the list let go of it.
        const engine::RefPtr<TileMap> passed = m_segments.front();
        passed->Destroy();
        passed->removeFromParent();
        m_segments.erase(m_segments.begin());
        // Comes after the erase, so the front is already the new first segment. The list can't be
        // empty here, as the current segment is never dropped.
        m_onDestroyTile.Raise(nullptr, GenericData<b2Vec2, EventArgs>(
                                           ScreenUtils::ScreenToPhysics(m_segments.front()->getPosition())));
        PlaceConnection();
    }
}

void GroundGenerator::PlaceConnection() {
    // The node is made once and then only moved. There must be at least one segment, because its
    // place comes from the first: 10 tiles of 32 put it 320 points to the left, at the same
    // height.
    if (!m_connectionNode) {
        m_connectionNode = TileMapBase::ApplyTileMap(ConnectionPath, {0, 0});
        m_layer->addChild(m_connectionNode);
    }
    const float width = float(m_connectionNode->m_width) * m_connectionNode->m_tileWidth;
    m_connectionNode->setPosition(m_segments.front()->getPosition() - engine::Vec2(width, 0));
}

// Draws without repeats until the list is used up; the next call then fills it again with the same
// query.
const C_TileEntry* GroundGenerator::Take(Tiles& list, int rank, MapCategory category) {
    if (list.empty()) list = QueryTiles(rank, category);
    if (list.empty()) {
        engine::logOnce("No ground of category %s", EnumNames<MapCategory>().ToString(category, "?").c_str());
        return nullptr;
    }
    return ArrayUtils::GetRandomWithRemove(list);
}

std::string GroundGenerator::GetTileName() {
    // Applies while no segment is live. Without a start tile the choice goes on below as for any
    // other segment.
    if (m_segments.empty()) {
        if (const C_TileEntry* tile = Take(m_startTiles, -1, m_startCategory)) return tile->m_path;
    }
    if (m_bossMode && m_forcedConnections > 0) {
        m_connectionNext = true;
        --m_forcedConnections;
    }
    const C_TileEntry* connection = C_TileDb::GetInstance()->GetConnection();
    // Connections and real ground take turns through this flag. If the database has no connection,
    // it stays set and real segments follow each other directly.
    if (m_connectionNext && connection) {
        m_connectionNext = false;
        return connection->m_path;
    }
    m_connectionNext = true;

    const GameController& controller = GameController::m_instance;
    // The tutorial goes before boss and sequence, and gives the current phase's map again until
    // the phase changes.
    if (controller.IsTutorialActive()) {
        return StringUtils::Combine("tilesets", controller.GetCurrentPhase().name) + ".tmx";
    }
    if (m_bossOver) {
        // Cleared before the draw, so the boss's end asks for one end tile, even if there is none.
        m_bossOver = false;
        if (const C_TileEntry* tile = Take(m_endTiles, -1, MapCategory::EndLevel)) return tile->m_path;
    }
    if (m_bossMode) {
        if (const C_TileEntry* tile = Take(m_bossTiles, 0, MapCategory::Boss)) return tile->m_path;
    }
    if (m_sequenceIndex < m_sequence.size()) return m_sequence[m_sequenceIndex++]->m_path;
    if (!m_sequence.empty() && (controller.GetGameMode() == GameMode::Test || m_endTiles.empty())) {
        // The first tile is returned right here, so the index goes on at 1: three tiles run 0, 1,
        // 2, 0, 1, 2.
        m_sequenceIndex = 1;
        return m_sequence.front()->m_path;
    }
    // The sequence is used up, so end tiles follow from now on. An empty name tells AppendSegment
    // that nothing can be added.
    const C_TileEntry* tile = Take(m_endTiles, -1, MapCategory::EndLevel);
    return tile ? tile->m_path : "";
}

// --- Ground endings ---

std::vector<EndingSet> GroundGenerator::CreateSets(const Parts& first, const Parts& middle, const Parts& last,
                                                   int maxLength) {
    std::vector<EndingSet> sets;
    // Grows every column that joins so far, from the top; the last pieces change fastest.
    const auto grow = [&](const auto& self, EndingSet& column, size_t length) -> void {
        // The number of pieces so far is also the place to fill next; when it equals the wanted
        // length, the column is complete and is copied out.
        const size_t place = column.parts.size();
        if (place == length) {
            sets.push_back(column);
            return;
        }
        // In a column of two, place 0 takes a first piece and place 1 a last one, so the middle
        // list is not used.
        for (const EndingPart& part : place == 0 ? first : place == length - 1 ? last : middle) {
            // After "A_32_", which leaves with 2, "A_21_" fits and "A_11_" does not. The top piece
            // has nothing to match.
            if (place > 0 && column.parts.back().exitCode != part.entryCode) continue;
            column.parts.push_back(part);
            self(self, column, length);
            // All levels of the recursion share one column, so each piece is taken off again
            // before the next is tried.
            column.parts.pop_back();
        }
    };
    // Every length gets its own search, so short columns come first in the result.
    for (int length = 2; length <= maxLength; ++length) {
        EndingSet column;
        grow(grow, column, size_t(length));
    }
    return sets;
}

void GroundGenerator::CreateEndings(const std::string& prefix, const std::vector<EndingSet>& sets) {
    for (size_t length = 2; length <= 6; ++length) {
        EndingInfo ending{prefix + "_" + std::to_string(length), {}};
        std::copy_if(sets.begin(), sets.end(), std::back_inserter(ending.sets),
                     [length](const EndingSet& set) { return set.parts.size() == length; });
        // A length without columns gets no entry, so its name stays unknown to TileMap.
        if (!ending.sets.empty()) TileMap::AddEnding(std::move(ending));
    }
}

}  // namespace game
