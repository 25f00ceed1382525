#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Traps/Chain.h"
#include "Game/Traps/Smasher.h"
#include "Tests/Support/RunningLevel.h"

using namespace game;

// Out of the hero's reach. The ram is at 0 on the ground and at 1 at the top.
class SmasherTest : public RunningLevel {
protected:
    void SetUp() override {
        RunningLevel::SetUp();
        StopHero();
    }
    static Smasher* PlaceSmasher(const char* start = "") {
        return Place<Smasher>(GroundObjectType::Trap, 300, Marker("smasher", {{Property::Segment, start}}));
    }
    static float GetHeight(const Smasher* smasher) {
        return smasher->GetMainNode()->getPositionY() /
               (150 * ScreenUtils::GetModeY(ScreenUtils::m_defaultMode));
    }
    // On the screen.
    static float GetTopOfChains(const engine::Node* node) {
        float top = 0;
        if (const auto* piece = dynamic_cast<const FTCCharacter*>(node)) {
            const auto hanger = piece->GetParts().find("construction_hanger");
            // It lies on its side: its length is its height.
            if (hanger != piece->GetParts().end()) {
                const engine::Size size = hanger->second->getContentSize();
                top = hanger->second->convertToWorldSpace({size.width, 0}).y;
            }
        }
        for (const engine::Node* child : node->getChildren()) top = std::max(top, GetTopOfChains(child));
        return top;
    }
    // In game time, which runs a little slower than the frames.
    void Run(float seconds) { frame(int(seconds * 60 / 0.95f)); }
};

TEST_F(SmasherTest, RisesSlowlyAndDropsFast) {
    const struct {
        const char* start;
        float first;  // Seconds to the top.
    } cases[] = {{"", 2}, {"mup", 1}, {"up", 0}};
    for (const auto& test : cases) {
        SCOPED_TRACE(test.start);
        const Smasher* smasher = PlaceSmasher(test.start);
        ASSERT_TRUE(smasher);
        EXPECT_NEAR(GetHeight(smasher), 1 - test.first / 2, 0.01f);
        Run(test.first);
        EXPECT_NEAR(GetHeight(smasher), 1, 0.05f);
        Run(0.4f);
        EXPECT_LT(GetHeight(smasher), 0.1f);
        Run(0.9f);
        EXPECT_NEAR(GetHeight(smasher), 0.5f, 0.1f);
    }
}

TEST_F(SmasherTest, BoomsAndShakesOnlyNearTheScreen) {
    const struct {
        float ahead;
        bool isHeard;
    } cases[] = {{300, true}, {600, false}};
    Run(4);  // By now the surroundings have been heard, and are silent for 10 seconds.
    for (const auto& [ahead, isHeard] : cases) {
        Place<Smasher>(GroundObjectType::Trap, ahead, Marker("smasher", {{Property::Segment, "up"}}));
        // Every sound takes a number. The hero has laid his hand on his sword: nothing else is heard.
        SoundManager* sounds = SoundManager::GetInstance();
        const uint32_t number = sounds->Play("hero_block");
        const Camera* camera = GetLevel()->GetCamera();
        const float height = camera->getPositionY();
        float shake = 0;
        for (int i = 0; i < 30; ++i, frame())
            shake = std::max(shake, std::abs(camera->getPositionY() - height));
        EXPECT_EQ(sounds->Play("hero_block") > number + 1, isHeard) << ahead;
        EXPECT_EQ(shake > 2, isHeard) << ahead;
        Run(1);
    }
}

// The picture is highest when he jumps twice from a ledge, and a screen of 4:3 shows 40 points more than
// this.
TEST_F(SmasherTest, ItsChainsComeFromAboveThePicture) {
    constexpr int Up = 28;
    constexpr float Ledge = 96;
    ASSERT_TRUE(Place<Smasher>(GroundObjectType::Trap, 400, Marker("smasher"), -Ledge));
    GetHero()->m_holdBattleIdle = false;
    GetHero()->TransitTo(CharacterStateId::Move);
    for (int i = 0; i < 60; ++i) {
        if (i == 10 || i == 30) m_host.key(Up, true);
        if (i == 12 || i == 32) m_host.key(Up, false);
        frame();
        ASSERT_GT(GetTopOfChains(GetLevel()->GetGameLayer()), ScreenUtils::m_winSize.height + 40);
    }
}

TEST_F(SmasherTest, WaitsOverAFreshVictim) {
    Smasher* smasher = PlaceSmasher("mup");
    smasher->SetHit(GetHero());
    Run(1.1f);
    const float top = GetHeight(smasher);
    EXPECT_NEAR(top, 1, 0.01f);
    Run(0.8f);
    EXPECT_EQ(GetHeight(smasher), top);
    Run(0.5f);
    EXPECT_LT(GetHeight(smasher), 0.2f);
    EXPECT_FALSE(smasher->IsHit(GetHero()));
}

TEST_F(SmasherTest, WaitsUntilTheHeroCanGetAway) {
    Smasher* smasher = PlaceSmasher("mup");
    smasher->SetHit(GetHero());
    smasher->MakeDamage(GetHero(), 3, nullptr);  // He lies longer than usual.
    frame(2);
    ASSERT_TRUE(waitFor([] { return !GetHero()->IsDown(); }));
    Run(0.9f);
    EXPECT_NEAR(GetHeight(smasher), 1, 0.01f);
    Run(0.5f);
    EXPECT_LT(GetHeight(smasher), 0.2f);
}

TEST_F(SmasherTest, StaysUpWhenAPlateHasSwitchedItOff) {
    Smasher* smasher = PlaceSmasher("mup");
    smasher->SetHit(GetHero());
    Run(1.1f);
    smasher->SetActive(false);
    Run(2);
    EXPECT_NEAR(GetHeight(smasher), 1, 0.01f);
    smasher->SetActive(true);
    Run(0.4f);
    EXPECT_LT(GetHeight(smasher), 0.1f);
}

TEST_F(SmasherTest, MovesOnWhenTheVictimHasVanished) {
    Smasher* smasher = PlaceSmasher("mup");
    Enemy* enemy = PlaceEnemy(350);
    smasher->SetHit(enemy);
    Run(1.1f);
    EXPECT_NEAR(GetHeight(smasher), 1, 0.01f);
    GetLevel()->RemoveObjectFromScene(enemy);
    Run(0.4f);
    EXPECT_LT(GetHeight(smasher), 0.1f);
}

TEST_F(SmasherTest, ChainsAreHandedOnUprightAndForwards) {
    constexpr int Key = 1000;
    int built = 0;
    const auto take = [&built] {
        return Chain::FromCache(Key, [&built](Chain& chain, int) {
            chain.m_construction = Chain::CreatePiece();
            ++built;
        });
    };
    auto first = take(), second = take();
    const FTCCharacter* figure = first->m_construction;
    first->m_construction->setRotation(180);
    first->SetReverse(true);
    Chain::ToCache(Key, std::move(first));
    Chain::ToCache(Key, std::move(second));
    first = take();
    EXPECT_EQ(built, 2);
    EXPECT_EQ(first->m_construction, figure);
    EXPECT_EQ(figure->getRotation(), 0);
    EXPECT_FALSE(figure->m_config.reverse);
    Chain::Empty();
    take();
    EXPECT_EQ(built, 3);
}

// A run that ends in a pause takes its traps down, and only then does the pause end.
TEST_F(SmasherTest, HearsOfNoPauseOnceItIsTakenDown) {
    const engine::RefPtr<Smasher> smasher = PlaceSmasher();
    PauseManager::m_instance.PauseGame();
    smasher->Destroy();
    PauseManager::m_instance.ResumeGame();
    EXPECT_FALSE(smasher->GetMainNode());
}
