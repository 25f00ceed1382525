/*
 * Builds a node tree from a layout file and plays its animation. Layout::load lets LayoutFile
 * check the bytes, makes one node per entry and ties the tracks to those nodes. Timeline::runOn
 * puts an action on a container; its steps reach Timeline::step, which moves the frame on and has
 * show set the value of every track. Until play has picked a section, those steps change nothing.
 */
#include "Engine/Ui/Layout.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <limits>

#include "Engine/Actions/Action.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Engine/Scene/Sprite.h"
#include "Engine/Ui/ListView.h"

namespace engine {

namespace {

// Ties a timeline to the life of its container's actions. Its tag is its own: the container's may be −1, like
// that of any fade.
class TimelineAction : public Action {
public:
    static constexpr int Tag = INT_MIN + 1;

    explicit TimelineAction(Timeline* timeline) : m_timeline(timeline) { setTag(Tag); }
    // Endless and never done, so the action outlasts a finished section and a later play needs no
    // new runOn.
    float getDuration() const override { return std::numeric_limits<float>::infinity(); }
    bool isDone() const override { return false; }
    float step(float dt) override {
        m_timeline->step(dt);
        return 0;
    }
    Timeline* getTimeline() const { return m_timeline; }

private:
    RefPtr<Timeline> m_timeline;
};

uint8_t toByte(float value) {
    // Clamped before the cast, which would wrap: 300 becomes 255, not 44.
    return static_cast<uint8_t>(std::clamp(std::lround(value), 0l, 255l));
}

// The value of a track at a frame. Texts and truth values never lie between two keys.
Timeline::Key getValue(const Timeline::Track& track, float frame) {
    // Finds the first key past the frame, so a frame exactly on a key takes that key. The keys
    // must be in order and at least one, or the line below reads past the end; LayoutFile::read
    // checks both.
    const auto next = std::find_if(track.keys.begin(), track.keys.end(),
                                   [&](const auto& key) { return key.frame > frame; });
    if (next == track.keys.begin()) return *next;
    Timeline::Key value = *std::prev(next);
    if (next == track.keys.end() || value.stepped) return value;
    // Never a division by zero: next lies past the frame, value at or before it. Keys at 10 and 20
    // give 0.5 at frame 15.
    const float share = (frame - value.frame) / (next->frame - value.frame);
    const auto mix = [&](uint8_t from, uint8_t to) { return toByte(from + (to - from) * share); };
    value.color = {mix(value.color.r, next->color.r), mix(value.color.g, next->color.g),
                   mix(value.color.b, next->color.b)};
    // A mix of 0 and 1 is not 0, and apply would show the node long before the key that turns it
    // on.
    if (track.property != Timeline::Property::Visible) value.value = value.value.lerp(next->value, share);
    return value;
}

void apply(const Timeline::Track& track, const Timeline::Key& key) {
    using Property = Timeline::Property;
    switch (track.property) {
        case Property::Position:
            track.node->setPosition(key.value);
            break;
        case Property::Scale:
            track.node->setScale(key.value.x, key.value.y);
            break;
        case Property::Rotation:
            track.node->setRotation(key.value.x);
            break;
        case Property::Opacity:
            track.node->setOpacity(toByte(key.value.x));
            break;
        case Property::Color:
            track.node->setColor(key.color);
            break;
        case Property::Visible:
            track.node->setVisible(key.value.x != 0);
            break;
        case Property::FrameName:
            // Does nothing on other kinds of node; an unknown name leaves the sprite's picture as
            // it is.
            if (auto* sprite = dynamic_cast<Sprite*>(track.node.get())) sprite->setSpriteFrame(key.frameName);
            break;
    }
}

Node* makeNode(const LayoutFile::Entry& entry) {
    switch (entry.kind) {
        case LayoutFile::Kind::Sprite: {
            if (entry.frameName.empty()) return Sprite::create();
            // A missing frame still gives a sprite, because children and tracks count on one node
            // per entry.
            if (Sprite* sprite = Sprite::createWithFrameName(entry.frameName)) return sprite;
            logOnce("Layout: no frame \"%s\"", entry.frameName.c_str());
            return Sprite::create();
        }
        case LayoutFile::Kind::Widget:
            return Widget::create();
        case LayoutFile::Kind::List: {
            ListView* list = ListView::create();
            // LayoutFile::read lets only 0 to 2 through for both casts.
            list->setDirection(static_cast<ListView::Direction>(entry.direction));
            list->setAlignment(static_cast<ListView::Alignment>(entry.alignment));
            list->setGap(entry.gap);
            list->setClipping(entry.clipping);
            list->setBounce(entry.bounce);
            return list;
        }
        case LayoutFile::Kind::Node:
            break;
    }
    return Node::create();
}

Node* build(const LayoutFile::Entry& entry) {
    Node* node = makeNode(entry);
    node->setName(entry.name);
    node->setTag(entry.tag);
    // A sprite has its size from its frame; the entry's size is not used for it.
    if (entry.kind != LayoutFile::Kind::Sprite) node->setContentSize(entry.size);
    node->setAnchorPoint(entry.anchor);
    node->setPosition(entry.position);
    node->setScale(entry.scale.x, entry.scale.y);
    node->setRotation(entry.rotation);
    node->setColor(entry.color);
    node->setOpacity(entry.opacity);
    node->setVisible(entry.visible);
    node->setCascadeOpacity(true);
    return node;
}

}  // namespace

Timeline* Timeline::create() {
    return make<Timeline>();
}

void Timeline::play(const std::string& name, bool loop) {
    const auto section =
        std::find_if(sections.begin(), sections.end(), [&](const Section& s) { return s.name == name; });
    if (section == sections.end()) return;
    // A copy, so later changes to the list of sections do not touch the one being played.
    m_section = *section;
    m_loop = loop;
    m_playing = m_fresh = true;
    m_frame = static_cast<float>(m_section.firstFrame);
    show(m_frame);
}

void Timeline::runOn(Node* container) {
    // Stops an earlier timeline first, so that the tag finds the new one in getRunningOn.
    container->stopActionByTag(TimelineAction::Tag);
    auto* action = new TimelineAction(this);
    container->runAction(action);
    action->release();
}

Timeline* Timeline::getRunningOn(Node* container) {
    auto* action = dynamic_cast<TimelineAction*>(container->getActionByTag(TimelineAction::Tag));
    return action ? action->getTimeline() : nullptr;
}

void Timeline::step(float dt) {
    // The first step after play only clears the mark, so a long first dt can't skip the opening
    // frame.
    if (!m_playing || std::exchange(m_fresh, false)) return;
    const auto first = static_cast<float>(m_section.firstFrame),
               last = static_cast<float>(m_section.lastFrame);
    // Must come before the wrap below, where fmod by a length of 0 would give NaN. Looped, it goes
    // on counting as playing.
    if (first == last) {  // A still picture; it has been shown.
        m_playing = m_loop;
        return;
    }
    m_frame += dt * framesPerSecond;
    if (m_frame >= last) {
        m_playing = m_loop;
        // In a loop from 10 to 20, frame 23 becomes 10 + fmod(13, 10) = 13, and exactly 20 becomes
        // 10. Without a loop the frame stops on the last one, which is still shown.
        m_frame = m_loop ? first + std::fmod(m_frame - first, last - first) : last;
    }
    show(m_frame);
}

void Timeline::show(float frame) {
    // Tracks are applied in order, so of two for the same node and property the later wins.
    for (const Track& track : tracks) apply(track, getValue(track, frame));
}

Layout Layout::load(const std::string& file) {
    Layout layout;
    layout.timeline = Timeline::create();
    LayoutFile data;
    if (!data.read(Files::getInstance().read(file))) {
        logOnce("Layout \"%s\" is missing or damaged", file.c_str());
        // The caller still gets a root and a timeline; with no sections, play finds nothing to do.
        layout.root = Node::create();
        layout.root->setCascadeOpacity(true);
        return layout;
    }

    std::vector<Node*> nodes;
    std::vector<Node*> branch;  // The node before the present one at each depth.
    for (const LayoutFile::Entry& entry : data.entries) {
        Node* node = build(entry);
        // Cuts the path back to the parent. For depths 0, 1, 2, 1 the fourth entry leaves only the
        // root and becomes its child. This must not grow the list, which would add null parents;
        // read refuses depths that skip a level.
        branch.resize(entry.depth);
        if (branch.empty()) {
            // No addChild passes the root's z on, so it is set here.
            node->setLocalZOrder(entry.z);
            layout.root = node;
        } else {
            branch.back()->addChild(node, entry.z);
        }
        branch.push_back(node);
        nodes.push_back(node);
    }

    layout.timeline->framesPerSecond = data.framesPerSecond;
    layout.timeline->sections = std::move(data.sections);
    for (LayoutFile::Track& track : data.tracks) {
        // Whoever loads a layout takes the root's children and drops the root.
        if (track.entry > 0) {
            // The index counts entries in file order, the order in which nodes was filled; read
            // has checked its range.
            layout.timeline->tracks.push_back({nodes[track.entry], track.property, std::move(track.keys)});
        }
    }
    layout.userData = std::move(data.userData);
    return layout;
}

}  // namespace engine
