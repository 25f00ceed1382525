/*
 * Wraps the tinyxml2 calls for parsing, walking child elements and reading attributes as text, so
 * that callers need not handle null attribute values.
 */
#include "Game/Core/Utils/XmlUtils.h"

#include <tinyxml2.h>

namespace game {

bool XmlUtils::Parse(tinyxml2::XMLDocument& document, std::string_view data) {
    // The length is passed along, so the data needs no zero at its end.
    return document.Parse(data.data(), data.size()) == tinyxml2::XML_SUCCESS;
}

void XmlUtils::Foreach(const tinyxml2::XMLElement* element,
                       const std::function<void(const tinyxml2::XMLElement*)>& fn) {
    for (auto* child = element->FirstChildElement(); child; child = child->NextSiblingElement()) fn(child);
}

std::string& XmlUtils::GetElementAttr(const tinyxml2::XMLElement* element, const char* name,
                                      std::string& out) {
    // Attribute gives null when the name is absent, and a std::string must not be assigned null.
    // Afterwards an absent attribute and an empty one look the same.
    const char* value = element->Attribute(name);
    return out = value ? value : "";
}

std::string XmlUtils::GetElementAttr(const tinyxml2::XMLElement* element, const char* name) {
    std::string value;
    return GetElementAttr(element, name, value);
}

}  // namespace game
