#include "Game/Core/World/GameWorld.h"

#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_world.h>

#include "Game/Core/World/ContactListener.h"
#include "Game/Core/World/PhxEntity.h"

namespace game {

GameWorld GameWorld::m_game_world;

GameWorld::GameWorld() = default;

GameWorld::~GameWorld() {
    SetWorld(nullptr);
}

void GameWorld::SetWorld(std::unique_ptr<b2World> world) {
    if (m_world) {
        for (b2Body* body = m_world->GetBodyList(); body;) {
            b2Body* next = body->GetNext();
            // Destroys the body and frees its records.
            if (b2Fixture* fixture = body->GetFixtureList())
                if (PhxFixtureData* data = PhxFixtureData::Get(fixture)) data->entity->DestroyPhysics();
            body = next;
        }
    }
    m_world = std::move(world);
    if (m_world) m_world->SetContactListener(&ContactListener::m_listener);
}

void GameWorld::Step(float seconds, int velocityIterations, int positionIterations) {
    if (!m_world) return;
    m_world->Step(seconds, velocityIterations, positionIterations);
    // A job runs outside the step, so what it hands to Run is done at once and the list cannot grow.
    for (const std::function<void()>& job : m_jobs) job();
    m_jobs.clear();
}

bool GameWorld::IsStepping() const {
    return m_world && m_world->IsLocked();
}

}  // namespace game
