/*
 * Plays the slides of one story piece and moves on to a level or the map. The slides, atlases and
 * sounds come from a table keyed by level; PartialLoad loads them and creates the figure under a
 * black cover. Once the scene runs, update advances the figure and the slide's clock, and the end
 * of each animation starts the next slide. The last slide, a tap, the back key or a missing figure
 * all lead to Finish, which frees the resources and leaves.
 */
#include "Game/Menu/Adventure/IntroScene.h"

#include <algorithm>

#include "Engine/App/Director.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/MusicManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Menu/Adventure/AdventureScene.h"
#include "Game/Menu/Items/TouchArea.h"

namespace game {

using engine::Director;

namespace {

constexpr int IntroTextures = 7, IntroSounds = 3;
constexpr int MenuMusic = 1, IntroMusic = 3;
constexpr float SceneFade = 0.3f;
constexpr float Slowness = 2;
constexpr float DesignScale = 1.15f;  // of the figure on the design screen
// Height over width. A longer screen shows more at its sides, and the slides as high as here.
constexpr float NarrowestAspect = 9.0f / 16;

}  // namespace

// Each entry lists slides, atlases and sounds, the sounds keyed by slide index from 0. The keys
// must cover each level that MapLayer sends here, which are the multiples of ten.
const std::map<int, IntroScene::AnimationSlides> IntroScene::m_intros = {
    {0,
     {{"scene_a", "scene_b", "scene_c", "scene_d", "scene_e"},
      {"intro_01", "intro_02", "intro_forest"},
      {
          {0, {{"minotaur_taunt_03", 0}, {"minotaur_taunt_03", 0.5f}, {"voice_dragon_grunt", 2.5f}}},
          {1, {{"voice_dragon_grunt", 0}, {"voice_dragon_hit", 2}}},
          {2, {{"ambient_drum_03", 0}}},
          {3, {{"ambient_drum_04", 1.5f}}},
          {4, {{"trap_strong wind whooshes 1 9", 0}, {"skeleton_die", 1.5f}}},
      }}},
    {10, {{"scene_f"}, {"intro_01", "intro_02", "intro_forest"}, {}}},
    {20,
     {{"scene_g"},
      {"intro_01", "intro_02", "intro_cave"},
      {{0, {{"intro_cave_ambient", 0}, {"intro_yeti_taunt", 1}}}}}},
    {30,
     {{"scene_h"},
      {"intro_01", "intro_02", "intro_swamp"},
      {{0, {{"intro_swamp_ambient", 0}, {"intro_zombie_taunt", 1}}}}}},
    {Closing, {{"scene_end"}, {"intro_01", "intro_02", "intro_end"}, {{0, {{"intro_end_timpani", 0}}}}}},
};

// --- Loading ---

Loader* IntroScene::Load(ELoaderFlags flags, int level) {
    return Loader::create(flags, engine::make<IntroScene>(level));
}

bool IntroScene::init(int level) {
    m_level = level;
    // A copy, because PlayDueSounds marks sounds as played and the shared table has to stay
    // unmarked for the next visit. A level without an entry makes at() throw.
    m_intro = m_intros.at(level);
    return BasicScene::init();
}

int IntroScene::StartLoading() {
    Director::getInstance().purgeCachedData();
    return 1;
}

void IntroScene::PartialLoad(int /*step*/) {
    MusicManager::m_instance.AddResource(IntroMusic, "intro");
    for (const std::string& atlas : m_intro.textures) {
        TextureManager::m_textureManager.AddTexture(IntroTextures, atlas);
    }
    for (const auto& [slide, sounds] : m_intro.sounds) {
        for (const SlideSound& sound : sounds)
            SoundManager::GetInstance()->AddResource(IntroSounds, sound.name);
    }

    m_touchButton = TouchArea::create({0, 0});
    // Despite the handler's name, it is the release of the touch that counts.
    m_touchButton->m_onTouchUp.Subscribe<IntroScene, &IntroScene::m_touchButton_OnTouchDown>(this);
    addChild(m_touchButton);
    ScreenUtils::NodeSetPos(m_touchButton, AlignCenter, {0, 0});

    m_character = FTCCharacterCache::CharacterFromFile("intro", FTCCharacterCache::Binary,
                                                       std::make_shared<FTCSettings>());
    if (m_character) {
        addChild(m_character);
        ScreenUtils::NodeSetPos(m_character, AlignCenter, {0, 0});
        m_character->m_config.timeFactor = Slowness;
        // The larger of the ratio and its inverse never falls below 1, so the figure only grows
        // from its design scale. A ratio of 0.8 gives 1.25, and a scale of about 1.44. The lower
        // limit on the aspect stops this growth on wide screens.
        const float aspect = std::max(ScreenUtils::m_realAspect, NarrowestAspect);
        const float ratio = aspect / ScreenUtils::m_refAspect;
        m_character->setScale(DesignScale * std::max(ratio, 1 / ratio));
    }

    // Added after the figure, so it is drawn over it.
    m_cover = engine::ColorLayer::create({0, 0, 0, 255});
    addChild(m_cover);
}

void IntroScene::EndLoading() {
    Director::getInstance().replaceScene(this, SceneFade);
}

// --- Telling ---

void IntroScene::update(float dt) {
    BasicScene::update(dt);
    // Nothing plays or ends here until the director reports this scene as the running one. A tap
    // made earlier is kept in m_skip and takes effect then.
    if (m_finished || Director::getInstance().getRunningScene() != this) return;
    if (m_skip || !m_character) return Finish();
    // True only on the first pass, which starts the music, uncovers the figure and gives it its
    // first pose.
    if (!std::exchange(m_started, true)) {
        MusicManager::m_instance.PlayMusic(IntroMusic, 0);
        m_cover->setVisible(false);
        PlaySlide();
    }
    m_character->Update(dt);
    // Update can raise AnimationEnded and so run Finish. By then the sounds are removed and
    // m_slide may be one past the last slide.
    if (m_finished) return;
    // Sounds come before the clock moves, so one set at 0 starts in the first frame of its slide.
    PlayDueSounds();
    m_slideTime += dt;
}

void IntroScene::PlaySlide() {
    m_slideTime = 0;
    m_character->PlayAnimation(m_intro.slides[m_slide], 0, 0)
        ->AnimationEnded.Subscribe<IntroScene, &IntroScene::a1_AnimationEnded>(this);
    // A slide that follows another is drawn before its first update.
    m_character->PlayFrame();
}

void IntroScene::PlayDueSounds() {
    // A slide without sounds gets an empty list here, as operator[] adds the missing key.
    for (SlideSound& sound : m_intro.sounds[m_slide]) {
        // The played mark is set only when the time has come, since the first test cuts the second
        // short. A name listed twice has two entries and plays twice.
        if (sound.time > m_slideTime || std::exchange(sound.played, true)) continue;
        SoundManager::GetInstance()->Play(sound.name);
    }
}

void IntroScene::a1_AnimationEnded(void* /*sender*/, const FTCAnimationEventArgs& /*args*/) {
    // With five slides, the end of slide 4 raises the index to 5 and finishes the story.
    if (++m_slide == int(m_intro.slides.size())) return Finish();
    PlaySlide();
}

// --- Leaving ---

void IntroScene::m_touchButton_OnTouchDown(void* /*sender*/, const TouchEventArgs& /*args*/) {
    m_skip = true;
}

void IntroScene::OnBackPressed() {
    if (TryClosePopup()) Finish();
}

void IntroScene::Finish() {
    // The first call wins, so a skip and a last animation can't both start a next scene.
    if (std::exchange(m_finished, true)) return;
    TextureManager::m_textureManager.RemoveAll(IntroTextures);
    MusicManager::m_instance.RemoveAll(IntroMusic);
    SoundManager::GetInstance()->RemoveAll(IntroSounds);
    MusicManager::m_instance.PlayMusic(MenuMusic, 0);
    if (m_level == Closing) {
        AdventureScene::Load();
    } else {
        LevelManager::GetInstance()->RunLevel(GameMode::Adventure, m_level, 0);
    }
}

}  // namespace game
