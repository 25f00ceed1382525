#pragma once

#include <map>
#include <string>
#include <vector>

#include "Game/Core/Utils/GameTypes.h"
#include "Game/Menu/Adventure/Tap.h"
#include "Game/Menu/BaseMenuPage.h"

namespace game {

class C_UXElement;
class FlagSprite;
class PopupResult;
class PopupWindow;
class TouchArea;
class TouchMoveNode;
struct LevelEventArgs;
struct TouchEventArgs;

// The map of the Adventure, which a finger drags around: a flag for each level, the paths between them, and
// locks before the lands that need more stars. It shows the progress of the moment in which it is made.
//
// Three vector files, drawn over the map's picture, tell where things stand: "map_banners.svg" has a spot for
// each level, "map_locks.svg" one for each gate and one for the road's end, "map_path.svg" all dots in order.
class MapLayer : public BaseMenuPage {
public:
    static MapLayer* Create();
    bool init() override;
    void onEnter() override;
    void onLeave() override;
    void update(float dt) override;
    void OnPageSelected(MenuPageContext context, bool focusBack) override;
    void OnPageDeselected() override;

    // Opens the level's popup, or tells how many stars its land needs. Nothing while a popup is open.
    void ShowInfoForLevel(int level);
    // In the order of the levels. Without those that the vector file has no spot for.
    const std::vector<FlagSprite*>& GetFlags() const { return m_flags; }

private:
    void CreateMap();
    void CreateRoad();
    void CreateFinalLock(const engine::Vec2& position);
    void CreateButtons();

    void ShowMessage(const std::string& text);
    void ShowPopup(PopupWindow* popup);
    void FadeUI(float seconds, uint8_t opacity);
    void HideUI();
    void OnLevelSelected(void* sender, const LevelEventArgs& args);
    void OnLevelPopup(PopupResult* result);
    void OnLevelPopupClose(PopupResult* result);
    void OnTouchDown(void* sender, const TouchEventArgs& args);
    void OnTouchUp(void* sender, const TouchEventArgs& args);

    TouchMoveNode* m_moveNode = nullptr;
    C_UXElement* m_backButton = nullptr;
    C_UXElement* m_centerButton = nullptr;
    C_UXElement* m_starCounter = nullptr;
    engine::Node* m_map = nullptr;
    std::vector<FlagSprite*> m_flags;
    std::map<EnvironmentIndex, engine::Vec2> m_envPositions;  // of m_moveNode, to show each land
    EnvironmentIndex m_currentEnv = EnvironmentIndex::City;   // of the farthest level that can be played
    TouchArea* m_finalLockArea = nullptr;
    Tap m_tap;  // on the final lock
};

}  // namespace game
