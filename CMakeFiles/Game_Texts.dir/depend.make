# Empty dependencies file for Game_Texts.
# This may be replaced when dependencies are built.
