/*
 * Forwards loads and saves to static methods of one Java class. Nothing is cached here, so each
 * load asks Java again. The loads and saves first check that the method exists; if not, they
 * return at once, and only JavaMethod's own complaint is logged.
 */
#include "Game/Platform/Android/AndroidSecurePersister.h"

#include "Game/Platform/Android/JavaMethod.h"
#include "Game/Platform/Android/PackageName.h"

namespace game {

// The log names the keys alone: others can read it, and what the store holds is not for them.

static std::string GetStore() {
    // Asked for every call, so a path registered later is picked up.
    return PackageName::GetPackageName(PackageId::ServicesPackage, "AndroidPersister");
}

// No open batch is remembered here; pairing the two calls is up to the caller.
void AndroidSecurePersister::BeginBatch() {
    JavaMethod<void()>(GetStore(), "beginBatch", "BeginBatch").Call();
}

void AndroidSecurePersister::EndBatch() {
    JavaMethod<void()>(GetStore(), "endBatch", "EndBatch").Call();
}

std::string AndroidSecurePersister::LoadString(const std::string& key) {
    const JavaMethod<std::string(std::string)> loadString(GetStore(), "loadString", "LoadString");
    if (!loadString.IsFound()) return "";
    // A Java exception leaves the answer empty and so reads like an absent key.
    const std::string value = loadString.Call(key).value_or("");
    engine::log("AndroidSecurePersister::LoadString: %s", key.c_str());
    return value;
}

bool AndroidSecurePersister::SaveString(const std::string& key, const std::string& value) {
    const JavaMethod<void(std::string, std::string)> saveString(GetStore(), "saveString", "SaveString");
    if (!saveString.IsFound()) return true;
    engine::log("AndroidSecurePersister::SaveString: %s", key.c_str());
    saveString.Call(key, value);
    return true;
}

int AndroidSecurePersister::LoadInt(const std::string& key, int fallback) {
    const JavaMethod<int(std::string, int)> loadInt(GetStore(), "loadInt", "LoadInt");
    if (!loadInt.IsFound()) return fallback;
    // The fallback goes in twice: to Java as an argument, and to value_or for a call that throws.
    const int value = loadInt.Call(key, fallback).value_or(fallback);
    engine::log("AndroidSecurePersister::LoadInt: %s", key.c_str());
    return value;
}

bool AndroidSecurePersister::SaveInt(const std::string& key, int value) {
    const JavaMethod<void(std::string, int)> saveInt(GetStore(), "saveInt", "SaveInt");
    if (!saveInt.IsFound()) return true;
    engine::log("AndroidSecurePersister::SaveInt: %s", key.c_str());
    saveInt.Call(key, value);
    return true;
}

}  // namespace game
