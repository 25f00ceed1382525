/*
 * Reads the text source of a figure and writes its sheets, its animations frame by frame and its
 * bones files. The constructor does all the reading and testing; write then only computes from the
 * finished members. For each frame place samples the channels, hangs every part on its parent and
 * gives the positions that animationsData stores and bones turns into anchors. A channel is the
 * role of a part, alone for its angle or with an ending such as .x or .a. The order of lines in
 * the source matters: prefixes, parts and poses must stand before the lines that use them.
 */
#include "Tools/AssetBuilder/Figure.h"

#include <fnmatch.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <set>
#include <sstream>
#include <stdexcept>

namespace assets {

namespace {

// Everything from a # on is dropped. A line of nothing but a remark gives no words, and the reader
// skips it.
std::vector<std::string> wordsOf(const std::string& line) {
    std::istringstream stream(line.substr(0, line.find('#')));
    std::vector<std::string> words;
    for (std::string word; stream >> word;) words.push_back(word);
    return words;
}

const std::map<std::string, char> Eases = {
    {"smooth", 's'}, {"linear", 'l'}, {"in", 'i'}, {"out", 'o'}, {"hold", 'h'}};

// CHANNEL [every FRAMES], then keys: FRAME:VALUE [ease].
Track readTrack(const std::vector<std::string>& words) {
    Track track;
    for (size_t i = 1; i < words.size(); ++i) {
        const size_t colon = words[i].find(':');
        if (colon != std::string::npos) {
            // std::stod stops at the colon, so 12:0.5 gives frame 12 and the value 0.5. A key is
            // smooth until an ease follows it.
            track.keys.push_back(
                {std::stod(words[i]), 's', {{words[0], std::stod(words[i].substr(colon + 1))}}});
        } else if (words[i] == "every") {
            // The at call throws if the number is missing.
            track.period = std::stoi(words.at(++i));
        } else if (Eases.contains(words[i]) && !track.keys.empty()) {
            // An ease belongs to the key before it and shapes the way to the next key.
            track.keys.back().ease = Eases.at(words[i]);
        } else {
            throw std::runtime_error("unknown word \"" + words[i] + "\" in the track " + words[0]);
        }
    }
    if (track.keys.empty()) throw std::runtime_error("the track " + words[0] + " has no key");
    return track;
}

double valueOf(const Pose& pose, const std::string& channel, double otherwise) {
    const auto found = pose.find(channel);
    return found == pose.end() ? otherwise : found->second;
}

// Front limbs become back limbs and the other way round: the second step of a walk.
Pose mirrored(const Pose& pose) {
    Pose result;
    for (const auto& [channel, value] : pose) {
        // The ending is set aside and put back: thigh.x becomes thigh_back.x and the other way
        // round.
        const auto dot = channel.find('.');
        const std::string role = channel.substr(0, dot),
                          rest = dot == std::string::npos ? "" : channel.substr(dot);
        // Only these roles gain a _back, while any role with that ending loses it. A head or a
        // body keeps its values.
        static const std::set<std::string> limbs = {"thigh", "leg", "foot", "shoulder", "forearm"};
        const bool back = role.size() > 5 && role.compare(role.size() - 5, 5, "_back") == 0;
        if (back)
            result[role.substr(0, role.size() - 5) + rest] = value;
        else if (limbs.count(role))
            result[role + "_back" + rest] = value;
        else
            result[channel] = value;
    }
    return result;
}

// A channel that is not given must change nothing: scales and alpha start at 1, angles and shifts
// at 0.
double defaultOf(const std::string& channel) {
    const auto dot = channel.find('.');
    if (dot == std::string::npos) return 0;
    const std::string kind = channel.substr(dot + 1);
    return kind == "s" || kind == "sx" || kind == "sy" || kind == "a" ? 1 : 0;
}

// The value of a channel between its keys. A smooth key passes through without a stop.
double sample(const std::vector<PoseKey>& keys, const std::string& channel, double frame, bool loop,
              int frames) {
    const int n = int(keys.size());
    // A key that leaves out the channel does not take over the value of its neighbours; it pulls
    // the channel to its default.
    const auto value = [&](int i) { return valueOf(keys[i].pose, channel, defaultOf(channel)); };
    // Steps back to the last key at or before the frame, or to -1 if the frame lies before the
    // first key. The keys must be in rising order and there must be at least one.
    int i = n - 1;
    while (i >= 0 && keys[i].frame > frame) --i;
    if (n == 1) return value(0);
    // Past the last key a loop leads back to the first.
    if (!loop && i < 0) return value(0);
    // Without a loop the ends are held: the first value before the first key, the last value after
    // the last.
    if (!loop && i == n - 1) return value(n - 1);
    // For i = -1 in a loop, a becomes the last key and b the first.
    const int a = (i + n) % n, b = (i + 1) % n;
    // Keys over the seam are moved by one length of the loop. With keys at 5 and 15 in a loop of
    // 20, frame 2 lies between -5 and 5, so t is 0.7; frame 18 lies between 15 and 25, so t is
    // 0.3.
    const double start = i < 0 ? keys[a].frame - frames : keys[a].frame,
                 end = b == 0 && i >= 0 ? keys[0].frame + frames : keys[b].frame;
    // Two keys on the same frame would otherwise divide by 0.
    const double length = std::max(end - start, 1e-6), t = (frame - start) / length;
    const double from = value(a), to = value(b);
    // Halfway between two keys, in has covered a quarter of the way, linear a half and out three
    // quarters.
    switch (keys[a].ease) {
        case 'h':
            return from;
        case 'l':
            return from + (to - from) * t;
        case 'i':
            return from + (to - from) * t * t;
        case 'o':
            return from + (to - from) * (1 - (1 - t) * (1 - t));
        default:
            break;
    }
    // The change per frame at a key, taken from the keys on both sides. At the ends of an
    // animation without a loop the movement comes to rest.
    const auto slope = [&](int k) {
        if (!loop && (k == 0 || k == n - 1)) return 0.0;
        const int p = (k + n - 1) % n, q = (k + 1) % n;
        double span = keys[q].frame - keys[p].frame;
        // Over the seam the difference of the frames is too small by one loop. With keys at 0, 5
        // and 10 in a loop of 20, the neighbours of the first are 5 - 10 + 20 = 15 frames apart.
        if (loop && (p >= k || q <= k)) span += frames;
        const double before = value(k) - value(p), after = value(q) - value(k);
        // A turning point is held, so that nothing overshoots.
        return before * after <= 0 ? 0.0 : (value(q) - value(p)) / std::max(span, 1.0);
    };
    // The curve runs over t from 0 to 1, so a slope per frame has to be multiplied by the length
    // of the stretch.
    const double m0 = slope(a) * length, m1 = slope(b) * length, t2 = t * t, t3 = t2 * t;
    // A cubic Hermite curve: it gives exactly from at t = 0 and exactly to at t = 1, and meets the
    // slopes of the stretches beside it if those are smooth too.
    return (2 * t3 - 3 * t2 + 1) * from + (t3 - 2 * t2 + t) * m0 + (3 * t2 - 2 * t3) * to + (t3 - t2) * m1;
}

// The bytes go out in the order of the machine that builds, with no padding.
void addInt(std::string& out, int32_t value) {
    out.append(reinterpret_cast<const char*>(&value), 4);
}
void addFloat(std::string& out, double value) {
    const float f = float(value);
    out.append(reinterpret_cast<const char*>(&f), 4);
}
// The length comes first, in two bytes, and no zero ends the text. Checker::checkAnimation relies
// on this form.
void addText(std::string& out, const std::string& text) {
    const int16_t length = int16_t(text.size());
    out.append(reinterpret_cast<const char*>(&length), 2);
    out += text;
}

}  // namespace

Figure::Figure(const std::string& folder, const std::string& file, const List& list)
    : m_folder(folder), m_file(file), m_list(list) {
    // The parts and the prefix have to be known before the list can be held against them.
    read(folder + "/" + file + ".txt");
    for (const auto& entry : list.family("figure")) {
        if (entry.key != file || entry.kind != "part") continue;
        // Every part in the list needs a line in the source. The other way round, readPart refuses
        // a part that the list does not know.
        if (std::ranges::none_of(m_parts, [&](const auto& p) { return p.frame == entry.name; }))
            throw std::runtime_error(m_file + ": " + entry.name + " has no joint");
    }
    addAnimations(list);
}

// Searches only the parts read so far. While the source is read, a part can therefore hang only on
// one that stands before it, and place counts on finding the parent already done.
int Figure::partOf(const std::string& role) const {
    for (size_t i = 0; i < m_parts.size(); ++i)
        if (m_parts[i].role == role) return int(i);
    throw std::runtime_error(m_file + ": no part \"" + role + "\"");
}

void Figure::readPart(const std::vector<std::string>& words) {
    FigurePart part;
    part.role = words.at(1);
    // The prefix in force at this line is used; a later one does not change this part.
    part.frame = m_prefix + part.role;
    const auto number = [&](size_t i) { return std::stod(words.at(i)); };
    for (const auto& entry : m_list.family("figure"))
        if (entry.key == m_file && entry.kind == "part" && entry.name == part.frame) {
            // The list counts in pixels, the figure in points.
            part.width = entry.width / PixelsPerPoint;
            part.height = entry.height / PixelsPerPoint;
        }
    if (part.width == 0) throw std::runtime_error(m_file + ": \"" + part.frame + "\" is not in the list");
    // Each word takes its own values and moves i past them; the loop then steps over the last one.
    for (size_t i = 2; i < words.size(); ++i) {
        const std::string& word = words[i];
        if (word == "joint") {
            part.jointX = number(i + 1);
            part.jointY = number(i + 2);
            i += 2;
        } else if (word == "on") {
            part.parent = partOf(words.at(i + 1));
            part.onX = number(i + 2);
            part.onY = number(i + 3);
            // What hangs on a standing part stands too, so that place leaves both out of the shift
            // to the ground.
            part.stands = m_parts[part.parent].stands;
            i += 3;
        } else if (word == "stands") {
            // The position counts from the origin of the figure, not from the first part. Being
            // loose keeps the part out of the skeleton.
            part.parent = 0;
            part.stands = part.loose = true;
            part.onX = number(i + 1);
            part.onY = number(i + 2);
            i += 2;
        } else if (word == "z") {
            part.z = int(number(++i));
        } else if (word == "up") {
            part.up = true;
        } else if (word == "follows") {
            part.follows = true;
        } else if (word == "lies") {
            part.lies = true;
        } else if (word == "sole") {
            part.soles.push_back({number(i + 1), number(i + 2)});
            i += 2;
        } else if (word == "only") {
            part.only.push_back(words.at(++i));
        } else if (word == "bone") {
            part.bone = words.at(++i);
        } else if (word == "box") {
            part.boneWidth = number(i + 1);
            part.boneHeight = number(i + 2);
            i += 2;
        } else if (word == "unseen") {
            part.unseen = true;
        } else if (word == "loose") {
            part.loose = true;
        } else if (word == "breaks") {
            part.flags = "breakondead";
        } else {
            throw std::runtime_error(m_file + ": unknown word \"" + word + "\" for part " + part.role);
        }
    }
    // Added only when complete, so a part cannot name itself as its parent.
    m_parts.push_back(part);
}

// Goes through the words from left to right, and a later one overrules an earlier one. A word is
// mirror, the name of a known pose, or a channel with its number.
Pose Figure::readPose(const std::vector<std::string>& words, size_t from) const {
    Pose pose;
    for (size_t i = from; i < words.size(); ++i) {
        if (words[i] == "mirror") {
            // Turns round only what has been gathered so far; channels behind the word stay as
            // written.
            pose = mirrored(pose);
            continue;
        }
        // Poses are looked up first, so a channel with the name of a pose cannot be set here.
        if (const auto known = m_poses.find(words[i]); known != m_poses.end()) {
            for (const auto& [channel, value] : known->second) pose[channel] = value;
            continue;
        }
        // A last word without a number could only have been a pose.
        if (i + 1 == words.size()) throw std::runtime_error(m_file + ": no pose \"" + words[i] + "\"");
        // Stays 0 if std::stod throws, and then differs from the length of the word. So one test
        // catches both a word without a number and one such as 12x, where only 2 of 3 characters
        // are read.
        size_t read = 0;
        try {
            pose[words[i]] = std::stod(words[i + 1], &read);
        } catch (const std::exception&) {
        }
        if (read != words[i + 1].size())
            throw std::runtime_error(m_file + ": no number after \"" + words[i] + "\"");
        ++i;
    }
    return pose;
}

// Lines that start with a space belong to the animation above them; all others open something new.
// The method calls itself for use and fills the same members.
void Figure::read(const std::string& path) {
    std::istringstream stream(readText(path));
    if (stream.str().empty()) throw std::runtime_error("cannot read " + path);
    // Points into m_animations, which may move when it grows. It is therefore cleared at each line
    // without indent, before anything can be added.
    FigureAction* open = nullptr;
    for (std::string line; std::getline(stream, line);) {
        const auto words = wordsOf(line);
        if (words.empty()) continue;
        const std::string& first = words[0];
        // Only a space counts as indent, not a tab.
        if (line[0] == ' ') {
            if (!open) throw std::runtime_error(path + ": a key without an animation: " + line);
            // A letter at the start means a track for one channel, anything else the frame of a
            // key.
            if (std::isalpha(static_cast<unsigned char>(first[0]))) {
                open->tracks[first] = readTrack(words);
                continue;
            }
            PoseKey key;
            key.frame = std::stod(first);
            size_t from = 1;
            if (words.size() > 1)
                if (const auto ease = Eases.find(words[1]); ease != Eases.end()) {
                    // The word behind the frame may be an ease; if it is not, it already belongs
                    // to the pose.
                    key.ease = ease->second;
                    from = 2;
                }
            key.pose = readPose(words, from);
            open->keys.push_back(key);
            continue;
        }
        open = nullptr;
        if (first == "use") {
            // The other file is read in full at this point. Its prefix, facing and rate stay in
            // force for the lines that follow here.
            read(m_folder + "/" + words.at(1) + ".txt");
        } else if (first == "prefix") {
            m_prefix = words.at(1);
        } else if (first == "facing") {
            m_left = words.at(1) == "left";
        } else if (first == "rate") {
            // Counts for the animations below this line that name no rate of their own.
            m_rate = std::stoi(words.at(1));
        } else if (first == "part") {
            readPart(words);
        } else if (first == "pose") {
            m_poses[words.at(1)] = readPose(words, 2);
        } else if (first == "bones") {
            BonesFile file;
            file.name = words.at(1);
            // Words come in pairs of a name and its value.
            for (size_t i = 2; i + 1 < words.size(); i += 2) {
                if (words[i] == "like") file.pattern = words[i + 1];
                if (words[i] == "outfit") file.outfit = words[i + 1];
                if (words[i] == "weapon") file.weapon = words[i + 1];
                if (words[i] == "root") file.root = words[i + 1];
                if (words[i] == "scale") file.scale = std::stod(words[i + 1]);
            }
            m_bones.push_back(file);
        } else if (first == "anim") {
            FigureAction action;
            action.name = words.at(1);
            action.frames = std::stoi(words.at(2));
            action.rate = m_rate;
            for (size_t i = 3; i < words.size(); ++i) {
                if (words[i] == "loop") {
                    action.loop = true;
                } else if (words[i] == "rate") {
                    action.rate = std::stoi(words.at(++i));
                } else if (words[i] == "also") {
                    action.secondName = words.at(++i);
                } else if (words[i] == "spin") {
                    // The channel gains this amount over the whole length of the animation, on top
                    // of its keys.
                    action.spins[words.at(i + 1)] = std::stod(words.at(i + 2));
                    i += 2;
                } else {
                    throw std::runtime_error(path + ": unknown word in: " + line);
                }
            }
            m_animations.push_back(action);
            // Taken after the push, as the element may lie elsewhere by then.
            open = &m_animations.back();
        } else {
            throw std::runtime_error(path + ": unknown line: " + line);
        }
    }
}

void Figure::addAnimations(const List& list) {
    // Runs over a copy, since the loop adds to the vector itself. The twins carry a second name
    // too, but are not visited again.
    for (FigureAction twin : std::vector(m_animations)) {
        twin.name = twin.secondName;
        if (!twin.name.empty()) m_animations.push_back(twin);
    }
    // Comes after the twins, so that a listed name may also be a second name.
    for (const auto& entry : list.family("figure")) {
        if (entry.key != m_file || entry.kind != "anim") continue;
        const int least = entry.number("n", 2);
        const auto spelled = std::find_if(m_animations.begin(), m_animations.end(),
                                          [&](const auto& a) { return a.name == entry.name; });
        if (spelled == m_animations.end())
            throw std::runtime_error(m_file + ": " + entry.name + " is not posed");
        // Checker asks for the same least number in the built file.
        if (spelled->frames < least)
            throw std::runtime_error(m_file + ": " + entry.name + " needs at least " + std::to_string(least) +
                                     " frames");
    }
    for (auto& action : m_animations) {
        // An animation made of tracks alone gets one empty pose at frame 0: sample needs a key,
        // and sheets reads the first one.
        if (action.keys.empty()) action.keys.push_back({});
        for (const auto& part : m_parts)
            if (part.unseen)
                for (auto& key : action.keys) key.pose.emplace(part.role + ".a", 0);
    }
}

bool Figure::isShown(const FigurePart& part, const FigureAction& action) const {
    // A part vanishes with its parent, at any depth.
    if (part.parent >= 0 && !isShown(m_parts[part.parent], action)) return false;
    // The pose for falling down holds every part.
    if (part.only.empty() || action.name.find("ragdoll") != std::string::npos) return true;
    // The patterns are shell patterns: walk* fits walk_fast. fnmatch gives 0 for a match.
    return std::any_of(part.only.begin(), part.only.end(),
                       [&](const auto& p) { return fnmatch(p.c_str(), action.name.c_str(), 0) == 0; });
}

// Gives for each part, in the order of m_parts, its upper left corner, scale, angle in degrees and
// alpha. The x axis goes right, y goes down, and the ground is at y = 0.
std::vector<PlacedPart> Figure::place(const FigureAction& action, double frame) const {
    const auto at = [&](const std::string& channel) {
        // A track replaces the keys and the spin of its channel altogether.
        if (const auto track = action.tracks.find(channel); track != action.tracks.end()) {
            const auto& [keys, period] = track->second;
            // With a period of 8, frame 13 is sampled as frame 5. A period of 0 means no loop.
            return sample(keys, channel, period > 0 ? std::fmod(frame, period) : frame, period > 0, period);
        }
        // A spin of 360 over 30 frames adds 180 at frame 15. The full turn would fall on frame 30,
        // which is the first frame again in a loop.
        return sample(action.keys, channel, frame, action.loop, action.frames) +
               valueOf(action.spins, channel, 0) * frame / action.frames;
    };
    // All angles and forward shifts are written as if the figure looked right, and change sign if
    // it looks left.
    const double side = m_left ? -1 : 1;
    struct Joint {
        double x, y, angle;
    };
    std::vector<Joint> joints;
    std::vector<PlacedPart> placed;
    // The largest y of all soles, as y grows downwards. The start value marks a figure without
    // soles.
    double lowest = -1e9;
    for (const auto& part : m_parts) {
        // Forward is where the figure looks: a hanging limb swings there, an upright part leans there.
        const double base = part.follows && part.parent >= 0 ? placed[part.parent].angle : 0;
        // With y downwards, a positive angle turns clockwise. A hanging limb at 30 needs -30 to
        // swing to the right, while an upright part needs +30 to lean there.
        const double angle = base + at(part.role) * (part.up ? side : -side) - (part.lies ? 90 : 0);
        const double a = angle * M_PI / 180;
        const auto turned = [](double x, double y, double r) {
            return std::pair(x * std::cos(r) - y * std::sin(r), x * std::sin(r) + y * std::cos(r));
        };
        Joint joint = {0, 0, a};
        if (part.stands && part.parent == 0) {
            joint.x = part.onX * side;
            joint.y = -part.onY;
        } else if (part.parent >= 0) {
            const auto& parent = m_parts[part.parent];
            // The place on the parent counts from the parent's joint and turns with it. The scale
            // of the parent has no part in it, so stretching a part does not move what hangs on
            // it.
            const auto [dx, dy] =
                turned(part.onX - parent.jointX, part.onY - parent.jointY, joints[part.parent].angle);
            joint.x = joints[part.parent].x + dx;
            joint.y = joints[part.parent].y + dy;
        }
        // A positive .x goes forward and a positive .y goes up.
        joint.x += at(part.role + ".x") * side;
        joint.y -= at(part.role + ".y");
        joints.push_back(joint);

        PlacedPart place;
        const double s = at(part.role + ".s");
        place.scaleX = s * at(part.role + ".sx");
        place.scaleY = s * at(part.role + ".sy");
        place.alpha = std::clamp(at(part.role + ".a"), 0.0, 1.0);
        // Anchors are moved to the joints at their full size, so a boned part keeps its corner there.
        const bool boned = !m_bones.empty();
        // Goes from the joint back to the corner, turned by the angle of the part.
        const auto [cx, cy] =
            turned(-part.jointX * (boned ? 1 : place.scaleX), -part.jointY * (boned ? 1 : place.scaleY), a);
        place.x = joint.x + cx;
        place.y = joint.y + cy;
        place.angle = angle;
        placed.push_back(place);
        // Soles are measured without the scale of their part.
        for (const auto& [sx, sy] : part.soles)
            lowest = std::max(lowest, joint.y + turned(sx - part.jointX, sy - part.jointY, a).second);
    }
    // The lowest sole stands on the ground, unless the figure is lifted or flies.
    const double x = at("root.x") * side, y = (lowest > -1e8 ? -lowest : 0) - at("root.lift");
    for (size_t i = 0; i < placed.size(); ++i) {
        // Standing parts have their place on the ground already.
        if (m_parts[i].stands) continue;
        placed[i].x += x;
        placed[i].y += y;
    }
    // Comes last and scales around the origin, so what touches the ground still does.
    const double zoom = at("root.s");
    for (auto& place : placed) {
        place.x *= zoom;
        place.y *= zoom;
        place.scaleX *= zoom;
        place.scaleY *= zoom;
    }
    return placed;
}

// Lists all parts for each animation, hidden ones too, from back to front. The text of each must
// be the same as in animationsData.
std::string Figure::sheets() const {
    std::string out;
    addInt(out, 1);
    addInt(out, int(m_animations.size()));
    for (const auto& action : m_animations) {
        addText(out, action.name + "_" + std::to_string(action.rate));
        const Pose& first = action.keys.front().pose;
        // Sorted by z and then by the number of the part, so equal depths keep the order of the
        // source.
        std::vector<std::pair<int, size_t>> order;
        for (size_t i = 0; i < m_parts.size(); ++i)
            order.push_back({int(valueOf(first, m_parts[i].role + ".z", m_parts[i].z)), i});
        std::sort(order.begin(), order.end());
        addInt(out, int(order.size()));
        int depth = 0;  // all different, so that the order never depends on chance
        // The z values themselves are not written, only the ranks from 1 on. They hold for the
        // whole animation, because z is taken from the first key alone.
        for (const auto& [z, i] : order) {
            addText(out, m_parts[i].frame);
            for (int k = 0; k < 3; ++k) addInt(out, 0);
            addInt(out, ++depth);
        }
    }
    return out;
}

std::string Figure::animationsData() const {
    std::string out;
    addInt(out, 1);
    addInt(out, int(m_animations.size()));
    for (const auto& action : m_animations) {
        addText(out, action.name + "_" + std::to_string(action.rate));
        // Has to follow the name directly, as Checker reads the number of frames from there.
        addInt(out, action.frames);
        addInt(out, 0);
        std::vector<std::vector<PlacedPart>> frames;
        // place works out all parts of a frame at once, while the file goes part by part. The
        // frames are therefore computed first and then read across.
        for (int f = 0; f < action.frames; ++f) frames.push_back(place(action, f));
        // Parts that do not belong to this animation are left out, but keep their number for
        // reading the frames.
        std::vector<size_t> shown;
        for (size_t i = 0; i < m_parts.size(); ++i)
            if (isShown(m_parts[i], action)) shown.push_back(i);
        addInt(out, int(shown.size()));
        for (size_t i : shown) {
            addText(out, m_parts[i].frame);
            addInt(out, action.frames);
            for (const auto& frame : frames) {
                const PlacedPart& p = frame[i];
                addFloat(out, p.x * MapPixelsPerPoint);
                addFloat(out, p.y * MapPixelsPerPoint);
                // A scale of 0 would leave the old one.
                addFloat(out, std::abs(p.scaleX) < 1e-3 ? 1e-3 : p.scaleX);
                addFloat(out, std::abs(p.scaleY) < 1e-3 ? 1e-3 : p.scaleY);
                addFloat(out, p.angle);
                addFloat(out, p.alpha);
            }
        }
    }
    return out;
}

// Writes the XML for one bones file: the settings, then the joints as anchors, then the tree of
// the parts.
std::string Figure::bones(const BonesFile& file) const {
    std::ostringstream out;
    out << "<bones>\n <config>\n";
    if (!file.pattern.empty()) out << "  <add key=\"template\" value=\"" << file.pattern << "\"/>\n";
    if (!file.outfit.empty()) out << "  <add key=\"outfit\" value=\"" << file.outfit << "\"/>\n";
    if (!file.weapon.empty()) out << "  <add key=\"weapon\" value=\"" << m_prefix << file.weapon << "\"/>\n";
    out << "  <add key=\"scale\" value=\"" << file.scale << "\"/>\n";
    // A file that names a pattern holds settings only, without anchors or skeleton.
    if (!file.pattern.empty()) {
        out << " </config>\n</bones>\n";
        return out.str();
    }
    // The pose for falling down; a source with two figures has one for each.
    const FigureAction* reference = nullptr;
    for (const auto& action : m_animations)
        if (action.name.find("ragdoll") != std::string::npos &&
            (!reference || action.name.rfind(file.name, 0) == 0))
            reference = &action;
    // If no animation has ragdoll in its name, the first one of the figure serves, so there must
    // be at least one.
    if (!reference) reference = &m_animations.front();

    const int root = file.root.empty() ? 0 : partOf(file.root);
    // Climbs from a part to its parents until it meets the root or runs out at a negative number.
    // Only the root and what hangs on it go into the file.
    const auto belongs = [&](int i) {
        while (i != root && i >= 0) i = m_parts[i].parent;
        return i == root;
    };
    out << "  <add key=\"ragdoll\" value=\"" << reference->name << "\"/>\n  <add key=\"root\" value=\""
        << m_parts[root].frame << "\"/>\n </config>\n <anchors>\n";
    const auto placed = place(*reference, 0);
    for (int i = 0; i < int(m_parts.size()); ++i) {
        if (!belongs(i)) continue;
        const auto& part = m_parts[i];
        const double a = placed[i].angle * M_PI / 180;
        // place has gone from the joint to the corner with the unscaled distance, as the figure
        // has bones. The same distance forwards leads back to the joint.
        const double x = placed[i].x + part.jointX * std::cos(a) - part.jointY * std::sin(a);
        const double y = placed[i].y + part.jointX * std::sin(a) + part.jointY * std::cos(a);
        out << "  <anchor key=\"" << part.frame << "\" value=\"{" << x * MapPixelsPerPoint << ','
            << y * MapPixelsPerPoint << "}\"/>\n";
    }
    out << " </anchors>\n <skeleton>\n";
    for (int i = 0; i < int(m_parts.size()); ++i) {
        // Loose parts have an anchor above, but no bone.
        if (!belongs(i) || m_parts[i].loose) continue;
        const auto& part = m_parts[i];
        out << "  <bone key=\"" << part.frame << "\"";
        // Only a part with a bone word becomes a physical bone. Checker::isBone looks for this
        // type right behind the key.
        if (!part.bone.empty())
            out << " type=\"" << part.bone << "\" scale=\"{" << part.boneWidth << ',' << part.boneHeight
                << "}\" offset=\"{0,0}\" torque=\"0.2\"";
        if (!part.flags.empty()) out << " flags=\"" << part.flags << "\"";
        // Names direct children only; each of them gets its own line with its own children.
        std::string children;
        for (const auto& child : m_parts)
            if (child.parent == i && !child.loose) children += "<bone key=\"" + child.frame + "\"/>";
        out << (children.empty() ? "/>\n" : ">" + children + "</bone>\n");
    }
    out << " </skeleton>\n</bones>\n";
    return out.str();
}

// A figure without a bones line gets just the two binary files.
void Figure::write(const std::string& root) const {
    writeFile(root + "/animations/device/" + m_file + "_sheets.bin", sheets());
    writeFile(root + "/animations/device/" + m_file + "_animations.bin", animationsData());
    for (const auto& file : m_bones) writeFile(root + "/" + file.name + "_bones.xml", bones(file));
}

}  // namespace assets
