/*
 * Checks the layer between game entities and Box2D: contact callbacks, changes asked for during a
 * step, lifetimes and the building of fixtures. Each test describes bodies with BodyDesc, hands
 * them to PhxEntity objects and steps the shared world of the fixture. Listeners and actions write
 * into one log, so its text shows both who was called and in which order. Changes made inside an
 * action are held back until the step is over, and several tests look at what the entities report
 * before and after that point.
 */
#include <box2d/box2d.h>
#include <gtest/gtest.h>

#include <string>

#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Core/World/IContactListener.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Terrain/Shapes/XmlElement.h"

namespace game {

namespace {

struct Listener : IContactListener {
    Listener(const char* name, std::string& log, bool worldObject = true)
        : name(name), log(log), worldObject(worldObject) {}
    // Counted and kept out of the log, because it recurs while bodies touch and would make the
    // text depend on the number of steps.
    void PreSolve(PhxEntity*, b2Contact*) override { ++preSolves; }
    void OnAction(PhxEntity*, b2Contact*) override { log += name + std::string(" hears; "); }
    bool IsWorldObject() const override { return worldObject; }

    const char* name;
    std::string& log;
    bool worldObject;
    int preSolves = 0;
};

class Physics : public testing::Test {
protected:
    // Each test gets a fresh world. Entities are locals of the test body, so they are gone before
    // TearDown drops the world.
    void SetUp() override { GameWorld::m_game_world.SetWorld(std::make_unique<b2World>(b2Vec2(0, -60))); }
    void TearDown() override { GameWorld::m_game_world.SetWorld(nullptr); }

    static void Step(int count = 1) {
        while (count--) GameWorld::m_game_world.Step(1 / 60.0f, 8, 8);
    }

    // A box of one unit at a place.
    static std::unique_ptr<BodyDesc> Box(float x, float y, b2BodyType type = b2_dynamicBody,
                                         float density = 1) {
        auto desc = std::make_unique<BodyDesc>();
        desc->m_bodyDef.type = type;
        desc->m_bodyDef.position.Set(x, y);
        // The sizes are half extents, so this is a box of 1 by 1.
        desc->AddRect(0.5f, 0.5f, {0, 0}, 0);
        desc->CurrentFixture().density = density;
        return desc;
    }

    static std::unique_ptr<BodyDesc> Ground() {
        auto desc = std::make_unique<PhxEnvironment>();
        // The top edge lies at y = 0, so a box resting on it has its middle at 0.5.
        desc->AddPolygon({{-10, 0}, {-10, -1}, {10, -1}, {10, 0}});
        return desc;
    }

    PhxEntity::Action Note(const char* text) {
        // The action holds the fixture by pointer and the text unowned, so callers pass literals.
        return [this, text](b2Contact*, PhxEntity*, PhxEntity*) { m_log += text + std::string("; "); };
    }

    std::string m_log;
};

}  // namespace

TEST_F(Physics, ListenersHearOfAContactBeforeAnyActionRuns) {
    Listener groundListener("ground", m_log), boxListener("box", m_log);
    PhxEntity ground(PhxEntityType::Collision, &groundListener), box(PhxEntityType::Hero, &boxListener);
    ground.SetBody(Ground());
    box.SetBody(Box(0, 1));
    ground.AddContactAction(PhxEntityType::Hero, Note("ground acts"));
    // An action can wait for one particular entity or for a whole type. The ground matches both
    // this one and the next, and both run.
    box.AddContactAction(&ground, Note("box acts"));
    box.AddContactAction(PhxEntityType::Collision, Note("box acts again"));
    box.AddContactAction(PhxEntityType::Enemy, Note("never"));
    box.AddContactAction(&box, Note("never"));

    // The box has 0.5 to fall. At a gravity of 60 that takes about 0.13 seconds, or 8 steps, and
    // the rest lets it settle.
    Step(60);

    // Both listeners come first, then the actions of the ground, then those of the box in the
    // order they were added. Each appears once, since resting contact is not a new contact.
    EXPECT_EQ(m_log, "ground hears; box hears; ground acts; box acts; box acts again; ");
    EXPECT_GT(boxListener.preSolves, 0);
    EXPECT_NEAR(box.GetBody()->GetPosition().y, 0.5f, 0.05f);
}

TEST_F(Physics, OnlyWorldObjectsAreToldOfContacts) {
    // With false the listener is passed over for both callbacks, while actions run regardless. The
    // box shows that an entity may have no listener at all.
    Listener listener("trigger", m_log, false);
    PhxEntity ground(PhxEntityType::Collision, &listener), box(PhxEntityType::Hero, nullptr);
    ground.SetBody(Ground());
    box.SetBody(Box(0, 1));
    box.AddContactAction(PhxEntityType::Collision, Note("box acts"));
    Step(30);
    EXPECT_EQ(m_log, "box acts; ");
    EXPECT_EQ(listener.preSolves, 0);
}

TEST_F(Physics, BodiesChangeRightAfterTheStepThatAskedForIt) {
    PhxEntity ground(PhxEntityType::Collision, nullptr), box(PhxEntityType::Hero, nullptr),
        off(PhxEntityType::Enemy, nullptr), moved(PhxEntityType::Enemy, nullptr),
        made(PhxEntityType::Enemy, nullptr), given(PhxEntityType::Enemy, nullptr);
    ground.SetBody(Ground());
    box.SetBody(Box(0, 0.6f));
    off.SetBody(Box(5, 5));
    moved.SetBody(Box(-5, 5));
    // This runs inside the world's step, where Box2D is locked and can neither create nor destroy
    // bodies. The entities therefore take note of each request and carry it out after the step.
    box.AddContactAction(&ground, [&](b2Contact*, PhxEntity*, PhxEntity*) {
        off.SetEnabled(false);
        moved.SetTransform({-8, 8}, 1);
        made.SetBody(Box(8, 8, b2_staticBody));
        // The body does not exist yet, so the new place has to be remembered and must win over the
        // (8, 8) of its description.
        made.SetTransform({9, 9}, 0);
        given.SetBody(Box(0, 8));
        // Cancels the body asked for one line above, which then must not appear after the step.
        given.DestroyPhysics();
        box.DestroyPhysics();
        // The entity gives up its body at once, even though the world can't remove it until the
        // step ends.
        EXPECT_EQ(box.GetBody(), nullptr);
        EXPECT_EQ(made.GetBody(), nullptr);
        m_log += "acted; ";
    });

    Step(10);

    EXPECT_EQ(m_log, "acted; ");
    EXPECT_FALSE(off.GetBody()->IsEnabled());
    EXPECT_LT(moved.GetBody()->GetPosition().x, -7.9f);
    EXPECT_EQ(made.GetBody()->GetPosition(), b2Vec2(9, 9));
    EXPECT_EQ(given.GetBody(), nullptr);
    // Left are the ground, off, moved and made; the bodies of box and given are gone.
    EXPECT_EQ(GameWorld::m_game_world->GetBodyCount(), 4);
}

TEST_F(Physics, AnEntityMayDieBeforeItsBodyIsMade) {
    PhxEntity ground(PhxEntityType::Collision, nullptr), box(PhxEntityType::Hero, nullptr);
    ground.SetBody(Ground());
    box.SetBody(Box(0, 0.6f));
    box.AddContactAction(&ground, [](b2Contact*, PhxEntity*, PhxEntity*) {
        // This entity dies at the end of the action, before the step is over, so its waiting
        // request has to go with it. Otherwise a body would be made for a dead owner and the count
        // below would be 3.
        PhxEntity shortLived(PhxEntityType::Enemy, nullptr);
        shortLived.SetBody(Box(0, 5));
    });
    Step(10);
    EXPECT_EQ(GameWorld::m_game_world->GetBodyCount(), 2);
}

TEST_F(Physics, TouchingBodiesCanBeDestroyedInAnyOrder) {
    PhxEntity ground(PhxEntityType::Collision, nullptr);
    ground.SetBody(Ground());
    auto box = std::make_unique<PhxEntity>(PhxEntityType::Hero, nullptr);
    // At 0.5 the box touches the ground from the start, so the contact exists when the bodies go:
    // the ground's by an explicit call, the other with its entity.
    box->SetBody(Box(0, 0.5f));
    Step(10);
    ground.DestroyPhysics();
    box.reset();
    EXPECT_EQ(GameWorld::m_game_world->GetBodyCount(), 0);
}

TEST_F(Physics, EntitiesOutliveTheirWorld) {
    PhxEntity box(PhxEntityType::Hero, nullptr), next(PhxEntityType::Hero, nullptr);
    box.SetBody(Box(0, 0));
    // The world takes its bodies with it, so the entity must answer null and not keep a dangling
    // pointer. Both entities are later destroyed with no world present.
    GameWorld::m_game_world.SetWorld(nullptr);
    EXPECT_EQ(box.GetBody(), nullptr);
    next.SetBody(Box(0, 0));
    EXPECT_EQ(next.GetBody(), nullptr);
}

TEST_F(Physics, ADisabledEntityGetsADisabledBody) {
    PhxEntity box(PhxEntityType::Hero, nullptr);
    // There is no body yet, so the flag is kept and applied when one is made.
    box.SetEnabled(false);
    box.SetBody(Box(0, 5));
    EXPECT_FALSE(box.GetBody()->IsEnabled());
    Step(10);
    // Box2D does not move a disabled body, so the height is compared exactly.
    EXPECT_EQ(box.GetBody()->GetPosition().y, 5);
    box.SetEnabled(true);
    Step(10);
    EXPECT_LT(box.GetBody()->GetPosition().y, 5);
}

TEST_F(Physics, BodiesWithoutDensityFallAndTakeImpulses) {
    PhxEntity box(PhxEntityType::Hero, nullptr);
    // Zero density would mean zero mass, but the body still weighs 1. The impulse of 6 thus gives
    // a speed of 6, or 0.1 units in one step.
    box.SetBody(Box(0, 5, b2_dynamicBody, 0));
    EXPECT_EQ(box.GetBody()->GetMass(), 1);
    box.GetBody()->ApplyLinearImpulseToCenter({6, 0}, true);
    Step();
    EXPECT_GT(box.GetBody()->GetPosition().x, 0);
    EXPECT_LT(box.GetBody()->GetPosition().y, 5);
}

TEST_F(Physics, ShapesThatSpanNothingAreLeftOut) {
    // Five shapes are asked for and two reach the body. Two points, or four on one line, enclose
    // no area, while the last triangle with its legs of 1 does.
    auto desc = std::make_unique<BodyDesc>();
    desc->m_bodyDef.type = b2_dynamicBody;
    desc->AddPolygon({{0, 0}, {1, 1}});
    desc->AddPolygon({{0, 0}, {1, 1}, {2, 2}, {3, 3}});
    desc->AddPolygon({{0, 0}, {0.001f, 0}, {0, 0.001f}});
    desc->CurrentFixture().density = 1;
    desc->AddRect(0, 0, {0, 0}, 0);
    desc->CurrentFixture().density = 1;
    desc->AddPolygon({{0, 0}, {1, 0}, {0, 1}});
    PhxEntity entity(PhxEntityType::Hero, nullptr);
    entity.SetBody(std::move(desc));
    int fixtures = 0;
    for (auto* fixture = entity.GetBody()->GetFixtureList(); fixture; fixture = fixture->GetNext())
        ++fixtures;
    EXPECT_EQ(fixtures, 2);
}

TEST_F(Physics, DrawnShapesArePlacedAboutTheirOrigin) {
    // The y axis is turned over within a height of 100, and the reference becomes the origin.
    // Measured from (9, 90), the triangle has its corners at (1, 0), (3, 0) and (3, 2), so (2.5,
    // 0.2) is inside and (0.5, 0.2) is left of it. The single point makes no fixture.
    const PolygonElement triangle("M 10,90 L 12,90 12,88", 100), point("M 1,1", 100),
        reference("M 9,90", 100);
    auto desc = std::make_unique<BodyDesc>();
    desc->AddPolygon(&point, &reference);
    desc->AddPolygon(&triangle, &reference);
    PhxEntity entity(PhxEntityType::Trigger, nullptr);
    entity.SetBody(std::move(desc));
    const b2Fixture* fixture = entity.GetBody()->GetFixtureList();
    EXPECT_EQ(fixture->GetNext(), nullptr);
    EXPECT_TRUE(fixture->TestPoint({2.5f, 0.2f}));
    EXPECT_FALSE(fixture->TestPoint({0.5f, 0.2f}));
}

TEST_F(Physics, FixtureDataGoesToItsFixture) {
    struct Mark : IFixtureUserData {};
    auto desc = Box(0, 0);
    desc->AddCircle(1, {0, 0});
    auto mark = std::make_unique<Mark>();
    // The plain pointer is taken before ownership moves on, for the comparison below.
    const IFixtureUserData* expected = mark.get();
    // The key is the position of the fixture in the description: the box is 0 and the circle 1.
    // Nothing has number 7, so that entry reaches neither fixture.
    desc->m_fixtureData[1] = std::move(mark);
    desc->m_fixtureData[7] = std::make_unique<Mark>();
    PhxEntity entity(PhxEntityType::Hero, nullptr);
    entity.SetBody(std::move(desc));
    const b2Fixture* circle = entity.GetBody()->GetFixtureList();  // the newest is the first
    EXPECT_EQ(PhxFixtureData::Get(circle)->data.get(), expected);
    EXPECT_EQ(PhxFixtureData::Get(circle)->entity, &entity);
    EXPECT_EQ(PhxFixtureData::Get(circle->GetNext())->data, nullptr);
}

TEST_F(Physics, BeveledCorners) {
    using Bevels = std::vector<std::pair<int, float>>;
    // Each pair is a corner and its cut, and a cut puts two points in place of one: four cuts give
    // 8, the most a Box2D polygon holds by default. In the last case the later 0.2 counts for
    // corner 1, so (-1, 1) becomes (-1, 1.1) and (-0.8, 1), while a cut of 0 leaves corner 2
    // whole, which gives 5.
    const struct {
        Bevels bevels;
        int count;
        std::vector<b2Vec2> points;  // some that must be there
    } cases[] = {
        {{}, 4, {{-1, 3}, {-1, 1}, {3, 1}, {3, 3}}},
        {{{0, 0.5f}, {1, 0.5f}, {2, 0.5f}, {3, 0.5f}}, 8, {{-0.5f, 3}, {-1, 1.25f}, {2.5f, 1}, {3, 2.5f}}},
        {{{1, 0.5f}, {1, 0.2f}, {2, 0}}, 5, {{-1, 1.1f}, {-0.8f, 1}, {3, 1}}},
    };
    for (const auto& c : cases) {
        BodyDesc desc;
        desc.AddBeveledRect(2, 1, c.bevels, {1, 2});
        const auto* shape = static_cast<const b2PolygonShape*>(desc.CurrentFixture().shape);
        EXPECT_EQ(shape->m_count, c.count);
        // Box2D may reorder the vertices when it builds the hull, so each point is searched for
        // among all of them, within a distance of 0.0001.
        for (const b2Vec2& point : c.points) {
            bool found = false;
            for (int i = 0; i < shape->m_count; ++i)
                found |= b2DistanceSquared(shape->m_vertices[i], point) < 1e-8f;
            EXPECT_TRUE(found) << point.x << ", " << point.y;
        }
    }
}

}  // namespace game
