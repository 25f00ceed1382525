#pragma once

#include <vector>

#include "Game/Menu/Items/ProgressBar.h"
#include "Game/Menu/Social/KillRecords.h"
#include "Game/Menu/Social/SocialMenuBase.h"

namespace game {

// The hero's values and best results, and his kills of every kind.
class CharacterMenu : public SocialMenuBase {
public:
    static CharacterMenu* create();
    bool init() override;
    void OnPageSelected(MenuPageContext context, bool focusBack) override;

protected:
    std::string GetStanceName() const override { return "HeroStance.csb"; }

private:
    struct SEnemyDesc : KillRecord {
        C_UXElement* item;
    };

    void SetupSubcategoryButtons();
    void SetupItems();
    void SetupHeroPage();
    // And all other values.
    void UpdateKills();

    std::vector<SEnemyDesc> m_enemies;
    C_UXElement* m_heroItem = nullptr;
    engine::RefPtr<ProgressBar> m_levelBar;
};

}  // namespace game
