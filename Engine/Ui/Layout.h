#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Engine/Base/Counted.h"
#include "Engine/Scene/Node.h"

namespace engine {

// Plays the sections of a layout file: tracks of keys that change its nodes. Runs on the layout's container;
// until a section is played nothing changes.
class Timeline : public Counted {
public:
    enum class Property { Position, Scale, Rotation, Opacity, Color, Visible, FrameName };
    struct Key {
        int frame = 0;
        bool stepped = false;  // Holds its value until the next key in place of a straight change.
        Vec2 value;            // Position, scale; x alone for rotation, opacity and visible.
        Color3B color;
        std::string frameName;
    };
    struct Track {
        RefPtr<Node> node;  // Of the layout; never the container that the timeline runs on.
        Property property = Property::Position;
        std::vector<Key> keys;  // By frame. Before the first and after the last their values hold.
    };
    struct Section {
        std::string name;
        int firstFrame = 0, lastFrame = 0;
    };

    static Timeline* create();
    bool init() { return true; }

    float framesPerSecond = 60;
    std::vector<Section> sections;
    std::vector<Track> tracks;

    // From its start; the first frame shows at once. An unknown name does nothing.
    void play(const std::string& section, bool loop);
    void stop() { m_playing = false; }
    bool isPlaying() const { return m_playing; }
    // Runs on a node: stepped with its actions, ended by stopAllActions() and by a removal with cleanup, and
    // can be run again afterwards.
    void runOn(Node* container);
    // The timeline that runs on a node, or null.
    static Timeline* getRunningOn(Node* container);
    void step(float dt);

private:
    void show(float frame);
    bool m_playing = false, m_loop = false;
    bool m_fresh = false;  // The first frame has not been drawn yet.
    float m_frame = 0;
    Section m_section;
};

// A loaded layout file. All its nodes cascade opacity. Positions and sizes are in layout units as authored.
struct Layout {
    RefPtr<Node> root;  // One root; an empty node when the file can't be read, which is logged once.
    RefPtr<Timeline> timeline;
    std::string userData;

    static Layout load(const std::string& file);
};

// The file format, for the reader and for the compiler that writes it. Little-endian; texts are a 16-bit
// length and bytes. "VLAY", version 1, frames per second, user data, then the nodes in order with their
// depth, sections, tracks. Needs nothing else of the engine (LayoutFile.cpp).
struct LayoutFile {
    enum class Kind : uint8_t { Node, Sprite, Widget, List };
    struct Entry {
        int depth = 0;  // 0 for the root; a node belongs to the last one before it with a smaller depth.
        Kind kind = Kind::Node;
        std::string name;
        int tag = -1;
        Vec2 position, scale{1, 1}, anchor;  // Sprites, widgets and lists usually have the anchor (0.5, 0.5).
        Size size;
        float rotation = 0;
        Color3B color;
        uint8_t opacity = 255;
        bool visible = true;
        int z = 0;
        std::string frameName;                 // Sprites.
        uint8_t direction = 0, alignment = 0;  // Lists: values of ListView's enumerations.
        float gap = 0;
        bool clipping = true, bounce = false;
    };
    struct Track {
        int entry = 0;
        Timeline::Property property = Timeline::Property::Position;
        std::vector<Timeline::Key> keys;
    };

    std::vector<Entry> entries;
    std::vector<Timeline::Section> sections;
    std::vector<Track> tracks;
    float framesPerSecond = 60;
    std::string userData;

    // False, and everything empty, when the bytes are damaged.
    bool read(const std::string& bytes);
    // Throws std::length_error when a text or a list has more than 65535 entries.
    std::string write() const;
};

}  // namespace engine
