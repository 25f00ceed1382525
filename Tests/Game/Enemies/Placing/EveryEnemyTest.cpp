/*
 * Two long tests take each kind of enemy, as a common one and as a chieftain, through a whole life
 * in a running level. The first follows a fight from the opening attack through hit, block, fall
 * and death to the decay of the ragdoll. The second interrupts fights by a pause, the shop,
 * removal, the hero's death and a restart, and compares bodies, nodes, sounds and projectiles with
 * what should be left. Both begin with StartFight, which places the enemy relative to the hero and
 * waits for his attack.
 */
#include <box2d/b2_joint.h>
#include <box2d/b2_world.h>

#include <set>

#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/ParticleSystem.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/Ragdoll/Ragdoll.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/InGame/UserInterfaceLayer.h"
#include "Tests/Game/Enemies/EnemyLevel.h"

using namespace game;
using enum CharacterStateId;

namespace {

// Each kind, and a place from which it gets at a hero who stands still.
struct Kind {
    const char* alias;
    EnemyType type;
    engine::Vec2 place;
    // Whether he can block; the first test compares this with the enemy's own answer.
    bool blocks = true;
    // The sound that he loops while he lives, or null for a kind without one.
    const char* hum = nullptr;
};

constexpr Kind Kinds[] = {
    {"orc", EnemyType::Orc, {150, 0}},
    {"ogre", EnemyType::Ogre, {150, 0}},
    {"goblin", EnemyType::Goblin, {150, 0}},
    {"gargoyle", EnemyType::Gargoyle, {110, 90}},
    {"skeleton", EnemyType::Skeleton, {150, 0}},
    {"troll", EnemyType::Troll, {150, 0}},
    {"skeletalogre", EnemyType::SkeletalOgre, {150, 0}},
    {"zombie", EnemyType::Zombie, {150, 0}},
    {"yeti", EnemyType::Yeti, {150, 0}},
    {"darkknight", EnemyType::DarkKnight, {150, 0}},
    {"darkeldar", EnemyType::DarkEldar, {150, 0}},
    {"meleewasp", EnemyType::MeleeWasp, {85, 60}, true, "wasp_idle"},
    {"rangedwasp", EnemyType::RangedWasp, {130, 50}, false, "wasp_small_idle"},
};
// Thirteen rows must match EnemyType::Last. This notices a missing row, but not a kind that is
// listed twice in place of another.
static_assert(std::size(Kinds) == size_t(EnemyType::Last), "a new kind needs a row");

// GoogleTest finds this by argument-dependent lookup and prints the alias of a failed case rather
// than the raw bytes of the struct.
void PrintTo(const Kind& kind, std::ostream* out) {
    *out << kind.alias;
}

// By a mark that he wears, or by his whole outfit.
bool LooksLikeAChieftain(const Enemy* enemy) {
    // An overlay knows its frame but not the frame's name, so the cache is searched for a name
    // with the right ending that leads to the same frame.
    const auto isMark = [](const auto& overlay) {
        const engine::FrameCache& frames = engine::FrameCache::getInstance();
        return std::ranges::any_of(frames.getNames(""), [&](const std::string& name) {
            return name.ends_with("_chieftain.png") && frames.get(name) == overlay->sprite->getSpriteFrame();
        });
    };
    const auto isOutfit = [](const auto& part) {
        return part.second->GetFrameName().starts_with("chieftain/");
    };
    return std::ranges::any_of(enemy->m_figure->GetOverlays(), isMark) ||
           std::ranges::any_of(enemy->m_figure->GetParts(), isOutfit);
}

// Each joint of a ragdoll carries the ragdoll's address as user data, which tells this enemy's
// joints from the others in the world. The comparison adds 1 or 0.
int CountJoints(const Enemy* enemy) {
    int count = 0;
    for (b2Joint* joint = GameWorld::m_game_world->GetJointList(); joint; joint = joint->GetNext())
        count += joint->GetUserData().pointer == uintptr_t(enemy->GetRagdoll());
    return count;
}

}  // namespace

class EveryEnemy : public EnemyLevel, public testing::WithParamInterface<std::tuple<Kind, bool>> {
protected:
    // Until he is in the middle of an attack.
    Enemy* StartFight() {
        Enemy* enemy = PlaceKind(m_kind.alias, m_kind.place, m_chieftain);
        // If nobody was placed, the wait is skipped and null goes back to the caller.
        EXPECT_TRUE(enemy && Endure([enemy] { return enemy->GetStateId() == Attack; }));
        frame(10);
        return enemy;
    }

    // On the game layer and on the HUD. Batches of particles stay for those who come later; what is in them
    // counts.
    static std::set<engine::RefPtr<engine::Node>> GetNodes() {
        // The set holds references, so a node of the first snapshot cannot be freed and its
        // address reused by a newer node, which would then pass for an old one.
        std::set<engine::RefPtr<engine::Node>> nodes;
        const engine::Node* layers[] = {GetLevel()->GetGameLayer(), GetLevel()->GetHud()};
        for (const engine::Node* layer : layers) {
            for (engine::Node* node : layer->getChildren()) {
                if (dynamic_cast<engine::ParticleBatch*>(node))
                    nodes.insert(node->getChildren().begin(), node->getChildren().end());
                else
                    nodes.insert(node);
            }
        }
        return nodes;
    }

    // The search goes by id because the enemy may be gone by now, and a pointer to him must not be
    // followed.
    static bool IsAlive(int id) {
        return std::ranges::any_of(EnemyController::GetInstance()->GetEnemies(),
                                   [id](const Enemy* enemy) { return enemy->GetId() == id; });
    }

    const Kind m_kind = std::get<0>(GetParam());
    const bool m_chieftain = std::get<1>(GetParam());
};

// Thirteen kinds, each with and without the chieftain's flag, give 26 cases for each test, named
// like "orc" and "orc_chieftain".
INSTANTIATE_TEST_SUITE_P(, EveryEnemy, testing::Combine(testing::ValuesIn(Kinds), testing::Bool()),
                         [](const auto& test) {
                             return std::string(std::get<0>(test.param).alias) +
                                    (std::get<1>(test.param) ? "_chieftain" : "");
                         });

TEST_P(EveryEnemy, FightsDiesFallsApartAndIsCounted) {
    Enemy* enemy = StartFight();
    ASSERT_TRUE(enemy);
    for (const AnimationCategory category :
         {AnimationCategory::ZoneAttack1, AnimationCategory::ZoneAttack2, AnimationCategory::ZoneAttack3}) {
        if (!enemy->IsAnimationCategoryValid(category)) continue;
        // The hot spot counts frames, so the time until the blow lands is that count times the
        // length of a frame: 10 frames of 0.05 seconds would give 0.5, which is enough.
        const CharacterAnimationPtr blow = enemy->GetAnimationIdByCategory(category, 0);
        const float seconds = float(blow->hotSpot) * enemy->m_figure->GetFrameTimeByAnimation(blow->id);
        EXPECT_GT(seconds, 0.3f) << blow->id << " lands before a player can answer";
    }
    EXPECT_EQ(enemy->IsChieftain(), m_chieftain);
    EXPECT_EQ(LooksLikeAChieftain(enemy), m_chieftain);
    EXPECT_TRUE(waitFor([this] { return IsHeroHurt(); }));

    // The strikes below wait for one of these states, so that they do not meet him in the middle
    // of an attack or on the ground.
    const auto isOpen = [enemy] { return enemy->GetStateId() == BattleIdle || enemy->GetStateId() == Move; };
    ASSERT_TRUE(Endure(isOpen));
    Strike(enemy, 5);
    EXPECT_EQ(enemy->GetStateId(), Hit);
    const int health = enemy->GetHealth();
    EXPECT_LT(health, enemy->GetMaxHealth());

    EXPECT_EQ(!enemy->IsDisableBlocking(), m_kind.blocks);
    if (m_kind.blocks) {
        // He is put into Block by hand, since he might not choose it himself. Health must then
        // stay as the first strike left it.
        enemy->TransitTo(Block);
        Strike(enemy, 5);
        EXPECT_EQ(enemy->GetHealth(), health);
    }

    ASSERT_TRUE(Endure(isOpen));
    Strike(enemy, 5, 1);
    EXPECT_TRUE(Endure([enemy] { return enemy->IsRagdoll(); }));
    ASSERT_TRUE(Endure(isOpen)) << "he gets up";
    // Walkers have y = 0 and must be within 5 points of the hero's height. Flyers get more room:
    // the gargoyle, placed at 90, may be up to 2 * 90 + 5 = 185 off.
    EXPECT_NEAR(GetLead(enemy).y, 0, 2 * m_kind.place.y + 5);

    Strike(enemy, 10000);
    const GameData& run = *GameData::GetInstance();
    // A kill goes into one of two counts, never both, and adds one to the total. It must be there
    // right after the strike, before the body falls.
    EXPECT_EQ(run.GetEnemyKills(m_kind.type), m_chieftain ? 0 : 1);
    EXPECT_EQ(run.GetChieftainKills(m_kind.type), m_chieftain ? 1 : 0);
    EXPECT_EQ(run.GetTotalKills(), 1);
    ASSERT_TRUE(Endure([enemy] { return enemy->IsRagdoll(); }));
    // Counted as soon as he is a ragdoll, while he is still whole. Fewer joints 30 frames later
    // mean that he has come apart.
    const int joints = CountJoints(enemy);
    Endure(30);
    EXPECT_LT(CountJoints(enemy), joints);
    ExpectSilence();
    EXPECT_TRUE(Endure([enemy] { return enemy->GetRagdoll()->IsDisposing(); }));
}

TEST_P(EveryEnemy, ComesThroughInterruptionsAndLeavesNothing) {
    frame(120);  // Until the camera rests, and no more ground comes.
    // Both snapshots are taken before the enemy exists, so whatever is added later came with him
    // or the fight.
    const auto nodes = GetNodes();
    const int bodies = GameWorld::m_game_world->GetBodyCount();
    Enemy* enemy = StartFight();
    ASSERT_TRUE(enemy);
    int id = enemy->GetId();
    Pause();
    VisitShop();
    frame(2);
    if (m_kind.hum) {
        // Exactly one loop: the pause and the shop must neither silence the hum for good nor start
        // it a second time.
        EXPECT_EQ(CountLoops(m_kind.hum), 1);
    }
    Endure(120);
    EXPECT_TRUE(Endure([enemy] { return enemy->GetStateId() != Attack; }));
    // The first blow may have thrown the hero out of reach.
    enemy->setPosition(GetHero()->getPositionX() + m_kind.place.x, enemy->getPositionY());
    // setPosition moves only the node; this brings the physics body after it.
    enemy->SynchronizePhx();
    EXPECT_TRUE(Endure([enemy] { return enemy->GetStateId() == Attack; })) << "he fights on";
    frame(30);  // What he throws is under way.

    Remove(enemy);
    EXPECT_FALSE(IsAlive(id));
    Endure(240);  // A hero who was thrown down gets up.
    ExpectSilence();
    EXPECT_EQ(GameWorld::m_game_world->GetBodyCount(), bodies);
    // Only new nodes are a failure. Old ones may have gone in the meantime.
    for (const auto& node : GetNodes()) EXPECT_TRUE(nodes.contains(node)) << typeid(*node.get()).name();

    // Two more fights end in a restart, the first with the hero alive. In the second he dies, for
    // good against a chieftain and with a revival against a common enemy, so that both ways are
    // covered across the cases.
    for (const bool heroDies : {false, true}) {
        id = StartFight()->GetId();
        frame(20);
        if (heroDies && m_chieftain) {
            DieForGood();
        } else if (heroDies) {
            DieAndRevive();
            frame(120);
        }
        Restart();
        EXPECT_FALSE(IsAlive(id));
        // The counter is static and outlives the run, so a projectile that was not counted off
        // would burden the next one.
        EXPECT_EQ(RangedAttackType::m_totalProjectiles, 0);
        StopHero();
        ExpectSilence();
    }
}
