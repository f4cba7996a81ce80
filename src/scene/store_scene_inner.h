#pragma once

#include <memory>

#include "data/records/store_scene_total_data.h"
#include "engine/objects/tracked.h"
#include "engine/time/routine.h"
#include "framework/names.h"

namespace Tamber {

class StoreScene;
class StoreSceneFacade;

ENUMERATION(StoreSceneStateEnum, UNSET, NEWEST, SHOW_IN_SCREEN, SHOW_OUT_SCREEN, PREPARE_HIDE, HIDE)

// The streaming state of one showroom, by where the camera stays: whether it has to be built, whether life goes on in
// it, and whether it earns by itself.
//
//   the newest, and the one on screen   built, alive, earn by their sales
//   their neighbours                    built, stand still, earn by themselves
//   all others                          removed after a while, earn by themselves
//
// Some guests come to the newest only, and their services wait for them. So when another one is the newest, it
// is removed as soon as nobody looks, which tells them all, and built again if it is a neighbour.
class StoreSceneInner : public Tracked {
 public:
  explicit StoreSceneInner(std::shared_ptr<StoreSceneData> theData) : data(std::move(theData)) {}

  int SceneId() const { return data ? data->sceneId : -1; }
  bool IsUnlock() const { return data && data->unlock; }
  StoreSceneStateEnum GetState() const { return sceneState; }
  StoreScene* GetStoreScene() const { return storeScene; }  // null while it is not built
  StoreSceneFacade* GetFacade() const;

  void Init();
  void OnStoreSceneStayChange(int storeSceneId, bool force);
  void RefreshState(int curStaySceneId);
  void ChangeState(StoreSceneStateEnum state);
  void SetAsNewestScene() { ChangeState(StoreSceneStateEnum::NEWEST); }
  void SetAsOlderScene();
  void StoreSceneRunStateRestore();  // a special guest has left, for whom it was kept alive

  void SceneRunState(bool active);
  bool CheckSceneCanActive() const;
  bool EarnsByItself() const;

 private:
  bool IsKept() const;  // for a special guest
  void Build();
  void Remove();

  bool hadInit = false;
  bool hasGuestsOfNewest = false;  // who came because it was the newest
  std::shared_ptr<StoreSceneData> data;
  Ref<StoreScene> storeScene;
  StoreSceneStateEnum sceneState = StoreSceneStateEnum::UNSET;
  RoutineHandle removeCor;  // counts down to the removal
};

}  // namespace Tamber
