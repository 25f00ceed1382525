#pragma once

#include <string>
#include <vector>

#include "Engine/Base/Counted.h"
#include "Engine/Base/Geometry.h"
#include "Engine/Render/Texture.h"

namespace engine {

// One picture of an atlas.
class SpriteFrame : public Counted {
public:
    // Rectangle and sizes in texture pixels; the rectangle's y counts from the top. The offset leads from the
    // middle of the untrimmed picture to the middle of the trimmed one, y up.
    static SpriteFrame* create(Texture* texture, const Rect& pixels, bool rotated, const Vec2& offset,
                               const Size& untrimmed);
    static SpriteFrame* create(Texture* texture, const Rect& pixels);
    bool init(Texture* texture, const Rect& pixels, bool rotated, const Vec2& offset, const Size& untrimmed);

    Texture* getTexture() const { return m_texture; }
    const Rect& getRectInPixels() const { return m_rect; }
    bool isRotated() const { return m_rotated; }
    const Vec2& getOffsetInPixels() const { return m_offset; }
    const Size& getOriginalSizeInPixels() const { return m_originalSize; }
    // The untrimmed size in points: what a sprite with this frame measures.
    Size getOriginalSize() const;
    // Opaque white all over: it can be drawn together with the pictures of any texture.
    bool isSolid() const { return m_solid; }
    void setSolid(bool solid) { m_solid = solid; }

private:
    RefPtr<Texture> m_texture;
    Rect m_rect;
    bool m_rotated = false, m_solid = false;
    Vec2 m_offset;
    Size m_originalSize;
};

// All frames of the loaded atlases, in one flat name space.
//
// An atlas N is N.plist and N.png. The property list holds "frames", by name a dictionary of "rect"
// "{{x,y},{width,height}}" in texture pixels from the upper left, "rotated" (the picture lies turned
// clockwise by 90 degrees; width and height are those of the upright one), "offset" "{x,y}" and "size"
// "{width,height}" of the untrimmed picture, perhaps "solid"; and "metadata" with "realTextureFileName".
class FrameCache {
public:
    static FrameCache& getInstance();

    // Registers the frames of N.plist with its texture. A second time restores dropped frames and changes
    // nothing else. A missing or damaged file is logged once and adds nothing.
    void addAtlas(const std::string& propertyList);
    bool isAtlasLoaded(const std::string& propertyList) const;
    void removeAtlas(const std::string& propertyList);
    void addFrame(SpriteFrame* frame, const std::string& name);
    // Null when absent, without a log line.
    SpriteFrame* get(const std::string& name) const;
    // Every registered name that begins so, as loaded now; an empty prefix means all. Sorted.
    std::vector<std::string> getNames(const std::string& prefix) const;
    // Drops frames that nothing shows, of atlases removed by name only. Those of an atlas that is still
    // listed stay.
    void removeUnused();
    void removeAll();
};

// A list of frames shown one after the other.
class FrameAnimation : public Counted {
public:
    static FrameAnimation* create(const std::vector<SpriteFrame*>& frames, float secondsPerFrame,
                                  int loops = 1);
    bool init(const std::vector<SpriteFrame*>& frames, float secondsPerFrame, int loops);

    const std::vector<RefPtr<SpriteFrame>>& getFrames() const { return m_frames; }
    void setDelayPerFrame(float seconds) { m_delay = seconds; }
    float getDelayPerFrame() const { return m_delay; }
    int getLoops() const { return m_loops; }
    // Shows the first picture again at the end.
    void setRestoreFirstFrame(bool restore) { m_restore = restore; }
    bool isRestoreFirstFrame() const { return m_restore; }

private:
    std::vector<RefPtr<SpriteFrame>> m_frames;
    float m_delay = 0;
    int m_loops = 1;
    bool m_restore = false;
};

class AnimationCache {
public:
    static AnimationCache& getInstance();
    void add(FrameAnimation* animation, const std::string& name);
    FrameAnimation* get(const std::string& name) const;
    void remove(const std::string& name);
    void removeAll();
};

}  // namespace engine
