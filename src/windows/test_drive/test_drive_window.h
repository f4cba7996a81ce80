#pragma once

#include <vector>

#include "effects/car_upgrade_showing_text.h"
#include "engine/armature/armature.h"
#include "engine/particles/particles.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "framework/window_base.h"
#include "scene/guest/guest.h"
#include "windows/test_drive/test_drive_guest_talk.h"
#include "windows/test_drive/test_drive_lane.h"
#include "windows/test_drive/test_drive_map_mgr.h"

namespace Tamber {

// The ride with a guest. His car drives through a landscape that rolls by, and stops now and then so that he
// can say what he wants next; a road that is chosen for him is the one that they are on from then on. Nothing
// ends a ride early. All showrooms stand still meanwhile.
class TestDriveWindow : public WindowBase {
 public:
  Ref<TestDriveGuestTalk> testDriveGuestTalk;
  Ref<Armature> carDB;
  Ref<Particles> tailGasEffect;
  Ref<Image> sky;               // with what lies at the horizon
  Ref<Image> bg1City, bg2City;  // far away
  Ref<Image> bg1Road, bg2Road;
  Ref<Image> bg1Near, bg2Near;        // right before the camera
  Ref<Image> crossing;                // over the road, every second time
  std::vector<Ref<Object>> windList;  // what flies through the air, for each road
  std::vector<Ref<TestDriveLane>> lanes;
  Ref<TestDriveMapMgr> testDriveMapMgr;
  Ref<Image> haze;      // in which the landscape changes
  Ref<Image> gradeImg;  // a stamp, in the place where the guest's remarks are seen
  Ref<CarUpgradeShowingText> gradeText;
  Color goodColor, badColor;
  COMPONENT(TestDriveWindow, WindowBase, testDriveGuestTalk, carDB, tailGasEffect, sky, bg1City, bg2City,
            bg1Road, bg2Road, bg1Near, bg2Near, crossing, windList, lanes, testDriveMapMgr, haze, gradeImg,
            gradeText, goodColor, badColor)

  void Init(Guest& guest);

  // ---- For the talk and the map ----
  void ShowGuestTalk();
  void HideGuestTalk();
  // Shows what the player has chosen, right or wrong, as far as it can be seen from outside.
  void ChangeByChoose(const ItemConfig& choose, int carStageLevel);
  void SetCanMove(bool move);
  void ShowResult();

  void TryShowGrade();     // the stamp, after a while, if they still drive
  void TestDriveFinish();  // the rewards are taken

  // The look of a car: the one asked for, or with 0 the one that it has now.
  static int GetCarVersion(int carId, int carStageLevel);
  static void PrepareRoad(int roadId);  // paints it ahead, as it may be chosen next

  void OnFrame() override;
  void Remove() override;

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::FADE; }

 private:
  void InitRoad();
  void ShowStartingCar();
  void ShowCar(int carId, int carStageLevel);
  void ShowRoad(int roadId);
  void ChangeRoad(int roadId);
  void BgMove(float seconds);
  void ShowGrade();

  Ref<Guest> testDriveGuest;
  std::vector<TestDriveConfig::DemandConfig> selectList;
  std::size_t selectIndex = 0;  // of the wish that is being heard
  bool canMove = false;
  float pace = 0;  // 1 is full speed
  TweenHandle paceChange;
  float bgMoveSpeed = 10, bgCityMoveSpeed = 6;  // units a second
  int nowCarAnimId = 1;
};

}  // namespace Tamber
