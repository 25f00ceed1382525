/*
 * Asks for videos and confirms them as the Java side would, then reads the calls for the ad log
 * and the player's crystals. A confirmation takes effect in the next frame, so Frame runs one and
 * returns the calls made up to then. The controller is a singleton that carries its state from
 * test to test.
 */
#include <thread>

#include "Engine/App/Director.h"
#include "Game/Platform/Android/AdController.h"
#include "Game/Platform/Android/AndroidPlatformService.h"
#include "Game/Platform/Android/PlatformService.h"
#include "Tests/Game/Platform/JavaSide.h"

namespace game {

class AdControllerTest : public JavaSide {
protected:
    AdControllerTest() {
        PlatformService::Init(std::make_unique<AndroidPlatformService>());
        m_ads->ConfirmAdEx(AdPlacements::None, false, "", 0, 0, "");  // Ends an offer of an earlier test.
        m_java.ForgetCalls();
    }
    ~AdControllerTest() override { PlatformService::Init(nullptr); }

    Lines Frame() {
        engine::Director::getInstance().frame(1 / 60.0f);
        return TakeCalls();
    }

    AdController* m_ads = AdController::GetInstance();
};

TEST_F(AdControllerTest, OnlyRewardedVideosReachTheNetwork) {
    for (int placement = -1; placement <= 7; ++placement) m_ads->ShowAd(AdPlacements(placement));
    EXPECT_EQ(TakeCalls(), Lines({"ShowAd 5", "ShowAd 6"}));
}

TEST_F(AdControllerTest, AConfirmedVideoGivesItsCrystalsInTheNextFrame) {
    const int before = GetCrystals();
    std::thread([this] { m_java.CallEntryPoint("AndroidAppodeal.ConfirmAd", {"6", "true"}); }).join();
    EXPECT_EQ(GetCrystals(), before);
    EXPECT_EQ(Frame(), Lines({"LogAd true true true -1 IRONSOURCE 0 USD 0"}));
    EXPECT_EQ(GetCrystals(), before + 200);

    m_java.CallEntryPoint("AndroidAppodeal.ConfirmAd", {"6", "false"});
    // A video that was not watched is logged too, with false in third place, and pays nothing.
    EXPECT_EQ(Frame(), Lines({"LogAd true true false -1 IRONSOURCE 0 USD 0"}));
    EXPECT_EQ(GetCrystals(), before + 200);
}

TEST_F(AdControllerTest, AVideoThatCannotBeShownCountsAsNotWatched) {
    Remove("tavrelgames/services/AndroidAppodeal");
    m_ads->ShowAd(AdPlacements::ReviveVideo);
    // Java cannot answer here, so the controller supplies the negative result itself, and the next
    // frame logs it.
    EXPECT_EQ(Frame(), Lines({"LogAd true true false -1 IRONSOURCE 0 USD 0"}));
}

TEST_F(AdControllerTest, AnOfferNotTakenIsReportedOnce) {
    // No offer is open, so this call logs nothing; the first one after the offer does, and closes
    // it.
    m_ads->LogAdAtExit();
    m_ads->VideoAdOffered();
    m_ads->LogAdAtExit();
    m_ads->LogAdAtExit();
    EXPECT_EQ(TakeCalls(), Lines({"LogAd true false false -1 NOT_USED 0 USD 0"}));
}

TEST_F(AdControllerTest, TheConnectionIsNotAskedForInEveryFrame) {
    m_java.isVideoAvailable = true;
    EXPECT_TRUE(m_ads->IsVideoAdAvailable(AdPlacements::CrystalsVideo, true));
    EXPECT_TRUE(m_ads->IsVideoAdAvailable(AdPlacements::ReviveVideo, false));
    const Lines calls = TakeCalls();
    // Zero is right as well: an answer from before may still hold. Whether a video is there is
    // asked anew, so its change shows at once below.
    EXPECT_LE(std::count(calls.begin(), calls.end(), "isConnectedToInternet"), 1);
    m_java.isVideoAvailable = false;
    EXPECT_FALSE(m_ads->IsVideoAdAvailable(AdPlacements::ReviveVideo, false));
}

}  // namespace game
