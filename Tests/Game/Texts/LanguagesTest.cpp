#include <gtest/gtest.h>

#include <regex>
#include <set>

#include "Game/Texts/TextFactory.h"

using namespace game;

static std::unique_ptr<TextBase> Create(TextLanguage language) {
    TextContext context;
    return std::unique_ptr<TextBase>(TextFactory::GetInstance()->GenericCreate(language, context));
}

static bool Has(const TextBase& texts, TextType type, int index) {
    const std::string& text = texts.GetText(type, index);
    return text != "#MISSING TEXT#" && text != "Invalid text type!!!";
}

static std::multiset<std::string> Placeholders(const std::string& text) {
    static const std::regex braces("\\{[^}]*\\}?|\\}");
    return {std::sregex_token_iterator(text.begin(), text.end(), braces), {}};
}

class Languages : public testing::TestWithParam<int> {};

// A translator's slip shows here: a lost line, a line too many, a placeholder with a typo.
TEST_P(Languages, HoldTheKeysAndPlaceholdersOfTheEnglishTable) {
    const auto english = Create(TextLanguage::English);
    const auto texts = Create(TextLanguage(GetParam()));
    ASSERT_EQ(int(texts->GetLanguage()), GetParam());

    int count = 0;
    for (int type = 0; type <= 30; ++type) {
        for (int index = 0; index < 800; ++index) {
            SCOPED_TRACE(std::to_string(type) + "/" + std::to_string(index));
            const bool has = Has(*english, TextType(type), index);
            ASSERT_EQ(Has(*texts, TextType(type), index), has);
            if (!has) continue;
            ++count;
            const std::string& original = english->GetText(TextType(type), index);
            const std::string& text = texts->GetText(TextType(type), index);
            EXPECT_EQ(text.empty(), original.empty());
            EXPECT_EQ(Placeholders(text), Placeholders(original)) << text;
        }
    }
    EXPECT_EQ(count, 501);
}

INSTANTIATE_TEST_SUITE_P(All, Languages, testing::Range(1, int(TextLanguage::Last)), [](const auto& info) {
    return EnumNames<TextLanguage>().ToString(TextLanguage(info.param), "?");
});
