import java.nio.file.Files;
import java.nio.file.Path;
import java.nio.file.StandardWatchEventKinds;
import java.nio.file.WatchEvent;
import java.nio.file.WatchKey;
import java.nio.file.WatchService;
import java.util.Arrays;
import java.util.concurrent.TimeUnit;
import ostrevan.veldrith.Veldrith;
import tavrelgames.utils.UserFile;

/** Nothing in the data folder is lost to a second game, a flipped bit or full disk: DataFolderTest LIBRARY ASSETS. */
public final class DataFolderTest {
    private DataFolderTest() {}

    public static void main(String[] arguments) throws Exception {
        Path home = Files.createTempDirectory("veldrith");
        try {
            Path data = home.resolve(".local/share/veldrith");
            Player.check(UserFile.lock(data), "the first game gets the folder");
            refuseSecondGame(home, arguments[0]);
            keepDamagedFile(data);
            writeAgainAfterFailure(data);
        } finally {
            Player.delete(home);
        }
    }

    private static void refuseSecondGame(Path home, String library) throws Exception {
        // Without assets or a display: should it get past the lock, it ends all the same.
        ProcessBuilder command = new ProcessBuilder(ProcessHandle.current().info().command().orElseThrow(), "-cp",
                System.getProperty("java.class.path"), Veldrith.class.getName(), library, home.toString());
        command.environment().put("HOME", home.toString());
        command.environment().put("SDL_VIDEODRIVER", "none");
        command.environment().remove("XDG_DATA_HOME");
        Process second = command.redirectErrorStream(true).start();
        String answer = new String(second.getInputStream().readAllBytes());
        Player.check(second.waitFor() != 0 && answer.contains("already running"), "a second game ends: " + answer);
    }

    private static void keepDamagedFile(Path data) throws Exception {
        byte[] damaged = {'a', '=', (byte) 0xb1};
        Files.write(data.resolve("scores"), damaged);
        UserFile.setFolder(data);
        UserFile file = new UserFile("scores");
        try (WatchService watch = data.getFileSystem().newWatchService()) {
            data.register(watch, StandardWatchEventKinds.ENTRY_CREATE, StandardWatchEventKinds.ENTRY_DELETE);
            file.set("b", "2");
            Player.check(nextChange(watch, "scores") == StandardWatchEventKinds.ENTRY_CREATE,
                    "the name never stands empty");
        }
        file.set("c", "3");
        Player.check(Arrays.equals(Files.readAllBytes(data.resolve("scores.damaged")), damaged), "it is kept");
        Player.check(!Files.exists(data.resolve("scores.damaged2")), "the new file is sound");
        Player.check(new UserFile("scores").get("b", "").equals("2"), "the change is saved");
    }

    private static void writeAgainAfterFailure(Path data) throws Exception {
        UserFile file = new UserFile("scores");
        Path obstacle = Files.createDirectories(data.resolve("scores.new/full"));
        file.set("d", "4");
        Player.check(new UserFile("scores").get("d", "").isEmpty(), "the write fails");
        Files.delete(obstacle);
        file.set("b", "2");
        Player.check(new UserFile("scores").get("d", "").equals("4"), "an old value then brings the new one along");
    }

    /** What happened first to the file of that name. */
    private static WatchEvent.Kind<?> nextChange(WatchService watch, String name) throws InterruptedException {
        for (WatchKey key; (key = watch.poll(10, TimeUnit.SECONDS)) != null; key.reset()) {
            for (WatchEvent<?> event : key.pollEvents()) {
                if (event.context().toString().equals(name)) return event.kind();
            }
        }
        return null;
    }
}
