
# Consider dependencies only in project.
set(CMAKE_DEPENDS_IN_PROJECT_ONLY OFF)

# The set of languages for which implicit dependencies are needed:
set(CMAKE_DEPENDS_LANGUAGES
  )

# The set of dependency files which are needed:
set(CMAKE_DEPENDS_DEPENDENCY_FILES
  "/tmp/wt/texts/Game/Core/Utils/GameTypes.cpp" "CMakeFiles/Game_Core.dir/Game/Core/Utils/GameTypes.cpp.o" "gcc" "CMakeFiles/Game_Core.dir/Game/Core/Utils/GameTypes.cpp.o.d"
  "/tmp/wt/texts/Game/Core/Utils/MD5.cpp" "CMakeFiles/Game_Core.dir/Game/Core/Utils/MD5.cpp.o" "gcc" "CMakeFiles/Game_Core.dir/Game/Core/Utils/MD5.cpp.o.d"
  "/tmp/wt/texts/Game/Core/Utils/RandomNumbers.cpp" "CMakeFiles/Game_Core.dir/Game/Core/Utils/RandomNumbers.cpp.o" "gcc" "CMakeFiles/Game_Core.dir/Game/Core/Utils/RandomNumbers.cpp.o.d"
  "/tmp/wt/texts/Game/Core/Utils/StringUtils.cpp" "CMakeFiles/Game_Core.dir/Game/Core/Utils/StringUtils.cpp.o" "gcc" "CMakeFiles/Game_Core.dir/Game/Core/Utils/StringUtils.cpp.o.d"
  "/tmp/wt/texts/Game/Core/Utils/XmlUtils.cpp" "CMakeFiles/Game_Core.dir/Game/Core/Utils/XmlUtils.cpp.o" "gcc" "CMakeFiles/Game_Core.dir/Game/Core/Utils/XmlUtils.cpp.o.d"
  )

# Targets to which this target links.
set(CMAKE_TARGET_LINKED_INFO_FILES
  )

# Fortran module output directory.
set(CMAKE_Fortran_TARGET_MODULE_DIR "")
