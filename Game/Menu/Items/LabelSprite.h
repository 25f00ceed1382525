#pragma once

#include <functional>
#include <string>

#include "Engine/Scene/Node.h"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

struct LabelSpriteDesc {
    using Getter = std::function<std::string()>;

    static LabelSpriteDesc createTitle(const std::string& name, const std::string& valueText);
    static LabelSpriteDesc createTitle(const std::string& name, Getter getter);
    static LabelSpriteDesc createIcon(const std::string& icon, const std::string& valueText);
    static LabelSpriteDesc createIcon(const std::string& icon, Getter getter);
    static LabelSpriteDesc createElement(engine::Node* host, const std::string& name, const std::string& icon,
                                         Getter getter);

    std::string nameText;
    std::string fontFile;  // empty: the font "basic"
    std::string icon;      // a loaded frame
    bool iconOnRight = false;
    float gap = 0;  // between name or icon and value, in design points
    std::string valueText;
    Getter valueGetter;
    float maxNameWidth = -1;       // from 1 on the name is scaled down to it
    engine::Node* host = nullptr;  // its children "icon", "name" and "value" show the content,
                                   // the texts aligned by the anchors of theirs
};

// A name or an icon beside a value, centred on the gap between them.
class LabelSprite : public engine::Node {
public:
    static LabelSprite* create(const LabelSpriteDesc& desc);
    explicit LabelSprite(const LabelSpriteDesc& desc);
    bool init() override;

    void SetValue(const std::string& text);
    // Asks the getter, if there is one.
    void UpdateValue();

    engine::Label* GetValueLabel() const { return m_valueLabel; }
    engine::Label* GetNameLabel() const { return m_nameLabel; }
    engine::Sprite* GetIcon() const { return m_icon; }

private:
    void InitInHost();
    void InitStandalone();

    LabelSpriteDesc m_desc;
    std::string m_value;
    engine::RefPtr<engine::Label> m_valueLabel, m_nameLabel;
    engine::Sprite* m_icon = nullptr;
};

}  // namespace game
