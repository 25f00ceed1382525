/*
 * Reads the asset list into flat entries and holds the text and file helpers that the other
 * sources share. A heading line that starts with "@" sets the family, key and size which the lines
 * below it inherit. Each of those lines adds its own fields, and its name pattern is expanded into
 * one entry per name. A second pass over the finished entries then fills in the sizes of atlas
 * pictures that gave none.
 */
#include "Tools/AssetBuilder/List.h"

#include <cctype>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

namespace assets {

bool Entry::has(const std::string& field) const {
    for (const auto& f : fields)
        if (f == field) return true;
    return false;
}

// The first field with a digit right behind the prefix decides: for "n", "n16" gives 16, while
// "name" is passed over.
int Entry::number(const std::string& prefix, int otherwise) const {
    for (const auto& f : fields)
        if (f.size() > prefix.size() && f.compare(0, prefix.size(), prefix) == 0 &&
            std::isdigit(f[prefix.size()]))
            return std::stoi(f.substr(prefix.size()));
    return otherwise;
}

// Empty parts are dropped, so several separators in a row count as one.
std::vector<std::string> split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);)
        if (!part.empty()) parts.push_back(part);
    return parts;
}

// Gives an empty text when the file can't be read; callers that need to know must test for it.
std::string readText(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    return text.str();
}

void writeFile(const std::string& path, const std::string& content) {
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    // A missing file reads as empty too, so without the test for existence an empty content would
    // never create its file.
    if (std::filesystem::exists(path) && readText(path) == content) return;
    std::ofstream file(path, std::ios::binary);
    file << content;
    // Forces the buffered bytes out while a failure can still be reported; the destructor would
    // swallow it.
    if (!file.flush()) throw std::runtime_error("cannot write " + path);
}

std::vector<std::string> expand(const std::string& pattern) {
    const auto open = pattern.find('{');
    if (open == std::string::npos) return {pattern};
    // Patterns don't nest: the first closing brace ends the choice.
    const auto close = pattern.find('}', open);
    if (close == std::string::npos) throw std::runtime_error("unclosed pattern: " + pattern);
    const std::string head = pattern.substr(0, open), body = pattern.substr(open + 1, close - open - 1);

    std::vector<std::string> choices;
    if (const auto dots = body.find(".."); dots != std::string::npos) {
        // The first number as written sets the least width: "{08..10}" gives 08, 09, 10 and
        // "{8..10}" gives 8, 9, 10. A range that runs backwards gives no names at all.
        const std::string first = body.substr(0, dots);
        for (int i = std::stoi(first), last = std::stoi(body.substr(dots + 2)); i <= last; ++i) {
            std::string number = std::to_string(i);
            while (number.size() < first.size()) number.insert(0, "0");
            choices.push_back(number);
        }
    } else {
        std::string choice;
        // The added comma closes the last choice. Empty choices are kept, so "hat{,_gold}" gives
        // "hat" and "hat_gold"; split would lose the first.
        for (char c : body + ",") {
            if (c != ',') {
                choice += c;
                continue;
            }
            choices.push_back(choice);
            choice.clear();
        }
    }
    // The rest behind the brace is expanded by recursion and joined to every choice: "{a,b}{1..2}"
    // gives a1, a2, b1, b2.
    std::vector<std::string> names;
    for (const auto& choice : choices)
        for (const auto& tail : expand(pattern.substr(close + 1))) names.push_back(head + choice + tail);
    return names;
}

namespace {

// Reads "4x2t!", "24x12p" or "80x60px" into the entry; false for any other field.
bool readSize(const std::string& text, Entry& entry) {
    double width, height;
    // Room for the three letters that sscanf may store and the closing zero.
    char unit[4] = {};
    if (std::sscanf(text.c_str(), "%lfx%lf%3[a-z]", &width, &height, unit) != 3) return false;
    const std::string name = unit;
    const double scale = name == "t"    ? PixelsPerTile
                         : name == "p"  ? PixelsPerPoint
                         : name == "px" ? 1.0
                                        : 0.0;
    // The entry is written only below this point, so a field that is no size leaves it as it was.
    if (scale == 0.0) return false;
    // A piece of n tiles is rounded up: one pixel too many hides the seam.
    const auto pixels = [&](double size) {
        // "4x2t!" is 136.8 x 68.4 pixels and becomes 137 x 69; "24x12p" is 51.2 x 25.6 and becomes
        // 51 x 26. At least one pixel remains, since a width of 0 means that no size was given.
        return std::max(1, int(name == "t" ? std::ceil(size * scale) : std::lround(size * scale)));
    };
    entry.width = pixels(width);
    entry.height = pixels(height);
    // Set to 0 for other units, so that a line's own size also clears the tiles inherited from its
    // heading.
    entry.tilesWide = name == "t" ? int(width) : 0;
    entry.tilesHigh = name == "t" ? int(height) : 0;
    entry.exact = text.back() == '!';
    return true;
}

void addFields(const std::string& text, Entry& entry) {
    std::string field;
    int depth = 0;  // the sections of a layout stand in brackets and hold blanks
    // The added blank closes the last field.
    for (char c : text + " ") {
        if (c == '[') ++depth;
        if (c == ']') --depth;
        if (c != ' ' || depth > 0) {
            field += c;
            continue;
        }
        // A size goes into the entry and not into the fields. The last one wins, also over that of
        // the heading.
        if (!field.empty() && !readSize(field, entry)) entry.fields.push_back(field);
        field.clear();
    }
}

// Only the end is trimmed. As files are read in binary, this also removes the carriage return of
// Windows line ends.
std::string trim(std::string text) {
    while (!text.empty() && std::isspace(static_cast<unsigned char>(text.back()))) text.pop_back();
    return text;
}

}  // namespace

List::List(const std::string& path) {
    std::istringstream stream(readText(path));
    if (stream.str().empty()) throw std::runtime_error("cannot read " + path);
    Entry heading;
    for (std::string line; std::getline(stream, line);) {
        if (const auto remark = line.find("# "); remark != std::string::npos) line.erase(remark);
        line = trim(line);
        if (line.empty()) continue;
        if (line[0] == '@') {
            // Starts afresh, so nothing of the heading before it carries over.
            heading = Entry();
            const auto words = split(line.substr(1), ' ');
            heading.family = words[0];
            for (size_t i = 1; i < words.size(); ++i)
                if (!readSize(words[i], heading)) heading.key = words[i];
            continue;
        }
        // For example, below "@atlas ui2 24x12p" every entry starts with that family, key and
        // size.
        Entry entry = heading;
        // Lines of figures start with the kind, as in "part head 40x30px"; it is cut off so that
        // the name comes first, as elsewhere.
        if (heading.family == "figure") {
            entry.kind = line.substr(0, line.find(' '));
            line = line.substr(line.find_first_not_of(' ', entry.kind.size()));
        }
        // Names may hold single blanks; in figures they never do.
        const auto end = line.find(heading.family == "figure" ? " " : "  ");
        if (end != std::string::npos) addFields(line.substr(end), entry);
        // All names of one pattern share the size and the fields of the line.
        for (const auto& name : expand(line.substr(0, end))) {
            entry.name = name;
            m_entries.push_back(entry);
        }
    }

    // An outfit's picture without a size takes that of the plain picture, or a share of it.
    std::map<std::string, const Entry*> plain;
    // The pointers stay valid because no entry is added any more. Only sizes given in the list are
    // gathered, so a picture never takes its size from one that was itself filled in. The first of
    // several equal names counts.
    for (const auto& entry : m_entries)
        if (entry.width > 0 && (entry.family == "atlas" || entry.kind == "part"))
            plain.emplace(entry.kind == "part" ? entry.name + ".png" : entry.name, &entry);
    for (auto& entry : m_entries) {
        if (entry.family != "atlas" || entry.width > 0) continue;
        // "gold/head.png" is looked up as "head.png", which may also be a figure's part "head".
        const auto slash = entry.name.rfind('/');
        const auto found = plain.find(slash == std::string::npos ? entry.name : entry.name.substr(slash + 1));
        if (found == plain.end()) throw std::runtime_error("no size for " + entry.name);
        // A field "%50" takes half: a plain picture 81 pixels wide gives 40.5, rounded to 41.
        const double share = entry.number("%", 100) / 100.0;
        entry.width = int(std::lround(found->second->width * share));
        entry.height = int(std::lround(found->second->height * share));
        entry.exact = true;
    }
}

// Gives copies in the order of the list, which stay usable without it.
std::vector<Entry> List::family(const std::string& name) const {
    std::vector<Entry> found;
    for (const auto& entry : m_entries)
        if (entry.family == name) found.push_back(entry);
    return found;
}

}  // namespace assets
