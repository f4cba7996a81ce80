#include "windows/handbook/handbook_scene_view.h"

#include "engine/objects/object.h"

namespace Tamber {

void HandbookSceneView::CheckShowOrHide(int sceneIdToShow) {
  GetObject().SetActive(sceneIdToShow == sceneId);
  if (sceneIdToShow != sceneId) return;
  if (handBookItemList.empty()) handBookItemList = GetObject().AllBelow<HandbookItem>(true);
  for (HandbookItem* item : handBookItemList) item->TryShowLockOrUnlockImg(sceneId);
}

}  // namespace Tamber
