#pragma once

#include <map>
#include <string>
#include <vector>

#include "Game/Core/Utils/GameTypes.h"

namespace game {

// The game without Java and without a window, set up by the options that the tools have in common.
// Options that make no sense throw std::invalid_argument.
class Session {
public:
    // The lines for a tool's own help.
    static const char* const Help;

    // Takes pairs of name and value. Names that Help doesn't list must be in the tool's own help.
    Session(const std::vector<std::string>& arguments, const std::string& toolHelp);
    ~Session();

    bool Has(const std::string& option) const { return m_options.contains(option); }
    std::string Get(const std::string& option, const std::string& otherwise = "") const;
    int GetNumber(const std::string& option, int otherwise) const;
    static int ToNumber(const std::string& word);

    // In pixels.
    void Open(int width, int height);

    // Whether the options name a run: an environment, a level, a map or a boss.
    bool NamesRun() const;
    // From the title or the end of an earlier run into the one that the options name.
    void StartRun();

private:
    std::string LayOutTrialLevel() const;
    void EquipHero() const;
    void StartBossFight() const;
    EnvironmentIndex GetEnvironment() const;

    std::map<std::string, std::string> m_options;
    std::string m_scratch;  // Goes with the session.
    bool m_hasRun = false;
};

}  // namespace game
