/*
 * Declares a popup that shows a text line by line over a chosen set of buttons.
 */
#pragma once

#include <vector>

#include "Game/Menu/Popups/PopupWindow.h"

namespace game {

// A text, one line below the other, and the usual buttons.
class MessageBox : public PopupWindow {
public:
    enum class MessageBoxType { OkOnly = 0, YesNo = 1, CloudOrDevice = 4 };

    static MessageBox* create(TextType type, int id, MessageBoxType boxType, float textScale);
    static MessageBox* create(MessageBoxType boxType, float textScale);
    // The other two end here; an empty text gives a box with buttons alone.
    static MessageBox* create(const std::string& text, MessageBoxType boxType, float textScale);

    using PopupWindow::init;
    bool init(const std::string& text, MessageBoxType boxType, float textScale);
    void setOpacity(uint8_t opacity) override;

private:
    void AddButtons(MessageBoxType boxType);

    // Children of the popup, in reading order; kept to scale and fade them together.
    std::vector<engine::MenuItemLabel*> m_lines;
};

}  // namespace game
