#pragma once

#include <map>
#include <string>
#include <vector>

#include "Tools/AssetBuilder/List.h"

namespace assets {

// One part of a figure: a picture that turns about its joint, which is fixed to a point of the parent's
// picture. Lengths in points from the upper left corner of the picture.
struct FigurePart {
    std::string role, frame;
    double width = 0, height = 0;
    double jointX = 0, jointY = 0, onX = 0, onY = 0;
    int parent = -1, z = 0;
    bool up = false;                               // drawn upwards from its joint: torso, head, blade
    bool follows = false;                          // its angle counts from the parent's: a jaw
    bool lies = false;                             // the picture is turned to the right by a quarter
    std::vector<std::pair<double, double>> soles;  // points that rest on the ground
    bool loose = false;             // moves with its parent, but is not dragged along by a fall
    bool stands = false;            // on the ground at onX, onY or on such a part, whatever the body does
    bool unseen = false;            // clear unless a key gives its ".a"
    std::vector<std::string> only;  // shown only in animations that fit one of these patterns
    std::string bone, flags;        // joint type for the fall
    double boneWidth = 0.8, boneHeight = 0.9;
};

// Values by channel: "torso" is the angle of a part, "torso.x" moves it, "root.lift" the whole figure.
using Pose = std::map<std::string, double>;

struct PoseKey {
    double frame = 0;
    char ease = 's';  // to the next key: smooth, linear, in, out, hold
    Pose pose;
};

// One channel with keys of its own, in place of the animation's.
struct Track {
    std::vector<PoseKey> keys;
    int period = 0;  // frames after which it repeats; 0: it doesn't
};

struct FigureAction {
    std::string name;
    std::string secondName;  // under which the code asks for the same motion; mostly none
    int frames = 2, rate = 30;
    bool loop = false;
    std::vector<PoseKey> keys;
    Pose spins;  // degrees by which a part turns evenly over the whole length, besides its keys
    std::map<std::string, Track> tracks;  // by channel
};

struct BonesFile {
    std::string name, pattern, outfit, weapon, root;
    double scale = 1;  // of the joints' places; the outfit's pictures must be as much larger
};

// A picture of a part placed in the figure: position of its upper left corner in points, y down, the feet
// at the origin; angle in degrees clockwise.
struct PlacedPart {
    double x = 0, y = 0, angle = 0, scaleX = 1, scaleY = 1, alpha = 1;
};

// A figure's source file; see Assets/README.md for its form.
class Figure {
public:
    // Takes the sizes of the parts and the wanted animations from the list. Throws when one of them is not
    // posed.
    Figure(const std::string& folder, const std::string& file, const List& list);

    const std::vector<FigurePart>& parts() const { return m_parts; }
    const std::vector<FigureAction>& animations() const { return m_animations; }
    std::vector<PlacedPart> place(const FigureAction& action, double frame) const;
    bool isShown(const FigurePart& part, const FigureAction& action) const;

    // Writes the sheets and animations of the figure and its bones files.
    void write(const std::string& root) const;

private:
    void read(const std::string& path);
    void readPart(const std::vector<std::string>& words);
    void addAnimations(const List& list);
    int partOf(const std::string& role) const;
    Pose readPose(const std::vector<std::string>& words, size_t from) const;
    std::string sheets() const;
    std::string animationsData() const;
    std::string bones(const BonesFile& file) const;

    std::string m_folder, m_file, m_prefix;
    const List& m_list;
    bool m_left = false;
    int m_rate = 30;
    std::vector<FigurePart> m_parts;
    std::map<std::string, Pose> m_poses;
    std::vector<FigureAction> m_animations;
    std::vector<BonesFile> m_bones;
};

}  // namespace assets
