#include "Game/Data/Persister.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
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

// Onto the disk itself: a new name may else get there before the data, and a power cut leaves an empty file.
bool WriteFile(const std::string& path, std::string_view content) {
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0666);
    if (file < 0) return false;
    while (!content.empty()) {
        const ssize_t written = write(file, content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) break;
        content.remove_prefix(size_t(written));
    }
    const bool whole = content.empty() && fdatasync(file) == 0;
    return close(file) == 0 && whole;
}

bool Exists(const std::string& path) {
    return access(path.c_str(), F_OK) == 0;
}

std::string ReadFile(const std::string& path) {
    std::ostringstream content;
    content << std::ifstream(path, std::ios::binary).rdbuf();
    return content.str();
}

// Under a second name too: its own must never stand empty, for the game may end at any moment.
bool KeepAs(const std::string& path, const std::string& kept) {
    // One that may not be read can only be moved, and was of no use where it stood.
    if (access(path.c_str(), R_OK) != 0) return std::rename(path.c_str(), kept.c_str()) == 0;
    // Not every file system has links.
    if (link(path.c_str(), kept.c_str()) == 0 || WriteFile(kept, ReadFile(path))) return true;
    std::remove(kept.c_str());
    return false;
}

// Beside the file as NAME.damaged; an earlier one of that name stays.
bool SetAside(const std::string& path) {
    if (!Exists(path)) return true;
    std::string kept = path + ".damaged";
    for (int number = 2; Exists(kept); ++number) kept = path + ".damaged" + std::to_string(number);
    if (!KeepAs(path, kept)) return false;
    engine::log("Persister: %s could not be read and is kept as %s.", path.c_str(), kept.c_str());
    return true;
}

// Puts a new file in the place of the old one in a single step, so that at any moment one of the two is there
// whole.
bool ReplaceFile(const std::string& path, const std::string& content, bool keepOld) {
    const std::string fresh = path + ".new";
    if (WriteFile(fresh, content) && (!keepOld || SetAside(path)) &&
        std::rename(fresh.c_str(), path.c_str()) == 0)
        return true;
    std::remove(fresh.c_str());
    return false;
}

std::string GetDigestKey(const std::string& path) {
    return "persister_hash_" + path;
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
    if (!ReplaceFile(path, content, m_damaged)) {
        engine::log("Persister: %s could not be written.", path.c_str());
        return false;
    }
    m_damaged = false;
    if (SecurePersister::m_persister)
        SecurePersister::m_persister->SaveString(GetDigestKey(path), md5(content));
    return true;
}

void Persister::Load() {
    const std::string path = GetFileName();
    m_damaged = false;
    if (!Exists(path)) return;
    const std::string bytes = ReadFile(path);
    // A flipped bit can leave a file that reads well.
    const std::string digest =
        SecurePersister::m_persister ? SecurePersister::m_persister->LoadString(GetDigestKey(path)) : "";
    m_damaged = !Read(bytes) || (!digest.empty() && digest != md5(bytes));
}

// False when it had to stop early.
bool Persister::Read(const std::string& bytes) {
    uint64_t offset = 0;
    uint64_t count;
    if (!ReadNumber(bytes, offset, count, 4)) return false;
    for (int32_t i = 0; i < int32_t(uint32_t(count)); ++i) {
        std::string name;
        if (!ReadText(bytes, offset, name)) return false;
        auto property = m_properties.find(name);
        if (property == m_properties.end() || !property->second->Read(bytes, offset)) return false;
    }
    return offset == bytes.size();
}

void Persister::SetSaveSlot(int slot) {
    m_saveSlot = slot;
    for (auto& [name, property] : m_properties) property->Reset();
    Load();
}

}  // namespace game
