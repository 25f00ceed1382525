/*
 * Ties a trap type and its aliases to a creator that builds the object from its descriptor and a
 * context. Callers get an initialised trap or null.
 */
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Game/Core/Utils/GenericFactory.h"
#include "Game/Traps/Trap.h"

namespace game {

// Every kind of trap with its facts.
class TrapFactory : public GenericFactory<TrapType, Trap, std::unique_ptr<TrapContext>, false, false> {
public:
    static TrapFactory* GetInstance();
    const TrapDescriptor& GetDescriptor(TrapType type) const { return m_descriptors.at(type); }

private:
    TrapFactory();
    std::map<TrapType, TrapDescriptor> m_descriptors;
};

// Makes a kind known under its aliases. Always true.
template <typename T>
bool RegisterTrap(TrapType type, const std::vector<std::string>& names) {
    return TrapFactory::GetInstance()->RegisterClass(
        type,
        [type](std::unique_ptr<TrapContext>& context) -> Trap* {
            // A type without a descriptor makes at() throw.
            auto* trap = new T(TrapFactory::GetInstance()->GetDescriptor(type), context);
            if (trap->init()) {
                // Success leaves the release for later, so the caller must attach the trap in
                // time; a failed init releases it at once.
                trap->releaseLater();
                return trap;
            }
            trap->release();
            return nullptr;
        },
        names);
}

}  // namespace game
