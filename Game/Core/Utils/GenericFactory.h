#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/StringUtils.h"

namespace game {

// Notes once a kind that data asked for and no class registered.
void LogMissingKind(const std::string& name);

// Registry of the concrete classes of one family (enemies, traps, levels ...). Each class registers itself
// in a static initialiser; placers create objects by id or by the alias that a tile map names.
//
//     class TrapFactory : public GenericFactory<TrapType, Trap, std::unique_ptr<TrapContext>, false, false> {
//     public:
//         static TrapFactory* GetInstance();  // a function-local static, so that registration may come first
//     };
//
// UseAvailability: classes whose test said no at the last Reset are not created by alias.
// NullIfUnknown: an id that no class registered gives null; without it that throws std::bad_function_call.
template <typename Id, typename Product, typename Context, bool UseAvailability, bool NullIfUnknown>
class GenericFactory {
public:
    using Creator = std::function<Product*(Context&)>;
    using Test = std::function<bool()>;

    // A second creator under an id replaces the first. An alias may stand for several classes, and a class
    // may have several. Always true, so that it can initialise a static.
    bool RegisterClass(Id id, Creator creator, const std::vector<std::string>& names = {},
                       Test test = nullptr) {
        for (const std::string& name : names) m_names[name].push_back(id);
        m_classes[id] = std::move(creator);
        if (UseAvailability) m_availability[id] = true;
        if (test) m_tests[id] = std::move(test);
        return true;
    }

    bool IsRegistered(Id id) const { return m_classes.contains(id); }
    // The classes that each alias stands for.
    const std::map<std::string, std::vector<Id>>& GetAliases() const { return m_names; }

    // A new object of the class registered under the id.
    Product* GenericCreate(Id id, Context& context) const {
        auto found = m_classes.find(id);
        if (found == m_classes.end()) {
            if (!NullIfUnknown) throw std::bad_function_call();
            LogMissingKind("id " + std::to_string(int(id)));
            return nullptr;
        }
        return found->second(context);
    }

    // A new object for a list of aliases such as "bridge;ground": first one alias is drawn, then one of its
    // available classes, each with the same chance. Null when there is none.
    Product* GenericCreate(const std::string& names, Context& context) const {
        Id id;
        return DrawId(names, id) ? GenericCreate(id, context) : nullptr;
    }

    // The draw alone. False, with a log line, when there is none.
    bool DrawId(const std::string& names, Id& id) const {
        const std::vector<std::string> parts = StringUtils::Split(names, ";");
        const std::string& name = ArrayUtils::GetRandom(parts);
        const std::vector<Id> ids = GetAvailable(name);
        if (ids.empty()) {
            LogMissingKind(name);
            return false;
        }
        id = ArrayUtils::GetRandom(ids);
        return true;
    }

    // Asks the availability tests again.
    void Reset()
        requires UseAvailability
    {
        for (const auto& [id, test] : m_tests) m_availability[id] = test();
    }

private:
    std::vector<Id> GetAvailable(const std::string& name) const {
        auto found = m_names.find(name);
        if (found == m_names.end()) return {};
        std::vector<Id> ids = found->second;
        if (UseAvailability) std::erase_if(ids, [this](Id id) { return !m_availability.at(id); });
        return ids;
    }

    std::map<Id, Creator> m_classes;
    std::map<Id, Test> m_tests;
    std::map<std::string, std::vector<Id>> m_names;
    std::map<Id, bool> m_availability;
};

}  // namespace game
