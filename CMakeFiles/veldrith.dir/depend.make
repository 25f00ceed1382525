# Empty dependencies file for veldrith.
# This may be replaced when dependencies are built.
