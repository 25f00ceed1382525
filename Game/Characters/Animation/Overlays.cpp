// Overlays and fragment sets: how a figure looks different without other animation files.

#include "Game/Characters/Animation/Overlays.h"

#include "Engine/Base/Log.h"
#include "Engine/Render/SpriteFrame.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"

namespace game {

namespace {

// Start depth of an overlay that follows its part. UpdateOverlays replaces it by the part's own
// depth plus one.
constexpr int TopDepth = 100;

// The part that a frame is meant for: "Outfit_02/arm_left.png" is for "arm_left".
std::string GetPartOf(const std::string& frameName) {
    return StringUtils::GetFileNameWithoutExtension(frameName);
}

}  // namespace

// Takes the first frame of settings.animation as the pose for reading sizes and anchors, then goes
// back to what was playing. Entries are appended: a second call with the same settings adds a
// second set of sprites.
void FTCCharacter::SetupOverlay(const OverlaySettings& settings) {
    PushAnimation();
    PlayAnimation(settings.animation, 0, 0);
    PlayFrame(0, settings.animation);
    for (const OverlayInfo& info : settings.overlays) {
        FTCSprite* part = GetChildByName(info.part);
        const std::string& frame = info.frameName.empty() ? settings.frameName : info.frameName;
        engine::Sprite* sprite = TextureManager::m_textureManager.CreateSprite(frame, true);
        if (!part || !sprite) {
            engine::logOnce("Overlay \"%s\" on part \"%s\" is left out: there is no such %s", frame.c_str(),
                            info.part.c_str(), part ? "frame" : "part");
            // Goes on instead of returning, so PopAnimation still matches the PushAnimation above.
            continue;
        }
        const engine::Size size = part->getContentSize();
        if (info.scaleToPart) {
            const engine::Size own = sprite->getContentSize();
            // A part of 40x20 and a sprite of 20x20 give the scale (2, 1). An empty sprite keeps
            // its scale, as the division would be by zero.
            if (own.width > 0 && own.height > 0)
                sprite->setScale(size.width / own.width, size.height / own.height);
        }
        auto overlay = std::make_shared<SpriteOverlay>();
        overlay->id = settings.id;
        overlay->sprite = sprite;
        overlay->part = part;
        // From the part's anchor to its middle, plus the given offset. Size 40x20, anchor (10, 10)
        // and offset (5, 0) give (20, 10) - (10, 10) + (5, 0) = (15, 0).
        overlay->offset =
            engine::Vec2(size.width / 2, size.height / 2) - part->getAnchorPointInPoints() + info.offset;
        overlay->rotation = info.rotation;
        overlay->followDepth = info.followDepth;
        addChild(sprite, info.followDepth ? TopDepth : 0);
        m_overlays.push_back(overlay);
    }
    PopAnimation();
}

// Has to run after the parts have moved, or the overlays lag behind. The pointers go unchecked
// because SetupOverlay and CloneOverlays skip entries without a part or a sprite.
void FTCCharacter::UpdateOverlays() {
    for (const auto& overlay : m_overlays) {
        const FTCSprite& part = *overlay->part;
        engine::Sprite& sprite = *overlay->sprite;
        sprite.setPosition(part.getPosition() +
                           overlay->offset.rotatedAbout({}, -ScreenUtils::degToRad(part.getRotation())));
        sprite.setRotation(part.getRotation() + overlay->rotation);
        const int depth = part.getLocalZOrder() + 1;
        // Parts can change depth while they move, so it is compared on each call and set only when
        // it differs.
        if (overlay->followDepth && sprite.getLocalZOrder() != depth) sprite.setLocalZOrder(depth);
        // Opacity follows the part, but visibility is left alone, so what ShowOverlay has set
        // stays.
        sprite.setOpacity(part.getOpacity());
    }
}

void FTCCharacter::ShowOverlay(int id, bool visible) {
    for (const auto& overlay : m_overlays)
        if (overlay->id == id) overlay->sprite->setVisible(visible);
}

void FTCCharacter::CloneOverlays(const FTCCharacter& other) {
    for (const auto& model : other.m_overlays) {
        FTCSprite* part = GetChildByName(model->part->GetPartName());
        engine::Sprite* sprite = engine::Sprite::createWithFrame(model->sprite->getSpriteFrame());
        if (!part || !sprite) continue;
        // Copies id, offset, rotation and depth rule into a record of its own. The two pointers
        // must then be replaced, or the sprite would follow a part of the other figure.
        auto overlay = std::make_shared<SpriteOverlay>(*model);
        overlay->sprite = sprite;
        overlay->part = part;
        addChild(sprite);
        m_overlays.push_back(overlay);
    }
}

void FTCCharacter::ChangeFragmentsBySet(const std::string& prefix) {
    for (const std::string& frame : engine::FrameCache::getInstance().getNames(prefix))
        ChangeFragmentByName(GetPartOf(frame), frame);
}

// Undoes ChangeFragmentsBySet for the parts that the set covers: "Outfit_02/arm_left.png" puts
// plain "arm_left.png" back on "arm_left".
void FTCCharacter::ResetFragmentsBySet(const std::string& prefix) {
    for (const std::string& frame : engine::FrameCache::getInstance().getNames(prefix))
        ChangeFragmentByName(GetPartOf(frame), StringUtils::GetFileName(frame));
}

void FTCCharacter::ResetFragments() {
    for (const auto& [name, part] : m_parts) part->ResetSprite();
}

// A name that the figure lacks is passed over, so one set can serve figures with different parts.
void FTCCharacter::ChangeFragmentByName(const std::string& part, const std::string& frameName) {
    if (FTCSprite* sprite = GetChildByName(part)) sprite->ChangeSprite(frameName);
}

}  // namespace game
