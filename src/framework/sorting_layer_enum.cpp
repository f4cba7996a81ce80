#include "framework/sorting_layer_enum.h"

#include "engine/drawing/sorting_layers.h"
#include "engine/platform/log.h"

namespace Tamber {

namespace {

constexpr const char* NAMES[] = {"Background", "StoreScene", "RacingScene", "Forground",   "SceneEffect",
                                 "UI",         "UIEffect",   "Window",      "WindowEffect"};
const bool areNamed = engine::NameSortingLayers({std::begin(NAMES), std::end(NAMES)});

}  // namespace

std::string SortingLayerEnumUtil::GetName(SortingLayerEnum sortingLayerEnum) {
  const int layer = static_cast<int>(sortingLayerEnum);
  if (layer >= 0 && layer < static_cast<int>(std::size(NAMES))) return NAMES[layer];
  engine::LogError("unknown layer:{0}", layer);
  return {};
}

}  // namespace Tamber
