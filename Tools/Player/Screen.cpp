/*
 * Lets time pass in the game and works its menus by way of a state report. read parses the report,
 * and find, get and shows answer from that reading until the next one. tap and waitFor repeat
 * reading and waiting until the thing appears or a minute is over. All waiting goes through wait,
 * which also gathers the pictures for the sheets.
 */
#include "Tools/Player/Screen.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <stdexcept>

#include "Engine/App/Director.h"
#include "Engine/Host/Host.h"
#include "Engine/Scene/Scene.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Tools/Harness/Session.h"
#include "Tools/Harness/StateReport.h"

using engine::Host;
using Phase = engine::InputDispatcher::Phase;

constexpr float FrameTime = 1.0f / 60;
constexpr int Minute = 3600, Glance = 10;  // Frames.
constexpr int BackKey = 6;

// Two numbers with a colon between them, the first above 0.
static std::pair<int, int> getPair(const game::Session& session, const char* option, const char* otherwise) {
    const std::vector<std::string> words = game::StringUtils::Split(session.Get(option, otherwise), ":");
    if (words.size() != 2 || game::Session::ToNumber(words[0]) < 1)
        throw std::invalid_argument(std::string(option) + " takes a pair such as " + otherwise);
    return {game::Session::ToNumber(words[0]), game::Session::ToNumber(words[1])};
}

Screen::Screen(game::Session& session)
    : m_folder(session.Get("--show")), m_framesPerPicture(std::max(1, session.GetNumber("--every", 60))) {
    // The session is opened last of all, when both pairs have proved readable.
    const auto [frameRate, lateFrames] = getPair(session, "--frames", "60:0");
    m_pace = game::Pace(frameRate, lateFrames);
    const auto [across, down] = getPair(session, "--screen", "16:9");
    const int width = m_folder.empty() ? 160 : 640;
    // With 16:9 this gives 160 by 90, or 640 by 360 when pictures are wanted.
    session.Open(width, width * down / across);
    if (!m_folder.empty()) std::filesystem::create_directories(m_folder);
}

// The loading screen, which is a bare scene, goes on only when it has been seen.
static bool isLoading() {
    const engine::Scene* scene = engine::Director::getInstance().getRunningScene();
    // The exact type is compared, because a cast would also accept every scene derived from it.
    return !scene || typeid(*scene) == typeid(engine::Scene);
}

void Screen::wait(int frames) {
    Host& host = Host::getInstance();
    // What a frame takes beyond the wanted time is carried over: after a wait for 1 frame that
    // lasted 2, the next wait for 1 draws none. The tenth of a frame keeps rounding from adding
    // one.
    for (m_waitTime += frames * double(FrameTime); m_waitTime > FrameTime / 10;) {
        const bool isPicture = !m_folder.empty() && ++m_frames % m_framesPerPicture == 0;
        const float time = m_pace.next();
        isPicture || isLoading() ? host.frame(1, time) : host.frameUnseen(1, time);
        m_waitTime -= time;
        if (isPicture) m_sheet.Take();
        if (m_sheet.GetCount() == 12) writeSheet();
    }
}

void Screen::writeSheet() {
    // The destructor calls this too, for a last sheet with fewer than twelve pictures; an empty
    // one leaves no file.
    if (m_sheet.GetCount() == 0) return;
    char name[32];
    std::snprintf(name, sizeof name, "/%04d.png", m_sheets++);
    m_sheet.Write(m_folder + name);
}

void Screen::read() {
    m_state = rapidjson::Document();  // The old one would keep the memory of all before it.
    m_state.Parse(game::GetStateReport().c_str());
}

const rapidjson::Value* Screen::find(const std::string& text) const {
    const rapidjson::Value* found = nullptr;  // The last lies on top.
    for (const auto& shown : m_state["texts"].GetArray())
        if (shown["text"].GetString() == text) found = &shown;
    return found;
}

void Screen::tap(const std::string& text) {
    // A continue below still runs the wait in the loop's head, so there are 360 tries, 10 frames
    // apart.
    for (int i = 0; i < Minute; i += Glance, wait(Glance)) {
        read();
        if (!shows(text) || m_state["inputLocked"].GetBool()) continue;
        // Lists are laid out when a frame is drawn.
        Host::getInstance().frame(1, FrameTime);
        // The drawn frame may have moved the text, so its place is read anew before the touch.
        read();
        if (!shows(text)) continue;
        const float x = (*find(text))["x"].GetFloat(), y = (*find(text))["y"].GetFloat();
        Host::getInstance().touch(Phase::Began, 0, x, y);
        // Frames pass between the two phases, so that the game sees the finger down before it is
        // lifted.
        wait(2);
        Host::getInstance().touch(Phase::Ended, 0, x, y);
        return wait(2 * Glance);
    }
    throw std::runtime_error("\"" + text + "\" can't be tapped: " + game::GetStateReport());
}

void Screen::waitFor(const std::string& scene) {
    for (int i = 0; i < Minute; i += Glance, wait(Glance)) {
        read();
        if (get("scene") == scene) return;
    }
    throw std::runtime_error(scene + " doesn't appear: " + game::GetStateReport());
}

void Screen::pressBack() {
    Host::getInstance().key(BackKey, true);
    Host::getInstance().key(BackKey, false);
    // Gives the game a second to react before the menus are read again.
    wait(60);
}
