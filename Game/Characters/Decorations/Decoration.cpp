/*
 * Creates background figures from level markers through a factory keyed by kind, and gives them to
 * the level together with the marker's tile map. The same factory serves to load the figures
 * beforehand.
 */
#include "Game/Characters/Decorations/Decoration.h"

#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Terrain/GroundObjectProperty.h"

namespace game {

// Empties the caller's pointer, so the properties must be read from the member.
Decoration::Decoration(std::unique_ptr<DecorationContext>& context) : m_context(std::move(context)) {
    m_properties.Parse(m_context->props);
}

DecorationFactory* DecorationFactory::GetInstance() {
    static DecorationFactory factory;
    return &factory;
}

void DecorationPlacer::CreateDecoration(const GroundObjectPtr& marker) {
    if (!GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::Decorations)) return;
    auto context = std::make_unique<DecorationContext>();
    context->props = marker->Get(GroundObjectProperty::Props);
    Decoration* decoration =
        DecorationFactory::GetInstance()->GenericCreate(marker->Get(GroundObjectProperty::Kind), context);
    // Null when no decoration could be made for the kind; the marker is then skipped.
    if (!decoration) return;
    decoration->SetFlipX(RandomNumbers::Integer(0, 101) < 51);
    decoration->setPosition(marker->position);
    m_level->AddTileObject(marker->tileMap, decoration, -1);
}

// The decorations made here are meant to fail: with cacheOnly set, Worker::init loads its figure
// and then returns false.
void DecorationPlacer::Cache() {
    for (DecorationType type : {DecorationType::Worker, DecorationType::HungWorker}) {
        auto context = std::make_unique<DecorationContext>();
        context->cacheOnly = true;
        DecorationFactory::GetInstance()->GenericCreate(type, context);
    }
}

}  // namespace game
