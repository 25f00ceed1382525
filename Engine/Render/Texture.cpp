/*
 * Loads image files into OpenGL textures and keeps them under the names they were asked for. A
 * texture remembers the number of the graphics context it was made in, and getHandle() gives its
 * OpenGL name only while that context is current. After a loss beginContext() must come first,
 * then reload(), which puts new pictures into the existing objects.
 */
#include "Engine/Render/Texture.h"

#include <GLES2/gl2.h>
#include <SDL_image.h>

#include <map>
#include <utility>
#include <vector>

#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Engine/Render/Graphics.h"

namespace engine {

namespace graphics {

static int s_context = 0, s_lastContext = 0;

int getContext() {
    return s_context;
}

// Numbers are not given out again, so a texture of an earlier context is not taken for one of the
// new. 0 means that there is no context.
void beginContext() {
    s_context = ++s_lastContext;
}

void endContext() {
    s_context = 0;
}

}  // namespace graphics

// What every OpenGL ES 2.0 device can take that runs the game.
constexpr int LargestSide = 4096;

Texture* Texture::create(const uint8_t* pixels, int width, int height) {
    return make<Texture>(pixels, width, height);
}

Texture::~Texture() {
    // A name from a lost context must not be deleted: the same number may by now belong to a
    // texture of the new one.
    if (getHandle()) glDeleteTextures(1, &m_handle);
}

bool Texture::init(const uint8_t* pixels, int width, int height) {
    if (width <= 0 || height <= 0 || width > LargestSide || height > LargestSide) return false;
    m_width = width;
    m_height = height;
    m_context = graphics::getContext();
    // Without a context the pixels are not read at all.
    if (!m_context) return true;

    const size_t count = static_cast<size_t>(width) * height;
    std::vector<uint8_t> premultiplied(pixels, pixels + count * 4);
    for (uint8_t* p = premultiplied.data(); p != premultiplied.data() + count * 4; p += 4) {
        // Rounds to the nearest value: 200 with alpha 128 becomes (25600 + 127) / 255 = 100. Alpha
        // itself stays.
        for (int i = 0; i < 3; ++i) p[i] = static_cast<uint8_t>((p[i] * p[3] + 127) / 255);
    }
    glGenTextures(1, &m_handle);
    glBindTexture(GL_TEXTURE_2D, m_handle);
    // No smaller levels are uploaded, so the filter must not ask for them. Clamped edges are what
    // OpenGL ES 2.0 demands for sides that are no powers of two.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 premultiplied.data());
    return true;
}

unsigned Texture::getHandle() const {
    return m_context && m_context == graphics::getContext() ? m_handle : 0;
}

void Texture::swapPictures(Texture& other) {
    std::swap(m_handle, other.m_handle);
    std::swap(m_width, other.m_width);
    std::swap(m_height, other.m_height);
    std::swap(m_context, other.m_context);
}

// --- Cache ---

// Never destroyed: textures are released in static destructors of the game too.
static std::map<std::string, RefPtr<Texture>>& getTextures() {
    static auto* textures = new std::map<std::string, RefPtr<Texture>>();
    return *textures;
}
static PixelFormat s_alphaFormat = PixelFormat::Automatic;

static Texture* loadImage(const std::string& file) {
    const std::string path = Files::getInstance().getFullPath(file);
    if (path.empty()) {
        logOnce("Image %s is missing", file.c_str());
        return nullptr;
    }
    SDL_Surface* loaded = IMG_Load(path.c_str());
    // RGBA32 is red, green, blue, alpha in the order of the bytes on every processor, as create()
    // expects.
    SDL_Surface* image = loaded ? SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    SDL_FreeSurface(loaded);
    Texture* texture = nullptr;
    // create() takes rows without gaps between them.
    if (image && image->pitch == image->w * 4) {
        texture = Texture::create(static_cast<const uint8_t*>(image->pixels), image->w, image->h);
    }
    SDL_FreeSurface(image);
    if (!texture) logOnce("Image %s is damaged or too large", file.c_str());
    return texture;
}

TextureCache& TextureCache::getInstance() {
    static TextureCache cache;
    return cache;
}

Texture* TextureCache::addImage(const std::string& file) {
    if (Texture* texture = get(file)) return texture;
    Texture* texture = loadImage(file);
    // A failure is not remembered, so the next call tries the file again.
    if (texture) getTextures()[file] = texture;
    return texture;
}

Texture* TextureCache::get(const std::string& file) const {
    const auto found = getTextures().find(file);
    return found == getTextures().end() ? nullptr : found->second.get();
}

void TextureCache::remove(const std::string& file) {
    getTextures().erase(file);
}

void TextureCache::removeUnused() {
    std::erase_if(getTextures(), [](const auto& entry) { return entry.second->getReferenceCount() == 1; });
}

void TextureCache::removeAll() {
    getTextures().clear();
}

void TextureCache::reload() {
    for (const auto& [file, texture] : getTextures()) {
        Texture* fresh = texture->getHandle() ? nullptr : loadImage(file);
        // The cached object keeps its address and references. The temporary one takes the old name
        // together with the old context number, so its destructor deletes nothing.
        if (fresh) texture->swapPictures(*fresh);
    }
}

void TextureCache::setDefaultAlphaPixelFormat(PixelFormat format) {
    s_alphaFormat = format;
}

}  // namespace engine
