#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Scene/Layer.h"

namespace game {

class C_UXElement;
class PopupResult;

// The menu that slides over a run: the pause, or its end. The level makes one, by its game mode, and adds it
// only while it is shown.
class InGameMenuLayer : public engine::Layer {
public:
    // It begins to slide in.
    virtual void OnShow(bool /*isEnd*/) {}
    // It has slid in.
    virtual void OnShown(bool /*isEnd*/) {}
    virtual void OnActivategame(bool) {}
    // The shop that was opened from the level has closed.
    virtual void RefreshCoins() {}

    void onEnter() override;

protected:
    static constexpr int GameOverText = 78, PausedText = 79;

    // What both menus have: the panel with its texts, and a row of buttons that call Click.
    bool InitPanel();
    virtual void Click(C_UXElement* /*sender*/) {}
    C_UXElement* AddButton(const std::string& image, int textId);
    // Also lays out the buttons that are visible.
    void ShowResults(const std::string& title, int score);

    void Restart();
    // Leaving a run that goes on is asked about first.
    void ExitCheck(std::function<void()> action);
    void OnExitCheckResult(PopupResult* result);
    // False while input is locked or an earlier click is not settled. Otherwise the click counts, and no
    // other does until m_busy is cleared.
    bool AcceptClick();

    std::vector<C_UXElement*> m_buttons;
    C_UXElement* m_infoPanel = nullptr;
    engine::Node* m_panel = nullptr;
    bool m_isEnd = false;
    bool m_busy = false;

private:
    std::function<void()> m_exitAction;
};

}  // namespace game
