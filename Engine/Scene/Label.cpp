/*
 * Breaks a text into lines and draws it with the pictures of a bitmap font, also in scripts that
 * are written without blanks. Whatever changes text, font, alignment or width runs layOut(), which
 * breaks the lines, places a picture for each visible character and sets the content size.
 * Measures are texture pixels until placePictures() divides them by the content scale factor.
 * draw() only transforms the stored pictures and passes them to the renderer, so nothing is
 * measured while drawing.
 */
#include "Engine/Scene/Label.h"

#include <algorithm>
#include <vector>

#include "Engine/App/Director.h"
#include "Engine/Base/Utf8.h"
#include "Engine/Render/BitmapFont.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Scene/DrawColor.h"

namespace engine {

constexpr char32_t Blank = ' ', LineFeed = '\n', FixedBlank = 0xA0;

// Texture pixels. A limit that was read from a label in points must hold that label's text.
constexpr float Rounding = 0.01f;

struct Label::State {
    struct Line {
        size_t first, end;  // Characters of the text.
        float width;        // In texture pixels, as all measures here.
    };
    // A character's picture in the label's space.
    struct Picture {
        Rect area;
        float left, top, right, bottom;
        Texture* page;
    };

    std::string fontFile, text;
    RefPtr<BitmapFont> font;
    TextAlignment alignment = TextAlignment::Left;
    float maxLineWidth = 0;
    std::u32string characters;
    std::vector<Line> lines;
    std::vector<Picture> pictures;

    // A font without a fixed blank lends the picture and advance of its ordinary one. Needs a
    // font, which layOut() makes sure of.
    const BitmapFont::Glyph* findGlyph(char32_t character) const {
        const BitmapFont::Glyph* glyph = font->find(character);
        return !glyph && character == FixedBlank ? font->find(Blank) : glyph;
    }

    // From the pen before a character to the pen after it.
    float getAdvance(size_t lineStart, size_t index) const {
        const BitmapFont::Glyph* glyph = findGlyph(characters[index]);
        // A character that the font lacks takes no room and gets no picture.
        if (!glyph) return 0;
        // The first character of a line has no neighbour, so the same character can be narrower or
        // wider there than inside a line. Widths must therefore be measured anew for each possible
        // start.
        const float kerning =
            index > lineStart ? font->getKerning(characters[index - 1], characters[index]) : 0;
        return glyph->advance + kerning;
    }

    void breakLines(float largestWidth);
    bool mayBreakBefore(size_t paragraph, size_t index) const;
    void breakParagraph(size_t first, size_t end, float largestWidth);
    void placePictures(float factor, float boxWidth);
};

// Scripts that are written without blanks.
static bool isIdeographic(char32_t c) {
    return (c >= 0x3000 && c < 0x3100) || (c >= 0x31F0 && c < 0x3200) || (c >= 0x3400 && c < 0xA000) ||
           (c >= 0xF900 && c < 0xFB00) || (c >= 0xFF00 && c < 0xFFF0) || (c >= 0x20000 && c < 0x30000);
}
static bool isHiragana(char32_t c) {
    return c > 0x3040 && c < 0x30A0;
}
// With the sign that makes a vowel long.
static bool isKatakana(char32_t c) {
    return (c > 0x30A0 && c < 0x30FB) || c == U'ー';
}

// Characters that may not begin or not end a line there. Katakana spell foreign words, which stay whole.
static bool mayBreakBetween(char32_t before, char32_t after) {
    constexpr std::u32string_view NeverFirst =
        U"、。，．・：；？！）」』】〉》〕］｝ー々っゃゅょッャュョをへ…’”'\",.!?:;)%";
    constexpr std::u32string_view NeverLast = U"（「『【〈《〔［｛‘“([";
    // One side at least must belong to a script without blanks: two Latin letters are not parted
    // here, a Latin letter and a Chinese character may be.
    return (isIdeographic(before) || isIdeographic(after)) && before != FixedBlank && after != FixedBlank &&
           !(isKatakana(before) && isKatakana(after)) && NeverFirst.find(after) == NeverFirst.npos &&
           NeverLast.find(before) == NeverLast.npos;
}

constexpr std::u32string_view Stops = U"、。，．？！,.!?";

// How much a break between two characters disturbs the reader. In Japanese a phrase ends with hiragana, which
// spell endings and particles, and the next one seldom begins with them.
static int getBreakCost(char32_t before, char32_t after) {
    if (!isIdeographic(before) && !isIdeographic(after)) return 0;
    if (Stops.find(before) != Stops.npos) return 0;
    // "は" before "東" costs 1, since a phrase probably ends there; "猫" before "が" costs 3, as it
    // cuts off a particle.
    if (isHiragana(before) != isHiragana(after)) return isHiragana(before) ? 1 : 3;
    const auto isOther = [](char32_t c) { return isKatakana(c) || !isIdeographic(c); };
    // Where neither or both are hiragana, a change to or from katakana or Latin costs 2. Inside a
    // run of hiragana or of Chinese characters, as between "東" and "京", it costs 4.
    return isOther(before) || isOther(after) ? 2 : 4;
}

// Every line feed ends a paragraph, and each paragraph gives at least one line: "a" with a line
// feed after it makes two lines, an empty text one.
void Label::State::breakLines(float largestWidth) {
    lines.clear();
    for (size_t first = 0;;) {
        const size_t end = std::min(characters.find(LineFeed, first), characters.size());
        breakParagraph(first, end, largestWidth);
        if (end == characters.size()) return;
        first = end + 1;
    }
}

// At the place of blanks only before the character that follows them.
bool Label::State::mayBreakBefore(size_t paragraph, size_t index) const {
    // The index must lie behind the start of the paragraph, because the character before it is
    // read.
    if (characters[index] == Blank) return false;
    if (characters[index - 1] != Blank) return mayBreakBetween(characters[index - 1], characters[index]);
    // French has a blank before a sign. One that begins a word is another matter: Turkish writes %50.
    constexpr std::u32string_view Signs = U"!?:;%";
    // The comparison with Blank also takes in the line feed, whose code is smaller.
    const bool isAlone = index + 1 == characters.size() || characters[index + 1] <= Blank;
    if (isAlone && Signs.find(characters[index]) != Signs.npos) return false;
    // Something other than blanks must stand between the start of the paragraph and here.
    // Otherwise a break after leading blanks would leave an empty line.
    return characters.find_last_not_of(Blank, index - 1) + 1 > paragraph;
}

// The fewest lines; of these the ones with the best breaks; of these the ones with the fullest first line.
void Label::State::breakParagraph(size_t first, size_t end, float largestWidth) {
    float width = 0;
    for (size_t i = first; i < end; ++i) width += getAdvance(first, i);
    // An empty paragraph ends here too, as a line of no width, so that blank lines keep their
    // height. A limit of 0 or less means none.
    if (largestWidth <= 0 || width <= largestWidth + Rounding) {
        lines.push_back({first, end, width});
        return;
    }

    // Far more than a break can cost: 25 lines have 24 breaks of at most 4 and perhaps 2 for a
    // short end, together 98, so up to there one line less always wins.
    constexpr int LineCost = 100;
    // The best line from each character where one may begin, and what it and all after it cost.
    struct Choice {
        Line line{};
        size_t next = 0;
        int cost = 0;
    };
    std::vector<Choice> choices(end - first + 1);
    // Three characters alone look lost there.
    const auto getLastLineCost = [&](size_t start) {
        const size_t length = end - start - (Stops.find(characters[end - 1]) != Stops.npos);
        return isIdeographic(characters[start]) && length < 4 ? 2 : 0;
    };
    // Runs from the end to the start, so that the costs of all that follows a break are known when
    // a line before it is weighed. Places where no line may begin keep next = 0 and are not
    // reached.
    for (size_t start = end; start-- > first;) {
        if (start > first && !mayBreakBefore(first, start)) continue;
        Choice& best = choices[start - first];
        Line line{start, start, 0};  // Blanks at its end vanish in the break.
        width = 0;
        for (size_t i = start; i < end;) {
            width += getAdvance(start, i);
            if (characters[i++] != Blank) line = {start, i, width};
            // Stops only once there is a choice. A word wider than the limit thus gets a line of
            // its own and sticks out, and every start leads on to the end.
            if (best.next > 0 && line.width > largestWidth + Rounding) break;
            const bool isLast = i == end;
            if (!isLast && !mayBreakBefore(first, i)) continue;
            int cost = LineCost + choices[i - first].cost;
            cost += isLast ? getLastLineCost(start) : getBreakCost(characters[line.end - 1], characters[i]);
            // With equal costs the later break replaces the earlier one, which makes the line
            // fuller. The paragraph's last line runs to its end, blanks included.
            if (best.next == 0 || cost <= best.cost)
                best = {isLast ? Line{start, end, width} : line, i, cost};
        }
    }
    // Follows the best choices from the start of the paragraph; each next is where the following
    // line begins.
    for (size_t i = first; i < end; i = choices[i - first].next) lines.push_back(choices[i - first].line);
}

void Label::State::placePictures(float factor, float boxWidth) {
    pictures.clear();
    const float lineHeight = font->getLineHeight();
    // y points up, so the first line starts at the full height: two lines of 40 pixels have their
    // tops at 80 and 40.
    float top = lines.size() * lineHeight;
    for (const Line& line : lines) {
        // The box is as wide as the widest line, not as the limit, so alignment shows only between
        // lines of different widths.
        const float space = boxWidth - line.width;
        float pen = alignment == TextAlignment::Left    ? 0
                    : alignment == TextAlignment::Right ? space
                                                        : space / 2;
        for (size_t i = line.first; i < line.end; ++i) {
            const float advance = getAdvance(line.first, i);
            const BitmapFont::Glyph* glyph = findGlyph(characters[i]);
            if (glyph && glyph->rect.size.width > 0) {
                Texture* page = font->getPage(glyph->page);
                const float wide = page->getPixelsWide(), high = page->getPixelsHigh();
                // getAdvance() contains the kerning already. It is taken out again because it must
                // shift this picture as well as the pen.
                const float kerning = advance - glyph->advance;
                const Rect area(pen + kerning + glyph->offset.x,
                                top - glyph->offset.y - glyph->rect.size.height, glyph->rect.size.width,
                                glyph->rect.size.height);
                // The area goes into points, the texture positions into fractions of the page. The
                // latter count from the top row, so the smaller y is the upper edge.
                pictures.push_back({Rect(area.origin / factor, area.size / factor),
                                    glyph->rect.getMinX() / wide, glyph->rect.getMinY() / high,
                                    glyph->rect.getMaxX() / wide, glyph->rect.getMaxY() / high, page});
            }
            pen += advance;
        }
        top -= lineHeight;
    }
}

// Gives null when the font cannot be had.
Label* Label::create(const std::string& fontFile, const std::string& text, TextAlignment alignment,
                     float maxLineWidth) {
    auto* label = new Label();
    if (label->init(fontFile, text, alignment, maxLineWidth)) {
        label->releaseLater();
        return label;
    }
    label->release();
    return nullptr;
}

Label::Label() : m_state(std::make_unique<State>()) {
    Node::setAnchorPoint(Vec2(0.5f, 0.5f));
}

Label::~Label() = default;

bool Label::init() {
    return Node::init();
}

bool Label::init(const std::string& fontFile, const std::string& text, TextAlignment alignment,
                 float maxLineWidth) {
    if (!Node::init()) return false;
    m_state->alignment = alignment;
    m_state->maxLineWidth = maxLineWidth;
    if (!setFontFile(fontFile)) return false;
    setText(text);
    return true;
}

bool Label::setFontFile(const std::string& fontFile) {
    BitmapFont* font = BitmapFont::get(fontFile);
    // On failure the earlier font and layout stay as they are.
    if (!font) return false;
    m_state->font = font;
    m_state->fontFile = fontFile;
    layOut();
    return true;
}

const std::string& Label::getFontFile() const {
    return m_state->fontFile;
}

void Label::setText(const std::string& text) {
    m_state->text = text;
    m_state->characters = decodeUtf8(text);
    layOut();
}

const std::string& Label::getText() const {
    return m_state->text;
}

void Label::setAlignment(TextAlignment alignment) {
    m_state->alignment = alignment;
    layOut();
}

TextAlignment Label::getAlignment() const {
    return m_state->alignment;
}

void Label::setMaxLineWidth(float points) {
    m_state->maxLineWidth = points;
    layOut();
}

float Label::getLineHeight() const {
    return m_state->font ? m_state->font->getLineHeight() / Director::getInstance().getContentScaleFactor()
                         : 0;
}

int Label::getLineCount() const {
    return static_cast<int>(m_state->lines.size());
}

void Label::layOut() {
    // Text and settings are kept until a font arrives; setFontFile() then lays them out.
    if (!m_state->font) return;
    const float factor = Director::getInstance().getContentScaleFactor();
    // The limit comes in points: 100 at a factor of 2 allows 200 texture pixels.
    m_state->breakLines(m_state->maxLineWidth * factor);
    float width = 0;
    for (const State::Line& line : m_state->lines) width = std::max(width, line.width);
    m_state->placePictures(factor, width);
    setContentSize(Size(width, m_state->lines.size() * m_state->font->getLineHeight()) / factor);
}

void Label::draw(Renderer& renderer, const Transform& world) {
    if (getDrawnOpacity() == 0) return;
    const Color4B color = toDrawColor(getDrawnColor(), getDrawnOpacity());
    for (const State::Picture& picture : m_state->pictures) {
        const Rect& area = picture.area;
        // The order is the one drawQuad() asks for: lower left, lower right, upper left, upper
        // right. Each corner is transformed by itself, so a turned or slanted label works too.
        const Vec2 corners[] = {world.apply(area.origin), world.apply(Vec2(area.getMaxX(), area.getMinY())),
                                world.apply(Vec2(area.getMinX(), area.getMaxY())),
                                world.apply(Vec2(area.getMaxX(), area.getMaxY()))};
        const Vertex vertices[4] = {
            {corners[0].x, corners[0].y, picture.left, picture.bottom, color},
            {corners[1].x, corners[1].y, picture.right, picture.bottom, color},
            {corners[2].x, corners[2].y, picture.left, picture.top, color},
            {corners[3].x, corners[3].y, picture.right, picture.top, color},
        };
        // The colour is premultiplied already, hence this blend mode. Neighbouring characters of
        // one page can share a draw call.
        renderer.drawQuad(picture.page, BlendFunction::Premultiplied, vertices, getGlobalZOrder());
    }
}

}  // namespace engine
