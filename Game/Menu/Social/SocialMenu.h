#pragma once

#include <functional>
#include <vector>

#include "Game/Menu/Social/SocialMenuBase.h"

namespace game {

struct Achievement;
struct Score;

// Every achievement with its goal and progress; on demand also the platform's list of scores.
class SocialMenu : public SocialMenuBase {
public:
    static SocialMenu* create();
    bool init() override;
    void OnPageSelected(MenuPageContext context, bool focusBack) override;

    // Asks the platform for its scores and fills the category Leaderboards, which has no tab: select it to
    // show it. The page lives until the answer has come.
    void SetupLeaderboards();

    // A frame without ".png"; empty for an achievement that has none.
    static std::string GetAchievementIcon(const Achievement& achievement);

protected:
    void OnSelectCategory(ESocialCategoryType type) override;
    std::string GetStanceName() const override { return "SocialStance.csb"; }

private:
    void SetupSubcategoryButtons();
    void SetupItems();
    void AddAchievement(const Achievement& achievement);
    void UpdateAchievements();
    void ShowScores(const std::vector<Score>& scores);
    // A line in the place of the scores.
    void SetInfo(const std::string& text);
    void ClearInfo();

    engine::Node* m_infoLabel = nullptr;
    std::vector<std::function<void()>> m_rowUpdaters;
};

}  // namespace game
