file(REMOVE_RECURSE
  "CMakeFiles/Game_Core.dir/Game/Core/Utils/GameTypes.cpp.o"
  "CMakeFiles/Game_Core.dir/Game/Core/Utils/GameTypes.cpp.o.d"
  "CMakeFiles/Game_Core.dir/Game/Core/Utils/MD5.cpp.o"
  "CMakeFiles/Game_Core.dir/Game/Core/Utils/MD5.cpp.o.d"
  "CMakeFiles/Game_Core.dir/Game/Core/Utils/RandomNumbers.cpp.o"
  "CMakeFiles/Game_Core.dir/Game/Core/Utils/RandomNumbers.cpp.o.d"
  "CMakeFiles/Game_Core.dir/Game/Core/Utils/StringUtils.cpp.o"
  "CMakeFiles/Game_Core.dir/Game/Core/Utils/StringUtils.cpp.o.d"
  "CMakeFiles/Game_Core.dir/Game/Core/Utils/XmlUtils.cpp.o"
  "CMakeFiles/Game_Core.dir/Game/Core/Utils/XmlUtils.cpp.o.d"
)

# Per-language clean rules from dependency scanning.
foreach(lang CXX)
  include(CMakeFiles/Game_Core.dir/cmake_clean_${lang}.cmake OPTIONAL)
endforeach()
