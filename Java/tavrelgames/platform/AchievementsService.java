package tavrelgames.platform;

import java.util.Arrays;
import java.util.Comparator;
import java.util.HashMap;
import java.util.List;
import java.util.Map;
import java.util.stream.Collectors;
import java.util.stream.Stream;
import tavrelgames.utils.UserFile;

/** Keeps achievements and the list of scores on this machine, and gives them back to the game. */
public final class AchievementsService {
    private static final UserFile ACHIEVEMENTS = new UserFile("achievements.properties");
    private static final UserFile SCORES = new UserFile("scores.properties");
    private static final int LIST_LENGTH = 100;

    private static final Map<String, String> s_reports = new HashMap<>();  // Of this frame.

    private AchievementsService() {}

    /** A count so far, or 0 for one that is unlocked. */
    public static void SubmitAchievement(String id, int value) {
        s_reports.put(id, Integer.toString(value));
    }

    /** After every frame, on the game's thread: a menu reports all trophies at once, and a write takes its time. */
    public static void keepReports() {
        if (s_reports.isEmpty()) return;
        ACHIEVEMENTS.set(s_reports);
        s_reports.clear();
    }

    /** Tells the game what is on record, so that achievements outlive its save files. */
    public static void DownloadAchievements() {
        new Thread(() -> {
            for (String id : ACHIEVEMENTS.getKeys()) {
                int count = ACHIEVEMENTS.getInt(id, -1);
                AchievementSet(id, count == 0, count);
            }
            AchievementComplete();
        }).start();
    }

    /** The game sends its best score after every run: each is kept once. */
    public static void SubmitScore(String board, int score, String ignored) {
        SCORES.set(board, Stream.concat(Stream.of(score), getScores(board).stream())
                .distinct().sorted(Comparator.reverseOrder()).limit(LIST_LENGTH).map(String::valueOf)
                .collect(Collectors.joining(" ")));
    }

    public static void LoadLeaderboards() {
        new Thread(() -> {
            int position = 0;
            for (String board : SCORES.getKeys()) {
                for (int score : getScores(board)) {
                    LeadeboardAdd(++position, score, System.getProperty("user.name"), true);
                }
            }
            LeadeboardComplete();
        }).start();
    }

    /** The game shows both lists itself. */
    public static void ShowAchievements() {}

    public static void ShowLeaderboards() {}

    /** From the highest to the lowest. */
    private static List<Integer> getScores(String board) {
        return Arrays.stream(SCORES.get(board, "").split(" ")).filter(text -> text.matches("\\d{1,9}"))
                .map(Integer::valueOf).collect(Collectors.toList());
    }

    // --- Answers for the game, from any thread ---

    public static native void AchievementSet(String id, boolean complete, int value);

    public static native void AchievementComplete();

    public static native void LeadeboardAdd(int position, int score, String name, boolean flag);

    public static native void LeadeboardComplete();

    public static native void LeadeboardFailed();
}
