# Empty compiler generated dependencies file for Engine.
# This may be replaced when dependencies are built.
