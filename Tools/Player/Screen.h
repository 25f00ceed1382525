#pragma once

#include <rapidjson/document.h>

#include <string>

#include "Tools/Harness/Pace.h"
#include "Tools/Harness/Strip.h"

namespace game {
class Session;
}

// The game as a person has it before him: time passes, he reads the menus and taps them. Frames are drawn
// only where somebody looks at them.
class Screen {
public:
    // Opens the game.
    explicit Screen(game::Session& session);
    ~Screen() { writeSheet(); }

    // For so many frames of 1/60 s, however long the game's own last.
    void wait(int frames);
    // Reads the menus anew; what follows asks about that reading.
    void read();
    // "scene", "page" or "popup": the name of its class, or nothing.
    std::string get(const char* name) const { return m_state[name].GetString(); }
    bool shows(const std::string& text) const { return find(text); }

    // Each throws std::runtime_error when a minute has not brought it.
    void tap(const std::string& text);
    void waitFor(const std::string& scene);
    void pressBack();

private:
    const rapidjson::Value* find(const std::string& text) const;
    void writeSheet();

    std::string m_folder;  // For the sheets; empty when none are wanted.
    int m_framesPerPicture;
    game::Pace m_pace;
    double m_waitTime = 0;  // Seconds still to wait; below 0 when the last frame took longer.
    game::Strip m_sheet;
    rapidjson::Document m_state;
    int m_frames = 0, m_sheets = 0;
};
