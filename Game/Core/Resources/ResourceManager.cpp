/*
 * Keeps lists of names by group number and calls a hook for each name that is added or removed,
 * where a subclass loads or unloads the asset. The add hook runs after the name is in the list,
 * the remove hook before it leaves.
 */
#include "Game/Core/Resources/ResourceManager.h"

#include <algorithm>

namespace game {

ResourceManager::~ResourceManager() = default;

void ResourceManager::AddResource(int group, const std::string& name) {
    // A new group starts as a null entry in the map and is filled by CreateGroup, so a subclass
    // can supply its own type.
    std::unique_ptr<Group>& entry = m_groups[group];
    if (!entry) entry = CreateGroup();
    if (std::find(entry->names.begin(), entry->names.end(), name) != entry->names.end()) return;
    entry->names.push_back(name);
    OnAddResource(group, name);
}

void ResourceManager::AddResources(int group, const std::vector<std::string>& names) {
    for (const std::string& name : names) AddResource(group, name);
}

void ResourceManager::RemoveResource(int group, const std::string& name) {
    Group* entry = FindGroup(group);
    if (!entry) return;
    const auto found = std::find(entry->names.begin(), entry->names.end(), name);
    if (found == entry->names.end()) return;
    // Called before the erase, while the string is still in the list.
    OnRemoveResource(group, name);
    entry->names.erase(found);
}

void ResourceManager::RemoveAll(int group) {
    Group* entry = FindGroup(group);
    // Only the names go. The emptied group stays in the map with whatever else a subclass keeps in
    // it.
    while (entry && !entry->names.empty()) {
        OnRemoveResource(group, entry->names.front());
        entry->names.erase(entry->names.begin());
    }
}

std::unique_ptr<ResourceManager::Group> ResourceManager::CreateGroup() {
    return std::make_unique<Group>();
}

void ResourceManager::OnAddResource(int, const std::string&) {}

void ResourceManager::OnRemoveResource(int, const std::string&) {}

ResourceManager::Group* ResourceManager::FindGroup(int group) const {
    const auto found = m_groups.find(group);
    return found == m_groups.end() ? nullptr : found->second.get();
}

}  // namespace game
