/*
 * Links the engine to a Java virtual machine: it keeps the machine's pointer, fetches the
 * environment of the calling thread from it, looks up static methods and converts texts. The load
 * hook at the end sets the pointer first, since the start hook after it is given an environment
 * made from it.
 */
#include "Engine/Host/Jni.h"

#include "Engine/Base/Utf8.h"

namespace engine {

static JavaVM* s_vm = nullptr;

void Jni::setVm(JavaVM* vm) {
    s_vm = vm;
}

JavaVM* Jni::getVm() {
    return s_vm;
}

JNIEnv* Jni::getEnv() {
    if (!s_vm) return nullptr;
    void* env = nullptr;
    // Succeeds when the thread is already attached, as those that come from Java are.
    if (s_vm->GetEnv(&env, JNI_VERSION_1_6) == JNI_OK) return static_cast<JNIEnv*>(env);
    // As a daemon, so that a forgotten thread never keeps the machine from ending.
    return s_vm->AttachCurrentThreadAsDaemon(&env, nullptr) == JNI_OK ? static_cast<JNIEnv*>(env) : nullptr;
}

bool Jni::clearException(JNIEnv* env) {
    if (!env->ExceptionCheck()) return false;
    env->ExceptionClear();
    return true;
}

// On failure the method given is left as it was.
bool Jni::findStaticMethod(StaticMethod& method, const std::string& classPath, const std::string& name,
                           const std::string& signature) {
    JNIEnv* env = classPath.empty() ? nullptr : getEnv();
    if (!env) return false;
    // What went wrong before must not make this search fail.
    clearException(env);
    jclass classId = env->FindClass(classPath.c_str());
    if (clearException(env) || !classId) return false;
    jmethodID id = env->GetStaticMethodID(classId, name.c_str(), signature.c_str());
    if (clearException(env) || !id) {
        // A native thread may never return to Java, which would free local references by itself.
        env->DeleteLocalRef(classId);
        return false;
    }
    method = {env, classId, id};
    return true;
}

std::string Jni::toText(JNIEnv* env, jstring text) {
    if (!text) return "";
    // Counts UTF-16 units: a character beyond the basic plane takes two.
    std::u16string characters(env->GetStringLength(text), u'\0');
    env->GetStringRegion(text, 0, static_cast<jsize>(characters.size()),
                         reinterpret_cast<jchar*>(characters.data()));
    return fromUtf16(characters);
}

jstring Jni::toJava(JNIEnv* env, const std::string& text) {
    const std::u16string characters = toUtf16(text);
    return env->NewString(reinterpret_cast<const jchar*>(characters.data()),
                          static_cast<jsize>(characters.size()));
}

}  // namespace engine

// Java has loaded the library.
extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    engine::Jni::setVm(vm);
    engine::startApplication(engine::Jni::getEnv());
    return JNI_VERSION_1_6;
}
