package ostrevan.veldrith;

import engine.Host;
import java.io.IOException;
import java.net.NetworkInterface;
import java.net.SocketException;
import java.nio.file.Path;
import java.util.Collections;
import java.util.Locale;
import java.util.MissingResourceException;
import java.util.concurrent.CountDownLatch;
import java.util.concurrent.TimeUnit;
import tavrelgames.platform.AchievementsService;
import tavrelgames.services.GamepadController;
import tavrelgames.utils.PackageName;
import tavrelgames.utils.UserFile;

/** The app on a desktop: starts the game and tells it about the machine. */
public final class Veldrith {
    /** In the data folder. */
    public static final String LOG_FILE = "veldrith.log";

    private static volatile boolean s_closing;

    private Veldrith() {}

    public static void main(String[] arguments) {
        if (arguments.length < 2 || arguments.length > 3) {
            System.err.println("usage: Veldrith LIBRARY ASSET_FOLDER [DATA_FOLDER]");
            System.exit(2);
        }
        Path data = arguments.length == 3 ? Path.of(arguments[2]) : UserFile.getDefaultFolder();
        try {
            if (!UserFile.lock(data)) fail("Veldrith is already running with the saved games in " + data + ".");
        } catch (IOException e) {
            System.err.println("Nothing can be saved in " + data + ": " + e);
        }
        // A signal ends the game like the window does, so that progress is saved. Also while it starts: the machine
        // can't end under it.
        CountDownLatch closed = new CountDownLatch(1);
        Runtime.getRuntime().addShutdownHook(new Thread(() -> {
            s_closing = true;
            try {
                closed.await(5, TimeUnit.SECONDS);
            } catch (InterruptedException ignored) {
                // The machine ends anyway.
            }
        }));
        boolean isOpen;
        try {
            load(Path.of(arguments[0]), data);
            isOpen = Host.open(arguments[1], data.toString(), 1280, 720, true);
            while (isOpen && !s_closing && Host.step()) finishFrame(Host.getGamepadButtons());
            Host.close();
            AchievementsService.keepReports();  // Of the last frame.
        } finally {
            closed.countDown();
        }
        if (!isOpen) fail("Veldrith can't open its window; " + data.resolve(LOG_FILE) + " tells why.");
    }

    /** What belongs between two frames. The buttons are those that are down on a gamepad, as bits. */
    public static void finishFrame(int buttons) {
        AchievementsService.keepReports();
        GamepadController.update(buttons);
    }

    private static void fail(String sentence) {
        System.err.println(sentence);
        System.exit(1);
    }

    /** Loads the game and tells it where its Java classes are. Before Host.open. */
    public static void load(Path library, Path dataFolder) {
        UserFile.setFolder(dataFolder);
        System.load(library.toAbsolutePath().toString());
        Host.setLogFile(dataFolder.resolve(LOG_FILE).toString());
        PackageName.SetPackageName(0, "ostrevan/veldrith/Veldrith");
        PackageName.SetPackageName(1, "tavrelgames/services/AndroidPersister");
        PackageName.SetPackageName(2, "tavrelgames/utils/Common");
        PackageName.SetPackageName(3, "tavrelgames/platform/AchievementsService");
    }

    // --- What the game asks ---

    public static boolean isConnectedToInternet() {
        try {
            for (NetworkInterface network : Collections.list(NetworkInterface.getNetworkInterfaces())) {
                if (network.isUp() && !network.isLoopback()) return true;
            }
        } catch (SocketException e) {
            // Then there is none to use.
        }
        return false;
    }

    public static void sendOnMainMenuLoading() {
        AchievementsService.DownloadAchievements();
    }

    /** Three letters: "kor". */
    public static String getEnvironmentLang() {
        try {
            return getLocale().getISO3Language();
        } catch (MissingResourceException e) {
            return "";
        }
    }

    /** Three letters: "BRA". */
    public static String getEnvironmentCountry() {
        try {
            return getLocale().getISO3Country();
        } catch (MissingResourceException e) {
            return "";
        }
    }

    public static String getBundleVersion() {
        return "1.0";
    }

    /** 2 is the best. */
    public static int getDeviceQuality() {
        return 2;
    }

    /** The game is still running its frame: only the loop may end it. */
    public static void CloseApplication() {
        s_closing = true;
    }

    /**
     * The language of the session. Java's own default falls back to English where the system has no files for a
     * language; the game needs none.
     */
    private static Locale getLocale() {
        // ./play runs Java in a locale of its own and tells the session's.
        for (String value : new String[] {System.getProperty("veldrith.locale"), System.getenv("LC_ALL"),
                System.getenv("LC_MESSAGES"), System.getenv("LANG")}) {
            if (value == null || value.isEmpty()) continue;
            // "pt_BR.UTF-8", "de_DE@euro"; "C" names no language.
            return Locale.forLanguageTag(value.split("[.@]", 2)[0].replace('_', '-'));
        }
        return Locale.getDefault();
    }

    public static native void OnResumeApp();
}
