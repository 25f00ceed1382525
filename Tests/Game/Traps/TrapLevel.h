#pragma once

#include <algorithm>

#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Utils/ValueUtils.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Pickables/Immortality.h"
#include "Game/Traps/Trap.h"
#include "Tests/Support/Interruptions.h"
#include "Tools/Harness/TrapSight.h"

// A run whose hero stands still, and traps around him.
class TrapLevel : public InterruptedLevel {
protected:
    void SetUp() override {
        InterruptedLevel::SetUp();
        StopHero();
        // Crystals and healing would lie in the way of a falling body.
        for (game::GameObject* object : GetLevel()->GetLiveObjects())
            if (dynamic_cast<game::Pickable*>(object)) GetLevel()->RemoveObjectFromScene(object);
        frame();
    }

    // So many points before the hero and above the ground; 6 tiles wide.
    static game::Trap* PlaceTrap(const std::string& kind, const std::string& props, float ahead,
                                 float height = 0, game::GroundObjectProperties more = {}) {
        more.insert({{Property::Props, props}, {Property::TileSize, "{6,1}"}});
        return Place<game::Trap>(game::GroundObjectType::Trap, ahead, Marker(kind, more), height);
    }
    // For a trap with a plate of its own: so far from the hero's feet.
    static game::GroundObjectProperties Plate(float ahead = 0) {
        const std::string point = game::PointUtils::ToString({GetHero()->getPositionX() + ahead, 0});
        return {{Property::TriggerWorldPoint, point}, {Property::TriggerPoint, point}};
    }

    // In game time, which runs a little slower than the frames.
    void Run(float seconds) { frame(int(seconds * 60 / 0.95f)); }
    bool Within(float seconds, const std::function<bool()>& condition) {
        for (int i = 0; i < int(seconds * 60 / 0.95f) && !condition(); ++i) frame();
        return condition();
    }

    void MakeImmortal() {
        game::Immortality::Activate(0.01f);
        ASSERT_TRUE(Within(1, [] { return game::GameData::GetInstance()->IsImmortal(); }));
    }
    static int GetHealth() { return game::GameData::GetInstance()->GetHealth(); }
    static bool IsHeard(const std::string& loop) {
        const std::vector<std::string> loops = engine::Audio::getInstance().getLoopingEffects();
        return std::ranges::any_of(loops,
                                   [&](const std::string& file) { return file.ends_with(loop + ".mp3"); });
    }
    // The middle of the first part that hurts, from the marker.
    static engine::Vec2 GetDanger(const game::Trap* trap) {
        const engine::Rect box = game::GetDangers(*trap).at(0);
        return engine::Vec2(box.getMidX(), box.getMinY() + box.size.height / 2) - trap->getPosition();
    }
    static int CountBodies(const game::Trap* trap) {
        int count = 0;
        for (b2Body* body = game::GameWorld::m_game_world->GetBodyList(); body; body = body->GetNext()) {
            const auto* data =
                body->GetFixtureList() ? game::PhxFixtureData::Get(body->GetFixtureList()) : nullptr;
            count += data && data->entity->GetListener() == trap;
        }
        return count;
    }
    // The visible sprites in the level that show one of the frames; a # in the name stands for 1 to 4.
    static std::vector<engine::Sprite*> FindPictures(const std::string& name,
                                                     engine::Node* parent = nullptr) {
        std::vector<engine::Sprite*> found;
        for (engine::Node* child : (parent ? parent : GetLevel()->GetGameLayer())->getChildren()) {
            if (!child->isVisible()) continue;
            auto* sprite = dynamic_cast<engine::Sprite*>(child);
            if (sprite && sprite->getTexture() && Shows(*sprite, name)) found.push_back(sprite);
            for (engine::Sprite* below : FindPictures(name, child)) found.push_back(below);
        }
        return found;
    }

private:
    static bool Shows(const engine::Sprite& sprite, const std::string& pattern) {
        return std::ranges::any_of(std::string("1234"), [&](char digit) {
            std::string name = pattern;
            std::ranges::replace(name, '#', digit);
            return sprite.getSpriteFrame() == engine::FrameCache::getInstance().get(name);
        });
    }
};
