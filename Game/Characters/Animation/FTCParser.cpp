/*
 * Turns the sheet file and the animation file of a figure, either XML or binary, into parts and
 * key frames of an FTCCharacter. The sheets go first because they create the parts, and key frames
 * are stored only for parts that the figure already has. Names of sheets and animations both pass
 * through NormalizeName, so that they meet under the same key. Binary data is read through Take,
 * which throws when the data ends too early; ReadBinary catches that and answers false, but what
 * was read before stays in the figure.
 */
#include "Game/Characters/Animation/FTCParser.h"

#include <tinyxml2.h>

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstring>
#include <stdexcept>
#include <string_view>

#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Engine/Render/SpriteFrame.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Core/Utils/XmlUtils.h"

namespace game {

namespace {

// In bytes. ReadString takes a greater length for damaged data.
constexpr int MaxStringLength = 1024;
// Not above 0, so FTCAnimEvent's rule for the default speed applies.
constexpr float DefaultFrameTime = -1;

// Cuts the frame rate from the end of a name and makes the rest lower case. Answers the seconds per frame.
float NormalizeName(std::string& name) {
    float frameTime = DefaultFrameTime;
    const size_t underscore = name.rfind('_');
    float rate;
    // "Run_30" becomes "run" with 1/30 second per frame. "Run_Fast" has no number at the end, so
    // it keeps its full length and becomes "run_fast". A rate of 0 is cut off too but leaves the
    // default time.
    if (underscore != std::string::npos && from_string(rate, name.substr(underscore + 1))) {
        if (rate > 0) frameTime = 1.0f / rate;
        name.resize(underscore);
    }
    for (char& c : name)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    return frameTime;
}

float ToAlpha(float share) {
    // NaN fails every comparison and would pass through min and max below, so it is caught here
    // and counts as opaque. Otherwise 0.5 gives 127.5, and 1.2 is cut to 255.
    if (std::isnan(share)) return 255.0f;
    return std::min(std::max(share * 255.0f, 0.0f), 255.0f);
}

// From the units of the files to those of the figure. Without settings only the screen's
// multiplier counts.
float GetFactor(const std::shared_ptr<const FTCSettings>& settings) {
    return ScreenUtils::GetPosMultiplier() * (settings ? settings->scale : 1.0f);
}

// The picture of a part: that of the settings' outfit when there is one, else the plain one.
FTCSprite* CreatePart(const std::string& name, const FTCSettings* settings) {
    const std::string plain = name + ".png";
    if (settings && !settings->outfit.empty()) {
        const std::string dressed = settings->outfit + "/" + plain;
        // Looking the frame up first lets an outfit dress only some of the parts; the others fall
        // through to the plain picture. Null when there is neither.
        if (engine::FrameCache::getInstance().get(dressed)) return FTCSprite::create(dressed);
    }
    return engine::FrameCache::getInstance().get(plain) ? FTCSprite::create(plain) : nullptr;
}

void AddPart(FTCCharacter& character, const std::string& name, const std::string& sheet, int zIndex,
             const FTCSettings* settings) {
    // Several sheets can name the same part. The first one creates it, with its own zIndex; later
    // ones only add their depth under their sheet name.
    FTCSprite* part = character.GetChildByName(name);
    if (!part) {
        part = CreatePart(name, settings);
        // A part without a picture is left out, and its key frames are later passed over because
        // the figure doesn't know the name.
        if (!part) return;
        character.AddElement(part, name, zIndex);
    }
    FTCAnimInfo info;
    info.zIndex = zIndex;
    part->SetAnimationInfo(sheet, info);
}

const char* Take(const std::string& data, size_t& position, size_t length) {
    // Written as a subtraction, which can't wrap because length is compared first. With 10 bytes,
    // position 8 and length 4, 8 is greater than 6 and it throws. The position moves only after
    // the check.
    if (length > data.size() || position > data.size() - length)
        throw std::out_of_range("the file ends too early");
    const char* bytes = data.data() + position;
    position += length;
    return bytes;
}

std::vector<FTCFrameInfo> ReadFrames(const std::string& data, size_t& position, int count, float factor) {
    std::vector<FTCFrameInfo> frames;
    // Not the count from the file: a damaged, huge count then ends in Take's exception instead of
    // asking for all that memory at once.
    frames.reserve(50);
    for (int i = 1; i <= count; ++i) {
        FTCFrameInfo frame;
        frame.frame = i;
        frame.x = FTCParser::ReadFloat(data, position) * factor;
        // The files count y downwards, the figure upwards: 10 with a factor of 2 becomes -20.
        frame.y = -(FTCParser::ReadFloat(data, position) * factor);
        frame.scaleX = FTCParser::ReadFloat(data, position);
        frame.scaleY = FTCParser::ReadFloat(data, position);
        frame.rotation = FTCParser::ReadFloat(data, position);
        frame.alpha = ToAlpha(FTCParser::ReadFloat(data, position));
        frames.push_back(frame);
    }
    return frames;
}

void ReadAnimation(const std::string& data, size_t& position, float factor, FTCCharacter& character) {
    std::string name = FTCParser::ReadString(data, position);
    FTCAnimEvent info;
    info.frameTime = NormalizeName(name);
    // Must be read to move the position on, and it stands when the animation has no parts.
    info.frameCount = FTCParser::ReadInt(data, position);
    const int markers = FTCParser::ReadInt(data, position);
    for (int i = 0; i < markers; ++i) {
        FTCEventInfo marker;
        marker.name = FTCParser::ReadString(data, position);
        marker.frame = FTCParser::ReadInt(data, position);
        info.events.push_back(marker);
    }
    const int parts = FTCParser::ReadInt(data, position);
    for (int i = 0; i < parts; ++i) {
        const std::string partName = FTCParser::ReadString(data, position);
        // The last part decides how many frames the animation has, whatever is declared.
        info.frameCount = std::max(FTCParser::ReadInt(data, position), 0);
        // Read even when the figure lacks the part, because the next part begins where these
        // frames end.
        std::vector<FTCFrameInfo> frames = ReadFrames(data, position, info.frameCount, factor);
        if (FTCSprite* part = character.GetChildByName(partName))
            part->SetAnimationInfoForFrame(name, std::move(frames));
    }
    character.SetEventInfoForAnimation(name, info);
}

FTCFrameInfo ParseFrame(const tinyxml2::XMLElement* element, int number, double factor) {
    FTCFrameInfo frame;
    frame.frame = number;
    frame.x = float(XmlUtils::GetNumber<float>(element, "x") * factor);
    frame.y = float(-(XmlUtils::GetNumber<float>(element, "y") * factor));
    frame.scaleX = XmlUtils::GetNumber<float>(element, "sX");
    frame.scaleY = XmlUtils::GetNumber<float>(element, "sY");
    frame.rotation = XmlUtils::GetNumber<float>(element, "rot");
    // A frame without "a" keeps the default alpha of 255.
    if (!XmlUtils::GetElementAttr(element, "a").empty())
        frame.alpha = ToAlpha(XmlUtils::GetNumber<float>(element, "a"));
    return frame;
}

void ParseAnimation(const tinyxml2::XMLElement* element, double factor, FTCCharacter& character) {
    std::string name = XmlUtils::GetElementAttr(element, "name");
    // NormalizeName leaves this name whole, since "init" is not a number.
    if (name.empty()) name = "_init";
    FTCAnimEvent info;
    info.frameTime = NormalizeName(name);
    info.frameCount = XmlUtils::GetNumber<int>(element, "frameCount");
    XmlUtils::Foreach(element, [&](const tinyxml2::XMLElement* child) {
        if (child->Name()[0] != 'P') return;
        FTCSprite* part = character.GetChildByName(XmlUtils::GetElementAttr(child, "name"));
        // Here a part can be skipped before its frames are read; it then has no say in the frame
        // count either.
        if (!part) return;
        std::vector<FTCFrameInfo> frames;
        XmlUtils::Foreach(child, [&](const tinyxml2::XMLElement* frame) {
            if (frame->Name()[0] == 'F') frames.push_back(ParseFrame(frame, int(frames.size()) + 1, factor));
        });
        // The last part known to the figure decides: after parts with 12 and 10 frames the count
        // is 10. The declared count stands only when no part is known.
        info.frameCount = int(frames.size());
        part->SetAnimationInfoForFrame(name, std::move(frames));
    });
    XmlUtils::Foreach(element, [&](const tinyxml2::XMLElement* child) {
        if (child->Name() != std::string_view("Marker")) return;
        info.events.push_back(
            {XmlUtils::GetNumber<int>(child, "frame"), XmlUtils::GetElementAttr(child, "name")});
    });
    character.SetEventInfoForAnimation(name, info);
}

// Reads a whole binary file; false when it is missing or its counts and lengths do not fit its size.
template <class Read>
bool ReadBinary(const std::string& path, Read read) {
    const std::string data = engine::Files::getInstance().read(path);
    if (data.empty()) return false;
    try {
        // The first four bytes are skipped unread; the number of records follows.
        size_t position = 4;
        const int records = FTCParser::ReadInt(data, position);
        // The callback must move the position exactly to the end of its record, since the next one
        // starts there. A count of 0 or less reads nothing and still succeeds.
        for (int i = 0; i < records; ++i) read(data, position);
        return true;
    } catch (const std::out_of_range& error) {
        engine::logOnce("%s: %s", path.c_str(), error.what());
        return false;
    }
}

template <class Read>
bool ReadXml(const std::string& path, char firstLetter, Read read) {
    // Owns all elements handed to the callback, so none of them may be kept after this function
    // returns.
    tinyxml2::XMLDocument document;
    if (!XmlUtils::Parse(document, engine::Files::getInstance().read(path))) return false;
    const tinyxml2::XMLElement* root = document.FirstChildElement();
    if (!root) return false;
    XmlUtils::Foreach(root, [&](const tinyxml2::XMLElement* element) {
        if (element->Name()[0] == firstLetter) read(element);
    });
    return true;
}

}  // namespace

bool FTCParser::ParseXML(const std::string& basePath, FTCCharacter& character,
                         const std::shared_ptr<const FTCSettings>& settings) {
    // Both results are stored before they are joined, so the animations are read even when the
    // sheets fail.
    const bool sheets = ParseSheetXML(basePath, character, settings);
    const bool animations = ParseAnimationXML(basePath, character, settings);
    character.SetFirstPose();
    return sheets && animations;
}

bool FTCParser::ParseBIN(const std::string& basePath, FTCCharacter& character,
                         const std::shared_ptr<const FTCSettings>& settings) {
    const bool sheets = ParseSheetBIN(basePath, character, settings);
    const bool animations = ParseAnimationBIN(basePath, character, settings);
    character.SetFirstPose();
    return sheets && animations;
}

bool FTCParser::ParseSheetXML(const std::string& basePath, FTCCharacter& character,
                              const std::shared_ptr<const FTCSettings>& settings) {
    return ReadXml(basePath + "_sheets.xml", 'T', [&](const tinyxml2::XMLElement* sheet) {
        std::string sheetName = XmlUtils::GetElementAttr(sheet, "name");
        // Only the name matters here; the frame time comes from the animation file.
        NormalizeName(sheetName);
        XmlUtils::Foreach(sheet, [&](const tinyxml2::XMLElement* part) {
            if (part->Name()[0] != 'T') return;
            AddPart(character, XmlUtils::GetElementAttr(part, "name"), sheetName,
                    XmlUtils::GetNumber<int>(part, "zIndex"), settings.get());
        });
    });
}

bool FTCParser::ParseSheetBIN(const std::string& basePath, FTCCharacter& character,
                              const std::shared_ptr<const FTCSettings>& settings) {
    return ReadBinary(basePath + "_sheets.bin", [&](const std::string& data, size_t& position) {
        std::string sheetName = ReadString(data, position);
        NormalizeName(sheetName);
        const int parts = ReadInt(data, position);
        for (int i = 0; i < parts; ++i) {
            const std::string partName = ReadString(data, position);
            // Twelve bytes between name and depth are not used, but they must be passed or the
            // depth would be read from the wrong place.
            Take(data, position, 12);
            AddPart(character, partName, sheetName, ReadInt(data, position), settings.get());
        }
    });
}

bool FTCParser::ParseAnimationXML(const std::string& basePath, FTCCharacter& character,
                                  const std::shared_ptr<const FTCSettings>& settings) {
    const double factor = GetFactor(settings);
    return ReadXml(basePath + "_animations.xml", 'A', [&](const tinyxml2::XMLElement* animation) {
        ParseAnimation(animation, factor, character);
    });
}

bool FTCParser::ParseAnimationBIN(const std::string& basePath, FTCCharacter& character,
                                  const std::shared_ptr<const FTCSettings>& settings) {
    const float factor = GetFactor(settings);
    return ReadBinary(basePath + "_animations.bin", [&](const std::string& data, size_t& position) {
        ReadAnimation(data, position, factor, character);
    });
}

int FTCParser::ReadInt(const std::string& data, size_t& position) {
    int32_t value;
    // Copied because the position need not be aligned for an int. The bytes are taken in the order
    // of the machine.
    std::memcpy(&value, Take(data, position, sizeof(value)), sizeof(value));
    return value;
}

float FTCParser::ReadFloat(const std::string& data, size_t& position) {
    float value;
    std::memcpy(&value, Take(data, position, sizeof(value)), sizeof(value));
    return value;
}

std::string FTCParser::ReadString(const std::string& data, size_t& position) {
    int16_t length;
    std::memcpy(&length, Take(data, position, sizeof(length)), sizeof(length));
    // Checked before Take, where a negative length would turn into a huge unsigned one.
    if (length < 0 || length > MaxStringLength) throw std::out_of_range("a text has a wrong length");
    std::string text(Take(data, position, length), length);
    // The text ends at the first zero byte, but the position has passed the full length: 6 bytes
    // holding "arm" and three zeros give "arm" and move it by 8, with the two bytes of the length.
    return text.substr(0, text.find('\0'));
}

}  // namespace game
