/*
 * Shows a level's details in a popup and returns the player's choice. The content, made in init,
 * stacks title, score and quests on a node of its own, while CreateFrame supplies the panel with
 * its two buttons. Either button closes the window with its result, and the popup's owner decides
 * what follows.
 */
#include "Game/Menu/Adventure/LevelDetailPopup.h"

#include "Engine/Scene/Label.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/GameProgress.h"
#include "Game/InGame/LevelQuests.h"
#include "Game/Menu/Items/C_ColorCache.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Items/LabelSprite.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Vec2;

namespace {

constexpr int ScoreText = 104;
constexpr float TitleWidth = 350;

// One row for each button: the panel's node that takes it, its name, its text and the result it
// closes with. A new row adds a button, provided the panel has the node.
constexpr struct {
    const char *placeholder, *name;
    int textId;
    PopupResultEnum result;
} Buttons[] = {
    {"backButton", "back", 131, PopupResultEnum::Cancel},
    {"playButton", "play", 130, PopupResultEnum::Play},
};

}  // namespace

LevelDetailPopup* LevelDetailPopup::create(int level) {
    return engine::make<LevelDetailPopup>(level);
}

bool LevelDetailPopup::init(int level) {
    if (!PopupWindow::init()) return false;
    m_level = level;
    m_scale = 1;
    m_size = {320, 240};
    m_content = Node::create();
    // Lets a fade of the content reach the labels below it.
    m_content->setCascadeOpacity(true);
    addChild(m_content, ContentZ);
    AddTitle();
    AddScore();
    m_content->addChild(engine::make<LevelQuests>(level, false));
    ScreenUtils::NodeSetPos(m_content, AlignCenter, {0, 58});
    return true;
}

void LevelDetailPopup::AddTitle() {
    // Levels count from 0 but are shown from 1: level 0 reads "1. " and its title.
    const std::string text =
        StringUtils::FormatInteger(m_level + 1) + ". " + GetText(TextType::LevelTitle, m_level);
    auto* title = engine::Label::create(Font::Get("basic"), text);
    if (!title) return;
    title->setPosition(Vec2(0, 40));
    ScreenUtils::ScaleX(title, TitleWidth, 1);
    m_content->addChild(title);
}

void LevelDetailPopup::AddScore() {
    const int best = int(GameProgress::GetInstance()->GetLevelProgress(m_level).score);
    auto desc = LabelSpriteDesc::createTitle(GetText(ScoreText) + ": ", StringUtils::FormatInteger(best, 1));
    desc.gap = 10;
    LabelSprite* score = LabelSprite::create(desc);
    score->setPosition(Vec2(0, -130));
    score->setScale(0.8f);
    // The value label can be missing; the score is then added without the colour.
    if (engine::Label* value = score->GetValueLabel()) {
        value->setColor(C_ColorCache::Instance().GetColor3B(E_GameColors::Neutral));
    }
    m_content->addChild(score);
}

C_UXElement* LevelDetailPopup::CreateFrame(const engine::Size& /*size*/) {
    auto* panel = new C_UXElement(S_UXElement("LargeAdvPanel.csb"));
    for (const auto& button : Buttons) {
        S_UXElement desc("PanelButton.csb");
        desc.buttonName = button.name;
        desc.textId = button.textId;
        desc.fontName = "small";
        // Each button keeps its own copy of the result. It also holds this popup, so it must not
        // be clicked after the popup is gone.
        desc.onClick = [this, result = button.result](C_UXElement*, bool) { CloseWithResult(result); };
        panel->AttachNode(button.placeholder, new C_UXElement(desc));
    }
    return panel;
}

}  // namespace game
