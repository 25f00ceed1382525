/*
 * Turns a LayoutFile into bytes and back. write and read go through the same fields in the same
 * order, with no names or marks between them, so a change to one needs the same change in the
 * other and a new Version. Damage shows in two ways: Reader's ok falls when bytes run out or a
 * single value is out of range, while sound in read gathers the rules between values. Both are
 * judged together at the end.
 */
#include <bit>
#include <cmath>
#include <cstring>
#include <stdexcept>

#include "Engine/Ui/Layout.h"

namespace engine {

// With the other byte order a count of 1, stored as 01 00, would be read as 256.
static_assert(std::endian::native == std::endian::little, "The file is written as it lies in memory");

static constexpr char Magic[4] = {'V', 'L', 'A', 'Y'};
static constexpr uint8_t Version = 1;
static constexpr int LargestDepth = 64;

namespace {

class Writer {
public:
    // Adds the bare bytes of one number. Larger values are added field by field, so no padding
    // gets into the file.
    template <class T>
        requires std::is_arithmetic_v<T>
    void add(T value) {
        m_bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
    }
    // One byte, 0 or 1, which is all that getBool accepts. The explicit uint8_t picks the template
    // and not this overload again.
    void add(bool value) { add<uint8_t>(value); }
    void add(const Vec2& value) {
        add(value.x);
        add(value.y);
    }
    void add(const Color3B& value) {
        add(value.r);
        add(value.g);
        add(value.b);
    }
    void add(const std::string& text) {
        addCount(text.size());
        m_bytes += text;
    }
    void addCount(size_t count) {
        // Cutting the count to 16 bits instead would make read take the remaining items for the
        // next fields.
        if (count > UINT16_MAX) throw std::length_error("Too much for a layout file");
        add(static_cast<uint16_t>(count));
    }

    // Starts with the magic, so the version must be the first thing added.
    std::string m_bytes{Magic, sizeof Magic};
};

// Once something does not fit, everything read is empty and `ok` stays false.
class Reader {
public:
    // Keeps a reference: the bytes must outlive the reader.
    explicit Reader(const std::string& bytes) : m_bytes(bytes) {}

    template <class T>
        requires std::is_arithmetic_v<T>
    T get() {
        T value{};
        // Copied because a number may start at any position, aligned or not.
        if (const char* source = take(sizeof value)) std::memcpy(&value, source, sizeof value);
        if constexpr (std::is_floating_point_v<T>) {
            // NaN and infinity count as damage, so no position, scale or gap can carry them into
            // the layout.
            if (!std::isfinite(value)) return fail<T>();
        }
        return value;
    }
    Vec2 getVec2() {
        // Read in a statement of its own, so that x surely comes before y.
        const float x = get<float>();
        return {x, get<float>()};
    }
    Color3B getColor() {
        const uint8_t r = get<uint8_t>(), g = get<uint8_t>();
        return {r, g, get<uint8_t>()};
    }
    std::string getText() {
        const size_t length = get<uint16_t>();
        const char* source = take(length);
        return source ? std::string(source, length) : std::string();
    }
    bool getBool() { return getUpTo(1) == 1; }
    // Checks a byte before it is cast to an enumeration: with largest 3, a 4 fails and gives 0.
    uint8_t getUpTo(uint8_t largest) {
        const uint8_t value = get<uint8_t>();
        return value <= largest ? value : fail<uint8_t>();
    }
    const char* take(size_t count) {
        // The position never passes the size, so the subtraction can't wrap, as adding a large
        // count to the position might. With 10 bytes and position 8, a request for 4 fails. A
        // request for 0 at the end succeeds, as an empty last text needs.
        if (!ok || m_bytes.size() - m_position < count) return fail<const char*>();
        m_position += count;
        return m_bytes.data() + m_position - count;
    }
    bool isAtEnd() const { return m_position == m_bytes.size(); }

    bool ok = true;

private:
    template <class T>
    T fail() {
        ok = false;
        return T{};
    }
    const std::string& m_bytes;
    size_t m_position = 0;
};

}  // namespace

std::string LayoutFile::write() const {
    Writer out;
    out.add(Version);
    out.add(framesPerSecond);
    out.add(userData);

    out.addCount(entries.size());
    for (const Entry& entry : entries) {
        // Depths must stay within LargestDepth, which read enforces.
        out.add(static_cast<uint8_t>(entry.depth));
        out.add(static_cast<uint8_t>(entry.kind));
        out.add(entry.name);
        out.add(static_cast<int32_t>(entry.tag));
        out.add(entry.position);
        out.add(entry.scale);
        out.add(entry.anchor);
        out.add(Vec2(entry.size.width, entry.size.height));
        out.add(entry.rotation);
        out.add(entry.color);
        out.add(entry.opacity);
        out.add(entry.visible);
        out.add(static_cast<int32_t>(entry.z));
        // These fields exist for their kind only, so the kind has to be written before them.
        if (entry.kind == Kind::Sprite) out.add(entry.frameName);
        if (entry.kind == Kind::List) {
            out.add(entry.direction);
            out.add(entry.alignment);
            out.add(entry.gap);
            out.add(entry.clipping);
            out.add(entry.bounce);
        }
    }

    out.addCount(sections.size());
    for (const Timeline::Section& section : sections) {
        out.add(section.name);
        out.add(static_cast<int32_t>(section.firstFrame));
        out.add(static_cast<int32_t>(section.lastFrame));
    }

    out.addCount(tracks.size());
    for (const Track& track : tracks) {
        out.add(static_cast<uint16_t>(track.entry));
        out.add(static_cast<uint8_t>(track.property));
        out.addCount(track.keys.size());
        for (const Timeline::Key& key : track.keys) {
            out.add(static_cast<int32_t>(key.frame));
            out.add(key.stepped);
            out.add(key.value);
            out.add(key.color);
            out.add(key.frameName);
        }
    }
    // A member is not moved on return by itself; without the move all the bytes would be copied.
    return std::move(out.m_bytes);
}

bool LayoutFile::read(const std::string& bytes) {
    *this = {};
    Reader in(bytes);
    const char* magic = in.take(sizeof Magic);
    // Nothing has been stored yet, so no clearing is needed.
    if (!magic || std::memcmp(magic, Magic, sizeof Magic) != 0 || in.get<uint8_t>() != Version) return false;
    framesPerSecond = in.get<float>();
    userData = in.getText();
    bool sound = framesPerSecond > 0;

    const int entryCount = in.get<uint16_t>();
    // Testing ok stops a cut-off file that claims 65535 entries after the first one that fails.
    for (int i = 0; i < entryCount && in.ok; ++i) {
        Entry& entry = entries.emplace_back();
        entry.depth = in.getUpTo(LargestDepth);
        entry.kind = static_cast<Kind>(in.getUpTo(static_cast<uint8_t>(Kind::List)));
        entry.name = in.getText();
        entry.tag = in.get<int32_t>();
        entry.position = in.getVec2();
        entry.scale = in.getVec2();
        entry.anchor = in.getVec2();
        const Vec2 size = in.getVec2();
        entry.size = {size.x, size.y};
        entry.rotation = in.get<float>();
        entry.color = in.getColor();
        entry.opacity = in.get<uint8_t>();
        entry.visible = in.getBool();
        entry.z = in.get<int32_t>();
        if (entry.kind == Kind::Sprite) entry.frameName = in.getText();
        if (entry.kind == Kind::List) {
            entry.direction = in.getUpTo(2);
            entry.alignment = in.getUpTo(2);
            entry.gap = in.get<float>();
            entry.clipping = in.getBool();
            entry.bounce = in.getBool();
        }
        // One root, and no node deeper than a child of the one before it.
        sound &= i == 0 ? entry.depth == 0 : entry.depth > 0 && entry.depth <= entries[i - 1].depth + 1;
    }
    // Depths 0, 1, 2, 1 pass the rule above; 0, 2 and a second 0 do not. An empty list never
    // reaches that rule and is caught here, as Layout::load needs a root.
    sound &= !entries.empty();

    const int sectionCount = in.get<uint16_t>();
    for (int i = 0; i < sectionCount && in.ok; ++i) {
        Timeline::Section& section = sections.emplace_back();
        section.name = in.getText();
        section.firstFrame = in.get<int32_t>();
        section.lastFrame = in.get<int32_t>();
        // Equal frames are allowed: a still picture, which Timeline::step treats on its own.
        sound &= section.firstFrame >= 0 && section.firstFrame <= section.lastFrame;
    }

    const int trackCount = in.get<uint16_t>();
    for (int i = 0; i < trackCount && in.ok; ++i) {
        Track& track = tracks.emplace_back();
        track.entry = in.get<uint16_t>();
        track.property =
            static_cast<Timeline::Property>(in.getUpTo(static_cast<uint8_t>(Timeline::Property::FrameName)));
        const int keyCount = in.get<uint16_t>();
        for (int k = 0; k < keyCount && in.ok; ++k) {
            Timeline::Key& key = track.keys.emplace_back();
            key.frame = in.get<int32_t>();
            key.stepped = in.getBool();
            key.value = in.getVec2();
            key.color = in.getColor();
            key.frameName = in.getText();
            // Strictly rising, since getValue takes the first key past a frame and the one before
            // it as neighbours.
            sound &= k == 0 || track.keys[k - 1].frame < key.frame;
        }
        // Layout::load uses the entry as an index, and getValue needs at least one key.
        sound &= track.entry < entryCount && !track.keys.empty();
    }

    // Bytes left over count as damage too, since the fields can't then have been read as they were
    // written.
    if (in.ok && sound && in.isAtEnd()) return true;
    *this = {};
    return false;
}

}  // namespace engine
