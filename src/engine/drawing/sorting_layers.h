#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The game names its sorting layers, from the bottom to the top.
bool NameSortingLayers(std::vector<std::string> names);

// The place of a layer in that stack, for PaintOrder. An unknown one is the lowest, with one error in the
// log.
std::uint8_t FindSortingLayer(std::string_view name);

}  // namespace engine
