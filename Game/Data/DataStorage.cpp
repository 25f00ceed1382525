/*
 * Keeps named collections in one file as a single JSON text, the property "data", beside the
 * timestamp "ts". Collections have to be added before LoadLocal, which hands out the parts by name
 * and skips names it does not know. SaveLocal builds the text anew from the collections at hand,
 * so a skipped part is gone after the next write. Set replaces contents from outside, counts them
 * as reported and writes at once.
 */
#include "Game/Data/DataStorage.h"

#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <ctime>
#include <stdexcept>

#include "Game/Platform/Android/PlatformService.h"

namespace game {

namespace {

// The line numbers by which the exception log tells the places apart.
enum ReportLine {
    TextInCollection = 43,
    OtherInCollection = 47,
    ExceptionInStorage = 55,
    TextInStorage = 59,
    OtherInStorage = 63,
};

void Report(const std::exception& exception, const std::string& context, ReportLine line) {
    if (!PlatformService::m_instance) return;
    PlatformService::m_instance->LogException(exception, context, "DataStorage::LoadLocal", line);
}

// Catching here keeps a failure to one collection: the loop in LoadCollections goes on with the
// next, and entries merged before the failure stay.
void LoadCollection(IDataCollection& collection, const JsonValue& value, const std::string& context) {
    try {
        collection.Load(value);
    } catch (const char* text) {
        Report(std::runtime_error(text), context, TextInCollection);
    } catch (...) {
        Report(std::exception(), context, OtherInCollection);
    }
}

}  // namespace

DataStorage::DataStorage(const std::string& fileName) : Persister(fileName) {
    AddProperty("data", std::string());
    AddProperty("ts", int64_t(0));
}

DataStorage::~DataStorage() = default;

IDataCollection* DataStorage::AddCollection(std::unique_ptr<IDataCollection> collection) {
    std::string name = collection->GetName();
    // When the name is taken, the first collection stays and the caller gets null. Otherwise the
    // storage owns the collection and only lends the pointer.
    auto [place, isNew] = m_collections.try_emplace(name, std::move(collection));
    return isNew ? place->second.get() : nullptr;
}

void DataStorage::LoadLocal() {
    std::string context = "Loading data from storage";
    try {
        // LoadCollections rewrites context as it goes, so a report names the step that failed.
        LoadCollections(context);
    } catch (const std::exception& exception) {
        Report(exception, context, ExceptionInStorage);
    } catch (const char* text) {
        Report(std::runtime_error(text), context, TextInStorage);
    } catch (...) {
        Report(std::exception(), context, OtherInStorage);
    }
}

void DataStorage::LoadCollections(std::string& context) {
    Load();
    m_timestamp = GetProperty("ts", int64_t(0));
    const std::string text = GetProperty("data", std::string());

    // Iterative: a damaged file can nest deeper than the stack.
    JsonDocument document;
    document.Parse<rapidjson::kParseIterativeFlag>(text.data(), text.size());
    if (document.HasParseError() || !document.IsObject()) {
        m_damaged = true;
        return;
    }
    for (const auto& member : document.GetObject()) {
        std::string name = JsonUtils::GetText(member.name);
        context = "Loading collection: " + name;
        auto collection = m_collections.find(name);
        if (collection != m_collections.end()) LoadCollection(*collection->second, member.value, context);
    }
}

bool DataStorage::SaveLocal(bool force) {
    bool needed = force;
    for (const auto& [name, collection] : m_collections) {
        // DataCollection::ResetValue sets neither flag, so its change reaches the file only along
        // with another one or by force.
        needed = needed || collection->NeedSave() || collection->NeedReport();
    }
    if (!needed) return true;

    JsonDocument document;
    GetOutput(document);
    rapidjson::StringBuffer text;
    rapidjson::Writer<rapidjson::StringBuffer> writer(text);
    if (!document.Accept(writer)) return false;

    // The text is complete by now, so a failed Accept leaves the old properties alone. The
    // qualifier matters: the class's own Clear would empty the collections.
    Persister::Clear();
    if (m_timestamp > 0) AddProperty("ts", m_timestamp);
    AddProperty("data", std::string(text.GetString(), text.GetSize()));
    if (!Save()) return false;
    // Reached only after a successful write; otherwise pending changes stay marked and the next
    // call tries again.
    for (const auto& [name, collection] : m_collections) collection->Saved();
    return true;
}

void DataStorage::Set(const JsonValue& collections) {
    for (const auto& [name, collection] : m_collections) {
        const JsonValue* values = JsonUtils::FindMember(collections, name.c_str());
        if (values && values->IsObject()) collection->Set(*values);
    }
    // Collections that the input does not name count as reported too. This comes before the save
    // because "rep" goes into the file.
    for (const auto& [name, collection] : m_collections) collection->Reported();
    m_timestamp = std::time(nullptr);
    // Forced, since the new timestamp has to be written even when no collection changed.
    SaveLocal(true);
}

bool DataStorage::NeedReport() const {
    for (const auto& [name, collection] : m_collections) {
        if (collection->NeedReport()) return true;
    }
    return false;
}

// The file keeps the old entries until the next SaveLocal, and the timestamp stays.
void DataStorage::Clear() {
    for (const auto& [name, collection] : m_collections) collection->Clear();
}

std::string DataStorage::ToString() const {
    std::string names;
    for (const auto& [name, collection] : m_collections) names += (names.empty() ? "" : ", ") + name;
    return names;
}

void DataStorage::GetOutput(JsonDocument& document) const {
    if (!document.IsObject()) document.SetObject();
    for (const auto& [name, collection] : m_collections) {
        JsonValue values(rapidjson::kObjectType);
        collection->Save(values, document);
        // AddMember moves values into the document without looking for an equal name, so a
        // document passed in must not already use one.
        document.AddMember(JsonUtils::MakeText(name, document), values, document.GetAllocator());
    }
}

}  // namespace game
