package engine;

/**
 * Window, frames and input on a desktop, where no platform provides them. All calls belong on one thread; the
 * game calls its Java classes on it.
 */
public final class Host {
    private Host() {}

    /** From now on the log goes into this file, which begins anew, and no longer to standard error. */
    public static native void setLogFile(String file);

    /** Starts the game. False, with a line in the log, when there is no display. Not visible: no window and no sound. */
    public static native boolean open(String assetFolder, String dataFolder, int width, int height, boolean visible);

    /** Hands over what the window has seen, runs a frame and waits for the next. In the background it only waits.
     * False when the window was closed. */
    public static native boolean step();

    /** Runs frames of a fixed length in seconds without waiting. With 0 each takes its measured time. */
    public static native void frame(int count, float seconds);

    /** Phase 0 began, 1 moved, 2 ended, 3 cancelled; window pixels from the upper left. */
    public static native void touch(int phase, int id, float x, float y);

    /** 6 back, 14 control, 28 up, 29 down, 59 space. */
    public static native void key(int code, boolean down);

    /** Buttons that are down on any gamepad: bit n for button n of GamepadController. */
    public static native int getGamepadButtons();

    public static native void background();

    public static native void foreground();

    /** Writes the last frame as a PNG file. */
    public static native boolean screenshot(String file);

    /** Saves and takes everything down. The last call. */
    public static native void close();
}
