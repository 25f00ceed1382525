/*
 * Shows trophy and quest messages one at a time. The handlers only append to m_events;
 * UpdateAchievements takes the oldest record once the banner is idle. The state then runs from
 * FadingIn through Shown and FadingOut back to Idle, moved on by the call at the end of each fade
 * and by the time counted in between.
 */
#include "Game/InGame/AchievementControl.h"

#include "Engine/Actions/Action.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Texts/TextDb.h"

namespace game {

constexpr float FadeTime = 0.2f;
constexpr float ShowTime = 2;
// Only the number on the banner; nothing in this class pays it out.
constexpr int TrophyCrystals = 100;

constexpr int TrophyText = 52;
constexpr int QuestCompletedText = 53;
constexpr int QuestFailedText = 54;

AchievementControl* AchievementControl::create() {
    return engine::make<AchievementControl>();
}

// Whether a store still tells this banner: the next level's may have taken over.
template <typename Handler>
static void Unsubscribe(Handler& handler, const void* banner) {
    if (handler.IsListener(banner)) handler.Unsubscribe();
}

// The stores hold a pointer to this banner, so it has to be taken out before the object goes.
AchievementControl::~AchievementControl() {
    Unsubscribe(GameAchievements::GetInstance()->m_onCompleted, this);
    Unsubscribe(GameQuests::GetInstance()->m_onCompleted, this);
    Unsubscribe(GameQuests::GetInstance()->m_onFailed, this);
}

bool AchievementControl::init() {
    if (!Node::init()) return false;
    S_UXElement desc("AchivementControl.csb");
    desc.fontName = "small";
    m_element = new C_UXElement(desc);
    addChild(m_element);
    // The amount is the same for each trophy, so it is set once and Show only switches its label
    // on or off.
    m_element->SetLabelString("crystals", StringUtils::FormatInteger(TrophyCrystals), "basic");
    setVisible(false);
    // The fades change the opacity of this node; the picture and texts below it must follow.
    setCascadeOpacity(true);

    using Self = AchievementControl;
    GameAchievements::GetInstance()
        ->m_onCompleted.Subscribe<Self, &Self::AchievementControl_OnAchievementCompleted>(this);
    GameQuests* quests = GameQuests::GetInstance();
    quests->m_onCompleted.Subscribe<Self, &Self::AchievementControl_OnQuestCompleted>(this);
    quests->m_onFailed.Subscribe<Self, &Self::AchievementControl_OnQuestFailed>(this);

    schedule("achievements", [this](float dt) { UpdateAchievements(dt); });
    ScreenUtils::NodeSetPos(this, AlignCenterX | AlignTop, engine::Vec2());
    return true;
}

// Only queued, so a message that is on the screen is not cut short. The unset quest tells Show
// that this is a trophy.
void AchievementControl::AchievementControl_OnAchievementCompleted(void*, const AchievementArgs& args) {
    m_events.push_back({args.id, QuestID::NoKind, false});
}

void AchievementControl::AchievementControl_OnQuestCompleted(void*, const QuestArgs& args) {
    m_events.push_back({AchievementId::None, args.id, false});
}

void AchievementControl::AchievementControl_OnQuestFailed(void*, const QuestArgs& args) {
    m_events.push_back({AchievementId::None, args.id, true});
}

void AchievementControl::UpdateAchievements(float dt) {
    if (!m_events.empty() && m_state == State::Idle) {
        // A copy, because the erase in the next line would leave a reference dangling.
        const EventRecord record = m_events.front();
        m_events.erase(m_events.begin());
        Show(record);
    }
    if (m_state != State::Shown) return;
    m_shownTime += dt;
    // Time counts from the end of the fade-in. With frames of 0.5 seconds the fourth one reaches
    // 2, which is not yet more than ShowTime, and the fifth hides the banner.
    if (m_shownTime > ShowTime) Hide();
}

void AchievementControl::Show(const EventRecord& record) {
    m_state = State::FadingIn;
    if (record.achievement != AchievementId::None) {
        const std::string& title = GetText(TextType::AchievementTitle, static_cast<int>(record.achievement));
        m_element->SetLabelString(StringUtils::Format(GetText(TrophyText), "{0}", title));
        // One element serves both kinds of message, so each branch empties the label that the
        // other one fills.
        m_element->SetLabelString("quest", "", "");
        ShowCrystalLabel(true);
    } else if (record.quest != QuestID::NoKind) {
        // The end menu may have replaced the quest while its message waited.
        const GameQuests* quests = GameQuests::GetInstance();
        const bool isActive = quests->GetQuests().contains(record.quest);
        // A quest still in the list is judged by its present state, which may have changed since
        // the event; one that is gone falls back to what the event said.
        const bool failed = isActive ? quests->IsFailed(record.quest) : record.failed;
        m_element->SetLabelString("quest", TextType::General, failed ? QuestFailedText : QuestCompletedText);
        m_element->SetLabelString("");
        ShowCrystalLabel(false);
    }
    setVisible(true);
    // Fully transparent before the first frame, so that the fade starts from nothing.
    setOpacity(0);
    runAction(engine::sequence({engine::fadeIn(FadeTime), engine::call([this] { OnShown(); })}));
}

void AchievementControl::OnShown() {
    m_state = State::Shown;
    m_shownTime = 0;
}

void AchievementControl::Hide() {
    m_state = State::FadingOut;
    runAction(engine::sequence({engine::fadeOut(FadeTime), engine::call([this] { OnHide(); })}));
}

void AchievementControl::OnHide() {
    // From here on UpdateAchievements may take the next record.
    m_state = State::Idle;
    setVisible(false);
}

void AchievementControl::ShowCrystalLabel(bool visible) {
    if (engine::Node* label = m_element->FindChild("crystalLabel")) label->setVisible(visible);
}

}  // namespace game
