# CMake generated Testfile for 
# Source directory: /tmp/wt/texts
# Build directory: /tmp/wt/texts
# 
# This file includes the relevant testing commands required for 
# testing this directory and lists subdirectories to be tested as well.
add_test([=[Tests_Game_Texts]=] "/tmp/wt/texts/Tests_Game_Texts")
set_tests_properties([=[Tests_Game_Texts]=] PROPERTIES  WORKING_DIRECTORY "/tmp/wt/texts" _BACKTRACE_TRIPLES "/tmp/wt/texts/CMakeLists.txt;95;add_test;/tmp/wt/texts/CMakeLists.txt;0;")
subdirs("Tools")
