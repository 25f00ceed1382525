/*
 * Gives tests a throwaway asset folder, plain pictures and a builder for binary figure files. A
 * test chains the builder's calls in the order of the fields in the file and passes the result to
 * Write, which puts it below the asset root. The file access and the frame cache are process-wide
 * singletons, so SetUp points the first at a new folder and TearDown empties the second before the
 * folder goes.
 */
#pragma once

#include <gtest/gtest.h>
#include <stdlib.h>

#include <cstdint>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

#include "Engine/Base/Counted.h"
#include "Engine/Files/Files.h"
#include "Engine/Render/SpriteFrame.h"

// Key frames as they stand in the files: y down, opacity from 0 to 1.
struct FileFrame {
    float x = 0, y = 0, scaleX = 1, scaleY = 1, rotation = 0, alpha = 1;
};

// Writes the binary form of a figure's files.
class BinaryFile {
public:
    BinaryFile& Int(int32_t value) { return Raw(&value, 4); }
    BinaryFile& Float(float value) { return Raw(&value, 4); }
    // The text follows a two-byte length and has no terminator, so it must not exceed 32767 bytes.
    BinaryFile& Text(const std::string& text) {
        const auto length = int16_t(text.size());
        Raw(&length, 2);
        m_data += text;
        return *this;
    }
    // After the name and a four-byte count come six floats per frame, 24 bytes, in the order of
    // the fields of FileFrame.
    BinaryFile& Frames(const std::string& part, const std::vector<FileFrame>& frames) {
        Text(part).Int(int32_t(frames.size()));
        for (const FileFrame& f : frames)
            Float(f.x).Float(f.y).Float(f.scaleX).Float(f.scaleY).Float(f.rotation).Float(f.alpha);
        return *this;
    }
    const std::string& GetData() const { return m_data; }

private:
    // Copies the bytes as they lie in memory, so numbers have the byte order of the machine that
    // runs the test.
    BinaryFile& Raw(const void* bytes, size_t size) {
        m_data.append(static_cast<const char*>(bytes), size);
        return *this;
    }
    std::string m_data;
};

// An empty asset folder, and pictures of 10 x 20 points in the frame cache.
class FigureFiles : public testing::Test {
protected:
    void SetUp() override {
        // mkdtemp writes the final name over the six X, so this has to be a writable array.
        char folder[] = "/tmp/figuresXXXXXX";
        m_folder = mkdtemp(folder);
        engine::Files::getInstance().setAssetRoot(m_folder);
        engine::Files::getInstance().setSearchPaths({"."});
    }

    void TearDown() override {
        engine::FrameCache::getInstance().removeAll();
        // Follows the emptying of the cache, so that releases put off by it are carried out within
        // this test.
        engine::drainDeferredReleases();
        std::filesystem::remove_all(m_folder);
    }

    void Write(const std::string& name, const std::string& data) const {
        const std::filesystem::path path = m_folder + "/" + name;
        // Names may contain folders, which ofstream would not create.
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path, std::ios::binary) << data;
    }

    static void AddPictures(const std::vector<std::string>& names) {
        // Four bytes per pixel, 800 in total. One texture serves the whole list of names.
        static const std::vector<uint8_t> pixels(10 * 20 * 4, 255);
        engine::Texture* texture = engine::Texture::create(pixels.data(), 10, 20);
        for (const std::string& name : names)
            engine::FrameCache::getInstance().addFrame(engine::SpriteFrame::create(texture, {0, 0, 10, 20}),
                                                       name);
    }

    std::string m_folder;
};
