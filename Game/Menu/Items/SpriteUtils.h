#pragma once

#include <functional>
#include <iterator>
#include <string>
#include <vector>

namespace engine {
class Node;
class Sprite;
class Timeline;
class Widget;
}  // namespace engine

namespace game {

// What a finger does on a widget of a layout.
enum class TouchEvent {
    Began,
    Moved,
    Ended,  // lifted on the widget: a click
    Canceled,
};

// Loads layout files and works on what they hold, by name.
//
// A name is looked for among the direct children first, then in the subtree of each child in order. What is
// not there is left alone.
class SpriteUtils {
public:
    using TouchHandler = std::function<void(engine::Widget* sender, TouchEvent event)>;

    // A widget that holds the layout's top-level nodes, placed for the running screen. It takes no touches
    // and fades as a whole. Its timeline runs on it, and is handed out without a reference.
    static engine::Widget* Load(const std::string& fileName, engine::Timeline** timeline = nullptr);

    // From layout units to points: the positions of the node and of all below it, and the size of the widgets
    // below it.
    static void RecomputeUIPosition(engine::Node* node);

    // Every widget of that name, each in its own branch.
    static void RegisterTouch(engine::Node* root, const std::string& childName, TouchHandler handler);
    static void UnregisterTouch(engine::Node* root, const std::string& childName);
    // Called when a touch ends on the widget.
    static void RegisterClick(engine::Node* root, const std::string& childName,
                              std::function<void(engine::Widget* sender)> handler);

    // Hangs a node under the first placeholder of that name.
    static void AttachNode(engine::Node* root, const std::string& childName, engine::Node* node);

    // Shows another frame in a sprite, and raises it above its equals. An unknown frame changes nothing.
    static void ReplaceSprite(engine::Node* root, const std::string& childName, const std::string& frameName);

    // Lines the visible nodes up in one row about the middle of the screen, each at its own height. With a
    // spacing of 0 they share the window's width less the margin. In points.
    template <typename Nodes>
    static void AlignNodesHorizontally(const Nodes& nodes, float spacing, float margin) {
        AlignHorizontally({std::begin(nodes), std::end(nodes)}, spacing, margin);
    }

    // A sprite that shows a loaded frame. Without that frame it is empty, so that a missing picture leaves no
    // more than a gap.
    static engine::Sprite* CreateSprite(const std::string& frameName);

    // Plays a section of the layout timeline that runs on a node. Without one nothing happens.
    static void PlayAnimation(engine::Node* container, const std::string& section, bool loop);

private:
    static void AlignHorizontally(const std::vector<engine::Node*>& nodes, float spacing, float margin);
};

}  // namespace game
