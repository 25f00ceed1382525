/*
 * Parses short texts of key:value pairs separated by semicolons and checks what a lookup then
 * yields, with a fallback and without one.
 */
#include <gtest/gtest.h>

#include "Game/Characters/PropertyContainer.h"

using namespace game;

TEST(PropertyContainerTest, ReadsListsOfKeysAndValues) {
    const struct {
        const char* text;
        const char* key;
        const char* value;  // Null: the key is absent.
    } cases[] = {
        {"speed:2;size:big", "size", "big"},
        {"flip", "flip", ""},
        {"a:1;a:2", "a", "2"},
        {"a:1;", "", ""},
        {"a:1:2", "a", nullptr},
        {"", "", ""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        PropertyContainer<std::string, std::string> properties;
        // A trailing semicolon as in "a:1;" still adds an entry with an empty key, and so does an
        // empty text.
        properties.Parse(c.text);
        EXPECT_EQ(properties.GetValue(c.key, "absent"), c.value ? c.value : "absent");
        if (!c.value) {
            // Without a fallback an absent key throws a C string.
            EXPECT_THROW(properties.GetValue(c.key), const char*);
        }
    }
}
