/*
 * Checks how file names are resolved and how property lists are read. The folder tests write real
 * files under a temporary root and read them back; the others need no files. Failure shows in the
 * result: a missing file reads as empty text, a damaged list as an empty dictionary, and a value
 * of another kind as the caller's fallback.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "Engine/Files/Files.h"
#include "Engine/Files/PropertyList.h"

using namespace engine;

class FilesInFolders : public testing::Test {
protected:
    const std::string root = testing::TempDir() + "files/";
    Files files;

    void SetUp() override {
        write("layouts/both.txt", "first");
        write("androidmd/both.txt", "second");
        // The length is given because the text begins with a zero byte, where a plain literal
        // would end.
        write("androidmd/with blank.txt", std::string("\0\r\n", 3));
        files.setAssetRoot(root);
        files.setSearchPaths({"layouts", "androidmd"});
    }
    void TearDown() override { std::filesystem::remove_all(root); }

    void write(const std::string& name, const std::string& text) {
        std::filesystem::create_directories(std::filesystem::path(root + name).parent_path());
        std::ofstream(root + name, std::ios::binary) << text;
    }
};

TEST_F(FilesInFolders, FoundThroughTheSearchPathsInOrder) {
    EXPECT_EQ(files.read("both.txt"), "first");
    EXPECT_EQ(files.read("with blank.txt"), std::string("\0\r\n", 3));
    EXPECT_EQ(files.read(root + "androidmd/both.txt"), "second");
    // Another case must not match, even where the file system would accept it. The empty name and
    // the dot would lead to a folder, not a file.
    for (const char* missing : {"Both.txt", "", "missing", "."}) {
        EXPECT_FALSE(files.exists(missing)) << missing;
        EXPECT_EQ(files.read(missing), "") << missing;
    }
}

TEST_F(FilesInFolders, WritablePathExistsAndEndsWithASlash) {
    files.setWritablePath(root + "saved/data");
    EXPECT_EQ(files.getWritablePath(), root + "saved/data/");
    EXPECT_TRUE(std::filesystem::is_directory(root + "saved/data"));
}

TEST(Files, Extension) {
    EXPECT_EQ(Files::getExtension("a.b/Hero.SVG"), ".svg");
    EXPECT_EQ(Files::getExtension("hero"), "");
}

TEST(PropertyList, EveryKindOfValue) {
    const auto list = parsePropertyList(R"(<?xml version="1.0"?><!DOCTYPE plist><plist version="1.0"><dict>
        <key>text</key><string>a &amp; b</string><key>empty</key><string></string>
        <key>number</key><integer>-12</integer><key>real</key><real>0.25</real>
        <key>on</key><true/><key>off</key><false/>
        <key>list</key><array><integer>1</integer><dict><key>deep</key><string>7.5</string></dict></array>
        <key>without value</key><key>last</key><string>x</string></dict></plist>)");
    EXPECT_EQ(list.at("text").asText(), "a & b");
    // An empty text is a value, so the fallback is not used. The same goes for the false below.
    EXPECT_EQ(list.at("empty").asText("fallback"), "");
    EXPECT_EQ(list.at("number").asInt(), -12);
    EXPECT_EQ(list.at("real").asFloat(), 0.25f);
    EXPECT_TRUE(list.at("on").asBool());
    EXPECT_FALSE(list.at("off").asBool(true));
    EXPECT_EQ(list.at("list").asList()[1]["deep"].asFloat(), 7.5f);
    EXPECT_EQ(list.at("last").asText(), "x");
    // A key followed by another key is dropped, and the next one is still read.
    EXPECT_FALSE(list.contains("without value"));
    // Another kind than asked for, and what is not there.
    EXPECT_EQ(list.at("text").asInt(3), 3);
    // Asking an array for a name gives an empty value that can be asked further, so the chain ends
    // in the fallback.
    EXPECT_EQ(list.at("list")["no dictionary"]["at all"].asFloat(2), 2);
}

TEST(PropertyList, DamagedIsEmpty) {
    // The last text is well formed, but its root is an array and not a dictionary.
    for (const char* text : {"", "no xml", "<plist><dict><key>a</key>", "<plist><array/></plist>"}) {
        EXPECT_TRUE(parsePropertyList(text).empty()) << text;
    }
}
