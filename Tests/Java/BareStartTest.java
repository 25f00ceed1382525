import java.nio.file.Files;
import java.nio.file.Path;
import engine.Host;

/** The game without any of its Java classes plays and saves all the same: BareStartTest LIBRARY ASSETS. */
public final class BareStartTest {
    private BareStartTest() {}

    public static void main(String[] arguments) throws Exception {
        Path data = Files.createTempDirectory("veldrith");
        try {
            System.load(arguments[0]);
            Player.open(arguments[1], data);
            Player.startAdventure();
            Player.play(300);
            Host.close();
            for (String name : new String[] {"levels", "inventory", "quests", "analytics"}) {
                Player.check(Files.exists(data.resolve(name + ".cloud")), name + " is saved");
            }
        } finally {
            Player.delete(data);
        }
    }
}
