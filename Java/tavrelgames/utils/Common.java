package tavrelgames.utils;

public final class Common {
    private Common() {}

    public static boolean validDevice() {
        return true;
    }
}
