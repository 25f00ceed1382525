/*
 * Checks how the text database chooses its tables and fonts. SetLanguage comes first in each test,
 * since it decides what m_current and GetFont give afterwards. The English table is held beside
 * the current one and outlasts a change of language.
 */
#include <gtest/gtest.h>

#include "Game/Texts/TextDb.h"
#include "Game/Texts/TextFactory.h"

using namespace game;

TEST(TextDb, TellsAMissingTextFromAnEmptyOne) {
    TextDb db;
    db.SetLanguage(TextLanguage::German);
    const TextBase& texts = *db.m_current;
    EXPECT_EQ(texts.GetText(TextType::RateDialog, 0), "MAGST DU VELDRITH?");
    EXPECT_EQ(texts.GetText(TextType::ShopSubcategory, 0), "");
    // A gap within a valid type and the Reserved type give one marker; type number 5 below gives
    // another.
    EXPECT_EQ(texts.GetText(TextType::General, 92), "#MISSING TEXT#");
    EXPECT_EQ(texts.GetText(TextType::Reserved, 0), "#MISSING TEXT#");
    EXPECT_EQ(texts.GetText(TextType(5), 0), "Invalid text type!!!");
}

TEST(TextDb, FontsFollowTheLanguage) {
    TextDb db;
    const struct {
        TextLanguage language;
        const char* font;
    } cases[] = {
        {TextLanguage::Korean, "small_kr.fnt"},
        {TextLanguage::Chinese, "small_zh.fnt"},
        {TextLanguage::Japanese, "small_jp.fnt"},
        {TextLanguage::Russian, "small.fnt"},
    };
    for (const auto& [language, font] : cases) {
        db.SetLanguage(language);
        EXPECT_STREQ(db.GetFont("small"), font);
    }
}

TEST(TextDb, KeepsEnglishForReports) {
    TextDb db;
    db.SetLanguage(TextLanguage::Czech);
    const TextBase* english = db.m_english.get();
    db.SetLanguage(TextLanguage::Turkish);
    // Compares addresses: the second SetLanguage must keep the very same English table, not load
    // an equal one.
    EXPECT_EQ(db.m_english.get(), english);
    EXPECT_EQ(english->GetText(TextType::General, 1), "YES");
    EXPECT_EQ(db.m_current->GetText(TextType::General, 1), "EVET");
}

TEST(TextDb, ALanguageWithoutATableGivesEnglish) {
    TextDb db;
    // Last has no table of its own, so the English one steps in.
    db.SetLanguage(TextLanguage::Last);
    EXPECT_EQ(db.m_current->GetLanguage(), TextLanguage::English);
    EXPECT_STREQ(db.GetFont("basic"), "basic.fnt");
}
