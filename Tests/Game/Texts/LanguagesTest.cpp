/*
 * Holds the table of each language against the English one. The fixture has the factory build both
 * tables for the language number under test. The tests then probe the English table for its keys
 * and look the same (type, index) pairs up in the other. One test compares keys, empty texts and
 * placeholders; the other looks for sentences that are still English.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <iterator>
#include <regex>
#include <set>

#include "Game/Texts/TextFactory.h"

using namespace game;

using Keys = std::vector<std::pair<int, int>>;

static std::unique_ptr<TextBase> Create(TextLanguage language) {
    TextContext context;
    return std::unique_ptr<TextBase>(TextFactory::GetInstance()->GenericCreate(language, context));
}

static const std::string& Text(const TextBase& texts, const std::pair<int, int>& key) {
    return texts.GetText(TextType(key.first), key.second);
}

// Finds the keys by probing, since a lookup answers a gap or a bad type with a marker text. An
// empty text counts as a key. Types above 30 and indexes from 800 on go unseen, so a bigger table
// needs wider loops.
static Keys KeysOf(const TextBase& texts) {
    Keys keys;
    for (int type = 0; type <= 30; ++type)
        for (int index = 0; index < 800; ++index) {
            const std::string& text = Text(texts, {type, index});
            if (text != "#MISSING TEXT#" && text != "Invalid text type!!!") keys.push_back({type, index});
        }
    return keys;
}

// An unclosed brace matches to the end of the text and a stray closing one matches alone, so "{0}
// of {1" gives "{0}" and "{1". The multiset lets a translation reorder its placeholders but not
// drop or repeat one.
static std::multiset<std::string> Placeholders(const std::string& text) {
    static const std::regex braces("\\{[^}]*\\}?|\\}");
    return {std::sregex_token_iterator(text.begin(), text.end(), braces), {}};
}

class Languages : public testing::TestWithParam<int> {
protected:
    // Must stay declared before m_texts, whose initializer reads it.
    const TextLanguage m_language = TextLanguage(GetParam());
    const std::unique_ptr<TextBase> m_english = Create(TextLanguage::English);
    const std::unique_ptr<TextBase> m_texts = Create(m_language);
};

// A translator's slip shows here: a lost line, a line too many, a placeholder with a typo.
TEST_P(Languages, HoldTheKeysAndPlaceholdersOfTheEnglishTable) {
    ASSERT_EQ(m_texts->GetLanguage(), m_language);
    const Keys keys = KeysOf(*m_english);
    Keys unequal;
    // Needs both lists sorted, which the nested loops of KeysOf ensure.
    std::ranges::set_symmetric_difference(keys, KeysOf(*m_texts), std::back_inserter(unequal));
    EXPECT_EQ(unequal, Keys()) << "Only one of the tables has these (type, index).";
    for (const auto& key : keys) {
        const std::string& original = Text(*m_english, key);
        const std::string& text = Text(*m_texts, key);
        EXPECT_EQ(text.empty(), original.empty()) << key.first << "/" << key.second;
        EXPECT_EQ(Placeholders(text), Placeholders(original)) << text;
    }
}

// A new text starts as a copy of the English one in every table, and must not stay so.
TEST_P(Languages, LeaveNoSentenceInEnglish) {
    if (m_language == TextLanguage::English) return;
    for (const auto& key : KeysOf(*m_english)) {
        const std::string& original = Text(*m_english, key);
        // Fewer than three spaces means a word or a short phrase, which two languages may rightly
        // share.
        if (std::ranges::count(original, ' ') < 3) continue;
        // English by intention: the feedback dialog in some tables, the German "quit the game?".
        if (TextType(key.first) == TextType::RateDialog && key.second >= 5) continue;
        if (m_language == TextLanguage::German && key == std::pair(int(TextType::General), 22)) continue;
        EXPECT_NE(Text(*m_texts, key), original) << key.first << "/" << key.second;
    }
}

// Range leaves out its end, so Last itself is not tested. GoogleTest wants the names unique, and
// made of letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(All, Languages, testing::Range(1, int(TextLanguage::Last)), [](const auto& info) {
    return EnumNames<TextLanguage>().ToString(TextLanguage(info.param), "?");
});
