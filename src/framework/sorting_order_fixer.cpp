#include "framework/sorting_order_fixer.h"

#include <cmath>

#include "engine/armature/armature.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/object.h"
#include "engine/text/world_text.h"
#include "engine/ui/canvas.h"

namespace Quillon {

const ComponentRegistration<SortingOrderFixer> SortingOrderFixer::registration;

int SortingOrderFixer::GetSortingOrder(float y) { return -static_cast<int>(std::ceil(y * 100)); }

void SortingOrderFixer::Refresh() {
  const int order = GetSortingOrder(GetObject().Position().y + yOffset);
  if (auto* sprite = Get<SpriteRenderer>()) sprite->sortingOrder = order;
  if (auto* canvas = Get<Canvas>()) canvas->sortingOrder = order;
  if (auto* armature = Get<Armature>()) armature->sortingOrder = order;
  if (auto* text = Get<WorldText>()) text->sortingOrder = order;
}

}  // namespace Quillon
