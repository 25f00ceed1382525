import java.io.IOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.nio.file.attribute.PosixFilePermissions;
import java.util.Map;
import java.util.concurrent.TimeUnit;
import ostrevan.veldrith.Veldrith;
import tavrelgames.utils.UserFile;

/** What ./play does on an ordinary desktop: StartTest LIBRARY ASSETS PROJECT. */
public final class StartTest {
    private static Path s_home, s_data;

    private StartTest() {}

    public static void main(String[] arguments) throws Exception {
        s_home = Files.createTempDirectory("Jürgen");
        s_data = s_home.resolve(".local/share/veldrith");
        try {
            // All is installed and built.
            Files.copy(Path.of(arguments[2], "play"), s_home.resolve("play"));
            Files.createSymbolicLink(s_home.resolve("build"), Path.of(arguments[0]).getParent());
            for (String tool : new String[] {"Tools/setup", "ninja"}) makeIdleTool(s_home.resolve(tool));

            speakKoreanWithoutItsLocale();
            endWithoutADisplay();
        } finally {
            Player.delete(s_home);
        }
    }

    private static void speakKoreanWithoutItsLocale() throws Exception {
        // No system has this locale.
        Process game = play(Map.of("LANG", "ko_KP.UTF-8", "SDL_VIDEODRIVER", "offscreen", "SDL_AUDIODRIVER", "dummy"));
        Path log = s_data.resolve(Veldrith.LOG_FILE);
        while (game.isAlive() && (!Files.exists(log) || Files.size(log) == 0)) Thread.sleep(1);
        game.toHandle().destroy();  // While it still starts.
        String answer = new String(game.getInputStream().readAllBytes());
        Player.check(Files.exists(log) && Files.readString(log).contains("Language code: kor"), "it speaks: " + answer);
        Player.check(game.waitFor() == 128 + 15, "a signal ends it in peace: " + answer);
    }

    private static void endWithoutADisplay() throws Exception {
        Process game = play(Map.of("DISPLAY", ":4999"));
        boolean hasEnded = game.waitFor(60, TimeUnit.SECONDS);
        game.toHandle().destroy();
        String answer = new String(game.getInputStream().readAllBytes());
        Player.check(hasEnded && game.exitValue() == 1 && answer.contains("can't open its window"), "it says so: " + answer);
        Player.check(UserFile.lock(s_data), "the saved games are free");
    }

    /** With nothing of this session but the programs. */
    private static Process play(Map<String, String> session) throws IOException {
        ProcessBuilder command = new ProcessBuilder(s_home.resolve("play").toString()).redirectErrorStream(true);
        command.environment().clear();
        command.environment().putAll(session);
        command.environment().put("PATH", s_home + ":" + System.getenv("PATH"));
        command.environment().put("HOME", s_home.toString());
        return command.start();
    }

    private static void makeIdleTool(Path path) throws IOException {
        Files.createDirectories(path.getParent());
        Files.writeString(path, "#!/bin/sh\n");
        Files.setPosixFilePermissions(path, PosixFilePermissions.fromString("rwx------"));
    }
}
