/*
 * Makes obstacles of one picture and one box from a table of pictures. A kind registers with its
 * type, and init looks up the first row of that type, which gives the picture, the size of the box
 * and whether chance may turn it upside down. GetTypeBySize reads the same table the other way
 * round, from a marker's size to the types that fit it.
 */
#include "Game/Obstacles/StaticObstacle.h"

#include <algorithm>
#include <iterator>

#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Terrain/TileMap.h"

namespace game {

namespace {

constexpr int PictureZ = 2;

struct ObstacleDef {
    ObstacleType type;
    const char* sprite;
    engine::Size size;  // Tiles.
    bool randomFlipY;
};
// The order counts, as the first matching row is taken: Any matches at once, so a static obstacle
// shows stone_01.png. A changed size alters both the box and the markers that the row fits.
constexpr ObstacleDef Pictures[] = {
    {ObstacleType::Boulder, "stone_01.png", {4, 4}, false},
    {ObstacleType::SmallBoulder, "stone_02.png", {2, 2}, false},
    {ObstacleType::SmallBoulder, "stone_03.png", {2, 2}, true},
    {ObstacleType::DragonHead, "bridge_dragon_skull.png", {4, 2}, false},
    {ObstacleType::Barrel, "barrel_01.png", {2, 3}, false},
    {ObstacleType::Statue, "obs_statue_01.png", {3, 5}, false},
};

// Under the name of its marker, showing the picture of its own type.
template <class T>
bool RegisterKind(ObstacleType type, const char* name, bool randomFlipX = true) {
    // The type goes in twice: first as the key in the factory, then as the argument by which init
    // finds its row.
    return RegisterObstacle<T>(type, {name}, nullptr, type, randomFlipX);
}

}  // namespace

bool StaticObstacle::Register() {
    return RegisterObstacle<StaticObstacle>(ObstacleType::Static, {"static"}, nullptr, ObstacleType::Any,
                                            true);
}

struct Boulder : StaticObstacle {
    using StaticObstacle::StaticObstacle;
    static bool Register() { return RegisterKind<Boulder>(ObstacleType::Boulder, "boulder"); }
};
struct SmallBoulder : StaticObstacle {
    using StaticObstacle::StaticObstacle;
    static bool Register() { return RegisterKind<SmallBoulder>(ObstacleType::SmallBoulder, "smallboulder"); }
};
struct Statue : StaticObstacle {
    using StaticObstacle::StaticObstacle;
    static bool Register() { return RegisterKind<Statue>(ObstacleType::Statue, "statue"); }
};
struct Barrel : StaticObstacle {
    using StaticObstacle::StaticObstacle;
    static bool Register() { return RegisterKind<Barrel>(ObstacleType::Barrel, "barrel"); }
};
// Not mirrored by chance, so it faces as drawn until SetFlipX is called.
struct DragonHead : StaticObstacle {
    using StaticObstacle::StaticObstacle;
    static bool Register() { return RegisterKind<DragonHead>(ObstacleType::DragonHead, "dragonhead", false); }
};

// The chain would stop at the first false, so it relies on RegisterObstacle returning true for
// each kind.
static const bool registered = StaticObstacle::Register() && Boulder::Register() &&
                               SmallBoulder::Register() && Statue::Register() && Barrel::Register() &&
                               DragonHead::Register();

bool StaticObstacle::m_isTableFilled = false;

// On false, RegisterObstacle releases the obstacle and returns null. The box comes last, so a
// missing row or picture leaves no body behind in the level.
bool StaticObstacle::init(ObstacleType type, bool randomFlipX) {
    if (!Node::init()) return false;
    m_isTableFilled = true;
    const auto* row = std::find_if(
        std::begin(Pictures), std::end(Pictures),
        [type](const ObstacleDef& candidate) { return type == ObstacleType::Any || candidate.type == type; });
    if (row == std::end(Pictures)) return false;
    engine::Sprite* sprite = TextureManager::m_textureManager.CreateSprite(row->sprite, true);
    if (!sprite) return false;
    m_mainNode = sprite;
    addChild(sprite, PictureZ);
    if (row->randomFlipY) sprite->setFlippedY(TossCoin());
    if (randomFlipX) sprite->setFlippedX(TossCoin());
    // The height is the picture's own, so that it stands on the ground even if it is lower or
    // higher than its box. A boulder 4 tiles wide has its centre 2 tiles to the right.
    m_mainNodePosition = {row->size.width * TileMap::m_tileSize.width / 2,
                          sprite->getContentSize().height / 2};
    // Half the size as centre, (2, 2) for a box of 4 by 4, puts the lower left corner on the
    // obstacle's position.
    CreatePhysicsInTiles(row->size, {row->size.width / 2, row->size.height / 2});
    return true;
}

void StaticObstacle::SetFlipX(bool flip) {
    // The cast holds because init makes the main node a sprite, so a successful init must come
    // first. The flip is set and not toggled, which replaces a random one.
    static_cast<engine::Sprite*>(m_mainNode.get())->setFlippedX(flip);
}

std::vector<ObstacleType> StaticObstacle::GetTypeBySize(const engine::Size& size) {
    std::vector<ObstacleType> types;
    if (!m_isTableFilled) return types;
    for (const ObstacleDef& row : Pictures) {
        // The size must match exactly: 3 by 5 gives Statue, 3 by 4 nothing. A type with two
        // fitting rows is listed twice, like SmallBoulder for 2 by 2.
        if (row.size == size) types.push_back(row.type);
    }
    return types;
}

}  // namespace game
