#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Game/Terrain/Shapes/XmlElement.h"

namespace game {

// The shapes of a vector file (SVG). Each is found in one of three ways: by the "id" of its description, in
// the "group" that it names there, or else by its place in the file.
class ElementContainer {
public:
    // Shapes of traps and triggers, from "level.svg"; filled when the menu loads for the first time.
    static ElementContainer* GetInstance();

    void Init() { m_initialized = true; }
    void Deinit() { m_initialized = false; }
    bool IsInitialized() const { return m_initialized; }

    // Null when the id is taken.
    XmlElement* AddElement(XmlElementType type, const std::string& id, const std::vector<std::string>& values,
                           const std::string& transform, const std::string& description);
    // Null when there is none.
    XmlElement* GetElement(int index) const;
    XmlElement* GetElementById(const std::string& id) const;
    const std::vector<std::unique_ptr<XmlElement>>* GetElementGroup(const std::string& name) const;
    size_t GetElementCount() const { return m_elements.size(); }

    float m_documentHeight = 150;

private:
    std::vector<std::unique_ptr<XmlElement>> m_elements;
    std::map<std::string, std::unique_ptr<XmlElement>> m_elementsById;
    std::map<std::string, std::vector<std::unique_ptr<XmlElement>>> m_groups;
    bool m_initialized = false;
};

class XmlLevelLoader {
public:
    // Adds the file's shapes. A missing or damaged file adds nothing.
    static void LoadLevel(const std::string& path, ElementContainer& container);
};

}  // namespace game
