/*
 * Feeds the host with made-up input and window changes and checks what reaches the scene, what is
 * drawn and when the application is told that it goes to the background. Events pushed into SDL's
 * queue take effect with the next step(), so a test pushes, steps and then looks. The
 * application's count of backgrounds is compared with its value at the start and not with 0.
 */
#include "Engine/Input/Touch.h"
#include "Engine/Scene/Layer.h"
#include "Tests/Support/Screen.h"

using namespace engine;

TEST_F(Screen, TouchesArriveInPointsFromBelow) {
    std::vector<Vec2> landed;
    m_director.getInputDispatcher().add(m_scene,
                                        AllTouchesListener{[&](const std::vector<Touch*>& touches) {
                                                               for (Touch* touch : touches) {
                                                                   landed.push_back(touch->getLocation());
                                                               }
                                                           },
                                                           nullptr, nullptr, nullptr});
    m_host.touches(InputDispatcher::Phase::Began, {{1, {0, 0}}, {2, {50, 75}}});
    frame();
    // The screen is 100 high and counts y downwards, the scene upwards: 75 becomes 100 - 75 = 25.
    EXPECT_EQ(landed, (std::vector<Vec2>{{0, 100}, {50, 25}}));
}

TEST_F(Screen, ProgressIsSavedBeforeTheEnd) {
    const int before = s_application.backgrounds;
    m_host.background();
    // Without a foreground in between, the second call tells the application nothing new.
    m_host.background();
    EXPECT_EQ(s_application.backgrounds, before + 1);
    m_host.foreground();
    // The test's own handle is dropped first, so that it does not keep the scene alive beyond the
    // closing.
    m_scene = nullptr;
    m_host.close();
    EXPECT_EQ(s_application.backgrounds, before + 2);
    EXPECT_FALSE(m_host.isOpen());
    // A closed host ignores both calls, so the count stays as it is.
    m_host.frame(1, 1);
    m_host.close();
    EXPECT_EQ(s_application.backgrounds, before + 2);
}

TEST_F(Screen, ScreenshotsShowTheLastFrame) {
    m_scene->addChild(ColorLayer::create({255, 0, 0, 255}, {200, 10}));
    frame();
    const std::string file = m_folder / "shot.png";
    ASSERT_TRUE(m_host.screenshot(file));
    EXPECT_FALSE(m_host.screenshot(m_folder / "no folder" / "shot.png"));
    SDL_Surface* image = IMG_Load(file.c_str());
    ASSERT_NE(image, nullptr);
    EXPECT_EQ(image->w, 200);
    // The layer of height 10 lies at the bottom and fills rows 90 to 99 of the picture, so red is
    // 0 in the first row and 255 in the last. Rows are pitch bytes apart, which can be more than
    // their pixels take.
    const auto* pixels = static_cast<const uint8_t*>(image->pixels);
    EXPECT_EQ(pixels[0], 0);
    EXPECT_EQ(pixels[99 * image->pitch], 255);
    SDL_FreeSurface(image);
}

TEST_F(Screen, TimePassesInFramesThatAreNotDrawn) {
    struct Counter : Node {
        void update(float dt) override { seconds += dt; }
        void draw(Renderer&, const Transform&) override { ++drawings; }
        float seconds = 0;
        int drawings = 0;
    };
    auto* counter = make<Counter>();
    m_scene->addChild(counter);
    counter->scheduleUpdate();
    m_host.frame(1, 0.25f);
    const float before = counter->seconds;
    // Four frames of 0.25 s bring the node a full second, while its only drawing stays that of the
    // frame before.
    m_host.frameUnseen(4, 0.25f);
    EXPECT_FLOAT_EQ(counter->seconds - before, 1);
    EXPECT_EQ(counter->drawings, 1);
}

TEST_F(Screen, AMouseCanBlockAndAGamepadCanGoBack) {
    std::vector<KeyCode> pressed, released;
    m_director.getInputDispatcher().add(m_scene, KeyListener{[&](KeyCode key) { pressed.push_back(key); },
                                                             [&](KeyCode key) { released.push_back(key); }});
    for (const bool down : {true, false}) {
        SDL_Event mouse{}, gamepad{};
        mouse.type = down ? SDL_MOUSEBUTTONDOWN : SDL_MOUSEBUTTONUP;
        mouse.button.button = SDL_BUTTON_RIGHT;
        gamepad.type = down ? SDL_CONTROLLERBUTTONDOWN : SDL_CONTROLLERBUTTONUP;
        gamepad.cbutton.button = SDL_CONTROLLER_BUTTON_START;
        SDL_PushEvent(&mouse);
        SDL_PushEvent(&gamepad);
        m_host.step();
        // The right mouse button arrives as Space and the start button as Back, in the order in
        // which they were pushed.
        EXPECT_EQ(down ? pressed : released, (std::vector{KeyCode::Space, KeyCode::Back}));
    }
}

// What is let go of over another window, the game never hears of.
TEST_F(Screen, WhatIsHeldEndsWithTheFocus) {
    std::string log;
    // The returned function takes any argument, so it fits the listeners for touches as well as
    // those for keys. It keeps a reference to log, which has to outlive the listeners' calls.
    const auto write = [&log](const char* text) { return [&log, text](const auto&) { log += text; }; };
    InputDispatcher& input = m_director.getInputDispatcher();
    input.add(m_scene, AllTouchesListener{write("down "), write("move "), write("up "), write("cancelled ")});
    input.add(m_scene, KeyListener{write("down "), write("up "), write("cancelled ")});
    const auto send = [this](Uint32 type, int what = 0) {
        SDL_Event event{};
        event.type = type;
        // The event is a union, so the number has to go into the field that belongs to the type.
        if (type == SDL_WINDOWEVENT) event.window.event = Uint8(what);
        if (type == SDL_KEYDOWN || type == SDL_KEYUP) event.key.keysym.sym = what;
        if (type == SDL_MOUSEBUTTONDOWN || type == SDL_MOUSEBUTTONUP) event.button.button = Uint8(what);
        if (type == SDL_CONTROLLERBUTTONDOWN || type == SDL_CONTROLLERBUTTONUP)
            event.cbutton.button = Uint8(what);
        SDL_PushEvent(&event);
        m_host.step();
    };
    m_host.step();  // What the window's opening has left in the queue.

    const struct {
        const char* what;
        Uint32 down, move, up;
        int which;
    } cases[] = {
        {"left button", SDL_MOUSEBUTTONDOWN, SDL_MOUSEMOTION, SDL_MOUSEBUTTONUP, SDL_BUTTON_LEFT},
        {"right button", SDL_MOUSEBUTTONDOWN, SDL_MOUSEMOTION, SDL_MOUSEBUTTONUP, SDL_BUTTON_RIGHT},
        {"finger", SDL_FINGERDOWN, SDL_FINGERMOTION, SDL_FINGERUP, 0},
        {"key", SDL_KEYDOWN, SDL_MOUSEMOTION, SDL_KEYUP, SDLK_SPACE},
        {"gamepad", SDL_CONTROLLERBUTTONDOWN, SDL_MOUSEMOTION, SDL_CONTROLLERBUTTONUP,
         SDL_CONTROLLER_BUTTON_START},
    };
    for (const auto& c : cases) {
        log.clear();
        send(c.down, c.which);
        send(SDL_WINDOWEVENT, SDL_WINDOWEVENT_FOCUS_LOST);
        // The focus is back before the move and the release, so the host is no longer at rest when
        // they arrive and still must not pass them on. Key and gamepad have no move of their own
        // and get that of a mouse without a pressed button.
        send(SDL_WINDOWEVENT, SDL_WINDOWEVENT_FOCUS_GAINED);
        send(c.move);
        send(c.up, c.which);
        EXPECT_EQ(log, "down cancelled ") << c.what;
    }
}

TEST_F(Screen, AWindowThatNobodyLooksAtRests) {
    struct Counter : Node {
        void draw(Renderer&, const Transform&) override { ++drawings; }
        int drawings = 0;
    };
    auto* counter = make<Counter>();
    m_scene->addChild(counter);
    // Sends one change of the window and tells whether the step that handles it draws. The count
    // is zeroed just before, so earlier drawings do not matter.
    const auto drawsAfter = [&](SDL_WindowEventID change) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = change;
        SDL_PushEvent(&event);
        counter->drawings = 0;
        m_host.step();
        return counter->drawings > 0;
    };
    m_host.step();  // What the window's opening has left in the queue.
    for (const auto& [away, back] : {std::pair(SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_FOCUS_GAINED),
                                     std::pair(SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED)}) {
        const int before = s_application.backgrounds;
        // Losing the focus is enough to rest; the window need not be minimized. Either way the
        // application hears of it once, and the step that brings the window back draws again.
        EXPECT_FALSE(drawsAfter(away)) << away;
        EXPECT_EQ(s_application.backgrounds, before + 1) << away;
        EXPECT_TRUE(drawsAfter(back)) << back;
    }
}

TEST_F(Screen, GamepadsComeAndGo) {
    SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");  // Nobody looks at the window.
    const int device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                                 SDL_CONTROLLER_BUTTON_MAX, 0);
    ASSERT_GE(device, 0) << SDL_GetError();
    SDL_Joystick* gamepad = SDL_JoystickOpen(device);
    m_host.step();
    EXPECT_EQ(m_host.getGamepadButtons(), 0u);
    for (const Uint8 state : {SDL_PRESSED, SDL_RELEASED}) {
        SDL_JoystickSetVirtualButton(gamepad, SDL_CONTROLLER_BUTTON_X, state);
        // Turns the new state into an event. Without an update after each change the release would
        // overwrite the press before anybody saw it.
        SDL_JoystickUpdate();
    }
    m_host.step();
    EXPECT_EQ(m_host.getGamepadButtons(), 1u << Host::X) << "down and up between two frames";
    // The short press is reported for one step only.
    m_host.step();
    EXPECT_EQ(m_host.getGamepadButtons(), 0u);
    SDL_JoystickSetVirtualButton(gamepad, SDL_CONTROLLER_BUTTON_Y, SDL_PRESSED);
    // SDL's vertical axis is negative upwards, so the smallest value counts as Up.
    SDL_JoystickSetVirtualAxis(gamepad, SDL_CONTROLLER_AXIS_LEFTY, SDL_JOYSTICK_AXIS_MIN);
    m_host.step();
    EXPECT_EQ(m_host.getGamepadButtons(), 1u << Host::Up | 1u << Host::Y);
    // Y is still down when the gamepad goes. No release will come for it, so the host has to
    // forget its buttons itself.
    SDL_JoystickDetachVirtual(device);
    SDL_JoystickClose(gamepad);
    m_host.step();
    EXPECT_EQ(m_host.getGamepadButtons(), 0u);
}
