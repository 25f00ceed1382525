#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace game {

// Keeps the names of assets in numbered groups, which scenes load and drop as a whole. What loading means is
// up to the subclass. Names are not counted across groups.
class ResourceManager {
public:
    struct Group {
        virtual ~Group() = default;
        std::vector<std::string> names;  // each once, in the order of adding
    };

    virtual ~ResourceManager();

    // Adds a name to a group and loads it. A name that the group already has changes nothing.
    void AddResource(int group, const std::string& name);
    void AddResources(int group, const std::vector<std::string>& names);
    void RemoveResource(int group, const std::string& name);
    void RemoveAll(int group);

protected:
    virtual std::unique_ptr<Group> CreateGroup();
    virtual void OnAddResource(int group, const std::string& name);
    virtual void OnRemoveResource(int group, const std::string& name);

    // Forgets all groups without calling a hook.
    void Clear() { m_groups.clear(); }

    // Null when the group was never made.
    Group* FindGroup(int group) const;

private:
    std::map<int, std::unique_ptr<Group>> m_groups;
};

}  // namespace game
