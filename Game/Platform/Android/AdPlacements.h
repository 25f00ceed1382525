#pragma once

namespace game {

// Where an advertisement is shown. The platform gets and returns these numbers.
enum class AdPlacements {
    None,
    Announcement,          // the main menu, first time after launch
    MenuInterstitial,      // and later
    LevelEndInterstitial,  // the end menu, after the quests
    MoreGames,
    ReviveVideo,    // rewarded: revives the hero
    CrystalsVideo,  // rewarded: free crystals
};

// What the provider is told. Only this one is ever sent.
enum class AdMessage { MainMenuShown };

}  // namespace game
