// The host's operations for a Java program: the class engine.Host.
#include <fstream>
#include <memory>
#include <mutex>

#include "Engine/Base/Log.h"
#include "Engine/Host/Host.h"
#include "Engine/Host/Jni.h"

using engine::Host;
using engine::Jni;

// Builds the exported name by which Java finds a native method: step becomes
// Java_engine_Host_step. Renaming one here or in the Java class breaks the link, which shows when
// the method is called.
#define OPERATION(type, name, ...) JNIEXPORT type JNICALL Java_engine_Host_##name(__VA_ARGS__)

extern "C" {

// The sink must be copyable, so file and lock are shared by its copies, and the file stays open as
// long as one of them lives. The lock keeps lines from several threads apart. If the file can't be
// opened, the former sink stays.
OPERATION(void, setLogFile, JNIEnv* env, jclass, jstring path) {
    const auto file = std::make_shared<std::ofstream>(Jni::toText(env, path));
    if (!*file) return;
    engine::setLogSink([file, lock = std::make_shared<std::mutex>()](const std::string& line) {
        const std::lock_guard guard(*lock);
        *file << line << std::endl;
    });
}

OPERATION(jboolean, open, JNIEnv* env, jclass, jstring assetFolder, jstring dataFolder, jint width,
          jint height, jboolean visible) {
    Host::Options options;
    options.assetFolder = Jni::toText(env, assetFolder);
    options.writableFolder = Jni::toText(env, dataFolder);
    options.width = width;
    options.height = height;
    options.visible = visible;
    return Host::getInstance().open(options);
}

OPERATION(jboolean, step, JNIEnv*, jclass) {
    return Host::getInstance().step();
}

OPERATION(void, frame, JNIEnv*, jclass, jint count, jfloat seconds) {
    Host::getInstance().frame(count, seconds);
}

OPERATION(void, touch, JNIEnv*, jclass, jint phase, jint id, jfloat x, jfloat y) {
    // The number is taken unchecked, so Java must count the phases in the order of the
    // enumeration.
    Host::getInstance().touch(static_cast<engine::InputDispatcher::Phase>(phase), id, x, y);
}

OPERATION(void, key, JNIEnv*, jclass, jint code, jboolean down) {
    Host::getInstance().key(code, down);
}

OPERATION(jint, getGamepadButtons, JNIEnv*, jclass) {
    // The highest bit is 11, so the sign is never touched.
    return static_cast<jint>(Host::getInstance().getGamepadButtons());
}

OPERATION(void, background, JNIEnv*, jclass) {
    Host::getInstance().background();
}

OPERATION(void, foreground, JNIEnv*, jclass) {
    Host::getInstance().foreground();
}

OPERATION(jboolean, screenshot, JNIEnv* env, jclass, jstring file) {
    return Host::getInstance().screenshot(Jni::toText(env, file));
}

OPERATION(void, close, JNIEnv*, jclass) {
    Host::getInstance().close();
}
}
