// Blood, sparks and the flash of immortality: short animations of one figure, played where a blow has landed.

#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/CharacterBase.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"

namespace game {

namespace {

constexpr int EffectDepth = 2;
constexpr float BloodScale = 1.2f;
constexpr float BlockScale = 0.7f;
constexpr const char* BloodEffects[] = {"blood_a", "blood_b", "blood_c", "blood_d", "blood_e"};
constexpr const char* BlockEffect = "block_a";
constexpr const char* ImmortalEffect = "immortal_a";

FTCCharacter* GetEffectFigure() {
    return FTCCharacterCache::CharacterFromCache("blood", "blood", FTCCharacterCache::Binary, nullptr);
}

}  // namespace

// The figure it gets is dropped; what matters is the request itself, the same one that
// GetFreeEffect makes later.
void CharacterBase::CacheCharacterEffects() {
    GetEffectFigure();
}

void CharacterBase::ShowBloodEffect(const AttackDataPtr& attack) {
    ShowCharacterEffect(attack, ArrayUtils::GetRandom(BloodEffects), BloodScale, 1);
}

void CharacterBase::ShowBlockEffect(const AttackDataPtr& attack) {
    ShowCharacterEffect(attack, GameData::GetInstance()->IsImmortal() ? ImmortalEffect : BlockEffect,
                        BlockScale, 0.7f);
}

void CharacterBase::ShowCharacterEffect(const AttackDataPtr& attack, const std::string& animation,
                                        float scale, float positionFactor) {
    CharacterEffect* effect = GetFreeEffect();
    if (!effect) return;
    const engine::Vec2 hit = attack->hitPoint;
    // The factor scales the whole position, not just the random shift, so a value below 1 pulls
    // the spot towards the origin. A hit at (100, 50) with factor 0.7 gives x from 72.8 to 78.4
    // and y from 32.2 to 37.8.
    engine::Vec2 place(RandomNumbers::Float(hit.x + 4, hit.x + 12) * positionFactor,
                       RandomNumbers::Float(hit.y - 4, hit.y + 4) * positionFactor);
    // On the nearest part, so that no blood hangs in the air.
    const FTCSprite* nearest = nullptr;
    float distance = 0;
    for (const auto& [name, part] : m_figure->GetParts()) {
        const float d = (part->getPosition() - place).lengthSquared();
        // Squared lengths are enough to compare. The first part is taken whatever its distance,
        // and on a tie the earlier one stays.
        if (nearest && d >= distance) continue;
        nearest = part;
        distance = d;
    }
    if (nearest) place = nearest->getPosition();

    FTCCharacter& figure = *effect->character;
    // Kept in the effect too, because UpdateCharacterEffects puts the figure back here after it
    // has advanced the animation.
    effect->position = place;
    figure.setPosition(place);
    figure.PlayAnimation(animation, 0, 0);
    figure.setScale(scale);
    // Effects on the hero are mirrored: with scale 1.2 and his own x scale at 1 the figure gets
    // -1.2. This has to follow setScale, which would overwrite the sign.
    if (!m_isEnemy) figure.setScaleX(-(getScaleX() * scale));
}

// An effect whose figure has no current animation is used again; the list grows when all are busy.
// Null means that no figure could be had, and the blow then shows nothing. The pointer leads into
// m_effects and is dead after DestroyCharacterEffect.
CharacterBase::CharacterEffect* CharacterBase::GetFreeEffect() {
    for (CharacterEffect& effect : m_effects)
        if (!effect.character->m_config.animation) return &effect;
    FTCCharacter* figure = GetEffectFigure();
    if (!figure) return nullptr;
    m_effects.push_back({figure, {}});
    addChild(figure, EffectDepth);
    return &m_effects.back();
}

void CharacterBase::UpdateCharacterEffects(float dt) {
    for (CharacterEffect& effect : m_effects) {
        effect.character->Update(dt);
        effect.character->setPosition(effect.position);
    }
}

void CharacterBase::DestroyCharacterEffect() {
    for (CharacterEffect& effect : m_effects) effect.character->removeFromParent();
    m_effects.clear();
}

}  // namespace game
