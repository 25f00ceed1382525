import java.io.IOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.List;
import java.util.Locale;
import java.util.stream.Collectors;
import java.util.stream.Stream;
import engine.Host;
import ostrevan.veldrith.Veldrith;
import tavrelgames.platform.AchievementsService;
import tavrelgames.services.AndroidAppodeal;
import tavrelgames.services.AndroidPersister;
import tavrelgames.services.GamepadController;

/** Plays the first Adventure level to its end, in a German session, where numbers have a comma: PlayTest LIBRARY ASSETS. */
public final class PlayTest {
    private static final int CRYSTALS_VIDEO = 6;
    private static final int UP = 1;  // A gamepad's button.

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
        Veldrith.load(Path.of(library), s_data);
        Player.check(Veldrith.getEnvironmentLang().equals("deu"), "the language is the session's");
        Player.check(Veldrith.getEnvironmentCountry().equals("DEU"), "the country is the session's");
        Player.open(assets, s_data);
        Player.check(getEvents("LogStart").equals(List.of("500")), "the start is reported");

        Player.startAdventure();
        Thread network = new Thread(() -> AndroidAppodeal.ConfirmAd(CRYSTALS_VIDEO, true));
        network.start();
        network.join();
        Player.check(getEvents("LogAd").isEmpty(), "an answer waits for the next frame");
        Player.play(60);
        Player.check(getEvents("LogAd").size() == 1, "an answer arrives");

        for (int second = 0; second < 300 && getEvents("LogLevelFinish").isEmpty(); ++second) {
            GamepadController.update(second % 2 * UP);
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

    /** The values that each event of that name was reported with. */
    private static List<String> getEvents(String name) throws IOException {
        String start = " " + name + "\t";
        try (Stream<String> lines = Files.lines(s_data.resolve("analytics.log"))) {
            return lines.filter(line -> line.contains(start))
                    .map(line -> line.substring(line.indexOf(start) + start.length())).collect(Collectors.toList());
        }
    }
}
