#include "Game/Data/Persister.h"

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <sstream>

#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Game/Core/Utils/MD5.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/SecurePersister.h"

namespace game {

namespace {

void WriteNumber(std::ostream& file, uint64_t value, int size) {
    for (int i = 0; i < size; ++i) file.put(char(value >> (8 * i)));
}

bool ReadNumber(const std::string& bytes, uint64_t& offset, uint64_t& value, int size) {
    if (offset > bytes.size() || bytes.size() - offset < uint64_t(size)) return false;
    value = 0;
    for (int i = 0; i < size; ++i) value |= uint64_t(uint8_t(bytes[offset + i])) << (8 * i);
    offset += size;
    return true;
}

void WriteText(std::ostream& file, const std::string& text) {
    WriteNumber(file, text.size(), 4);
    file.write(text.c_str(), text.size() + 1);
}

bool ReadText(const std::string& bytes, uint64_t& offset, std::string& text) {
    uint64_t start = offset;
    uint64_t number;
    if (!ReadNumber(bytes, start, number, 4)) return false;
    uint64_t length = std::max(int32_t(uint32_t(number)), 0);
    if (bytes.size() - start < length) return false;
    text = bytes.substr(start, length);
    // A file that lacks only the last zero byte has still the whole text.
    offset = std::min<uint64_t>(start + length + 1, bytes.size());
    return true;
}

bool WriteFile(const std::string& path, const std::string& content) {
    std::ofstream file(path, std::ios::binary | std::ios::trunc);
    file.write(content.data(), content.size());
    file.close();
    return bool(file);
}

// Puts a new file in the place of the old one in a single step, so that at any moment one of the two is there
// whole. No fsync: it takes longer than a frame, and the file systems of phones write the data of a file that
// is renamed over another one before they note the new name.
bool ReplaceFile(const std::string& path, const std::string& content) {
    const std::string fresh = path + ".new";
    if (WriteFile(fresh, content) && std::rename(fresh.c_str(), path.c_str()) == 0) return true;
    std::remove(fresh.c_str());
    return false;
}

}  // namespace

template <>
void ValueData<std::string>::Write(std::ostream& file) const {
    WriteText(file, m_value);
}

template <>
bool ValueData<std::string>::Read(const std::string& bytes, uint64_t& offset) {
    return ReadText(bytes, offset, m_value);
}

template <>
void ValueData<int64_t>::Write(std::ostream& file) const {
    WriteNumber(file, m_value, 8);
}

template <>
bool ValueData<int64_t>::Read(const std::string& bytes, uint64_t& offset) {
    uint64_t number;
    if (!ReadNumber(bytes, offset, number, 8)) return false;
    m_value = number;
    return true;
}

template <>
void ValueData<bool>::Write(std::ostream& file) const {
    WriteNumber(file, m_value, 1);
}

template <>
bool ValueData<bool>::Read(const std::string& bytes, uint64_t& offset) {
    uint64_t number;
    if (!ReadNumber(bytes, offset, number, 1)) return false;
    m_value = number != 0;
    return true;
}

Persister::Persister(const std::string& fileName) : m_fileName(fileName) {}

Persister::~Persister() = default;

PersistentData* Persister::AddSimpleProperty(const std::string& name,
                                             std::unique_ptr<PersistentData> property) {
    auto [place, isNew] = m_properties.try_emplace(name, std::move(property));
    return isNew ? place->second.get() : nullptr;
}

void Persister::Clear() {
    m_properties.clear();
}

std::string Persister::GetFileName() const {
    std::string name = m_fileName;
    if (m_saveSlot > 0)
        name.insert(std::min(name.find('.'), name.size()), StringUtils::FormatInteger(m_saveSlot));
    return StringUtils::Combine(engine::Files::getInstance().getWritablePath(), name);
}

bool Persister::Save() {
    std::ostringstream stream;
    WriteNumber(stream, m_properties.size(), 4);
    for (const auto& [name, property] : m_properties) {
        WriteText(stream, name);
        property->Write(stream);
    }
    const std::string content = stream.str();
    const std::string path = GetFileName();
    if (!ReplaceFile(path, content)) {
        engine::log("Persister: %s could not be written.", path.c_str());
        return false;
    }
    if (SecurePersister::m_persister)
        SecurePersister::m_persister->SaveString("persister_hash_" + path, md5(content));
    return true;
}

void Persister::Load() {
    std::ostringstream content;
    content << std::ifstream(GetFileName(), std::ios::binary).rdbuf();
    const std::string bytes = content.str();
    uint64_t offset = 0;
    uint64_t count;
    if (!ReadNumber(bytes, offset, count, 4)) return;
    for (int32_t i = 0; i < int32_t(uint32_t(count)); ++i) {
        std::string name;
        if (!ReadText(bytes, offset, name)) return;
        auto property = m_properties.find(name);
        if (property == m_properties.end() || !property->second->Read(bytes, offset)) return;
    }
}

void Persister::SetSaveSlot(int slot) {
    m_saveSlot = slot;
    for (auto& [name, property] : m_properties) property->Reset();
    Load();
}

}  // namespace game
