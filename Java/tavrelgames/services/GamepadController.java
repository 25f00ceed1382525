package tavrelgames.services;

/** Hands the buttons of a gamepad to the game. Up jumps, down slides, X strikes, Y held stands and blocks. */
public final class GamepadController {
    private static final Runnable[] BUTTONS = {
        GamepadController::Up,     GamepadController::Down,   GamepadController::Left, GamepadController::Right,
        GamepadController::X,      GamepadController::Y,      GamepadController::A,    GamepadController::B,
        GamepadController::Start,  GamepadController::Select, GamepadController::Menu, GamepadController::Center,
    };
    private static final int Y_BIT = 1 << 5;

    private static int s_held;

    private GamepadController() {}

    /** The buttons that are down now, one bit each by their place above. Between two frames, on the game's thread. */
    public static void update(int held) {
        for (int i = 0; i < BUTTONS.length; ++i) {
            if ((held & ~s_held & 1 << i) != 0) BUTTONS[i].run();
        }
        if ((s_held & ~held & Y_BIT) != 0) YRelease();
        s_held = held;
    }

    public static native void Up();

    public static native void Down();

    public static native void Left();

    public static native void Right();

    public static native void X();

    public static native void Y();

    public static native void YRelease();

    public static native void Start();

    public static native void Menu();

    public static native void Select();

    public static native void A();

    public static native void B();

    public static native void Center();
}
