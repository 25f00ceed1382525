/*
 * Creates obstacles by type or by name through one shared factory, and picks a type for markers
 * that leave it open. The pick collects the types that suit the marker's size, its fixed flag and
 * the environment, then draws one. The caller passes that type on to Create.
 */
#include "Game/Obstacles/ObstacleFactory.h"

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Obstacles/StaticObstacle.h"

namespace game {

ObstacleFactory* ObstacleFactory::GetInstance() {
    // Made at the first call, because kinds register while static objects are being set up, and
    // the order of that across source files is not fixed.
    static ObstacleFactory instance;
    return &instance;
}

Obstacle* ObstacleFactory::Create(ObstacleType type, std::unique_ptr<ObstacleContext> context) const {
    return GenericCreate(type, context);
}

Obstacle* ObstacleFactory::Create(const std::string& names, std::unique_ptr<ObstacleContext> context) const {
    return GenericCreate(names, context);
}

ObstacleType ObstaclePlaceholder::GetObstacleType(const engine::Size& size, bool fixed) {
    const EnvironmentIndex environment = LevelManager::GetInstance()->GetEnvironment();
    const bool isCity = environment == EnvironmentIndex::City, isCave = environment == EnvironmentIndex::Cave;
    const bool isForest = environment == EnvironmentIndex::Forest,
               isSwamp = environment == EnvironmentIndex::Swamp;
    const float width = size.width, height = size.height;

    std::vector<ObstacleType> fitting = StaticObstacle::GetTypeBySize(size);
    const auto offer = [&fitting](ObstacleType type, bool fits) {
        if (fits) fitting.push_back(type);
    };
    // Offered for every size, so the list is never empty when one is drawn.
    offer(ObstacleType::Cage, true);
    if (height == 5) {
        // Stonehenge comes only in multiples of 6, so a fixed marker of 12 passes and one of 13
        // does not. A fixed 12 by 5 in the city leaves Cage, Stonehenge, BrokenHouse and Gallows.
        offer(ObstacleType::Stonehenge, width >= 6 && (!fixed || int(width) % 6 == 0));
        offer(isCave || isSwamp ? ObstacleType::SimpleBrokenHouse : ObstacleType::BrokenHouse, width >= 10);
        offer(ObstacleType::Gallows, width >= 4 && width != 5);
    }
    offer(ObstacleType::BrokenTree, (height == 2 || height == 3) && width >= 6);
    offer(ObstacleType::Bench, isCity && height == 2 && width >= 4);
    offer(ObstacleType::CaveCarriage, isCave && height == 3 && width == 4);
    offer(ObstacleType::Flowerpot, !isForest && !isSwamp && height == 2 && width >= 4 && !fixed);
    offer(ObstacleType::Carriage, height == 3 && width >= 4 && width <= 7);
    return ArrayUtils::GetRandom(fitting);
}

}  // namespace game
