#pragma once

#include <functional>
#include <string>
#include <string_view>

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
};

}  // namespace game
