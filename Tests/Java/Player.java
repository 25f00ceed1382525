import engine.Host;
import java.io.IOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.Comparator;
import java.util.List;
import java.util.stream.Collectors;
import java.util.stream.Stream;

/** What the tests do with the game, on a screen of 320 x 180 pixels that nobody sees. */
final class Player {
    private Player() {}

    static void open(String assets, Path data) {
        check(Host.open(assets, data.toString(), 320, 180, false), "the game opens");
        play(400);
    }

    static void play(int frames) {
        Host.frame(frames, 1 / 60f);
    }

    static void tap(int x, int y) {
        Host.touch(0, 1, x, y);
        play(2);
        Host.touch(2, 1, x, y);
        play(60);
    }

    /** From the title menu, by way of the map, the story and the shop that comes before a level. */
    static void startAdventure() {
        tap(255, 105);  // "ADVENTURE"
        play(60);
        tap(69, 141);  // The first flag.
        tap(244, 150);  // "PLAY"
        play(60);
        tap(160, 90);  // Skips the story.
        play(300);
        tap(299, 161);  // "PLAY"
    }

    static void check(boolean holds, String what) {
        if (!holds) throw new AssertionError("not so: " + what);
    }

    static void delete(Path folder) throws IOException {
        try (Stream<Path> paths = Files.walk(folder)) {
            List<Path> deepestFirst = paths.sorted(Comparator.reverseOrder()).collect(Collectors.toList());
            for (Path path : deepestFirst) Files.delete(path);
        }
    }
}
