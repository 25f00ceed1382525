file(REMOVE_RECURSE
  "CMakeFiles/Engine.dir/Engine/Base/Counted.cpp.o"
  "CMakeFiles/Engine.dir/Engine/Base/Counted.cpp.o.d"
  "CMakeFiles/Engine.dir/Engine/Base/Geometry.cpp.o"
  "CMakeFiles/Engine.dir/Engine/Base/Geometry.cpp.o.d"
)

# Per-language clean rules from dependency scanning.
foreach(lang CXX)
  include(CMakeFiles/Engine.dir/cmake_clean_${lang}.cmake OPTIONAL)
endforeach()
