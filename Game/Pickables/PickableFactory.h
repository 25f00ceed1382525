#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Game/Pickables/GenericPool.h"
#include "Game/Pickables/Pickable.h"

namespace game {

struct PickableContextClonner {
    std::unique_ptr<PickableContext> operator()() const { return std::make_unique<PickableContext>(); }
};

// The pool of all pickables, with the facts of each kind.
class PickableFactory : public GenericPool<PickableType, Pickable, std::unique_ptr<PickableContext>,
                                           PickableContextClonner, false, true> {
public:
    static PickableFactory* GetInstance();
    const PickableDescriptor& GetDescriptor(PickableType type) const { return m_descriptors.at(type); }

private:
    PickableFactory();
    std::map<PickableType, PickableDescriptor> m_descriptors;
};

// Registers a class that is made of its descriptor, a context and further arguments. Always true.
template <typename T, typename... Arguments>
bool RegisterPickable(PickableType type, const std::vector<std::string>& names, Arguments... arguments) {
    return PickableFactory::GetInstance()->RegisterClass(
        type,
        [type, arguments...](std::unique_ptr<PickableContext>& context) -> Pickable* {
            auto* pickable =
                new T(PickableFactory::GetInstance()->GetDescriptor(type), std::move(context), arguments...);
            if (pickable->init()) {
                pickable->releaseLater();
                return pickable;
            }
            pickable->release();
            return nullptr;
        },
        names);
}

}  // namespace game
