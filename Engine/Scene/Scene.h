#pragma once

#include "Engine/Scene/Node.h"

namespace engine {

// The root of what is shown. As large as the visible screen, anchor in the middle but not used for placing.
class Scene : public Node {
public:
    static Scene* create();
    bool init() override;
};

}  // namespace engine
