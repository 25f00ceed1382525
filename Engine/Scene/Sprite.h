#pragma once

#include <string>

#include "Engine/Render/Renderer.h"
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/Node.h"

namespace engine {

// A node that shows one picture. Anchor (0.5, 0.5). As large as the untrimmed frame; trimming is never seen.
class Sprite : public Node {
public:
    // Without a frame: size (0, 0), draws nothing.
    static Sprite* create();
    // Null when the frame is unknown or the image can't be read.
    static Sprite* createWithFrameName(const std::string& name);
    static Sprite* createWithFrame(SpriteFrame* frame);
    static Sprite* createWithFile(const std::string& imageFile);

    Sprite();
    bool init() override;
    // On a live sprite these change its picture and nothing else.
    virtual bool initWithFrame(SpriteFrame* frame);
    bool initWithFrameName(const std::string& name);
    bool initWithFile(const std::string& imageFile);

    // Another picture; parent, children, place, looks and actions stay. Unknown or null: unchanged.
    virtual void setSpriteFrame(SpriteFrame* frame);
    void setSpriteFrame(const std::string& name);
    // The shown frame, made up from texture and rectangle where it was set by those. Null without a texture.
    SpriteFrame* getSpriteFrame() const;

    // Only the texture: size and rectangle stay.
    void setTexture(Texture* texture);
    Texture* getTexture() const { return m_texture; }
    // Another part of the same texture. Sizes in texture pixels; the trim offset stays.
    void setTextureRect(const Rect& pixels, bool rotated, const Size& untrimmedPixels);

    // Mirrors the own picture inside the content box. Children stay.
    void setFlippedX(bool flipped);
    void setFlippedY(bool flipped);
    bool isFlippedX() const { return m_flippedX; }
    bool isFlippedY() const { return m_flippedY; }

    void setBlendFunction(const BlendFunction& blend) { m_blend = blend; }
    const BlendFunction& getBlendFunction() const { return m_blend; }

    // Where the picture lies in the node's space, and the texture positions of its corners: lower left, lower
    // right, upper left, upper right.
    struct Picture {
        Rect area;
        Vec2 texturePositions[4];
    };
    const Picture& getPicture() const { return m_picture; }

    void draw(Renderer& renderer, const Transform& world) override;

private:
    void placePicture();

    // What each drawing reads.
    RefPtr<Texture> m_texture;
    BlendFunction m_blend = BlendFunction::Premultiplied;
    Picture m_picture;
    bool m_solid = false;

    mutable RefPtr<SpriteFrame> m_frame;
    Rect m_rect;
    Vec2 m_offset;
    Size m_untrimmed;
    bool m_rotated = false, m_flippedX = false, m_flippedY = false;
};

// Holds sprites of one texture. The renderer joins neighbours by itself, so this only keeps them together.
class SpriteBatch : public Node {
public:
    static SpriteBatch* create(Texture* texture, int capacity = 29);
    bool init(Texture* texture, int capacity);
    using Node::init;
    Texture* getTexture() const { return m_texture; }

private:
    RefPtr<Texture> m_texture;
};

}  // namespace engine
