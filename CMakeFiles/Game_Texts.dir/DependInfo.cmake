
# Consider dependencies only in project.
set(CMAKE_DEPENDS_IN_PROJECT_ONLY OFF)

# The set of languages for which implicit dependencies are needed:
set(CMAKE_DEPENDS_LANGUAGES
  )

# The set of dependency files which are needed:
set(CMAKE_DEPENDS_DEPENDENCY_FILES
  "/tmp/wt/texts/Game/Texts/BrazilianTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/BrazilianTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/BrazilianTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/ChineseTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/ChineseTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/ChineseTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/CzechTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/CzechTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/CzechTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/DutchTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/DutchTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/DutchTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/EnglishTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/EnglishTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/EnglishTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/FrenchTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/FrenchTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/FrenchTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/GermanTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/GermanTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/GermanTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/ItalianTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/ItalianTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/ItalianTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/JapaneseTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/JapaneseTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/JapaneseTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/KoreanTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/KoreanTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/KoreanTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/PortugueseTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/PortugueseTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/PortugueseTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/RussianTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/RussianTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/RussianTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/SpanishTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/SpanishTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/SpanishTexts.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/TextBase.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/TextBase.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/TextBase.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/TextDb.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/TextDb.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/TextDb.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/TextFactory.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/TextFactory.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/TextFactory.cpp.o.d"
  "/tmp/wt/texts/Game/Texts/TurkishTexts.cpp" "CMakeFiles/Game_Texts.dir/Game/Texts/TurkishTexts.cpp.o" "gcc" "CMakeFiles/Game_Texts.dir/Game/Texts/TurkishTexts.cpp.o.d"
  )

# Targets to which this target links.
set(CMAKE_TARGET_LINKED_INFO_FILES
  )

# Fortran module output directory.
set(CMAKE_Fortran_TARGET_MODULE_DIR "")
