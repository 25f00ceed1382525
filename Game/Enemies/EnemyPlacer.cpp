/*
 * Turns the markers of a segment into enemies, enemy areas and the boss. The kinds register their
 * names and limits first; OnLevelCreated must then set the level before CreateEnemy or CreateBoss
 * uses it. CreateEnemy collects areas and new enemies, and Complete hands both to the
 * EnemyController and empties the lists for the next segment. Bosses take a path of their own:
 * they are created out of sight and moved once their marker turns up.
 */
#include "Game/Enemies/EnemyPlacer.h"

#include <algorithm>

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Core/Utils/ValueUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Enemies/Bosses/Boss.h"
#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/EnemyFactory.h"
#include "Game/InGame/UserInterfaceLayer.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Game/Terrain/TileMap.h"

namespace game {

namespace {

constexpr int EnemyDepth = 2, BossDepth = 1;

// A property that is there but empty passes, and CreateEnemy relies on that to recognise areas.
// The thrown value is a const char*, so a handler for std::exception doesn't catch it.
const std::string& GetRequired(const GroundObject& marker, GroundObjectProperty property) {
    if (!marker.Has(property)) throw "Cannot find element in property container.";
    return marker.Get(property);
}

bool IsAdventure() {
    return GameController::m_instance.GetGameMode() == GameMode::Adventure;
}

}  // namespace

EnemyPlacer* EnemyPlacer::GetInstance() {
    static EnemyPlacer instance;
    return &instance;
}

// --- Kinds ---

void EnemyPlacer::SetEnemyAlias(EnemyType type, const std::string& name) {
    // emplace keeps an existing entry, so if a name is given to a kind both as alias and as group,
    // the first registration decides.
    m_kinds[type].names.emplace(name, true);
}

void EnemyPlacer::SetEnemyGroup(EnemyType type, const std::vector<std::string>& names) {
    for (const std::string& name : names) m_kinds[type].names.emplace(name, false);
}

void EnemyPlacer::SetEnemyLevel(EnemyType type, const std::vector<EnvironmentIndex>& environments) {
    // Replaces the earlier list, whereas names add up over several calls.
    m_kinds[type].environments = environments;
}

void EnemyPlacer::SetEnemyMinDistance(EnemyType type, float distance) {
    m_kinds[type].minDistance = distance;
}

// Looks through the kinds, not the names, so a kind that fits several names still counts once in
// the later draw. With "gargoyle;air", a kind with the alias "gargoyle" is found even where it may
// not appear; with "air" alone, a group name, MayAppear must agree as well.
std::vector<EnemyType> EnemyPlacer::FindCandidates(const std::string& names) const {
    const std::vector<std::string> wanted = StringUtils::Split(names, ";");
    std::vector<EnemyType> candidates;
    for (const auto& [type, kind] : m_kinds) {
        const bool mayAppear = MayAppear(kind);
        const bool named = std::any_of(wanted.begin(), wanted.end(), [&](const std::string& name) {
            auto found = kind.names.find(name);
            return found != kind.names.end() && (found->second || mayAppear);
        });
        if (named) candidates.push_back(type);
    }
    return candidates;
}

// The environments count in every mode, the distance only outside adventure mode. Having run
// exactly minDistance is enough.
bool EnemyPlacer::MayAppear(const Kind& kind) const {
    const std::vector<EnvironmentIndex>& environments = kind.environments;
    if (!environments.empty() &&
        std::find(environments.begin(), environments.end(), LevelManager::GetInstance()->GetEnvironment()) ==
            environments.end())
        return false;
    return IsAdventure() || GameData::GetInstance()->GetTotalDistance() >= kind.minDistance;
}

// --- Levels ---

int EnemyPlacer::GetEnemyLevel() const {
    // The environment's number doubled: 0 gives level 0, and 3 gives level 6.
    if (IsAdventure()) return 2 * int(LevelManager::GetInstance()->GetEnvironment());
    // One level per full 200 metres, but at least 1: 399 metres give 1 and 1000 metres give 5.
    const int level = std::max(int(GameData::GetInstance()->GetTotalDistance() / 200), 1);
    // At level 5 with a hero of level 20 the ratio is 0.25, so half the gap is added: 5 + 15 / 2 =
    // 12, cut to a whole number. With a hero of level 10 the ratio is exactly 0.5 and the level
    // stays 5.
    const int heroLevel = CharacterData::GetInstance()->GetLevel();
    // A strong hero meets stronger enemies from the start.
    return float(level) / float(heroLevel) < 0.5f ? level + (heroLevel - level) / 2 : level;
}

int EnemyPlacer::GetBossLevel() const {
    // One level per full 350 metres: 1000 metres give 2.
    return IsAdventure() ? 5 : std::max(int(GameData::GetInstance()->GetTotalDistance() / 350), 1);
}

bool EnemyPlacer::GetChieftainLevel() const {
    // Grows with the run from 2 up to 15, which is reached at 750 metres. A draw of 0 succeeds
    // too, so a chance of 2 accepts 0, 1 and 2.
    const float chance = std::clamp(GameData::GetInstance()->GetTotalDistance() / 50, 2.0f, 15.0f);
    return int(chance) >= RandomNumbers::Integer(0, 101);
}

// --- Placing ---

void EnemyPlacer::OnLevelCreated(LevelBase* level) {
    m_level = level;
    // m_bossPlaced is reset only here, so a boss is put at a marker once per level. Complete
    // resets the chieftain flag for each segment as well.
    m_bossPlaced = m_chieftainPlaced = false;
    m_areas.clear();
    m_newEnemies.clear();
}

void EnemyPlacer::CreateEnemy(const GroundObjectPtr& marker) {
    const std::string& names = GetRequired(*marker, GroundObjectProperty::Kind);
    // Only the exact text counts; in a list such as "boss;orc" the word is looked up like any
    // other name.
    if (names == "boss") {
        PlaceBoss(marker->position);
        return;
    }
    // An area waits until Complete, when the enemies of the segment are known too.
    if (names.empty()) {
        m_areas.push_back(marker);
        return;
    }
    const std::vector<EnemyType> candidates = FindCandidates(names);
    // No kind fits here and now, so the marker stays without an enemy.
    if (candidates.empty()) return;
    const EnemyType type = ArrayUtils::GetRandom(candidates);
    auto context = std::make_unique<EnemyContext>();
    context->level = GetEnemyLevel();
    Enemy* enemy = EnemyFactory::GetInstance()->GenericCreate(type, context);
    if (!enemy) return;
    PromoteToChieftain(enemy, *marker);
    enemy->setPosition(marker->position);
    m_level->AddTileObject(marker->tileMap, enemy, EnemyDepth);
    enemy->TransitTo(CharacterStateId::BattleIdle);
    m_newEnemies.push_back(enemy);
}

// A level text on the marker makes a chieftain without a draw and leaves the flag alone, so a
// drawn one can still follow in the same segment. A successful draw sets the flag, and the first
// line then ends every later call until Complete.
void EnemyPlacer::PromoteToChieftain(Enemy* enemy, const GroundObject& marker) {
    if (m_chieftainPlaced || GameController::m_instance.IsTutorialActive()) return;
    if (!marker.Get(GroundObjectProperty::Level).empty()) {
        enemy->SetChieftain();
    } else if (GetChieftainLevel()) {
        enemy->SetChieftain();
        m_chieftainPlaced = true;
    }
}

void EnemyPlacer::PlaceBoss(const engine::Vec2& position) {
    GameController& controller = GameController::m_instance;
    // The boss may have been created earlier. If not, he is created now and fetched again, since
    // creation can fail.
    if (!controller.GetCurrentBoss()) controller.CreateBoss();
    Boss* boss = controller.GetCurrentBoss();
    // A further boss marker must not move a boss who is already in place.
    if (!boss || m_bossPlaced) return;
    boss->setPosition(position);
    boss->SynchronizePhx();
    m_bossPlaced = true;
}

void EnemyPlacer::Complete() {
    EnemyController* controller = EnemyController::GetInstance();
    // The areas are registered before PlaceEnemies runs, so that the enemies can find theirs.
    for (const GroundObjectPtr& marker : m_areas) {
        const engine::Size tiles =
            SizeUtils::FromString(GetRequired(*marker, GroundObjectProperty::TileSize));
        // The marker gives its size in tiles: 10 by 14 with tiles of 40 by 40 would make 400 by
        // 560.
        controller->AddEnemyArea(
            marker->tileMap, marker->position,
            {tiles.width * TileMap::m_tileSize.width, tiles.height * TileMap::m_tileSize.height});
    }
    controller->PlaceEnemies(m_newEnemies);
    // Without this the next segment would hand over the same areas and enemies again.
    m_areas.clear();
    m_newEnemies.clear();
    m_chieftainPlaced = false;
}

Boss* EnemyPlacer::CreateBoss(BossType type) {
    auto context = std::make_unique<BossContext>();
    context->level = GetBossLevel();
    Boss* boss = BossFactory::GetInstance()->GenericCreate(type, context);
    if (!boss) return nullptr;
    // Far above the level, until PlaceBoss moves him to his marker.
    boss->setPosition(0, 100000);
    // No tile map, as he belongs to no single segment; ordinary enemies get the one of their
    // marker.
    m_level->AddTileObject(nullptr, boss, BossDepth);
    m_level->GetHud()->OnEnterBoss(boss);
    return boss;
}

// The results are dropped, as objects made with cacheOnly don't live on. Level 1 is fixed so that
// nothing depends on a run. The loops need enum values that count up from 0 without gaps, and they
// stop before Last.
void EnemyPlacer::Cache() {
    for (int type = 0; type < int(EnemyType::Last); ++type) {
        auto context = std::make_unique<EnemyContext>();
        context->cacheOnly = true;
        context->level = 1;
        EnemyFactory::GetInstance()->GenericCreate(EnemyType(type), context);
    }
    for (int type = 0; type < int(BossType::Last); ++type) {
        auto context = std::make_unique<BossContext>();
        context->cacheOnly = true;
        context->level = 1;
        BossFactory::GetInstance()->GenericCreate(BossType(type), context);
    }
}

}  // namespace game
