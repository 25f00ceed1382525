#include "Game/Traps/TrapContact.h"

#include "Game/Characters/CharacterBase.h"
#include "Game/Core/World/BodyDesc.h"

namespace game {

std::unique_ptr<PhxEntity> CreateTrapSensor(IContactListener* listener, float halfWidth, float halfHeight,
                                            int mask) {
    auto body = std::make_unique<PhxCharacterTrigger>();
    body->AddRect(halfWidth, halfHeight, {0, 0}, 0);
    body->CurrentFixture().isSensor = true;
    body->SetFilter(CollisionCategory::Trigger, mask);
    auto entity = std::make_unique<PhxEntity>(PhxEntityType::Trigger, listener);
    entity->SetBody(std::move(body));
    return entity;
}

bool IsTouched(const PhxEntity* entity, b2Contact* contact) {
    const b2Body* body = entity ? entity->GetBody() : nullptr;
    return body && (contact->GetFixtureA()->GetBody() == body || contact->GetFixtureB()->GetBody() == body);
}

CharacterBase* GetCharacter(const b2Fixture* fixture) {
    const PhxFixtureData* data = PhxFixtureData::Get(fixture);
    return data && data->entity ? dynamic_cast<CharacterBase*>(data->entity->GetListener()) : nullptr;
}

}  // namespace game
