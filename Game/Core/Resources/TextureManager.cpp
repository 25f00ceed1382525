/*
 * Loads texture atlases by group and makes sprites and frame animations from them. OnAddResource
 * records which atlas each frame belongs to and the extension of each atlas's texture.
 * CreateSpriteFrame uses the first table to load an atlas again when the frame cache lacks a
 * frame, and OnRemoveResource uses both to undo the loading. Animations are built once under a
 * name in the engine's cache, where GetAnimation finds and configures them for a sprite.
 */
#include "Game/Core/Resources/TextureManager.h"

#include "Engine/Actions/Action.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Engine/Files/PropertyList.h"
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/NumberedFrames.h"

namespace game {

using engine::AnimationCache;
using engine::FrameAnimation;
using engine::FrameCache;
using engine::SpriteFrame;

namespace {

// A sprite runs one frame animation at a time; this tag finds it.
constexpr int AnimationTag = 1;

}  // namespace

TextureManager TextureManager::m_textureManager;

void TextureManager::ShutDown() {
    AnimationCache::getInstance().removeAll();
    FrameCache::getInstance().removeUnused();
    m_frames.clear();
    m_atlases.clear();
    // Clear calls no hook, so the tables filled by OnAddResource are emptied separately above.
    Clear();
}

void TextureManager::AddTexture(int group, const std::string& atlas, engine::PixelFormat) {
    // The format passed by the caller is ignored. The default has to be set before AddResource,
    // which may load the texture.
    engine::TextureCache::getInstance().setDefaultAlphaPixelFormat(engine::PixelFormat::Automatic);
    AddResource(group, atlas);
}

void TextureManager::OnAddResource(int, const std::string& name) {
    // AddResource filters repeats only within one group. This check covers an atlas that another
    // group has already loaded.
    if (m_atlases.count(name)) return;
    FrameCache::getInstance().addAtlas(name + ".plist");
    const engine::Value atlas(engine::readPropertyList(name + ".plist"));
    // emplace keeps the first entry, so a frame name found in two atlases stays with the one
    // loaded first.
    for (const auto& [frame, description] : atlas["frames"].asDictionary()) m_frames.emplace(frame, name);
    const std::string texture = atlas["metadata"]["realTextureFileName"].asText();
    // An atlas that names no texture is left out of the table, so it is read again when another
    // group adds it.
    if (!texture.empty()) m_atlases[name] = engine::Files::getExtension(texture);
}

// Unloads the atlas even if another group still lists it.
void TextureManager::OnRemoveResource(int, const std::string& name) {
    FrameCache::getInstance().removeAtlas(name + ".plist");
    if (const auto atlas = m_atlases.find(name); atlas != m_atlases.end()) {
        // The key is the atlas name plus the stored extension, so the texture file must share the
        // atlas's name.
        engine::TextureCache::getInstance().remove(name + atlas->second);
        m_atlases.erase(atlas);
    }
    // From here on IsFrameExist denies these frames, and CreateSpriteFrame cannot bring the atlas
    // back.
    std::erase_if(m_frames, [&](const auto& frame) { return frame.second == name; });
}

engine::Sprite* TextureManager::CreateSprite(const std::string& name, bool fromFrame) {
    if (!fromFrame) return engine::Sprite::createWithFile(name);
    SpriteFrame* frame = CreateSpriteFrame(name);
    if (frame) return engine::Sprite::createWithFrame(frame);
    engine::logOnce("No loaded atlas has the frame \"%s\"", name.c_str());
    return nullptr;
}

// A frame can be missing from the engine's cache although its atlas is recorded here, for example
// after unused frames were removed. The atlas is then added again. Null means that no recorded
// atlas has the frame.
SpriteFrame* TextureManager::CreateSpriteFrame(const std::string& name, bool) {
    FrameCache& cache = FrameCache::getInstance();
    if (SpriteFrame* frame = cache.get(name)) return frame;
    const auto atlas = m_frames.find(name);
    if (atlas == m_frames.end()) return nullptr;
    cache.addAtlas(atlas->second + ".plist");
    return cache.get(name);
}

bool TextureManager::IsFrameExist(const std::string& name) const {
    // Asks the own table and not the engine's cache, so a frame that the cache has dropped still
    // counts.
    return m_frames.count(name) > 0;
}

FrameAnimation* TextureManager::AddAnimationUsingPattern(const std::string& name, const std::string& pattern,
                                                         int last, bool backAndForth, int first) {
    std::vector<SpriteFrame*> frames;
    for (int i = first; i <= last; ++i) {
        const std::string frameName = NumberedFrame(pattern, i);
        // Numbers without a cached frame are skipped, which shortens the animation. Unlike
        // CreateSpriteFrame, this does not reload an atlas, so the atlas must be loaded before.
        if (SpriteFrame* frame = FrameCache::getInstance().get(frameName)) frames.push_back(frame);
    }
    if (backAndForth) {
        // Copied because a vector cannot insert a range of its own elements. Frames 1 2 3 become 1
        // 2 3 3 2 1, with the turning frame shown twice.
        const std::vector<SpriteFrame*> forth = frames;
        frames.insert(frames.end(), forth.rbegin(), forth.rend());
    }
    // The delay of 0 is a placeholder until GetAnimation sets one from its rate.
    FrameAnimation* animation = FrameAnimation::create(frames, 0);
    AnimationCache::getInstance().add(animation, name);
    return animation;
}

engine::Action* TextureManager::GetAnimation(const std::string& name, engine::Sprite* sprite,
                                             bool restoreOriginalFrame, bool repeatForever, float rate) {
    // Happens before the lookup, so an unknown name also ends the animation that is running.
    sprite->stopActionByTag(AnimationTag);
    FrameAnimation* animation = AnimationCache::getInstance().get(name);
    if (!animation) {
        engine::logOnce("There is no animation \"%s\"", name.c_str());
        return nullptr;
    }
    animation->setRestoreFirstFrame(restoreOriginalFrame);
    // 10 frames at a rate of 100 stay 0.1 seconds each, 1 second in all. This and the restore flag
    // are written to the cached animation on each call, so values from an earlier caller do not
    // carry over.
    animation->setDelayPerFrame(float(animation->getFrames().size()) / rate);
    engine::Action* action = engine::animate(animation);
    if (repeatForever) action = engine::repeatForever(action);
    // The tag goes on the outermost action, after any repeat is wrapped around it, because that is
    // the one the sprite runs and stopActionByTag must find.
    action->setTag(AnimationTag);
    return action;
}

void TextureManager::Animate(const std::string& name, engine::Sprite* sprite, bool restoreOriginalFrame,
                             bool repeatForever, float rate) {
    if (engine::Action* action = GetAnimation(name, sprite, restoreOriginalFrame, repeatForever, rate))
        sprite->runAction(action);
}

void TextureManager::RemoveAnimation(const std::string& name) {
    AnimationCache::getInstance().remove(name);
}

}  // namespace game
