/*
 * Builds two lists once, in init, and later only rewrites the texts in them. The tables below pair
 * names of children in the loaded layouts with text ids or with getters of CharacterData, so that
 * plain loops fill the hero's sheet. Each kill card stays in m_enemies beside the function that
 * counts its kills. UpdateKills asks those functions and the getters again whenever the page is
 * selected.
 */
#include "Game/Menu/Social/CharacterMenu.h"

#include "Engine/Ui/ListView.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Menu/Items/C_UXElement.h"

namespace game {

namespace {

constexpr int KillsText = 82;
constexpr int HeroText = 123;
constexpr float ColumnWidth = 150, HeroItemHeight = 125;

// The fixed texts of the hero's sheet.
constexpr struct {
    const char* child;
    int textId;
    const char* font = "";
} Captions[] = {
    {"hero_info", 139, "basic"}, {"hero_stats", 91, "basic"}, {"health_label", 95},   {"damage_label", 94},
    {"agility_label", 93},       {"level_label", 98},         {"exp_label", 97},      {"nextlevel_label", 96},
    {"distance_label", 108},     {"score_label", 104},        {"crystal_label", 103}, {"bonus_label", 105},
    {"total_label", 140},        {"max_label", 141},
};

// Pointers to member functions let one loop read all these values from the profile. A new value
// needs only a line here and a child of that name in HeroStatItem.csb. isDistance picks the
// distance format instead of the plain integer.
constexpr struct {
    const char* child;
    int (CharacterData::*get)() const;
    bool isDistance = false;
} Values[] = {
    {"health_value", &CharacterData::GetHealth},
    {"damage_value", &CharacterData::GetDamage},
    {"agility_value", &CharacterData::GetAgility},
    {"level_value", &CharacterData::GetLevel},
    {"exp_value", &CharacterData::GetExperiences},
    {"nextlevel_value", &CharacterData::GetNextLevelExp},
    {"distance_total", &CharacterData::GetTotalDistance, true},
    {"distance_max", &CharacterData::GetMaxDistance, true},
    {"score_total", &CharacterData::GetTotalScore},
    {"score_max", &CharacterData::GetMaxScore},
    {"crystal_total", &CharacterData::GetTotalCrystal},
    {"crystal_max", &CharacterData::GetMaxCrystal},
    {"bonus_total", &CharacterData::GetTotalBonuses},
    {"bonus_max", &CharacterData::GetMaxBonuses},
};

}  // namespace

CharacterMenu* CharacterMenu::create() {
    return engine::make<CharacterMenu>();
}

bool CharacterMenu::init() {
    if (!SocialMenuBase::init()) return false;
    SetSectionLabel(HeroText);
    SetSectionIcon("icons/icon_hero_small.png");
    SetupSubcategoryButtons();
    return true;
}

// The order matters: the cards go into lists that AddCategory creates, and UpdateKills writes to
// m_heroItem and m_levelBar, which SetupHeroPage sets.
void CharacterMenu::SetupSubcategoryButtons() {
    AddCategory(ESocialCategoryType::Kills, "icons/icon_kills", KillsText);
    AddCategory(ESocialCategoryType::Hero, "icons/icon_hero_small", HeroText);
    SetCategoryPositions();
    SetupItems();
    SetupHeroPage();
    SelectCategory(ESocialCategoryType::Hero);
    UpdateKills();
}

void CharacterMenu::SetupItems() {
    Node* row = nullptr;
    for (const auto& records : {GetEnemyRecords(), GetBossRecords()}) {
        for (const KillRecord& record : records) {
            // Counts the cards of both kinds together, so bosses go on in a half-filled row. After
            // 5 enemies the first boss is in column 1, at x 150, beside the fifth enemy. The very
            // first card has column 0, so row is set before it is used.
            const int column = m_enemies.size() % 2;
            if (column == 0) row = AddRow(m_subcategories[ESocialCategoryType::Kills].list);
            auto* item = new C_UXElement(S_UXElement("KillStatItem.csb"));
            item->SetLabelString(record.name);
            item->SetIcon("icon", record.icon);
            item->setPosition(engine::Vec2(ColumnWidth * column, 0));
            row->addChild(item);
            // Stores a copy of the record, because the vectors it comes from are gone after the
            // loop while killCount is called on every update.
            m_enemies.push_back({record, item});
        }
    }
}

void CharacterMenu::SetupHeroPage() {
    S_UXElement desc("HeroStatItem.csb");
    desc.fontName = "small";
    m_heroItem = new C_UXElement(desc);
    m_heroItem->setContentSize({0, HeroItemHeight});
    m_subcategories[ESocialCategoryType::Hero].list->pushBack(m_heroItem);
    for (const auto& caption : Captions) {
        m_heroItem->SetLabelString(caption.child, TextType::General, caption.textId, caption.font);
    }
    // The member holds a counted reference, so UpdateKills can set the value even if the layout
    // has no "level_progress" to attach the bar to.
    m_levelBar = ProgressBar::create(100, "elements/lmnt_hero_hp_bar_background.png",
                                     "elements/lmnt_hero_hp_bar_foreground.png", false);
    m_heroItem->AttachNode("level_progress", m_levelBar);
}

void CharacterMenu::UpdateKills() {
    for (const SEnemyDesc& enemy : m_enemies) enemy.item->SetLabelString("desc", enemy.killCount(), "basic");
    const CharacterData* profile = CharacterData::GetInstance();
    for (const auto& [child, get, isDistance] : Values) {
        const int value = (profile->*get)();
        m_heroItem->SetLabelString(
            child,
            isDistance ? StringUtils::FormatDistance(float(value), true) : StringUtils::FormatInteger(value),
            "basic");
    }
    m_levelBar->SetValue(profile->GetNextLevelExpPercentage());
}

void CharacterMenu::OnPageSelected(MenuPageContext context, bool focusBack) {
    SocialMenuBase::OnPageSelected(context, focusBack);
    UpdateKills();
    // CreateList leaves every list enabled. This one holds a single card, the whole sheet, and is
    // switched off here.
    m_subcategories[ESocialCategoryType::Hero].list->setEnabled(false);
}

}  // namespace game
