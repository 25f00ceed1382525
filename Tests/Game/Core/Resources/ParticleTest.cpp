/*
 * Runs small particle systems without a window and looks at the scene nodes they produce. The
 * first tests use systems that show their particles as child sprites, the later ones the pool and
 * the batch node that gather ordinary systems. Descriptions are written to a temporary folder,
 * while the frame they name comes from the frame cache. Updates are called by hand, so the time
 * that passes is exact.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "Engine/Files/Files.h"
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/ParticlePool.h"
#include "Game/Core/Resources/ParticleSystemSprite.h"
#include "Game/Core/Resources/TavrelParticleBatchNode.h"

namespace game {

using engine::Node;
using engine::ParticleSystem;
using engine::Vec2;

namespace {

// Three particles of 10 points that live for a second and do not move.
class Particles : public testing::Test {
protected:
    void SetUp() override {
        m_folder = std::filesystem::temp_directory_path() / ("particles" + std::to_string(getpid()));
        std::filesystem::create_directories(m_folder);
        engine::Files::getInstance().setAssetRoot(m_folder);
        engine::Files::getInstance().setSearchPaths({""});
        // The two descriptions differ only in the texture they name. Just fly.png gets a frame in
        // the cache below, so missing.png stands for a picture that cannot be found.
        for (const char* frame : {"fly.png", "missing.png"})
            std::ofstream(m_folder / (std::string(frame) + ".plist"))
                << "<plist version=\"1.0\"><dict><key>maxParticles</key><integer>3</integer>"
                   "<key>particleLifespan</key><real>1</real><key>startParticleSize</key><real>10</real>"
                   "<key>startColorAlpha</key><real>255</real><key>textureFileName</key><string>"
                << frame << "</string></dict></plist>";
        const uint8_t white[4 * 4] = {255, 255, 255, 255};
        m_texture = engine::Texture::create(white, 2, 2);
        engine::FrameCache::getInstance().addFrame(engine::SpriteFrame::create(m_texture, {0, 0, 2, 2}),
                                                   "fly.png");
        m_parent = Node::create();
    }
    // The pool and the parent let go of their systems first. Draining the deferred releases then
    // destroys what is left before the next test begins.
    void TearDown() override {
        ParticlePool::GetInstance()->Reset();
        m_parent = nullptr;
        engine::FrameCache::getInstance().removeAll();
        engine::drainDeferredReleases();
        std::filesystem::remove_all(m_folder);
    }

    // The parent keeps the system, so the pointer is good as long as m_parent has it as a child.
    // The 4 is the z order that the sprites take over.
    ParticleSystemSprite* Create(const char* frame, ParticleSystem::PositionType type) {
        ParticleSystemSprite* system = ParticleSystemSprite::create(std::string(frame) + ".plist", 4);
        system->setPositionType(type);
        m_parent->addChild(system);
        return system;
    }

    std::filesystem::path m_folder;
    engine::RefPtr<engine::Texture> m_texture;
    engine::RefPtr<Node> m_parent;
};

}  // namespace

TEST_F(Particles, EachLiveOneIsASprite) {
    ParticleSystemSprite* system = Create("fly.png", ParticleSystem::PositionType::Grouped);
    // Half a second brings out one of the three particles and is within its life of one second.
    system->update(0.5f);
    ASSERT_EQ(system->getChildren().size(), 1u);
    const Node* sprite = system->getChildren()[0];
    EXPECT_TRUE(sprite->isVisible());
    EXPECT_EQ(sprite->getOpacity(), 255);
    EXPECT_EQ(sprite->getLocalZOrder(), 4);
    // The sprite is scaled until it is as wide as the particle, whatever the size of its frame: a
    // frame 2 wide needs a scale of 5 to reach 10.
    EXPECT_FLOAT_EQ(sprite->getScale() * sprite->getContentSize().width, 10);

    system->stopSystem();
    // Two seconds outlast the particle. Its sprite stays as a hidden child instead of being
    // removed.
    system->update(2);
    EXPECT_EQ(system->getChildren().size(), 1u);
    EXPECT_FALSE(sprite->isVisible());
}

TEST_F(Particles, StayBehindAsTheirPositionTypeSays) {
    using Type = ParticleSystem::PositionType;
    // The parent moves by 100 to the right and the system by 7 up. A free particle stays where it
    // was in the world and ends at (-100, -7) inside the system. A relative one goes along with
    // the parent but not with the system, which leaves (0, -7). A grouped one goes along with
    // both.
    const struct {
        Type type;
        Vec2 place;  // of the particle inside the system after parent and system have moved
    } cases[] = {{Type::Free, {-100, -7}}, {Type::Relative, {0, -7}}, {Type::Grouped, {0, 0}}};
    for (const auto& c : cases) {
        m_parent->setPosition(Vec2(50, 0));
        ParticleSystemSprite* system = Create("fly.png", c.type);
        system->update(0.5f);
        m_parent->setPosition(Vec2(150, 0));
        system->setPosition(Vec2(0, 7));
        // No time passes, so nothing ages or is born; the sprites are merely placed again.
        system->update(0);
        EXPECT_EQ(system->getChildren().at(0)->getPosition(), c.place) << int(c.type);
    }
}

TEST_F(Particles, AMissingFrameDrawsNothing) {
    ParticleSystemSprite* system = Create("missing.png", ParticleSystem::PositionType::Free);
    system->update(0.5f);
    // The particles themselves live on without a picture; what is missing is their sprites. A
    // description that does not exist gives no system at all.
    EXPECT_GT(system->getParticleCount(), 0);
    EXPECT_TRUE(system->getChildren().empty());
    EXPECT_EQ(ParticleSystemSprite::create("nothing.plist", 0), nullptr);
}

TEST_F(Particles, SystemsThatLookAlikeShareABatch) {
    ParticlePool* pool = ParticlePool::GetInstance();
    // Returns the node under which the pool has put the system. Equal nodes mean that two systems
    // are drawn together.
    auto add = [&](int z) {
        ParticleSystem* system = ParticleSystem::create("fly.png.plist");
        system->setTexture(m_texture);
        pool->AddParticleSystem(system, z, m_parent);
        return system->getParent();
    };
    Node* first = add(1);
    EXPECT_EQ(first->getLocalZOrder(), 1);
    // Same texture, same parent and same z order share one batch; another z order needs its own.
    EXPECT_EQ(add(1), first);
    EXPECT_NE(add(2), first);
    pool->Reset();
    EXPECT_NE(add(1), first);
}

TEST_F(Particles, ADetachedSystemCanComeBack) {
    const engine::RefPtr<TavrelParticleBatchNode> batch(
        TavrelParticleBatchNode::createWithTexture(m_texture, 10));
    ParticleSystem* system = ParticleSystem::create("fly.png.plist");
    // Enabling a system that the batch has never held must not add it.
    batch->EnableParticle(true, system);
    EXPECT_EQ(system->getParent(), nullptr);
    batch->addChild(system);
    // Disabling takes the system out of the scene but not out of the batch's keeping. The second
    // call must change nothing.
    batch->EnableParticle(false, system);
    batch->EnableParticle(false, system);
    engine::drainDeferredReleases();  // from here on the batch alone keeps it
    EXPECT_EQ(system->getParent(), nullptr);
    batch->EnableParticle(true, system);
    batch->EnableParticle(true, system);
    EXPECT_EQ(system->getParent(), batch);
    // Coming back must not leave an extra reference from the time it was detached, not even after
    // enabling twice. The one that remains is the batch's.
    EXPECT_EQ(system->getReferenceCount(), 1);
}

}  // namespace game
