/*
 * Checks that XML text is parsed, that a walk over child nodes visits elements alone, and that
 * broken XML is reported.
 */
#include <gtest/gtest.h>
#include <tinyxml2.h>

#include "Game/Core/Utils/XmlUtils.h"

namespace game {

TEST(XmlUtils, WalksTheElementsAndReadsTheirAttributes) {
    tinyxml2::XMLDocument document;
    ASSERT_TRUE(XmlUtils::Parse(document, "<r>text<a n=\"1\"/><!-- x --><b/></r>"));
    std::string names, attribute;
    XmlUtils::Foreach(document.RootElement(), [&](const tinyxml2::XMLElement* child) {
        names += child->Name() + XmlUtils::GetElementAttr(child, "n", attribute) + ";";
    });
    // The second element has no such attribute and must not inherit the "1" left in the shared
    // string.
    EXPECT_EQ(names, "a1;b;");
    EXPECT_FALSE(XmlUtils::Parse(document, "<r>"));
}

}  // namespace game
