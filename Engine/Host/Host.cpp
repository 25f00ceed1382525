/*
 * Runs the game in an SDL window with an OpenGL ES 2.0 context. Opening sets up files, window,
 * renderer and sound in that order and then launches the application. From then on step() turns
 * SDL events into touches and keys, has the director make a frame, swaps the buffers and sleeps
 * until the next frame is due. Input is merely queued here; the input dispatcher hands it to the
 * game later. What the functions share lies in s_host, whose context is non-null exactly while the
 * host is open, and closing takes things down with the context near the end.
 */
#include "Engine/Host/Host.h"

#include <GLES2/gl2.h>
#include <SDL.h>
#include <SDL_image.h>
#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <thread>

#include "Engine/App/Application.h"
#include "Engine/App/Director.h"
#include "Engine/Audio/Audio.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Engine/Host/Jni.h"
#include "Engine/Render/BitmapFont.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Render/SpriteFrame.h"

namespace engine {

namespace {

using Clock = std::chrono::steady_clock;

// What an open host holds. closeWindow() puts a fresh State in its place, which is also what makes
// isOpen() false and a second open() possible.
struct State {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    Size frameSize;
    bool inBackground = false;
    bool mouseDown = false;
    Clock::time_point lastFrame;
    Clock::time_point nextFrame;  // When it is due.
    std::vector<SDL_GameController*> gamepads;
    unsigned pressedButtons = 0;  // Since the last step: one may be up again before anybody asks.
};
State s_host;

// Fingers of the mouse and of a touch screen never share an id.
constexpr int MouseFinger = 1, FirstScreenFinger = 2;

// Several SDL keys may stand for one KeyCode. A key that is missing here never reaches the game.
struct {
    SDL_Keycode key;
    KeyCode code;
} constexpr Keys[] = {
    {SDLK_ESCAPE, KeyCode::Back},   {SDLK_AC_BACK, KeyCode::Back},  {SDLK_BACKSPACE, KeyCode::Backspace},
    {SDLK_LCTRL, KeyCode::Control}, {SDLK_RCTRL, KeyCode::Control}, {SDLK_UP, KeyCode::Up},
    {SDLK_DOWN, KeyCode::Down},     {SDLK_SPACE, KeyCode::Space},
};

// The code is a bit position in the masks of this host: Host::Left is 2 and sets the value 4,
// Host::Start is 8 and sets 256.
struct {
    SDL_GameControllerButton button;
    Host::GamepadButton code;
} constexpr GamepadButtons[] = {
    {SDL_CONTROLLER_BUTTON_DPAD_UP, Host::Up},
    {SDL_CONTROLLER_BUTTON_DPAD_DOWN, Host::Down},
    {SDL_CONTROLLER_BUTTON_DPAD_LEFT, Host::Left},
    {SDL_CONTROLLER_BUTTON_DPAD_RIGHT, Host::Right},
    {SDL_CONTROLLER_BUTTON_X, Host::X},
    {SDL_CONTROLLER_BUTTON_Y, Host::Y},
    {SDL_CONTROLLER_BUTTON_A, Host::A},
    {SDL_CONTROLLER_BUTTON_B, Host::B},
    {SDL_CONTROLLER_BUTTON_START, Host::Start},
    {SDL_CONTROLLER_BUTTON_BACK, Host::Select},
    {SDL_CONTROLLER_BUTTON_GUIDE, Host::Menu},
    {SDL_CONTROLLER_BUTTON_LEFTSTICK, Host::Center},
};
// A little under half of the way, so that a stick resting slightly off its centre gives no
// direction: 12000 counts as centred, 17000 as pushed.
constexpr int StickThreshold = 16000;  // Of 32767.

// May stop halfway, with video started or a window made but no context. The caller then has to run
// closeWindow(), which copes with both. Hints and environment must be set before video starts, as
// SDL reads them while it does.
bool openWindow(const Host::Options& options, const Application::ContextAttributes& attributes) {
    // SDL's own main function isn't used here, so SDL has to be told that it may start.
    SDL_SetMainReady();
    // SDL would else turn an interrupt or terminate signal into a quit event, in a process whose
    // signals belong to its host program.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_VIDEO_HIGHDPI_DISABLED, "1");
    // A finger would else arrive twice, as itself and as a mouse made up from it.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    // A desktop would else know the window by the name of the program, which is "java".
    SDL_setenv("SDL_VIDEO_X11_WMCLASS", "Veldrith", 0);
    // The 0 keeps a value that the environment already has.
    SDL_setenv("SDL_VIDEO_WAYLAND_WMCLASS", "Veldrith", 0);
    // Where neither answers, SDL would go on to drivers that show nothing.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, options.visible ? "x11,wayland" : "offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        log("There is no display to open a window on: %s", SDL_GetError());
        return false;
    }
    // Without gamepads the game is played all the same.
    SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
    // These count for windows made afterwards, so they have to precede SDL_CreateWindow.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_RED_SIZE, attributes.red);
    SDL_GL_SetAttribute(SDL_GL_GREEN_SIZE, attributes.green);
    SDL_GL_SetAttribute(SDL_GL_BLUE_SIZE, attributes.blue);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, attributes.alpha);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, attributes.depth);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, attributes.stencil);
    s_host.window = SDL_CreateWindow("Veldrith", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                     options.width, options.height, SDL_WINDOW_OPENGL);
    // Without a window the context stays null too, so the one check below covers both failures.
    s_host.context = s_host.window ? SDL_GL_CreateContext(s_host.window) : nullptr;
    if (!s_host.context) {
        log("The window can't draw with OpenGL ES 2.0: %s", SDL_GetError());
        return false;
    }
    // A driver may refuse this, which is why getFrameLength() asks for the interval in force
    // instead of relying on it.
    if (options.visible) SDL_GL_SetSwapInterval(1);
    int width = 0, height = 0;
    // The real size counts, not the one asked for: the renderer is opened with it and touches are
    // scaled by it.
    SDL_GL_GetDrawableSize(s_host.window, &width, &height);
    s_host.frameSize = Size(width, height);
    return true;
}

// Without the picture the window keeps its default icon. SDL makes its own copy, so the surface
// can go at once.
void showIcon() {
    SDL_Surface* icon = IMG_Load(Files::getInstance().getFullPath("window_icon.png").c_str());
    if (!icon) return;
    SDL_SetWindowIcon(s_host.window, icon);
    SDL_FreeSurface(icon);
}

// Seconds from one frame to the next. Where showing a frame waits for the display, and that beats about as
// fast as the game or up to 1.9 times so, its beat is the game's: else some frames would stay for two. The
// frame is then due a little early, which only holds back a driver that doesn't wait after all.
float getFrameLength() {
    const float interval = Director::getInstance().getFrameInterval();
    SDL_DisplayMode mode;
    if (SDL_GL_GetSwapInterval() != 1 ||
        SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(s_host.window), &mode) != 0) {
        return interval;
    }
    // Refreshes of the display during one game frame. For a game at 60 frames a second, 60 Hz
    // gives 1 and a length of 15 ms, 75 Hz gives 1.25 and 12 ms. 144 Hz gives 2.4, too fast to
    // follow, so the sleep alone keeps the 16.7 ms. The lower limit lets a rate reported as 59
    // pass (0.983), and an unknown rate of 0 falls back to the interval.
    const float beats = float(mode.refresh_rate) * interval;
    return beats > 0.98f && beats <= 1.9f ? 0.9f * interval / beats : interval;
}

// Deadlines count on from each other, so that a late waking isn't added up.
void waitForNextFrame() {
    const auto length =
        std::chrono::duration_cast<Clock::duration>(std::chrono::duration<float>(getFrameLength()));
    // The deadline may lie at most a quarter of a frame in the past. With 16 ms frames, one that
    // took 50 ms leaves a deadline 34 ms ago; it is moved up to 4 ms ago, so the game goes on at
    // once but doesn't rush through several frames to catch up. The first call, starting from the
    // clock's zero, is caught the same way.
    s_host.nextFrame = std::max(s_host.nextFrame + length, Clock::now() - length / 4);
    std::this_thread::sleep_until(s_host.nextFrame);
}

// Also cleans up after an openWindow() that failed halfway, hence the null checks. The context
// goes before its window, and both before the video system.
void closeWindow() {
    for (SDL_GameController* gamepad : s_host.gamepads) SDL_GameControllerClose(gamepad);
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
    if (s_host.context) SDL_GL_DeleteContext(s_host.context);
    if (s_host.window) SDL_DestroyWindow(s_host.window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    s_host = State();
}

}  // namespace

Host& Host::getInstance() {
    static Host host;
    return host;
}

// The order matters: the application names the context attributes, so it must exist before the
// window; the folders must be known before anything is loaded; the renderer needs the context; and
// the launch hook comes after all of these. When already open, the running game is left alone and
// the answer is false.
bool Host::open(const Options& options) {
    if (isOpen()) return false;
    // Blocks the size of a picture go back to the system when they are freed. By itself the C library would
    // learn to keep them, a hundred megabytes after a few loads.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    // Where Java loaded the library, the start hook has already run in JNI_OnLoad. Otherwise it
    // runs here, and the second look is needed because the hook may have made no application.
    Application* application = Application::getInstance();
    if (!application) {
        startApplication(Jni::getEnv());
        application = Application::getInstance();
    }
    if (!application) return false;
    // With an error code the call doesn't throw; a folder that exists already is no error.
    std::error_code error;
    std::filesystem::create_directories(options.writableFolder, error);
    Files::getInstance().setAssetRoot(options.assetFolder);
    Files::getInstance().setWritablePath(options.writableFolder);

    Application::ContextAttributes attributes;
    application->initContextAttributes(attributes);
    if (!openWindow(options, attributes)) {
        closeWindow();
        return false;
    }
    Director::getInstance().getRenderer().open(s_host.frameSize);
    if (options.visible) Audio::getInstance().open();
    application->applicationDidFinishLaunching();
    if (options.visible) showIcon();
    s_host.lastFrame = Clock::now();  // The start-up is no part of the first frame.
    return true;
}

bool Host::isOpen() const {
    return s_host.context != nullptr;
}

// A dt above 0 is game time, however long the work takes: 10 frames of 0.1 advance the game by a
// second.
void Host::frame(int count, float dt) {
    // Asked again before each frame, since the game may close the host during one.
    for (int i = 0; i < count && isOpen(); ++i) {
        const Clock::time_point now = Clock::now();
        const float measured = std::chrono::duration<float>(now - s_host.lastFrame).count();
        // Set for fixed lengths too, so that a measured frame after them doesn't count their time.
        s_host.lastFrame = now;
        Director::getInstance().frame(dt > 0 ? dt : measured);
        SDL_GL_SwapWindow(s_host.window);
        // Without a window nothing is swapped, and the driver would keep every texture that was ever deleted.
        glFlush();
    }
}

// Here dt goes to the director as it is; 0 isn't replaced by a measured time. Nothing is swapped,
// which leaves the last picture standing.
void Host::frameUnseen(int count, float dt) {
    for (int i = 0; i < count && isOpen(); ++i) Director::getInstance().frame(dt, false);
}

// Minimising can bring both events of a pair; background() and foreground() ignore the second.
static void handleWindow(Host& host, int event) {
    if (event == SDL_WINDOWEVENT_MINIMIZED || event == SDL_WINDOWEVENT_FOCUS_LOST) host.background();
    if (event == SDL_WINDOWEVENT_RESTORED || event == SDL_WINDOWEVENT_FOCUS_GAINED) host.foreground();
    // What was covered is drawn again; the game stands still meanwhile.
    if (event == SDL_WINDOWEVENT_EXPOSED && s_host.inBackground) host.frame(1, 0);
}

static void handle(Host& host, const SDL_Event& event) {
    using Phase = InputDispatcher::Phase;
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            // A mouse has no second finger to hold.
            if (event.button.button == SDL_BUTTON_RIGHT)
                host.key(static_cast<int>(KeyCode::Space), event.type == SDL_MOUSEBUTTONDOWN);
            // The left button acts as the one finger of the mouse.
            if (event.button.button != SDL_BUTTON_LEFT) break;
            s_host.mouseDown = event.type == SDL_MOUSEBUTTONDOWN;
            host.touch(s_host.mouseDown ? Phase::Began : Phase::Ended, MouseFinger, event.button.x,
                       event.button.y);
            break;
        case SDL_MOUSEMOTION:
            // Movement with no button held is no touch.
            if (s_host.mouseDown) host.touch(Phase::Moved, MouseFinger, event.motion.x, event.motion.y);
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: {
            const Phase phase = event.type == SDL_FINGERDOWN ? Phase::Began
                                : event.type == SDL_FINGERUP ? Phase::Ended
                                                             : Phase::Moved;
            // The remainder keeps SDL's 64-bit id small: 4007 becomes 7 and then 9. SDL gives
            // positions as shares of the window, while touch() expects pixels: 0.25 of a width of
            // 1280 is 320.
            host.touch(phase, FirstScreenFinger + static_cast<int>(event.tfinger.fingerId % 1000),
                       event.tfinger.x * s_host.frameSize.width, event.tfinger.y * s_host.frameSize.height);
            break;
        }
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            // A key that is held down counts as one press.
            if (event.key.repeat) break;
            for (const auto& [symbol, code] : Keys) {
                if (symbol == event.key.keysym.sym)
                    host.key(static_cast<int>(code), event.type == SDL_KEYDOWN);
            }
            break;
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
            // Presses alone are noted. Whether a button is still down is asked of the gamepad
            // itself in getGamepadButtons().
            for (const auto& [button, code] : GamepadButtons) {
                if (event.cbutton.button == button && event.type == SDL_CONTROLLERBUTTONDOWN)
                    s_host.pressedButtons |= 1U << code;
            }
            // Start also works as the back key, besides its bit in the mask.
            if (event.cbutton.button == SDL_CONTROLLER_BUTTON_START)
                host.key(static_cast<int>(KeyCode::Back), event.type == SDL_CONTROLLERBUTTONDOWN);
            break;
        case SDL_WINDOWEVENT:
            handleWindow(host, event.window.event);
            break;
        // SDL sends this for gamepads that were plugged in before the start as well, so there is
        // no separate search for them.
        case SDL_CONTROLLERDEVICEADDED:
            if (SDL_GameController* gamepad = SDL_GameControllerOpen(event.cdevice.which))
                s_host.gamepads.push_back(gamepad);
            break;
        case SDL_CONTROLLERDEVICEREMOVED:
            // The id in this event is of another sort than the index used for opening, so the lost
            // gamepads are found by asking which are no longer attached.
            std::erase_if(s_host.gamepads, [](SDL_GameController* gamepad) {
                if (SDL_GameControllerGetAttached(gamepad)) return false;
                SDL_GameControllerClose(gamepad);
                return true;
            });
            break;
        default:
            break;
    }
}

void Host::run() {
    while (step()) continue;
}

// False closes nothing: window and game stay until close() is called.
bool Host::step() {
    if (!isOpen()) return false;
    // Not for ever: the caller may want to end.
    constexpr int BackgroundWait = 100;  // Milliseconds.
    // The null leaves the event in the queue for the loop below.
    if (s_host.inBackground) SDL_WaitEventTimeout(nullptr, BackgroundWait);
    // Cleared before the events are read, so a short press stays visible to the game's next frame
    // and to a caller until the next step.
    s_host.pressedButtons = 0;
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) return false;
        handle(*this, event);
    }
    // Looked at after the events, as one of them may have changed it.
    if (s_host.inBackground) return true;
    frame(1, 0);
    waitForNextFrame();
    return !Director::getInstance().isEndRequested();
}

// Merges the gamepads into one mask. The stick's y grows downwards, so -20000 means Up; a diagonal
// sets two bits.
unsigned Host::getGamepadButtons() const {
    unsigned held = s_host.pressedButtons;
    for (SDL_GameController* gamepad : s_host.gamepads) {
        for (const auto& [button, code] : GamepadButtons) {
            if (SDL_GameControllerGetButton(gamepad, button)) held |= 1U << code;
        }
        const int stickX = SDL_GameControllerGetAxis(gamepad, SDL_CONTROLLER_AXIS_LEFTX);
        const int stickY = SDL_GameControllerGetAxis(gamepad, SDL_CONTROLLER_AXIS_LEFTY);
        if (stickY < -StickThreshold) held |= 1U << Up;
        if (stickY > StickThreshold) held |= 1U << Down;
        if (stickX < -StickThreshold) held |= 1U << Left;
        if (stickX > StickThreshold) held |= 1U << Right;
    }
    return held;
}

void Host::touch(InputDispatcher::Phase phase, int id, float x, float y) {
    touches(phase, {{id, Vec2(x, y)}});
}

// Turns pixels into the director's points, with y counted from below. In a frame of 1280 x 720
// showing 960 x 540 points from origin 0, pixel (320, 180) is a share of 0.25 each way and becomes
// (240, 405).
void Host::touches(InputDispatcher::Phase phase, const std::vector<InputDispatcher::Finger>& fingers) {
    Director& director = Director::getInstance();
    const Size points = director.getVisibleSize();
    const Vec2 origin = director.getVisibleOrigin();
    std::vector<InputDispatcher::Finger> inPoints = fingers;
    for (InputDispatcher::Finger& finger : inPoints) {
        const Vec2 share(finger.location.x / s_host.frameSize.width,
                         finger.location.y / s_host.frameSize.height);
        finger.location = origin + Vec2(share.x * points.width, (1 - share.y) * points.height);
    }
    director.getInputDispatcher().queueTouches(phase, std::move(inPoints));
}

void Host::key(int code, bool down) {
    Director::getInstance().getInputDispatcher().queueKey(static_cast<KeyCode>(code), down);
}

// The flag makes repeated calls harmless, so the hook runs once for each stay in the background.
// Held touches and keys are cancelled first, and the application hears of it after that.
void Host::background() {
    if (!isOpen() || s_host.inBackground) return;
    s_host.inBackground = true;
    // What is let go of over another window never arrives here.
    s_host.mouseDown = false;
    Director::getInstance().getInputDispatcher().letGo();
    Application::getInstance()->applicationDidEnterBackground();
}

void Host::foreground() {
    if (!isOpen() || !s_host.inBackground) return;
    s_host.inBackground = false;
    Application::getInstance()->applicationWillEnterForeground();
}

bool Host::screenshot(const std::string& file) {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels = Director::getInstance().getRenderer().readPixels(width, height);
    if (pixels.empty()) return false;
    // The alpha bytes are at 3, 7, 11 and so on. What the game left in them would make parts of
    // the PNG transparent.
    for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
    // The surface borrows the pixels without copying, so the vector must outlive it.
    SDL_Surface* image = SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 32, width * 4,
                                                            SDL_PIXELFORMAT_RGBA32);
    const bool written = image && IMG_SavePNG(image, file.c_str()) == 0;
    SDL_FreeSurface(image);
    return written;
}

// The game's own objects go first, then the caches they may use, then the renderer. The context
// comes last because OpenGL objects can be deleted only while it exists. A host that is already in
// the background doesn't run the background hook again.
void Host::close() {
    if (!isOpen()) return;
    background();
    Director::getInstance().shutDown();
    Application::getInstance()->applicationWillTerminate();
    drainDeferredReleases();
    Audio::getInstance().end();
    FrameCache::getInstance().removeAll();
    BitmapFont::removeAll();
    TextureCache::getInstance().removeAll();
    Director::getInstance().getRenderer().close();
    closeWindow();
}

Size Host::getFrameSize() const {
    return s_host.frameSize;
}

}  // namespace engine
