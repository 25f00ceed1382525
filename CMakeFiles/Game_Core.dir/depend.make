# Empty dependencies file for Game_Core.
# This may be replaced when dependencies are built.
