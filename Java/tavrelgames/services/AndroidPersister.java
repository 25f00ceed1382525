package tavrelgames.services;

import tavrelgames.utils.UserFile;

/** The store that the game keeps apart from its save files. */
public final class AndroidPersister {
    private static final UserFile STORE = new UserFile("store.properties");

    private AndroidPersister() {}

    /** Every value is kept at once, alone or not. */
    public static void beginBatch() {}

    public static void endBatch() {}

    public static String loadString(String key) {
        return STORE.get(key, "");
    }

    public static void saveString(String key, String value) {
        STORE.set(key, value);
    }

    public static int loadInt(String key, int fallback) {
        return STORE.getInt(key, fallback);
    }

    public static void saveInt(String key, int value) {
        STORE.set(key, Integer.toString(value));
    }
}
