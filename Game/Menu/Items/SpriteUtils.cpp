/*
 * Loads layout files, converts them from layout units to points, and changes their nodes by name.
 * Load moves the layout's nodes into a fresh widget, scales them and their position keys by one
 * factor, then starts the timeline. The helpers that take a child name share ForEachNamed, whose
 * action answers true to carry on into other branches. AlignHorizontally needs no names and works
 * from the widths of the visible nodes.
 */
#include "Game/Menu/Items/SpriteUtils.h"

#include "Engine/Scene/Sprite.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/Widget.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

using engine::Node;
using engine::Size;
using engine::Sprite;
using engine::Vec2;
using engine::Widget;

// Hands the first direct child of that name and kind to the action; where there is none, every child's
// subtree is searched the same way. Ends as soon as the action answers false.
template <typename Kind, typename Action>
static bool ForEachNamed(Node* node, const std::string& name, const Action& action) {
    // A match closes this subtree: nothing below it or below its siblings is searched. If the
    // child found by name is of another kind, the search goes deeper instead.
    if (auto* found = dynamic_cast<Kind*>(node->getChildByName(name))) return action(found);
    const std::vector<Node*> children = node->getChildren();
    for (Node* child : children) {
        if (!ForEachNamed<Kind>(child, name, action)) return false;
    }
    return true;
}

Widget* SpriteUtils::Load(const std::string& fileName, engine::Timeline** timeline) {
    const engine::Layout layout = engine::Layout::load(fileName);
    Widget* container = Widget::create();
    container->setPropagateTouches(true);
    container->setCascadeOpacity(true);
    container->setTag(layout.root->getTag());
    // Copied with references, because removeFromParent changes the list being walked and may drop
    // the last other reference to the child.
    const std::vector<engine::RefPtr<Node>> children(layout.root->getChildren().begin(),
                                                     layout.root->getChildren().end());
    for (Node* child : children) {
        child->removeFromParent(false);
        container->addChild(child);
    }
    RecomputeUIPosition(container);

    // Position keys are in layout units as well. Unscaled, they would move the nodes to the wrong
    // places as soon as the timeline plays.
    for (engine::Timeline::Track& track : layout.timeline->tracks) {
        if (track.property != engine::Timeline::Property::Position) continue;
        for (auto& key : track.keys) key.value *= ScreenUtils::GetUIPosMultiplier();
    }
    layout.timeline->runOn(container);
    if (timeline) *timeline = layout.timeline;
    return container;
}

// Scales in place, so a second call on the same tree multiplies again: at a factor of 2, an x of
// 10 becomes 20, then 40.
void SpriteUtils::RecomputeUIPosition(Node* node) {
    const float factor = ScreenUtils::GetUIPosMultiplier();
    node->setPosition(node->getPosition() * factor);
    for (Node* child : node->getChildren()) {
        RecomputeUIPosition(child);
        if (dynamic_cast<Widget*>(child)) child->setContentSize(child->getContentSize() * factor);
    }
}

void SpriteUtils::RegisterTouch(Node* root, const std::string& childName, TouchHandler handler) {
    ForEachNamed<Widget>(root, childName, [&](Widget* widget) {
        widget->setTouchEnabled(false);
        widget->setTouchEnabled(true);
        widget->setPropagateTouches(true);
        // The handler is copied in, since the callback outlives this call. The cast needs
        // TouchEvent to keep the order of Widget::TouchPhase.
        widget->setTouchCallback([handler](Widget* sender, Widget::TouchPhase phase) {
            if (handler) handler(sender, static_cast<TouchEvent>(phase));
        });
        return true;
    });
}

void SpriteUtils::UnregisterTouch(Node* root, const std::string& childName) {
    ForEachNamed<Widget>(root, childName, [](Widget* widget) {
        widget->setTouchEnabled(false);
        widget->setTouchCallback(nullptr);
        return true;
    });
}

void SpriteUtils::RegisterClick(Node* root, const std::string& childName,
                                std::function<void(Widget* sender)> handler) {
    ForEachNamed<Widget>(root, childName, [&](Widget* widget) {
        widget->setClickCallback(handler);
        return true;
    });
}

void SpriteUtils::AttachNode(Node* root, const std::string& childName, Node* node) {
    ForEachNamed<Node>(root, childName, [&](Node* placeholder) {
        placeholder->addChild(node);
        // Stops at the first match, since a node can have only one parent.
        return false;
    });
}

void SpriteUtils::ReplaceSprite(Node* root, const std::string& childName, const std::string& frameName) {
    engine::SpriteFrame* frame = engine::FrameCache::getInstance().get(frameName);
    if (!frame) return;
    ForEachNamed<Sprite>(root, childName, [&](Sprite* sprite) {
        sprite->setLocalZOrder(1);
        sprite->setSpriteFrame(frame);
        return true;
    });
}

void SpriteUtils::AlignHorizontally(const std::vector<Node*>& nodes, float spacing, float margin) {
    const auto getWidth = [](const Node* node) { return node->getContentSize().width * node->getScaleX(); };
    int count = 0;
    float width = 0;
    for (const Node* node : nodes) {
        if (!node->isVisible()) continue;
        ++count;
        width += getWidth(node);
    }
    if (count == 0) return;
    if (spacing <= 0) {
        ScreenUtils::SetupResolution();
        // Divided by the number of nodes, not of gaps: a window of 480 less 160 of nodes and 20 of
        // margin gives two nodes 150 each, one share between them and one left for the outer
        // sides.
        spacing = (ScreenUtils::m_winSize.width - width - margin) / count;
    }
    // Nodes 100 and 60 wide with a spacing of 20 start at x = -90 and get their middles at -40 and
    // 60.
    float x = -(width + spacing * (count - 1)) / 2;
    for (Node* node : nodes) {
        if (!node->isVisible()) continue;
        // NodeSetPos is given a y of 0, so the node's own height is read first and put back
        // afterwards.
        const float y = node->getPositionY();
        const float nodeWidth = getWidth(node);
        ScreenUtils::NodeSetPos(node, AlignCenterX, Vec2(x + nodeWidth / 2, 0));
        node->setPositionY(y);
        x += spacing + nodeWidth;
    }
}

Sprite* SpriteUtils::CreateSprite(const std::string& frameName) {
    Sprite* sprite = TextureManager::m_textureManager.CreateSprite(frameName, true);
    return sprite ? sprite : Sprite::create();
}

void SpriteUtils::PlayAnimation(Node* container, const std::string& section, bool loop) {
    if (engine::Timeline* timeline = engine::Timeline::getRunningOn(container)) timeline->play(section, loop);
}

}  // namespace game
