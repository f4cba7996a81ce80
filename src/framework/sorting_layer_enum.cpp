#include "framework/sorting_layer_enum.h"

#include "engine/platform/log.h"

namespace Tamber::inline Enum {

std::string SortingLayerEnumUtil::GetName(SortingLayerEnum sortingLayerEnum) {
  static constexpr const char* NAMES[] = {"Background", "StoreScene",  "RacingScene",
                                          "Forground",  "SceneEffect", "UI",
                                          "UIEffect",   "Window",      "WindowEffect"};
  const int layer = static_cast<int>(sortingLayerEnum);
  if (layer >= 0 && layer < static_cast<int>(std::size(NAMES))) return NAMES[layer];
  engine::LogError("unknown layer:{0}", layer);
  return {};
}

}  // namespace Tamber::inline Enum
