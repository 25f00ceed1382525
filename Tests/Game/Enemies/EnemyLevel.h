#pragma once

#include <algorithm>

#include "Tests/Support/Interruptions.h"

// A run in which the hero stands on flat ground and waits for enemies from map markers.
class EnemyLevel : public InterruptedLevel {
protected:
    void SetUp() override {
        InterruptedLevel::SetUp();
        StopHero();
        m_fullHealth = game::GameData::GetInstance()->GetHealth();
    }

    // In points from the hero's feet. His area is 16 tiles high and 40 wide, and begins at the hero unless
    // told otherwise. Never a chieftain by chance.
    game::Enemy* PlaceKind(const std::string& alias, const engine::Vec2& place, bool chieftain = false,
                           float areaAhead = 0) {
        using game::GroundObjectType;
        Insert(GroundObjectType::Enemy, areaAhead, Marker("", {{Property::TileSize, "{40,16}"}}));
        Insert(GroundObjectType::Enemy, place.x, Marker(alias, {{Property::Level, chieftain ? "1" : ""}}),
               place.y);
        game::Enemy* enemy = Place<game::Enemy>();
        if (!enemy || chieftain || !enemy->IsChieftain()) return enemy;
        Remove(enemy);
        return PlaceKind(alias, place, chieftain, areaAhead);
    }
    void Remove(game::Enemy* enemy) {
        GetLevel()->RemoveObjectFromScene(enemy);
        frame();
    }

    // As waitFor and frame, but the hero stays where he is and his wounds heal.
    bool Endure(const std::function<bool()>& condition) {
        return waitFor([&condition] {
            game::GameData::GetInstance()->ResetHealth();
            if (GetHero()->GetStateId() == game::CharacterStateId::Move) StopHero();
            return condition();
        });
    }
    void Endure(int frames) {
        Endure([&frames] { return frames-- <= 0; });
    }

    // A blow of the hero's at the body, with about so much damage. It may throw him down for some seconds.
    static void Strike(game::Enemy* enemy, int damage, float ragdollTime = 0) {
        auto blow = std::make_shared<game::AttackData>();
        blow->target = enemy;
        blow->attacker = GetHero();
        blow->ragdollTime = ragdollTime;
        blow->zone = std::make_shared<game::Zone>();
        blow->zone->name = game::ZoneName::Middle;
        blow->zone->damageFactor = float(damage) / float(GetHero()->GetDamage());
        enemy->OnHit(GetHero(), blow);
    }

    bool IsHeroHurt() const { return game::GameData::GetInstance()->GetHealth() < m_fullHealth; }
    static engine::Vec2 GetLead(const game::Enemy* enemy) {
        return enemy->getPosition() - GetHero()->getPosition();
    }
    // How many copies of a looped effect play.
    static long CountLoops(const std::string& name) {
        return std::ranges::count_if(
            engine::Audio::getInstance().getLoopingEffects(),
            [&name](const std::string& file) { return file.ends_with(name + ".mp3"); });
    }

private:
    int m_fullHealth = 0;
};
