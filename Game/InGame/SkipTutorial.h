#pragma once

namespace game {

// Asks whether to skip the tutorial that runs. Yes ends it for good: a run in the city follows, or the title
// menu when the tutorial was started from the options.
void AskToSkipTutorial();

}  // namespace game
