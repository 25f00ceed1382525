#pragma once

#include <memory>
#include <string>

#include "Game/Characters/PropertyContainer.h"
#include "Game/Core/Run/GroundObject.h"
#include "Game/Core/Utils/GenericFactory.h"
#include "Game/Core/World/GameObject.h"

namespace game {

class LevelBase;

enum class DecorationType { Worker, HungWorker };

struct DecorationContext {
    bool cacheOnly = false;  // Only to load the figure; the decoration is not kept.
    std::string props;       // Of the marker.
};

// An animated figure in the background. It touches nobody.
class Decoration : public GameObject {
public:
    explicit Decoration(std::unique_ptr<DecorationContext>& context);

protected:
    PropertyContainer<std::string, std::string> m_properties;
    std::unique_ptr<DecorationContext> m_context;
};

class DecorationFactory
    : public GenericFactory<DecorationType, Decoration, std::unique_ptr<DecorationContext>, false, false> {
public:
    static DecorationFactory* GetInstance();
};

// Places decorations on the ground of one level.
class DecorationPlacer {
public:
    explicit DecorationPlacer(LevelBase* level) : m_level(level) {}

    // Nothing when the graphics are too slow for decorations.
    void CreateDecoration(const GroundObjectPtr& marker);
    // Loads the figures of all kinds.
    static void Cache();

private:
    LevelBase* m_level;
};

}  // namespace game
