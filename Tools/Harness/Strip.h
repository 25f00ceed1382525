#pragma once

#include <string>
#include <vector>

namespace game {

// Pictures of the running game on one sheet, three in a row.
class Strip {
public:
    // Adds the last frame.
    void Take();
    size_t GetCount() const { return m_pictures.size(); }
    // As a PNG; then the strip is empty again. False when it can't be written.
    bool Write(const std::string& file);

private:
    std::vector<std::vector<unsigned char>> m_pictures;
    int m_width = 0, m_height = 0;
};

}  // namespace game
