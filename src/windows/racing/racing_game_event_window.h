#pragma once

#include <functional>
#include <string>

#include "data/enums/racing_enums.h"
#include "engine/particles/particles.h"
#include "engine/time/tween.h"
#include "engine/ui/slider.h"
#include "framework/localization_text.h"
#include "framework/window_base.h"
#include "kit/press_button.h"
#include "kit/tutorial_finger.h"
#include "windows/racing/racing_car.h"

namespace Tamber {

// A moment that decides a race: a marker runs to and fro, and the player stops it as near to the middle as he
// can. Then his car shows what that was worth. Only the first tap on the button counts.
class RacingGameEventWindow : public WindowBase {
 public:
  Ref<Slider> gameSlider;
  Ref<LocalizationText> hintText;
  Ref<Image> btnImg;
  std::string avoidNormalImg, avoidClickImg, shiftNormalImg, shiftClickImg;
  std::string accelerationNormalImg, accelerationClickImg, nitrogenNormalImg, nitrogenClickImg;
  Ref<Image> avoidRoadImg, avoidRoadBlockImg, shiftRoadImg, accelerationRoadImg, nitrogenRoadImg;
  Ref<Image> roadside;  // seen above a straight road
  Ref<Image> gradeImg;
  std::string badSprite, normalSprite, goodSprite, perfectSprite;
  Ref<LocalizationText> gradeText;
  Ref<RacingCar> shiftRacingCar, avoidRacingCar, accelerationRacingCar, nitrogenRacingCar;
  Ref<Object> shiftPart, avoidPart, accelerationPart, nitrogenPart;
  Ref<Object> shiftSuccessPath, shiftFailPath, avoidSuccessPath;
  Ref<Object> avoidFailPos, accelerationTargetPos, nitrogenTargetPos;
  Ref<Armature> avoidFailAnim, accelerationDb, accelerationFailDb, nitrogenSpeedUpDb, nitrogenDb,
      nitrogenFailDb;
  Ref<Object> tutorial;
  Ref<TutorialFinger> finger;
  Ref<Image> flash;       // lights the whole picture
  Ref<Particles> sparks;  // where the marker was stopped
  COMPONENT(RacingGameEventWindow, WindowBase, roadside, gameSlider, hintText, btnImg, avoidNormalImg,
            avoidClickImg, shiftNormalImg, shiftClickImg, accelerationNormalImg, accelerationClickImg,
            nitrogenNormalImg, nitrogenClickImg, avoidRoadImg, avoidRoadBlockImg, shiftRoadImg,
            accelerationRoadImg, nitrogenRoadImg, gradeImg, badSprite, normalSprite, goodSprite,
            perfectSprite, gradeText, shiftRacingCar, avoidRacingCar, accelerationRacingCar,
            nitrogenRacingCar, shiftPart, avoidPart, accelerationPart, nitrogenPart, shiftSuccessPath,
            shiftFailPath, avoidSuccessPath, avoidFailPos, accelerationTargetPos, nitrogenTargetPos,
            avoidFailAnim, accelerationDb, accelerationFailDb, nitrogenSpeedUpDb, nitrogenDb, nitrogenFailDb,
            tutorial, finger, flash, sparks)
  METHODS(RacingGameEventWindow, OnStopSliderBtnClick)

  using ClickAction = std::function<void(RacingGradeEnum)>;
  // Right after the window has been opened. The action is called once, just before the window closes.
  void Init(int carId, int difficulty, RacingRoadTypeEnum roadType, RacingDriveEventTypeEnum type,
            ClickAction action);

  void OnStopSliderBtnClick();

  // The sign of an event on the map.
  static Sprite* GetMark(RacingDriveEventTypeEnum type);

 private:
  // What there is of each kind.
  struct Kind {
    Object* part;
    RacingCar* car;
    Image* road;
    const std::string& normalImg;
    const std::string& clickImg;
  };
  Kind GetKind() const;

  void PreparePictures() const;
  void ShowStatus(int carId, RacingRoadTypeEnum roadType);
  void MoveSlider();
  void TryShowGrade(RacingGradeEnum grade);
  void FeelGrade(RacingGradeEnum grade);
  void ShowTutorial();
  void HideTutorial();

  Routine PlayResult(bool isSuccess);
  Routine PlayShiftAnim(bool isSuccess);
  Routine PlayAvoidAnim(bool isSuccess);
  Routine PlayAccelerationAnim(bool isSuccess);
  Routine PlayNitrogenAnim(bool isSuccess);
  Routine DriveTo(RacingCar& car, const Object& place, float speed);
  Routine DriveAlong(RacingCar& car, const Object& path);

  float moveTime = 3;  // seconds for one sweep
  TweenHandle sweep;
  RoutineHandle pulse;
  ClickAction clickAction;
  RacingGradeEnum gradeEnum = RacingGradeEnum::BAD;
  RacingDriveEventTypeEnum racingDriveEventTypeEnum = RacingDriveEventTypeEnum::NONE;
  bool isWaiting = false;  // for the tap
};

}  // namespace Tamber
