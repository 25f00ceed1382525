/*
 * Tries the map checker and the map folder on small maps written as text. Boxes in tiles become
 * objects in groups, a Sketch joins the groups to a whole map, and findMapFaults must return
 * nothing for a sound map and exactly one line for a map with a single slip. The constants for
 * ground and markers are made to fit together, so a case reads as a sound map with something
 * changed. The last tests write a folder of their own or read the project's tilesets by a relative
 * path, which needs the project's root as working directory.
 */
#include <gtest/gtest.h>
#include <stdlib.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <sstream>

#include "Tools/AssetBuilder/Maps/MapCheck.h"
#include "Tools/AssetBuilder/Maps/MapFolder.h"
#include "Tools/AssetBuilder/Maps/MarkerKinds.h"

using namespace assets;
using Lines = std::vector<std::string>;

namespace {

// From "name=value name=value".
std::string properties(const std::string& pairs) {
    // A value ends at the next space and may be empty: "enemy=" becomes a property enemy with an
    // empty value. Values go into the XML as they are, without escaping.
    return "<properties>" +
           std::regex_replace(pairs, std::regex(R"((\w+)=(\S*))"), R"(<property name="$1" value="$2"/>)") +
           "</properties>";
}

// In tiles; heights count from the usual ground, which lies 5 above the lower edge of a map 20 high.
struct Box {
    // The corner is the lower left one, and the map's lower edge is at y = -5.
    double x, y, width, height;
    std::string pairs = "";
};
// The ground's top is at 0. WithLedge copies from Flat, and globals of one file are made in the
// order they are written, so Flat has to stay above it.
const std::vector<Box> Flat = {{0, -5, 60, 5}};
// From column 20 on the ground is 2 higher, as -5 + 7 = 2.
const std::vector<Box> Stepped = {{0, -5, 20, 5}, {20, -5, 40, 7}};
// The ledge covers columns 20 to 25 and has its top at 6 + 1 = 7.
const std::vector<Box> WithLedge = {Flat[0], {20, 6, 6, 1, "extrude=none"}};
// Columns 20 to 25 have no ground.
const std::vector<Box> WithPit = {{0, -5, 20, 5}, {26, -5, 34, 5}};

// Objects are numbered from 1 in each group.
std::string group(const std::string& name, const std::vector<Box>& boxes) {
    std::ostringstream text;
    text << "<objectgroup name='" << name << "'>";
    // The map's text counts y downwards from the upper edge, so the top of a box is at 15 - y -
    // height: for the flat ground 15 + 5 - 5 = 15 tiles, or 1710 pixels. The id comes from the
    // box's address in the vector, so the loop must take references and not copies.
    for (const Box& box : boxes)
        text << "<object id='" << &box - boxes.data() + 1 << "' x='" << box.x * 114 << "' y='"
             << (15 - box.y - box.height) * 114 << "' width='" << box.width * 114 << "' height='"
             << box.height * 114 << "'>" << properties(box.pairs) << "</object>";
    return text.str() + "</objectgroup>";
}

// The cases fill these fields by position, so their order matters. A field left out keeps its
// default, and the defaults together give a map without faults.
struct Sketch {
    std::vector<Box> markers = {};
    std::vector<Box> ground = Flat;
    std::string pairs = "category=complex";
    // These go to the group "terrain". A box at -6 gets y = 20 * 114 = 2280, the map's lower edge,
    // and one at -1 gets 15 * 114 = 1710, the height of the flat ground.
    std::vector<Box> edges = {};

    std::string text() const {
        // The ground is written twice, as "black" and as "phx", so the two groups agree in these
        // maps.
        return "<map width='60' height='20' tilewidth='114' tileheight='114'>" + properties(pairs) +
               group("black", ground) + group("phx", ground) + group("terrain", edges) +
               group("triggers", markers) + "</map>";
    }
};

// Placed to match the grounds. LedgeClimb stands in the column before the ledge and ends at its
// top, 7. PitClimb fills the pit's last column up to the height of the ground, and DeadZone covers
// the pit's six columns at the bottom. NoControl reaches the right edge, as 22 + 38 = 60.
const Box Area{10, 0, 20, 6, "enemy="}, LedgeClimb{19, 6, 1, 1, "character=climb"},
    PitClimb{25, -1, 1, 1, "character=climb"}, DeadZone{20, -5, 6, 1, "character=deadzone"},
    Reset{30, 0, 1, 3, "character=resetposition"}, Totem{44, 0, 3, 7, "obstacle=endtotem"},
    NoControl{22, 0, 38, 15, "character=nocontrolzone"}, Boss{30, 0, 1, 3, "enemy=boss"};
const std::string BossGround = "category=boss bosstype=scorpion";

}  // namespace

TEST(MapCheckTest, SoundMapsPass) {
    // The climb trigger on Stepped sits in column 19 with its top at 1 + 1 = 2, level with the
    // step. The first bridge over the pit runs from column 19 to 26 and so has ground under both
    // ends. A set on one marker and a member of the same name on another tie a plate to its trap.
    // The numbers 1140 and 1596 are 10 and 14 tiles of 114.
    const Sketch sketches[] = {
        {{Area, {12, 0, 1, 3, "enemy=orc;large level=x prob=50"}}},
        {{{10, 0, 25, 14, "enemy="}, {20, 5, 1, 1, "enemy=air"}, {24, 8, 1, 1, "enemy=meleewasp"}}},
        {{{19, 1, 1, 1, "character=climb"}}, Stepped},
        {{}, {Flat[0], {20, 2, 6, 13, "extrude=none"}}},  // A roof has no ledge.
        {{PitClimb, DeadZone, Reset, {19, -1, 8, 1, "obstacle=bridge"}}, WithPit},
        {{{9, 0, 1, 1, "trap=traptrigger set=a"}, {20, 0, 1, 1, "trap=saw props=off member=a"}}},
        {{{9, 0, 1, 1, "trap=teleport set=a"}, {20, 0, 1, 1, "trap=teleport props=out member=a"}}},
        {{{40, 2, 1, 1, "trap=rollingstone trigger={1140,1596}"}}},
        {{{9, 0, 4, 5, "obstacle=gallows"}, {20, 0, 6, 5, "obstacle=gallows flipX=1"}}},
        {{{9, -1, 12, 1, "obstacle=bridge props=support;brokenright:8"}}},
        {{{25, -1, 8, 1, "obstacle=bridge props=midair"}, PitClimb, DeadZone, Reset}, WithPit},
        {{}, Flat, "category=relax", {{9, -6, 1, 1, "name=gc_3"}, {9, -1, 1, 1, "name=si_6"}}},
        {{{9, 0, 1, 1, "character=stumble from=move to=hit"}}},
        {{{9, 0, 11, 5, "obstacle=simplehouse"}}, Flat, "category=relax levels=cave;swamp rank=5"},
        {{Totem, NoControl}, Flat, "category=endlevel"},
        {{Boss, {9, 0, 1, 1, "decor=worker"}}, Flat, BossGround},
        {{LedgeClimb, {21, 7, 3, 5, "obstacle=statue"}}, WithLedge, "category=startlevel"},
    };
    // Comparing with an empty list makes a failure print the faults found, and the text tells
    // which sketch it was.
    for (const Sketch& sketch : sketches) EXPECT_EQ(findMapFaults(sketch.text()), Lines()) << sketch.text();
}

TEST(MapCheckTest, NamesWhatWouldGoWrong) {
    // Each sketch breaks one rule and keeps the others, which is why a pit without a reset
    // position still has its climb trigger and dead zone. Some are a tile away from a sound map: a
    // climb trigger at height 0 ends at 1, below the step at 2, and a dead zone from column 20
    // with a width of 4 ends at column 23, so column 24 is named.
    const struct {
        Sketch sketch;
        // A part of the message is enough. An object's number counts from 1 within its group, so
        // Area is object 1 and the orc after it object 2.
        const char* fault;
    } cases[] = {
        {{{Area, {12, 0, 1, 3, "enemy=orc;orgre"}}}, "object 2 at column 12: unknown enemy \"orgre\""},
        {{{{9, 0, 1, 1, "trap="}}}, "unknown trap"},
        {{{{9, 0, 1, 1, "pick=crystal porb=5"}}}, "unknown property \"porb\""},
        {{{{9, 0, 1, 1, "pick=crystal trap=saw"}}}, "exactly one kind"},
        {{{{9.001, 0, 1, 1, "pick=crystal"}}}, "whole pixels"},
        {{{{9, 0, 1, 1, "pick=crystal member=a"}}}, "nobody leads"},

        {{{Area, {31, 0, 1, 3, "enemy=orc"}}}, "in no enemy area"},
        {{{Area, {12, 7, 1, 3, "enemy=orc"}}}, "in no enemy area"},
        {{{{10, -2, 20, 6, "enemy="}, {12, -1, 1, 3, "enemy=orc"}}}, "in the ground"},
        {{{Area, {12, 4, 1, 1, "enemy=air"}}}, "14 tiles high"},
        {{{{10, 0, 25, 14, "enemy="}, {20, 6, 1, 1, "enemy=meleewasp;rangedwasp"}}}, "at most 5 tiles"},
        {{{Area, {12, 0, 1, 3, "enemy=orc"}, {19, 1, 1, 1, "character=climb"}}, Stepped},
         "not level at column 20"},
        {{{{10, 0, 30, 15, "enemy="},
           {30, 0, 9, 6, "enemy="},
           {35, 0, 1, 3, "enemy=level3;levelair2"},
           PitClimb,
           DeadZone,
           Reset},
          WithPit},
         "not level at column 20"},

        {{{}, Stepped}, "object 2 at column 20: a step without a climb trigger"},
        {{{{19, 0, 1, 1, "character=climb"}}, Stepped}, "without a climb trigger"},
        {{{PitClimb, Reset}, WithPit}, "column 20: a pit without a dead zone"},
        {{{PitClimb, Reset, {20, -5, 4, 1, "character=deadzone"}}, WithPit}, "column 24: a pit without"},
        {{{PitClimb, DeadZone}, WithPit}, "without a reset position"},
        {{{PitClimb, DeadZone, {22, 0, 1, 3, "character=resetposition"}}, WithPit},
         "must stand on the ground"},
        {{{Reset, Reset}}, "a second reset position"},
        {{{{55, -5, 5, 1, "character=deadzone"}, Reset}, {{0, -5, 55, 5}}}, "column 59 needs ground"},
        {{{}, Flat, "category=relax", {{9, 0, 1, 1, "name=g_1"}}}, "no edge column"},
        {{{}, Flat, "category=relax", {{9, -6, 1, 1, "name=gi_3"}, {9, -1, 1, 1, "name=si_6"}}},
         "with a \"c\""},
        {{{}, Flat, "category=relax", {{9, -6, 1, 1, "name=gc_3"}, {9, -1, 1, 1, "name=p_6"}}},
         "of an \"s\""},
        {{{}, Flat, "category=relax", {{9, -7, 1, 1, "name=gc_3"}, {9, -1, 1, 1, "name=s_6"}}}, "last tile"},
        {{{}, Flat, "category=relax", {{9, -1, 1, 1, "name=s_6"}, {9, -6, 1, 1, "name=gc_3"}}},
         "comes later"},

        {{{{40, 2, 1, 1, "trap=rollingstone"}}}, "needs a trigger"},
        {{{{40, 2, 1, 1, "trap=fallingtrunk trigger=5"}}}, "needs a trigger"},
        {{{{40, 2, 1, 1, "trap=rollingstone trigger={1140,1596} props=left"}}}, "alwaysvisible"},
        {{{{20, 0, 1, 1, "trap=saw props=off"}}}, "no plate"},
        {{{{9, 0, 1, 1, "trap=traptrigger set=a"}, {20, 0, 1, 1, "trap=saw"}}}, "the plate has no trap"},
        {{{{9, 0, 1, 1, "trap=teleport set=a"}, {20, 0, 1, 1, "trap=teleport props=out"}}}, "no exit"},

        {{{{9, 0, 9, 5, "obstacle=house"}}}, "no house can be built 9 x 5"},
        {{{{9, 0, 5, 5, "obstacle=gallows"}}}, "no gallows"},
        {{{{9, 0, 4, 6, "obstacle=gallows"}}}, "no gallows"},
        {{{{9, 0, 4, 5, "obstacle=gallows flipX=1"}}}, "open side"},
        {{{{9, 0, 4, 5, "obstacle=obstacleplaceholder flipX=1"}}}, "open side"},
        {{{{9, -1, 12, 1, "obstacle=bridge props=brokenleft:2"}}}, "multiple of 4"},
        {{{{9, -1, 12, 1, "obstacle=bridge props=brokenright:12"}}}, "multiple of 4"},
        {{{{9, 0, 6, 4, "obstacle=carriage"}}}, "no carriage"},
        {{{{9, 0, 1, 2, "obstacle=obstacleplaceholder"}}}, "no obstacleplaceholder"},
        {{{{9, -1, 10, 1, "obstacle=bridge"}}}, "no bridge"},
        {{{PitClimb, DeadZone, Reset, {24, -1, 8, 1, "obstacle=bridge"}}, WithPit}, "begins in the air"},
        {{{{9, -1, 8, 1, "obstacle=steelbridge"}}, Flat, "category=rare levels=city;cave"}, "in the cave"},

        {{{}, Flat, "category=komplex"}, "unknown category"},
        {{{}, Flat, "category=relax levels=caves"}, "unknown environment"},
        {{{}, Flat, "category=relax rank=6"}, "rank"},
        {{{{19, 1, 1, 1, "character=climb"}}, Stepped, "category=startlevel"}, "needs level ground"},
        {{{{9, 0, 1, 1, "trap=spear"}}, Flat, "category=menu"}, "in the way of the title's hero"},
        {{{{9, 0, 2, 3, "obstacle=barrel"}}, Flat, "category=startlevel"}, "in the way of the title's hero"},
        {{{LedgeClimb}, {Flat[0], {20, 5, 6, 2, "extrude=none"}}, "category=startlevel"},
         "needs level ground"},
        {{{LedgeClimb, {22, 7, 1, 1, "trap=spear"}}, WithLedge, "category=startlevel"}, "in the way"},
        {{{Boss, LedgeClimb}, WithLedge, BossGround}, "a boss needs level ground"},
        {{{}, Flat, BossGround}, "no place for the boss"},
        {{{Boss, {9, 0, 2, 3, "obstacle=barrel"}}, Flat, BossGround}, "in the way of a boss"},
        {{{Boss}, Flat, BossGround + " rank=1"}, "never chosen"},
        {{{Totem, NoControl, {9, 1, 1, 1, "pickfunc=sinus"}}, Flat, "category=endlevel"}, "crystals"},
        {{{Totem, {35, 0, 25, 15, "character=nocontrolzone"}}, Flat, "category=endlevel"}, "without control"},
        {{{Totem, NoControl, {19, 1, 1, 1, "character=climb"}}, Stepped, "category=endlevel"}, "a step up"},
    };
    for (const auto& c : cases) {
        const Lines faults = findMapFaults(c.sketch.text());
        // One slip must not bring further messages with it. This check does not stop the test, and
        // the loop after it copes with an empty list, where faults[0] would not.
        EXPECT_EQ(faults.size(), 1u) << c.fault;
        for (const std::string& fault : faults) EXPECT_NE(fault.find(c.fault), std::string::npos) << fault;
    }
    // A text that is empty, cut off, without an element or with other tile sizes must end in one
    // fault, not in a throw or a row of faults.
    for (const char* text : {"", "<map", "<!-- -->", "<map tilewidth='32' tileheight='32'/>"})
        EXPECT_EQ(findMapFaults(text).size(), 1u) << text;
}

TEST(MapFolderTest, TheListDecidesWhatIsBuilt) {
    std::string path = std::filesystem::temp_directory_path() / "maps-XXXXXX";
    // mkdtemp writes the final name over the X's in place, so path is the real folder from here
    // on.
    ASSERT_TRUE(mkdtemp(path.data()));
    std::filesystem::create_directory(path + "/tutorial");
    for (const char* file : {"/a.tmx", "/forgotten.tmx", "/tutorial/T001.tmx"})
        std::ofstream(path + file) << Sketch().text();
    std::ofstream(path + "/level.xml")
        << "<level><tiles><tile>a.tmx</tile><tile>b.tmx</tile></tiles></level>";
    std::ofstream(path + "/tiles.list")
        << "<files><file rpath='a.tmx'/><file rpath='gone.tmx'/><file rpath='level.xml'/>"
           "<file rpath='a.tmx'/></files>";

    const MapFolder folder(path);
    // The set holds the list itself, a file that is listed but missing, and a.tmx once although it
    // is listed twice. The tutorial's map belongs to it without being listed, and so it is not
    // among the unlisted ones either.
    EXPECT_EQ(folder.files(),
              std::set<std::string>({"tiles.list", "a.tmx", "gone.tmx", "level.xml", "tutorial/T001.tmx"}));
    EXPECT_EQ(folder.findUnlisted(), Lines{"forgotten.tmx"});
    EXPECT_EQ(folder.faultsOf("a.tmx"), Lines());
    EXPECT_EQ(folder.faultsOf("gone.tmx").size(), 1u);
    // The level names two maps, and a.tmx passes because the list has it.
    EXPECT_EQ(folder.faultsOf("level.xml"), Lines{"b.tmx is not in tiles.list"});
    EXPECT_EQ(folder.faultsOf("tiles.list"), Lines{"a.tmx is listed twice"});
    std::filesystem::remove_all(path);
}

TEST(MapFolderTest, TheEditorKnowsEveryMarker) {
    const std::string types = MapFolder("Assets/tilesets").read("objecttypes.xml");
    // A kind must be declared as a type of its own, but its names may stand anywhere in the text.
    // They have to be whole words, so "saw" within a longer word does not count. They go into the
    // pattern unescaped and must not hold signs that a regex reads as syntax.
    for (const auto& [kind, names] : markerKinds()) {
        EXPECT_NE(types.find("<objecttype name=\"" + kind + '"'), std::string::npos) << kind;
        for (const std::string& name : names)
            EXPECT_TRUE(std::regex_search(types, std::regex("\\b" + name + "\\b"))) << name;
    }
}
