/*
 * Connects the game with the Java class that shows the videos. Requests go out through JavaMethod,
 * and Java answers through the exported ConfirmAd at the end. That answer and a failed call for a
 * rewarded video both take the way through ConfirmLater, which moves to the main thread, resumes
 * the music and hands the outcome to AdController.
 */
#include "Game/Platform/Android/AdsProvider.h"

#include "Engine/App/Director.h"
#include "Engine/Audio/Audio.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Platform/Android/AdController.h"
#include "Game/Platform/Android/JavaMethod.h"
#include "Game/Platform/Android/PackageName.h"

namespace game {

static std::string GetNetwork() {
    return PackageName::GetPackageName(PackageId::ServicesPackage, "AndroidAppodeal");
}

// From any thread.
static void ConfirmLater(AdPlacements placement, bool success) {
    // Both values are captured by copy, since the caller has returned when this runs. Rewards
    // change the level and the inventory, which belong to the main thread.
    engine::Director::getInstance().runOnMainThread([placement, success] {
        engine::Audio::getInstance().resumeMusic();
        AdController::GetInstance()->ConfirmAdEx(placement, success, "IRONSOURCE", -1, 0, "USD");
    });
}

AdsProvider* AdsProvider::getInstance() {
    static auto* instance = new AdsProvider();
    return instance;
}

void AdsProvider::initAds() {
    JavaMethod<void()>(GetNetwork(), "initAds").Call();
}

void AdsProvider::ShowAd(AdPlacements placement) {
    const bool isRewarded =
        placement == AdPlacements::ReviveVideo || placement == AdPlacements::CrystalsVideo;
    if (!isRewarded && placement != AdPlacements::LevelEndInterstitial) return;
    const JavaMethod<void(int)> showAd(GetNetwork(), "ShowAd");
    // Without the Java method nothing will be shown, so the sound is left alone.
    if (showAd.IsFound()) {
        engine::Audio::getInstance().pauseMusic();
        SoundManager::GetInstance()->StopAllSounds();
    }
    // The level is paused until an answer comes, and then nobody else would give one.
    if (!showAd.Call(static_cast<int>(placement)) && isRewarded) ConfirmLater(placement, false);
}

bool AdsProvider::IsProvidingVideoAd() {
    // No answer from Java counts as no video, so that none is offered which could not be shown.
    return JavaMethod<bool()>(GetNetwork(), "IsAdAvailable").Call().value_or(false);
}

bool AdsProvider::IsProvidingInterstitialAd() {
    return JavaMethod<bool()>(GetNetwork(), "IsInterstitialAdAvailable").Call().value_or(false);
}

}  // namespace game

// Java finds the function by this exact name, made of package, class and method. The placement is
// the number that ShowAd sent out.
extern "C" JNIEXPORT void JNICALL Java_tavrelgames_services_AndroidAppodeal_ConfirmAd(JNIEnv*, jobject,
                                                                                      jint placement,
                                                                                      jboolean success) {
    game::ConfirmLater(static_cast<game::AdPlacements>(placement), success != JNI_FALSE);
}
