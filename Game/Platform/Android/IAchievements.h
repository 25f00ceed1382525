#pragma once

#include <vector>

namespace game {

struct Achievement;

// The platform's achievements service.
class IAchievements {
public:
    virtual ~IAchievements() = default;

    // Sends the progress of one record. The flag tells that a save caused it.
    virtual void ReportAchievement(const Achievement* achievement, bool fromSave) = 0;
    virtual void DownloadAchievements() = 0;
    virtual void ResetAchievements() = 0;
    virtual void ShowAchievements() = 0;

    // Everything reported since the last call. The caller empties the list.
    virtual void ReportLateAchievements(std::vector<const Achievement*>& achievements) = 0;
};

}  // namespace game
