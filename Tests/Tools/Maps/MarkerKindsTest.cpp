/*
 * Holds the marker names of the map tool against the game's factories and the real maps. For
 * traps, obstacles and decorations, findPlaced gathers the ids that markers in Survival's maps can
 * give; expectKnownAndPlaced then asks for each name whether the factory knows it and whether its
 * id is among them. The maps are read by a relative path, so the test needs the project's root as
 * working directory.
 */
#include <gtest/gtest.h>

#include "Game/Characters/Decorations/Decoration.h"
#include "Game/Obstacles/ObstacleFactory.h"
#include "Game/Traps/TrapFactory.h"
#include "Tools/AssetBuilder/Maps/MapFolder.h"
#include "Tools/AssetBuilder/Maps/MarkerKinds.h"
#include "Tools/AssetBuilder/Maps/TiledMap.h"

using namespace assets;
using namespace game;

namespace {

// The classes that the markers of this kind can give on the ground of Survival.
template <class Id, class Factory>
std::set<Id> findPlaced(const std::string& kind, const Factory& factory) {
    const std::set<std::string> survival = {"complex", "relax", "rare", "endlevel"};
    const MapFolder folder("Assets/tilesets");
    std::set<Id> placed;
    for (const std::string& file : folder.files()) {
        if (!file.ends_with(".tmx")) continue;
        const TiledMap map(folder.read(file));
        if (!survival.contains(map.properties.get("category"))) continue;
        // If a name can give several ids, one draw shows just one of them; 20 draws for each
        // marker make it unlikely that one is missed.
        for (const TiledMap::Object& marker : map.markers)
            for (const std::string& name : marker.properties.list(kind))
                for (int draw = 0; draw < 20 && name != "obstacleplaceholder"; ++draw)
                    if (Id id; factory.DrawId(name, id)) placed.insert(id);
    }
    return placed;
}

template <class Id, class Factory>
void expectKnownAndPlaced(const std::string& kind, const Factory& factory) {
    const std::set<Id> placed = findPlaced<Id>(kind, factory);
    for (const std::string& name : markerKinds().at(kind)) {
        if (name == "obstacleplaceholder") continue;  // The placer knows it, not the factory.
        Id id;
        // A failure leaves this helper but not the test, so the other kinds are still checked. It
        // also keeps an unset id from being looked up.
        ASSERT_TRUE(factory.DrawId(name, id)) << "the game has no " << name;
        EXPECT_TRUE(placed.contains(id)) << "no map of Survival has a " << name;
    }
}

}  // namespace

TEST(MarkerKindsTest, TheGameKnowsThemAndSurvivalPlacesThem) {
    expectKnownAndPlaced<TrapType>("trap", *TrapFactory::GetInstance());
    expectKnownAndPlaced<ObstacleType>("obstacle", *ObstacleFactory::GetInstance());
    expectKnownAndPlaced<DecorationType>("decor", *DecorationFactory::GetInstance());
}
