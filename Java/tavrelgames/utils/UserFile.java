package tavrelgames.utils;

import java.io.IOException;
import java.io.Reader;
import java.io.Writer;
import java.nio.channels.FileChannel;
import java.nio.channels.FileLock;
import java.nio.file.Files;
import java.nio.file.Path;
import java.nio.file.StandardCopyOption;
import java.nio.file.StandardOpenOption;
import java.nio.file.attribute.PosixFilePermissions;
import java.time.Instant;
import java.time.temporal.ChronoUnit;
import java.util.Map;
import java.util.Properties;
import java.util.Set;

/** Keys and texts in a file of the user's data folder that nobody else can read. Every change is kept at once. */
public final class UserFile {
    private static Path s_folder = getDefaultFolder();
    private static FileLock s_lock;  // Would be let go once nothing holds it.

    private final Path m_path;
    private final Properties m_entries = new Properties();
    private boolean m_kept = true;  // The file holds all entries.
    private boolean m_damaged;  // The next change keeps the file as NAME.damaged.

    public UserFile(String name) {
        m_path = s_folder.resolve(name);
        if (!Files.exists(m_path)) return;
        try (Reader reader = Files.newBufferedReader(m_path)) {
            m_entries.load(reader);
        } catch (IOException | IllegalArgumentException e) {
            System.err.println(m_path + " can't be read: " + e.getMessage());
            m_damaged = true;
            m_kept = false;
        }
    }

    public static Path getDefaultFolder() {
        String base = System.getenv("XDG_DATA_HOME");
        if (base != null && !base.isEmpty()) return Path.of(base, "veldrith");
        String home = System.getenv("HOME");
        if (home == null || home.isEmpty()) home = System.getProperty("user.home");
        return Path.of(home, ".local", "share", "veldrith");
    }

    /** Claims a folder until the process ends. False when another game has it. */
    public static boolean lock(Path folder) throws IOException {
        Files.createDirectories(folder);
        s_lock = FileChannel.open(folder.resolve("lock"), StandardOpenOption.CREATE, StandardOpenOption.WRITE).tryLock();
        return s_lock != null;
    }

    /** Before the first file is used. */
    public static void setFolder(Path folder) {
        s_folder = folder;
    }

    public synchronized String get(String key, String fallback) {
        return m_entries.getProperty(key, fallback);
    }

    public void set(String key, String value) {
        set(Map.of(key, value));
    }

    /** With one write for all. Without one when they are there already, unless the last write failed. */
    public synchronized void set(Map<String, String> entries) {
        if (m_kept && m_entries.entrySet().containsAll(entries.entrySet())) return;
        m_entries.putAll(entries);
        m_kept = false;
        try {
            // The old file stays whole until the new one is.
            Path next = m_path.resolveSibling(m_path.getFileName() + ".new");
            Files.deleteIfExists(next);
            create(next);
            try (Writer writer = Files.newBufferedWriter(next)) {
                m_entries.store(writer, null);
            }
            try (FileChannel file = FileChannel.open(next, StandardOpenOption.WRITE)) {
                file.force(false);  // Else a power cut can leave the new name on an empty file.
            }
            if (m_damaged) setAside();
            Files.move(next, m_path, StandardCopyOption.ATOMIC_MOVE);
            m_kept = true;
        } catch (IOException e) {
            System.err.println(m_path + " can't be written: " + e.getMessage());
        }
    }

    public int getInt(String key, int fallback) {
        try {
            return Integer.parseInt(get(key, ""));
        } catch (NumberFormatException e) {
            return fallback;
        }
    }

    public synchronized Set<String> getKeys() {
        return m_entries.stringPropertyNames();
    }

    /** Adds a line to "analytics.log": when, what, and the values. It never leaves the machine. */
    public static synchronized void log(String event, Object... values) {
        StringBuilder line = new StringBuilder(Instant.now().truncatedTo(ChronoUnit.SECONDS) + " " + event);
        for (Object value : values) line.append('\t').append(value);
        Path path = s_folder.resolve("analytics.log");
        try {
            if (!Files.exists(path)) create(path);
            Files.writeString(path, line.append('\n'), StandardOpenOption.APPEND);
        } catch (IOException e) {
            System.err.println(path + " can't be written: " + e.getMessage());
        }
    }

    /** Under a second name too: its own must never stand empty. One that was kept earlier stays. */
    private void setAside() throws IOException {
        Path kept = Path.of(m_path + ".damaged");
        for (int number = 2; Files.exists(kept); ++number) kept = Path.of(m_path + ".damaged" + number);
        if (Files.isReadable(m_path)) {
            try {
                Files.createLink(kept, m_path);
            } catch (IOException | UnsupportedOperationException e) {
                Files.copy(m_path, kept);  // Not every file system has links.
            }
        } else if (Files.exists(m_path)) {
            Files.move(m_path, kept);  // It can only be moved, and was of no use where it stood.
        }
        m_damaged = false;
    }

    private static void create(Path path) throws IOException {
        Files.createDirectories(path.getParent());
        Files.createFile(path, PosixFilePermissions.asFileAttribute(PosixFilePermissions.fromString("rw-------")));
    }
}
