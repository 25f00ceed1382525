#include "Engine/Scene/Sprite.h"

#include <cmath>
#include <utility>

#include "Engine/App/Director.h"
#include "Engine/Scene/DrawColor.h"

namespace engine {

Sprite* Sprite::create() {
    return make<Sprite>();
}

Sprite* Sprite::createWithFrameName(const std::string& name) {
    return createWithFrame(FrameCache::getInstance().get(name));
}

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
    m_offset = frame->getOffsetInPixels();
    setTextureRect(frame->getRectInPixels(), frame->isRotated(), frame->getOriginalSizeInPixels());
    m_frame = frame;
}

void Sprite::setSpriteFrame(const std::string& name) {
    setSpriteFrame(FrameCache::getInstance().get(name));
}

SpriteFrame* Sprite::getSpriteFrame() const {
    if (!m_frame && m_texture) {
        m_frame = SpriteFrame::create(m_texture, m_rect, m_rotated, m_offset, m_untrimmed);
    }
    return m_frame;
}

void Sprite::setTexture(Texture* texture) {
    m_texture = texture;
    m_frame = nullptr;
    placePicture();
}

void Sprite::setTextureRect(const Rect& pixels, bool rotated, const Size& untrimmedPixels) {
    m_rect = pixels;
    m_rotated = rotated;
    m_untrimmed = untrimmedPixels;
    m_frame = nullptr;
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
    if (!m_texture) return;
    const float factor = Director::getInstance().getContentScaleFactor();
    const Vec2 offset(m_flippedX ? -m_offset.x : m_offset.x, m_flippedY ? -m_offset.y : m_offset.y);
    const Vec2 corner((m_untrimmed.width - m_rect.size.width) / 2 + offset.x,
                      (m_untrimmed.height - m_rect.size.height) / 2 + offset.y);
    m_picture.area = Rect(corner / factor, m_rect.size / factor);

    const float wide = m_texture->getPixelsWide(), high = m_texture->getPixelsHigh();
    const float left = m_rect.getMinX() / wide, top = m_rect.getMinY() / high;
    Vec2* corners = m_picture.texturePositions;
    if (m_rotated) {
        // Turned clockwise: what was the left edge is now the top, and the lower left corner the upper left.
        const float right = (m_rect.origin.x + m_rect.size.height) / wide;
        const float bottom = (m_rect.origin.y + m_rect.size.width) / high;
        corners[0] = {left, top};
        corners[1] = {left, bottom};
        corners[2] = {right, top};
        corners[3] = {right, bottom};
    } else {
        const float right = m_rect.getMaxX() / wide, bottom = m_rect.getMaxY() / high;
        corners[0] = {left, bottom};
        corners[1] = {right, bottom};
        corners[2] = {left, top};
        corners[3] = {right, top};
    }
    if (m_flippedX) {
        std::swap(corners[0], corners[1]);
        std::swap(corners[2], corners[3]);
    }
    if (m_flippedY) {
        std::swap(corners[0], corners[2]);
        std::swap(corners[1], corners[3]);
    }
}

void Sprite::draw(Renderer& renderer, const Transform& world) {
    if (!m_texture || m_rect.size.width <= 0 || getDrawnOpacity() == 0) return;
    const Rect& area = m_picture.area;
    const Vec2 origin = world.apply(area.origin);
    const Vec2 across(world.a * area.size.width, world.b * area.size.width);
    const Vec2 up(world.c * area.size.height, world.d * area.size.height);

    const Vec2 middle = origin + (across + up) * 0.5f;
    const Vec2 reach((std::abs(across.x) + std::abs(up.x)) / 2, (std::abs(across.y) + std::abs(up.y)) / 2);
    if (!renderer.isVisible(Rect(middle - reach, Size(reach.x * 2, reach.y * 2)))) return;

    const Color4B color = toDrawColor(getDrawnColor(), getDrawnOpacity());
    const Vec2* t = m_picture.texturePositions;
    const Vertex corners[4] = {
        {origin.x, origin.y, t[0].x, t[0].y, color},
        {origin.x + across.x, origin.y + across.y, t[1].x, t[1].y, color},
        {origin.x + up.x, origin.y + up.y, t[2].x, t[2].y, color},
        {origin.x + across.x + up.x, origin.y + across.y + up.y, t[3].x, t[3].y, color},
    };
    renderer.drawQuad(m_texture, m_blend, corners, getGlobalZOrder());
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
