/*
 * Holds the table of the current language beside an English one, and builds font file names on
 * demand. SetLanguage makes the tables through the factory and empties the font names, because
 * their suffix hangs on the language. GetFont reads the current table, so it needs that call
 * first.
 */
#include "Game/Texts/TextDb.h"

#include <functional>

#include "Game/Texts/TextFactory.h"

namespace game {

static std::unique_ptr<TextBase> CreateTable(TextLanguage language) {
    TextContext context;
    return std::unique_ptr<TextBase>(TextFactory::GetInstance()->GenericCreate(language, context));
}

static std::unique_ptr<TextBase> CreateTableOrEnglish(TextLanguage language) {
    try {
        // An empty pointer from the factory leads to English just as the exception does.
        if (auto table = CreateTable(language)) return table;
    } catch (const std::bad_function_call&) {
        // Nobody registered this language.
    }
    return CreateTable(TextLanguage::English);
}

TextDb* TextDb::GetInstance() {
    static TextDb db;
    return &db;
}

void TextDb::SetLanguage(TextLanguage language) {
    m_current = CreateTableOrEnglish(language);
    m_fonts.clear();
    if (!m_english) m_english = CreateTable(TextLanguage::English);
}

static const char* GetFontSuffix(TextLanguage language) {
    switch (language) {
        case TextLanguage::Chinese:
            return "_zh";
        case TextLanguage::Japanese:
            return "_jp";
        case TextLanguage::Korean:
            return "_kr";
        default:
            return "";
    }
}

const char* TextDb::GetFont(const std::string& key) {
    auto font = m_fonts.find(key);
    // In Japanese, "basic" gives "basic_jp.fnt". Map entries don't move, so pointers handed out
    // earlier survive an insertion.
    if (font == m_fonts.end())
        font = m_fonts.emplace(key, key + GetFontSuffix(m_current->GetLanguage()) + ".fnt").first;
    return font->second.c_str();
}

}  // namespace game
