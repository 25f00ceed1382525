#pragma once

#include <string>

#include "Engine/Scene/Label.h"
#include "Game/Texts/TextType.h"

namespace game {

// A label that remembers where its text and font come from, and can read both again.
class LocalizableBMLabel : public engine::Label {
public:
    // Null when the font can't be loaded. An index of 0 shows no text.
    static LocalizableBMLabel* create(TextType type, int index, const std::string& fontKey,
                                      engine::TextAlignment alignment = engine::TextAlignment::Left);
    // The argument takes the place of the first "{0}".
    static LocalizableBMLabel* create(TextType type, int index, const std::string& argument,
                                      const std::string& fontKey, engine::TextAlignment alignment);
    using engine::Label::init;
    bool init(TextType type, int index, const std::string& argument, const std::string& fontKey,
              engine::TextAlignment alignment);

    std::string FormatString(const std::string& text) const;
    // Text and font of the current language. A menu item around the label centres it again.
    void UpdateLanguage();

private:
    std::string m_argument;
    TextType m_textType = TextType::General;
    int m_textIndex = 0;
    std::string m_fontKey;
};

}  // namespace game
