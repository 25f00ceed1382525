#pragma once

#include "Game/Core/World/BodyDesc.h"

namespace game {

// The body of a ragdoll's bone: one box, in physics units. Heavy air and rough ground let it come to rest.
class PhxBone : public BodyDesc {
public:
    PhxBone(const b2Vec2& halfSize, float density, int category, int mask, const b2Vec2& centre);
};

}  // namespace game
