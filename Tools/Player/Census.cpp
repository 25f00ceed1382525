/*
 * Sums up many finished runs: first means and medians, then what the kill quests would take, then
 * how often each kind was met. The lists of kinds come from the game's factories, not from the
 * runs, so a kind that no run has met still shows up with 0 and goes into the closing line and the
 * result. The diaries must be closed before, as their kills by type are filled in only then.
 */
#include "Tools/Player/Census.h"

#include <cmath>
#include <iomanip>

#include "Game/Characters/Decorations/Decoration.h"
#include "Game/Enemies/EnemyFactory.h"
#include "Game/Obstacles/ObstacleFactory.h"
#include "Game/Pickables/PickableFactory.h"
#include "Game/Traps/TrapFactory.h"

using namespace game;
using Family = Sight::Family;

namespace {

using Names = std::map<int, std::string>;

// Each kind by the shortest of the aliases that it shares with the fewest others. What has none, no map can
// ask for.
template <class Factory>
Names getAliases() {
    Names names;
    std::map<int, std::pair<size_t, size_t>> ranks;
    for (const auto& [alias, ids] : Factory::GetInstance()->GetAliases()) {
        for (const auto id : ids) {
            // Pairs compare by their first number, then by the second: an alias of nine letters
            // for one kind, (1, 9), beats one of three letters shared by two, (2, 3). On a tie the
            // alias that came first stays.
            const std::pair rank(ids.size(), alias.size());
            if (names.contains(int(id)) && ranks[int(id)] <= rank) continue;
            names[int(id)] = alias;
            ranks[int(id)] = rank;
        }
    }
    return names;
}

template <class Factory, class Type>
Names getNames() {
    Names names;
    for (int type = 0; type < int(Type::Last); ++type)
        if (Factory::GetInstance()->IsRegistered(Type(type)))
            names[type] = EnumNames<Type>().ToString(Type(type), "?");
    return names;
}

template <class Figure>
double getMean(const std::vector<Diary>& runs, Figure figure) {
    double sum = 0;
    for (const Diary& run : runs) sum += std::invoke(figure, run);
    // At least one run is needed, or this divides 0 by 0.
    return sum / double(runs.size());
}

double getMedian(std::vector<double> values) {
    std::ranges::sort(values);
    // With an even number of values this is the upper of the middle two: 30 for 10, 20, 30 and 40.
    return values.empty() ? 0 : values[values.size() / 2];
}

// Over all pairs of runs, in percent.
double getSharedMaps(const std::vector<Diary>& runs) {
    std::vector<double> shares;
    for (size_t a = 0; a < runs.size(); ++a) {
        for (size_t b = 0; b < a; ++b) {
            const auto &one = runs[a].earlyMaps, &other = runs[b].earlyMaps;
            const auto shared =
                std::ranges::count_if(one, [&](const std::string& map) { return other.contains(map); });
            // Measured against the smaller set, so that a run with few maps can still reach 100: 3
            // shared maps between sets of 6 and 4 give 75. The 1 prevents a division by zero when
            // a run has no early maps.
            shares.push_back(100.0 * double(shared) /
                             double(std::max<size_t>(std::min(one.size(), other.size()), 1)));
        }
    }
    return getMedian(shares);
}

template <class Count>
int getCount(const std::map<Count, int>& counts, const Count& key) {
    // A constant map has no operator[], and a key that was never entered counts as 0.
    return counts.contains(key) ? counts.at(key) : 0;
}

void printFigures(const std::vector<Diary>& runs, std::ostream& out) {
    std::vector<double> metres;
    for (const Diary& run : runs) metres.push_back(run.metres);
    const double slides = getMean(runs, &Diary::slides), jumps = getMean(runs, &Diary::jumps);
    // The stream keeps the fixed format with one decimal, and the kill figures printed after this
    // rely on it.
    out << std::fixed << std::setprecision(1) << runs.size() << " runs, " << getMedian(metres)
        << " m in the median\n"
        << "enemies in the first 100 m: " << getMean(runs, &Diary::earlyEnemies) << "\n"
        << "slides to jumps: 1 to " << jumps / std::max(slides, 0.01) << "\n"
        << "maps in common in the first 100 m: " << getSharedMaps(runs) << " % in the median\n";
}

// The most kills of the kind that a quest asks of a new player.
int getFirstQuest(EnemyType type) {
    const QuestTemplate& quest = QuestTemplate::Get(EnemyFactory::GetInstance()->GetDescriptor(type).quest);
    // Rounds to whole steps: with a step of 10 and a thresholdMax of 50, 49 / 10 is 4.9, which
    // becomes 5 and gives 50.
    return quest.step * int(std::lround(double(quest.thresholdMax - 1) / quest.step));
}

// Kills add up over runs, so a quest takes as many runs as their mean goes into it.
void printKillQuests(const std::vector<Diary>& runs, std::ostream& out) {
    out << "kills in a run, and the runs that the largest first quest for them takes:\n";
    for (const auto& [type, name] : getNames<EnemyFactory, EnemyType>()) {
        const int key = type, asked = getFirstQuest(EnemyType(type));
        const double kills =
            getMean(runs, [key](const Diary& run) { return getCount(run.killsByType, key); });
        out << "  " << name << " " << kills << ", " << asked;
        if (kills > 0)
            out << " in " << asked / kills << " runs\n";
        else
            out << " never\n";
    }
}

}  // namespace

bool printCensus(const std::vector<Diary>& runs, std::ostream& out) {
    const struct {
        Family family;
        const char* title;
        Names names;
    } families[] = {
        {Family::Enemy, "enemies", getNames<EnemyFactory, EnemyType>()},
        {Family::Boss, "bosses", getNames<BossFactory, BossType>()},
        {Family::Trap, "traps", getAliases<TrapFactory>()},
        {Family::Obstacle, "obstacles and bridges", getAliases<ObstacleFactory>()},
        {Family::Pickable, "pickables", getAliases<PickableFactory>()},
        {Family::Decoration, "decorations", getAliases<DecorationFactory>()},
    };
    printFigures(runs, out);
    printKillQuests(runs, out);
    std::string missed;
    for (const auto& [family, title, names] : families) {
        out << title << " met:";
        for (const auto& [type, name] : names) {
            int count = 0;
            for (const Diary& run : runs) count += getCount(run.met, {family, type});
            out << " " << name << " " << count;
            if (count == 0) missed += " " + name;
        }
        out << "\n";
    }
    out << "not met:" << (missed.empty() ? " none" : missed) << std::endl;
    return missed.empty();
}
