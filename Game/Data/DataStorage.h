#pragma once

#include <map>
#include <memory>
#include <string>

#include "Game/Data/DataCollection.h"
#include "Game/Data/Persister.h"

namespace game {

// A save file of named collections, kept as one JSON text. Owners register their collections once, load,
// and from then on save unforced after every change.
class DataStorage : public Persister {
public:
    explicit DataStorage(const std::string& fileName);
    ~DataStorage() override;

    // Takes the collection over. Null, and the collection is gone, when its name is taken.
    IDataCollection* AddCollection(std::unique_ptr<IDataCollection> collection);

    // Makes a collection and adds it. The pointer lives as long as the storage.
    template <typename Collection>
    Collection* Create(const std::string& name) {
        return static_cast<Collection*>(AddCollection(std::make_unique<Collection>(name)));
    }

    // Merges the file into the collections. What cannot be read is left out; nothing is thrown, and
    // failures go to the platform's exception log.
    void LoadLocal();

    // Writes the file when forced or when a collection has changes to save or to report. False when it
    // could not be written: the changes stay marked, and the next save tries again.
    bool SaveLocal(bool force);

    // Replaces the values of all collections named in an object shaped like the saved text, stamps the time
    // and saves.
    void Set(const JsonValue& collections);

    bool NeedReport() const;
    void Clear();

    // The names of the collections: "boss, character, enemy".
    std::string ToString() const;

    // Adds every collection to the document's root object.
    void GetOutput(JsonDocument& document) const;

    void RemoveTimestamp() { m_timestamp = 0; }

private:
    void LoadCollections(std::string& context);

    std::map<std::string, std::unique_ptr<IDataCollection>> m_collections;
    int64_t m_timestamp = 0;  // seconds since 1970 of the last Set; 0 for none
};

}  // namespace game
