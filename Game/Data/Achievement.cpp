/*
 * Builds the table of achievements from a fixed list of groups, each with a category, a key and
 * its tiers of rising thresholds. CreateTable walks the groups in order and turns each tier into
 * one record, numbering the records as it goes. Ids therefore depend on the place of a row: a
 * group or tier put in anywhere but at the end shifts the ids of all that follow.
 */
#include "Game/Data/Achievement.h"

#include <vector>

#include "Game/Core/Utils/StringUtils.h"

namespace game {

namespace {

// One step of a group. The service name must differ between all tiers, since it alone tells their
// Service ids apart.
struct Tier {
    int threshold;
    const char* serviceName;
};

// The first tier takes firstOrder as its place in the shown list and the later ones follow by one,
// so groups must leave room for each other: the orcs fill 21 to 23 and the goblins start at 24.
struct Group {
    AchievementCategory category;
    const char* key;
    int firstOrder;
    std::vector<Tier> tiers;
};

// Ids run on from row to row: 0 to 5 are the distances, 12 to 14 the orcs. The order of the list shown to the
// player is another one.
const std::vector<Group>& GetGroups() {
    // Built once, on the first call; later calls get the same list.
    static const std::vector<Group> groups = {
        {AchievementCategory::Distance,
         "distance",
         1,
         {{250, "jogging"},
          {500, "sprint"},
          {1000, "distance"},
          {2500, "hell_run"},
          {5000, "marathon"},
          {10000, "globetrotter"}}},
        {AchievementCategory::Score,
         "score",
         10,
         {{500, "rookie"},
          {1000, "runner_up"},
          {2500, "macho"},
          {5000, "surfer"},
          {10000, "rock_star"},
          {20000, "master_of_veldrith"}}},
        {AchievementCategory::Orc,
         "killorc",
         21,
         {{10, "orc_kicker"}, {100, "orc_hunter"}, {500, "orcs_doom"}}},
        {AchievementCategory::Goblin,
         "killgoblin",
         24,
         {{10, "goblin_kicker"}, {100, "goblin_hunter"}, {500, "goblins_doom"}}},
        {AchievementCategory::Ogre,
         "killogre",
         33,
         {{10, "ogre_kicker"}, {100, "ogre_hunter"}, {500, "ogres_doom"}}},
        {AchievementCategory::SkeletalOgre,
         "killskeletalogre",
         36,
         {{10, "skeletal_ogre_kicker"}, {100, "skeletal_ogre_hunter"}, {500, "skeletal_ogres_doom"}}},
        {AchievementCategory::Troll,
         "killtroll",
         39,
         {{10, "troll_kicker"}, {100, "troll_hunter"}, {500, "trolls_doom"}}},
        {AchievementCategory::Gargoyle,
         "killgargoyle",
         45,
         {{10, "gargoyle_kicker"}, {100, "gargoyle_hunter"}, {500, "gargoyles_doom"}}},
        {AchievementCategory::Skeleton,
         "killskeleton",
         27,
         {{10, "skeleton_kicker"}, {100, "skeleton_hunter"}, {500, "skeletons_doom"}}},
        {AchievementCategory::AnyEnemy,
         "killenemy",
         60,
         {{30, "monster_kicker"}, {300, "monster_hunter"}, {1500, "monsters_doom"}}},
        {AchievementCategory::Boss,
         "killboss",
         63,
         {{1, "boss_kicker"}, {10, "boss_hunter"}, {50, "bosss_doom"}}},
        {AchievementCategory::DarkKnight,
         "killdarkknight",
         54,
         {{5, "dark_knight_kicker"}, {50, "dark_knight_hunter"}, {250, "dark_knights_doom"}}},
        {AchievementCategory::DarkEldar,
         "killdarkeldar",
         42,
         {{10, "dark_eldar_kicker"}, {100, "dark_eldar_hunter"}, {500, "dark_eldars_doom"}}},
        {AchievementCategory::Zombie,
         "killzombie",
         30,
         {{10, "zombie_kicker"}, {100, "zombie_hunter"}, {500, "zombies_doom"}}},
        {AchievementCategory::RangedWasp,
         "killrangedwasp",
         48,
         {{10, "ranged_wasp_kicker"}, {100, "ranged_wasp_hunter"}, {500, "ranged_wasps_doom"}}},
        {AchievementCategory::MeleeWasp,
         "killmeleewasp",
         51,
         {{5, "melee_wasp_kicker"}, {50, "melee_wasp_hunter"}, {250, "melee_wasps_doom"}}},
        {AchievementCategory::Yeti,
         "killyeti",
         57,
         {{5, "yeti_kicker"}, {50, "yeti_hunter"}, {250, "yetis_doom"}}},
    };
    return groups;
}

}  // namespace

std::map<AchievementId, Achievement> Achievement::CreateTable() {
    std::map<AchievementId, Achievement> table;
    for (const Group& group : GetGroups()) {
        int tierNumber = 0;
        for (const Tier& tier : group.tiers) {
            Achievement record;
            record.threshold = tier.threshold;
            // Kills add up over the runs, while distance and score have to be reached within one.
            record.cumulative = group.category != AchievementCategory::Distance &&
                                group.category != AchievementCategory::Score;
            // The size before the insertion is the next free id, so this must come before the
            // emplace. The first orc tier finds 6 distances and 6 scores in the table and gets 12.
            record.id = AchievementId(table.size());
            record.category = group.category;
            record.isDistance = group.category == AchievementCategory::Distance;
            // The order uses the tier number counted from 0, the Product id below the same number
            // counted from 1. The third orc tier gets order 21 + 2 = 23 and a Product id that ends
            // in "killorc.tier3".
            record.order = group.firstOrder + tierNumber;
            ++tierNumber;
            record.extIds[AchievementExtIdType::Product] = "com.ostrevan.veldrith.achievement." +
                                                           std::string(group.key) + ".tier" +
                                                           StringUtils::FormatInteger(tierNumber);
            // The Service id carries no tier number: the third orc tier becomes
            // "achievement_orcs_doom".
            record.extIds[AchievementExtIdType::Service] = std::string("achievement_") + tier.serviceName;
            table.emplace(record.id, record);
        }
    }
    return table;
}

}  // namespace game
