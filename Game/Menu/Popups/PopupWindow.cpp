/*
 * Runs a popup from its opening to its callbacks. Derived classes add content and set m_size in
 * init; Show then hands the popup to the scene, and ShowPopup brings in buttons, content and
 * frame. A click or the countdown goes through CloseWithResult to Close, which fades the popup
 * out, and actionCloseComplete calls the callbacks and removes it. InputLocker::m_locked is shared
 * with the rest of the game and is held during both animations.
 */
#include "Game/Menu/Popups/PopupWindow.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "Engine/Actions/Action.h"
#include "Engine/App/Director.h"
#include "Engine/Scene/Label.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Items/SpriteSheetMenuItem.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Label;
using engine::MenuItem;
using engine::Node;
using engine::Size;
using engine::Vec2;

namespace {

constexpr float ShowTime = 0.3f;
constexpr float CloseTime = 0.15f;
constexpr float EasingRate = 4;
// Contains {0}, which UpdateCountDown replaces with the seconds left.
constexpr int CountdownText = 99;

// The pictures of each button kind.
struct ButtonImages {
    const char* normal;
    const char* selected;
};
// Indexed by PopupResultEnum, so both must keep the same order. A kind beyond the end gets
// PlainButton.
constexpr ButtonImages KnownButtons[] = {
    {"buttons/btn_dialog_yes_off.png", "buttons/btn_dialog_yes_on.png"},  // Ok
    {"buttons/btn_dialog_yes_off.png", "buttons/btn_dialog_yes_on.png"},  // Yes
    {"buttons/btn_dialog_no_off.png", "buttons/btn_dialog_no_on.png"},    // No
    {nullptr, nullptr},                                                   // Cancel: the plain one
    {"buttons/btn_cloud_off.png", "buttons/btn_cloud_on.png"},            // Cloud
    {"buttons/btn_device_off.png", "buttons/btn_device_on.png"},          // Device
    {"buttons/btn_play_off.png", "buttons/btn_play_on.png"},              // Play
    {"buttons/btn_movie_off.png", "buttons/btn_movie_on.png"},            // Video
    {"icons/icon_crystal.png", "icons/icon_crystal.png"},                 // Crystals
};
// Carries a text. Lit while it waits, dark while it is pressed.
constexpr ButtonImages PlainButton = {"buttons/btn_buy_on.png", "buttons/btn_buy_off.png"};

// Sizes in layout units; the first that has room is taken.
struct Frame {
    const char* file;
    float width, height;
};
// The order counts, as the search stops at the first fit: at factor 1, 800 by 460 is too high for
// TinyPopup.csb and gets SmallPopup.csb.
constexpr Frame Frames[] = {
    {"TinyPopup.csb", 830, 450},   {"SmallPopup.csb", 830, 600}, {"MediumPopup.csb", 1550, 460},
    {"RevivePopup.csb", 458, 777}, {"MTPopup.csb", 1450, 940},   {"LTPopup.csb", 1450, 1080},
    {"WTPopup.csb", 1900, 1080},
};

// Where buttons come from and go to, in the menu's space.
Vec2 GetMenuDoor() {
    return {0, 15 * ScreenUtils::GetModeY()};
}

}  // namespace

bool PopupWindow::init() {
    if (!Layer::init()) return false;
    m_overlay = engine::ColorLayer::create({0, 0, 0, static_cast<uint8_t>(m_overlayOpacity)});
    addChild(m_overlay, 0);
    setCascadeOpacity(true);
    return true;
}

// Call it after init, which makes the overlay that is removed here. m_overlay must follow the
// change, because fading and ForEachContentNode recognize the overlay by this pointer.
void PopupWindow::OverrideOverlay(engine::ColorLayer* overlay) {
    m_overlay->removeFromParent();
    m_overlay = overlay;
    addChild(m_overlay, 0);
}

void PopupWindow::setOpacity(uint8_t opacity) {
    // Scales the overlay's own limit: with m_overlayOpacity 100, an opacity of 128 gives 50.
    if (m_overlay) m_overlay->setOpacity(static_cast<uint8_t>(opacity / 255.0f * m_overlayOpacity));
    Layer::setOpacity(opacity);
}

bool PopupWindow::Show(PopupWindow* popup) {
    auto* scene = dynamic_cast<BasicScene*>(engine::Director::getInstance().getRunningScene());
    // The scene decides first, so a refused popup neither locks input nor starts an animation.
    if (!scene || !scene->ShowPopup(popup)) return false;
    popup->ShowPopup();
    return true;
}

// --- Content ---

MenuItem* PopupWindow::AddButton(TextType type, int id, int kind) {
    // Guards the table access below; kind is a plain int and may lie outside the enum.
    const bool isKnown = kind >= 0 && kind < static_cast<int>(std::size(KnownButtons));
    const bool hasPicture = isKnown && KnownButtons[kind].normal;
    const ButtonImages& images = hasPicture ? KnownButtons[kind] : PlainButton;
    const auto onClick = [this](MenuItem* sender) { ProcessClick(sender); };
    MenuItem* item = nullptr;
    if (!hasPicture && type != TextType{}) {
        item =
            SpriteLabelMenuItem::create(type, id, "basic", images.normal, images.selected, nullptr, onClick);
    } else {
        item = SpriteSheetMenuItem::create(images.normal, images.selected, onClick);
    }
    if (!item) item = MenuItem::create(onClick);  // Its picture is missing.
    // ProcessClick reads the result back from this tag.
    item->setTag(kind);
    if (m_menu) {
        m_menu->addChild(item, 0);
    } else {
        // The menu comes into being with the first button, so m_menu is null in a popup without
        // any.
        m_menu = engine::Menu::create({item});
        addChild(m_menu, MenuZ);
    }
    return item;
}

// Joins boxes made of position and content size, so the scale of the items does not count. Two
// buttons 100 wide at x -60 and 60 give a width of 220.
Size PopupWindow::GetMenuSize() const {
    if (!m_menu || m_menu->getChildren().empty()) return {};
    const auto getBox = [](const Node* item) {
        return engine::Rect(item->getPosition(), item->getContentSize());
    };
    // Starts with a real item, as an empty box would draw the origin into the result.
    engine::Rect box = getBox(m_menu->getChildren().front());
    for (const Node* item : m_menu->getChildren()) box = box.unionWith(getBox(item));
    return box.size;
}

std::string PopupWindow::GetFrame(const Size& size) {
    const float factor = ScreenUtils::GetUIPosMultiplier();
    const auto* frame = std::find_if(std::begin(Frames), std::end(Frames), [&](const Frame& candidate) {
        return candidate.width * factor >= size.width && candidate.height * factor >= size.height;
    });
    // When nothing has enough room, the widest frame has to do.
    return frame == std::end(Frames) ? "WTPopup.csb" : frame->file;
}

std::string PopupWindow::GetFrame(const std::string& text, const std::string& fontKey) {
    // Made just to measure the text.
    const Label* label = Label::create(Font::Get(fontKey), text);
    return GetFrame(label ? label->getContentSize() : Size());
}

C_UXElement* PopupWindow::CreateFrame(const Size&) {
    return new C_UXElement(S_UXElement(GetFrame(m_size)));
}

// Everything but buttons and overlay.
template <typename Action>
void PopupWindow::ForEachContentNode(Action action) {
    // A copy, so that an action may change the children without upsetting the loop.
    const std::vector<Node*> children = getChildren();
    for (Node* child : children) {
        // Once m_frame is added it counts as content too, and so does the countdown's label.
        if (child != m_menu && child != m_overlay) action(child);
    }
}

// --- Showing and closing ---

void PopupWindow::ShowPopup() {
    using namespace engine;
    const auto comeIn = [](Node* node, const Vec2& position, float scaleX, float scaleY) {
        node->runAction(
            easeIn(together({scaleTo(ShowTime, scaleX, scaleY), moveTo(ShowTime, position)}), EasingRate));
    };
    // Held until actionShowComplete, so that no click is taken while the buttons are still moving.
    InputLocker::m_locked = true;
    setOpacity(0);
    runAction(sequence({fadeIn(ShowTime), call([this] { actionShowComplete(); })}));

    if (m_menu) {
        for (Node* item : m_menu->getChildren()) {
            // The place given by the layout is the goal; it is read before the item is sent to the
            // door.
            const Vec2 position = item->getPosition();
            item->setScale(0);
            item->setPosition(GetMenuDoor());
            comeIn(item, position, m_scale, m_scale);
        }
    }
    ForEachContentNode([&](Node* node) {
        const Vec2 position = node->getPosition(), anchor = node->getAnchorPoint();
        // Unlike the buttons, content keeps its own scale as a factor: 0.9 with m_scale 0.8 ends
        // at 0.72.
        const float scaleX = node->getScaleX(), scaleY = node->getScaleY();
        node->setScale(0);
        ScreenUtils::NodeSetPos(node, AlignCenter, Vec2());
        // Put back after the centering, so that the saved position still means the same spot.
        node->setAnchorPoint(anchor);
        comeIn(node, position, scaleX * m_scale, scaleY * m_scale);
    });

    // Made after the loop, which would otherwise animate it as content as well. m_size must be
    // final by now, since it chooses the frame.
    m_frame = CreateFrame(m_size);
    addChild(m_frame);
    ScreenUtils::NodeSetPos(m_frame, AlignCenter, m_frameOffset);
    m_frame->setScale(0);
    m_frame->runAction(easeIn(scaleTo(ShowTime, m_frameScale > 0 ? m_frameScale : m_scale), EasingRate));
}

void PopupWindow::actionShowComplete() {
    // Unlocked first, so that OnShown finds input free.
    InputLocker::m_locked = false;
    OnShown();
}

void PopupWindow::ProcessClick(MenuItem* sender) {
    if (InputLocker::m_locked) return;
    SoundManager::GetInstance()->Play("ui_click");
    CloseWithResult(static_cast<PopupResultEnum>(sender->getTag()));
}

void PopupWindow::CloseWithResult(PopupResultEnum result) {
    // The first decision stands: a later click or the end of the countdown cannot replace the
    // result.
    if (m_closing) return;
    m_result = std::make_unique<PopupResult>(this, result);
    Close(false);
}

void PopupWindow::Close(bool immediately) {
    using namespace engine;
    if (immediately) {
        removeFromParent();
        return;
    }
    // Makes a second call harmless, so the callbacks come once. The immediate way above still
    // works during the fade.
    if (std::exchange(m_closing, true)) return;
    const auto goOut = [](Node* node, const Vec2& position) {
        node->stopAllActions();
        node->runAction(easeOut(together({scaleTo(CloseTime, 0), moveTo(CloseTime, position)}), EasingRate));
    };
    InputLocker::m_locked = true;
    // This also drops a pending actionShowComplete, which would unlock input in the middle of
    // closing.
    stopAllActions();  // It may still be coming in.
    runAction(sequence({fadeOut(CloseTime), call([this] { actionCloseComplete(); })}));
    if (m_menu) {
        for (Node* item : m_menu->getChildren()) goOut(item, GetMenuDoor());
    }
    const Size screen = Director::getInstance().getVisibleSize();
    ForEachContentNode([&](Node* node) { goOut(node, Vec2(screen.width / 2, screen.height / 2)); });
}

void PopupWindow::actionCloseComplete() {
    const engine::RefPtr<PopupWindow> keep(this);  // A callback may release the whole scene.
    // Freed before the callbacks, because a locked input would make the scene refuse a popup they
    // want to show.
    InputLocker::m_locked = false;
    for (const Callback* callback : {&m_onResult, &m_onClose, &m_onSceneClose}) {
        // The result is null when Close was called without one. It is destroyed after the loop, so
        // callbacks must not keep the pointer.
        if (*callback) (*callback)(m_result.get());
    }
    m_result = nullptr;
    removeFromParent();
}

// --- Countdown ---

void PopupWindow::SetupCountDown(int seconds, PopupResultEnum result) {
    m_countdownActive = true;
    m_countdownTime = static_cast<float>(seconds);
    m_countdownResult = result;
    schedule("countdown", [this](float dt) { UpdateCountDown(dt); });
    const std::string& text = GetText(CountdownText);
    m_countdownLabel = Label::create(Font::Get("basic"), text);
    // The time runs even without a label, as the timer is already scheduled.
    if (!m_countdownLabel) return;
    const float height = m_countdownLabel->getContentSize().height;
    const Vec2 menu = m_menu ? m_menu->getPosition() : Vec2();
    m_countdownLabel->setPosition(Vec2(menu.x, menu.y - 1.3f * height));
    m_countdownLabel->setScale(0.9f);
    addChild(m_countdownLabel, 100);
    m_size.height += height;
}

void PopupWindow::UpdateCountDown(float dt) {
    if (!m_countdownActive) return;
    m_countdownTime -= dt;
    if (m_countdownLabel) {
        const std::string& text = GetText(CountdownText);
        // Rounds to the nearest second: 2.6 shows 3 and 2.4 shows 2, so the last moments read 0.
        const auto seconds = static_cast<int>(std::lround(m_countdownTime));
        m_countdownLabel->setText(StringUtils::Format(text, "{0}", StringUtils::FormatInteger(seconds)));
    }
    if (m_countdownTime > 0) return;
    // The timer stays scheduled; this flag makes its further calls return at once.
    m_countdownActive = false;
    CloseWithResult(m_countdownResult);
}

}  // namespace game
