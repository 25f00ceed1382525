#pragma once

#include <box2d/b2_math.h>

#include <functional>
#include <list>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Characters/AnimationCategory.h"
#include "Game/Characters/AttackData.h"
#include "Game/Characters/FSM.h"
#include "Game/Characters/Ragdoll/RagdollDef.h"
#include "Game/Core/World/GameObject.h"

class b2Body;
class b2Contact;

namespace game {

class BodyDesc;
class PhxEntity;
class Ragdoll;
class RagdollBone;

enum class CharacterOverlayType : int {
    Chieftain = 0,
    BloodyHead = 1,
    Weapon = 2,  // Sheathed; shown while the one in the hand is not.
    HeadOutfit = 3,
    Bomb = 4,
};

// The hero and every enemy: an animated figure, a state machine, a table of animations by role, zones that
// can be hit, effects, nodes of the HUD that follow, and a ragdoll.
//
// A kind gives its name (of the animation files), its settings and its body, and in its own init its
// animations, zones and states.
class CharacterBase : public GameObject, public FTCCharacterDelegate, public IAttacker {
public:
    // Cache only: init loads the figure into the cache and answers false.
    CharacterBase(const std::string& name, bool isEnemy, bool cacheOnly);
    ~CharacterBase() override;

    bool init() override;
    void setContentSize(const engine::Size& size) override;
    void UpdateObject(float dt) override;

    // --- What a kind may give ---

    // Builds the bodies. Called whenever the content size is set.
    virtual void CreatePhysics() {}
    virtual std::shared_ptr<FTCSettings> CreateSettings() { return nullptr; }
    // The figure is there but not yet in the character.
    virtual void CustomizeOutfit(FTCCharacter* /*figure*/) {}
    // The main body, or null.
    virtual b2Body* GetBody() { return nullptr; }
    // The dead body is about to fade.
    virtual void OnStartDisposing();
    virtual std::unique_ptr<BodyDesc> GetFallDetector();

    // Where this character would hit a victim. Null when there is no such place.
    virtual ZonePtr GetAttackZone(CharacterBase* victim);
    // His own zone that a blow from nowhere hits.
    ZonePtr GetOwnAttackZone() { return GetAttackZone(this); }
    virtual float GetAttackRange() { return 35; }
    virtual float GetMinAttackRange() { return 10; }
    // Times the range of those who attack him.
    virtual float GetHitRangeMod() { return 1; }
    // Moves his edge for the measuring of ranges.
    virtual engine::Vec2 GetRangePivotOffset() { return {}; }
    virtual void OnHit(IAttacker* attacker, const AttackDataPtr& attack) = 0;
    virtual void OnTakeDamage(int /*damage*/, bool /*blocked*/) {}

    engine::Vec2 GetPosition() override { return getPosition(); }
    bool IsUnblockable() override { return false; }
    std::optional<b2Vec2> GetHitImpulse(const AttackData& /*attack*/, bool /*killing*/) override {
        return std::nullopt;
    }

    // Changes the bones before a ragdoll is built from them.
    virtual void ValidateBones(const RagdollFlags::Set& /*flags*/, RagdollDef& /*definition*/) {}
    // The push that a blow gives to the ragdoll, towards the right; it is mirrored by where the attacker
    // stands. May choose another bone than the torso.
    virtual b2Vec2 GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone);
    virtual b2Vec2 ValidateRagdollImpulse(const AttackData& /*attack*/, const b2Vec2& impulse) {
        return impulse;
    }

    virtual std::shared_ptr<OverlaySettings> GetOverlays(CharacterOverlayType /*type*/) { return nullptr; }
    // Adjusts overlay sprites that were just attached.
    virtual void ConfigureOverlays(CharacterOverlayType /*type*/,
                                   std::vector<std::shared_ptr<SpriteOverlay>>& /*overlays*/) {}

    void OnCharacterStartsAnimation(FTCCharacter* figure, const std::string& animation) override;

    // The node to the body, and the body to the node.
    virtual void SynchronizeSprite();
    virtual void SynchronizePhx();

    // --- State machine ---

    // Changes the state now; false when the current state does not allow it.
    bool TransitTo(CharacterStateId id, const std::shared_ptr<void>& data = nullptr);
    // At the next update of the machine. Needed inside physics contacts: states change bodies. A second
    // request replaces the first.
    void DelayTransitTo(CharacterStateId id, const std::shared_ptr<void>& data = nullptr);
    CharacterStateId GetStateId() const { return m_fsm->GetCurrentStateId(); }
    // To the current state; whether it used the event up.
    bool SendEvent(CharacterEvents event);

    // --- Animations ---

    // Hot spot: the frame at which a blow lands; hit height: points above the victim's feet.
    CharacterAnimationPtr AddAnimation(AnimationCategory category, const std::string& id, int hotSpot = 0,
                                       float hitHeight = 0);
    // In place of all that the category had.
    CharacterAnimationPtr OverrideAnimation(AnimationCategory category, const std::string& id,
                                            int hotSpot = 0, float hitHeight = 0);
    // Plays one of the category (flags: FTCPlayFlags). With KeepIfPlaying any of them goes on. Never null; a
    // category that the character lacks is logged, and the answer raises nothing.
    FTCAnimation* PlayAnimation(AnimationCategory category, int flags, float blend,
                                const engine::Vec2& offset = {}, int startFrame = 0);
    FTCAnimation* PlayAnimation(const CharacterAnimationPtr& animation, int flags, float blend,
                                const engine::Vec2& offset = {}, int startFrame = 0);
    // Null when there is none.
    CharacterAnimationPtr GetRandomAnimation(AnimationCategory category) const;
    bool IsAnimationCategoryValid(AnimationCategory category) const;
    int GetAnimationHotSpot(AnimationCategory category, const std::string& id) const;
    int GetAnimationHotSpot(const CharacterAnimationPtr& animation) const;
    // The lowest that holds it; Stand when none does.
    AnimationCategory GetAnimationCategoryById(const std::string& id) const;
    CharacterAnimationPtr GetAnimationById(const std::string& id) const;
    CharacterAnimationPtr GetAnimationIdByCategory(AnimationCategory category, int index) const;

    // --- Zones, HUD nodes, outfit, weapon ---

    void AddZone(ZoneName name, const std::string& bone, float damageFactor, AnimationCategory category);

    using NodeCallback = std::function<void(engine::Node*)>;
    // A node on the HUD that follows the character at an offset. Called back in every frame, and when it is
    // removed with the character.
    engine::Node* AddUINode(engine::Node* node, const engine::Vec2& offset, NodeCallback onUpdate = nullptr,
                            NodeCallback onRemove = nullptr);
    void RemoveUINodes();

    // Puts on a fragment set (FTCCharacter::ChangeFragmentsBySet).
    void SafeOutfitChange(const std::string& set);
    // In the hand or sheathed. Nothing for those without a weapon part.
    void ShowWeapon(bool show);
    bool IsWeaponShown() const { return m_weaponShown; }
    void ShowOverlay(CharacterOverlayType type);

    // --- Effects ---

    // At the hit point, on the nearest part.
    void ShowBloodEffect(const AttackDataPtr& attack);
    void ShowBlockEffect(const AttackDataPtr& attack);
    void ShowCharacterEffect(const AttackDataPtr& attack, const std::string& animation, float scale,
                             float positionFactor);
    // Loads the effects' figure, so that the first blow does not stall.
    static void CacheCharacterEffects();

    // --- Falling, ragdoll, teleport ---

    // While on, touching the ground sends Landed to the current state.
    void ActivateFallDetection(bool on);

    // Nothing, null or false without a ragdoll.
    void CreateRagdoll(const RagdollFlags::Set& flags);
    void EndRagdoll(float duration);
    RagdollBone* FindBone(const std::string& name) const;
    RagdollBone* GetTorsoBone() const;
    bool IsRagdoll() const;
    void SetRagdollPos(const engine::Vec2& screenPoint);
    void EndRagdollPos();
    void ApplyImpulseToRagdoll(const AttackData& attack, bool killing);
    b2Vec2 ApplyFactorToRagdollImpulse(const AttackData& attack, const b2Vec2& impulse) const;
    Ragdoll* GetRagdoll() const { return m_ragdoll.get(); }

    // Out of a teleport at this place; hanging: it is fixed to a ceiling, so the hero comes out below it.
    // Then he runs on. A ragdoll only moves.
    void TeleportCharacter(const engine::Vec2& teleport, bool hanging);

    engine::RefPtr<FTCCharacter> m_figure;  // A child; null before init.
    const std::unique_ptr<CharacterFSM> m_fsm;
    const bool m_isEnemy;
    bool m_isDead = false;  // Enemies only; the hero's health is the run's.
    bool IsDead() const { return m_isDead; }
    const std::string m_name;

    // Counts the characters that were set up since the start; each takes its number from it.
    static int m_characterCount;
    int GetNumber() const { return m_number; }

protected:
    const std::vector<ZonePtr>& GetZones() const { return m_zones; }
    const engine::Size& GetPhysicsSize() const { return m_physicsSize; }

private:
    struct CharacterUINode {
        engine::RefPtr<engine::Node> node;
        NodeCallback onUpdate, onRemove;
        engine::Vec2 offset;
    };
    // A figure that shows one effect after another.
    struct CharacterEffect {
        engine::RefPtr<FTCCharacter> character;
        engine::Vec2 position;
    };

    void CreateFallDetector();
    void UpdateFallDetection();
    void UpdateUINodes(float dt);
    void UpdateCharacterEffects(float dt);
    void UpdateWeaponPart();
    // One that plays nothing, or a new one; null when the effects can't be read.
    CharacterEffect* GetFreeEffect();
    void DestroyCharacterEffect();

    std::map<AnimationCategory, std::vector<CharacterAnimationPtr>> m_animations;
    std::vector<ZonePtr> m_zones;
    const bool m_cacheOnly;
    int m_number = 0;
    engine::Size m_physicsSize;
    FTCAnimation m_noAnimation;  // Answered for a category that the character lacks.
    std::list<CharacterEffect> m_effects;
    std::unique_ptr<Ragdoll> m_ragdoll;
    std::unique_ptr<PhxEntity> m_fallDetector;
    bool m_fallDetectionActive = false;
    std::list<CharacterUINode> m_uiNodes;
    bool m_weaponShown = false;
    std::string m_weaponPart;
};

}  // namespace game
