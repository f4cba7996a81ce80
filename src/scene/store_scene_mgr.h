#pragma once

#include <map>

#include "scene/store_scene.h"
#include "scene/store_scene_facade.h"

namespace Tamber::inline Scene {

// The column of showrooms. It keeps the one on screen and its neighbours in the tree, and lets the others go.
class StoreSceneMgr : public Component {
 public:
  inline static Ref<StoreSceneMgr> instance;
  Ref<Object> personHolder;  // guests live here, and the armatures of those who left
  COMPONENT(StoreSceneMgr, Component, personHolder)

  // The camera has come to another showroom.
  void ChangeStoreScene(int sceneId);
  int GetCurSceneStayId() const { return curSceneStayId; }
  StoreScene* GetStoreScene(int sceneId) const;  // null while it is far away
  StoreSceneFacade* GetFacade(int sceneId) const;

  void OnCreate() override { instance = this; }
  void OnDestroy() override { instance = nullptr; }

 private:
  void ShowNeighbours();
  void PrepareOthers() const;

  int curSceneStayId = 0;
  std::map<int, Ref<StoreScene>> storeScenes;
};

}  // namespace Tamber::inline Scene
