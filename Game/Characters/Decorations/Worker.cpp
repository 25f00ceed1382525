/*
 * Goblin workers for the background, who loop a working animation with a tool in hand. The kinds
 * register themselves with the decoration factory when the program starts, under the names that
 * markers use. The factory then calls init, which fetches the figure, picks animation and tool,
 * adds glowing eyes and tints the rest in the level's colour. From then on the figure only needs
 * its update.
 */
#include "Game/Characters/Decorations/Worker.h"

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"

namespace game {

namespace {

constexpr const char* ToolPart = "enemy_goblin_spear";
constexpr const char* Jemmy = "Worker/enemy_goblin_jemmy.png";
constexpr const char* Hammer = "Worker/enemy_goblin_hammer.png";

// Creation and init are one step for the factory's callers: if init fails, the object is released
// at once and they get null. A finished one is passed on through releaseLater, so whoever wants it
// must take hold of it.
template <class Kind>
bool RegisterKind(DecorationType type, const std::vector<std::string>& names) {
    return DecorationFactory::GetInstance()->RegisterClass(
        type,
        [](std::unique_ptr<DecorationContext>& context) -> Decoration* {
            auto* decoration = new Kind(context);
            if (!decoration->init()) {
                decoration->release();
                return nullptr;
            }
            decoration->releaseLater();
            return decoration;
        },
        names);
}

bool Toss() {
    return RandomNumbers::Integer(0, 101) > 50;
}

// White, which leaves the picture's colours as they are, when there is no level or it names no
// colour for decorations.
engine::Color3B GetLevelColor() {
    const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    if (!level) return engine::Color3B::White;
    auto found = level->GetLevelColors().find(LevelSpecificObject::Decoration);
    return found == level->GetLevelColors().end() ? engine::Color3B::White : found->second;
}

}  // namespace

bool Worker::Register() {
    return RegisterKind<Worker>(DecorationType::Worker, {"worker", "goblinworker"});
}

bool HungWorker::Register() {
    return RegisterKind<HungWorker>(DecorationType::HungWorker, {"hungworker", "hunggoblinworker"});
}

// Runs during static initialisation. That works in whatever order the files are initialised,
// because GetInstance builds the factory on first use.
static const bool registered = Worker::Register() && HungWorker::Register();

std::shared_ptr<FTCSettings> Worker::CreateSettings() {
    return std::make_shared<FTCSettings>("Worker");
}

std::shared_ptr<OverlaySettings> Worker::CreateOverlay() {
    auto settings = std::make_shared<OverlaySettings>();
    settings->animation = "goblin_ragdoll";
    OverlayInfo eyes;
    eyes.part = "enemy_goblin_head";
    eyes.followDepth = true;
    eyes.frameName = "Worker/enemy_goblin_head_eyes.png";
    eyes.scaleToPart = true;
    settings->AddOverlay(eyes);
    return settings;
}

// The figure is fetched before cacheOnly is looked at, since loading it is the whole purpose of
// such a call. False therefore covers both a cache request and a missing figure.
bool Worker::init() {
    if (!Decoration::init()) return false;
    m_character = FTCCharacterCache::CharacterFromCache("goblin_worker", "goblin", FTCCharacterCache::Binary,
                                                        CreateSettings());
    if (m_context->cacheOnly || !m_character) return false;
    m_color = GetLevelColor();
    m_mainNode = m_character;
    CustomizeOutfit();
    m_character->SetupOverlay(*CreateOverlay());
    // The parts only: the eyes shine.
    for (const auto& [name, part] : m_character->GetParts()) part->setColor(m_color);
    m_character->setScale(0.9f);
    addChild(m_character, 2);
    return true;
}

void Worker::Work(const std::string& animation, const std::string& tool) {
    // The random start keeps workers with the same animation from moving in step.
    m_character->PlayAnimation(animation, FTCPlayFlags::Loop | FTCPlayFlags::RandomStart, 0);
    m_character->ChangeFragmentByName(ToolPart, tool);
}

// About half of them use the jemmy for jemming; the others hammer, and about half of those do it
// with the jemmy. Roughly one in four thus gets the hammer.
void Worker::CustomizeOutfit() {
    if (Toss())
        Work("goblin_jemming", Jemmy);
    else
        Work("goblin_hammering", Toss() ? Jemmy : Hammer);
}

void HungWorker::CustomizeOutfit() {
    Work("goblin_jemming_up", Jemmy);
}

void Worker::UpdateObject(float dt) {
    // No null check: an object without a figure has failed in init and was released by
    // RegisterKind.
    m_character->Update(dt);
}

}  // namespace game
