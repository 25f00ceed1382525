#pragma once

#include <string>

#include "Engine/Scene/Menu.h"
#include "Game/Texts/TextType.h"

namespace game {

// A menu item whose images are frames of loaded atlases.
class SpriteSheetMenuItem : public engine::MenuItemSprite {
public:
    // Null when there is no normal image. Selected and disabled may be null.
    static SpriteSheetMenuItem* create(const char* normal, const char* selected, Callback callback = nullptr);
    static SpriteSheetMenuItem* create(const char* normal, const char* selected, const char* disabled,
                                       Callback callback = nullptr);
    bool initFromNormalImage(const char* normal, const char* selected, const char* disabled,
                             Callback callback);
};

// With a label in its middle.
class SpriteLabelMenuItem : public SpriteSheetMenuItem {
public:
    // A text in the font of that file.
    static SpriteLabelMenuItem* create(const std::string& text, const std::string& fontFile,
                                       const char* normal, const char* selected, const char* disabled,
                                       Callback callback);
    static SpriteLabelMenuItem* create(const std::string& text, const std::string& fontFile,
                                       const char* normal, const char* selected, Callback callback);
    // A text of the text database in the font of that key. Index 0 shows none.
    static SpriteLabelMenuItem* create(TextType type, int index, const std::string& fontKey,
                                       const char* normal, const char* selected, const char* disabled,
                                       Callback callback);
    using SpriteSheetMenuItem::initFromNormalImage;
    bool initFromNormalImage(const std::string& text, const std::string& fontFile, const char* normal,
                             const char* selected, const char* disabled, Callback callback);
    bool initFromNormalImage(TextType type, int index, const std::string& fontKey, const char* normal,
                             const char* selected, const char* disabled, Callback callback);

    void setOpacity(uint8_t opacity) override;
    void SetString(const std::string& text);
    // After the item's size has changed.
    void CenterLabel();

    engine::MenuItemLabel* m_label = nullptr;

private:
    void AddLabel(engine::Node* label);
};

}  // namespace game
