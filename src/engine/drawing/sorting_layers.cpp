#include "engine/drawing/sorting_layers.h"

#include <algorithm>

#include "engine/platform/log.h"

namespace engine {

namespace {

std::vector<std::string>& Names() {
  static std::vector<std::string> names;
  return names;
}

}  // namespace

bool NameSortingLayers(std::vector<std::string> names) {
  Names() = std::move(names);
  return true;
}

std::uint8_t FindSortingLayer(std::string_view name) {
  std::vector<std::string>& names = Names();
  auto found = std::ranges::find(names, name);
  if (found == names.end()) {
    static std::vector<std::string> unknown;
    if (!std::ranges::count(unknown, name))
      LogError("there is no sorting layer {0}", unknown.emplace_back(name));
    return 0;
  }
  return static_cast<std::uint8_t>(found - names.begin());
}

}  // namespace engine
