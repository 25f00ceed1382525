/*
 * Builds the options page and keeps its controls in line with GameSettings and the sound and music
 * managers. Data flows both ways: clicks write to them, and OnPageSelected() reads the stored
 * settings back into the controls each time the page is selected. The panel has to be made first,
 * since the content and the buttons are attached to it. Leaving is up to the listener of
 * m_onClose, which the back button raises.
 */
#include "Game/Menu/OptionsMenu.h"

#include <vector>

#include "Engine/Scene/Sprite.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/App/Loader.h"
#include "Game/Core/Resources/MusicManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameSettings.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Items/Slider.h"
#include "Game/Menu/Popups/MessageBox.h"
#include "Game/Menu/Shop/ShopScene.h"

namespace game {

namespace {

constexpr int OptionsText = 39;
constexpr int ButtonControlText = 41;
constexpr int MusicText = 43;
constexpr int SoundsText = 44;
constexpr int TutorialQuestion = 45;
constexpr int AboutText = 56;
constexpr int TutorialText = 64;
constexpr int BackText = 131;

constexpr float CheckMarkX = 10;
constexpr float ButtonDistance = 50;

}  // namespace

OptionsMenu* OptionsMenu::create() {
    return engine::make<OptionsMenu>();
}

bool OptionsMenu::init() {
    if (!BaseMenuPage::init()) return false;
    m_panel = SpriteUtils::Load("LargePanel.csb");
    Place(m_panel, AlignTop | AlignCenterX, {});
    CreateContent();
    CreateButtons();
    return true;
}

// --- Content ---

void OptionsMenu::CreateContent() {
    S_UXElement desc("Options.csb");
    desc.fontName = "basic";
    m_content = new C_UXElement(desc);
    // The content must exist before the controls below, which are attached to named places in it.
    m_panel->addChild(m_content);
    m_content->SetLabelString("options", TextType::General, OptionsText, "basic");
    m_content->SetLabelString("musicLabel", TextType::General, MusicText);
    m_content->SetLabelString("soundLabel", TextType::General, SoundsText);

    // Both calls are needed: the setting is what the page reads when it is next selected, and the
    // manager applies the change right now. The music toggle works in the same way.
    m_soundToggle = AddToggle("sound", "soundButton", [](bool active) {
        GameSettings::GetInstance()->SetSoundEnabled(active);
        SoundManager::GetInstance()->EnableSound(active);
    });
    m_musicToggle = AddToggle("music", "musicButton", [](bool active) {
        GameSettings::GetInstance()->SetMusicEnabled(active);
        MusicManager::m_instance.EnableMusic(active);
    });
    m_soundSlider = AddSlider("soundSlider");
    m_musicSlider = AddSlider("musicSlider");

    S_UXElement check("Checkbox.csb");
    check.textId = ButtonControlText;
    check.fontName = "basic";
    check.clickMode = 1;
    check.onClick = [this](C_UXElement*, bool active) {
        GameSettings::GetInstance()->SetButtonControl(active);
        ShowCheckMark(active);
    };
    m_buttonControl = new C_UXElement(check);
    m_content->AttachNode("buttonControlCheck", m_buttonControl);
    // The sprite starts with the unchecked picture; the last line of this method sets the one that
    // fits the stored setting.
    m_checkMark = SpriteUtils::CreateSprite("buttons/btn_checkbox_off.png");
    m_buttonControl->addChild(m_checkMark);
    m_checkMark->setPositionX(CheckMarkX);
    ShowCheckMark(GameSettings::GetInstance()->IsOn(GameSettings::ButtonControl));
}

// The handler is a plain function pointer, so a lambda passed here cannot capture anything and has
// to go through the singletons.
C_UXElement* OptionsMenu::AddToggle(const char* buttonName, const char* placeholder,
                                    void (*onClick)(bool active)) {
    S_UXElement desc("itemcard/InfoButton.csb");
    desc.buttonName = buttonName;
    desc.clickMode = 1;
    desc.onClick = [onClick](C_UXElement*, bool active) { onClick(active); };
    auto* toggle = new C_UXElement(desc);
    m_content->AttachNode(placeholder, toggle);
    return toggle;
}

Slider* OptionsMenu::AddSlider(const char* placeholder) {
    Slider* slider =
        Slider::create("buttons/btn_set.png", "buttons/btn_set.png", "elements/lmnt_sound_slidebar.png",
                       [this](engine::MenuItem* sender) { ProcessClick(sender); });
    m_content->AttachNode(placeholder, slider);
    return slider;
}

void OptionsMenu::ShowCheckMark(bool isOn) {
    // The picture is a sprite of its own beside the button's active state, so whoever changes the
    // state must call this too.
    m_checkMark->setSpriteFrame(isOn ? "buttons/btn_checkbox_on.png" : "buttons/btn_checkbox_off.png");
}

void OptionsMenu::ProcessClick(engine::MenuItem* sender) {
    // While input is locked, a moved slider leaves the volume as it was.
    if (InputLocker::m_locked) return;
    if (sender == m_musicSlider) {
        // Any sender other than the music slider counts as the sound slider, so a third slider
        // would need its own test here.
        MusicManager::m_instance.SetVolume(m_musicSlider->m_value);
    } else {
        SoundManager::GetInstance()->SetVolume(m_soundSlider->m_value);
        SoundManager::GetInstance()->Play("ui_click");  // So that the player hears the new volume.
    }
}

// --- Buttons ---

void OptionsMenu::CreateButtons() {
    // The back button must stay first: the row drops its first entry before it is aligned.
    const struct {
        const char* buttonName;
        int textId;
        std::function<void()> onClick;
    } buttons[] = {
        {"back", BackText, [this] { OnBackButtonClick(); }},
        {"about", AboutText, [] { ShopScene::m_instance->ShowMenu(MenuType::About); }},
        {"tutorial", TutorialText,
         [] {
             auto* question = MessageBox::create(TextType::General, TutorialQuestion,
                                                 MessageBox::MessageBoxType::YesNo, 1);
             question->m_onResult = onClickTutorialPopup;
             PopupWindow::Show(question);
         }},
    };
    std::vector<engine::Node*> row;
    for (const auto& button : buttons) {
        S_UXElement desc("PanelButton.csb");
        desc.buttonName = button.buttonName;
        desc.textId = button.textId;
        desc.fontName = "small";
        // Copies the function, because buttons[] is gone when the click comes.
        desc.onClick = [onClick = button.onClick](C_UXElement*, bool) { onClick(); };
        row.push_back(new C_UXElement(desc));
        // All three buttons are attached at the same place, the one meant for the back button. The
        // alignment below then moves only the other two, so they do not lie on top of each other.
        SpriteUtils::AttachNode(m_panel, "backButton", row.back());
    }
    row.erase(row.begin());  // The back button keeps its place.
    SpriteUtils::AlignNodesHorizontally(row, ButtonDistance, 0);
}

void OptionsMenu::onClickTutorialPopup(PopupResult* result) {
    // A popup without a result is treated like a no.
    if (!result || result->m_result != PopupResultEnum::Yes) return;
    // The second flag sets this run apart from the tutorial that MainMenu::PlaySurvival() starts,
    // which passes LoaderTutorial alone.
    LevelManager::GetInstance()->RunSurvival(CharacterData::GetInstance()->GetLastSurvivalEnv(),
                                             LoaderTutorial | LoaderTutorialFromOptions);
}

// --- Page ---

void OptionsMenu::OnPageSelected(MenuPageContext context, bool focusBack) {
    BaseMenuPage::OnPageSelected(context, focusBack);
    const GameSettings& settings = *GameSettings::GetInstance();
    m_musicToggle->SetActive(settings.IsOn(GameSettings::MusicEnabled));
    m_soundToggle->SetActive(settings.IsOn(GameSettings::SoundEnabled));
    // OnPageDeselected() has switched the sliders off, so each selection must switch them on
    // again.
    m_musicSlider->setEnabled(true);
    m_musicSlider->SetSliderPosition(settings.GetMusicVolume());
    m_soundSlider->setEnabled(true);
    m_soundSlider->SetSliderPosition(settings.GetSoundVolume());
    const bool isButtonControl = settings.IsOn(GameSettings::ButtonControl);
    // The button's state and its check mark are set separately, from one reading of the setting,
    // so they cannot disagree.
    m_buttonControl->SetActive(isButtonControl);
    ShowCheckMark(isButtonControl);
    ShopScene::m_instance->ShowCharacter(false);
}

void OptionsMenu::OnPageDeselected() {
    BaseMenuPage::OnPageDeselected();
    // Keeps the sliders from reacting while the page is not selected.
    m_musicSlider->setEnabled(false);
    m_soundSlider->setEnabled(false);
}

void OptionsMenu::OnBackButtonClick() {
    m_onClose.Raise(this, EventArgs());
}

}  // namespace game
