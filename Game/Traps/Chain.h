#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Engine/Base/Counted.h"

namespace game {

class FTCCharacter;

// An animated construction with links, from which traps hang. Costly to build: idle ones wait in a pool, by
// their number of links. A pool key below 0 names another build.
class Chain {
public:
    Chain();
    ~Chain();

    // Moves its pieces on; only at the richest detail level.
    void Update(float dt);
    void SetReverse(bool reverse);
    void SetPaused(bool paused);

    // A piece in the level's colours.
    static FTCCharacter* CreatePiece();
    static void CachePiece();
    // Lets a piece loop one of the construction's animations, and poses it.
    static void StartPiece(FTCCharacter* piece, const char* animation);
    // Pieces must then overlap more, so that no gap shows.
    static bool IsScreenCoarse();

    // The one that has waited longest, upright and playing forwards, or a new one.
    static std::unique_ptr<Chain> FromCache(int key, const std::function<void(Chain&, int)>& builder);
    static void ToCache(int key, std::unique_ptr<Chain> chain);
    static void Empty();

    engine::RefPtr<FTCCharacter> m_construction;
    std::vector<FTCCharacter*> m_links;  // Children of the construction.

private:
    std::vector<FTCCharacter*> GetPieces() const;
    bool m_animate = true;
};

}  // namespace game
