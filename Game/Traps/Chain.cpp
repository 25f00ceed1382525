/*
 * Keeps finished chains in a pool and hands them out again instead of building anew. FromCache
 * takes the idle one at the front of its key's list, or lets the caller's builder fill a new one;
 * ToCache puts a chain at the back. In use, a chain treats its construction and links as one list
 * of pieces, to which updates, reversal and pauses go alike.
 */
#include "Game/Traps/Chain.h"

#include <list>
#include <map>

#include "Engine/App/Director.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Run/LevelBase.h"

namespace game {

namespace {

using Pool = std::map<int, std::list<std::unique_ptr<Chain>>>;
Pool& GetPool() {
    static auto* pool = new Pool;  // Holds nodes: it outlives the engine untouched.
    return *pool;
}

FTCCharacter* Load() {
    return FTCCharacterCache::CharacterFromCache("construction", "construction", FTCCharacterCache::Binary,
                                                 nullptr);
}

}  // namespace

Chain::Chain() = default;
Chain::~Chain() = default;

void Chain::CachePiece() {
    Load();
}

void Chain::StartPiece(FTCCharacter* piece, const char* animation) {
    piece->PlayAnimation(animation, FTCPlayFlags::Loop | FTCPlayFlags::LoopRestart, 0);
    piece->Update(0.1f);
}

bool Chain::IsScreenCoarse() {
    return engine::Director::getInstance().getView()->getFrameSize().width < 1000;
}

FTCCharacter* Chain::CreatePiece() {
    FTCCharacter* piece = Load();
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    // The piece may be null if loading fails; without a level it keeps the colours it was loaded
    // with.
    if (!piece || !level) return piece;
    const auto& colors = level->GetLevelColors();
    // A part with "chain" in its name takes the level's chain colour, any other the frame's. A
    // colour that the level lacks gives white.
    for (const auto& [name, part] : piece->GetParts()) {
        auto color = colors.find(name.find("chain") == std::string::npos ? LevelSpecificObject::Frame
                                                                         : LevelSpecificObject::Chain);
        part->setColor(color == colors.end() ? engine::Color3B::White : color->second);
    }
    return piece;
}

std::unique_ptr<Chain> Chain::FromCache(int key, const std::function<void(Chain&, int)>& builder) {
    // A key that is new to the pool gets an empty list here, and so leads to the builder.
    std::list<std::unique_ptr<Chain>>& idle = GetPool()[key];
    if (!idle.empty()) {
        std::unique_ptr<Chain> chain = std::move(idle.front());
        idle.pop_front();
        // The last user may have left it turned or reversed.
        if (chain->m_construction) chain->m_construction->setRotation(0);
        chain->SetReverse(false);
        return chain;
    }
    auto chain = std::make_unique<Chain>();
    builder(*chain, key);
    return chain;
}

void Chain::ToCache(int key, std::unique_ptr<Chain> chain) {
    GetPool()[key].push_back(std::move(chain));
}

void Chain::Empty() {
    // Destroys the idle chains alone: one that was handed out belongs to its user until ToCache.
    GetPool().clear();
}

std::vector<FTCCharacter*> Chain::GetPieces() const {
    std::vector<FTCCharacter*> pieces = m_links;
    // The construction goes first, so it is updated before the links that hang on it.
    if (m_construction) pieces.insert(pieces.begin(), m_construction);
    return pieces;
}

void Chain::Update(float dt) {
    if (m_animate) {
        for (FTCCharacter* piece : GetPieces()) piece->Update(dt);
    }
    // Read after the move, so a change of the setting counts from the next call, and a new chain
    // moves once even where the effect is off.
    m_animate = GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::ChainAnimation);
}

void Chain::SetReverse(bool reverse) {
    for (FTCCharacter* piece : GetPieces()) piece->m_config.reverse = reverse;
}

void Chain::SetPaused(bool paused) {
    for (FTCCharacter* piece : GetPieces()) piece->m_config.paused = paused;
}

}  // namespace game
