/*
 * Turns the shapes of an SVG file into objects and keeps each in exactly one of three stores.
 * LoadLevel sets the document height first, because the constructors flip y with it, then picks a
 * type for each "rect" or "path" and calls AddElement. That builds the shape, reads its
 * description and moves it into its store. The container owns the shapes; the getters only lend
 * pointers.
 */
#include "Game/Terrain/Shapes/ElementContainer.h"

#include <tinyxml2.h>

#include "Engine/Files/Files.h"
#include "Game/Core/Utils/XmlUtils.h"

namespace game {

ElementContainer* ElementContainer::GetInstance() {
    static ElementContainer instance;
    return &instance;
}

// All types but the rectangle take values.front(), so the list must not be empty. LoadLevel gives
// one text for a path and four for a rectangle.
XmlElement* ElementContainer::AddElement(XmlElementType type, const std::string& id,
                                         const std::vector<std::string>& values, const std::string& transform,
                                         const std::string& description) {
    std::unique_ptr<XmlElement> element;
    switch (type) {
        case XmlElementType::Polygon:
            element = std::make_unique<PolygonElement>(values.front(), m_documentHeight);
            break;
        case XmlElementType::Circle:
            element = std::make_unique<CircleElement>(values.front(), transform, m_documentHeight);
            break;
        case XmlElementType::Rectangle:
            element = std::make_unique<RectangleElement>(values, transform, m_documentHeight);
            break;
        case XmlElementType::Curve:
            element = std::make_unique<CurveElement>(values.front(), m_documentHeight);
            break;
    }
    if (!element) return nullptr;
    element->m_name = id;
    // Must come before the shape is stored, since the attributes choose the store. The name above
    // is the drawing's own id; GetElementById looks for the "id" of the description instead.
    SVGParser::ParseDesc(element->m_attributes, description);

    XmlElement* result = element.get();
    // Copied now, because the element is moved away below and its attributes go with it.
    const std::string key = element->GetAttribute("id"), group = element->GetAttribute("group");
    if (element->m_attributes.contains("id")) {
        // An id wins over a group. A second shape with the same id is destroyed, so its pointer
        // must not be returned.
        return m_elementsById.emplace(key, std::move(element)).second ? result : nullptr;
    }
    (element->m_attributes.contains("group") ? m_groups[group] : m_elements).push_back(std::move(element));
    return result;
}

// Counts only shapes with neither id nor group. If the first of three shapes has an id, index 0 is
// the second shape.
XmlElement* ElementContainer::GetElement(int index) const {
    return index >= 0 && size_t(index) < m_elements.size() ? m_elements[size_t(index)].get() : nullptr;
}

XmlElement* ElementContainer::GetElementById(const std::string& id) const {
    auto found = m_elementsById.find(id);
    return found == m_elementsById.end() ? nullptr : found->second.get();
}

const std::vector<std::unique_ptr<XmlElement>>* ElementContainer::GetElementGroup(
    const std::string& name) const {
    auto found = m_groups.find(name);
    return found == m_groups.end() ? nullptr : &found->second;
}

void XmlLevelLoader::LoadLevel(const std::string& path, ElementContainer& container) {
    tinyxml2::XMLDocument document;
    if (!XmlUtils::Parse(document, engine::Files::getInstance().read(path)) || !document.RootElement())
        return;
    const tinyxml2::XMLElement* root = document.RootElement();
    // A unit behind the number is left alone.
    container.m_documentHeight = XmlUtils::GetNumber<float>(root, "height");

    XmlUtils::Foreach(root, [&container](const tinyxml2::XMLElement* element) {
        const std::string kind = element->Name();
        const auto getText = [element](const char* name) { return XmlUtils::GetElementAttr(element, name); };
        std::vector<std::string> values;
        XmlElementType type;
        if (kind == "rect") {
            type = XmlElementType::Rectangle;
            values = {getText("x"), getText("y"), getText("width"), getText("height")};
        } else if (kind == "path") {
            values = {getText("d")};
            const std::string& path = values.front();
            // The arc is tested first, so a path with both an "a" and a "c" becomes a circle.
            type = path.find('a') != std::string::npos             ? XmlElementType::Circle
                   : path.find_first_of("Cc") != std::string::npos ? XmlElementType::Curve
                                                                   : XmlElementType::Polygon;
        } else {
            return;
        }
        const tinyxml2::XMLElement* description = element->FirstChildElement("desc");
        // An empty description also has a null text, hence the "" below.
        const char* text = description ? description->GetText() : nullptr;
        container.AddElement(type, getText("id"), values, getText("transform"), text ? text : "");
    });
}

}  // namespace game
