import java.io.IOException;
import java.nio.ByteBuffer;
import java.nio.ByteOrder;
import java.nio.file.Files;
import java.nio.file.Path;
import java.nio.file.StandardWatchEventKinds;
import java.nio.file.WatchEvent;
import java.nio.file.WatchKey;
import java.nio.file.WatchService;
import java.util.List;
import java.util.Locale;
import java.util.stream.Collectors;
import java.util.stream.IntStream;
import java.util.stream.Stream;
import engine.Host;
import ostrevan.veldrith.Veldrith;
import tavrelgames.platform.AchievementsService;
import tavrelgames.services.AndroidAppodeal;
import tavrelgames.services.AndroidPersister;

/** Plays the first Adventure level to its end, in a German session, where numbers have a comma: PlayTest LIBRARY ASSETS. */
public final class PlayTest {
    private static final int CRYSTALS_VIDEO = 6;
    private static final int UP = 1;  // A gamepad's button.
    private static final int BACK = 6;  // A key.
    private static final int TROPHIES = 57;

    private static Path s_data;

    private PlayTest() {}

    public static void main(String[] arguments) throws Exception {
        s_data = Files.createTempDirectory("veldrith");
        try {
            play(arguments[0], arguments[1]);
        } finally {
            Player.delete(s_data);
        }
    }

    private static void play(String library, String assets) throws Exception {
        Player.check(Locale.getDefault().equals(Locale.GERMANY), "the system has the locale");
        earnTrophies();
        Veldrith.load(Path.of(library), s_data);
        Player.check(Veldrith.getEnvironmentLang().equals("deu"), "the language is the session's");
        Player.check(Veldrith.getEnvironmentCountry().equals("DEU"), "the country is the session's");
        Player.open(assets, s_data);
        Player.check(getEvents("LogStart").equals(List.of("500")), "the start is reported");

        Player.startAdventure();
        Player.play(200);
        Player.check(pause() == 1, "a pause keeps all trophies with one write");
        List<String> kept = Files.readAllLines(s_data.resolve("achievements.properties"));
        Player.check(kept.stream().filter(line -> line.startsWith("achievement_")).count() == TROPHIES, "all are kept");
        Player.check(pause() == 0, "the next pause has nothing new to write");

        Thread network = new Thread(() -> AndroidAppodeal.ConfirmAd(CRYSTALS_VIDEO, true));
        network.start();
        network.join();
        Player.check(getEvents("LogAd").isEmpty(), "an answer waits for the next frame");
        Player.play(60);
        Player.check(getEvents("LogAd").size() == 1, "an answer arrives");

        for (int second = 0; second < 300 && getEvents("LogLevelFinish").isEmpty(); ++second) {
            Veldrith.finishFrame(second % 2 * UP);
            // A blow; also the button that closes the message, and the one that declines a second life.
            Player.tap(160, 106);
        }
        Player.check(getEvents("LogLevelStart").size() == 1, "a level starts");
        Player.check(getEvents("LogLevelFinish").size() == 1, "the level ends");
        Host.close();
        String log = Files.readString(s_data.resolve(Veldrith.LOG_FILE));
        Player.check(!log.isEmpty() && !log.contains("damaged") && !log.contains("No loaded atlas"), "all is read:\n" + log);

        for (int score : new int[] {420, 77, 420}) AchievementsService.SubmitScore("test", score, "");
        Player.check(Files.readAllLines(s_data.resolve("scores.properties")).contains("test=420 77"),
                "each score is kept once");

        for (String name : new String[] {"levels", "inventory", "quests", "analytics", "character"}) {
            Path file = s_data.resolve(name + ".cloud");
            Player.check(Files.exists(file), file + " is saved");
            Player.check(!AndroidPersister.loadString("persister_hash_" + file).isEmpty(), file + " has its digest");
        }
    }

    /** The save file of a player who has them all. */
    private static void earnTrophies() throws IOException {
        String entries = IntStream.range(0, TROPHIES).mapToObj(id -> String.format("\"%d\":\"20000\"", id))
                .collect(Collectors.joining(",", "{\"a\":{", "}}"));
        byte[] json = ("{\"ach_params\":" + entries + ",\"ach_values\":" + entries + "}").getBytes();
        ByteBuffer file = ByteBuffer.allocate(18 + json.length).order(ByteOrder.LITTLE_ENDIAN);
        file.putInt(1).putInt(4).put("data\0".getBytes()).putInt(json.length).put(json);
        Files.write(s_data.resolve("achievements.cloud"), file.array());
    }

    /** Opens the menu and goes on. How often the trophies were written meanwhile. */
    private static int pause() throws Exception {
        try (WatchService watch = s_data.getFileSystem().newWatchService()) {
            s_data.register(watch, StandardWatchEventKinds.ENTRY_CREATE);
            for (int frame = 0; frame < 120; ++frame) {
                if (frame % 60 < 2) Host.key(BACK, frame % 60 == 0);
                Player.play(1);
                Veldrith.finishFrame(0);
            }
            Path last = Files.createTempFile(s_data, "", "");
            for (int writes = 0;; ) {
                WatchKey key = watch.take();
                for (WatchEvent<?> event : key.pollEvents()) {
                    if (event.context().equals(last.getFileName())) return writes;
                    if (event.context().toString().equals("achievements.properties")) writes += event.count();
                }
                key.reset();
            }
        }
    }

    /** The values that each event of that name was reported with. */
    private static List<String> getEvents(String name) throws IOException {
        String start = " " + name + "\t";
        try (Stream<String> lines = Files.lines(s_data.resolve("analytics.log"))) {
            return lines.filter(line -> line.contains(start))
                    .map(line -> line.substring(line.indexOf(start) + start.length())).collect(Collectors.toList());
        }
    }
}
