#pragma once

#include <map>
#include <string>

namespace assets {

// Reads "particles.txt": for each effect the text of its property list.
std::map<std::string, std::string> readParticles(const std::string& source);

}  // namespace assets
