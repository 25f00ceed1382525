#pragma once

#include <jni.h>

#include <string>

namespace engine {

// The start hook, which the game defines: makes its Application object. Called once while the library loads,
// before window, graphics or audio exist. The environment may be null.
void startApplication(JNIEnv* env);

// Calls into Java from the thread it runs on. Every failure is clean: false, nothing to release, no pending
// exception.
class Jni {
public:
    // Set by the load hook, or by a host that stands in for the virtual machine. May be null.
    static void setVm(JavaVM* vm);
    static JavaVM* getVm();
    // The calling thread's environment; attaches the thread when needed. Null without a virtual machine.
    static JNIEnv* getEnv();

    struct StaticMethod {
        JNIEnv* env = nullptr;
        jclass classId = nullptr;  // A local reference; the caller deletes it.
        jmethodID method = nullptr;
    };
    // A class path with slashes, a method and its signature.
    static bool findStaticMethod(StaticMethod& method, const std::string& classPath, const std::string& name,
                                 const std::string& signature);
    // Clears a pending exception; true when there was one.
    static bool clearException(JNIEnv* env);

    // Through UTF-16, so that every character survives. Null reads as empty.
    static std::string toText(JNIEnv* env, jstring text);
    static jstring toJava(JNIEnv* env, const std::string& text);
};

}  // namespace engine
