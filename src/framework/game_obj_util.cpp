#include "framework/game_obj_util.h"

#include "engine/ui/canvas.h"
#include "engine/ui/touch_system.h"

namespace Quillon::GameObjUtil {

void IterateAllChild(Object* tran, const std::function<void(Object*)>& action) {
  if (!tran) return;
  for (std::size_t i = tran->ChildCount(); i-- > 0;) {
    if (i < tran->ChildCount()) action(tran->Child(i));
  }
}

std::vector<Object*> GetAllChild(Object* parent) {
  std::vector<Object*> all{parent};
  for (std::size_t i = 0; i < all.size(); ++i) {
    const Object* object = all[i];
    for (const auto& child : object->Children()) all.push_back(child.get());
  }
  return all;
}

void SetAllGameObjLayer(Object* obj, int layer) { obj->SetLayerBelow(layer); }

void ResetCanvasScaleMode(const Component* component, SortingLayerEnum sortingLayerEnum) {
  if (Canvas* canvas = component->Get<Canvas>()) {
    canvas->sortingLayer = Tamber::SortingLayerEnumUtil::GetName(sortingLayerEnum);
  } else {
    LogWarning("ResetCamera fail, canvas is null");
  }
}

bool IsPointerOverUIObject() { return TouchSystem::IsOverUi(); }

}  // namespace Quillon::GameObjUtil
