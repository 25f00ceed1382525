/*
 * Builds a JSON text with one key, "scene": the class name of the running scene, or an empty
 * string when none runs.
 */
#include "Game/Core/App/StateReport.h"

#include <cxxabi.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <cstdlib>
#include <typeinfo>

#include "Engine/App/Director.h"
#include "Engine/Scene/Scene.h"

namespace game {

// The class of an object without its namespace.
static std::string GetClassName(const std::type_info& type) {
    int status = 0;
    // The result is allocated with malloc, hence the free below. On failure it is null, and the
    // raw type name serves instead.
    char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
    const std::string name = readable ? readable : type.name();
    std::free(readable);
    // "game::Loader" becomes "Loader". Without a colon rfind gives npos, and npos + 1 wraps to 0,
    // which keeps the whole name.
    return name.substr(name.rfind(':') + 1);
}

std::string GetStateReport() {
    rapidjson::StringBuffer buffer;
    rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
    writer.StartObject();

    const engine::Scene* scene = engine::Director::getInstance().getRunningScene();
    writer.Key("scene");
    writer.String(scene ? GetClassName(typeid(*scene)).c_str() : "");

    writer.EndObject();
    return buffer.GetString();
}

}  // namespace game
