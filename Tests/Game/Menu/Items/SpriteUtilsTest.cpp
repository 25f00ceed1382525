/*
 * Checks the helpers that turn a layout file into nodes and then work on them: loading with the
 * conversion from layout units to points, playing a section, finding nodes by name for touches or
 * attachments, and lining nodes up. The tests for loading and names write their own layout files,
 * load them and compare single nodes. A layout is a flat list in which the first number of an
 * entry is its depth.
 */
#include "Engine/Scene/Sprite.h"
#include "Engine/Ui/Widget.h"
#include "Game/Menu/Items/SpriteUtils.h"
#include "Tests/Support/GameStage.h"

using namespace engine;

namespace game {

class SpriteUtilsTest : public GameStage {};

TEST_F(SpriteUtilsTest, LoadingPlacesALayoutForTheScreen) {
    addFrame("icon.png", 30, 20);
    auto icon = entry(1, Kind::Sprite, "icon", {400, 200});
    icon.frameName = "icon.png";
    LayoutFile file;
    file.entries = {entry(0, Kind::Node, "root", {7, 7}), icon,
                    entry(1, Kind::Widget, "click", {400, 200}, {800, 100}),
                    entry(2, Kind::Node, "inner", {100, 0}, {40, 40})};
    file.entries[0].tag = 5;
    file.sections = {{"normal", 0, 0}};
    Timeline::Key key;
    key.value = {500, 0};
    file.tracks = {{1, Timeline::Property::Position, {key}}};
    std::ofstream(m_folder / "a.csb", std::ios::binary) << file.write();

    Widget* layout = SpriteUtils::Load("a.csb");
    // The root entry becomes the returned widget itself, with its tag; so two children are left,
    // and inner lies below click.
    ASSERT_EQ(layout->getChildren().size(), 2u);
    EXPECT_EQ(layout->getTag(), 5);
    EXPECT_EQ(layout->getContentSize(), Size());
    const Node* sprite = layout->getChildren()[0];
    const Node* click = layout->getChildren()[1];
    // Layout units are divided by five: (400, 200) becomes (80, 40). A sprite takes the size of
    // its frame, a widget's size is divided too, and that of a plain node stays as written.
    EXPECT_EQ(sprite->getPosition(), Vec2(80, 40));
    EXPECT_EQ(sprite->getContentSize(), Size(30, 20));
    EXPECT_EQ(click->getContentSize(), Size(160, 20));
    EXPECT_EQ(click->getChildren()[0]->getPosition(), Vec2(20, 0));
    EXPECT_EQ(click->getChildren()[0]->getContentSize(), Size(40, 40));
    SpriteUtils::PlayAnimation(layout, "normal", true);
    // The key's (500, 0) is converted as well, and it replaces the position from the entry only
    // once the section plays.
    EXPECT_EQ(sprite->getPosition(), Vec2(100, 0));
}

// Load() answers a missing file with a childless widget, not with null.
TEST_F(SpriteUtilsTest, AMissingLayoutIsEmpty) {
    EXPECT_TRUE(SpriteUtils::Load("missing.csb")->getChildren().empty());
}

// Two branches; in the second the name lies deeper, below one of the wrong kind.
TEST_F(SpriteUtilsTest, NamesAreFoundInEveryBranch) {
    writeLayout("a.csb",
                {entry(1, Kind::Node, "left"), entry(2, Kind::Widget, "click"), entry(1, Kind::Node, "right"),
                 entry(2, Kind::Node, "click"), entry(3, Kind::Widget, "click")});
    Widget* layout = SpriteUtils::Load("a.csb");
    auto* first = layout->getChildren()[0]->getChildByName<Widget>("click");
    Node* plain = layout->getChildren()[1]->getChildByName("click");
    auto* second = plain->getChildByName<Widget>("click");
    SpriteUtils::RegisterTouch(layout, "click", nullptr);
    EXPECT_TRUE(first->isTouchEnabled() && second->isTouchEnabled());
    SpriteUtils::UnregisterTouch(layout, "click");
    EXPECT_FALSE(first->isTouchEnabled() || second->isTouchEnabled());

    Node* node = Node::create();
    SpriteUtils::AttachNode(layout, "click", node);
    // Only the first match in tree order gets the node, while touches are switched for both.
    EXPECT_EQ(node->getParent(), first);
    SpriteUtils::AttachNode(layout, "unknown", Node::create());
}

TEST_F(SpriteUtilsTest, VisibleNodesLineUpAboutTheMiddle) {
    // Centres lie one width and one gap apart: 100 + 50 = 150, thus 75 to each side. With a
    // spacing of 0 the gap comes from the screen width less the margin: (570 - 160 - 200) / 2 =
    // 105 gives 205, thus 102.5.
    const struct {
        float spacing, margin;
        Vec2 expected;  // The x of the two nodes, from the middle.
    } cases[] = {
        {50, 0, {-75, 75}},
        {0, 0, {-142.5f, 142.5f}},  // (570 − 200) / 2 between them.
        {0, 160, {-102.5f, 102.5f}},
    };
    Node* parent = Node::create();
    m_gameScene->addChild(parent);
    std::vector<Node*> nodes;
    for (int i = 0; i < 3; ++i) {
        nodes.push_back(Node::create());
        nodes.back()->setContentSize({100, 10});
        nodes.back()->setPosition({3, 4});
        parent->addChild(nodes.back());
    }
    nodes[1]->setVisible(false);
    for (const auto& c : cases) {
        SpriteUtils::AlignNodesHorizontally(nodes, c.spacing, c.margin);
        EXPECT_EQ(nodes[0]->getPosition(), Vec2(285 + c.expected.x, 4));
        // A hidden node takes no room in the row and is not moved.
        EXPECT_EQ(nodes[1]->getPosition(), Vec2(3, 4));
        EXPECT_EQ(nodes[2]->getPosition(), Vec2(285 + c.expected.y, 4));
    }
}

}  // namespace game
