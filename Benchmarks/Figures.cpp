// N animated figures on screen (30 by default): what they cost in each frame, and what a new one costs when
// its kind is known already. N and FRAMES come from the environment, SHOT=FILE.png takes a picture.

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <vector>

#include "Engine/App/Application.h"
#include "Engine/App/Director.h"
#include "Engine/Files/Files.h"
#include "Engine/Host/Host.h"
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/Layer.h"
#include "Engine/Scene/Scene.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Core/Utils/ScreenUtils.h"

using namespace engine;
using namespace game;

namespace {

// Times whole frames of an invisible host twice, with an empty Crowd and with N figures, and
// prints the difference, so that the fixed cost of a frame drops out. Then it times Create for the
// first kind alone, together with the release of the figure. Crowd updates its figures itself once
// it runs as the scene, and both timings go through Measure.
constexpr int Rounds = 10;

class Program : public Application {
public:
    bool applicationDidFinishLaunching() override {
        Director& director = Director::getInstance();
        View* view = View::create("Figures");
        view->setDesignResolution({570, 320});
        director.setView(view);
        director.setContentScaleFactor(1024 / 480.0f);
        ScreenUtils::SetTextureScaleFactor(0.3f, 0.44f);
        // The search paths come before the atlas, which is named without a folder.
        Files::getInstance().setSearchPaths({"layouts", "androidmd"});
        FrameCache::getInstance().addAtlas("characters.plist");
        return true;
    }
    void applicationDidEnterBackground() override {}
    void applicationWillEnterForeground() override {}
    void initContextAttributes(ContextAttributes&) override {}
};

struct Kind {
    const char* name;
    const char* animation;
};
constexpr Kind Kinds[] = {{"hero", "running_move"}, {"orc", "orc_walk"}, {"goblin", "goblin_battle_walk"}};

// May return null, which Crowd checks for.
FTCCharacter* Create(const Kind& kind) {
    return FTCCharacterCache::CharacterFromCache(kind.name, kind.name, FTCCharacterCache::Binary,
                                                 FTCSettings::Load(kind.name));
}

class Crowd : public Scene {
public:
    explicit Crowd(int count) {
        Scene::init();
        addChild(ColorLayer::create({150, 170, 180, 255}));
        // The kinds take turns, and the grid has 10 columns and 3 rows: figure 12 is a hero at
        // (148, 125). From figure 30 on the places repeat, one figure over another.
        for (int i = 0; i < count; ++i) {
            const Kind& kind = Kinds[i % std::size(Kinds)];
            FTCCharacter* figure = Create(kind);
            // A figure that can't be made is left out, so GetCount falls below count and
            // MeasureFrames reports it.
            if (!figure) continue;
            // The random start keeps figures of one kind from moving in step.
            figure->PlayAnimation(kind.animation, FTCPlayFlags::Loop | FTCPlayFlags::RandomStart, 0);
            figure->setPosition(40 + float(i % 10) * 54, 30 + float(i / 10 % 3) * 95);
            addChild(figure);
            m_figures.push_back(figure);
        }
        scheduleUpdate();
    }
    void update(float dt) override {
        for (FTCCharacter* figure : m_figures) figure->Update(dt);
    }
    int GetCount() const { return int(m_figures.size()); }

private:
    // Plain pointers: the figures live as long as they are children of the scene.
    std::vector<FTCCharacter*> m_figures;
};

int GetNumber(const char* name, int fallback) {
    const char* text = std::getenv(name);
    // Text that is no number counts as 0, and so does a negative one.
    return text ? std::max(std::atoi(text), 0) : fallback;
}

// The best of several rounds, since what else the machine does only adds time.
template <class Work>
double Measure(int times, Work work) {
    double best = 1e9;
    for (int round = 0; round < Rounds; ++round) {
        const auto start = std::chrono::steady_clock::now();
        for (int i = 0; i < times; ++i) work();
        const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
        best = std::min(best, time.count() / times);
    }
    return best;
}

double MeasureFrames(int count, int frames) {
    Host& host = Host::getInstance();
    auto* crowd = new Crowd(count);
    Director::getInstance().runScene(crowd);
    // Gives up the reference from new; the running scene is kept by the director, so crowd can
    // still be used below.
    crowd->release();
    // Frames outside the clock, so that the change of scene and first-time work don't count.
    host.frame(20, 1 / 60.0f);
    if (crowd->GetCount() < count) std::fprintf(stderr, "Some figures are missing: run Tools/assets\n");
    const char* picture = std::getenv("SHOT");
    if (picture && count) host.screenshot(picture);
    // 2000 frames make 10 rounds of 200; fewer than 10 still give one frame a round.
    return Measure(std::max(frames / Rounds, 1), [&] { host.frame(1, 1 / 60.0f); });
}

}  // namespace

int main() {
    const int count = GetNumber("N", 30), frames = GetNumber("FRAMES", 2000);
    Program program;
    Host::Options options;
    options.visible = false;
    options.assetFolder = "build/assets";
    options.writableFolder = ".";
    if (!Host::getInstance().open(options)) return 1;
    const double empty = MeasureFrames(0, frames);
    std::printf("figures N=%d ms/frame %.3f\n", count, MeasureFrames(count, frames) - empty);
    const double clone = Measure(100, [] {
        Create(Kinds[0]);
        // Frees the figure within the measured time, and keeps released ones from piling up over
        // the 1000 calls.
        drainDeferredReleases();
    });
    std::printf("clone ms %.4f\n", clone);
}
