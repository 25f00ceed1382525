#pragma once

#include <functional>
#include <map>
#include <string>

#include "Game/Data/Convertors.h"

namespace game {

// One named part of a DataStorage.
class IDataCollection {
public:
    virtual ~IDataCollection() = default;

    virtual std::string GetName() const = 0;

    // Merges a saved collection: entries that it does not name stay.
    virtual void Load(const JsonValue& collection) = 0;
    // Fills an empty object.
    virtual void Save(JsonValue& collection, JsonDocument& document) = 0;
    virtual void Clear() = 0;

    // Changed since the file was last written.
    virtual bool NeedSave() const = 0;
    // Holds changes that no report has confirmed. Kept in the file.
    virtual bool NeedReport() const = 0;
    virtual void Saved() = 0;
    virtual void Reported() = 0;

    // Replaces all entries by those of a saved collection.
    virtual void Set(const JsonValue& collection) = 0;
};

// A map from key to value that lives in a save file. A value at its default has no entry: callers pass the
// same default to SaveValue and GetValue.
//
// In JSON, keys ascending: {"a":{"1":"350","3":"2"},"rep":true}
template <typename K, typename V, typename Convertor>
class DataCollection : public IDataCollection {
public:
    explicit DataCollection(const std::string& name) : m_name(name) {}

    V GetValue(const K& key, const V& fallback) const {
        auto found = m_values.find(key);
        return found == m_values.end() ? fallback : found->second;
    }

    // Every entry, keys ascending. Entries at their default are not there.
    const std::map<K, V>& GetValues() const { return m_values; }

    // Stores a value, or erases the entry when the value is the default. True when the collection has to
    // be saved now. An unchanged value in a saved collection also counts as reported.
    bool SaveValue(const K& key, const V& value, const V& fallback) {
        auto found = m_values.find(key);
        if (value == fallback) {
            if (found == m_values.end()) return false;
            m_values.erase(found);
            SetChanged();
            return true;
        }
        bool changed = m_needSave || found == m_values.end() || !(found->second == value);
        m_needSave = changed;
        m_needReport = changed;
        m_values.insert_or_assign(key, value);
        return changed;
    }

    // Erases an entry without a sign that anything has changed.
    void ResetValue(const K& key) { m_values.erase(key); }

    // Lets the callback change an entry in place; it returns whether it did. Not called without an entry.
    void UpdateValue(const K& key, const std::function<bool(V&)>& callback) {
        auto found = m_values.find(key);
        if (found != m_values.end() && callback(found->second)) SetChanged();
    }

    // The "a" object.
    JsonValue GetAbsolute(JsonDocument& document) const {
        JsonValue entries(rapidjson::kObjectType);
        for (const auto& [key, value] : m_values) {
            entries.AddMember(JsonUtils::MakeText(Convertor::KeyText(key), document),
                              Convertor::ValueConvert(value, document), document.GetAllocator());
        }
        return entries;
    }

    std::string GetName() const override { return m_name; }

    void Load(const JsonValue& collection) override {
        if (!collection.IsObject()) return;
        for (const auto& member : collection.GetObject()) {
            if (member.name == "a") Merge(member.value);
        }
        m_needReport = JsonUtils::GetBool(collection, "rep");
    }

    void Save(JsonValue& collection, JsonDocument& document) override {
        collection.AddMember("a", GetAbsolute(document), document.GetAllocator());
        collection.AddMember("rep", m_needReport, document.GetAllocator());
    }

    void Clear() override {
        m_values.clear();
        SetChanged();
    }

    bool NeedSave() const override { return m_needSave; }
    bool NeedReport() const override { return m_needReport; }
    void Saved() override { m_needSave = false; }
    void Reported() override { m_needReport = false; }

    void Set(const JsonValue& collection) override {
        m_values.clear();
        m_needSave = true;
        if (const JsonValue* entries = JsonUtils::FindMember(collection, "a")) Merge(*entries);
    }

private:
    void Merge(const JsonValue& entries) {
        if (!entries.IsObject()) return;
        for (const auto& entry : entries.GetObject()) {
            m_values.insert_or_assign(Convertor::KeyConvert(entry.name),
                                      Convertor::ValueConvert(entry.value));
        }
    }

    void SetChanged() {
        m_needSave = true;
        m_needReport = true;
    }

    std::map<K, V> m_values;
    std::string m_name;
    bool m_needSave = false;
    bool m_needReport = false;
};

}  // namespace game
