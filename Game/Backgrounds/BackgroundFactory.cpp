/*
 * Maps a background type to the class that implements it and returns a new instance, which stays
 * empty until LoadBackground is called.
 */
#include "Game/Backgrounds/BackgroundFactory.h"

#include "Game/Backgrounds/CaveBackground.h"
#include "Game/Backgrounds/CityBackground.h"
#include "Game/Backgrounds/ForestBackground.h"
#include "Game/Backgrounds/SwampBackground.h"

namespace game {

BackgroundLayer* BackgroundFactory::create(BackgroundType type) {
    switch (type) {
        case BackgroundType::Forest:
            return engine::make<ForestBackground>();
        case BackgroundType::City:
            return engine::make<CityBackground>();
        case BackgroundType::Cave:
            return engine::make<CaveBackground>();
        case BackgroundType::Swamp:
            return engine::make<SwampBackground>();
    }
    // Reached when an integer cast to the enum matches none of its values, such as 4.
    return nullptr;
}

}  // namespace game
