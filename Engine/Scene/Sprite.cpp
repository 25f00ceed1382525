/*
 * Turns a frame, or a texture with a rectangle, into a quad. The setters that change the texture,
 * rectangle or flips end in placePicture, which works out the area and texture corners once; draw
 * only moves that stored picture by the world transform. A new setter that touches those values
 * must call placePicture too. The content size comes from the untrimmed size, so trimming and
 * flipping leave it alone.
 */
#include "Engine/Scene/Sprite.h"

#include <utility>

#include "Engine/App/Director.h"
#include "Engine/Scene/DrawColor.h"
#include "Engine/Scene/Pair.h"

namespace engine {

Sprite* Sprite::create() {
    return make<Sprite>();
}

Sprite* Sprite::createWithFrameName(const std::string& name) {
    return createWithFrame(FrameCache::getInstance().get(name));
}

// Ends a creation: when init has failed the new sprite is released at once and the caller gets
// null, not a half-built sprite.
static Sprite* finish(Sprite* sprite, bool initialised) {
    if (initialised) {
        sprite->releaseLater();
        return sprite;
    }
    sprite->release();
    return nullptr;
}

Sprite* Sprite::createWithFrame(SpriteFrame* frame) {
    auto* sprite = new Sprite();
    return finish(sprite, sprite->initWithFrame(frame));
}

Sprite* Sprite::createWithFile(const std::string& imageFile) {
    auto* sprite = new Sprite();
    return finish(sprite, sprite->initWithFile(imageFile));
}

Sprite::Sprite() {
    Node::setAnchorPoint(Vec2(0.5f, 0.5f));
}

bool Sprite::init() {
    return Node::init();
}

bool Sprite::initWithFrame(SpriteFrame* frame) {
    // The frame is tested first, so a null one returns before Node::init runs.
    if (!frame || !Node::init()) return false;
    setSpriteFrame(frame);
    return true;
}

bool Sprite::initWithFrameName(const std::string& name) {
    return initWithFrame(FrameCache::getInstance().get(name));
}

bool Sprite::initWithFile(const std::string& imageFile) {
    Texture* texture = TextureCache::getInstance().addImage(imageFile);
    if (!texture) return false;
    return initWithFrame(
        SpriteFrame::create(texture, Rect(0, 0, texture->getPixelsWide(), texture->getPixelsHigh())));
}

void Sprite::setSpriteFrame(SpriteFrame* frame) {
    if (!frame) return;
    m_texture = frame->getTexture();
    // Offset and texture must be in place before setTextureRect, because its call of placePicture
    // reads both.
    m_offset = frame->getOffsetInPixels();
    setTextureRect(frame->getRectInPixels(), frame->isRotated(), frame->getOriginalSizeInPixels());
    // Frame and solid mark come last, since setTextureRect clears them.
    m_frame = frame;
    m_solid = frame->isSolid();
}

void Sprite::setSpriteFrame(const std::string& name) {
    setSpriteFrame(FrameCache::getInstance().get(name));
}

SpriteFrame* Sprite::getSpriteFrame() const {
    // Made on first request and kept until setTexture or setTextureRect drops it.
    if (!m_frame && m_texture) {
        m_frame = SpriteFrame::create(m_texture, m_rect, m_rotated, m_offset, m_untrimmed);
    }
    return m_frame;
}

void Sprite::setTexture(Texture* texture) {
    m_texture = texture;
    m_frame = nullptr;
    m_solid = false;
    // The rectangle stays, but its share of the texture depends on the new texture's size.
    placePicture();
}

void Sprite::setTextureRect(const Rect& pixels, bool rotated, const Size& untrimmedPixels) {
    m_rect = pixels;
    m_rotated = rotated;
    m_untrimmed = untrimmedPixels;
    m_frame = nullptr;
    m_solid = false;
    setContentSize(untrimmedPixels / Director::getInstance().getContentScaleFactor());
    placePicture();
}

void Sprite::setFlippedX(bool flipped) {
    m_flippedX = flipped;
    placePicture();
}

void Sprite::setFlippedY(bool flipped) {
    m_flippedY = flipped;
    placePicture();
}

void Sprite::placePicture() {
    // The old picture may stay here, as draw tests the texture before using it.
    if (!m_texture) return;
    const float factor = Director::getInstance().getContentScaleFactor();
    const Vec2 offset(m_flippedX ? -m_offset.x : m_offset.x, m_flippedY ? -m_offset.y : m_offset.y);
    // The offset runs from the middle of the untrimmed frame to the middle of the trimmed part.
    // With 100 untrimmed, 60 trimmed and offset 5 the part covers 25 to 85; flipped, the offset is
    // −5 and it covers 15 to 75.
    const Vec2 corner((m_untrimmed.width - m_rect.size.width) / 2 + offset.x,
                      (m_untrimmed.height - m_rect.size.height) / 2 + offset.y);
    m_picture.area = Rect(corner / factor, m_rect.size / factor);

    const float wide = m_texture->getPixelsWide(), high = m_texture->getPixelsHigh();
    const float left = m_rect.getMinX() / wide, top = m_rect.getMinY() / high;
    Vec2* corners = m_picture.texturePositions;
    // The rectangle keeps its upright size, so width and height change places in the texture:
    // origin (10, 20) with size 30 by 40 covers x 10 to 50 and y 20 to 50.
    if (m_rotated) {
        // Turned clockwise: what was the left edge is now the top, and the lower left corner the upper left.
        const float right = (m_rect.origin.x + m_rect.size.height) / wide;
        const float bottom = (m_rect.origin.y + m_rect.size.width) / high;
        corners[0] = {left, top};
        corners[1] = {left, bottom};
        corners[2] = {right, top};
        corners[3] = {right, bottom};
    } else {
        // Texture y grows downwards, so the lower corners take the larger value.
        const float right = m_rect.getMaxX() / wide, bottom = m_rect.getMaxY() / high;
        corners[0] = {left, bottom};
        corners[1] = {right, bottom};
        corners[2] = {left, top};
        corners[3] = {right, top};
    }
    // Flips swap finished corners, which works for rotated frames as well.
    if (m_flippedX) {
        std::swap(corners[0], corners[1]);
        std::swap(corners[2], corners[3]);
    }
    if (m_flippedY) {
        std::swap(corners[0], corners[2]);
        std::swap(corners[1], corners[3]);
    }
}

static void setCorner(Vertex& corner, const Pair& position, const Vec2& texturePosition,
                      const Color4B& color) {
    // Each store writes a pair, so Vertex must keep y right after x and v right after u.
    store(position, corner.x);
    store(toPair(texturePosition.x), corner.u);
    corner.color = color;
}

void Sprite::draw(Renderer& renderer, const Transform& world) {
    const Rect& area = m_picture.area;
    if (!m_texture || area.size.width <= 0 || getDrawnOpacity() == 0) return;
    // The images of the two unit axes. Every corner is then the origin plus across, up or both,
    // without transforming four points.
    const Pair right = toPair(world.a), above = toPair(world.c);
    const Pair origin = toPair(world.tx) + right * area.origin.x + above * area.origin.y;
    const Pair across = right * area.size.width, up = above * area.size.height;
    // The corner already at hand is tried first; the whole area is transformed only when that says
    // no.
    if (!renderer.isNear(Vec2(origin[0], origin[1])) && !renderer.isVisible(world.apply(area))) return;

    const Color4B color = toDrawColor(getDrawnColor(), getDrawnOpacity());
    // Positions and texture must both follow the solid mark, as the renderer's positions belong to
    // the texture it gives.
    const Vec2* texturePositions = m_solid ? Renderer::SolidPositions : m_picture.texturePositions;
    Vertex* corners = renderer.addQuad(m_solid ? renderer.getOpenTexture(m_texture) : m_texture.get(),
                                       m_blend, getGlobalZOrder());
    setCorner(corners[0], origin, texturePositions[0], color);
    setCorner(corners[1], origin + across, texturePositions[1], color);
    setCorner(corners[2], origin + up, texturePositions[2], color);
    setCorner(corners[3], origin + across + up, texturePositions[3], color);
}

// --- Batch ---

SpriteBatch* SpriteBatch::create(Texture* texture, int capacity) {
    return make<SpriteBatch>(texture, capacity);
}

bool SpriteBatch::init(Texture* texture, int) {
    m_texture = texture;
    return Node::init();
}

}  // namespace engine
