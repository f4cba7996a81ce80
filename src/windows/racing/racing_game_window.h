#pragma once

#include <vector>

#include "data/tables/racing_config.h"
#include "engine/particles/particles.h"
#include "engine/time/tween.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/pixel_snap.h"
#include "windows/racing/racing_car.h"
#include "windows/racing/racing_map_mgr.h"

namespace Tamber {

// A race, from the start line to the finish. The road rushes by while the player's car keeps its place; at
// each drive event everything holds its breath, and then rivals fall back or get away. The showrooms stand
// still meanwhile, and there is no way out but the finish.
class RacingGameWindow : public WindowBase {
 public:
  Ref<Object> scenery;  // all of the picture
  Ref<RacingCar> playerCar;
  Ref<Image> skyline;   // far away, with the sky
  Ref<Image> bg1, bg2;  // the ground, with the road and all that stands on it
  Ref<Image> bg1City, bg2City;
  Ref<Image> bg1Down, bg2Down, bg1Road, bg2Road;
  std::vector<Ref<Object>> bg1TopDecorateList, bg2TopDecorateList;  // one for each kind of road
  std::vector<Ref<Object>> bg1DownDecorateList, bg2DownDecorateList;
  Ref<Object> startLine, endLine, endDoorUp, endDoorDown;
  Ref<RacingMapMgr> racingMapMgr;
  Ref<Label> racingTime;
  Ref<LocalizationText> racingMapName;
  std::vector<Ref<Object>> bePastCarPosList;  // where rivals appear whom the player overtakes
  std::vector<Ref<Object>> pastCarPosList;    // and those who overtake him
  Ref<Object> racingCarPart;                  // all cars
  std::vector<Ref<RacingCar>> startAnimPart;  // rivals at the start line
  Ref<Particles> wind;
  Ref<Particles> confetti;
  COMPONENT(RacingGameWindow, WindowBase, scenery, playerCar, skyline, bg1, bg2, bg1City, bg2City, bg1Down,
            bg2Down, bg1Road, bg2Road, bg1TopDecorateList, bg2TopDecorateList, bg1DownDecorateList,
            bg2DownDecorateList, startLine, endLine, endDoorUp, endDoorDown, racingMapMgr, racingTime,
            racingMapName, bePastCarPosList, pastCarPosList, racingCarPart, startAnimPart, wind, confetti)

  // Right after the window has been opened. It goes at once when the race can't be started.
  void Init(const RacingCarConfig& carConfig, bool startContestByAd, int contestId);

  // What happens on the map.
  void SetCanMove(bool value);
  void ShowRacingGameEventWindow(RacingDriveEventTypeEnum type);
  void PlayEndLineAnim(float seconds);
  void CloseWindow();

  void OnCarCrossed(bool isPassed);  // a rival has changed places with the player

  void OnFrame() override;
  void OnDestroy() override;

 protected:
  WindowAniTypeEnum GetWindowAppearAniType() const override { return WindowAniTypeEnum::NONE; }
  WindowAniTypeEnum GetWindowDisappearAniType() const override { return WindowAniTypeEnum::NONE; }

 private:
  bool StartContest(bool startContestByAd);
  void InitRoad();
  void InitCars();
  void CountDown();
  void DriveOff();
  void MoveToNextSelect();
  void OnDriveEventFinished(RacingGradeEnum grade);
  void CreateBePastCar(std::vector<int> playerIds);
  void CreatePastCar(const std::vector<int>& playerIds);
  template <class Play>
  void CreateCars(const std::vector<int>& playerIds, const std::vector<Ref<Object>>& places, Play play);

  void CoverScreen();
  void BgMove(float seconds);
  void ChangePace(float to, float seconds);
  void Rush();  // for a moment, after a perfect hit

  static constexpr float bgMoveSpeed = 15, bgCityMoveSpeed = 10;  // units a second
  const RacingCarConfig* racingCarConfig = nullptr;
  const RacingContestConfig* racingContestConfig = nullptr;
  bool canMove = false;
  float pace = 0;  // 1 is full speed
  TweenHandle paceChange;
  int carsToCross = 0;
  bool isRacing = false;  // the race is this window's, and not over
};

}  // namespace Tamber
