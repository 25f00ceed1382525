#pragma once

#include <functional>
#include <string>

#include "Engine/Ui/Layout.h"
#include "Game/Menu/Items/SpriteSheetMenuItem.h"
#include "Game/Menu/Items/SpriteUtils.h"

namespace game {

enum class ELabelButtonType { MenuItem, SmallIcon, LargeIcon };

// A button with a translated caption: a menu item, or an icon button from a layout, which works only inside a
// menu page. Dies at the end of the frame unless someone keeps it.
class LabelButton : public SpriteLabelMenuItem {
public:
    using ClickCallback = std::function<void(engine::Node* sender)>;

    LabelButton(int textId, const std::string& imageName, ELabelButtonType type, ClickCallback callback);
    void onEnter() override;

    static std::string GetDisabled(const std::string& name);
    // The nearest menu page above decides; false without one.
    static bool IsParentClickable(engine::Node* node);

private:
    void OnTouch(TouchEvent event);
    void ShowState(const char* section, const std::string& image);

    std::string m_imageName;
    ClickCallback m_clickCallback;
    engine::Widget* m_layout = nullptr;
    engine::RefPtr<engine::Timeline> m_timeline;
};

}  // namespace game
