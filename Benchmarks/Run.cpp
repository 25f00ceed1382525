// The scripted player plays a Survival run through all four environments and their bosses, with a hero who is
// kept alive. Prints what each part of a frame costs, and fails above the limits. SEED comes from the
// environment.
//
// The same seed gives the same run, so it is played several times (RUNS, 3 by default), and each frame counts
// with its best time: what else the machine does disturbs a frame once, what the game does comes every time.

#include <box2d/box2d.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/App/Director.h"
#include "Engine/Host/Host.h"
#include "Engine/Render/Renderer.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/World/GameWorld.h"
#include "Tools/Harness/NativeServices.h"
#include "Tools/Harness/Session.h"
#include "Tools/Player/Eyes.h"
#include "Tools/Player/Player.h"

using namespace game;
using Clock = std::chrono::steady_clock;

namespace {

// main has the same run played in several child processes and merges them frame by frame. In the
// child, Play lets the player act on what the eyes see and calls Measure for the frames between
// two looks. Measure advances the host by one frame, while OnPartEnded splits the time into parts
// through s_frame and s_partStart. PlayApart sends the Frame records back through a pipe, KeepBest
// joins them by index, and Get and Print turn them into medians and extremes that are held against
// the limits.
constexpr float FrameTime = 1 / 60.0f;
// The names are keys of s_frame. Measure fills in drawing itself, the others must match what the
// level reports; a part that isn't reported counts as 0.
constexpr const char* Parts[] = {"ground", "objects", "physics", "controllers", "drawing"};
constexpr double MedianLimit = 0.2, RareLimit = 0.5, WorstLimit = 2.5;  // Milliseconds; rare: 1 of 100.
constexpr int Bosses = 4;

// What is measured in one frame. Times in milliseconds.
struct Frame {
    // The record goes through a pipe as raw bytes, so its fields must be plain values, without
    // pointers or strings.
    float parts[std::size(Parts)];
    float total, box2d;  // Box2D's own step.
    float objects, enemies;
    float drawCalls, filledScreens;
    float distance;  // Metres.
    EnvironmentIndex environment;
    int bossKills;
    bool saves;
};

double ToMilliseconds(Clock::duration time) {
    return std::chrono::duration<double, std::milli>(time).count();
}

int GetNumber(const char* name, int fallback) {
    const char* text = std::getenv(name);
    return text ? std::atoi(text) : fallback;
}

// Times of the current frame by part; Measure clears it before the frame.
std::map<std::string, double> s_frame;
Clock::time_point s_partStart;

// A part lasts from the end of the one before it: ends at 0.10 and 0.25 ms give 0.10 and 0.15.
// Times are added up, so a part may be reported more than once in a frame.
void OnPartEnded(const char* part) {
    const Clock::time_point now = Clock::now();
    s_frame[part] += ToMilliseconds(now - s_partStart);
    s_partStart = now;
}

// One frame; none when no run is played in it.
std::optional<Frame> Measure() {
    engine::Director& director = engine::Director::getInstance();
    NativeServices& platform = NativeServices::getInstance();
    // Taken before the frame, which may replace the level. It is compared with the current level
    // afterwards, before anything is read from it.
    const auto* level = dynamic_cast<LevelBase*>(director.getRunningScene());
    // Leaves only the calls of this frame for the search for saves below.
    platform.ForgetCalls();
    s_frame.clear();
    const Clock::time_point start = s_partStart = Clock::now();
    engine::Host::getInstance().frame(1, FrameTime);
    const Clock::time_point end = Clock::now();
    // The frame in which the totem ends a level takes it down, behind a black screen.
    if (!level || level != LevelManager::GetInstance()->GetCurrentLevel() || s_frame.empty())
        return std::nullopt;

    // Drawing is what remains after the last reported part. This must follow the check for an
    // empty s_frame, which it would defeat.
    s_frame["drawing"] = ToMilliseconds(end - s_partStart);
    Frame frame;
    for (size_t i = 0; i < std::size(Parts); ++i) frame.parts[i] = float(s_frame[Parts[i]]);
    frame.total = float(ToMilliseconds(end - start));
    frame.box2d = GameWorld::m_game_world->GetProfile().step;
    frame.objects = float(level->GetLiveObjects().size());
    frame.enemies = float(EnemyController::GetInstance()->GetEnemies().size());
    frame.drawCalls = float(director.getRenderer().getDrawnBatches());
    frame.filledScreens = director.getRenderer().getFilledScreens();
    frame.distance = GameData::GetInstance()->GetTotalDistance();
    frame.environment = level->GetEnvironment();
    frame.bossKills = GameData::GetInstance()->GetBossKills();
    // A frame counts as saving when a platform call in it names this key.
    frame.saves = std::ranges::any_of(platform.GetCalls(), [](const std::string& call) {
        return call.find("persister_hash_") != std::string::npos;
    });
    return frame;
}

std::vector<Frame> Play() {
    const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe");
    Session session({"--assets", program.parent_path() / "assets", "--run", "city", "--hero", "605/75",
                     "--seed", std::to_string(GetNumber("SEED", 1))},
                    "");
    session.Open(1280, 720);
    session.StartRun();

    // Set for the measured frames only, and cleared before the session ends.
    LevelBase::m_onPartEnded = OnPartEnded;
    LevelManager& levels = *LevelManager::GetInstance();
    std::vector<Frame> frames;
    Player player(Aim::get("all"));
    Eyes eyes;
    // 108000 frames, or 30 minutes of play at 60 frames a second, so a player who gets stuck can't
    // keep the run going forever.
    constexpr int MostLooks = 30 * 3600 / FramesPerLook;
    for (int look = 0; look < MostLooks && GameData::GetInstance()->GetBossKills() < Bosses; ++look) {
        auto* level = dynamic_cast<LevelBase*>(engine::Director::getInstance().getRunningScene());
        if (level && level == levels.GetCurrentLevel() && GameData::GetInstance()->IsDead()) {
            // He has fallen into a pit: the same environment once more.
            GameData::GetInstance()->ResetHealth();
            levels.RunSurvival(levels.GetEnvironment(), LoaderContinueRun);
        } else if (const std::optional<Sight> sight = level ? eyes.look() : std::nullopt) {
            // Full health at each look keeps the hero alive whatever hits him between looks.
            GameData::GetInstance()->ResetHealth();
            player.play(*sight);
        }
        for (int i = 0; i < FramesPerLook; ++i)
            if (const std::optional<Frame> frame = Measure()) frames.push_back(*frame);
    }
    LevelBase::m_onPartEnded = nullptr;
    return frames;
}

// In a process of its own, since a game begins only once in each.
std::vector<Frame> PlayApart() {
    int ends[2];
    // An empty result makes main fail.
    if (pipe(ends) != 0) return {};
    if (fork() == 0) {
        close(ends[0]);
        FILE* out = fdopen(ends[1], "wb");
        const std::vector<Frame> frames = Play();
        fwrite(frames.data(), sizeof(Frame), frames.size(), out);
        // Flushes the last records, which _exit would lose.
        fclose(out);
        // Skips the exit handlers and the stdio buffers inherited from the parent, which would
        // otherwise run or be written twice.
        _exit(0);
    }
    // While the parent holds a writing end, fread would never see the end of the pipe.
    close(ends[1]);
    FILE* in = fdopen(ends[0], "rb");
    std::vector<Frame> frames;
    for (Frame frame; fread(&frame, sizeof(frame), 1, in) == 1;) frames.push_back(frame);
    fclose(in);
    // Only after reading: a child that fills the pipe blocks until somebody empties it, so waiting
    // first could hang both.
    wait(nullptr);
    return frames;
}

// Each time is lowered on its own, so the parts of a merged frame may come from different runs and
// add up to less than its total. Counts and distances stay as the first run had them.
void KeepBest(Frame& best, const Frame& other) {
    for (size_t i = 0; i < std::size(Parts); ++i) best.parts[i] = std::min(best.parts[i], other.parts[i]);
    best.total = std::min(best.total, other.total);
    best.box2d = std::min(best.box2d, other.box2d);
}

// The value below which a share of the frames stays.
template <class GetValue>
double Get(const std::vector<Frame>& frames, double share, GetValue getValue) {
    std::vector<float> values;
    for (const Frame& frame : frames) values.push_back(std::invoke(getValue, frame));
    std::sort(values.begin(), values.end());
    // Share 0.5 of four values gives index 1, the lower of the middle two; share 1 gives the
    // largest. There must be at least one frame.
    return values[size_t(share * double(values.size() - 1))];
}

template <class GetValue>
void Print(const char* name, const std::vector<Frame>& frames, GetValue getValue) {
    std::printf("%-12s median %.3f ms, 99%% %.3f ms, worst %.2f ms\n", name, Get(frames, 0.5, getValue),
                Get(frames, 0.99, getValue), Get(frames, 1, getValue));
}

}  // namespace

int main() {
    std::vector<Frame> frames = PlayApart();
    for (int run = 1; run < GetNumber("RUNS", 3); ++run) {
        const std::vector<Frame> again = PlayApart();
        // Merging by index makes sense only if frame i is the same moment in both runs, hence the
        // exact comparison of length and final distance.
        if (again.size() != frames.size() || again.empty() ||
            again.back().distance != frames.back().distance) {
            std::fprintf(stderr, "The same seed gave another run\n");
            return 1;
        }
        for (size_t i = 0; i < frames.size(); ++i) KeepBest(frames[i], again[i]);
    }
    if (frames.empty()) return 1;
    // Copied now, since saving frames are removed from the list later.
    const Frame last = frames.back();
    std::printf("run          %.0f m, %d bosses, %zu frames\n", double(last.distance), last.bossKills,
                frames.size());

    for (const auto environment : {EnvironmentIndex::City, EnvironmentIndex::Forest, EnvironmentIndex::Cave,
                                   EnvironmentIndex::Swamp}) {
        std::vector<Frame> there;
        std::ranges::copy_if(frames, std::back_inserter(there),
                             [=](const Frame& frame) { return frame.environment == environment; });
        if (there.empty()) continue;
        std::printf("%-12s draw calls median %.0f, most %.0f; screens filled median %.1f, most %.1f\n",
                    EnumNames<EnvironmentIndex>().ToString(environment, "").c_str(),
                    Get(there, 0.5, &Frame::drawCalls), Get(there, 1, &Frame::drawCalls),
                    Get(there, 0.5, &Frame::filledScreens), Get(there, 1, &Frame::filledScreens));
    }
    std::printf("objects      median %.0f, most %.0f; enemies median %.0f, most %.0f\n",
                Get(frames, 0.5, &Frame::objects), Get(frames, 1, &Frame::objects),
                Get(frames, 0.5, &Frame::enemies), Get(frames, 1, &Frame::enemies));

    std::vector<Frame> saving;
    std::ranges::copy_if(frames, std::back_inserter(saving), &Frame::saves);
    // Frames that save are printed on a line of their own and don't count towards the limits.
    std::erase_if(frames, [](const Frame& frame) { return frame.saves; });
    for (size_t i = 0; i < std::size(Parts); ++i)
        Print(Parts[i], frames, [i](const Frame& frame) { return frame.parts[i]; });
    Print("(box2d)", frames, &Frame::box2d);
    if (!saving.empty())
        Print(("saves (" + std::to_string(saving.size()) + ")").c_str(), saving, &Frame::total);
    Print("frame", frames, &Frame::total);
    std::printf("limits       median %.3f ms, 99%% %.3f ms, worst %.2f ms\n", MedianLimit, RareLimit,
                WorstLimit);
    const bool holds = Get(frames, 0.5, &Frame::total) < MedianLimit &&
                       Get(frames, 0.99, &Frame::total) < RareLimit &&
                       Get(frames, 1, &Frame::total) < WorstLimit;
    // Fast frames aren't enough: the run must also have beaten the four bosses.
    return holds && last.bossKills == Bosses ? 0 : 1;
}
