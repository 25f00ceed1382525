/*
 * Checks how the background layer fills its parallax bands with sprites, drops what the camera has
 * passed and lends out particle systems. The fixture is itself the camera container the layer asks
 * for its camera, and puts the layer into the game scene. Tests add a band, move the camera and
 * read the band's own lists of sprites. These bands move at half the camera's speed, so a camera
 * at 200 shifts them by 100.
 */
#include "Engine/Scene/ParticleSystem.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Backgrounds/BackgroundFactory.h"
#include "Game/Backgrounds/BackgroundLayer.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Run/Camera.h"
#include "Tests/Support/GameStage.h"

using engine::Node;
using engine::ParticleSystem;
using engine::Vec2;
using namespace game;

class BackgroundLayerTest : public GameStage, public ICameraContainer {
protected:
    void SetUp() override {
        GameStage::SetUp();
        addFrame("wide.png", 480);
        addFrame("house.png", 100);
        // The unnamed stream closes at the end of the statement, so the file is complete before it
        // is read.
        std::ofstream(m_folder / "smoke.plist") << "<plist><dict><key>maxParticles</key><integer>4</integer>"
                                                   "</dict></plist>";
        // The camera must exist before the layer gets its container, since GetCamera() hands out
        // this member.
        m_camera = Camera::create();
        m_background = engine::make<BackgroundLayer>();
        m_gameScene->addChild(m_background, 0);
        m_background->SetCameraContainer(this);
        m_background->LoadBackground();
    }

    Camera* GetCamera() const override { return m_camera; }

    // The layer takes ownership of the description. The returned pointer is only borrowed, and is
    // fetched before the move because the unique_ptr is empty afterwards.
    const ParallaxDesc* addBand(const std::vector<std::string>& sprites, float gap = 0) {
        auto desc =
            std::make_unique<ParallaxDesc>(1, Vec2(0.5f, 1), 3, ParallaxLayers::Far, sprites, 20, gap);
        const ParallaxDesc* band = desc.get();
        m_background->AddParallax(std::move(desc));
        return band;
    }

    // The camera and the layer are told separately and have to agree; the frame then lets the
    // layer fill and clear its bands.
    void moveCamera(float x) {
        m_camera->setPosition(x, 0);
        m_background->SetCameraPosition({x, 0});
        frame();
    }

    engine::RefPtr<Camera> m_camera;
    BackgroundLayer* m_background = nullptr;
};

TEST_F(BackgroundLayerTest, ABandIsFilledSideBySideAheadOfTheCamera) {
    const ParallaxDesc* band = addBand({"house.png"});
    frame();
    // Houses are 100 wide but stand 98 apart, overlapping by 2. Eight would end at 784 and nine
    // end at 882, past the 800 that the test of missing pictures also asks for.
    ASSERT_EQ(band->m_narrowSprites.size(), 9u);
    for (size_t i = 0; i < 9; ++i)
        EXPECT_EQ(band->m_narrowSprites[i]->getPosition(), Vec2(98.0f * i - 2, 20));
    moveCamera(200);  // The band's window moves by half of it.
    // Ten houses end at 980 in the band, which is 880 once its shift of 100 is taken off.
    EXPECT_EQ(band->m_narrowSprites.back()->getPositionX() + 100, 98.0f * 10 - 100);
}

TEST_F(BackgroundLayerTest, WhatTheCameraHasPassedGoes) {
    const ParallaxDesc* band = addBand({"house.png"});
    frame();
    // The reference keeps the node alive after its removal, so its parent can still be asked for.
    const engine::RefPtr<Node> first(band->m_narrowSprites.front());
    moveCamera(196);  // Its right edge, 98, stands on the left edge of the screen.
    EXPECT_EQ(first->getParent(), m_background);
    // Half of 197 is 98.5, so the house now ends half a point left of the screen.
    moveCamera(197);
    EXPECT_EQ(first->getParent(), nullptr);
    EXPECT_NE(band->m_narrowSprites.front(), first.get());
}

TEST_F(BackgroundLayerTest, AWideSpriteDoesNotHoldBackNarrowOnes) {
    const ParallaxDesc* band = addBand({});
    for (const char* name : {"wide.png", "house.png"}) {
        auto* sprite = engine::Sprite::createWithFrameName(name);
        m_background->addChild(sprite);
        m_background->InsertParallaxSprite(sprite, {0, 0}, band);
    }
    EXPECT_EQ(band->m_wideSprites.size(), 1u);
    EXPECT_EQ(band->m_narrowSprites.size(), 1u);
    // The band moves by 150: the house ended at 100 and goes, the wide sprite reaches to 480 and
    // stays. Separate lists keep one from delaying the other.
    moveCamera(300);
    EXPECT_EQ(band->m_wideSprites.size(), 1u);
    EXPECT_EQ(band->m_narrowSprites.size(), 0u);
}

TEST_F(BackgroundLayerTest, MissingPicturesLeaveHolesAndNothingHangs) {
    const ParallaxDesc* band = addBand({"nowhere.png"});
    frame();
    // The edge moves on even when no sprite can be made; otherwise filling would never reach its
    // goal.
    EXPECT_GE(band->m_fillEdge, 800);
    EXPECT_TRUE(band->m_narrowSprites.empty());
}

TEST_F(BackgroundLayerTest, LessDetailTakesDecorationFromTheNearBandsFirst) {
    struct {
        bool reduced, minimal;
        bool allowed[4];  // Further, far, medium, front.
    } cases[] = {
        {false, false, {true, true, true, true}},
        {true, false, {true, true, false, true}},
        {false, true, {true, true, false, false}},
    };
    for (const auto& c : cases) {
        // Both effects are set in each round because the settings are shared and keep the last
        // round's values.
        GraphicsSettings::GetInstance()->SetEffect(GraphicsEffect::BackgroundReduced, c.reduced);
        GraphicsSettings::GetInstance()->SetEffect(GraphicsEffect::BackgroundMinimal, c.minimal);
        for (int layer = 0; layer < 4; ++layer) {
            const ParallaxDesc desc(1, {0.5f, 1}, 0, ParallaxLayers(layer));
            EXPECT_EQ(m_background->AllowSprite(&desc), c.allowed[layer]) << "layer " << layer;
        }
    }
}

TEST_F(BackgroundLayerTest, ParticleSystemsAreUsedAgain) {
    const ParallaxDesc* band = addBand({});
    auto* smoke = ParticleSystem::create("smoke.plist");
    ASSERT_TRUE(smoke);
    // A system joins the pool as in use, so it can be lent out only after a release.
    m_background->AddParticleSystem(smoke);
    EXPECT_EQ(m_background->LockParticleSystem("smoke.plist"), nullptr) << "the only one is in use";

    m_background->ReleaseParticleSystem(smoke);
    // Systems are found by file name alone; the folder does not count.
    EXPECT_EQ(m_background->LockParticleSystem("other/folder/smoke.plist"), smoke);
    EXPECT_EQ(m_background->LockParticleSystem("smoke.plist"), nullptr);

    // Streamed out with its holder.
    m_background->InsertParticleSystem(smoke, {10, 0}, band);
    // The band moves by 15, past the holder at 10. The system is then detached and free again,
    // without an explicit release.
    moveCamera(30);
    EXPECT_EQ(smoke->getParent(), nullptr);
    EXPECT_EQ(m_background->LockParticleSystem("smoke.plist"), smoke);

    // Far to the left while its holder still waits behind others.
    m_background->InsertParticleSystem(smoke, {2000, 0}, band);
    // Relative to its holder at 2000 this puts the smoke some 300 points left of the screen, while
    // the holder itself is still far to the right.
    smoke->setPosition(-2300, 0);
    frame(70);
    EXPECT_EQ(m_background->LockParticleSystem("smoke.plist"), smoke);
}

// Smoke is registered itself, without a holder, and comes again while its old place is still listed.
TEST_F(BackgroundLayerTest, ANodeThatComesAgainIsListedOnce) {
    const ParallaxDesc* band = addBand({});
    Node* node = Node::create();
    m_background->addChild(node);
    m_background->InsertParallaxSprite(node, {0, 0}, band);
    // The second call replaces the first entry; listed twice, the node could be dropped at its old
    // place while still in view at the new one.
    m_background->InsertParallaxSprite(node, {500, 0}, band);
    EXPECT_EQ(band->m_narrowSprites.size(), 1u);
}

TEST(BackgroundFactoryTest, MakesNothingOfUnknownTypes) {
    // Neither number is a known type, and the cast lets them reach the factory, which must answer
    // with null.
    for (const int type : {-1, 4}) EXPECT_EQ(BackgroundFactory::create(BackgroundType(type)), nullptr);
}
