/*
 * Checks particle systems against small property lists written for each test: where particles stay
 * when nodes move, when emission runs, how a batch copes with too many particles and what damaged
 * files yield. The fixture writes a picture and two systems to disk first, because create() finds
 * them by file name. Tests then advance a system through whole frames or by calling update()
 * directly, and judge it by particle counts and by pixels of the drawn frame.
 */
#include "Engine/Scene/ParticleSystem.h"
#include "Tests/Support/Screen.h"

using namespace engine;

namespace {

class ParticleTest : public Screen {
protected:
    void SetUp() override {
        Screen::SetUp();
        writeImage("dot.png", 8, 8, Red);
        // One square of 10 points that never moves.
        writeSystem(
            "still",
            "<key>maxParticles</key><integer>1</integer><key>particleLifespan</key><real>1000</real>"
            "<key>startParticleSize</key><real>10</real><key>textureFileName</key><string>dot.png</string>");
        writeSystem("many",
                    "<key>maxParticles</key><integer>600</integer><key>particleLifespan</key><real>10</real>"
                    "<key>startParticleSize</key><real>10</real><key>speed</key><real>10</real>"
                    "<key>textureFileName</key><string>dot.png</string>");
    }
    // Wraps the keys in a complete property list and adds the suffix, so "still" here is
    // "still.plist" for create().
    void writeSystem(const std::string& name, const std::string& content) {
        write(name + ".plist", "<plist version=\"1.0\"><dict>" + content + "</dict></plist>");
    }
};

}  // namespace

TEST_F(ParticleTest, ParticlesFollowWhatTheirPositionTypeSays) {
    using Type = ParticleSystem::PositionType;
    const struct {
        Type type;
        // The particle appears at x = 50, then the system moves by 20 and the parent by 40. Free
        // ignores both, Relative takes only the parent's 40 and ends at 90, Grouped takes both and
        // ends at 110.
        int afterSystemMoved, afterParentMoved;
    } cases[] = {{Type::Free, 50, 50}, {Type::Relative, 50, 90}, {Type::Grouped, 70, 110}};
    for (const auto& c : cases) {
        Node* parent = Node::create();
        m_scene->addChild(parent);
        QuadParticleSystem* system = QuadParticleSystem::create("still.plist");
        system->setPositionType(c.type);
        system->setPosition(50, 50);
        parent->addChild(system);
        system->update(999);
        // The two steps make 1001 seconds, just past the lifespan of 1000, and exactly one
        // particle has to exist afterwards.
        system->update(2);
        ASSERT_EQ(system->getParticleCount(), 1);
        frame();
        EXPECT_EQ(at(50, 50), Red);
        system->setPosition(70, 50);
        frame();
        for (const int x : {50, 70}) EXPECT_EQ(at(x, 50), x == c.afterSystemMoved ? Red : Black) << x;
        parent->setPosition(40, 0);
        frame();
        // The square is 10 points wide and the probes are 20 apart, so it can colour only one of
        // them.
        for (const int x : {50, 70, 90, 110})
            EXPECT_EQ(at(x, 50), x == c.afterParentMoved ? Red : Black) << x;
        parent->removeFromParent();
    }
}

TEST_F(ParticleTest, AHiddenSystemEmitsAlsoAfterARemovalWithCleanup) {
    // Held by reference because the removal below gives up the parent's hold on it.
    RefPtr<ParticleSystem> system = ParticleSystem::create("many.plist");
    system->setVisible(false);
    m_scene->addChild(system);
    frame(10);
    const int count = system->getParticleCount();
    EXPECT_GT(count, 0);
    system->removeFromParent(true);
    frame(10);
    // Off the scene the count stands still: nothing is emitted, and the particles already there
    // are kept.
    EXPECT_EQ(system->getParticleCount(), count);
    m_scene->addChild(system);
    frame(10);
    EXPECT_GT(system->getParticleCount(), count);
    system->stopSystem();
    frame(3);
    const int last = system->getParticleCount();
    frame(10);
    EXPECT_EQ(system->getParticleCount(), last);
    system->resetSystem();
    EXPECT_EQ(system->getParticleCount(), 0);
    frame(10);
    EXPECT_GT(system->getParticleCount(), 0);
}

TEST_F(ParticleTest, ABatchTakesMoreThanItsCapacity) {
    ParticleBatch* batch = ParticleBatch::create("dot.png", 500);
    QuadParticleSystem* system = QuadParticleSystem::create("many.plist");
    system->setPosition(100, 50);
    batch->addChild(system);
    m_scene->addChild(batch);
    // 100 steps of 0.099 make 9.9 seconds, just under the lifespan of 10, so no particle has
    // expired and the count can pass the batch's 500.
    for (int i = 0; i < 100; ++i) system->update(0.099f);
    ASSERT_GT(system->getParticleCount(), 501);
    frame();
    EXPECT_NE(at(100, 50), Black);
    EXPECT_EQ(m_director.getRenderer().getDrawnBatches(), 1);
}

TEST_F(ParticleTest, DamagedFilesGiveNoSystemOrAHarmlessOne) {
    write("broken.plist", "<plist><dict>");
    writeSystem("none", "<key>maxParticles</key><integer>-4</integer>");
    for (const std::string name : {"broken.plist", "none.plist", "missing.plist"}) {
        EXPECT_EQ(QuadParticleSystem::create(name), nullptr);
        EXPECT_EQ(ParticleSystem::create(name), nullptr);
        EXPECT_EQ(countLog(name), 1) << name;
    }
    // Each value is out of range or of the wrong type, yet a system must come out and get through
    // 20 frames.
    writeSystem(
        "wild",
        "<key>maxParticles</key><integer>2000000000</integer><key>particleLifespan</key><real>-1</real>"
        "<key>positionType</key><integer>99</integer><key>speed</key><real>nan</real>"
        "<key>startParticleSize</key><string>big</string><key>textureFileName</key><integer>3</integer>");
    ParticleSystem* system = QuadParticleSystem::create("wild.plist");
    ASSERT_NE(system, nullptr);
    m_scene->addChild(system);
    frame(20);
}
