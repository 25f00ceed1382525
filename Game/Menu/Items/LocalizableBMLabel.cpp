/*
 * Looks up a text by type and index and a font by its key in the text database, first in init and
 * again in UpdateLanguage, which has to be called after the language has changed. Both run the
 * text through FormatString, which fills in the stored argument.
 */
#include "Game/Menu/Items/LocalizableBMLabel.h"

#include "Game/Menu/Items/SpriteSheetMenuItem.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::TextAlignment;

LocalizableBMLabel* LocalizableBMLabel::create(TextType type, int index, const std::string& fontKey,
                                               TextAlignment alignment) {
    return create(type, index, "", fontKey, alignment);
}

LocalizableBMLabel* LocalizableBMLabel::create(TextType type, int index, const std::string& argument,
                                               const std::string& fontKey, TextAlignment alignment) {
    return engine::make<LocalizableBMLabel>(type, index, argument, fontKey, alignment);
}

bool LocalizableBMLabel::init(TextType type, int index, const std::string& argument,
                              const std::string& fontKey, TextAlignment alignment) {
    // Stored before the text is built, because FormatString reads the member.
    m_argument = argument;
    m_textType = type;
    m_textIndex = index;
    m_fontKey = fontKey;
    TextDb* db = TextDb::GetInstance();
    const std::string text = index > 0 ? FormatString(db->m_current->GetText(type, index)) : "";
    return Label::init(db->GetFont(fontKey), text, alignment, 0);
}

std::string LocalizableBMLabel::FormatString(const std::string& text) const {
    const std::string placeholder = "{0}";
    // "Level {0}" with the argument "7" becomes "Level 7". With an empty argument the placeholder
    // stays in the text.
    const size_t start = m_argument.empty() ? std::string::npos : text.find(placeholder);
    if (start == std::string::npos) return text;
    return std::string(text).replace(start, placeholder.size(), m_argument);
}

void LocalizableBMLabel::UpdateLanguage() {
    TextDb* db = TextDb::GetInstance();
    const std::string text = FormatString(db->m_current->GetText(m_textType, m_textIndex));
    const std::string font = db->GetFont(m_fontKey);
    if (font != getFontFile()) setFontFile(font);

    engine::Node* parent = getParent();
    auto* item = dynamic_cast<SpriteLabelMenuItem*>(parent);
    // The menu item may be the parent or the grandparent. The text then goes through the item,
    // which places the label anew; otherwise the label sets it itself.
    if (!item && parent) item = dynamic_cast<SpriteLabelMenuItem*>(parent->getParent());
    if (item) {
        item->SetString(text);
    } else {
        setText(text);
    }
}

}  // namespace game
