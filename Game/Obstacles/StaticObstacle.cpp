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
constexpr ObstacleDef Pictures[] = {
    {ObstacleType::Boulder, "stone_01.png", {4, 4}, false},
    {ObstacleType::SmallBoulder, "stone_02.png", {2, 2}, false},
    {ObstacleType::SmallBoulder, "stone_03.png", {2, 2}, true},
    {ObstacleType::DragonHead, "bridge_dragon_skull.png", {4, 2}, false},
    {ObstacleType::Barrel, "barrel_01.png", {2, 3}, false},
    {ObstacleType::Statue, "obs_statue_01.png", {3, 5}, false},
};

// Name of the marker, what it shows, and whether it is mirrored at random.
struct Kind {
    ObstacleType type;
    const char* name;
    ObstacleType picture;
    bool randomFlipX;
};
constexpr Kind Kinds[] = {
    {ObstacleType::Static, "static", ObstacleType::Any, true},
    {ObstacleType::Boulder, "boulder", ObstacleType::Boulder, true},
    {ObstacleType::SmallBoulder, "smallboulder", ObstacleType::SmallBoulder, true},
    {ObstacleType::Statue, "statue", ObstacleType::Statue, true},
    {ObstacleType::Barrel, "barrel", ObstacleType::Barrel, true},
    {ObstacleType::DragonHead, "dragonhead", ObstacleType::DragonHead, false},
};

}  // namespace

bool StaticObstacle::Register() {
    for (const Kind& kind : Kinds) {
        RegisterObstacle<StaticObstacle>(kind.type, {kind.name}, nullptr, kind.picture, kind.randomFlipX);
    }
    return true;
}

static const bool registered = StaticObstacle::Register();

bool StaticObstacle::m_isTableFilled = false;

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
    m_mainNodePosition = {row->size.width * TileMap::m_tileSize.width / 2,
                          sprite->getContentSize().height / 2};
    CreatePhysicsInTiles(row->size, {row->size.width / 2, row->size.height / 2});
    return true;
}

void StaticObstacle::SetFlipX(bool flip) {
    static_cast<engine::Sprite*>(m_mainNode.get())->setFlippedX(flip);
}

std::vector<ObstacleType> StaticObstacle::GetTypeBySize(const engine::Size& size) {
    std::vector<ObstacleType> types;
    if (!m_isTableFilled) return types;
    for (const ObstacleDef& row : Pictures) {
        if (row.size == size) types.push_back(row.type);
    }
    return types;
}

}  // namespace game
