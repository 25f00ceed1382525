/*
 * Rolls the tier of the crystals to place and runs the animated crystals themselves. Each tier
 * registers a small class under its own alias during static initialization; GetCrystalType returns
 * such an alias, which the pool turns into an object. A crystal takes its figure from the
 * character cache in init, counts towards the level's total in Restart and pays out in OnCollect.
 * The last roll is static, so crystals share it until a new one is asked for.
 */
#include "Game/Pickables/Crystal.h"

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Data/Inventory.h"
#include "Game/Pickables/PickableFactory.h"

namespace game {

namespace {

constexpr int TierCount = 4;

// Chances in percent of the tiers 2 to 4 up to a distance in metres; tier 1 gets the rest. Each grows with
// the upgrade.
constexpr struct {
    // Inclusive upper end. The rows must rise, and the last must lie beyond every distance, for
    // the search has no other stop.
    float distance;
    int chances[TierCount - 1];
} Tiers[] = {
    {50, {0, 0, 0}},
    {170, {30, 0, 0}},
    {300, {20, 15, 0}},
    {1e9f, {20, 15, 10}},
};
// Beyond 300 m, five upgrades make 20, 15 and 10 into 30, 25 and 20, which leaves 25 for tier 1.
constexpr int ChancePerUpgrade = 2;

}  // namespace

// The tiers differ in their look and, by their descriptor, in their worth.
struct CrystalTier1 : Crystal {
    using Crystal::Crystal;
    static bool Register() {
        return RegisterPickable<CrystalTier1>(PickableType::CrystalTier1, {"crystal1"}, "ignis_1b");
    }
};
struct CrystalTier2 : Crystal {
    using Crystal::Crystal;
    static bool Register() {
        return RegisterPickable<CrystalTier2>(PickableType::CrystalTier2, {"crystal2"}, "ignis_2b");
    }
};
struct CrystalTier3 : Crystal {
    using Crystal::Crystal;
    static bool Register() {
        return RegisterPickable<CrystalTier3>(PickableType::CrystalTier3, {"crystal3"}, "ignis_3b");
    }
};
struct CrystalTier4 : Crystal {
    using Crystal::Crystal;
    static bool Register() {
        return RegisterPickable<CrystalTier4>(PickableType::CrystalTier4, {"crystal4"}, "ignis_4b");
    }
};
static const bool registered = CrystalTier1::Register() && CrystalTier2::Register() &&
                               CrystalTier3::Register() && CrystalTier4::Register();

int Crystal::m_currentIndex = -1;

Crystal::Crystal(const PickableDescriptor& descriptor, std::unique_ptr<PickableContext> context,
                 const char* animation)
    : Pickable(descriptor, std::move(context)), m_animation(animation) {}

Crystal::~Crystal() = default;

bool Crystal::init() {
    // Also when only the cache is to be filled.
    FTCCharacter* figure =
        FTCCharacterCache::CharacterFromCache("ignis", "ignis", FTCCharacterCache::Binary, nullptr);
    // False makes the registered creator release the object and return null, the normal end of a
    // cacheOnly call.
    if (m_context->cacheOnly || !figure || !Pickable::init()) return false;
    m_figure = figure;
    m_mainNode = figure;
    m_crystals = m_value;
    Play();
    return true;
}

void Crystal::Play() {
    m_figure->PlayAnimation(m_animation, FTCPlayFlags::Loop | FTCPlayFlags::RandomStart, 0);
}

void Crystal::Restart(std::unique_ptr<PickableContext> context) {
    Pickable::Restart(std::move(context));
    Play();
    // Counted at each hand-out, so crystals waiting in the pool add nothing to the total.
    GameData::GetInstance()->AddLevelCrystals(m_crystals);
}

void Crystal::UpdateObject(float dt) {
    Pickable::UpdateObject(dt);
    m_figure->Update(dt);
}

void Crystal::OnCollect() {
    GameData::GetInstance()->CollectCrystals(m_crystals, false, false, true);
    m_figure->FadeTo(0.1f, 0);
    m_figure->StopAnimation();
}

// UpdateObject uses m_figure unchecked, so the reference may go only once no level holds the
// crystal.
void Crystal::Finalize() {
    Pickable::Finalize();
    // One that is still in a level goes on living there.
    if (!getParent()) m_figure = nullptr, m_mainNode = nullptr;
}

std::string Crystal::GetCrystalType(bool newRoll) {
    if (m_currentIndex < 0 || newRoll) {
        const int upgrade = Inventory::GetInstance()->GetProductCount(EProducts::CrystalsUpgrade);
        const float distance = GameData::GetInstance()->GetTotalDistance();
        const auto* row = Tiers;
        while (distance > row->distance) ++row;
        int weights[TierCount] = {100, 0, 0, 0};
        for (int i = 1; i < TierCount; ++i) {
            // A zero stays zero: upgrades never bring a tier nearer than its row allows.
            if (row->chances[i - 1] == 0) continue;
            weights[i] = row->chances[i - 1] + ChancePerUpgrade * upgrade;
            weights[0] -= weights[i];
        }
        const int drawn = RandomNumbers::Integer(0, 100);
        m_currentIndex = 0;
        // At 200 m with three upgrades the weights are 53, 26, 21 and 0. A draw of 60 passes 53
        // but not 79 and gives "crystal2"; 90 passes both and gives "crystal3".
        for (int sum = weights[0]; drawn > sum && m_currentIndex < TierCount - 1;
             sum += weights[m_currentIndex]) {
            ++m_currentIndex;
        }
    }
    return "crystal" + std::to_string(m_currentIndex + 1);
}

}  // namespace game
