#pragma once

#include <string>
#include <vector>

#include "Engine/Base/Log.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Platform/Android/PackageName.h"
#include "Game/Platform/Android/ReportingController.h"
#include "Game/Texts/TextDb.h"
#include "Tests/Game/Data/SaveFolder.h"
#include "Tools/Harness/NativeServices.h"

namespace game {

// A new player, and a Java side that writes down what it is asked.
class JavaSide : public NewPlayer {
protected:
    using Lines = std::vector<std::string>;

    JavaSide() {
        TextDb::GetInstance()->SetLanguage(TextLanguage::English);
        m_java = NativeServices();
        m_java.Install();
        engine::setLogSink([this](const std::string& line) { m_log.push_back(line); });
    }
    ~JavaSide() override {
        EXPECT_EQ(engine::NativeVm::getInstance().getLiveReferences(), 0);
        engine::setLogSink(nullptr);
        ReportingController::GetInstance()->Init(nullptr, nullptr);
    }

    // What the game has asked since the last time.
    Lines TakeCalls() {
        const Lines calls = m_java.GetCalls();
        m_java.ForgetCalls();
        return calls;
    }
    Lines TakeLog() { return std::exchange(m_log, {}); }

    // The class at this path lacks everything from now on.
    static void Remove(const std::string& classPath) {
        engine::NativeVm::getInstance().removeClass(classPath);
    }
    static void Fail(const std::string& classPath, const std::string& method, const std::string& signature) {
        engine::NativeVm::getInstance().define(
            classPath, method, signature,
            [](const auto&) -> engine::NativeVm::Value { throw std::runtime_error("in Java"); });
    }

    NativeServices& m_java = NativeServices::getInstance();
    Lines m_log;
};

}  // namespace game
