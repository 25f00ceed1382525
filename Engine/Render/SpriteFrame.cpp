/*
 * Turns the property lists of atlases into pictures that can be looked up by name, and keeps named
 * animations made of such pictures. addAtlas() reads a list, loads its texture and sends each
 * record through readFrame(), which checks it against the measures of that texture. One store
 * holds the frames twice: in a flat map that answers lookups, and in a map for each listed atlas,
 * by which addAtlas() restores dropped names and removeAtlas() knows what to take out. The cache
 * classes have no data of their own.
 */
#include "Engine/Render/SpriteFrame.h"

#include <map>

#include "Engine/App/Director.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Files/PropertyList.h"

namespace engine {

SpriteFrame* SpriteFrame::create(Texture* texture, const Rect& pixels, bool rotated, const Vec2& offset,
                                 const Size& untrimmed) {
    return make<SpriteFrame>(texture, pixels, rotated, offset, untrimmed);
}

SpriteFrame* SpriteFrame::create(Texture* texture, const Rect& pixels) {
    return create(texture, pixels, false, Vec2(), pixels.size);
}

bool SpriteFrame::init(Texture* texture, const Rect& pixels, bool rotated, const Vec2& offset,
                       const Size& untrimmed) {
    // A missing texture is all that is refused. The rectangle is not compared with the texture
    // here; readFrame() does that before it creates a frame.
    if (!texture) return false;
    m_texture = texture;
    m_rect = pixels;
    m_rotated = rotated;
    m_offset = offset;
    m_originalSize = untrimmed;
    return true;
}

Size SpriteFrame::getOriginalSize() const {
    // The factor counts texture pixels per point: 200 pixels at a factor of 2 measure 100 points.
    return m_originalSize / Director::getInstance().getContentScaleFactor();
}

// --- Frames ---

using FrameMap = std::map<std::string, RefPtr<SpriteFrame>>;

// Both maps hold references to the same objects, so a frame of a listed atlas stays alive when its
// name leaves the flat map.
struct FrameStore {
    FrameMap frames;                          // What can be looked up.
    std::map<std::string, FrameMap> atlases;  // What each listed atlas provides.
};

// Never destroyed: the game lets go of frames in static destructors.
static FrameStore& getStore() {
    static auto* store = new FrameStore();
    return *store;
}

// From a text such as "{{1,2},{3,4}}". False when it holds fewer.
static bool readNumbers(std::string_view text, std::initializer_list<float*> numbers) {
    for (float* number : numbers) {
        // min() turns npos into the length, because remove_prefix() must not go past the end.
        text.remove_prefix(std::min(text.find_first_not_of("{} ,"), text.size()));
        const std::optional<float> read = readNumber<float>(text);
        if (!read) return false;
        *number = *read;
        // Goes on to the next comma, past closing brackets: "2},{3,4}}" becomes ",{3,4}}", and the
        // next round skips to the 3.
        text.remove_prefix(std::min(text.find(','), text.size()));
    }
    return true;
}

static bool readRect(const std::string& text, Rect& rect) {
    return readNumbers(text, {&rect.origin.x, &rect.origin.y, &rect.size.width, &rect.size.height});
}

static bool readPair(const std::string& text, float& first, float& second) {
    return readNumbers(text, {&first, &second});
}

// Null when the record is damaged or leaves the texture.
static SpriteFrame* readFrame(Texture* texture, const Value& record) {
    Rect rect;
    if (!readRect(record["rect"].asText(), rect)) return nullptr;
    const bool rotated = record["rotated"].asBool();
    // A rotated picture covers the texture with its sides exchanged: one of 30 by 50 pixels takes
    // up 50 columns and 30 rows, and this area must lie inside.
    const float wide = rotated ? rect.size.height : rect.size.width;
    const float high = rotated ? rect.size.width : rect.size.height;
    const bool inside = rect.origin.x >= 0 && rect.origin.y >= 0 && wide > 0 && high > 0 &&
                        rect.origin.x + wide <= texture->getPixelsWide() &&
                        rect.origin.y + high <= texture->getPixelsHigh();
    if (!inside) return nullptr;

    Vec2 offset;
    // Without "size" and "offset" the picture counts as untrimmed. An entry that is present but
    // unreadable spoils the whole record.
    Size untrimmed = rect.size;
    if (!record["offset"].isNone() && !readPair(record["offset"].asText(), offset.x, offset.y))
        return nullptr;
    if (!record["size"].isNone() && !readPair(record["size"].asText(), untrimmed.width, untrimmed.height)) {
        return nullptr;
    }
    SpriteFrame* frame = SpriteFrame::create(texture, rect, rotated, offset, untrimmed);
    frame->setSolid(record["solid"].asBool());
    return frame;
}

// The picture is sought beside the list: for "ui/menu.plist" the metadata name "a.png" gives
// "ui/a.png", and without a name it is "ui/menu.png".
static std::string getTextureFile(const std::string& propertyList, const Value::Dictionary& atlas) {
    const auto metadata = atlas.find("metadata");
    const std::string name = metadata == atlas.end() ? "" : metadata->second["realTextureFileName"].asText();
    if (name.empty()) return propertyList.substr(0, propertyList.rfind('.')) + ".png";
    const size_t slash = propertyList.rfind('/');
    return slash == std::string::npos ? name : propertyList.substr(0, slash + 1) + name;
}

FrameCache& FrameCache::getInstance() {
    static FrameCache cache;
    return cache;
}

void FrameCache::addAtlas(const std::string& propertyList) {
    FrameStore& store = getStore();
    auto atlas = store.atlases.find(propertyList);
    if (atlas == store.atlases.end()) {
        const Value::Dictionary content = readPropertyList(propertyList);
        const auto frames = content.find("frames");
        // Nothing is stored for such a list, so the next call tries the file again.
        if (frames == content.end()) {
            logOnce("Atlas %s is missing or damaged", propertyList.c_str());
            return;
        }
        // Also one without a picture: whoever misses a frame asks for its atlas again.
        atlas = store.atlases.emplace(propertyList, FrameMap()).first;
        Texture* texture = TextureCache::getInstance().addImage(getTextureFile(propertyList, content));
        if (!texture) return;
        for (const auto& [name, record] : frames->second.asDictionary()) {
            if (SpriteFrame* frame = readFrame(texture, record)) {
                atlas->second[name] = frame;
            } else {
                logOnce("Frame %s of %s is damaged", name.c_str(), propertyList.c_str());
            }
        }
    }
    // insert() leaves taken names alone: a frame that came earlier, from another atlas or from
    // addFrame(), keeps its name.
    store.frames.insert(atlas->second.begin(), atlas->second.end());
}

// An atlas whose picture could not be loaded is listed without frames and counts as not loaded.
bool FrameCache::isAtlasLoaded(const std::string& propertyList) const {
    const auto atlas = getStore().atlases.find(propertyList);
    return atlas != getStore().atlases.end() && !atlas->second.empty();
}

void FrameCache::removeAtlas(const std::string& propertyList) {
    FrameStore& store = getStore();
    const auto atlas = store.atlases.find(propertyList);
    if (atlas == store.atlases.end()) return;
    // Moved out so that names and frames outlive the erased entry while the loop compares them.
    const FrameMap gone = std::move(atlas->second);
    store.atlases.erase(atlas);
    for (const auto& [name, frame] : gone) {
        const auto shown = store.frames.find(name);
        // Only the very object that this atlas provided is taken out. The name may have gone to
        // another atlas or to addFrame().
        if (shown == store.frames.end() || shown->second.get() != frame.get()) continue;
        store.frames.erase(shown);
        // Another atlas may hold the same name.
        for (const auto& [file, others] : store.atlases) {
            // After the first hit insert() changes nothing more, so the first atlas in the order
            // of the paths provides the name.
            const auto other = others.find(name);
            if (other != others.end()) store.frames.insert(*other);
        }
    }
}

// Unlike addAtlas(), this takes the name away from a frame that already has it.
void FrameCache::addFrame(SpriteFrame* frame, const std::string& name) {
    if (frame) getStore().frames[name] = frame;
}

SpriteFrame* FrameCache::get(const std::string& name) const {
    const auto found = getStore().frames.find(name);
    return found == getStore().frames.end() ? nullptr : found->second.get();
}

std::vector<std::string> FrameCache::getNames(const std::string& prefix) const {
    std::vector<std::string> names;
    const FrameMap& frames = getStore().frames;
    // The map is sorted: names with the prefix stand together, and the first without it ends the
    // search.
    for (auto i = frames.lower_bound(prefix); i != frames.end() && i->first.starts_with(prefix); ++i) {
        names.push_back(i->first);
    }
    return names;
}

void FrameCache::removeUnused() {
    // A listed atlas holds its frames too, so they are never the last to be held here.
    std::erase_if(getStore().frames,
                  [](const auto& entry) { return entry.second->getReferenceCount() == 1; });
}

// With the atlas entries gone too, the next addAtlas() reads its list again.
void FrameCache::removeAll() {
    getStore().frames.clear();
    getStore().atlases.clear();
}

// --- Animations ---

FrameAnimation* FrameAnimation::create(const std::vector<SpriteFrame*>& frames, float secondsPerFrame,
                                       int loops) {
    return make<FrameAnimation>(frames, secondsPerFrame, loops);
}

bool FrameAnimation::init(const std::vector<SpriteFrame*>& frames, float secondsPerFrame, int loops) {
    for (SpriteFrame* frame : frames) {
        // Null entries are left out, so positions in m_frames can differ from those in the given
        // list.
        if (frame) m_frames.emplace_back(frame);
    }
    m_delay = secondsPerFrame;
    m_loops = loops;
    return true;
}

static std::map<std::string, RefPtr<FrameAnimation>>& getAnimations() {
    static auto* animations = new std::map<std::string, RefPtr<FrameAnimation>>();
    return *animations;
}

AnimationCache& AnimationCache::getInstance() {
    static AnimationCache cache;
    return cache;
}

// An animation already stored under this name is replaced.
void AnimationCache::add(FrameAnimation* animation, const std::string& name) {
    getAnimations()[name] = animation;
}

FrameAnimation* AnimationCache::get(const std::string& name) const {
    const auto found = getAnimations().find(name);
    return found == getAnimations().end() ? nullptr : found->second.get();
}

void AnimationCache::remove(const std::string& name) {
    getAnimations().erase(name);
}

void AnimationCache::removeAll() {
    getAnimations().clear();
}

}  // namespace engine
