#include "windows/handbook/handbook_scene_view.h"

#include "engine/objects/object.h"

namespace Tamber {

void HandbookSceneView::CheckShowOrHide(int sceneIdToShow) {
  if (sceneIdToShow != sceneId) return GetObject().SetActive(false);
  if (handBookItemList.empty()) handBookItemList = GetObject().AllBelow<HandbookItem>(true);
  for (HandbookItem* item : handBookItemList) item->TryShowLockOrUnlockImg(sceneId);
  GetObject().SetActive(true);
}

}  // namespace Tamber
