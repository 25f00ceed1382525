#pragma once

#include <map>
#include <string>

namespace game {

// Where a Java class is found. The Java side registers one class path for each while it starts.
enum class PackageId {
    ActivityClass,    // the activity itself
    ServicesPackage,  // any class of the package, here and below
    UtilsPackage,
    PlatformPackage,
};

// The class paths of the app's Java side, with slashes.
class PackageName {
public:
    static void SetPackageName(PackageId id, const std::string& path) { m_packagesMap[id] = path; }

    // The path of a class that lies in the package registered for the id. Empty without a registration, so
    // that every search for the class fails.
    static std::string GetPackageName(PackageId id, const std::string& className);

    static const std::string& GetActivity() { return m_packagesMap[PackageId::ActivityClass]; }

private:
    static inline std::map<PackageId, std::string> m_packagesMap;
};

// Nothing in the game asks for it.
bool IsValidDevice();

}  // namespace game
