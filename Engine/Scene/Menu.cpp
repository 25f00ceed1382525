/*
 * Turns touches into presses on items and keeps what an item shows in step with its state. The
 * menu remembers one pressed item from the start of a touch to its end, selects or unselects it as
 * the finger moves over or off it, and activates it when the touch ends there. Items with a
 * picture keep it as a child, centred in their own content size, so it is placed again when that
 * size is taken anew.
 */
#include "Engine/Scene/Menu.h"

#include "Engine/App/Director.h"
#include "Engine/Input/InputDispatcher.h"
#include "Engine/Input/Touch.h"

namespace engine {

// --- MenuItem ---

MenuItem* MenuItem::create(Callback callback) {
    return make<MenuItem>(std::move(callback));
}

MenuItem::MenuItem() {
    Node::setAnchorPoint({0.5f, 0.5f});
}

bool MenuItem::init(Callback callback) {
    m_callback = std::move(callback);
    return Node::init();
}

void MenuItem::activate() {
    if (!m_enabled || !m_callback) return;
    // The callback may replace itself or take the item away.
    const RefPtr<MenuItem> keep(this);
    const Callback callback = m_callback;
    callback(this);
}

// --- MenuItemSprite ---

MenuItemSprite* MenuItemSprite::create(Node* normal, Node* selected, Node* disabled, Callback callback) {
    return make<MenuItemSprite>(normal, selected, disabled, std::move(callback));
}

bool MenuItemSprite::init(Node* normal, Node* selected, Node* disabled, Callback callback) {
    if (!normal || !MenuItem::init(std::move(callback))) return false;
    setCascadeOpacity(true);
    setCascadeColor(true);
    setNormalImage(normal);
    setSelectedImage(selected);
    setDisabledImage(disabled);
    return true;
}

// Giving the same image again changes nothing. Null only takes the old image away.
static void replaceImage(MenuItemSprite* item, RefPtr<Node>& present, Node* image) {
    if (present == image) return;
    if (present) item->removeChild(present);
    present = image;
    if (!image) return;
    item->addChild(image, 0);
    image->setAnchorPoint({0.5f, 0.5f});
}

// The normal image alone sets the item's size, without the image's scale; null keeps the old size.
void MenuItemSprite::setNormalImage(Node* image) {
    replaceImage(this, m_normal, image);
    if (image) setContentSize(image->getContentSize());
    showCurrent();
}

void MenuItemSprite::setSelectedImage(Node* image) {
    replaceImage(this, m_selectedImage, image);
    showCurrent();
}

void MenuItemSprite::setDisabledImage(Node* image) {
    replaceImage(this, m_disabled, image);
    showCurrent();
}

void MenuItemSprite::selected() {
    MenuItem::selected();
    showCurrent();
}

void MenuItemSprite::unselected() {
    MenuItem::unselected();
    showCurrent();
}

void MenuItemSprite::setEnabled(bool enabled) {
    MenuItem::setEnabled(enabled);
    showCurrent();
}

void MenuItemSprite::showCurrent() {
    // Disabled wins over selected: an item that is disabled while pressed shows its disabled image
    // at once.
    Node* current = !isEnabled() ? m_disabled : isSelected() ? m_selectedImage : m_normal;
    if (!current) current = m_normal;
    const Size size = getContentSize();
    for (Node* image : {m_normal.get(), m_selectedImage.get(), m_disabled.get()}) {
        if (!image) continue;
        image->setVisible(image == current);
        image->setPosition(Vec2(size.width / 2, size.height / 2));
    }
}

// --- MenuItemLabel ---

MenuItemLabel* MenuItemLabel::create(Node* label, Callback callback) {
    return make<MenuItemLabel>(label, std::move(callback));
}

bool MenuItemLabel::init(Node* label, Callback callback) {
    if (!MenuItem::init(std::move(callback))) return false;
    setCascadeOpacity(true);
    setCascadeColor(true);
    setLabel(label);
    return true;
}

// Giving the same label again skips the exchange of children but still takes its size, which is
// how a changed text reaches the item. A label of 80 by 20 is centred at (40, 10). Null leaves the
// size as it was.
void MenuItemLabel::setLabel(Node* label) {
    if (label != m_label) {
        if (m_label) removeChild(m_label);
        m_label = label;
        if (label) addChild(label);
    }
    if (!label) return;
    const Size size = label->getContentSize();
    setContentSize(size);
    label->setAnchorPoint({0.5f, 0.5f});
    label->setPosition(Vec2(size.width / 2, size.height / 2));
}

// --- MenuItemToggle ---

MenuItemToggle* MenuItemToggle::create(Callback callback, const std::vector<MenuItem*>& items) {
    return make<MenuItemToggle>(std::move(callback), items);
}

bool MenuItemToggle::init(Callback callback, const std::vector<MenuItem*>& items) {
    // At least one sub-item is needed, because getSelectedItem() indexes m_items without a check.
    if (items.empty() || !MenuItem::init(std::move(callback))) return false;
    setCascadeOpacity(true);
    setCascadeColor(true);
    for (MenuItem* item : items) {
        m_items.emplace_back(item);
        addChild(item);
    }
    showCurrent();
    return true;
}

void MenuItemToggle::showCurrent() {
    const Size size = getSelectedItem()->getContentSize();
    setContentSize(size);
    for (const auto& item : m_items) {
        item->setVisible(item == getSelectedItem());
        item->setPosition(Vec2(size.width / 2, size.height / 2));
    }
}

void MenuItemToggle::setSelectedIndex(int index) {
    if (index < 0 || index >= static_cast<int>(m_items.size())) return;
    m_index = index;
    showCurrent();
}

MenuItem* MenuItemToggle::getSelectedItem() const {
    return m_items[m_index];
}

void MenuItemToggle::activate() {
    // Switches even when there is no callback. With three items, index 2 goes on to (2 + 1) % 3 =
    // 0.
    if (isEnabled()) setSelectedIndex((m_index + 1) % static_cast<int>(m_items.size()));
    MenuItem::activate();
}

void MenuItemToggle::selected() {
    MenuItem::selected();
    getSelectedItem()->selected();
}

void MenuItemToggle::unselected() {
    MenuItem::unselected();
    // All of them, because setSelectedIndex() may have switched since the press began.
    for (const auto& item : m_items) item->unselected();
}

void MenuItemToggle::setEnabled(bool enabled) {
    MenuItem::setEnabled(enabled);
    for (const auto& item : m_items) item->setEnabled(enabled);
}

// --- Menu ---

Menu* Menu::create(const std::vector<MenuItem*>& items) {
    return make<Menu>(items);
}

Menu::Menu() = default;

bool Menu::init() {
    return init(std::vector<MenuItem*>());
}

bool Menu::init(const std::vector<MenuItem*>& items) {
    // The qualified call matters: a plain init() would come back here through the override above
    // and never end.
    if (!Layer::init()) return false;
    const Size size = getContentSize();
    // Layers ignore the anchor for their position, so with a size of 960 by 640 local (0, 0) is
    // placed at (480, 320).
    setPosition(Vec2(size.width / 2, size.height / 2));
    setCascadeOpacity(true);
    for (MenuItem* item : items) addChild(item);

    OneTouchListener listener;
    listener.onBegan = [this](Touch* touch) { return onTouchBegan(touch); };
    listener.onMoved = [this](Touch* touch) { onTouchMoved(touch); };
    listener.onEnded = [this](Touch* touch) { onTouchEnded(touch); };
    listener.onCancelled = [this](Touch* touch) { onTouchCancelled(touch); };
    m_listener = Director::getInstance().getInputDispatcher().add(this, std::move(listener));
    return true;
}

void Menu::alignItemsHorizontally(float gap) {
    const auto getWidth = [](Node* item) { return item->getContentSize().width * item->getScaleX(); };
    // Starts at -gap because n items have n - 1 gaps between them. Widths 100 and 50 with gap 10
    // give 160: x starts at -80 and the centres come to -30 and 55. Hidden children take up room
    // too.
    float width = -gap;
    for (Node* item : getChildren()) width += getWidth(item) + gap;
    float x = -width / 2;
    for (Node* item : getChildren()) {
        item->setPosition(Vec2(x + getWidth(item) / 2, 0));
        x += getWidth(item) + gap;
    }
}

MenuItem* Menu::getItemAt(Touch* touch) const {
    MenuItem* topmost = nullptr;
    for (Node* child : getChildren()) {
        auto* item = dynamic_cast<MenuItem*>(child);
        if (!item || !item->isVisible() || !item->isEnabled()) continue;
        // Only a higher z order keeps the earlier find; at equal z the later child wins.
        if (topmost && topmost->getLocalZOrder() > item->getLocalZOrder()) continue;
        if (isInside(item, touch->getLocation())) topmost = item;
    }
    return topmost;
}

bool Menu::onTouchBegan(Touch* touch) {
    // While an item is pressed further touches are refused, so the menu follows one finger at a
    // time.
    if (!m_enabled || m_pressed || !isVisibleThroughout(this)) return false;
    m_pressed = getItemAt(touch);
    if (m_pressed) m_pressed->selected();
    return m_pressed != nullptr;
}

void Menu::onTouchMoved(Touch* touch) {
    if (!m_pressed) return;
    // Also false when another item now lies over the pressed one, or when that was hidden or
    // disabled meanwhile.
    const bool isOver = getItemAt(touch) == m_pressed;
    if (isOver == m_pressed->isSelected()) return;
    if (isOver) {
        m_pressed->selected();
    } else {
        m_pressed->unselected();
    }
}

void Menu::onTouchEnded(Touch* touch) {
    // The item is unselected and m_pressed cleared before the callback runs, so the callback finds
    // the menu free for a new press. The local reference keeps the item alive for the checks after
    // letGo().
    const RefPtr<MenuItem> item = m_pressed;
    letGo();
    if (item && m_enabled && getItemAt(touch) == item) item->activate();
}

void Menu::onTouchCancelled(Touch*) {
    letGo();
}

void Menu::letGo() {
    if (m_pressed && m_pressed->isSelected()) m_pressed->unselected();
    m_pressed = nullptr;
}

void Menu::onLeave() {
    Layer::onLeave();
    // Otherwise the menu could come back on stage with m_pressed still set and refuse new touches.
    letGo();
}

}  // namespace engine
