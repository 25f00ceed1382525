file(REMOVE_RECURSE
  "CMakeFiles/Tests_Game_Texts.dir/Tests/Game/Texts/LanguagesTest.cpp.o"
  "CMakeFiles/Tests_Game_Texts.dir/Tests/Game/Texts/LanguagesTest.cpp.o.d"
  "CMakeFiles/Tests_Game_Texts.dir/Tests/Game/Texts/TextDbTest.cpp.o"
  "CMakeFiles/Tests_Game_Texts.dir/Tests/Game/Texts/TextDbTest.cpp.o.d"
  "Tests_Game_Texts"
  "Tests_Game_Texts.pdb"
)

# Per-language clean rules from dependency scanning.
foreach(lang CXX)
  include(CMakeFiles/Tests_Game_Texts.dir/cmake_clean_${lang}.cmake OPTIONAL)
endforeach()
