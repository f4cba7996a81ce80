#include "windows/handbook/handbook_window.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "scene/store_scene_mgr.h"

namespace Tamber {

void HandbookWindow::OnStart() {
  for (int id = 0; HandbookSceneBtn * tab : sceneBtnList)
    tab->Init(++id, [this](int scene) { OnSceneBtnClick(scene); });
  for (int id = 0; HandbookSceneView * page : sceneViewList) page->Init(++id);
  if (sceneBtnList.size() != sceneViewList.size()) {
    LogError("invalid list length. {0} - {1}", sceneBtnList.size(), sceneViewList.size());
  }
  RefreshView(FindFirstScene());
}

int HandbookWindow::FindFirstScene() const {
  const int stayId = StoreSceneMgr::instance->GetCurSceneStayId();
  const int count = static_cast<int>(sceneBtnList.size());
  if (stayId < 0 || stayId > count) LogError("invalid curSceneStayId:{0}, list.count:{1}", stayId, count);
  return std::clamp(stayId, 1, count);
}

void HandbookWindow::RefreshView(int sceneId) {
  if (sceneId == curSelectSceneId) return;
  curSelectSceneId = sceneId;
  sceneName->SetKeyWithParam(fmt::format("scene_name_{0}", sceneId));
  sceneDescription->SetKeyWithParam(fmt::format("scene_description_{0}", sceneId));
  for (HandbookSceneBtn* tab : sceneBtnList) tab->CheckSelectState(sceneId);
  for (HandbookSceneView* page : sceneViewList) page->CheckShowOrHide(sceneId);
}

}  // namespace Tamber
