// One step of a world with 200 boxes at rest, kept awake like characters, and 50 that fall again and again:
// bare Box2D beside the game's entities with their listeners and contact actions.

#include <box2d/box2d.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Core/World/IContactListener.h"

using namespace game;

namespace {

// Two measurements step the same scene: MeasureBare in a plain b2World, MeasureEntities in the
// global GameWorld with a PhxEntity around each body. Both build it from DescribeGround and
// DescribeBox and hand the bodies in index order to Measure, which relies on 0 to 199 resting and
// 200 to 249 falling. main alternates the two and prints the lowest time of each, with the
// difference in percent.
constexpr int Resting = 200;
constexpr int Falling = 50;
// One simulated second. A free fall from 12 at 60 units per s² takes about 0.63 s, so a box lands
// before the next reset.
constexpr int StepsPerFall = 60;
constexpr int Falls = 20;
constexpr int Rounds = 15;

struct Counter : IContactListener {
    void PreSolve(PhxEntity*, b2Contact*) override { ++calls; }
    void OnAction(PhxEntity*, b2Contact*) override { ++calls; }
    bool IsWorldObject() const override { return true; }
    long calls = 0;
};

// Box 1 rests at (1.5, 0.5), box 201 starts at (6.7, 12). The 0.7 drops a falling box between two
// resting ones.
b2Vec2 GetStart(int i) {
    return i < Resting ? b2Vec2(float(i) * 1.5f, 0.5f) : b2Vec2(float(i - Resting) * 6 + 0.7f, 12);
}

std::unique_ptr<BodyDesc> DescribeGround() {
    auto desc = std::make_unique<PhxEnvironment>();
    desc->AddRect(1000, 1, {0, -1}, 0);
    return desc;
}

std::unique_ptr<BodyDesc> DescribeBox(int i) {
    auto desc = std::make_unique<BodyDesc>();
    desc->m_bodyDef.type = b2_dynamicBody;
    // Otherwise Box2D would put a resting box to sleep and skip it, and the step would look too
    // cheap.
    desc->m_bodyDef.allowSleep = false;
    desc->m_bodyDef.position = GetStart(i);
    desc->AddRect(0.5f, 0.5f, {0, 0}, 0);
    desc->CurrentFixture().density = 1;
    return desc;
}

// Box2D copies the definitions, so desc may be a temporary that dies after the call.
b2Body* CreateBare(b2World& world, const BodyDesc& desc) {
    b2Body* body = world.CreateBody(&desc.m_bodyDef);
    for (const b2FixtureDef& fixture : desc.m_fixtureDefs) body->CreateFixture(&fixture);
    return body;
}

// Milliseconds a step.
template <class Step>
double Measure(const std::vector<b2Body*>& bodies, Step step) {
    const auto start = std::chrono::steady_clock::now();
    for (int fall = 0; fall < Falls; ++fall) {
        for (int i = Resting; i < Resting + Falling; ++i) {
            // SetTransform leaves the velocities alone; without clearing them a box would begin
            // with the speed of its last fall.
            bodies[i]->SetTransform(GetStart(i), 0);
            bodies[i]->SetLinearVelocity({0, 0});
            bodies[i]->SetAngularVelocity(0);
        }
        for (int i = 0; i < StepsPerFall; ++i) step();
    }
    const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
    return time.count() / (Falls * StepsPerFall);
}

double MeasureBare() {
    b2World world({0, -60});
    CreateBare(world, *DescribeGround());
    std::vector<b2Body*> bodies;
    for (int i = 0; i < Resting + Falling; ++i) bodies.push_back(CreateBare(world, *DescribeBox(i)));
    return Measure(bodies, [&] { world.Step(1 / 60.0f, 8, 8); });
}

double MeasureEntities() {
    // The world must be in place before SetBody. Locals die in reverse order, so boxes and ground
    // go before the listener they were given.
    GameWorld::m_game_world.SetWorld(std::make_unique<b2World>(b2Vec2(0, -60)));
    Counter listener;
    PhxEntity ground(PhxEntityType::Collision, &listener);
    ground.SetBody(DescribeGround());
    std::vector<std::unique_ptr<PhxEntity>> boxes;
    std::vector<b2Body*> bodies;
    for (int i = 0; i < Resting + Falling; ++i) {
        boxes.push_back(std::make_unique<PhxEntity>(PhxEntityType::Enemy, &listener));
        boxes.back()->SetBody(DescribeBox(i));
        boxes.back()->AddContactAction(PhxEntityType::Collision,
                                       [&](b2Contact*, PhxEntity*, PhxEntity*) { ++listener.calls; });
        bodies.push_back(boxes.back()->GetBody());
    }
    const double time = Measure(bodies, [] { GameWorld::m_game_world.Step(1 / 60.0f, 8, 8); });
    if (listener.calls == 0) std::puts("No contact was reported");
    return time;
}

}  // namespace

int main() {
    // The best round of each: what else the machine does only adds time.
    double bare = 1e9, entities = 1e9;
    for (int i = 0; i < Rounds; ++i) {
        bare = std::min(bare, MeasureBare());
        entities = std::min(entities, MeasureEntities());
    }
    GameWorld::m_game_world.SetWorld(nullptr);
    std::printf("box2d    ms/step %.4f\n", bare);
    std::printf("entities ms/step %.4f  (%+.1f %%)\n", entities, (entities / bare - 1) * 100);
}
