#pragma once

#include <map>
#include <string>
#include <vector>

#include "Tools/Harness/NativeVm.h"

namespace game {

// The platform's side of the game where no Java runs: answers what the game asks of the Java classes, keeps
// their store in a file, and writes down every call. Tests and tools change the answers.
class NativeServices {
public:
    static NativeServices& getInstance();

    std::string language = "eng", country = "USA";  // Three letters each, as the platform gives them.
    std::string version = "1.0";
    int deviceQuality = 1;
    bool isOnline = true;
    bool isVideoAvailable = false;

    // Registers the classes. With a file name the store is read from there and kept there.
    void Install(const std::string& storeFile = "");

    // Every call of the game since the start or the last ForgetCalls: method and arguments, with blanks
    // between them.
    const std::vector<std::string>& GetCalls() const { return m_calls; }
    void ForgetCalls() { m_calls.clear(); }

    // Calls a native entry point as Java would: "ConfirmAd", "5", "true". With a class before a dot only
    // those of that class. Throws std::invalid_argument for an unknown method or unfitting arguments.
    void CallEntryPoint(const std::string& method, const std::vector<std::string>& arguments);

private:
    using Arguments = engine::NativeVm::Arguments;
    using Value = engine::NativeVm::Value;

    void Define(const char* classPath, const char* method, const char* signature,
                std::function<Value(const Arguments&)> answer);
    void Load();
    void Save() const;

    std::vector<std::string> m_calls;
    std::string m_storeFile;
    std::map<std::string, std::string> m_texts;
    std::map<std::string, int> m_numbers;
};

}  // namespace game
