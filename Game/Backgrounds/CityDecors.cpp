/*
 * Holds the tables of frames for the city's decorations and turns them into lists of
 * BackgroundDecor. Fountains, statues and trees go through MakeDecor, which sets a base frame and
 * groups of overlays to choose from, while the hangings go from their table to MakeHangingDecors.
 * Nothing is kept between calls, so each call builds a new list.
 */
#include "Game/Backgrounds/CityDecors.h"

namespace game::CityDecors {

namespace {

using Group = std::vector<BackgroundDecorOverlay>;

// These groups are built during static initialisation. A global object in another source file that
// calls the Make functions from its constructor could find them still empty.
const Group FountainTops = {
    {"fountain_upper_01.png", {0, 35}, true}, {"fountain_upper_02.png", {0, 50}, true},
    {"fountain_upper_03.png", {0, 44}, true}, {"fountain_upper_04.png", {0, 44}, true},
    {"fountain_upper_05.png", {0, 33}, true},
};

const Group TreeBases = {
    {"statue_01_stand_01.png", {0, -30}, true},
    {"statue_01_stand_02.png", {0, -30}, true},
    {"statue_01_stand_03.png", {0, -30}, true},
    {"tree_01.png", {0, 0}, true},
};

const Group BodiesInCages = {{"decor_torso_01.png", {8, 11}, true}, {"decor_torso_03.png", {7, 14}, true}};

// From the lowest to the topmost. Each comes in three shapes; heads only in the last.
constexpr const char* StatueParts[] = {"stand", "torso", "head", "legs", "l_hand", "r_hand"};

// The three clusters of leaves from which each place in a crown chooses.
using Leaves = int[3];
// The rows follow n, n + 1 and n + 5, wrapping after 8: the fourth is 4, 5 and 9 − 8 = 1.
constexpr Leaves FirstTree[] = {{1, 2, 6}, {2, 3, 7}, {3, 4, 8}, {4, 5, 1},
                                {5, 6, 2}, {6, 7, 3}, {7, 8, 4}, {8, 1, 5}};
// Six places instead of eight, with numbers from 1 to 7, so the third row ends in 7 and not in 8.
constexpr Leaves SecondTree[] = {{1, 2, 6}, {2, 3, 7}, {3, 4, 7}, {4, 5, 1}, {5, 6, 2}, {6, 7, 3}};

constexpr const char* Flies = "particles/city_flies.plist";
constexpr HangingDecor FrontHangings[] = {
    {"decor_cage_01.png", {100, 230}, 0, true, 64, Flies},
    {"decor_cage_02.png", {100, 230}, 0, true, 64, Flies},
    {"decor_torso_02.png", {100, 230}, -7, false, 64, Flies},
    {"decor_torso_01.png", {100, 230}, -10, false, 64, Flies},
    {"chandelier_01.png", {80, 100}, -5, false, 0},
    {"decor_death_body_02.png", {104, 180}, -2, false, 100, Flies},
    {"decor_death_body_03.png", {104, 180}, -2, false, 100, Flies},
};
constexpr HangingDecor MediumHangings[] = {
    {"decor_cage_01.png", {200, 300}, 0, true, 32, Flies},
    {"decor_cage_02.png", {200, 300}, 0, true, 32, Flies},
    {"decor_torso_02.png", {200, 300}, -6, false, 32, Flies},
    {"decor_torso_01.png", {200, 300}, -8, false, 32, Flies},
    {"chandelier_01.png", {150, 180}, -4, false, 0},
    {"decor_death_body_01.png", {104, 180}, -2, false, 100, Flies},
    {"decor_death_body_04.png", {104, 180}, -2, false, 100, Flies},
};

BackgroundDecor MakeDecor(const std::string& name, const std::vector<Group>& overlays) {
    BackgroundDecor decor(name, 100, true);
    decor.m_overlays = overlays;
    return decor;
}

BackgroundDecor MakeStatue(const std::string& name) {
    std::vector<Group> groups;
    // A std::string and not a pointer, so that the comparison with "head" looks at the text.
    for (const std::string part : StatueParts) {
        Group& group = groups.emplace_back();
        for (int shape = 1; shape <= 3; ++shape)
            group.push_back({NumberedFrame(name + "_" + part + "_", part == "head" ? 3 : shape)});
    }
    return MakeDecor(name + ".png", groups);
}

BackgroundDecor MakeTree(const std::string& name, std::span<const Leaves> crown) {
    // The base group comes first, then one group for each row of the crown: 9 groups for the first
    // tree, 7 for the second.
    std::vector<Group> groups = {TreeBases};
    for (const Leaves& leaves : crown) {
        Group& group = groups.emplace_back();
        for (const int number : leaves) group.push_back({NumberedFrame(name + "_leaves_", number)});
        // A fourth choice beside the three clusters, the same entry that closes TreeBases.
        group.push_back({"tree_01.png", {0, 0}, true});
    }
    return MakeDecor(name + "_branches_01.png", groups);
}

}  // namespace

std::vector<BackgroundDecor> MakeFountains() {
    return {MakeDecor("fountain_bottom_01.png", {FountainTops}),
            MakeDecor("fountain_bottom_02.png", {FountainTops})};
}

std::vector<BackgroundDecor> MakeStatues() {
    return {MakeStatue("statue_01"), MakeStatue("statue_02"), MakeTree("tree_01", FirstTree),
            MakeTree("tree_02", SecondTree)};
}

std::vector<BackgroundDecor> MakeFrontHangings() {
    return MakeHangingDecors(FrontHangings, BodiesInCages);
}

std::vector<BackgroundDecor> MakeMediumHangings() {
    return MakeHangingDecors(MediumHangings, BodiesInCages);
}

}  // namespace game::CityDecors
