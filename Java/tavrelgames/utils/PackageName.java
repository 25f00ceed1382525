package tavrelgames.utils;

/** Tells the game where its Java classes are. */
public final class PackageName {
    private PackageName() {}

    /** A class path with slashes. Of ids 1 to 3 only the package counts. */
    public static native void SetPackageName(int id, String path);
}
