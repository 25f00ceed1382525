#pragma once

namespace engine {

// What the game is to the engine. The start hook makes the one object while the library loads, before
// window, graphics or audio exist. All hooks run on the main thread.
class Application {
public:
    Application();
    virtual ~Application();

    // The object that exists, or null.
    static Application* getInstance();

    // A window can be made now. The whole start-up runs inside.
    virtual bool applicationDidFinishLaunching() = 0;
    virtual void applicationDidEnterBackground() = 0;
    virtual void applicationWillEnterForeground() = 0;

    struct ContextAttributes {
        int red = 8, green = 8, blue = 8, alpha = 8, depth = 24, stencil = 8;
    };
    // Called once, before the graphics context exists.
    virtual void initContextAttributes(ContextAttributes& attributes) = 0;

    // All scenes are gone, the engine still lives: the last moment to let go of what outlives a scene.
    virtual void applicationWillTerminate() {}
};

}  // namespace engine
