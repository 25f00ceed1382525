/*
 * Holds two fixed vocabularies for checking markers: the values allowed for each kind property,
 * and the names of the further properties. Both are plain string tables, so a match is exact and
 * depends on case.
 */
#include "Tools/AssetBuilder/Maps/MarkerKinds.h"

namespace assets {

// The outer key is a property name and the set holds its permitted values: an object with "trap"
// set to "saw" matches because the set under "trap" contains "saw". The map is const, so look a
// kind up with find or at, as operator[] does not compile. Numerals such as "1" under "pick" are
// text as well.
const std::map<std::string, std::set<std::string>>& markerKinds() {
    // clang-format off
    static const std::map<std::string, std::set<std::string>> kinds = {
        {"enemy", {
            "orc", "skeleton", "zombie", "goblin", "ogre", "skeletalogre", "troll", "yeti", "darkknight",
            "darkeldar", "gargoyle", "meleewasp", "rangedwasp", "boss",
            "melee", "ranged", "air", "small", "large", "level1", "level2", "level3",
            "levelair1", "levelair2", "levelair3"}},
        {"obstacle", {
            "static", "smallboulder", "boulder", "barrel", "dragonhead", "statue",
            "cage", "bench", "flowerpot", "carriage", "cavecarriage", "brokentree", "gallows", "stonehenge",
            "house", "brokenhouse", "simplehouse", "obstacleplaceholder", "endtotem",
            "bridge", "skeletalbridge", "woodenbridge", "steelbridge", "stonebridge", "swampwoodenbridge"}},
        {"trap", {
            "spear", "beartrap", "groundspears", "ground", "smasher", "saw", "movingsaw", "rotatingsaw",
            "rotatingblades", "rollingstone", "fallingtrunk", "projectile", "traptrigger", "teleport"}},
        {"pick", {
            "crystal", "crystal1", "crystal2", "crystal3", "crystal4", "1", "2", "3", "4", "5",
            "ultra", "mega", "megacrystal", "magnet", "extrascore", "healing", "immortality"}},
        {"pickfunc", {"sinus"}},
        {"decor", {"worker", "goblinworker", "hungworker", "hunggoblinworker"}},
        {"character", {
            "climb", "slidereset", "death", "deadzone", "resetposition", "nocontrolzone", "lookoutupdown",
            "lookoutdownup", "custom", "tutorialstart", "tutorialcheckpoint", "tutorialfailed",
            "tutorialfinish"}},
    };
    // clang-format on
    return kinds;
}

const std::set<std::string>& markerProperties() {
    // Built on the first call and kept until the program ends, so callers may hold the reference,
    // and static objects elsewhere may call this during their own start-up.
    static const std::set<std::string> names = {
        "prob",     "switch", "set",  "member", "flipX", "flipY", "props",      "trigger", "size",
        "triggers", "level",  "code", "from",   "to",    "spawn", "spawnAlign", "segment",
    };
    return names;
}

}  // namespace assets
