/*
 * Builds the about page from one panel and fills its labels from the text table. All the work
 * happens in init, which creates the panel, writes the labels and hangs the back button on it.
 * From then on the page only answers clicks: the panel opens the legal page, the button goes back
 * to the options.
 */
#include "Game/Menu/AboutMenu.h"

#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Platform/Android/PlatformService.h"
#include "Game/Texts/TextDb.h"

namespace game {

namespace {

constexpr char LegalPage[] = "https://veldrith.example/legal";

constexpr int PrivacyText = 15;
constexpr int AboutText = 56;
constexpr int SupportText = 58;
constexpr int EmailText = 59;
constexpr int VersionText = 61;
constexpr int BackText = 131;

}  // namespace

AboutMenu* AboutMenu::create() {
    return engine::make<AboutMenu>();
}

bool AboutMenu::init() {
    if (!BaseMenuPage::init()) return false;
    S_UXElement desc("AboutPanel.csb");
    desc.textId = AboutText;
    // The service is looked up at each click, so without one a click does nothing.
    desc.onClick = [](C_UXElement*, bool) {
        if (PlatformService::m_instance) PlatformService::m_instance->OpenWebSite(LegalPage);
    };
    auto* panel = new C_UXElement(desc);
    Place(panel, AlignTop | AlignCenterX, {});

    panel->SetLabelString("support", TextType::General, SupportText, "small");
    panel->SetLabelString("email", TextType::General, EmailText);
    panel->SetLabelString("click", TextType::General, PrivacyText, "small");
    // Without a platform service the label is formatted with an empty version.
    const std::string version =
        PlatformService::m_instance ? PlatformService::m_instance->GetBundleVersion() : "";
    const std::string& text = GetText(VersionText);
    panel->SetLabelString("version", StringUtils::Format(text, "{value}", version), "small");

    S_UXElement back("PanelButton.csb");
    back.buttonName = "back";
    back.textId = BackText;
    back.fontName = "small";
    back.onClick = [this](C_UXElement*, bool) { OnBackButtonClick(); };
    panel->AttachNode("backButton", new C_UXElement(back));
    return true;
}

void AboutMenu::OnBackButtonClick() {
    // Goes through ShopScene, so its instance has to exist while this page can be left.
    ShopScene::m_instance->ShowMenu(MenuType::Options);
}

}  // namespace game
