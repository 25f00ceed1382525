/*
 * Draws small scenes and reads back single pixels with at(), or the number of batches that a frame
 * took. The sprites use plain pictures of one colour, so a pixel tells which sprite won there.
 * Changes to the scene reach the screen with the next frame(), which is why the pixel checks
 * follow one. CommandNode mixes drawing of its own into the stream of sprites.
 */
#include "Engine/Scene/Layer.h"
#include "Engine/Scene/Sprite.h"
#include "Tests/Support/Screen.h"

using namespace engine;

namespace {

class RendererTest : public Screen {
protected:
    void SetUp() override {
        Screen::SetUp();
        writeImage("red.png", 10, 10, Red);
        writeImage("blue.png", 10, 10, Blue);
    }
    Sprite* addSprite(const std::string& image, const Vec2& position) {
        Sprite* sprite = Sprite::createWithFile(image);
        sprite->setPosition(position);
        m_scene->addChild(sprite);
        return sprite;
    }
};

// Draws one line of a colour through the custom command, and clips what follows it.
class CommandNode : public Node {
public:
    CommandNode() {
        // Runs when the renderer reaches the command, not when draw() adds it, so the node must
        // live until then. The square is drawn before the scissor is set and is therefore not
        // clipped itself.
        m_command.run = [this] {
            Renderer& renderer = Director::getInstance().getRenderer();
            renderer.pushMatrix();
            renderer.loadMatrix(m_command.transform);
            renderer.useUniformColorShader({0, 1, 0, 1});
            const Vec2 corners[] = {{0, 0}, {20, 0}, {20, 20}, {0, 20}};
            renderer.drawPositions(Renderer::Shape::TriangleFan, corners, 4);
            renderer.popMatrix();
            renderer.setScissor(clip);
        };
    }
    void draw(Renderer& renderer, const Transform& world) override {
        m_command.transform = world;
        renderer.add(m_command);
    }
    Rect clip{0, 0, 200, 100};

private:
    CustomCommand m_command;
};

}  // namespace

TEST_F(RendererTest, JoinsNeighboursOfOneTexture) {
    for (int i = 0; i < 5; ++i) addSprite("red.png", {20.0f + 20 * i, 50});
    frame();
    EXPECT_EQ(m_director.getRenderer().getDrawnBatches(), 1);
    addSprite("blue.png", {150, 50});
    // Blue lies between the reds in drawing order, though not on the screen, so they cannot be
    // joined: five reds, one blue and one red make three batches.
    addSprite("red.png", {180, 50});
    frame();
    EXPECT_EQ(m_director.getRenderer().getDrawnBatches(), 3);
    EXPECT_EQ(at(180, 50), Red);
}

TEST_F(RendererTest, DrawsMoreSpritesThanOneIndexReaches) {
    Texture* texture = TextureCache::getInstance().addImage("red.png");
    SpriteFrame* picture = SpriteFrame::create(texture, Rect(0, 0, 10, 10));
    // With four corners each, 16384 sprites use up the 65536 values of a 16-bit index. One more
    // needs a second batch, although the texture is the same.
    for (int i = 0; i < 16384; ++i) {
        Sprite* sprite = Sprite::createWithFrame(picture);
        sprite->setPosition(20, 20);
        m_scene->addChild(sprite);
    }
    addSprite("red.png", {100, 50});  // The first of the second piece.
    frame();
    EXPECT_EQ(at(100, 50), Red);
    EXPECT_EQ(m_director.getRenderer().getDrawnBatches(), 2);
}

TEST_F(RendererTest, DrawsByGlobalOrderFirst) {
    Sprite* red = addSprite("red.png", {50, 50});
    addSprite("blue.png", {50, 50});
    frame();
    EXPECT_EQ(at(50, 50), Blue);
    red->setGlobalZOrder(1);
    frame();
    EXPECT_EQ(at(50, 50), Red);
}

TEST_F(RendererTest, CustomCommandsDrawAtTheirTurnAndLeaveTheStateAsItWas) {
    addSprite("red.png", {50, 50});
    auto* command = new CommandNode();
    command->releaseLater();
    command->setPosition(45, 45);
    m_scene->addChild(command);
    addSprite("blue.png", {60, 60});
    frame();
    EXPECT_EQ(at(50, 50), Green) << "over the sprite before it";
    EXPECT_EQ(at(60, 60), Blue) << "under the sprite after it";

    // The square covers 45 to 65 and the blue sprite 55 to 65. Cut at 60, the sprite still shows
    // at 58, while at 61 the square beneath it appears.
    command->clip = Rect(0, 0, 60, 100);
    frame();
    EXPECT_EQ(at(58, 60), Blue);
    EXPECT_EQ(at(61, 60), Green) << "clipped";
    frame();
    EXPECT_EQ(at(50, 50), Green) << "the clipping ends with the frame";
}

TEST_F(RendererTest, AHugeClipIsCutToTheFrame) {
    auto* command = make<CommandNode>();
    m_scene->addChild(command);
    addSprite("blue.png", {60, 60});
    // The first size is beyond a 32-bit integer and the second beyond a 64-bit one, so the edges
    // must be limited before they become integers. The left edge at 60 has to survive this.
    for (const float size : {3e9f, 1e30f}) {
        command->clip = Rect(60, -size, size, 2 * size);
        frame();
        EXPECT_EQ(at(58, 60), Black) << size;
        EXPECT_EQ(at(61, 60), Blue) << size;
    }
}

TEST_F(RendererTest, BlendsByOpacity) {
    m_scene->addChild(ColorLayer::create({255, 255, 255, 255}));
    Sprite* sprite = addSprite("red.png", {50, 50});
    // 51 of 255 is a fifth, so red over white leaves green at 255 * 0.8 = 204. Added instead, the
    // sum is capped at 255 and stays white.
    sprite->setOpacity(51);
    frame();
    const Pixel mixed = at(50, 50);
    EXPECT_EQ(mixed.r, 255);
    EXPECT_NEAR(mixed.g, 204, 1);
    sprite->setBlendFunction(BlendFunction::Additive);
    frame();
    EXPECT_EQ(at(50, 50), White);
}

TEST_F(RendererTest, TexturesMayOutliveTheWindow) {
    RefPtr<Sprite> sprite = addSprite("red.png", {50, 50});
    sprite->removeFromParent();
    m_scene = nullptr;
    m_host.close();
    EXPECT_EQ(sprite->getContentSize(), Size(10, 10));
    Screen::SetUp();
    writeImage("red.png", 10, 10, Red);
    addSprite("red.png", {50, 50});  // Has the name that the old texture had.
    m_scene->addChild(sprite);
    sprite->setPosition(100, 50);
    frame();
    EXPECT_EQ(at(100, 50), Black);
    sprite->removeFromParent();
    // With its last user gone the old texture may go too. It must not delete its name in the new
    // context, where that name can belong to another texture.
    sprite = nullptr;
    frame();
    EXPECT_EQ(at(50, 50), Red) << "the old texture took nothing with it";
}

TEST_F(RendererTest, PicturesComeBackWithANewContext) {
    addSprite("red.png", {20, 50});
    m_director.getRenderer().open(m_host.getFrameSize());
    frame();
    EXPECT_EQ(at(20, 50), Red);
}

TEST_F(RendererTest, ASolidFrameJoinsTheDrawCallOfItsNeighbours) {
    writeImage("white.png", 10, 10, White);
    addSprite("red.png", {10, 10});
    Sprite* solid = addSprite("white.png", {30, 10});
    solid->getSpriteFrame()->setSolid(true);
    // Handed over again after the flag was set, so that the sprite takes the frame as solid. It
    // then needs just its colour, and white.png causes no change of texture between the reds.
    solid->setSpriteFrame(solid->getSpriteFrame());
    solid->setColor({0, 255, 0});
    addSprite("red.png", {50, 10});
    frame();
    EXPECT_EQ(m_director.getRenderer().getDrawnBatches(), 1);
    EXPECT_EQ(at(30, 10), Green);
    EXPECT_EQ(at(50, 10), Red);

    solid->setSpriteFrame(Sprite::createWithFile("blue.png")->getSpriteFrame());
    // The colour multiplies the picture, so the green left from before would turn blue into black.
    solid->setColor({255, 255, 255});
    frame();
    EXPECT_EQ(at(30, 10), Blue);
}
