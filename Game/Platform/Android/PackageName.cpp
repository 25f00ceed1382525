/*
 * Takes class paths from Java and derives the paths of neighbouring classes from them.
 */
#include "Game/Platform/Android/PackageName.h"

#include "Game/Platform/Android/JavaMethod.h"

namespace game {

std::string PackageName::GetPackageName(PackageId id, const std::string& className) {
    const std::string& path = m_packagesMap[id];
    // With "a/b/Foo" registered, asking for "Bar" gives "a/b/Bar". A path without a slash comes
    // back unchanged.
    const size_t slash = path.rfind('/');
    return slash == std::string::npos ? path : path.substr(0, slash + 1) + className;
}

bool IsValidDevice() {
    const std::string common = PackageName::GetPackageName(PackageId::UtilsPackage, "Common");
    return JavaMethod<bool()>(common, "validDevice", "IsValidDevice").Call().value_or(false);
}

}  // namespace game

extern "C" JNIEXPORT void JNICALL Java_tavrelgames_utils_PackageName_SetPackageName(JNIEnv* env, jobject,
                                                                                    jint id, jstring path) {
    // The number is cast unchecked, so Java must count in PackageId's order, from 0 for the
    // activity.
    game::PackageName::SetPackageName(static_cast<game::PackageId>(id), engine::Jni::toText(env, path));
}
