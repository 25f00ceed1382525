/*
 * Checks the sprites that a background decoration builds: hanging from a rope, swaying, carrying
 * overlays, or missing altogether. The fixture registers pictures of known size, so expected
 * anchors and positions follow from their measures. Each test sets up a description, asks it for a
 * sprite and inspects the node and its children.
 */
#include "Engine/Scene/Sprite.h"
#include "Game/Backgrounds/BackgroundDecor.h"
#include "Tests/Support/GameStage.h"

using engine::Sprite;
using engine::Vec2;
using namespace game;

class BackgroundDecorTest : public GameStage {
protected:
    void SetUp() override {
        GameStage::SetUp();
        addFrame("cage.png", 100, 60);
        addFrame("body.png", 10, 20);
        addFrame("decor_rope.png", 4, 40);
    }

    // Both rope lengths are the same, which leaves just one possible length to expect.
    static BackgroundDecor cageOnRope() {
        BackgroundDecor decor("cage.png", 100, false);
        decor.m_hasRope = true;
        decor.m_ropeLength = {120, 120};
        return decor;
    }

    const DecorDesc m_looks{{10, 20, 30}, 2, 2, 0.5f};
};

TEST_F(BackgroundDecorTest, HangsFromTheTopOfTheScreenAndTurnsAboutTheRopesEnd) {
    // Goes in and comes out changed: x is kept and y becomes the screen's top edge at 320.
    Vec2 position(7, 5);
    const Sprite* cage = cageOnRope().CreateSprite(m_looks, position);
    EXPECT_EQ(position, Vec2(7, 320));
    // The cage is 60 high, so an anchor of 2 lies 120 points above its lower edge, which is the
    // rope's length.
    EXPECT_EQ(cage->getAnchorPoint(), Vec2(0.5f, 2));
    const auto* rope = dynamic_cast<Sprite*>(cage->getChildren().at(0));
    // The rope picture is 40 high and is stretched to 120, while its width stays at 4.
    EXPECT_EQ(rope->getBoundingBox().size, engine::Size(4, 120));
    EXPECT_EQ(rope->getColor(), m_looks.m_color);
}

TEST_F(BackgroundDecorTest, SwaysOnceHoweverOftenItComesOnStage) {
    Vec2 position;
    const engine::RefPtr<Sprite> cage(cageOnRope().CreateSprite(m_looks, position));
    for (int visit = 0; visit < 3; ++visit) {
        m_gameScene->addChild(cage);
        EXPECT_EQ(cage->getNumberOfRunningActions(), 1);
        frame(30);
        // Without cleanup the action survives the removal, so coming back must not start a second
        // one beside it.
        cage->removeFromParent(false);
    }
    EXPECT_NE(cage->getRotation(), 0);
}

TEST_F(BackgroundDecorTest, ShowsOneOverlayOfEachGroup) {
    BackgroundDecor decor("cage.png", 100, false);
    // The first group has one overlay that may be mirrored, the second is empty and the third
    // offers two. One from each group that has any makes two children.
    decor.m_overlays = {{{"body.png", {10, 5}, true}}, {}, {{"body.png", {1, 2}}, {"body.png", {1, 2}}}};
    bool wasMirrored[2] = {};
    for (int i = 0; i < 40; ++i) {
        Vec2 position;
        const Sprite* cage = decor.CreateSprite(m_looks, position);
        ASSERT_EQ(cage->getChildren().size(), 2u);
        const auto* body = dynamic_cast<Sprite*>(cage->getChildren()[0]);
        // Mirrored, the overlay also changes sides on the cage, which is 100 wide: 100 - 10 = 90.
        EXPECT_EQ(body->getPosition(), Vec2(body->isFlippedX() ? 90 : 10, 5));
        wasMirrored[body->isFlippedX()] = true;
    }
    EXPECT_TRUE(wasMirrored[0] && wasMirrored[1]);

    decor.m_overlayChance = -1;
    Vec2 position;
    EXPECT_TRUE(decor.CreateSprite(m_looks, position)->getChildren().empty());
}

TEST_F(BackgroundDecorTest, IsLeftOutWithoutItsPictureOrParticles) {
    Vec2 position;
    BackgroundDecor decor("nowhere.png", 100, false);
    EXPECT_EQ(decor.CreateSprite(m_looks, position), nullptr);
    EXPECT_EQ(decor.CreateParticles(m_looks), nullptr);
}
