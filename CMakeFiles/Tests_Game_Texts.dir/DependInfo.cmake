
# Consider dependencies only in project.
set(CMAKE_DEPENDS_IN_PROJECT_ONLY OFF)

# The set of languages for which implicit dependencies are needed:
set(CMAKE_DEPENDS_LANGUAGES
  )

# The set of dependency files which are needed:
set(CMAKE_DEPENDS_DEPENDENCY_FILES
  "/tmp/wt/texts/Tests/Game/Texts/LanguagesTest.cpp" "CMakeFiles/Tests_Game_Texts.dir/Tests/Game/Texts/LanguagesTest.cpp.o" "gcc" "CMakeFiles/Tests_Game_Texts.dir/Tests/Game/Texts/LanguagesTest.cpp.o.d"
  "/tmp/wt/texts/Tests/Game/Texts/TextDbTest.cpp" "CMakeFiles/Tests_Game_Texts.dir/Tests/Game/Texts/TextDbTest.cpp.o" "gcc" "CMakeFiles/Tests_Game_Texts.dir/Tests/Game/Texts/TextDbTest.cpp.o.d"
  )

# Targets to which this target links.
set(CMAKE_TARGET_LINKED_INFO_FILES
  "/tmp/wt/texts/CMakeFiles/veldrith.dir/DependInfo.cmake"
  )

# Fortran module output directory.
set(CMAKE_Fortran_TARGET_MODULE_DIR "")
