#include "Engine/Scene/Label.h"
#include "Tests/Support/Screen.h"

using namespace engine;

namespace {

// Characters are 10 wide, lines 20 high, in points and pixels alike; A and V stand 4 closer together.
class LabelTest : public Screen {
protected:
    void SetUp() override {
        Screen::SetUp();
        writeImage("font.png", 16, 16, Red);
        std::string font =
            "info face=\"any\" size=12\ncommon lineHeight=20 base=16 pages=1\npage id=0 file=\"font.png\"\n";
        for (int c = ' '; c < 127; ++c) font += makeCharacter(c);
        for (const int c : U"日本語の。カタナー‘’") font += makeCharacter(c);
        write("font.fnt", font + "kerning first=65 second=86 amount=-4\n");
    }
    static std::string makeCharacter(int c) {
        return "char id=" + std::to_string(c) +
               " x=0 y=0 width=8 height=8 xoffset=1 yoffset=4 xadvance=10 page=0 chnl=15\n";
    }
};

}  // namespace

TEST_F(LabelTest, SizeIsRightInTheNextStatement) {
    m_director.setContentScaleFactor(2);
    Label* label = Label::create("font.fnt", "four");
    ASSERT_NE(label, nullptr);
    EXPECT_EQ(label->getContentSize(), Size(20, 10));
    label->setText("one two three");
    EXPECT_EQ(label->getContentSize(), Size(65, 10));
    label->setMaxLineWidth(36);
    EXPECT_EQ(label->getContentSize(), Size(35, 20));
    label->setText("");
    EXPECT_EQ(label->getContentSize(), Size(0, 10));
}

TEST_F(LabelTest, BreaksLines) {
    const struct {
        const char* text;
        float limit;
        int lines;
        float width;
    } cases[] = {
        {"a\n\nb", 0, 3, 10},
        {"\na\n", 0, 3, 10},
        {"  a  ", 0, 1, 50},
        {"aa bb", 49, 2, 20},
        {"aa bb", 50, 1, 50},
        {"aa   bb", 30, 2, 20},      // All blanks of the break vanish.
        {"a toolong b", 30, 3, 70},  // A word stays whole.
        {"toolong", 30, 1, 70},
        {"  toolong", 30, 1, 90},  // Leading blanks give no line of their own.
        {"aa\xC2\xA0"
         "bb c",
         30, 2, 50},  // A fixed blank never breaks.
        {"a b c d e f", 30, 3, 30},
        {"aa b !", 40, 2, 30},   // A sign alone begins no line,
        {"aa b %c", 40, 2, 40},  // but a word may begin with one.
        {"日本語日本語", 40, 2, 40},
        {"日本語。日本", 30, 3, 20},        // The full stop takes its character along.
        {"日本語。日本語日本", 80, 2, 50},  // A sentence ends,
        {"日本の日本語日本", 60, 2, 50},    // or a phrase.
        {"日本カタナーカタナ", 80, 2, 70},  // Katakana are one word.
        {"日本 ‘日本語’ 日本", 90, 2, 80},  // Quotation marks stay with their words.
        {"日本語日本語日本", 70, 2, 40},    // The last line is not left with a few characters.
        {"AVAV", 0, 1, 32},
        {"a\x01\xFF"
         "b",
         0, 1, 20},  // What the font lacks takes no room.
    };
    for (const auto& c : cases) {
        const Label* label = Label::create("font.fnt", c.text, TextAlignment::Left, c.limit);
        EXPECT_EQ(label->getLineCount(), c.lines) << c.text;
        EXPECT_EQ(label->getContentSize(), Size(c.width, 20.0f * c.lines)) << c.text;
    }
}

TEST_F(LabelTest, AlignsEachLineInsideItsBox) {
    Label* label = Label::create("font.fnt", "aaaaaa\na");
    label->setPosition(100, 50);
    m_scene->addChild(label);
    const struct {
        TextAlignment alignment;
        int x;
    } cases[] = {{TextAlignment::Left, 75}, {TextAlignment::Center, 100}, {TextAlignment::Right, 125}};
    for (const auto& shown : cases) {
        label->setAlignment(shown.alignment);
        frame();
        for (const auto& other : cases)
            EXPECT_EQ(at(other.x, 42), shown.x == other.x ? Red : Black) << shown.x;
        EXPECT_EQ(at(75, 62), Red);
    }
}

TEST_F(LabelTest, DamagedFontsAreLoggedOnceAndKeepTheOldOne) {
    write("empty.fnt", "");
    write("pageless.fnt", "common lineHeight=20\nchar id=65 x=0 y=0 width=8 height=8 xadvance=10 page=0\n");
    write("wrongpage.fnt",
          "common lineHeight=20\npage id=0 file=\"font.png\"\nchar id=65 xadvance=10 page=3\n");
    write("unpainted.fnt",
          "common lineHeight=20\npage id=0 file=\"none.png\"\nchar id=65 xadvance=10 page=0\n");
    write("cut.fnt", "common lineHeight=\npage id=0 file=\"");
    Label* label = Label::create("font.fnt", "text");
    for (const std::string name : {"empty", "pageless", "wrongpage", "unpainted", "cut", "missing"}) {
        EXPECT_EQ(Label::create(name + ".fnt", "text"), nullptr) << name;
        EXPECT_FALSE(label->setFontFile(name + ".fnt")) << name;
        EXPECT_EQ(countLog(name + ".fnt"), 1) << name;
    }
    EXPECT_EQ(label->getFontFile(), "font.fnt");
    EXPECT_EQ(label->getContentSize(), Size(40, 20));
}
