/*
 * Walking enemies are watched frame by frame to see whether the animation of their feet keeps up
 * with the ground they cover. From the figure's parts come the places of the soles in the level,
 * and the lowest one is taken as the foot that stands.
 */
#include <cmath>

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Tests/Game/Enemies/EnemyLevel.h"

using namespace game;

namespace {

// In points of the level.
using Corners = std::vector<engine::Vec2>;

// The lower corners of both feet.
Corners GetSoles(const Enemy* enemy) {
    Corners soles;
    for (const auto& [name, part] : enemy->m_figure->GetParts()) {
        if (!name.ends_with("_foot") && !name.ends_with("_foot_back")) continue;
        // The corners come in the same order in each frame, so an index means the same corner in
        // two successive lists. The scale in x mirrors them for an enemy who is turned round.
        for (const float x : {0.0f, part->getContentSize().width}) {
            const engine::Vec2 corner = part->getNodeToParentTransform().apply(engine::Vec2(x, 0));
            soles.push_back(enemy->getPosition() + engine::Vec2(enemy->getScaleX() * corner.x, corner.y));
        }
    }
    return soles;
}

}  // namespace

// The pace of each walk is made for the speed that the physics leaves him.
TEST_F(EnemyLevel, TheFootOnTheGroundDoesNotSlideBackwards) {
    for (const char* alias : {"orc", "ogre", "zombie", "yeti", "darkknight"}) {
        Enemy* enemy = PlaceKind(alias, {330, 0});
        ASSERT_TRUE(enemy);
        int frames = 0;
        // As x starts at 0, the first step is far too large, but nothing is summed before the 26th
        // frame of walking. By then before is filled as well.
        float x = 0, way = 0, slide = 0;
        Corners before;
        ASSERT_TRUE(Endure([&] {
            const Corners soles = GetSoles(enemy);
            const float step = enemy->getPositionX() - x;
            frames = enemy->GetStateId() == CharacterStateId::Move ? frames + 1 : 0;
            if (frames > 25) {  // The blend is over.
                const auto lowest = std::ranges::min_element(soles, {}, &engine::Vec2::y) - soles.begin();
                way += std::abs(step);
                // Backwards counts as positive. If he walks left and the sole goes from 100 to
                // 101, that is (100 - 101) * -1 = 1. Forward movement is subtracted. After 80
                // points of way, about 20 of slide are allowed.
                slide += (before[lowest].x - soles[lowest].x) * (step < 0 ? -1.0f : 1.0f);
            }
            x += step;
            before = soles;
            return way > 80;
        })) << alias;
        EXPECT_LT(slide, 0.25f * way) << alias;
        Remove(enemy);
    }
}
