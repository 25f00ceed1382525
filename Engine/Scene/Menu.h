#pragma once

#include <functional>
#include <vector>

#include "Engine/Scene/Layer.h"
#include "Engine/Scene/Sprite.h"

namespace engine {

class Label;

// Something in a menu that can be pressed. Anchor (0.5, 0.5).
class MenuItem : public Node {
public:
    using Callback = std::function<void(MenuItem*)>;

    static MenuItem* create(Callback callback);
    MenuItem();
    using Node::init;
    bool init(Callback callback);

    // Runs the callback when the item is enabled.
    virtual void activate();
    virtual void selected() { m_selected = true; }
    virtual void unselected() { m_selected = false; }
    bool isSelected() const { return m_selected; }
    virtual void setEnabled(bool enabled) { m_enabled = enabled; }
    bool isEnabled() const { return m_enabled; }

private:
    Callback m_callback;
    bool m_enabled = true, m_selected = false;
};

// Shows one of three sprites. Selected and disabled may be missing: then the normal one shows. Opacity
// and colour cascade.
class MenuItemSprite : public MenuItem {
public:
    static MenuItemSprite* create(Node* normal, Node* selected, Node* disabled, Callback callback);
    // False without a normal sprite.
    using MenuItem::init;
    bool init(Node* normal, Node* selected, Node* disabled, Callback callback);

    void setNormalImage(Node* image);
    void setSelectedImage(Node* image);
    void setDisabledImage(Node* image);
    void selected() override;
    void unselected() override;
    void setEnabled(bool enabled) override;

private:
    void showCurrent();
    RefPtr<Node> m_normal, m_selectedImage, m_disabled;
};

// Wraps a label and takes its size; may wrap none. Also serves outside menus as a mere carrier.
// After a change of its text the label is set again.
class MenuItemLabel : public MenuItem {
public:
    static MenuItemLabel* create(Node* label, Callback callback = nullptr);
    using MenuItem::init;
    bool init(Node* label, Callback callback);
    void setLabel(Node* label);
    Node* getLabel() const { return m_label; }

private:
    RefPtr<Node> m_label;
};

// Switches between its sub-items. Already switched when the callback runs.
class MenuItemToggle : public MenuItem {
public:
    static MenuItemToggle* create(Callback callback, const std::vector<MenuItem*>& items);
    using MenuItem::init;
    bool init(Callback callback, const std::vector<MenuItem*>& items);
    // Without the callback.
    void setSelectedIndex(int index);
    int getSelectedIndex() const { return m_index; }
    MenuItem* getSelectedItem() const;
    void activate() override;
    void selected() override;
    void unselected() override;
    void setEnabled(bool enabled) override;

private:
    void showCurrent();
    std::vector<RefPtr<MenuItem>> m_items;
    int m_index = 0;
};

// Items that can be pressed. Its local (0, 0) stands at the screen's centre. Takes a touch that begins on a
// visible, enabled item whose ancestors are all visible; lifting on the same item runs its callback.
class Menu : public Layer {
public:
    static Menu* create(const std::vector<MenuItem*>& items = {});
    Menu();
    using Layer::init;
    bool init() override;
    virtual bool init(const std::vector<MenuItem*>& items);

    void setEnabled(bool enabled) { m_enabled = enabled; }
    bool isEnabled() const { return m_enabled; }
    // Side by side by scaled width, centred on (0, 0). The gap may be negative.
    void alignItemsHorizontally(float gap);

    // True takes the touch.
    virtual bool onTouchBegan(Touch* touch);
    virtual void onTouchMoved(Touch* touch);
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch* touch);

    void onLeave() override;

protected:
    MenuItem* getItemAt(Touch* touch) const;

private:
    void letGo();
    RefPtr<MenuItem> m_pressed;
    bool m_enabled = true;
    unsigned m_listener = 0;
};

}  // namespace engine
