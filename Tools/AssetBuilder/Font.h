#pragma once

#include <set>
#include <string>

namespace assets {

struct FontStyle {
    double points;   // height of the capitals' em square
    double slant;    // share of the height by which the upper edge leans to the right
    double outline;  // dark edge in points that keeps white letters readable on any ground
};

// Bakes the characters from the font file into NAME.fnt and NAME.png. Characters that the file
// lacks come from the spare file, if one is named. Metrics are texture pixels.
void writeFont(const std::string& folder, const std::string& name, const std::string& fontFile,
               const std::string& spareFile, const FontStyle& style, const std::set<char32_t>& characters);

// The characters that stand in a text in UTF-8.
std::set<char32_t> charactersOf(const std::string& text);

// The file of an installed font, by a pattern such as "Roboto Condensed:bold:italic".
std::string findFont(const std::string& pattern);

}  // namespace assets
