/*
 * Searches for the cheapest way ahead by trying moves look by look. Route::find builds one Search,
 * whose constructor turns what is seen into solids, foes and prizes in the level's coordinates.
 * run then grows the ways by one look at a time: extend moves and charges, conclude offers a way
 * that has ended, and keep merges the rest into a limited next layer. offer makes ways with
 * different ends comparable and holds the cheapest in m_best. Stopping is tried last, against that
 * best, and the steps are read backwards through the parents.
 */
#include "Tools/Player/Route.h"

#include <cstdint>

#include "Game/Pickables/Pickable.h"

namespace {

using Family = Sight::Family;

// Costs; see Aim.
constexpr float Abyss = 20000, Wound = 1000, Graze = 50, Closeness = 3, Jam = 300, Waiting = 90;
constexpr float JumpCost = 3, AirJumpCost = 5, SlideCost = 2, Gift = 15, Healing = 40;
constexpr float Barrier = 25;  // For each tile that he doesn't get further.

// Together these bound how far ahead dangers are asked for: a way of 55 looks that then tries to
// stand for 22 needs look 77 of the foresight.
constexpr int MostLooks = 56, StandingLooks = 22, FightingLooks = 12;
constexpr float PortalLooks = 20;  // What he hopes that one will save him.
constexpr size_t MostWays = 160;
constexpr float TilesPerLook = 0.74f, SwordReach = 2.8f, GiantHeight = 4.8f;

class Search {
public:
    Search(const Sight& sight, const Foresight& foresight, const Aim& aim);
    Route run(const Stride& start, bool mayStop);

private:
    // What he gets by touching it: a pickable, or a flier whom his sword reaches.
    struct Prize {
        Shape shape;
        float worth, speedX = 0;
    };
    struct Way {
        Stride stride;
        float cost = 0;
        // Bit i stands for m_prizes[i], which is why the constructor keeps at most 64 of them.
        uint64_t prizes = 0;
        // The index in m_ways of the way that this one extends; -1 marks the start, where run
        // stops reading back.
        int from = -1, look = 0;
        Move move = Move::None;

        // Among those of one look; the lower the better.
        float getRank() const { return cost - 2 * stride.x; }
    };

    void extend(int from, Move move);
    // True when the way ends here.
    bool conclude(const Way& way);
    void offer(const Way& way, float cost);
    void keep(const Way& way);
    void tryStopping(int from);
    float getRisk(const Stride& stride, int look, bool blocks) const;
    float getRiskOfStanding(const Way& way) const;
    float getWorth(Way& way) const;

    const Sight& m_sight;
    const Foresight& m_foresight;
    const Aim& m_aim;
    std::vector<Box> m_solids, m_foes;
    std::vector<Prize> m_prizes;
    float m_horizon;
    float m_depth;  // Below all ground that he knows: there he gives himself up.

    std::vector<Way> m_ways, m_next;
    std::vector<uint32_t> m_keys;  // Of m_next.
    // A copy, since a way that has ended is not put into m_ways; its parent is there.
    std::optional<Way> m_best;
};

Search::Search(const Sight& sight, const Foresight& foresight, const Aim& aim)
    : m_sight(sight),
      m_foresight(foresight),
      m_aim(aim),
      m_horizon(std::clamp(sight.screen.right - 1, sight.place + 10, sight.place + 30)),
      m_depth(sight.altitude - 2) {
    for (const Box& solid : sight.solids) {
        if (solid.right < sight.place - 2) continue;
        m_solids.push_back(solid);
        m_depth = std::min(m_depth, solid.top);
    }
    // If he is at altitude 0 and the lowest top lies at -5, he is lost below -7; without any solid
    // it would be -4.
    m_depth -= 2;
    for (const Sight::Thing& thing : sight.things) {
        if (thing.x < -1) continue;
        const float x = sight.place + thing.x, y = sight.altitude + thing.y;
        if (thing.family == Family::Pickable) {
            const auto type = game::PickableType(thing.type);
            // With aim.crystal at 1 a type from MegaCrystal on is worth 15, with 3 it is worth 24.
            const float worth = type == game::PickableType::Healing      ? Healing
                                : type < game::PickableType::MegaCrystal ? aim.crystal
                                                                         : std::max(Gift, 8 * aim.crystal);
            m_prizes.push_back({{Box::around(x, y, 0, 0), 0.5f}, worth});
        } else if (thing.family == Family::Enemy && thing.isAlive && thing.flies && sight.isFacing() &&
                   thing.x < 6 && thing.y < 5) {
            // A flier who has come down keeps him from running on like any other.
            m_foes.push_back({x - 3, sight.altitude, x + 3, sight.altitude + 2});
        } else if (thing.kind == "MeleeWasp" && thing.isAlive) {
            // It comes down by itself; a leap would only carry him past it.
            continue;
        } else if (thing.family == Family::Enemy && thing.isAlive && thing.flies) {
            // The prize is a small spot one tile before the flier's near edge, at half its height,
            // where a blow would reach it.
            const Box side = Box::around(x - thing.width / 2 - 1, y + thing.height / 2, 0, 0);
            m_prizes.push_back({{side, 0.3f}, aim.spare / 2, thing.speedX});
        } else if (thing.isAlive && !thing.flies && thing.x > 0) {
            m_foes.push_back({x - thing.width / 2, y, x + thing.width / 2, y + thing.height});
        }
    }
    // Sorted by distance, so that the cut to 64 drops the farthest.
    std::ranges::sort(m_prizes, {}, [](const Prize& prize) { return prize.shape.box.left; });
    if (m_prizes.size() > 64) m_prizes.resize(64);
}

Route Search::run(const Stride& start, bool mayStop) {
    m_ways.push_back({start});
    // Each pass takes one layer, the ways of equal look, and appends the next. It ends when a
    // layer adds nothing, at the latest after MostLooks, when conclude ends whatever is left.
    for (size_t first = 0; first < m_ways.size();) {
        m_next.clear();
        m_keys.clear();
        for (const size_t end = m_ways.size(); first < end; ++first)
            for (const Move move : {Move::None, Move::Jump, Move::Slide})
                if (m_ways[first].stride.allows(move, m_solids)) extend(int(first), move);
        if (m_next.size() > MostWays) {
            // Puts the 160 best ranks in front without sorting them. This breaks the pairing of
            // m_next with m_keys, so it has to wait until the layer is complete.
            std::ranges::nth_element(m_next, m_next.begin() + MostWays, {}, &Way::getRank);
            m_next.erase(m_next.begin() + MostWays, m_next.end());
        }
        m_ways.insert(m_ways.end(), m_next.begin(), m_next.end());
    }
    // tryStopping measures itself against m_best, so it comes after the search.
    for (size_t i = 0; mayStop && i < m_ways.size(); ++i) tryStopping(int(i));

    Route route;
    for (const Way* way = &*m_best; way->from >= 0; way = &m_ways[size_t(way->from)])
        route.steps.push_back({way->move, way->stride});
    std::ranges::reverse(route.steps);
    return route;
}

void Search::extend(int from, Move move) {
    Way way = m_ways[size_t(from)];
    way.from = from;
    way.move = move;
    ++way.look;
    if (move == Move::Jump) way.cost += way.stride.isOnGround ? JumpCost : AirJumpCost;
    if (move == Move::Slide) way.cost += SlideCost;
    way.stride.isJammed = false;
    way.stride.advance(move, m_solids);
    // What is far off may still turn out otherwise; so of two wounds he takes the later.
    const float doubt = 1 - 0.005f * float(way.look);
    way.cost += m_aim.look + doubt * getRisk(way.stride, way.look, false) - getWorth(way);
    if (!conclude(way)) keep(way);
}

bool Search::conclude(const Way& way) {
    const Stride& stride = way.stride;
    const Box body = stride.getBody();
    // On his feet he meets a foe whose middle is ahead, whose left edge is nearer than 3.55 tiles
    // and whose bottom is within 2.5 of his own height.
    const auto isMet = [&](const Box& foe) {
        return stride.isOnGround && std::abs(foe.bottom - stride.y) < 2.5f && foe.getX() > stride.x &&
               foe.left - stride.x < SwordReach + 0.75f;
    };
    if (stride.y < m_depth) {
        offer(way, Abyss);
    } else if (std::ranges::any_of(m_sight.portals,
                                   [&](const Box& portal) { return portal.overlaps(body); })) {
        // He gives up what lies beyond it; so he jumps a portal when the crystals do.
        float loss = 0;
        // Charges the prizes ahead that he hasn't taken; offer charges the others, so each counts
        // once.
        for (size_t i = 0; i < m_prizes.size(); ++i)
            if (m_prizes[i].shape.box.left >= stride.x && !(way.prizes >> i & 1)) loss += m_prizes[i].worth;
        offer(way, loss - PortalLooks * m_aim.look);
    } else if (std::ranges::any_of(m_foes, isMet)) {
        offer(way, m_aim.fight + getRiskOfStanding(way));
    } else if (stride.x >= m_horizon) {
        // He doesn't know what comes, and likes to meet it on his feet.
        const auto isBelow = [&](const Box& solid) {
            // The left edge isn't asked for, so ground that begins farther on counts too.
            return solid.top <= stride.y && solid.right > stride.x;
        };
        const bool isSafe = stride.isOnGround || std::ranges::any_of(m_solids, isBelow);
        offer(way, isSafe ? 0 : stride.hasJumpedTwice ? 40 : 10);
    } else if (way.look >= MostLooks) {
        // Comes on top of the time that offer charges: 10 tiles short of the horizon cost 250
        // more.
        offer(way, Barrier * (m_horizon - stride.x));
    } else {
        return false;
    }
    return true;
}

// Ways end at different places: each pays for what it has left behind and for the distance that remains.
void Search::offer(const Way& way, float cost) {
    // The rest is priced as if he ran on freely: 7.4 tiles are 10 looks.
    cost += way.cost + m_aim.look * (m_horizon - way.stride.x) / TilesPerLook;
    // extend has already taken off the worth of a prize that he touched, and this adds it back. So
    // in the end a collected prize comes to nothing, one left behind costs its worth, and one
    // still ahead is free.
    for (size_t i = 0; i < m_prizes.size(); ++i)
        if (m_prizes[i].shape.box.left < way.stride.x || (way.prizes >> i & 1)) cost += m_prizes[i].worth;
    for (const Box& foe : m_foes)
        if (foe.getX() < way.stride.x) cost += m_aim.spare;
    if (m_best && m_best->cost <= cost) return;
    m_best = way;
    m_best->cost = cost;
}

// Ways of one look that fall into the same cell of place, height, rise and state count as the
// same, and the one with the better rank stays. Without this the layer could triple with each
// look.
void Search::keep(const Way& way) {
    const Stride& stride = way.stride;
    // Rounding down before masking keeps the cells equally wide on both sides of 0. In x a cell is
    // 0.71 tiles, and 64 of them repeat after about 46, more than the farthest horizon of 30
    // ahead.
    const auto cell = [](float value, int bits) {
        return uint32_t(int(std::floor(value))) & ((1u << bits) - 1);
    };
    const uint32_t key =
        cell(stride.x * 1.4f, 6) | cell(stride.y * 1.5f + 0.3f, 8) << 6 | cell(stride.rise / 9, 5) << 14 |
        uint32_t((stride.slideFrames + 21) / 22) << 19 | uint32_t(stride.climbFrames > 0) << 21 |
        uint32_t(stride.hasJumpedTwice && !stride.isOnGround) << 22 | uint32_t(stride.isOnGround) << 23;
    const size_t index = size_t(std::ranges::find(m_keys, key) - m_keys.begin());
    if (index == m_keys.size()) {
        m_keys.push_back(key);
        m_next.push_back(way);
    } else if (way.getRank() < m_next[index].getRank()) {
        m_next[index] = way;
    }
}

// He runs up as far as is safe; but once he stands, he stays.
void Search::tryStopping(int from) {
    Way way = m_ways[size_t(from)];
    if (!way.stride.allows(Move::Stop, m_solids)) return;
    const bool stands = m_sight.hero == "runningidle" || m_sight.hero == "block";
    // While he runs, stopping at once costs 90 and after 10 looks 85, which draws him forward;
    // when he stands it is 90 against 100, which keeps him there.
    float cost = Waiting + (stands ? 1.0f : -0.5f) * float(way.look);
    Stride stride = way.stride;
    for (int look = 1; look <= StandingLooks; ++look) {
        stride.advance(Move::Stop, m_solids);
        cost += getRisk(stride, way.look + look, true);
        // A place where he would lose the ground is no place to stop, and a cost already above the
        // best needs no further looks.
        if (!stride.isOnGround || cost > m_best->cost) return;
    }
    // way keeps the stride from which he stops; the looks of standing were tried on a copy.
    way.from = from;
    way.move = Move::Stop;
    offer(way, cost);
}

float Search::getRisk(const Stride& stride, int look, bool blocks) const {
    const Box body = stride.getBody();
    float gap = 1;
    for (const Foresight::Danger& danger : m_foresight.getDangers(look)) {
        const Box& box = danger.shape.box;
        // Boxes more than 3 tiles off to either side can't bring the gap below 1, so they are
        // passed over cheaply.
        if (box.left > body.right + 3 || box.right < body.left - 3 || (blocks && danger.canBeBlocked))
            continue;
        gap = std::min(gap, danger.shape.getGap(body));
    }
    // A giant swats whoever leaps up before his face.
    for (const Box& foe : m_foes) {
        // For a giant with its middle at x = 10 and its feet at 0 this reaches from 6 to 9.6 and
        // from 2.8 to 9.2 in height. A gap of 0.2 makes it cost 130.
        const Box swat{foe.getX() - 4, foe.bottom + 2.8f, foe.getX() - 0.4f, foe.bottom + 9.2f};
        const bool leaps = !stride.isOnGround && stride.rise > -14;
        if (leaps && foe.top - foe.bottom > GiantHeight && swat.overlaps(body)) gap = std::min(gap, 0.2f);
    }
    // Touching costs 1000, a gap of 0.1 costs 170, one of 0.5 costs 3, and from 1 on it is free.
    const float risk = gap <= 0 ? Wound : gap < 0.4f ? Graze + 400 * (0.4f - gap) : gap < 1 ? Closeness : 0;
    return risk + (stride.isJammed ? Jam : 0);
}

// Before an enemy, who also ends a slide.
float Search::getRiskOfStanding(const Way& way) const {
    Stride stride = way.stride;
    stride.slideFrames = 0;
    float risk = way.stride.hasRoomToStand(m_solids) ? 0 : Jam;
    for (int look = 0; look < FightingLooks; ++look)
        risk = std::max(risk, getRisk(stride, way.look + look, true));
    return risk;
}

// Of the prizes that he touches now.
float Search::getWorth(Way& way) const {
    const Box body = way.stride.getBody();
    float worth = 0;
    for (size_t i = 0; i < m_prizes.size(); ++i) {
        const Prize& prize = m_prizes[i];
        const float drift = prize.speedX * float(way.look) * LookStep;
        if (std::abs(prize.shape.box.left + drift - way.stride.x) > 2 || (way.prizes >> i & 1)) continue;
        // Moving his body back by the drift gives the same gap as moving the prize forward.
        if (prize.shape.getGap(body.moved(-drift, 0)) > 0) continue;
        // Marked at once, so that touching it again at the next look earns nothing.
        way.prizes |= uint64_t(1) << i;
        worth += prize.worth;
    }
    return worth;
}

}  // namespace

Route Route::find(const Stride& start, const Sight& sight, const Foresight& foresight, const Aim& aim,
                  bool mayStop) {
    // A Search starts with empty layers and no best way, so it serves for one run.
    return Search(sight, foresight, aim).run(start, mayStop);
}
