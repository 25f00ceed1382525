#pragma once

#include <string>
#include <vector>

#include "Engine/Input/InputDispatcher.h"

namespace engine {

// Window, clock and input devices. The only folder with a second version on a device.
//
// The same operations serve the native host and the Java host: open, frame, touch, key, background,
// foreground, screenshot, close.
class Host {
public:
    static Host& getInstance();

    struct Options {
        std::string assetFolder;     // Holds the search paths.
        std::string writableFolder;  // For saved data; made when missing.
        int width = 1280, height = 720;
        bool visible = true;  // False: no window, drawing all the same.
    };
    // Makes the window and the graphics context, finds the application and launches it. False, with a clear
    // log line, when there is no display.
    bool open(const Options& options);
    bool isOpen() const;

    // Runs frames of a fixed length, without waiting, each drawn. With dt 0 each takes its measured time.
    void frame(int count, float dt);
    // The same without drawing, for play that nobody watches. The last picture stays.
    void frameUnseen(int count, float dt);
    // Events from the window go to the game until it is closed or the game ends.
    void run();
    // One round of that: the events, a frame, and the wait for the next. A window that is minimised or has
    // lost the focus is in the background and only waits for events. False when it is over.
    bool step();

    // Window pixels from the upper left. One event with one finger, or with several at once.
    void touch(InputDispatcher::Phase phase, int id, float x, float y);
    void touches(InputDispatcher::Phase phase, const std::vector<InputDispatcher::Finger>& fingers);
    void key(int code, bool down);
    // The buttons that are down on any gamepad, or were pressed in the last step, bit n for button n. The
    // left stick also counts as directions.
    enum GamepadButton { Up, Down, Left, Right, X, Y, A, B, Start, Select, Menu, Center };
    unsigned getGamepadButtons() const;
    void background();
    void foreground();
    // A PNG of the last frame. False when it can't be written.
    bool screenshot(const std::string& file);

    // Background hook first (that is when progress is saved), then everything is taken down.
    void close();

    // In pixels; read by the view.
    Size getFrameSize() const;
};

}  // namespace engine
