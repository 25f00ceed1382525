/*
 * Shows achievements in rows whose texts are set once and whose progress is refreshed, and on
 * request the platform's scores. AddAchievement leaves a closure for each row in m_rowUpdaters,
 * and UpdateAchievements runs them after setup and when the page is newly selected. Scores arrive
 * through callbacks: SetupLeaderboards first puts a line of text in their place, then ShowScores
 * replaces it with rows or with another line. m_infoLabel holds the one such line there is at a
 * time, visible only while the scores' category is selected.
 */
#include "Game/Menu/Social/SocialMenu.h"

#include "Engine/Scene/Label.h"
#include "Engine/Scene/ProgressTimer.h"
#include "Engine/Ui/ListView.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Items/ProgressBar.h"
#include "Game/Platform/Android/ILeaderboards.h"
#include "Game/Platform/Android/ReportingController.h"
#include "Game/Texts/TextDb.h"

namespace game {

namespace {

constexpr int UpdatingText = 36;
constexpr int NoScoresText = 37;
constexpr int TrophiesText = 60;
constexpr int SocialText = 125;
constexpr float ScoreHeight = 15, InfoWidth = 280;

// Whoever hunts one kind gets its face.
const std::map<AchievementCategory, const char*> MonsterIcons = {
    {AchievementCategory::Orc, "orc"},
    {AchievementCategory::Goblin, "goblin"},
    {AchievementCategory::Ogre, "ogre"},
    {AchievementCategory::SkeletalOgre, "skeletalogre"},
    {AchievementCategory::Troll, "troll"},
    {AchievementCategory::Gargoyle, "gargoyle"},
    {AchievementCategory::Skeleton, "skeleton"},
    {AchievementCategory::DarkKnight, "darkknight"},
    {AchievementCategory::DarkEldar, "darkeldar"},
    {AchievementCategory::Zombie, "zombie"},
    {AchievementCategory::RangedWasp, "rangedwasp"},
    {AchievementCategory::MeleeWasp, "meleewasp"},
    {AchievementCategory::Yeti, "yeti"},
};

// The others, by AchievementId: distances, scores, any enemies, bosses.
const std::map<int, const char*> MedalIcons = {
    {0, "jogging"},      {1, "sprint"},  {2, "distance"},  {3, "hell_run"}, {4, "marathon"},
    {5, "globetrotter"}, {6, "rookie"},  {7, "runner_up"}, {8, "macho"},    {9, "surfer"},
    {10, "rock_star"},   {11, "master"}, {33, "kicker"},   {34, "hunter"},  {35, "monster"},
    {36, "kicker"},      {37, "hunter"}, {38, "doom"},
};

// The percentage decides between two looks of a row: 99 still shows "progress", 100 and above
// shows "back". A layout may lack either child. Only cumulative achievements get the percentage in
// figures too.
void ShowProgress(C_UXElement* row, ProgressBar* bar, const Achievement& achievement) {
    const int percent = GameAchievements::GetInstance()->GetPercent(achievement.id);
    if (engine::Node* done = row->FindChild("back")) done->setVisible(percent >= 100);
    if (engine::Node* underWay = row->FindChild("progress")) underWay->setVisible(percent < 100);
    bar->SetValue(float(percent));
    if (achievement.cumulative)
        row->SetLabelString("percentage", StringUtils::FormatInteger(percent) + "%", "");
}

}  // namespace

SocialMenu* SocialMenu::create() {
    return engine::make<SocialMenu>();
}

bool SocialMenu::init() {
    if (!SocialMenuBase::init()) return false;
    SetSectionLabel(SocialText);
    SetSectionIcon("icons/icon_social.png");
    SetupSubcategoryButtons();
    return true;
}

void SocialMenu::SetupSubcategoryButtons() {
    AddCategory(ESocialCategoryType::Trophies, "icons/icon_social", TrophiesText);
    SetCategoryPositions();
    SetupItems();
    SelectCategory(ESocialCategoryType::Trophies);
}

void SocialMenu::OnPageSelected(MenuPageContext context, bool focusBack) {
    SocialMenuBase::OnPageSelected(context, focusBack);
    // When only the focus comes back, the rows keep the values they had.
    if (!focusBack) UpdateAchievements();
}

// --- Trophies ---

std::string SocialMenu::GetAchievementIcon(const Achievement& achievement) {
    // The category goes before the id: an Orc achievement gets "elements/lmnt_monster_orc"
    // whatever its id. For a category outside that map the id decides, so 3 gives
    // "elements/lmnt_achievement_hell_run", and an id in neither map, such as 12, gives an empty
    // name.
    if (const auto icon = MonsterIcons.find(achievement.category); icon != MonsterIcons.end()) {
        return std::string("elements/lmnt_monster_") + icon->second;
    }
    const auto icon = MedalIcons.find(int(achievement.id));
    return icon == MedalIcons.end() ? "" : std::string("elements/lmnt_achievement_") + icon->second;
}

void SocialMenu::SetupItems() {
    for (const Achievement* achievement : GameAchievements::GetInstance()->GetAchivements()) {
        AddAchievement(*achievement);
    }
    UpdateAchievements();
}

void SocialMenu::AddAchievement(const Achievement& achievement) {
    S_UXElement desc("AchievementItem.csb");
    desc.iconName = GetAchievementIcon(achievement);
    auto* item = new C_UXElement(desc);
    item->SetLabelString(TextType::AchievementTitle, int(achievement.id));
    const std::string threshold = achievement.isDistance
                                      ? StringUtils::FormatDistance(float(achievement.threshold), true)
                                      : StringUtils::FormatInteger(achievement.threshold);
    // The translated text carries the mark {threshold}, so each language can place the number
    // where its sentence needs it.
    const std::string& goal = GetText(TextType::AchievementDescription, int(achievement.id));
    item->SetLabelString("desc", StringUtils::Format(goal, "{threshold}", threshold), "");

    // Kept by its updater too: a layout without a place for it lets it go.
    const engine::RefPtr<ProgressBar> bar = ProgressBar::create(100, "elements/lmnt_achievements_bw.png",
                                                                "elements/lmnt_achievements.png", false);
    // Makes the picture fill from the bottom up: the midpoint lies on the lower edge, and only the
    // height follows the value while the width stays whole.
    bar->m_timer->setMidpoint({0.5f, 0});
    bar->m_timer->setBarChangeRate({0, 1});
    item->AttachNode("progress", bar);

    // The closure keeps a reference to the achievement and a plain pointer to the card, so both
    // must live as long as m_rowUpdaters is run. The card is held by its row from the next line
    // on.
    m_rowUpdaters.push_back([item, bar, &achievement] { ShowProgress(item, bar, achievement); });
    AddRow(m_subcategories[ESocialCategoryType::Trophies].list)->addChild(item);
}

void SocialMenu::UpdateAchievements() {
    for (const auto& update : m_rowUpdaters) update();
}

// --- Scores ---

void SocialMenu::SetupLeaderboards() {
    SetInfo(GetText(UpdatingText));
    // The first call adds the category here, with a null list and no button. The reference lets
    // the new list go straight into the map, which must not keep a null: SelectCategory, onEnter
    // and others use the list of every category. Later calls reuse the list and only empty it.
    engine::ListView*& list = m_subcategories[ESocialCategoryType::Leaderboards].list;
    if (!list) list = CreateList();
    // CreateList returns a hidden list, and SelectCategory does nothing for a category that is
    // already chosen. If Leaderboards was selected before its list existed, this line is what
    // shows it.
    list->setVisible(m_selectedCategory == ESocialCategoryType::Leaderboards);
    list->removeAllItems();

    ILeaderboards* platform = ReportingController::GetInstance()->GetLeaderboards();
    // Without leaderboards the empty result takes the same way as an answer with no scores, and
    // ends in the text for that.
    if (!platform) return ShowScores({});
    const engine::RefPtr<SocialMenu> page(this);
    platform->FeedLeaderboards([page](const std::vector<Score>& scores) { page->ShowScores(scores); },
                               [page](const std::string& message) { page->SetInfo(message); });
}

void SocialMenu::ShowScores(const std::vector<Score>& scores) {
    if (scores.empty()) return SetInfo(GetText(NoScoresText));
    ClearInfo();
    engine::ListView* list = m_subcategories[ESocialCategoryType::Leaderboards].list;
    for (const Score& score : scores) {
        S_UXElement desc("LeaderboardItem.csb");
        desc.fontName = "small";
        auto* item = new C_UXElement(desc);
        item->setContentSize({0, ScoreHeight});
        item->SetLabelString("position", StringUtils::FormatInteger(score.position) + ".", "basic");
        item->SetLabelString("name", score.name, "");
        item->SetLabelString("score", StringUtils::FormatInteger(score.score), "basic");
        list->pushBack(item);
    }
    list->jumpToStart();
}

// Removes the old line first, so two never overlap. If the layout has no "infoPos" or no label can
// be made, m_infoLabel stays null, which the other methods allow for.
void SocialMenu::SetInfo(const std::string& text) {
    ClearInfo();
    Node* place = C_UXElement::FindChild(m_layout, "infoPos");
    auto* label = engine::Label::create(Font::Get("basic"), text, engine::TextAlignment::Center);
    if (!place || !label) return;
    label->setMaxLineWidth(InfoWidth);
    place->addChild(label);
    m_infoLabel = label;
    // Gives the new label the right visibility at once: an answer that arrives while the trophies
    // are shown must not put its text over them.
    OnSelectCategory(m_selectedCategory);
}

void SocialMenu::ClearInfo() {
    // Empties the member before the node is removed, since the removal may free the label and the
    // pointer must not outlast it.
    if (m_infoLabel) std::exchange(m_infoLabel, nullptr)->removeFromParent();
}

void SocialMenu::OnSelectCategory(ESocialCategoryType type) {
    if (m_infoLabel) m_infoLabel->setVisible(type == ESocialCategoryType::Leaderboards);
}

}  // namespace game
