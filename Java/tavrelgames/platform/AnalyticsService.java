package tavrelgames.platform;

import tavrelgames.utils.UserFile;

/** What happens in the game, kept on this machine. */
public final class AnalyticsService {
    private AnalyticsService() {}

    public static void LogStart(int crystals) {
        UserFile.log("LogStart", crystals);
    }

    public static void LogLevelStart(boolean tutorial, int completedLevels, int levelKey, String name, int totalScore,
            int experience, int heroLevel) {
        UserFile.log("LogLevelStart", tutorial, completedLevels, levelKey, name, totalScore, experience, heroLevel);
    }

    public static void LogLevelFinish(boolean tutorial, int completedLevels, int levelKey, String name, int experience,
            int totalScore, int heroLevel, boolean success, boolean reviveOffered, boolean crystalChosen,
            boolean crystalUsed, boolean videoOffered, boolean videoChosen, boolean videoCompleted) {
        UserFile.log("LogLevelFinish", tutorial, completedLevels, levelKey, name, experience, totalScore, heroLevel,
                success, reviveOffered, crystalChosen, crystalUsed, videoOffered, videoChosen, videoCompleted);
    }

    public static void LogAd(boolean first, boolean confirmed, boolean success, int fourth, String network, int sixth,
            String currency, int event) {
        UserFile.log("LogAd", first, confirmed, success, fourth, network, sixth, currency, event);
    }

    public static void LogUpgrade(String key, int level, int heroLevel, int crystals) {
        UserFile.log("LogUpgrade", key, level, heroLevel, crystals);
    }

    public static void LogInventory(String slot, String item, int heroLevel, int crystals) {
        UserFile.log("LogInventory", slot, item, heroLevel, crystals);
    }

    public static void LogRevive(int count, int heroLevel) {
        UserFile.log("LogRevive", count, heroLevel);
    }

    public static void LogAchievement(String key, int heroLevel, int days) {
        UserFile.log("LogAchievement", key, heroLevel, days);
    }

    // The game has no remote configuration; these do nothing.

    public static native void AddConfiguration();

    public static native void ClearConfiguration();

    public static native void CommitConfiguration();

    public static native void ConfirmAd();
}
