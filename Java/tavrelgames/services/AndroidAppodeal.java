package tavrelgames.services;

/** Advertisements. There is no network for them on a desktop, so none is ever on offer. */
public final class AndroidAppodeal {
    private static final int REVIVE_VIDEO = 5;
    private static final int CRYSTALS_VIDEO = 6;

    private AndroidAppodeal() {}

    public static void initAds() {}

    public static boolean IsAdAvailable() {
        return false;
    }

    public static boolean IsInterstitialAdAvailable() {
        return false;
    }

    public static void ShowAd(int placement) {
        // The game waits for the outcome of a video, which never comes within this call.
        if (placement == REVIVE_VIDEO || placement == CRYSTALS_VIDEO) {
            new Thread(() -> ConfirmAd(placement, false)).start();
        }
    }

    /** From any thread: a video was watched to its end, or not. */
    public static native void ConfirmAd(int placement, boolean success);
}
