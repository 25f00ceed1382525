#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

class Hands;
struct Sight;

// How the player fights one boss; it lasts while he sees him. Each lies in a file of its own in Fights/:
//
//     static const bool registered = Fight::Register<ScorpionFight>("Scorpion");
class Fight {
public:
    virtual ~Fight() = default;

    // At each look. False leaves this one to the player's everyday habits.
    virtual bool look(const Sight& sight, Hands& hands) = 0;

    // Under the name of the boss's class.
    template <class T>
    static bool Register(const std::string& boss) {
        return getKinds().emplace(boss, [] { return std::make_unique<T>(); }).second;
    }
    // Null for a thing that is no boss.
    static std::unique_ptr<Fight> create(const std::string& kind) {
        const auto found = getKinds().find(kind);
        return found == getKinds().end() ? nullptr : found->second();
    }

private:
    static std::map<std::string, std::function<std::unique_ptr<Fight>()>>& getKinds() {
        static std::map<std::string, std::function<std::unique_ptr<Fight>()>> kinds;
        return kinds;
    }
};
