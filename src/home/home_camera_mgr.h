#pragma once

#include <functional>
#include <optional>

#include "data/enums/application_enums.h"
#include "engine/drawing/camera.h"
#include "framework/names.h"
#include "home/camera_axis.h"

namespace Tamber {

// Moves the cameras over the playing field: up and down the column of showrooms, and sideways to the racing
// garage. It follows the finger and always comes to rest on a showroom or the garage.
class HomeCameraMgr : public Component {
 public:
  inline static Ref<HomeCameraMgr> instance;
  Ref<Camera> cameraUI;          // stands still
  Ref<Camera> cameraStoreScene;  // these two ride on the rig, which is this object
  Ref<Camera> cameraTop;
  SHARED_COMPONENT(HomeCameraMgr, Component, cameraUI, cameraStoreScene, cameraTop)

  using Action = std::function<void()>;

  HomeCameraMgr();
  void Init();

  // Brings the camera to a showroom or to the other side within that time, 0 jumps, and then calls the action.
  // While the horizontal lock is on nothing moves and nothing is called.
  static constexpr float AS_LONG_AS_THE_WAY_IS_FAR = -1;
  void GoToStoreScene(int sceneId, float time, Action action = {});
  void HorGoToScene(SceneTypeEnum sceneTypeEnum, float time, Action complete = {});

  // Moves the view above the place where it rests, without leaving that place.
  void Lift(float units);

  // A lock holds off drags; one that it interrupts leaves the camera where it is until all locks are open.
  void ChangeVerticalLockType(SceneDragVerticalLockEnum type) { verticalLockType = type; }
  void ChangeHorizontalLockType(SceneDragHorizontalLockEnum type) { horizontalLockType = type; }
  void LockAll(bool isLocked);  // both ways
  SceneTypeEnum GetCurSceneType() const { return curSceneType; }
  bool IsClimbing() const { return vertical.IsTravelling(); }          // by itself, up or down
  bool HasLeftShowrooms() const { return horizontal.GetPlace() > 0; }  // for the garage, be it on the way
  bool ShowsOpenShowroom() const;  // and neither a locked one nor the garage

  // The point of one camera's world that is seen where the other camera shows that point.
  Vec2 GetUIToStoreSceneWorldPos(Vec2 aimPos) const;
  Vec2 GetStoreSceneToUIPos(Vec2 aimPos) const;

  void OnCreate() override { instance = this; }
  void OnFrame() override;

 private:
  void AddEvent();
  void FitCameras();
  void ArriveAt(SceneTypeEnum sceneTypeEnum);
  void RealGoToStoreScene(int sceneId, float time, Action action = {});
  void StayCheck();
  // A window that is wider than the game shows the showroom's street at its sides, or the garage's track.
  void ShowSurroundings() const;
  // Whatever has left the rig between two places, such as a drag let go under a lock, ends at the nearest.
  void ComeToRest();

  void OnHotSell(bool isOn);  // a fever is seen in the newest showroom alone

  void OnHorizontalDrag(Vec2 change);
  void OnHorizontalEnd();
  void OnVerticalDrag(Vec2 change);
  void OnVerticalEnd();
  bool CanDrag(const CameraAxis& axis) const;
  void StartDrag(CameraAxis& axis);
  std::optional<float> EndDrag(CameraAxis& axis);  // where the rig would come to a stop

  SceneTypeEnum curSceneType = SceneTypeEnum::STORE_SCENE;
  SceneDragHorizontalLockEnum horizontalLockType = SceneDragHorizontalLockEnum::UNLOCK;
  SceneDragVerticalLockEnum verticalLockType = SceneDragVerticalLockEnum::UNLOCK;
  CameraAxis horizontal, vertical;
  const CameraAxis* dragged = nullptr;  // the one that follows the finger
  bool sceneMoving = false;             // up or down
};

}  // namespace Tamber
