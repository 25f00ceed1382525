#pragma once

#include "Engine/Render/Texture.h"
#include "Game/Core/Resources/ResourceManager.h"

namespace engine {
class Action;
class FrameAnimation;
class Sprite;
class SpriteFrame;
}  // namespace engine

namespace game {

// Loads atlases (N stands for N.plist and its texture) and makes sprites of their frames.
//
// Groups: 0 title scene, 1 main menu, 2 level and shop, 5 loading screen, 7 story intro, 8 Adventure map.
class TextureManager : public ResourceManager {
public:
    // Empties the animation cache and all groups. Called once, before the engine closes.
    void ShutDown();

    // The pixel format has no effect: textures keep that of their image.
    void AddTexture(int group, const std::string& atlas,
                    engine::PixelFormat format = engine::PixelFormat::Automatic);

    // From a frame, or from the image file of that name. Null when there is none.
    engine::Sprite* CreateSprite(const std::string& name, bool fromFrame);
    // Loads the frame's atlas again when its frames were dropped. Null for a frame that no atlas has.
    engine::SpriteFrame* CreateSpriteFrame(const std::string& name, bool unused = true);
    // Whether a loaded atlas has the frame.
    bool IsFrameExist(const std::string& name) const;

    // An animation of the frames pattern + "01.png" and so on, from the first index to the last. Back and
    // forth appends them once more in reverse. Missing frames are left out.
    engine::FrameAnimation* AddAnimationUsingPattern(const std::string& name, const std::string& pattern,
                                                     int last, bool backAndForth, int first);
    // An action that shows the animation; ends the one that the sprite runs. Each frame is shown for
    // (frame count / rate) seconds. Null for an unknown animation.
    engine::Action* GetAnimation(const std::string& name, engine::Sprite* sprite, bool restoreOriginalFrame,
                                 bool repeatForever, float rate);
    void Animate(const std::string& name, engine::Sprite* sprite, bool restoreOriginalFrame,
                 bool repeatForever, float rate);
    void RemoveAnimation(const std::string& name);

    static TextureManager m_textureManager;

protected:
    void OnAddResource(int group, const std::string& name) override;
    void OnRemoveResource(int group, const std::string& name) override;

private:
    std::map<std::string, std::string> m_frames;   // frame to the atlas that declared it first
    std::map<std::string, std::string> m_atlases;  // atlas to the extension of its texture file
};

}  // namespace game
