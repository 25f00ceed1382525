package tavrelgames.services;

import tavrelgames.utils.UserFile;

/** Keeps what went wrong while saved data was read. */
public final class AnalyticsService {
    private AnalyticsService() {}

    public static void LogException(String what, String context, String function, int line) {
        UserFile.log("LogException", what, context, function, line);
    }
}
