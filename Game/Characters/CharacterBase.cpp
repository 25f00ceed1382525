/*
 * Joins an animated figure, a state machine, a ragdoll and a fall sensor into one character. Once
 * init has built the figure, animations are registered by category and zones by part; states then
 * ask for a category, and one of its animations is drawn and played on the figure. In each update
 * either the figure or the active ragdoll moves the parts, after which HUD nodes and effects
 * follow. Physics reports back through events to the current state. Methods that reach the figure
 * directly need an init that got as far as creating it.
 */
#include "Game/Characters/CharacterBase.h"

#include <box2d/b2_body.h>

#include <algorithm>

#include "Engine/Actions/Action.h"
#include "Engine/Base/Log.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/Ragdoll/Ragdoll.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/InGame/UserInterfaceLayer.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/Trap.h"

namespace game {

namespace {

// Used by init and by SafeOutfitChange, so a figure that is put back lands on the same layer.
constexpr int FigureDepth = 1;
constexpr int HudDepth = 5;
constexpr float AttackImpulseFactor = 0.5f;
constexpr float TrapImpulseFactor = 0.5f;

}  // namespace

int CharacterBase::m_characterCount = 0;

// Made at the first call and then shared, so a change to it would show for everyone who uses it.
// Its part stays null.
const ZonePtr& Zone::DefaultZone() {
    static const ZonePtr zone = std::make_shared<Zone>();
    return zone;
}

// The figure is left to init, because CreateSettings and CustomizeOutfit are virtual and would not
// reach the derived class from a constructor.
CharacterBase::CharacterBase(const std::string& name, bool isEnemy, bool cacheOnly)
    : m_fsm(std::make_unique<CharacterFSM>()), m_isEnemy(isEnemy), m_name(name), m_cacheOnly(cacheOnly) {}

// The onRemove callbacks of the HUD nodes run here, when the derived part of the object is already
// gone; they must not use its members.
CharacterBase::~CharacterBase() {
    DestroyCharacterEffect();
    RemoveUINodes();
    // Others may hold the figure longer.
    if (m_figure) m_figure->m_delegate = nullptr;
}

// A derived init has to stop when this answers false: the ragdoll and the fall detector are
// missing then, and perhaps the figure too.
bool CharacterBase::init() {
    if (!GameObject::init()) return false;
    const std::shared_ptr<FTCSettings> settings = CreateSettings();
    // Without settings the name stays empty, which turns ShowWeapon and UpdateWeaponPart into
    // no-ops.
    if (settings) m_weaponPart = settings->weapon;
    m_figure =
        FTCCharacterCache::CharacterFromCache(GetObjectType(), m_name, FTCCharacterCache::Binary, settings);
    // Comes after the cache call, which is all that a cache-only character is for, and before the
    // null check, so that nothing is logged for it.
    if (m_cacheOnly) return false;
    if (!m_figure) {
        engine::logOnce("%s is left out: its figure \"%s\" can't be read", GetObjectType().c_str(),
                        m_name.c_str());
        return false;
    }
    m_figure->m_delegate = this;
    // Dressed before it joins the character; SafeOutfitChange likewise takes the figure out before
    // it changes parts.
    CustomizeOutfit(m_figure);
    addChild(m_figure, FigureDepth);
    m_mainNode = m_figure.get();
    // Numbers start at 1; 0 means that init has not got this far.
    m_number = ++m_characterCount;
    m_ragdoll = std::make_unique<Ragdoll>(this);
    CreateFallDetector();
    return true;
}

void CharacterBase::setContentSize(const engine::Size& size) {
    GameObject::setContentSize(size);
    // Must be set before CreatePhysics, where a derived class can read it through GetPhysicsSize
    // to build its bodies.
    m_physicsSize = ScreenUtils::ScreenToPhysics(size);
    CreatePhysics();
}

void CharacterBase::UpdateObject(float dt) {
    // While the ragdoll is being disposed of, only the overlays are kept on their parts. HUD nodes
    // and effects are no longer updated.
    if (m_ragdoll && m_ragdoll->IsDisposing()) {
        m_figure->UpdateOverlays();
        return;
    }
    // One or the other places the parts. If both ran, the animation would compete with the pose
    // that the bones give.
    if (IsRagdoll())
        m_ragdoll->UpdateBones(dt);
    else
        m_figure->Update(dt);
    UpdateUINodes(dt);
    UpdateCharacterEffects(dt);
    if (m_ragdoll) m_ragdoll->UpdateRagdollBody();
}

void CharacterBase::SynchronizeSprite() {
    if (b2Body* body = GetBody()) setPosition(ScreenUtils::PhysicsToScreen(body->GetPosition()));
}

void CharacterBase::SynchronizePhx() {
    // The angle is always set to 0, so the body stands upright again whatever it was before.
    if (b2Body* body = GetBody()) body->SetTransform(ScreenUtils::ScreenToPhysics(getPosition()), 0);
}

// --- State machine ---

bool CharacterBase::TransitTo(CharacterStateId id, const std::shared_ptr<void>& data) {
    return m_fsm->TransitionTo(id, data);
}

void CharacterBase::DelayTransitTo(CharacterStateId id, const std::shared_ptr<void>& data) {
    m_fsm->DelayTransitionTo(id, data);
}

bool CharacterBase::SendEvent(CharacterEvents event) {
    // There may be no current state; the event then counts as not used.
    CharacterFSMState* state = m_fsm->GetCurrentState();
    return state && state->SetEvent(event);
}

// --- Animations ---

CharacterAnimationPtr CharacterBase::AddAnimation(AnimationCategory category, const std::string& id,
                                                  int hotSpot, float hitHeight) {
    auto animation = std::make_shared<CharacterAnimation>();
    animation->category = category;
    animation->id = id;
    animation->hotSpot = hotSpot;
    animation->hitHeight = hitHeight;
    // Duplicates are kept: an id that is added twice has two entries in the draw. The caller gets
    // the stored record itself, not a copy.
    m_animations[category].push_back(animation);
    return animation;
}

CharacterAnimationPtr CharacterBase::OverrideAnimation(AnimationCategory category, const std::string& id,
                                                       int hotSpot, float hitHeight) {
    // Records that are still held elsewhere, such as the userData of a running animation, live on
    // after this.
    m_animations[category].clear();
    return AddAnimation(category, id, hotSpot, hitHeight);
}

FTCAnimation* CharacterBase::PlayAnimation(AnimationCategory category, int flags, float blend,
                                           const engine::Vec2& offset, int startFrame) {
    if (!IsAnimationCategoryValid(category)) {
        engine::logOnce("%s has no animation of category %d", GetObjectType().c_str(), int(category));
        // Made anew each time, so that nothing a caller attached to an earlier answer remains. The
        // pointer is to a member, and the next such call overwrites what it shows.
        m_noAnimation = FTCAnimation(m_figure, "");
        return &m_noAnimation;
    }
    // Looks for the running animation before drawing. With "run_a" and "run_b" in the category, a
    // draw could otherwise cut off a running "run_a" for "run_b". When it goes on, blend, offset
    // and start frame are ignored.
    if ((flags & FTCPlayFlags::KeepIfPlaying) && m_figure->m_config.animation) {
        for (const CharacterAnimationPtr& animation : m_animations.at(category))
            if (animation->id == m_figure->m_config.name) return m_figure->m_config.animation.get();
    }
    return PlayAnimation(GetRandomAnimation(category), flags, blend, offset, startFrame);
}

FTCAnimation* CharacterBase::PlayAnimation(const CharacterAnimationPtr& animation, int flags, float blend,
                                           const engine::Vec2& offset, int startFrame) {
    FTCAnimation* started = m_figure->PlayAnimation(animation->id, flags, blend, offset, startFrame);
    // Lets whoever handles the running animation get back to its record, with the hot spot and hit
    // height.
    started->userData = animation;
    return started;
}

CharacterAnimationPtr CharacterBase::GetRandomAnimation(AnimationCategory category) const {
    return IsAnimationCategoryValid(category) ? ArrayUtils::GetRandom(m_animations.at(category)) : nullptr;
}

bool CharacterBase::IsAnimationCategoryValid(AnimationCategory category) const {
    auto found = m_animations.find(category);
    return found != m_animations.end() && !found->second.empty();
}

// 0 stands both for an unknown animation and for a hot spot at frame 0; callers can't tell them
// apart.
int CharacterBase::GetAnimationHotSpot(AnimationCategory category, const std::string& id) const {
    auto found = m_animations.find(category);
    if (found == m_animations.end()) return 0;
    for (const CharacterAnimationPtr& animation : found->second)
        if (animation->id == id) return animation->hotSpot;
    return 0;
}

int CharacterBase::GetAnimationHotSpot(const CharacterAnimationPtr& animation) const {
    return GetAnimationHotSpot(animation->category, animation->id);
}

AnimationCategory CharacterBase::GetAnimationCategoryById(const std::string& id) const {
    // The table's category: the entry stands there even when it was made for another one.
    for (const auto& [category, animations] : m_animations)
        for (const CharacterAnimationPtr& animation : animations)
            if (animation->id == id) return category;
    return AnimationCategory::Stand;
}

// The map is ordered by category value, so an id registered under Stand (1) and Run (5) yields the
// record from Stand, with the hot spot given there.
CharacterAnimationPtr CharacterBase::GetAnimationById(const std::string& id) const {
    for (const auto& [category, animations] : m_animations)
        for (const CharacterAnimationPtr& animation : animations)
            if (animation->id == id) return animation;
    return nullptr;
}

CharacterAnimationPtr CharacterBase::GetAnimationIdByCategory(AnimationCategory category, int index) const {
    auto found = m_animations.find(category);
    // Only a missing category gives null. The index must be within the list, as at() throws
    // std::out_of_range otherwise.
    return found == m_animations.end() ? nullptr : found->second.at(index);
}

// --- Zones, HUD nodes, outfit, weapon ---

void CharacterBase::AddZone(ZoneName name, const std::string& bone, float damageFactor,
                            AnimationCategory category) {
    auto zone = std::make_shared<Zone>();
    zone->name = name;
    zone->damageFactor = damageFactor;
    zone->category = category;
    zone->bone = bone;
    // Looked up once, so zones can be added only after the figure exists.
    zone->part = m_figure->GetChildByName(bone);
    m_zones.push_back(zone);
}

// Draws among the victim's zones whose category this character has in its own table. If the victim
// has zones for ZoneAttack1 and ZoneAttack2 and the attacker knows only ZoneAttack2, the second is
// certain. An attacker that matches none falls back to the victim's Middle zone, and without one
// gets null.
ZonePtr CharacterBase::GetAttackZone(CharacterBase* victim) {
    std::vector<ZonePtr> candidates;
    for (const ZonePtr& zone : victim->m_zones)
        if (m_animations.contains(zone->category)) candidates.push_back(zone);
    if (!candidates.empty()) return ArrayUtils::GetRandom(candidates);
    for (const ZonePtr& zone : victim->m_zones)
        if (zone->name == ZoneName::Middle) return zone;
    return nullptr;
}

engine::Node* CharacterBase::AddUINode(engine::Node* node, const engine::Vec2& offset, NodeCallback onUpdate,
                                       NodeCallback onRemove) {
    if (!node) return nullptr;
    if (LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel())
        level->GetHud()->addChild(node, HudDepth);
    // Scaled once here; UpdateUINodes adds it as it is. With factors of 2, (10, 60) becomes (20,
    // 120).
    const engine::Vec2 scaled(offset.x * ScreenUtils::GetModeX(), offset.y * ScreenUtils::GetModeY());
    m_uiNodes.push_back({node, std::move(onUpdate), std::move(onRemove), scaled});
    return node;
}

void CharacterBase::RemoveUINodes() {
    for (const CharacterUINode& record : m_uiNodes) {
        // Called while the node still has its parent, so the callback can use its place on the
        // HUD.
        if (record.onRemove) record.onRemove(record.node);
        record.node->removeFromParent();
    }
    m_uiNodes.clear();
}

void CharacterBase::UpdateUINodes(float dt) {
    if (m_uiNodes.empty()) return;
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    if (!level) return;
    // The game layer stands at (-camera x, camera y).
    const engine::Vec2 camera = level->GetCamera()->getPosition();
    // HUD nodes don't move with the game layer, so its shift is added by hand. A character at
    // (500, 100) with the camera at (300, 20) is at (200, 120) on the screen; an offset of (0, 60)
    // puts the node at (200, 180).
    const engine::Vec2 onScreen = getPosition() + engine::Vec2(-camera.x, camera.y);
    for (const CharacterUINode& record : m_uiNodes) {
        record.node->setPosition(onScreen + record.offset);
        // Runs after the placing, so it may move the node further. It must not call RemoveUINodes,
        // which would clear the list during this loop.
        if (record.onUpdate) record.onUpdate(record.node);
        record.node->update(dt);
    }
}

void CharacterBase::OnStartDisposing() {
    if (m_ragdoll) m_ragdoll->DestroyBones();
    // The nodes only fade here; they stay in the list until RemoveUINodes takes them off.
    for (const CharacterUINode& record : m_uiNodes) record.node->runAction(engine::fadeTo(0.5f, 0));
}

void CharacterBase::SafeOutfitChange(const std::string& set) {
    const engine::RefPtr<FTCCharacter> figure = m_figure;
    figure->removeFromParent(false);
    figure->ChangeFragmentsBySet(set);
    addChild(figure, FigureDepth);
}

void CharacterBase::ShowWeapon(bool show) {
    if (m_weaponPart.empty()) return;
    const bool changed = m_weaponShown != show;
    m_weaponShown = show;
    UpdateWeaponPart();
    // The sheathed weapon shows the opposite of the one in the hand. It is found by id, so the
    // weapon's OverlaySettings must carry the value of CharacterOverlayType::Weapon, 2. A first
    // call with false changes nothing here, since the flag starts as false.
    if (changed) m_figure->ShowOverlay(int(CharacterOverlayType::Weapon), !show);
}

void CharacterBase::UpdateWeaponPart() {
    if (m_weaponPart.empty()) return;
    if (FTCSprite* weapon = m_figure->GetChildByName(m_weaponPart))
        weapon->setVisible(m_weaponShown && weapon->HasCurrentFrames());
}

void CharacterBase::OnCharacterStartsAnimation(FTCCharacter*, const std::string&) {
    // The start has shown every part that the animation moves.
    UpdateWeaponPart();
}

void CharacterBase::ShowOverlay(CharacterOverlayType type) {
    const std::shared_ptr<OverlaySettings> settings = GetOverlays(type);
    if (!settings) return;
    m_figure->SetupOverlay(*settings);
    // Earlier overlays can be in this list as well, so a derived class should pick its own by id.
    ConfigureOverlays(type, m_figure->GetOverlays());
}

// --- Falling ---

std::unique_ptr<BodyDesc> CharacterBase::GetFallDetector() {
    auto description = std::make_unique<PhxSensor>();
    // Box2D makes contacts only when at least one of two bodies is dynamic. Resting ground needs
    // this one to be, even though SetTransform moves it.
    description->m_bodyDef.type = b2_dynamicBody;
    description->m_bodyDef.bullet = true;
    const engine::Size& tile = TileMap::m_phxTileSize;
    description->AddRect(0.3f * tile.width, 0.3f * tile.height, {0, 0}, 0);
    description->SetFilter(m_isEnemy ? CollisionCategory::Enemy : CollisionCategory::Hero,
                           CollisionCategory::Ground);
    return description;
}

void CharacterBase::CreateFallDetector() {
    m_fallDetector = std::make_unique<PhxEntity>(PhxEntityType::Sensor, this);
    m_fallDetector->SetBody(GetFallDetector());
    // Runs inside the physics step. A state that reacts to Landed should change over with
    // DelayTransitTo, since TransitTo would alter bodies in the middle of the step.
    m_fallDetector->AddContactAction(PhxEntityType::Collision, [this](b2Contact*, PhxEntity*, PhxEntity*) {
        SendEvent(CharacterEvents::Landed);
    });
    m_fallDetector->SetEnabled(false);
    m_fallDetectionActive = false;
}

void CharacterBase::ActivateFallDetection(bool on) {
    if (on == m_fallDetectionActive) return;
    m_fallDetectionActive = on;
    // Switched off by its own next call: this one may come from inside a physics step.
    if (on) schedule("UpdateFallDetection", [this](float) { UpdateFallDetection(); });
}

// Carries the sensor along with the body. The sensor is enabled here and not in
// ActivateFallDetection, which may be called during a physics step.
void CharacterBase::UpdateFallDetection() {
    b2Body* body = m_fallDetectionActive ? GetBody() : nullptr;
    if (!body) {
        m_fallDetector->SetEnabled(false);
        unschedule("UpdateFallDetection");
        return;
    }
    if (!m_fallDetector->IsEnabled()) m_fallDetector->SetEnabled(true);
    m_fallDetector->SetTransform(body->GetPosition(), 0);
}

void CharacterBase::TeleportCharacter(const engine::Vec2& teleport, bool hanging) {
    // Comes out 40 points to the left; from a ceiling also lower by his own height. With a
    // teleport at (400, 300) and a height of 80, hanging gives (360, 220), otherwise (360, 300).
    const engine::Vec2 place = teleport + engine::Vec2(-40, hanging ? -getContentSize().height : 0);
    const b2Vec2 target = ScreenUtils::ScreenToPhysics(place);
    if (GetStateId() == CharacterStateId::Ragdoll) {
        if (m_ragdoll) m_ragdoll->Teleport(target);
        return;
    }
    if (b2Body* body = GetBody()) {
        body->SetTransform(target, 0);
        // Drops the speed of a fall or jump but keeps the run going sideways.
        body->SetLinearVelocity({body->GetLinearVelocity().x, 0});
    }
    // The node has to catch up with the body before the Move state starts, or it would start from
    // the old place.
    SynchronizeSprite();
    TransitTo(CharacterStateId::Move);
}

// --- Ragdoll ---

b2Vec2 CharacterBase::GetRagdollImpulse(const AttackData&, bool, RagdollBone*& bone) {
    // Without a torso the caller's choice of bone stays. The push is zero unless a derived class
    // overrides this.
    if (RagdollBone* torso = GetTorsoBone()) bone = torso;
    return b2Vec2(0, 0);
}

void CharacterBase::CreateRagdoll(const RagdollFlags::Set& flags) {
    if (m_ragdoll) m_ragdoll->CreateRagdoll(flags);
}

void CharacterBase::EndRagdoll(float duration) {
    if (m_ragdoll) m_ragdoll->EndRagdoll(duration);
}

RagdollBone* CharacterBase::FindBone(const std::string& name) const {
    return m_ragdoll ? m_ragdoll->FindBone(name) : nullptr;
}

RagdollBone* CharacterBase::GetTorsoBone() const {
    return m_ragdoll ? m_ragdoll->GetTorsoBone() : nullptr;
}

bool CharacterBase::IsRagdoll() const {
    // The ragdoll object exists from init on, so its presence alone doesn't mean that it drives
    // the figure.
    return m_ragdoll && m_ragdoll->IsActive();
}

void CharacterBase::SetRagdollPos(const engine::Vec2& screenPoint) {
    if (m_ragdoll) m_ragdoll->SetRagdollPos(screenPoint);
}

void CharacterBase::EndRagdollPos() {
    if (m_ragdoll) m_ragdoll->EndRagdollPos();
}

void CharacterBase::ApplyImpulseToRagdoll(const AttackData& attack, bool killing) {
    if (m_ragdoll) m_ragdoll->ApplyImpulseToRagdoll(attack, killing);
}

// A push of (4, 2) from a character or a trap becomes (2, 1). Other attackers pass it on
// unchanged, and so does a null attacker, for which dynamic_cast gives null.
b2Vec2 CharacterBase::ApplyFactorToRagdollImpulse(const AttackData& attack, const b2Vec2& impulse) const {
    if (dynamic_cast<const CharacterBase*>(attack.attacker)) return AttackImpulseFactor * impulse;
    if (dynamic_cast<const Trap*>(attack.attacker)) return TrapImpulseFactor * impulse;
    return impulse;
}

}  // namespace game
