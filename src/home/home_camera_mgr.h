#pragma once

#include <functional>

#include "data/enums/application_enums.h"
#include "data/records/scene_drag_data.h"
#include "engine/drawing/camera.h"
#include "engine/time/tween.h"
#include "framework/names.h"

namespace Tamber::inline Scene::inline Home {

// Moves the cameras over the playing field: up and down the column of showrooms, and sideways to the racing
// garage. It follows the finger and always comes to rest on a showroom or the garage.
class HomeCameraMgr : public Component {
 public:
  inline static Ref<HomeCameraMgr> instance;
  Ref<Camera> cameraUI;          // stands still
  Ref<Camera> cameraStoreScene;  // these two ride on the rig, which is this object
  Ref<Camera> cameraTop;
  COMPONENT(HomeCameraMgr, Component, cameraUI, cameraStoreScene, cameraTop)

  using Action = std::function<void()>;

  void Init();

  // Brings the camera to a showroom or to the other side, and then calls the action. Time 0 jumps, a negative
  // one takes as long as the way is far. While the horizontal lock is on nothing moves and nothing is called.
  void GoToStoreScene(int sceneId, float time, Action action = {});
  void HorGoToScene(SceneTypeEnum sceneTypeEnum, float time, Action complete = {});

  // A lock holds off drags; one that it interrupts leaves the camera where it is until all locks are open.
  void ChangeVerticalLockType(SceneDragVerticalLockEnum type) { verticalLockType = type; }
  void ChangeHorizontalLockType(SceneDragHorizontalLockEnum type) { horizontalLockType = type; }
  SceneTypeEnum GetCurSceneType() const { return curSceneType; }

  // The point of one camera's world that is seen where the other camera shows that point.
  Vec2 GetUIToStoreSceneWorldPos(Vec2 aimPos) const;
  Vec2 GetStoreSceneToUIPos(Vec2 aimPos) const;

  void OnCreate() override { instance = this; }
  void OnFrame() override { ComeToRest(); }
  void OnDestroy() override;

 private:
  void AddEvent();
  void RemoveEvent();
  void FitCameras();
  void ArriveAt(SceneTypeEnum sceneTypeEnum);
  void RealGoToStoreScene(int sceneId, float time, Action action = {});
  void MoveRigY(float y);
  void StayCheck();
  void TakeOver(const TweenHandle& running);  // from it, and from the player's finger
  // Whatever has left the rig between two places, such as a drag let go under a lock, ends at the nearest.
  void ComeToRest();

  void OnHotSell(bool isOn);  // a fever is seen in the newest showroom alone

  void OnHorizontalStart();
  void OnHorizontalDrag(Vec2 change);
  void OnHorizontalEnd();
  void OnVerticalStart();
  void OnVerticalDrag(Vec2 change);
  void OnVerticalEnd();
  void StartDrag();
  void EndDrag();

  enum class Axis { NONE, HORIZONTAL, VERTICAL };

  SceneTypeEnum curSceneType = SceneTypeEnum::STORE_SCENE;
  SceneDragHorizontalLockEnum horizontalLockType = SceneDragHorizontalLockEnum::UNLOCK;
  SceneDragVerticalLockEnum verticalLockType = SceneDragVerticalLockEnum::UNLOCK;
  SceneDragData sceneDragData;
  Axis dragAxis = Axis::NONE;  // of the drag that the rig follows
  TweenHandle horizontalTweener, verticalTweener;
  bool sceneMoving = false;  // up or down
};

}  // namespace Tamber::inline Scene::inline Home
