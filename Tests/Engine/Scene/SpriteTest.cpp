/*
 * Draws sprites and progress timers on a test screen and compares the colours of single pixels
 * with what should be seen. The fixture paints an atlas whose four quarters differ in colour, so a
 * wrong cut, turn or flip shows up as swapped colours. Tests cut frames from that atlas, place the
 * sprite at (100, 50) and read one pixel from each quarter around that point. Other tests check
 * sizes and properties without looking at pixels.
 */
#include "Engine/Scene/ProgressTimer.h"
#include "Engine/Scene/Sprite.h"
#include "Tests/Support/Screen.h"

using namespace engine;

namespace {

class SpriteTest : public Screen {
protected:
    void SetUp() override {
        Screen::SetUp();
        // Seen upright: red and green above, blue and yellow below. At (0, 0) upright, at (20, 0) clockwise.
        writeImage("atlas.png", 40, 20, [](int x, int y) {
            const bool turned = x >= 20;
            // Maps an atlas pixel back to the upright picture. For the turned copy, pixel (39, 0)
            // gives across 0 and down 0, which is red: the picture's upper left corner lies at the
            // region's upper right. Pixel (20, 0) gives down 19 and is blue.
            const int across = turned ? y : x, down = turned ? 39 - x : y;
            return down < 10 ? (across < 10 ? Red : Green) : (across < 10 ? Blue : Yellow);
        });
        m_texture = TextureCache::getInstance().addImage("atlas.png");
    }
    Sprite* addSprite(SpriteFrame* picture) {
        Sprite* sprite = Sprite::createWithFrame(picture);
        sprite->setPosition(100, 50);
        m_scene->addChild(sprite);
        return sprite;
    }
    // Upper left, upper right, lower left, lower right of a sprite at (100, 50).
    std::vector<Pixel> getQuarters(int distance = 5) {
        frame();
        return {at(100 - distance, 50 + distance), at(100 + distance, 50 + distance),
                at(100 - distance, 50 - distance), at(100 + distance, 50 - distance)};
    }
    using Quarters = std::vector<Pixel>;

    // Keeps the atlas texture alive for the whole test, since several frames are cut from it.
    RefPtr<Texture> m_texture;
};

}  // namespace

TEST_F(SpriteTest, ShowsTheRightPartTheRightWayRound) {
    const struct {
        const char* name;
        bool rotatedInAtlas, flipX, flipY;
        float rotation, scaleX;
        Quarters expected;
    } cases[] = {
        {"upright", false, false, false, 0, 1, {Red, Green, Blue, Yellow}},
        {"rotated in the atlas", true, false, false, 0, 1, {Red, Green, Blue, Yellow}},
        {"flipped", false, true, false, 0, 1, {Green, Red, Yellow, Blue}},
        {"rotated in the atlas, flipped", true, false, true, 0, 1, {Blue, Yellow, Red, Green}},
        {"turned clockwise", false, false, false, 90, 1, {Blue, Red, Yellow, Green}},
        {"mirrored by scale", false, false, false, 0, -1, {Green, Red, Yellow, Blue}},
    };
    for (const auto& c : cases) {
        Sprite* sprite = addSprite(SpriteFrame::create(m_texture, Rect(c.rotatedInAtlas ? 20 : 0, 0, 20, 20),
                                                       c.rotatedInAtlas, Vec2(), Size(20, 20)));
        sprite->setFlippedX(c.flipX);
        sprite->setFlippedY(c.flipY);
        sprite->setRotation(c.rotation);
        sprite->setScaleX(c.scaleX);
        EXPECT_EQ(getQuarters(), c.expected) << c.name;
        // Without this the sprites of earlier cases would still lie at the same spot.
        sprite->removeFromParent();
    }
}

TEST_F(SpriteTest, TrimmingIsInvisible) {
    // 1024 / 480 pixels make a point, so 96 pixels are 45 points. The kept 40 pixels cover x from
    // 103.75 to 122.5, or 77.5 to 96.25 when flipped; the probes at 20 and 2 points from the
    // centre fall inside and just outside.
    m_director.setContentScaleFactor(1024.0f / 480);
    // 96 pixels wide, of which 40 are kept at the right end.
    Sprite* sprite =
        addSprite(SpriteFrame::create(m_texture, Rect(0, 0, 40, 20), false, Vec2(28, 0), Size(96, 20)));
    for (const bool flipped : {false, true}) {
        sprite->setFlippedX(flipped);
        EXPECT_FLOAT_EQ(sprite->getContentSize().width, 45);
        frame();
        const int side = flipped ? -1 : 1;
        EXPECT_NE(at(100 + side * 20, 50), Black);
        EXPECT_EQ(at(100 + side * 2, 50), Black);
        EXPECT_EQ(at(100 - side * 20, 50), Black);
    }
}

TEST_F(SpriteTest, AFigureWithOnlyATextureStaysEmpty) {
    Sprite* figure = Sprite::create();
    figure->setPosition(100, 50);
    m_scene->addChild(figure);
    figure->setTexture(m_texture);
    // A texture alone gives neither a size nor anything to draw; that takes a frame.
    EXPECT_EQ(figure->getContentSize(), Size());
    EXPECT_EQ(getQuarters(), Quarters(4, Black));
}

TEST_F(SpriteTest, AnotherFrameChangesThePictureAlone) {
    Sprite* sprite = addSprite(SpriteFrame::create(m_texture, Rect(0, 0, 10, 10)));
    sprite->setRotation(30);
    sprite->setOpacity(100);
    sprite->setTag(7);
    // A name without a frame leaves the present picture in place, as the unchanged size shows.
    sprite->setSpriteFrame("unknown");
    EXPECT_EQ(sprite->getContentSize(), Size(10, 10));
    // Initialising a sprite already in use swaps the picture and size but must keep rotation,
    // opacity, tag and parent.
    EXPECT_TRUE(sprite->initWithFrame(SpriteFrame::create(m_texture, Rect(0, 0, 20, 20))));
    EXPECT_EQ(sprite->getContentSize(), Size(20, 20));
    EXPECT_EQ(sprite->getRotation(), 30);
    EXPECT_EQ(sprite->getOpacity(), 100);
    EXPECT_EQ(sprite->getTag(), 7);
    EXPECT_EQ(sprite->getParent(), m_scene.get());
}

TEST_F(SpriteTest, ProgressShowsAPart) {
    writeImage("red.png", 20, 20, Red);
    ProgressTimer* timer = ProgressTimer::create(Sprite::createWithFile("red.png"));
    timer->setPosition(100, 50);
    m_scene->addChild(timer);
    EXPECT_EQ(timer->getContentSize(), Size(20, 20));

    using Type = ProgressTimer::Type;
    const struct {
        const char* name;
        Type type;
        Vec2 midpoint, rate;
        float percentage;
        Quarters expected;
    } cases[] = {
        {"bar from the left", Type::Bar, {0, 0.5f}, {1, 0}, 50, {Red, Black, Red, Black}},
        {"bar from below", Type::Bar, {0.5f, 0}, {0, 1}, 50, {Black, Black, Red, Red}},
        {"first quarter of a ring", Type::Radial, {0.5f, 0.5f}, {1, 1}, 25, {Black, Red, Black, Black}},
        {"three quarters of a ring", Type::Radial, {0.5f, 0.5f}, {1, 1}, 75, {Black, Red, Red, Red}},
        {"beyond the end", Type::Radial, {0.5f, 0.5f}, {1, 1}, 250, {Red, Red, Red, Red}},
        {"nothing", Type::Bar, {0, 0.5f}, {1, 0}, -5, {Black, Black, Black, Black}},
    };
    // One timer serves all cases, so each sets all four properties rather than inherit the last
    // one's.
    for (const auto& c : cases) {
        timer->setType(c.type);
        timer->setMidpoint(c.midpoint);
        timer->setBarChangeRate(c.rate);
        timer->setPercentage(c.percentage);
        EXPECT_EQ(getQuarters(), c.expected) << c.name;
    }
}
