#pragma once

#include <string>
#include <vector>

namespace assets {

// One line of a recipe, read from left to right. What is not as expected throws.
class Words {
public:
    explicit Words(const std::string& line);

    bool atEnd() const { return m_next == m_words.size(); }
    std::string word();
    // Passes the next word if it is this one.
    bool take(const std::string& word);
    double number();
    double numberOr(double otherwise);
    // A start and an end value; one number is both.
    void pair(double (&values)[2]);
    std::vector<std::string> rest();
    [[noreturn]] void refuseNext() const;

private:
    std::vector<std::string> m_words;
    size_t m_next = 0;
};

}  // namespace assets
