#pragma once

#include <map>
#include <span>
#include <string>

#include "Game/Core/Utils/GameTypes.h"
#include "Game/Texts/TextType.h"

namespace game {

// One line of a language table. The text is UTF-8; "\n" breaks a line.
struct TextRow {
    TextType type;
    int index;
    const char* text;
};

// Where players write to. Every language shows the same address.
inline constexpr char FeedbackAddress[] = "support@veldrith.example";

// All texts of one language. Each language is a table of rows in a file of its own and holds the same keys
// and placeholders as the English one. A table never changes after construction.
class TextBase {
public:
    virtual ~TextBase() = default;

    // The text stays valid as long as the table lives. A key that the table lacks gives "#MISSING TEXT#", a
    // type that it lacks "Invalid text type!!!": nothing is taken from another language.
    const std::string& GetText(TextType type, int index) const;

    TextLanguage GetLanguage() const { return m_language; }

protected:
    TextBase(TextLanguage language, std::span<const TextRow> rows);

private:
    std::map<TextType, std::map<int, std::string>> m_texts;
    TextLanguage m_language;
};

}  // namespace game
