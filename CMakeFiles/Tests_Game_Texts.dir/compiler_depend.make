# Empty compiler generated dependencies file for Tests_Game_Texts.
# This may be replaced when dependencies are built.
