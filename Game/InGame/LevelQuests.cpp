#include "Game/InGame/LevelQuests.h"

#include <algorithm>
#include <cmath>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Label.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/GameProgress.h"
#include "Game/Menu/Items/C_ColorCache.h"
#include "Game/Menu/Items/SpriteUtils.h"
#include "Game/Terrain/LevelDescriptor.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Color3B;
using engine::Label;
using engine::Node;
using engine::Size;
using engine::Sprite;
using engine::Vec2;

namespace {

constexpr int RowCount = 3;
constexpr float RowHeight = 35;
constexpr float LineWidth = 280;
constexpr float TextWidth = 160;
constexpr Size TextRoom{142, 32};  // Up to the value that has made room for the mark; between two lines.
constexpr float ValueWidth = 66;   // Up to the star, later up to the mark.
constexpr Color3B MissedColor{220, 220, 220};
constexpr Color3B DarkStarColor{128, 128, 128};

// What is looked for in a row again.
enum RowTag { ValueTag = 1, StarTag = 2 };

constexpr float RowInterval = 0.8f;  // Seconds from one resolved quest to the next,
constexpr float EndDelay = 1.4f;     // and from the last one to the end.

Label* AddLabel(Node* row, const std::string& text, const Vec2& anchor, const Vec2& position, int z,
                float maxLineWidth = 0) {
    Label* label = Label::create(Font::Get("small"), text, engine::TextAlignment::Left, maxLineWidth);
    if (!label) return nullptr;
    label->setAnchorPoint(anchor);
    label->setPosition(position);
    row->addChild(label, z);
    return label;
}

// Not in every language do the words end in the blank before the time.
std::string AppendTime(const std::string& words, int seconds) {
    return words + (words.ends_with(' ') ? "" : " ") + StringUtils::FormatTime(seconds);
}

engine::Action* PopIn(float scale) {
    return engine::easeBounceOut(engine::scaleTo(0.3f, scale));
}

}  // namespace

bool LevelQuests::init(int level, bool inGame) {
    if (!Node::init()) return false;
    m_level = level;
    m_inGame = inGame;
    setCascadeOpacity(true);
    UpdateUI(false);
    return true;
}

void LevelQuests::onEnter() {
    Node::onEnter();
    scheduleUpdate();
}

void LevelQuests::onLeave() {
    unscheduleUpdate();
    Node::onLeave();
}

// --- Rows ---

void LevelQuests::UpdateUI(bool animate) {
    m_animate = animate;
    removeAllChildren();
    if (m_inGame) GameData::GetInstance()->UpdateLevelProgress(false);
    const LevelProgress progress = m_inGame ? GameData::GetInstance()->GetLevelProgress()
                                            : GameProgress::GetInstance()->GetLevelProgress(m_level);
    AddQuestUI(Vec2(), 0, progress, GetText(112), GetText(113), "");

    const C_LevelDescriptor* level = C_LevelDb::GetInstance()->GetLevelInfo(GameMode::Adventure, m_level);
    if (!level) return;
    std::string time;
    if (progress.time > 0) {
        time = AppendTime(GetText(m_inGame ? 116 : 115), static_cast<int>(std::ceil(progress.time)));
    }
    AddQuestUI(Vec2(0, -RowHeight), 1, progress, AppendTime(GetText(114), level->GetTimeQuest()), "", time);

    const auto getCustomText = [&](TextType type, int threshold) {
        const std::string& text = GetText(type, level->GetCustomQuestType());
        return StringUtils::Format(text, "{threshold}", StringUtils::FormatInteger(threshold));
    };
    std::string value;
    if (progress.threshold != 0) {
        value = getCustomText(m_inGame ? TextType::LevelQuestCurrent : TextType::LevelQuestBest,
                              progress.threshold);
    }
    AddQuestUI(Vec2(0, -2 * RowHeight), 2, progress,
               getCustomText(TextType::LevelQuestGoal, level->GetCustomQuestThreshold()), "", value);
}

void LevelQuests::AddQuestUI(const Vec2& position, int index, const LevelProgress& progress,
                             const std::string& title, const std::string& subtitle,
                             const std::string& value) {
    const bool isAchieved = progress.quest.test(index);
    Sprite* line = SpriteUtils::CreateSprite("elements/lmnt_white_line.png");
    if (line->getContentSize().width > 0) line->setScaleX(LineWidth / line->getContentSize().width);
    line->setPosition(position + Vec2(0, -16));
    addChild(line, 1);

    Node* row = Node::create();
    row->setCascadeOpacity(true);
    row->setPosition(position);
    addChild(row, 2, index);
    Label* text = AddLabel(row, !isAchieved && !subtitle.empty() ? subtitle : title, {0, 0.5f}, {-130, 0}, 2,
                           TextWidth);
    if (text) {
        const Size size = text->getContentSize();
        text->setScale(std::min({1.0f, TextRoom.width / size.width, TextRoom.height / size.height}));
        if (!isAchieved) text->setColor(MissedColor);
    }
    if (!value.empty()) {
        if (Label* label = AddLabel(row, value, {0.5f, 0.5f}, {80, 0}, 2)) {
            label->setTag(ValueTag);
            ScreenUtils::ScaleX(label, ValueWidth, 1);
            label->setColor(isAchieved ? C_ColorCache::Instance().GetColor3B(E_GameColors::Neutral)
                                       : MissedColor);
        }
    }

    // A star that this run has earned lights up only when its row is resolved.
    GameProgress* saved = GameProgress::GetInstance();
    const LevelProgress stars =
        m_inGame && m_animate ? saved->m_previousProgress : saved->GetLevelProgress(m_level);
    Sprite* star = SpriteUtils::CreateSprite("icons/icon_star.png");
    star->setPosition(Vec2(125, 0));
    if (!stars.quest.test(index)) star->setColor(DarkStarColor);
    row->addChild(star, 2, StarTag);
}

// --- One after the other ---

void LevelQuests::update(float dt) {
    Node::update(dt);
    if (m_animate && m_inGame) {
        if (m_index < RowCount && m_timer > RowInterval) {
            UpdateQuest();
            m_timer = 0;
        }
        if (m_index == RowCount && !m_resolved && m_timer > EndDelay) {
            m_resolved = true;
            m_onQuestResolutionComplete.Raise(this, {});
        }
    }
    m_timer += dt;
}

void LevelQuests::UpdateQuest() {
    using namespace engine;
    const int index = m_index++;
    const LevelProgress& run = GameData::GetInstance()->GetLevelProgress();
    const bool isAchieved = run.runQuestsMet.test(index);
    int bonus = 0;
    if (const auto points = run.questPoints.find(static_cast<LevelQuestState::Enum>(index));
        isAchieved && points != run.questPoints.end()) {
        bonus = points->second;
    }

    if (Node* row = getChildByTag(index)) {
        Sprite* mark = SpriteUtils::CreateSprite(isAchieved ? "buttons/btn_dialog_yes_off.png"
                                                            : "buttons/btn_dialog_no_off.png");
        mark->setPosition(Vec2(100, -1));
        mark->setScale(0.1f);
        mark->setOpacity(0);
        row->addChild(mark, 5);
        const auto markComplete = [this] { OnCheckComplete(); };
        if (Node* value = row->getChildByTag(ValueTag)) {
            // It makes room for the mark, and for the bonus above it.
            value->runAction(easeSineInOut(moveBy(0.3f, Vec2(-28, -8))));
            mark->setPosition(Vec2(100, 5));
            SoundManager::GetInstance()->Play("hero_slide");
            mark->runAction(sequence({delay(0.3f), call(markComplete), fadeIn(0.01f), PopIn(0.7f)}));
        } else {
            mark->runAction(sequence({fadeIn(0.01f), call(markComplete), PopIn(0.7f)}));
        }

        const Node* place = row->getChildByTag(StarTag);
        if (isAchieved && place && !GameProgress::GetInstance()->m_previousProgress.quest.test(index)) {
            Sprite* star = SpriteUtils::CreateSprite("icons/icon_star.png");
            star->setPosition(place->getPosition());
            star->setOpacity(0);
            row->addChild(star, 5);
            star->runAction(
                sequence({delay(0.6f), call([this] { OnStarComplete(); }), fadeIn(0.01f), PopIn(1.1f)}));
        }
        if (bonus > 0) {
            Label* label = AddLabel(row, GetText(104) + " +" + StringUtils::FormatInteger(bonus),
                                    {0.5f, 0.5f}, mark->getPosition() + Vec2(-48, 2), 5);
            if (label) {
                ScreenUtils::ScaleX(label, ValueWidth, 1);
                label->setOpacity(0);
                label->runAction(sequence({fadeIn(0.3f), delay(1), fadeOut(0.3f)}));
            }
        }
    }
    m_onScoreUpdate.Raise(this, LevelQuestArgs(bonus));
}

void LevelQuests::OnCheckComplete() {
    SoundManager::GetInstance()->Play("goblincarriage_lash");
}

void LevelQuests::OnStarComplete() {
    SoundManager::GetInstance()->Play("pick_bonus");
}

}  // namespace game
