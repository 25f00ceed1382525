/*
 * Runs the end of a level as a chain that UpdateObject starts and animation events finish. Each
 * frame sets the gate, stops the hero once he is near enough, and lets StartTouch play his touch
 * when he stands still. The touch's frame event reads the gate and plays the teleport or the
 * lightning, whose own frame event leads to TakeHeroAway or StrikeHeroDead. The flags m_reached,
 * m_touchStarted, m_touched and m_struck mark how far this has got, and m_struck lets only one of
 * the two ends happen.
 */
#include "Game/Obstacles/EndTotem.h"

#include <cmath>

#include "Engine/Scene/Sprite.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Characters/Hero/HeroStand.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/ParticleSystemSprite.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Terrain/TileMap.h"

namespace game {

namespace {

constexpr int PartZ = 2, GlowZ = -1, EffectZ = 2;
constexpr float RetreatDistance = 400, StopDistance = 64;  // Points from the hero.
constexpr int TouchFrame = 30, TeleportFrame = 4, LightningFrame = 2;

Character* GetHero() {
    return GameController::m_instance.GetCharacter();
}

}  // namespace

bool EndTotem::Register() {
    return RegisterObstacle<EndTotem>(ObstacleType::EndTotem, {"endtotem"}, nullptr);
}

static const bool registered = EndTotem::Register();

EndTotem::EndTotem(std::unique_ptr<ObstacleContext>& context) : Obstacle(context) {
    // Paired with RemoveListener in the destructor, as the manager must not call a totem that is
    // gone.
    PauseManager::m_instance.AddListener(this, false);
}

EndTotem::~EndTotem() {
    PauseManager::m_instance.RemoveListener(this);
    // The effect is a child of the level's layer and not of the totem, so it would stay behind
    // there.
    if (m_effect) m_effect->removeFromParent();
}

bool EndTotem::init() {
    if (!Obstacle::init()) return false;
    const engine::Size& tile = TileMap::m_tileSize;
    const float middle = m_context->size.width * tile.width / 2;
    // Gives null for a picture that can't be made, and the steps below go on without that part.
    const auto add = [this](const char* name) {
        engine::Sprite* sprite = TextureManager::m_textureManager.CreateSprite(name, true);
        if (sprite) addChild(sprite, PartZ);
        return sprite;
    };

    engine::Sprite* heel = add("totem_heel.png");
    engine::Sprite* base = add("tile_base.png");
    engine::Sprite* head = add("totem_head.png");
    // Without it the level would have no end, so a missing picture is no reason to fail.
    const auto getHeight = [](const engine::Sprite* part) {
        return part ? part->getContentSize().height : 0;
    };
    const float heelHeight = getHeight(heel), headHeight = getHeight(head);
    m_mainNode = heel;
    m_mainNodePosition = {middle, heelHeight / 2};
    // The base counts as 3 tiles even when its picture is missing. With a heel of 100 points,
    // tiles of 60 and a head of 80, the head's centre lies 100 + 180 + 40 = 320 points up.
    m_headPosition = {middle, heelHeight + 3 * tile.height + headHeight / 2};
    if (base) {
        const engine::Size size = base->getContentSize();
        // Stretched to 2 by 3 tiles whatever the picture's own size: a width of 32 points with
        // tiles of 60 gives a scale of 120 / 32 = 3.75.
        base->setScale(2 * tile.width / size.width, 3 * tile.height / size.height);
        base->setColor(engine::Color3B::Black);
        m_parts.push_back({base, {middle, heelHeight + 1.5f * tile.height}});
    }
    if (head) m_parts.push_back({head, m_headPosition});
    for (const Part& part : m_parts) part.node->setPosition(part.place);
    CreateGlow(m_headPosition, headHeight);

    m_effect = FTCCharacterCache::CharacterFromCache("lighting", "lightning_effect",
                                                     FTCCharacterCache::Binary, nullptr);
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    if (m_effect && level) {
        level->GetGameLayer()->addChild(m_effect, EffectZ);
        m_effect->setVisible(false);
    }
    // m_gateOpen starts as false, so this call gets past the early return and shows the glow. The
    // next UpdateObject closes the gate again unless the mode or a killed boss keeps it open.
    OpenGate(true);
    return true;
}

// Each particle system also goes into m_parts, so that setPosition puts it in its place along with
// the stones. An environment without a case gets no glow, and its gate opens and closes unseen.
void EndTotem::CreateGlow(const engine::Vec2& head, float headHeight) {
    struct Glow {
        const char* file;
        std::vector<engine::Vec2> places;
    };
    Glow glow;
    const EnvironmentIndex environment = LevelManager::GetInstance()->GetEnvironment();
    switch (environment) {
        case EnvironmentIndex::City:
            // With a head 100 points high the two lie 50 and 30 points below its centre.
            glow = {"particles/totem_city.plist",
                    {head - engine::Vec2(0, 0.5f * headHeight), head - engine::Vec2(0, 0.3f * headHeight)}};
            break;
        case EnvironmentIndex::Forest:
            glow = {"particles/totem_forest.plist", {head, head}};
            break;
        case EnvironmentIndex::Cave:
            glow = {"particles/totem_cave.plist", {head - engine::Vec2(0, 5), head - engine::Vec2(0, 5)}};
            break;
        case EnvironmentIndex::Swamp:
            glow = {"particles/totem_swamp.plist", {head + engine::Vec2(0, 5)}};
            break;
        default:
            return;
    }
    for (const engine::Vec2& place : glow.places) {
        ParticleSystemSprite* particles = ParticleSystemSprite::create(glow.file, 0);
        if (!particles) continue;
        particles->setPositionType(engine::ParticleSystem::PositionType::Relative);
        particles->setVisible(false);
        addChild(particles, GlowZ);
        particles->setPosition(place);
        m_glow.push_back(particles);
        m_parts.push_back({particles, place});
    }
    // The swamp has a single place, and a system that can't be made is left out, so there may be
    // no second one to change.
    if (m_glow.size() < 2) return;
    engine::ParticleSystem& second = *m_glow[1];
    if (environment == EnvironmentIndex::City) second.setTotalParticles(50);
    if (environment == EnvironmentIndex::Cave) {
        // Both come from the same file; the changed sign makes the second swirl against the first.
        second.setTangentialAcceleration(-second.getTangentialAcceleration());
        second.setStartColor({0, 0.5f, 0.95f, 1});
        second.setEndColor({0.5f, 0.5f, 0.95f, 1});
    }
}

void EndTotem::setPosition(float x, float y) {
    Obstacle::setPosition(x, y);
    for (const Part& part : m_parts) part.node->setPosition(part.place);
    // The parts are placed from the totem, but the effect needs the layer's coordinates: a totem
    // at (1000, 100) with its head at (60, 320) puts it at (1060, 420).
    if (m_effect) m_effect->setPosition(engine::Vec2(x, y) + m_headPosition);
}

void EndTotem::OpenGate(bool open) {
    if (open == m_gateOpen) return;
    for (engine::ParticleSystem* particles : m_glow) particles->setVisible(open);
    m_gateOpen = open;
}

void EndTotem::UpdateObject(float dt) {
    const GameController& controller = GameController::m_instance;
    // Set anew in each frame, so a boss killed while the hero already waits here still opens the
    // gate, up to the moment his touch lands.
    OpenGate(controller.IsBossKilled() || controller.GetGameMode() == GameMode::Adventure);
    if (m_effect) m_effect->Update(dt);
    const Character* hero = GetHero();
    if (!hero) return;
    // Positive while the hero is left of the totem, negative once he is past it.
    const float way = getPositionX() - hero->getPositionX();
    // A block that is let go sets him running again, and his hand never reaches the stone.
    if (!m_touched && hero->GetStateId() != CharacterStateId::RunningIdle) m_touchStarted = false;
    if (!m_touchStarted) {
        // Also once he has slipped past: he must not miss the end.
        if (way < StopDistance) StopHero();
        if (m_reached) StartTouch();
    }
    // Later it would take his steps along into the next environment.
    if (m_touched && m_gateOpen) StopHero();
    // Here the distance counts on both sides, and the flag lets the enemies be sent off only once.
    if (std::fabs(way) < RetreatDistance && !m_enemiesRetreated) {
        EnemyController::GetInstance()->RetreatEnemies();
        m_enemiesRetreated = true;
    }
}

// Asks in every frame until he obeys: in a fight, in the air or on the ground he may refuse.
void EndTotem::StopHero() {
    Character* hero = GetHero();
    const CharacterStateId state = hero->GetStateId();
    // In the air he has to land first, and in RunningIdle he already does what is asked.
    if (state == CharacterStateId::RunningIdle || state == CharacterStateId::Jump ||
        state == CharacterStateId::Fall)
        return;
    const bool accepted = hero->TransitTo(CharacterStateId::RunningIdle, std::make_shared<bool>(false));
    // UpdateObject calls this again after the touch, so m_reached keeps the effects from being
    // hidden a second time.
    if (accepted && !m_reached) {
        hero->HideEffects();
        m_reached = true;
    }
}

// Tried in each frame once the hero has been stopped, but it goes on only when his state is a
// HeroStand that has come to rest. If he leaves RunningIdle before the touch lands, UpdateObject
// clears m_touchStarted and the touch begins again.
void EndTotem::StartTouch() {
    Character* hero = GetHero();
    const auto* stand = dynamic_cast<const HeroStand*>(hero->m_fsm->GetCurrentState());
    if (!stand || !stand->IsStopped()) return;
    m_touchStarted = true;
    hero->PlayAnimation(AnimationCategory::Touch, 0, 0.2f)
        ->AnimationFrame.Subscribe<EndTotem, &EndTotem::Touch_AnimationFrame>(this);
}

void EndTotem::Touch_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    // Frames after TouchFrame count too, so a skipped frame does no harm, and m_touched lets only
    // the first of them through. The gate is read from here on, not when the animation began.
    if (args.frame < TouchFrame || m_touched) return;
    m_touched = true;
    // Without the effect no further frame event would come, so the end follows at once.
    if (!m_effect) {
        m_gateOpen ? TakeHeroAway() : StrikeHeroDead();
        return;
    }
    m_effect->setVisible(true);
    m_effect->setLocalZOrder(EffectZ);  // Over the stone, which came to the layer after it.
    if (m_gateOpen) {
        // The teleport plays where the hero stands, while the lightning stays at the head, where
        // setPosition has put the effect.
        m_effect->setPosition(GetHero()->getPosition());
        m_effect->setScale(1.1f);
        m_effect->PlayAnimation("totem_teleport", 0, 0)
            ->AnimationFrame.Subscribe<EndTotem, &EndTotem::Teleport_AnimationFrame>(this);
        SoundManager::GetInstance()->Play("teleport_hit");
    } else {
        m_effect->PlayAnimation("lightning_effect", 0, 0)
            ->AnimationFrame.Subscribe<EndTotem, &EndTotem::Lightning_AnimationFrame>(this);
        SoundManager::GetInstance()->Play("totem_lighting");
    }
}

// Frames after the fourth call this again; m_struck lets only the first call act.
void EndTotem::Teleport_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    if (args.frame >= TeleportFrame) TakeHeroAway();
}

// The level ends only in the callback of the second fade, which starts in that of the first. A
// pause that stops the fade therefore also puts off the end of the level.
void EndTotem::TakeHeroAway() {
    Character* hero = GetHero();
    if (m_struck || !hero) return;
    m_struck = true;
    FTCCharacter* figure = hero->m_figure;
    figure->FadeTo(0.1f, 0, [figure] {
        // Holds the level for a moment after he is gone.
        figure->FadeTo(0.5f, 0, [] { LevelManager::GetInstance()->ResolveEndOfLevel(); });
    });
}

void EndTotem::Lightning_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    if (args.frame >= LightningFrame) StrikeHeroDead();
}

// Death comes from the change of state and not from damage, for GetDamage returns 0. The attack
// goes along as data for that state and names the totem as attacker.
void EndTotem::StrikeHeroDead() {
    Character* hero = GetHero();
    if (m_struck || !hero) return;
    m_struck = true;
    auto attack = std::make_shared<AttackData>();
    attack->target = hero;
    attack->attacker = this;
    attack->zone = Zone::DefaultZone();
    hero->TransitTo(CharacterStateId::Death, attack);
}

// Before m_struck is set there is no fade to stop, so the figure is left alone. OnResumeGame asks
// for the same flag, which keeps hold and release in pairs.
void EndTotem::OnPauseGame() {
    if (m_struck && GetHero() && GameController::m_instance.IsPaused()) GetHero()->m_figure->hold();
}

void EndTotem::OnResumeGame() {
    if (m_struck && GetHero() && !GameController::m_instance.IsPaused()) GetHero()->m_figure->releaseHold();
}

}  // namespace game
