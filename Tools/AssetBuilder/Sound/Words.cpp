/*
 * Splits a line at white space when it is built and then hands out the words from left to right
 * through one shared cursor. take and numberOr leave the cursor where it is when the next word
 * does not suit, so a caller can try one thing after another; word and number throw instead.
 */
#include "Tools/AssetBuilder/Sound/Words.h"

#include <cmath>
#include <cstdlib>
#include <sstream>
#include <stdexcept>

namespace assets {

Words::Words(const std::string& line) {
    std::istringstream stream(line);
    // Only a word that begins with the sign starts a comment: "C#4" is a note.
    for (std::string word; stream >> word && word[0] != '#';) m_words.push_back(word);
}

std::string Words::word() {
    if (atEnd()) throw std::runtime_error("a word is missing");
    return m_words[m_next++];
}

bool Words::take(const std::string& word) {
    if (atEnd() || m_words[m_next] != word) return false;
    ++m_next;
    return true;
}

double Words::number() {
    const double value = numberOr(NAN);
    if (std::isnan(value)) throw std::runtime_error("a number is missing");
    return value;
}

double Words::numberOr(double otherwise) {
    if (atEnd()) return otherwise;
    char* end = nullptr;
    const double value = std::strtod(m_words[m_next].c_str(), &end);
    // The whole word must be a number: "4x" is declined and stays next in line.
    if (*end != '\0') return otherwise;
    ++m_next;
    return value;
}

void Words::pair(double (&values)[2]) {
    values[0] = number();
    values[1] = numberOr(values[0]);
}

std::vector<std::string> Words::rest() {
    std::vector<std::string> words;
    while (!atEnd()) words.push_back(word());
    return words;
}

void Words::refuseNext() const {
    throw std::runtime_error("unknown word \"" + m_words.at(m_next) + "\"");
}

}  // namespace assets
