#include "Game/InGame/QuestList.h"

#include <algorithm>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Label.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/Items/C_ColorCache.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Items/LabelSprite.h"
#include "Game/Menu/Popups/MessageBox.h"
#include "Game/Menu/Popups/NotEnoughCoinsPopup.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Platform/Android/AdController.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Label;
using engine::Node;
using engine::Sprite;
using engine::Vec2;

namespace {

constexpr int SkipPrice = 1500;
constexpr int NotEnoughText = 23;
constexpr int SkipText = 28;

// What is looked for in a row again.
enum RowTag { TitleTag = 3001, ProgressTag, CompletedTag = 3004, FailedTag, SkipTag };

constexpr float LineWidth = 290;
constexpr float SlotHeight = 40;
constexpr float TitleWidth = 200;  // Up to the marks.
constexpr Vec2 RowBase{-LineWidth / 2, 20};

constexpr float FadeTime = 0.3f;
constexpr float PauseBeforeNew = 0.5f;
constexpr float ReplaceDelay = 2;  // The mark of a completed quest blinks so long before it goes.
constexpr float ResolutionDelay = 1.5f;

void Add(Node* row, Node* child, const Vec2& offset, int tag, float scale, int z = 1) {
    row->addChild(child, z, tag);
    ScreenUtils::NodeSetPos(child, RowBase, offset, true);
    child->setScale(scale);
}

Label* AddLabel(Node* row, const Vec2& offset, int tag) {
    Label* label = Label::create(Font::Get("basic"), "");
    if (!label) return nullptr;
    label->setAnchorPoint({0, 0.5f});
    Add(row, label, offset, tag, 1);
    return label;
}

void AddMark(Node* row, const char* image, int tag) {
    Sprite* mark = SpriteUtils::CreateSprite(image);
    Add(row, mark, Vec2(225, 0), tag, 0.6f, 0);
    mark->setVisible(false);
}

void SetVisible(const Node* row, int tag, bool visible) {
    if (Node* child = row->getChildByTag(tag)) child->setVisible(visible);
}

}  // namespace

QuestList* QuestList::create(std::function<void(QuestList*)> callback) {
    return engine::make<QuestList>(std::move(callback));
}

bool QuestList::init(std::function<void(QuestList*)> callback) {
    if (!Node::init()) return false;
    m_callback = std::move(callback);
    setCascadeOpacity(true);
    const std::map<QuestID, Quest> quests = GameQuests::GetInstance()->GetQuests();
    for (const auto& [id, quest] : quests) {
        ReinitSlot(quest);
        GameQuests::GetInstance()->SetSlot(id, quest.slot);
    }
    return true;
}

// --- Rows ---

Vec2 QuestList::GetSlotPosition(int slot) {
    return {0, -(SlotHeight * ScreenUtils::GetModeY() * slot) - 15};
}

int QuestList::GetIndex(const Node* row) const {
    const auto* found = std::find(std::begin(m_rows), std::end(m_rows), row);
    return found == std::end(m_rows) ? -1 : static_cast<int>(found - m_rows);
}

Node* QuestList::CreateQuestUI(const Quest& quest) {
    const int id = static_cast<int>(quest.id);
    Node* row = Node::create();
    row->setCascadeOpacity(true);
    addChild(row, 0, id);

    Sprite* line = SpriteUtils::CreateSprite("elements/lmnt_white_line.png");
    if (line->getContentSize().width > 0) line->setScaleX(LineWidth / line->getContentSize().width);
    row->addChild(line, 1);
    ScreenUtils::NodeSetPos(line, Vec2(), Vec2(0, -2), true);

    if (Label* title = AddLabel(row, Vec2(10, 6), TitleTag)) {
        FormatLabel(title, quest, GetText(TextType::QuestDescription, id));
        ScreenUtils::ScaleX(title, TitleWidth, 0.65f);
    }

    S_UXElement skip("PanelButton.csb");
    skip.buttonName = "restart";
    skip.onClick = [this, questId = quest.id](C_UXElement*, bool) { SkipQuest(questId); };
    Add(row, new C_UXElement(skip), Vec2(-5, -4), SkipTag, 0.6f);

    if (Label* progress = AddLabel(row, Vec2(10, -11), ProgressTag)) {
        FormatLabel(progress, quest, GetText(TextType::QuestProgress, id));
        progress->setScale(0.58f);
    }

    LabelSpriteDesc rewardDesc = LabelSpriteDesc::createIcon("icons/icon_crystal.png",
                                                             StringUtils::FormatInteger(quest.RewardCoins()));
    rewardDesc.gap = 5;
    LabelSprite* reward = LabelSprite::create(rewardDesc);
    if (Label* value = reward->GetValueLabel()) {
        value->setColor(C_ColorCache::Instance().GetColor3B(E_GameColors::Neutral));
    }
    Add(row, reward, Vec2(260, 0), NoTag, 1);

    AddMark(row, "buttons/btn_dialog_yes_off.png", CompletedTag);
    AddMark(row, "buttons/btn_dialog_no_off.png", FailedTag);
    return row;
}

void QuestList::FormatLabel(Label* label, const Quest& quest, const std::string& text) const {
    const float value = GameQuests::GetInstance()->Get(quest.id);
    const auto threshold = static_cast<float>(quest.threshold),
               threshold2 = static_cast<float>(quest.threshold2);
    std::string result = text;
    const auto choosePlural = [&](const char* placeholder, int count) {
        if (text.find(placeholder) != std::string::npos) result = StringUtils::FormatPlural(result, count);
    };
    choosePlural("{threshold}", quest.threshold);
    choosePlural("{threshold2}", quest.threshold2);
    choosePlural("{value}", static_cast<int>(value));

    StringUtils::Format(result, "{value}", value);
    StringUtils::Format(result, "{threshold}", threshold);
    StringUtils::Format(result, "{threshold2}", threshold2);
    const auto putDistance = [&](const char* placeholder, const std::string& distance) {
        StringUtils::Format(result, placeholder, distance);
    };
    putDistance("{value_distance}", StringUtils::FormatDistance(value, true));
    putDistance("{threshold_distance}", StringUtils::FormatDistance(threshold, true));
    putDistance("{threshold2_distance}", StringUtils::FormatDistance(threshold2, true));
    putDistance("{threshold_distance_range}", StringUtils::FormatDistance(threshold, false) + " - " +
                                                  StringUtils::FormatDistance(threshold2, true));
    label->setText(result);
}

void QuestList::ReinitSlot(const Quest& quest) {
    if (quest.slot < 0 || quest.slot >= SlotCount) return;
    engine::RefPtr<Node>& row = m_rows[quest.slot];
    if (row) row->removeFromParent();
    row = CreateQuestUI(quest);
    row->setPosition(GetSlotPosition(quest.slot));
}

// --- Showing ---

void QuestList::Showing(bool showSkip) {
    GameQuests* store = GameQuests::GetInstance();
    const std::map<QuestID, Quest> quests = store->GetQuests();
    for (const auto& [id, quest] : quests) {
        const int tag = static_cast<int>(id);
        Node* row = getChildByTag(tag);
        if (!row) {
            ReinitSlot(quest);
            continue;
        }
        const EProducts product = store->GetTemplate(id).unlockProduct;
        if (product != EProducts::None && Inventory::GetInstance()->GetProductCount(product) > 0) {
            ReinitSlot(quest);
            row = getChildByTag(tag);
            if (!row) continue;
        }
        if (auto* title = dynamic_cast<Label*>(row->getChildByTag(TitleTag))) {
            FormatLabel(title, quest, GetText(TextType::QuestDescription, tag));
        }
        if (auto* progress = dynamic_cast<Label*>(row->getChildByTag(ProgressTag))) {
            FormatLabel(progress, quest, GetText(TextType::QuestProgress, tag));
        }
        SetVisible(row, CompletedTag, quest.IsMetBy(store->Get(id)));
        SetVisible(row, FailedTag, quest.failed);
        SetVisible(row, SkipTag, showSkip);
    }
}

// --- Replacing ---

void QuestList::Show(bool shown, bool recursing) {
    if (!shown) return;
    std::vector<QuestID> completed;
    for (const auto& [id, quest] : GameQuests::GetInstance()->GetQuests()) {
        if (quest.completed) completed.push_back(id);
    }
    for (const QuestID id : completed) ReplaceQuest(id, false);
    if (recursing) return;
    if (completed.empty()) {
        OnResolutionComplete();
    } else {
        scheduleOnce(
            "resolution", [this](float) { OnResolutionComplete(); }, ResolutionDelay);
    }
}

void QuestList::OnResolutionComplete() {
    m_onResolutionComplete.Raise(this, {});
}

void QuestList::ReplaceQuest(QuestID id, bool skipped) {
    using namespace engine;
    GameQuests* store = GameQuests::GetInstance();
    Inventory* inventory = Inventory::GetInstance();
    const auto quest = store->GetQuests().find(id);
    if (quest == store->GetQuests().end()) return;
    if (skipped) {
        if (!inventory->RemoveProduct(EProducts::Crystals, SkipPrice)) return;
    } else {
        inventory->AddProduct(EProducts::Crystals, quest->second.RewardCoins());
    }

    const float wait = skipped ? 0 : ReplaceDelay;
    const RefPtr<Node> row(getChildByTag(static_cast<int>(id)));
    const int slot = row ? GetIndex(row) : quest->second.slot;
    if (row) {
        Node* mark = row->getChildByTag(CompletedTag);
        if (mark && !skipped) {
            mark->runAction(repeat(sequence({fadeTo(0.25f, 100), fadeTo(0.25f, 255)}), 5));
            mark->setVisible(true);
        }
        InputLocker::m_locked = true;
        row->runAction(
            sequence({delay(wait), fadeOut(FadeTime), callNode([this](Node* n) { OnQuestUIOut(n); })}));
    }

    const CharacterData* profile = CharacterData::GetInstance();
    const Quest next = store->GetNext(id, profile->GetQuestLevel(), profile->GetMaxDistance());
    RefPtr<Node> nextRow;
    if (next.id != QuestID::None) {
        nextRow = CreateQuestUI(next);
        nextRow->setPosition(row ? row->getPosition() : GetSlotPosition(next.slot));
        nextRow->setOpacity(0);
        nextRow->runAction(sequence({delay(wait + PauseBeforeNew), fadeIn(FadeTime)}));
    }
    if (slot >= 0 && slot < SlotCount) m_rows[slot] = nextRow;
    (skipped ? m_onQuestSkipped : m_onQuestCompleted).Raise(this, QuestArgs(next.id));
    if (m_callback) m_callback(this);
}

void QuestList::OnQuestUIOut(Node* row) {
    row->removeFromParent();
    InputLocker::m_locked = false;
}

// --- Skipping ---

void QuestList::SkipQuest(QuestID id) {
    m_skipQuestId = id;
    const bool canPay = Inventory::GetInstance()->GetProductCount(EProducts::Crystals) >= SkipPrice;
    // The shop has crystals only where a video gives them.
    if (!canPay && !AdController::GetInstance()->IsVideoAdAvailable(AdPlacements::CrystalsVideo, true)) {
        PopupWindow::Show(NotEnoughCoinsPopup::create());
        return;
    }
    std::string text = GetText(canPay ? SkipText : NotEnoughText);
    StringUtils::Format(text, "{0}", StringUtils::FormatInteger(SkipPrice));
    auto* question = MessageBox::create(text, MessageBox::MessageBoxType::YesNo, 1);
    question->m_onResult = [this, canPay](PopupResult* result) {
        if (canPay) {
            SkipQuestConfirm(result);
        } else {
            SkipQuestMoreCrystals(result);
        }
    };
    PopupWindow::Show(question);
}

void QuestList::SkipQuestConfirm(PopupResult* result) {
    if (result && result->m_result == PopupResultEnum::Yes) ReplaceQuest(m_skipQuestId, true);
}

void QuestList::SkipQuestMoreCrystals(PopupResult* result) {
    if (!result || result->m_result != PopupResultEnum::Yes || !ShopScene::m_instance) return;
    LevelManager* levels = LevelManager::GetInstance();
    ShopScene::m_instance->Setup(MenuPageContext::NeedCrystals, levels->GetEnvironment(), -1);
    levels->ShowShop();
}

}  // namespace game
