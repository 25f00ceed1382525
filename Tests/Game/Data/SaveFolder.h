#pragma once

#include <gtest/gtest.h>
#include <stdlib.h>
#include <sys/stat.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <memory>
#include <sstream>
#include <string>

#include "Engine/Files/Files.h"
#include "Game/Data/Inventory.h"
#include "Game/Data/SecurePersister.h"

namespace game {

// An empty folder for saved data, for one test.
class SaveFolder : public testing::Test {
protected:
    SaveFolder() {
        // In memory: a busy disk would make thousands of small saves take minutes.
        std::string path =
            std::string(std::filesystem::exists("/dev/shm") ? "/dev/shm" : "/tmp") + "/saves.XXXXXX";
        m_path = std::string(mkdtemp(path.data())) + "/";
        engine::Files::getInstance().setWritablePath(m_path);
    }
    ~SaveFolder() override { std::filesystem::remove_all(m_path); }

    std::string Read(const std::string& name) const {
        std::ostringstream content;
        content << std::ifstream(m_path + name, std::ios::binary).rdbuf();
        return content.str();
    }
    void Write(const std::string& name, const std::string& content) const {
        std::ofstream(m_path + name, std::ios::binary) << content;
    }
    bool Exists(const std::string& name) const { return std::filesystem::exists(m_path + name); }

    // A length as the files hold it.
    static std::string Length(size_t length) {
        std::string bytes;
        for (int i = 0; i < 4; ++i) bytes += char(length >> (8 * i));
        return bytes;
    }
    // A save file around a JSON text, put together by hand.
    static std::string File(const std::string& json) {
        return Length(1) + Length(4) + std::string("data\0", 5) + Length(json.size()) + json + '\0';
    }
    // What a file's "data" holds.
    std::string ReadJson(const std::string& name) const {
        const std::string content = Read(name);
        return content.size() < 18 ? "" : content.substr(17, content.size() - 18);
    }

    std::string m_path;
};

// The same with filled catalogues and the inventory of a new player: 500 crystals.
class NewPlayer : public SaveFolder {
protected:
    NewPlayer() {
        Products::GetInstance()->init();
        ShopItems::GetInstance()->init();
        Inventory::GetInstance()->ClearInventory();
    }
    static int GetCrystals() { return Inventory::GetInstance()->GetProductCount(EProducts::Crystals); }
};

// A secure store that a test can look into. Installed while it lives.
class SecureStore {
public:
    SecureStore() { SecurePersister::m_persister = std::make_unique<Store>(*this); }
    ~SecureStore() { SecurePersister::m_persister.reset(); }

    std::map<std::string, std::string> texts;
    std::map<std::string, int> numbers;

private:
    struct Store : ISecurePersister {
        explicit Store(SecureStore& values) : values(values) {}
        void BeginBatch() override {}
        void EndBatch() override {}
        std::string LoadString(const std::string& key) override { return values.texts[key]; }
        bool SaveString(const std::string& key, const std::string& value) override {
            values.texts[key] = value;
            return true;
        }
        int LoadInt(const std::string& key, int fallback) override {
            auto found = values.numbers.find(key);
            return found == values.numbers.end() ? fallback : found->second;
        }
        bool SaveInt(const std::string& key, int value) override {
            values.numbers[key] = value;
            return true;
        }
        SecureStore& values;
    };
};

}  // namespace game
