#pragma once

#include "Game/Pickables/Pickable.h"

namespace game {

class FTCCharacter;

// The currency of the game, in four tiers worth 1 to 4. The magnet pulls crystals and nothing else.
class Crystal : public Pickable {
public:
    Crystal(const PickableDescriptor& descriptor, std::unique_ptr<PickableContext> context,
            const char* animation);
    ~Crystal() override;

    bool init() override;
    void UpdateObject(float dt) override;
    std::string GetObjectType() const override { return "Pickable::Crystal"; }
    void Restart(std::unique_ptr<PickableContext> context) override;
    void Finalize() override;
    void OnCollect() override;

    // The alias of the tier to place: better ones come farther on and with the player's upgrade. A row of
    // crystals keeps the tier of its first.
    static std::string GetCrystalType(bool newRoll);

private:
    void Play();

    const char* m_animation;
    engine::RefPtr<FTCCharacter> m_figure;
    int m_crystals = 0;
    static int m_currentIndex;  // Of the last roll; -1 before the first.
};

}  // namespace game
