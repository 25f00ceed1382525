/*
 * Gathers objects whose release was put off and gives up one reference for each entry when
 * drained.
 */
#include "Engine/Base/Counted.h"

#include <vector>

namespace engine {

static std::vector<Counted*>& getWaiting() {
    static auto* waiting = new std::vector<Counted*>();  // Outlives all static destructors.
    return *waiting;
}

void Counted::releaseLater() {
    getWaiting().push_back(this);
}

bool drainDeferredReleases() {
    std::vector<Counted*> objects;
    // Emptied before the loop, so a destructor may call releaseLater() meanwhile.
    objects.swap(getWaiting());
    for (Counted* object : objects) object->release();
    return !objects.empty();
}

}  // namespace engine
