/*
 * Translates a short text format for particle effects into property lists in XML, one for each
 * effect name. An unindented line opens an effect, and the indented lines below it append keys to
 * its text until the next name. Words in the table become a number with an optional variance,
 * while textures, colours and modes have branches of their own. The XML frame is put around each
 * text only at the end, so that keys can simply be appended before.
 */
#include "Tools/AssetBuilder/Particles.h"

#include <sstream>
#include <stdexcept>
#include <vector>

namespace assets {

namespace {

// The words of the source and the keys of the property list; each takes a value and perhaps its spread.
const std::map<std::string, std::string> Keys = {{"count", "maxParticles"},
                                                 {"life", "particleLifespan"},
                                                 {"emit", "duration"},
                                                 {"angle", "angle"},
                                                 {"speed", "speed"},
                                                 {"gravity", "gravityy"},
                                                 {"wind", "gravityx"},
                                                 {"radial", "radialAcceleration"},
                                                 {"tangential", "tangentialAcceleration"},
                                                 {"size", "startParticleSize"},
                                                 {"endsize", "finishParticleSize"},
                                                 {"spin", "rotationStart"},
                                                 {"endspin", "rotationEnd"},
                                                 {"width", "sourcePositionVariancex"},
                                                 {"height", "sourcePositionVariancey"}};

std::string real(const std::string& key, double value) {
    std::ostringstream text;
    // The stream prints six significant digits, so 128 / 255.0 becomes 0.501961.
    text << "<key>" << key << "</key><real>" << value << "</real>\n";
    return text.str();
}

std::string colour(const std::string& key, unsigned long rgb, double alpha) {
    // Shifts bind tighter than the mask: ff8000 gives 255, 128 and 0, thus red 1, green 0.501961
    // and blue 0.
    return real(key + "Red", (rgb >> 16 & 255) / 255.0) + real(key + "Green", (rgb >> 8 & 255) / 255.0) +
           real(key + "Blue", (rgb & 255) / 255.0) + real(key + "Alpha", alpha);
}

}  // namespace

std::map<std::string, std::string> readParticles(const std::string& source) {
    std::map<std::string, std::string> lists;
    std::string* open = nullptr;
    std::istringstream stream(source);
    for (std::string line; std::getline(stream, line);) {
        // Without a '#', find returns npos and substr keeps the whole line.
        std::istringstream content(line.substr(0, line.find('#')));
        std::vector<std::string> words;
        for (std::string word; content >> word;) words.push_back(word);
        if (words.empty()) continue;
        // Looks at the raw line, where only a space counts as indentation. There is a first
        // character, because a line without words was skipped above.
        if (line[0] != ' ') {
            // A std::map never moves its elements, so the pointer stays good while more effects
            // are added. Naming an effect again empties it and starts over.
            open = &(lists[words[0]] = "");
            continue;
        }
        if (!open) throw std::runtime_error("a line without its effect: " + line);
        // Tests the characters only, and is false past the last word, so an optional number may be
        // missing at the end of a line.
        const auto isNumber = [&](size_t i) {
            return i < words.size() && words[i].find_first_not_of("0123456789.-") == std::string::npos;
        };
        // The header does not advance i; each branch takes the words it uses, which lets several
        // settings share a line.
        for (size_t i = 0; i < words.size();) {
            const std::string word = words[i++];
            // Here and for colours, at() throws when the value is missing.
            if (word == "texture") {
                *open += "<key>textureFileName</key><string>" + words.at(i++) + "</string>\n";
            } else if (word == "glow") {
                *open += real("blendFuncSource", 1) + real("blendFuncDestination", 1);  // light adds up
            } else if (word == "relative" || word == "grouped") {
                *open += real("positionType", word == "relative" ? 1 : 2);
            } else if (word == "color" || word == "endcolor") {
                // Always read as hexadecimal, even if all digits are decimal. "color ff8000 0.5"
                // sets alpha to 0.5; without the second number it is 1.
                const unsigned long rgb = std::stoul(words.at(i++), nullptr, 16);
                *open += colour(word == "color" ? "startColor" : "finishColor", rgb,
                                isNumber(i) ? std::stod(words[i]) : 1);
                // The alpha was read above without moving on, so it is stepped over here.
                if (isNumber(i)) ++i;
            } else {
                const auto key = Keys.find(word);
                if (key == Keys.end() || !isNumber(i))
                    throw std::runtime_error("can't read \"" + word + "\" in: " + line);
                *open += real(key->second, std::stod(words[i++]));
                // "speed 100 20" writes speed 100 and speedVariance 20, while "speed 100" writes
                // no variance.
                if (isNumber(i)) *open += real(key->second + "Variance", std::stod(words[i++]));
            }
        }
    }
    for (auto& [name, text] : lists)
        text = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\">\n<dict>\n" + text +
               "</dict>\n</plist>\n";
    return lists;
}

}  // namespace assets
