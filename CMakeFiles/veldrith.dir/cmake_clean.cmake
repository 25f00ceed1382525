file(REMOVE_RECURSE
  "libveldrith.pdb"
  "libveldrith.so"
)

# Per-language clean rules from dependency scanning.
foreach(lang CXX)
  include(CMakeFiles/veldrith.dir/cmake_clean_${lang}.cmake OPTIONAL)
endforeach()
