#include "Engine/Base/Log.h"
#include "Engine/Host/Jni.h"
#include "Game/Core/App/GameApplication.h"

void engine::startApplication(JNIEnv*) {
    log("Veldrith: the library is loaded");
    new game::GameApplication();  // Never deleted; the engine finds it.
}
