/*
 * Fills a scrolling list with rows of profile values under headings, and refreshes the values in
 * place. The Add methods only collect nodes in m_items, in the order of display; the constructor
 * then hands them to the list. Each value row carries a closure that reads CharacterData, so
 * Update can refresh a row without knowing what it shows. The level bar has no such closure and is
 * set through m_levelBar.
 */
#include "Game/Menu/Social/StatsContent.h"

#include "Engine/Scene/Label.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Menu/Items/LabelSprite.h"
#include "Game/Menu/Items/ProgressBar.h"
#include "Game/Menu/Items/ScrollingList.h"
#include "Game/Menu/Items/SpriteUtils.h"
#include "Game/Menu/Social/KillRecords.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Node;
using engine::Vec2;

namespace {

constexpr int BossesText = 81, KillsText = 82, StatisticsText = 91;
constexpr float TextScale = 0.6f, LineSpacing = 1.3f;

using ProfileValue = int (CharacterData::*)() const;

// The name is looked up once, here, while the number is read from the profile each time the row
// asks for it. The closure copies get because it outlives this call.
LabelSpriteDesc Count(int textId, ProfileValue get) {
    return LabelSpriteDesc::createTitle(GetText(textId), [get] {
        return StringUtils::FormatInteger((CharacterData::GetInstance()->*get)());
    });
}

LabelSpriteDesc Distance(int textId, ProfileValue get) {
    return LabelSpriteDesc::createTitle(GetText(textId), [get] {
        return StringUtils::FormatDistance(float((CharacterData::GetInstance()->*get)()), true);
    });
}

Node* CreateBox(const engine::Size& size) {
    Node* box = Node::create();
    box->setContentSize(size);
    return box;
}

// A list spaces its items by their unscaled size.
Node* Shrink(LabelSprite* row) {
    // The box gets 0.6 * 1.3 = 0.78 of the row's full size, while the row is drawn at 0.6. A row
    // 50 high is thus drawn 30 high in a box of 39, and the other 9 separate it from its
    // neighbour.
    Node* box = CreateBox(row->getContentSize() * (TextScale * LineSpacing));
    row->setScale(TextScale);
    row->setPosition(Vec2(20, 0));
    box->addChild(row);
    return box;
}

}  // namespace

StatsContent::StatsContent(ScrollingList* list) {
    ScreenUtils::SetupResolution();
    // An empty box as the top margin. It is not in m_items, as nothing in it ever changes.
    list->AddItem(CreateBox({0, 10 * ScreenUtils::GetModeY()}), true, 0);
    AddHero();
    AddResults();
    AddKills();
    for (Node* item : m_items) {
        // Only value rows are boxed and shrunk. m_items keeps the row itself and not its box, or
        // the cast in Update would no longer find it.
        auto* row = dynamic_cast<LabelSprite*>(item);
        list->AddItem(row ? Shrink(row) : item, true, 0);
    }
    // Must come after AddHero, which creates the level bar that Update writes to.
    Update();
}

void StatsContent::Update() {
    for (Node* item : m_items) {
        // Headings and the bar's holder are in m_items too; the cast passes them by.
        if (auto* row = dynamic_cast<LabelSprite*>(item)) row->UpdateValue();
    }
    m_levelBar->SetValue(CharacterData::GetInstance()->GetNextLevelExpPercentage());
}

// --- The rows ---

void StatsContent::AddHero() {
    AddValue(Count(98, &CharacterData::GetLevel));
    AddValue(Count(97, &CharacterData::GetExperiences));
    AddLevelBar();
    AddValue(Count(96, &CharacterData::GetNextLevelExp));
    AddValue(Count(95, &CharacterData::GetHealth));
    AddValue(Count(94, &CharacterData::GetDamage));
    AddValue(Count(93, &CharacterData::GetAgility));
}

void StatsContent::AddResults() {
    AddHeading(StatisticsText);
    AddValue(Distance(90, &CharacterData::GetMaxDistance));
    AddValue(Distance(89, &CharacterData::GetTotalDistance));
    AddValue(Count(88, &CharacterData::GetMaxScore));
    AddValue(Count(87, &CharacterData::GetTotalScore));
    AddValue(Count(86, &CharacterData::GetMaxCrystal));
    AddValue(Count(85, &CharacterData::GetTotalCrystal));

    // These two have the longest names in some languages, and shrink together.
    LabelSpriteDesc mostBonuses = Count(84, &CharacterData::GetMaxBonuses);
    mostBonuses.maxNameWidth = 260;
    const engine::Label* most = AddValue(mostBonuses)->GetNameLabel();
    engine::Label* total = AddValue(Count(83, &CharacterData::GetTotalBonuses))->GetNameLabel();
    // The second row has no width limit of its own and takes over the scale of the first, so the
    // two names stay equal in size. Either row may have no name label.
    if (most && total) total->setScale(most->getScale());
}

void StatsContent::AddKills() {
    for (const auto& [heading, records] :
         {std::pair(KillsText, GetEnemyRecords()), std::pair(BossesText, GetBossRecords())}) {
        AddHeading(heading);
        for (const KillRecord& record : records) {
            // killCount serves as the row's value function, so Update refreshes the kills in the
            // same way as the other values.
            AddValue(LabelSpriteDesc::createTitle(record.name, record.killCount));
        }
    }
}

// --- Kinds of row ---

LabelSprite* StatsContent::AddValue(LabelSpriteDesc desc) {
    desc.gap = 20;
    LabelSprite* row = LabelSprite::create(desc);
    m_items.push_back(row);
    return row;
}

void StatsContent::AddLevelBar() {
    m_levelBar = ProgressBar::create(100, "loading_back.png", "loading_front.png", false);
    // The list gets this holder as its item, 2.5 times the bar's size, so a bar 20 high takes up
    // 50. The holder is no LabelSprite, so it is neither shrunk nor reached by the loop in Update;
    // hence the separate pointer to the bar.
    Node* holder = m_items.emplace_back(CreateBox(m_levelBar->getContentSize() * 2.5f));
    holder->addChild(m_levelBar);
    ScreenUtils::NodeSetPos(m_levelBar, Vec2(), {0, 4}, true);
}

void StatsContent::AddHeading(int textId) {
    m_items.push_back(createSeparator(GetText(textId), TextScale, 20));
}

Node* StatsContent::createSeparator(const std::string& text, float scale, float height) {
    const float room = height * ScreenUtils::GetModeY();
    Node* separator = CreateBox({0, room});
    if (auto* heading = text.empty() ? nullptr : engine::Label::create(Font::Get("basic"), text)) {
        // Anchored at its top centre, the heading hangs down from 5 below the box's origin, while
        // the line lies 3 above it.
        heading->setPosition(Vec2(0, -5));
        heading->setScale(scale * 1.2f);
        heading->setAnchorPoint({0.5f, 1});
        separator->addChild(heading);
        const engine::Size size = heading->getContentSize();
        // The box grows by the text's height at the given scale. With a room of 20, a scale of 0.6
        // and a label 50 high it becomes 50 * 0.6 + 20 = 50 high; without text it stays at 20.
        separator->setContentSize({size.width, size.height * scale + room});
    }
    engine::Sprite* line = SpriteUtils::CreateSprite("separator300.png");
    line->setPosition(Vec2(0, 3));
    separator->addChild(line);
    return separator;
}

}  // namespace game
