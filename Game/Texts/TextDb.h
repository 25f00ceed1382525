#pragma once

#include <map>
#include <memory>
#include <string>

#include "Game/Texts/TextBase.h"

namespace game {

// Every text that the game shows. Neither texts nor fonts may be asked for before the first SetLanguage;
// installing the platform service makes that call.
class TextDb {
public:
    static TextDb* GetInstance();

    // Texts handed out before end with their table. A language without a table gives English.
    void SetLanguage(TextLanguage language);

    // The file of a font ("basic", "small", "title") that holds the characters of the current language. Valid
    // until the next SetLanguage.
    const char* GetFont(const std::string& key);

    std::unique_ptr<TextBase> m_current;
    std::unique_ptr<TextBase> m_english;  // for reports, which don't depend on the player's language

private:
    std::map<std::string, std::string> m_fonts;
};

// In the player's language.
inline const std::string& GetText(TextType type, int index) {
    return TextDb::GetInstance()->m_current->GetText(type, index);
}
inline const std::string& GetText(int index) {
    return GetText(TextType::General, index);
}

// How every label gets its font.
class Font {
public:
    static const char* Get(const std::string& key) { return TextDb::GetInstance()->GetFont(key); }
};

}  // namespace game
