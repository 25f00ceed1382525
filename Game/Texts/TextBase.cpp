/*
 * Sorts a language's rows into a map of maps, by type and then by index, and looks texts up there
 * without adding to it.
 */
#include "Game/Texts/TextBase.h"

namespace game {

TextBase::TextBase(TextLanguage language, std::span<const TextRow> rows) : m_language(language) {
    // Of two rows with the same key, emplace keeps the first.
    for (const TextRow& row : rows) m_texts[row.type].emplace(row.index, row.text);
    // Lets a lookup in Reserved give the missing text, not the invalid type.
    m_texts[TextType::Reserved];
}

const std::string& TextBase::GetText(TextType type, int index) const {
    static const std::string invalidType = "Invalid text type!!!";
    static const std::string invalidText = "#MISSING TEXT#";

    const auto texts = m_texts.find(type);
    if (texts == m_texts.end()) return invalidType;
    const auto text = texts->second.find(index);
    return text == texts->second.end() ? invalidText : text->second;
}

}  // namespace game
