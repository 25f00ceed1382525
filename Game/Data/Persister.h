#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <ostream>
#include <string>

namespace game {

// One named value of a save file.
class PersistentData {
public:
    explicit PersistentData(const std::string& name) : m_name(name) {}
    virtual ~PersistentData() = default;

    // Appends the value to the file.
    virtual void Write(std::ostream& file) const = 0;

    // Takes the value from the file's bytes and moves the offset past it. False, with the value unchanged,
    // when the bytes end before it does.
    virtual bool Read(const std::string& bytes, uint64_t& offset) = 0;

    // Back to the initial value.
    virtual void Reset() = 0;

    const std::string& GetName() const { return m_name; }

private:
    std::string m_name;
};

// Exists for std::string, int64_t and bool.
template <typename T>
class ValueData : public PersistentData {
public:
    ValueData(const std::string& name, const T& initial)
        : PersistentData(name), m_value(initial), m_initial(initial) {}

    void Write(std::ostream& file) const override;
    bool Read(const std::string& bytes, uint64_t& offset) override;
    void Reset() override { m_value = m_initial; }

    const T& GetValue() const { return m_value; }
    void SetValue(const T& value) { m_value = value; }

private:
    T m_value;
    T m_initial;
};

// A set of named values in one file of the writable folder. All numbers are little-endian:
//
//     count (4)
//     for each value, names ascending: name length (4), name, 0, value
//     a text: length (4), text, 0     a number: 8 bytes     a bool: 1 byte
//
// The file is replaced as a whole: whatever happens during a save, the last good one stays.
class Persister {
public:
    explicit Persister(const std::string& fileName);
    virtual ~Persister();

    // Adds a value. When the name is taken, the value there stays.
    template <typename T>
    void AddProperty(const std::string& name, const T& initial) {
        AddSimpleProperty(name, std::make_unique<ValueData<T>>(name, initial));
    }
    // The added value, or null when the name is taken.
    PersistentData* AddSimpleProperty(const std::string& name, std::unique_ptr<PersistentData> property);

    // The current value; the fallback when there is none of that name and type.
    template <typename T>
    T GetProperty(const std::string& name, const T& fallback) const {
        auto found = m_properties.find(name);
        auto* data = found == m_properties.end() ? nullptr : dynamic_cast<ValueData<T>*>(found->second.get());
        return data ? data->GetValue() : fallback;
    }

    // Removes all values; the file stays.
    void Clear();

    // The full path of the file.
    std::string GetFileName() const;

    // Writes the file and notes its digest in the secure store. False when it could not be written: then
    // the file is the one from before, and no digest is noted.
    bool Save();

    // Takes over what the file holds, up to the first thing that cannot be read. Values that it does not
    // name stay as they are.
    void Load();

    // Slot 2 of "levels.cloud" is "levels2.cloud"; slot 0 is the bare name. Resets all values and loads.
    void SetSaveSlot(int slot);

protected:
    // The file could not be read whole. The next save keeps it as NAME.damaged.
    bool m_damaged = false;

private:
    bool Read(const std::string& bytes);

    int m_saveSlot = 0;
    std::string m_fileName;
    std::map<std::string, std::unique_ptr<PersistentData>> m_properties;
};

}  // namespace game
