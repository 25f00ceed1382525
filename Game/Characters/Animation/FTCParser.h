#pragma once

#include <cstddef>
#include <memory>
#include <string>

namespace game {

class FTCCharacter;
class FTCSettings;

// Reads a figure's two files: the sheets (which parts there are and how deep they lie) and the animations
// (the key frames of every part). Both exist as XML and in a binary form.
//
// Positions in the files are design units with y down; they are multiplied by the screen's position factor
// and the settings' scale. An animation name may end in "_" and its frames per second: "Run_24" is "run".
class FTCParser {
public:
    static bool ParseXML(const std::string& basePath, FTCCharacter& character,
                         const std::shared_ptr<const FTCSettings>& settings);
    static bool ParseBIN(const std::string& basePath, FTCCharacter& character,
                         const std::shared_ptr<const FTCSettings>& settings);

    // Each appends its suffix ("_sheets.xml", "_animations.bin" ...). False, and no parts or frames from it,
    // for a file that is missing or damaged.
    static bool ParseSheetXML(const std::string& basePath, FTCCharacter& character,
                              const std::shared_ptr<const FTCSettings>& settings);
    static bool ParseSheetBIN(const std::string& basePath, FTCCharacter& character,
                              const std::shared_ptr<const FTCSettings>& settings);
    static bool ParseAnimationXML(const std::string& basePath, FTCCharacter& character,
                                  const std::shared_ptr<const FTCSettings>& settings);
    static bool ParseAnimationBIN(const std::string& basePath, FTCCharacter& character,
                                  const std::shared_ptr<const FTCSettings>& settings);

    // Little-endian values at a position, which moves on. Past the end of the data they throw
    // std::out_of_range.
    static int ReadInt(const std::string& data, size_t& position);
    static float ReadFloat(const std::string& data, size_t& position);
    // A 16-bit length of 0 to 1024 and that many bytes.
    static std::string ReadString(const std::string& data, size_t& position);
};

}  // namespace game
