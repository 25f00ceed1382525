/*
 * Turns the text source of a layout into the bytes of an engine LayoutFile. compileLayout hands
 * the source line by line to a Compiler, which cuts each line into words and sends it by its first
 * word to the reader of sections, keys or nodes. These readers consume the words through one
 * shared cursor and append to the same file object. Keys look up their node among those already
 * read, so a node has to come before its keys. When all lines are in, the fields of the asset list
 * are held against the finished entries, and only then is the file written out.
 */
#include "Tools/AssetBuilder/Layouts.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

#include "Engine/Ui/Layout.h"

namespace assets {

namespace {

using engine::LayoutFile;
using Property = engine::Timeline::Property;
// Positions are multiplied by it, and so are the sizes of widgets and lists: "at 10 0" becomes x =
// 10 / 0.20625, about 48.5.
constexpr float UnitsPerPoint = 1 / 0.20625f;

// Holds the layout as built so far and the words of the current line. Every fault is thrown
// without a line number, which compileLayout adds.
class Compiler {
public:
    explicit Compiler(const std::map<std::string, Entry>& frames) : m_frames(frames) {
        // It takes index 0, so the first node of the source is entry 1, and the tracks count the
        // same way.
        m_file.entries.emplace_back();  // the root, which the game throws away
        m_file.framesPerSecond = 60;
    }

    void read(const std::string& line) {
        // Only a "#" with a blank behind it starts a remark within a line. Without one, find gives
        // npos and substr keeps the whole line.
        std::istringstream stream(line.substr(0, line.find("# ")));
        m_words.clear();
        m_next = 0;
        for (std::string word; stream >> word;) m_words.push_back(word);
        // Blank lines end here, as do lines whose first word begins with "#", even when no blank
        // follows it.
        if (m_words.empty() || m_words[0][0] == '#') return;
        const std::string first = take();
        if (first == "section") return readSection();
        if (first == "key") return readKey();
        // Two blanks of indentation make one level, and the root takes level 0: no blanks give
        // depth 1, four give 4 / 2 + 1 = 3. An odd blank is rounded away, and tabs don't count.
        readNode(first, int(line.find_first_not_of(' ')) / 2 + 1);
    }

    LayoutFile& file() { return m_file; }

private:
    bool isAtEnd() const { return m_next == m_words.size(); }
    // Gives the next word and moves the cursor on. A value missing at the end of a line is
    // reported here, so the readers need no tests of their own.
    std::string take() {
        if (isAtEnd()) throw std::runtime_error("something is missing at the end of the line");
        return m_words[m_next++];
    }
    float takeNumber() {
        const std::string word = take();
        size_t read = 0;
        // When stof throws, read stays 0 and differs from the length of the word, so both kinds of
        // bad number end in the same message. "12px" is refused too, as only 2 of its 4 characters
        // are read.
        float value = 0;
        try {
            value = std::stof(word, &read);
        } catch (const std::exception&) {
        }
        if (read != word.size()) throw std::runtime_error("\"" + word + "\" is no number");
        return value;
    }
    engine::Vec2 takePoint() {
        const float x = takeNumber();
        return {x, takeNumber()};
    }
    engine::Color3B takeColor() {
        const unsigned long rgb = std::stoul(take(), nullptr, 16);
        // The casts keep the lowest eight bits of each shift: "ff8000" gives 255, then 0xff80 cut
        // to 0x80 = 128, then 0.
        return {uint8_t(rgb >> 16), uint8_t(rgb >> 8), uint8_t(rgb)};
    }
    // Reads width and height from one word, such as "120x40".
    engine::Size takeSize() {
        const std::string word = take();
        const auto cross = word.find('x');
        if (cross == std::string::npos) throw std::runtime_error("\"" + word + "\" is no size");
        return {std::stof(word.substr(0, cross)), std::stof(word.substr(cross + 1))};
    }
    // The reference points into the caller's map. Lookups that must not fail silently go through
    // here, so a name that isn't listed stops the layout.
    const Entry& frame(const std::string& name) const {
        const auto found = m_frames.find(name);
        if (found == m_frames.end())
            throw std::runtime_error("no frame \"" + name + "\" in the atlases of the interface");
        return found->second;
    }

    // section NAME FIRST LAST. The frame numbers are cut to whole ones.
    void readSection() {
        engine::Timeline::Section section;
        section.name = take();
        section.firstFrame = int(takeNumber());
        section.lastFrame = int(takeNumber());
        m_file.sections.push_back(section);
    }

    // KIND NAME, then attributes in any order. Flags such as "hidden" or "bounce" stand alone; the
    // others take their values from the words that follow.
    void readNode(const std::string& kind, int depth) {
        LayoutFile::Entry entry;
        entry.depth = depth;
        entry.anchor = {0.5f, 0.5f};
        if (kind == "sprite" || kind == "plate")
            entry.kind = LayoutFile::Kind::Sprite;
        else if (kind == "text" || kind == "touch")
            entry.kind = LayoutFile::Kind::Widget;
        else if (kind == "list")
            entry.kind = LayoutFile::Kind::List;
        else if (kind != "node")
            throw std::runtime_error("unknown kind \"" + kind + "\"");
        entry.name = take();
        // Kept apart until the whole line is read, because what a size means depends on the kind
        // and, for sprites, on the frame, which may be named after it.
        engine::Size size;
        while (!isAtEnd()) {
            const std::string word = take();
            if (word == "at")
                entry.position = takePoint() * UnitsPerPoint;
            else if (word == "size")
                size = takeSize();
            else if (word == "anchor")
                entry.anchor = takePoint();
            else if (word == "scale")
                entry.scale = takeScale();
            else if (word == "turn")
                entry.rotation = takeNumber();
            else if (word == "color")
                entry.color = takeColor();
            else if (word == "opacity")
                entry.opacity = uint8_t(takeNumber());
            else if (word == "hidden")
                entry.visible = false;
            else if (word == "z")
                entry.z = int(takeNumber());
            else if (word == "tag")
                entry.tag = int(takeNumber());
            else if (word == "frame")
                entry.frameName = take();
            else if (word == "vertical")
                entry.direction = 1;
            else if (word == "horizontal")
                entry.direction = 2;
            else if (word == "gap")
                entry.gap = takeNumber();
            else if (word == "align")
                entry.alignment = uint8_t(take() == "center");
            else if (word == "bounce")
                entry.bounce = true;
            else
                throw std::runtime_error("unknown word \"" + word + "\"");
        }
        // Must come before the test for sprites: a plate has that kind too at this point, but its
        // frame name is only a stem and would not be found.
        if (kind == "plate") return addPlate(entry, size);
        if (entry.kind == LayoutFile::Kind::Sprite) {
            // Worked out even when no size is given, since the lookup inside also proves that the
            // frame is listed.
            const engine::Vec2 scale = scaleFor(entry.frameName, size);
            // A size wins over a "scale" on the same line.
            if (size.width > 0) entry.scale = scale;
        } else {
            // Only the sizes of widgets are scaled when the layout is loaded.
            entry.size = entry.kind == LayoutFile::Kind::Node ? size : size * UnitsPerPoint;
        }
        m_file.entries.push_back(entry);
    }

    // Three sprites side by side in a node. The ends keep their shape, the middle takes up the rest of the
    // width.
    void addPlate(LayoutFile::Entry plate, const engine::Size& size) {
        // Copied before the name is cleared below; the plate's own entry shows no picture.
        const std::string stem = plate.frameName;
        const Entry& end = frame(stem + "_left.png");
        // The left end gives the width of both ends. With a height of 40 and an end frame of 30 x
        // 60 pixels it is 20; a plate 200 wide then leaves 160 for the middle.
        const float endWidth = size.height * float(end.width) / float(end.height);
        const float middle = size.width - 2 * endWidth;
        // A middle of exactly 0 still passes.
        if (middle < 0) throw std::runtime_error("\"" + plate.name + "\" is too narrow for its ends");
        plate.kind = LayoutFile::Kind::Node;
        plate.frameName.clear();
        // The node goes in ahead of its pieces, which follow one level deeper and so become its
        // children.
        m_file.entries.push_back(plate);

        // The x values are the centres of the pieces. In the example above the ends sit at -90 and
        // 90, reach from 80 to 100 on either side and touch the middle without a gap.
        const struct {
            const char* name;
            float x, width;
        } pieces[] = {{"_left", -(middle + endWidth) / 2, endWidth},
                      {"_middle", 0, middle},
                      {"_right", (middle + endWidth) / 2, endWidth}};
        for (const auto& piece : pieces) {
            // The reference holds only until the next entry is added, so it is taken anew for each
            // piece.
            LayoutFile::Entry& sprite = m_file.entries.emplace_back();
            sprite.kind = LayoutFile::Kind::Sprite;
            sprite.depth = plate.depth + 1;
            // Gives "ok_left", "ok_middle" and "ok_right" for a plate "ok". Keys can move the
            // pieces by these names.
            sprite.name = plate.name + piece.name;
            sprite.frameName = stem + piece.name + ".png";
            sprite.anchor = {0.5f, 0.5f};
            sprite.position = {piece.x * UnitsPerPoint, 0};
            sprite.scale = scaleFor(sprite.frameName, {piece.width, size.height});
        }
    }

    // Sprites keep their frame's size; a wanted size becomes a scale.
    engine::Vec2 scaleFor(const std::string& frameName, const engine::Size& size) const {
        const Entry& picture = frame(frameName);
        // A point has 1024 / 480 pixels, so 30 x 15 points are 64 x 32 pixels. On a frame of 128 x
        // 32 that gives the scale 0.5, 1.
        return {size.width * float(PixelsPerPoint) / picture.width,
                size.height * float(PixelsPerPoint) / picture.height};
    }

    // Reads one number for both axes or two separate ones.
    engine::Vec2 takeScale() {
        const float x = takeNumber();
        // Looks at the next word without taking it. In "scale 2 0.5" it is the second number; in
        // "scale 2 turn 90" it belongs to the next attribute. A fraction therefore needs its
        // leading zero.
        const bool two = !isAtEnd() && (std::isdigit(static_cast<unsigned char>(m_words[m_next][0])) ||
                                        m_words[m_next][0] == '-');
        return {x, two ? takeNumber() : x};
    }

    // key FRAME NODE PROPERTY VALUE [hold]
    void readKey() {
        engine::Timeline::Key key;
        key.frame = int(takeNumber());
        const std::string name = take(), property = take();
        LayoutFile::Track track;
        // The first node of that name gets the key when several share it.
        const auto entry = std::find_if(m_file.entries.begin(), m_file.entries.end(),
                                        [&](const auto& e) { return e.name == name; });
        if (entry == m_file.entries.end()) throw std::runtime_error("no node \"" + name + "\"");
        track.entry = int(entry - m_file.entries.begin());
        if (property == "at") {
            track.property = Property::Position;
            key.value = takePoint() * UnitsPerPoint;
        } else if (property == "scale") {
            track.property = Property::Scale;
            key.value = takeScale();
        } else if (property == "turn" || property == "opacity" || property == "visible") {
            track.property = property == "turn"      ? Property::Rotation
                             : property == "opacity" ? Property::Opacity
                                                     : Property::Visible;
            key.value.x = takeNumber();
        } else if (property == "color") {
            track.property = Property::Color;
            key.color = takeColor();
        } else if (property == "frame") {
            track.property = Property::FrameName;
            key.frameName = take();
            // Called only for its exception when the frame isn't listed.
            frame(key.frameName);
        } else {
            throw std::runtime_error("unknown property \"" + property + "\"");
        }
        if (!isAtEnd()) key.stepped = take() == "hold";
        // Each pair of node and property has one track, so its keys may be scattered over the
        // source.
        const auto known = std::find_if(m_file.tracks.begin(), m_file.tracks.end(), [&](const auto& t) {
            return t.entry == track.entry && t.property == track.property;
        });
        auto& keys = known == m_file.tracks.end() ? m_file.tracks.emplace_back(track).keys : known->keys;
        // Keys are appended and never sorted, so their frames must rise strictly; a second key on
        // the same frame is refused as well.
        if (!keys.empty() && keys.back().frame >= key.frame)
            throw std::runtime_error("the keys of \"" + name + "\" must follow in time");
        keys.push_back(key);
    }

    // Only a reference: the map has to outlive the compiler.
    const std::map<std::string, Entry>& m_frames;
    LayoutFile m_file;
    std::vector<std::string> m_words;
    // Index in m_words of the next word to take; read sets it back to 0 for each line.
    size_t m_next = 0;
};

// Tells whether an entry is of the kind that a letter in the asset list asks for. Letters without
// a case of their own accept every kind.
bool fits(const LayoutFile::Entry& entry, char kind) {
    switch (kind) {
        case 'P':
        case 'W':
            return entry.kind == LayoutFile::Kind::Widget;
        case 'S':
            return entry.kind == LayoutFile::Kind::Sprite;
        case 'L':
            return entry.kind == LayoutFile::Kind::List;
        default:
            return true;
    }
}

// A listed field: "label:P", "price:N^", "0:C^" by tag, or "[normal active]".
void check(const LayoutFile& file, const std::string& field) {
    if (field[0] == '[') {
        // Drops the two brackets and looks for each name between them among the sections.
        for (const auto& name : split(field.substr(1, field.size() - 2), ' '))
            if (std::none_of(file.sections.begin(), file.sections.end(),
                             [&](const auto& s) { return s.name == name; }))
                throw std::runtime_error("no section \"" + name + "\"");
        return;
    }
    const auto colon = field.find(':');
    if (colon == std::string::npos) return;  // s1, opt
    const char kind = field[colon + 1];
    // A pattern stands for several nodes, and each must exist: "slot{1..3}:S" asks for slot1,
    // slot2 and slot3.
    for (const auto& name : expand(field.substr(0, colon))) {
        const auto found = std::find_if(file.entries.begin(), file.entries.end(), [&](const auto& e) {
            // One entry must meet all conditions at once, so a node of the same name but another
            // kind does no harm. With "C" the name is compared with the tag as decimal text, and a
            // closing "^" demands depth 1, a line without indentation.
            return (kind == 'C' ? std::to_string(e.tag) == name : e.name == name) && fits(e, kind) &&
                   (field.back() != '^' || e.depth == 1);
        });
        if (found == file.entries.end())
            throw std::runtime_error("no node \"" + name + "\" of the right kind" +
                                     (field.back() == '^' ? " at the top level" : ""));
    }
}

}  // namespace

std::string compileLayout(const std::string& source, const Entry& listed,
                          const std::map<std::string, Entry>& frames) {
    Compiler compiler(frames);
    std::istringstream stream(source);
    int number = 0;
    for (std::string line; std::getline(stream, line);) {
        // Counted before reading, blank lines and remarks included, so that the number matches
        // what an editor shows.
        ++number;
        try {
            compiler.read(line);
        } catch (const std::exception& fault) {
            throw std::runtime_error("line " + std::to_string(number) + ": " + fault.what());
        }
    }
    // Only now are all nodes and sections known. Faults found here carry no line number.
    for (const auto& field : listed.fields) check(compiler.file(), field);
    return compiler.file().write();
}

std::map<std::string, Entry> layoutFrames(const List& list) {
    // When both atlases hold a frame of the same name, the later entry of the list replaces the
    // earlier one.
    std::map<std::string, Entry> frames;
    for (const auto& entry : list.family("atlas"))
        if (entry.key == "ui2" || entry.key == "mainmenu") frames[entry.name] = entry;
    return frames;
}

}  // namespace assets
