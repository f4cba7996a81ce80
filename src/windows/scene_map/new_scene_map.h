#pragma once

#include <vector>

#include "engine/armature/armature.h"
#include "framework/window_base.h"
#include "windows/scene_map/new_scene_item.h"

namespace Tamber {

// The world of the ten showrooms along one road, with the player's vehicle at the newest one. A tap on an
// open showroom leads there. After an unlock the vehicle drives to the new showroom, and the map closes by
// itself.
class NewSceneMap : public WindowBase, public Takes<>, public IHasCloseBtn {
 public:
  inline static Ref<NewSceneMap> instance;

  Ref<Object> content;        // the strip that scrolls; its zero is the window's right edge
  Ref<Object> moveCarParent;  // holds the vehicle
  Ref<Armature> moveCarDB;
  // One for each showroom. The children are the points of the way to the next one; the first lies at the
  // showroom, where the vehicle parks.
  std::vector<Ref<Object>> roadLists;
  std::vector<Ref<NewSceneItem>> sceneList;
  Ref<Object> tailGas;  // the exhaust beside the vehicle
  Ref<Object> mask;     // while the vehicle drives nothing else can be tapped
  float tailGasPosX = 30;
  float speed = 300;  // design pixels a second
  COMPONENT(NewSceneMap, WindowBase, content, moveCarParent, moveCarDB, roadLists, sceneList, tailGas, mask,
            tailGasPosX, speed)
  METHODS(NewSceneMap, OnCloseBtnClick, Hurry)

  void Init() override;  // to look around
  void UnlockScene();    // drives to the showroom that was just unlocked
  void Hurry();          // and is there at once

  void OnCreate() override;
  void OnCloseBtnClick() override;

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  void InitScenes(int openId);
  void MoveContentToTargetPos(const Object& target, float time);
  void SetMoveCarPosition(std::size_t index);

  // The drive from the showroom of that index to the next.
  void MoveToNext(std::size_t index);
  void CarMove(const std::vector<Object*>& route, std::size_t next, std::size_t index);
  void Arrive(std::size_t index);

  void ShowCar(std::size_t index);
  void PlayCarStopAnim(std::size_t index);
  void PlayCarAnim(std::size_t index);
  void PlayCarChangeAnim(std::size_t index);
  void SetTailGasPos(bool flipX);
  void HideCar();

  float xOffset = 0;  // half the window's width
  int highestId = 1;
  bool isInHurry = false;
};

}  // namespace Tamber
