/*
 * A ground trap whose figure stands still until a derived kind calls Aim, which stores the
 * character and sets the trap off. From then on each update advances the figure, and its frame
 * event hurts whoever is the target at that moment. When the animation ends the sensor is
 * disabled, so the trap works once.
 */
#include "Game/Traps/SpringTrap.h"

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/TrapContact.h"

namespace game {

constexpr float KnockDownTime = 0.15f;  // Seconds.

bool SpringTrap::init() {
    if (!Trap::init()) return false;
    const Build build = GetBuild();
    m_figure =
        FTCCharacterCache::CharacterFromCache(build.figure, build.figure, FTCCharacterCache::Binary, nullptr);
    // The figure has been asked for by now, so a cache-only trap has done its loading.
    if (m_context->cacheOnly || !m_figure) return false;
    m_figure->m_delegate = this;
    m_mainNode = m_figure;
    m_mainNodePosition = {0, build.figureHeight};
    addChild(m_figure, 0);
    m_figure->PlayAnimation(build.animation, FTCPlayFlags::KeepIfPlaying, 0)
        ->AnimationFrame.Subscribe<SpringTrap, &SpringTrap::TrapAnim_AnimationFrame>(this);
    m_figure->Update(0);
    const float tile = TileMap::m_phxTileSize.width;
    m_entity = CreateTrapSensor(this, build.sensorHalfWidth * tile, build.sensorHalfHeight * tile,
                                HeroAndEnemies, {build.sensorX, 0});
    return true;
}

void SpringTrap::Aim(CharacterBase* character) {
    // Stored even after the trap has sprung: a later character replaces the first, and null clears
    // the target before the hurting frame.
    m_target = Target(character);
    if (!character || m_sprung) return;
    m_sprung = true;
    SoundManager::GetInstance()->Play(GetBuild().sound);
}

void SpringTrap::UpdateObject(float dt) {
    if (m_sprung) m_figure->Update(dt);
}

void SpringTrap::TrapAnim_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    const Build build = GetBuild();
    CharacterBase* target = m_target.Get();
    if (args.frame != build.hurtingFrame || !target || IsHit(target) || !CanHurt()) return;
    // Marked first, because IsTrapLethal looks for the hero among those hit.
    SetHit(target);
    MakeDamage(target, KnockDownTime, nullptr);
    if (!IsTrapLethal()) return;
    for (const auto& [name, part] : m_figure->GetParts()) part->ChangeSprite(name + build.bloodSuffix);
}

// Spent: there is nothing more to feel.
void SpringTrap::OnCharacterEndsAnimation(FTCCharacter*, const std::string&) {
    if (m_entity) m_entity->SetEnabled(false);
}

}  // namespace game
