#pragma once

#include <string>
#include <typeinfo>
#include <vector>

namespace game {

class GameObject;
class LevelBase;

// One line of JSON that says what the game shows: for tools and tests that play it.
std::string GetStateReport();

// The class of an object without its namespace.
const std::string& GetClassName(const std::type_info& type);
// What the level updates, and the helpers that bosses update themselves.
std::vector<GameObject*> GetThings(const LevelBase& level);

}  // namespace game
