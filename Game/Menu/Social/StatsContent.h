#pragma once

#include <string>
#include <vector>

namespace engine {
class Node;
}

namespace game {

class LabelSprite;
class ProgressBar;
class ScrollingList;
struct LabelSpriteDesc;

// Fills a list with the hero's whole profile, a value a row. The rows are the list's: it must outlive this.
class StatsContent {
public:
    explicit StatsContent(ScrollingList* list);

    // Reads the profile again.
    void Update();

    // A line, with a heading under it unless the text is empty. The height is in design points.
    static engine::Node* createSeparator(const std::string& text, float scale, float height);

private:
    void AddHero();
    void AddResults();
    void AddKills();
    LabelSprite* AddValue(LabelSpriteDesc desc);
    void AddLevelBar();
    void AddHeading(int textId);

    std::vector<engine::Node*> m_items;
    ProgressBar* m_levelBar = nullptr;
};

}  // namespace game
