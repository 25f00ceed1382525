#pragma once

#include <optional>
#include <string>
#include <tuple>
#include <type_traits>

#include "Engine/Base/Log.h"
#include "Engine/Host/Jni.h"

namespace game {

template <typename Signature>
class JavaMethod;

// A static method of one of the app's Java classes, searched anew for every use. It takes and returns bool,
// int and std::string; the signature that Java must have follows from that.
//
//     JavaMethod<int(std::string, int)> loadInt(classPath, "loadInt", "LoadInt");
//     return loadInt.Call(key, fallback).value_or(fallback);
template <typename Result, typename... Parameters>
class JavaMethod<Result(Parameters...)> {
public:
    // The result, empty when Java lacks the method or threw. Without a result: whether the method ran.
    using Answer = std::conditional_t<std::is_void_v<Result>, bool, std::optional<Result>>;

    // With the name of an operation a missing method is logged.
    JavaMethod(const std::string& classPath, const char* name, const char* operation = nullptr) {
        const std::string signature = "(" + (std::string() + ... + GetCode<Parameters>()) + ")";
        const bool found = engine::Jni::findStaticMethod(m_method, classPath, name,  //
                                                         signature + GetCode<Result>());
        if (!found && operation) engine::log("%s - WRONG JNI FUNCTION!!!", operation);
    }
    ~JavaMethod() {
        if (IsFound()) m_method.env->DeleteLocalRef(m_method.classId);
    }
    JavaMethod(const JavaMethod&) = delete;
    JavaMethod& operator=(const JavaMethod&) = delete;

    bool IsFound() const { return m_method.env; }

    Answer Call(const Parameters&... parameters) const {
        if (!IsFound()) return Answer();
        const std::tuple arguments{ToJava(parameters)...};
        return std::apply([this](auto... values) { return this->CallWith(values...); }, arguments);
    }

private:
    template <typename Type>
    static constexpr const char* GetCode() {
        if constexpr (std::is_void_v<Type>) return "V";
        if constexpr (std::is_same_v<Type, bool>) return "Z";
        if constexpr (std::is_same_v<Type, int>) return "I";
        if constexpr (std::is_same_v<Type, std::string>) return "Ljava/lang/String;";
    }

    jboolean ToJava(bool value) const { return value ? JNI_TRUE : JNI_FALSE; }
    jint ToJava(int value) const { return value; }
    jstring ToJava(const std::string& value) const { return engine::Jni::toJava(m_method.env, value); }

    void Release(jint) const {}
    void Release(jstring text) const { m_method.env->DeleteLocalRef(text); }

    // Also releases the arguments, before what Java has returned.
    template <typename... Values>
    Answer CallWith(Values... values) const {
        const auto [env, classId, method] = m_method;
        if constexpr (std::is_void_v<Result>) {
            env->CallStaticVoidMethod(classId, method, values...);
            const bool hasRun = !engine::Jni::clearException(env);
            (Release(values), ...);
            return hasRun;
        } else if constexpr (std::is_same_v<Result, std::string>) {
            const auto text = static_cast<jstring>(env->CallStaticObjectMethod(classId, method, values...));
            Answer answer;
            if (!engine::Jni::clearException(env)) answer = engine::Jni::toText(env, text);
            (Release(values), ...);
            env->DeleteLocalRef(text);
            return answer;
        } else {
            Answer answer;
            if constexpr (std::is_same_v<Result, bool>) {
                answer = env->CallStaticBooleanMethod(classId, method, values...) != JNI_FALSE;
            } else {
                answer = env->CallStaticIntMethod(classId, method, values...);
            }
            if (engine::Jni::clearException(env)) answer.reset();
            (Release(values), ...);
            return answer;
        }
    }

    engine::Jni::StaticMethod m_method;
};

}  // namespace game
