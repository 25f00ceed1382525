#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Game/Core/Utils/GenericFactory.h"
#include "Game/Obstacles/Obstacle.h"

namespace game {

// Every kind of obstacle. Some are offered only in certain environments.
class ObstacleFactory
    : public GenericFactory<ObstacleType, Obstacle, std::unique_ptr<ObstacleContext>, true, false> {
public:
    static ObstacleFactory* GetInstance();

    // Null when there is no kind of that name, or when it can't be built from the context.
    Obstacle* Create(ObstacleType type, std::unique_ptr<ObstacleContext> context) const;
    Obstacle* Create(const std::string& names, std::unique_ptr<ObstacleContext> context) const;
};

// Registers a kind whose `init` takes the given arguments. Always true.
template <typename T, typename... Arguments>
bool RegisterObstacle(ObstacleType type, const std::vector<std::string>& names,
                      std::function<bool()> isAvailable, Arguments... arguments) {
    return ObstacleFactory::GetInstance()->RegisterClass(
        type,
        [type, arguments...](std::unique_ptr<ObstacleContext>& context) -> Obstacle* {
            auto* obstacle = new T(context);
            obstacle->m_type = type;
            if (obstacle->init(arguments...)) {
                obstacle->releaseLater();
                return obstacle;
            }
            obstacle->release();
            return nullptr;
        },
        names, std::move(isAvailable));
}

// For markers that leave the kind open: one that fits their size.
class ObstaclePlaceholder {
public:
    static ObstacleType GetObstacleType(const engine::Size& size, bool fixed);
};

}  // namespace game
