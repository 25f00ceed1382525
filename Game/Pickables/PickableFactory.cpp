/*
 * Holds the single pool and fills its table of descriptors, from which the registered creators
 * build their objects.
 */
#include "Game/Pickables/PickableFactory.h"

namespace game {

constexpr float Radius = 0.2f;  // Physics units, the same for all.

// Built on first use, so registrations from other files find it ready in whatever order they run.
PickableFactory* PickableFactory::GetInstance() {
    // Never destroyed: its objects are nodes, and the engine ends first.
    static auto* instance = new PickableFactory;
    return instance;
}

// GetDescriptor throws for a type without a row, so a new type needs one here.
PickableFactory::PickableFactory() {
    const struct {
        PickableType type;
        const char* picture;
        int value;  // Crystals.
    } rows[] = {
        {PickableType::CrystalTier1, "stone", 1},   {PickableType::CrystalTier2, "stone", 2},
        {PickableType::CrystalTier3, "stone", 3},   {PickableType::CrystalTier4, "stone", 4},
        {PickableType::MegaCrystal, "stone", 0},    {PickableType::Magnet, "magnet", 0},
        {PickableType::ExtraScore, "score", 0},     {PickableType::Healing, "health", 0},
        {PickableType::Immortality, "immortal", 0},
    };
    for (const auto& row : rows) {
        const std::string name = std::string("colectible_") + row.picture;
        // "magnet" becomes "colectible_magnet.png" and "colectible_magnet_light.png".
        m_descriptors[row.type] = {row.type, name + ".png", name + "_light.png", Radius, row.value};
    }
}

}  // namespace game
