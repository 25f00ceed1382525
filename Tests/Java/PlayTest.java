import engine.Host;
import java.io.IOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.Comparator;
import java.util.List;
import java.util.stream.Collectors;
import java.util.stream.Stream;
import ostrevan.veldrith.Veldrith;
import tavrelgames.services.AndroidAppodeal;
import tavrelgames.services.AndroidPersister;
import tavrelgames.services.GamepadController;

/** Plays the first Adventure level to its end: PlayTest LIBRARY ASSETS. */
public final class PlayTest {
    private static final float STEP = 1 / 60f;
    private static final int CRYSTALS_VIDEO = 6;
    private static final int UP = 1;  // A gamepad's button.

    private static Path s_data;

    private PlayTest() {}

    public static void main(String[] arguments) throws Exception {
        s_data = Files.createTempDirectory("veldrith");
        try {
            play(arguments[0], arguments[1]);
        } finally {
            for (Path path : listData(Comparator.reverseOrder())) Files.delete(path);
        }
    }

    private static void play(String library, String assets) throws Exception {
        Veldrith.load(Path.of(library), s_data);
        check(Host.open(assets, s_data.toString(), 320, 180, false), "the game opens");
        Host.frame(400, STEP);
        check(getEvents("LogStart").equals(List.of("500")), "the start is reported");

        tap(255, 105);  // "ADVENTURE"
        Host.frame(300, STEP);
        Thread network = new Thread(() -> AndroidAppodeal.ConfirmAd(CRYSTALS_VIDEO, true));
        network.start();
        network.join();
        check(getEvents("LogAd").isEmpty(), "an answer waits for the next frame");
        Host.frame(60, STEP);
        check(getEvents("LogAd").size() == 1, "an answer arrives");

        tap(160, 104);  // The message's button.
        Host.frame(60, STEP);
        tap(299, 161);  // "PLAY"
        for (int second = 0; second < 300 && getEvents("LogLevelFinish").isEmpty(); ++second) {
            GamepadController.update(second % 2 * UP);
            Host.frame(60, STEP);
        }
        check(getEvents("LogLevelStart").size() == 1, "a level starts");
        check(getEvents("LogLevelFinish").size() == 1, "the level ends");
        Host.close();

        for (Path file : listData(Comparator.naturalOrder())) {
            if (!file.toString().endsWith(".cloud")) continue;
            check(!AndroidPersister.loadString("persister_hash_" + file).isEmpty(), file + " has its digest");
        }
        check(Files.exists(s_data.resolve("levels.cloud")), "progress is saved");
    }

    private static void tap(int x, int y) {
        Host.touch(0, 1, x, y);
        Host.frame(2, STEP);
        Host.touch(2, 1, x, y);
        Host.frame(1, STEP);
    }

    /** The values that each event of that name was reported with. */
    private static List<String> getEvents(String name) throws IOException {
        String start = " " + name + "\t";
        try (Stream<String> lines = Files.lines(s_data.resolve("analytics.log"))) {
            return lines.filter(line -> line.contains(start))
                    .map(line -> line.substring(line.indexOf(start) + start.length())).collect(Collectors.toList());
        }
    }

    private static List<Path> listData(Comparator<Path> order) throws IOException {
        try (Stream<Path> paths = Files.walk(s_data)) {
            return paths.sorted(order).collect(Collectors.toList());
        }
    }

    private static void check(boolean holds, String what) {
        if (!holds) throw new AssertionError("not so: " + what);
    }
}
