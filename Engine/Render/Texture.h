#pragma once

#include <cstdint>
#include <string>

#include "Engine/Base/Counted.h"
#include "Engine/Base/Geometry.h"

namespace engine {

// A picture in graphics memory, with premultiplied alpha. Without a window it only has its measures.
class Texture : public Counted {
public:
    // From pixels in memory, four bytes each (red, green, blue, alpha), top row first.
    static Texture* create(const uint8_t* pixels, int width, int height);
    ~Texture() override;

    bool init(const uint8_t* pixels, int width, int height);
    // The OpenGL name; 0 when it was made without a graphics context or has outlived it.
    unsigned getHandle() const;
    int getPixelsWide() const { return m_width; }
    int getPixelsHigh() const { return m_height; }
    // Takes over the picture of another, which gets this one's.
    void swapPictures(Texture& other);

private:
    unsigned m_handle = 0;
    int m_width = 0, m_height = 0, m_context = 0;
};

enum class PixelFormat { Automatic, Rgba8888, Rgba4444 };

// Image files by path: the same path gives the same texture.
class TextureCache {
public:
    static TextureCache& getInstance();

    // Null, with one log line, when the file is missing or damaged.
    Texture* addImage(const std::string& file);
    Texture* get(const std::string& file) const;
    // Whatever still shows the texture keeps it alive.
    void remove(const std::string& file);
    void removeUnused();
    void removeAll();
    // Reads again what has outlived its graphics context. Whoever shows it goes on showing it.
    void reload();
    // Has no effect: every texture is drawn the same way.
    void setDefaultAlphaPixelFormat(PixelFormat format);
};

}  // namespace engine
