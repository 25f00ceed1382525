#pragma once

#include <memory>
#include <string>

#include "Engine/Scene/Node.h"

namespace engine {

class BitmapFont;

enum class TextAlignment { Left, Center, Right };

// A text in a bitmap font (Engine/Render/BitmapFont.h), anchor (0.5, 0.5). Its size is right in the statement
// after text, width or font were set: as wide as the widest line, as high as its lines. An empty text is one
// line of width 0.
//
// A line feed breaks the line. With a largest width lines also break at blanks, and between characters of
// scripts without blanks, there best where a sentence or phrase ends; a longer word stays whole. U+00A0 never
// breaks.
class Label : public Node {
public:
    // Null when the font can't be loaded. A width of 0 means no limit.
    static Label* create(const std::string& fontFile, const std::string& text,
                         TextAlignment alignment = TextAlignment::Left, float maxLineWidth = 0);
    Label();
    ~Label() override;
    bool init() override;
    bool init(const std::string& fontFile, const std::string& text, TextAlignment alignment,
              float maxLineWidth);

    // False when the file can't be loaded; the label then keeps its font.
    bool setFontFile(const std::string& fontFile);
    const std::string& getFontFile() const;
    virtual void setText(const std::string& text);
    const std::string& getText() const;
    void setAlignment(TextAlignment alignment);
    TextAlignment getAlignment() const;
    void setMaxLineWidth(float points);
    float getLineHeight() const;
    int getLineCount() const;

    void draw(Renderer& renderer, const Transform& world) override;

private:
    void layOut();

    struct State;
    std::unique_ptr<State> m_state;
};

}  // namespace engine
