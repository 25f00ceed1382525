/*
 * Makes a node of the visible size with a centred anchor that is ignored when the node is placed.
 */
#include "Engine/Scene/Scene.h"

#include "Engine/App/Director.h"

namespace engine {

Scene* Scene::create() {
    return make<Scene>();
}

bool Scene::init() {
    if (!Node::init()) return false;
    setIgnoreAnchorForPosition(true);
    setAnchorPoint({0.5f, 0.5f});
    setContentSize(Director::getInstance().getVisibleSize());
    return true;
}

}  // namespace engine
