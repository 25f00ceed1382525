#pragma once

#include "Engine/Scene/Menu.h"

namespace engine {
class Label;
}

namespace game {

// A box that a click checks or clears, with a caption beside it.
class Checkbox : public engine::MenuItemToggle {
public:
    // From loaded frames; null without them. A text id of 0 means no caption.
    static Checkbox* create(const char* uncheckedImage, const char* checkedImage, int textId,
                            Callback callback);
    using engine::MenuItemToggle::init;
    bool init(const char* uncheckedImage, const char* checkedImage, int textId, Callback callback);

    bool GetChecked() const { return getSelectedIndex() == 1; }
    // Without sound and callback.
    void SetChecked(bool checked) { setSelectedIndex(checked ? 1 : 0); }
    // A disabled one turns grey.
    void SetEnabled(bool enabled);
    // Points between box and caption.
    void SetMargin(int margin);

private:
    engine::Label* m_caption = nullptr;
};

}  // namespace game
