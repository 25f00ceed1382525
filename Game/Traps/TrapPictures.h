#pragma once

#include <string>

#include "Engine/Scene/Sprite.h"

namespace game {

// What the traps share around their pictures.

// A sprite of the frame, as a child. Null when there is no such frame.
engine::Sprite* AddPicture(engine::Node* parent, const std::string& frame, int z = 0);
// The same, corner on corner with a parent of its size: blood on a blade.
engine::Sprite* AddOverlay(engine::Node* parent, const std::string& frame);

// Lets the node's actions go on, or holds them.
void SetMoving(engine::Node* node, bool moving);

// A pressed plate clicks and sinks into the ground.
void SinkPlate(engine::Node* plate);

}  // namespace game
