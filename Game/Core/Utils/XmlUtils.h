#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "Game/Core/Utils/StringUtils.h"

namespace tinyxml2 {
class XMLDocument;
class XMLElement;
}  // namespace tinyxml2

namespace game {

class XmlUtils {
public:
    // Fills the document from a file's contents; false when they are not well-formed.
    static bool Parse(tinyxml2::XMLDocument& document, std::string_view data);

    // Calls fn for each child element, in document order.
    static void Foreach(const tinyxml2::XMLElement* element,
                        const std::function<void(const tinyxml2::XMLElement*)>& fn);

    // Sets out to the attribute's value, or to the empty text without such an attribute; returns out.
    static std::string& GetElementAttr(const tinyxml2::XMLElement* element, const char* name,
                                       std::string& out);
    // The same by value.
    static std::string GetElementAttr(const tinyxml2::XMLElement* element, const char* name);

    // The number at the start of the attribute's value; 0 without one.
    template <typename T>
    static T GetNumber(const tinyxml2::XMLElement* element, const char* name) {
        T number;
        from_string(number, GetElementAttr(element, name));
        return number;
    }
};

}  // namespace game
